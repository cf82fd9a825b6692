/**
 * Each room's set pieces at their moment, as the address of /dev/rooms has them: `{ garden: { frog: "at=42" } }`.
 *
 * @type {Record<string, Record<string, string>>}
 */
export const ROOM_MOMENTS = {
  aquarium: {
    glass: "people=7&speakers=2@1&at=7",
    chest: "people=4&at=5.2",
    crab: "people=3&at=38",
    peeker: "people=3&at=49",
    school: "people=6&speakers=0,1,2&at=3",
    cheer: "people=5&reactions=0@2,1@2.5,2@3,3@3.5&at=4.8",
    gold: "people=3&minute=30&at=2",
    idle: "people=2&assistant=idle&at=14",
    speaking: "people=2&assistant=speaking&at=14",
    working: "people=2&assistant=working&at=14",
    silenced: "people=2&assistant=silenced&at=14",
  },
  frontier: {
    lead: "speakers=2@1,4@2&at=7",
    crowd: "speakers=0,1,2&at=2",
    critter: "people=3&at=7",
    tumbleweed: "people=3&at=24",
    birds: "people=3&at=52",
    train: "people=3&at=100",
    "night-train": "people=3&minute=60&at=30&speakers=0",
  },
  garden: {
    grown: "people=10&talked=40",
    voices: "people=6&talked=20&speakers=1,2,4&at=2.4",
    blossom: "people=5&talked=20&reactions=1@1,2@1.5,3@2&at=4.5",
    frog: "talked=10&at=33",
    dance: "people=4&talked=30&at=8",
    birds: "talked=10&at=38",
    still: "motion=reduced&talked=20&reactions=1@1",
  },
  globe: {
    whale: "people=1&minute=2&at=2.3",
    rocket: "people=3&minute=30&at=4.5",
    star: "people=3&minute=1&at=0.5",
    trail: "people=12&speakers=0@0-2,6@2&at=3.1",
    flyers: "people=5&places=none&speakers=1,2&at=5",
    night: "people=8&speakers=5&at=4&date=2026-12-21T22:00:00Z",
    south: "people=16&speakers=13&at=4&date=2026-12-21T03:00:00Z",
  },
  halloween: {
    costumes: "people=13&at=2",
    bats: "people=3&at=7",
    peek: "people=3&at=12.3",
    gust: "people=3&at=26.6",
    eyes: "people=2&at=75",
    chorus: "people=6&speakers=1,2,4&at=2.4",
    cheer: "people=5&reactions=0@1,1@1.5,2@2&at=4.5",
    strike: "people=3&minute=30&at=4",
    roost: "people=2&assistant=idle&at=10",
    hover: "people=2&assistant=speaking&at=10",
    circle: "people=2&assistant=working&at=10",
    wrapped: "people=2&assistant=silenced&at=10",
  },
  orbit: {
    station: "people=3&at=82",
    wrench: "people=3&minute=2&at=15",
    meteors: "people=3&at=33",
    comet: "people=5&reactions=0@1,1@1.5,2@2&at=9",
    chorus: "people=6&speakers=1,2,4&at=6",
    sunrise: "people=3&minute=30&at=34",
  },
};
