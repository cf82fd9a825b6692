/*
 * The ground is one plane with a Lambert material whose shader is extended to show wetness, the
 * sign's reflection and rings on the water. The rings sit in a small round of vectors that the
 * shader reads: `ripple` writes into the next slot, and `frame` ages them. `frame` also lets drips
 * fall into the puddle at random intervals, through the same `ripple`.
 */
import {
  Color,
  Mesh,
  MeshLambertMaterial,
  PlaneGeometry,
  type Scene,
  Vector2,
  Vector3,
  Vector4,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { DINER_COLOURS, nightPaint, SCENERY_COLOURS } from "./colours";
import {
  GROUND_LIT,
  GROUND_PAINT,
  GROUND_PARS,
  GROUND_REFLECTIONS,
  GROUND_VERTEX_PARS,
  GROUND_VERTEX_START,
} from "./ground-shader";
import { DINER_LAYOUT } from "./layout";
import type { NeonSign } from "./neon-sign";
import type { DinerPalette } from "./palette";
import { drawWetMap, WET_AREA } from "./wet-map";

export type WetGround = Readonly<{
  /** Puts a ring on the water. */
  ripple(x: number, z: number, strength?: number): void;
  frame(time: number, dt: number): void;
  dispose(): void;
}>;

const RIPPLES = 4;

export function buildWetGround(
  scene: Scene,
  palette: DinerPalette,
  sign: NeonSign,
  reducedMotion: boolean,
): WetGround {
  const wetMap = drawWetMap();
  const { sign: signAt, door, wall, puddle } = DINER_LAYOUT;
  /** Place, age and strength of each. */
  const ripples = Array.from({ length: RIPPLES }, () => new Vector4(0, 0, 99, 0));
  // The same object goes into `uniforms`, so writing `clock.value` is enough to reach the shader.
  const clock = { value: 0 };
  const uniforms = {
    wetMap: { value: wetMap },
    wetRect: { value: new Vector4(WET_AREA.x, WET_AREA.z, WET_AREA.width, WET_AREA.depth) },
    neon: palette.neon,
    signAt: { value: new Vector3(signAt.x, signAt.y, signAt.z) },
    signSize: { value: new Vector2().copy(sign.glowSize) },
    signGlow: { value: sign.glow },
    signLevels: sign.levels,
    pink: { value: new Color(DINER_COLOURS.neon) },
    teal: { value: new Color(DINER_COLOURS.teal) },
    warm: { value: new Color(DINER_COLOURS.kitchen).multiplyScalar(0.7) },
    warmX: { value: door.x + 0.2 },
    night: { value: new Color("#2A2F66") },
    wallZ: { value: wall },
    ripples: { value: ripples },
    time: clock,
  };
  const material = new MeshLambertMaterial({ color: nightPaint(SCENERY_COLOURS.pavement) });
  // three.js shares compiled programs by this key, so a name of its own keeps the changed shader
  // apart from other Lambert materials.
  material.customProgramCacheKey = () => "diner-ground";
  material.onBeforeCompile = (shader) => {
    // Hands over the uniform objects themselves, not copies, so later changes to rings, clock and
    // sign levels arrive without a new compile.
    Object.assign(shader.uniforms, uniforms);
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: GROUND_VERTEX_PARS,
      begin_vertex: GROUND_VERTEX_START,
    });
    // In three.js's Lambert shader the paint comes before the lighting, `aomap_fragment` after the
    // light is summed, and `envmap_fragment` once the outgoing light is known.
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: GROUND_PARS,
      color_fragment: GROUND_PAINT,
      aomap_fragment: GROUND_LIT,
      envmap_fragment: GROUND_REFLECTIONS,
    });
  };
  // A plane is made upright, so it is laid flat with its face up. Its depth of 16 around z = 6
  // reaches from -2 to 14.
  const geometry = new PlaneGeometry(30, 16).rotateX(-Math.PI / 2);
  const ground = new Mesh(geometry, material);
  ground.position.z = 6;
  ground.receiveShadow = true;
  scene.add(ground);

  const random = seededRandom(5);
  let next = 0;
  let nextDrip = 3;

  function ripple(x: number, z: number, strength = 1): void {
    // Slots are filled in turn, so a fifth ring takes the place of the oldest.
    ripples[next]?.set(x, z, 0, strength);
    next = (next + 1) % RIPPLES;
  }

  return {
    ripple,
    frame(time, dt) {
      // Rings age under reduced motion too, so that one set from outside still grows old. Just the
      // clock and the drips stop.
      for (const ring of ripples) ring.z += dt;
      if (reducedMotion) return;
      clock.value = time;
      if (time <= nextDrip) return;
      nextDrip = time + 3 + 5 * random();
      const angle = 2 * Math.PI * random();
      // At most 0.45 by 0.2 from the middle. The puddle in the wet map is at least 0.51 by 0.23
      // even where its edge dips in, so drips land on water.
      const x = puddle.x + Math.cos(angle) * 0.45 * random();
      ripple(x, puddle.z + Math.sin(angle) * 0.2 * random(), 0.45);
    },
    dispose() {
      scene.remove(ground);
      // Disposing a material does not free the textures in its uniforms, so the map is named here.
      for (const made of [geometry, material, wetMap]) made.dispose();
    },
  };
}
