// The seven fish as a child would draw them: what tells them apart is the outline. `s` runs from the nose (0) to the tail (1).

/**
 * @typedef {object} Species
 * @property {string} name
 * @property {number} length of the body, without the tail's fin
 * @property {number} cap over which part of the body the nose rounds off
 * @property {readonly (readonly [s: number, middle: number, half: number, wide: number])[]} body
 * @property {{ s: number, up: number, size: number }} eye
 * @property {number} mouth its height
 * @property {readonly Ridge[]} ridges fins that stand on the back and under the belly
 * @property {Tail} tail
 * @property {{ s: number, up: number, long: number, spread: number, droop: number }} pectoral
 * @property {{ s: number, long: number, wide: number, back: number }} [pelvic]
 */
/**
 * @typedef {object} Ridge
 * @property {1 | -1} side 1 on the back
 * @property {number} from @property {number} to
 * @property {readonly (readonly [a: number, high: number, back: number])[]} edge how high, and how far it leans back
 */
/**
 * @typedef {object} Tail
 * @property {number} spread in radians, to each side
 * @property {readonly (readonly [a: number, long: number])[]} edge from its lower corner to the upper one
 * @property {number} [ruffle] @property {readonly number[]} [parts] tilts of several tails
 */

/** @type {readonly Species[]} */
export const SPECIES = [
  {
    name: "Clown",
    length: 0.86,
    cap: 0.16,
    body: [
      [0, 0, 0.13, 0.075],
      [0.18, 0.005, 0.185, 0.115],
      [0.42, 0.005, 0.225, 0.125],
      [0.68, 0, 0.18, 0.09],
      [0.88, 0, 0.1, 0.045],
      [1, 0, 0.088, 0.028],
    ],
    eye: { s: 0.15, up: 0.045, size: 0.058 },
    mouth: -0.03,
    ridges: [
      {
        side: 1,
        from: 0.28,
        to: 0.88,
        edge: [
          [0, 0.02, 0],
          [0.16, 0.115, 0.03],
          [0.42, 0.095, 0.05],
          [0.52, 0.085, 0.05],
          [0.72, 0.165, 0.08],
          [0.9, 0.13, 0.1],
          [1, 0.03, 0.05],
        ],
      },
      {
        side: -1,
        from: 0.56,
        to: 0.87,
        edge: [
          [0, 0.03, 0],
          [0.35, 0.14, 0.05],
          [0.75, 0.14, 0.08],
          [1, 0.03, 0.04],
        ],
      },
    ],
    tail: {
      spread: 0.72,
      edge: [
        [0, 0.2],
        [0.25, 0.27],
        [0.5, 0.29],
        [0.75, 0.27],
        [1, 0.2],
      ],
    },
    pectoral: { s: 0.36, up: -0.045, long: 0.21, spread: 0.9, droop: 0.3 },
    pelvic: { s: 0.38, long: 0.15, wide: 0.07, back: 0.06 },
  },
  {
    name: "Tang",
    length: 0.9,
    cap: 0.1,
    body: [
      [0, -0.02, 0.07, 0.045],
      [0.12, 0.0, 0.165, 0.075],
      [0.4, 0.01, 0.265, 0.1],
      [0.65, 0.005, 0.22, 0.075],
      [0.88, 0, 0.075, 0.034],
      [1, 0, 0.05, 0.02],
    ],
    eye: { s: 0.17, up: 0.07, size: 0.05 },
    mouth: -0.04,
    ridges: [
      {
        side: 1,
        from: 0.22,
        to: 0.92,
        edge: [
          [0, 0.01, 0],
          [0.15, 0.075, 0.03],
          [0.6, 0.1, 0.06],
          [0.88, 0.115, 0.11],
          [1, 0.02, 0.03],
        ],
      },
      {
        side: -1,
        from: 0.42,
        to: 0.92,
        edge: [
          [0, 0.01, 0],
          [0.2, 0.075, 0.03],
          [0.82, 0.11, 0.1],
          [1, 0.02, 0.03],
        ],
      },
    ],
    tail: {
      spread: 0.62,
      edge: [
        [0, 0.33],
        [0.2, 0.24],
        [0.5, 0.18],
        [0.8, 0.24],
        [1, 0.33],
      ],
    },
    pectoral: { s: 0.33, up: -0.02, long: 0.2, spread: 0.6, droop: 0.1 },
    pelvic: { s: 0.36, long: 0.1, wide: 0.04, back: 0.08 },
  },
  {
    name: "Angel",
    length: 0.74,
    cap: 0.08,
    body: [
      [0, -0.03, 0.06, 0.045],
      [0.14, 0, 0.165, 0.075],
      [0.46, 0.01, 0.325, 0.09],
      [0.7, 0.005, 0.26, 0.07],
      [0.9, 0, 0.1, 0.034],
      [1, 0, 0.075, 0.022],
    ],
    eye: { s: 0.2, up: 0.035, size: 0.053 },
    mouth: -0.045,
    ridges: [
      {
        side: 1,
        from: 0.42,
        to: 0.93,
        edge: [
          [0, 0.02, 0.02],
          [0.25, 0.3, 0.2],
          [0.42, 0.46, 0.46],
          [0.56, 0.3, 0.34],
          [0.8, 0.14, 0.18],
          [1, 0.02, 0.04],
        ],
      },
      {
        side: -1,
        from: 0.44,
        to: 0.93,
        edge: [
          [0, 0.02, 0.02],
          [0.25, 0.3, 0.22],
          [0.42, 0.48, 0.52],
          [0.56, 0.3, 0.36],
          [0.8, 0.14, 0.18],
          [1, 0.02, 0.04],
        ],
      },
    ],
    tail: {
      spread: 0.62,
      edge: [
        [0, 0.42],
        [0.14, 0.31],
        [0.5, 0.27],
        [0.86, 0.31],
        [1, 0.42],
      ],
    },
    pectoral: { s: 0.36, up: -0.03, long: 0.18, spread: 0.5, droop: 0.2 },
    pelvic: { s: 0.34, long: 0.5, wide: 0.035, back: 0.3 },
  },
  {
    name: "Puffer",
    length: 0.84,
    cap: 0.2,
    body: [
      [0, 0, 0.13, 0.12],
      [0.2, 0, 0.235, 0.21],
      [0.45, -0.025, 0.3, 0.27],
      [0.68, -0.015, 0.225, 0.19],
      [0.86, 0.015, 0.1, 0.08],
      [1, 0.02, 0.062, 0.04],
    ],
    eye: { s: 0.2, up: 0.105, size: 0.078 },
    mouth: -0.02,
    ridges: [
      {
        side: 1,
        from: 0.74,
        to: 0.9,
        edge: [
          [0, 0.03, 0.01],
          [0.4, 0.15, 0.1],
          [0.8, 0.13, 0.14],
          [1, 0.03, 0.06],
        ],
      },
      {
        side: -1,
        from: 0.76,
        to: 0.9,
        edge: [
          [0, 0.03, 0.01],
          [0.4, 0.13, 0.1],
          [0.8, 0.11, 0.13],
          [1, 0.03, 0.06],
        ],
      },
    ],
    tail: {
      spread: 0.5,
      edge: [
        [0, 0.19],
        [0.3, 0.23],
        [0.7, 0.23],
        [1, 0.19],
      ],
    },
    pectoral: { s: 0.44, up: 0, long: 0.2, spread: 1.1, droop: 0 },
  },
  {
    name: "Goldfish",
    length: 0.76,
    cap: 0.16,
    body: [
      [0, -0.02, 0.11, 0.075],
      [0.2, 0.005, 0.2, 0.135],
      [0.46, 0.01, 0.275, 0.175],
      [0.7, 0.01, 0.205, 0.125],
      [0.9, 0.03, 0.1, 0.05],
      [1, 0.035, 0.08, 0.03],
    ],
    eye: { s: 0.17, up: 0.04, size: 0.062 },
    mouth: -0.035,
    ridges: [
      {
        side: 1,
        from: 0.36,
        to: 0.78,
        edge: [
          [0, 0.04, 0],
          [0.18, 0.27, 0.09],
          [0.5, 0.23, 0.16],
          [0.85, 0.15, 0.18],
          [1, 0.03, 0.08],
        ],
      },
      {
        side: -1,
        from: 0.76,
        to: 0.9,
        edge: [
          [0, 0.04, 0.02],
          [0.5, 0.19, 0.14],
          [1, 0.05, 0.1],
        ],
      },
    ],
    tail: {
      spread: 0.98,
      ruffle: 0.05,
      parts: [-0.32, 0.32],
      edge: [
        [0, 0.5],
        [0.2, 0.56],
        [0.42, 0.4],
        [0.5, 0.33],
        [0.58, 0.4],
        [0.8, 0.56],
        [1, 0.46],
      ],
    },
    pectoral: { s: 0.36, up: -0.1, long: 0.19, spread: 0.8, droop: 0.5 },
    pelvic: { s: 0.46, long: 0.2, wide: 0.07, back: 0.13 },
  },
  {
    name: "Betta",
    length: 0.8,
    cap: 0.1,
    body: [
      [0, 0.01, 0.07, 0.055],
      [0.16, 0.005, 0.115, 0.088],
      [0.42, 0, 0.145, 0.095],
      [0.7, 0, 0.125, 0.065],
      [0.9, 0, 0.095, 0.04],
      [1, 0, 0.085, 0.025],
    ],
    eye: { s: 0.13, up: 0.03, size: 0.043 },
    mouth: 0.005,
    ridges: [
      {
        side: 1,
        from: 0.5,
        to: 0.84,
        edge: [
          [0, 0.05, 0.04],
          [0.25, 0.3, 0.12],
          [0.6, 0.42, 0.24],
          [0.88, 0.34, 0.32],
          [1, 0.08, 0.14],
        ],
      },
      {
        side: -1,
        from: 0.36,
        to: 0.92,
        edge: [
          [0, 0.05, 0.02],
          [0.2, 0.22, 0.07],
          [0.6, 0.35, 0.15],
          [0.88, 0.45, 0.26],
          [1, 0.12, 0.12],
        ],
      },
    ],
    tail: {
      spread: 1.42,
      ruffle: 0.05,
      edge: [
        [0, 0.5],
        [0.2, 0.58],
        [0.5, 0.61],
        [0.8, 0.58],
        [1, 0.5],
      ],
    },
    pectoral: { s: 0.3, up: -0.03, long: 0.16, spread: 0.7, droop: 0.3 },
    pelvic: { s: 0.32, long: 0.34, wide: 0.035, back: 0.13 },
  },
  {
    name: "Butterfly",
    length: 0.84,
    cap: 0.04,
    body: [
      [0, -0.035, 0.03, 0.022],
      [0.1, -0.03, 0.046, 0.034],
      [0.2, -0.01, 0.13, 0.065],
      [0.34, 0, 0.235, 0.085],
      [0.58, 0, 0.31, 0.092],
      [0.78, 0, 0.25, 0.066],
      [0.93, 0, 0.09, 0.032],
      [1, 0, 0.068, 0.022],
    ],
    eye: { s: 0.265, up: 0.03, size: 0.05 },
    mouth: -0.035,
    ridges: [
      {
        side: 1,
        from: 0.36,
        to: 0.94,
        edge: [
          [0, 0.03, 0],
          [0.15, 0.1, 0.02],
          [0.5, 0.1, 0.05],
          [0.8, 0.15, 0.09],
          [0.94, 0.15, 0.09],
          [1, 0.03, 0.02],
        ],
      },
      {
        side: -1,
        from: 0.54,
        to: 0.94,
        edge: [
          [0, 0.03, 0],
          [0.25, 0.1, 0.04],
          [0.75, 0.16, 0.09],
          [0.92, 0.15, 0.09],
          [1, 0.03, 0.02],
        ],
      },
    ],
    tail: {
      spread: 0.42,
      edge: [
        [0, 0.2],
        [0.5, 0.19],
        [1, 0.2],
      ],
    },
    pectoral: { s: 0.42, up: -0.04, long: 0.2, spread: 1.15, droop: 0.2 },
    pelvic: { s: 0.46, long: 0.15, wide: 0.045, back: 0.07 },
  },
];
