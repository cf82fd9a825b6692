// Trees along the streets. The room itself plants the parks' woods and lawns.
import { createRandom } from "../kit/random.mjs";
import { kerbOf } from "./buildings.mjs";
import { distance } from "./geometry.mjs";
import { metres } from "./places.mjs";
import { KINDS } from "./street-kinds.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {import("./streets.mjs").Street} Street */

const SPECIES = { Tree: 0, Conifer: 1, Palm: 2, Blossom: 3 };

/** Streets known for their trees: what grows there, and whether it stands in the middle of the road. */
const AVENUES = new Map([
  ["DOLORES ST", { species: SPECIES.Palm, isInMiddle: true, gap: 22 }],
  ["THE EMBARCADERO", { species: SPECIES.Palm, isInMiddle: true, gap: 26 }],
  ["MARKET ST", { species: SPECIES.Tree, isInMiddle: false, gap: 26 }],
  ["POST ST", { species: SPECIES.Blossom, isInMiddle: false, gap: 34 }],
  ["SUNSET BLVD", { species: SPECIES.Conifer, isInMiddle: false, gap: 16 }],
  ["PARK PRESIDIO BLVD", { species: SPECIES.Conifer, isInMiddle: false, gap: 18 }],
]);
const SIDE_STREET = { species: SPECIES.Tree, isInMiddle: false, gap: 62 };

/** @param {readonly Street[]} streets @returns {readonly { spot: Spot, species: number }[]} */
export function plantTrees(streets) {
  const random = createRandom(1906);
  return streets.flatMap(({ name, kind, points }) => {
    const avenue = AVENUES.get(name) ?? (kind === KINDS.Street ? SIDE_STREET : undefined);
    if (!avenue || kind < KINDS.Major || kind > KINDS.Street) return [];
    const { species, isInMiddle, gap } = avenue;
    return points.slice(1).flatMap((to, index) => {
      const from = points[index] ?? to;
      const length = distance(from, to);
      const [dx, dz] = [(to[0] - from[0]) / length, (to[1] - from[1]) / length];
      const trees = [];
      for (let at = metres(18); at < length - metres(14); at += metres(gap) * (0.7 + 0.6 * random())) {
        // Two metres in from the kerb's houses.
        const aside = isInMiddle ? 0 : (kerbOf(kind) - metres(2)) * (random() < 0.5 ? -1 : 1);
        trees.push({
          spot: /** @type {Spot} */ ([from[0] + dx * at - dz * aside, from[1] + dz * at + dx * aside]),
          species: species === SPECIES.Tree && random() < 0.12 ? SPECIES.Blossom : species,
        });
      }
      return trees;
    });
  });
}
