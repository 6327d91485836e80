import { createContext, useContext } from 'react';
import type { useActivity } from './useActivity';
import type { useLeaveMessage } from './useLeaveMessage';

type ActivityState = ReturnType<typeof useActivity>;

/** What every section of an activity's page reads. */
export interface ActivityHomeContext
  extends Omit<ActivityState, 'updateMultipleActivity' | 'communityJoinRef' | 'hasFailed' | 'retry'> {
  selectMultipleActivity: ActivityState['updateMultipleActivity'];
  openShare(): void;
}

export const activityHomeCreateContextProps = createContext({} as ActivityHomeContext);
export const useActivityHome = () => useContext(activityHomeCreateContextProps);

export type Discussion = ReturnType<typeof useLeaveMessage>;

/** The discussion changes with each message, so it has a context of its own: the other sections stay as drawn. */
export const DiscussionContext = createContext({} as Discussion);
export const useDiscussion = () => useContext(DiscussionContext);

/** Who takes part. */
export type Participants = Pick<Discussion, 'activityJoinMembers' | 'friendCount'>;
export const ParticipantsContext = createContext({} as Participants);
export const useParticipants = () => useContext(ParticipantsContext);
