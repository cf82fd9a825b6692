/*
 * Makes a fleet for each entry of `VEHICLE_KINDS` and hands `begin`, `end` and `dispose` on to all
 * of them. Vehicles are added through `byKind`, between the two calls that frame them.
 */
import type { Scene } from "three";
import { VehicleFleet, type VehicleFleetOptions } from "./traffic/vehicle-fleet";
import { VEHICLE_KINDS, type VehicleKind } from "./traffic/vehicle-kinds";
import type { CityLight } from "./view/city-light";

/** A fleet of each kind, which are filled together in every frame. */
export type CityFleets = Readonly<{
  byKind: Readonly<Record<VehicleKind, VehicleFleet>>;
  begin(): void;
  end(): void;
  dispose(): void;
}>;

export function createFleets(
  scene: Scene,
  light: CityLight,
  capacityOf: (kind: VehicleKind) => number,
  options: VehicleFleetOptions,
): CityFleets {
  // Kept as pairs, so that the loops below and the record in `byKind` share the same fleets.
  const fleets = VEHICLE_KINDS.map(
    (kind) => [kind, new VehicleFleet(scene, kind, capacityOf(kind), light, options)] as const,
  );
  return {
    byKind: Object.fromEntries(fleets) as Record<VehicleKind, VehicleFleet>,
    begin() {
      for (const [, fleet] of fleets) fleet.begin();
    },
    end() {
      for (const [, fleet] of fleets) fleet.end();
    },
    dispose() {
      for (const [, fleet] of fleets) fleet.dispose();
    },
  };
}
