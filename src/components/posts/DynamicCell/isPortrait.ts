import type { PostFile } from '@/services/api/types';

/** A file whose size isn't known counts as landscape. */
export const isPortrait = ({ fileWidth, fileHeight }: PostFile) => !!fileHeight && fileHeight > fileWidth;
