import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { Tap } from '@/platform/tap';

interface PublishedInProps {
  communityName?: string;
  icon?: IconName;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Names the community in which a post was published. */
export const PublishedIn = ({
  communityName,
  icon = '$icon_home_community',
  onPress,
  style,
}: PublishedInProps) => (
  <View style={[styles.row, style]}>
    <Text style={styles.text}>发布在</Text>
    <Tap role={onPress && 'link'} aria-label={communityName} style={styles.community} onPress={onPress}>
      <Icon name={icon} size={px(13)} />
      <Text numberOfLines={1} style={styles.name}>
        {communityName}
      </Text>
      <Icon name="$icon_find_activity_next" size={px(13)} />
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  text: { flexShrink: 0, fontSize: px(12), fontWeight: 'bold', color: colors.text },
  community: {
    flexShrink: 1,
    height: 24,
    paddingHorizontal: px(8),
    borderRadius: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    backgroundColor: 'rgba(255, 87, 51, 0.08)',
  },
  name: { flexShrink: 1, maxWidth: px(200), fontSize: px(12), fontWeight: 'bold', color: colors.brand },
});
