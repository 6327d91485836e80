/*
 * Lays its children out in square cells whose side follows from the measured width. Nothing is
 * drawn inside until onLayout has reported a width above 0.
 */
import { Children, type ReactNode, useState } from 'react';
import { type DimensionValue, View } from 'react-native';

interface GridViewProps {
  colWidth?: DimensionValue;
  colNum?: number;
  /** The gap between cells, and below each row. */
  offset?: number;
  /** One more cell, drawn while `restNum` is above 0. */
  footer?: () => ReactNode;
  restNum?: number;
  children?: ReactNode;
}

/** Square cells in rows. */
export function GridView({
  colWidth = '100%',
  colNum = 3,
  offset = 8,
  footer,
  restNum = 0,
  children,
}: GridViewProps) {
  const [width, setWidth] = useState(0);
  // A width of 316 with three columns and gaps of 8 gives (316 - 16) / 3 = 100. The width was
  // rounded down, which helps a full row fit without wrapping early; before measuring, the result
  // is held at 0.
  const side = Math.max(0, (width - offset * (colNum - 1)) / colNum);
  const cell = { width: side, height: side, marginBottom: offset };
  return (
    <View
      style={{ width: colWidth, flexDirection: 'row', flexWrap: 'wrap', columnGap: offset }}
      onLayout={({ nativeEvent }) => setWidth(Math.floor(nativeEvent.layout.width))}
    >
      {width > 0 && (
        <>
          {Children.map(children, (child) => (
            <View style={cell}>{child}</View>
          ))}
          {restNum > 0 && footer && <View style={cell}>{footer()}</View>}
        </>
      )}
    </View>
  );
}
