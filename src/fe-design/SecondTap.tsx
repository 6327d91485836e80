import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { touchPoint } from '@/platform/touchPoint';

/** A slow phone takes this long to show what a tap has done. */
const EFFECT_MS = 600;
/** By then no second tap of a double tap comes any more. */
const DOUBLE_TAP_MS = 300;
/** A sheet or a dialog has to be seen before it can be answered. */
export const READING_MS = 600;
/** How close to the first tap the second one falls. */
const REACH = 30;

interface Tap {
  at: number;
  x: number;
  y: number;
}

let lastTap: Tap = { at: 0, x: 0, y: 0 };
/** Known only in browsers. There, whatever comes to lie under a finger before it is lifted takes the press from the button. */
let isPressed = false;
/** The tap whose second half is caught at present. */
let caught: (Tap & { forMs: number }) | undefined;
let redraw = () => {};

const release = () => {
  isPressed = false;
};

/** For the outermost view: notes each touch on its way to what it hits, and its end. */
export const touchNotes: ViewProps = {
  onStartShouldSetResponderCapture(event) {
    lastTap = { at: Date.now(), ...touchPoint(event) };
    return false;
  },
  onPointerDown() {
    isPressed = true;
  },
  onPointerUp: release,
  onPointerCancel: release,
};

/** To be called when the screen changes: if a tap has done it, a second one must not press what came under the finger. */
export function catchSecondTap(forMs = DOUBLE_TAP_MS) {
  if (isPressed || Date.now() - lastTap.at > EFFECT_MS) return;
  caught = { ...lastTap, forMs };
  redraw();
}

function subscribe(listener: () => void) {
  redraw = listener;
  return () => {
    if (redraw === listener) redraw = () => {};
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
    }, tap.forMs);
    return () => clearTimeout(timer);
  }, [tap]);
  return tap && <View style={[styles.catcher, { left: tap.x - REACH, top: tap.y - REACH }]} />;
}

const styles = StyleSheet.create({
  catcher: {
    position: 'absolute',
    zIndex: 1001,
    width: 2 * REACH,
    height: 2 * REACH,
    // Else a browser takes the double click for a wish to mark the nearest text.
    userSelect: 'none',
  },
});
