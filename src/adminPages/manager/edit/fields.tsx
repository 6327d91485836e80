/*
 * Draws the rows of a community's form: its pictures, name, city, access and look. The rows keep
 * no copy of the values: they read `communityInfo` from the form they are given and report each
 * edit through `change`, which merges the named fields into it. Permission and theme are edited on
 * pages of their own, which get the current values and a callback that ends in `change`. Nothing
 * is sent to the back end from here; that is left to whoever owns the form.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { CityPicker, type CityPickerHandle } from '@/components/form/CityPicker';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { CommunityVisibility, PermissionType } from '@/shared/api/types';
import { communityBytes } from '@/shared/communityRules';
import { permissionTexts } from './permissions';
import type { CommunityForm } from './useCommunityForm';

// What is asked of a community alike when it is made and when it is changed.

export function Section({ title, children }: { title?: string; children: ReactNode }) {
  // An empty title counts as none. `!!` makes it `false`, since React Native can't draw a bare
  // string outside a `Text`.
  return (
    <View style={styles.section}>
      {!!title && <Text style={styles.sectionTitle}>{title}</Text>}
      <View style={styles.card}>{children}</View>
    </View>
  );
}

/** A picture of the community, to be shot or chosen anew. */
export function PictureRow({ title, uri, onPress }: { title: string; uri: string; onPress: () => void }) {
  // An empty `uri` leaves a plain square in the thumbnail's style, so the row keeps its height
  // when a picture arrives.
  return (
    <Pressable role="button" aria-label={title} style={styles.pictureRow} onPress={onPress}>
      <View>
        <Text style={textStyles.body}>{title}</Text>
        <Text style={styles.pictureHint}>图片尺寸建议1:1</Text>
      </View>
      {uri ? (
        <Image source={{ uri }} resizeMode="cover" style={styles.thumbnail} />
      ) : (
        <View style={styles.thumbnail} />
      )}
    </Pressable>
  );
}

interface Props {
  /**
   * The object that `useCommunityForm` returns. All groups of rows on a page need the same one, or
   * their edits end up in separate states.
   */
  form: CommunityForm;
}

/** What the community is called, and where it is at home. The wheels begin at `nearbyCity` where none is chosen. */
export function NameAndCity({
  form: { communityInfo, change },
  nearbyCity = '',
}: Props & { nearbyCity?: string }) {
  const { communityName, communityProvince, communityCity } = communityInfo;
  // The picker is drawn along with the rows and opened through this handle, which is null until it
  // is mounted, hence the `?.` on the call.
  const cities = useRef<CityPickerHandle>(null);
  // The city row stays blank unless both province and city are set. With neither chosen and a
  // `nearbyCity` of '杭州', the wheels are given `['', '杭州']`, yet the form stays as it was until
  // the picker is confirmed. A part missing from the confirmed pair is stored as an empty string.
  return (
    <Section>
      <MenuListCell
        type={MenuItemType.INPUT}
        title="圈子名"
        titleStyle={textStyles.body}
        placeholder="请输入圈子名"
        maxLength={communityBytes.communityName}
        value={communityName}
        valueStyle={styles.field}
        style={styles.fieldRow}
        onChangeText={(text) => change({ communityName: text.trim() })}
      />
      <MenuListCell
        title="所属城市"
        value={communityProvince && communityCity}
        isLink
        onClick={() => cities.current?.open()}
      />
      <CityPicker
        ref={cities}
        initCity={[communityProvince, communityCity || nearbyCity]}
        confirm={([province = '', city = '']) => change({ communityProvince: province, communityCity: city })}
      />
    </Section>
  );
}

/**
 * The radio buttons appear in this order, and `type` is the value stored as `communityType`.
 */
const visibilities = [
  { type: CommunityVisibility.OPEN, label: '公开' },
  { type: CommunityVisibility.PRAVICY, label: '私密' },
];

/** Who may follow the community, and who can find it. */
export function AccessRows({ form: { communityInfo, change } }: Props) {
  const { communityApprovalTypeId, communityApprovalQuestion, communityApprovalAnswer, communityType } =
    communityInfo;
  const { navigate } = useNavigation();
  // The page gets the values as they are at the press; later edits come back only through
  // `updatePermission`.
  const openPermission = () =>
    navigate('CommunityPermissionPage', {
      type: communityApprovalTypeId,
      question: communityApprovalQuestion,
      answer: communityApprovalAnswer,
      // Type, question and answer go into one `change`, so the form never holds a new type with
      // the former question. As `change` merges into the latest state, a call from the other page
      // leaves the remaining fields alone.
      updatePermission: (type, question, answer) =>
        change({
          communityApprovalTypeId: type,
          communityApprovalQuestion: question,
          communityApprovalAnswer: answer,
        }),
    });
  // A type without a text of its own is shown with the one for `PermissionType.ALL`. That affects
  // the display only, not the value in the form.
  return (
    <>
      <MenuListCell
        title="关注权限"
        value={permissionTexts[communityApprovalTypeId] ?? permissionTexts[PermissionType.ALL]}
        isLink
        showBorder
        onClick={openPermission}
      />
      <MenuListCell
        title="可见性"
        renderCustom={() => (
          <View role="radiogroup" aria-label="可见性" style={styles.choices}>
            {visibilities.map(({ type, label }) => {
              // Derived from the form each time, so the two can't both be chosen. If
              // `communityType` matches neither, both stay unchecked.
              const isChosen = communityType === type;
              return (
                <Pressable
                  key={type}
                  role="radio"
                  aria-checked={isChosen}
                  hitSlop={8}
                  style={styles.choice}
                  onPress={() => change({ communityType: type })}
                >
                  <Icon name={isChosen ? '$icon_checkbox_active' : '$icon_checkbox_unactive'} size={px(16)} />
                  <Text style={textStyles.body}>{label}</Text>
                </Pressable>
              );
            })}
          </View>
        )}
      />
    </>
  );
}

/** How the community's page looks. */
export function LookRows({ form: { communityInfo, change, handleSelectImage } }: Props) {
  const { communityBackgroundPictureUrl, communityBackgroundColor } = communityInfo;
  const { navigate } = useNavigation();
  const openTheme = () =>
    navigate('CommunityThemePage', {
      imageUrl: communityBackgroundPictureUrl,
      theme: communityBackgroundColor,
      // The key is stored as it comes and later drawn as a colour, so it has to be hex digits
      // without the leading `#`.
      updateTheme: (key) => change({ communityBackgroundColor: key }),
    });
  // The swatch puts the `#` in front itself: a stored 'AABBCC' is drawn as '#AABBCC'. While no
  // colour is chosen, it keeps the grey from its style.
  return (
    <>
      <PictureRow
        title="圈子背景"
        uri={communityBackgroundPictureUrl}
        onPress={() => handleSelectImage('communityBackgroundPictureUrl')}
      />
      <MenuListCell
        title="主页背景色"
        onClick={openTheme}
        renderCustom={() => (
          <View style={styles.choices}>
            <View
              style={[
                styles.swatch,
                !!communityBackgroundColor && { backgroundColor: `#${communityBackgroundColor}` },
              ]}
            />
            <Icon name="$icon_common_back_white" size={px(16)} />
          </View>
        )}
      />
    </>
  );
}

/**
 * `pictureRow` and `fieldRow` share their margin, padding and hairline, so that rows of both kinds
 * line up within a card. Change them together.
 */
const styles = StyleSheet.create({
  section: { marginTop: px(15), marginHorizontal: px(15) },
  sectionTitle: { ...textStyles.heading, marginBottom: px(10) },
  card: { borderRadius: px(10), backgroundColor: colors.ground, overflow: 'hidden' },
  pictureRow: {
    marginHorizontal: px(13),
    paddingVertical: px(12),
    paddingHorizontal: px(2),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: px(0.3),
    borderColor: colors.line,
  },
  pictureHint: { ...textStyles.note, marginTop: px(4) },
  thumbnail: { width: px(48), height: px(48), borderRadius: px(6), backgroundColor: colors.groundPicture },
  fieldRow: {
    height: px(52),
    marginHorizontal: px(13),
    paddingHorizontal: px(2),
    borderBottomWidth: px(0.3),
    borderColor: colors.line,
  },
  field: { fontSize: px(14), textAlign: 'right' },
  choices: { flexDirection: 'row', alignItems: 'center', gap: px(16) },
  choice: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  swatch: { width: px(24), height: px(24), borderRadius: px(4), backgroundColor: colors.groundPicture },
});
