import { StackActions, useNavigation } from '@react-navigation/native';
import { useSinglePress } from '@/hooks/useSinglePress';
import { type ActivityCard, openCard } from './opening';

const OPENS_EVERY_MS = 500;

/**
 * Opens the activity of a card or a row on a page of its own, once however often it is tapped. Its requests leave with the
 * tap, and the page begins with what the card shows.
 */
export function useToActivity() {
  const navigation = useNavigation();
  return useSinglePress((card: ActivityCard, { uniteCommunityId }: { uniteCommunityId?: number } = {}) => {
    const { activityId, communityId, isMultiple } = card;
    const known = openCard(card);
    navigation.dispatch(
      StackActions.push('ActivityHome', {
        activityId,
        communityId,
        isMultiple: !!isMultiple,
        uniteCommunityId,
        known,
      }),
    );
  }, OPENS_EVERY_MS);
}
