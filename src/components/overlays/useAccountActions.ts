import { useNavigation } from '@react-navigation/native';
import { useChangeSide } from '@/components/overlays/useChangeSide';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { useClearStore } from '@/hooks/useClearStore';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { type UserMineVO, VerifyStatus } from '@/shared/api/types';

const sides = {
  [UserType.MANAGE]: { name: '发起者', other: UserType.USER },
  [UserType.USER]: { name: '参与者', other: UserType.MANAGE },
};

/**
 * What the menus of both sides do for the account, each time after a question. `hideMenu` clears the way for it;
 * `verification` is how the check of the real name stands, as far as the page knows.
 */
export function useAccountActions(
  hideMenu: () => void,
  verification: Pick<Partial<UserMineVO>, 'certifiedStatus' | 'msg'> = {},
) {
  const { navigate } = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const changeSide = useChangeSide();
  const { getClearStore } = useClearStore();
  const { getUserInfo } = useGetUserInfo();
  const { request } = useRequest();

  const ask = (title: string, act: () => void, decText?: string) =>
    dialogShow({
      title,
      titleStyle: decText ? { fontWeight: 'bold' } : undefined,
      decText,
      overlayClose: false,
      comfirm: () => {
        hideMenu();
        dialogHide();
        act();
      },
    });

  return {
    async verify() {
      const known =
        verification.certifiedStatus === undefined ? appStore.get(globalAtoms.UserInfo) : verification;
      // What pages know may be old or still on its way: nobody who is verified shall be told that they aren't.
      const isKnown = (known.certifiedStatus ?? VerifyStatus.NONE) !== VerifyStatus.NONE;
      const profile = isKnown ? known : (await request(getUserInfo))?.data;
      if (!profile) return;
      const { certifiedStatus = VerifyStatus.NONE, msg } = profile;
      if (certifiedStatus === VerifyStatus.SUCCESS) return navigate('MineVerifyPage');
      if (certifiedStatus !== VerifyStatus.NONE)
        return navigate('VerifyResultPage', { certifiedStatus, reason: msg });
      ask('当前账号仍未实名，是否需要实名', () => navigate('UploadIDCardPage'));
    },
    switchIdentity() {
      const { name, other } = sides[appStore.get(globalAtoms.UserType) as keyof typeof sides];
      ask(`确认切换身份至${sides[other].name}？`, () => void changeSide(other), `当前身份：${name}`);
    },
    exit: () => ask('是否确认退出账号？', getClearStore),
  };
}
