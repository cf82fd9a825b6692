import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { RoomId } from "@/renderer/calls/records/call-rooms";
import type { RoomEntry } from "@/renderer/calls/screen/room-catalogue";

/** A drawn room on the call's screen. One that opens afresh is another view. */
export type RoomView = Readonly<{
  key: string;
  room: RoomEntry;
  /** Until it stands, it is drawn unseen. */
  isShown: boolean;
  onStands(): void;
  /** It can't be shown, or not any longer. */
  onFailed(): void;
  reopen(): void;
}>;

type Wanted = Readonly<{ id: RoomId; room: RoomEntry | undefined; onFailed(): void }>;

const log = createLogger("group-call-room");

/** The room that shows and, while another one is wanted, that one. It takes the first one's place once it stands. */
export function useRoomViews({ id, room, onFailed }: Wanted) {
  const [opens, setOpens] = useState(0);
  const [last, setStanding] = useState<Pick<RoomView, "key" | "room">>();
  const standing = room && last;
  if (standing !== last) setStanding(standing);
  if (!room) return { scene: undefined, views: [] };

  const wanted = { key: `${id}-${opens}`, room };
  const drawn = standing && standing.key !== wanted.key ? [standing, wanted] : [wanted];
  const views = drawn.map(
    (view): RoomView => ({
      ...view,
      isShown: view.key === standing?.key,
      onStands: () => setStanding(view),
      onFailed: () => (view === wanted ? onFailed() : setStanding(undefined)),
      reopen() {
        log.info("A group call's room opens afresh", { metadata: { opens: opens + 1 } });
        setOpens(opens + 1);
      },
    }),
  );
  return { scene: standing?.room, views };
}
