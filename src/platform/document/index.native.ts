import { File, Paths } from 'expo-file-system';
import { Linking, Platform, Share } from 'react-native';
import type { DownloadDocument } from './types';

export const downloadDocument: DownloadDocument = async (url, name) => {
  // Android's browser hands it to the system's downloads, which need no permission of ours.
  if (Platform.OS === 'android') {
    await Linking.openURL(url);
    return false;
  }
  const file = await File.downloadFileAsync(url, new File(Paths.document, name), { idempotent: true });
  // The system's sheet shows the document, and offers to keep it or to send it on.
  await Share.share({ url: file.uri });
  return true;
};
