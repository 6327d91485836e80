type Listener = (payload: unknown) => void;
type Subscriptions = Map<string, Set<Listener>>;

/** Those who store what the others then read: they hear each event first. */
const keepers: Subscriptions = new Map();
const listeners: Subscriptions = new Map();
/** Events that wait for the app's own listeners while it starts. */
let held: (() => void)[] | undefined;

const subscribeTo =
  (subscriptions: Subscriptions) =>
  <Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => void): (() => void) => {
    const own = subscriptions.get(name) ?? new Set<Listener>();
    subscriptions.set(name, own);
    // Wrapped, so that subscribing one function twice gives two subscriptions.
    const entry: Listener = (payload) => listener(payload as AppEvents[Name]);
    own.add(entry);
    return () => own.delete(entry);
  };

/**
 * The app's one event bus. An event reaches its subscribers at once, in the order in which they subscribed.
 * Declare an event's payload where the event is raised: `declare module '@/services/eventBus' { interface AppEvents { name: Payload } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: modules add their own events to it.
export interface AppEvents {}

export const eventBus = {
  on: subscribeTo(listeners),
  /** For who stores what an event brings: whoever hears the event by `on` finds it stored. */
  onFirst: subscribeTo(keepers),
  emit<Name extends keyof AppEvents>(
    name: Name,
    ...payload: undefined extends AppEvents[Name] ? [AppEvents[Name]?] : [AppEvents[Name]]
  ): void {
    if (held) return void held.push(() => eventBus.emit(name, ...payload));
    for (const listener of [...(keepers.get(name) ?? []), ...(listeners.get(name) ?? [])]) {
      try {
        listener(payload[0]);
      } catch (error) {
        // It is reported like every uncaught error, but the others must hear the event all the same.
        setTimeout(() => {
          throw error;
        });
      }
    }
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
