/**
 * Where the indicator stands for each page position: centred under each tab. A single tab gets a second point,
 * since an interpolation needs two; its position never leaves 0.
 */
export function indicatorOffsets(tabWidths: readonly number[], indicatorWidth: number) {
  let left = 0;
  const offsets = tabWidths.map((width) => {
    const offset = left + (width - indicatorWidth) / 2;
    left += width;
    return offset;
  });
  if (offsets.length === 1) offsets.push(left - indicatorWidth / 2);
  return { positions: offsets.map((_, index) => index), offsets };
}

/** How far the labels scroll so that the focused one is seen: to the middle, unless it is among the first ones. */
export function labelScroll(tabWidths: readonly number[], focused: number, visibleWidth: number) {
  const end = tabWidths.slice(0, focused + 1).reduce((sum, width) => sum + width, 0);
  return end > visibleWidth ? end - ((tabWidths[focused] ?? 0) + visibleWidth) / 2 : 0;
}
