/** While rows fly by, nobody sees their pictures. They are asked for once the flight has ended for so long. */
const PAUSE_MS = 100;

const boxes = new Map<HTMLElement, string>();
let pause: ReturnType<typeof setTimeout> | undefined;
/** What was asked for once is there, or on its way: it can be shown during a flight as well. */
const known = new Set<string>();

/** Quoted as a text, an address can't add to the style. */
const groundOf = (uri: string) => {
  known.add(uri);
  return `url(${JSON.stringify(uri)})`;
};

function load() {
  pause = undefined;
  for (const [box, uri] of boxes) box.style.backgroundImage = groundOf(uri);
  boxes.clear();
}

/** Boxes drawn from now on wait for their pictures, unless those are known. To be called again while the flight lasts. */
export function delayPictures() {
  clearTimeout(pause);
  pause = setTimeout(load, PAUSE_MS);
}

/** How a box comes to its picture: by its style, or later on. */
export const showIn = (uri: string) =>
  pause === undefined || known.has(uri)
    ? { style: { backgroundImage: groundOf(uri) } }
    : {
        ref: (box: HTMLElement) => {
          boxes.set(box, uri);
          return () => {
            boxes.delete(box);
            box.style.backgroundImage = '';
          };
        },
      };
