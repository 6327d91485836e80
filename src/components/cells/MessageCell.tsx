/*
 * Draws one pressable row from a single record: picture, name and content on the left; time,
 * state, count, arrow and further texts on the right. Cell leaves out the right-hand parts whose
 * fields are empty, hands the state to ApplyState and the count to CountBadge, and has the words
 * of searchText coloured in the name. A press gives the same record back to onClickUser, so a
 * caller with a wider type gets its own fields back.
 */
import { memo } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { getImageURI_square } from '@/services/upload';
import { ApplyStatus, applyStatusTexts } from '@/shared/api/types';
import { CountBadge } from './CountBadge';
import { HighLightText } from './HighLightText';
import { SexIcon } from './SexTag';
import { VerifiedPicture } from './VerifiedPicture';

export interface MessageCellInfo {
  userAvatarUrl?: string;
  /** The picture's corner radius. */
  num?: number;
  verified?: boolean;
  /**
   * Also the row's label for screen readers; '' stands in when it is missing.
   */
  userNick?: string;
  userSex?: string;
  applyContent?: string;
  /** Without it the time, the state and the count are left out. */
  createTimeStr?: string;
  /** Whether the state of an application is shown. */
  applyType?: unknown;
  /**
   * Shown only when createTimeStr and applyType are both set.
   */
  applyStatus?: number;
  /**
   * Missing or 0 draws no badge; 100 and above read "99+".
   */
  subscript?: number;
  /** An arrow at the right. */
  flag?: boolean;
  /**
   * Does not depend on the time: both can be shown in one row.
   */
  rightText?: string;
  /**
   * Drawn under rightText and left out when rightText is empty.
   */
  lowerRight?: string;
}

/**
 * Info carries the caller's own record type through to onClickUser.
 */
interface Props<Info extends MessageCellInfo> {
  userInfo: Info;
  onClickUser(userInfo: Info): void;
  searchText?: string;
  rightTextStyle?: StyleProp<TextStyle>;
  lowerRightStyle?: StyleProp<TextStyle>;
}

/**
 * PENDING gets the filled label that asks for action; other statuses look up their wording in
 * applyStatusTexts.
 */
function ApplyState({ status }: { status?: number }) {
  // 0 passes this test, so a status numbered 0 is still handled below.
  if (status === undefined || status === null) return null;
  if (status === ApplyStatus.PENDING) return <Text style={styles.toDo}>去处理</Text>;
  return <Text style={styles.state}>{applyStatusTexts[status]}</Text>;
}

/**
 * memo would lose the type parameter, hence the cast at the export. Its shallow comparison also
 * means that a record changed in place is not redrawn, so callers have to pass a new object.
 */
function Cell<Info extends MessageCellInfo>({
  userInfo,
  onClickUser,
  searchText,
  rightTextStyle,
  lowerRightStyle,
}: Props<Info>) {
  const { userNick = '', createTimeStr, rightText, lowerRight } = userInfo;
  // The !! before the strings and applyType turns them into booleans. A bare 0, for one, would
  // otherwise be handed to a View as text, which React Native does not accept outside a Text.
  return (
    <Pressable role="button" aria-label={userNick} style={styles.row} onPress={() => onClickUser(userInfo)}>
      <View style={styles.left}>
        <View style={styles.pictureBox}>
          <VerifiedPicture
            uri={getImageURI_square(userInfo.userAvatarUrl, 60)}
            verified={userInfo.verified}
            markSize={15}
            markOverhang={px(2)}
            style={[styles.picture, { borderRadius: userInfo.num ?? 0 }]}
          />
        </View>
        <View style={styles.texts}>
          <View style={styles.nameLine}>
            <HighLightText target={searchText} highLightStyle={styles.found} style={styles.name}>
              {userNick}
            </HighLightText>
            <SexIcon userSex={userInfo.userSex} />
          </View>
          <Text numberOfLines={1} style={styles.content}>
            {userInfo.applyContent}
          </Text>
        </View>
      </View>
      <View style={styles.right}>
        {!!createTimeStr && (
          <View style={styles.timeColumn}>
            <Text style={styles.time}>{createTimeStr}</Text>
            {!!userInfo.applyType && (
              <View style={styles.stateBlock}>
                <ApplyState status={userInfo.applyStatus} />
              </View>
            )}
            <CountBadge count={userInfo.subscript} style={styles.badge} />
          </View>
        )}
        {userInfo.flag && <Icon name="$icon_common_back_white" size={px(16)} />}
        {!!rightText && (
          <View style={styles.rightColumn}>
            <Text style={[styles.rightText, rightTextStyle]}>{rightText}</Text>
            {!!lowerRight && <Text style={[styles.lowerRight, lowerRightStyle]}>{lowerRight}</Text>}
          </View>
        )}
      </View>
    </Pressable>
  );
}

/** A row of the business side's messages and applications. */
export const MessageCell = memo(Cell) as typeof Cell;

const styles = StyleSheet.create({
  row: {
    height: px(66),
    paddingVertical: px(10),
    paddingHorizontal: px(15),
    backgroundColor: colors.ground,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  left: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  pictureBox: { marginRight: px(15) },
  picture: { width: px(36), height: px(36), backgroundColor: colors.groundPicture },
  texts: { flexShrink: 1 },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: px(192), marginRight: px(4) },
  found: { fontSize: px(14), fontWeight: 'bold', color: colors.link },
  content: { ...textStyles.note, maxWidth: px(200), marginTop: px(4) },
  right: { flexDirection: 'row', alignItems: 'center' },
  timeColumn: { height: px(66), paddingTop: px(12), backgroundColor: colors.ground },
  time: { ...textStyles.tiny, textAlign: 'center' },
  stateBlock: { marginTop: px(8), flexDirection: 'row', justifyContent: 'flex-end' },
  toDo: {
    width: px(50),
    height: px(24),
    borderRadius: px(4),
    overflow: 'hidden',
    backgroundColor: colors.brand,
    fontSize: px(11),
    lineHeight: px(24),
    color: colors.textOnDark,
    textAlign: 'center',
  },
  state: { paddingVertical: px(7), paddingRight: px(8), fontSize: px(11), color: colors.textHint },
  badge: { marginTop: px(10), alignSelf: 'flex-end' },
  rightColumn: { alignItems: 'flex-end' },
  rightText: { fontSize: px(16), fontWeight: 'bold' },
  lowerRight: { fontSize: px(12) },
});
