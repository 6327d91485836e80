import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const NAME = /^fenlo-files-(\d+)-/;

function isRunning(pid: number) {
  try {
    process.kill(pid, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code !== 'ESRCH';
  }
}

function removeFolder(path: string) {
  try {
    rmSync(path, { recursive: true, force: true });
  } catch {
    // Another user's, or held by another program: the system clears its temporary folder itself.
  }
}

/** A new folder for what this program keeps on disk. It goes with the program; the next one removes it after a crash. */
export function openOwnFolder(): string {
  for (const name of readdirSync(tmpdir())) {
    const [, pid] = NAME.exec(name) ?? [];
    if (pid && !isRunning(Number(pid))) removeFolder(join(tmpdir(), name));
  }
  const folder = mkdtempSync(join(tmpdir(), `fenlo-files-${process.pid}-`));
  process.on('exit', () => removeFolder(folder));
  return folder;
}
