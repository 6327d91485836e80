import { type ReactNode, type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import { type LayoutChangeEvent, type ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { placeIn } from '@/components/list/placeIn';

export interface ErrorHintHandle {
  /** Marks the question as wrong. Resolves with its place in the scroll view, or with nothing when it isn't on screen. */
  show(scrollView: RefObject<ScrollView | null>): Promise<number | undefined>;
}

interface ErrorHintProps {
  ref?: Ref<ErrorHintHandle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  error?: (position: number) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** One question of a form, which the form can find and mark. */
export function ErrorHint({ ref, onLayout, error, style, children }: ErrorHintProps) {
  const box = useRef<View>(null);
  useImperativeHandle(ref, () => ({
    show: async ({ current }) => {
      const top = await placeIn(current, box.current);
      if (top !== undefined) error?.(top);
      return top;
    },
  }));
  return (
    <View ref={box} style={style} onLayout={onLayout}>
      {children}
    </View>
  );
}
