import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useStore } from "@/renderer/platform/state/use-store";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { ListController } from "./list-controller";

/** The lower edge of a history view, whose last message isn't the chat's newest. */
export type NewerEdge = Readonly<{ status: "idle" | "loading" | "failed"; load(): void; openLatest(): void }>;

export type Paging = Readonly<{
  rows: readonly TranscriptRow[];
  hasOlder?: boolean;
  isLoadingOlder?: boolean;
  onLoadOlder?(): Promise<unknown>;
  /** Present when nothing before these rows could be read, though there may be something. */
  onRetryPast?(): void;
  newer?: NewerEdge;
}>;

const log = createLogger("transcript");

/**
 * Loads pages while the view is near an edge. Returns what asks for an older one again: after a failure that is
 * left to the person's next move upwards.
 */
export function usePaging(list: ListController, paging: Paging): () => void {
  const { rows, hasOlder, isLoadingOlder, onLoadOlder, newer } = paging;
  const { isNearStart, isNearEnd } = useStore(list.status);
  const isInFlight = useRef(false);
  const [mayContinue, setMayContinue] = useState(false);

  const loadOlder = useStableCallback(() => {
    if (!onLoadOlder || !hasOlder || isLoadingOlder || isInFlight.current) return;
    if (!list.status.getSnapshot().isNearStart) return;
    isInFlight.current = true;
    onLoadOlder()
      .finally(() => {
        isInFlight.current = false;
      })
      .then(
        () => setMayContinue(true),
        (error: unknown) => log.warning("Could not load older messages", { error }),
      );
  });

  useEffect(() => {
    if (isNearStart && hasOlder) loadOlder();
  }, [isNearStart, hasOlder, loadOlder]);

  useEffect(() => {
    if (!mayContinue || isLoadingOlder) return;
    // By then the page that came is drawn, and the list knows how far its top is.
    const frame = requestAnimationFrame(() => {
      setMayContinue(false);
      loadOlder();
    });
    return () => cancelAnimationFrame(frame);
  }, [mayContinue, isLoadingOlder, loadOlder]);

  const loadNewer = useStableCallback(() => list.status.getSnapshot().isNearEnd && newer?.load());
  const countAtEdge = newer?.status === "idle" && isNearEnd ? rows.length : undefined;
  useEffect(() => {
    if (countAtEdge === undefined) return;
    const frame = requestAnimationFrame(loadNewer);
    return () => cancelAnimationFrame(frame);
  }, [countAtEdge, loadNewer]);

  return loadOlder;
}
