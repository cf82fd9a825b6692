/*
 * Sets up the house, the dead tree, the windmill and a row of poles with wires, and keeps them in
 * place around the camera. `aim` turns places across the screen into bearings, and `frame` uses
 * these to stand each thing on the ground before anything that depends on its position is drawn.
 * Until `aim` is called all bearings are 0, which puts everything straight ahead. The house and
 * the tree are painted cards that carry their own moving parts; `flick`, `strike` and `peek` pass
 * straight to those.
 */
import {
  BufferGeometry,
  Color,
  Float32BufferAttribute,
  Group,
  LineBasicMaterial,
  LineSegments,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  PlaneGeometry,
  type Scene,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { chimneySmokeMaterial } from "./chimney-smoke";
import { joint } from "./costumes/costume-kit";
import { createHouseWindows } from "./house-windows";
import {
  HOUSE_PAINTING,
  type Paintings,
  paintedCutoutMaterial,
  spotOnCard,
  TREE_PAINTING,
} from "./paintings";
import { BANK } from "./places";
import { createRoofCat } from "./roof-cat";
import { buildTelephonePole, buildWindmill, POLE_HEIGHT, SILHOUETTE } from "./silhouettes";

export type VillageBackdrop = Readonly<{
  /** Which way each thing stands, so that it keeps its place on the screen. Bearings grow to the right. */
  aim(angleAt: (across: number) => number): void;
  /** `cameraRest` is where the camera stands without its sway; `look` is where the cat looks, from -1 to 1. */
  frame(time: number, dt: number, cameraRest: Vector3, look: number): void;
  /** Eyes look out of the dead tree. */
  peek(time: number): void;
  flick(time: number): void;
  strike(time: number): void;
  eyesAt(point: Vector3): Vector3;
  turretAt(point: Vector3): Vector3;
  dispose(): void;
}>;

/**
 * `across` is what `aim` hands to `angleAt`, and `distance` is the least distance, which `stand`
 * may increase.
 */
const HOUSE = { across: 0.36, distance: 95, height: 10 };
const TREE = { across: -0.78, distance: 26, height: 8.4 };
const WINDMILL = { across: -0.3, distance: 72, turn: 0.7 };
/** From the nearest at the right edge to the furthest. */
const POLES = Array.from({ length: 7 }, (_, index) => {
  // The first pole has `across` 1.02 and distance 30, the last 0.46 and 150. The power bunches the
  // distances toward the near end.
  const way = index / 6;
  const tilt = (index % 2 === 0 ? 0.04 : -0.04) + (index === 2 ? 0.09 : 0);
  return { across: 1.02 - 0.56 * way ** 0.7, distance: 30 + 120 * way ** 1.6, tilt };
});
const WHEEL = { cycle: 23, speed: 0.9, stall: 0.18 };

export function createVillageBackdrop(
  scene: Scene,
  paintings: Paintings,
  reducedMotion: boolean,
): VillageBackdrop {
  const village = new Group();
  // One material serves the windmill and the poles, as their colours are in their vertices.
  const dark = new MeshBasicMaterial({ vertexColors: true });
  const house = createHouse(village, paintings, reducedMotion);
  const tree = createTree(village, paintings);

  const shapes = buildWindmill();
  const poleShape = buildTelephonePole();
  const windmill = joint(village, [0, 0, 0]);
  const wheel = new Mesh(shapes.wheel, dark);
  // At the height of the tower's axle, just in front of its end at z 0.2.
  wheel.position.set(0, 4.5, 0.3);
  windmill.add(new Mesh(shapes.tower, dark), wheel);
  const poles = POLES.map((pole) => {
    const mesh = new Mesh(poleShape, dark);
    village.add(mesh);
    return { ...pole, mesh, bearing: 0 };
  });
  const wires = createWires(
    village,
    poles.map(({ mesh }) => mesh),
  );
  scene.add(village);
  const bearings = { house: 0, tree: 0, windmill: 0 };

  return {
    aim(angleAt) {
      bearings.house = angleAt(HOUSE.across);
      bearings.tree = angleAt(TREE.across);
      bearings.windmill = angleAt(WINDMILL.across);
      for (const pole of poles) pole.bearing = angleAt(pole.across);
      // The wires hang at the old places until told, since `follow` does nothing while the camera
      // is still.
      wires.loosen();
    },
    frame(time, dt, cameraRest, look) {
      stand(house.card, cameraRest, bearings.house, HOUSE.distance);
      stand(tree.card, cameraRest, bearings.tree, TREE.distance);
      stand(windmill, cameraRest, bearings.windmill, WINDMILL.distance);
      // Does not add up over the frames, because `stand` has just set this rotation afresh.
      windmill.rotation.y += WINDMILL.turn;
      if (!reducedMotion) wheel.rotation.z -= wheelSpeed(time) * dt;
      for (const { mesh, bearing, distance, tilt } of poles) {
        stand(mesh, cameraRest, bearing, distance);
        mesh.rotation.z = tilt;
      }
      // Has to come after the poles are placed, as it reads where they stand.
      wires.follow(cameraRest);
      house.frame(time, dt, look);
      tree.frame(time);
    },
    peek: tree.peek,
    flick: house.windows.flick,
    strike: house.windows.strike,
    eyesAt: tree.eyesAt,
    turretAt: house.turretAt,
    dispose() {
      scene.remove(village);
      house.dispose();
      tree.dispose();
      wires.dispose();
      // The poles share one geometry, so it is freed once here and not for each pole.
      for (const made of [shapes.tower, shapes.wheel, poleShape, dark]) made.dispose();
    },
  };
}

/** Behind the bank. The camera stands so far back for a crowd that near things would hide people. */
const NEAREST_Z = BANK.z - 1.5 * BANK.depth;

/** On the ground in this direction, with its face toward the camera. */
function stand(piece: Object3D, from: Vector3, bearing: number, least: number): void {
  // The division turns a depth along z into a length along the bearing. If 30 is needed in z at a
  // bearing of 0.5, the distance is at least 30 / 0.88, or about 34, however small `least` is. The
  // bearing must stay within a quarter turn of straight ahead, or the cosine is no longer above 0.
  const distance = Math.max(least, (from.z - NEAREST_Z) / Math.cos(bearing));
  piece.position.set(from.x + distance * Math.sin(bearing), 0, from.z - distance * Math.cos(bearing));
  piece.rotation.y = -bearing;
}

/** It turns steadily, then sticks for a while and jerks back. */
function wheelSpeed(time: number): number {
  const { cycle, speed, stall } = WHEEL;
  const way = (time % cycle) / cycle;
  // 0 for the first 82 percent of the cycle, then up to 1 and back. With a cycle of 23 seconds it
  // starts to stick at about 18.9 and is fully stuck at about 20.9.
  const stuck = way > 1 - stall ? Math.sin((Math.PI * (way - 1 + stall)) / stall) : 0;
  // When fully stuck the steady part is gone, and what is left is either nothing or a jerk
  // backward of up to 0.6.
  return speed * (1 - stuck) - 0.6 * stuck * Math.max(0, Math.sin(3 * time));
}

function createHouse(village: Group, { house }: Paintings, reducedMotion: boolean) {
  const { aspect, ridge, chimney, turret } = HOUSE_PAINTING;
  const { height } = HOUSE;
  const material = paintedCutoutMaterial(house, 0.3);
  const card = new Mesh(cardGeometry(height * aspect, height), material);
  village.add(card);
  const windows = createHouseWindows(card, height, reducedMotion);
  const cat = createRoofCat(card, spotOnCard(ridge, aspect, height), reducedMotion);
  const smokeMaterial = chimneySmokeMaterial();
  // Shifted so that the origin lies to the right of the middle at the foot. Most of the plane is
  // then to the left of the chimney.
  const smoke = new Mesh(cardGeometry(4.5, 6).translate(-1.71, 0, 0), smokeMaterial);
  const top = spotOnCard(chimney, aspect, height);
  // The foot sits a little below the chimney's top and just behind the card.
  smoke.position.set(top.x, top.y - 0.1, -0.01);
  smoke.renderOrder = 1;
  card.add(smoke);
  const turretSpot = spotOnCard(turret, aspect, height);

  return {
    card,
    windows,
    frame(time: number, dt: number, look: number) {
      windows.frame(time);
      smokeMaterial.uniforms.time.value = reducedMotion ? 0 : time;
      cat.frame(time, dt, look);
    },
    turretAt(point: Vector3): Vector3 {
      // The card may have been moved since its matrix was last worked out, so it is refreshed
      // first, parents included. The answer is written into `point`, which is also returned.
      card.updateWorldMatrix(true, false);
      return card.localToWorld(point.set(turretSpot.x, turretSpot.y, 0));
    },
    dispose() {
      windows.dispose();
      cat.dispose();
      for (const made of [card.geometry, smoke.geometry, smokeMaterial, material]) made.dispose();
    },
  };
}

const EYES = { width: 0.56, height: 0.28 };
/**
 * `blinksAt` and `blink` are shares of `lasts`: the eyes blink from 0.52 to 0.58 of the way, about
 * a quarter of a second.
 */
const PEEK = { lasts: 4.2, blinksAt: 0.55, blink: 0.03 };

function createTree(village: Group, { tree }: Paintings) {
  const { aspect, knotHole } = TREE_PAINTING;
  const { height } = TREE;
  const material = paintedCutoutMaterial(tree, 0.06);
  const card = new Mesh(cardGeometry(height * aspect, height), material);
  village.add(card);

  const plane = new PlaneGeometry();
  const glow = createCanvasTexture(128, drawEyes);
  const eyeMaterial = new MeshBasicMaterial({
    map: glow,
    transparent: true,
    depthWrite: false,
    opacity: 0,
    color: new Color(2.2, 1.9, 1.1),
  });
  const pupilMaterial = new MeshBasicMaterial({
    color: "#120A08",
    transparent: true,
    depthWrite: false,
    opacity: 0,
  });
  const spot = spotOnCard(knotHole, aspect, height);
  const eyes = new Mesh(plane, eyeMaterial);
  eyes.position.set(spot.x, spot.y, 0.02);
  eyes.renderOrder = 1;
  const pupils = joint(eyes, [0, 0, 0.005]);
  for (const side of [-1, 1]) {
    const pupil = new Mesh(plane, pupilMaterial);
    // Divided by the eyes' width because the parent is scaled by it, which brings the pupil back
    // to 0.15 from the middle.
    pupil.position.x = (0.15 * side) / EYES.width;
    pupil.scale.set(0.045 / EYES.width, 0.15 / EYES.height, 1);
    pupil.renderOrder = 2;
    pupils.add(pupil);
  }
  card.add(eyes);
  let peekAt = Number.NEGATIVE_INFINITY;

  return {
    card,
    peek(time: number) {
      peekAt = time;
    },
    frame(time: number) {
      const way = (time - peekAt) / PEEK.lasts;
      // Opens over the first eighth of the peek, about half a second, and closes over the last.
      // Before any peek `way` is infinite, and the clamp gives 0.
      const openness = MathUtils.clamp(Math.min(8 * way, 8 * (1 - way)), 0, 1);
      const blinks = Math.abs(way - PEEK.blinksAt) < PEEK.blink;
      eyeMaterial.opacity = openness;
      pupilMaterial.opacity = openness;
      // The floor of 0.05 keeps the height from reaching zero, which would leave a matrix that
      // cannot be inverted.
      eyes.scale.set(EYES.width, EYES.height * Math.max(0.05, openness * (blinks ? 0.1 : 1)), 1);
      // One and a half swings from side to side, ending in the middle. The check also guards
      // against an infinite `way`, whose sine is not a number and would spoil the position.
      pupils.position.x = openness > 0 ? 0.12 * Math.sin(3 * Math.PI * way) : 0;
    },
    eyesAt(point: Vector3): Vector3 {
      card.updateWorldMatrix(true, false);
      return card.localToWorld(point.copy(eyes.position));
    },
    dispose() {
      // Freeing a material does not free its texture, so `glow` is listed too. The eyes and both
      // pupils share `plane`.
      for (const made of [card.geometry, plane, material, eyeMaterial, pupilMaterial, glow]) {
        made.dispose();
      }
    },
  };
}

function drawEyes(context: CanvasRenderingContext2D): void {
  context.fillStyle = "#FFE070";
  for (const x of [36, 92]) {
    context.beginPath();
    context.ellipse(x, 64, 24, 18, 0, 0, 2 * Math.PI);
    context.fill();
  }
}

/**
 * The height is 5.82, just above the pole's arm, and the offsets fall inside the arm's ends.
 */
const WIRE = { segments: 8, offsets: [-0.65, 0, 0.65], height: POLE_HEIGHT - 0.38, sag: 0.5 };

/** From pole to pole. They are drawn anew only when the camera has moved, or the poles have. */
function createWires(village: Group, poles: readonly Object3D[]) {
  const { segments, offsets, height, sag } = WIRE;
  // Two ends of three numbers for each segment. Seven poles leave 6 gaps, and 6 * 3 * 8 * 6 makes
  // 864 numbers.
  const positions = new Float32BufferAttribute((poles.length - 1) * offsets.length * segments * 6, 3);
  const material = new LineBasicMaterial({ color: SILHOUETTE, transparent: true, opacity: 0.85 });
  const wires = new LineSegments(new BufferGeometry().setAttribute("position", positions), material);
  // The positions are rewritten in place, so bounds worked out from earlier ones could wrongly
  // hide the wires.
  wires.frustumCulled = false;
  village.add(wires);
  // Infinitely far from any camera, so the first `follow` draws.
  const drawnFrom = new Vector3(Number.POSITIVE_INFINITY, 0, 0);
  const [from, to, spot] = [new Vector3(), new Vector3(), new Vector3()];

  return {
    /** The poles are about to stand elsewhere. */
    loosen() {
      drawnFrom.x = Number.POSITIVE_INFINITY;
    },
    follow(cameraRest: Vector3) {
      if (drawnFrom.distanceTo(cameraRest) <= 0.001) return;
      drawnFrom.copy(cameraRest);
      // The poles have only just been moved, and `localToWorld` needs their new matrices. The
      // points are stored in world space, so `village` must stay unmoved, unturned and unscaled.
      for (const pole of poles) pole.updateWorldMatrix(true, false);
      let index = 0;
      for (const [number, pole] of poles.slice(0, -1).entries()) {
        for (const offset of offsets) {
          pole.localToWorld(from.set(offset, height, 0));
          (poles[number + 1] as Object3D).localToWorld(to.set(offset, height, 0));
          for (let end = 0; end < 2 * segments; end++) {
            // Line segments need each inner point twice, as the end of one and the start of the
            // next. The steps run 0, 1, 1, 2, 2 and so on to 8, over 8.
            const way = Math.ceil(end / 2) / segments;
            spot.lerpVectors(from, to, way);
            // A parabola that is 0 at both poles and the full sag of 0.5 in the middle; a quarter
            // of the way along it is 0.375.
            positions.setXYZ(index++, spot.x, spot.y - 4 * way * (1 - way) * sag, spot.z);
          }
        }
      }
      positions.needsUpdate = true;
    },
    dispose() {
      wires.geometry.dispose();
      material.dispose();
    },
  };
}

function cardGeometry(width: number, height: number): PlaneGeometry {
  // Moves the origin to the middle of the bottom edge, so that a card placed at height 0 stands on
  // the ground.
  return new PlaneGeometry(width, height).translate(0, height / 2, 0);
}
