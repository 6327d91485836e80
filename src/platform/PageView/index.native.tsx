import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { parseMessage } from './parseMessage';
import type { PageViewProps } from './types';

/** A web page inside the app. */
export function PageView({
  uri,
  onMessage,
  onLoad,
  onError,
  injectedScript,
  isFixed,
  style,
  ref,
}: PageViewProps) {
  const web = useRef<WebView>(null);
  // A page that came with the app.
  const isOwn = uri.startsWith('file:');
  useImperativeHandle(ref, () => ({
    post: (message) => {
      const text = JSON.stringify(JSON.stringify(message));
      web.current?.injectJavaScript(`window.dispatchEvent(new MessageEvent('message',{data:${text}}));true;`);
    },
    reload: () => web.current?.reload(),
  }));
  return (
    <WebView
      ref={web}
      source={{ uri }}
      allowFileAccess={isOwn}
      originWhitelist={isOwn ? ['file://*'] : undefined}
      style={[{ backgroundColor: 'transparent' }, style]}
      injectedJavaScript={injectedScript}
      scalesPageToFit={false}
      scrollEnabled={!isFixed}
      hideKeyboardAccessoryView={isFixed}
      androidLayerType="hardware"
      // An error ends in a load too.
      onLoad={({ nativeEvent }) => !('code' in nativeEvent) && onLoad?.()}
      onError={onError}
      onHttpError={onError}
      // The caller's own words stand there instead of the system's page.
      renderError={() => <View />}
      onMessage={(event) => parseMessage(event.nativeEvent.data, onMessage)}
    />
  );
}
