/*
 * Shows the library as a grid behind a camera cell and, where addFiles exists, a files cell. Taps
 * go through the pick rules into picked, from which the kind, the order numbers and the quality
 * bar are derived on each render. Confirming hands over the picks, with pictures first converted
 * or made smaller; a camera shot or a finished crop goes to onResult directly. The owner is
 * expected to take the screen away after onResult or onClose.
 */
import { useState } from 'react';
import { FlatList, StatusBar, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import * as Camera from '@/components/media/Camera';
import { openCropper } from '@/components/media/ImageCropper';
import { previewVideo } from '@/components/media/MediaReview';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import type { AssetKind, LibraryItem } from '@/platform/mediaLibrary/types';
import { compressPicture } from '@/platform/pictureFile';
import { transformHeicPic } from '@/services/album';
import { ActionCell, CELL, MediaCell, PickerHeader, QualityBar } from './parts';
import { activeKind, isActive, refusalOf, togglePick } from './pickRules';
import { MediaType, type PickedMedia, type PickerOptions } from './types';
import { useLibrary } from './useLibrary';

interface PickerScreenProps extends PickerOptions {
  onClose: () => void;
  onResult: (items: PickedMedia[]) => void;
}

/**
 * Names the kinds of file asked for in the message about refused files.
 */
const wanted: Record<AssetKind, string> = { All: '图片或视频', Photos: '图片', Videos: '视频' };

/** What stands before the library's items in the grid. */
type Cell = 'camera' | 'files' | LibraryItem;

/** Chooses pictures or a video from the phone's library. */
export default function PickerScreen({
  assetType = 'All',
  maxNum = 9,
  maxVideo = 1,
  mediaType = MediaType.mixed,
  quality = 0.6,
  croping = false,
  onClose,
  onResult,
}: PickerScreenProps) {
  const { items, albums, album, openAlbum, loadMore, addFiles, add } = useLibrary(assetType);
  const [picked, setPicked] = useState<readonly LibraryItem[]>([]);
  // A quality above 1 means the originals are wanted from the start; the quality bar can switch
  // this later.
  const [isFullSize, setIsFullSize] = useState(quality > 1);
  const [isWorking, setIsWorking] = useState(false);
  const { top, bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { previewImagesShow } = usePreviewImages();
  const limits = { maxNum, maxVideo, mediaType };
  // Computed from the picks rather than stored, so it can't fall out of step with them.
  const kind = activeKind(picked, limits);

  useHardwardPress(() => {
    onClose();
    return true;
  });

  /** Picks items or gives them up, one after the other, as far as the limits allow. */
  const pick = async (...tapped: LibraryItem[]) => {
    // The state doesn't change until the next render, so several items have to be gathered in a
    // local list; setting the state for each would build on the same old picks.
    let next = picked;
    for (const item of tapped) {
      // A refused item is reported and passed over, and the others are still picked.
      const reason = refusalOf(item);
      if (reason) toast(reason);
      else next = togglePick(item, next, limits);
    }
    setPicked(next);
    const added = next.at(-1);
    // Cropping follows only when the selection has grown. Giving an item up, or a tap that adds
    // nothing, ends here.
    if (!croping || !added || next.length <= picked.length) return;
    const cropped = await openCropper(added);
    // The cropped copy is the whole result, with its own address and size, and skips the confirm
    // step. If the user cancels the crop, the item stays picked.
    if (cropped) onResult([{ ...added, uri: cropped.uri, width: cropped.width, height: cropped.height }]);
  };

  const preview = (item: LibraryItem) => {
    if (item.type === 'video') previewVideo(item, undefined, false);
    else previewImagesShow({ images: [item], imageIndex: 0, enableSheet: false });
  };

  /** Pictures as they are handed on: smaller copies, unless the full size was asked for. */
  const prepared = async (item: LibraryItem): Promise<LibraryItem> => {
    // Goes by the ending of the file name in either case, so IMG_1.HEIC and a.heif both match.
    const isHeic = /\.hei[cf]$/i.test(item.filename);
    // At full size, an ordinary picture keeps its original address, while a HEIC one is still
    // converted, at its own width and height.
    if (isFullSize && !isHeic) return item;
    const copy = isFullSize
      ? transformHeicPic(item.uri, item.width, item.height)
      : compressPicture(item.uri, quality);
    // A picture that can't be made smaller goes as it is.
    return { ...item, uri: (await copy.catch(() => '')) || item.uri };
  };

  const confirm = async () => {
    // A second tap while the pictures are being prepared must not deliver the result twice.
    if (picked.length === 0 || isWorking) return;
    // Videos are handed over untouched, in a fresh array because the picks are read-only.
    if (kind === MediaType.video) return onResult([...picked]);
    setIsWorking(true);
    // The copies are made side by side, and the results keep the order of picking. A failed copy
    // falls back to its original, so one bad picture doesn't fail the whole batch.
    onResult(await Promise.all(picked.map(prepared)));
  };

  const shoot = async () => {
    if (!(await Camera.checkCameraPermission())) return toast('请检查是否已授权相机权限');
    // No video may be shot once pictures are picked, or when only photos were asked for.
    const enableVideo = kind !== MediaType.image && assetType !== 'Photos';
    const { data } = await Camera.open({ enablePhoto: true, enableVideo, cropping: croping });
    // The shot alone is the result; items picked before it are not included. The camera's data
    // gets an empty file name to complete the item.
    onResult([{ ...data, filename: '' }]);
  };

  const chooseFiles = async () => {
    if (!addFiles) return;
    const { items: added, refusedCount } = await addFiles();
    if (refusedCount > 0) toast(`${refusedCount}个文件无法使用，请选择${wanted[assetType]}`);
    // The usable files join the library's items first and are then picked by the same rules as a
    // tap, so the limits hold for them too.
    add(added);
    // Whoever chooses a file wants it picked.
    await pick(...added);
  };

  // The two action cells are plain strings, which serve as their own list keys and tell them apart
  // from library items.
  const cells: Cell[] = ['camera', ...(addFiles ? (['files'] as const) : []), ...items];
  return (
    <ModalView
      aria-label="选择图片或视频"
      style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}
    >
      <StatusBar barStyle="light-content" />
      <PickerHeader
        imageCount={picked.length}
        albums={albums}
        album={album}
        onAlbumChoose={(name) => {
          // Picks don't carry over from one album to the next.
          setPicked([]);
          void openAlbum(name);
        }}
        onClose={onClose}
        onConfirm={() => void confirm()}
      />
      <FlatList
        data={cells}
        numColumns={3}
        initialNumToRender={20}
        keyExtractor={(cell) => (typeof cell === 'string' ? cell : cell.uri)}
        getItemLayout={(_, index) => ({ length: CELL, offset: CELL * index, index })}
        onEndReachedThreshold={10}
        onEndReached={loadMore}
        renderItem={({ item }) => {
          if (item === 'camera')
            return <ActionCell icon="$icon_find_camera" label="拍摄照片" onPress={() => void shoot()} />;
          if (item === 'files')
            return <ActionCell icon="$icon_addpicture" label="选择文件" onPress={() => void chooseFiles()} />;
          // The order is 1 for the first pick and 0 for an item that isn't picked, because
          // findIndex then gives -1. Items are matched by address, not by object.
          return (
            <MediaCell
              item={item}
              order={picked.findIndex(({ uri }) => uri === item.uri) + 1}
              isActive={isActive(item, picked, limits)}
              onPick={(tapped) => void pick(tapped)}
              onPreview={preview}
            />
          );
        }}
      />
      {assetType !== 'Videos' && kind !== MediaType.video && (
        <QualityBar picked={picked} isFullSize={isFullSize} onToggle={() => setIsFullSize(!isFullSize)} />
      )}
      {isWorking && (
        <View style={styles.mask}>
          <View style={styles.panel}>
            <LoadingRotation color={colors.textOnDark} />
            <Text style={styles.working}>处理中</Text>
          </View>
        </View>
      )}
    </ModalView>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.groundMedia },
  mask: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  panel: { padding: px(24), borderRadius: px(12), alignItems: 'center', backgroundColor: 'rgba(0,0,0,0.85)' },
  working: { marginTop: px(10), fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
});
