/*
 * Shows an activity's cover and lets an organiser replace it. Cover only draws, from a url and an
 * optional press handler. CoverPicker connects it to the form: a press opens a sheet with three
 * sources, and each of them hands its picture's address to the same function, which puts it into
 * the record.
 */
import { useNavigation } from '@react-navigation/native';
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { Image } from '@/components/media/Image';
import { storePicture, usePictureUpload } from '@/components/media/usePictureUpload';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { getImageURI_square } from '@/services/upload';
import { useActivityForm } from '../record/ActivityContext';

interface CoverProps {
  /**
   * As long as this is empty, an icon for adding a picture takes its place.
   */
  url: string;
  /** Missing where the cover can't be changed. */
  onPress?(): void;
}

/** An activity's cover, with what it should be like. */
export const Cover = ({ url, onPress }: CoverProps) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text role="heading" style={textStyles.title}>
        活动封面
      </Text>
      <Text style={styles.hint}>1.图片比例1:1</Text>
      <Text style={styles.hint}>2.精美的活动海报有助于吸引用户关注，提高报名率</Text>
    </View>
    <Pressable
      role="button"
      aria-label="活动封面"
      disabled={!onPress}
      style={({ pressed }) => [styles.cover, pressed && styles.pressed]}
      onPress={onPress}
    >
      {url ? (
        <Image source={{ uri: getImageURI_square(url, 348) }} resizeMode="cover" style={styles.picture} />
      ) : (
        <Icon name="$icon_addpicture" size={px(36)} />
      )}
    </Pressable>
  </View>
);

/** Takes the cover from the camera, the album or the pictures that the platform recommends. */
export function CoverPicker({ editable = true }: { editable?: boolean }) {
  const { activityInfo, upDateActivityInfo, setHintRef } = useActivityForm();
  const navigation = useNavigation();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { shoot, choose } = usePictureUpload(storePicture, { isSquare: true });
  // Changes just this one field of the record as it is by then. An upload that ends late therefore
  // keeps what was typed in the meantime.
  const take = (activityPosterUrl: string) => upDateActivityInfo({ activityPosterUrl });

  const openPicker = () => {
    Keyboard.dismiss();
    const item = (id: number, label: string, action: () => void) => ({
      id,
      label,
      // The sheet closes before the action starts, so that it doesn't stay open over the camera,
      // the album or the next page.
      onPress: () => {
        actionSheetHide();
        action();
      },
    });
    actionSheetShow({
      actionItems: [
        item(1, '拍照', () => void shoot(take)),
        item(2, '从相册选择', () => void choose(take)),
        item(3, '选择推荐图片', () => navigation.navigate('ActivityDefultCover', { updateCover: take })),
      ],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    });
  };
  // Registers the hint as 'cover', the name by which a check can point here. Without editable,
  // Cover gets no handler and its button is disabled.
  return (
    <ErrorHint ref={(handle) => setHintRef('cover', handle)}>
      <Cover url={activityInfo.activityPosterUrl} onPress={editable ? openPicker : undefined} />
    </ErrorHint>
  );
}

/**
 * The picture fills the square, and overflow cuts it to the rounded corners.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: px(30), gap: px(20) },
  texts: { flex: 1 },
  hint: { ...textStyles.note, marginTop: px(8), lineHeight: px(18) },
  cover: {
    width: px(116),
    height: px(116),
    borderRadius: px(10),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  picture: { width: '100%', height: '100%' },
  pressed: { opacity: 0.85 },
});
