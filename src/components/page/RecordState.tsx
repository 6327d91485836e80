import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { LoadingDots } from '@/components/list/LottieLoading';
import { px } from '@/fe-design/px';

/** What fills a page until its record is there: a sign that it loads, or a way to ask again. */
export const RecordState = ({ hasFailed, load }: { hasFailed: boolean; load: () => Promise<void> }) => (
  <View style={styles.page}>
    {hasFailed ? (
      <LoadFailed onRetry={() => void load()} />
    ) : (
      <View role="progressbar" aria-label="加载中">
        <LoadingDots size={px(50)} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
