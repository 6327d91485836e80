import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoidingArea } from '@/components/page/KeyboardAvoidingArea';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { type ChosenTopic, MOST_BYTES } from './editorState';
import { SearchView } from './SearchView';

interface EditBarProps {
  /** In bytes. */
  textLength: number;
  onTopicChoose: (topic: ChosenTopic) => void;
  onMention: () => void;
  onLink: () => void;
  onPlace: () => void;
}

/** Without what the system needs below it. */
export const BAR_HEIGHT = px(48);

/** What can be added to a post, over the keyboard or at the foot of the page. */
export function EditBar({ textLength, onTopicChoose, onMention, onLink, onPlace }: EditBarProps) {
  const { bottom } = useSafeAreaInsets();
  const [isSearching, setIsSearching] = useState(false);
  const [isRaised, setIsRaised] = useState(false);
  const [isKeptOpen, setIsKeptOpen] = useState(false);

  const button = (icon: IconName, label: string, onPress: () => void) => (
    <Pressable role="button" aria-label={label} hitSlop={px(10)} onPress={onPress}>
      <Icon name={icon} size={px(22)} />
    </Pressable>
  );
  const leaving = (act: () => void) => () => {
    Keyboard.dismiss();
    act();
  };

  return (
    <KeyboardAvoidingArea
      keepOpen={isKeptOpen}
      withOverlay={isSearching}
      overlayBackground="transparent"
      onOverlayPress={() => setIsSearching(false)}
      onShowKeyBoard={(isOpen) => {
        setIsRaised(isOpen);
        if (!isOpen) setIsSearching(false);
      }}
    >
      {isSearching ? (
        <SearchView
          close={() => setIsSearching(false)}
          onTopicChoose={(topic) => {
            setIsSearching(false);
            onTopicChoose(topic);
          }}
        />
      ) : (
        <View
          style={[
            styles.row,
            isRaised ? styles.raised : { paddingBottom: bottom, height: BAR_HEIGHT + bottom },
          ]}
        >
          {button('$icon_find_topic', '添加话题', () => setIsSearching(true))}
          {button('$icon_find_at-sign', '提到好友', leaving(onMention))}
          {button('$icon_find_link-two', '关联', leaving(onLink))}
          {button('$icon_find_local', '添加地点', leaving(onPlace))}
          <View style={styles.gap} />
          {isRaised && (
            <Pressable
              hitSlop={px(10)}
              onPress={() => {
                if (!isKeptOpen) Keyboard.dismiss();
                setIsKeptOpen(!isKeptOpen);
              }}
            >
              <Text style={styles.count}>
                {textLength}/{MOST_BYTES}
              </Text>
            </Pressable>
          )}
        </View>
      )}
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({
  row: {
    height: BAR_HEIGHT,
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(28),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
  raised: { backgroundColor: colors.groundPage },
  gap: { flex: 1 },
  count: textStyles.note,
});
