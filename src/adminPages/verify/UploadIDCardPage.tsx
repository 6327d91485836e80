/*
 * Collects pictures of the two sides of an identity card and submits their addresses for the
 * real-name check. The useUploadIDCard hook holds the chosen pictures and decides when both are
 * there, which unlocks the submit button. Submitting turns the server's answer into a status and
 * passes it, with the message, to VerifyResultPage, where acceptance and refusal are both
 * explained.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { PictureField } from '@/components/form/PictureField';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header, HeaderType } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import { SUCCESS, VerifyStatus } from '@/shared/api/types';
import emblemSide from '../../../assets/verify/id_card_back.png';
import portraitSide from '../../../assets/verify/id_card_front.png';
import { IDCardType, useUploadIDCard } from './useUploadIDCard';

export type Params = undefined;

/** Takes both sides of an identity card and hands them in for the check of a real name. */
export default function UploadIDCardPage({ navigation }: PageProps<Params>) {
  const { imageData, handleSelectImage, computedSelectAll } = useUploadIDCard();
  // The obverse is the side with the national emblem, which goes to the server as the back of the
  // card. The side with the portrait is the front and goes as the face.
  const { frontUrl, obverseUrl } = imageData;
  const { request } = useRequest();
  // Worked out anew on each render, so the button follows the pictures as they are chosen.
  const isReady = computedSelectAll();

  const submit = async () => {
    const reply = await request(async () => {
      // An accepted answer means that the check has begun, not that it is passed, hence VERIFYING
      // and not SUCCESS.
      const answer = await apiCatalogue.certification({ idcardFaceUrl: frontUrl, idcardBackUrl: obverseUrl });
      // The next page tells of a refusal as well.
      const data = isOk(answer) ? VerifyStatus.VERIFYING : VerifyStatus.FAILURE;
      // The error code is overwritten so that a refusal leaves the wrapper as an ordinary reply,
      // with its outcome kept in data. An empty answer is returned as it is.
      return answer && { ...answer, errorCode: SUCCESS, data };
    });
    // Without a reply the user stays here with the pictures still chosen and can submit again.
    if (reply) navigation.navigate('VerifyResultPage', { certifiedStatus: reply.data, reason: reply.msg });
  };

  // Each entry ties a side's type, used when picking, to its address and to the sample picture for
  // an empty field.
  const sides = [
    { type: IDCardType.FRONT, name: '人像面', url: frontUrl, empty: portraitSide },
    { type: IDCardType.OBVERSE, name: '国徽面', url: obverseUrl, empty: emblemSide },
  ];
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="实名认证" type={HeaderType.FIXED} />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          上传二代居民身份证照片
        </Text>
        <Text style={styles.note}>我确认该身份证影像是本人名下最新且有效的身份证影像</Text>
        {sides.map(({ type, name, url, empty }) => (
          <View key={name} style={styles.side}>
            <PictureField
              name={name}
              uri={url}
              empty={empty}
              width={px(217)}
              height={px(147)}
              onPress={() => handleSelectImage(type)}
            />
            <Text style={styles.caption}>
              请上传身份证<Text style={styles.name}>{name}</Text>
            </Text>
          </View>
        ))}
      </ScrollView>
      <Button
        title="提交"
        disabled={!isReady}
        look={isReady ? 'full' : 'grey'}
        containerStyle={styles.submit}
        disabledStyle={styles.disabled}
        onPress={submit}
      />
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: px(20), paddingBottom: px(20), paddingHorizontal: px(20), alignItems: 'center' },
  title: textStyles.title,
  note: { ...textStyles.note, marginTop: px(8), textAlign: 'center' },
  side: { marginTop: px(20), alignItems: 'center' },
  caption: { ...textStyles.bodySmall, marginTop: px(10) },
  name: { color: colors.brand },
  submit: { marginVertical: px(12), marginHorizontal: px(30) },
  disabled: { opacity: 1 },
});
