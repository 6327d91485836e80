import { type Ref, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { WebPage } from '@/components/page/WebPage';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useLater } from '@/hooks/useLater';
import { useModalFocus } from '@/platform/modalKeys';
import type { PageViewHandle } from '@/platform/PageView/types';
import { baseUrl } from '@/services/config';

export interface CaptchaResult {
  /** The proof that the captcha was solved. */
  ticket?: string;
  randstr?: string;
}

interface TCaptchaProps {
  callback: (result: CaptchaResult) => void;
  /** A tap above or below the captcha. */
  closeCallback: () => void;
  onError?: () => void;
  ref?: Ref<PageViewHandle>;
}

const FIXED_SIZE = `
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'initial-scale=1.2, maximum-scale=1.2, user-scalable=0';
  document.head.append(viewport);
  true;`;

/** The picture captcha that stands before an SMS code. */
export function TCaptcha({ callback, closeCallback, onError, ref }: TCaptchaProps) {
  // One address for as long as the captcha is there: it loads once.
  const [uri] = useState(() => `${baseUrl}/vaptcha.html?time=${Date.now()}`);

  const hear = (message: unknown) => {
    const { ticket, randstr } = (message ?? {}) as CaptchaResult;
    callback({ ticket, randstr });
  };

  return (
    <View style={styles.screen}>
      <WebPage
        ref={ref}
        uri={uri}
        title="安全验证"
        injectedScript={FIXED_SIZE}
        onMessage={hear}
        onError={onError}
      />
      {[styles.top, styles.bottom].map((place) => (
        <Pressable
          key={place === styles.top ? 'top' : 'bottom'}
          style={[styles.band, place]}
          onPress={closeCallback}
          aria-label="关闭验证"
          role="button"
        />
      ))}
    </View>
  );
}

const HIDDEN_AT = px(9999);

interface CaptchaLayerProps {
  isShown: boolean;
  /** How dark the page behind it gets. */
  backdrop?: string;
  onTicket: (ticket: string, randstr: string) => void;
  onClose: () => void;
}

/** The captcha over a whole page. Hidden it stands far below, so that it stays loaded between attempts. */
export function CaptchaLayer({ isShown, backdrop = colors.dimDeep, onTicket, onClose }: CaptchaLayerProps) {
  // The page that may need it is drawn first; then it stays loaded between attempts.
  const isLater = useLater();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);

  const captcha = useRef<PageViewHandle>(null);
  const hasFailed = useRef(false);
  useEffect(() => {
    // What didn't come while nobody saw it is asked for again before anybody does.
    if (!isShown || !hasFailed.current) return;
    hasFailed.current = false;
    captcha.current?.reload();
  }, [isShown]);

  return (
    <View
      style={[styles.layer, { backgroundColor: backdrop, top: isShown ? 0 : HIDDEN_AT }]}
      ref={useModalFocus(isShown)}
      role="dialog"
      aria-modal
      aria-label="安全验证"
      aria-hidden={!isShown}
    >
      {(isLater || wasShown) && (
        <TCaptcha
          ref={captcha}
          onError={() => {
            hasFailed.current = true;
          }}
          callback={({ ticket, randstr = '' }) => {
            if (!ticket) return;
            onClose();
            onTicket(ticket, randstr);
          }}
          closeCallback={onClose}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%' },
  band: { position: 'absolute', left: 0, width: '100%', height: '30%' },
  top: { top: 0 },
  bottom: { bottom: 0 },
  layer: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: '100%',
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
