import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { Tap } from '@/platform/tap';
import { PostAuthor } from '@/shared/api/types';
import { column } from './styles';
import type { PostAction, PostProps } from './types';

interface FaceProps {
  icon: IconName;
  text: string | number;
  isDark?: boolean;
}

/** Stays as it is while a list hands the card to a post with the same count. */
const Face = memo(function Face({ icon, text, isDark }: FaceProps) {
  return (
    <>
      <Icon name={icon} size={px(24)} />
      <Text style={isDark ? styles.darkText : styles.count}>{text}</Text>
    </>
  );
});

const BarButton = ({ label, onPress, ...face }: FaceProps & { label: string; onPress: () => void }) => (
  <Tap role="button" aria-label={label} hitSlop={px(8)} style={styles.button} onPress={onPress}>
    <Face {...face} />
  </Tap>
);

interface BottomProps extends PostProps {
  onShare?: PostAction;
  toDynamic?: PostAction;
  onLike?: PostAction;
  showSplitLine?: boolean;
}

/** Share, comment and like. */
export const DynamicBottom = memo(function DynamicBottom({
  dynamic,
  onShare,
  toDynamic,
  onLike,
  showSplitLine = true,
}: BottomProps) {
  const { sharedNum, commentNum, likedNum, isLiked } = dynamic;
  return (
    <View style={[column.indent, styles.bar, showSplitLine && styles.splitLine]}>
      <BarButton
        icon="$dynamic_share_icon"
        label="分享"
        text={sharedNum || '分享'}
        onPress={() => onShare?.(dynamic)}
      />
      <BarButton
        icon="$dynamic_comment_icon"
        label="评论"
        text={commentNum || '评论'}
        onPress={() => toDynamic?.(dynamic)}
      />
      <BarButton
        icon={isLiked ? '$comment_like_select' : '$comment_like_unselect'}
        label={isLiked ? '取消点赞' : '点赞'}
        text={likedNum || '点赞'}
        onPress={() => onLike?.(dynamic)}
      />
    </View>
  );
});

interface OrganiserProps extends PostProps {
  onUnbind?: PostAction;
  onDelete?: PostAction;
  onShare?: PostAction;
}

/** What an organiser can do with a post: a user's is only taken out of the community. */
export const DynamicBtn = memo(function DynamicBtn({ dynamic, onUnbind, onDelete, onShare }: OrganiserProps) {
  const { commentNum, likedNum, releaseType } = dynamic;
  return (
    <View style={[column.indent, styles.organiserBar]}>
      <View style={styles.numbers}>
        <Text style={styles.number}>{commentNum || 0}条评论</Text>
        <Text style={styles.number}>{likedNum || 0}条点赞</Text>
      </View>
      {releaseType === PostAuthor.USER ? (
        <BarButton
          icon="$icon_unbind_B"
          label="解绑"
          text="解绑"
          isDark
          onPress={() => onUnbind?.(dynamic)}
        />
      ) : (
        <BarButton
          icon="$icon_delete_B"
          label="删除"
          text="删除"
          isDark
          onPress={() => onDelete?.(dynamic)}
        />
      )}
      <BarButton icon="$icon_share_B" label="分享" text="分享" isDark onPress={() => onShare?.(dynamic)} />
    </View>
  );
});

export function ReplyView<Notice>({
  dynamic,
  onReply,
}: {
  dynamic: Notice;
  onReply?: (notice: Notice) => void;
}) {
  return (
    <Tap role="button" style={styles.reply} onPress={() => onReply?.(dynamic)}>
      <Text style={styles.replyText}>回复</Text>
    </Tap>
  );
}

export const ChatButtonView = memo(function ChatButtonView({
  dynamic,
  onChat,
}: PostProps & { onChat?: PostAction }) {
  return (
    <Tap role="button" aria-label="私聊" style={styles.chat} onPress={() => onChat?.(dynamic)}>
      <Icon name="$chat_button_icon" size={px(18)} />
      <Text style={styles.chatText}>私聊</Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  bar: { paddingVertical: px(20), flexDirection: 'row', gap: px(20) },
  splitLine: {
    paddingBottom: px(20) - StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  button: { height: px(24), flexDirection: 'row', alignItems: 'center', gap: px(4) },
  count: textStyles.hint,
  darkText: textStyles.bodySmall,
  organiserBar: {
    paddingVertical: px(15),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(20),
  },
  numbers: { flex: 1, flexDirection: 'row', gap: px(10) },
  number: textStyles.note,
  reply: {
    width: px(60),
    height: px(28),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.brand,
    borderRadius: px(14),
    alignItems: 'center',
    justifyContent: 'center',
  },
  replyText: { fontSize: px(12), color: colors.brand },
  chat: {
    width: px(71),
    height: px(24),
    borderRadius: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(4),
    backgroundColor: colors.brandTint,
  },
  chatText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
});
