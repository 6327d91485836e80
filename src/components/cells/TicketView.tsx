import { Children, memo, type ReactNode, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { SvgPicture } from '@/platform/svg';

interface Props {
  style?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  borderRadius?: number;
  /** The height of the band between the two parts; its notches have half of it as radius. */
  outSize?: number;
  showDot?: boolean;
  /** Thins out the dots: one for every 6 points of width, divided by this. */
  dotCount?: number;
  dotStyle?: { dotSize?: number; dotColor?: ColorValue };
  /** The content of the upper and of the lower part. */
  children?: ReactNode;
}

const band = (width: number, height: number, color: string) => {
  const arc = `A${height / 2} ${height / 2} 0 0 0`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path fill="${color}" d="M0 0H${width}${arc} ${width} ${height}H0${arc} 0 0Z"/></svg>`;
};

/** A card in the shape of a paper ticket. What lies behind it shows through its notches. */
export const TicketView = memo(function TicketView({
  style,
  backgroundColor = colors.ground,
  borderRadius = px(10),
  outSize = 20,
  showDot,
  dotCount,
  dotStyle: { dotSize = 5, dotColor = 'red' } = {},
  children,
}: Props) {
  const [width, setWidth] = useState(0);
  const [upper, lower] = Children.toArray(children);
  const dots = Math.ceil(width / 6 / (dotCount || 2));
  const dot = {
    width: px(dotSize),
    height: px(dotSize),
    borderRadius: px(dotSize),
    backgroundColor: dotColor,
  };

  return (
    <View style={[style, styles.ticket]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View
        style={[
          styles.part,
          { backgroundColor, borderTopLeftRadius: borderRadius, borderTopRightRadius: borderRadius },
        ]}
      >
        {upper}
      </View>
      <View style={[styles.band, { height: outSize }]}>
        {width > 0 && (
          <SvgPicture document={band(width, outSize, backgroundColor)} width={width} height={outSize} />
        )}
        {showDot && (
          <View style={[styles.dots, { paddingHorizontal: outSize / 2 }]}>
            {Array.from({ length: dots }, (_, index) => (
              <View key={index} style={dot} />
            ))}
          </View>
        )}
      </View>
      <View
        style={[
          styles.part,
          { backgroundColor, borderBottomLeftRadius: borderRadius, borderBottomRightRadius: borderRadius },
        ]}
      >
        {lower}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  ticket: { backgroundColor: 'rgba(0,0,0,0)' },
  part: { flexGrow: 1 },
  band: { overflow: 'hidden' },
  dots: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
});
