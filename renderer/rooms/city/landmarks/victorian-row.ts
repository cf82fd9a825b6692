/*
 * Joins the row of houses, the square's props and the photographer into one city feature. Its
 * sites claim the ground for the square and the row, paintSquare colours the lawn, and build puts
 * the figures into the scene and returns their handles as one.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { FigureKit } from "@/renderer/rooms/city/kit/figure-kit";
import { placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildPhotographer } from "./photographer";
import { addVictorianRow, BACK_X, ROW_END, ROW_PLACEMENT, ROW_START, STEPS_X } from "./victorian-houses";
import { paintSquare, SQUARE_PROPS, SQUARE_QUAD } from "./victorian-square";

/**
 * A site is a box along the axes but the lawn is slanted, so its box spans the outermost corners:
 * x from 73.69 to 74.5625, z from 80.98 to 81.855.
 */
const [xs, zs] = [SQUARE_QUAD.map(({ x }) => x), SQUARE_QUAD.map(({ z }) => z)];

/** Painted houses on a hill, and the square from which everybody photographs them. */
export const victorianRow: CityFeature = {
  sites: [
    {
      x0: Math.min(...xs),
      z0: Math.min(...zs),
      x1: Math.max(...xs),
      z1: Math.max(...zs),
      ground: GroundKind.Grass,
    },
    ROW_PLACEMENT.site(STEPS_X, ROW_START, BACK_X, ROW_END),
  ],
  paint: paintSquare,
  build({ scene, plan, light, kit, reducedMotion }) {
    // The houses are added within the row's placement, the same one that yields its site, so both
    // move together.
    const houses = new FigureKit().placed(ROW_PLACEMENT, (figures) => addVictorianRow(figures, plan));
    houses.castShadows(kit);
    return combineHandles(
      houses.build(scene, light),
      placeProps(scene, light, plan, SQUARE_PROPS),
      buildPhotographer(scene, plan, light, reducedMotion),
    );
  },
};
