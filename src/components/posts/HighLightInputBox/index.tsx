import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { cutText } from '@/components/posts/cutText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useDynamicClipboard } from '@/hooks/useDynamicClipboard';
import { TextField } from '@/platform/textField';
import { validate } from '@/shared/validate';
import {
  inOrder,
  insert,
  isMentioned,
  MENTION_TYPE,
  type MentionItem,
  newMentions,
  type Selection,
} from './mentions';

export { MENTION_TYPE, type MentionItem };

export interface HighLightInputHandle {
  focus(): void;
  /** Empties the field without telling anybody. */
  clear(): void;
  /** Puts a text where the caret is. */
  insertValue(value: string): void;
  addMention(item: MentionItem): void;
  addMentions(list: MentionItem[]): void;
  /** Takes mentions out of the text. */
  removeMentions(ids: readonly MentionItem['id'][]): void;
}

interface Props extends Pick<TextInputProps, 'onChange' | 'onFocus' | 'onBlur'> {
  ref?: Ref<HighLightInputHandle>;
  placeholder?: string;
  /** In bytes: a Chinese character counts 3. */
  maxLength?: number;
  /** Colours the mentions, and watches whether they are edited away. */
  enableHighLight?: boolean;
  /** For a long text that fills a page: it begins new lines, and nothing is sent from the keyboard. */
  isLong?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  onChangeText?: (text: string) => void;
  onDeleteMention?: (removed: MentionItem[]) => void;
  onSubmitEditing?: () => void;
}

/** What the field holds, in colours. It lies below the field, whose own text can't be seen. */
function ColouredCopy({
  text,
  mentions,
  isLong,
}: {
  text: string;
  mentions: readonly MentionItem[];
  isLong: boolean;
}) {
  const pieces = cutText(
    text,
    mentions.map(({ content }) => content),
  );
  return (
    <Text aria-hidden style={[styles.text, styles.copy, isLong && styles.longText]}>
      {pieces.map((piece, index) => {
        const mention = mentions[piece.name ?? -1];
        if (!mention) return piece.text;
        return (
          <Text
            key={index}
            style={mention.type === MENTION_TYPE.A ? styles.user : isLong ? styles.linkedTopic : styles.topic}
          >
            {piece.text}
          </Text>
        );
      })}
    </Text>
  );
}

/** A field for comments and answers, in which users and topics can be mentioned. */
export function HighLightInputBox({
  ref,
  placeholder = '请输入',
  maxLength = 150,
  enableHighLight = true,
  isLong = false,
  containerStyle,
  onChange,
  onChangeText,
  onDeleteMention,
  onSubmitEditing,
  onFocus,
  onBlur,
}: Props) {
  const field = useRef<TextInput>(null);
  // Callers may insert several things before the field is drawn again.
  const latest = useRef({ text: '', mentions: [] as MentionItem[] });
  const selection = useRef<Selection>({ start: 0, end: 0 });
  const [{ text, mentions }, setContent] = useState(latest.current);
  /** What an input method is still composing is shown, but isn't part of the text yet. */
  const [draft, setDraft] = useState<string>();

  const most = validate.getMaxLen(text, maxLength);
  // What is pasted into a long text joins what stands there, so only the room that is left counts.
  useDynamicClipboard({ maxLength: isLong ? maxLength - validate.getByteLen(text) : most });

  const update = (next: string, list: readonly MentionItem[]) => {
    latest.current = { text: next, mentions: inOrder(list) };
    setDraft(undefined);
    setContent(latest.current);
  };

  const edit = (next: string) => {
    const known = latest.current.mentions;
    if (!enableHighLight || known.length === 0) update(next, known);
    else {
      const kept = known.filter((mention) => isMentioned(next, mention, known));
      update(next, kept);
      onDeleteMention?.(known.filter((mention) => !kept.includes(mention)));
    }
    onChangeText?.(next);
  };

  const add = (added: readonly MentionItem[]) => {
    const { text: before, mentions: known } = latest.current;
    const contents = added.map(({ content }) => content).join('');
    update(insert(before, selection.current.end, contents), [...known, ...added]);
    if (isLong && contents) onChangeText?.(latest.current.text);
  };

  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    clear: () => {
      field.current?.clear();
      selection.current = { start: 0, end: 0 };
      update('', []);
    },
    insertValue: (value) => {
      const { start, end } = selection.current;
      const next = insert(latest.current.text, start, value);
      selection.current = { start: start + value.length, end: end + value.length };
      update(next, latest.current.mentions);
      onChangeText?.(next);
    },
    addMention: (item) => {
      const { index } = item;
      const [mention] = newMentions(latest.current.mentions, [item], selection.current);
      if (!mention) return;
      if (index) mention.index = index;
      add([mention]);
    },
    addMentions: (list) => add(newMentions(latest.current.mentions, list, selection.current)),
    removeMentions: (ids) => {
      const { text: before, mentions: known } = latest.current;
      const pieces = cutText(
        before,
        known.map(({ content }) => content),
      );
      const isRemoved = ({ id }: MentionItem) => ids.includes(id);
      const kept = pieces.filter(({ name }) => name === undefined || !isRemoved(known[name] as MentionItem));
      const next = kept.map((piece) => piece.text).join('');
      update(
        next,
        known.filter((mention) => !isRemoved(mention)),
      );
      if (next !== before) onChangeText?.(next);
    },
  }));

  return (
    <View style={[!isLong && styles.box, containerStyle]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEnabled={!isLong}
        style={!isLong && styles.scroller}
        contentContainerStyle={!isLong && styles.content}
      >
        <View>
          {enableHighLight && <ColouredCopy text={draft ?? text} mentions={mentions} isLong={isLong} />}
          <TextField
            ref={field}
            multiline
            scrollEnabled={false}
            placeholder={placeholder}
            value={text}
            maxLength={most}
            {...(!isLong && { returnKeyType: 'send', submitBehavior: 'blurAndSubmit' })}
            onChange={(event) => {
              setDraft(event.nativeEvent.text);
              onChange?.(event);
            }}
            onChangeText={edit}
            onSelectionChange={({ nativeEvent }) => {
              selection.current = nativeEvent.selection;
            }}
            onSubmitEditing={onSubmitEditing}
            onFocus={onFocus}
            onBlur={onBlur}
            style={[
              styles.text,
              styles.field,
              isLong && styles.longText,
              isLong && styles.longField,
              enableHighLight && styles.unseen,
            ]}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const MOST_HEIGHT = 100;
const styles = StyleSheet.create({
  box: {
    width: '100%',
    minHeight: px(35),
    borderRadius: px(20),
    overflow: 'hidden',
    backgroundColor: colors.groundPage,
  },
  scroller: { maxHeight: MOST_HEIGHT, flexGrow: 0 },
  content: { flexGrow: 1, justifyContent: 'center' },
  text: { ...textStyles.body, paddingHorizontal: px(15), paddingVertical: px(9), lineHeight: px(21) },
  field: { minHeight: px(39), textAlignVertical: 'center' },
  copy: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  unseen: { color: 'transparent' },
  longText: { paddingHorizontal: 0, paddingVertical: 0, lineHeight: px(22) },
  longField: { minHeight: px(100), textAlignVertical: 'top' },
  user: { color: colors.brand },
  linkedTopic: { color: colors.link },
  topic: { color: 'orange' },
});
