import { randomBytes } from 'node:crypto';

const TICKET_LIFE_MS = 5 * 60_000;

const tickets = new Map<string, number>();

/** The proof that somebody solved the puzzle. */
export function makeTicket() {
  const ticket = randomBytes(12).toString('hex');
  tickets.set(ticket, Date.now() + TICKET_LIFE_MS);
  return ticket;
}

/** Each ticket works once. */
export function useTicket(ticket = ''): boolean {
  const until = tickets.get(ticket) ?? 0;
  tickets.delete(ticket);
  return until > Date.now();
}
