/*
 * Shows short bursts of smoke from a fixed pool, so nothing is created while the room runs. `puff`
 * only notes a place and a start time; `frame` then works out every sprite from the age of its
 * puff. Both must be given times from the same clock.
 */
import { Group, type Scene, Sprite, SpriteMaterial, Vector3 } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { unitHash } from "./unit-hash";

export type SmokePuffs = Readonly<{
  puff(at: Vector3, time: number): void;
  frame(time: number): void;
  dispose(): void;
}>;

const PUFFS = 4;
const SPRITES = 7;
const LASTS_S = 0.9;

/** Where people come and go. With more than four at once, the oldest puff moves on to the newest. */
export function createSmokePuffs(scene: Scene, reducedMotion: boolean): SmokePuffs {
  const texture = createCanvasTexture(64, drawBall);
  // The sprites of one puff share a material, so one opacity fades them together, while each puff
  // has its own and fades alone.
  const puffs = Array.from({ length: PUFFS }, () => {
    const material = new SpriteMaterial({
      map: texture,
      color: "#D4DCF2",
      transparent: true,
      depthWrite: false,
      opacity: 0,
    });
    const group = new Group();
    group.visible = false;
    for (let index = 0; index < SPRITES; index++) group.add(new Sprite(material));
    scene.add(group);
    // A start in the endless past makes the age infinite, so an unused puff stays hidden.
    return { group, material, at: new Vector3(), start: Number.NEGATIVE_INFINITY };
  });
  let next = 0;

  return {
    puff(at, time) {
      const puff = puffs[next] as (typeof puffs)[number];
      next = (next + 1) % PUFFS;
      puff.start = time;
      // Copied, so the caller may go on using its vector.
      puff.at.copy(at);
    },
    frame(time) {
      for (const { group, material, at, start } of puffs) {
        const way = (time - start) / LASTS_S;
        group.visible = way >= 0 && way < 1;
        if (!group.visible) continue;
        // Halfway through, at 0.45 seconds, this is 0.85 * 0.35, or about 0.3.
        material.opacity = 0.85 * (1 - way) ** 1.5;
        for (const [index, sprite] of group.children.entries()) {
          const angle = (2 * Math.PI * index) / SPRITES + 0.6 * unitHash(index);
          // With reduced motion the ring does not burst outward, though it still rises, grows and
          // fades.
          const spread = reducedMotion ? 0.35 : 0.15 + 0.55 * Math.sqrt(way);
          const radius = spread * (0.8 + 0.4 * unitHash(index + 9));
          sprite.position.set(
            at.x + radius * Math.cos(angle),
            at.y + 0.35 + 0.8 * radius * Math.sin(angle) + 0.3 * way,
            at.z + 0.3,
          );
          sprite.scale.setScalar(0.35 + 0.35 * way + 0.15 * unitHash(index + 3));
        }
      }
    },
    dispose() {
      for (const { group, material } of puffs) {
        scene.remove(group);
        material.dispose();
      }
      texture.dispose();
    },
  };
}

/** Soft, and lit from the upper left. */
function drawBall(context: CanvasRenderingContext2D): void {
  // The bright spot lies off the middle, and the light is gone at radius 30, inside the 64 pixel
  // square, so no straight edge shows.
  const light = context.createRadialGradient(28, 26, 2, 32, 32, 30);
  light.addColorStop(0, "rgba(240,244,255,1)");
  light.addColorStop(0.6, "rgba(206,216,240,0.85)");
  light.addColorStop(1, "rgba(190,200,230,0)");
  context.fillStyle = light;
  context.fillRect(0, 0, 64, 64);
}
