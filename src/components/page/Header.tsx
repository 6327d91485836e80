import { memo, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconBtnCommonBackWhite } from '@/components/form/outsideIcons';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useBackPress } from '@/hooks/useBackPress';
import { Icon } from '@/icons/Icon';
import { useFade } from './useFade';

export enum HeaderType {
  NORMAL = 0,
  HIDEBACK = 1,
  FIXED = 2,
}

export interface HeaderHandle {
  /** Tells an overlay header how far the page has scrolled. */
  setOffsetHeight(offset: number): void;
}

interface Props {
  title?: string;
  type?: HeaderType;
  /** Lies over the content: transparent at first, a white bar once the page has scrolled to `targetOffsetHeight`. */
  position?: boolean;
  targetOffsetHeight?: number;
  customBgColor?: string;
  customTitleColor?: string;
  customBackIconColor?: string;
  customTile?(): ReactNode;
  /** Drawn in place of the back arrow; a press on it still goes back. */
  leftRender?(): ReactNode;
  rightRender?(iconColor: string): ReactNode;
  /** Replaces going back; called with the navigation's own way back. */
  goBack?(navigationGoBack: () => void): void;
  /** Under an overlay header, keeps room for it. */
  placeholder?: boolean;
  zIndex?: number;
  ref?: Ref<HeaderHandle>;
}

/** The scroll distance over which an overlay header fades out before its target, and in again after it. */
const FADE = 50;
const BACK_HIT_SLOP = 10;

/** The title bar of a page. */
export const Header = memo(function Header({
  title,
  type = HeaderType.NORMAL,
  position = false,
  targetOffsetHeight = 1200,
  customBgColor,
  customTitleColor = '#000',
  customBackIconColor = '#000',
  customTile,
  leftRender,
  rightRender,
  goBack,
  placeholder,
  zIndex = 999,
  ref,
}: Props) {
  const height = useSafeAreaInsets().top + px(44);
  const [offset, setOffset] = useState(0);
  const { offset: animatedOffset, follow } = useFade(targetOffsetHeight, FADE);
  const pressBack = useBackPress(goBack);

  useImperativeHandle(
    ref,
    () => ({
      setOffsetHeight(next) {
        follow(next);
        // Title and arrow change at the target only: between two such changes the header needn't be drawn anew.
        setOffset((last) => (last >= targetOffsetHeight === next >= targetOffsetHeight ? last : next));
      },
    }),
    [follow, targetOffsetHeight],
  );

  const overlayStyle = useAnimatedStyle((): ViewStyle => {
    if (!position) return {};
    const y = animatedOffset.value;
    const opacity = interpolate(
      y,
      [targetOffsetHeight - FADE, targetOffsetHeight, targetOffsetHeight + FADE],
      [1, 0, 1],
      Extrapolation.CLAMP,
    );
    const alpha = interpolate(
      y,
      [targetOffsetHeight, targetOffsetHeight + FADE],
      [0, 1],
      Extrapolation.CLAMP,
    );
    return { opacity, backgroundColor: `rgba(255,255,255, ${alpha})` };
  }, [position, targetOffsetHeight]);

  const isFixed = type === HeaderType.FIXED;
  const isPastTarget = offset >= targetOffsetHeight;
  const overlayIconColor = isPastTarget ? 'rgba(0,0,0,1)' : 'rgba(255,255,255,1)';
  const iconColor = position ? overlayIconColor : customBackIconColor;

  let backIcon = leftRender?.() ?? <IconBtnCommonBackWhite size={px(20)} color={iconColor} />;
  if (isFixed) backIcon = <Icon name="$icon_common_goback" size={px(20)} />;

  let middle = customTile?.();
  if (!customTile && (!position || isPastTarget)) {
    middle = (
      <Text
        role="heading"
        numberOfLines={1}
        style={[styles.title, isFixed ? styles.fixedTitle : { color: customTitleColor }]}
      >
        {title}
      </Text>
    );
  }

  return (
    <>
      <Animated.View
        style={[
          styles.header,
          { height, zIndex, backgroundColor: customBgColor || '#FFF' },
          position && styles.overlay,
          overlayStyle,
        ]}
      >
        <View style={[styles.row, isFixed && { backgroundColor: customBgColor || '#fff' }]}>
          <View style={styles.side}>
            {type !== HeaderType.HIDEBACK && (
              <Pressable role="button" aria-label="返回" hitSlop={BACK_HIT_SLOP} onPress={pressBack}>
                {backIcon}
              </Pressable>
            )}
          </View>
          <View style={styles.middle}>{middle}</View>
          <View style={styles.side}>{rightRender?.(iconColor)}</View>
        </View>
      </Animated.View>
      {position && placeholder && <View style={{ height }} />}
    </>
  );
});

const styles = StyleSheet.create({
  header: { width: screenWidth, justifyContent: 'flex-end' },
  overlay: { position: 'absolute', top: 0, left: 0 },
  row: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  side: { flex: 1 },
  middle: { flexGrow: 2, flexShrink: 2, flexBasis: px(141), alignItems: 'center', justifyContent: 'center' },
  /** A long name leaves room for two icons beside it. */
  title: { ...textStyles.pageTitle, maxWidth: px(200), textAlign: 'center' },
  fixedTitle: { color: '#000' },
});
