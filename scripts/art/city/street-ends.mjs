// Leads streets on that would end just before another one.
import { between, crossing, distance } from "./geometry.mjs";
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
  const uses = new Map();
  for (const { ends } of pieces) for (const end of ends) uses.set(end, (uses.get(end) ?? 0) + 1);
  const net = [...pieces];
  for (const piece of pieces) {
    for (const [place, from] of piece.ends.entries()) {
      if (uses.get(from) > 1) continue;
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
