import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { useAccountActions } from '@/components/overlays/useAccountActions';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { CommunityToB } from '@/services/api/types';
import { useRightMenu } from './useRightMenu';

/** The menu stays until the page that an entry opens has come in over it. */
const MENU_LEAVES_MS = 200;

/** Opens the side menu for a community, or for a user who has none. */
export function useAccountMenu(communityInfo: Partial<CommunityToB> & { showCommunity?: boolean }) {
  const { navigate } = useNavigation();
  const { rightMenuShow, rightMenuUpdate, rightMenuHide } = useRightMenu();
  // Switching sides and signing out take the page away: the timer has to outlive it.
  const onCancel = useMemoizedFn(() => {
    setTimeout(rightMenuHide, MENU_LEAVES_MS);
  });
  const account = useAccountActions(onCancel, communityInfo);
  // Whatever takes the page away, a tapped notification too, must not leave the menu over the next one.
  useEffect(() => onCancel, [onCancel]);

  const options = {
    communityInfo,
    onCancel,
    ...account,
    changeCommunity: () => navigate('ChangeCommunityPage'),
  };
  // Whether there are other communities may be known only once the menu is open.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only what the menu shows changes it.
  useEffect(() => rightMenuUpdate(options), [communityInfo]);

  return useSinglePress(() => rightMenuShow(options));
}
