import type { LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";

export const PIER_DECK: LandmarkStyle = { colour: "#9C9284" };
export const PROMENADE: LandmarkStyle = { colour: "#CFC4AC" };
/** Planks. */
export const WHARF: LandmarkStyle = { colour: "#A58A68" };
