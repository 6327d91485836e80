import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';

const PROGRAM = fileURLToPath(new URL('./painter.mjs', import.meta.url));
/** Pictures come in bursts: a page full of them, then a while of reading. */
const IDLE_MS = 5000;

type Deliver = (png: Buffer | undefined) => void;

/** Starts a painter, which ends when it has had nothing to do for a while. */
function openPainter() {
  const program = fork(PROGRAM, { serialization: 'advanced', execArgv: [] });
  const orders = new Map<number, Deliver>();
  let lastId = 0;
  let rest: NodeJS.Timeout | undefined;

  const leave = () => {
    if (painter === own) painter = undefined;
    if (program.connected) program.disconnect();
  };
  program.on('message', ({ id, png }: { id: number; png?: Buffer }) => {
    orders.get(id)?.(png);
    orders.delete(id);
    if (orders.size === 0) rest = setTimeout(leave, IDLE_MS).unref();
  });
  // Also when it could not start.
  for (const end of ['error', 'exit'])
    program.on(end, () => {
      leave();
      for (const deliver of orders.values()) deliver(undefined);
      orders.clear();
    });
  // It keeps no server from ending, and ends with it.
  program.unref();
  program.channel?.unref();

  const own = {
    order(svg: string, width: number, deliver: Deliver) {
      clearTimeout(rest);
      orders.set(++lastId, deliver);
      program.send({ id: lastId, svg, width });
    },
  };
  return own;
}

let painter: ReturnType<typeof openPainter> | undefined;

/** Draws a picture, so many points wide. */
export const paint = (svg: string, width: number) =>
  new Promise<Buffer>((resolve, reject) => {
    painter ??= openPainter();
    painter.order(svg, width, (png) => (png ? resolve(png) : reject(new Error('A picture was not drawn.'))));
  });
