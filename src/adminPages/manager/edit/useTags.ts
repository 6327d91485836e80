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
  /** What was chosen and let go of here, by the word's `rowId`: others may change the rest meanwhile. */
  const own = useRef(new Map<number, CommunityTag | undefined>());
  /** The words that are being taken off: saving may begin before the answer comes. */
  const leaving = useRef(new Set<number>());

  const load = useMemoizedFn(async () => {
    const call = () => apiCatalogue.getCommunityTagAndHotTag({ communityId });
    const reply = await request(call, { isQuiet: true });
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return;
    setChosen(reply.data.communityTags);
    setHotTags(reply.data.hotTag);
  });
  useEffect(() => void load(), [load]);

  const put = (tag: CommunityTag) => {
    own.current.set(tag.rowId, tag);
    setChosen((known) => [...known, tag]);
  };
  const without = (rowId: number) => {
    own.current.set(rowId, undefined);
    setChosen((known) => known.filter((tag) => tag.rowId !== rowId));
  };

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
    put({ rowId: reply.data, tagName });
    return true;
  };

  /** Takes a word off the community at once. */
  const drop = async ({ rowId }: CommunityTag) => {
    if (leaving.current.has(rowId)) return;
    isChanged.current = true;
    leaving.current.add(rowId);
    const call = () => apiCatalogue.delCommunityTag({ communityId, tagId: rowId });
    const reply = await request(call, { say: toast, withoutOverlay: true, row: rowId });
    leaving.current.delete(rowId);
    if (reply) without(rowId);
  };

  const isChosen = ({ rowId }: CommunityTag) => chosen.some((tag) => tag.rowId === rowId);

  /** Chooses a hot word, or lets it go; the back end hears of it with the whole list. */
  const toggle = (tag: CommunityTag) => {
    if (!isChosen(tag) && chosen.length >= MOST_HOT_TAGS) return toast(`最多可填写${MOST_HOT_TAGS}个态度`);
    isChanged.current = true;
    if (isChosen(tag)) without(tag.rowId);
    else put(tag);
  };

  const save = async (): Promise<CommunityTag[] | undefined> => {
    const latest = await request(() => apiCatalogue.getCommunityTagAndHotTag({ communityId }));
    if (!latest) return undefined;
    const others = latest.data.communityTags.filter(({ rowId }) => !own.current.has(rowId));
    const tags = [...others, ...[...own.current.values()].filter((tag) => !!tag)].filter(
      ({ rowId }) => !leaving.current.has(rowId),
    );
    setChosen(tags);
    const communityTagIdList = tags.map(({ rowId }) => rowId);
    const reply = await request(() => apiCatalogue.saveOrUpdateTags({ communityId, communityTagIdList }));
    return reply && tags;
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
