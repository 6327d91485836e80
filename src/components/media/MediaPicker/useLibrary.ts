import { useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { mediaLibrary } from '@/platform/mediaLibrary';
import type { AlbumEntry, AssetKind, LibraryItem } from '@/platform/mediaLibrary/types';

const [FIRST_PAGE, ALBUM_PAGE, NEXT_PAGE] = [100, 1000, 20];

/** The library's pictures and videos, page by page, of one album or of all. */
export function useLibrary(kind: AssetKind) {
  const [items, setItems] = useState<LibraryItem[]>([]);
  const [albums, setAlbums] = useState<AlbumEntry[]>([]);
  const [album, setAlbum] = useState<string>();
  const next = useRef({ cursor: '', hasNext: false });
  const lastLoad = useRef(0);
  const isAllowed = useRef(false);
  const { toast } = useToast();

  /** Once for each picker: some phones let the user choose anew which pictures the app may see. */
  const requestPermission = async () => {
    isAllowed.current ||= await mediaLibrary.requestPermission();
    return isAllowed.current;
  };

  const load = async (name: string | undefined, first: number, after?: string) => {
    const thisLoad = ++lastLoad.current;
    const page = await mediaLibrary.list({ album: name, kind, first, after }).catch(() => undefined);
    // The user may have gone on to another album meanwhile.
    if (!page || thisLoad !== lastLoad.current) return;
    next.current = { cursor: page.cursor, hasNext: page.hasNext };
    setItems((known) => (after ? [...known, ...page.items] : page.items));
  };

  const openAlbum = async (name?: string) => {
    if (!(await requestPermission())) return toast('请检查是否开启相册权限');
    setAlbum(name);
    setItems([]);
    await load(name, ALBUM_PAGE);
  };

  const loadMore = () => {
    const { cursor, hasNext } = next.current;
    next.current.hasNext = false;
    if (hasNext) void load(album, NEXT_PAGE, cursor);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the library is read once, when the picker opens.
  useEffect(() => {
    void requestPermission().then((mayRead) => {
      if (!mayRead) return toast('请检查是否开启相册或存储权限');
      void load(undefined, FIRST_PAGE);
      mediaLibrary.albums().then(setAlbums, () => {});
    });
  }, []);

  const { addFiles: chooseFiles } = mediaLibrary;
  const addFiles = chooseFiles && (() => chooseFiles(kind));
  const add = (added: LibraryItem[]) => setItems((known) => [...added, ...known]);
  return { items, albums, album, openAlbum, loadMore, addFiles, add };
}
