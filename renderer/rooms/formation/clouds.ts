import {
  type BufferGeometry,
  Color,
  Mesh,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Texture,
  type WebGLRenderer,
} from "three";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { type CloudCard, type CloudView, layOutClouds } from "./cloud-layout";

export type Clouds = Readonly<{ drift(travel: number): void; dispose(): void }>;

/**
 * Nothing here leaves its depth behind, so the order of drawing decides what is in front: clouds behind the flying ship, those
 * behind the aircraft, and those that pass in front of everything. Some of the first are nearer than the ship, but drift as
 * fast as it seems to sail: they would hide it all the way.
 */
const LAYERS = [
  { order: -0.5, from: Number.NEGATIVE_INFINITY, to: -280 },
  { order: 1, from: -280, to: 12 },
  { order: 3, from: 12, to: Number.POSITIVE_INFINITY },
] as const;

/** Painted clouds that slide back as the formation flies on. They take the sheet over. */
export function buildClouds(
  scene: Scene,
  renderer: WebGLRenderer,
  sheet: Texture,
  view: CloudView,
  reducedMotion: boolean,
): Clouds {
  sheet.anisotropy = Math.min(4, renderer.capabilities.getMaxAnisotropy());
  const travelled = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: {
      sheet: { value: sheet },
      travel: travelled,
      haze: { value: new Color("#DDEAEE") },
      light: { value: new Color().setRGB(1.08, 1.05, 1) },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const cards = layOutClouds(view);
  const layers = LAYERS.map(({ order, from, to }) => {
    const shown = cards.filter(({ centre }) => centre.z >= from && centre.z < to);
    const shape = cardShape(shown);
    const mesh = new Mesh(shape, material);
    mesh.frustumCulled = false;
    mesh.renderOrder = order;
    scene.add(mesh);
    return { mesh, shape };
  });

  return {
    drift(travel) {
      if (!reducedMotion) travelled.value = travel;
    },
    dispose() {
      scene.remove(...layers.map(({ mesh }) => mesh));
      for (const each of [...layers.map(({ shape }) => shape), material, sheet]) each.dispose();
    },
  };
}

function cardShape(cards: readonly CloudCard[]): BufferGeometry {
  return instancedShape(new PlaneGeometry().translate(0, 0.5, 0), cards.length, {
    centre: cards.flatMap(({ centre }) => centre.toArray()),
    size: cards.flatMap(({ width, height }) => [width, height]),
    rect: cards.flatMap(({ rect }) => rect),
    loop: cards.flatMap(({ loop }) => [loop.start, loop.length]),
    look: cards.flatMap(({ haze, opacity }) => [haze, opacity]),
  });
}

const VERTEX = /* glsl */ `
attribute vec3 centre;
attribute vec2 size;
attribute vec4 rect;
attribute vec2 loop;
attribute vec2 look;
uniform float travel;
varying vec2 spot;
varying vec2 shown;
void main() {
  float along = mod(centre.x - loop.x - travel, loop.y);
  vec3 right = normalize(vec3(viewMatrix[0][0], 0.0, viewMatrix[2][0]));
  vec3 place = vec3(loop.x + along, centre.yz) + right * position.x * size.x;
  place.y += position.y * size.y;
  spot = rect.xy + uv * rect.zw;
  float way = along / loop.y;
  shown = vec2(look.x, look.y * smoothstep(0.0, 0.05, way) * (1.0 - smoothstep(0.95, 1.0, way)));
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
uniform sampler2D sheet;
uniform vec3 haze;
uniform vec3 light;
varying vec2 spot;
varying vec2 shown;
void main() {
  vec4 paint = texture2D(sheet, spot);
  float alpha = paint.a * shown.y;
  if (alpha < 0.004) discard;
  gl_FragColor = vec4(mix(paint.rgb * light, haze, shown.x), alpha);
}
`;
