// The hall's measures in metres. Its axis is y. Angles go around it from the far side, away from whoever looks: to the right
// and to the left as much.

/** The camera's side, counted from x toward z. */
const CAMERA_SIDE = Math.PI / 4;

export const FLOOR_RADIUS = 6.6;
export const TIERS = 7;

const [RISE, RUN] = [1.45, 0.85];

/** The height of a tier's tread. The floor is the one below the first. @param {number} tier */
export const topOf = (tier) => (tier < 0 ? 0 : 1.05 + RISE * tier);

/** How far from the axis a tier's front stands. @param {number} tier */
export const frontOf = (tier) => FLOOR_RADIUS + RUN * tier;

/**
 * How far around the hall reaches at this distance from its axis: it is open toward the camera, and the more so the higher
 * it gets. @param {number} away
 */
export const endAt = (away) => radians(121 - 9.4 * (away - FLOOR_RADIUS));

/** @param {number} degrees */
export const radians = (degrees) => (degrees * Math.PI) / 180;

/** From x toward z, as `three` has a point's angle. @param {number} around */
export const polar = (around) => CAMERA_SIDE + Math.PI + around;

/** @param {number} radius @param {number} height @param {number} around @returns {[number, number, number]} */
export const pointAt = (radius, height, around) => [
  radius * Math.cos(polar(around)),
  height,
  radius * Math.sin(polar(around)),
];

/** How far in front of a tier its pods float, and how far above its tread. */
const [DOCK_AWAY, DOCK_ABOVE] = [1, 0.1];

/**
 * In the order in which they are taken: a few people sit apart from each other and clear of the rostrum. Nobody hides
 * somebody else's face.
 * @type {readonly (readonly [tier: number, degrees: number])[]}
 */
const SEATS = [
  [2, -42],
  [2, 42],
  [3, -8],
  [0, 64],
  [0, -64],
  [4, 50],
  [4, -50],
  [2, -90],
  [2, 90],
  [3, 25],
  [3, -25],
  [3, 8],
  [1, 52],
  [1, -52],
  [3, 69],
  [3, -69],
  [0, -110],
  [0, 110],
  [2, 9],
  [2, -9],
  [1, -24],
  [1, 24],
  [0, 30],
  [0, -30],
];

export const seats = SEATS.map(([tier, degrees]) => {
  const around = radians(degrees);
  return {
    tier,
    around,
    point: pointAt(frontOf(tier) - DOCK_AWAY, topOf(tier) + DOCK_ABOVE, around),
    // Half toward the rostrum, half toward whoever looks, who would else see ears.
    heading: headingOf(around, 0.45),
  };
});

/** Beside the rostrum and in front of it. The first one is on it. */
export const spots = /** @type {const} */ ([
  [0, 4.62, 180],
  [3.75, 2.9, 118],
  [3.75, 2.9, -118],
  [3.9, 1.7, 180],
  [4.3, 4.5, 84],
  [4.3, 4.5, -84],
]).map(([radius, height, degrees]) => ({
  point: pointAt(radius, height, radians(degrees)),
  heading: Math.PI / 4,
}));

/** Which way someone at this side faces, who turns from the camera to the axis by this share. @param {number} around @param {number} share */
function headingOf(around, share) {
  return Math.PI / 4 - around * share;
}
