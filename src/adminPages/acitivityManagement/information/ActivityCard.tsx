import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareActivity_B } from '@/components/share/shareActions';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { type ActivityInnerInfo, ActivityStatus, FeeMode } from '@/shared/api/types';
import { Card } from '../Card';

interface LinkProps {
  title: string;
  icon: IconName;
  onPress: () => void;
}

const Link = ({ title, icon, onPress }: LinkProps) => (
  <Pressable role="button" hitSlop={px(8)} style={styles.link} onPress={onPress}>
    <Icon name={icon} size={px(16)} color={colors.brand} />
    <Text style={styles.linkText}>{title}</Text>
  </Pressable>
);

/** Which activity it is, with the ways to see it as its visitors do and to share it. */
export function ActivityCard({ baseInfo }: Pick<ActivityInnerInfo, 'baseInfo'>) {
  const { activityId, isMultiple, activityCategory } = baseInfo;
  const navigation = useNavigation();
  const { communityId } = useCurrentCommunity();
  const board = useRef<ShareBoardHandle>(null);
  const share = useShareActivity_B(baseInfo);
  const hasDeposit = activityCategory === FeeMode.DEPOSIT || activityCategory === FeeMode.CONDITIONAL;
  return (
    <Card>
      <View style={styles.publisher}>
        <VerifiedPicture uri={baseInfo.activityOwnerAvatarUrl} style={styles.avatar} />
        <Text numberOfLines={1} style={styles.nick}>
          {baseInfo.activityOwnerNickName}
        </Text>
        <Text style={styles.published}> 发布</Text>
      </View>
      <View style={styles.activity}>
        <View style={styles.facts}>
          <Text style={styles.name}>
            {baseInfo.activityName} {hasDeposit && <Text style={styles.tag}>&nbsp;防鸽&nbsp;</Text>}
            {baseInfo.activityStatus === ActivityStatus.DISSOLVED && (
              <Text style={styles.calledOff}> 已解散</Text>
            )}
          </Text>
          <Text style={styles.fact}>{baseInfo.activityTimeStr}</Text>
          <Text style={styles.fact}>{baseInfo.activityMeetLocation}</Text>
        </View>
        {baseInfo.activityStatus === ActivityStatus.ENDED && (
          <Icon name="$img_common_yiyanpiao" size={px(60)} />
        )}
      </View>
      <View style={styles.foot}>
        <Link
          title="用户视角"
          icon="$icon_yonghushijiao"
          onPress={() =>
            navigation.navigate('ActivityPreview', {
              communityId,
              isMultiple,
              activityId,
            })
          }
        />
        <Link title="分享" icon="icon_share" onPress={() => board.current?.open()} />
      </View>
      <ShareBoard ref={board} {...share} />
    </Card>
  );
}

const styles = StyleSheet.create({
  publisher: { flexDirection: 'row', alignItems: 'center' },
  avatar: { width: px(18), height: px(18), borderRadius: px(9) },
  nick: { ...textStyles.bodySmall, maxWidth: px(260), marginLeft: px(6), fontWeight: 'bold' },
  published: textStyles.bodySmall,
  activity: { marginTop: px(12), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  facts: { flex: 1, gap: px(6) },
  name: { ...textStyles.title, lineHeight: px(23) },
  tag: { fontSize: px(11), color: colors.link, backgroundColor: colors.linkTint },
  calledOff: { fontSize: px(13), color: colors.alert },
  fact: { ...textStyles.hint, lineHeight: px(18) },
  foot: {
    marginTop: px(12),
    paddingTop: px(12),
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  link: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  linkText: { fontSize: px(13), fontWeight: 'bold', color: colors.brand },
});
