import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { freePort, root } from '../setup.mjs';

const START_LIMIT_MS = 30_000;

/** Starts a back end that serves the build in `folder`/dist; the control calls fill it and sign people in. */
export async function startBackEnd(folder) {
  const port = await freePort();
  const url = `http://127.0.0.1:${port}`;
  const program = spawn(
    process.execPath,
    [join(root, 'node_modules/tsx/dist/cli.mjs'), join(root, 'server/main.ts')],
    // The back end looks for the build in the folder where it was started.
    {
      cwd: folder,
      env: { ...process.env, PORT: String(port), FENLO_DEV: '1', FENLO_APP: '', TZ: 'Asia/Shanghai' },
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  );
  process.on('exit', () => program.kill());

  const deadline = Date.now() + START_LIMIT_MS;
  while (!(await fetch(`${url}/app/weakNet/weakNetTest`).catch(() => undefined))) {
    if (program.exitCode !== null || Date.now() > deadline) throw new Error('The back end did not start.');
    await new Promise((resolve) => setTimeout(resolve, 100));
  }

  async function control(name, body) {
    const reply = await fetch(`${url}/_dev/${name}`, {
      method: 'POST',
      headers: { 'x-fenlo-dev': '1', 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    if (!reply.ok) throw new Error(`${name}: ${reply.status} ${await reply.text()}`);
    return reply.json();
  }
  return { url, control, stop: () => program.kill() };
}
