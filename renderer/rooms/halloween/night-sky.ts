/*
 * Keeps a painted sky around the camera: dome, hills, stars, moon, drifting clouds and now and
 * then a shooting star. `hang` sets the moon's direction and the placer that turns spots on the
 * screen into directions; `follow` then moves things to the camera, so it has to run after the
 * camera has moved. With reduced motion the clock stays at 0 and no shooting star is started.
 */
import {
  type Camera,
  Group,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  Quaternion,
  type Scene,
  type Texture,
  Vector3,
} from "three";
import type { Paintings } from "./paintings";
import { createDome, createHillsRing, createMoon, createStars, createStreak, MOON } from "./sky-pieces";
import { unitHash } from "./unit-hash";

/** The way to a spot that is this far across the screen, from -1 to 1, and this high, in radians. */
type SkyPlacer = (across: number, up: number) => Vector3;

export type NightSky = Readonly<{
  /** One shared vector, for all that the moon shines on. */
  moonward: Vector3;
  hang(moonDirection: Vector3, placer: SkyPlacer): void;
  resize(pixelRatio: number): void;
  /** Last in a frame, since everything here stands around the camera. */
  follow(camera: Camera, time: number): void;
  dispose(): void;
}>;

/** Radians a second. */
const DRIFT = 0.0018;
const CLOUDS_DISTANCE = 700;
/** Clouds that leave the view on the right come back on the left. */
const WRAP = 1.4;

/** Where each cloud lies in the painting, with v from the foot. */
const CLOUD_SHAPES = [
  { u: 0, v: 0.6185, width: 0.4395, height: 0.3815, aspect: 1.536 },
  { u: 0.4414, v: 0.6243, width: 0.4395, height: 0.3757, aspect: 1.56 },
  { u: 0, v: 0.2461, width: 0.4395, height: 0.3698, aspect: 1.585 },
  { u: 0.4414, v: 0.4525, width: 0.2148, height: 0.1634, aspect: 1.753 },
  { u: 0.6582, v: 0.4557, width: 0.2148, height: 0.1602, aspect: 1.789 },
  { u: 0, v: 0.0911, width: 0.2148, height: 0.1523, aspect: 1.88 },
] as const;

const CLOUDS = [
  { across: -0.78, up: 0.13, size: 0.95, shape: 0 },
  { across: -0.32, up: 0.165, size: 0.6, shape: 3 },
  { across: 0.02, up: 0.09, size: 0.62, shape: 5 },
  { across: 0.86, up: 0.17, size: 0.78, shape: 1 },
  { across: -0.12, up: 0.175, size: 0.45, shape: 4 },
  { across: 0.62, up: 0.06, size: 0.55, shape: 2 },
] as const;

export function createNightSky(
  scene: Scene,
  { clouds: cloudsPainting, hills: hillsPainting }: Paintings,
  reducedMotion: boolean,
): NightSky {
  const moonward = new Vector3(0.3, 0.2, -1).normalize();
  const dome = createDome(moonward);
  const hills = createHillsRing(hillsPainting);
  const stars = createStars(scene);
  const moon = createMoon();
  const clouds = createClouds(cloudsPainting);
  const shootingStar = createShootingStar();
  // The stars are not listed, since `createStars` is given the scene itself.
  const pieces = [dome.mesh, hills.mesh, moon.mesh, clouds.group, shootingStar.holder];
  scene.add(...pieces);
  // Stands in until `hang` is called, so that `follow` has a placer to pass on before that.
  let placer: SkyPlacer = () => new Vector3(0, 0.2, -1);

  return {
    moonward,
    hang(moonDirection, next) {
      // Copied into the same vector, because others hold on to it. It needs length 1, as `follow`
      // multiplies it by the moon's distance.
      moonward.copy(moonDirection).normalize();
      placer = next;
      clouds.hang(placer);
    },
    resize: stars.resize,
    follow(camera, time) {
      const clock = reducedMotion ? 0 : time;
      const { position } = camera;
      dome.mesh.position.copy(position);
      dome.drift(4 * DRIFT * clock);
      // Follows the camera sideways but not up, so the hills keep their height in the world.
      hills.mesh.position.set(position.x, -2, position.z);
      stars.points.position.copy(position);
      stars.twinkle(clock);
      moon.mesh.position.copy(position).addScaledVector(moonward, MOON.distance);
      moon.mesh.lookAt(position);
      clouds.follow(position, DRIFT * clock);
      if (!reducedMotion) shootingStar.frame(position, time, placer);
    },
    dispose() {
      scene.remove(...pieces);
      for (const piece of [dome, hills, stars, moon, clouds, shootingStar]) piece.dispose();
    },
  };
}

function createClouds(painting: Texture) {
  const material = new MeshBasicMaterial({
    map: painting,
    color: "#C6CFEE",
    transparent: true,
    depthWrite: false,
  });
  const group = new Group();
  const clouds = CLOUDS.map(({ across, up, size, shape }) => {
    const { u, v, width, height, aspect } = CLOUD_SHAPES[shape];
    const card = new PlaneGeometry(aspect, 1);
    const uv = card.getAttribute("uv");
    // Squeezes the card's own 0 to 1 into the cloud's part of the painting. Shape 3, for example,
    // runs from u 0.4414 to 0.4414 + 0.2148 = 0.6562.
    for (let index = 0; index < uv.count; index++) {
      uv.setXY(index, u + width * uv.getX(index), v + height * uv.getY(index));
    }
    const mesh = new Mesh(card, material);
    // The card is 1 high, so the first cloud becomes 700 * 0.15 * 0.95 = 99.75 high and 1.536
    // times as wide.
    mesh.scale.setScalar(CLOUDS_DISTANCE * 0.15 * size);
    mesh.renderOrder = -1;
    group.add(mesh);
    return { mesh, across, up, bearing: 0 };
  });

  return {
    group,
    hang(placer: SkyPlacer) {
      for (const cloud of clouds) {
        const { x, z } = placer(cloud.across, cloud.up);
        // 0 is straight ahead along -z, and positive is to the right. The height is not taken from
        // the placer's direction; `follow` uses `up` for it.
        cloud.bearing = Math.atan2(x, -z);
      }
    },
    follow(eye: Vector3, drift: number) {
      for (const { mesh, bearing, up } of clouds) {
        // Keeps the bearing between -1.4 and 1.4: 1.3 with a drift of 0.2 gives 2.9 % 2.8 - 1.4 =
        // -1.3. The remainder keeps its sign in JavaScript, so this relies on bearing and drift
        // together not falling below -1.4.
        const turned = ((bearing + drift + WRAP) % (2 * WRAP)) - WRAP;
        // A direction of length 1 from bearing and height, so that the next step puts the cloud
        // exactly at its distance.
        mesh.position
          .set(Math.sin(turned) * Math.cos(up), Math.sin(up), -Math.cos(turned) * Math.cos(up))
          .multiplyScalar(CLOUDS_DISTANCE)
          .add(eye);
        mesh.lookAt(eye);
      }
    },
    dispose() {
      for (const { mesh } of clouds) mesh.geometry.dispose();
      material.dispose();
    },
  };
}

/**
 * In seconds, but for the distance, which at 630 brings the streak in front of the clouds at 700.
 */
const SHOOTING_STAR = { first: 8, lasts: 0.9, restAtLeast: 8, restMore: 8, distance: 0.9 * CLOUDS_DISTANCE };

function createShootingStar() {
  const streak = createStreak();
  const holder = new Group();
  holder.visible = false;
  holder.add(streak.mesh);
  // Made once and reused. `from` and `to` keep the ends of the present flight between frames,
  // while `way` is worked out anew.
  const [from, to, way] = [new Vector3(), new Vector3(), new Vector3()];
  const turn = new Quaternion();
  let count = 0;
  // Infinitely long ago, so `gone` is infinite and the holder stays hidden until the first flight.
  let start = Number.NEGATIVE_INFINITY;
  let next = SHOOTING_STAR.first;

  // The running count picks the rest and the path, so flights differ. The rest is counted from the
  // start of a flight, not from its end.
  function begin(time: number, placer: SkyPlacer): void {
    count++;
    start = time;
    next = time + SHOOTING_STAR.restAtLeast + SHOOTING_STAR.restMore * unitHash(count);
    const across = -0.7 + 1.1 * unitHash(count + 3);
    // Copied, so that the second call of the placer cannot change the first spot, whatever vector
    // it returns.
    from.copy(placer(across, 0.17 + 0.03 * unitHash(count + 5)));
    to.copy(placer(across + 0.4, 0.11 + 0.03 * unitHash(count + 7)));
  }

  return {
    holder,
    frame(eye: Vector3, time: number, placer: SkyPlacer) {
      if (time > next) begin(time, placer);
      const gone = (time - start) / SHOOTING_STAR.lasts;
      holder.visible = gone >= 0 && gone <= 1;
      if (!holder.visible) return;
      // A straight line between the two spots would cut inside the sphere; normalizing brings each
      // point back to the same distance from the eye.
      holder.position.lerpVectors(from, to, gone).normalize().multiplyScalar(SHOOTING_STAR.distance).add(eye);
      holder.lookAt(eye);
      // Turns the way of flight into the holder's own axes, where the streak lies across the view.
      // The holder must already face the eye, or the angle below would belong to the last frame.
      way.subVectors(to, from).applyQuaternion(turn.copy(holder.quaternion).invert());
      streak.mesh.rotation.z = Math.atan2(way.y, way.x);
      // Dark at both ends and brightest halfway, 0.45 seconds in.
      streak.shine(Math.sin(Math.PI * MathUtils.clamp(gone, 0, 1)));
    },
    dispose: streak.dispose,
  };
}
