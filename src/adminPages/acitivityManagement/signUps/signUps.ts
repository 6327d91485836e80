import { createContext, useContext } from 'react';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody joined or left an activity, or its lists were read anew: their head counts are asked for again. */
    RefreshActivityUserTicketCount: undefined;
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
