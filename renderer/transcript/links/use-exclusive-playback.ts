import { type RefObject, use, useEffect, useState } from "react";
import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { silenceOthers } from "@/renderer/transcript/media/video-playback";
import { HoldStillContext } from "@/renderer/transcript/transcript-contexts";

/** Lets an embedded player play while it is in view and nothing else begins to be heard. */
export function useExclusivePlayback(
  element: RefObject<Element | null>,
): Readonly<{ playing: boolean; play(): void }> {
  const holdStill = use(HoldStillContext);
  const [playing, setPlaying] = useState(false);
  // Nobody can pause it from outside its frame.
  const [player] = useState(() => ({ pause: () => setPlaying(false) }));

  useEffect(() => {
    if (!playing || !element.current) return;
    // While the player fills the screen, its place in the transcript says nothing.
    return watchInView(
      element.current,
      (isInView) => isInView || document.fullscreenElement || player.pause(),
    );
  }, [playing, element, player]);

  function play() {
    // New messages would push it out of view, and so end it.
    holdStill();
    silenceOthers(player);
    setPlaying(true);
  }

  return { playing, play };
}
