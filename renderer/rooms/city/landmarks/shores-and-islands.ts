/*
 * Joins the separate builders of the far shores into one city feature. Painting handles the
 * ground, and building fills the shared kit and a strand kit of its own, then adds the crane and
 * the palms. Both go through islandsOf, so fields, houses and palms agree on where each island's
 * shore runs.
 */
import { oncePer } from "@/renderer/platform/state/once-per";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import { findIsland } from "./island-outline";
import { buildTreasureIsland } from "./island-treasure";
import { buildYerbaBuena } from "./island-yerba-buena";
import { buildPort } from "./port-of-oakland";
import { createWalkingCrane } from "./port-walking-crane";
import { buildCoveFort } from "./shores-fort";
import { paintFields, paintTrail } from "./shores-ground";
import { buildBattery, buildLighthouse } from "./shores-lighthouse";
import { plantPalms } from "./shores-palms";
import { buildSausalito } from "./shores-sausalito";

/** What lies across the water: the headlands, Sausalito, the islands under the Bay Bridge and the port behind them. */
export const shoresAndIslands: CityFeature = {
  paint(painter, plan) {
    paintFields(painter, plan, islandsOf(plan).treasure);
    paintTrail(painter, plan);
  },
  build({ scene, kit, light, plan, reducedMotion }) {
    const { treasure, yerbaBuena } = islandsOf(plan);
    const strands = new StrandKit();
    buildBattery(kit, plan);
    buildLighthouse(kit, strands, plan);
    buildSausalito(kit, strands, plan);
    buildCoveFort(kit, plan);
    buildTreasureIsland(kit, strands, plan, treasure, yerbaBuena);
    buildYerbaBuena(kit, strands, plan, yerbaBuena);
    buildPort(kit, strands, plan);

    // Comes after all the builders above, since they put their cables, masts and lamps into the
    // strands first.
    const lines = strands.build(scene, light);
    const crane = createWalkingCrane(scene, light, reducedMotion);
    const palms = plantPalms(scene, light, plan, treasure);
    return {
      // Of the parts made here, just the crane needs the frame's time.
      frame: ({ dt }) => crane.frame(dt),
      setResolution: palms.setResolution,
      dispose() {
        // These three are what this build added to the scene itself. The kit was handed in, so it
        // is left alone.
        for (const part of [crane, lines, palms]) part.dispose();
      },
    };
  },
};

/** The ground is painted chunk by chunk, and each time asks for them again. */
const islandsOf = /* @__PURE__ */ oncePer((plan: CityPlan) => ({
  treasure: findIsland(plan, { x: 101, z: 70 }),
  yerbaBuena: findIsland(plan, { x: 103, z: 76 }),
}));
