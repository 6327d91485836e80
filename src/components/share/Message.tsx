import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { TextField } from '@/platform/textField';

/** A text to go with what is shared. */
export function Message({ cancel, confirm }: { cancel: () => void; confirm: (text: string) => void }) {
  const [text, setText] = useState('');
  return (
    <View style={styles.box}>
      <TextField
        multiline
        autoFocus
        aria-label="留言"
        textAlignVertical="top"
        placeholder="有什么想和朋友说的"
        placeholderTextColor={colors.textHint}
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      <View style={styles.buttons}>
        <Button title="取消" look="quiet" containerStyle={styles.button} onPress={cancel} />
        <Button title="确定" containerStyle={styles.button} onPress={() => confirm(text)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: px(20), gap: px(16) },
  field: {
    ...textStyles.body,
    height: px(80),
    padding: px(12),
    lineHeight: px(20),
    borderRadius: px(8),
    backgroundColor: colors.groundBox,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: px(150), height: px(40) },
});
