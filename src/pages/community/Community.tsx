import { useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StatusBar,
  StyleSheet,
  View,
} from 'react-native';
import { CommunityJoinSheet, type CommunityJoinSheetHandle } from '@/components/overlays/CommunityJoinSheet';
import type { HeaderHandle } from '@/components/page/Header';
import { HeaderReanimated } from '@/components/page/HeaderReanimated';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareCommunity } from '@/components/share/shareActions';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { useMouseScroll } from '@/platform/mouseScroll';
import { getBackground } from '@/services/communityTheme';
import { CommunityFailed } from './home/CommunityFailed';
import { CommunityInfo } from './home/CommunityInfo';
import { CommunitySheet } from './home/CommunitySheet';
import { CommunityTabs } from './home/CommunityTabs';
import { useCommunity } from './home/useCommunity';
import { useTabSheet } from './home/useTabSheet';

export type Params = {
  communityId?: number;
  /** Set when the page was opened from a share. */
  shareUserId?: number;
};

const HEADER_AT = 100;
/** Scrolled further, the page shows its white header under the status bar. */
const DARK_FROM = 200;
const shade = ['rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0.2)', 'rgba(0, 0, 0, 0)'] as const;

/** A community's home: what it tells of itself, and over that a sheet with what happens in it. */
export default function Community({ route, navigation }: PageProps<Params>) {
  const { communityId = 0, shareUserId } = route.params;
  const sheet = useTabSheet();
  const { record, hasFailed, retry, isBarred, location, reload, setStatus } = useCommunity({
    communityId,
    shareUserId,
    onOpened: ({ communityHome }) =>
      sheet.present(!!communityHome && communityHome.activityNum + communityHome.postNum > 0),
  });
  const home = record?.communityHome;

  const header = useRef<HeaderHandle>(null);
  const page = useRef<ScrollView>(null);
  const joinSheet = useRef<CommunityJoinSheetHandle>(null);
  const shareBoard = useRef<ShareBoardHandle>(null);
  const share = useShareCommunity(home ?? {});
  useMouseScroll(page);

  const [isScrolled, setIsScrolled] = useState(false);
  const [isDark, setIsDark] = useState(false);
  useEffect(() => navigation.addListener('blur', () => setIsDark(true)), [navigation]);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    header.current?.setOffsetHeight(y);
    setIsScrolled(y > DARK_FROM);
    setIsDark(y > DARK_FROM);
  };

  const [color] = getBackground(home?.communityBackgroundColor);
  return (
    <View style={[styles.page, { backgroundColor: color }]}>
      <StatusBar translucent barStyle={isDark ? 'dark-content' : 'light-content'} />
      <ScrollView
        ref={page}
        bounces={false}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        onScroll={onScroll}
      >
        {!hasFailed && (
          <CommunityInfo
            communityHome={home}
            communityComment={record?.communityComment}
            communityJoinRef={joinSheet}
          />
        )}
      </ScrollView>
      {hasFailed && <CommunityFailed onRetry={() => void retry()} />}
      {!isScrolled && <LinearGradient colors={shade} style={styles.shade} />}
      <HeaderReanimated
        ref={header}
        title={home?.communityName ?? ''}
        rightIcons={['share']}
        rightIconHandleClick={() => home && shareBoard.current?.open()}
        targetOffsetHeight={HEADER_AT}
      />
      <CommunitySheet sheet={sheet}>
        {home && (
          <CommunityTabs
            communityId={communityId}
            record={record}
            isBarred={isBarred}
            location={location}
            updatePostNum={reload}
          />
        )}
      </CommunitySheet>
      {home && (
        <CommunityJoinSheet
          ref={joinSheet}
          communityInfo={home}
          onShow={sheet.leave}
          onHide={sheet.comeBack}
          onFollow={setStatus}
        />
      )}
      <ShareBoard ref={shareBoard} {...share} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: px(87), pointerEvents: 'none' },
});
