import { useEffect, useState } from 'react';

/** The carousel, whose code is loaded once it is wanted. */
export function useCarousel(isWanted: boolean) {
  const [Carousel, setCarousel] = useState<typeof import('react-native-reanimated-carousel').Carousel>();
  useEffect(() => {
    if (!isWanted) return;
    import('react-native-reanimated-carousel').then(
      (module) => setCarousel(() => module.Carousel),
      () => {},
    );
  }, [isWanted]);
  return Carousel;
}
