import { Storage } from '@/services/storage/Storage';
import { StorageUser } from '@/services/storage/signInState';
import type { CustomQuestion, InspectTicketStep } from '@/shared/api/types';

interface Written {
  /** The answers in the sign-up form. */
  signUp: CustomQuestion[];
  /** The answer that is to bring a conditional deposit back. */
  task: Pick<InspectTicketStep, 'committedNum' | 'contentWord' | 'contentImg'>;
  /** Why the money should come back. */
  refund: string;
}

/** What the user has written about an activity without sending it, for each form. It goes with the sign-in. */
class Unsent extends Storage {
  private get all() {
    return this.getJson<Record<string, unknown>>(StorageUser.Unsent) ?? {};
  }

  of<Form extends keyof Written>(form: Form, activityId: number) {
    return this.all[`${form}${activityId}`] as Written[Form] | undefined;
  }

  keep<Form extends keyof Written>(form: Form, activityId: number, written: Written[Form]) {
    this.set(StorageUser.Unsent, JSON.stringify({ ...this.all, [`${form}${activityId}`]: written }));
  }

  forget(form: keyof Written, activityId: number) {
    const { [`${form}${activityId}`]: _sent, ...others } = this.all;
    this.set(StorageUser.Unsent, JSON.stringify(others));
  }
}

export const unsent = new Unsent();
