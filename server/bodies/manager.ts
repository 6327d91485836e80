import type { CommunityAdminBodies, CommunityEditInfo } from '../../src/shared/api/types';
import { flag, latitude, list, longitude, number, type Reads, record, text } from '../base/reads';

const community = record<CommunityEditInfo>({
  communityAnnouncement: text,
  communityApprovalAnswer: text,
  communityApprovalQuestion: text,
  communityApprovalTypeId: number,
  communityBackgroundColor: text,
  communityBackgroundPictureUrl: text,
  communityCity: text,
  communityProvince: text,
  communityId: number,
  communityLatitude: latitude,
  communityLocation: text,
  communityLongitude: longitude,
  communityName: text,
  communityOverview: text,
  communityOverviewMediaUrls: list(text),
  communityProfilePictureUrl: text,
  communityTags: list(record({ rowId: number, tagName: text })),
  communityType: number,
});

export const managerBodies = {
  createCommunity: community,
  updateCommunity: community,
  updateAfterCreateCommunity: record({
    communityId: number,
    communityOverview: text,
    communityOverviewMediaUrls: list(text),
    communityTagIds: list(number),
    communityAnnouncement: text,
  }),
  saveOrUpdateTags: record({ communityId: number, communityTagIdList: list(number) }),
  addBlacklistMember: record({
    blackAuth: number,
    blackDayNum: number,
    blackInfinityTime: flag,
    communityId: number,
    userId: number,
  }),
} satisfies { [Name in keyof CommunityAdminBodies]?: Reads<CommunityAdminBodies[Name]> };
