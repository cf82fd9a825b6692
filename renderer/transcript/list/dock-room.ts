import { createRideAnimator, type RideAnimator } from "@/renderer/transcript/motion/ride-animator";

/**
 * The room that the list leaves for the dock. A send empties the composer a few frames before its row is there, and a
 * follower would drop by the one and rise again by the other. So what the dock gives up goes to a new row first.
 */
export type DockRoom = Readonly<{
  /** The dock's height and what is still kept of an earlier one. `follower` is the scroller, while it follows its end. */
  measure(dockHeight: number, follower: Element | null): number;
  /** Lets a new row have what is kept, and answers how much of the row that leaves over. */
  fill(rowHeight: number): number;
  stop(): void;
}>;

/** Room that no row has come for by then closes. */
const KEPT_MS = 150;

export function createDockRoom(ride: RideAnimator, onFrame: () => void): DockRoom {
  const kept = createRideAnimator();
  let height = 0;
  let shrinks = 0;

  function keep(room: number, scroller: Element) {
    const left = room - ride.shorten(room);
    const step = () => {
      onFrame();
      return true;
    };
    const delay = kept.remaining() > 0 ? 0 : KEPT_MS;
    if (left > 0) void kept.add(String(++shrinks), left, scroller, step, delay);
  }

  return {
    measure(dockHeight, follower) {
      if (dockHeight > height) kept.shorten(dockHeight - height);
      else if (dockHeight < height && follower) keep(height - dockHeight, follower);
      height = dockHeight;
      return height + kept.remaining();
    },
    fill: (rowHeight) => rowHeight - kept.shorten(rowHeight),
    stop: kept.stop,
  };
}
