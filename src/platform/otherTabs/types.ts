/** Calls `onChange` with the key of each stored value that another tab of the browser has changed. Phones have no tabs. */
export type WatchOtherTabs = (onChange: (key: string) => void) => void;
