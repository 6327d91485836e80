/*
 * Draws a blur on iOS and a plain view on other phones. Which of the two is settled once, when the
 * module is loaded, so the component stays the same from one drawing to the next.
 */
import { BlurView } from 'expo-blur';
import { useEffect, useState } from 'react';
import { AccessibilityInfo, View } from 'react-native';
import { isIOS } from '../device';
import type { BlurProps } from './types';

export const canBlur = isIOS;

const tints = { light: 'light', xlight: 'extraLight', dark: 'dark' } as const;

/** The user has told the phone that nothing should show through. */
function useReducedTransparency() {
  const [isReduced, setIsReduced] = useState(false);
  useEffect(() => {
    // The listener hears only of changes, so the present setting is asked for as well. If that
    // fails, it counts as off.
    AccessibilityInfo.isReduceTransparencyEnabled().then(setIsReduced, () => {});
    const changes = AccessibilityInfo.addEventListener('reduceTransparencyChanged', setIsReduced);
    return () => changes.remove();
  }, []);
  return isReduced;
}

function IOSBlur({ style, blurViewProperties = {}, children }: BlurProps) {
  // Without any settings the blur is dark, with an intensity of 10.
  const { blurType = 'dark', blurAmount = 10, reducedTransparencyFallbackColor } = blurViewProperties;
  const isReduced = useReducedTransparency();
  // Without a fallback colour the blur view is used even when transparency is reduced.
  if (isReduced && reducedTransparencyFallbackColor)
    return <View style={[style, { backgroundColor: reducedTransparencyFallbackColor }]}>{children}</View>;
  return (
    <BlurView style={style} tint={tints[blurType]} intensity={blurAmount}>
      {children}
    </BlurView>
  );
}

export const Blur = canBlur
  ? IOSBlur
  : ({ style, children }: BlurProps) => <View style={style}>{children}</View>;
