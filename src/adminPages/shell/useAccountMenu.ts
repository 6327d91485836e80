import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useAccountActions } from '@/components/overlays/useAccountActions';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { CommunityToB } from '@/shared/api/types';
import { useRightMenu } from './useRightMenu';

/** Opens the side menu for a community, or for a user who has none. */
export function useAccountMenu(communityInfo: Partial<CommunityToB> & { showCommunity?: boolean }) {
  const { navigate } = useNavigation();
  const { rightMenuShow, rightMenuUpdate, rightMenuHide } = useRightMenu();
  const account = useAccountActions(rightMenuHide, communityInfo);

  const options = {
    communityInfo,
    onCancel: rightMenuHide,
    ...account,
    changeCommunity: () => navigate('ChangeCommunityPage'),
  };
  // The menu may be open before the user is known.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only what the menu shows changes it.
  useEffect(() => rightMenuUpdate(options), [communityInfo]);

  return useSinglePress(() => rightMenuShow(options));
}
