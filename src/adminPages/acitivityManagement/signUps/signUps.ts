import { createContext, useContext } from 'react';
import type { ListType } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /**
     * Somebody has left this list of an activity's people, or it is read anew. The head counts and the other list follow:
     * whoever waits moves up.
     */
    RefreshActivityUserTicketCount: ListType;
  }
}

interface Search {
  /** What both lists are searched for; empty for everybody. */
  searchKey: string;
  /** Whoever finds everything sold may wait for a place. */
  enableWait: boolean;
}

export const SearchContext = createContext<Search>({ searchKey: '', enableWait: false });
export const useSearch = () => useContext(SearchContext);
