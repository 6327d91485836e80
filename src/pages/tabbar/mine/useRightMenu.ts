import { useMemo } from 'react';
import menu, { type RightMenuOptions } from './RightMenu';

/** Shows and hides the side menu of the user side. */
export function useRightMenu() {
  return useMemo(() => {
    let key = -1;
    return {
      rightMenuShow: (options: RightMenuOptions) => {
        key = menu.rightMenuShow(options);
      },
      rightMenuHide: () => menu.rightMenuHide(key),
    };
  }, []);
}
