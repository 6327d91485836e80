import { type ReactNode, type Ref, useImperativeHandle, useMemo } from 'react';
import { DiscussionContext, ParticipantsContext } from './context';
import { useLeaveMessage } from './useLeaveMessage';

export interface DiscussionHandle {
  initLeaveDataScroll(): void;
}

interface Props {
  ref?: Ref<DiscussionHandle>;
  activityId: number;
  hasCount: boolean;
  children: ReactNode;
}

/** Keeps an activity's discussion to itself: a message redraws only what shows messages, not the page. */
export function DiscussionProvider({ ref, activityId, hasCount, children }: Props) {
  const discussion = useLeaveMessage(activityId);
  const { initLeaveDataScroll, activityJoinMembers, friendCount } = discussion;
  const participants = useMemo(
    () => ({ activityJoinMembers, friendCount }),
    [activityJoinMembers, friendCount],
  );
  useImperativeHandle(ref, () => ({ initLeaveDataScroll }), [initLeaveDataScroll]);
  return (
    <DiscussionContext.Provider value={hasCount ? discussion : { ...discussion, chatNum: undefined }}>
      <ParticipantsContext.Provider value={participants}>{children}</ParticipantsContext.Provider>
    </DiscussionContext.Provider>
  );
}
