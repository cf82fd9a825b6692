/*
 * Dresses the given nodes in the underwater materials, turns named marks into obstacles and a
 * place for bubbles, and animates the lid of the chest. What it returns keeps one clock: `tick`
 * stores the time, and `peek` and `celebrate` only set deadlines counted from it. Nothing is seen
 * of either until the next `tick`, which turns the deadlines into an angle, bubbles, light and
 * glowing gold. Without a lid or a mouth, `tick` stores the time and does no more.
 */
import { type Object3D, PointLight, Vector3 } from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { BubblePool } from "./bubble-pool";
import { createTankMaterials, type TankTextures } from "./tank-materials";
import type { Obstacle } from "./tank-measures";
import type { Water } from "./water";

/** Turns of the chest's lid. It opens as they fall. */
const LID = { angle: -0.62, peek: -0.3, wide: -0.95, ajar: -0.12 } as const;
const LID_SPRING = { duration: 0.6, bounce: 0.35 };
const OPEN_S = 1.7;
const FIRST_OPENING_S = 4.2;
/** After a peek, at least this long. */
const REST_S = 2;
const BUBBLES = { opening: 16, celebration: 70 } as const;
const UNLIT = ["Sand", "Sway"];

/** Gives the model's scenery the room's materials, reads its marks, and works the chest. */
export function setUpTank(
  nodes: readonly Object3D[],
  water: Water,
  textures: TankTextures,
  reducedMotion: boolean,
) {
  const materials = createTankMaterials(water, textures);
  for (const node of nodes) dress(node, materials);

  const chest = nodes.find(({ name }) => name === "Chest");
  const lid = chest?.getObjectByName("ChestLid");
  const mouth = chest?.getObjectByName("ChestMouth");
  const opening = new Vector3();
  const light = new PointLight("#FFB347", 0, 3.2, 1.6);
  if (chest && mouth) {
    chest.updateWorldMatrix(true, true);
    mouth.getWorldPosition(opening);
    light.position.copy(opening);
    chest.parent?.add(light);
  }

  // With reduced motion the lid stays ajar at -0.12, so a little light still comes out: 0.12 /
  // 0.62 is about 0.19 open, an intensity near 0.46.
  const rest = reducedMotion ? LID.ajar : 0;
  const spring = springMaker(reducedMotion).spring(LID_SPRING, rest);
  const from = new Vector3();
  let now = 0;
  let nextOpening = FIRST_OPENING_S;
  let openUntil = 0;
  let peekUntil = 0;
  let celebrateUntil = 0;
  let bubblesLeft = 0;

  function chooseAngle(time: number): number {
    if (time > nextOpening && time > peekUntil) {
      openUntil = time + OPEN_S;
      // Counted from the start of this opening, so 7 to 13 seconds minus the 1.7 it stays open
      // leave at least 5.3 closed.
      nextOpening = time + 7 + 6 * Math.random();
      bubblesLeft = BUBBLES.opening;
    }
    // The order is the precedence: a celebration beats a peek, and a peek beats an ordinary
    // opening.
    if (time < celebrateUntil) return LID.wide;
    if (time < peekUntil) return LID.peek;
    return time < openUntil ? LID.angle : rest;
  }

  function bubble(time: number, dt: number, angle: number, bubbles: BubblePool): void {
    const rate = time < celebrateUntil ? 70 : 30;
    // The chance grows with `dt`, which keeps the average rate alike at different frame rates: at
    // 30 a second and 1/60 s it is one half. Angles are negative, so `>=` means less than half
    // open. At most one bubble leaves in a frame.
    if (bubblesLeft === 0 || angle >= LID.angle / 2 || Math.random() >= dt * rate) return;
    bubblesLeft -= 1;
    from.set((Math.random() - 0.5) * 0.6, 0, (Math.random() - 0.5) * 0.3).add(opening);
    bubbles.emit(from, 0.035 + 0.07 * Math.random(), 0.3);
  }

  return {
    obstacles: nodes.filter(({ name }) => name.startsWith("Avoid_")).map(toObstacle),
    bubbler: nodes.find(({ name }) => name === "Bubbler")?.getWorldPosition(new Vector3()) ?? new Vector3(),
    chest,
    /** How far the lid is turned. */
    get lid() {
      return lid?.rotation.x ?? 0;
    },
    peek(seconds: number): void {
      peekUntil = now + seconds;
      nextOpening = Math.max(nextOpening, peekUntil + REST_S);
      // Cuts short an opening under way, so that the lid closes once the peek is over.
      openUntil = 0;
    },
    celebrate(seconds: number): void {
      celebrateUntil = now + seconds;
      bubblesLeft = reducedMotion ? 0 : BUBBLES.celebration;
    },
    tick(time: number, dt: number, bubbles: BubblePool): void {
      now = time;
      if (!lid || !mouth) return;
      const target = reducedMotion ? rest : chooseAngle(time);
      if (!reducedMotion) bubble(time, dt, lid.rotation.x, bubbles);
      lid.rotation.x = spring.step(target, dt);
      // Both angles are negative, so their ratio is positive. Wide open gives 0.95 / 0.62, about
      // 1.53, which is capped at 1.5; a celebration adds 1, for an intensity of 6.
      const open = Math.min(1.5, Math.max(0, lid.rotation.x / LID.angle));
      const glow = open + (time < celebrateUntil ? 1 : 0);
      light.intensity = 2.4 * glow;
      const gold = materials.get("Gold");
      if (gold) gold.emissiveIntensity = 0.5 + 1.6 * glow;
    },
    dispose() {
      light.removeFromParent();
      light.dispose();
      materials.dispose();
    },
  };
}

function dress(node: Object3D, materials: ReturnType<typeof createTankMaterials>): void {
  node.traverse((part) => {
    if (!isMesh(part) || Array.isArray(part.material)) return;
    const material = materials.replacementOf(part.material);
    if (!material) return;
    // The old material is let go only once a replacement is found; a mesh without one keeps its
    // own.
    part.material.dispose();
    part.material = material;
    part.castShadow = !UNLIT.includes(material.name);
    part.receiveShadow = true;
  });
}

function toObstacle(mark: Object3D): Obstacle {
  // Only the x scale is read, so a mark has to be scaled evenly to stand for a ball.
  return { centre: mark.getWorldPosition(new Vector3()), radius: mark.scale.x };
}
