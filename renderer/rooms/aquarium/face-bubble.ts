/*
 * Draws a person's face as a round glass bubble on a flat quad, which the vertex shader turns to
 * the camera. The face's texture comes in through a callback, and `tick` passes on the glow and
 * the voice level, which the fragment shader turns into a brighter rim. Uniform holders are shared
 * between this code and the material, so plain writes reach the shader. `dispose` ends one bubble
 * and leaves the common quad alone.
 */
import { type BufferGeometry, Color, Mesh, type Scene, ShaderMaterial } from "three";
import { FACE_GLSL, faceUniforms, followFace } from "@/renderer/rooms/engine/face-uniforms";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { WATER_PARS, type Water } from "./water";

export type FaceBubble = ReturnType<typeof createFaceBubble>;

type Needs = Readonly<{
  scene: Scene;
  faces: RoomFaces;
  water: Water;
  /** One for all of them. */
  quad: BufferGeometry;
}>;

/** Somebody's face in a bubble of air. Whoever holds it sets its place and its size across. */
export function createFaceBubble({ scene, faces, water, quad }: Needs, person: RoomPerson, color: string) {
  const uniforms = {
    ...faceUniforms(),
    glow: { value: 0 },
    level: { value: 0 },
    rim: { value: new Color(color).offsetHSL(0, 0.1, 0.06) },
  };
  // The spread makes a new object but keeps the same holders, so a later write to
  // `uniforms.glow.value` is what the material reads. Putting a new holder in `uniforms` would not
  // reach it.
  const material = new ShaderMaterial({
    uniforms: { ...water.uniforms, ...uniforms },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const mesh = new Mesh(quad, material);
  mesh.renderOrder = 4;
  mesh.frustumCulled = false;
  scene.add(mesh);
  const shown = faces.show(person, (texture) => {
    uniforms.face.value = texture;
  });
  return {
    mesh,
    update: (next: RoomPerson) => shown.update(next),
    tick(glow: number, level: number): void {
      followFace(uniforms);
      uniforms.glow.value = glow;
      uniforms.level.value = level;
    },
    dispose() {
      shown.release();
      scene.remove(mesh);
      material.dispose();
    },
  };
}

// It has the depth of a place before it, so that the fish's own tail never hides it as it swims away.
const VERTEX = /* glsl */ `
${WATER_PARS}
varying vec2 vQuad;
void main() {
  vWater = modelMatrix[3].xyz;
  vQuad = position.xy * 2.0;
  float size = length(modelMatrix[0].xyz);
  vec4 centre = viewMatrix * vec4(vWater, 1.0);
  vec4 before = projectionMatrix * vec4(centre.xyz - normalize(centre.xyz) * 3.2 * size, 1.0);
  centre.xy += position.xy * size;
  gl_Position = projectionMatrix * centre;
  gl_Position.z = before.z / before.w * gl_Position.w;
}
`;

/**
 * The face lies within 0.84 of the radius, the glass outside it. The lens samples the middle at
 * 0.9 of its distance and the edge unchanged, so the middle looks about a tenth larger. The rim's
 * strength is 0.8 without glow; with a glow of 1 and a level of 0.5 it is 0.8 + 0.7 + 0.6 = 2.1.
 */
const FRAGMENT = /* glsl */ `
${WATER_PARS}
${FACE_GLSL}
uniform float glow;
uniform float level;
uniform vec3 rim;
varying vec2 vQuad;
void main() {
  float r = length(vQuad);
  if (r > 1.0) discard;
  const float inner = 0.84;
  vec2 q = vQuad / inner;
  vec2 lens = q * (0.9 + 0.1 * dot(q, q));
  vec3 color = faceAt(lens) * 0.82;
  color *= 1.0 - 0.2 * smoothstep(0.6, 1.0, length(q));

  float ring = smoothstep(inner - 0.012, inner + 0.012, r);
  vec3 glass = rim * (0.8 + glow * (0.7 + 1.2 * level)) + vec3(0.85, 1.0, 1.0) * 0.5 * smoothstep(0.88, 1.0, r);
  color = mix(color, glass, ring);
  float glint = 1.0 - smoothstep(0.0, 0.3, length((vQuad - vec2(-0.4, 0.47)) * vec2(1.0, 1.7)));
  float small = 1.0 - smoothstep(0.0, 0.09, distance(vQuad, vec2(0.5, -0.52)));
  color += 0.8 * glint * glint + 0.55 * small;
  gl_FragColor = vec4(mix(color, underwater(color, vWater), 0.2), 1.0 - smoothstep(0.96, 1.0, r));
}
`;
