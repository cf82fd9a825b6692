/*
 * Watches the participants for reactions that haven't been poured yet and hands each to one
 * engine, which lives as long as the component. The returned `layerRef` has to be set on an
 * element, or `pour` does nothing.
 */
import { type RefObject, useCallback, useEffect, useRef } from "react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { createReactionPour, type ReactionPour } from "./reaction-pour";

/**
 * Lets the others' reactions rain down over the stage. The person's own doesn't wait for the room: whoever sends it
 * also pours it.
 */
export function useReactionPour(participants: readonly CallParticipant[] | undefined): Readonly<{
  layerRef: RefObject<HTMLDivElement | null>;
  pour(emoji: string): void;
}> {
  const layerRef = useRef<HTMLDivElement>(null);
  const engine = useRef<ReactionPour>(undefined);
  const poured = useRef(new Set<string>());

  // Stays the same function between renders, so the effect below runs again only for new
  // participants.
  const pour = useCallback((emoji: string) => {
    const layer = layerRef.current;
    if (!layer || prefersReducedMotion()) return;
    engine.current ??= createReactionPour();
    engine.current.pour(layer, emoji, readDurationMs(layer, DURATIONS.pop));
  }, []);

  useEffect(() => {
    for (const { isLocal, reaction } of participants ?? []) {
      if (isLocal || !reaction || poured.current.has(reaction.id)) continue;
      // Noted even if `pour` then declines for want of a layer or for less motion, so that an old
      // reaction doesn't rain later.
      poured.current.add(reaction.id);
      pour(reaction.emoji);
    }
  }, [participants, pour]);

  return { layerRef, pour };
}
