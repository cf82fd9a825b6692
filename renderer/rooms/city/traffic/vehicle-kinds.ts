export type VehicleKind = "sedan" | "taxi" | "waymo" | "van" | "pickup" | "convertible" | "bus";

export const VEHICLE_KINDS: readonly VehicleKind[] = [
  "sedan",
  "taxi",
  "waymo",
  "van",
  "pickup",
  "convertible",
  "bus",
];

/** A sedan's length in map units. True to scale, nobody would see a car. */
const VEHICLE_SIZE = 0.08;
export const TRAFFIC_CAR_SCALE = VEHICLE_SIZE;
/** The call's people stand out from the traffic. */
export const PARTICIPANT_CAR_SCALE = VEHICLE_SIZE * 2.2;

/** How many of the call's people get a car of one kind that is drawn. */
export const XRAY_FLEET_SIZE = 40;

/** Which vehicles drive somewhere, how common each kind is, and in which colours. */
export type VehicleMix = readonly [MixedVehicle, ...MixedVehicle[]];

type MixedVehicle = Readonly<{ kind: VehicleKind; weight: number; palette: readonly string[] }>;

/** An entry of the table, the likelier the more it weighs. */
export function weightedPick<Entry extends Readonly<{ weight: number }>>(
  table: readonly [Entry, ...Entry[]],
  random: () => number,
): Entry {
  let rest = random() * table.reduce((sum, { weight }) => sum + weight, 0);
  for (const entry of table) {
    rest -= entry.weight;
    if (rest <= 0) return entry;
  }
  return table[0];
}

/** Takes one number, whatever the palette holds. */
export function paletteColour(palette: readonly string[], random: () => number): string {
  return palette[Math.floor(random() * palette.length)] ?? "#FFFFFF";
}
