import { isMatch } from 'es-toolkit/compat';
import {
  type CommunityEditInfo,
  CommunityVisibility,
  MembershipStatus,
  PermissionType,
} from '../../src/shared/api/types';
import {
  communityBytes,
  communityFault,
  MOST_PICTURES,
  permissionFault,
} from '../../src/shared/communityRules';
import { validate } from '../../src/shared/validate';
import { refuseIf } from '../base/refusal';
import { newId, roleOf, tables } from '../base/store';
import type { Community, User } from '../base/tables';
import { absolute, withoutHost } from '../base/urls';
import { showRenamed } from './chat';
import { isForbidden } from './forbidden';
import { endReviews, found } from './membership';
import { communitiesOf } from './rows';
import { tagsOf } from './tags';

// A community as those who run it edit it.

const { OWNER } = MembershipStatus;
/** What its owner can choose. */
const visibilities: number[] = [CommunityVisibility.OPEN, CommunityVisibility.PRAVICY];

export const editInfo = (community: Community): CommunityEditInfo => ({
  communityAnnouncement: community.communityAnnouncement,
  communityApprovalAnswer: community.answer,
  communityApprovalQuestion: community.question,
  communityApprovalTypeId: community.communityApprovalTypeId,
  communityBackgroundColor: community.communityBackgroundColor,
  communityBackgroundPictureUrl: absolute(community.communityBackgroundPictureUrl),
  communityCity: community.city,
  communityProvince: community.province,
  communityId: community.communityId,
  communityLatitude: community.communityLatitude,
  communityLocation: community.communityLocation,
  communityLongitude: community.communityLongitude,
  communityName: community.communityName,
  communityOverview: community.communityOverview,
  communityOverviewMediaUrls: community.communityOverviewImgUrls.map(absolute),
  communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
  communityTags: tagsOf(community),
  communityType: community.communityType,
});

type Texts = Partial<Pick<CommunityEditInfo, keyof typeof communityBytes | 'communityOverviewMediaUrls'>>;

/** What is written about a community fits the room that pages have for it, and may be shown. */
function checkTexts(record: Texts) {
  for (const [name, most] of Object.entries(communityBytes) as [keyof typeof communityBytes, number][]) {
    refuseIf(validate.getByteLen(record[name] ?? '') > most, '内容过长，请精简后重试');
    refuseIf(isForbidden(record[name]), '内容含有违规信息，请修改');
  }
  refuseIf((record.communityOverviewMediaUrls ?? []).length > MOST_PICTURES, '最多添加9张图片');
}

const refuse = (fault: string | undefined) => refuseIf(!!fault, fault ?? '');

/** What a record says of a community. Its owner, its tags and the official mark aren't among it. */
function factsIn(record: CommunityEditInfo) {
  const rule = record.communityApprovalTypeId;
  const facts = {
    communityName: record.communityName.trim(),
    communityProfilePictureUrl: withoutHost(record.communityProfilePictureUrl),
    communityBackgroundPictureUrl: withoutHost(record.communityBackgroundPictureUrl),
    communityBackgroundColor: record.communityBackgroundColor,
    communityType: record.communityType,
    communityAnnouncement: record.communityAnnouncement.trim(),
    communityOverview: record.communityOverview.trim(),
    communityOverviewImgUrls: record.communityOverviewMediaUrls.map(withoutHost),
    province: record.communityProvince,
    city: record.communityCity,
    communityLocation: record.communityLocation,
    communityLongitude: record.communityLongitude,
    communityLatitude: record.communityLatitude,
    communityApprovalTypeId: rule,
    question: record.communityApprovalQuestion.trim(),
    answer: record.communityApprovalAnswer.trim(),
  };
  refuse(communityFault(record));
  refuseIf(!/^[0-9A-F]{6}$/.test(facts.communityBackgroundColor), '请选择主题背景色');
  refuseIf(!Object.values<number>(PermissionType).includes(rule), '请选择关注权限');
  refuse(permissionFault(record));
  refuseIf(!visibilities.includes(facts.communityType), '请选择可见性');
  checkTexts(record);
  return facts;
}

/** Makes a community, which belongs to whoever made it. */
export function create(record: CommunityEditInfo, owner: User): number {
  const facts = factsIn(record);
  // Sent again because its answer was lost, the same record has made its community already.
  const known = communitiesOf(owner.userId).find(
    (community) => roleOf(owner.userId, community.communityId) === OWNER && isMatch(community, facts),
  );
  if (known) return known.communityId;
  const community: Community = {
    ...facts,
    communityId: newId(),
    communityTagIds: [],
    officialCommunityFlag: false,
    subMchid: '',
    isFrozen: false,
    isDismissed: false,
  };
  tables.communities.insert(community);
  found(community, owner);
  return community.communityId;
}

/** What its owner may add once a community is made. */
export function describe(
  community: Community,
  texts: Pick<
    CommunityEditInfo,
    'communityOverview' | 'communityOverviewMediaUrls' | 'communityAnnouncement'
  >,
) {
  checkTexts(texts);
  tables.communities.change(community, {
    communityOverview: texts.communityOverview.trim(),
    communityOverviewImgUrls: texts.communityOverviewMediaUrls.map(withoutHost),
    communityAnnouncement: texts.communityAnnouncement.trim(),
  });
}

export function update(community: Community, record: CommunityEditInfo) {
  const facts = factsIn(record);
  const wasReviewed = community.communityApprovalTypeId === PermissionType.AUDIT;
  const { communityName, communityProfilePictureUrl } = community;
  tables.communities.change(community, facts);
  const isSame =
    communityName === facts.communityName && communityProfilePictureUrl === facts.communityProfilePictureUrl;
  if (!isSame) showRenamed(community);
  if (wasReviewed && facts.communityApprovalTypeId !== PermissionType.AUDIT)
    endReviews(community, '圈子更换了关注方式，请重新关注');
}
