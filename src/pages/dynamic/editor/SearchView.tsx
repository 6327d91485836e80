import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRefreshService } from '@/components/list/useRefreshService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { TextField } from '@/platform/textField';
import { apiCatalogue } from '@/services/api';
import { validate } from '@/shared/validate';
import type { ChosenTopic } from './editorState';

interface SearchViewProps {
  onTopicChoose: (topic: ChosenTopic) => void;
  /** Ends the search. */
  close: () => void;
}

const MOST_BYTES = 30;
const TYPING_REST_MS = 500;
/** What is shown for no word at all; it has no second page. */
const FIRST_SIZE = 12;
const PAGE_SIZE = 5;
const END_DISTANCE = 20;

/** Finds a topic, or makes a new one. */
export function SearchView({ onTopicChoose, close }: SearchViewProps) {
  const [typed, setTyped] = useState('');
  const [word, setWord] = useState('');
  const { data, isFirst, hasFailed, listProps, onLoadMore } = useRefreshService({
    service: apiCatalogue.getTopicList,
    optionsFn: () => ({ size: word ? PAGE_SIZE : FIRST_SIZE, topicName: word }),
    rowKey: ({ id }) => id,
    isOnePage: !word,
    restartOn: word,
    isQuiet: true,
  });

  useHardwardPress(() => {
    close();
    return true;
  });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const type = (text: string) => {
    const { subString } = validate.subStringbyLength(text, MOST_BYTES);
    setTyped(subString);
    clearTimeout(timer.current);
    if (subString && !subString.trim()) return;
    timer.current = setTimeout(() => setWord(subString.trim()), TYPING_REST_MS);
  };

  const created: ChosenTopic = { id: 0, topicName: word, isNew: true };
  const canCreate = data.length === 0 && !isFirst && !hasFailed && word !== '';
  const finish = useMemoizedFn(() => {
    if (canCreate) onTopicChoose(created);
    close();
  });

  return (
    <View style={styles.panel}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        style={styles.list}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
          const isAtEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - END_DISTANCE;
          if (isAtEnd) void onLoadMore();
        }}
      >
        {data.map((topic) => (
          <Pressable key={topic.id} role="button" style={styles.row} onPress={() => onTopicChoose(topic)}>
            <Text numberOfLines={1} style={styles.name}>
              # {topic.topicName}
            </Text>
            <Text style={styles.count}>{topic.interaction}次互动</Text>
          </Pressable>
        ))}
        {data.length === 0 && hasFailed && <LoadFailed onRetry={listProps.onRetry} style={styles.failed} />}
        {canCreate && (
          <Pressable role="button" style={styles.row} onPress={() => onTopicChoose(created)}>
            <Text numberOfLines={1} style={styles.name}>
              # {word}
            </Text>
            <Text style={styles.create}>添加新话题</Text>
          </Pressable>
        )}
      </ScrollView>
      <View style={styles.foot}>
        <TextField
          autoFocus
          aria-label="话题"
          placeholder="可添加5个话题"
          placeholderTextColor={colors.textHint}
          value={typed}
          maxLength={validate.getMaxLen(typed, MOST_BYTES)}
          onChangeText={type}
          onSubmitEditing={finish}
          style={styles.field}
        />
        <Pressable role="button" hitSlop={px(10)} onPress={finish}>
          <Text style={styles.done}>完成</Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { paddingVertical: px(24) },
  panel: {
    borderTopLeftRadius: px(12),
    borderTopRightRadius: px(12),
    backgroundColor: colors.ground,
    boxShadow: '0 -4px 15px rgba(0, 0, 0, 0.05)',
  },
  list: { maxHeight: px(224) },
  // Five rows are higher than the list, which only asks for more once it is scrolled.
  row: {
    height: px(48),
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(12),
  },
  name: { ...textStyles.body, flexShrink: 1 },
  count: textStyles.note,
  create: { fontSize: px(12), color: colors.link },
  foot: {
    height: px(52),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(15),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  field: {
    flex: 1,
    height: px(36),
    paddingHorizontal: px(14),
    fontSize: px(14),
    borderRadius: px(18),
    backgroundColor: colors.groundBox,
  },
  done: { fontSize: px(15), color: colors.link },
});
