// The city's streets, cut wherever two of them meet.

import { FREEWAYS, RAMPS } from "./freeways.mjs";
import { between, clip, crossing, distance, isInside } from "./geometry.mjs";
import { gridToGround } from "./grid-places.mjs";
import { GRIDS } from "./grids.mjs";
import { LAND, landAt, PARK_AREAS, SQUARE_AREAS } from "./land.mjs";
import { isWaterfront } from "./landmarks.mjs";
import { MAIN_STREETS, PARK_ROADS } from "./main-streets.mjs";
import { metres, spotOf } from "./places.mjs";
import { SpotIndex } from "./spot-index.mjs";
import { countUses, cutEnds, leadOn } from "./street-ends.mjs";
import { COLLECTOR, KINDS, MAJOR } from "./street-kinds.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {{ name: string, kind: number, points: readonly Spot[] }} Street */
/** @typedef {{ name: string, kind: number, isMain: boolean, way: readonly Spot[] }} Line */
/** @typedef {{ name: string, kind: number, isMain: boolean, line: readonly Spot[], ends: readonly [number, number], points: readonly Spot[] }} Piece */

/** Streets reach a little too far, so that they surely meet the one they end at; what sticks out is cut off again. */
const OVERSHOOT = metres(45);
/** Crossings this near to each other are one. */
const SAME_CROSSING = metres(26);

/** @param {Uint8Array} land @returns {readonly Street[]} */
export function layStreets(land) {
  const lines = [...mainLines(), ...gridLines()];
  const corners = new SpotIndex(SAME_CROSSING);
  const pieces = lines.flatMap((line, index) => cutLine(line, findCuts(lines, index), corners));
  /** @param {Piece} piece */
  const isOpen = (piece) => canLie(piece, land);
  const kept = leadOn(trim(withoutTwins(trim(pieces.filter(isOpen)))), corners, isOpen);
  const net = cutEnds(joinNames(largestNet(kept), corners), OVERSHOOT);
  return [
    ...net.map(({ name, kind, points }) => ({
      name,
      kind: isCrooked(name, points) ? KINDS.Footpath : kind,
      points,
    })),
    ...freeways(net, corners),
  ];
}

/** The block whose road winds between flower beds. The room paints it and drives its cars; others would run straight. */
const CROOKED_BLOCK = { name: "LOMBARD ST", middle: spotOf([37.8021, -122.4187]) };

/** @param {string} name @param {readonly Spot[]} points */
function isCrooked(name, points) {
  const [start, end] = [points[0], points.at(-1)];
  if (name !== CROOKED_BLOCK.name || !start || !end) return false;
  return distance(between(start, end, 0.5), CROOKED_BLOCK.middle) < metres(50);
}

/** @param {string} name */
const kindOf = (name) =>
  MAJOR.has(name) ? KINDS.Major : COLLECTOR.has(name) ? KINDS.Collector : KINDS.Street;

/** @returns {readonly Line[]} */
function mainLines() {
  return [
    ...MAIN_STREETS.map((street) => ({ street, kind: Math.min(KINDS.Collector, kindOf(street[0])) })),
    ...PARK_ROADS.map((street) => ({ street, kind: KINDS.ParkRoad })),
  ].map(({ street: [name, ...places], kind }) => ({
    name,
    kind,
    isMain: true,
    way: overshoot(places.map(spotOf)),
  }));
}

/** @returns {readonly Line[]} */
function gridLines() {
  return GRIDS.flatMap((grid) => {
    const place = gridToGround(grid);
    const area = grid.within.map(spotOf);
    const far = 60_000;
    const [acrossAll, upAll] = [far / grid.step[0], far / grid.step[1]];
    const lines = [
      ...Object.entries(grid.columns).map(([name, at]) => ({
        name,
        from: place(at, -upAll),
        to: place(at, upAll),
      })),
      ...Object.entries(grid.rows).map(([name, at]) => ({
        name,
        from: place(-acrossAll, at),
        to: place(acrossAll, at),
      })),
    ];
    return lines.flatMap(({ name, from, to }) =>
      clip(from, to, area).map(({ start, end }) => ({
        name,
        kind: kindOf(name),
        isMain: false,
        way: overshoot([between(from, to, start), between(from, to, end)]),
      })),
    );
  });
}

/** @param {readonly Spot[]} way @returns {readonly Spot[]} */
function overshoot(way) {
  const [first, second, last, beforeLast] = [way[0], way[1], way.at(-1), way.at(-2)];
  if (!first || !second || !last || !beforeLast) throw new Error("A street needs two places");
  return [
    between(second, first, 1 + OVERSHOOT / distance(first, second)),
    ...way.slice(1, -1),
    between(beforeLast, last, 1 + OVERSHOOT / distance(beforeLast, last)),
  ];
}

/** Where other lines cross this one: the stretch, and how far along it. @param {readonly Line[]} lines @param {number} index */
function findCuts(lines, index) {
  const line = lines[index];
  return (line?.way ?? []).slice(1).map((to, stretch) => {
    const from = line?.way[stretch] ?? to;
    const shares = lines.flatMap((other, place) =>
      place === index
        ? []
        : other.way
            .slice(1)
            .flatMap((end, before) => crossing(from, to, other.way[before] ?? end, end)?.first ?? []),
    );
    return shares.sort((a, b) => a - b);
  });
}

/** @param {Line} line @param {readonly (readonly number[])[]} cuts @param {SpotIndex} corners @returns {readonly Piece[]} */
function cutLine({ name, kind, isMain, way }, cuts, corners) {
  /** @type {Piece[]} */
  const pieces = [];
  /** @type {Spot[]} */
  let bends = [];
  /** @type {number | undefined} */
  let from;
  /** @param {Spot} spot */
  const meet = (spot) => {
    const corner = corners.idAt(spot);
    if (from !== undefined && corner !== from) {
      const points = [corners.spotOf(from), ...bends, corners.spotOf(corner)];
      pieces.push({ name, kind, isMain, line: way, ends: [from, corner], points });
    }
    if (corner !== from) bends = [];
    from = corner;
  };
  for (const [stretch, shares] of cuts.entries()) {
    const [start, end] = [way[stretch], way[stretch + 1]];
    if (!start || !end) continue;
    if (stretch === 0) meet(start);
    else if (from === undefined || distance(corners.spotOf(from), start) > SAME_CROSSING) bends.push(start);
    for (const share of shares) meet(between(start, end, share));
    if (stretch === cuts.length - 1) meet(end);
  }
  return pieces;
}

/** Only a main street runs through a large park or over an inlet, and none through a square. @param {Piece} piece @param {Uint8Array} land */
function canLie({ isMain, points }, land) {
  const samples = walk(points, 0.1);
  const middle = samples[Math.floor(samples.length / 2)];
  if (!middle || SQUARE_AREAS.some((area) => isInside(area, middle))) return false;
  const green = samples.filter((spot) => PARK_AREAS.some((area) => isInside(area, spot)));
  if (!isMain && (isWaterfront(middle) || green.length > 0.4 * samples.length)) return false;
  return samples.every(([x, z]) => landAt(land, x, z) !== LAND.Water);
}

/** Even steps along a way. @param {readonly Spot[]} points @param {number} step @returns {readonly Spot[]} */
function walk(points, step) {
  return points.slice(1).flatMap((to, index) => {
    const from = points[index] ?? to;
    const count = Math.max(1, Math.ceil(distance(from, to) / step));
    return Array.from({ length: count }, (_, place) => between(from, to, (place + 0.5) / count));
  });
}

/** Two streets can't share one road: the first of the list keeps it. @param {readonly Piece[]} pieces */
function withoutTwins(pieces) {
  const near = metres(24);
  /** @type {Map<string, { line: readonly Spot[], spot: Spot, dx: number, dz: number }[]>} */
  const roads = new Map();
  /** @param {Spot} spot */
  const keysAround = ([x, z]) =>
    [-1, 0, 1].flatMap((dx) =>
      [-1, 0, 1].map((dz) => `${Math.floor(x / near) + dx} ${Math.floor(z / near) + dz}`),
    );
  return pieces.filter(({ line, points }) => {
    const [first, last] = [points[0], points.at(-1)];
    if (!first || !last) return false;
    const length = distance(first, last) || 1;
    const [dx, dz] = [(last[0] - first[0]) / length, (last[1] - first[1]) / length];
    const samples = walk(points, near / 2);
    const shared = samples.filter((spot) =>
      keysAround(spot).some((key) =>
        roads
          .get(key)
          ?.some(
            (road) =>
              road.line !== line &&
              distance(road.spot, spot) < near &&
              Math.abs(road.dx * dx + road.dz * dz) > 0.94,
          ),
      ),
    );
    if (shared.length > samples.length / 2) return false;
    for (const spot of samples) {
      const key = `${Math.floor(spot[0] / near)} ${Math.floor(spot[1] / near)}`;
      roads.set(key, [...(roads.get(key) ?? []), { line, spot, dx, dz }]);
    }
    return true;
  });
}

/** Without the short ends that lead nowhere. @param {readonly Piece[]} pieces @returns {readonly Piece[]} */
function trim(pieces) {
  const uses = countUses(pieces);
  const kept = pieces.filter(
    ({ ends, points }) => ends.every((end) => uses.get(end) !== 1) || lengthOf(points) > metres(110),
  );
  return kept.length === pieces.length ? kept : trim(kept);
}

/** @param {readonly Spot[]} points */
export const lengthOf = (points) =>
  points.slice(1).reduce((sum, to, index) => sum + distance(points[index] ?? to, to), 0);

/** What a car can reach from most places. @param {readonly Piece[]} pieces */
function largestNet(pieces) {
  const nets = findNets(pieces);
  const sizes = new Map();
  for (const { ends } of pieces) sizes.set(nets(ends[0]), (sizes.get(nets(ends[0])) ?? 0) + 1);
  const [largest] = [...sizes].sort((a, b) => b[1] - a[1])[0] ?? [];
  return pieces.filter(({ ends }) => nets(ends[0]) === largest);
}

/** Tells of each crossing which net it belongs to. @param {readonly Piece[]} pieces */
function findNets(pieces) {
  /** @type {Map<number, number>} */
  const roots = new Map();
  /** @param {number} corner @returns {number} */
  const rootOf = (corner) => {
    let root = corner;
    while (roots.has(root)) root = roots.get(root) ?? root;
    if (root !== corner) roots.set(corner, root);
    return root;
  };
  for (const { ends } of pieces) {
    const [first, second] = [rootOf(ends[0]), rootOf(ends[1])];
    if (first !== second) roots.set(first, second);
  }
  return rootOf;
}

/**
 * Where two neighbourhoods meet, a street jogs a few steps along the border. It keeps its name over the jog.
 * @param {readonly Piece[]} pieces @param {SpotIndex} corners @returns {readonly Piece[]}
 */
function joinNames(pieces, corners) {
  const jog = metres(120);
  /** @type {Map<string, Piece[]>} */
  const named = new Map();
  for (const piece of pieces) named.set(piece.name, [...(named.get(piece.name) ?? []), piece]);
  const joints = [...named].flatMap(([name, own]) => {
    const nets = findNets(own);
    const ends = [...new Set(own.flatMap((piece) => piece.ends))];
    /** @type {Piece[]} */
    const joined = [];
    const pairs = ends.flatMap((from, index) =>
      ends.slice(index + 1).flatMap((to) => {
        const gap = distance(corners.spotOf(from), corners.spotOf(to));
        return gap < jog && nets(from) !== nets(to) ? [{ from, to, gap }] : [];
      }),
    );
    for (const { from, to } of pairs.sort((a, b) => a.gap - b.gap)) {
      const sofar = findNets([...own, ...joined]);
      if (sofar(from) === sofar(to)) continue;
      const kind = own[0]?.kind ?? KINDS.Street;
      joined.push({
        name,
        kind,
        isMain: true,
        line: [],
        ends: [from, to],
        points: [corners.spotOf(from), corners.spotOf(to)],
      });
    }
    return joined;
  });
  return [...pieces, ...joints];
}

/** @param {readonly Piece[]} net @param {SpotIndex} corners @returns {readonly Street[]} */
function freeways(net, corners) {
  const joints = new Set(
    [...FREEWAYS.flatMap(([, ...way]) => [way[0], way.at(-1)]), ...RAMPS.map(([, from]) => from)].map(String),
  );
  const onNet = [...new Set(net.flatMap(({ ends }) => ends))].map((end) => corners.spotOf(end));
  return [
    ...FREEWAYS.flatMap(([name, ...way]) => {
      /** @type {Spot[][]} */
      const parts = [[]];
      for (const [index, place] of way.entries()) {
        parts.at(-1)?.push(spotOf(place));
        if (index > 0 && index < way.length - 1 && joints.has(String(place))) parts.push([spotOf(place)]);
      }
      return parts.map((points) => ({ name, kind: KINDS.Freeway, points }));
    }),
    ...RAMPS.map(([name, from, to]) => {
      const goal = spotOf(to);
      const end = onNet.reduce((best, spot) => (distance(spot, goal) < distance(best, goal) ? spot : best));
      return { name, kind: KINDS.Ramp, points: [spotOf(from), end] };
    }),
  ];
}
