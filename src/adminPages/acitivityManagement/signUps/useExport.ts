import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useSocket } from '@/hooks/useSocket';
import { apiCatalogue, isOk } from '@/services/api';
import { useManagedActivity } from '../management';

/** So long the user is kept waiting; a link that comes later is shown all the same. */
const LONGEST_WAIT_MS = 5000;

/** The spreadsheet of an activity's participants: its link comes over the socket once it is made. */
export function useExport() {
  const { activityId } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const [isMaking, setIsMaking] = useState(false);
  const [link, setLink] = useState('');

  useSocket<string>({
    type: ['TYPE_DOWNLOAD_EXCEL'],
    onmessage: ({ msgId, msgData }) => {
      // Another tab of the browser has asked for another activity's.
      if (msgId !== undefined && Number(msgId) !== activityId) return;
      setIsMaking(false);
      if (typeof msgData === 'string') setLink(msgData);
    },
  });
  useEffect(() => {
    if (!isMaking) return;
    const timer = setTimeout(() => setIsMaking(false), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isMaking]);

  return {
    isMaking,
    link,
    close: useMemoizedFn(() => setLink('')),
    make: useMemoizedFn(async () => {
      if (isMaking) return;
      setIsMaking(true);
      if (isOk(await apiCatalogue.downloadActivityExcel({ activityId, communityId }))) return;
      setIsMaking(false);
      toast('生成失败');
    }),
  };
}
