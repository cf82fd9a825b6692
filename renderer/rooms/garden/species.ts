/*
 * Holds the garden's kinds of flowers as plain data and picks one for a person. An outfit's colour
 * leads through `bloomColourOf` to a bloom colour, and that colour's name is what `chooseSpecies`
 * compares with each species' `suits`. The choice depends on nothing but its arguments, so the
 * same person gets the same flower as long as colour and neighbours stay the same. No state is
 * kept here: the caller has to gather the names in use.
 */
import { hashText } from "@/renderer/rooms/engine/hash-text";
import type { CentreKind, PetalOutline } from "./petal-kit";

/**
 * A closed list, so that a misspelt colour in a species' `suits` fails to compile. A new name
 * needs an entry in `BLOOM_COLOURS` to be reached from an outfit, and species that suit it, or
 * people who have it choose among the whole list.
 */
type BloomColourName = "vermilion" | "lime" | "gold" | "cornflower" | "orchid" | "aqua" | "salmon" | "amber";

/**
 * `name` links the colour to the species that suit it, while `petal` and `tip` are the two colours
 * themselves.
 */
export type BloomColour = Readonly<{ name: BloomColourName; petal: string; tip: string }>;

/**
 * Kept by itself because it serves twice, for its own outfit and for outfits that aren't in the
 * table.
 */
const SALMON: BloomColour = { name: "salmon", petal: "#FF8288", tip: "#FFC7C0" };

/** By the colour of the person's outfit in other rooms. */
const BLOOM_COLOURS: Readonly<Record<string, BloomColour>> = {
  "#D56B4C": { name: "vermilion", petal: "#F15A36", tip: "#FF9670" },
  "#7FA65A": { name: "lime", petal: "#E4EF8E", tip: "#FBFFE0" },
  "#E3A83A": { name: "gold", petal: "#FFBC1F", tip: "#FFE47A" },
  "#6E9FC7": { name: "cornflower", petal: "#5B88EC", tip: "#A9C7FF" },
  "#A96F98": { name: "orchid", petal: "#C860B5", tip: "#F2ACE4" },
  "#4F9A94": { name: "aqua", petal: "#3FA8D8", tip: "#A6E2F6" },
  "#E8836A": SALMON,
  "#B9773F": { name: "amber", petal: "#F58A34", tip: "#FFC98C" },
};

export function bloomColourOf(outfit: string): BloomColour {
  // Keys are compared letter by letter, so "#d56b4c" in small letters misses vermilion and ends as
  // salmon.
  return BLOOM_COLOURS[outfit] ?? SALMON;
}

/**
 * Measures and colours of one kind of plant, without any geometry. Two people with the same
 * species share this object, so what differs between them has to be kept elsewhere.
 */
export type Species = Readonly<{
  /**
   * More than a label: `chooseSpecies` hashes it for the ranking and looks it up among the names
   * in use. It has to be unique, and a new name may give people other flowers.
   */
  name: string;
  /** The colours that it comes in. */
  suits: readonly BloomColourName[];
  /**
   * The vine and one of the three spikes, the hollyhock, also set `flowering`. The foxglove and
   * the lupin leave it out, so its reader has to bring a value for them.
   */
  habit: "single" | "clump" | "spike" | "vine";
  /** Where the lowest flower of a spike or vine sits on its shoot. */
  flowering?: number;
  /**
   * From 1.85 for the tulip to 2.65 for the hollyhock.
   */
  height: number;
  /** How thick the main shoot is. */
  stem: number;
  /**
   * More heads go with smaller ones at the ends of the list: the lupin has 34 of size 0.1, the
   * sunflower 2 of size 0.36.
   */
  heads: number;
  /** Of a flower. */
  size: number;
  leaf: SpeciesLeaf;
  flower: SpeciesFlower;
}>;

type SpeciesLeaf = Readonly<{
  /**
   * Leaves choose from the same outlines as petals, so "pointed" serves both for the tulip.
   */
  outline: PetalOutline;
  count: number;
  length: number;
  width: number;
  /** Whether it rises from the ground rather than from a shoot. */
  basal: boolean;
  /** More than one share a stalk. */
  leaflets: number;
  colour: string;
}>;

type SpeciesFlower = Readonly<{
  outline: PetalOutline;
  /** In each ring. */
  petals: number;
  /**
   * Multiplies the petals: 17 in each of 2 rings give the sunflower 34, and 12 in 3 rings give the
   * marigold 36.
   */
  rings: number;
  /** Of a petal, beside the flower's size. */
  length: number;
  width: number;
  /** How steeply an open petal still stands. */
  open: number;
  cup: number;
  curl: number;
  detail: number;
  /**
   * Left out for foxglove, tulip and lupin, so a reader has to cope with a flower without a
   * centre.
   */
  centre?: Readonly<{ kind: CentreKind; size: number; colour: string; ring: string }>;
  /** How far it turns from its shoot to whoever looks. */
  facing: number;
  /** How far it nods. */
  hang: number;
  /** How dark the petals' base shows in the open flower. */
  blotch: number;
}>;

/** Also what somebody gets for whom there is nothing else. */
export const SUNFLOWER: Species = {
  name: "sunflower",
  suits: ["gold", "amber", "vermilion", "lime"],
  habit: "single",
  height: 2.55,
  stem: 0.05,
  heads: 2,
  size: 0.36,
  leaf: {
    outline: "heart",
    count: 9,
    length: 0.56,
    width: 0.8,
    basal: false,
    leaflets: 1,
    colour: "#4C9636",
  },
  flower: {
    ...{ outline: "strap", petals: 17, rings: 2, length: 0.95, width: 0.3, open: 0.08 },
    ...{ cup: 0.18, curl: -0.06, detail: 1, facing: 0.75, hang: 0, blotch: 0 },
    centre: { kind: "seeds", size: 0.56, colour: "#6A4320", ring: "#9A6A2E" },
  },
};

/**
 * The order matters only between equal ranks, since sorting is stable. A rank comes from the
 * person and the species' name alone, so a new species leaves the others in their order and wins
 * just those people for whom it ranks before their present flower. Cornflower and aqua have the
 * fewest species, four each, so a fifth neighbour in such a colour has to share. The spreads in
 * `flower` merely fold short fields into two lines, and a required field that is forgotten there
 * still fails to compile.
 */
export const GARDEN_SPECIES: readonly Species[] = [
  SUNFLOWER,
  {
    name: "poppy",
    suits: ["vermilion", "salmon", "gold", "amber", "aqua", "cornflower"],
    habit: "clump",
    height: 2.1,
    stem: 0.022,
    heads: 5,
    size: 0.32,
    leaf: {
      outline: "toothed",
      count: 7,
      length: 0.56,
      width: 0.34,
      basal: true,
      leaflets: 1,
      colour: "#5E9C4A",
    },
    flower: {
      ...{ outline: "round", petals: 4, rings: 1, length: 1, width: 1.35, open: 0.62 },
      ...{ cup: 0.38, curl: 0.1, detail: 1, facing: 0.55, hang: 0, blotch: 0.55 },
      centre: { kind: "eye", size: 0.3, colour: "#556B2F", ring: "#1F2418" },
    },
  },
  {
    name: "cosmos",
    suits: ["orchid", "salmon", "vermilion", "amber", "lime"],
    habit: "clump",
    height: 2.3,
    stem: 0.018,
    heads: 6,
    size: 0.3,
    leaf: {
      outline: "feather",
      count: 10,
      length: 0.5,
      width: 0.6,
      basal: false,
      leaflets: 1,
      colour: "#5CA343",
    },
    flower: {
      ...{ outline: "notched", petals: 8, rings: 1, length: 1, width: 0.62, open: 0.14 },
      ...{ cup: 0.14, curl: 0.04, detail: 0, facing: 0.6, hang: 0, blotch: 0 },
      centre: { kind: "boss", size: 0.28, colour: "#F2B92C", ring: "#C98A16" },
    },
  },
  {
    name: "foxglove",
    suits: ["orchid", "salmon", "lime", "gold"],
    habit: "spike",
    height: 2.5,
    stem: 0.038,
    heads: 13,
    size: 0.14,
    leaf: {
      outline: "pointed",
      count: 7,
      length: 0.7,
      width: 0.36,
      basal: true,
      leaflets: 1,
      colour: "#4E8F45",
    },
    flower: {
      ...{ outline: "round", petals: 5, rings: 1, length: 1.25, width: 0.7, open: 1.12 },
      ...{ cup: 0.5, curl: -0.32, detail: 0, facing: 0.35, hang: 0.55, blotch: 0.15 },
    },
  },
  {
    name: "marigold",
    suits: ["gold", "amber", "vermilion"],
    habit: "clump",
    height: 1.9,
    stem: 0.026,
    heads: 6,
    size: 0.27,
    leaf: {
      outline: "toothed",
      count: 12,
      length: 0.42,
      width: 0.45,
      basal: false,
      leaflets: 1,
      colour: "#3F8A3A",
    },
    flower: {
      ...{ outline: "frill", petals: 12, rings: 3, length: 0.85, width: 0.85, open: 0.3 },
      ...{ cup: 0.3, curl: 0.02, detail: 1.3, facing: 0.65, hang: 0, blotch: 0 },
      centre: { kind: "boss", size: 0.18, colour: "#E07A16", ring: "#B3570E" },
    },
  },
  {
    name: "tulip",
    suits: ["vermilion", "salmon", "gold", "orchid", "lime", "amber"],
    habit: "clump",
    height: 1.85,
    stem: 0.03,
    heads: 4,
    size: 0.28,
    leaf: {
      outline: "pointed",
      count: 5,
      length: 0.84,
      width: 0.3,
      basal: true,
      leaflets: 1,
      colour: "#6E9F5E",
    },
    flower: {
      ...{ outline: "pointed", petals: 3, rings: 2, length: 1.05, width: 0.72, open: 1.05 },
      ...{ cup: 0.5, curl: 0.12, detail: 0, facing: 0.3, hang: 0, blotch: 0.1 },
    },
  },
  {
    name: "lupin",
    suits: ["cornflower", "aqua", "orchid", "salmon", "gold"],
    habit: "spike",
    height: 2.3,
    stem: 0.036,
    heads: 34,
    size: 0.1,
    leaf: {
      outline: "pointed",
      count: 6,
      length: 0.34,
      width: 0.26,
      basal: true,
      leaflets: 7,
      colour: "#4F9550",
    },
    flower: {
      ...{ outline: "round", petals: 2, rings: 1, length: 1.1, width: 1.2, open: 0.7 },
      ...{ cup: 0.45, curl: 0.05, detail: 0, facing: 0.3, hang: 0.1, blotch: 0 },
    },
  },
  {
    name: "hollyhock",
    suits: ["salmon", "orchid", "vermilion", "lime", "gold", "amber"],
    habit: "spike",
    flowering: 0.42,
    height: 2.65,
    stem: 0.045,
    heads: 8,
    size: 0.22,
    leaf: { outline: "lobed", count: 7, length: 0.5, width: 1, basal: false, leaflets: 1, colour: "#4F9640" },
    flower: {
      ...{ outline: "round", petals: 5, rings: 1, length: 1, width: 1.15, open: 0.32 },
      ...{ cup: 0.28, curl: -0.04, detail: 0.8, facing: 0.55, hang: 0, blotch: 0.35 },
      centre: { kind: "boss", size: 0.24, colour: "#F6E27A", ring: "#B9A23A" },
    },
  },
  {
    name: "daisy",
    suits: ["lime", "gold", "orchid", "salmon", "cornflower", "aqua"],
    habit: "clump",
    height: 1.9,
    stem: 0.018,
    heads: 6,
    size: 0.26,
    leaf: {
      outline: "pointed",
      count: 9,
      length: 0.4,
      width: 0.26,
      basal: false,
      leaflets: 1,
      colour: "#4F9A3A",
    },
    flower: {
      ...{ outline: "strap", petals: 16, rings: 1, length: 1, width: 0.22, open: 0.06 },
      ...{ cup: 0.1, curl: -0.03, detail: 1, facing: 0.65, hang: 0, blotch: 0 },
      centre: { kind: "boss", size: 0.32, colour: "#F7C32E", ring: "#D18E12" },
    },
  },
  {
    name: "morning glory",
    suits: ["cornflower", "aqua", "orchid", "salmon", "vermilion"],
    habit: "vine",
    flowering: 0.32,
    height: 2.45,
    stem: 0.016,
    heads: 7,
    size: 0.24,
    leaf: {
      outline: "heart",
      count: 12,
      length: 0.34,
      width: 0.95,
      basal: false,
      leaflets: 1,
      colour: "#4F9A3A",
    },
    flower: {
      ...{ outline: "round", petals: 5, rings: 1, length: 1, width: 1.3, open: 0.6 },
      ...{ cup: 0.22, curl: -0.12, detail: 0, facing: 0.6, hang: 0, blotch: 0 },
      centre: { kind: "throat", size: 0.42, colour: "#FFFDF2", ring: "#F7E07A" },
    },
  },
];

/** A person's own choice among those of their colour, and the next one while a neighbour has it. */
export function chooseSpecies(key: string, colour: string, inUse: ReadonlySet<string>): Species {
  // `colour` may be any text, which `includes` on the typed list would refuse, hence the
  // comparison by hand. A name that nothing suits gives an empty list.
  const suiting = GARDEN_SPECIES.filter(({ suits }) => suits.some((name) => name === colour));
  // Sorting works on the fresh array from `map`, so `GARDEN_SPECIES` keeps its order. The species'
  // hash goes into the person's, which gives people with the same colour different rankings.
  const ranked = (suiting.length > 0 ? suiting : GARDEN_SPECIES)
    .map((species) => ({ species, rank: hashText(key, hashText(species.name)) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ species }) => species);
  // With poppy and lupin in use, somebody in aqua gets daisy or morning glory, whichever ranks
  // first for them. When all that suit are taken, their first choice is given again rather than a
  // colour that doesn't fit. The sunflower at the end would need an empty species list.
  return ranked.find(({ name }) => !inUse.has(name)) ?? ranked[0] ?? SUNFLOWER;
}
