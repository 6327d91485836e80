import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { browserStyles } from '@/platform/browserStyles';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { MembershipStatus } from '@/shared/api/types';
import certified from '../../manager/assets/img_guanV_certified.png';
import notCertified from '../../manager/assets/img_guanV_not_certified.png';
import type { useStanding } from '../../verify/useStanding';
import { NoticeBar, type NoticeEntry } from './NoticeBar';
import { answerOfBadge, answerOfNotice } from './officialRules';
import type { ManagedCommunity } from './useManagedCommunity';
import { useOfficialAnswer } from './useOfficialAnswer';

interface Props {
  communityInfo: ManagedCommunity;
  standingNow: ReturnType<typeof useStanding>['standingNow'];
  /** How the application for the official verification stands, in words. */
  officialResult?: string;
  updateInfo(): void;
}

const { OWNER, ADMINISTRATOR } = MembershipStatus;

/** Who the community is for others, and what its staff should know. */
export const ManagerHeader = memo(function ManagerHeader({
  communityInfo,
  standingNow,
  officialResult,
  updateInfo,
}: Props) {
  const { communityId = 0, communityName, communityProfilePictureUrl = '', remind } = communityInfo;
  const role = communityInfo.membershipStatusId;
  const isOfficial = !!communityInfo.officialCommunityFlag;
  const { navigate } = useNavigation();
  const { previewImagesShow } = usePreviewImages();
  const answer = useOfficialAnswer(standingNow);

  const notices = useMemo(() => {
    const list: NoticeEntry[] = [];
    if (officialResult && role === OWNER) list.push({ type: 'official', text: officialResult });
    if (remind) list.push({ type: 'remind', text: remind });
    return list;
  }, [officialResult, remind, role]);
  const openNotice = useMemoizedFn((type: NoticeEntry['type']) => {
    if (type === 'official') void answer(answerOfNotice);
    else navigate('CreateCommunityPage', { isEdit: true, communityId });
  });

  return (
    <View style={styles.header}>
      <Pressable
        role="button"
        aria-label="查看圈子头像"
        style={styles.picture}
        onPress={() => previewImagesShow({ images: [{ uri: communityProfilePictureUrl }], imageIndex: 0 })}
      >
        <Image
          source={{ uri: communityProfilePictureUrl }}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
        />
      </Pressable>
      <Pressable
        role="button"
        aria-label="用户视角"
        style={styles.view}
        onPress={() => navigate('CommunityPreview', { communityId })}
      >
        <LinearGradient colors={gradients.brand} end={{ x: 1, y: 0 }} style={styles.viewFace}>
          <Icon name="$icon_management_eye" size={px(16)} />
          <Text style={styles.viewText}>用户视角</Text>
        </LinearGradient>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`编辑${communityName}`}
        style={styles.nameLine}
        onPress={() => navigate('CreateCommunityPage', { isEdit: true, communityId, updateInfo })}
      >
        {/* The icon follows the last character, on whichever line that is. */}
        <Text style={styles.name}>
          {communityName}
          {(role === OWNER || role === ADMINISTRATOR) && (
            <View style={styles.edit}>
              <Icon name="$icon_management_edit" size={px(18)} />
            </View>
          )}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={isOfficial ? '官V已认证' : '官V未认证'}
        style={styles.badge}
        onPress={() => !isOfficial && void answer(answerOfBadge)}
      >
        <Picture
          source={isOfficial ? certified : notCertified}
          style={isOfficial ? styles.certified : styles.notCertified}
        />
      </Pressable>
      {notices.length > 0 && <NoticeBar list={notices} onPress={openNotice} />}
    </View>
  );
});

const styles = StyleSheet.create({
  header: { paddingTop: px(20), paddingHorizontal: px(15) },
  picture: { width: px(68), height: px(68), borderRadius: px(12), overflow: 'hidden' },
  view: { position: 'absolute', top: px(35), right: 0 },
  viewFace: {
    width: px(80),
    height: px(30),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderTopLeftRadius: px(15),
    borderBottomLeftRadius: px(15),
  },
  viewText: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
  nameLine: { maxWidth: '80%', marginTop: px(8), alignSelf: 'flex-start' },
  name: {
    fontSize: px(18),
    lineHeight: px(26),
    fontWeight: 'bold',
    color: colors.text,
    ...browserStyles.breaksAnywhere,
  },
  edit: { width: px(24), height: px(18), alignItems: 'flex-end' },
  badge: { marginTop: px(5), alignSelf: 'flex-start' },
  certified: { width: px(62), height: px(21) },
  notCertified: { width: px(78), height: px(21) },
});
