// Draws pictures in a program of its own: drawing takes memory that a program gives back only when it ends.
import { renderAsync } from '@resvg/resvg-js';

process.on('message', async ({ id, svg, width }) => {
  const png = await renderAsync(svg, { fitTo: { mode: 'width', value: width } }).then(
    (picture) => picture.asPng(),
    () => undefined,
  );
  // Nobody waits for it any more when the back end has ended meanwhile.
  process.send({ id, png }, () => {});
});
