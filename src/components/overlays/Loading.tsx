/*
 * Shows a full-screen loading overlay through the portal and keeps the key of the latest one for
 * the whole module, so that a new show replaces it.
 */
import { StyleSheet, View } from 'react-native';
import { Container } from '@/components/list/LottieLoading';
import { Portal } from '@/fe-design/Portal';
import { useBlockedKeys } from '@/platform/modalKeys';

let shownKey = -1;

function LoadingView({ text }: { text?: string }) {
  return (
    <View ref={useBlockedKeys()} style={StyleSheet.absoluteFill}>
      <Container text={text} style={styles.fill} />
    </View>
  );
}

/** One full-screen overlay while a request runs; it takes every touch. */
export const Loading = {
  loadingShow(text?: string): number {
    // The old overlay goes before its key is overwritten; the first call passes -1.
    Portal.remove(shownKey);
    shownKey = Portal.add(<LoadingView text={text} />);
    return shownKey;
  },
  loadingHide: Portal.remove,
};

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
