/*
 * One board serves a whole list: `share` stores the activity and opens the board, whose actions
 * follow from the stored one on the next render.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareActivity } from '@/components/share/shareActions';
import type { ActivityListItem } from '@/shared/api/types';

export interface ActivityShareHandle {
  share(activity: ActivityListItem): void;
}

/** The share board of a list of activities, about whichever it was opened for last. */
export function ActivityShareBoard({ ref }: { ref?: Ref<ActivityShareHandle> }) {
  const [activity, setActivity] = useState<ActivityListItem>();
  const board = useRef<ShareBoardHandle>(null);
  // Until the first `share` there is no activity; spreading `undefined` adds no fields, so the
  // hook can run regardless.
  const actions = useShareActivity({
    ...activity,
    communityPosterUrl: activity?.communityProfilePictureUrl,
  });
  // The state setter and the ref stay the same, so one handle lasts.
  useImperativeHandle(
    ref,
    () => ({
      share: (next) => {
        setActivity(next);
        board.current?.open();
      },
    }),
    [],
  );
  return <ShareBoard ref={board} {...actions} />;
}
