import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useAtomValue } from 'jotai';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import type { AtUser } from '@/components/cells/AtUserItem';
import { KeyboardAvoidingArea } from '@/components/page/KeyboardAvoidingArea';
import { HighLightInputBox, type HighLightInputHandle } from '@/components/posts/HighLightInputBox';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { usePickerAnswer } from '@/hooks/usePickerAnswer';
import { Icon } from '@/icons/Icon';
import { globalAtoms } from '@/services/atoms';
import { storageService } from '@/services/storage/storageService';
import { unsent } from '@/services/storage/unsent';
import type { ArticleBottomData, ArticleBottomEvents, ArticleBottomHandle } from '.';
import { EmojiPanel, PANEL_HEIGHT, PickedUsers } from './parts';

interface Props extends ArticleBottomData, ArticleBottomEvents {
  handle?: Ref<ArticleBottomHandle>;
}

/** The keyboard is on its way down when the friend picker opens. */
const PICKER_DELAY_MS = 200;

function placeholderOf({ commentObj, placeholderText }: ArticleBottomData) {
  if (commentObj) return `回复@${commentObj.userNick}：`;
  return placeholderText || '爱评论的人儿最可爱~';
}

/** The friends whom the user picks for the next comment. */
function usePickedUsers(onPick: (users: AtUser[]) => void) {
  const navigation = useNavigation();
  const [picked, setPicked] = useState<AtUser[]>([]);
  const pick = (users: AtUser[]) => {
    setPicked(users);
    onPick(users);
  };
  /** The user is on the way to the picker, or there. */
  const toPicker = usePickerAnswer('addUser', pick);
  const delay = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(delay.current), []);

  return {
    picked,
    pick,
    toPicker,
    openPicker: () => {
      toPicker.current = true;
      Keyboard.dismiss();
      clearTimeout(delay.current);
      delay.current = setTimeout(
        () => navigation.navigate('FriendSearch', { atUser: picked }),
        PICKER_DELAY_MS,
      );
    },
  };
}

export function ArticleInputView({
  handle,
  alwaysShow = true,
  isAt = false,
  keptAs,
  likeStatus = false,
  tweetsCommentLikeNum,
  tweetsCommentNum,
  onConfirm,
  onChangeText,
  onChange,
  onLike,
  onBlur,
  onRestore,
  ...target
}: Props) {
  const input = useRef<HighLightInputHandle>(null);
  const [isActive, setIsActive] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  const [isEmojiOpen, setIsEmojiOpen] = useState(false);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  // Losing the focus is answered by what holds at that moment, before anything is drawn again.
  const isPanelOpen = useRef(false);
  const text = useRef('');
  const [returned, setReturned] = useState('');
  const writerId = useAtomValue(globalAtoms.UserId);

  const keep = (users: AtUser[]) => {
    // A comment can fail after its writer has signed out.
    if (!keptAs || writerId !== storageService.userId) return;
    if (text.current === '' && users.length === 0) unsent.forget(...keptAs);
    else unsent.keep(...keptAs, { text: text.current, users, target: target.commentObj });
  };
  const { picked, pick, toPicker, openPicker } = usePickedUsers(keep);
  const isEmpty = () => text.current === '' && picked.length === 0;
  useUpdateEffect(() => {
    if (target.commentObj && !isEmpty()) keep(picked);
  }, [target.commentObj]);
  // Another page above may have shown the same post: what was written there, or sent, counts here too.
  useFocusEffect(
    useMemoizedFn(() => {
      const kept = (keptAs && unsent.of(...keptAs)) ?? { text: '', users: [], target: undefined };
      if (!keptAs || (kept.text === text.current && kept.users.length === picked.length)) return;
      input.current?.clear();
      input.current?.insertValue(kept.text);
      pick(kept.users);
      onRestore?.(kept.target);
    }),
  );

  const showPanel = (isOpen: boolean) => {
    isPanelOpen.current = isOpen;
    setIsEmojiOpen(isOpen);
  };
  const rest = () => {
    if (alwaysShow) setIsActive(false);
  };
  useImperativeHandle(handle, () => ({
    handleFocus: () => {
      // A bar that appears for another answer brings nothing of one that was given up.
      if (!alwaysShow && !isActive) {
        text.current = '';
        onChangeText?.('');
        pick([]);
      }
      setIsActive(true);
      input.current?.focus();
    },
    handleBlur: rest,
    handleBlurHidden: () => setIsActive(false),
  }));
  // A bar that has just appeared has its field only now.
  useEffect(() => {
    if (isActive && !alwaysShow) input.current?.focus();
  }, [isActive, alwaysShow]);

  useEffect(() => {
    if (!returned) return;
    input.current?.insertValue(returned);
    setReturned('');
  }, [returned]);

  const focus = () => {
    setIsFocused(true);
    setIsActive(true);
    showPanel(false);
  };
  const blur = () => {
    setIsFocused(false);
    if (isPanelOpen.current) return;
    rest();
    onBlur?.(isEmpty() && !toPicker.current);
  };
  const leave = useMemoizedFn((cause: 'press' | 'keyboard') => {
    // The panel takes the keyboard's place, and the picker's page needs none.
    if (cause === 'keyboard' && (isPanelOpen.current || toPicker.current)) return;
    Keyboard.dismiss();
    showPanel(false);
    setIsActive(false);
  });

  const confirm = async () => {
    const sent = text.current;
    rest();
    const reply = onConfirm?.(picked);
    input.current?.clear();
    text.current = '';
    pick([]);
    // What has been written since counts more, also where the page was opened anew.
    if ((await reply) !== false || text.current !== '' || (keptAs && unsent.of(...keptAs))) return;
    // Mere spaces would only hide the placeholder.
    text.current = sent.trim() && sent;
    pick(picked);
    setReturned(text.current);
    if (isEmpty()) return;
    onRestore?.(target.commentObj);
    if (!alwaysShow) setIsActive(true);
  };
  const send = () => {
    Keyboard.dismiss();
    void confirm();
    rest();
    onBlur?.(true);
  };
  const openPanel = () => {
    showPanel(true);
    Keyboard.dismiss();
  };

  const lowerRow = isEmojiOpen
    ? // What of the panel the keyboard's place doesn't hold.
      { height: Math.max(px(40), PANEL_HEIGHT - keyboardHeight) }
    : isFocused && styles.tools;

  return (
    <KeyboardAvoidingArea
      keepOpen={isEmojiOpen || isActive}
      // The keyboard may be up for another field, as that of a sheet above the page.
      withOverlay={isEmojiOpen || isActive}
      onOverlayPress={leave}
      onShowKeyBoard={(_, height) => setKeyboardHeight(height)}
    >
      {(isActive || alwaysShow) && (
        <View>
          {picked.length > 0 && (
            <PickedUsers
              users={picked}
              onPress={({ userId }) => pick(picked.filter((user) => user.userId !== userId))}
            />
          )}
          <View style={styles.inputRow}>
            <View style={styles.field}>
              <HighLightInputBox
                ref={input}
                enableHighLight={false}
                placeholder={placeholderOf(target)}
                containerStyle={styles.input}
                onChange={onChange}
                onChangeText={(next) => {
                  text.current = next;
                  keep(picked);
                  onChangeText?.(next);
                }}
                onSubmitEditing={() => void confirm()}
                onFocus={focus}
                onBlur={blur}
              />
            </View>
            {isFocused && (
              <Pressable role="button" style={styles.send} onPress={send}>
                <Text style={styles.sendText}>发送</Text>
              </Pressable>
            )}
            {!isFocused && !isEmojiOpen && (
              <>
                <Pressable
                  role="button"
                  aria-label={likeStatus ? '取消点赞' : '点赞'}
                  hitSlop={px(8)}
                  style={styles.counter}
                  onPress={onLike}
                >
                  <Icon name={likeStatus ? '$comment_like_select' : '$comment_like_unselect'} size={px(24)} />
                  <Text style={styles.count}>{tweetsCommentLikeNum}</Text>
                </Pressable>
                <Pressable
                  role="button"
                  aria-label="评论"
                  hitSlop={px(8)}
                  style={styles.counter}
                  onPress={() => input.current?.focus()}
                >
                  <Icon name="$icon_common_comment" size={px(24)} />
                  <Text style={styles.count}>{tweetsCommentNum}</Text>
                </Pressable>
              </>
            )}
          </View>
          <View style={[styles.lowerRow, lowerRow]}>
            {isEmojiOpen && <EmojiPanel onPick={(emoji) => input.current?.insertValue(emoji)} />}
            {isFocused && !isEmojiOpen && (
              <>
                {!isAt && <Icon name="$input_at" size={px(24)} aria-label="提到好友" onPress={openPicker} />}
                <Icon name="$icon_message_emoji" size={px(24)} aria-label="表情" onPress={openPanel} />
              </>
            )}
          </View>
        </View>
      )}
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({
  inputRow: {
    paddingTop: px(10),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(14),
  },
  field: { flex: 1, minWidth: 0 },
  input: { borderRadius: px(30) },
  send: {
    height: px(30),
    paddingHorizontal: px(14),
    borderRadius: px(15),
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  sendText: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  counter: { flexDirection: 'row', alignItems: 'center', gap: px(3) },
  count: textStyles.hint,
  lowerRow: {
    height: px(15),
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(20),
  },
  tools: { height: px(40) },
});
