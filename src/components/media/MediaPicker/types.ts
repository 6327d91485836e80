import type { AssetKind } from '@/platform/mediaLibrary/types';

/** The kinds that may be picked. */
export const MediaType = { image: 'image', video: 'video', mixed: 'mixed' } as const;
export type MediaKind = (typeof MediaType)[keyof typeof MediaType];

/** One picked or shot picture or video. */
export interface PickedMedia {
  uri: string;
  width: number;
  height: number;
  fileSize?: number;
  /** Its name in the library; empty for a shot. */
  filename: string;
  /** Seconds. */
  playableDuration?: number;
  type?: 'image' | 'video';
}

export interface MediaPickResult {
  data: PickedMedia[];
  mediaType: string;
}

export interface PickerOptions {
  assetType?: AssetKind;
  /** The most pictures. */
  maxNum?: number;
  maxVideo?: number;
  mediaType?: MediaKind;
  /** How much of a picture's quality stays, from 0 to 1. */
  quality?: number;
  /** Cuts the picked picture to a square and ends at once. */
  croping?: boolean;
}
