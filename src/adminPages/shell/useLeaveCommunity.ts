import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';

/** Has the user choose another community, whatever page is open: some of them need none, and would stay. */
export function useLeaveCommunity() {
  const navigation = useNavigation();
  return useMemoizedFn(() => {
    void appStore.set(globalAtoms.CommunityToB, {});
    navigation.reset({ index: 0, routes: [{ name: 'ChangeCommunityPage' }] });
  });
}
