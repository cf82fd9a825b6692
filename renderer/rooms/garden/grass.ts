/*
 * Draws the scattered field as two instanced meshes, one for blades and one for flower heads. Both
 * take their place, sway and clearance around the beds from the same shader text, so heads and
 * stalks bend by the same rules. The beds, billow and afternoon uniforms are objects owned
 * elsewhere, and their new values arrive without a call. Only time is set here, by frame.
 */
import {
  BufferGeometry,
  DoubleSide,
  Float32BufferAttribute,
  type IUniform,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Texture,
  type Vector4,
} from "three";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { GRASS_FIELD, scatterGrass } from "./grass-field";
import { CARPET_SIZE, MAX_BEDS } from "./ground";
import type { SkyUniforms } from "./sky";
import { BREEZE, CLOUD_SHADE, GROUND_HEIGHT, NOISE } from "./weather";

export type GardenGrass = Readonly<{ frame(time: number): void; dispose(): void }>;

/** Blades and wildflowers that sway. The meadow's painting is the ground's, and stays it. */
export function createGardenGrass(
  scene: Scene,
  beds: IUniform<readonly Vector4[]>,
  { billow, afternoon }: SkyUniforms,
  meadow: Texture,
  reducedMotion: boolean,
): GardenGrass {
  const field = scatterGrass();
  const time = { value: 0 };
  // Both materials point at these same value objects, so setting time once moves blades and heads
  // alike.
  const uniforms = { beds, billow, afternoon, time, carpet: { value: meadow } };
  // Both sides are drawn, since a blade is a flat strip that may be seen from behind.
  const stand = (shape: BufferGeometry, vertexShader: string, fragmentShader: string) => {
    const material = new ShaderMaterial({ uniforms, vertexShader, fragmentShader, side: DoubleSide });
    return addSceneMesh(scene, shape, material);
  };
  // Four numbers make one entry, so a quarter of the length is the number of instances.
  const blades = stand(
    instancedShape(bladeShape(), field.roots.length / 4, { root: field.roots, look: field.bladeLooks }),
    BLADE_VERTEX,
    BLADE_FRAGMENT,
  );
  const heads = stand(
    instancedShape(new PlaneGeometry(1, 1), field.heads.length / 4, {
      head: field.heads,
      look: field.headLooks,
    }),
    HEAD_VERTEX,
    HEAD_FRAGMENT,
  );

  return {
    frame(now) {
      // With reduced motion time stays 0, which holds the gusts and the sway still while the
      // blades keep their lean.
      if (!reducedMotion) time.value = now;
    },
    dispose() {
      for (const plants of [blades, heads]) plants.dispose();
    },
  };
}

function bladeShape(): BufferGeometry {
  // Pairs of x and y: three pairs of corners that narrow from 1 to 0.76 to 0.44, and a tip at
  // height 1. The next line adds a z of 0 after each y. The shader reads y as the share of the
  // height, so it has to run from 0 to 1.
  const corners = [-0.5, 0, 0.5, 0, -0.38, 0.38, 0.38, 0.38, -0.22, 0.72, 0.22, 0.72, 0, 1];
  const positions = corners.flatMap((value, index) => (index % 2 ? [value, 0] : [value]));
  const shape = new BufferGeometry();
  shape.setAttribute("position", new Float32BufferAttribute(positions, 3));
  return shape.setIndex([0, 1, 2, 1, 3, 2, 2, 3, 4, 3, 5, 4, 4, 5, 6]);
}

/** Where something in the meadow is, low around the beds and longer so toward whoever looks, and leaning with the wind. */
const STANDING = /* glsl */ `
uniform vec4 beds[${MAX_BEDS}];
uniform float billow;
uniform float time;
${GROUND_HEIGHT}
${BREEZE}
${CLOUD_SHADE}
float roomAt(vec2 at) {
  // Where the field ends shows only from far back, and then it thins out.
  float room = mix(1.0, smoothstep(${GRASS_FIELD.front.toFixed(1)}, 3.0, at.y), smoothstep(13.0, 20.0, cameraPosition.z));
  for (int index = 0; index < ${MAX_BEDS}; index++) {
    vec4 bed = beds[index];
    if (bed.z <= 0.0) continue;
    vec2 offset = at - bed.xy;
    offset.y /= offset.y > 0.0 ? 2.2 : 0.8;
    room = min(room, smoothstep(0.85 * bed.z, 2.0 * bed.z, length(offset)));
  }
  return room;
}
vec3 swayed(vec2 at, float height, float up, float phase) {
  float gust = breezeAt(at.x, at.y, time);
  float lean = 0.12 + 0.55 * gust + 0.07 * sin(2.2 * time + phase);
  return vec3(at.x + lean * up * up * height, groundAt(at.y) + up * height * (1.0 - 0.12 * gust), at.y);
}
`;

/**
 * root.xy is the spot on the ground as x and z, root.z the height and root.w the width. roomAt
 * scales the height: beside a bed whose z is 0.5 nothing grows within 0.425, and blades are whole
 * from 1.0, while toward the viewer these distances are 2.2 times as long. The lean grows with the
 * square of up, so the foot stays put. A blade without height also loses its width, or it would
 * lie as a line on the ground.
 */
const BLADE_VERTEX = /* glsl */ `
attribute vec4 root;
attribute vec4 look;
uniform sampler2D carpet;
varying vec3 bladeColour;
varying vec3 groundColour;
varying float up;
varying float shade;
${STANDING}
void main() {
  float height = root.z * roomAt(root.xy);
  vec3 point = swayed(root.xy, height, position.y, look.w);
  float turn = fract(7.31 * look.w) * 2.4 - 1.2;
  point += vec3(cos(turn), 0.0, sin(turn)) * position.x * root.w * step(0.001, height);
  bladeColour = look.rgb;
  // So coarse a level that the blade takes the colour of its patch.
  groundColour = textureLod(carpet, root.xy / ${CARPET_SIZE.toFixed(1)}, 5.0).rgb;
  up = position.y;
  shade = cloudShadeAt(root.x, root.y, billow);
  gl_Position = projectionMatrix * viewMatrix * vec4(point, 1.0);
}
`;

/**
 * The foot takes a darkened ground colour and the tip is about a third ground, so the blades grow
 * out of the painting without a hard edge.
 */
const BLADE_FRAGMENT = /* glsl */ `
uniform float afternoon;
varying vec3 bladeColour;
varying vec3 groundColour;
varying float up;
varying float shade;
${CLOUD_SHADE}
void main() {
  vec3 tip = mix(bladeColour, groundColour, 0.35) * 1.08 + vec3(0.03, 0.04, 0.0);
  vec3 colour = shaded(mix(0.72 * groundColour, tip, smoothstep(0.0, 1.0, up)), shade);
  gl_FragColor = vec4(colour * mix(vec3(1.0), vec3(1.08, 0.99, 0.82), afternoon), 1.0);
}
`;

/**
 * Passes 1.0 for up, which puts the head at the tip of its stalk. The right and above vectors are
 * the camera's own, read from the rows of the view matrix, so the head always faces the viewer. A
 * size of 0.05 gives a square 0.1 wide, pressed to 0.08 in height. Near a bed the head shrinks
 * with the room and is gone where that is 0, and from 0.3 up it has its full size.
 */
const HEAD_VERTEX = /* glsl */ `
attribute vec4 head;
attribute vec4 look;
varying vec4 flower;
varying vec2 corner;
varying float shade;
${STANDING}
void main() {
  float room = roomAt(head.xy);
  vec3 point = swayed(head.xy, head.z * room, 1.0, 3.7 * head.x);
  vec3 right = vec3(viewMatrix[0][0], viewMatrix[1][0], viewMatrix[2][0]);
  vec3 above = vec3(viewMatrix[0][1], viewMatrix[1][1], viewMatrix[2][1]);
  point += (right * position.x + above * 0.8 * position.y) * 2.0 * head.w * smoothstep(0.0, 0.3, room);
  flower = look;
  corner = 2.0 * position.xy;
  shade = cloudShadeAt(head.x, head.y, billow);
  gl_Position = projectionMatrix * viewMatrix * vec4(point, 1.0);
}
`;

/**
 * The petals come from the angle: the absolute cosine of half the petal count times the angle
 * peaks once for each petal, so 5 gives five tips that reach 1, with dips to 0.42 between them.
 * Inside 0.2 the head is yellow, and by 0.3 it has the petal's colour. The darker outline is
 * measured by fwidth, the change of edge from pixel to pixel, so it stays about equally thin near
 * and far. That is taken before the discard, while the neighbouring pixels still count.
 */
const HEAD_FRAGMENT = /* glsl */ `
varying vec4 flower;
varying vec2 corner;
varying float shade;
${NOISE}
${CLOUD_SHADE}
void main() {
  float reach = length(corner);
  float petals = 0.42 + 0.58 * pow(abs(cos(atan(corner.y, corner.x) * flower.w / 2.0)), 0.6);
  float edge = petals - reach;
  float width = fwidth(edge);
  if (edge < 0.0) discard;
  vec3 colour = mix(0.92 * flower.rgb, flower.rgb, smoothstep(0.2, 0.8, reach));
  colour = mix(${glslVec3("#F5C534")}, colour, smoothstep(0.2, 0.3, reach));
  float line = 1.0 - edgeStep(0.8 * width, 1.8 * width, edge);
  gl_FragColor = vec4(shaded(mix(colour, 0.5 * flower.rgb, 0.7 * line), shade), 1.0);
}
`;
