/*
 * Listens to internal socket messages and shows a dialog for each one. The text `success` brings
 * the good news; any other text counts as failure and offers a way to customer service.
 */
import { useNavigation } from '@react-navigation/native';
import { useDialog } from '@/components/overlays/useDialog';
import { useSocket } from '@/hooks/useSocket';

/**
 * Handed to the service page as a route parameter.
 */
const fromInfo = { note: '保险订单', fromScene: '保险订单socket回调' };

/** Tells whether an insurance was taken out, whatever page is open. */
function useInsuranceResult() {
  const navigation = useNavigation();
  const { dialogShow, dialogHide } = useDialog();

  // `as const` keeps 'bold' a literal type; as a plain string it wouldn't fit a text style's
  // `fontWeight`.
  const texts = { decText: '如有疑问请联系客服', titleStyle: { fontWeight: 'bold' } } as const;
  useSocket<string>({
    type: ['TYPE_INTERNAL'],
    onmessage: ({ msgData }) =>
      msgData === 'success'
        ? dialogShow({
            ...texts,
            IconName: 'icon_common_chenggong',
            title: '投保成功',
            confirmText: '我知道了',
            comfirm: dialogHide,
            renderCancel: () => <></>,
          })
        : dialogShow({
            ...texts,
            IconName: '$icon_common_shibai',
            title: '投保失败',
            cancelText: '我知道了',
            confirmText: '联系客服',
            comfirm: () => {
              navigation.navigate('ServiceWebView', { fromInfo });
              dialogHide();
            },
          }),
  });
}

export { useInsuranceResult as insuranceSocket };
