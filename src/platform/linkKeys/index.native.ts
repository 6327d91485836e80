/** A phone has no keys that go through links. */
export function openLinksByKey() {}
