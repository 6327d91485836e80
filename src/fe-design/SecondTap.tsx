import { useEffect, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { touchPoint } from '@/platform/touchPoint';

/** The second tap of a double tap comes this soon, and this close to the first. */
const DOUBLE_TAP_MS = 300;
const REACH = 30;

interface Tap {
  at: number;
  x: number;
  y: number;
}

let lastTap: Tap = { at: 0, x: 0, y: 0 };
/** The tap whose second half is caught at present. */
let caught: Tap | undefined;
let redraw = () => {};

/** Notes each touch on its way to what it hits. */
export function noteTouch(event: GestureResponderEvent) {
  lastTap = { at: Date.now(), ...touchPoint(event) };
  return false;
}

/** To be called when the screen changes: if a tap has done it, a second one must not press what came under the finger. */
export function catchSecondTap() {
  if (Date.now() - lastTap.at > DOUBLE_TAP_MS) return;
  caught = lastTap;
  redraw();
}

function subscribe(listener: () => void) {
  redraw = listener;
  return () => {
    redraw = () => {};
  };
}

/** Lies above everything, where the last tap was. */
export function SecondTapCatcher() {
  const tap = useSyncExternalStore(
    subscribe,
    () => caught,
    () => caught,
  );
  useEffect(() => {
    if (!tap) return;
    const timer = setTimeout(() => {
      caught = undefined;
      redraw();
    }, DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [tap]);
  return tap && <View style={[styles.catcher, { left: tap.x - REACH, top: tap.y - REACH }]} />;
}

const styles = StyleSheet.create({
  catcher: { position: 'absolute', zIndex: 1001, width: 2 * REACH, height: 2 * REACH },
});
