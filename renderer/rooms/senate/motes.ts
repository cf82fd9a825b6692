import { AdditiveBlending, BufferAttribute, BufferGeometry, Points, PointsMaterial, type Scene } from "three";
import { addDrawn } from "@/renderer/rooms/engine/scene-mesh";
import { radialGradient } from "./light-in-air";

const COUNT = 520;
/** So many float in the column's light. */
const IN_COLUMN = 312;
const CEILING = 14;

export type Motes = Readonly<{ drift(time: number): void; dispose(): void }>;

/** Dust that rises through the chamber's air. */
export function createMotes(scene: Scene, reducedMotion: boolean): Motes {
  const motes = Array.from({ length: COUNT }, (_, index) => {
    const angle = Math.random() * 2 * Math.PI;
    return index < IN_COLUMN
      ? { angle, radius: Math.sqrt(Math.random()) * 3.2, height: 0.3 + 14 * Math.random() }
      : { angle, radius: 2 + 9 * Math.random(), height: 0.3 + 9 * Math.random() };
  });
  const positions = new BufferAttribute(new Float32Array(3 * COUNT), 3);
  const sprite = radialGradient(64, [
    [0, "rgb(255 255 255 / 1)"],
    [0.4, "rgb(255 255 255 / 0.35)"],
    [1, "rgb(255 255 255 / 0)"],
  ]);
  const material = new PointsMaterial({
    size: 2.4,
    sizeAttenuation: false,
    color: "#BFD3F2",
    map: sprite,
    transparent: true,
    opacity: 0.32,
    blending: AdditiveBlending,
    depthWrite: false,
  });
  const points = new Points(new BufferGeometry().setAttribute("position", positions), material);
  const dispose = addDrawn(scene, points);

  function place(time: number): void {
    motes.forEach(({ angle, radius, height }, index) => {
      const turned = angle + 0.012 * time;
      positions.setXYZ(
        index,
        radius * Math.cos(turned),
        (height + 0.06 * time) % CEILING,
        radius * Math.sin(turned),
      );
    });
    positions.needsUpdate = true;
  }

  place(0);
  return {
    drift: reducedMotion ? () => {} : place,
    dispose() {
      dispose();
      sprite.dispose();
    },
  };
}
