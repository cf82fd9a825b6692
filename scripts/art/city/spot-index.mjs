/** @typedef {import("./places.mjs").Spot} Spot */

/** Numbers places on the ground. What lies nearer than `reach` to a known place is that place. */
export class SpotIndex {
  /** @type {Spot[]} */
  #spots = [];
  /** @type {Map<string, number[]>} */
  #cells = new Map();
  #reach;

  /** @param {number} reach in map units */
  constructor(reach) {
    this.#reach = reach;
  }

  /** @param {Spot} spot */
  idAt(spot) {
    const [column, row] = [Math.floor(spot[0] / this.#reach), Math.floor(spot[1] / this.#reach)];
    let [nearest, least] = [-1, this.#reach];
    for (let cell = 0; cell < 9; cell++) {
      for (const id of this.#cells.get(`${column + (cell % 3) - 1} ${row + Math.floor(cell / 3) - 1}`) ??
        []) {
        const [x, z] = this.spotOf(id);
        const distance = Math.hypot(x - spot[0], z - spot[1]);
        if (distance < least) [nearest, least] = [id, distance];
      }
    }
    if (nearest >= 0) return nearest;
    const id = this.#spots.push(spot) - 1;
    const key = `${column} ${row}`;
    this.#cells.set(key, [...(this.#cells.get(key) ?? []), id]);
    return id;
  }

  /** @param {number} id @returns {Spot} */
  spotOf(id) {
    const spot = this.#spots[id];
    if (!spot) throw new Error(`There is no place ${id}`);
    return spot;
  }
}
