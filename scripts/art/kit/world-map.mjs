// Draws on maps of the world whose first row is the north and whose first column is 180° west.
import { geoEquirectangular, geoPath } from "d3-geo";
import { feature } from "topojson-client";

/** Draws shapes of longitudes and latitudes. @param {import("@napi-rs/canvas").SKRSContext2D} context */
export function mapPath(context) {
  const { width, height } = context.canvas;
  const projection = geoEquirectangular()
    .scale(width / (2 * Math.PI))
    .translate([width / 2, height / 2])
    .precision(0.05);
  return geoPath(projection, /** @type {any} */ (context));
}

/** Every island and continent. @param {object} topology one of the `land` files of `world-atlas` */
export function landPolygons(topology) {
  const land = /** @type {any} */ (topology);
  const { features } = /** @type {import("geojson").FeatureCollection<import("geojson").MultiPolygon>} */ (
    /** @type {unknown} */ (feature(land, land.objects.land))
  );
  return features
    .flatMap(({ geometry }) => geometry.coordinates)
    .map((coordinates) => ({ type: /** @type {const} */ ("Polygon"), coordinates }));
}
