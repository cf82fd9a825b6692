/*
 * Plans how pods fly between seats and the rostrum without going through the column in the middle.
 * A trip joins a curve through a few waypoints with a spring for the progress along it, and keeps
 * the headings at both ends. Waypoints depend on where the ends lie: in the tiers, on the rostrum
 * or elsewhere. Distances from the axis and angles around it are measured in x and z alone.
 */
import { CatmullRomCurve3, Vector3 } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import { Spring } from "@/renderer/rooms/engine/spring";
import { CAMERA_SIDE } from "./chamber-view";
import type { SenateModel, SenatePlace } from "./senate-model";

/** A pod's way to where it belongs, also after it has arrived. */
export type SenateTrip = Readonly<{
  /** A place at the rostrum, or its own seat. */
  to: number | "seat";
  path: CatmullRomCurve3;
  /** From 0 to 1. */
  progress: Spring;
  fromHeading: number;
  heading: number;
}>;

/** Farther than this from the chamber's axis, a place lies in the tiers. */
const OUTER_RING = 6.6;
const BACK_OUT = { out: 1.8, up: 0.45 };
const COLUMN_CLEARANCE = 3.2;
/** How far from the axis pods pass the rostrum, and go around the column. */
const [BESIDE_ROSTRUM, AROUND_COLUMN] = [3.3, 3.6];

type Places = Readonly<{ seatPlace(index: number): SenatePlace; spotPlace(index: number): SenatePlace }>;

/** Everybody has a place, however many the model has. */
export function placesOf({ seats, spots }: Pick<SenateModel, "seats" | "spots">): Places {
  return {
    seatPlace: (index) => seats[index] ?? ringPlace(index - seats.length),
    // The first missing spot is one step behind the last one, the next two steps, and so on.
    spotPlace: (index) => spots[index] ?? queuePlace(spots.at(-1), index - spots.length + 1),
  };
}

/**
 * Faces the axis, as the heading is that of the direction back to the centre.
 */
function ringPlace(index: number): SenatePlace {
  const angle = (index * 0.9) % (2 * Math.PI);
  const [x, z] = [Math.cos(angle), Math.sin(angle)];
  return { position: new Vector3(6.4 * x, 6.6, 6.4 * z), heading: Math.atan2(-x, -z) };
}

/**
 * Without any spot to line up behind, everybody gets the same fixed place.
 */
function queuePlace(last: SenatePlace | undefined, behind: number): SenatePlace {
  if (!last) return { position: new Vector3(2.6, 2.8, 2.6), heading: Math.PI / 4 };
  const step = new Vector3(0.6, 0.4, -0.6).multiplyScalar(behind);
  return { position: step.add(last.position), heading: last.heading };
}

export function planTrip(
  to: SenateTrip["to"],
  from: Vector3,
  fromHeading: number,
  { position, heading }: SenatePlace,
): SenateTrip {
  const path = tripPath(from, position);
  // A path of 6 takes 1.85 seconds. Short ones still take 1, and from a length of 10.5 on it stays
  // at 2.6.
  const duration = Math.min(2.6, Math.max(1, 0.85 + path.getLength() / 6));
  return { to, path, progress: new Spring(0, { duration, bounce: 0 }), fromHeading, heading };
}

/** Backs out of the tiers, rises off the rostrum, and passes the column on the side that is seen. */
export function tripPath(from: Vector3, to: Vector3): CatmullRomCurve3 {
  // Cloned, because the caller passes a spring's own vector, which goes on moving.
  const points = [from.clone()];
  if (isInTiers(from)) points.push(backedOut(from));
  // Leaves the rostrum on the side of the destination, so the way on leads outwards and not back
  // across the middle.
  if (isOnRostrum(from)) points.push(raised(from, 1.1), besideRostrum(polarAngle(to), from.y + 0.9));

  // The column is checked between the last waypoint on the way out and the first on the way in, as
  // only this stretch can lead across.
  const last = points.at(-1) ?? from;
  const approach: Vector3[] = [];
  if (isOnRostrum(to)) approach.push(besideRostrum(polarAngle(last), to.y + 1), raised(to, 1.3));
  else if (isInTiers(to)) approach.push(backedOut(to));

  const next = approach[0] ?? to;
  if (crossesColumn(last, next)) points.push(columnDetour(last, next));
  points.push(...approach, to.clone());
  // Drops a point that all but repeats the one before it, which would give the curve a tiny
  // stretch with a direction of its own.
  const apart = points.filter((point, index) => {
    const before = points[index - 1];
    return !before || point.distanceTo(before) > 0.2;
  });
  // A trip to where the pod already is keeps a single point, but a curve needs two.
  if (apart.length < 2) apart.push(to.clone());
  // The centripetal kind makes no loops or cusps between points that are unevenly spaced.
  return new CatmullRomCurve3(apart, false, "centripetal");
}

/** Where to fly first on the way to a point. */
export function columnWaypoint(from: Vector3, to: Vector3): Vector3 {
  return crossesColumn(from, to) ? columnDetour(from, to) : to;
}

function crossesColumn(from: Vector3, to: Vector3): boolean {
  // An end this near the axis is at the rostrum itself, and no detour could keep clear of the
  // column.
  if (reach(from) <= COLUMN_CLEARANCE || reach(to) <= COLUMN_CLEARANCE) return false;
  const [alongX, alongZ] = [to.x - from.x, to.z - from.z];
  // The 1 avoids dividing by zero when both points share x and z.
  const length = alongX ** 2 + alongZ ** 2 || 1;
  // The share of the way at which the line is nearest to the axis, kept between the two ends. From
  // (4, -4) to (-4, 4) it is 0.5, right at the axis, so the line crosses.
  const nearest = Math.min(1, Math.max(0, -(from.x * alongX + from.z * alongZ) / length));
  return Math.hypot(from.x + alongX * nearest, from.z + alongZ * nearest) <= COLUMN_CLEARANCE;
}

export function columnDetour(from: Vector3, to: Vector3): Vector3 {
  const start = polarAngle(from);
  // Half of the shorter way around, so the order of the two points doesn't matter unless they are
  // exactly opposite.
  const middle = start + shortAngle(start, polarAngle(to)) / 2;
  // A negative cosine means more than a quarter turn from the camera's side. Half a turn then
  // brings the detour in front.
  const angle = Math.cos(middle - CAMERA_SIDE) < 0 ? middle + Math.PI : middle;
  return around(AROUND_COLUMN, angle, Math.max(from.y, to.y) + 0.3);
}

const reach = ({ x, z }: Vector3) => Math.hypot(x, z);
const polarAngle = ({ x, z }: Vector3) => Math.atan2(z, x);
const isInTiers = (point: Vector3) => reach(point) > OUTER_RING;
/**
 * The height matters too: a pod low down near the axis isn't on the rostrum.
 */
const isOnRostrum = (point: Vector3) => reach(point) <= 1.2 && point.y > 4;
const raised = ({ x, y, z }: Vector3, by: number) => new Vector3(x, y + by, z);
const besideRostrum = (angle: number, height: number) => around(BESIDE_ROSTRUM, angle, height);

/**
 * Needs a point farther out than 1.8, which the check for the tiers ensures. From 9 away, x and z
 * shrink to 80%.
 */
function backedOut(point: Vector3): Vector3 {
  const share = 1 - BACK_OUT.out / reach(point);
  return new Vector3(point.x * share, point.y + BACK_OUT.up, point.z * share);
}

function around(radius: number, angle: number, height: number): Vector3 {
  return new Vector3(radius * Math.cos(angle), height, radius * Math.sin(angle));
}
