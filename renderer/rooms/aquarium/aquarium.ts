import type { BufferGeometry, Scene, Texture } from "three";
import type { RoomFaces } from "@/renderer/rooms/engine/room";
import type { BubblePool } from "./bubble-pool";
import type { TankCamera } from "./tank-camera";
import type { Obstacle } from "./tank-measures";
import type { Water } from "./water";

/** What people's fish find in the room. */
export type Aquarium = Readonly<{
  scene: Scene;
  faces: RoomFaces;
  reducedMotion: boolean;
  view: Pick<TankCamera, "swimBounds" | "spread">;
  water: Water;
  markings: Texture;
  /** What all face bubbles are drawn on. */
  quad: BufferGeometry;
  bubbles: Pick<BubblePool, "emit">;
  obstacles: readonly Obstacle[];
}>;
