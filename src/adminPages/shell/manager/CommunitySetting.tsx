import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import bill from '../../manager/assets/icon_management_bill.png';
import card from '../../manager/assets/icon_management_card.png';
import fans from '../../manager/assets/icon_management_fans.png';
import administrators from '../../manager/assets/icon_management_guanliyuan.png';
import reviews from '../../manager/assets/icon_management_pingjia.png';
import publish from '../../manager/assets/icon_management_post.png';
import posts from '../../manager/assets/icon_management_poster.png';
import checkers from '../../manager/assets/icon_management_scan.png';
import type { useStanding } from '../../verify/useStanding';
import { cardStyles } from './cardStyles';
import { answerOfReserved, isUnderReview } from './officialRules';
import type { ManagedCommunity } from './useManagedCommunity';
import { useOfficialAnswer } from './useOfficialAnswer';

interface Props {
  newCommunityInfo: ManagedCommunity;
  standingNow: ReturnType<typeof useStanding>['standingNow'];
  /** The state of the application for the official verification, by its name. */
  officialResult?: string;
}

const OfficerV = () => (
  <View style={styles.tag}>
    <LinearGradient colors={['#F3D488', '#E3A950']} end={{ x: 1, y: 0 }} style={styles.tagFace}>
      <Text style={styles.tagText}>官V</Text>
    </LinearGradient>
  </View>
);

/** The ways to everything that the community's staff can set. */
export const CommunitySetting = memo(function CommunitySetting({
  newCommunityInfo,
  standingNow,
  officialResult,
}: Props) {
  const { navigate } = useNavigation();
  const { toast } = useToast();
  const answer = useOfficialAnswer(standingNow);
  const { communityId = 0, subMchid = '' } = newCommunityInfo;
  const isOfficial = !!newCommunityInfo.officialCommunityFlag;

  const openPublishing = () => {
    if (appStore.get(globalAtoms.dynamicReviewAtomB).inReview) toast('动态正在审核');
    else navigate('PublishDynamicPage');
  };
  const items = [
    {
      title: '管理员设置',
      picture: administrators,
      isReserved: true,
      open: () => navigate('AdminSettingsPage', { name: '管理员' }),
    },
    { title: '粉丝管理', picture: fans, open: () => navigate('FanManagementPage') },
    {
      title: '验票员设置',
      picture: checkers,
      isReserved: true,
      open: () => navigate('AdminSettingsPage', { name: '验票员' }),
    },
    { title: '活动账单', picture: bill, isReserved: true, open: () => navigate('ActivityBillPage') },
    { title: '活动评价', picture: reviews, open: () => navigate('ActivityEvaluation') },
    {
      title: '收款银行',
      picture: card,
      isReserved: true,
      open: () => navigate('BankCard', { communityId, subMchid }),
    },
    { title: '动态管理', picture: posts, open: () => navigate('DynamicManagement') },
    { title: '发布动态', picture: publish, open: openPublishing },
  ];

  return (
    <View style={cardStyles.card}>
      <MenuListCell title="圈子设置" titleStyle={textStyles.title} value=" " showBorder />
      <View style={cardStyles.cells}>
        {items.map(({ title, picture, isReserved, open }) => {
          const isClosed = isReserved && !isOfficial;
          const press = () => {
            if (isReserved && isUnderReview(officialResult)) toast('官V认证审核中');
            else if (isClosed) void answer(answerOfReserved);
            else open();
          };
          return (
            <Pressable key={title} role="button" aria-label={title} style={styles.item} onPress={press}>
              <Picture source={picture} style={[styles.picture, isClosed && styles.closed]} />
              <Text style={styles.title}>{title}</Text>
              {isClosed && <OfficerV />}
            </Pressable>
          );
        })}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  item: { width: '25%', marginTop: px(15), alignItems: 'center', gap: px(6) },
  picture: { width: px(34), height: px(34) },
  closed: { opacity: 0.4 },
  title: { fontSize: px(12), lineHeight: px(17), color: colors.text },
  tag: {
    position: 'absolute',
    top: -px(3),
    right: px(12),
    width: px(26),
    height: px(15),
    padding: px(1),
    borderRadius: px(8),
    borderBottomLeftRadius: px(2),
    backgroundColor: colors.ground,
  },
  tagFace: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(7),
    borderBottomLeftRadius: px(1),
  },
  tagText: { fontSize: px(9), lineHeight: px(13), fontWeight: 'bold', color: '#5C3A11' },
});
