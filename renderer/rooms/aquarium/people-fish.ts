/*
 * Keeps one fish for each person in the call and decides frame by frame who is at the glass and
 * who roams. The map by id is the source: setPeople brings it in line with the call and then
 * rebuilds the list that frame and the steering go through. Each frame first gathers the front
 * from the floor, then handles a change of lead, and then eases, moves and poses each fish. The
 * front list and the target vector are reused between frames, so neither may be kept elsewhere.
 */
import { Vector3 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { lowestFree } from "@/renderer/rooms/engine/lowest-free";
import { hashKey } from "@/renderer/rooms/engine/outfits";
import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Aquarium } from "./aquarium";
import { createFish, type Fish, removeFish } from "./fish";
import { FISH_SPECIES, type FishKind, type Species } from "./fish-kinds";
import { createFishPose, FRONT_SPOTS, flipFish } from "./fish-pose";
import { createFishSteering, homeSpot } from "./fish-steering";

/** Between a face and its name. */
const LABEL_GAP = 0.16;
/** For fish that swing to a spot. */
const TOP_SPEED = 6.5;

type Needs = Aquarium &
  Readonly<{
    kinds: Readonly<Record<Species, FishKind>>;
  }>;

/** Everybody in the call, as a fish that roams, and comes to the glass to speak. */
export function createPeopleFish(needs: Needs) {
  const { reducedMotion, kinds } = needs;
  const steering = createFishSteering(needs);
  const pose = createFishPose(needs);
  const byId = new Map<string, Fish>();
  const front: Fish[] = [];
  const target = new Vector3();
  let all: readonly Fish[] = [];
  let lead: Fish | undefined;

  function add(person: RoomPerson): void {
    // Read anew for each newcomer, so that several who join at once see each other's species and
    // places.
    const fish = [...byId.values()];
    const species = chooseSpecies(person.key, new Set(fish.map(({ kind }) => kind.name)));
    const place = lowestFree(new Set(fish.map((other) => other.place)));
    byId.set(person.id, createFish(needs, person, kinds[species], place, homeSpot(place, needs)));
  }

  function update(fish: Fish, person: RoomPerson): void {
    fish.person = person;
    fish.face.update(person);
  }

  function gatherFront(floor: readonly string[]): void {
    front.length = 0;
    // The order of the floor decides the spots. Ids without a fish are skipped and leave no gap,
    // and whoever comes after the last spot goes on roaming.
    for (const id of floor) {
      const fish = byId.get(id);
      if (fish && front.length < FRONT_SPOTS.length) front.push(fish);
    }
  }

  /** Whatever it did before, it goes on from that speed. */
  function swing({ motion, velocity }: Fish, dt: number): void {
    // Swims to the shared target, which the caller must have filled just before.
    motion.step(target, dt);
    velocity.clampLength(0, TOP_SPEED);
  }

  /** In a narrow tank, all might be on one side of whoever begins to speak. */
  function makeRoom(time: number): void {
    for (const fish of all) if (!front.includes(fish)) steering.pickGoal(fish, time, all, lead);
  }

  function move(fish: Fish, time: number, dt: number): void {
    // Roaming fish have spot -1, for which there is no entry, so they fall through to the branches
    // below.
    const spot = FRONT_SPOTS[fish.spot];
    if (spot) {
      // Copied first, so that scaling and swaying don't alter the shared spot. The sway comes
      // after the scaling and keeps its size in a narrow tank.
      target.copy(spot.at).x *= needs.view.spread();
      if (!reducedMotion) {
        target.x += 0.12 * Math.sin(0.6 * time + fish.seed);
        target.y += 0.07 * Math.sin(1.3 * time + fish.seed);
      }
      swing(fish, dt);
    } else if (reducedMotion) {
      target.copy(fish.home);
      swing(fish, dt);
    } else {
      steering.steer(fish, time, dt, all, lead);
    }
  }

  return {
    setPeople(people: readonly RoomPerson[]): void {
      const present = new Set(people.map(({ id }) => id));
      // Those who left go first, so their places and species are free for newcomers in the same
      // call. Deleting from a map while looping over it is allowed.
      for (const [id, fish] of byId) {
        if (present.has(id)) continue;
        removeFish(fish);
        byId.delete(id);
      }
      for (const person of people) if (!byId.has(person.id)) add(person);
      for (const person of people) update(byId.get(person.id) as Fish, person);
      all = [...byId.values()];
    },
    /** Homes lie in what can be seen. */
    resize(): void {
      for (const fish of all) fish.home.copy(homeSpot(fish.place, needs));
    },
    frame({ time, dt, floor, reacted, level }: RoomFrame): void {
      gatherFront(floor);
      if (front[0] !== lead) {
        // Set before makeRoom, which steers the others around the new lead. When the floor empties
        // there is nobody to make room for.
        lead = front[0];
        if (lead) makeRoom(time);
      }
      for (const fish of all) {
        const spot = front.indexOf(fish);
        const isInFront = spot >= 0;
        // Eases between 0 and 1, faster on the way to the glass than on the way back.
        fish.speaking += ((isInFront ? 1 : 0) - fish.speaking) * smoothing(isInFront ? 5 : 2, dt);
        // Here fish.spot is still the one of the last frame, so this catches the single frame in
        // which a fish loses its place in front. It must stay above the line that overwrites the
        // spot.
        if (!isInFront && fish.spot >= 0) {
          fish.leftAt = time;
          steering.pickGoal(fish, time, all, lead, true);
        }
        fish.spot = spot;
        if (!reducedMotion && reacted.includes(fish.person.id)) flipFish(fish);
        move(fish, time, dt);
        pose(fish, time, dt, level(fish.person.id));
      }
    },
    cheer(until: number): void {
      for (const fish of all) fish.cheerUntil = until;
    },
    all: () => all,
    /** The earliest of those who have the floor. */
    lead: () => lead,
    labelAt(id: string, point: Vector3): boolean {
      const face = byId.get(id)?.face.mesh;
      if (!face) return false;
      // Writes into the caller's point: a face 0.8 high gets its label 0.4 + 0.16 = 0.56 above its
      // centre.
      point.copy(face.position).y += face.scale.y / 2 + LABEL_GAP;
      return true;
    },
    // For an unknown id just the gap remains.
    headHeight: (id: string): number => (byId.get(id)?.face.mesh.scale.y ?? 0) + LABEL_GAP,
    dispose() {
      for (const fish of byId.values()) removeFish(fish);
      byId.clear();
      all = [];
    },
  };
}

/** The key's own, if nobody has it, and else the next that is free. Beyond seven people some are alike. */
function chooseSpecies(key: string, taken: ReadonlySet<Species>): Species {
  // With seven species and a remainder of 5 the order is 5, 6, 0, 1, 2, 3, 4: if 5 and 6 are
  // taken, the person gets 0, and if all are, 5 again.
  const first = hashKey(key) % FISH_SPECIES.length;
  const order = [...FISH_SPECIES.slice(first), ...FISH_SPECIES.slice(0, first)];
  return order.find((species) => !taken.has(species)) ?? (order[0] as Species);
}
