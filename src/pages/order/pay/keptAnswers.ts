import type { CustomQuestion } from '@/services/api/types';
import { Storage } from '@/services/storage/Storage';
import { StorageUser } from '@/services/storage/signInState';

/** What the user has answered in sign-up forms, by activity. It goes with the sign-in. */
class KeptAnswers extends Storage {
  private get all() {
    return this.getJson<Record<number, CustomQuestion[]>>(StorageUser.SignUpAnswers) ?? {};
  }

  of(activityId: number): CustomQuestion[] {
    return this.all[activityId] ?? [];
  }

  keep(activityId: number, answers: CustomQuestion[] | undefined) {
    this.set(StorageUser.SignUpAnswers, JSON.stringify({ ...this.all, [activityId]: answers }));
  }

  forget(activityId: number) {
    this.keep(activityId, undefined);
  }
}

export const keptAnswers = new KeptAnswers();
