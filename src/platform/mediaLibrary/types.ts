export interface LibraryItem {
  /** The address under which the library lists it; no two items share one. */
  uri: string;
  width: number;
  height: number;
  fileSize: number;
  filename: string;
  /** Seconds; 0 for a picture. */
  playableDuration: number;
  type: 'image' | 'video';
}

export interface AlbumEntry {
  name: string;
  count: number;
  /** Its cover. */
  uri: string;
}

export type AssetKind = 'All' | 'Photos' | 'Videos';

export interface LibraryPage {
  items: LibraryItem[];
  cursor: string;
  hasNext: boolean;
}

export interface AddedFiles {
  items: LibraryItem[];
  /** How many of the chosen files are of another kind or can't be read. */
  refusedCount: number;
}

export interface MediaLibrary {
  requestPermission(): Promise<boolean>;
  list(request: { album?: string; kind: AssetKind; first: number; after?: string }): Promise<LibraryPage>;
  albums(): Promise<AlbumEntry[]>;
  /** Where the platform shows no library: lets the user choose files, which then stand in it. */
  addFiles?(kind: AssetKind): Promise<AddedFiles>;
}
