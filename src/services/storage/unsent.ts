import type { CustomQuestion, InspectTicketStep } from '@/shared/api/types';
import { Storage } from './Storage';
import { StorageUser } from './signInState';

interface Comment {
  text: string;
  /** Whom it mentions. */
  users: { userId: number }[];
  /** The comment that it answers. */
  target?: object | null;
}

interface Written {
  /** The answers in the sign-up form. */
  signUp: CustomQuestion[];
  /** The answer that is to bring a conditional deposit back. */
  task: Pick<InspectTicketStep, 'committedNum' | 'contentWord' | 'contentImg'>;
  /** Why the money should come back. */
  refund: string;
  postComment: Comment;
  articleComment: Comment;
}

/** What the user has written about an activity, a post or an article without sending it. It goes with the sign-in. */
class Unsent extends Storage {
  private get all() {
    return this.getJson<Record<string, unknown>>(StorageUser.Unsent) ?? {};
  }

  of<Form extends keyof Written>(form: Form, id: number) {
    return this.all[`${form}${id}`] as Written[Form] | undefined;
  }

  keep<Form extends keyof Written>(form: Form, id: number, written: Written[Form]) {
    this.set(StorageUser.Unsent, JSON.stringify({ ...this.all, [`${form}${id}`]: written }));
  }

  forget(form: keyof Written, id: number) {
    const { [`${form}${id}`]: _sent, ...others } = this.all;
    this.set(StorageUser.Unsent, JSON.stringify(others));
  }
}

export const unsent = new Unsent();
