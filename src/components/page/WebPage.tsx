import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { LoadingDots } from '@/components/list/LottieLoading';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { PageView } from '@/platform/PageView';
import type { PageViewHandle, PageViewProps } from '@/platform/PageView/types';

/** Later than that nobody waits any more; a page that still comes is shown. */
const LONGEST_LOAD_MS = 20_000;

interface WebPageProps extends PageViewProps {
  /** Stands below the animation until the page has come. */
  loadingText?: string;
}

/** A web page inside the app. One that doesn't come says so, and can be asked for again. */
export function WebPage({ ref, style, loadingText, onLoad, onError, ...page }: WebPageProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const view = useRef<PageViewHandle>(null);

  const reload = () => {
    setState('loading');
    view.current?.reload();
  };
  useImperativeHandle(ref, () => ({ reload, post: (message) => view.current?.post(message) }));
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), LONGEST_LOAD_MS);
    return () => clearTimeout(timer);
  }, [state]);

  return (
    <View style={[styles.fill, style]}>
      <PageView
        {...page}
        ref={view}
        // What stands there instead of the page must not be seen.
        style={state === 'failed' && styles.hidden}
        onLoad={() => {
          setState('shown');
          onLoad?.();
        }}
        onError={() => {
          setState('failed');
          onError?.();
        }}
      />
      {state !== 'shown' && (
        <View style={styles.instead}>
          {state === 'loading' ? (
            <>
              <LoadingDots size={px(50)} />
              {loadingText && <Text style={textStyles.hint}>{loadingText}</Text>}
            </>
          ) : (
            <LoadFailed style={styles.failed} onRetry={reload} />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { width: '100%', height: '100%' },
  hidden: { opacity: 0 },
  instead: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'box-none',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(6),
  },
  failed: { width: px(240), paddingVertical: px(28), borderRadius: px(12), backgroundColor: colors.ground },
});
