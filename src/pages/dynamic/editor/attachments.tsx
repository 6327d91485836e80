import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AddressInfo } from '@/components/map/Map';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { type ExtraInfo, ExtraInfoType } from './editorState';

const Remove = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable role="button" aria-label={label} hitSlop={px(10)} onPress={onPress}>
    <Icon name="$find_icon_delect" size={px(14)} />
  </Pressable>
);

/** Where the post is written. */
export const AddressPicker = ({ address, onRemove }: { address?: AddressInfo; onRemove: () => void }) =>
  address && (
    <View style={styles.place}>
      <Icon name="$icon_find_dingwei" size={px(14)} />
      <Text numberOfLines={1} style={styles.placeName}>
        {address.name}
      </Text>
      <Remove label="移除地点" onPress={onRemove} />
    </View>
  );

/** The activity or the community that the post is linked to. */
export function ExtraInfoPicker({ extra, onRemove }: { extra?: ExtraInfo; onRemove: () => void }) {
  if (!extra) return null;
  const isActivity = extra.dataType === ExtraInfoType.Activity;
  return (
    <View style={styles.link}>
      <Picture
        source={{ uri: isActivity ? extra.data.activityPosterUrl : extra.data.communityProfilePictureUrl }}
        contentFit="cover"
        style={styles.picture}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {isActivity ? extra.data.activityName : `圈子:    ${extra.data.communityName}`}
        </Text>
        {isActivity && <Text style={styles.time}>{extra.data.activityTimeStr}</Text>}
      </View>
      <Remove label="移除关联" onPress={onRemove} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    height: px(30),
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    borderRadius: px(15),
    backgroundColor: colors.groundBox,
  },
  placeName: { flexShrink: 1, fontSize: px(12), color: colors.link },
  link: {
    padding: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    borderRadius: px(8),
    backgroundColor: colors.groundBox,
  },
  picture: { width: px(40), height: px(40), borderRadius: px(6), backgroundColor: colors.groundPicture },
  texts: { flex: 1, gap: px(4) },
  name: { fontSize: px(13), fontWeight: 'bold', color: colors.text },
  time: textStyles.tiny,
});
