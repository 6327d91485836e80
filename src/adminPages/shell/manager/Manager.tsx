import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { useDialog } from '@/components/overlays/useDialog';
import { Header, type HeaderHandle, HeaderType } from '@/components/page/Header';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareCommunity_B } from '@/components/share/shareActions';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import decoration from '../../manager/assets/manager_bg.png';
import { useAccountMenu } from '../useAccountMenu';
import { CommunityData } from './CommunityData';
import { CommunitySetting } from './CommunitySetting';
import { ManagerHeader } from './ManagerHeader';
import { useManagedCommunity } from './useManagedCommunity';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The community's official verification has been applied for. */
    OfficialApplyingEvent: undefined;
  }
}

const HEADER_TARGET = 50;

const TicketCheckerPage = () => (
  <View style={styles.centre}>
    <View style={styles.nothing}>
      <Empty emptyIcon="$img_blank_empty" emptyText="这不是你的圈子" />
    </View>
  </View>
);

/** Tells who has just applied for the official verification how it goes on. */
function useApplicationNote() {
  const { dialogShow, dialogHide } = useDialog();
  useAppEvent('OfficialApplyingEvent', () =>
    dialogShow({
      decText: '平台会在7个工作日内进行资料审核，你可以在【管理-官V认证】了解审核进度',
      renderCancel: () => null,
      confirmText: '好的',
      comfirm: dialogHide,
    }),
  );
}

/** The community as its owner and staff see it, with the ways to everything that can be set. */
export function Manager() {
  const { isChecker } = useCurrentCommunity();
  const { communityInfo, application, standingNow, updateInfo } = useManagedCommunity();
  const { statusBarHeight } = useStatusBar();
  const bar = useRef<HeaderHandle>(null);
  const board = useRef<ShareBoardHandle>(null);
  const openMenu = useAccountMenu(communityInfo);
  const share = useShareCommunity_B({ ...communityInfo, userAvatarurl: communityInfo.userAvatarUrl });
  useApplicationNote();

  return (
    <View style={styles.page}>
      <LinearGradient
        colors={['#FFD3A3', 'rgba(255, 211, 163, 0)']}
        style={[styles.fade, { height: statusBarHeight + px(252) }]}
      />
      <Header
        ref={bar}
        type={HeaderType.HIDEBACK}
        position
        targetOffsetHeight={HEADER_TARGET}
        title={communityInfo.communityName}
        rightRender={() => (
          <View style={styles.buttons}>
            {!isChecker && (
              <Pressable
                role="button"
                aria-label="分享"
                hitSlop={px(9)}
                onPress={() => board.current?.open()}
              >
                <Icon name="$icon_common_share_black" size={px(24)} />
              </Pressable>
            )}
            <Pressable role="button" aria-label="菜单" hitSlop={px(9)} onPress={openMenu}>
              <Icon name="$mine_hamburger" size={px(24)} />
            </Pressable>
          </View>
        )}
      />
      {isChecker ? (
        <TicketCheckerPage />
      ) : (
        <ScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => bar.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
        >
          <View style={{ height: statusBarHeight + px(44) }}>
            <Picture source={decoration} style={styles.decoration} />
          </View>
          <ManagerHeader
            communityInfo={communityInfo}
            standingNow={standingNow}
            officialResult={application.description}
            updateInfo={updateInfo}
          />
          <CommunityData />
          <CommunitySetting
            newCommunityInfo={communityInfo}
            standingNow={standingNow}
            officialResult={application.state}
          />
          <View style={styles.end} />
        </ScrollView>
      )}
      <ShareBoard ref={board} {...share} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  fade: { position: 'absolute', top: 0, right: 0, left: 0 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: px(18) },
  decoration: { position: 'absolute', top: 0, right: -px(15), width: px(269), height: px(174) },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  nothing: { width: px(200), height: px(245) },
  end: { height: px(50) },
});
