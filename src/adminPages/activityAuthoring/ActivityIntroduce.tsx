/*
 * Edits an introduction as rich text and hands its HTML back through the route. Saving takes
 * several steps, as the editor answers through callbacks: the button asks for the plain text,
 * `check` measures it and has the server verify it, and after that the HTML is asked for, which
 * `handBack` returns before closing the page.
 */
import { useRef, useState } from 'react';
import { RichEditor, type RichEditorHandle } from '@/components/form/RichEditor';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { INTRODUCTION_BYTES } from '@/shared/activityRules';
import { validate } from '@/shared/validate';

export type Params = {
  /** HTML; empty for none. */
  activityIntroduction: string;
  callback?: (html: string) => void;
};

/** The introduction of an activity, as text with pictures. */
export default function ActivityIntroduce({ route, navigation }: PageProps<Params>) {
  const { activityIntroduction = '', callback } = route.params;
  const editor = useRef<RichEditorHandle>(null);
  // Compared at each change with the HTML that came in, so it turns false again if the content is
  // back to exactly that.
  const [isChanged, setIsChanged] = useState(false);
  const { toast, toastWarn } = useToast();
  const { request } = useRequest();
  const { leave } = useKeepChanges({
    hasChanges: isChanged,
    title: '确认要退出编辑？',
    confirmText: '退出',
    cancelText: '取消',
    overlayClose: true,
  });

  const handBack = (html: string) => {
    callback?.(html);
    navigation.goBack();
  };

  // Works on the plain text, so tags do not count towards the limit. The limit is in bytes, and a
  // character may take more than one.
  const check = async (introductionText: string) => {
    if (validate.getByteLen(introductionText) > INTRODUCTION_BYTES) return toast('最多可输入1000字哦');
    const reply = await request(() => apiCatalogue.verifyActivityIntroduction({ introductionText }), {
      say: toastWarn,
    });
    // Without a reply the HTML is not asked for: the page stays open and the text can be
    // corrected.
    if (reply) editor.current?.getContent();
  };

  return (
    <Container>
      <Header
        title="活动介绍"
        goBack={leave}
        rightRender={() => <HeaderButton title="保存" onPress={() => editor.current?.getContentText()} />}
      />
      <RichEditor
        ref={editor}
        onLoad={() => activityIntroduction && editor.current?.insertHtml(activityIntroduction, true)}
        onGetContentText={(text) => void check(text)}
        onContentChange={(html) => setIsChanged(html !== activityIntroduction)}
        onGetContent={handBack}
      />
    </Container>
  );
}
