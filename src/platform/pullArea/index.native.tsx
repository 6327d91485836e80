import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import type { PullAreaProps } from './types';

/** A movement this far down is a pull; sideways ones belong to whatever can be swiped inside. */
const DIRECTION_DISTANCE = 10;

export function PullArea({
  style,
  scroller,
  children,
  isEnabled,
  isLoose,
  onMove,
  onRelease,
  onCancel,
}: PullAreaProps) {
  const isPanning = useSharedValue(false);
  /** How far the finger had gone when the pull began: until then it scrolled. */
  const from = useSharedValue(0);
  const scrolling = Gesture.Native();
  const pan = Gesture.Pan()
    .activeOffsetY(isLoose ? [-DIRECTION_DISTANCE, DIRECTION_DISTANCE] : DIRECTION_DISTANCE)
    .failOffsetX([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
    .simultaneousWithExternalGesture(scrolling)
    .shouldCancelWhenOutside(false)
    .enableTrackpadTwoFingerGesture(true)
    .onStart(() => {
      isPanning.value = true;
      from.value = 0;
    })
    .onUpdate(({ translationY }) => {
      if (isEnabled.value) onMove(translationY - from.value);
      else from.value = translationY;
    })
    .onFinalize((_event, isDone) => {
      // A tap ends here too, without ever having been a pan.
      if (!isPanning.value) return;
      isPanning.value = false;
      if (isDone && isEnabled.value) onRelease();
      else onCancel();
    });

  return (
    <GestureDetector gesture={pan}>
      <View style={style} collapsable={false}>
        {children(<GestureDetector gesture={scrolling}>{scroller}</GestureDetector>)}
      </View>
    </GestureDetector>
  );
}
