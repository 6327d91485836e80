import { useMemoizedFn } from 'ahooks';
import { type ReactNode, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from './ErrorBoundary';
import { catchSecondTap, READING_MS, SecondTapCatcher, touchNotes } from './SecondTap';

interface LayerOptions {
  /** Tells who has added it that it couldn't be drawn, and has gone. */
  onFailed?: () => void;
  /** Nothing in it can be pressed: as it comes and goes, a finger still has the same under it. */
  isOnlySeen?: boolean;
}

interface Layer extends LayerOptions {
  key: number;
  element: ReactNode;
  /** Taken away: the layer stays, empty, until the exit animations of what it held have ended. */
  isLeaving?: boolean;
}

/**
 * Exit animations take 300 ms at most, but a busy browser is late with them. A layer that goes before has them begin anew
 * outside of it, where what slides away may then stay for ever.
 */
const LONGEST_EXIT_MS = 2000;

let layers: readonly Layer[] = [];
let lastKey = 0;
const hosts = new Set<() => void>();

function change(next: readonly Layer[]) {
  layers = next;
  for (const redraw of hosts) redraw();
}

function subscribe(redraw: () => void) {
  hosts.add(redraw);
  return () => {
    hosts.delete(redraw);
  };
}

const findShown = (key?: number) => layers.find((layer) => layer.key === key && !layer.isLeaving);

/** Draws an element above every page, later ones above earlier ones. */
function add(element: ReactNode, options?: LayerOptions): number {
  const key = ++lastKey;
  change([...layers, { key, element, ...options }]);
  if (!options?.isOnlySeen) catchSecondTap(READING_MS);
  return key;
}

function update(key: number, element: ReactNode) {
  if (findShown(key)) change(layers.map((layer) => (layer.key === key ? { ...layer, element } : layer)));
}

/** Takes an element away; a key that isn't shown (any more) is ignored. */
function remove(key?: number) {
  const removed = findShown(key);
  if (!removed) return;
  change(layers.map((layer) => (layer.key === key ? { ...layer, element: null, isLeaving: true } : layer)));
  if (!removed.isOnlySeen) catchSecondTap();
  setTimeout(() => change(layers.filter((layer) => layer.key !== key)), LONGEST_EXIT_MS);
}

interface HostProps {
  children?: ReactNode;
  /** Tells the user that something above the page couldn't be drawn. The page itself goes on. */
  onLayerFailed?: () => void;
}

function Host({ children, onLayerFailed }: HostProps) {
  const shown = useSyncExternalStore(
    subscribe,
    () => layers,
    () => layers,
  );
  return (
    <View style={styles.host} {...touchNotes}>
      {children}
      {shown.map(({ key, element, onFailed, isLeaving }) => (
        <View key={key} style={[styles.layer, isLeaving && styles.leaving]}>
          <ErrorBoundary
            onError={() => {
              remove(key);
              onFailed?.();
              onLayerFailed?.();
            }}
          >
            {element}
          </ErrorBoundary>
        </View>
      ))}
      <SecondTapCatcher />
    </View>
  );
}

interface PortalProps {
  children?: ReactNode;
  /** The children couldn't be drawn: what has opened them can close itself, so that it opens again. */
  onFailed?: () => void;
}

/** Shows its children above every page while it is mounted. */
export function Portal({ children, onFailed }: PortalProps) {
  const key = useRef(-1);
  const fail = useMemoizedFn(() => onFailed?.());
  useLayoutEffect(() => {
    key.current = add(null, { onFailed: fail });
    return () => remove(key.current);
  }, [fail]);
  useLayoutEffect(() => update(key.current, children), [children]);
  return null;
}

Portal.Host = Host;
Portal.add = add;
Portal.update = update;
Portal.remove = remove;

const styles = StyleSheet.create({
  host: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'none' },
});
