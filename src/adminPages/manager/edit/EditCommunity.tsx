/*
 * Loads the current community and lets the user change it in a form. The form is mounted only once
 * the record is there, so its state can start from complete data; until then a loading or failure
 * view stands under the same header. Pages for the introduction, slogan and tags receive callbacks
 * that write back into this form, and the button at the foot submits it. The owner also gets a way
 * to dissolve the community.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import { apiCatalogue } from '@/services/api';
import { type CommunityEditInfo, MembershipStatus } from '@/shared/api/types';
import { AccessRows, LookRows, NameAndCity, PictureRow, Section } from './fields';
import { exitQuestion } from './useCommunityForm';
import { useEditCommunity } from './useEditCommunity';

/** Changes the community that the business side works for. */
export function EditCommunity({ onSaved }: { onSaved: () => void }) {
  const { communityId } = useCurrentCommunity();
  // What remains beside the data is passed on whole, as the loading view needs the failure flag
  // and the loader for its retry.
  const { data, ...state } = useRecord(() => apiCatalogue.getCommunityDetailB({ communityId }));
  return data ? <Form community={data} onSaved={onSaved} /> : <Loading {...state} />;
}

/**
 * Shared by both views, each of which supplies its own way back.
 */
const EditHeader = ({ goBack }: { goBack: () => void }) => (
  <Header
    title="编辑圈子"
    customTitleColor={colors.text}
    leftRender={() => <Icon name="$edit_community_close" size={px(20)} />}
    goBack={goBack}
  />
);

/**
 * Takes exactly the props of the record view, so the remaining state can be spread into it
 * unchanged.
 */
function Loading(state: Parameters<typeof RecordState>[0]) {
  // Gives the header a leave function before there is a form. Changes are reported while the
  // record is still loading and no longer once it has failed.
  const { leave } = useKeepChanges({
    ...exitQuestion,
    hasChanges: !state.hasFailed,
    // Answers no in every case, since the user has had nothing to edit yet.
    isAtStake: () => false,
  });
  return (
    <Container backgroundColor={colors.groundPage}>
      <EditHeader goBack={leave} />
      <RecordState {...state} />
    </Container>
  );
}

/**
 * Expects a loaded community; the parent guarantees that by choosing between this and the loading
 * view.
 */
function Form({ community, onSaved }: { community: CommunityEditInfo; onSaved: () => void }) {
  // Holds the edited copy, the way out and the submit in one object, which is handed to the row
  // groups as well so that they all work on the same state.
  const form = useEditCommunity(community, onSaved);
  // The change function takes just the fields that differ. The introduction row shows the text if
  // there is one, otherwise a note that pictures were added, and nothing if both are empty.
  const { communityInfo: info, change } = form;
  const { navigate } = useNavigation();
  return (
    <Container backgroundColor={colors.groundPage}>
      <EditHeader goBack={form.leave} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Section title="基本信息">
          <PictureRow
            title="圈子封面"
            uri={info.communityProfilePictureUrl}
            onPress={() => form.handleSelectImage('communityProfilePictureUrl')}
          />
        </Section>
        <NameAndCity form={form} />
        <Section title="更多设置">
          <MenuListCell
            title="圈子简介"
            value={info.communityOverview || (info.communityOverviewMediaUrls.length ? '已添加图片' : '')}
            isLink
            showBorder
            onClick={() =>
              navigate('CommunityIntroPage', {
                intro: info.communityOverview,
                imageList: info.communityOverviewMediaUrls,
                // Text and pictures come back together and go into the form in one change. This
                // updates the form's state; the button at the foot starts the submit.
                updateIntro: ({ intro, imageList }) =>
                  change({ communityOverview: intro, communityOverviewMediaUrls: imageList }),
              })
            }
          />
          <AccessRows form={form} />
        </Section>
        <Section title="个性设置">
          <MenuListCell
            title="Slogan"
            value={info.communityAnnouncement}
            placeholder="请填写"
            isLink
            showBorder
            onClick={() =>
              navigate('CommunitySloganPage', {
                slogan: info.communityAnnouncement,
                // The slogan is kept in the announcement field, so the row above reads the same
                // field that this writes.
                updateSlogan: (slogan) => change({ communityAnnouncement: slogan }),
              })
            }
          />
          <MenuListCell
            title="态度"
            value={info.communityTags.map(({ tagName }) => tagName).join(',')}
            placeholder="请填写"
            isLink
            showBorder
            onClick={() =>
              navigate('CommunityMannerPage', {
                communityId: info.communityId,
                // The parameter is named after the form's field, which makes the short object a
                // complete change. The row shows the tag names joined by commas.
                updateManner: (communityTags) => change({ communityTags }),
              })
            }
          />
          <LookRows form={form} />
        </Section>
        <Dissolve communityId={info.communityId} />
      </ScrollView>
      <FootBar>
        <FootButton title="完成" onPress={() => void form.handleEditCommunity()} />
      </FootBar>
    </Container>
  );
}

/** The way to the community's end, for its owner. */
function Dissolve({ communityId }: { communityId: number }) {
  const { navigate } = useNavigation();
  // The membership isn't taken from the form's record but asked for separately, so this button can
  // appear later than the rest.
  const { data } = useRecord(() => apiCatalogue.getCommunitySwitchInfo({ communityId }));
  // Undefined data differs from the owner's status too, so nothing is drawn while the answer is
  // pending or if it never comes. Only a confirmed owner sees the button.
  if (data?.membershipStatusId !== MembershipStatus.OWNER) return null;
  return (
    <Pressable
      role="button"
      style={styles.dissolve}
      onPress={() => navigate('CommunityDissolvePage', { communityId })}
    >
      <Text style={styles.dissolveText}>解散圈子</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: px(30) },
  dissolve: {
    height: px(48),
    marginTop: px(15),
    marginHorizontal: px(15),
    borderRadius: px(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  dissolveText: { fontSize: px(15), color: colors.alert },
});
