/*
 * Steam is a fixed pool of sprites that are launched in turn and used again. `frame` starts a
 * burst when its time has come, lets queued puffs go one by one, and then moves and fades the
 * visible ones by their age. The sprites share one canvas picture but have a material apiece,
 * because opacity and turn differ from puff to puff. Times are compared with the `time` passed in,
 * so it has to run forward.
 */
import { Color, type Scene, Sprite, SpriteMaterial, type Vector3 } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { DINER_COLOURS } from "./colours";

export type SteamPuffs = Readonly<{
  /** `neon` is the sign's brightness. */
  frame(time: number, dt: number, neon: number, emitting?: boolean): void;
  dispose(): void;
}>;

/**
 * A burst averages three puffs every 2.4 s, so with a life of 4.2 s about five are in the air. A
 * run of quick, full bursts can need more than nine, and then the oldest puff is launched again
 * early.
 */
const POOL = 9;
const LIFE_S = 4.2;
const STEAM = new Color("#8E96B4");
const PINK = new Color(DINER_COLOURS.neon);

/** Puffs that rise from here in bursts. `out` is how fast they first leave the wall. */
export function createSteamPuffs(
  scene: Scene,
  origin: Vector3,
  reducedMotion: boolean,
  { scale = 1, out = 0.35 }: Readonly<{ scale?: number; out?: number }> = {},
): SteamPuffs {
  const picture = createCanvasTexture(128, paintPuff);
  const puffs = Array.from({ length: POOL }, () => {
    const material = new SpriteMaterial({ map: picture, transparent: true, depthWrite: false, opacity: 0 });
    material.color.copy(STEAM);
    const sprite = new Sprite(material);
    sprite.visible = false;
    sprite.renderOrder = 2;
    scene.add(sprite);
    return { sprite, material, born: 0, drift: 0, spin: 0 };
  });
  let next = 0;
  let queued = 0;
  let nextBurst = 0.5;
  let nextPuff = 0;

  function launch(time: number): void {
    const puff = puffs[next] as (typeof puffs)[number];
    next = (next + 1) % POOL;
    puff.born = time;
    // Runs from -0.036 to 0.084, so the steam leans toward positive x.
    puff.drift = (Math.random() - 0.3) * 0.12;
    puff.spin = (Math.random() - 0.5) * 0.6;
    puff.sprite.position.copy(origin);
    puff.sprite.visible = true;
  }

  return {
    frame(time, dt, neon, emitting = true) {
      if (reducedMotion) return;
      if (emitting && time > nextBurst) {
        // Two to four puffs. They still leave one by one if `emitting` turns false meanwhile.
        queued = 2 + Math.floor(3 * Math.random());
        nextBurst = time + 1.6 + 1.6 * Math.random();
      }
      if (queued > 0 && time > nextPuff) {
        queued--;
        nextPuff = time + 0.35 * (0.7 + 0.6 * Math.random());
        // Has to come before the loop below, which gives the puff its starting size and zero
        // opacity. Otherwise it would show for a frame with what its last life left behind.
        launch(time);
      }
      for (const { sprite, material, born, drift, spin } of puffs) {
        if (!sprite.visible) continue;
        const age = (time - born) / LIFE_S;
        // An aged puff is hidden before the sums below, since a negative `1 - age` to the power
        // 1.5 is NaN.
        sprite.visible = age < 1;
        if (!sprite.visible) continue;
        sprite.position.x += dt * drift * scale;
        sprite.position.y += dt * (0.25 + 0.2 * age) * scale;
        // The push dies away with age. Over a whole life it adds up to `out * LIFE_S / 4`, about
        // 0.37 with the default 0.35.
        sprite.position.z += dt * out * (1 - age) ** 3;
        sprite.scale.setScalar((0.2 + 0.65 * Math.sqrt(age)) * scale);
        material.rotation += dt * spin;
        // Fades in over the first sixth of its life, 0.7 s, and thins out from there to nothing.
        material.opacity = 0.32 * Math.min(1, 6 * age) * (1 - age) ** 1.5;
        material.color.copy(STEAM).lerp(PINK, 0.12 * neon);
      }
    },
    dispose() {
      for (const { sprite, material } of puffs) {
        scene.remove(sprite);
        material.dispose();
      }
      picture.dispose();
    },
  };
}

function paintPuff(context: CanvasRenderingContext2D): void {
  context.fillStyle = "rgba(255,255,255,0.55)";
  context.beginPath();
  for (const [x, y, radius] of [
    [64, 74, 40],
    [42, 64, 26],
    [86, 60, 28],
    [62, 44, 24],
  ] as const) {
    // Starts a new subpath, or a line would join this circle to the last. One fill for the four
    // circles keeps their overlaps from growing denser.
    context.moveTo(x + radius, y);
    context.arc(x, y, radius, 0, 2 * Math.PI);
  }
  context.fill();
  context.fillStyle = "rgba(255,255,255,0.3)";
  context.beginPath();
  context.arc(58, 56, 18, 0, 2 * Math.PI);
  context.fill();
}
