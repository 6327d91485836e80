import { readFileSync } from 'node:fs';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

prepareZXingModule({
  overrides: { wasmBinary: readFileSync('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm').buffer },
});

/** What a scanner reads of the QR code in a picture. */
export const codeIn = async (picture: Uint8Array) =>
  (await readBarcodes(picture, { formats: ['QRCode'] }))[0]?.text;
