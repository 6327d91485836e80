import { createContext, useContext } from 'react';
import type { useJoin } from './useJoin';
import type { useService } from './useService';

type PayInfo = Omit<ReturnType<typeof useService>, 'ScrollViewRef'> &
  ReturnType<typeof useJoin> & {
    /** Asks whether to give up the sign-up. */
    goBack: () => void;
  };

/** What every section of the sign-up page reads. */
export const activityPayInfoCreateContextProps = createContext({} as PayInfo);
export const usePayInfo = () => useContext(activityPayInfoCreateContextProps);
