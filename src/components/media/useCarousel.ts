import { useEffect, useState } from 'react';

/** The carousel, whose code is loaded once one is drawn. */
export function useCarousel() {
  const [Carousel, setCarousel] = useState<typeof import('react-native-reanimated-carousel').Carousel>();
  useEffect(() => {
    import('react-native-reanimated-carousel').then(
      (module) => setCarousel(() => module.Carousel),
      () => {},
    );
  }, []);
  return Carousel;
}
