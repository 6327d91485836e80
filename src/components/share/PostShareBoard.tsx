import type { Ref } from 'react';
import type { DynamicInfo } from '@/shared/api/types';
import { ShareBoard, type ShareBoardHandle } from './ShareBoard';
import { useShareDynamic } from './shareActions';

/** The share board of a list of posts, about whichever it was opened for last. */
export const PostShareBoard = ({ ref, post }: { ref?: Ref<ShareBoardHandle>; post?: DynamicInfo }) => (
  <ShareBoard ref={ref} {...useShareDynamic(post)} />
);
