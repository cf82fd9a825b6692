import { type RefObject, useLayoutEffect, useRef } from "react";
import type { Reaction } from "@/renderer/chat/model/message";
import { stripVariationSelectors } from "@/renderer/design/composites/menus/emoji/strip-variation-selectors";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { playReactionBurst } from "./reaction-burst";

/** The particles leave as the badge reaches its full size. */
const BURST_DELAY_MS = 80;

/** A new reaction pops the badge in `holder` and bursts in its colour. One that goes only nudges what is left. */
export function useBadgeMotion(holder: RefObject<HTMLElement | null>, reactions: readonly Reaction[]): void {
  const previous = useRef(reactions);
  const stopBurst = useRef<() => void>(undefined);

  useLayoutEffect(() => {
    const before = previous.current;
    previous.current = reactions;
    if (before === reactions) return;

    const badge = holder.current?.querySelector("button");
    if (!badge) return stopBurst.current?.();
    const known = new Set(before.map(identityOf));
    const added = reactions.findLast((reaction) => !known.has(identityOf(reaction)));
    if (added && readDurationMs(badge, DURATIONS.pop) > 0) {
      stopBurst.current?.();
      stopBurst.current = playReactionBurst(badge, added.reaction, BURST_DELAY_MS);
      badge.animate(
        { scale: [before.length === 0 ? 0 : 0.7, 1] },
        { ...motionTimingOf(badge), easing: EASINGS.pop },
      );
    } else if (reactions.length < before.length) {
      const timing = motionTimingOf(badge);
      for (const part of badge.children) part.animate({ scale: [0.7, 1], opacity: [0.4, 1] }, timing);
    }
  }, [holder, reactions]);

  useLayoutEffect(() => () => stopBurst.current?.(), []);
}

function identityOf({ userId, reaction }: Reaction): string {
  return `${userId} ${stripVariationSelectors(reaction)}`;
}
