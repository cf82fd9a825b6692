// What the coasts don't tell, by hand: lakes, mountains and the colours of the land. A line is a list of longitudes with their latitudes.

/** @typedef {readonly [longitude: number, latitude: number]} Spot */

/** @param {string} line @returns {Spot[]} */
export function spotsOf(line) {
  // The text is cut at the commas, each piece is trimmed, and the rest is cut at its one space:
  // "104 51.6, 106.5 52.4" becomes [[104, 51.6], [106.5, 52.4]]. Longitude comes first, the order
  // GeoJSON wants, so `drawLand` can use the result as the coordinates of a line. The cast hides
  // mistakes from the type checker. Two spaces inside a spot would leave an empty piece that
  // `Number` turns into 0, so "32  -0.1" would give [32, 0, -0.1] and a latitude of 0. A comma at
  // the end would add the spot [0], and a letter would give NaN.
  return line.split(",").map((spot) => /** @type {any} */ (spot.trim().split(" ").map(Number)));
}

/** Shores of lakes that show from afar. `wide` is how far the water reaches beyond the line, in degrees. */
export const LAKES = /** @type {readonly { shore: string, wide: number }[]} */ ([
  {
    shore:
      "-91.6 46.8, -89.4 47.9, -88 48.5, -86 48.5, -84.9 47.3, -85.2 46.7, -87 46.7, -88.4 47.4, -90.6 46.9",
    wide: 0.3,
  },
  {
    shore: "-87.6 42, -87.6 43.5, -87.2 45, -86 45.9, -85.4 45.6, -86.4 44.3, -86.4 42.7, -87.1 41.8",
    wide: 0.3,
  },
  {
    shore: "-83.7 45.8, -81.4 45.9, -80.2 44.8, -81.5 44.9, -82 43.4, -82.4 43.2, -83.2 44.2, -83.5 45.4",
    wide: 0.3,
  },
  { shore: "-83.1 41.8, -81 42.5, -79.1 42.8, -81.5 41.8", wide: 0.3 },
  { shore: "-79.5 43.4, -78 43.7, -76.5 43.9, -78 43.5", wide: 0.5 },
  { shore: "-98 53.4, -97 51.2, -97.2 52.4", wide: 0.6 },
  { shore: "-122.5 66.3, -119.5 66.5, -121.2 65.5", wide: 0.4 },
  { shore: "-116 61.2, -111 62.3, -112.4 61.4", wide: 0.4 },
  { shore: "32 -0.1, 33.8 -0.1, 33.6 -1.9, 32.2 -2.4", wide: 0.4 },
  { shore: "29.4 -3.6, 29.6 -6, 30.8 -8.5", wide: 0.8 },
  { shore: "34.4 -10, 34.6 -13.8", wide: 0.7 },
  { shore: "104 51.6, 106.5 52.4, 108.4 53.8, 109.5 55.5", wide: 0.9 },
  { shore: "30.8 60.2, 32.4 60.6, 31 61.4", wide: 0.4 },
]);

/**
 * Mountains along a line. `high` is a share of the highest on the globe, and `wide` the half of their foot, in degrees.
 * @type {readonly { line: string, high: number, wide: number }[]}
 */
export const RANGES = [
  // Asia
  { line: "74 35.5, 78 32, 83 29.3, 88 28, 94 28.8, 97.5 28", high: 1, wide: 2.7 },
  { line: "69 35, 74 36.5, 78 35.5", high: 0.86, wide: 2.2 },
  { line: "77 36, 84 36.2, 91 36, 99 34.5", high: 0.62, wide: 2.2 },
  { line: "69 41, 76 41.8, 81 42.5, 87 43.3", high: 0.72, wide: 1.9 },
  { line: "84 49.5, 89 49, 94 46.5", high: 0.5, wide: 2 },
  { line: "92 52.5, 98 52, 103 51.6", high: 0.4, wide: 1.9 },
  { line: "110 54.5, 118 56, 128 55.5, 135 56.5", high: 0.36, wide: 2.2 },
  { line: "127 68, 128 64, 136 62.5, 142 64", high: 0.42, wide: 2 },
  { line: "142 67, 150 64.5, 160 63", high: 0.38, wide: 2.2 },
  { line: "157.5 52.5, 160.5 56.5", high: 0.48, wide: 1.4 },
  { line: "100 33, 102 29, 100 25", high: 0.55, wide: 2.4 },
  { line: "106 33.6, 111 33.6", high: 0.34, wide: 1.6 },
  { line: "110 25.5, 117 27", high: 0.22, wide: 2 },
  { line: "104 21.5, 105.5 18, 108 15", high: 0.28, wide: 1.3 },
  { line: "94 25, 94 19", high: 0.26, wide: 1.2 },
  { line: "45 37, 48 33.5, 52 30.5, 56.5 28", high: 0.56, wide: 2 },
  { line: "48.5 37, 52 36.1, 56 37", high: 0.5, wide: 1.2 },
  { line: "40 43.5, 44 42.7, 48 41.4", high: 0.62, wide: 1.4 },
  { line: "30 37, 34 37.1, 39 38.5, 44 39.5", high: 0.42, wide: 1.8 },
  { line: "43 14, 43 17.5, 40.5 21", high: 0.36, wide: 1.5 },
  { line: "73.8 19, 74.8 14, 77 9.8", high: 0.3, wide: 1.1 },
  { line: "128.5 41.5, 128.6 37.5", high: 0.25, wide: 1 },
  { line: "131.5 33, 135 35, 138 36, 140.3 39", high: 0.46, wide: 1.2 },
  { line: "142.8 43.4, 143 42.8", high: 0.36, wide: 1 },
  { line: "121 24.4, 120.8 23", high: 0.42, wide: 0.8 },
  // Islands of the south-east
  { line: "97 4.3, 100.4 -0.8, 104 -5", high: 0.4, wide: 1.1 },
  { line: "107 -7.1, 113 -7.8, 118 -8.5", high: 0.36, wide: 0.8 },
  { line: "111 0.8, 115 2.6, 116.6 6", high: 0.36, wide: 1.6 },
  { line: "120.1 -3, 120.6 1", high: 0.3, wide: 0.9 },
  { line: "121 17.5, 121 14.5", high: 0.32, wide: 0.8 },
  { line: "134 -2.5, 138 -4, 143 -5.7, 147 -8.5", high: 0.58, wide: 1.5 },
  // Europe
  { line: "6.7 44.4, 7.4 45.9, 10.5 46.7, 14.5 47", high: 0.64, wide: 1.5 },
  { line: "-1.4 43, 2.3 42.5", high: 0.4, wide: 0.9 },
  { line: "19 49.2, 24.5 48, 25.5 45.6, 22.8 45.3", high: 0.34, wide: 1.2 },
  { line: "9.5 44.4, 13.4 42.5, 16 40", high: 0.28, wide: 0.8 },
  { line: "15.5 44.5, 20 42.3, 21.5 39.5", high: 0.32, wide: 1.1 },
  { line: "-3.6 37.1, -2.5 38", high: 0.28, wide: 0.9 },
  { line: "7 60, 9 62, 14 65.5, 19 68.6", high: 0.4, wide: 1.6 },
  { line: "59 52, 59 58, 60.5 63, 65.5 67.5", high: 0.34, wide: 1.4 },
  { line: "-4.8 57.3, -3.6 57", high: 0.2, wide: 0.8 },
  { line: "-19.5 64.3, -17 64.6", high: 0.3, wide: 1.1 },
  // Africa
  { line: "-9 30.6, -5 32.6, 1 34.5, 8 35.6", high: 0.5, wide: 1.4 },
  { line: "5.5 23.2, 7 23.5", high: 0.3, wide: 1.7 },
  { line: "17 20.5, 18.5 20.8", high: 0.36, wide: 1.6 },
  { line: "38 14, 38.8 10.5, 40 7.2", high: 0.52, wide: 2.6 },
  { line: "29.9 0.6, 29.3 -2.3", high: 0.42, wide: 1.2 },
  { line: "36.8 0.2, 37.3 -3.1", high: 0.6, wide: 1.2 },
  { line: "34 -8.5, 35.5 -13", high: 0.28, wide: 1.4 },
  { line: "29 -29.5, 27 -31.3", high: 0.44, wide: 1.7 },
  { line: "19.5 -33.3, 24 -33.7", high: 0.24, wide: 0.9 },
  { line: "10 5, 11.5 7", high: 0.28, wide: 1.2 },
  { line: "47 -15.5, 47.2 -21.5", high: 0.3, wide: 1.2 },
  // The Americas
  { line: "-152 62.6, -147 63.4, -140 61", high: 0.74, wide: 1.9 },
  { line: "-155 68, -144 68.8", high: 0.34, wide: 1.6 },
  { line: "-137 60, -130 56, -125 51.5", high: 0.54, wide: 1.7 },
  { line: "-129 62, -124 57, -117 52, -113.5 48", high: 0.58, wide: 2 },
  { line: "-113.5 48, -110 43.5, -106.3 39.5, -105.5 35.8", high: 0.62, wide: 2.4 },
  { line: "-121.6 48.6, -121.8 44, -121 40, -118.4 36.5", high: 0.5, wide: 1.2 },
  { line: "-112 40.6, -112 37.5", high: 0.34, wide: 1.8 },
  { line: "-108.5 30.5, -106 25.5, -103.8 21.5", high: 0.46, wide: 1.6 },
  { line: "-100.6 25.5, -98.6 20.5", high: 0.4, wide: 1.2 },
  { line: "-103.5 19.4, -97 18.2, -91.5 15.4, -86 13.2, -83.6 9.6", high: 0.42, wide: 1 },
  { line: "-84 34.8, -80 38, -76 41.3, -71.4 44.2", high: 0.28, wide: 1.4 },
  { line: "-69 59.5, -64 57.5", high: 0.24, wide: 1.5 },
  { line: "-73.6 10.5, -73 7, -76.4 2.5, -78.5 -1.5", high: 0.62, wide: 1.4 },
  { line: "-78.5 -1.5, -77.8 -8.8, -74 -13.4, -69.5 -16", high: 0.78, wide: 1.8 },
  { line: "-69.5 -16, -67 -21, -68.2 -26, -70 -32.7", high: 0.84, wide: 2 },
  { line: "-70 -32.7, -71.3 -39, -72.3 -46, -73 -50.5", high: 0.56, wide: 1.3 },
  { line: "-65 5, -61 5.2", high: 0.32, wide: 1.6 },
  { line: "-49 -26, -45.4 -22.5, -42.3 -20", high: 0.3, wide: 1.4 },
  { line: "-43.5 -18, -41.5 -12", high: 0.22, wide: 1.3 },
  // Australia and New Zealand
  { line: "145 -16.5, 148 -22.5, 152 -29, 148.4 -36.6", high: 0.3, wide: 1.4 },
  { line: "130 -24, 134.5 -23.6", high: 0.24, wide: 1.3 },
  { line: "168 -44.9, 170.4 -43.4, 172.6 -42", high: 0.5, wide: 1 },
  { line: "175.6 -39.2, 177.3 -38.3", high: 0.3, wide: 0.9 },
  // Antarctica
  { line: "165 -72, 162 -78, 172 -84, -140 -86", high: 0.54, wide: 2.2 },
  { line: "-65 -66, -66 -71, -85 -78", high: 0.5, wide: 1.7 },
];

/** Land that lies high as a whole, and domes of ice. `wide` is their half width in degrees, north to south and east to west. */
export const PLATEAUS =
  /** @type {readonly { at: Spot, wide: readonly [number, number], high: number }[]} */ ([
    { at: [88, 33], wide: [4.5, 13], high: 0.5 },
    { at: [103, 46.5], wide: [5, 12], high: 0.16 },
    { at: [-67.5, -19], wide: [6, 2.6], high: 0.5 },
    { at: [39, 9], wide: [6, 5], high: 0.22 },
    { at: [34, -4], wide: [9, 5], high: 0.14 },
    { at: [26, -26], wide: [7, 7], high: 0.13 },
    { at: [58, 32], wide: [5, 9], high: 0.18 },
    { at: [-110, 38.5], wide: [7, 6], high: 0.24 },
    { at: [-102, 23], wide: [5, 4], high: 0.22 },
    { at: [-46, -17], wide: [8, 7], high: 0.1 },
    { at: [77, 17], wide: [7, 4], high: 0.1 },
    { at: [-41, 73], wide: [11, 13], high: 0.42 },
    { at: [100, -82], wide: [17, 70], high: 0.46 },
    { at: [-110, -80], wide: [8, 30], high: 0.3 },
  ]);

/** How land looks from far above, from the north down to the south. */
export const BELTS = /** @type {readonly (readonly [latitude: number, color: string])[]} */ ([
  [84, "#eef4f6"],
  [75, "#d9e0d2"],
  [69, "#a9bb8e"],
  [64, "#6fa57f"],
  [56, "#5f9f74"],
  [50, "#7dbb69"],
  [42, "#93c768"],
  [34, "#a9cc6b"],
  [26, "#a9cf6d"],
  [15, "#9ace68"],
  [8, "#5fb268"],
  [-6, "#58ad66"],
  [-14, "#93c263"],
  [-24, "#a9cf6d"],
  [-34, "#97c768"],
  [-42, "#78b76c"],
  [-50, "#9fbb82"],
  [-57, "#cfd8c4"],
  [-62, "#f2f7fa"],
]);

/**
 * The four named colors stand before `REGIONS` because that list is built while the module loads,
 * and a `const` can't be read before its own line has run. Four regions share this one, two under
 * Africa and Arabia and two under Asia, so a change here shows in all of them. They are needed
 * because `BELTS` knows just the latitude, and its color at 26 north is the green #a9cf6d. The
 * darker #eab878 lies inside the first sand region and has to follow it in the list, or the sand
 * would be painted over it.
 */
const SAND = "#f2cf8e";
/**
 * Two regions use it, both with a `soft` of 2. The first opens the list, and the sand after it
 * overlaps its northern edge: at 20 east the gold reaches up to about 17.3 north while the sand
 * comes down to 15.5, so the strip between them goes to the sand. Moving the gold further down the
 * list would turn that strip around. The second lies east of the African jungle, one to two
 * degrees away from it, which is less than the two borders blur together. The similar #e7cb7e is
 * written out in its own region and doesn't follow a change here.
 */
const GOLD = "#e6c96a";
/**
 * It is darker in every channel than the belts around the equator, #5fb268 at 8 north and #58ad66
 * at 6 south, so that forests stand out from other land at the same latitude. Six regions share
 * it: two in Africa, two in Asia and two in the Americas. The two Asian ones overlap between about
 * 5 and 8 north, near 100 to 110 east, which doesn't matter while both have the same color. Giving
 * one of them its own would make the later one win there.
 */
const JUNGLE = "#46a360";
/**
 * This is lighter than all the belts, even the last one, #f2f7fa at 62 south. Its four regions end
 * the list, so ice covers whatever was painted before it. The one around Greenland reaches down to
 * 59.5 north, where the belts alone would give the greens meant for 64 and 56. The last region is
 * a plain box from -180 to 180 and from -62 to -90: on a flat map it fills the whole width, so the
 * ice closes around the pole, and its northern edge lies on the latitude of the last belt, which
 * keeps the step between the two colors small.
 */
const ICE = "#f4f9fc";

/**
 * Land of another colour than its belt, in the order in which it is painted. `soft` is how far its border blurs, in degrees.
 * @type {readonly { color: string, soft?: number, border: string }[]}
 */
export const REGIONS = [
  // Africa and Arabia
  { color: GOLD, soft: 2, border: "-17 18, 35 17, 36 9, 20 8.5, -13 11" },
  {
    color: SAND,
    border:
      "-17 27, -9.5 31.5, -1 33.6, 10 33.6, 11 31.3, 20 31, 34 31.6, 37 23, 38.5 18, 33 15.5, 20 15.5, 8 16.5, -10 16.8, -17 18",
  },
  { color: "#eab878", soft: 2.4, border: "-4 25, 4 29, 14 27, 26 27, 27 21, 12 20, 0 20" },
  {
    color: SAND,
    border: "35 30, 38 34, 44 33.5, 48 30.5, 51 25, 56.5 25.5, 60 22, 55 17, 45 12.5, 42.5 16, 38.5 21",
  },
  { color: "#eebb7c", soft: 1.6, border: "46 22, 54 22.5, 54 18.5, 47 17.5" },
  { color: "#e7cb7e", border: "41 11.5, 51.5 12, 48 4, 42 -1, 39 3" },
  { color: GOLD, soft: 2, border: "31 2, 40 2, 39.5 -9, 31 -8" },
  { color: "#cfc667", soft: 2, border: "13 -9, 33 -10, 34 -19, 14 -17" },
  { color: "#e9bd77", border: "12 -16, 18 -18.5, 26 -21, 25.5 -27, 19.5 -30.5, 16.5 -29.5, 14 -23" },
  { color: JUNGLE, soft: 1.6, border: "9 4.5, 20 5, 29 4, 30 -4, 17 -6, 9 -1" },
  { color: JUNGLE, border: "-13.5 9, -8 8.3, 5 7.5, 9.5 6, 9 3.5, -8 3.8" },
  { color: "#dcb467", soft: 0.8, border: "43 -16, 45.8 -16, 45.5 -25.6, 43 -24.5" },
  // Asia
  { color: "#e6c583", border: "49 35, 60 36.5, 67 33.5, 66.5 25, 57 26, 51.5 29" },
  { color: SAND, soft: 1, border: "68 29, 72.5 30, 75 26.5, 70 24" },
  { color: "#d4cd7c", soft: 2.4, border: "44 50, 70 53, 84 51, 84 46, 48 45.5" },
  { color: "#eccb8a", soft: 1.6, border: "53 44.5, 62 46.5, 72 45, 67 39, 58 37.5, 54 39" },
  { color: SAND, soft: 1, border: "75.5 39.6, 82 41.6, 89 41.8, 92 40, 86 37.2, 78 36.8" },
  { color: "#e9bd7b", soft: 1.6, border: "92 44, 104 46.4, 115 45, 112 40.8, 102 39, 94 40.5" },
  { color: "#cfcb7d", soft: 1.8, border: "90 50, 118 50.4, 121 45.5, 106 46.6, 91 45.5" },
  { color: "#cdb98a", soft: 1.2, border: "78 35.8, 90 36.4, 101 36.6, 100 31.4, 90 29.6, 80 31" },
  { color: "#c9c765", soft: 1.4, border: "73.5 24, 80 24, 80 13, 76 13" },
  { color: JUNGLE, soft: 1.4, border: "92 27, 98 26, 109 21, 110 8, 98 5, 94 16" },
  { color: JUNGLE, soft: 1, border: "94 7, 118 8, 128 2, 151 -3, 151 -11, 139 -9.4, 120 -7.5, 104 -8" },
  { color: "#6fb567", soft: 2, border: "103 31, 121 32, 120 23, 106 22" },
  // Europe
  { color: "#dcc571", soft: 0.9, border: "-6.5 41.4, -0.8 41.8, -0.8 38.2, -6.4 37.4" },
  { color: "#d6c277", soft: 1.1, border: "30 39.8, 42 40, 41 36.8, 32 37.6" },
  { color: "#86c56a", soft: 2, border: "-10 59, 12 59, 28 55, 30 47, 2 44, -10 50" },
  { color: "#dfe9e6", soft: 0.7, border: "-20 65.2, -16 65, -16 64, -20 63.9" },
  // The Americas
  {
    color: "#cdcb70",
    soft: 1.8,
    border: "-112 52.5, -100 52, -96.5 45, -97 31, -102.5 31, -105 40, -109 46",
  },
  {
    color: "#e5be7c",
    soft: 1.4,
    border: "-119 41.5, -112 42, -108.5 37.5, -104 33, -101.5 25.5, -106 25, -112 28, -117 33",
  },
  { color: "#eab277", soft: 1.1, border: "-114 37.4, -108.5 37.6, -109 34, -114.5 33.5" },
  { color: "#b8c596", soft: 2.4, border: "-125 72, -95 72, -66 64, -63 59.5, -77 58.5, -94 60, -112 65.5" },
  { color: JUNGLE, soft: 1, border: "-93 18, -88 18, -82 9, -77 8, -84 9" },
  { color: "#cfc766", soft: 1.1, border: "-72 8.6, -62.5 9, -62.5 6.8, -71 5.6" },
  { color: JUNGLE, soft: 1.8, border: "-78.5 4, -66 3.4, -52 5, -48.5 -1.5, -53 -12, -67 -14.5, -77 -7" },
  { color: "#d9c66b", soft: 1.8, border: "-46 -3.5, -36 -5.5, -39.5 -14, -45 -19, -55 -16, -50 -9" },
  {
    color: "#e8c182",
    soft: 0.8,
    border: "-81.5 -5, -78 -11, -70.2 -17, -67.5 -22, -68.6 -28.5, -72 -30, -72 -18, -77.5 -14",
  },
  { color: "#bdcf69", soft: 1.6, border: "-64 -30, -57 -31, -57 -39, -65 -39.5" },
  { color: "#d8c384", soft: 1.2, border: "-70 -37.5, -64.5 -40, -65.5 -47.5, -69 -52, -71.4 -50" },
  // Australia
  {
    color: "#ddb766",
    soft: 1.6,
    border: "118 -18, 131 -14.6, 142 -17, 148.4 -24, 147 -34, 134 -33, 124 -33.4, 116 -31, 113 -24",
  },
  {
    color: "#e49a5f",
    soft: 2.2,
    border: "118 -22, 127 -19.5, 138 -20.5, 143 -26, 139 -31, 127 -30, 119 -28",
  },
  // Ice
  {
    color: ICE,
    soft: 0.9,
    border:
      "-73 79, -60 83.6, -20 83.6, -11 81, -18 75, -20 70.5, -32 67.6, -40 64, -44 59.5, -50 62, -54 68, -58 75.5",
  },
  {
    color: ICE,
    soft: 1.2,
    border: "-96 84, -60 84, -62 80, -74 78.6, -76 73, -64 69, -68 66, -82 72.5, -92 77",
  },
  {
    color: ICE,
    soft: 0.8,
    border: "8 81, 34 81.5, 66 82, 106 82, 106 78.6, 90 79, 69 77.2, 60 74.5, 53 75.5, 34 78, 10 76",
  },
  { color: ICE, soft: 0.6, border: "-180 -62, 180 -62, 180 -90, -180 -90" },
];
