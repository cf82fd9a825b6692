// The hills: where each summit stands, its height in metres, and how far it reaches (metres, across and along its ridge;
// the ridge leans so many degrees east of north). So much of its reach is as high as the summit, if it has a flat top.

/** @typedef {import("./places.mjs").Place} Place */
/** @typedef {{ at: Place, height: number, reach: readonly [across: number, along: number], lean?: number, flat?: number }} Hill */

/** Broad high ground under the hills. Its height is what it adds to the plain. @type {readonly Hill[]} */
export const UPLANDS = [
  // From the avenues over the city's middle to the Mission's edge.
  { at: [37.757, -122.458], height: 75, reach: [2600, 4200] },
  // Under Nob, Russian and Telegraph Hills and Pacific Heights.
  { at: [37.7965, -122.422], height: 22, reach: [1700, 800], lean: -9 },
];

/** @type {Readonly<Record<string, Hill>>} */
export const HILLS = {
  // Narrow enough for the viewer to see the Castro behind it.
  "Twin Peaks": { at: [37.7552, -122.4485], height: 252, reach: [320, 900] },
  "Eureka Peak": { at: [37.7545, -122.4485], height: 277, reach: [180, 82] },
  "Noe Peak": { at: [37.753, -122.4485], height: 275, reach: [180, 82] },
  "Mount Sutro": { at: [37.7583, -122.4572], height: 277, reach: [520, 560] },
  "Mount Davidson": { at: [37.7383, -122.4546], height: 283, reach: [560, 620] },
  "Forest Hill": { at: [37.7476, -122.4645], height: 200, reach: [420, 700] },
  "Golden Gate Heights": { at: [37.7545, -122.4715], height: 210, reach: [380, 620] },
  "Diamond Heights": { at: [37.7425, -122.4385], height: 180, reach: [420, 560] },
  "Corona Heights": { at: [37.765, -122.4388], height: 158, reach: [210, 230] },
  "Buena Vista": { at: [37.7683, -122.4414], height: 175, reach: [300, 330] },
  "Lone Mountain": { at: [37.7788, -122.4525], height: 136, reach: [330, 300] },
  "Nob Hill": { at: [37.7922, -122.4138], height: 113, reach: [380, 330], flat: 0.55 },
  "Russian Hill": { at: [37.8005, -122.4178], height: 109, reach: [340, 400] },
  "Telegraph Hill": { at: [37.80237, -122.40582], height: 87, reach: [260, 330] },
  "Pacific Heights": { at: [37.7925, -122.4345], height: 112, reach: [900, 330], lean: -9 },
  "Presidio Heights": { at: [37.7905, -122.4565], height: 112, reach: [700, 420] },
  "Presidio Bluffs": { at: [37.8005, -122.4765], height: 95, reach: [380, 700] },
  "Alamo Square": { at: [37.7764, -122.4346], height: 80, reach: [330, 260] },
  "Lands End": { at: [37.7848, -122.5012], height: 112, reach: [650, 330] },
  // Its slope turns the labyrinth towards the viewer.
  "Eagle's Point": { at: [37.7884, -122.5052], height: 62, reach: [130, 130] },
  "Sutro Heights": { at: [37.778, -122.511], height: 62, reach: [230, 260] },
  "Bernal Heights": { at: [37.743, -122.4142], height: 132, reach: [480, 330] },
  "Potrero Hill": { at: [37.757, -122.3995], height: 96, reach: [480, 560] },
  "Rincon Hill": { at: [37.7862, -122.392], height: 32, reach: [230, 230] },
  "Hunters Point": { at: [37.7305, -122.3795], height: 86, reach: [800, 230], lean: 30 },
  "Bayview Hill": { at: [37.7165, -122.3935], height: 129, reach: [360, 340] },
  "McLaren Ridge": { at: [37.7185, -122.4195], height: 157, reach: [800, 480] },
  "Merced Heights": { at: [37.7175, -122.463], height: 152, reach: [480, 420] },
  // Lower than in truth, or it would hide the city behind it.
  "San Bruno Mountain": { at: [37.6855, -122.434], height: 290, reach: [2600, 850], lean: 20 },
  "Sweeney Ridge": { at: [37.619, -122.46], height: 360, reach: [1500, 4000], lean: -20 },
  "Hawk Hill": { at: [37.8262, -122.4993], height: 280, reach: [1100, 560] },
  "Slacker Hill": { at: [37.8345, -122.4905], height: 283, reach: [700, 700] },
  "Wolf Ridge": { at: [37.844, -122.531], height: 290, reach: [1800, 700] },
  "Sausalito Ridge": { at: [37.8555, -122.5], height: 320, reach: [700, 1500], lean: -25 },
  "Coyote Ridge": { at: [37.873, -122.543], height: 370, reach: [1500, 1300] },
  "Mount Tamalpais": { at: [37.923, -122.59], height: 780, reach: [3200, 1500] },
  "Tiburon Ridge": { at: [37.888, -122.463], height: 190, reach: [500, 1800], lean: -55 },
  "Angel Island": { at: [37.8609, -122.432], height: 240, reach: [560, 480] },
  "Yerba Buena": { at: [37.8102, -122.3655], height: 103, reach: [260, 190] },
  "Oakland Hills": { at: [37.85, -122.205], height: 450, reach: [1900, 14000], lean: -35 },
};
