import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import type { PullAreaProps } from './types';

export function PullArea({
  style,
  scroller,
  children,
  isEnabled,
  onMove,
  onRelease,
  onCancel,
}: PullAreaProps) {
  const isPanning = useSharedValue(false);
  const scrolling = Gesture.Native().shouldActivateOnStart(true);
  const pan = Gesture.Pan()
    .simultaneousWithExternalGesture(scrolling)
    .shouldCancelWhenOutside(false)
    .enableTrackpadTwoFingerGesture(true)
    .onStart(() => {
      isPanning.value = true;
    })
    .onUpdate(({ translationY }) => {
      if (isEnabled.value) onMove(translationY);
    })
    .onFinalize((_event, isDone) => {
      // A tap ends here too, without ever having been a pan.
      if (!isPanning.value) return;
      isPanning.value = false;
      if (!isDone) onCancel();
      else if (isEnabled.value) onRelease();
    });

  return (
    <GestureDetector gesture={pan}>
      <View style={style} collapsable={false}>
        {children(<GestureDetector gesture={scrolling}>{scroller}</GestureDetector>)}
      </View>
    </GestureDetector>
  );
}
