/*
 * Shows one fan of the current community with their activity and payment numbers, and offers to
 * message, bar or remove them. The record is fetched by community and user id, and while it is
 * absent the rows fall back to placeholders and the actions stay hidden. A failed load replaces
 * the whole page with a retry. Barring is left to other pages reached by navigation, while removal
 * runs here: dialog, request, event, then a step back.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useChat } from '@/hooks/useChat';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { ProfileCard } from './fans/ProfileCard';
import { WhiteCard } from './fans/WhiteCard';

/**
 * Merges one more entry into the event map of the bus, so that emitting the event below is checked
 * against its payload. It adds a type only and has no effect at run time.
 */
declare module '@/services/eventBus' {
  interface AppEvents {
    /** Somebody was asked to leave the community. */
    PLEASE_LEAVE_FANS: { userId: number };
  }
}

export interface Params {
  userId: number;
}

/** One fan of the community, and what can be done about them. */
export default function FanPersonalPage({ navigation, route }: PageProps<Params>) {
  const { userId } = route.params;
  const { community, communityId } = useCurrentCommunity();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  // The chat call further down spreads the fan first and sets userId after it, so the id from the
  // route wins over one in the record.
  const { jumpToChatBToC } = useChat();
  // The fan is undefined until a reply has come, which is why each read below uses optional access
  // or a fallback.
  const {
    data: fan,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getCommunityFansInfo({ communityId, userId }));
  // Runs the same loader again when this event arrives, so that the barred state and the action
  // row that depends on it follow a change announced elsewhere.
  useAppEvent('FAN_SETTINGB', load);

  // The order matters: the dialog goes first, then the request runs, and only a truthy result lets
  // the event out and leaves the page. After a refusal the user stays here and nobody is told of a
  // removal that didn't happen.
  const kickOut = async () => {
    dialogHide();
    if (!(await request(() => apiCatalogue.kickOutFans({ communityId, userId })))) return;
    eventBus.emit('PLEASE_LEAVE_FANS', { userId });
    navigation.goBack();
  };
  // Nothing is sent yet; the request waits for the confirm handler. With overlayClose false, the
  // dialog asks for an answer through its own buttons.
  const askToLeave = () =>
    dialogShow({
      title: '提示',
      titleStyle: styles.dialogTitle,
      decText: '是否将该用户请离圈子',
      overlayClose: false,
      // The handler starts the removal without waiting for it; void marks the promise as
      // deliberately left alone.
      comfirm: () => void kickOut(),
    });

  // A missing fan, missing blacklist info and a status of 0 all count as not barred. A barred fan
  // keeps the blacklist row even as an admin, whereas an unbarred admin gets neither that row nor
  // the one for leaving.
  const isBarred = !!fan?.communityBlackInfo?.status;
  // One row serves two cases: a barred fan leads to the page about the existing entry, any other
  // to the page that sets one up. The nickname travels along and is empty if the record has none.
  const openBan = () => {
    const userNick = fan?.userNick ?? '';
    navigation.navigate(isBarred ? 'FanBlacklistInfoPage' : 'FanBlacklistSettingsPage', { userId, userNick });
  };

  // Checked after the hooks above, which have to run in the same order on each render.
  if (hasFailed)
    return (
      <Container backgroundColor={colors.groundPage}>
        <Header title=" " customBgColor="rgba(0,0,0,0)" />
        <RecordState hasFailed load={load} />
      </Container>
    );
  // Null, undefined and 0 all become 0, so the row reads ¥0 in the hint colour; an amount of 25
  // reads ¥25 in the normal text colour.
  const paid = fan?.countPayAmount || 0;
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title=" " customBgColor="rgba(0,0,0,0)" />
      <ScrollView contentContainerStyle={styles.content}>
        <ProfileCard fan={fan}>
          <Button
            title="发消息"
            disabled={!fan}
            containerStyle={styles.message}
            textStyle={styles.messageText}
            onPress={() => fan && jumpToChatBToC({ ...fan, userId, strangerMessage: 0 }, community)}
          />
        </ProfileCard>
        <WhiteCard
          rows={[
            { label: '城市', value: fan?.city || '-' },
            { label: '关注圈子时间', value: fan?.joinCommunityTime ?? '' },
            { label: '最近一次参与活动', value: fan ? (fan.lastJoinActivityTime ?? '暂未参与') : '' },
          ]}
        />
        <View style={styles.heading}>
          <Text style={textStyles.heading}>活动记录</Text>
          <Pressable
            role="button"
            hitSlop={10}
            style={styles.link}
            onPress={() => navigation.navigate('FanActivityRecord', { userId })}
          >
            <Text style={textStyles.hint}>查看详情</Text>
            <Icon name="$icon_common_back_white" size={px(14)} />
          </Pressable>
        </View>
        <WhiteCard
          rows={[
            { label: '共参与活动数', value: fan?.countJoinActivity ?? 0 },
            { label: '实际到场(验票)', value: fan?.countCompleteActivity ?? 0 },
            { label: '总计支付', value: `¥${paid}`, valueColor: paid ? colors.text : colors.textHint },
          ]}
        />
        {!!fan && (isBarred || !fan.isCommunityAdmin) && (
          <Pressable role="button" style={styles.action} onPress={openBan}>
            <View style={styles.link}>
              {isBarred && <Icon name="$icon_management_redNotice" size={px(16)} />}
              <Text style={textStyles.body}>{isBarred ? '已加入黑名单' : '加入黑名单'}</Text>
            </View>
            <Icon name="$icon_common_back_white" size={px(16)} />
          </Pressable>
        )}
        {!!fan && !fan.isCommunityAdmin && (
          <Pressable role="button" style={[styles.action, styles.leave]} onPress={askToLeave}>
            <Text style={styles.leaveText}>请离圈子</Text>
          </Pressable>
        )}
      </ScrollView>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: px(15), paddingBottom: px(30), gap: px(15) },
  message: { width: px(80), height: px(28), marginTop: px(4) },
  messageText: { fontSize: px(13) },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  action: {
    height: px(50),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.ground,
  },
  leave: { justifyContent: 'center' },
  leaveText: { ...textStyles.heading, color: colors.alert },
  dialogTitle: { fontWeight: 'bold' },
});
