import { LandmarkFinish, LandmarkGlow, type LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";

export const PIER_DECK: LandmarkStyle = { colour: "#9C9284" };
export const PROMENADE: LandmarkStyle = { colour: "#CFC4AC" };
/** Planks. */
export const WHARF: LandmarkStyle = { colour: "#A58A68" };

/** A door or window that fills its panel, and is lit from inside at night. */
export const OPENING: LandmarkStyle = {
  colour: "#4C4842",
  finish: LandmarkFinish.Arcade,
  params: [64, 64, 64, 0],
  glow: LandmarkGlow.Lit,
};
