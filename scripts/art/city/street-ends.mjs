// Leads streets on that would end just before another one, and cuts off what sticks out of the others.
import { between, crossing, distance, isInside } from "./geometry.mjs";
import { PARK_AREAS } from "./land.mjs";
import { metres } from "./places.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {import("./streets.mjs").Piece} Piece */

/** How far a street is led on. */
const REACH = metres(240);

/**
 * Straight ahead, if something can lie there. The street that it meets gets a crossing.
 * @param {readonly Piece[]} pieces @param {import("./spot-index.mjs").SpotIndex} corners
 * @param {(piece: Piece) => boolean} canLie @returns {readonly Piece[]}
 */
export function leadOn(pieces, corners, canLie) {
  const uses = countUses(pieces);
  const net = [...pieces];
  for (const piece of pieces) {
    for (const [place, from] of piece.ends.entries()) {
      if (uses.get(from) !== 1) continue;
      const [end, before] = place === 0 ? piece.points : piece.points.toReversed();
      if (!end || !before) continue;
      const met = firstAhead(net, piece, end, between(before, end, 1 + REACH / distance(before, end)));
      if (!met) continue;
      const to = corners.idAt(met.spot);
      const addition = {
        ...piece,
        ends: /** @type {const} */ ([from, to]),
        points: [end, corners.spotOf(to)],
      };
      if (to === from || !canLie(addition)) continue;
      net.push(addition);
      if (!met.other.ends.includes(to))
        net.splice(net.indexOf(met.other), 1, ...split(met, to, corners.spotOf(to)));
    }
  }
  return net;
}

/**
 * Without so much of the ends that lead nowhere, and without what runs into a park.
 * @param {readonly Piece[]} pieces @param {number} length @returns {readonly Piece[]}
 */
export function cutEnds(pieces, length) {
  const uses = countUses(pieces);
  /** @param {readonly Spot[]} points from the end @returns {readonly Spot[]} */
  const cut = ([end, next, ...rest]) => {
    if (!end || !next) return [];
    const whole = distance(end, next);
    let left = length;
    while (left < whole / 2 && isInPark(between(end, next, left / whole))) left += metres(10);
    return left < whole / 2 ? [between(end, next, left / whole), next, ...rest] : [end, next, ...rest];
  };
  return pieces.map((piece) => {
    let { points } = piece;
    if (uses.get(piece.ends[0]) === 1) points = cut(points);
    if (uses.get(piece.ends[1]) === 1) points = cut(points.toReversed()).toReversed();
    return { ...piece, points };
  });
}

/** @param {Spot} spot */
const isInPark = (spot) => PARK_AREAS.some((area) => isInside(area, spot));

/** How many pieces end at each crossing. @param {readonly Piece[]} pieces @returns {Map<number, number>} */
export function countUses(pieces) {
  const uses = new Map();
  for (const { ends } of pieces) for (const end of ends) uses.set(end, (uses.get(end) ?? 0) + 1);
  return uses;
}

/** @param {readonly Piece[]} net @param {Piece} own @param {Spot} end @param {Spot} far */
function firstAhead(net, own, end, far) {
  /** @type {{ other: Piece, stretch: number, spot: Spot, share: number } | undefined} */
  let nearest;
  for (const other of net) {
    if (other.line === own.line) continue;
    for (let stretch = 1; stretch < other.points.length; stretch++) {
      const [from, to] = [other.points[stretch - 1], other.points[stretch]];
      const met = from && to && crossing(end, far, from, to);
      if (met && met.first < (nearest?.share ?? 1)) {
        nearest = { other, stretch, spot: between(from, to, met.second), share: met.first };
      }
    }
  }
  return nearest;
}

/** @param {{ other: Piece, stretch: number }} met @param {number} corner @param {Spot} spot @returns {readonly Piece[]} */
const split = ({ other, stretch }, corner, spot) => [
  { ...other, ends: [other.ends[0], corner], points: [...other.points.slice(0, stretch), spot] },
  { ...other, ends: [corner, other.ends[1]], points: [spot, ...other.points.slice(stretch)] },
];
