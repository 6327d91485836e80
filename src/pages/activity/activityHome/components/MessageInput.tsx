/*
 * Opens a panel over the page in which a short message is typed or taken from ready phrases.
 * MessageInput holds the phrases and whether the panel is open; its parent works it through the
 * ref's open and close. Panel keeps the text being typed and hands it to sendMessage before it
 * closes. Since closing unmounts the panel, unsent text is lost, and the next open begins with the
 * text it is given.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { useKeyboardAnimated } from '@/hooks/useKeyboardAnimated';
import { TextField } from '@/platform/textField';
import { apiCatalogue, isOk } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import { getImageURI_square } from '@/services/upload';
import { messageFieldStyles } from './styles';

export const PLACEHOLDER = '不想一个人去？来找小伙伴吧~';
const MOST_CHARACTERS = 20;

export interface MessageInputHandle {
  /**
   * Without text the field starts empty.
   */
  open(text?: string): void;
  close(): void;
}

interface PanelProps {
  text: string;
  tips: readonly string[];
  send(text: string): void;
  close(): void;
}

function Panel({ text: firstText, tips, send, close }: PanelProps) {
  // The given text counts at mounting alone; after that typing sets it, or a tapped phrase, which
  // replaces the whole text.
  const [text, setText] = useState(firstText);
  const field = useRef<TextInput>(null);
  const { bottom } = useSafeAreaInsets();
  const { keyboardeAreaStyle } = useKeyboardAnimated();
  useHardwardPress(() => {
    close();
    return true;
  });
  const submit = () => {
    // The keyboard's send key and the button both end here. Blank text does nothing and leaves the
    // panel open; other text is sent as typed, so " hi " keeps its spaces.
    if (!text.trim()) return;
    send(text);
    close();
  };
  return (
    <Animated.View entering={FadeIn.duration(100)} exiting={FadeOut.duration(100)} style={styles.overlay}>
      <Pressable aria-label="关闭" tabIndex={-1} style={styles.outside} onPress={close} />
      <View style={[styles.panel, { paddingBottom: bottom }]}>
        <SidewaysScroll
          keyboardShouldPersistTaps="always"
          style={styles.tips}
          contentContainerStyle={styles.tipsRow}
        >
          {tips.map((tip) => (
            <Pressable key={tip} role="button" style={styles.tip} onPress={() => setText(tip)}>
              <Text style={styles.tipText}>{tip}</Text>
            </Pressable>
          ))}
        </SidewaysScroll>
        <View style={styles.row}>
          <View style={messageFieldStyles.field}>
            <Image
              source={{ uri: getImageURI_square(storageService.userInfo.userAvatarUrl, 100) }}
              resizeMode="cover"
              style={messageFieldStyles.avatar}
            />
            <TextField
              ref={field}
              autoFocus
              aria-label="讨论"
              placeholder={PLACEHOLDER}
              placeholderTextColor={colors.textHint}
              selectionColor={colors.brand}
              maxLength={MOST_CHARACTERS}
              returnKeyType="send"
              value={text}
              onChangeText={setText}
              onSubmitEditing={submit}
              style={styles.input}
            />
          </View>
          <Pressable role="button" style={messageFieldStyles.send} onPress={submit}>
            <Text style={messageFieldStyles.sendText}>发送</Text>
          </Pressable>
        </View>
        <Animated.View style={keyboardeAreaStyle} />
      </View>
    </Animated.View>
  );
}

interface Props {
  ref?: Ref<MessageInputHandle>;
  sendMessage(text: string): void;
}

/** The field for a message, above the keyboard, with phrases to begin with. */
export function MessageInput({ ref, sendMessage }: Props) {
  // Undefined means closed, while an empty string is an open panel with an empty field; a test for
  // truth would mix them up.
  const [opened, setOpened] = useState<string>();
  const [tips, setTips] = useState<string[]>([]);
  // Without a dependency list the handle is made anew at each render, so open sees the present
  // tips and not the empty list of the first.
  useImperativeHandle(ref, () => ({
    open(text = '') {
      setOpened(text);
      // The panel opens without waiting, and the phrases appear when they come. Once there are
      // some they are kept for later openings; after a failed or empty reply the next open asks
      // again.
      if (tips.length > 0) return;
      void apiCatalogue.getMessageTips({ page: 1, size: 100 }).then((reply) => {
        if (isOk(reply)) setTips(reply.data);
      });
    },
    close: () => setOpened(undefined),
  }));
  if (opened === undefined) return null;
  return (
    <Portal onFailed={() => setOpened(undefined)}>
      <Panel text={opened} tips={tips} send={sendMessage} close={() => setOpened(undefined)} />
    </Portal>
  );
}

/**
 * outside takes the height that is left and so pushes the panel to the bottom edge.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.veil },
  outside: { flex: 1 },
  panel: { backgroundColor: colors.ground },
  tips: { flexGrow: 0, height: px(50) },
  tipsRow: { paddingHorizontal: px(12), alignItems: 'center', gap: px(8) },
  tip: {
    height: px(34),
    paddingHorizontal: px(14),
    justifyContent: 'center',
    borderRadius: px(17),
    borderWidth: 1,
    borderColor: colors.line,
  },
  tipText: textStyles.bodySmall,
  row: { padding: px(12), paddingTop: px(4), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  input: { ...textStyles.body, flex: 1, minWidth: 0, height: '100%', padding: 0 },
});
