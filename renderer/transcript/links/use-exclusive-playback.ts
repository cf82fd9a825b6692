import { type RefObject, use, useEffect, useId } from "react";
import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { HoldStillContext } from "@/renderer/transcript/transcript-contexts";

const currentPlayer = createObservableValue<string | undefined>(undefined);

/** Lets one embedded player of the page play at a time, and none unseen. */
export function useExclusivePlayback(
  element: RefObject<Element | null>,
): Readonly<{ playing: boolean; play(): void }> {
  const id = useId();
  const holdStill = use(HoldStillContext);
  const playing = useStorePart(currentPlayer, (current) => current === id);

  useEffect(() => {
    if (!playing || !element.current) return;
    const stop = () => {
      if (currentPlayer.getSnapshot() === id) currentPlayer.set(undefined);
    };
    // While the player fills the screen, its place in the transcript says nothing.
    const stopWatching = watchInView(
      element.current,
      (isInView) => isInView || document.fullscreenElement || stop(),
    );
    return () => {
      stopWatching();
      stop();
    };
  }, [playing, element, id]);

  function play() {
    // New messages would push it out of view, and so end it.
    holdStill();
    currentPlayer.set(id);
  }

  return { playing, play };
}
