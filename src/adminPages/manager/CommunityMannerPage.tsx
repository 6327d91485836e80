/*
 * Lets a manager choose the tags that describe a community, by typing a word or by picking from
 * the hot tags. The useTags hook holds the chosen tags and does the loading and saving; this
 * component keeps only the word being typed. Saving goes through finish, which reports the saved
 * tags to the opening page and closes this one. If the tags failed to load, a retry view without a
 * save button takes the place of the editor.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { TextField } from '@/platform/textField';
import type { CommunityTag } from '@/shared/api/types';
import { TAG_BYTES } from '@/shared/communityRules';
import { validate } from '@/shared/validate';
import { keepQuestion } from './edit/keepQuestion';
import { useTags } from './edit/useTags';

export interface Params {
  communityId: number;
  /**
   * Called with the tags that save returned, and only once the save has gone through.
   */
  updateManner?(tags: CommunityTag[]): void;
}

/** The words that tell what a community is like. */
export default function CommunityMannerPage({ navigation, route }: PageProps<Params>) {
  const { communityId, updateManner } = route.params;
  // What isn't picked out by name stays in state, which carries hasFailed and is handed whole to
  // RecordState for the failed view.
  const { chosen, hotTags, isChosen, add, drop, toggle, save, hasChanges, ...state } = useTags(communityId);
  // Each change is cut to TAG_BYTES before it is stored, so a long paste can't get past the limit.
  // The limit is in bytes while maxLength counts characters, so maxLength is worked out again from
  // the typed text at each render.
  const [typed, setTyped] = useState('');

  const finish = async () => {
    const tags = await save();
    // A falsy result keeps the page open with the choices still there. An empty array is truthy,
    // so a save that returns no tags still reports back and closes the page.
    if (!tags) return;
    updateManner?.(tags);
    navigation.goBack();
  };
  // The leave question saves through the same finish as the header button, so leaving that way
  // also waits for the save to succeed.
  const { leave } = useKeepChanges({ ...keepQuestion, hasChanges, save: () => void finish() });
  const addTyped = async () => {
    // The field is cleared only if add accepted the word; a refused one stays to be corrected. The
    // button and the keyboard's submit key both come through here.
    if (await add(typed)) setTyped('');
  };

  // Stands after the hooks, so they run in the same order whether or not the load failed. Without
  // the loaded tags, chosen doesn't stand for what the community has, and a save would write over
  // it; that is why no save button is drawn here.
  if (state.hasFailed)
    return (
      <Container backgroundColor={colors.ground}>
        <Header title="圈子态度" />
        <RecordState {...state} />
      </Container>
    );
  // A tag can appear twice: in the upper row, where a press drops it, and among the hot tags,
  // where a press toggles it and isChosen decides its look.
  return (
    <Container backgroundColor={colors.ground}>
      <Header
        title="圈子态度"
        goBack={leave}
        rightRender={() => <HeaderButton onPress={() => void finish()} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.line}>
          <TextField
            aria-label="态度"
            placeholder="输入适合圈子的态度关键词"
            placeholderTextColor={colors.textHint}
            maxLength={validate.getMaxLen(typed, TAG_BYTES)}
            value={typed}
            onChangeText={(text) => setTyped(validate.subStringbyLength(text, TAG_BYTES).subString)}
            onSubmitEditing={() => void addTyped()}
            style={styles.field}
          />
          <Pressable role="button" hitSlop={10} onPress={() => void addTyped()}>
            <Text style={styles.add}>添加</Text>
          </Pressable>
        </View>
        <View style={styles.tags}>
          {chosen.map((tag) => (
            <Pressable
              key={tag.rowId}
              role="button"
              aria-label={`移除${tag.tagName}`}
              style={[styles.tag, styles.own]}
              onPress={() => void drop(tag)}
            >
              <Text style={styles.ownText}>{tag.tagName}</Text>
              <Icon name="$close" size={px(12)} />
            </Pressable>
          ))}
        </View>
        {hotTags.length > 0 && <Text style={styles.heading}>热门标签</Text>}
        <View style={styles.tags}>
          {hotTags.map((tag) => (
            <Pressable
              key={tag.rowId}
              role="checkbox"
              aria-checked={isChosen(tag)}
              style={[styles.tag, isChosen(tag) && styles.chosen]}
              onPress={() => toggle(tag)}
            >
              <Text style={[styles.hotText, isChosen(tag) && styles.chosenText]}>{tag.tagName}</Text>
            </Pressable>
          ))}
        </View>
      </ScrollView>
    </Container>
  );
}

/**
 * tag gives both lists their common shape, with a radius of half its height (15 of 30) for round
 * ends. own and chosen come after it in the style arrays, so their colours win over its border.
 */
const styles = StyleSheet.create({
  content: { padding: px(15) },
  line: {
    height: px(44),
    paddingHorizontal: px(15),
    borderRadius: px(8),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.groundBox,
  },
  field: { flex: 1, minWidth: 0, height: px(44), paddingVertical: 0, fontSize: px(14), color: colors.text },
  add: { ...textStyles.strong, color: colors.brand },
  tags: { marginTop: px(15), flexDirection: 'row', flexWrap: 'wrap', gap: px(10) },
  tag: {
    height: px(30),
    paddingHorizontal: px(12),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(5),
  },
  own: { borderColor: colors.brandTint, backgroundColor: colors.brandTint },
  ownText: { fontSize: px(13), color: colors.brand },
  heading: { ...textStyles.heading, marginTop: px(30) },
  hotText: textStyles.hint,
  chosen: { borderColor: colors.brand, backgroundColor: colors.brand },
  chosenText: { color: colors.textOnDark },
});
