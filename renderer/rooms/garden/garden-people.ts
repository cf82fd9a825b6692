/*
 * Keeps one plant for each person, by id, from their arrival until the plant has finished leaving.
 * set compares the people with the map, marks plants as leaving or staying, adds newcomers and
 * gives out places. frame then feeds talk, floor and shade to each plant, and writes its effect on
 * ground and light into the bed and beam objects. The lists of present plants, beds and beams are
 * rebuilt only when somebody comes or goes, but the beds and beams in them change in every frame.
 */
import { type Scene, Vector3 } from "three";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Bed } from "./ground";
import { createGardenPlant, type GardenPlant, growthFromTalk, type PlantKit } from "./plant";
import { assignGardenPlaces, layoutGardenRows, type Place } from "./rows";
import { bloomColourOf, chooseSpecies } from "./species";
import type { Beam } from "./sunbeams";
import { cloudShadeAt } from "./weather";

export type GardenPeople = Readonly<{
  /**
   * Takes everybody who is there, since whoever is missing from it starts to leave.
   */
  set(people: readonly RoomPerson[]): void;
  /** Lets all stand as it suits a free picture with this width by its height. */
  resize(aspect: number): void;
  /** Returns the plant of the first who holds the floor. */
  frame(frame: RoomFrame, afternoon: number, clock: number): GardenPlant | undefined;
  /** Nothing for somebody who isn't there, or is leaving. */
  plantOf(id: string | undefined): GardenPlant | undefined;
  /** Without those who are leaving, in the order in which they came. */
  present(): readonly GardenPlant[];
  places(): readonly Place[];
  /** What the plants do to the ground and to the light. */
  beds(): readonly Bed[];
  beams(): readonly Beam[];
  dispose(): void;
}>;

/**
 * The bed and the beam stay the same objects for as long as the plant is kept, and frame
 * overwrites them in place. The beam's point is the plant's own position vector, so it follows the
 * plant without copying.
 */
type Planted = {
  person: RoomPerson;
  readonly plant: GardenPlant;
  readonly bed: { -readonly [Name in keyof Bed]: Bed[Name] };
  readonly beam: { at: Vector3; light: number };
};

/** Everybody's plant, in its place. */
export function createGardenPeople(scene: Scene, kit: PlantKit): GardenPeople {
  const planted = new Map<string, Planted>();
  const speakerPoint = new Vector3();
  let places: readonly Place[] = [];
  let aspect = 1;
  let present: readonly GardenPlant[] = [];
  let beds: readonly Bed[] = [];
  let beams: readonly Beam[] = [];

  const plantOf = (id: string | undefined) => {
    const plant = id === undefined ? undefined : planted.get(id)?.plant;
    return plant?.isLeaving() ? undefined : plant;
  };

  // Beds and beams still include those who are leaving, as their plants remain to be seen, while
  // present leaves them out. Each call makes new arrays, so an array fetched earlier goes stale.
  const listAnew = () => {
    const all = [...planted.values()];
    present = all.map(({ plant }) => plant).filter((plant) => !plant.isLeaving());
    beds = all.map(({ bed }) => bed);
    beams = all.map(({ beam }) => beam);
  };

  // Each choice adds its species to inUse, so later newcomers are chosen with the earlier ones in
  // view and the order matters.
  const addPlants = (newcomers: readonly RoomPerson[], isFirst: boolean) => {
    const inUse = new Set(present.map(({ species }) => species.name));
    for (const person of newcomers) {
      const colour = bloomColourOf(outfitColor(person.key));
      const species = chooseSpecies(person.key, colour.name, inUse);
      inUse.add(species.name);
      const growth = growthFromTalk(person.talk, Date.now());
      const plant = createGardenPlant({
        kit,
        species,
        colour,
        key: person.key,
        growth,
        isEntering: !isFirst,
      });
      scene.add(plant.root);
      planted.set(person.id, {
        person,
        plant,
        bed: { x: 0, z: 0, reach: 0, size: 0 },
        beam: { at: plant.root.position, light: 0 },
      });
    }
  };

  // Leaving plants are filtered out by plantOf, and the positions handed on are where the plants
  // stand now.
  const putInPlace = (ids: readonly string[], snap: boolean) => {
    places = layoutGardenRows(ids.length, aspect);
    const positions = new Map(
      ids.flatMap((id) => {
        const plant = plantOf(id);
        return plant ? [[id, plant.root.position] as const] : [];
      }),
    );
    for (const [id, place] of assignGardenPlaces(ids, places, positions)) plantOf(id)?.plant(place, snap);
  };

  return {
    set(people) {
      // True for the first people, and again once the last plant has gone from the map. These
      // stand in place at once, without an entrance.
      const isFirst = planted.size === 0;
      const ids = people.map(({ id }) => id);
      // Tells every plant, not only those who go: somebody who returns before their plant is gone
      // gets the same one back.
      for (const [id, { plant }] of planted) plant.leave(!ids.includes(id));
      // Has to come before addPlants, which reads present to see which species are taken. The call
      // at the end then takes in the newcomers.
      listAnew();
      for (const person of people) {
        const known = planted.get(person.id);
        // frame reads the talk from this person, so the newest record has to replace the old one.
        if (known) known.person = person;
      }
      const newcomers = people.filter(({ id }) => !planted.has(id));
      // Whoever opens the room sees the same plants, in whichever order they got the people.
      if (isFirst) newcomers.sort((a, b) => a.key.localeCompare(b.key));
      addPlants(newcomers, isFirst);
      putInPlace(ids, isFirst);
      listAnew();
    },
    resize(next) {
      aspect = next;
      putInPlace(
        [...planted].flatMap(([id, { plant }]) => (plant.isLeaving() ? [] : [id])),
        false,
      );
    },
    frame({ time, dt, floor, level }, afternoon, clock) {
      const now = Date.now();
      // Passes over holders of the floor who have no plant or are leaving, so the speaker may be a
      // later one in the list.
      const speaker = plantOf(floor.find((id) => plantOf(id)));
      // Filled once before the loop, so that all plants get the same point.
      speaker?.labelAt(speakerPoint);
      for (const [id, { person, plant, bed, beam }] of planted) {
        const { x, z } = plant.root.position;
        const shade = cloudShadeAt(x, z, clock);
        plant.grow(growthFromTalk(person.talk, now));
        plant.frame({
          time,
          dt,
          floor: floor.includes(id),
          level: level(id),
          speaker: speaker && speakerPoint,
          afternoon,
          shade,
        });
        const [growth, presence] = [plant.growth(), plant.presence()];
        // Full cloud shade takes 55 percent: a light of 1 with full presence comes down to 0.45.
        beam.light = plant.light() * presence * (1 - 0.55 * shade);
        // Read again from the root, as x and z above were taken before plant.frame.
        bed.x = plant.root.position.x;
        bed.z = plant.root.position.z;
        // Shrinks to nothing as the plant leaves. In full presence it goes from 0.42 for no growth
        // to 0.56 for a growth of 1.
        bed.reach = (0.42 + 0.14 * growth) * presence;
        bed.size = 0.4 + 0.6 * growth;
        if (!plant.isGone()) continue;
        plant.dispose();
        // A Map allows the current entry to be deleted during its own loop. listAnew then drops
        // the plant's bed and beam as well.
        planted.delete(id);
        listAnew();
      }
      return speaker;
    },
    plantOf,
    present: () => present,
    places: () => places,
    beds: () => beds,
    beams: () => beams,
    dispose() {
      for (const { plant } of planted.values()) plant.dispose();
      planted.clear();
    },
  };
}
