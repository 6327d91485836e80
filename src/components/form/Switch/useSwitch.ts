import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSharedValue, withSpring } from 'react-native-reanimated';

const SPRING = { mass: 1, damping: 15, stiffness: 120, overshootClamping: false };

/**
 * The movement of a switch. The knob follows a tap at once, though `checked` changes only when the owner agrees;
 * an owner that refuses has to change `checked` to move it back.
 */
export function useSwitch({ checked, onChange }: { checked: boolean; onChange?: (next: boolean) => void }) {
  const [isOpen, setIsOpen] = useState(checked);
  const progress = useSharedValue(checked ? 1 : 0);

  useUpdateEffect(() => setIsOpen(checked), [checked]);
  useEffect(() => {
    progress.value = withSpring(isOpen ? 1 : 0, SPRING);
  }, [isOpen, progress]);

  const toggle = useMemoizedFn(() => {
    Keyboard.dismiss();
    setIsOpen(!isOpen);
    onChange?.(!checked);
  });
  return { progress, toggle };
}
