import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { storageService } from '@/services/storage/storageService';

/** Opens a user's page: a new one each time, also from another user's. One's own is the tab "我的". */
export function useToUser() {
  const navigation = useNavigation();
  return useMemoizedFn((userId: number, isDelete?: boolean) => {
    const isSelf = userId === storageService.userId;
    navigation.dispatch(
      isSelf
        ? CommonActions.navigate('Tab', { screen: 'Mine' }, { pop: true })
        : StackActions.push('OthersHomePage', isDelete === undefined ? { userId } : { userId, isDelete }),
    );
  });
}
