/*
 * Runs a gust of wind on a timer and blows seven leaves across while it lasts. Each frame works
 * out how far the gust has come, sets the wind from that, and moves the leaves; wind() just gives
 * back the latest value, so frame should run first. With reduced motion the leaves stay hidden and
 * the wind stays 0.
 */
import { Group, MathUtils, type Scene } from "three";
import type { InkKit } from "./ink-kit";
import { groundHeight } from "./places";
import { unitHash } from "./unit-hash";

export type LeafGusts = Readonly<{
  /** From 0 to 1. Flames and lanterns lean with it. */
  wind(): number;
  /** `reach` is how far to both sides of the fire the leaves travel. */
  frame(time: number, reach: number): void;
  dispose(): void;
}>;

/**
 * In seconds. The rest is counted from the frame that finds the gust over.
 */
const GUST = { first: 24, lasts: 5.5, restAtLeast: 28, restMore: 20 };
const COLOURS = ["#D9823F", "#B9583A", "#E3A94E", "#9C6A3C"];
const LEAVES = 7;
const CROSSING_S = 4.5;

/** Now and then the wind blows leaves across the front. */
export function createLeafGusts(scene: Scene, ink: InkKit, reducedMotion: boolean): LeafGusts {
  const group = new Group();
  const paints = COLOURS.map((colour) => ink.paint(colour));
  const leaves = Array.from({ length: LEAVES }, (_, index) => {
    const paint = paints[index % paints.length] as (typeof paints)[number];
    const leaf = ink.part(group, ink.pieces.ball, paint, { size: [0.075, 0.014, 0.045] });
    leaf.visible = false;
    return {
      leaf,
      z: 1.5 + 1.6 * unitHash(index + 400),
      delay: 0.9 * unitHash(index + 410),
      hops: 2.5 + 2 * unitHash(index + 420),
      spin: 14 * (unitHash(index + 430) - 0.5),
    };
  });
  scene.add(group);
  let gusts = 0;
  let start = GUST.first;
  let wind = 0;

  return {
    wind: () => wind,
    frame(time, reach) {
      if (reducedMotion) return;
      const way = (time - start) / GUST.lasts;
      if (way > 1) {
        gusts++;
        start = time + GUST.restAtLeast + GUST.restMore * unitHash(gusts + 7);
      }
      // Swells to 1 halfway and dies away again. A negative base would give NaN under this power,
      // hence the maximum.
      wind = way >= 0 && way <= 1 ? Math.max(0, Math.sin(Math.PI * way)) ** 1.5 : 0;
      for (const { leaf, z, delay, hops, spin } of leaves) {
        // Each leaf's own way from 0 to 1. One with a delay of 0.9 is across after 5.4 seconds,
        // just inside the gust's 5.5.
        const across = (GUST.lasts * way - delay) / CROSSING_S;
        leaf.visible = across > 0 && across < 1;
        if (!leaf.visible) continue;
        const x = reach * (2 * MathUtils.smoothstep(across, 0, 1) - 1);
        const hop = 0.32 * (1 - 0.4 * across) * Math.abs(Math.sin(Math.PI * across * hops));
        leaf.position.set(x, groundHeight(x, z) + 0.04 + hop, z);
        leaf.rotation.set(time * spin, 0.6 * time * spin, 0.8 * Math.sin(9 * time + spin));
      }
    },
    dispose() {
      scene.remove(group);
      ink.release(group);
    },
  };
}
