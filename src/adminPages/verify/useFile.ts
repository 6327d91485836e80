import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { downloadDocument } from '@/platform/document';
import { merchantSettings } from '@/services/config';
import { SUCCESS } from '@/shared/api/types';

/** The form of the letter by which an enterprise lets an agent apply. */
export function useFile() {
  const { request } = useRequest();
  const { toast } = useToast();
  const downloadFile = async () => {
    const reply = await request(async () => ({
      errorCode: SUCCESS,
      msg: '',
      data: await downloadDocument(merchantSettings.letterUrl, '授权函.docx'),
    }));
    if (reply?.data) toast('下载成功');
  };
  return { downloadFile };
}
