import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { reviseMessage } from "@/stand-ins/service/chat/message-actions";
import type { ThreadRecord } from "@/stand-ins/service/chat/records";

type Reservation = { readonly id: string; [field: string]: unknown };

/** Lets every card that shows a reservation go on with it, so that none offers what is over. */
export function changeReservation(
  state: ChatState,
  thread: ThreadRecord,
  id: string,
  change: Readonly<Record<string, unknown>>,
): void {
  for (const message of thread.messages) {
    const shown = message.blocks.flatMap(({ content }) => {
      const { reservations = [] } = (content ?? {}) as { reservations?: readonly Reservation[] };
      return reservations.filter((reservation) => reservation.id === id);
    });
    if (shown.length === 0) continue;
    for (const reservation of shown) Object.assign(reservation, change);
    reviseMessage(state, thread, message);
  }
}
