import { StackActions, useNavigation } from '@react-navigation/native';
import { memo, type Ref } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Avatar } from '@/components/cells/Avatar';
import { CommunityJoinBtn } from '@/components/cells/CommunityJoinBtn';
import { Star } from '@/components/form/Star';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { useActivityHome } from '../context';
import { ActivityJoinMember } from './ActivityJoinMember';
import { CommunityPicture } from './CommunityPicture';
import { Recommendations, type RecommendationsHandle } from './Recommendations';
import { RenderHtmlComponent } from './RenderHtmlComponent';
import { Section } from './Section';

const Introduction = memo(function Introduction() {
  const { activityIntroduction } = useActivityHome().activityInfo;
  if (!activityIntroduction) return null;
  return (
    <Section title="活动介绍">
      <RenderHtmlComponent html={activityIntroduction} />
    </Section>
  );
});

const Questions = memo(function Questions() {
  const { activityInfo, communityInfo, activityQuestionNum, activityQuestions } = useActivityHome();
  const navigation = useNavigation();
  const showAll = () =>
    navigation.navigate('AvtiveAskEveryoneList', {
      activityId: activityInfo.activityId ?? 0,
      communityId: communityInfo.communityId ?? 0,
    });
  return (
    <Section
      title={`问大家（${activityQuestionNum}）`}
      side={
        <Pressable role="button" hitSlop={10} style={styles.link} onPress={showAll}>
          <Text style={styles.grey}>查看全部</Text>
          <Icon name="activity_icon_next" size={px(10)} />
        </Pressable>
      }
    >
      {activityQuestions?.length === 0 && <Text style={styles.nobody}>暂时还没有人提问</Text>}
      {activityQuestions?.map(({ questionId, questionContent, answerNum }) => (
        <View key={questionId} style={styles.question}>
          <LinearGradient colors={['#21D4FD', '#B721FF']} style={styles.ask}>
            <Text style={styles.askText}>问</Text>
          </LinearGradient>
          <Text numberOfLines={1} style={styles.questionText}>
            {questionContent}
          </Text>
          <Text style={[styles.grey, styles.answers]}>{answerNum}个回答</Text>
        </View>
      ))}
    </Section>
  );
});

const Community = memo(function Community() {
  const { communityInfo, subscribeCommunnity } = useActivityHome();
  const navigation = useNavigation();
  const show = (communityId?: number) => () =>
    navigation.dispatch(StackActions.push('Community', { communityId }));
  const { commentScore = 0, friendNum = 0, communityUniteList = [] } = communityInfo;
  if (communityInfo.communityId === undefined) return null;
  return (
    <Pressable onPress={show(communityInfo.communityId)}>
      <Section title="圈子介绍">
        <View style={styles.community}>
          <CommunityPicture
            uri={communityInfo.communityProfilePictureUrl}
            size={px(40)}
            isOfficial={communityInfo.officalCommunityFlag}
          />
          <View style={styles.communityTexts}>
            <Text numberOfLines={1} style={styles.communityName}>
              {communityInfo.communityName}
            </Text>
            <View style={styles.score}>
              {commentScore > 0 && (
                <>
                  <Star score={commentScore} size={px(11)} defaultColor="#4D4D4D" />
                  <Text style={styles.scoreText}>{commentScore}</Text>
                </>
              )}
              <Text style={styles.grey}>{communityInfo.activityNum ?? 0} 活动</Text>
            </View>
          </View>
          <CommunityJoinBtn
            communityMembershipStatus={communityInfo.communityMembershipStatus}
            subscribeCommunnity={subscribeCommunnity}
          />
        </View>
        <Text numberOfLines={3} style={styles.overview}>
          {communityInfo.communityOverview || '圈子主很懒，一句介绍也不想说'}
        </Text>
        {friendNum > 0 && (
          <View style={styles.friends}>
            <Avatar images={communityInfo.friendAvatarList} size={20} interval={4} />
            <Text style={styles.grey}>{friendNum}个好友在这里</Text>
          </View>
        )}
        {communityUniteList.length > 0 && (
          <SidewaysScroll contentContainerStyle={styles.partners}>
            {communityUniteList.map((partner) => (
              <Pressable key={partner.communityId} style={styles.partner} onPress={show(partner.communityId)}>
                <CommunityPicture
                  uri={partner.communityProfilePictureUrl}
                  size={px(34)}
                  isOfficial={partner.officalCommunityFlag}
                  badge="$icon_guanv_16px"
                />
                <Text numberOfLines={2} style={styles.partnerName}>
                  {partner.communityName}
                </Text>
                <Text style={styles.partnerRole}>{partner.isSponsor ? '主办方' : '联名方'}</Text>
              </Pressable>
            ))}
          </SidewaysScroll>
        )}
      </Section>
    </Pressable>
  );
});

const Notes = memo(function Notes() {
  const { activityNotes = [] } = useActivityHome().activityInfo;
  return (
    <Section title="活动须知">
      {activityNotes.map(({ noteTitle, noteContent }, i) => (
        <View key={i} style={styles.note}>
          <Text style={styles.noteTitle}>{noteTitle}</Text>
          <Text style={styles.noteText}>{noteContent}</Text>
        </View>
      ))}
    </Section>
  );
});

interface Props {
  updateTopbarScope(index: number, height: number): void;
  recommendations: Ref<RecommendationsHandle>;
}

/** Everything below an activity's header. */
export const ActivityInfo = memo(function ActivityInfo({ updateTopbarScope, recommendations }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={{ paddingBottom: bottom + px(68) }}>
      <View
        style={styles.members}
        onLayout={({ nativeEvent }) => updateTopbarScope(1, nativeEvent.layout.height)}
      >
        <ActivityJoinMember />
      </View>
      <View
        style={styles.sections}
        onLayout={({ nativeEvent }) => updateTopbarScope(2, nativeEvent.layout.height)}
      >
        <Introduction />
        <Questions />
        <Community />
        <Notes />
        <Recommendations ref={recommendations} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  members: { borderTopWidth: px(8), borderColor: colors.groundMedia },
  sections: { backgroundColor: colors.groundMedia },
  link: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  grey: textStyles.note,
  nobody: { fontSize: px(13), color: colors.textHint },
  question: { height: px(32), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  ask: {
    width: px(18),
    height: px(18),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(5),
    borderTopLeftRadius: 0,
  },
  askText: { fontSize: px(10), fontWeight: 'bold', color: colors.textOnDark },
  questionText: { flexShrink: 1, maxWidth: px(233), fontSize: px(13), color: colors.textOnDark },
  answers: { marginLeft: 'auto' },
  community: { flexDirection: 'row', alignItems: 'center', gap: px(12) },
  communityTexts: { flex: 1, minWidth: 0, gap: px(5) },
  communityName: { maxWidth: px(200), fontSize: px(15), fontWeight: 'bold', color: colors.textOnDark },
  score: { flexDirection: 'row', alignItems: 'center', gap: px(5) },
  scoreText: { fontSize: px(12), fontWeight: 'bold', color: colors.star },
  overview: { marginTop: px(12), fontSize: px(13), lineHeight: px(20), color: 'rgba(255, 255, 255, 0.8)' },
  friends: { marginTop: px(12), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  partners: { marginTop: px(14), gap: px(10) },
  partner: {
    width: px(96),
    paddingVertical: px(12),
    paddingHorizontal: px(6),
    alignItems: 'center',
    gap: px(6),
    borderRadius: px(8),
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
  partnerName: {
    minHeight: px(30),
    fontSize: px(12),
    lineHeight: px(15),
    textAlign: 'center',
    color: colors.textOnDark,
  },
  partnerRole: { fontSize: px(10), color: colors.brand },
  note: { marginBottom: px(12), gap: px(4) },
  noteTitle: { fontSize: px(13), color: colors.textOnDark },
  noteText: { fontSize: px(13), lineHeight: px(20), color: 'rgba(255, 255, 255, 0.6)' },
});
