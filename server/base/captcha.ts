/*
 * Keeps tickets in a table for a limited time and removes one as soon as it is tried.
 */
import { randomBytes } from 'node:crypto';
import { tables } from './store';
import { MINUTE_MS } from './times';

const TICKET_LIFE_MS = 5 * MINUTE_MS;

/** The proof that somebody solved the puzzle. */
export function makeTicket() {
  const ticket = randomBytes(12).toString('hex');
  tables.captchaTickets.insert({ ticket, until: Date.now() + TICKET_LIFE_MS });
  return ticket;
}

/** Each ticket works once. */
export function useTicket(ticket = ''): boolean {
  // An unknown ticket counts as ended at 0, so it fails like one that ran out.
  const isGood = (tables.captchaTickets.find({ ticket })?.until ?? 0) > Date.now();
  tables.captchaTickets.removeWhere({ ticket });
  return isGood;
}
