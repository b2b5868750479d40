/** What stands behind the number: "1 Ticket", "2 Tickets". */
export function nameOfTickets(count: number, texts: Record<'ticket' | 'tickets', string>): string {
  return count === 1 ? texts.ticket : texts.tickets;
}
