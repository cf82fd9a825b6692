import { Scene, Vector3, type WebGLRenderer } from "three";
import { expect, onTestFinished } from "vitest";
import { peopleOnceSized } from "@/renderer/rooms/engine/people-once-sized";
import type { Room, RoomBuilder } from "@/renderer/rooms/engine/room";
import { createRoomFaces } from "@/renderer/rooms/engine/room-faces";
import { STEP_S } from "./stepped-clock";

type Options = Readonly<{ width?: number; height?: number; reducedMotion?: boolean }>;

export type UndrawnRoom = Readonly<{
  room: Room;
  scene: Scene;
  /** These people hold the floor meanwhile, and are heard. */
  step(seconds: number, floor?: readonly string[]): void;
  /** Where somebody's name belongs, in CSS pixels from the left and from the top. */
  labelOf(id: string): Readonly<{ x: number; y: number }> | undefined;
}>;

/** The bands that a call's own controls cover. */
export const CALL_INSETS = { top: 64, bottom: 124 };

/** Builds a room for a test of its rules, without a graphics card. It has to leave an empty scene behind. */
export async function buildUndrawn(
  build: RoomBuilder,
  { width = 1280, height = 800, reducedMotion = false }: Options = {},
): Promise<UndrawnRoom> {
  const scene = new Scene();
  const faces = createRoomFaces(document.body);
  const built = await build({
    renderer: { getPixelRatio: () => 1, capabilities: { getMaxAnisotropy: () => 1 } } as WebGLRenderer,
    scene,
    reducedMotion,
    faces,
    reopen() {},
    signal: new AbortController().signal,
  });
  const room = peopleOnceSized(built);
  onTestFinished(() => {
    room.dispose();
    expect(scene.children).toEqual([]);
    faces.dispose();
  });
  room.resize(width, height, CALL_INSETS);
  let time = 0;
  return {
    room,
    scene,
    step(seconds, floor = []) {
      for (let left = Math.round(seconds / STEP_S); left > 0; left--) {
        time += STEP_S;
        room.frame({ time, dt: STEP_S, floor, reacted: [], level: (id) => (floor.includes(id) ? 0.5 : 0) });
      }
    },
    labelOf(id) {
      const point = new Vector3();
      if (!room.labelAt(id, point)) return undefined;
      room.camera.updateMatrixWorld();
      point.project(room.camera);
      return { x: ((point.x + 1) / 2) * width, y: ((1 - point.y) / 2) * height };
    },
  };
}
