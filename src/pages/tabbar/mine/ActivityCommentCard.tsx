import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';

interface ActivityCommentProps {
  /** How many attended activities wait for a review. */
  pendingNum: number;
  /** The reviews have been looked at. */
  updateActivityComment?: () => void;
}

const MOST_SHOWN = 99;

/** Leads to the activities that the user can review. */
export function ActivityComment({ pendingNum, updateActivityComment }: ActivityCommentProps) {
  const navigation = useNavigation();
  return (
    <Pressable
      role="link"
      aria-label="活动评价"
      style={styles.card}
      onPress={() =>
        navigation.navigate('ActivityComment', { updateActivityComment: () => updateActivityComment?.() })
      }
    >
      <View style={styles.texts}>
        <Text style={styles.title}>活动体验官养成</Text>
        <Text style={styles.text}>写优质评价，助力精彩活动~</Text>
      </View>
      {pendingNum > 0 && (
        <Text style={styles.badge}>{pendingNum > MOST_SHOWN ? `${MOST_SHOWN}+` : pendingNum}</Text>
      )}
      <Icon name="$right_icon_primary" size={px(14)} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: px(15),
    padding: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    borderRadius: px(10),
    backgroundColor: colors.brandTint,
  },
  texts: { flex: 1, gap: px(4) },
  title: textStyles.heading,
  text: textStyles.note,
  badge: {
    minWidth: px(18),
    height: px(18),
    paddingHorizontal: px(5),
    fontSize: px(11),
    lineHeight: px(18),
    fontWeight: 'bold',
    textAlign: 'center',
    color: colors.textOnDark,
    borderRadius: px(9),
    overflow: 'hidden',
    backgroundColor: colors.alert,
  },
});
