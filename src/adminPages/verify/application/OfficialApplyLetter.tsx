/*
 * Asks for the authorisation letter: the requirements on top, then a row with the upload's state
 * and a button to choose a picture. The button offers pictures, storePaper stores the chosen one,
 * and its addresses and media id go into the enterprise part of the shared form. The row reads its
 * state from that same form, so it still shows the letter after the component was unmounted and
 * comes back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { usePictureUpload } from '@/components/media/usePictureUpload';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { goldFace } from '../gold';
import { storePaper } from '../papers';
import { useApplyForm } from './ApplyFormContext';
import { Place, Section } from './parts';

/**
 * The line breaks inside this template literal appear on screen, so indenting the later lines to
 * match the code would indent the shown text too.
 */
const notes = `1. 授权函的信息全部需打印，不支持手写商户信息；
2. 扫描件或照片大小不得超过2M，所有材料均需清晰，且盖有：①商户号主体红章  ②法定代表人/负责人章或签字；
3. 授权函模板可在选择认证方式-所需材料处下载；
4. 支持JPG、JPEG、PNG格式。`;

/** The letter by which an enterprise lets an agent apply. */
export function OfficialApplyLetter() {
  const { form, handleEnterpriseChange: change } = useApplyForm();
  // The media id decides whether the letter counts as uploaded; the two addresses only serve the
  // thumbnail.
  const { letterUrl, letterLocalUrl, letterMediaId } = form.enterpriseData;
  const { offerPictures } = usePictureUpload(storePaper);

  // All three fields change in one call. Set apart, they could pair the thumbnail of a new letter
  // with the media id of the one before.
  const handleSelectImage = () =>
    offerPictures(({ url, localUrl, mediaId }) =>
      change({ letterUrl: url, letterLocalUrl: localUrl, letterMediaId: mediaId }),
    );

  // The thumbnail prefers the local copy and falls back to the uploaded url. The button stays
  // after a success, so choosing again replaces the letter.
  return (
    <Section title="业务办理授权函">
      <Text style={styles.notes}>{notes}</Text>
      <Place place="letterUrl">
        <View style={styles.upload}>
          {letterMediaId ? (
            <View style={styles.done}>
              <Picture
                source={{ uri: letterLocalUrl || letterUrl }}
                contentFit="cover"
                style={styles.thumbnail}
              />
              <Icon name="$icon_check" size={px(14)} />
              <Text style={styles.success}>上传成功</Text>
            </View>
          ) : (
            <Text style={styles.missing}>请上传业务办理授权函</Text>
          )}
          <Button
            title="上传文件"
            linearGradientProps={goldFace}
            containerStyle={styles.button}
            textStyle={styles.buttonText}
            onPress={handleSelectImage}
          />
        </View>
      </Place>
    </Section>
  );
}

/**
 * The row keeps a fixed height and the thumbnail of 22 fits within it, so nothing below moves when
 * the hint gives way to the finished upload.
 */
const styles = StyleSheet.create({
  notes: { ...textStyles.note, lineHeight: px(18), paddingHorizontal: px(18), paddingVertical: px(10) },
  upload: {
    height: px(44),
    marginHorizontal: px(18),
    marginBottom: px(12),
    paddingLeft: px(12),
    paddingRight: px(6),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: px(8),
  },
  done: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  thumbnail: { width: px(22), height: px(22) },
  success: { ...textStyles.hint, color: colors.success },
  missing: { ...textStyles.hint, color: colors.textHint },
  button: { width: px(76), height: px(30) },
  buttonText: { fontSize: px(12) },
});
