import { createContext } from 'react';

/** Whether what is drawn here will be photographed. */
export const IsPhotographed = createContext(false);
