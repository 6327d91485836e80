import { useEffect, useState } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { LottieLoading } from '@/components/list/LottieLoading';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';

interface Props {
  hasFailed: boolean;
  retry(): void;
}

/** An activity that comes sooner is shown at once, without something that flashes up before it. */
const SLOW_MS = 200;

export function useIsSlow() {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), SLOW_MS);
    return () => clearTimeout(timer);
  }, []);
  return isSlow;
}

/** Stands below what is there already. */
export const SlowLoading = ({ style }: { style: StyleProp<ViewStyle> }) =>
  useIsSlow() ? <LottieLoading style={style} /> : null;

/** Stands where an activity is about to appear, or where it didn't come. */
export function ActivityLoading({ hasFailed, retry }: Props) {
  const isSlow = useIsSlow();
  if (!isSlow) return <View style={styles.page} />;
  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Header customBgColor={colors.groundDark} customBackIconColor={colors.textOnDark} />
      {hasFailed ? (
        <LoadFailed style={styles.middle} onRetry={retry} />
      ) : (
        <LottieLoading style={styles.middle} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundDark },
  middle: { flex: 1, backgroundColor: 'transparent' },
});
