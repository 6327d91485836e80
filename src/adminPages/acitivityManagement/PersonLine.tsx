import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { getImageURI_square } from '@/services/upload';

interface Props {
  userAvatarUrl?: string;
  userNick?: string;
  verified?: boolean;
  /** Stands below the name. */
  fenloCode?: string;
  /** Of the portrait. */
  size?: number;
  /** At the right of the name. */
  note?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Who it is about: portrait and name. */
export const PersonLine = ({
  userAvatarUrl,
  userNick,
  verified,
  fenloCode,
  size = px(36),
  note,
  style,
}: Props) => (
  <View style={[styles.line, style]}>
    <VerifiedPicture
      uri={getImageURI_square(userAvatarUrl, 150)}
      verified={verified}
      style={[styles.portrait, { width: size, height: size, borderRadius: size / 2 }]}
    />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.strong}>
        {userNick}
      </Text>
      {fenloCode !== undefined && <Text style={textStyles.note}>ID：{fenloCode}</Text>}
    </View>
    {note}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: px(10) },
  portrait: { backgroundColor: colors.groundPicture },
  texts: { flex: 1, gap: px(4) },
});
