import type { CommunityTag } from '../../src/shared/api/types';
import { MOST_TAGS, TAG_BYTES } from '../../src/shared/communityRules';
import { validate } from '../../src/shared/validate';
import { refuseIf } from '../base/refusal';
import { newId, tables } from '../base/store';
import type { Community, Tag } from '../base/tables';
import { isForbidden } from './forbidden';

// The words that tell what a community is like: hot ones that everybody may choose, and its own.

const tagRow = ({ rowId, tagName }: Tag): CommunityTag => ({ rowId, tagName });

export const hotTags = (): CommunityTag[] =>
  tables.tags
    .all()
    .filter(({ communityId }) => !communityId)
    .map(tagRow);

export const tagsOf = ({ communityTagIds }: Pick<Community, 'communityTagIds'>): CommunityTag[] =>
  communityTagIds
    .map((rowId) => tables.tags.find({ rowId }))
    .filter((tag) => !!tag)
    .map(tagRow);

/** Makes a word and puts it on the community. One that it has made before stays the same. */
export function addTag(community: Community, name: string): number {
  const { communityId, communityTagIds } = community;
  const tagName = name.trim();
  refuseIf(!tagName, '请输入内容');
  refuseIf(validate.getByteLen(tagName) > TAG_BYTES, '内容过长，请精简后重试');
  refuseIf(isForbidden(tagName), '内容含有违规信息，请修改');
  const own = tables.tags.find({ communityId, tagName });
  const rowId = own?.rowId ?? newId();
  if (!own) tables.tags.insert({ rowId, tagName, communityId });
  // The page may have let go of others that it hasn't saved yet: then the whole list comes later.
  if (!communityTagIds.includes(rowId) && communityTagIds.length < MOST_TAGS)
    tables.communities.change(community, { communityTagIds: [...communityTagIds, rowId] });
  return rowId;
}

/** Takes a word off a community, also one that was chosen but never saved. */
export function dropTag(community: Community, rowId: number) {
  const communityTagIds = community.communityTagIds.filter((id) => id !== rowId);
  tables.communities.change(community, { communityTagIds });
}

/** The words of a community in their order; what belongs to another one is left out. */
export function setTags(community: Community, rowIds: number[]) {
  const { communityId } = community;
  const communityTagIds = [...new Set(rowIds)].filter((rowId) => {
    const tag = tables.tags.find({ rowId });
    return tag && (!tag.communityId || tag.communityId === communityId);
  });
  refuseIf(communityTagIds.length > MOST_TAGS, '已最大数量限制');
  tables.communities.change(community, { communityTagIds });
}
