/*
 * Holds the pictures of the hidden scenes as rows of letters, with a legend that gives each letter
 * its colour and a dot for an empty pixel. Larger families, such as the jewel, the cat, the dogs
 * and the dance floor, are put together by small functions, so that their frames differ only where
 * something moves. The stage turns the whole table into one atlas when it is created, and scenes
 * then ask for a picture by its key. A `foot` is a column and a row counted from 0, and frames
 * that follow each other must agree on it or the figure jumps.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { TRACE, WORDS } from "./hidden-board";

/**
 * Shared by the three llama pictures, so the coat keeps its colours from pose to pose. Chewing
 * only lowers the muzzle `p` by a row. Grazing has 9 rows instead of 15, so its foot is at row 8
 * instead of 14, and the hooves stay where they were.
 */
const LLAMA = { w: 0xf2e6cc, g: 0xc8b48e, o: 0xd8c49c, k: 0x3a2e28, p: 0xd89a84, r: 0xd03a3a, y: 0xf0c040 };
const BOB = { l: 0xa8f46a, m: 0x62d03a, d: 0x3a9a2c, e: 0x24702a };
/**
 * Small and capital letters are different colours: `a` and `h` are skin and hair of the one on the
 * left, `A` and `H` of the one on the right, while `b` and `B` shade the basket. Both picnic
 * pictures add `k` on top, so a change to it has to be made in both.
 */
const PICNIC = {
  r: 0xd8403a,
  w: 0xf8f2e6,
  a: 0xe4b48c,
  A: 0x9a6a4a,
  h: 0x5a3424,
  H: 0x241e20,
  u: 0x3f7ac0,
  y: 0xf0c040,
  b: 0xa8743c,
  B: 0x7a5028,
  g: 0x5ab04a,
};
/**
 * The closed eyes of the blink use the stripe colour `d` in place of `k`, so it needs no letter of
 * its own.
 */
const CAT = { o: 0xf09a3a, d: 0xc06a24, w: 0xfff4e0, k: 0x2a2420, p: 0xf08a90 };
/**
 * The pane `y` is a lamp colour, the rest are plain. Both window pictures have their foot at
 * column 5, row 4, the middle of 11 columns and 9 rows, so the spot marks the centre of the window
 * and not its lower edge.
 */
const WINDOW = { w: 0xfaf6ea, y: { lamp: 0xffd878 }, k: 0x4a3a30, a: 0xe4b48c, h: 0x6a3a24, r: 0xd8483c };
/**
 * For two steps of one walk. Both are 9 by 15 pixels with the foot at the same place, and only the
 * legs and the cane `s` change, the cane by one column.
 */
const EMPEROR = {
  k: 0x2a2430,
  b: 0x2e4a90,
  B: 0x223870,
  g: 0xf0c040,
  a: 0xe4b48c,
  h: 0x6a4a34,
  r: 0xe0404a,
  s: 0x8a5a34,
};
/**
 * Both dogs are drawn from the same rows, so a legend for them needs just `k` for the coat and `w`
 * for the patches.
 */
const BUMMER = { k: 0x2c2830, w: 0xf0ece4 };
const LAZARUS = { k: 0xd8a050, w: 0x8a5a2c };
/**
 * `g` and `o` tell the two scooters apart where they lie across each other, and both share the
 * dark `k`.
 */
const SCOOTERS = { g: 0x58d04a, k: 0x26282e, o: 0xf07a2a, s: 0xc8ccd2 };
/**
 * The stairs repeat every three rows in the order `s`, `S`, `t`, from light to dark to a middle
 * tone. A row added to the picture has to keep that order, or a step looks broken.
 */
const SLIDES = {
  w: 0xf0ece0,
  g: 0xc4c0b8,
  d: 0x77736e,
  T: 0x4a9440,
  k: 0x357030,
  s: 0xd0a878,
  t: 0xa87c50,
  S: 0x6e5038,
};

/** The hidden scenes, in half art pixels. All look to the right. */
export const SECRET_SPRITES = {
  llamaStand: {
    rows: [
      "..........o.o.",
      "..........www.",
      "..........wkww",
      "..........wwpp",
      "..........www.",
      "..........ww..",
      "gwwwwwwwwwww..",
      "gwwryrryrwww..",
      ".wwryrryrwww..",
      ".wwryrryrww...",
      ".gwwwwwwwwg...",
      "..ww....ww....",
      "..wg....wg....",
      "..wg....wg....",
      "..kk....kk....",
    ],
    legend: LLAMA,
    foot: [6, 14],
  },
  llamaChew: {
    rows: [
      "..........o.o.",
      "..........www.",
      "..........wkww",
      "..........wwww",
      "..........wwpp",
      "..........ww..",
      "gwwwwwwwwwww..",
      "gwwryrryrwww..",
      ".wwryrryrwww..",
      ".wwryrryrww...",
      ".gwwwwwwwwg...",
      "..ww....ww....",
      "..wg....wg....",
      "..wg....wg....",
      "..kk....kk....",
    ],
    legend: LLAMA,
    foot: [6, 14],
  },
  llamaGraze: {
    rows: [
      "gwwwwwwwwwww....",
      "gwwryrryrwwwww..",
      ".wwryrryrwwwwww.",
      ".wwryrryrww..ww.",
      ".gwwwwwwwwg..owo",
      "..ww....ww...www",
      "..wg....wg...wkw",
      "..wg....wg...wpp",
      "..kk....kk....p.",
    ],
    legend: LLAMA,
    foot: [6, 8],
  },
  ...bobFrames(),
  board: {
    rows: [
      ".y.....y.....y.....y.....y.",
      "kkkkkkkkkkkkkkkkkkkkkkkkkkk",
      "kkdddddddddddddddddddddddkk",
      "kkdddddddddddddddddddddddkk",
      "kkdddddddddddddddddddddddkk",
      "kkdddddddddddddddddddddddkk",
      "kkdddddddddddddddddddddddkk",
      "kkkkkkkkkkkkkkkkkkkkkkkkkkk",
      "...s.s.............s.s.....",
      "...ss..............ss......",
      "...s.s.............s.s.....",
      "...s..s............s..s....",
    ],
    legend: { k: 0x5a3038, d: 0x1a1620, s: 0x6e6a70, y: { lamp: 0xffd060 } },
    foot: [13, 11],
  },
  words: WORDS,
  trace: TRACE,
  simoleon: {
    rows: [
      "..eeeee..",
      ".eyyyyye.",
      "eyyygyyye",
      "eyyggggye",
      "eyygyyyye",
      "eyyygggye",
      "eyyyyygye",
      "eyyggggye",
      "eyyygyyde",
      ".eyyddde.",
      "..eeeee..",
    ],
    legend: {
      e: { lamp: 0x8a5a10 },
      y: { lamp: 0xffd848 },
      d: { lamp: 0xe8a828 },
      g: { lamp: 0x2e8a3a },
    },
  },
  picnic: {
    rows: [
      "....hhh.........HH......",
      "....aah........HAA......",
      "....aa.........HAA......",
      "...yyyy........uuuu.....",
      "...yyyya......Auuuu.....",
      "..ryyyywrwrbBbwruuurw...",
      ".rwrwgggwrbbbbbrwkkkrwr.",
      "rwrwrwrwrwbBBBbwrwrwrwrw",
      ".rwrwrwrwrwrwrwrwrwrwrw.",
      "...rwrwrwrwrwrwrwrwrw...",
    ],
    legend: { ...PICNIC, k: 0x3a4460 },
  },
  picnicWave: {
    rows: [
      "..a.hhh.........HH..A...",
      "..a.aah........HAA..A...",
      "..y.aa.........HAA.u....",
      "...yyyy........uuuuu....",
      "...yyyya......Auuuu.....",
      "..ryyyywrwrbBbwruuurw...",
      ".rwrwgggwrbbbbbrwkkkrwr.",
      "rwrwrwrwrwbBBBbwrwrwrwrw",
      ".rwrwrwrwrwrwrwrwrwrwrw.",
      "...rwrwrwrwrwrwrwrwrw...",
    ],
    legend: { ...PICNIC, k: 0x3a4460 },
  },
  ...catSprites(),
  window: {
    rows: [
      "wwwwwwwwwww",
      "wyyyyyyyyyw",
      "wyyyhhhyyyw",
      "wyyyaaayyyw",
      "wyyyaaayyyw",
      "wyyrrrrryyw",
      "wyyrrrrryyw",
      "wwwwwwwwwww",
      ".w.......w.",
    ],
    legend: WINDOW,
    foot: [5, 4],
  },
  windowWave: {
    rows: [
      "wwwwwwwwwww",
      "wyyyyyyyayw",
      "wyyyhhhyayw",
      "wyyyaaayryw",
      "wyyyaaarryw",
      "wyyrrrrryyw",
      "wyyrrrrryyw",
      "wwwwwwwwwww",
      ".w.......w.",
    ],
    legend: WINDOW,
    foot: [5, 4],
  },
  emperorA: {
    rows: [
      "..r......",
      "..rkkk...",
      "...kkk...",
      "..kkkkk..",
      "...haa...",
      "...hhh...",
      ".gbbbbg..",
      ".bbbgbb..",
      ".bbbgbba.",
      ".bBbgb.s.",
      "..bbbb.s.",
      "..BbbB.s.",
      "..kk.kks.",
      "..kk..ks.",
      ".kk...kk.",
    ],
    legend: EMPEROR,
    foot: [4, 14],
  },
  emperorB: {
    rows: [
      "..r......",
      "..rkkk...",
      "...kkk...",
      "..kkkkk..",
      "...haa...",
      "...hhh...",
      ".gbbbbg..",
      ".bbbgbb..",
      ".bbbgbba.",
      ".bBbgb..s",
      "..bbbb..s",
      "..BbbB..s",
      "...kkk..s",
      "...kk....",
      "...kkk...",
    ],
    legend: EMPEROR,
    foot: [4, 14],
  },
  bummerA: { ...dogSprite(true), legend: BUMMER },
  bummerB: { ...dogSprite(false), legend: BUMMER },
  lazarusA: { ...dogSprite(true), legend: LAZARUS },
  lazarusB: { ...dogSprite(false), legend: LAZARUS },
  heart: {
    rows: [
      "..kkkk...kkkk..",
      ".krrrrk.krrrrk.",
      "krlyyrrkryybbrk",
      "krlyyrrryybbbrk",
      "krrrgggryrbbrrk",
      "krrgggggrrrrrdk",
      ".krrggguuurrdk.",
      "..krrruuuurdk..",
      "...krrruurdk...",
      "....krrrrdk....",
      ".....krrdk.....",
      "......kdk......",
      "....sssksss....",
      "....SSSSSSS....",
    ],
    legend: {
      k: 0x8a1c2c,
      r: 0xf0384a,
      l: 0xff8a90,
      d: 0xc02438,
      y: 0xffd048,
      g: 0x48b060,
      b: 0x58b8e8,
      u: 0x9a5ac8,
      s: 0xd8d4ca,
      S: 0xa8a49a,
    },
  },
  slides: {
    rows: [
      "TdddddddddTsssssTk..........",
      ".TdwwgdwwgdTSSSSST..........",
      ".TdwwgdwwgdTtttttTk.........",
      "..TdwwgdwwgdTsssssT.........",
      "..TdwwgdwwgdTSSSSSTk........",
      "...TdwwgdwwgdTtttttT........",
      "....TdwwgdwwgdTsssssTk......",
      "....TdwwgdwwgdTSSSSST.......",
      ".....TdwwgdwwgdTtttttTk.....",
      "......TdwwgdwwgdTsssssT.....",
      "......TdwwgdwwgdTSSSSSTk....",
      ".......TdwwgdwwgdTtttttT....",
      ".......TdwwgdwwgdTsssssTk...",
      "........TdwwgdwwgdTSSSSST...",
      ".........TdwwgdwwgdTtttttTk.",
      ".........TdwwgdwwgdTsssssT..",
      "..........TdwwgdwwgdTSSSSSTk",
      "...........TdwwgdwwgdTtttttT",
      "...........TdddddddddTsssssT",
    ],
    legend: SLIDES,
    foot: [14, 18],
  },
  slider: {
    rows: [".hh..", ".aa..", "aooo.", ".ooaa", "bbbbb"],
    legend: { h: 0x4a2e20, a: 0xf1c9a5, o: 0xf04a3a, b: 0xb8844a },
    foot: [2, 4],
  },
  scooters: {
    rows: [
      "...kkkk...................",
      "....gg........kkkk........",
      "....gg..........s..kkkk...",
      "...gg............s...gk...",
      "...gg............s....ko..",
      "...gg............s...ook..",
      "...gg.............sooogg..",
      "..gg..............oo..gg..",
      "..gg............kko....gg.",
      "..gggg.......oookkggggggg.",
      "...gggggggoooogggggggggkk.",
      ".kk....oooo.kkkk...kk..kk.",
      ".kk..kkokk..kkkk...kk.....",
      ".....kk...................",
    ],
    legend: SCOOTERS,
  },
  ...discoSprites(),
  fleckPink: fleck(0xff6ac0),
  fleckBlue: fleck(0x6ad0ff),
  fleckGold: fleck(0xffe05a),
  burrito: {
    rows: [
      "....www...............",
      "...wwwwww.............",
      "..kwwwwwwwkkkkkkkkk...",
      ".kssswwwwssskttttttk..",
      "kssSssswwssSkttTttggk.",
      "ksSsssSssssskttttgrygk",
      "kssssSsssSsskttTtryrgk",
      "kSssSsssSsssktttttgrrk",
      "kSSsssSssssSktTttTggk.",
      ".kSSSSsssSSSkTTTTTTk..",
      "..kkkkkkkkkkkkkkkkk...",
    ],
    legend: {
      w: 0xffffff,
      k: 0x4a2a24,
      s: 0xe0e4ea,
      S: 0xa4acb8,
      t: 0xf8c870,
      T: 0xd89848,
      g: 0x48b830,
      r: 0xe83a2a,
      y: 0xf4c83a,
    },
    foot: [11, 10],
  },
} as const satisfies Record<string, PixelSprite>;

/**
 * Taken from the keys of the table, so a new picture can be drawn at once and a misspelt name does
 * not compile.
 */
export type SecretSprite = keyof typeof SECRET_SPRITES;

/** A jewel with eight faces, a quarter of a turn in four frames: the edge before the viewer wanders across it. */
function bobFrames() {
  // `edge` is how far across the jewel the front edge stands, in eighths of the width of each row.
  const frame = (edge: number): PixelSprite => ({
    rows: [1, 1, 3, 3, 5, 7, 9, 7, 5, 3, 3, 1, 1].map((width, row) => {
      // The widths are odd, as is the 9 they are centred in, so this is a whole column: a width of
      // 5 starts at 2.
      const start = (9 - width) / 2;
      // Rounded for each row, so the edge bends with the outline. At `edge` 3 the widest row has 3
      // columns to the left of it, and the tip, 1 wide, has none.
      const split = start + Math.round((width * edge) / 8);
      // The widest row, number 6, still belongs to the upper faces. The lower ones are a shade
      // darker on both sides.
      const [left, right] = row < 7 ? ["l", "m"] : ["m", "d"];
      const paint = (column: number): string => {
        if (column < start || column >= start + width) return ".";
        return (column < split ? left : right) ?? ".";
      };
      return Array.from({ length: 9 }, (_, column) => paint(column)).join("");
    }),
    legend: BOB,
  });
  // The edge moves on by two eighths each time, and from 7 past the rim to 1 is two eighths as
  // well, so the frames loop evenly. In the widest row it stands after 1, 3, 6 and 8 columns.
  return { bob0: frame(1), bob1: frame(3), bob2: frame(5), bob3: frame(7) };
}

function catSprites() {
  // The foot is in the last row, whatever the parts add up to: 6 rows of face and 6 of tail give
  // row 11.
  const cat = (face: readonly string[], tail: readonly string[]): PixelSprite => ({
    rows: [...face, ...tail],
    legend: CAT,
    foot: [6, face.length + tail.length - 1],
  });
  const awake = [".....o...o", ".....oo.oo", ".....ooooo", ".....okoko", ".....owpwo", "......www."];
  // Differs from `awake` in the row of the eyes alone, so nothing else stirs in a blink.
  const blinking = [".....o...o", ".....oo.oo", ".....ooooo", ".....ododo", ".....owpwo", "......www."];
  // The whole lower half, body included. The swish below swaps it for another of the same size,
  // which leaves the head still.
  const tail = [".....oooo.", "....oddoo.", "o...ooooo.", "oo.oddoow.", ".ooooooow.", "..oooowow."];
  // `satisfies` checks the pictures but keeps their names. A return type of `Record<string,
  // PixelSprite>` would turn `SecretSprite` into any string.
  return {
    catSit: cat(awake, tail),
    catBlink: cat(blinking, tail),
    catSwish: cat(awake, [
      "o....oooo.",
      "oo..oddoo.",
      ".o..ooooo.",
      ".oooddoow.",
      "..oooooow.",
      "...ooowow.",
    ]),
    catLoaf: {
      rows: [
        ".......o...o",
        ".......oo.oo",
        "..oooooooooo",
        ".oddoddokoko",
        "ooddoddowpwo",
        "oooooooowwwo",
        ".ooooooooooo",
      ],
      legend: CAT,
      foot: [6, 6],
    },
  } satisfies Record<string, PixelSprite>;
}

/**
 * Comes without a legend, so each dog adds its own where it is spread into the table.
 */
function dogSprite(isStepping: boolean): Omit<PixelSprite, "legend"> {
  const body = ["k.....kk.", "k....wkkk", ".kkkkkkw.", ".kkwwkk.."];
  // The inner legs stay in columns 3 and 5. The outer ones go from 0 and 8 to 1 and 7, which reads
  // as a trot when the two pictures alternate.
  const legs = isStepping ? ["k..k.k..k", "k..k.k..k"] : [".k.k.k.k.", ".k.k.k.k."];
  return { rows: [...body, ...legs], foot: [4, 5] };
}

/** A mirror ball over a dance floor. Its colours change places. */
function discoSprites() {
  // The rows are the same in both pictures, so the dancers hold still while `a`, `b` and `c`
  // change on the floor and in the flecks of light around them.
  const disco = (a: number, b: number, c: number): PixelSprite => ({
    rows: [
      ".......k.......",
      "......sSs......",
      ".....SwsSs.....",
      ".....swSsS.....",
      ".....SsSsS.....",
      "......SsS......",
      "...h.......H...",
      ".a.h.a...b.H...",
      "..ooo.....uuu.b",
      "...o......bu...",
      "...oo.....uu...",
      "aaabbbcccaaabbb",
      "bbbcccaaabbbccc",
      "kkkkkkkkkkkkkkk",
    ],
    legend: {
      k: 0x2a2632,
      s: { lamp: 0xe8f0ff },
      S: { lamp: 0x9aa8d0 },
      w: { lamp: 0xffffff },
      h: 0xe4b48c,
      H: 0x8a5a3c,
      o: 0xf08a2a,
      u: 0xe8e4f0,
      a: { lamp: a },
      b: { lamp: b },
      c: { lamp: c },
    },
  });
  const [pink, blue, gold] = [0xf05ab0, 0x4ab8f0, 0xf8d04a];
  // Each letter gets another colour in the second picture. The upper floor row goes from pink,
  // blue, gold to gold, pink, blue, as if the tiles had moved one place to the right.
  return { discoA: disco(pink, blue, gold), discoB: disco(gold, pink, blue) };
}

/**
 * Two by two half pixels, so one whole art pixel.
 */
function fleck(colour: number): PixelSprite {
  return { rows: ["ff", "ff"], legend: { f: { lamp: colour } } };
}
