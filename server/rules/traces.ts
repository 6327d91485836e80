import { MembershipStatus } from '../../src/shared/api/types';
import { removePrivatePictures } from '../base/files';
import { nobody, tables } from '../base/store';
import type { User } from '../base/tables';
import { isAllOver } from './rows';

/** Somebody's number goes from what they organise, unless an activity to come has no other. */
function removeContacts({ userId, mobilePhone }: User) {
  const owned = tables.memberships.where({ userId, membershipStatusId: MembershipStatus.OWNER });
  const ownIds = new Set(owned.map(({ communityId }) => communityId));
  for (const group of tables.activityGroups.all()) {
    // Nobody answers for a community without its owner.
    const isOwn = ownIds.has(group.communityId);
    const others = group.contacts.filter(({ concatNum }) => !isOwn && concatNum !== mobilePhone);
    if (others.length === group.contacts.length) continue;
    if (isOwn || others.length > 0 || isAllOver(group))
      tables.activityGroups.change(group, { contacts: others });
  }
  for (const communityId of ownIds) tables.drafts.removeWhere({ communityId });
}

/** What others keep of somebody whose account ends no longer tells who it was. */
export function removeTraces(user: User) {
  const { userId, userNick } = user;
  removeContacts(user);
  // The bank card stays: the money of the last activities is still on its way to it.
  const applyments = tables.applyments.all().filter(({ applicantId }) => applicantId === userId);
  tables.applyments.remove(...applyments);
  removePrivatePictures(userId);
  for (const purchase of tables.purchases.where({ userId }))
    tables.purchases.change(purchase, { answers: [] });
  for (const notice of tables.notices.all())
    if (notice.actorId === userId) {
      const messageTitle = notice.messageTitle.replace(userNick, nobody.userNick);
      tables.notices.change(notice, { messageTitle });
    }
}
