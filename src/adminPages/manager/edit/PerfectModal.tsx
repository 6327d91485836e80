/*
 * Collects a newly made community's intro, pictures, slogan and tags in a sheet and sends them in
 * one call. Its rows open pages of their own and hand them a state setter, so the answers come
 * back into this component and stay unsent until `save` runs. `save` is reached from the button at
 * the bottom or from the question that `leave` asks. `goback` follows a successful save, a skip,
 * or a step back with nothing to keep.
 */
import { useNavigation } from '@react-navigation/native';
import { type Ref, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Button } from '@/components/form/Button';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue } from '@/services/api';
import type { CommunityTag } from '@/shared/api/types';
import { keepQuestion } from './keepQuestion';

interface Props {
  ref?: Ref<ModalSheetHandle>;
  /**
   * Has to belong to a community that exists already: the update and the page for the tags both
   * refer to it.
   */
  communityId: number;
  /** The new community's owner is done with it. */
  goback: () => void;
}

/**
 * The bottom inset of the safe area is added to this where the sheet is drawn, so that the inset
 * doesn't eat into the room for the rows and the button.
 */
const HEIGHT = px(304);

/** Offers the owner of a new community to say more about it. */
export function PerfectModal({ ref, communityId, goback }: Props) {
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { request } = useRequest();
  const { dialogShow, dialogHide } = useDialog();
  // Intro and pictures share one state because one page edits both. `updateIntro` replaces the
  // whole object, so it has to be given both fields.
  const [{ intro, imageList }, setIntro] = useState({ intro: '', imageList: [] as string[] });
  const [slogan, setSlogan] = useState('');
  // Whole tags are kept, since the row shows their `tagName` while the save sends their `rowId`.
  const [tags, setTags] = useState<CommunityTag[]>([]);
  // One answer is enough: a slogan alone makes this false, which enables the button and makes
  // `leave` ask first.
  const isEmpty = !intro && imageList.length === 0 && !slogan && tags.length === 0;

  const save = async () => {
    const call = () =>
      apiCatalogue.updateAfterCreateCommunity({
        communityId,
        communityOverview: intro,
        communityOverviewMediaUrls: imageList,
        communityTagIds: tags.map(({ rowId }) => rowId),
        communityAnnouncement: slogan,
      });
    // Without a reply the sheet stays as it is, and the answers are still in the state for another
    // try.
    if (!(await request(call, { say: toast }))) return;
    toast('编辑圈子信息成功！');
    goback();
  };
  /** The step back, which may be a slip: what has been written here isn't skipped with it. */
  const leave = () => {
    if (isEmpty) return goback();
    // Keeping means saving at once, and `goback` then waits for that to succeed. Not keeping calls
    // `goback` without sending anything.
    dialogShow({
      ...keepQuestion,
      onCancel: goback,
      comfirm: () => {
        dialogHide();
        void save();
      },
    });
  };

  // The skip in the header calls `goback` directly, so unlike the step back it drops the answers
  // without a question.
  return (
    <ModalSheet
      ref={ref}
      title="完善圈子资料"
      height={HEIGHT + bottom}
      onBack={leave}
      header={
        <View style={styles.header}>
          <View style={styles.titles}>
            <Text style={styles.title}>完善圈子资料</Text>
            <Text style={styles.hint}>补充以下信息，获取更多曝光</Text>
          </View>
          <Pressable role="button" hitSlop={10} onPress={goback}>
            <Text style={styles.skip}>跳过</Text>
          </Pressable>
        </View>
      }
    >
      <MenuListCell
        title="圈子简介"
        value={intro}
        isLink
        showBorder
        onClick={() => navigation.navigate('CommunityIntroPage', { intro, imageList, updateIntro: setIntro })}
      />
      <MenuListCell
        title="Slogan"
        value={slogan}
        placeholder="请填写"
        isLink
        showBorder
        onClick={() => navigation.navigate('CommunitySloganPage', { slogan, updateSlogan: setSlogan })}
      />
      <MenuListCell
        title="态度"
        value={tags.map(({ tagName }) => tagName).join(',')}
        placeholder="请填写"
        isLink
        onClick={() => navigation.navigate('CommunityMannerPage', { communityId, updateManner: setTags })}
      />
      <Button
        title="完成"
        disabled={isEmpty}
        look={isEmpty ? 'grey' : 'full'}
        containerStyle={styles.button}
        onPress={() => void save()}
      />
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  header: {
    paddingTop: px(20),
    paddingBottom: px(8),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  titles: { gap: px(6) },
  title: textStyles.title,
  hint: textStyles.note,
  skip: { fontSize: px(14), color: colors.brand },
  button: { marginTop: px(14), marginHorizontal: px(15) },
});
