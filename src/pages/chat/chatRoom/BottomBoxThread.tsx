/*
 * Takes in text, emoji and media and hands them to `sendMessage` from the chat room's context.
 * Text changes go through `write`, which sets the ref that sending reads, the state that the field
 * shows and the unsent text stored for the room. Emoji are put in at the caret that the last
 * selection event reported. The emoji panel lies in the area that the keyboard animation sizes, so
 * opening it means dismissing the keyboard and giving that area a fixed height.
 */
import { type Ref, useContext, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import * as MediaPicker from '@/components/media/MediaPicker';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import { keyboard } from '@/platform/keyboard';
import { TextField } from '@/platform/textField';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { MessageContentType } from '@/shared/api/types';
import { chatRoomCreateContextProps } from './context';
import { Emoji } from './Emoji';

export interface BottomBoxHandle {
  /** Puts a text into the field, in place of what it holds. */
  setValue(text: string): void;
}

const PANEL_HEIGHT = 200;
/**
 * Added on each side of an icon: the 24 wide emoji icon can be hit over 24 + 2 × 3 = 30.
 */
const TOUCH_MARGIN = 3;
/**
 * How long after a sent message a further tap on the empty field stays without a warning.
 */
const DOUBLE_TAP_MS = 500;

/** Where messages are written. Below it lie the keyboard or the emoji. */
export function BottomBoxThread({ roomId, ref }: { roomId: string; ref?: Ref<BottomBoxHandle> }) {
  const { sendMessage, scrollToBottom, stopKeyboardHeightChanged, setKeyboardHeight, keyboardeAreaStyle } =
    useContext(chatRoomCreateContextProps);
  // The stored text is read once, on mounting, and not on later renders.
  const [text, setText] = useState(() => chatStorageService.unsentText(roomId));
  /** With the word that an input method is still composing. */
  const typed = useRef(text);
  // Starts behind the restored text, so an emoji chosen before the field was ever touched is
  // appended.
  const caret = useRef(text.length);
  const sentAt = useRef(0);
  const { InputRef } = useKeyboard();
  const { toastWarn } = useToast();
  const { bottom } = useSafeAreaInsets();

  const write = (next: string) => {
    typed.current = next;
    setText(next);
    // Whoever looks something up meanwhile, or closes the app, writes on here.
    chatStorageService.keepUnsentText(roomId, next);
  };
  // Without a dependency list the handle is renewed on each render, so it holds the `write` of the
  // present room.
  useImperativeHandle(ref, () => ({ setValue: write }));

  const send = () => {
    // Has to be read first, since `write` empties the ref two lines on.
    const messageContent = typed.current;
    // The native field is cleared besides the state: if the state is already empty, setting it
    // again draws nothing and would leave the field as it is.
    InputRef.current?.clear();
    write('');
    // After a message sent at 1000 ms, an empty tap at 1300 ms is 300 ms late and stays silent,
    // while one at 1700 ms brings the warning.
    const isSecondTap = Date.now() - sentAt.current < DOUBLE_TAP_MS;
    // Text of nothing but spaces ends here too, and by now it has been removed from the field and
    // the store.
    if (messageContent.trim() === '') {
      if (!isSecondTap) toastWarn('不能发送空白消息');
      return;
    }
    // Set for real messages only, so blank taps don't prolong the silent span.
    sentAt.current = Date.now();
    // The field is empty before the message costs any time.
    setTimeout(() => sendMessage({ messageContent, messageContentType: MessageContentType.TEXT }));
  };
  // With 'abcd' and the caret at 2, the result is 'ab', the emoji, then 'cd'.
  const insert = (emoji: string) =>
    write(typed.current.slice(0, caret.current) + emoji + typed.current.slice(caret.current));
  // The keyboard's height changes are stopped before it is dismissed, so that its closing doesn't
  // compete with the panel height set last.
  const openPanel = () => {
    stopKeyboardHeightChanged();
    Keyboard.dismiss();
    setKeyboardHeight(PANEL_HEIGHT, keyboard.slideMs);
  };
  const pickMedia = async () => {
    Keyboard.dismiss();
    // Nothing to send when the picker is closed without a choice.
    const picked = await MediaPicker.open({ assetType: 'All', maxNum: 1 }).catch(() => undefined);
    if (!picked) return;
    const { PICTURE, VIDEO } = MessageContentType;
    // The text in the field isn't touched, so a half-written message outlasts the sending of
    // media. Any media type other than 'image' is sent as a video.
    sendMessage({
      messageContentType: picked.mediaType === 'image' ? PICTURE : VIDEO,
      mediaPickResult: picked,
    });
  };

  // The last area takes just the bottom inset in the layout. The panel lies in it with absolute
  // position and may grow beyond it without making the bar higher.
  return (
    <View style={styles.bar} {...keyboard.barProps}>
      <View style={styles.inputRow}>
        <TextField
          ref={InputRef}
          multiline
          aria-label="输入新消息"
          placeholder="输入新消息"
          value={text}
          onChange={({ nativeEvent }) => {
            // Sets just the ref; the state and the store follow through `onChangeText`.
            typed.current = nativeEvent.text;
          }}
          onChangeText={write}
          onSelectionChange={({ nativeEvent }) => {
            // Taking the end means that an emoji goes behind a selected range and doesn't replace
            // it.
            caret.current = nativeEvent.selection.end;
          }}
          onFocus={scrollToBottom}
          style={styles.field}
        />
        <Pressable role="button" style={styles.send} onPress={send}>
          <Text style={styles.sendText}>发送</Text>
        </Pressable>
      </View>
      <View style={styles.tools}>
        <Pressable role="button" aria-label="表情" hitSlop={TOUCH_MARGIN} onPress={openPanel}>
          <Icon name="$icon_message_emoji" size={24} />
        </Pressable>
        <Pressable
          role="button"
          aria-label="图片和视频"
          hitSlop={TOUCH_MARGIN}
          onPress={() => void pickMedia()}
        >
          <Icon name="$icon_message_img" size={20} />
        </Pressable>
      </View>
      <View style={{ height: bottom }}>
        {/* The page moves up as far as this area is high. */}
        <View style={styles.below}>
          <Animated.View style={[styles.panel, keyboardeAreaStyle]}>
            <Emoji onchange={insert} />
          </Animated.View>
          <View style={{ height: bottom }} />
        </View>
      </View>
    </View>
  );
}

/**
 * The bar's least height of 95 is the sum of the input row's 55 and the tools' 40. `panel` hides
 * its overflow so that the emoji are cut off while the animated height is small.
 */
const styles = StyleSheet.create({
  bar: { minHeight: px(95), backgroundColor: colors.ground },
  inputRow: {
    minHeight: px(55),
    paddingHorizontal: px(15),
    paddingVertical: px(8),
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  field: {
    width: px(275),
    minHeight: px(39),
    maxHeight: px(80),
    paddingHorizontal: px(12),
    paddingVertical: px(10),
    borderRadius: px(6),
    backgroundColor: colors.groundBox,
    fontSize: px(13),
    lineHeight: px(19),
    color: colors.text,
    textAlignVertical: 'center',
  },
  send: {
    width: px(62),
    height: px(39),
    borderRadius: px(6),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2E93FF',
  },
  sendText: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  tools: {
    height: px(40),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(20),
  },
  below: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: colors.ground },
  panel: { overflow: 'hidden' },
});
