import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { CityPicker, type CityPickerHandle } from '@/components/form/CityPicker';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Image } from '@/components/media/Image';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { getLocation } from '@/services/location';
import { MembershipStatus, PermissionType } from '@/shared/api/types';
import { communityBytes } from '@/shared/communityRules';
import { PerfectModal } from './edit/PerfectModal';
import { permissionTexts } from './edit/permissions';
import { useCreateCommunity } from './edit/useCreateCommunity';

export interface Params {
  /** The current community is edited; otherwise a new one is made. */
  isEdit: boolean;
  communityId?: number;
  /** Called once the community is saved. */
  updateInfo?(): void;
}

const visibilities = [
  { type: 0, label: '公开' },
  { type: 1, label: '私密' },
];

/** Makes a community, or edits the one that the business side works for. */
export default function CreateCommunityPage({ navigation, route }: PageProps<Params>) {
  const { isEdit, communityId = 0, updateInfo } = route.params;
  const cityPicker = useRef<CityPickerHandle>(null);
  const perfectModal = useRef<ModalSheetHandle>(null);

  const finish = () => {
    updateInfo?.();
    if (isEdit) navigation.goBack();
    else navigation.reset({ index: 0, routes: [{ name: 'MainTab' }] });
  };
  const askMore = useCallback(() => perfectModal.current?.open(), []);
  const form = useCreateCommunity({ isEdit, onDone: finish, askMore });
  const { communityInfo: info, change } = form;
  const isMade = !isEdit && info.communityId > 0;
  const [userCity, setUserCity] = useState('');
  useEffect(() => {
    if (!isEdit) void getLocation().then((place) => setUserCity(place?.city ?? ''));
  }, [isEdit]);

  // It comes back from each page that it leads to.
  useFocusEffect(
    useCallback(() => {
      if (isMade) askMore();
    }, [isMade, askMore]),
  );

  const openPermission = () =>
    navigation.navigate('CommunityPermissionPage', {
      type: info.communityApprovalTypeId,
      question: info.communityApprovalQuestion,
      answer: info.communityApprovalAnswer,
      updatePermission: (type, question, answer) =>
        change({
          communityApprovalTypeId: type,
          communityApprovalQuestion: question,
          communityApprovalAnswer: answer,
        }),
    });
  const openIntro = () =>
    navigation.navigate('CommunityIntroPage', {
      intro: info.communityOverview,
      imageList: info.communityOverviewMediaUrls,
      updateIntro: ({ intro, imageList }) =>
        change({ communityOverview: intro, communityOverviewMediaUrls: imageList }),
    });
  const openTheme = () =>
    navigation.navigate('CommunityThemePage', {
      imageUrl: info.communityBackgroundPictureUrl,
      theme: info.communityBackgroundColor,
      updateTheme: (key) => change({ communityBackgroundColor: key }),
    });

  const header = (
    <Header
      title={isEdit ? '编辑圈子' : '创建圈子'}
      customBgColor={isEdit ? undefined : colors.brand}
      customTitleColor={isEdit ? colors.text : colors.textOnDark}
      leftRender={() => (
        <Icon name={isEdit ? '$edit_community_close' : '$icon_page_close_white'} size={px(20)} />
      )}
      goBack={form.leave}
    />
  );
  if (form.hasFailed)
    return (
      <Container backgroundColor={colors.groundPage}>
        {header}
        <LoadFailed onRetry={() => void form.load()} style={styles.failed} />
      </Container>
    );

  const picture = info.communityProfilePictureUrl;
  return (
    <Container backgroundColor={colors.groundPage}>
      {header}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {!isEdit && (
          <View style={styles.band}>
            <Pressable
              role="button"
              aria-label="上传圈子头像"
              onPress={() => form.handleSelectImage('communityProfilePictureUrl')}
            >
              {picture ? (
                <Image source={{ uri: picture }} resizeMode="cover" style={styles.cover} />
              ) : (
                <View style={[styles.cover, styles.noCover]}>
                  <Icon name="$icon_addpictureB" size={px(36)} />
                </View>
              )}
            </Pressable>
            <Text style={styles.bandText}>请上传圈子头像</Text>
          </View>
        )}

        {isEdit && (
          <Section title="基本信息">
            <PictureRow
              title="圈子封面"
              uri={picture}
              onPress={() => form.handleSelectImage('communityProfilePictureUrl')}
            />
          </Section>
        )}
        <Section>
          <MenuListCell
            type={MenuItemType.INPUT}
            title="圈子名"
            titleStyle={styles.fieldTitle}
            placeholder="请输入圈子名"
            maxLength={communityBytes.communityName}
            value={info.communityName}
            valueStyle={styles.field}
            style={styles.fieldRow}
            onChangeText={(text) => change({ communityName: text.trim() })}
          />
          <MenuListCell
            title="所属城市"
            value={info.communityProvince && info.communityCity}
            isLink
            onClick={() => cityPicker.current?.open()}
          />
        </Section>

        <Section title="更多设置">
          {isEdit && (
            <MenuListCell
              title="圈子简介"
              value={info.communityOverview || (info.communityOverviewMediaUrls.length ? '已添加图片' : '')}
              isLink
              showBorder
              onClick={openIntro}
            />
          )}
          <MenuListCell
            title="关注权限"
            value={permissionTexts[info.communityApprovalTypeId] ?? permissionTexts[PermissionType.ALL]}
            isLink
            showBorder
            onClick={openPermission}
          />
          <MenuListCell
            title="可见性"
            renderCustom={() => (
              <View role="radiogroup" aria-label="可见性" style={styles.choices}>
                {visibilities.map(({ type, label }) => {
                  const isChosen = info.communityType === type;
                  return (
                    <Pressable
                      key={type}
                      role="radio"
                      aria-checked={isChosen}
                      hitSlop={8}
                      style={styles.choice}
                      onPress={() => change({ communityType: type })}
                    >
                      <Icon
                        name={isChosen ? '$icon_checkbox_active' : '$icon_checkbox_unactive'}
                        size={px(16)}
                      />
                      <Text style={styles.choiceText}>{label}</Text>
                    </Pressable>
                  );
                })}
              </View>
            )}
          />
        </Section>

        <Section title="个性设置">
          {isEdit && (
            <>
              <MenuListCell
                title="Slogan"
                value={info.communityAnnouncement}
                placeholder="请填写"
                isLink
                showBorder
                onClick={() =>
                  navigation.navigate('CommunitySloganPage', {
                    slogan: info.communityAnnouncement,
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
                  navigation.navigate('CommunityMannerPage', {
                    communityId: info.communityId,
                    updateManner: (communityTags) => change({ communityTags }),
                  })
                }
              />
            </>
          )}
          <PictureRow
            title="圈子背景"
            uri={info.communityBackgroundPictureUrl}
            onPress={() => form.handleSelectImage('communityBackgroundPictureUrl')}
          />
          <MenuListCell
            title="主页背景色"
            onClick={openTheme}
            renderCustom={() => (
              <View style={styles.choices}>
                <View
                  style={[
                    styles.swatch,
                    !!info.communityBackgroundColor && {
                      backgroundColor: `#${info.communityBackgroundColor}`,
                    },
                  ]}
                />
                <Icon name="$icon_common_back_white" size={px(16)} />
              </View>
            )}
          />
        </Section>

        {isEdit && form.membershipStatusId === MembershipStatus.OWNER && (
          <Pressable
            role="button"
            style={styles.dissolve}
            onPress={() => navigation.navigate('CommunityDissolvePage', { communityId })}
          >
            <Text style={styles.dissolveText}>解散圈子</Text>
          </Pressable>
        )}
      </ScrollView>
      <FootBar>
        <FootButton
          title={isEdit ? '完成' : '创建'}
          onPress={() => {
            if (isMade) finish();
            else void (isEdit ? form.handleEditCommunity() : form.handleCreateCommunity());
          }}
        />
      </FootBar>
      <CityPicker
        ref={cityPicker}
        initCity={[info.communityProvince, info.communityCity || userCity]}
        confirm={([communityProvince = '', communityCity = '']) =>
          change({ communityProvince, communityCity })
        }
      />
      {isMade && <PerfectModal ref={perfectModal} communityId={info.communityId} goback={finish} />}
    </Container>
  );
}

function Section({ title, children }: { title?: string; children: React.ReactNode }) {
  return (
    <View style={styles.section}>
      {!!title && <Text style={styles.sectionTitle}>{title}</Text>}
      <View style={styles.card}>{children}</View>
    </View>
  );
}

/** A picture of the community, to be shot or chosen anew. */
function PictureRow({ title, uri, onPress }: { title: string; uri: string; onPress: () => void }) {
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

const styles = StyleSheet.create({
  failed: { flex: 1 },
  content: { paddingBottom: px(30) },
  band: { paddingTop: px(16), paddingBottom: px(20), alignItems: 'center', backgroundColor: colors.brand },
  cover: { width: px(90), height: px(90), borderRadius: px(10), backgroundColor: colors.groundPicture },
  noCover: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ground },
  bandText: { marginTop: px(10), fontSize: px(13), color: colors.textOnDark },
  section: { marginTop: px(15), marginHorizontal: px(15) },
  sectionTitle: { ...textStyles.heading, marginBottom: px(10) },
  card: { borderRadius: px(10), backgroundColor: colors.ground, overflow: 'hidden' },
  fieldRow: {
    height: px(52),
    marginHorizontal: px(13),
    paddingHorizontal: px(2),
    borderBottomWidth: px(0.3),
    borderColor: colors.line,
  },
  fieldTitle: textStyles.body,
  field: { fontSize: px(14), textAlign: 'right' },
  choices: { flexDirection: 'row', alignItems: 'center', gap: px(16) },
  choice: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  choiceText: textStyles.body,
  swatch: { width: px(24), height: px(24), borderRadius: px(4), backgroundColor: colors.groundPicture },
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
