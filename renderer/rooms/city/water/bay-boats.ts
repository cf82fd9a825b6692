/*
 * Builds the bay's boats once and redraws them every frame. Each boat writes its position for the
 * clock into one shared pose, which is then given its rocking, placed in the fleet of its model
 * and handed to its wake. Wakes and fire jets feed one ripple pool, and ripples and jets are drawn
 * as sprites after all boats have moved. Fleets and sprites are refilled each frame between begin
 * and end.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { type BodyFleet, type BodyPose, createBodyFleet } from "@/renderer/rooms/city/kit/body-fleet";
import type { BodyKit } from "@/renderer/rooms/city/kit/body-kit";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { BOAT_SPRITES } from "./boat-sprites";
import { BOAT_SIZES, type BoatSize, findBerth, planBoats, planFireBoat } from "./boats";
import { createFireJets } from "./fire-jets";
import { createRipplePool, createWake } from "./ripple-pool";
import {
  barge,
  containerShip,
  cruiseShip,
  ferry,
  fireBoat,
  fishingBoat,
  islandBoat,
  sailboat,
  tug,
} from "./vessel-models";
import { buildWaterRoutes } from "./water-routes";

const RIPPLE_STAGES = ["ripple0", "ripple1", "ripple2", "ripple3"] as const;
/** The same from afar. */
const FLECK_STAGES = ["fleck0", "fleck1", "fleck2", "fleck3"] as const;
const FLECKS_BELOW_ZOOM = 2;
const JETS = ["jet0", "jet1", "jet2", "jet3", "jet4", "jet5", "jet6"] as const;
const MOST_SPRITES = 1136;

const CRUISE_SHIP_HULL = 0x1f2e4e;
const FIRE_BOAT_HULL = 0xb8322a;

/** Where the boats' timetable is held when nothing may move. */
const STILL_CLOCK_S = 60;
/** After a long pause nothing shall fly far in one frame. */
const LONGEST_STEP_S = 0.1;

/** The bay's traffic: ferries, sails, a tug with its barge, ships, and a fire boat that answers applause. */
export const bayBoats: CityFeature = {
  build({ scene, plan, light, kit, reducedMotion }) {
    // The fixed seed gives the same boats on every build. The jets, the plan and the wakes share
    // this one sequence, so an extra draw in one changes what the later ones get.
    const random = seededRandom(hashText("san francisco bay boats"));
    const routes = buildWaterRoutes(plan, kit);
    const fleet = (model: BodyKit, capacity: number): BodyFleet =>
      createBodyFleet(scene, model, capacity, light);
    // Sailboats have two models, one for each side the sail stands out to, and a boat changes
    // fleets when it turns. Either fleet may therefore have to hold all the sails at once.
    const fleets = {
      sailStarboard: fleet(sailboat(1), 12),
      sailPort: fleet(sailboat(-1), 12),
      ferry: fleet(ferry("#F3F1EA"), 2),
      blueGold: fleet(ferry("#D9A83A"), 2),
      island: fleet(islandBoat(), 2),
      ship: fleet(containerShip(), 2),
      tug: fleet(tug(), 2),
      barge: fleet(barge(), 2),
      fishing: fleet(fishingBoat(), 4),
      fire: fleet(fireBoat(), 2),
      cruise: fleet(cruiseShip(), 1),
    };
    const allFleets = Object.values(fleets);

    const ripples = createRipplePool(plan);
    const jets = createFireJets(ripples, random);
    const wakeOf = ({ length, halfBeam, scale }: BoatSize) =>
      createWake(ripples, random, { length: length * scale, halfBeam: halfBeam * scale });
    const berth = findBerth(routes);
    const boats = planBoats(routes, random).map((boat) => ({ boat, wake: wakeOf(BOAT_SIZES[boat.kind]) }));
    const fire = planFireBoat(routes);
    const fireWake = wakeOf(BOAT_SIZES.fire);

    const atlas = buildSpriteAtlas(BOAT_SPRITES, { fine: true });
    const sprites = new SpriteBatch(scene, atlas.texture, light, MOST_SPRITES, {
      dynamic: true,
      depthBias: 0.2,
    });
    let stages: typeof RIPPLE_STAGES | typeof FLECK_STAGES = RIPPLE_STAGES;
    const drawRipple = (x: number, z: number, age: number): void => {
      // An age of 0.6 gives index 2 of the four stages. An age of 1 gives 4, past the end, and
      // falls back to ripple3.
      const stage = stages[Math.floor(age * stages.length)] ?? "ripple3";
      sprites.add(atlas.cells[stage], x, 0.1, z);
    };
    const drawJet = (x: number, y: number, z: number, tint: number): void =>
      sprites.add(atlas.cells[JETS[tint] ?? "jet0"], x, y, z);

    // Shared by all moving boats to spare an object for each. It holds one boat at a time, so a
    // boat must be placed and its wake fed before the next one overwrites it.
    const pose: BodyPose = { x: 0, y: 0, z: 0, heading: 0 };
    /** Sizes the boat, and lets it rock on the water. */
    function float({ scale, height }: BoatSize, phase: number, clock: number, heel = 0): void {
      pose.scale = scale;
      pose.height = height;
      pose.pitch = reducedMotion ? 0 : Math.sin(0.9 * clock + phase) * 0.03 + (pose.pace ?? 0) * 0.02;
      // The phase keeps boats from rocking in step. The heel stays with reduced motion, so sails
      // still lean when nothing moves.
      pose.roll = heel + (reducedMotion ? 0 : Math.sin(1.2 * clock + 1.7 * phase) * 0.05);
    }
    /** Sails stand out to the east, whichever way the boat heads. Returns how far it leans. */
    function heelOf(phase: number, clock: number): number {
      const sway = reducedMotion ? 1 : 1 + 0.15 * Math.sin(0.7 * clock + phase);
      // The lean grows from 0.12 to 0.28 radians as the sine of the heading goes from 0 to 1
      // either way. Its sign changes with the heading, to keep the lean on the same side of the
      // map.
      const heel = (0.12 + 0.16 * Math.abs(Math.sin(pose.heading))) * sway;
      return headsNorth(pose) ? heel : -heel;
    }

    return {
      frame({ time, dt, mood, zoom }) {
        // A step of 0 stops ripples and jets for reduced motion; otherwise a frame of 0.5 s counts
        // as 0.1 s.
        const step = reducedMotion ? 0 : Math.min(dt, LONGEST_STEP_S);
        const clock = reducedMotion ? STILL_CLOCK_S : time;
        for (const each of allFleets) each.begin();
        // Moored, so it skips float and doesn't rock, but it is placed again each frame like the
        // others.
        fleets.cruise.place(berth, CRUISE_SHIP_HULL);
        for (const { boat, wake } of boats) {
          // Has to come first: heelOf and headsNorth read the heading it writes.
          boat.at(clock, pose);
          if (boat.model) {
            float(BOAT_SIZES[boat.kind], boat.phase, clock);
            fleets[boat.model].place(pose, boat.hull, boat.trim);
            wake(pose, step);
          } else {
            float(BOAT_SIZES.sail, boat.phase, clock, heelOf(boat.phase, clock));
            fleets[headsNorth(pose) ? "sailStarboard" : "sailPort"].place(pose, boat.hull, boat.trim);
            // A sail's wake gets the full step where the heading's cosine is 1, 0.8 of it at 0.5,
            // and 0.6 at 0 or below.
            wake(pose, step * (0.6 + 0.4 * Math.max(0, Math.cos(pose.heading))));
          }
        }
        const spray = fire.at(clock, mood.reactions, pose);
        float(BOAT_SIZES.fire, 11, clock);
        fleets.fire.place(pose, FIRE_BOAT_HULL);
        fireWake(pose, step);
        jets.pump(pose, spray, clock, step);

        // Has to be set before ripples.frame, whose callback reads it. Zoom 1 takes the flecks,
        // zoom 2 the ripples.
        stages = zoom < FLECKS_BELOW_ZOOM ? FLECK_STAGES : RIPPLE_STAGES;
        sprites.begin();
        ripples.frame(step, drawRipple);
        jets.frame(step, drawJet);
        sprites.end();
        for (const each of allFleets) each.end();
      },
      setResolution: (columns, rows) => sprites.setResolution(columns, rows),
      dispose() {
        for (const each of allFleets) each.dispose();
        sprites.dispose();
        atlas.texture.dispose();
      },
    };
  },
};

/**
 * A sine of exactly 0 counts as not north, so such a boat takes the port sail and a negative heel.
 * Both choices use this one test, so sail and lean can't disagree.
 */
const headsNorth = ({ heading }: Readonly<BodyPose>): boolean => Math.sin(heading) > 0;
