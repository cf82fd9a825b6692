/*
 * Flies a small bee from flower to flower. Each frame it picks a flower if it has none, flies
 * straight to a point beside it, waits there for a while and then gives it up, so that the next
 * frame picks anew. `place` holds the plain path, and the swaying is added only to the model.
 */
import {
  CircleGeometry,
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  type Scene,
  SphereGeometry,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { toonGradient } from "@/renderer/rooms/engine/toon-kit";

export type Bee = Readonly<{
  /** It mostly keeps to its favourite flowers. */
  frame(time: number, dt: number, favourites: readonly Vector3[], flowers: readonly Vector3[]): void;
  dispose(): void;
}>;

/** Units a second, and seconds on a flower. */
const BEE = { speed: 1.6, dwell: 2.5, scale: 0.05 } as const;

const STRIPES = ["#1E1A16", "#F2B825", "#1E1A16", "#F2B825", "#1E1A16", "#FFF6DE"] as const;

export function createBee(scene: Scene, reducedMotion: boolean): Bee {
  const { bee, wings, release } = createModel();
  scene.add(bee);
  const place = new Vector3();
  const target = new Vector3();
  let hasTarget = false;
  let [dwell, dwelt] = [0, 0];

  // An empty list leaves the bee without a target, so it is hidden and tries again in the next
  // frame. The wait on a flower is 2.5 to 5 seconds. A bee that is not in view starts from far
  // off, so that it flies in and does not pop up.
  const chooseFlower = (flowers: readonly Vector3[]) => {
    const flower = flowers[Math.floor(flowers.length * Math.random())];
    if (!flower) return;
    target.copy(flower).add(BESIDE);
    hasTarget = true;
    dwell = BEE.dwell * (1 + Math.random());
    if (!bee.visible) place.copy(target).add(FROM_AFAR);
  };

  return {
    frame(time, dt, favourites, flowers) {
      if (!hasTarget) chooseFlower(Math.random() < 0.2 ? flowers : favourites);
      bee.visible = hasTarget;
      if (!hasTarget) return;

      const distance = place.distanceTo(target);
      if (distance > 0.02) {
        way.subVectors(target, place).divideScalar(distance);
        // No farther than what is left, or a long frame would carry it past the flower.
        place.addScaledVector(way, Math.min(distance, BEE.speed * dt));
        bee.rotation.y = Math.atan2(way.x, way.z);
      } else {
        dwelt += dt;
        if (dwelt > dwell) {
          dwelt = 0;
          hasTarget = false;
        }
      }
      // Set afresh from `place`, so that the swaying below does not add up over the frames.
      bee.position.copy(place);
      if (reducedMotion) return;
      bee.position.y += 0.025 * Math.sin(7.3 * time);
      bee.position.x += 0.015 * Math.sin(4.1 * time);
      wings.forEach((wing, index) => {
        wing.rotation.z = (index === 0 ? 0.5 : -0.5) * Math.sin(80 * time);
      });
    },
    dispose() {
      scene.remove(bee);
      release();
    },
  };
}

/** Its head is at +z. */
function createModel() {
  const gradientMap = toonGradient({ terminator: 0.4, softness: 0.15, shade: 0.55 });
  const stripes = createCanvasTexture(64, (context) => {
    STRIPES.forEach((colour, index) => {
      // Six bands of 10.67 rows begin at 0, 10, 21, 32, 42 and 53.
      const top = Math.floor((index * 64) / STRIPES.length);
      context.fillStyle = colour;
      // A little too tall, so that no gap shows between two.
      context.fillRect(0, top, 64, 64 / STRIPES.length + 1);
    });
  });
  const body = new Mesh(
    new SphereGeometry(1, 14, 10).rotateX(Math.PI / 2),
    new MeshToonMaterial({ map: stripes, gradientMap }),
  );
  body.scale.set(0.8, 1, 0.8);
  const head = new Mesh(
    new SphereGeometry(0.5, 10, 8),
    new MeshToonMaterial({ color: "#1E1A16", gradientMap }),
  );
  head.position.z = 1.05;
  const disc = new CircleGeometry(0.8, 16).scale(0.55, 1, 1).rotateX(-Math.PI / 2);
  // Both wings share it. Without depth writes a wing cannot hide what is drawn behind it later.
  const glassy = new MeshBasicMaterial({
    color: "#F4F8FF",
    transparent: true,
    opacity: 0.55,
    side: DoubleSide,
    depthWrite: false,
  });
  const wings = [1, -1].map((hand) => {
    const wing = new Mesh(disc, glassy);
    wing.position.set(0.65 * hand, 0.75, -0.1);
    return wing;
  });

  const bee = new Group().add(body, head, ...wings);
  bee.scale.setScalar(BEE.scale);
  bee.visible = false;
  return {
    bee,
    wings,
    release() {
      collectDisposables(bee).dispose();
      // Three.js materials do not free their textures, so these two are disposed by hand.
      gradientMap.dispose();
      stripes.dispose();
    },
  };
}

const BESIDE = new Vector3(0.05, 0.16, 0.12);
const FROM_AFAR = new Vector3(3, 1.5, 1);
/**
 * Shared by all bees to save an allocation a frame, which works as each use fills it before
 * reading it.
 */
const way = new Vector3();
