import { useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useMouseScroll } from '@/platform/mouseScroll';

/** Things side by side that may need more room than there is: a finger or a mouse moves them. */
export function SidewaysScroll(props: ScrollViewProps) {
  const row = useRef<ScrollView>(null);
  useMouseScroll(row);
  return <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} {...props} />;
}
