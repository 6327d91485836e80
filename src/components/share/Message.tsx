import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { px } from '@/fe-design/px';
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
        placeholderTextColor="#C2C2C2"
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      <View style={styles.buttons}>
        <Button
          title="取消"
          ViewComponent={View}
          containerStyle={[styles.button, styles.cancel]}
          textColor="#9E9E9E"
          onPress={cancel}
        />
        <Button title="确定" containerStyle={styles.button} onPress={() => confirm(text)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: px(20), gap: px(16) },
  field: {
    height: px(80),
    padding: px(12),
    fontSize: px(14),
    lineHeight: px(20),
    color: '#1A1A1A',
    borderRadius: px(8),
    backgroundColor: '#F7F7F7',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: px(150), height: px(40) },
  cancel: { backgroundColor: '#F7F7F7' },
});
