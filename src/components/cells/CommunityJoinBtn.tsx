import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { followText } from '@/services/followText';
import { useActivityHome } from '../context';

/** Follows the community that holds the activity. */
export function CommunityJoinBtn() {
  const { communityInfo, subscribeCommunnity } = useActivityHome();
  const { communityMembershipStatus: status } = communityInfo;
  if (status === undefined || status === null) return null;
  const text = followText(status);
  if (text)
    return (
      <View style={[styles.box, styles.settled]}>
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  return (
    <Pressable role="button" style={[styles.box, styles.open]} onPress={() => void subscribeCommunnity()}>
      <Icon name="$avtivity-community-add" size={px(10)} />
      <Text style={styles.text}>关注</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    height: px(27),
    minWidth: px(59),
    paddingHorizontal: px(8),
    flexDirection: 'row',
    gap: px(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(5),
  },
  settled: { backgroundColor: colors.groundDisabled, pointerEvents: 'none' },
  open: { backgroundColor: colors.brand },
  text: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
});
