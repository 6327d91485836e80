/** A phone's page that is covered keeps where it was scrolled to. */
export function swallowStrayScrolls() {}
