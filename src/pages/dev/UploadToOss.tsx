import { Button, View } from 'react-native';
import * as Camera from '@/components/media/Camera';
import * as MediaPicker from '@/components/media/MediaPicker';
import { uploadFiles } from '@/services/upload';

export type Params = undefined;

const upload = (files: MediaPicker.PickedMedia[]) =>
  new uploadFiles(files.map(({ uri, type, filename }) => ({ uri, type, fileName: filename })));

/** Somebody who closes the picker uploads nothing. */
const pick = (options: MediaPicker.PickerOptions) =>
  void MediaPicker.open(options).then(
    ({ data }) => upload(data),
    () => {},
  );

/** Stores what was picked or shot; the network log tells how it went. */
export default function UploadToOss() {
  const shoot = async () => {
    const { data } = await Camera.open({ enablePhoto: false, maxDuration: 15_000 });
    upload([{ ...data, filename: '' }]);
  };
  return (
    <View>
      <Button title="直接选择相册视频" onPress={() => pick({ assetType: 'Videos', mediaType: 'video' })} />
      <Button title="拍摄视频" onPress={() => void shoot()} />
      <Button title="选照片" onPress={() => pick({ assetType: 'Photos', mediaType: 'image', maxNum: 9 })} />
    </View>
  );
}
