import { Pressable, StyleSheet, Text } from 'react-native';
import { Button } from '@/components/form/Button';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { clipboard } from '@/platform/clipboard';
import { useEscapeKey } from '@/platform/escapeKey';

interface Props {
  link: string;
  onClose: () => void;
}

/** Hands out the link of a finished spreadsheet. It stays open after copying. */
export function ExportedForm({ link, onClose }: Props) {
  const { toast } = useToast();
  useEscapeKey(() => {
    onClose();
    return true;
  });
  const copy = async () => toast((await clipboard.write(link)) ? '复制成功' : '复制失败，请长按链接复制');
  return (
    <Pressable style={styles.dim} tabIndex={-1} onPress={onClose}>
      {/* Takes the presses on the card, which must not reach the area around it. */}
      <Pressable tabIndex={-1}>
        <ModalView aria-label="表单生成成功" style={styles.card}>
          <Icon name="$icon_pop_biaodan" size={px(72)} />
          <Text style={styles.title}>表单生成成功</Text>
          <Text style={styles.hint}>请复制链接，到浏览器打开下载</Text>
          <Text selectable style={styles.link}>
            {link}
          </Text>
          <Button title="复制链接" containerStyle={styles.button} onPress={() => void copy()} />
        </ModalView>
      </Pressable>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: {
    width: px(280),
    padding: px(24),
    borderRadius: px(20),
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  title: { ...textStyles.title, marginTop: px(16) },
  hint: { ...textStyles.hint, marginTop: px(8) },
  // It breaks anywhere, since it has no spaces.
  link: {
    ...textStyles.bodySmall,
    width: '100%',
    marginVertical: px(20),
    textAlign: 'center',
    color: colors.link,
  },
  button: { width: '100%', height: px(40) },
});
