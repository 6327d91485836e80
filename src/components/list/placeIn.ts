import type { ScrollView, View } from 'react-native';

/** How far down in a scroll view's content something stands; nothing when either isn't on screen. */
export const placeIn = (scrollView: ScrollView | null, view: View | null) =>
  new Promise<number | undefined>((resolve) => {
    // The types leave it out.
    const scroller = scrollView as unknown as { getInnerViewRef(): View | null } | null;
    const content = scroller?.getInnerViewRef();
    if (!view || !content) return resolve(undefined);
    view.measureLayout(
      content,
      (_left, top) => resolve(top),
      () => resolve(undefined),
    );
  });
