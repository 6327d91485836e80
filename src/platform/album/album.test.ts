/*
 * Runs the phone variant of the album against mocked Expo modules that let pictures be added but
 * not seen. Both saves, one from an address and one from Base64 text with an album name, must then
 * end in `saveToLibraryAsync`, whose mock notes the file.
 */
import { expect, it, vi } from 'vitest';
import { album } from './index.native';

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories use must be lifted too.
 */
const saved = vi.hoisted(() => [] as string[]);
vi.mock('expo-file-system', () => ({
  Paths: {},
  Directory: class {},
  File: class {
    constructor(
      _folder: unknown,
      readonly uri: string,
    ) {}
    write() {}
    static async downloadFileAsync() {}
  },
}));
vi.mock('expo-image-manipulator', () => ({}));
// As iOS does when the user lets the app add pictures but not see them.
vi.mock('expo-media-library/legacy', () => ({
  getPermissionsAsync: async (writeOnly?: boolean) => ({ granted: !!writeOnly }),
  saveToLibraryAsync: async (uri: string) => void saved.push(uri),
  // A save that took the way through an asset would reject here.
  createAssetAsync: async () => {
    throw new Error('saved, but not found again');
  },
}));

it('keeps pictures where the app may only add them', async () => {
  expect(await album.requestPermission()).toBe(true);
  await album.save({ url: 'https://example.com/a.png' }, 'a.png');
  await album.save({ base64: '' }, 'code.png', 'fenlo');
  expect(saved).toEqual(['a.png', 'code.png']);
});
