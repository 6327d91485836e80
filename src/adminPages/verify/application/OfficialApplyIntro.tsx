/*
 * Edits the two texts about the community: a longer introduction and a single line for its media
 * account. Both are read from the shared form and written back on each keystroke. The only local
 * state is whether the introduction has the focus.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { Textarea } from '@/components/form/Textarea';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useApplyForm } from './ApplyFormContext';
import { Place, Section } from './parts';

const MOST_INTRO_BYTES = 300;
const MOST_MEDIA_BYTES = 150;

/** What the community is about, and where else it is known. */
export function OfficialApplyIntro() {
  // Each field hands over only its own key, so handleIntroChange has to merge it into the rest;
  // replacing the whole would lose the other text.
  const { form, handleIntroChange } = useApplyForm();
  const { circleIntroduction, mediaAccount } = form.communityIntro;
  // Its own text scrolls only while it is written: otherwise a swipe over it moves the page.
  const [isWriting, setIsWriting] = useState(false);
  // Neither input has a title of its own beside it, as the section heading does that job; the
  // aria-labels name them for screen readers.
  return (
    <>
      <Section title="圈子介绍">
        <Place place="circleIntroduction">
          <Textarea
            placeHolder="请从兴趣领域、活动类型、内容调性等方面介绍一下你的圈子"
            value={circleIntroduction}
            maxLength={MOST_INTRO_BYTES}
            showCount={false}
            autoFocus={false}
            containerStyle={styles.intro}
            textInputStyle={styles.introText}
            textInputProps={{
              'aria-label': '圈子介绍',
              scrollEnabled: isWriting,
              onFocus: () => setIsWriting(true),
              // Without this the text would go on catching swipes after the writing is done.
              onBlur: () => setIsWriting(false),
            }}
            onChangeText={(text) => handleIntroChange({ circleIntroduction: text })}
          />
        </Place>
      </Section>
      <Section title="媒体账号">
        <Place place="mediaAccount">
          <MenuListCell
            type={MenuItemType.INPUT}
            titleWidth={0}
            placeholder="请填写账号类型+名称，如 小程序:xxxx"
            value={mediaAccount}
            maxLength={MOST_MEDIA_BYTES}
            valueStyle={styles.media}
            textInputProps={{ 'aria-label': '媒体账号' }}
            onChangeText={(text) => handleIntroChange({ mediaAccount: text })}
          />
        </Place>
      </Section>
    </>
  );
}

/**
 * The introduction has a fixed height: 125 less 10 of padding above and below leaves 105, room for
 * four full lines of 22. Longer text can be reached only by scrolling inside it.
 */
const styles = StyleSheet.create({
  intro: {
    height: px(125),
    paddingHorizontal: px(18),
    paddingVertical: px(10),
    backgroundColor: colors.ground,
  },
  introText: { fontSize: px(14), lineHeight: px(22) },
  media: { fontSize: px(14) },
});
