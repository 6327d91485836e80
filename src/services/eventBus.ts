type Listener = (payload: unknown) => void;

const listeners = new Map<string, Set<Listener>>();
/** Events that wait for the app's own listeners while it starts. */
let held: (() => void)[] | undefined;

/**
 * The app's one event bus. An event reaches its subscribers at once, in the order in which they subscribed.
 * Declare an event's payload where the event is raised: `declare module '@/services/eventBus' { interface AppEvents { name: Payload } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: modules add their own events to it.
export interface AppEvents {}

export const eventBus = {
  on<Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => void): () => void {
    const own = listeners.get(name) ?? new Set<Listener>();
    listeners.set(name, own);
    // Wrapped, so that subscribing one function twice gives two subscriptions.
    const entry: Listener = (payload) => listener(payload as AppEvents[Name]);
    own.add(entry);
    return () => own.delete(entry);
  },
  emit<Name extends keyof AppEvents>(
    name: Name,
    ...payload: undefined extends AppEvents[Name] ? [AppEvents[Name]?] : [AppEvents[Name]]
  ): void {
    if (held) held.push(() => eventBus.emit(name, ...payload));
    else for (const listener of [...(listeners.get(name) ?? [])]) listener(payload[0]);
  },
  /** From now on events wait, in their order, until `release`. */
  hold() {
    held ??= [];
  },
  release() {
    const waiting = held ?? [];
    held = undefined;
    for (const deliver of waiting) deliver();
  },
};
