import { useIsFocused } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { Pressable, StatusBar, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { loadPage } from '@/navigation/LazyPage';
import { loaderOf } from '@/navigation/pages';
import type { Params } from './CheckTicket';
import { ScanFrame } from './ScanFrame';
import { useTicketCheck } from './useTicketCheck';

type CodeCamera = typeof import('@/platform/camera').CodeCamera;

/** Reads the participants' codes, one after the other. The camera is on only while this is in front. */
export function ScanTicket({ activityInfo }: Params) {
  const isFocused = useIsFocused();
  const { toast } = useToast();
  const { isChecking, take, goOn } = useTicketCheck(activityInfo);
  const [Camera, setCamera] = useState<CodeCamera>();
  const [isRefused, setIsRefused] = useState(false);
  const [isTorchLit, setIsTorchLit] = useState(false);
  const [hasTorch, setHasTorch] = useState(false);

  const begin = useMemoizedFn(async () => {
    goOn();
    const camera = await import('@/platform/camera').catch(() => undefined);
    const isAllowed = !!(await camera?.requestCamera());
    setIsRefused(!isAllowed);
    if (isAllowed) setCamera(() => camera?.CodeCamera);
    else toast('请检查是否已授权相机权限');
  });
  useEffect(() => {
    if (isFocused) void begin();
  }, [isFocused, begin]);

  useEffect(() => {
    // So that the first verdict stands as quickly as the others.
    loadPage(loaderOf('CheckTicketResult')).catch(() => {});
  }, []);

  return (
    <View style={styles.page}>
      {isFocused && <StatusBar translucent barStyle="light-content" backgroundColor="transparent" />}
      {isFocused && Camera && (
        <>
          <Camera isTorchLit={isTorchLit} onReady={(camera) => setHasTorch(camera.hasTorch)} onCode={take} />
          <ScanFrame
            isChecking={isChecking}
            isTorchLit={isTorchLit}
            onTorch={hasTorch ? () => setIsTorchLit(!isTorchLit) : undefined}
          />
        </>
      )}
      {isRefused && (
        <Pressable role="button" style={styles.refused} onPress={() => void begin()}>
          <Text style={styles.refusedText}>没有相机就无法扫码，点击重试</Text>
        </Pressable>
      )}
      <View style={styles.header}>
        <Header
          title="扫码验票"
          customBgColor="transparent"
          customTitleColor={colors.textOnDark}
          customBackIconColor={colors.textOnDark}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundMedia },
  refused: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  refusedText: { fontSize: px(14), color: colors.textOnDark },
  header: { position: 'absolute', top: 0, left: 0 },
});
