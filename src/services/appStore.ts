import { createStore } from 'jotai';

/** The one store that holds every atom's value, also for code outside of pages. */
export const appStore = createStore();
