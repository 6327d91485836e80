import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { useLoading } from '@/components/overlays/useLoading';
import { Container } from '@/components/page/Container';
import { Header, HeaderType } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { VerifyStatus } from '@/services/verifyStatus';
import emblemSide from '../../../assets/verify/id_card_back.png';
import portraitSide from '../../../assets/verify/id_card_front.png';
import { IDCardType, useUploadIDCard } from './useUploadIDCard';

export type Params = undefined;

/** Takes both sides of an identity card and hands them in for the check of a real name. */
export default function UploadIDCardPage({ navigation }: PageProps<Params>) {
  const { imageData, handleSelectImage, computedSelectAll } = useUploadIDCard();
  const { frontUrl, obverseUrl } = imageData;
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const isReady = computedSelectAll();

  const submit = useSinglePress(async () => {
    loadingShow();
    const reply = await apiCatalogue.certification({ idcardFaceUrl: frontUrl, idcardBackUrl: obverseUrl });
    loadingHide();
    if (!navigation.isFocused()) return;
    if (!reply) return toastError(reasonOf(reply));
    const certifiedStatus = isOk(reply) ? VerifyStatus.VERIFYING : VerifyStatus.FAILURE;
    navigation.navigate('VerifyResultPage', { certifiedStatus, reason: reply.msg });
  });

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
            <Pressable
              role="button"
              aria-label={`上传${name}`}
              style={[styles.frame, !!url && styles.filled]}
              onPress={() => handleSelectImage(type)}
            >
              <Picture source={url ? { uri: url } : empty} contentFit="cover" style={styles.picture} />
              <View>
                <Icon name="$signUpUpload" size={px(37)} />
              </View>
            </Pressable>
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
  frame: {
    width: px(217),
    height: px(147),
    borderRadius: px(10),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  /** Nothing covers the middle of the photo, so that one can see whether it is sharp. */
  filled: { padding: px(8), alignItems: 'flex-end', justifyContent: 'flex-end' },
  picture: { ...StyleSheet.absoluteFill },
  caption: { ...textStyles.bodySmall, marginTop: px(10) },
  name: { color: colors.brand },
  submit: { marginVertical: px(12), marginHorizontal: px(30) },
  disabled: { opacity: 1 },
});
