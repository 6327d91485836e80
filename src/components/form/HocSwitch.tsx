import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { px } from '@/fe-design/px';

interface Props {
  /** Lays a cover over the switch: a press runs `onPress` and never reaches it. */
  enable: boolean;
  onPress(): void;
  'aria-label'?: string;
  /** One switch. */
  children: ReactNode;
}

/** Turns a press on a switch into another action while the switch itself can't be used. */
export function HocSwitch({ enable, onPress, 'aria-label': label, children }: Props) {
  return (
    <View>
      <View aria-hidden={enable}>{children}</View>
      {enable && <Pressable role="button" aria-label={label} style={styles.cover} onPress={onPress} />}
    </View>
  );
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, borderRadius: px(40) } });
