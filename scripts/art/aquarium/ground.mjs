// The sand of the aquarium, on which everything else stands.
import { Color, Mesh, MeshStandardMaterial } from "three";
import { tint } from "../kit/model-file.mjs";
import { layeredNoise } from "../kit/noise.mjs";
import { smoothstep } from "../smoothstep.mjs";
import { mix, sheet } from "./curves.mjs";

const STEP = 0.25;
const [SIDE, BACK, GLASS] = [17, -8.9, 2.6];
/** Behind the glass the sand is seen from the side, down to here. */
const DEEP = -3;

/** How high the sand lies. @param {number} x @param {number} z */
export function groundAt(x, z) {
  const rise = 0.95 * smoothstep(0.5, -9, z) ** 1.4 + 0.5 * smoothstep(8, 16, Math.abs(x));
  const dunes = 0.3 * layeredNoise(x * 0.23 + 3, z * 0.34, 1.7, 3) * smoothstep(2.6, -1.5, z);
  return rise + dunes + 0.05 * layeredNoise(x * 0.9, z * 0.9, 6, 2);
}

/** One grid, since the room reads heights from it. @param {(x: number, z: number) => number} shadeAt what stands on it */
export function makeSand(shadeAt) {
  const [across, along] = [(2 * SIDE) / STEP, Math.round((GLASS - BACK) / STEP) + 1];
  const sand = sheet(across, along, (a, b) => {
    const [x, z] = [mix(SIDE, -SIDE, a), BACK + b * along * STEP];
    const isFront = b === 1;
    const y = isFront ? DEEP : groundAt(x, z);
    const down = isFront ? -DEEP : 0;
    return { at: [x, y, z], uv: [x / 3.4, (z + down) / 3.4] };
  });
  sand.deleteAttribute("uv1");
  const color = new Color();
  tint(sand, ({ x, y, z }) => {
    const patches = 0.5 + 0.9 * layeredNoise(x * 0.5, z * 0.7, 4, 3);
    const light = mix(0.8, 1, smoothstep(0.2, 0.8, patches)) * shadeAt(x, z) * (y === DEEP ? 0.3 : 1);
    return color.setRGB(light, light * mix(0.93, 1, patches), light * mix(0.84, 1, patches));
  });
  const mesh = new Mesh(sand, new MeshStandardMaterial({ name: "Sand" }));
  mesh.name = "Tank_Sand";
  return mesh;
}
