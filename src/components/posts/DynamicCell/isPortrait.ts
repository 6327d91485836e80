import type { PostFile } from '@/shared/api/types';

/** A file whose size isn't known counts as landscape. */
export const isPortrait = ({ fileWidth, fileHeight }: PostFile) => !!fileHeight && fileHeight > fileWidth;
