/** Nothing to do: on phones, a view that hides its overflow never scrolls. */
export const keepHiddenOverflowStill = () => {};
