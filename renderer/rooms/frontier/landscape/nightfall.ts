import { CustomBlending, DstColorFactor, GreaterDepth, type Scene, Vector3, ZeroFactor } from "three";
import { DEPTHS } from "@/renderer/rooms/frontier/layout";
import { createBackdrop } from "./backdrop";

/** Darkens all that stands before the sky, which knows the hour by itself. */
export type Nightfall = Readonly<{
  layout(columns: number, rows: number): void;
  /** How much of each colour is left. */
  setLight(light: Vector3): void;
  dispose(): void;
}>;

/** What is drawn in this order has a light of its own. */
export const AFTER_NIGHTFALL = 2;

export function createNightfall(scene: Scene): Nightfall {
  const { mesh, uniforms, place, dispose } = createBackdrop(
    scene,
    DEPTHS.sky + 1,
    { light: { value: new Vector3(1, 1, 1) } },
    "uniform vec3 light;\nvoid main() { gl_FragColor = vec4(light, 1.0); }",
  );
  mesh.renderOrder = AFTER_NIGHTFALL - 1;
  // Multiplies what is there already, wherever that is nearer than the sky.
  Object.assign(mesh.material, {
    blending: CustomBlending,
    blendSrc: DstColorFactor,
    blendDst: ZeroFactor,
    depthFunc: GreaterDepth,
    depthWrite: false,
  });
  return {
    layout: (columns, rows) => place(0, 0, columns, rows),
    setLight: (light) => void uniforms.light.value.copy(light),
    dispose,
  };
}
