/*
 * Builds the island once from fixed shapes, then turns two lights by a single angle. Each frame
 * hands that angle to the beam and to the strands, so that the two agree. With reduced motion the
 * angle keeps its first value and no raft is made.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { addBeam } from "./alcatraz-beam";
import {
  addLanding,
  addLighthouse,
  addPrison,
  addSmokestack,
  addWaterTower,
  addYard,
  LANTERN,
} from "./alcatraz-buildings";
import { createEscapeRaft } from "./alcatraz-raft";
import { addRock, paintRock } from "./alcatraz-rock";

/** In radians, from east through south. */
const FIRST_ANGLE = 2.6;
const TURN_S = 12;

/** The prison island. Its lighthouse sweeps the bay at night. */
export const alcatraz: CityFeature = {
  paint: paintRock,
  build({ scene, kit, light, reducedMotion }) {
    const strands = new StrandKit();
    addRock(kit);
    addPrison(kit);
    addLighthouse(kit, strands);
    addYard(kit);
    addWaterTower(kit, strands);
    addSmokestack(kit);
    addLanding(kit, strands);
    const lines = strands.build(scene, light);
    const beam = addBeam(scene, light, LANTERN);
    const raft = reducedMotion ? undefined : createEscapeRaft(scene, light);
    let angle = FIRST_ANGLE;
    return {
      frame({ dt, night }) {
        if (!reducedMotion) angle = (angle + (dt / TURN_S) * 2 * Math.PI) % (2 * Math.PI);
        beam.mesh.visible = night > 0.3;
        // The angle runs from east through south, while a positive turn about y runs from east to
        // north, hence the minus.
        beam.mesh.rotation.y = -angle;
        lines.sweep = angle;
        raft?.frame(dt, night);
      },
      dispose() {
        lines.dispose();
        beam.dispose();
        raft?.dispose();
      },
    };
  },
};
