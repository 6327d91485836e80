/*
 * Draws a notice of an activity or community inside a NoticeCard and adds the actions its fields
 * call for. An offer that is still pending gets two buttons, whose answer goes up through
 * onDecide; the caller has to act on it and supply the changed notice, as no state is kept here. A
 * notice with both an activity and a join group gets a button that leads to the order page.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import { ALL_HANDED_IN, ApplyStatus, applyStatusTexts, type SysNotify } from '@/shared/api/types';
import { NoticeCard, noticeText } from './NoticeCard';

interface Props {
  notice: SysNotify;
  /**
   * Receives the whole notice, with true for the agreeing button and false for the refusing one.
   */
  onDecide(notice: SysNotify, isAgreed: boolean): void;
}

/** What the user can answer to an offer of a free place, or why there is nothing to answer any more. */
function Offer({ notice, onDecide }: Props) {
  // A missing status becomes -1, so the comparison and the table lookup below both have a number
  // to work with.
  const { messageStatus = -1, buttonContent } = notice;
  // The server's own wording comes first. Because of `||`, an empty buttonContent also falls back
  // to the text for the status.
  if (messageStatus !== ApplyStatus.PENDING)
    return <Text style={styles.state}>{buttonContent || applyStatusTexts[messageStatus]}</Text>;
  // Both buttons only report the choice. They disappear once the notice comes back with a status
  // other than pending.
  return (
    <>
      <Pressable role="button" style={[styles.button, styles.refuse]} onPress={() => onDecide(notice, false)}>
        <Text style={[styles.buttonText, styles.refuseText]}>拒绝</Text>
      </Pressable>
      <Pressable role="button" style={[styles.button, styles.agree]} onPress={() => onDecide(notice, true)}>
        <Text style={[styles.buttonText, styles.agreeText]}>同意</Text>
      </Pressable>
    </>
  );
}

/** A notice of an activity or a community, with what is to be done about it. */
export function RoomNotice({ notice, onDecide }: Props) {
  const navigation = useNavigation();
  // The ids and strings are turned into booleans with `!!` below, because a bare 0 or empty string
  // would itself be rendered, and React Native allows text only inside a Text.
  const { communityId, userAvatarUrl, userNick, messageContent, isApplyForFree } = notice;
  const { activityId, joinGroupId, ticketFolderTab, commitNum } = notice;
  // The picture lies over the transparent dots that open the text, so the nick starts to its right
  // while long content still wraps under it. The offer and the order button are tested separately,
  // so a notice can show both. The order button's label depends on commitNum, but a press leads to
  // the same page either way, with tab 0 if the notice names none.
  return (
    <NoticeCard notice={notice}>
      <View>
        <Text style={noticeText}>
          {!!communityId && !!userNick && (
            <Text style={styles.nick}>
              {/* Keeps the place of the picture. */}
              <Text style={styles.unseen}>{'···   '}</Text>
              {`${userNick}  `}
            </Text>
          )}
          {messageContent}
        </Text>
        {!!communityId && !!userAvatarUrl && (
          <Picture
            source={{ uri: getImageURI_square(userAvatarUrl, 100) }}
            contentFit="cover"
            style={styles.avatar}
          />
        )}
      </View>
      {isApplyForFree && (
        <View style={styles.actions}>
          <Offer notice={notice} onDecide={onDecide} />
        </View>
      )}
      {!!activityId && !!joinGroupId && (
        <View style={styles.actions}>
          <Pressable
            role="button"
            style={[styles.button, styles.order]}
            onPress={() =>
              navigation.navigate('OrderPreChargePage', {
                joinGroupId,
                activityId,
                ticketFolderTab: ticketFolderTab ?? 0,
              })
            }
          >
            <Text style={[styles.buttonText, styles.orderText]}>
              {commitNum === ALL_HANDED_IN ? '查看订单' : '内容提交'}
            </Text>
          </Pressable>
        </View>
      )}
    </NoticeCard>
  );
}

/**
 * The picture is px(20) high like a line of noticeText, and half that as radius makes it round.
 * The state text has the line height of a button, px(28), so the row keeps its height when an
 * answer replaces the buttons.
 */
const styles = StyleSheet.create({
  nick: { fontWeight: 'bold', color: colors.text },
  unseen: { color: 'transparent' },
  avatar: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: px(20),
    height: px(20),
    borderRadius: px(10),
    backgroundColor: colors.groundPicture,
  },
  actions: {
    marginTop: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: px(10),
  },
  button: {
    minWidth: px(64),
    height: px(28),
    paddingHorizontal: px(10),
    borderRadius: px(14),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: px(12), fontWeight: 'bold' },
  refuse: { backgroundColor: colors.groundPicture },
  refuseText: { color: '#808080' },
  agree: { backgroundColor: colors.brand },
  agreeText: { color: colors.textOnDark },
  order: { borderWidth: 1, borderColor: colors.brand },
  orderText: { color: colors.brand },
  state: { ...textStyles.note, lineHeight: px(28) },
});
