import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import { createLandmarkMesh } from "@/renderer/rooms/city/kit/landmark-mesh";
import { ghirardelliSquare } from "./waterfront-factory";
import { waterfrontLife } from "./waterfront-life";
import { waterfrontPiers } from "./waterfront-piers";
import { FACTORY_SQUARE, PIER_39, POOL_SQUARE } from "./waterfront-places";
import { paintPoolSquare } from "./waterfront-square";
import { ferryBuilding } from "./waterfront-terminal";
import { shoppingPier, wharfDocks } from "./waterfront-wharf";

const { Plaza } = GroundKind;

/** The city's front door: the terminal with its clock, the piers along the promenade, and the wharf with its sea lions. */
export const waterfront: CityFeature = {
  sites: [
    { ...POOL_SQUARE, ground: Plaza },
    { ...FACTORY_SQUARE, ground: Plaza },
    { ...PIER_39, x0: PIER_39.x0 - 0.3, ground: Plaza },
    // Between the street and the water, beside the terminal and at the fishing wharf.
    { x0: 89.9, z0: 73, x1: 91, z1: 74.4, ground: Plaza },
    { x0: 79.6, z0: 65.5, x1: 82.9, z1: 66.2, ground: Plaza },
  ],
  paint: paintPoolSquare,
  build({ scene, kit, plan, light, reducedMotion }) {
    const shapes = new LandmarkKit(kit);
    ferryBuilding(shapes);
    waterfrontPiers(shapes);
    shoppingPier(shapes);
    wharfDocks(shapes);
    const signRoof = ghirardelliSquare(shapes, plan);
    const mesh = createLandmarkMesh(scene, shapes, light, reducedMotion);
    const life = waterfrontLife(scene, light, plan, reducedMotion, signRoof);
    return {
      frame({ time, mood }) {
        mesh.frame(time);
        life.frame(time, mood);
      },
      setResolution: life.setResolution,
      dispose() {
        mesh.dispose();
        life.dispose();
      },
    };
  },
};
