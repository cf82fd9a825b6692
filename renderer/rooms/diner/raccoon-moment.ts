import type { Vector3 } from "three";
import type { RaccoonPose } from "./raccoon-pose";

export type RaccoonFrame = Readonly<{
  time: number;
  dt: number;
  /** Whether the person holds the floor, and how loud they are. */
  talking: boolean;
  level: number;
  camera: Vector3;
  signDark: boolean;
  /** The sign's brightness. */
  neon: number;
  /** Where the one who speaks sits. */
  speaker: Vector3 | undefined;
  handRaised: boolean;
  /** Seconds since anybody held the floor. */
  quiet: number;
}>;

/** What a raccoon's parts go by in one frame. Written afresh each time. */
export type RaccoonMoment = {
  pose: RaccoonPose;
  /** Seconds in this pose. */
  lasted: number;
  /** Which way it faces, and which way the camera is. */
  heading: number;
  cameraward: number;
  /** Each from 0 to 1: its voice, how far it is into talking, reaching, washing, and a yawn. */
  voice: number;
  talk: number;
  reach: number;
  wash: number;
  yawn: number;
};
