/*
 * Sends an "Idea Shown" event for ideas on the current screen while the app is visible. The keys
 * already sent live in a ref, so they outlast renders without causing any.
 */
import { useEffect, useRef } from "react";
import type { IdeaSet } from "@/renderer/chat/model/ideas";
import { useIsCurrentScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackEvent } from "@/renderer/design/foundation/analytics/use-track-event";
import { useAppVisible } from "@/renderer/design/foundation/hooks/use-app-visible";
import { type IdeaSurface, ideaEventProperties } from "./idea-event-properties";

/** Reports each idea once that the person could really see. A new `surfaceKey` makes its ideas new ones. */
export function useIdeaShownTracking(
  surfaceKey: string,
  set: IdeaSet,
  shownPositions: readonly number[],
  surface: IdeaSurface,
): void {
  const track = useTrackEvent();
  const isCurrent = useIsCurrentScreen();
  const isSeen = useAppVisible() && isCurrent;
  const reported = useRef(new Set<string>());

  // Without a dependency list this runs after every render, and the set of keys is what prevents
  // repeats.
  useEffect(() => {
    if (!isSeen) return;
    for (const position of shownPositions) {
      const idea = set.ideas[position];
      // Encoding the pair as JSON keeps two different pairs from running together into one key.
      const key = JSON.stringify([surfaceKey, idea?.id]);
      // A position beyond the end of the set has no idea and is skipped without being recorded.
      if (!idea || reported.current.has(key)) continue;
      reported.current.add(key);
      track("Idea Shown", ideaEventProperties(set, idea, position, surface));
    }
  });
}
