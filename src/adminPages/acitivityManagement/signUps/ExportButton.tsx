import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { ExportedForm } from './ExportedForm';
import { useExport } from './useExport';

const Progress = () => (
  <View style={styles.screen}>
    <View role="progressbar" aria-label="正在生成表单" style={styles.progress}>
      <LoadingRotation color={colors.textOnDark} size={px(30)} />
      <Text style={styles.progressText}>正在生成表单</Text>
    </View>
  </View>
);

/** Floats above the participants and makes a spreadsheet of them all. */
export const ExportButton = memo(function ExportButton({ isShown }: { isShown: boolean }) {
  const { isMaking, link, make, close } = useExport();
  return (
    <>
      {isShown && (
        <View style={styles.place}>
          <Button title="下载表单" containerStyle={styles.button} onPress={() => void make()} />
        </View>
      )}
      {isMaking && (
        <Portal>
          <Progress />
        </Portal>
      )}
      {!!link && (
        <Portal>
          <ExportedForm link={link} onClose={close} />
        </Portal>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    right: 0,
    bottom: px(20),
    left: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  button: { width: px(130), height: px(40) },
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  progress: {
    padding: px(20),
    borderRadius: px(12),
    alignItems: 'center',
    gap: px(12),
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  progressText: { ...textStyles.bodySmall, color: colors.textOnDark },
});
