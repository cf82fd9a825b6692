// The assistant's satellite. It looks toward +z with its lamp.
import { CylinderGeometry, Group, LatheGeometry, SphereGeometry, TorusGeometry, Vector2 } from "three";
import { RoundedBoxGeometry } from "three/examples/jsm/geometries/RoundedBoxGeometry.js";
import { named, painted, placed } from "./model-parts.mjs";

/**
 * Builds the satellite from simple solids, grouped by colour, around a body centred on the origin.
 * The lamp, the dish and both solar panels are made about origins of their own and then set in
 * place, so each can be moved as one piece. The whole is enlarged only at the end.
 */
const TRIM = "#8d92c4";
const CREAM = "#fff3df";
const GOLD = "#ffc468";

/** Of a small satellite, so that the assistant shows among the people. */
const SIZE = 1.3;

export function makeSatellite() {
  const body = new RoundedBoxGeometry(4.6, 4.4, 3.6, 6, 1.25);
  // It is 0.14 wider and deeper than the body, so it stands out by 0.07 on each side and the
  // surfaces don't flicker.
  const belt = new RoundedBoxGeometry(4.74, 0.8, 3.74, 4, 0.38).translate(0, -1.5, 0);
  const ears = [-1, 1].map((side) =>
    new CylinderGeometry(0.62, 0.72, 0.4, 20).rotateZ(Math.PI / 2).translate(2.35 * side, 0.15, 0),
  );
  const lamp = new SphereGeometry(1.28, 32, 20).scale(1, 1, 0.6);
  const bezel = new TorusGeometry(1.45, 0.22, 14, 44).translate(0, 0.2, 1.75);
  const neck = new CylinderGeometry(0.22, 0.42, 1.1, 14).translate(0, 2.6, -0.3);
  // The lean takes its tip to about (-1.92, 3.56), where the golden ball sits.
  const antenna = new CylinderGeometry(0.08, 0.08, 1.8, 8).rotateZ(0.3).translate(-1.65, 2.7, -0.5);
  const whole = new Group().add(
    painted("SatelliteBody", CREAM, [body]),
    painted("SatelliteFoil", GOLD, [belt, new SphereGeometry(0.28, 16, 12).translate(-1.93, 3.62, -0.5)]),
    painted("SatelliteTrim", TRIM, [bezel, neck, antenna, ...ears]),
    placed(named("Lamp", painted("Lamp", "#f2f0ff", [lamp], 0)), 0, 0.2, 1.66),
    placed(makeDish(), 0, 3.7, -0.2),
    placed(named("PanelL", makePanel(-1)), -2.6, 0.15, 0),
    placed(named("PanelR", makePanel(1)), 2.6, 0.15, 0),
  );
  // Scaling the inner group leaves the outer one's own scale at 1.
  whole.scale.setScalar(SIZE);
  return named("Satellite", new Group(), whole);
}

/** A bowl that opens toward +z, with its receiver. */
function makeDish() {
  // Radius and depth, out along the back and home along the front, which gives the bowl its
  // thickness.
  const profile = [
    [0.02, -0.1],
    [0.75, -0.02],
    [1.45, 0.32],
    [1.98, 0.86],
    [1.98, 0.98],
    [1.86, 0.98],
    [1.4, 0.46],
    [0.74, 0.12],
    [0.02, 0.04],
  ];
  const bowl = new LatheGeometry(
    profile.map(([x, y]) => new Vector2(x, y)),
    36,
  ).rotateX(Math.PI / 2);
  const stalk = new CylinderGeometry(0.07, 0.09, 1.4, 8).rotateX(Math.PI / 2).translate(0, 0, 0.7);
  return named(
    "Dish",
    new Group(),
    painted("SatelliteBody", CREAM, [bowl], 0.2),
    painted("SatelliteTrim", TRIM, [stalk]),
    painted("SatelliteFoil", GOLD, [new SphereGeometry(0.27, 16, 12).translate(0, 0, 1.45)]),
  );
}

const CELLS = 3;
const CELL = { wide: 1.8, high: 3.1, gap: 0.3 };

/** Solar cells in a frame, out to one side. @param {-1 | 1} side */
function makePanel(side) {
  const step = CELL.wide + CELL.gap;
  // Cell centres fall at 1.95, 4.05 and 6.15 from the panel's origin.
  const start = 0.9;
  const cells = Array.from({ length: CELLS }, (_, column) =>
    new RoundedBoxGeometry(CELL.wide, CELL.high, 0.4, 2, 0.16).translate(
      side * (start + step * (column + 0.5)),
      0,
      0,
    ),
  );
  const frame = new RoundedBoxGeometry(step * CELLS + 0.3, CELL.high + 0.6, 0.24, 2, 0.12);
  // It begins 0.3 inward of the origin, so a panel set at 2.6 meets the body's flank at 2.3.
  const arm = new CylinderGeometry(0.18, 0.18, 1.4, 10).rotateZ(Math.PI / 2).translate(side * 0.4, 0, 0);
  return new Group().add(
    painted("SatellitePanel", "#5f90ea", cells, 0.15),
    painted(
      "SatelliteTrim",
      "#c3d2f6",
      [frame.translate(side * (start + (step * CELLS) / 2), 0, 0), arm],
      0.15,
    ),
  );
}
