import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';

it('leaves none of its files behind, nor those of one that was killed', async () => {
  const temporary = mkdtempSync(join(tmpdir(), 'fenlo-test-'));
  onTestFinished(() => rmSync(temporary, { recursive: true }));
  const filesAfter = async (signal: NodeJS.Signals) => {
    const env = { ...process.env, PORT: '0', TMPDIR: temporary, TEMP: temporary };
    const program = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], { env });
    const ended = once(program, 'exit');
    await once(program.stdout, 'data');
    program.kill(signal);
    await ended;
    return readdirSync(temporary).filter((name) => name.startsWith('fenlo-files'));
  };
  expect(await filesAfter('SIGKILL')).toHaveLength(1);
  expect(await filesAfter('SIGTERM')).toEqual([]);
}, 60_000);
