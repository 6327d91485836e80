import { createContext, type RefObject, useContext, useMemo, useState } from 'react';
import { open } from '@/components/media/MediaPicker';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageViewHandle } from '@/platform/PageView/types';
import { reasonOf } from '@/services/api';
import { uploadAll } from '@/services/upload';

const MOST_PICTURES = 9;

export const countPictures = (html: string) => html.match(/<img[^>]+>/g)?.length ?? 0;

const pictureTag = (url: string) =>
  `<img src="${url}" alt="" data-href="" onclick='showImg("${url}")' style="height:auto;max-width:90%;"/>`;

/** What can be asked of the page that edits the text. Its answers come as messages. */
export function useEditor(page: RefObject<PageViewHandle | null>) {
  const [imageCount, setImageCount] = useState(0);
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError } = useToast();

  const operations = useMemo(() => {
    const post = (type: string, value: unknown, data?: unknown) => page.current?.post({ type, value, data });
    const act = (name: string, data?: unknown) => post('dispatchAction', name, data);
    return {
      /** `reset` tells that the text is the whole content. */
      insertHtml(html: string, reset = false) {
        if (reset) setImageCount(countPictures(html));
        post('InsertHtml', html);
      },
      toggleBlock: (format: string) => post('ToggleBlock', format),
      toggleStyle: (format: string, toValue?: string) => post('ToggleStyle', { format, toValue }),
      blur: () => act('blur'),
      getContent: () => act('getContent'),
      getContentText: () => act('getContentText'),
      disableEditor: () => act('setDisabled'),
      enableEditor: () => act('setEnabled'),
      setHeight: (height: number) => act('setHeight', height),
      scrollToSelection: () => act('scrollToSelection'),
      viewHtmlContent: (html: string) => post('viewHtmlContent', html),
    };
  }, [page]);

  /** Lets the user pick pictures and puts them in at the caret, in the order of picking. */
  const uploadImg = async () => {
    operations.blur();
    if (imageCount >= MOST_PICTURES) return toast(`最多添加${MOST_PICTURES}张图`);
    const picked = await open({ assetType: 'Photos', maxNum: MOST_PICTURES - imageCount, quality: 1 }).catch(
      () => undefined,
    );
    if (!picked) return;
    loadingShow('正在上传');
    const urls = await uploadAll(
      picked.data.map(({ uri, type, filename }) => ({ uri, type, fileName: filename })),
    );
    loadingHide();
    const stored = urls.filter((url) => url !== undefined);
    if (stored.length < urls.length) toastError(reasonOf(undefined));
    if (stored.length > 0) operations.insertHtml(stored.map(pictureTag).join(''));
  };

  return { ...operations, uploadImg, imageCount, setImageCount };
}

type Editor = ReturnType<typeof useEditor>;

export const EditorContext = createContext<Editor | undefined>(undefined);

export function useEditorContext(): Editor {
  const editor = useContext(EditorContext);
  if (!editor) throw new Error('The edit bar belongs into an editor.');
  return editor;
}
