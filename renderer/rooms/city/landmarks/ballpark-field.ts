/*
 * Lays one flat square over the ground and draws the whole field on it in the fragment shader.
 * Each pixel's place on the map becomes a distance towards centre field and one across it, in park
 * units, and from these follows its colour, or that it is left out. The park's measures are
 * written into the shader's text, so that the drawing agrees with the players and the fence.
 */
import { PlaneGeometry, type Scene, ShaderMaterial } from "three";
import { releaseGeometryAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import {
  BASE_PATH,
  BASES,
  FENCE,
  FOUL_LINE,
  HOME_PLATE,
  MOUND,
  PARK_SCALE,
  TO_CENTRE_FIELD,
  TO_RIGHT_FIELD,
} from "./ballpark-places";

/**
 * In park units. The square is centred on home plate, so this has to exceed the longest distance
 * to the fence, 0.53, or the field would be cut off.
 */
const HALF_SIZE = 0.56;

/** Grass, dirt and chalk, just above the ground, which lies at so many art pixels. Returns what releases it. */
export function drawBallparkField(scene: Scene, light: CityLight, ground: number): () => void {
  const side = 2 * HALF_SIZE * PARK_SCALE;
  const square = new PlaneGeometry(side, side)
    .rotateX(-Math.PI / 2)
    .translate(HOME_PLATE.x, worldHeight(ground + 0.05), HOME_PLATE.z);
  // The copy is shallow: the material holds the light's own uniform objects, so a new value set in
  // one of them shows here too.
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  return addSceneMesh(scene, releaseGeometryAfterUpload(square), material).dispose;
}

/**
 * A float in a shader needs its decimal point, and JavaScript would print 8 without one; this
 * gives 8.00000.
 */
const float = (value: number): string => value.toFixed(5);
const vec2 = (...values: readonly number[]): string => `vec2(${values.map(float).join(", ")})`;
/**
 * Half the diagonal of the square between the bases, about 0.12.
 */
const SIDE = BASE_PATH * Math.SQRT1_2;

const VERTEX = /* glsl */ `
varying vec3 world;
void main() {
  world = (modelMatrix * vec4(position, 1.0)).xyz;
  gl_Position = projectionMatrix * viewMatrix * vec4(world, 1.0);
}
`;

/**
 * `fenceAt` turns an angle into a place in the list: straight ahead is 0.5 * 8 = 4, thus 0.505. At
 * the right foul line the place is 8, and `from` stops at 7 so that a next entry exists. Colours
 * are set in order and a later one covers an earlier one, so chalk and bases have to come after
 * the dirt.
 */
const FRAGMENT = /* glsl */ `
varying vec3 world;
${CITY_SHADING}
const float FENCE[${FENCE.length}] = float[${FENCE.length}](${FENCE.map(float).join(", ")});
const vec2 BASES[${BASES.length}] = vec2[${BASES.length}](${BASES.map((base) => vec2(...base)).join(", ")});
const vec3 DIRT = vec3(0.72, 0.52, 0.34);

float fenceAt(float angle) {
  float place = clamp(angle / ${float(2 * FOUL_LINE)} + 0.5, 0.0, 1.0) * ${float(FENCE.length - 1)};
  int from = min(int(place), ${FENCE.length - 2});
  return mix(FENCE[from], FENCE[from + 1], place - float(from));
}

void main() {
  vec2 offset = (world.xz - ${vec2(HOME_PLATE.x, HOME_PLATE.z)}) / ${float(PARK_SCALE)};
  float along = dot(offset, ${vec2(TO_CENTRE_FIELD.x, TO_CENTRE_FIELD.z)});
  float across = dot(offset, ${vec2(TO_RIGHT_FIELD.x, TO_RIGHT_FIELD.z)});
  float reach = length(offset);
  float fence = fenceAt(atan(across, max(along, 0.0001)));
  float toFoulLine = abs(abs(across) - along);
  bool isFair = abs(across) <= along;
  bool isFoulGround = !isFair && along > -0.1 && toFoulLine < 0.1 && reach < 0.5;
  if (!(isFair && reach < fence) && !isFoulGround && reach >= 0.1) discard;

  bool isLightStripe = mod(floor((along + 0.5 * across) * 14.0), 2.0) < 1.0;
  float fromMound = distance(vec2(along, across), ${vec2(...MOUND)});
  // How far outside the square between the bases.
  float outside = abs(along - ${float(SIDE)}) + abs(across) - ${float(SIDE)};
  vec3 albedo = isLightStripe ? vec3(0.36, 0.63, 0.27) : vec3(0.31, 0.56, 0.23);
  if (isFair && along > 0.0 && fromMound < ${float(1.12 * BASE_PATH)}) albedo = DIRT;
  if (isFair && outside < -0.05) albedo = isLightStripe ? vec3(0.36, 0.63, 0.27) : vec3(0.33, 0.59, 0.25);
  if (abs(outside) < 0.015 && along < ${float(2 * SIDE + 0.015)}) albedo = DIRT;
  if (fromMound < 0.03) albedo = vec3(0.74, 0.54, 0.36);
  if (reach < 0.045) albedo = DIRT;
  if (isFair && reach > fence - 0.04) albedo = vec3(0.62, 0.45, 0.3);
  if (toFoulLine < 0.01 && along > 0.0 && reach < fence) albedo = vec3(0.96, 0.95, 0.9);
  for (int base = 0; base < ${BASES.length}; base++) {
    vec2 away = abs(vec2(along, across) - BASES[base]);
    if (max(away.x, away.y) < 0.012) albedo = vec3(0.98, 0.98, 0.95);
  }

  float sun = sunOn(world, vec3(0.0, 1.0, 0.0));
  vec3 floodlit = albedo * vec3(0.92, 0.96, 1.0) * 0.95;
  vec3 colour = mix(nightfall(lit(albedo, sun)), floodlit, smoothstep(0.2, 0.7, night));
  FOG_OF_WAR(colour, world);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
