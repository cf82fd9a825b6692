import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import type { MessageRecord, ThreadRecord } from "@/stand-ins/service/chat/records";

type Reservation = { readonly id: string; [field: string]: unknown };

/** Lets every card that shows a reservation go on with it, so that none offers what is over. */
export function changeReservation(
  state: ChatState,
  thread: ThreadRecord,
  id: string,
  change: Readonly<Record<string, unknown>>,
): void {
  for (const message of thread.messages) {
    const shown = reservationsIn(message).filter((reservation) => reservation.id === id);
    if (shown.length === 0) continue;
    for (const reservation of shown) Object.assign(reservation, change);
    reviseMessage(state, thread, message);
  }
}

/** As the latest card says it, which may have been written anew. */
export function findReservation(thread: ThreadRecord, id: string): Reservation | undefined {
  return thread.messages.flatMap(reservationsIn).findLast((reservation) => reservation.id === id);
}

function reservationsIn({ blocks }: MessageRecord): readonly Reservation[] {
  return blocks.flatMap(({ content }) => {
    const { reservations = [] } = (content ?? {}) as { reservations?: readonly Reservation[] };
    return reservations;
  });
}
