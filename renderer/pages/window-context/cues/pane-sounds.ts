import { createContext, use } from "react";
import type { CuePlayer } from "./cue-player";

const SILENT_PLAYER: CuePlayer = () => () => {};

export const PaneSoundsContext = createContext(SILENT_PLAYER);

/** The window's cue player. Outside the signed-in window it plays nothing. */
export function usePaneSounds(): CuePlayer {
  return use(PaneSoundsContext);
}
