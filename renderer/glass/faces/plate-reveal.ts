/*
 * Builds a change to the artwork shader, handing on the caller's uniform object itself and
 * wrapping the radius in a new one.
 */
import type { IUniform } from "three";
import type { ShaderChange } from "@/renderer/glass/change-shader";
import { readArtwork } from "./artwork-shader";

/** Takes a plate away from its edge inwards, as far as `reveal` says. */
export function revealPlate(reveal: IUniform<number>, radius: number): ShaderChange {
  // `plateDistance` is negative inside the rounded square. At a reveal of 1, alpha is gone within
  // 0.02 of the edge and untouched deeper than 0.18.
  return readArtwork({
    name: "vesk-backplate-edge-v1",
    uniforms: { plateEdgeReveal: reveal, plateRadius: { value: radius } },
    declarations: "uniform float plateEdgeReveal;\nuniform float plateRadius;",
    after: /* glsl */ `
      vec2 plateCorner = abs(vMapUv - 0.5) - (0.5 - plateRadius);
      float plateDistance =
        length(max(plateCorner, 0.0)) + min(max(plateCorner.x, plateCorner.y), 0.0) - plateRadius;
      artwork.a *= 1.0 - plateEdgeReveal * smoothstep(-0.18, -0.02, plateDistance);`,
  });
}
