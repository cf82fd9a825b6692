import { useState } from "react";
import { MEDIA_TILE_STYLES } from "./media-tile-styles";

type Phase = "waiting" | "arriving" | "shown";

export type ClipArrival = Readonly<{
  phase: Phase;
  /** The class of the picture or clip. */
  style: string | undefined;
  /** It has something to show. */
  arrive(): void;
  /** Its animation has ended. */
  settle(): void;
}>;

/** Fades a tile's picture in, unless it is ready from the start. */
export function useClipArrival(isReady: boolean): ClipArrival {
  const [phase, setPhase] = useState<Phase>(isReady ? "shown" : "waiting");
  if (!isReady && phase !== "waiting") setPhase("waiting");
  return {
    phase,
    style: phase === "shown" ? undefined : MEDIA_TILE_STYLES[phase],
    arrive: () => setPhase((now) => (now === "waiting" ? "arriving" : now)),
    settle: () => setPhase("shown"),
  };
}
