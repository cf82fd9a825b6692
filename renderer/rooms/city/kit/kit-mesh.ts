/*
 * Turns a `CityKit` into a mesh in two ways. `buildKitMesh` keeps the kit's attributes, and its
 * shader reads from `finish` whether a face has panes, glows, blinks or glitters.
 * `buildStructureMesh` uses a simpler shader, put together from text for the chosen look, and
 * passes its shadows to a shared kit. Both shade in one order: sunlight, nightfall, artificial
 * light over it, then the fog of war, so that the fog also covers what glows.
 */
import { type ColorRepresentation, DoubleSide, type Scene, ShaderMaterial } from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { PIXELS_PER_RISE } from "@/renderer/rooms/city/view/pixel-camera";
import { addSceneMesh, type SceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type CityKit, Finish } from "./city-kit";
import { releaseGeometryAfterUpload } from "./release-after-upload";

export function buildKitMesh(scene: Scene, kit: CityKit, light: CityLight): SceneMesh<ShaderMaterial> {
  return addSceneMesh(scene, releaseGeometryAfterUpload(kit.geometry()), kitMaterial(light));
}

/**
 * The light's uniforms are shared, not copied, so a value changed there shows here without a new
 * material.
 */
function kitMaterial(light: CityLight): ShaderMaterial {
  return new ShaderMaterial({
    side: DoubleSide,
    uniforms: { ...light.uniforms },
    vertexShader: KIT_VERTEX,
    fragmentShader: KIT_FRAGMENT,
  });
}

/**
 * `reach` counts only together with `flood`. The wash weakens with height: with a reach of 60 it
 * has lost 30% at 30 art pixels and 60% from 60 upwards, before it is cut into bands.
 */
type StructureLook = Readonly<{
  /** The floodlights' colour. Without it the structure stays dark at night. */
  flood?: ColorRepresentation;
  /** How high the floodlights reach, in art pixels. */
  reach?: number;
  /** Whether other things cast their shadows on it. */
  shadowed?: boolean;
}>;

/** A kit of its own, lit plainly and at night by floodlights. Its shadows join the shared kit's. */
export function buildStructureMesh(
  scene: Scene,
  own: CityKit,
  shared: CityKit,
  light: CityLight,
  { flood, reach = 60, shadowed = true }: StructureLook = {},
): SceneMesh<ShaderMaterial> {
  // Changes the shared kit, so whatever reads its shadows has to come later, and building the same
  // kit twice adds them twice.
  shared.shadows.push(...own.shadows);
  const geometry = own.geometry();
  // The structure's shader reads neither of them, so they needn't be uploaded.
  geometry.deleteAttribute("pattern");
  geometry.deleteAttribute("finish");
  const material = new ShaderMaterial({
    side: DoubleSide,
    uniforms: { ...light.uniforms },
    vertexShader: STRUCTURE_VERTEX,
    fragmentShader: structureFragment(shadowed, flood === undefined ? "" : floodlight(flood, reach)),
  });
  return addSceneMesh(scene, releaseGeometryAfterUpload(geometry), material);
}

/**
 * `wall` is blended across the face to find the pane under a pixel; `behaviour` is flat, since a
 * value halfway between two finishes could name a third.
 */
const KIT_VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec4 pattern;
attribute float finish;
varying vec3 worldPoint;
varying vec3 facing;
varying vec4 wall;
flat varying vec3 tint;
flat varying float behaviour;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  facing = mat3(modelMatrix) * normal;
  wall = pattern;
  tint = colour;
  behaviour = finish;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * `wall` holds the place on the wall, then the storey's height and the bay's width, both at least
 * 2 to avoid dividing by 0. With storeys of 4 and bays of 3, the point (7, 6) is in column 2,
 * level 1, at 1 across and 2 up, so on a pane. The first column and row of a cell are wall; glass
 * goes up to the next storey, while windows stop one row short.
 */
const KIT_FRAGMENT = /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
varying vec4 wall;
flat varying vec3 tint;
flat varying float behaviour;
${CITY_SHADING}
void main() {
  vec3 normal = normalize(gl_FrontFacing ? facing : -facing);
  int finish = int(behaviour + 0.5);
  vec3 albedo = tint;
  vec3 glow = vec3(0.0);
  float emit = 0.0;
  bool isGlass = finish == ${Finish.Glass};
  bool hasPanes = isGlass || finish == ${Finish.Windows};
  if (hasPanes) {
    float storey = max(2.0, wall.z);
    float bay = max(2.0, wall.w);
    float column = floor(wall.x / bay);
    float level = floor(wall.y / storey);
    float inColumn = wall.x - column * bay;
    float inFloor = wall.y - level * storey;
    if (inColumn >= 1.0 && inFloor >= 1.0 && (isGlass || inFloor < storey - 1.0)) {
      albedo = isGlass ? mix(vec3(0.22, 0.32, 0.46), tint, 0.35) : vec3(0.20, 0.27, 0.38);
      if (inFloor < 2.0) albedo = mix(albedo, vec3(0.6, 0.7, 0.82), 0.6);
      // Every pane turns its light on or off at a moment of its own.
      float turn = floor(cityTime / 40.0 + 9.0 * hashOf(vec3(column, level, tint.r)));
      if (night > 0.05 && hashOf(vec3(column + turn, level, 31.0 * tint.g)) < mix(0.04, 0.5, night)) {
        glow = vec3(1.0, 0.8, 0.42);
        emit = 1.0;
      }
    }
  } else if (finish == ${Finish.Lamp}) {
    glow = tint;
    emit = 0.35 + 0.65 * night;
  } else if (finish == ${Finish.Blink}) {
    emit = step(0.55, fract(cityTime * 0.7 + tint.g));
    glow = vec3(1.0, 0.2, 0.15);
    albedo = mix(vec3(0.45, 0.1, 0.1), glow, emit);
  } else if (finish == ${Finish.Neon}) {
    glow = tint;
    emit = 0.25 + 0.75 * night;
  } else if (finish == ${Finish.Water}) {
    vec2 cell = floor(gl_FragCoord.xy / vec2(6.0, 3.0));
    float moment = hashOf(vec3(cell, 0.0));
    if (sin(cityTime * 1.5 + 30.0 * moment) > 0.92) albedo = mix(albedo, vec3(0.9, 0.95, 1.0), 0.6);
  }

  vec3 shown = nightfall(lit(albedo, sunOn(worldPoint, normal)));
  shown = mix(shown, glow, clamp(emit, 0.0, 1.0) * (hasPanes ? smoothstep(0.0, 0.4, night) : 1.0));
  FOG_OF_WAR(shown, worldPoint);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;

const STRUCTURE_VERTEX = /* glsl */ `
attribute vec3 colour;
varying vec3 worldPoint;
varying vec3 facing;
flat varying vec3 tint;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  facing = mat3(modelMatrix) * normal;
  tint = colour;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * The floodlights' text uses `normal`, `tint` and `shown` by name, so it has to stand after
 * `shown` is declared, and before the fog. With `shadowed` off, sunlight depends on the face's
 * direction and the sun's height alone.
 */
const structureFragment = (shadowed: boolean, floodlights: string): string => /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
flat varying vec3 tint;
${CITY_SHADING}
void main() {
  vec3 normal = normalize(gl_FrontFacing ? facing : -facing);
  float sun = ${shadowed ? "sunOn(worldPoint, normal)" : "banded(towardSun(normal) * step(0.005, sunDir.y), 4.0)"};
  vec3 shown = nightfall(lit(tint, sun));
  ${floodlights}
  FOG_OF_WAR(shown, worldPoint);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;

/** They stand to the south-west, where the viewer is, and shine upwards. */
const floodlight = (colour: ColorRepresentation, reach: number): string => /* glsl */ `
  float towards = max(0.0, dot(normal, normalize(vec3(-1.0, 0.3, 1.0))));
  float fading = 0.6 * smoothstep(0.0, ${reach.toFixed(1)}, worldPoint.y * ${PIXELS_PER_RISE.toFixed(4)});
  float wash = banded((0.45 + 0.55 * towards) * (1.0 - fading), 5.0);
  shown = mix(shown, tint * ${glslVec3(colour)} * wash, smoothstep(0.2, 0.75, night));
`;
