import type { LibraryItem } from '@/platform/mediaLibrary/types';
import { MOST_BYTES } from '@/services/upload';
import { type MediaKind, MediaType } from './types';

const LONGEST_VIDEO_S = 300;

export interface PickLimits {
  maxNum: number;
  maxVideo: number;
  /** What may be picked before anything is. */
  mediaType: MediaKind;
}

/** The kind that the picked items fix: pictures and a video don't mix. */
export const activeKind = (picked: readonly LibraryItem[], { mediaType }: PickLimits): MediaKind =>
  picked[0]?.type ?? mediaType;

/** Whether an item can be picked or given up now; the others are dimmed. Items are known by their address. */
export function isActive(item: LibraryItem, picked: readonly LibraryItem[], limits: PickLimits): boolean {
  if (picked.some(({ uri }) => uri === item.uri)) return true;
  const kind = activeKind(picked, limits);
  if (picked.length >= (kind === MediaType.video ? limits.maxVideo : limits.maxNum)) return false;
  return kind === MediaType.mixed || kind === item.type;
}

/** Why an item can't be picked at all. Pictures are made smaller, so only a video can be too large to be stored. */
export function refusalOf({ type, playableDuration, fileSize }: LibraryItem): string | undefined {
  if (type !== 'video') return undefined;
  if (playableDuration > LONGEST_VIDEO_S) return '最大支持视频时长为5分钟';
  return fileSize > MOST_BYTES ? '视频不能超过100MB' : undefined;
}

/** The picked list after a tap on an item's circle. */
export function togglePick(
  item: LibraryItem,
  picked: readonly LibraryItem[],
  limits: PickLimits,
): readonly LibraryItem[] {
  if (!isActive(item, picked, limits)) return picked;
  const rest = picked.filter(({ uri }) => uri !== item.uri);
  return rest.length < picked.length ? rest : [...picked, item];
}

/** The total size of the picked items as the picker shows it; nothing while it isn't known. */
export function sizeText(picked: readonly LibraryItem[]): string {
  const kilobytes = picked.reduce((sum, { fileSize }) => sum + (fileSize || 0), 0) / 1024;
  if (kilobytes === 0) return '';
  return kilobytes <= 1024 ? `(${kilobytes.toFixed(2)}KB)` : `(${(kilobytes / 1024).toFixed(2)}M)`;
}
