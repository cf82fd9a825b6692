import { type RefObject, useEffect, useId } from "react";
import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";

const currentPlayer = createObservableValue<string | undefined>(undefined);

/** Lets one embedded player of the page play at a time, and none unseen. */
export function useExclusivePlayback(
  element: RefObject<Element | null>,
): Readonly<{ playing: boolean; play(): void }> {
  const id = useId();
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

  return { playing, play: () => currentPlayer.set(id) };
}
