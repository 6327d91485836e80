import { createContext, useContext } from 'react';

declare module '@/services/eventBus' {
  interface AppEvents {
    /**
     * Somebody has left this list of an activity's people, or it is read anew. The head counts and the other list follow:
     * whoever waits moves up.
     */
    RefreshActivityUserTicketCount: ListType;
  }
}

/** Which of an activity's lists a person stands in. */
export const LIST_TYPE = { CONFIRM: 0, WAITING: 1 } as const;
export type ListType = (typeof LIST_TYPE)[keyof typeof LIST_TYPE];

interface Search {
  /** What both lists are searched for; empty for everybody. */
  searchKey: string;
  /** Whoever finds everything sold may wait for a place. */
  enableWait: boolean;
}

export const SearchContext = createContext<Search>({ searchKey: '', enableWait: false });
export const useSearch = () => useContext(SearchContext);
