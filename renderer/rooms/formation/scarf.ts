/*
 * Makes a strip of cloth and bends it anew on each `flutter`, from the time alone, so nothing
 * builds up between frames. The plane's grid supplies two rows of 15 vertices; their positions are
 * overwritten from the neck, where `out` is 0, to the free end, where it is 1.
 */
import { DoubleSide, Mesh, type MeshToonMaterial, PlaneGeometry, type Vector3 } from "three";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import type { Hangar } from "./hangar";

export type Scarf = Readonly<{ mesh: Mesh; flutter(time: number): void; dispose(): void }>;

const SCARF = { length: 0.95, pieces: 14, width: 0.075 } as const;

/** It streams behind the pilot's neck, in a lighter shade of their colour. */
export function createScarf(hangar: Hangar, color: string, seat: Vector3, reducedMotion: boolean): Scarf {
  const { length, pieces, width } = SCARF;
  const material: MeshToonMaterial = hangar.toon({ color: lightenColor(color, 0.3), side: DoubleSide });
  const geometry = new PlaneGeometry(length, width, pieces, 1);
  const mesh = new Mesh(geometry, material);
  mesh.castShadow = true;
  // The bounding sphere isn't renewed as the vertices move, so culling by it could hide a scarf in
  // view.
  mesh.frustumCulled = false;
  mesh.position.set(seat.x, seat.y - 0.16, seat.z - 0.1);
  const phase = 2 * Math.PI * Math.random();
  const position = geometry.getAttribute("position");

  return {
    mesh,
    flutter(time) {
      for (let row = 0; row < 2; row++) {
        for (let piece = 0; piece <= pieces; piece++) {
          const out = piece / pieces;
          // The minus lets the waves run toward the free end. There the sway is up to 0.16; at the
          // neck it is 0.
          const wave = reducedMotion ? 0 : Math.sin(11 * time - 7 * out + phase);
          const twist = reducedMotion ? 0.2 : 0.5 * Math.sin(7.3 * time - 5 * out + phase);
          // The strip narrows to 65 % at its end, from 0.075 to about 0.049.
          const half = (row - 0.5) * width * (1 - 0.35 * out);
          position.setXYZ(
            row * (pieces + 1) + piece,
            0.16 * out ** 1.3 * wave + Math.sin(twist) * half,
            -0.06 * out + 0.03 * out * wave + Math.cos(twist) * half,
            -length * out,
          );
        }
      }
      position.needsUpdate = true;
      geometry.computeVertexNormals();
    },
    dispose() {
      geometry.dispose();
      material.dispose();
    },
  };
}
