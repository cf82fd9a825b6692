import { Vector3 } from "three";

/** Across the galaxy's plane, in the room. Its gas and most of its stars lie around it. */
export const GALAXY_AXIS = new Vector3(-0.05, 0.89, 0.46).normalize();
