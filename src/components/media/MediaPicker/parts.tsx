import { Image } from 'expo-image';
import { memo, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { MediaStill } from '@/components/media/MediaStill';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import type { AlbumEntry, LibraryItem } from '@/platform/mediaLibrary/types';
import { validate } from '@/shared/validate';
import { sizeText } from './pickRules';

export const CELL = screenWidth / 3;

interface MediaCellProps {
  item: LibraryItem;
  /** Its place among the picked items, from 1; 0 while it isn't picked. */
  order: number;
  isActive: boolean;
  onPick: (item: LibraryItem) => void;
  onPreview: (item: LibraryItem) => void;
}

export const MediaCell = memo(function MediaCell({
  item,
  order,
  isActive,
  onPick,
  onPreview,
}: MediaCellProps) {
  return (
    <View style={[styles.cell, !isActive && styles.inactive]}>
      <Pressable
        role="button"
        aria-label={`预览${item.filename}`}
        style={styles.picture}
        onPress={() => onPreview(item)}
      >
        <MediaStill uri={item.uri} type={item.type} style={styles.picture} />
      </Pressable>
      {isActive && (
        <Pressable
          role="checkbox"
          aria-checked={order > 0}
          aria-label={`选择${item.filename}`}
          hitSlop={8}
          style={[styles.circle, order > 0 && styles.picked]}
          onPress={() => onPick(item)}
        >
          {order > 0 && <Text style={styles.order}>{order}</Text>}
        </Pressable>
      )}
      {item.type === 'video' && (
        <Text style={styles.length}>{validate.formatSeconds(item.playableDuration)}</Text>
      )}
    </View>
  );
});

export function ActionCell({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Pressable role="button" aria-label={label} style={[styles.cell, styles.action]} onPress={onPress}>
      <Icon name={icon} size={px(28)} />
      <Text style={styles.actionLabel}>{label}</Text>
    </Pressable>
  );
}

interface PickerHeaderProps {
  imageCount: number;
  albums: AlbumEntry[];
  album?: string;
  onAlbumChoose: (name?: string) => void;
  onClose: () => void;
  onConfirm: () => void;
}

const ALL = '最近项目';

export function PickerHeader({
  imageCount,
  albums,
  album,
  onAlbumChoose,
  onClose,
  onConfirm,
}: PickerHeaderProps) {
  const [isListOpen, setIsListOpen] = useState(false);
  const choose = (name?: string) => {
    setIsListOpen(false);
    onAlbumChoose(name);
  };
  const all = {
    name: ALL,
    uri: albums[0]?.uri ?? '',
    count: albums.reduce((sum, { count }) => sum + count, 0),
  };
  return (
    <View style={styles.header}>
      <Pressable role="button" aria-label="关闭" hitSlop={10} style={styles.side} onPress={onClose}>
        <Icon name="$icon_page_close_white" size={px(20)} />
      </Pressable>
      <Pressable
        role="button"
        aria-expanded={isListOpen}
        style={styles.title}
        onPress={() => albums.length > 0 && setIsListOpen(!isListOpen)}
      >
        <Text style={styles.titleText}>{album ?? ALL}</Text>
        <Icon name="$icon_find_jiantou" />
      </Pressable>
      <View style={[styles.side, styles.right]}>
        <Button
          title={imageCount > 0 ? `确定(${imageCount})` : '确定'}
          disabled={imageCount === 0}
          containerStyle={styles.confirm}
          disabledStyle={styles.nothing}
          textStyle={styles.confirmText}
          onPress={onConfirm}
        />
      </View>
      {isListOpen && (
        <Pressable style={styles.veil} onPress={() => setIsListOpen(false)} aria-label="收起相册">
          <ScrollView style={styles.albums}>
            {[all, ...albums].map(({ name, count, uri }, i) => (
              <Pressable
                key={i === 0 ? ALL : name}
                role="menuitem"
                style={styles.album}
                onPress={() => choose(i === 0 ? undefined : name)}
              >
                <Image source={uri} contentFit="cover" style={styles.cover} />
                <Text style={styles.titleText}>
                  {name} ({count})
                </Text>
              </Pressable>
            ))}
          </ScrollView>
        </Pressable>
      )}
    </View>
  );
}

interface QualityBarProps {
  picked: readonly LibraryItem[];
  isFullSize: boolean;
  onToggle: () => void;
}

/** Keeps the pictures' full size in place of smaller copies. */
export function QualityBar({ picked, isFullSize, onToggle }: QualityBarProps) {
  const size = sizeText(picked);
  return (
    <Pressable
      role="checkbox"
      aria-checked={isFullSize}
      aria-label="原图"
      style={styles.quality}
      onPress={() => picked.length > 0 && onToggle()}
    >
      <View style={[styles.qualityCircle, isFullSize && size !== '' && styles.picked]}>
        {isFullSize && <Text style={styles.order}>{picked.length}</Text>}
      </View>
      <Text style={styles.titleText}>原图 {size}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { width: CELL, height: CELL, padding: 1 },
  inactive: { opacity: 0.4 },
  picture: { width: '100%', height: '100%' },
  circle: {
    position: 'absolute',
    top: px(6),
    right: px(6),
    width: px(22),
    height: px(22),
    borderRadius: px(11),
    borderWidth: 1,
    borderColor: colors.ground,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.dim,
  },
  picked: { backgroundColor: colors.brand, borderColor: colors.brand },
  order: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
  length: { position: 'absolute', right: px(6), bottom: px(6), fontSize: px(12), color: colors.textOnDark },
  action: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#2B2B2B' },
  actionLabel: { marginTop: px(8), fontSize: px(12), color: colors.textOnDark },
  header: {
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: px(15),
    zIndex: 1,
  },
  side: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  titleText: { fontSize: px(15), color: colors.textOnDark },
  confirm: { width: px(72), height: px(30) },
  nothing: { width: px(60), opacity: 0.4 },
  confirmText: { fontSize: px(13) },
  veil: {
    position: 'absolute',
    top: px(50),
    left: 0,
    width: screenWidth,
    height: screenHeight,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  albums: { maxHeight: '40%', backgroundColor: colors.groundMedia },
  album: { flexDirection: 'row', alignItems: 'center', gap: px(12), padding: px(10) },
  cover: { width: px(52), height: px(52), backgroundColor: '#2B2B2B' },
  quality: {
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    paddingHorizontal: px(15),
  },
  qualityCircle: {
    width: px(20),
    height: px(20),
    borderRadius: px(10),
    borderWidth: 1,
    borderColor: colors.ground,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
