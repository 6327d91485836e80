import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import type { CommunityTag } from '@/shared/api/types';
import { MOST_HOT_TAGS, MOST_TAGS } from '@/shared/communityRules';

/** The words that tell what a community is like, and the hot ones to choose from. */
export function useTags(communityId: number) {
  const { toast } = useToast();
  const { request } = useRequest();
  const [chosen, setChosen] = useState<CommunityTag[]>([]);
  const [hotTags, setHotTags] = useState<CommunityTag[]>([]);
  /** The community's words didn't come: to save what is chosen would take them all away. */
  const [hasFailed, setHasFailed] = useState(false);
  const isChanged = useRef(false);

  const load = useMemoizedFn(async () => {
    const call = () => apiCatalogue.getCommunityTagAndHotTag({ communityId });
    const reply = await request(call, { isQuiet: true });
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return;
    setChosen(reply.data.communityTags);
    setHotTags(reply.data.hotTag);
  });
  useEffect(() => void load(), [load]);

  const without = (rowId: number) => setChosen((known) => known.filter((tag) => tag.rowId !== rowId));

  /** Makes a word for this community; resolves with whether it did. */
  const add = async (typed: string): Promise<boolean> => {
    const tagName = typed.trim();
    const isDouble = chosen.some((tag) => tag.tagName === tagName);
    const refusal =
      (!tagName && '请输入内容') ||
      (chosen.length >= MOST_TAGS && '已最大数量限制') ||
      (isDouble && '不能添加重复的态度');
    if (refusal) {
      toast(refusal);
      return false;
    }
    isChanged.current = true;
    const reply = await request(() => apiCatalogue.addCommunityTagForApp({ communityId, tagName }));
    if (!isOk(reply)) return false;
    setChosen((known) => [...known, { rowId: reply.data, tagName }]);
    return true;
  };

  /** Takes a word off the community at once. */
  const drop = async ({ rowId }: CommunityTag) => {
    isChanged.current = true;
    const call = () => apiCatalogue.delCommunityTag({ communityId, tagId: rowId });
    if (await request(call, { say: toast, withoutOverlay: true, row: rowId })) without(rowId);
  };

  const isChosen = ({ rowId }: CommunityTag) => chosen.some((tag) => tag.rowId === rowId);

  /** Chooses a hot word, or lets it go; the back end hears of it with the whole list. */
  const toggle = (tag: CommunityTag) => {
    if (!isChosen(tag) && chosen.length >= MOST_HOT_TAGS) return toast(`最多可填写${MOST_HOT_TAGS}个态度`);
    isChanged.current = true;
    if (isChosen(tag)) without(tag.rowId);
    else setChosen([...chosen, tag]);
  };

  const save = async (): Promise<CommunityTag[] | undefined> => {
    const communityTagIdList = chosen.map(({ rowId }) => rowId);
    const reply = await request(() => apiCatalogue.saveOrUpdateTags({ communityId, communityTagIdList }));
    return reply && chosen;
  };

  return {
    chosen,
    hotTags,
    hasFailed,
    load,
    isChosen,
    add,
    drop,
    toggle,
    save,
    hasChanges: () => isChanged.current,
  };
}
