/*
 * Brings the civic landmarks into the city as one feature: it names their sites, paints the
 * ground, and builds models, props and a wedding into the scene. The placements that carry design
 * rectangles onto the map as sites also place the models, so a building and its site move
 * together. Everything built comes back as one combined handle.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { FigureKit } from "@/renderer/rooms/city/kit/figure-kit";
import { placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildHillCathedral } from "./cathedral";
import { buildChinatownGate } from "./chinatown-gate";
import { buildCityHall } from "./city-hall";
import { paintCivicGrounds } from "./civic-grounds";
import { buildFlagpole, buildSquareColumn } from "./civic-monuments";
import { CITY_HALL, COLUMN, FLAGPOLE, GATE, HILL_CATHEDRAL, MISSION, THEATRE } from "./civic-places";
import { CIVIC_PROPS } from "./civic-props";
import { buildMissionChurch } from "./mission-church";
import { buildTheatre } from "./theatre";
import { buildWedding } from "./wedding";

/** Seven landmarks of the neighbourhoods, with their squares and whoever is about there. */
export const civicLandmarks: CityFeature = {
  sites: [
    CITY_HALL.site(81, 77, 83.25, 79.75),
    HILL_CATHEDRAL.site(81.25, 69.25, 84.75, 71.75),
    GATE.site(87.5, 71.5, 89.5, 72),
    // Houses here would stand between the viewer and the gate.
    GATE.site(87.1, 72, 89.25, 72.7),
    MISSION.site(80.9, 85, 83.75, 87.5),
    THEATRE.site(75.4, 89.5, 77.75, 91),
  ],
  paint: paintCivicGrounds,
  build({ scene, plan, light, kit, reducedMotion }) {
    // One kit gathers the models, each drawn in its own design coordinates, and builds them
    // together once the last is in.
    const models = new FigureKit()
      .placed(CITY_HALL, (figures) => buildCityHall(figures, plan))
      .placed(HILL_CATHEDRAL, (figures) => buildHillCathedral(figures, plan))
      .placed(GATE, (figures) => buildChinatownGate(figures, plan))
      .placed(COLUMN, (figures) => buildSquareColumn(figures, plan))
      .placed(MISSION, (figures) => buildMissionChurch(figures, plan))
      .placed(THEATRE, (figures) => buildTheatre(figures, plan))
      .placed(FLAGPOLE, (figures) => buildFlagpole(figures, plan, 0, 0, 28))
      .castShadows(kit);
    const wedding = buildWedding(scene, light, plan, CITY_HALL, reducedMotion);
    return combineHandles(models.build(scene, light), placeProps(scene, light, plan, CIVIC_PROPS), {
      ...wedding,
      // Has to follow the spread, since the later key wins: the wedding's own frame takes a bare
      // time, not the object that a feature's frame receives.
      frame: ({ time }) => wedding.frame(time),
    });
  },
};
