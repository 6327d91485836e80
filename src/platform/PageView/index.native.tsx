import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { parseMessage } from './parseMessage';
import type { PageViewProps } from './types';

/** A web page inside the app. */
export function PageView({ uri, onMessage, onLoad, injectedScript, style, ref }: PageViewProps) {
  const web = useRef<WebView>(null);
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
      style={[{ backgroundColor: 'transparent' }, style]}
      injectedJavaScript={injectedScript}
      scalesPageToFit={false}
      androidLayerType="hardware"
      onLoad={onLoad}
      onMessage={(event) => parseMessage(event.nativeEvent.data, onMessage)}
    />
  );
}
