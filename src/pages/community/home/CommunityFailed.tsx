import { StyleSheet } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Says on the coloured ground of a community's page that the community didn't load. */
export const CommunityFailed = ({ onRetry }: { onRetry: () => void }) => (
  <LoadFailed onRetry={onRetry} style={styles.card} />
);

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: '35%',
    alignSelf: 'center',
    padding: px(30),
    borderRadius: px(12),
    backgroundColor: colors.ground,
  },
});
