import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { timeStampConvertStr } from './timeStampConvertStr';

const MINUTE_MS = 60_000;

/** How long ago a message came, read from the clock each minute: a list can stay open for hours. */
export function TimeAgo({ time, style }: { time: number; style?: StyleProp<TextStyle> }) {
  const [, setText] = useState('');
  useEffect(() => {
    const timer = setInterval(() => setText(timeStampConvertStr(time)), MINUTE_MS);
    return () => clearInterval(timer);
  }, [time]);
  return <Text style={[styles.text, style]}>{timeStampConvertStr(time)}</Text>;
}

const styles = StyleSheet.create({ text: { fontSize: px(11), color: colors.textHint } });
