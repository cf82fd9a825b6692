/*
 * Puts the crown tower, its neighbours and the park on the bus station's roof into the city as one
 * feature. The building functions share one landmark kit, which becomes a single mesh. The
 * rectangle found while building the shaft goes into that mesh's uniforms, and crownFace then
 * writes the face into the same uniforms on each frame.
 */
import type { CityFeature, CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { Finish } from "@/renderer/rooms/city/kit/city-kit";
import { LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import { createLandmarkMesh } from "@/renderer/rooms/city/kit/landmark-mesh";
import { pointOnBearing } from "@/renderer/rooms/city/kit/rings";
import { crownFace } from "./crown-face";
import {
  BRACED_TOWER,
  bracedTower,
  GLASS_TOWER,
  GRANITE_TOWER,
  glassTower,
  graniteTower,
  HILLSIDE_TOWER,
  hillsideTower,
  OUTLINED_HALF,
  OUTLINED_TOWERS,
  outlinedTowers,
} from "./crown-neighbours";
import { addCrownShaft, CROWN_TOWER, crownTopHeight } from "./crown-shaft";
import { PARK, transitPark } from "./rooftop-park";

/**
 * Without halfZ the site is a square.
 */
const siteRound = ({ x, z }: CityPoint, halfX: number, halfZ = halfX): CitySite => ({
  x0: x - halfX,
  z0: z - halfZ,
  x1: x + halfX,
  z1: z + halfZ,
  ground: GroundKind.Plaza,
});

/** The park lies across the map's grid, so its site is a row of squares. */
const PARK_SQUARES = 8;
/**
 * Squares are centred on the middles of eight equal stretches, at 1/16, 3/16 and so on of the
 * park's length, each 0.34 wide.
 */
const parkSites = Array.from({ length: PARK_SQUARES }, (_, square) =>
  siteRound(pointOnBearing(PARK, PARK.bearing, ((square + 0.5) / PARK_SQUARES) * PARK.length), 0.17),
);

/** The tallest tower, the towers round it and the park on the bus station's roof. */
export const crownTower: CityFeature = {
  sites: [
    siteRound(CROWN_TOWER, 0.44),
    ...OUTLINED_TOWERS.map((tower) => siteRound(tower, ...OUTLINED_HALF)),
    siteRound(GLASS_TOWER, GLASS_TOWER.half),
    siteRound(BRACED_TOWER, BRACED_TOWER.half),
    siteRound(GRANITE_TOWER, ...GRANITE_TOWER.half),
    siteRound(HILLSIDE_TOWER, ...HILLSIDE_TOWER.half),
    ...parkSites,
  ],
  build({ scene, plan, light, kit, reducedMotion, faces }) {
    // Everything that takes these shapes has to run before createLandmarkMesh reads them, the park
    // included.
    const shapes = new LandmarkKit(kit);
    const faceRect = addCrownShaft(shapes, plan);
    outlinedTowers(shapes, plan);
    graniteTower(shapes, plan);
    glassTower(shapes, plan);
    bracedTower(shapes, plan);
    hillsideTower(shapes, plan);
    const park = transitPark(scene, plan, light, reducedMotion, shapes);

    const { x, z } = CROWN_TOWER;
    const top = crownTopHeight(plan);
    const warningLight = { colour: "#FF4030", finish: Finish.Blink };
    // This goes straight into the city's own kit, not the landmark shapes: a small post from the
    // crown's top to 2 pixels above it.
    kit.box(x - 0.06, z - 0.06, top, x + 0.06, z + 0.06, top + 2, warningLight, false);

    const mesh = createLandmarkMesh(scene, shapes, light, reducedMotion);
    // Copied into the existing vector, so the uniform object stays the same.
    mesh.uniforms.faceRect.value.copy(faceRect);
    const face = crownFace(faces, mesh.uniforms);
    return {
      frame(frame) {
        mesh.frame(frame.time);
        face.frame(frame);
        park.frame(frame.time);
      },
      setResolution: park.setResolution,
      dispose() {
        // The face goes first, because it clears a uniform that belongs to the mesh.
        face.dispose();
        mesh.dispose();
        park.dispose();
      },
    };
  },
};
