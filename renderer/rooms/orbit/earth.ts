import {
  LinearMipmapLinearFilter,
  MathUtils,
  Matrix3,
  Matrix4,
  Mesh,
  NoColorSpace,
  PlaneGeometry,
  RedFormat,
  RepeatWrapping,
  ShaderMaterial,
  type Texture,
  Vector3,
  type WebGLRenderer,
} from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import { AIR, EARTH_FRAGMENT, EARTH_VERTEX } from "./earth-shader";
import cloudsUrl from "./files/clouds.webp?url";
import surfaceUrl from "./files/earth.webp?url";
import lightsUrl from "./files/lights.webp?url";
import nebulaUrl from "./files/nebula.webp?url";
import { GALAXY_AXIS } from "./galaxy";

type EarthSky = Readonly<{
  /** Seconds, for what flickers and ripples. At 0 all of it stands still. */
  clock: number;
  /** How strong the aurora is. */
  aurora: number;
  /** How far the sun has risen, from 0 to 1. */
  sunrise: number;
}>;

/** The Earth from low orbit, and the whole sky behind it. Its own frame has the eye above the pole of a ball of radius 1. */
export type Earth = Readonly<{
  mesh: Mesh;
  /** Toward the sun, in the room. */
  sunward: Vector3;
  /** From the room's frame to the Earth's. */
  toPlanet: Matrix3;
  /** Of the eye, in radii. */
  altitude: number;
  /** How high the air reaches, in radii. */
  air: number;
  sky(sky: EarthSky): void;
  /** Turns the ground under the eye. In seconds. */
  frame(time: number): void;
  dispose(): void;
}>;

const ALTITUDE = 0.32;
/** How the eye looks down on the Earth, in degrees. */
const VIEW = { forward: 37, roll: -6 };
const SUN = { around: 112, up: 15 };
/** What lies straight below at first, and which way is ahead. */
const BELOW = { latitude: 27, longitude: 4, heading: 1 };
const DEGREES_PER_SECOND = { spin: 0.03, clouds: 0.004 };
const SPIN_AXIS = new Vector3(1, 0, -1).normalize();
/** Radians, but for where on the horizon. `hidden` is how far below the limb the sun waits. */
const DAWN = { around: -32, hidden: 0.013, climb: 0.032 };

export async function createEarth(renderer: WebGLRenderer, signal: AbortSignal): Promise<Earth> {
  const pictures = await loadPictures(renderer, signal);
  const toPlanet = new Matrix3().setFromMatrix4(
    new Matrix4()
      .makeRotationZ(MathUtils.degToRad(VIEW.roll))
      .multiply(new Matrix4().makeRotationX(-MathUtils.degToRad(VIEW.forward))),
  );
  const sun = sunDirection();
  const ground = groundBelow();
  const spin = new Matrix4();
  const dawn = new Vector3();

  const uniforms = {
    ...Object.fromEntries(Object.entries(pictures).map(([name, value]) => [name, { value }])),
    toPlanet: { value: toPlanet },
    spin: { value: new Matrix3() },
    sun: { value: sun },
    altitude: { value: ALTITUDE },
    cloudDrift: { value: 0 },
    galaxy: { value: GALAXY_AXIS },
    clock: { value: 0 },
    lightning: { value: 0 },
    aurora: { value: 0 },
    sunrise: { value: 0 },
    dawn: { value: dawn },
  };
  const material = new ShaderMaterial({
    uniforms,
    vertexShader: EARTH_VERTEX,
    fragmentShader: EARTH_FRAGMENT,
    depthTest: false,
    depthWrite: false,
  });
  const mesh = new Mesh(new PlaneGeometry(2, 2), material);
  mesh.frustumCulled = false;
  mesh.renderOrder = -10;

  return {
    mesh,
    sunward: sun.clone().applyMatrix3(toPlanet.clone().transpose()),
    toPlanet,
    altitude: ALTITUDE,
    air: AIR,
    sky({ clock, aurora, sunrise }) {
      uniforms.clock.value = clock;
      uniforms.lightning.value = clock > 0 ? 1 : 0;
      uniforms.aurora.value = aurora;
      uniforms.sunrise.value = sunrise;
      const around = MathUtils.degToRad(DAWN.around);
      const below = Math.acos(1 / (1 + ALTITUDE)) + DAWN.hidden - DAWN.climb * sunrise;
      dawn.set(Math.sin(around) * Math.cos(below), -Math.sin(below), -Math.cos(around) * Math.cos(below));
    },
    frame(time) {
      spin
        .makeRotationAxis(SPIN_AXIS, -MathUtils.degToRad(time * DEGREES_PER_SECOND.spin))
        .premultiply(ground);
      uniforms.spin.value.setFromMatrix4(spin);
      uniforms.cloudDrift.value = MathUtils.degToRad(time * DEGREES_PER_SECOND.clouds);
    },
    dispose() {
      mesh.geometry.dispose();
      material.dispose();
      for (const picture of Object.values(pictures)) picture.dispose();
    },
  };
}

async function loadPictures(renderer: WebGLRenderer, signal: AbortSignal) {
  const loaded = await loadAll(signal, [
    loadPicture(surfaceUrl, signal),
    loadPicture(lightsUrl, signal),
    loadPicture(cloudsUrl, signal),
    loadPicture(nebulaUrl, signal),
  ]);
  const [surface, lights, clouds, nebula] = loaded;

  const anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  for (const picture of [surface, lights, clouds]) {
    picture.anisotropy = anisotropy;
    picture.minFilter = LinearMipmapLinearFilter;
  }
  for (const picture of loaded) picture.wrapS = RepeatWrapping;
  clouds.wrapT = RepeatWrapping;
  // These hold amounts, not colours.
  for (const picture of [lights, clouds, nebula]) picture.colorSpace = NoColorSpace;
  for (const picture of [lights, clouds]) picture.format = RedFormat;
  return { surface, lights, clouds, nebula } satisfies Record<string, Texture>;
}

function sunDirection(): Vector3 {
  const [around, up] = [MathUtils.degToRad(SUN.around), MathUtils.degToRad(SUN.up)];
  return new Vector3(-Math.sin(around) * Math.cos(up), Math.sin(up), -Math.cos(around) * Math.cos(up));
}

/** From the eye's frame to the map's, where the north is up and the first meridian toward z. */
function groundBelow(): Matrix4 {
  const [latitude, longitude, heading] = [BELOW.latitude, BELOW.longitude, BELOW.heading].map(
    MathUtils.degToRad,
  ) as [number, number, number];
  const place = new Vector3(
    Math.cos(latitude) * Math.sin(longitude),
    Math.sin(latitude),
    Math.cos(latitude) * Math.cos(longitude),
  );
  const east = new Vector3(place.z, 0, -place.x).normalize();
  const ahead = place
    .clone()
    .cross(east)
    .multiplyScalar(Math.cos(heading))
    .addScaledVector(east, Math.sin(heading));
  return new Matrix4().makeBasis(ahead.clone().cross(place), place, ahead.clone().negate());
}
