import { type ReactNode, useMemo, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StatusBar,
  StyleSheet,
} from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { ForbiddenView } from '@/components/page/ForbiddenView';
import type { HeaderHandle } from '@/components/page/Header';
import { type HeaderIconKey, HeaderReanimated } from '@/components/page/HeaderReanimated';
import { colors } from '@/fe-design/colors';
import { deviceHeight } from '@/fe-design/screen';
import { useWhenDrawn } from '@/hooks/useWhenDrawn';
import { ActivityHeader } from './components/ActivityHeader';
import { ActivityInfo } from './components/ActivityInfo';
import { ActivityJoinBtn } from './components/ActivityJoinBtn';
import { HeaderNavigateBar } from './components/HeaderNavigateBar';
import type { RecommendationsHandle } from './components/Recommendations';
import { type ActivityHomeContext, activityHomeCreateContextProps } from './context';
import { type DiscussionHandle, DiscussionProvider } from './DiscussionProvider';

const WHITE = [colors.textOnDark, colors.textOnDark] as const;
const rightIcons = ['kefu', 'share'] as const;
// Made with the module, so that the tap that opens an activity doesn't wait for the animations' code.
const FADE_IN = FadeIn.duration(500);

interface Props {
  context: ActivityHomeContext;
  /** Shown as it is, but nothing can be pressed. */
  isPreview?: boolean;
  /** How far the page is scrolled before its members are loaded. */
  membersAt: number;
  onIcon?: (key: HeaderIconKey) => void;
  children?: ReactNode;
}

/** An activity as everybody sees it, the organiser's preview included. */
export function ActivityBody({ context, isPreview = false, membersAt, onIcon, children }: Props) {
  // Name and price decide; what lies around them follows a moment later.
  const isDrawn = useWhenDrawn(context.isLoaded);
  /** Whoever waits for an activity that comes late can already go back. */
  const [isLate] = useState(!context.isLoaded);
  const socpe = useRef([0, 0, 0]);
  const header = useRef<HeaderHandle>(null);
  const bar = useRef<{ setOffsetHeight(y: number): void }>(null);
  const scrollView = useRef<ScrollView>(null);
  const discussion = useRef<DiscussionHandle>(null);
  const recommendations = useRef<RecommendationsHandle>(null);
  const updateTopbarScope = useMemo(
    () => (index: number, height: number) => {
      socpe.current[index] = height;
    },
    [],
  );

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { y } = contentOffset;
    header.current?.setOffsetHeight(y);
    bar.current?.setOffsetHeight(y);
    // In a tall window the page ends before it has been scrolled by a whole screen.
    if (y >= deviceHeight || y + layoutMeasurement.height >= contentSize.height - 1)
      recommendations.current?.load();
    if (y >= membersAt) discussion.current?.initLeaveDataScroll();
  };

  return (
    <activityHomeCreateContextProps.Provider value={context}>
      <StatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Animated.View entering={FADE_IN} style={styles.page}>
        {(isDrawn || isLate) && (
          <HeaderReanimated
            ref={header}
            title={context.activityInfo.activityName}
            titleColor={colors.textOnDark}
            targetOffsetHeight={150}
            iconColors={WHITE}
            rightIcons={rightIcons}
            rightIconHandleClick={onIcon}
            bgShadow
            headerContainerStyle="#141414"
          />
        )}
        {isDrawn && <HeaderNavigateBar ref={bar} socpe={socpe.current} scrollViewRef={scrollView} />}
        <ScrollView
          ref={scrollView}
          bounces={false}
          showsVerticalScrollIndicator={isPreview}
          scrollEventThrottle={16}
          onScroll={onScroll}
        >
          <ForbiddenView Forbidden={isPreview}>
            <ActivityHeader updateTopbarScope={updateTopbarScope} />
          </ForbiddenView>
          {isDrawn && (
            <ForbiddenView Forbidden={isPreview}>
              <DiscussionProvider ref={discussion} activityId={context.activityId} hasCount={!isPreview}>
                <ActivityInfo updateTopbarScope={updateTopbarScope} recommendations={recommendations} />
              </DiscussionProvider>
            </ForbiddenView>
          )}
        </ScrollView>
        <ForbiddenView Forbidden={isPreview}>
          <ActivityJoinBtn />
        </ForbiddenView>
        {isDrawn && children}
      </Animated.View>
    </activityHomeCreateContextProps.Provider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.groundDark } });
