import { useMenu } from '@/components/overlays/SideMenu';
import menu from './RightMenu';

/** Shows and hides the side menu of the user side. */
export const useRightMenu = () => useMenu(menu);
