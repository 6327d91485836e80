import { readFileSync } from 'node:fs';
import QRCode from 'qrcode';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

prepareZXingModule({
  overrides: { wasmBinary: readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm').buffer },
});

/** What a scanner reads of the QR code in a picture. */
export const codeIn = async (picture: Uint8Array) =>
  (await readBarcodes(picture, { formats: ['QRCode'] }))[0]?.text;

/** A film for Chromium's camera: a code in the middle of the picture, or nothing but grey. */
export function film(text?: string): Uint8Array {
  const [width, height] = [640, 480];
  const [grey, black, white] = [90, 16, 235];
  const light = new Uint8Array(width * height).fill(grey);
  if (text) {
    const { modules } = QRCode.create(text, {});
    const margin = 4;
    const count = modules.size + 2 * margin;
    const dot = Math.floor(200 / count);
    const [left, top] = [width, height].map((side) => (side - count * dot) >> 1) as [number, number];
    for (let y = 0; y < count * dot; y++)
      for (let x = 0; x < count * dot; x++) {
        const [column, row] = [x, y].map((place) => Math.floor(place / dot) - margin) as [number, number];
        const isInside = Math.min(column, row) >= 0 && Math.max(column, row) < modules.size;
        light[(top + y) * width + left + x] = isInside && modules.get(row, column) ? black : white;
      }
  }
  const colours = new Uint8Array((width * height) / 2).fill(128);
  const head = `YUV4MPEG2 W${width} H${height} F30:1 Ip A1:1 C420jpeg\n`;
  return Buffer.concat([Buffer.from(`${head}FRAME\n`), light, colours]);
}
