/*
 * Shows one of two cards over a dimmed ground: the question for consent or, once that is declined,
 * the question whether to leave. `isLeaving` alone chooses between them, and every outcome goes to
 * the owner through a callback, as nothing is stored here. A legal page is opened from within the
 * text, and tells the owner itself when it closes.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { navigationRef } from '@/navigation/navigationRef';

interface RequestDialogProps {
  /**
   * Consent is only reported: the dialog stays up until its owner takes it away.
   */
  onConfirm: () => void;
  /** The user would rather leave the app. */
  onCancel: () => void;
  /** Makes way for a legal page. */
  onHide: () => void;
  /** The legal page has closed. */
  onGoback: () => void;
}

/**
 * Both buttons of a row share its width equally; `isMain` changes only how one looks, not what it
 * does.
 */
function Choice({ text, isMain, onPress }: { text: string; isMain?: boolean; onPress: () => void }) {
  return (
    <Pressable role="button" style={[styles.button, isMain && styles.mainButton]} onPress={onPress}>
      <Text style={isMain ? styles.mainText : styles.otherText}>{text}</Text>
    </Pressable>
  );
}

/** Asks for consent to the user agreement and the privacy policy. */
export function RequestDialog({ onConfirm, onCancel, onHide, onGoback }: RequestDialogProps) {
  // Starts anew with each mount, so a dialog that was taken away and shown again begins with the
  // question for consent.
  const [isLeaving, setIsLeaving] = useState(false);

  const leave = () => {
    // Goes back to the first card before telling the owner, so that a dialog which stays mounted
    // asks for consent again.
    setIsLeaving(false);
    onCancel();
  };
  const open = (page: 'UserAgreement' | 'Privacy') => {
    // The dialog makes way before the page is asked for. `onGoback` travels along as a route
    // parameter, since the dialog may be gone by the time the page closes.
    onHide();
    navigationRef.navigate(page, { onGoback });
  };

  // Takes the place of the first card instead of lying over it. The highlighted choice is the one
  // that stays, and it leads back to the question.
  if (isLeaving)
    return (
      <View style={styles.dim}>
        <ModalView aria-label="确定退出应用" style={[styles.card, styles.narrow]}>
          <Text style={styles.title}>确定退出应用</Text>
          <View style={styles.buttons}>
            <Choice text="退出" onPress={leave} />
            <Choice text="我再想想" isMain onPress={() => setIsLeaving(false)} />
          </View>
        </ModalView>
      </View>
    );

  // Declining here only turns to the other card; `onCancel` is called from there alone. The names
  // of the legal pages are nested texts, so they wrap with the sentence and can still be pressed.
  return (
    <View style={styles.dim}>
      <ModalView aria-label="用户协议与隐私协议" style={styles.card}>
        <Text style={styles.title}>用户协议与隐私协议</Text>
        <Text style={styles.text}>
          为了更好地保护您的个人权益，请您在使用我们的产品前，请先阅读
          <Text role="link" style={styles.link} onPress={() => open('UserAgreement')}>
            《芬洛用户使用协议》
          </Text>
          {' 和'}
          <Text role="link" style={styles.link} onPress={() => open('Privacy')}>
            《隐私协议》
          </Text>
          内的所有条款。
        </Text>
        <Text style={styles.text}>若您同意以上协议内容，请点击同意，开始使用我们的产品和服务。</Text>
        <View style={styles.buttons}>
          <Choice text="不同意并退出" onPress={() => setIsLeaving(true)} />
          <Choice text="同意" isMain onPress={onConfirm} />
        </View>
      </ModalView>
    </View>
  );
}

/**
 * Later styles in a list win: `narrow` after `card` turns 80% into 60%, and `mainButton` replaces
 * just the background of `button`.
 */
const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.6)' },
  card: { width: '80%', padding: px(20), borderRadius: px(16), backgroundColor: colors.ground },
  narrow: { width: '60%' },
  title: { fontSize: 16, fontWeight: 'bold', textAlign: 'center', marginBottom: px(12), color: colors.text },
  text: { fontSize: px(14), lineHeight: px(22), color: '#4C4C4C', marginBottom: px(10) },
  link: { color: colors.brand },
  buttons: { flexDirection: 'row', gap: px(12), marginTop: px(10) },
  button: {
    flex: 1,
    height: px(40),
    borderRadius: px(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
  mainButton: { backgroundColor: colors.brand },
  otherText: { fontSize: px(14), color: colors.textMuted },
  mainText: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
});
