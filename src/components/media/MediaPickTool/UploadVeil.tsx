/*
 * Covers its parent with one of two states: a button that calls onRetry after a failure, or a
 * spinner with a label while the upload is under way.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Lies over a picture until it is stored, and offers another try when that has failed. */
export const UploadVeil = ({ hasFailed, onRetry }: { hasFailed?: boolean; onRetry: () => void }) =>
  hasFailed ? (
    <Pressable role="button" style={styles.veil} onPress={onRetry}>
      <Text style={styles.text}>上传失败</Text>
      <Text style={styles.text}>点击重试</Text>
    </Pressable>
  ) : (
    <View style={[styles.veil, styles.still]}>
      <LoadingRotation />
      <Text style={styles.text}>正在上传</Text>
    </View>
  );

/**
 * The waiting veil lets touches through, so the picture beneath can still be opened; the failed
 * one takes them for the retry.
 */
const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(6),
    borderRadius: px(8),
    backgroundColor: colors.veil,
  },
  still: { pointerEvents: 'none' },
  text: { fontSize: px(11), color: colors.textOnDark },
});
