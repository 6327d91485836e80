import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { QrCode } from '@/components/media/QrCode';
import { useDialog } from '@/components/overlays/useDialog';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { usePreventSwipeBack } from '@/hooks/usePreventSwipeBack';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import type { PageProps } from '@/navigation/types';
import { captureBase64, Photographed } from '@/platform/capture';
import { clipboard } from '@/platform/clipboard';
import { checkPermission, saveBase64Image } from '@/services/album';
import { apiCatalogue } from '@/services/api';
import { ApplymentState, type ApplymentStatusInfo } from '@/shared/api/types';
import { useStanding } from './useStanding';

export type Params = undefined;

interface ResultProps {
  icon: IconName;
  title: string;
  texts?: string[];
  children?: ReactNode;
}

const Result = ({ icon, title, texts = [], children }: ResultProps) => (
  <View style={styles.result}>
    <Icon name={icon} size={px(74)} />
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <View style={styles.texts}>
      {texts.map((text, i) => (
        <Text key={`${i}${text}`} style={styles.text}>
          {text}
        </Text>
      ))}
    </View>
    {children}
  </View>
);

const Action = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Button title={title} containerStyle={styles.action} onPress={onPress} />
);

/** Leads to WeChat, where the contract is signed. */
function Signing({ signUrl }: { signUrl: string }) {
  const { dialogShow, dialogHide } = useDialog();
  const { toast } = useToast();
  const code = useRef<View>(null);

  const handleSaveQRCode = async () => {
    // The drawing goes with the dialog.
    const picture = await captureBase64(code).catch(() => undefined);
    dialogHide();
    if (!picture) return;
    const tellFailure = () => toast('保存失败');
    if (!(await checkPermission())) return tellFailure();
    saveBase64Image(picture, () => toast('保存成功'), tellFailure);
  };
  const handleShowDialog = () =>
    dialogShow({
      title: '请在微信扫一扫中识别',
      titleStyle: styles.dialogTitle,
      iconRender: () => <View style={styles.dialogTop} />,
      renderText: () => (
        <Photographed ref={code} style={styles.code}>
          <QrCode text={signUrl} size={px(130)} />
        </Photographed>
      ),
      confirmText: '保存到相册',
      comfirm: () => void handleSaveQRCode(),
    });
  const handleCopy = async () => toast((await clipboard.write(signUrl)) ? '复制成功' : '复制失败');

  return (
    <>
      <Action title="生成二维码" onPress={handleShowDialog} />
      <View style={styles.tips}>
        <Text style={styles.tip}>1.把二维码图片保存至相册，在微信扫一扫中识别；</Text>
        <Text style={styles.tip}>
          2.二维码生成失败可点此
          <Text role="button" style={styles.link} suppressHighlighting onPress={() => void handleCopy()}>
            复制链接
          </Text>
          ，在微信中打开；
        </Text>
        <Text style={styles.tip}>注：法人申请的企业认证需由法人本人微信进行签约</Text>
      </View>
    </>
  );
}

/** The transfer by which the payment platform checks the account. */
function Transfer({
  communityName,
  transfer,
}: {
  communityName?: string;
  transfer: ApplymentStatusInfo['accountValidation'];
}) {
  const groups: [label: string, value?: string][][] = [
    [['圈子名', communityName]],
    [
      ['付款方', transfer?.accountName],
      ['付款方账号', transfer?.accountNo],
      ['转账金额', transfer && `${transfer.payAmount}元`],
      ['收款方', transfer?.destinationAccountName],
      ['收款方账号', transfer?.destinationAccountNumber],
    ],
    [
      ['开户行', transfer?.destinationAccountBank],
      ['转账备注', transfer?.remark],
      ['截止日期', transfer?.deadline],
    ],
  ];
  return (
    <View style={styles.transfer}>
      {groups.map((rows, i) => (
        <View key={i} style={styles.group}>
          {rows.map(([label, value]) => (
            <View key={label} style={styles.row}>
              <Text style={styles.label}>{label}</Text>
              <Text selectable style={styles.value}>
                {value}
              </Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

/** How the community's application for the official verification goes on, and what its owner does next. */
export default function OfficialApplyResult({ navigation }: PageProps<Params>) {
  const { community, communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const {
    data: applyObj,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.clientQueryApplymentStatus({ communityId }));
  const { renewStanding, standingNow } = useStanding();
  const rowId = applyObj?.rowId;
  usePreventSwipeBack();
  useEffect(renewStanding, [renewStanding]);
  useEffect(() => {
    if (rowId) void apiCatalogue.readApplymentStatus({ rowId });
  }, [rowId]);

  const goToTabs = () => navigation.navigate('MainTab');
  const applyAgain = async () => {
    const standing = await standingNow();
    if (!standing) return;
    if (standing.applymentsAble) navigation.navigate('OfficialApplymentPage');
    else toast('暂时无法申请官V，请联系客服');
  };

  const viewOf = ({ applymentState, applymentStateDesc, auditDetail, ...status }: ApplymentStatusInfo) => {
    switch (applymentState) {
      case ApplymentState.CHECKING:
      case ApplymentState.AUDITING:
      case ApplymentState.MANUAL_VERIFYING:
        return (
          <Result
            icon="$icon_activity_wait"
            title="已提交"
            texts={['平台会在7个工作日内进行资料审核，你可以在【管理-官V认证】了解审核进度']}
          >
            <Action title="返回" onPress={goToTabs} />
          </Result>
        );
      case ApplymentState.NEED_SIGN:
        return (
          <Result
            icon="icon_common_chenggong"
            title="资料审核已通过"
            texts={['官方V认证资料审核已通过', '最后一步，请使用认证人的微信进行签约']}
          >
            <Signing signUrl={status.signUrl} />
          </Result>
        );
      case ApplymentState.ACCOUNT_NEED_VERIFY:
        return (
          <Result icon="$icon_activity_wait" title="认证收款账号">
            <Transfer communityName={community.communityName} transfer={status.accountValidation} />
          </Result>
        );
      case ApplymentState.FINISH:
        return (
          <Result
            icon="$icon_find_vip"
            title="认证成功"
            texts={['恭喜获得官V圈子特权！', `圈子：${community.communityName ?? ''}`]}
          >
            <Action title="返回" onPress={goToTabs} />
          </Result>
        );
      case ApplymentState.REJECTED:
      case ApplymentState.MANUAL_REJECTED:
      case ApplymentState.FROZEN:
        return (
          <Result
            icon="$icon_common_shibai"
            title="认证失败"
            texts={[
              `官V认证资料审核${applymentStateDesc}`,
              ...(auditDetail ?? []).map(
                ({ rejectReason }, i) => `${i === 0 ? '原因：' : ''}${rejectReason}`,
              ),
            ]}
          >
            <Action title="重新认证" onPress={() => void applyAgain()} />
          </Result>
        );
      default:
        return null;
    }
  };

  return (
    <Container backgroundColor={colors.ground}>
      <Header title="官V认证" goBack={goToTabs} />
      {applyObj ? (
        <ScrollView contentContainerStyle={styles.page}>{viewOf(applyObj)}</ScrollView>
      ) : (
        <RecordState hasFailed={hasFailed} load={load} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: px(62), paddingBottom: px(30) },
  result: { alignItems: 'center' },
  title: { ...textStyles.title, marginTop: px(20), fontSize: px(18) },
  texts: { width: px(256), marginTop: px(12) },
  text: { ...textStyles.hint, lineHeight: px(20), textAlign: 'center' },
  action: { width: px(200), marginTop: px(36) },
  tips: { width: px(280), marginTop: px(52), gap: px(6) },
  tip: { ...textStyles.note, lineHeight: px(18) },
  link: { color: colors.brand, textDecorationLine: 'underline' },
  dialogTitle: { fontWeight: 'bold' },
  dialogTop: { height: px(8) },
  code: { marginTop: px(22), backgroundColor: colors.ground },
  transfer: { width: '100%', paddingHorizontal: px(44) },
  group: { marginTop: px(17), gap: px(8) },
  row: { flexDirection: 'row' },
  label: { ...textStyles.hint, width: px(95), lineHeight: px(20) },
  value: { ...textStyles.bodySmall, flex: 1, lineHeight: px(20) },
});
