/*
 * Shows whether a real-name check has passed, failed or is still running, with a fitting next
 * step. The status and the reason arrive as route parameters, and the status picks one entry from
 * a table of titles, lines and buttons. Passed and running checks lead out of the flow, to a home
 * page that depends on the user type and community held in global atoms. A failed check leads back
 * to UploadIDCardPage instead.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { VerifyStatus } from '@/shared/api/types';
import successPicture from '../../../assets/verify/success.png';
import waitingPicture from '../../../assets/verify/waiting.png';

export type Params = { certifiedStatus?: number; reason?: string } | undefined;

/** How the check of a real name stands. */
export default function VerifyResultPage({ route, navigation }: PageProps<Params>) {
  // Opened without parameters, the page shows a check in progress. The defaults replace undefined
  // alone, so an empty reason would be shown as an empty line.
  const { certifiedStatus = VerifyStatus.VERIFYING, reason = '请检查相关信息' } = route.params ?? {};
  const userType = useAtomValue(globalAtoms.UserType);
  const community = useAtomValue(globalAtoms.CommunityToB);

  // The pages on the way here are done with.
  const leave = () => {
    // Users outside the manage type go to Tab. A manager goes to MainTab when a community with an
    // id is selected, and otherwise to ManagerEmptyPage.
    if (userType !== UserType.MANAGE) navigation.navigate('Tab');
    else navigation.navigate(community?.communityId ? 'MainTab' : 'ManagerEmptyPage');
  };
  const back = { label: '返回', act: leave };
  // The table is built on each render because its entries use the current reason and the current
  // leave function.
  const results = {
    [VerifyStatus.SUCCESS]: {
      title: '恭喜您，获得认证标识',
      lines: ['专属认证标识', '可以让你参加更多活动'],
      button: back,
    },
    [VerifyStatus.FAILURE]: {
      title: '实名认证失败',
      lines: [reason],
      button: { label: '重新提交', act: () => navigation.navigate('UploadIDCardPage') },
    },
    [VerifyStatus.VERIFYING]: {
      title: '审核中',
      lines: ['你的实名信息已经提交', '若审核通过，你将会收到系统通知'],
      button: back,
    },
  };
  // The cast quiets the type check, as the parameter can be any number. A status without an entry
  // gives undefined, and the page then shows its header alone.
  const result = results[certifiedStatus as keyof typeof results];
  // Picks both the picture and its size. Failed and running checks share the waiting picture.
  const isPassed = certifiedStatus === VerifyStatus.SUCCESS;

  // The header's way back uses leave too, so it ends at the same page as the return button.
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="实名认证" goBack={leave} />
      {result && (
        <View style={styles.result}>
          <Picture
            source={isPassed ? successPicture : waitingPicture}
            contentFit="contain"
            style={isPassed ? styles.success : styles.waiting}
          />
          <Text role="heading" style={styles.title}>
            {result.title}
          </Text>
          {result.lines.map((line) => (
            <Text key={line} style={styles.line}>
              {line}
            </Text>
          ))}
          <Button title={result.button.label} containerStyle={styles.button} onPress={result.button.act} />
        </View>
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  result: { paddingTop: px(70), paddingHorizontal: px(30), alignItems: 'center' },
  success: { width: px(190), height: px(150) },
  waiting: { width: px(140), height: px(140) },
  title: { ...textStyles.title, marginTop: px(24), marginBottom: px(8) },
  line: { ...textStyles.hint, lineHeight: px(22), textAlign: 'center' },
  button: { width: px(200), marginTop: px(40) },
});
