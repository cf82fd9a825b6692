/*
 * Moves roaming fish by adding up pushes: toward a goal, away from things and other fish, out of
 * the speaker's lane, and back into the water. `steer` is the step for one frame; it picks a new
 * goal when the old one is near or has run out, then changes velocity and position in place.
 * `push` and `away` are scratch vectors shared by the helpers, so one fish must be finished before
 * the next. `homeSpot` stands apart and gives fixed places without chance.
 */
import { MathUtils, Vector3 } from "three";
import type { Aquarium } from "./aquarium";
import type { Fish } from "./fish";
import { type Obstacle, SPEAKER_LANE, SWIM_BOX } from "./tank-measures";

/** Every fish is drawn so much larger than its model. */
export const FISH_SCALE = 1.3;

/** Who leaves the front hurries. */
const HURRY = { factor: 2.2, seconds: 1.8 } as const;

/** How fish roam: from goal to goal, around things and each other, and clear of whoever speaks. */
export function createFishSteering({ view, obstacles }: Pick<Aquarium, "view" | "obstacles">) {
  const push = new Vector3();
  const away = new Vector3();

  const laneReach = () => SPEAKER_LANE.across * view.spread();

  function frontLimit(lead: Fish | undefined): number {
    return lead ? SPEAKER_LANE.front : SWIM_BOX.front;
  }

  /**
   * Fish mostly cross to the other half. Beside somebody who speaks they keep to one side, each where there are fewer, and so
   * does whoever `leaves` the front.
   */
  function pickGoal(
    fish: Fish,
    time: number,
    others: readonly Fish[],
    lead: Fish | undefined,
    leaves = false,
  ): void {
    const side = lead || leaves ? quieterSide(fish, others, lead) : undefined;
    // Shares of half the width, counted from the middle. If the water is 10 wide, a fish usually
    // aims 1 to 5 units out, and one that leaves the front 2.75 to 4.75.
    const [near, far] = leaves ? [0.55, 0.4] : [0.2, 0.8];
    for (let tries = 0; tries < 16; tries++) {
      // The power below 1 favours depths nearer the front.
      const z = MathUtils.lerp(SWIM_BOX.back, frontLimit(lead), Math.random() ** 0.8);
      const { left, right, low, high } = view.swimBounds(z);
      const middle = (left + right) / 2;
      const across = fish.position.x > middle ? -1 : 1;
      const way = side ?? (Math.random() < 0.3 ? -across : across);
      const up = fish.person.isHandRaised ? 0.85 : Math.random();
      fish.goal.set(
        middle + (way * (near + far * Math.random()) * (right - left)) / 2,
        MathUtils.lerp(low, Math.max(low, high), up),
        z,
      );
      // After 16 tries the last goal stands even if it isn't clear, so the search always ends.
      if (isClear(fish.goal, obstacles, 0.9) && !isInLane(fish.goal, lead)) break;
    }
    fish.goalUntil = time + 5 + 7 * Math.random();
  }

  function avoid(fish: Fish, others: readonly Fish[]): void {
    const { position, kind } = fish;
    for (const { centre, radius } of obstacles) {
      // Room for the obstacle, the fish's own half length and a margin. The push grows from 0 at
      // this distance to nearly 11 at the centre; halfway it is 5.5.
      const reach = radius + FISH_SCALE * kind.reach + 0.45;
      const distance = away.subVectors(position, centre).length();
      if (distance < reach) push.addScaledVector(away.normalize(), 11 * (1 - distance / reach));
    }
    for (const other of others) {
      if (other === fish) continue;
      // Height counts for less, so fish above one another seem nearer and part sooner.
      away.subVectors(position, other.position).y *= 0.65;
      const isInFront = other.spot >= 0;
      const reach = (kind.reach + other.kind.reach * other.size.value) * FISH_SCALE * (isInFront ? 1.6 : 1.5);
      const distance = away.length();
      // Two fish in the very same place have no direction in which to part.
      if (distance <= 0.0001 || distance >= reach) continue;
      push.addScaledVector(away.normalize(), (isInFront ? 14 : 7) * (1 - distance / reach));
    }
  }

  function leaveLane(fish: Fish, time: number, others: readonly Fish[], lead: Fish): void {
    if (isInLane(fish.goal, lead)) pickGoal(fish, time, others, lead);
    const beside = fish.position.x - lead.position.x;
    // Also through the lane, or all would stay on the side on which they were.
    const way = Math.sign(fish.goal.x - lead.position.x) || 1;
    // Strongest right at the lead and fading to 0 at the lane's edge: 16 in the middle, 8 halfway
    // out.
    push.x += way * 16 * (1 - Math.abs(beside) / laneReach());
  }

  // Pulls back in proportion to how far the fish is out, and does nothing inside. One unit past
  // the right edge gives -4 on x.
  function stayInside({ position: { x, y, z } }: Fish, lead: Fish | undefined): void {
    const { left, right, low, high } = view.swimBounds(z);
    push.x += 4 * (Math.max(0, left - x) - Math.max(0, x - right));
    push.y += 4 * (Math.max(0, low - y) - Math.max(0, y - high));
    push.z += 4 * (Math.max(0, SWIM_BOX.back - z) - Math.max(0, z - frontLimit(lead)));
  }

  // Depth plays no part: a fish behind the lead counts as much as one before it.
  function isInLane({ x, y }: Vector3, lead: Fish | undefined): boolean {
    return lead !== undefined && y < SPEAKER_LANE.high && Math.abs(x - lead.position.x) < laneReach();
  }

  return {
    pickGoal,
    steer(fish: Fish, time: number, dt: number, others: readonly Fish[], lead: Fish | undefined): void {
      const { position, velocity, goal } = fish;
      if (position.distanceTo(goal) < 1.5 || time > fish.goalUntil) pickGoal(fish, time, others, lead);
      // A fish that has never been in front has left at minus infinity, so it doesn't hurry.
      const hurry = time - fish.leftAt < HURRY.seconds ? HURRY.factor : 1;
      const speed = fish.kind.look.cruise * fish.pace * hurry;
      push.subVectors(goal, position).y *= 0.6;
      // The wanted velocity less the present one, so the push fades as the fish reaches its course
      // and speed.
      push.normalize().multiplyScalar(speed).sub(velocity).multiplyScalar(1.3);
      avoid(fish, others);
      // The limit comes before the lane and the walls are added, so those two can outweigh the
      // goal and the neighbours.
      push.clampLength(0, 3.2 * hurry);
      const isInTheWay = isInLane(position, lead);
      if (lead && isInTheWay) leaveLane(fish, time, others, lead);
      stayInside(fish, lead);
      velocity.addScaledVector(push, dt).clampLength(0, speed * (isInTheWay ? 2.6 : 1.7));
      position.addScaledVector(velocity, dt);
    },
  };
}

/** Where fewer fish are beside the lead, or are about to be. */
function quieterSide(fish: Fish, others: readonly Fish[], lead: Fish | undefined): number {
  const middle = lead?.position.x ?? 0;
  let balance = 0;
  for (const other of others) {
    // Roaming fish count by where they are headed, so that several choosing in turn don't all pick
    // the same side.
    const { x } = other.spot >= 0 ? other.position : other.goal;
    if (other !== fish && other !== lead) balance += Math.sign(x - middle);
  }
  // With two more fish on the right the balance is 2 and the answer -1, the left. On a tie the
  // fish keeps its own side, and right in the middle it goes right.
  return -Math.sign(balance) || Math.sign(fish.position.x - middle) || 1;
}

/** Where a fish rests that doesn't roam: the even ones to the left, the others to the right. */
export function homeSpot(place: number, { view, obstacles }: Pick<Aquarium, "view" | "obstacles">): Vector3 {
  const side = place % 2 === 0 ? -1 : 1;
  // Places 4 and 5 are both pair 2, one on each side.
  const pair = Math.floor(place / 2);
  const spot = new Vector3();
  for (let tries = 0; tries < 6; tries++) {
    const z = (pair + tries) % 2 === 0 ? -2.2 : -4;
    const { left, right, low, high } = view.swimBounds(z);
    const inner = SPEAKER_LANE.across * view.spread() + 0.8;
    // In a narrow view the edge may lie within the lane; then `outer` equals `inner`, and the spot
    // stays beside the lane.
    const outer = Math.max(inner, side < 0 ? -left : right);
    // Spreads heights between 0.15 and 0.85 without chance, so the same place and view give the
    // same home. Pair 0 starts at 0.15 + 0.7 * 0.3 = 0.36, pair 1 at about 0.79.
    const up = 0.15 + 0.7 * ((0.61 * pair + 0.27 * tries + 0.3) % 1);
    spot.set(
      side * MathUtils.lerp(inner, outer, (0.38 * (pair + tries)) % 1),
      MathUtils.lerp(low, high, up),
      z,
    );
    if (isClear(spot, obstacles, 1)) break;
  }
  return spot;
}

function isClear(point: Vector3, obstacles: readonly Obstacle[], by: number): boolean {
  return obstacles.every(({ centre, radius }) => point.distanceTo(centre) > radius + by);
}
