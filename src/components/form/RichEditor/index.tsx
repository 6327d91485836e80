import { useMemoizedFn } from 'ahooks';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { WebPage } from '@/components/page/WebPage';
import type { PageViewHandle } from '@/platform/PageView/types';
import { baseUrl } from '@/services/config';
import { EDIT_BAR_HEIGHT, EditBar } from './EditBar';
import { countPictures, EditorContext, useEditor } from './useEditor';

export interface RichEditorHandle {
  /** Answered by `onGetContent`. */
  getContent(): void;
  /** Puts a text in at the caret, or as the whole content. */
  insertHtml(html: string, reset?: boolean): void;
  /** Answered by `onGetContentText`. */
  getContentText(): void;
}

interface Props {
  onLoad?(): void;
  onGetContent?(html: string): void;
  onGetContentText?(text: string): void;
  onContentChange?(html: string): void;
  /** A text that can be read, but not changed. */
  htmlData?: string;
  ref?: Ref<RichEditorHandle>;
}

/** A text with pictures, bold, italic and alignment. The page that edits it comes from the back end. */
export function RichEditor({
  onLoad,
  onGetContent,
  onGetContentText,
  onContentChange,
  htmlData,
  ref,
}: Props) {
  const page = useRef<PageViewHandle>(null);
  const editor = useEditor(page);
  const [isReady, setIsReady] = useState(false);
  const { bottom } = useSafeAreaInsets();
  const { previewImagesShow } = usePreviewImages();
  /** How high the place is, and how much of it the keyboard covers. */
  const room = useRef({ height: 0, keyboard: 0 });

  const { getContent, insertHtml, getContentText } = editor;
  useImperativeHandle(ref, () => ({ getContent, insertHtml, getContentText }), [
    getContent,
    insertHtml,
    getContentText,
  ]);

  const fit = () => {
    const { height, keyboard } = room.current;
    editor.setHeight(height - EDIT_BAR_HEIGHT - (keyboard || bottom));
  };

  const events: Record<string, (data: string) => void> = {
    onLoad() {
      onLoad?.();
      fit();
      if (htmlData) editor.viewHtmlContent(htmlData);
    },
    onGetContent: (html) => onGetContent?.(html),
    onGetContentText: (text) => onGetContentText?.(text),
    onMediaClick: (uri) => previewImagesShow({ images: [{ uri }], imageIndex: 0 }),
    onContentChange(html) {
      editor.setImageCount(countPictures(html));
      onContentChange?.(html);
    },
  };
  const hear = useMemoizedFn((message: unknown) => {
    const { event, data } = (message ?? {}) as { event?: unknown; data?: unknown };
    if (typeof event === 'string' && Object.hasOwn(events, event)) events[event]?.(String(data ?? ''));
    setIsReady(true);
  });

  return (
    <EditorContext.Provider value={editor}>
      <View
        style={styles.fill}
        onLayout={({ nativeEvent }) => {
          room.current.height = nativeEvent.layout.height;
          fit();
        }}
      >
        <WebPage
          ref={page}
          uri={`${baseUrl}/fleditor/`}
          title="活动介绍"
          loadingText="正在加载..."
          isFixed
          isSandboxed
          style={styles.page}
          onMessage={hear}
        />
        {isReady && (
          <EditBar
            onKeyboard={(isOpen, height) => {
              room.current.keyboard = isOpen ? height : 0;
              fit();
              if (isOpen) editor.scrollToSelection();
            }}
          />
        )}
      </View>
    </EditorContext.Provider>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Android draws a wholly opaque web view above what slides over it.
  page: { opacity: 0.99 },
});
