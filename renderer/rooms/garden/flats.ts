/*
 * Stands cut-outs of one painting in the meadow as upright boards that turn toward the camera.
 * Each entry of PAINTED_FLATS becomes a mesh with its own material, while the plane and the
 * texture are shared by all. The billow and afternoon uniforms come from the sky as objects, so a
 * change of their value there reaches the boards without a call. face has to run whenever the
 * camera has moved.
 */
import {
  type Camera,
  Mesh,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Texture,
  Vector3,
  Vector4,
  type WebGLRenderer,
} from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { SKY_COLOURS } from "./colours";
import { preparePainting, type SkyUniforms } from "./sky";
import { CLOUD_SHADE, groundAt } from "./weather";

/** Where each painting lies in the picture, from its lower left, and how wide it is beside its height. */
const FLAT_CUTS = {
  trees: { cut: new Vector4(0, 0.1198, 0.5625, 0.8802), aspect: 1.331 },
  gazebo: { cut: new Vector4(0.565, 0.3151, 0.4, 0.6849), aspect: 1.217 },
} as const;

const PAINTED_FLATS = [
  { name: "trees", x: -11, z: -20, width: 9, isMirrored: false },
  { name: "gazebo", x: 7.5, z: -15.5, width: 4.4, isMirrored: false },
  { name: "trees", x: 16, z: -28, width: 8.5, isMirrored: true },
] as const;

export type PaintedFlats = Readonly<{ face(camera: Camera): void; dispose(): void }>;

/** Trees and a gazebo that stand in the meadow as painted boards. */
export function createPaintedFlats(
  scene: Scene,
  renderer: WebGLRenderer,
  painting: Texture,
  { billow, afternoon }: SkyUniforms,
): PaintedFlats {
  preparePainting(painting, renderer);
  // Moves the plane's lower edge to y = 0, so that scaling grows a board upward from its foot. The
  // vertex shader also relies on y running from 0 to 1 when it looks up the cut.
  const board = new PlaneGeometry(1, 1).translate(0, 0.5, 0);
  const flats = PAINTED_FLATS.map(({ name, x, z, width, isMirrored }) => {
    const { cut, aspect } = FLAT_CUTS[name];
    const material = new ShaderMaterial({
      uniforms: {
        painting: { value: painting },
        cut: { value: cut },
        isMirrored: { value: isMirrored },
        foot: { value: new Vector3(x, 0, z) },
        billow,
        afternoon,
      },
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
      transparent: true,
      depthWrite: false,
    });
    const flat = new Mesh(board, material);
    // The trees, 9 wide with an aspect of 1.331, come out about 6.76 high.
    const height = width / aspect;
    flat.scale.set(width, height, 1);
    // Sinks the foot by a twentieth of the height, about 0.34 for those trees, so that no gap
    // shows above the ground.
    flat.position.set(x, groundAt(z) - 0.05 * height, z);
    flat.renderOrder = 1;
    return flat;
  });
  scene.add(...flats);

  return {
    face(camera) {
      for (const { position, rotation } of flats) {
        // Turns about the upright axis alone, so a board never tips. With the camera at x 0, z 12
        // and the trees at x -11, z -20 this is atan2(11, 32), or 0.33 radians.
        rotation.y = Math.atan2(camera.position.x - position.x, camera.position.z - position.z);
      }
    },
    dispose() {
      scene.remove(...flats);
      // The materials are one to a board, but the plane and the painting are shared and go once,
      // after them. The painting is released here although the caller handed it in.
      for (const { material } of flats) material.dispose();
      board.dispose();
      painting.dispose();
    },
  };
}

const VERTEX = /* glsl */ `
uniform vec4 cut;
uniform bool isMirrored;
uniform vec3 foot;
uniform float billow;
varying vec2 paintingPoint;
varying float far;
varying float shade;
${CLOUD_SHADE}
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  float across = position.x + 0.5;
  paintingPoint = cut.xy + vec2(isMirrored ? 1.0 - across : across, position.y) * cut.zw;
  far = 1.0 - exp(-distance(world.xyz, cameraPosition) / 150.0);
  shade = cloudShadeAt(foot.x, foot.z, billow);
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * Haze grows with distance: 30 away, far is 1 - exp(-0.2) = 0.18, so 24 percent of the horizon's
 * colour is mixed in.
 */
const FRAGMENT = /* glsl */ `
uniform sampler2D painting;
uniform float afternoon;
varying vec2 paintingPoint;
varying float far;
varying float shade;
${CLOUD_SHADE}
void main() {
  vec4 paint = texture2D(painting, paintingPoint);
  if (paint.a < 0.02) discard;
  vec3 colour = mix(shaded(paint.rgb, shade), ${glslVec3(SKY_COLOURS.horizon)}, far + 0.06);
  gl_FragColor = vec4(colour * mix(vec3(1.0), vec3(1.07, 0.98, 0.84), afternoon), paint.a);
}
`;
