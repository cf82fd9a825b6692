/*
 * Moves copies of three cloud models around the globe, each with a dark soft patch on the ground
 * in place of a real shadow. A cloud's path is fixed at the start by a place, an axis and a speed,
 * and each frame finds its position from the time. Only the spring that shrinks a cloud near
 * `focus` carries state from one frame to the next. The patches share one shape, picture and
 * material.
 */
import {
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  NoColorSpace,
  type Object3D,
  PlaneGeometry,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { Spring } from "@/renderer/rooms/engine/spring";
import { cloneTemplate } from "./clone-template";
import { standUpright } from "./on-the-ground";
import { placeVector } from "./planet-places";
import type { GlobeRelief } from "./relief";
import { sceneryHash } from "./scenery-hash";

type Cloud = Readonly<{
  cloud: Object3D;
  shade: Object3D;
  start: Vector3;
  axis: Vector3;
  /** Radians a second. The sign tells the way round. */
  speed: number;
  height: number;
  size: number;
  /** 1 for a whole cloud, 0 for one that has made way. */
  part: Spring;
}>;

export type Clouds = Readonly<{
  /** `light` and `focus`, the place that has to stay in view, as directions of the globe. */
  frame(time: number, dt: number, light: Vector3, focus: Vector3 | undefined): void;
  dispose(): void;
}>;

const CLOUDS = 14;

/** Clouds that drift around the globe with their shadows, and part over whoever speaks. */
export function createClouds(
  planet: Object3D,
  templates: readonly [Object3D, Object3D, Object3D],
  relief: GlobeRelief,
): Clouds {
  // Laid flat, with its face toward +Y, so that it can be set on the ground like the upright
  // models.
  const shadeShape = new PlaneGeometry(0.15, 0.085).rotateX(-Math.PI / 2);
  const shadePicture = createCanvasTexture(128, drawShade);
  // The picture holds opacity and not colour; read as colour, its greys would be converted and
  // come out weaker.
  shadePicture.colorSpace = NoColorSpace;
  // The offset draws the patch toward the camera in depth, so that it doesn't flicker against the
  // ground close below.
  const shadeMaterial = new MeshBasicMaterial({
    color: "#08263C",
    opacity: 0.42,
    alphaMap: shadePicture,
    transparent: true,
    depthWrite: false,
    polygonOffset: true,
    polygonOffsetFactor: -4,
  });

  const clouds = Array.from({ length: CLOUDS }, (_, index): Cloud => {
    const cloud = cloneTemplate(templates[index % 3] as Object3D);
    // `cloneTemplate` has switched shadows on. They go off again here, or a cloud would darken the
    // ground twice.
    cloud.traverse((part) => {
      part.castShadow = false;
    });
    const shade = new Mesh(shadeShape, shadeMaterial);
    shade.renderOrder = 1;
    planet.add(cloud, shade);
    // The arcsine spreads the clouds evenly by area and not by degrees. A hash of 0.5 gives the
    // equator and 1 would give 58 degrees, so the poles stay free.
    const latitude = MathUtils.radToDeg(Math.asin(1.7 * sceneryHash(index + 1) - 0.85));
    const start = placeVector(latitude, 360 * sceneryHash(index + 21) - 180);
    return {
      cloud,
      shade,
      start,
      axis: driftAxis(start, index),
      speed: (0.012 + 0.012 * sceneryHash(index + 81)) * (index % 2 === 0 ? -1 : 1),
      height: 1.095 + 0.03 * sceneryHash(index + 101),
      size: 1.6 + 0.8 * sceneryHash(index + 121),
      part: new Spring(1, { duration: 0.9, bounce: 0 }),
    };
  });
  const [at, ahead, below] = [new Vector3(), new Vector3(), new Vector3()];

  return {
    frame(time, dt, light, focus) {
      for (const { cloud, shade, start, axis, speed, height, size, part } of clouds) {
        at.copy(start).applyAxisAngle(axis, speed * time);
        // With nobody to make way for, the distance counts as half the globe, and the cloud stays
        // whole.
        const away = focus ? at.angleTo(focus) : Math.PI;
        // Up to 0.14 radians away the goal is 0, from 0.3 on it is 1, and at 0.22 it is 0.5. The
        // spring softens the change when the speaker changes.
        const left = part.step(MathUtils.clamp((away - 0.14) / 0.16, 0, 1), dt);
        ahead.crossVectors(axis, at).multiplyScalar(Math.sign(speed));

        cloud.position.copy(at).multiplyScalar(height);
        standUpright(cloud, at, ahead);
        // `1 - height` is negative, so the patch moves away from the light: at a height of 1.1 by
        // 0.09. Normalizing brings it back to the unit sphere, ready for the height of the ground.
        below
          .copy(at)
          .addScaledVector(light, (1 - height) * 0.9)
          .normalize();
        shade.position.copy(below).multiplyScalar(1 + Math.max(0, relief.heightAt(below)) + 0.004);
        standUpright(shade, below, ahead);
        // A scale of 0 would leave a matrix that can't be inverted, so a trace remains and the
        // next line hides it.
        cloud.scale.setScalar(size * Math.max(0.001, left));
        cloud.visible = left > 0.02;
        shade.scale.copy(cloud.scale);
        shade.visible = cloud.visible;
      }
    },
    dispose() {
      for (const { cloud, shade } of clouds) planet.remove(cloud, shade);
      // Only what was made here is disposed; the clouds' own shapes and materials are shared with
      // the templates.
      for (const made of [shadeShape, shadePicture, shadeMaterial]) made.dispose();
    },
  };
}

/** Lets a cloud drift roughly east or west. */
function driftAxis(start: Vector3, index: number): Vector3 {
  const axis = new Vector3(sceneryHash(index + 41) - 0.5, 2.5, sceneryHash(index + 61) - 0.5).normalize();
  // Taking out the part along `start` leaves an axis at right angles to it, so the cloud follows a
  // great circle.
  axis.addScaledVector(start, -axis.dot(start)).negate();
  // If nothing is left, `start` lay along the axis, and normalizing could give no direction.
  return axis.lengthSq() > 0 ? axis.normalize() : axis.set(0, 1, 0);
}

/**
 * Fills the 128 pixel canvas from a white middle to black at 64 pixels. Black means transparent,
 * so the plane's corners vanish.
 */
function drawShade(context: CanvasRenderingContext2D): void {
  const shade = context.createRadialGradient(64, 64, 0, 64, 64, 64);
  shade.addColorStop(0, "#FFFFFF");
  shade.addColorStop(0.45, "#B3B3B3");
  shade.addColorStop(1, "#000000");
  context.fillStyle = shade;
  context.fillRect(0, 0, 128, 128);
}
