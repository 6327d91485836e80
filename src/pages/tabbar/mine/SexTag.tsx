import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { px } from '@/fe-design/px';

const icons: Record<string, string> = { F: '$sign_up_female', M: '$sign_up_male' };

interface Props {
  userSex?: string;
  extUserInfo?: string;
}

/** A user's sex, and the short text that the server adds to it. */
export function SexTag({ userSex = '', extUserInfo }: Props) {
  const icon = icons[userSex];
  if (!icon && !extUserInfo) return null;
  const isMan = userSex === 'M';
  return (
    <View style={[styles.tag, isMan && styles.manTag]}>
      {icon && <Icon name={icon} size={px(10)} />}
      {!!extUserInfo && <Text style={[styles.text, isMan && styles.manText]}>{extUserInfo}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    height: px(18),
    paddingHorizontal: px(7),
    borderRadius: px(9),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(3),
    backgroundColor: '#FFF0F7',
  },
  manTag: { backgroundColor: '#E7F2FF' },
  text: { fontSize: px(10), color: '#FF94C8' },
  manText: { color: '#54A4FF' },
});
