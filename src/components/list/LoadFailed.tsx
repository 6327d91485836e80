import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface LoadFailedProps {
  onRetry?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** What stands where something should be that didn't come, with a way to ask again. */
export function LoadFailed({ onRetry, style }: LoadFailedProps) {
  return (
    <View style={[styles.box, style]}>
      <Text style={styles.text}>加载失败</Text>
      <Pressable role="button" style={styles.button} onPress={onRetry}>
        <Text style={styles.retry}>点击重试</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', gap: px(16) },
  text: { fontSize: px(14), color: colors.textMuted },
  button: {
    paddingHorizontal: px(24),
    paddingVertical: px(8),
    borderRadius: px(18),
    borderWidth: 1,
    borderColor: colors.brand,
  },
  retry: { fontSize: px(14), color: colors.brand },
});
