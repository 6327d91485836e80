import { prepareZXingModule, type ReaderOptions, readBarcodes } from 'zxing-wasm/reader';
import reader from 'zxing-wasm/reader/zxing_reader.wasm';

prepareZXingModule({ overrides: { locateFile: () => reader } });

/** What a scanner at a door meets: one sharp code on a phone, held at any angle. */
const options: ReaderOptions = { formats: ['QRCode'], maxNumberOfSymbols: 1, tryInvert: false };

/** The text of the QR code in a picture, if there is one. */
export const readCode = async (picture: ImageData): Promise<string | undefined> =>
  (await readBarcodes(picture, options))[0]?.text;
