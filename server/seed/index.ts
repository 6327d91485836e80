import { emptyTables, type Tables } from '../base/tables';
import { seedActivities } from './activities';
import { seedArticles } from './articles';
import { seedChats } from './chats';
import { seedCommunities } from './communities';
import { seedDrafts } from './drafts';
import { seedMerchants } from './merchants';
import { seedNotices } from './notices';
import { seedPeople } from './people';
import { seedPosts } from './posts';
import { seedSales } from './sales';
import { seedTalk } from './talk';

/** The first state of the world. All its times count from now. */
export function seed(): Tables {
  const tables = emptyTables();
  seedPeople(tables);
  seedCommunities(tables);
  seedMerchants(tables);
  seedActivities(tables);
  seedSales(tables);
  seedDrafts(tables);
  seedTalk(tables);
  seedPosts(tables);
  seedArticles(tables);
  seedChats(tables);
  seedNotices(tables);
  return tables;
}
