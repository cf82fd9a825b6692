/*
 * Works out where the droid should hover, and tells whether a point lies within the free part of
 * the view. A place starts beside the podium, is drawn towards the person attended to and the
 * talking spot, and is then corrected twice: in the room, to stay inside the chamber, and on the
 * picture, to keep off people, labels and the podium. The picture work happens in camera
 * coordinates, with `seen` and `other` as scratch vectors shared by the methods. The band and
 * pixel size from `fit` stay in use until the next call.
 */
import { type Camera, MathUtils, Vector3 } from "three";
import type { FreeBand } from "./chamber-view";
import { DROID_SCALE } from "./droid-body";
import type { SenatePerson } from "./senate-pods";

/** How much room the droid needs around its middle. */
const DROID_MARGIN = 0.36 * DROID_SCALE;
/**
 * `radius` is measured from the chamber's axis, and `turn` is the angle in radians to either side
 * of the line to the camera.
 */
const DROID_REST = { radius: 3.4, turn: 1, below: 0 };
/**
 * In front of the podium as the viewer sees it. Full talk brings the droid 0.4 of the way there.
 */
const DROID_TALK_SPOT = { radius: 3.2, below: 0.6, share: 0.4 };
/** Half of a name label, in pixels. */
const LABEL_BOX = { width: 45, height: 12 };
const DOZE_DROP = 0.45;

type Needs = Readonly<{
  camera: Camera;
  /** Where the first speaker stands. */
  podium: Vector3;
  labelHeight: number;
  /** The heading that faces the camera. */
  facing: number;
  reducedMotion: boolean;
}>;

type Mood = Readonly<{ time: number; talk: number; doze: number }>;

export type DroidPlace = Readonly<{
  fit(band: FreeBand, pixel: number): void;
  /** Beside the podium, on the side of whom the droid attends. Written into `out`. */
  choose(people: readonly SenatePerson[], floor: readonly string[], mood: Mood, out: Vector3): Vector3;
  /** Outside of the view, at the point's nearer side. */
  offScreen(point: Vector3, out: Vector3): Vector3;
  /** How far a point lies beyond the view's sides. Negative inside. */
  beyondSides(point: Vector3): number;
  isInBand(point: Vector3): boolean;
}>;

/** Where the droid belongs, so that it hides nobody and stays in view. */
export function createDroidPlace(needs: Needs): DroidPlace {
  const { camera, podium, labelHeight, facing, reducedMotion } = needs;
  const toCamera = camera.matrixWorldInverse;
  const toWorld = camera.matrixWorld;
  // Worked out once, which holds as long as the camera stays put. Fitting the view changes its
  // projection, not its place.
  const podiumSeen = podium.clone().applyMatrix4(toCamera);
  const [seen, other] = [new Vector3(), new Vector3()];
  let band: FreeBand = { left: -10, right: 10, top: 10, bottom: -10 };
  let pixel = 0.02;
  let attended: string | undefined;
  let side = 1;

  // The first on the floor wins, then whoever was attended last, so the droid doesn't swing back
  // when a speaker stops. With reduced motion nobody is returned and it keeps its side.
  function attend(people: readonly SenatePerson[], floor: readonly string[]): SenatePerson | undefined {
    const speaker = people.find(({ id }) => id === floor[0]);
    const person =
      speaker ??
      people.find(({ id }) => id === attended) ??
      people.find(({ isLocal }) => isLocal) ??
      people[0];
    attended = person?.id;
    return reducedMotion ? undefined : person;
  }

  const around = (radius: number, offset: number, height: number, out: Vector3) =>
    out.set(radius * Math.sin(facing + offset), height, radius * Math.cos(facing + offset));

  function keepInChamber(point: Vector3): void {
    point.y = MathUtils.clamp(point.y, 1.9, 7.6);
    // On the axis the distance is 0, and the 1 avoids dividing by it.
    const reach = Math.hypot(point.x, point.z) || 1;
    // The hall widens with height: at y = 4.2 the limit is 5.9 + 0.85 * 2 = 7.6.
    const outer = 5.9 + 0.85 * MathUtils.clamp((point.y - 1.3) / 1.45, 0, 6);
    // At the podium's height it has to keep 2.8 from the axis, elsewhere 1.3 will do.
    const isBesidePodium = point.y > podium.y - 2 && point.y < podium.y + 0.4;
    const scale = MathUtils.clamp(reach, isBesidePodium ? 2.8 : 1.3, outer) / reach;
    point.x *= scale;
    point.z *= scale;
  }

  /** Pushes what `seen` holds out of a box, by the shorter way. */
  function avoid(x: number, y: number, halfWidth: number, halfHeight: number): void {
    const [dx, dy] = [seen.x - x, seen.y - y];
    // How far it reaches into the box on either axis, with the droid's margin of 0.684 added. For
    // a half width of 1.4 and an offset of 1.9, that is 0.184, and it moves that far if `up` is
    // larger.
    const across = halfWidth + DROID_MARGIN - Math.abs(dx);
    const up = halfHeight + DROID_MARGIN - Math.abs(dy);
    if (across <= 0 || up <= 0) return;
    if (across < up) seen.x += dx < 0 ? -across : across;
    else seen.y += dy < 0 ? -up : up;
  }

  function keepClear(point: Vector3, people: readonly SenatePerson[]): void {
    seen.copy(point).applyMatrix4(toCamera);
    // Leaving one box can push it into another, so the boxes are gone through three times.
    for (let pass = 0; pass < 3; pass++) {
      for (const { position } of people) {
        other
          .copy(position)
          .setY(position.y + 0.47)
          .applyMatrix4(toCamera);
        avoid(other.x, other.y, 1.4, 1.15);
        other
          .copy(position)
          .setY(position.y + labelHeight)
          .applyMatrix4(toCamera);
        const { width, height } = LABEL_BOX;
        // Labels have a fixed size in pixels: at 0.02 per pixel the half width of 45 is 0.9 in the
        // world. The box is raised by half its height to sit on its anchor.
        avoid(other.x, other.y + height * pixel, width * pixel, height * pixel);
      }
      other
        .copy(podium)
        .setY(podium.y + 0.6)
        .applyMatrix4(toCamera);
      avoid(other.x, other.y, 1.5, 1.6);
    }
    const inset = DROID_MARGIN + 0.2;
    // Comes after the boxes, so staying in view counts for more than keeping clear. Depth is left
    // alone, as the droid slides along the picture.
    seen.x = MathUtils.clamp(seen.x, band.left + inset, band.right - inset);
    seen.y = MathUtils.clamp(seen.y, band.bottom + inset, band.top - inset);
    point.copy(seen).applyMatrix4(toWorld);
  }

  return {
    fit(nextBand, nextPixel) {
      band = nextBand;
      pixel = nextPixel;
    },
    choose(people, floor, { time, talk, doze }, out) {
      const person = attend(people, floor);
      if (person) {
        const away = seen.copy(person.position).applyMatrix4(toCamera).x - podiumSeen.x;
        // Within 1 of the podium it keeps its side, so that someone near the middle doesn't make
        // it flip.
        if (Math.abs(away) > 1) side = Math.sign(away);
      }
      around(DROID_REST.radius, side * DROID_REST.turn, podium.y - DROID_REST.below, out);
      if (person && Math.hypot(person.position.x, person.position.z) > 3.4) {
        other.copy(person.position).setY(person.position.y + 0.7);
        out.lerp(other, 0.5);
      }
      if (!reducedMotion) {
        around(DROID_TALK_SPOT.radius, 0, podium.y - DROID_TALK_SPOT.below, other);
        out.lerp(other, DROID_TALK_SPOT.share * talk);
        out.y -= DOZE_DROP * doze;
        // The drift is added in camera coordinates, so it goes across and up as the viewer sees
        // it.
        out.applyMatrix4(toCamera);
        out.x += 0.35 * Math.sin(0.31 * time);
        out.y += 0.22 * Math.sin(0.47 * time + 1);
        out.applyMatrix4(toWorld);
      }
      keepInChamber(out);
      keepClear(out, people);
      // Keeping clear may have pushed it through a wall, so the chamber has the last word.
      keepInChamber(out);
      return out;
    },
    offScreen(point, out) {
      out.copy(point).applyMatrix4(toCamera);
      // With sides at -10 and 10, a point at 3 goes out to 12.5.
      out.x = out.x > (band.left + band.right) / 2 ? band.right + 2.5 : band.left - 2.5;
      out.y += 1.2;
      return out.applyMatrix4(toWorld);
    },
    beyondSides(point) {
      const { x } = seen.copy(point).applyMatrix4(toCamera);
      // Between the sides both differences are negative, and the larger one belongs to the nearer
      // side.
      return Math.max(x - band.right, band.left - x);
    },
    isInBand(point) {
      const { x, y } = seen.copy(point).applyMatrix4(toCamera);
      return x > band.left && x < band.right && y > band.bottom && y < band.top;
    },
  };
}
