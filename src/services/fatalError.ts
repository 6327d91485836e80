import { showAlert } from '@/platform/alert';
import { restartApp } from '@/platform/restart';

let isTold = false;

/** Tells of an error that ended the app; the only way on is a fresh start. */
export function showRestartAlert(error: Error) {
  // One failure often brings on the next.
  if (isTold) return;
  isTold = true;
  const indent = `\n${' '.repeat(10)}`;
  const message = `${indent}Error: Fatal: ${error.name} ${error.message}${indent}APP需要被重启\n${' '.repeat(8)}`;
  showAlert('未知异常', message, [{ text: '重启', onPress: restartApp }]);
}
