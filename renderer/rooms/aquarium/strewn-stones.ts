/*
 * Scatters pebbles and shells over the sand as two instanced meshes. For each stone `strew` finds
 * a free spot, sets a colour from the list, lets the kind's own `lay` adjust size, turn and tint,
 * and then stores both in the instance. One scratch object, one colour and one random sequence
 * serve all of them, so the order of the calls decides how everything lies.
 */
import {
  type BufferGeometry,
  Color,
  DoubleSide,
  IcosahedronGeometry,
  InstancedMesh,
  type MeshStandardMaterial,
  type MeshStandardMaterialParameters,
  Object3D,
  RingGeometry,
  type Scene,
  Vector3,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { Obstacle, SandHeight } from "./tank-measures";
import { createWetMaterial, type Water } from "./water";

const PEBBLES = {
  count: 150,
  colors: ["#9C948A", "#C7BBA6", "#6F6A66", "#D8CDB8", "#8E7E6C", "#B5A99A"],
} as const;
const SHELLS = { count: 46, colors: ["#F4E7DA", "#EFC9C0", "#FBF3EA", "#E7B9A8", "#D9CFE4"] } as const;
const TRIES = 12;

/** Pebbles and shells on the sand, which lie the same at every opening. */
export function createStrewnStones(
  scene: Scene,
  water: Water,
  height: SandHeight,
  obstacles: readonly Obstacle[],
) {
  // A fixed seed, drawn on by pebbles first and shells second. One more or one fewer `random()`
  // anywhere shifts every stone after it.
  const random = seededRandom(23);
  const stone = new Object3D();
  const color = new Color();
  const axis = new Vector3();

  function place(): void {
    // After the last try the stone keeps its last spot, so the loop ends and the count holds even
    // on crowded sand.
    for (let tries = 0; tries < TRIES; tries++) {
      // The second factor draws stones inward, so they thin out toward x = -12.5 and 12.5.
      const x = (2 * random() - 1) * 12.5 * (0.55 + 0.45 * random());
      // The power favours the back: 0.5 becomes 0.41 and gives z = -3.4, while the middle of the
      // range is -2.6.
      const z = -6.8 + 8.4 * random() ** 1.3;
      stone.position.set(x, height(x, z), z);
      // Less than the full radius, so stones may tuck in under an obstacle's rim.
      if (obstacles.every(({ centre, radius }) => Math.hypot(x - centre.x, z - centre.z) > 0.75 * radius))
        return;
    }
  }

  function strew(
    shape: BufferGeometry,
    settings: MeshStandardMaterialParameters,
    { count, colors }: Readonly<{ count: number; colors: readonly string[] }>,
    lay: () => void,
  ): InstancedMesh {
    const material = createWetMaterial(water, settings, { key: "strewn" });
    const stones = new InstancedMesh(shape, material, count);
    for (let index = 0; index < count; index++) {
      // Place and colour come before `lay`, which raises the one and may shift the other.
      place();
      color.set(colors[index % colors.length] as string);
      lay();
      stone.updateMatrix();
      stones.setMatrixAt(index, stone.matrix);
      stones.setColorAt(index, color);
    }
    stones.receiveShadow = true;
    scene.add(stones);
    return stones;
  }

  const pebbles = strew(
    new IcosahedronGeometry(1, 1),
    { roughness: 0.75, envMapIntensity: 0.3 },
    PEBBLES,
    () => {
      // Squaring makes small pebbles common: 0.5 gives 0.0425 in a range from 0.025 to 0.095.
      const size = 0.025 + 0.07 * random() ** 2;
      stone.scale.set(size * (0.8 + 0.6 * random()), size * (0.35 + 0.25 * random()), size);
      stone.rotation.set(0, 2 * Math.PI * random(), 0);
      // The centre rises by 0.3 of the half height, so about a third of the pebble sits in the
      // sand.
      stone.position.y += 0.3 * stone.scale.y;
      color.offsetHSL(0, 0, 0.08 * (random() - 0.5));
    },
  );
  const shells = strew(
    new RingGeometry(0.2, 1, 9, 1, 0, 0.8 * Math.PI).rotateX(-Math.PI / 2),
    { roughness: 0.45, envMapIntensity: 0.5, side: DoubleSide },
    SHELLS,
    () => {
      stone.scale.setScalar(0.05 + 0.05 * random());
      // The axis leans at most about 10 degrees from upright, so shells turn freely but lie almost
      // flat.
      axis.set(random() - 0.5, 4, random() - 0.5).normalize();
      stone.quaternion.setFromAxisAngle(axis, 2 * Math.PI * random());
      stone.position.y += 0.006;
    },
  );

  return {
    dispose() {
      for (const stones of [pebbles, shells]) {
        scene.remove(stones);
        // This frees the instance buffers only; geometry and material need their own calls.
        stones.dispose();
        stones.geometry.dispose();
        (stones.material as MeshStandardMaterial).dispose();
      }
    },
  };
}
