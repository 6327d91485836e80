import { type ComponentType, memo, type ReactNode, type Ref, useImperativeHandle } from 'react';
import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  IconBtnCommonBackWhite,
  IconIconActivityComplain,
  IconIconCommonShare,
  IconServiceOrganizor,
} from '@/components/form/outsideIcons';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useBackPress } from '@/hooks/useBackPress';
import { LinearGradient } from '@/platform/gradient';
import type { HeaderHandle } from './Header';
import { useFade } from './useFade';

export type HeaderIconKey = 'share' | 'kefu' | 'lianxi';

interface Props {
  title?: string;
  /** The scroll offset at which the opaque bar begins to appear. */
  targetOffsetHeight?: number;
  /** Replaces going back; called with the navigation's own way back. */
  goBack?(navigationGoBack: () => void): void;
  /** Over the page's picture, and on the opaque bar. */
  iconColors?: readonly [string, string];
  rightIcons?: readonly HeaderIconKey[];
  rightIconHandleClick?(key: HeaderIconKey): void;
  /** A shade behind the header, so that light icons stand out on a bright picture. */
  bgShadow?: boolean;
  shadowColor?: readonly [string, string, ...string[]];
  /** The colour of the opaque bar. */
  headerContainerStyle?: string;
  titleColor?: string;
  ref?: Ref<HeaderHandle>;
}

const FADE = 100;
const HIT_SLOP = 10;

const rightIconOf: Record<
  HeaderIconKey,
  { label: string; Drawing: ComponentType<{ size: number; color: string }> }
> = {
  share: { label: '分享', Drawing: IconIconCommonShare },
  kefu: { label: '客服', Drawing: IconIconActivityComplain },
  lianxi: { label: '联系主办方', Drawing: IconServiceOrganizor },
};

/** The header over a page's opening picture: light icons that give way to an opaque bar as the page scrolls. */
export const HeaderReanimated = memo(function HeaderReanimated({
  title,
  targetOffsetHeight = 500,
  goBack,
  iconColors = ['#FFF', '#000'],
  rightIcons = [],
  rightIconHandleClick,
  bgShadow = false,
  shadowColor = ['rgba(0,0,0,0.4)', 'rgba(0,0,0,0)'],
  headerContainerStyle = '#fff',
  titleColor = '#000',
  ref,
}: Props) {
  const height = useSafeAreaInsets().top + px(44);
  const { offset, follow } = useFade(targetOffsetHeight, FADE);
  const pressBack = useBackPress(goBack);

  useImperativeHandle(ref, () => ({ setOffsetHeight: follow }), [follow]);

  const barStyle = useAnimatedStyle(() => ({
    opacity: interpolate(
      offset.value,
      [targetOffsetHeight, targetOffsetHeight + FADE],
      [0, 1],
      Extrapolation.CLAMP,
    ),
  }));
  const lightStyle = useAnimatedStyle(() => ({
    opacity: interpolate(
      offset.value,
      [targetOffsetHeight - FADE, targetOffsetHeight],
      [1, 0],
      Extrapolation.CLAMP,
    ),
  }));

  // Each control holds its icon in both colours, so that there is one thing to press at any offset.
  const crossFade = (draw: (color: string) => ReactNode) => (
    <>
      <Animated.View style={lightStyle}>{draw(iconColors[0])}</Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, barStyle]}>{draw(iconColors[1])}</Animated.View>
    </>
  );

  return (
    <View style={[styles.header, { height }]}>
      {bgShadow && <LinearGradient colors={shadowColor} style={StyleSheet.absoluteFill} />}
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.bar, { backgroundColor: headerContainerStyle }, barStyle]}
      >
        <Text role="heading" numberOfLines={1} style={[styles.title, { color: titleColor }]}>
          {title}
        </Text>
      </Animated.View>
      <View style={styles.row}>
        <Pressable role="button" aria-label="返回" hitSlop={HIT_SLOP} onPress={pressBack}>
          {crossFade((color) => (
            <IconBtnCommonBackWhite size={px(20)} color={color} />
          ))}
        </Pressable>
        <View style={styles.right}>
          {rightIcons.map((key) => {
            const icon = rightIconOf[key];
            if (!icon) return null;
            return (
              <Pressable
                key={key}
                role="button"
                aria-label={icon.label}
                hitSlop={HIT_SLOP}
                onPress={() => rightIconHandleClick?.(key)}
              >
                {crossFade((color) => (
                  <>
                    <icon.Drawing size={px(24)} color={color} />
                    {key === 'lianxi' && <Text style={styles.badge}>主办方</Text>}
                  </>
                ))}
              </Pressable>
            );
          })}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: screenWidth,
    zIndex: 999,
    justifyContent: 'flex-end',
  },
  // On a layer of its own: otherwise Chromium draws the half-faded bar a second time under each icon.
  bar: { justifyContent: 'flex-end', alignItems: 'center', willChange: 'opacity' } as ViewStyle,
  title: { width: px(150), fontSize: px(18), lineHeight: px(44), fontWeight: 'bold', textAlign: 'center' },
  row: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  right: {
    minWidth: px(30),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(18),
  },
  badge: {
    position: 'absolute',
    left: 0,
    bottom: -px(6),
    width: px(28),
    height: px(13),
    borderRadius: px(7),
    overflow: 'hidden',
    backgroundColor: colors.alert,
    color: 'white',
    fontSize: px(8),
    lineHeight: px(12),
    textAlign: 'center',
  },
});
