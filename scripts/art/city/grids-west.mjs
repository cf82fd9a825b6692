// Streets on the hills and west of them.
import { avenues, spaced } from "./street-names.mjs";

/** @typedef {import("./grids.mjs").Grid} Grid */

/** Its origin is Geary and the avenue that would be the zeroth. @type {Grid} */
export const RICHMOND = {
  origin: [37.78111, -122.45795],
  bearing: 2.3,
  step: [95.3, 204],
  columns: avenues(2, 48),
  rows: spaced("BALBOA ST, ANZA ST, GEARY BLVD, CLEMENT ST, CALIFORNIA ST, LAKE ST", -2),
  within: [
    [37.7742, -122.4583],
    [37.787, -122.4593],
    [37.787, -122.4723],
    [37.787, -122.4845],
    [37.7886, -122.487],
    [37.7872, -122.492],
    [37.7822, -122.4935],
    [37.7815, -122.5055],
    [37.7797, -122.51],
    [37.7717, -122.5108],
  ],
};

/** Its origin is Judah and the avenue that would be the zeroth. @type {Grid} */
export const SUNSET = {
  origin: [37.7626, -122.45645],
  bearing: 2.9,
  step: [95.3, 204.5],
  columns: avenues(2, 48),
  rows: spaced(
    `
      IRVING ST, JUDAH ST, KIRKHAM ST, LAWTON ST, MORAGA ST, NORIEGA ST, ORTEGA ST, PACHECO ST, QUINTARA ST,
      RIVERA ST, SANTIAGO ST, TARAVAL ST, ULLOA ST, VICENTE ST, WAWONA ST`,
    1,
    -1,
  ),
  within: [
    [37.7655, -122.4545],
    [37.7636, -122.4555],
    [37.7626, -122.461],
    [37.7615, -122.4643],
    [37.7545, -122.4648],
    [37.751, -122.467],
    [37.742, -122.466],
    [37.738, -122.4675],
    [37.7348, -122.4712],
    [37.7338, -122.493],
    [37.7354, -122.507],
    [37.75, -122.5085],
    [37.7636, -122.5101],
  ],
};

/** @type {Grid} */
export const WEST_PORTAL = {
  origin: [37.7313, -122.46],
  bearing: 12,
  step: [115, 130],
  columns: spaced("SAN FERNANDO WAY, SAN LEANDRO WAY, SANTA ANA AVE, SAN BENITO WAY, FAXON AVE", -7, 1.6),
  rows: spaced(
    "DARIEN WAY, UPLAND DR, MONTEREY BLVD, SAN ANSELMO AVE, SANTA CLARA AVE, YERBA BUENA AVE, ROBINHOOD DR, LANSDALE AVE, DALEWOOD WAY",
    -2,
  ),
  within: [
    [37.7395, -122.464],
    [37.7348, -122.4713],
    [37.7312, -122.4715],
    [37.727, -122.462],
    [37.7255, -122.458],
    [37.7365, -122.4575],
  ],
};

/** @type {Grid} */
export const FOREST_HILL = {
  origin: [37.7465, -122.4625],
  bearing: -25,
  step: [105, 120],
  columns: spaced("12TH AVE, LOPEZ AVE, CASTENADA AVE, MAGELLAN AVE, PLAZA ST, MERCED AVE", -3, 1.5),
  rows: spaced("VICENTE ST, ULLOA ST, TARAVAL ST, DEWEY BLVD, MONTALVO AVE, MENDOSA AVE, 9TH AVE", -5, 1.6),
  within: [
    [37.7545, -122.4643],
    [37.751, -122.467],
    [37.742, -122.466],
    [37.7385, -122.4655],
    [37.7428, -122.4565],
    [37.7452, -122.4525],
    [37.7485, -122.4592],
  ],
};

/** @type {Grid} */
export const MIRALOMA = {
  origin: [37.7405, -122.4505],
  bearing: -20,
  step: [100, 95],
  columns: spaced("LANSDALE AVE, DALEWOOD WAY, MYRA WAY, MOLIMO DR, FOERSTER ST, EVELYN WAY", -9, 3),
  rows: spaced(
    `
      MELROSE AVE, MANGELS AVE, REPOSA WAY, BELLA VISTA WAY, CASITAS AVE, JUANITA WAY, MARNE AVE, ROCKDALE DR,
      CRESTA VISTA DR, AGUA WAY, TERESITA BLVD, ISOLA WAY`,
    -6,
  ),
  within: [
    [37.745, -122.452],
    [37.7428, -122.4565],
    [37.7395, -122.464],
    [37.7365, -122.4575],
    [37.7362, -122.4448],
    [37.7445, -122.4475],
  ],
};

/** @type {Grid} */
export const MIDTOWN_TERRACE = {
  origin: [37.75, -122.4555],
  bearing: 35,
  step: [100, 95],
  columns: spaced("KENSINGTON WAY, ULLOA ST, DORCHESTER WAY, WOODSIDE AVE, PANORAMA DR", -8, 4),
  rows: spaced(
    `
      ROCKDALE DR, MARNE AVE, TERESITA BLVD, DORANTES AVE, DALEWOOD WAY, CRESTLINE DR, KNOLLVIEW WAY,
      OLYMPIA WAY, DELLBROOK AVE, CITYVIEW WAY, SKYVIEW WAY, AQUAVISTA WAY, MARVIEW WAY, GLENVIEW DR`,
    -6,
  ),
  within: [
    [37.758, -122.452],
    [37.7545, -122.4605],
    [37.7485, -122.4592],
    [37.7455, -122.4525],
    [37.7455, -122.4498],
    [37.752, -122.4495],
  ],
};

/** @type {Grid} */
export const ASHBURY_HEIGHTS = {
  origin: [37.7625, -122.444],
  bearing: 18,
  step: [110, 100],
  columns: spaced("CLAYTON ST, ASHBURY ST, DOUGLASS ST, ORD ST", -4, 2),
  rows: spaced("CORBETT AVE, SATURN ST, 17TH ST, UPPER TER, ROOSEVELT WAY, DOWNEY ST, PIEDMONT ST", -3),
  within: [
    [37.7625, -122.4355],
    [37.7608, -122.4385],
    [37.7585, -122.4435],
    [37.7614, -122.447],
    [37.7636, -122.4505],
    [37.7652, -122.4465],
    [37.7645, -122.4385],
  ],
};

/** @type {Grid} */
export const PARKMERCED = {
  origin: [37.7265, -122.48],
  bearing: 0,
  step: [150, 150],
  columns: spaced(
    `
      MEADOWBROOK DR, MORNINGSIDE DR, EVERGLADE DR, SPRINGFIELD DR, EUCALYPTUS DR, CRESPI DR, GARCES DR, ARBALLO DR,
      JOSEPHA AVE`,
    -4,
  ),
  rows: spaced(
    `
      FONT BLVD, VIDAL DR, GONZALEZ DR, RIVAS AVE, SERRANO DR, TAPIA DR, HOLLOWAY AVE, BUCKINGHAM WAY, WINSTON DR,
      ROSSMOOR DR, OCEAN AVE`,
    -6,
  ),
  within: [
    [37.7342, -122.4928],
    [37.7346, -122.4716],
    [37.7265, -122.4719],
    [37.7155, -122.4722],
    [37.7145, -122.484],
    [37.7275, -122.4863],
  ],
};

/** @type {Grid} */
export const INGLESIDE = {
  origin: [37.7215, -122.464],
  bearing: 0,
  step: [105, 150],
  columns: spaced(
    `
      MONTICELLO ST, BYXBEE ST, RALSTON ST, VERNON ST, VICTORIA ST, RAMSELL ST, ORIZABA AVE, BRIGHT ST,
      ASHTON AVE, JULES AVE, CAPITOL AVE, PLYMOUTH AVE, GRANADA AVE, MIRAMAR AVE, LEE AVE, HAROLD AVE`,
    -6,
  ),
  rows: spaced(
    "RANDOLPH ST, SARGENT ST, SHIELDS ST, GARFIELD ST, HOLLOWAY AVE, GRAFTON AVE, LAKEVIEW AVE",
    -4,
  ),
  within: [
    [37.7312, -122.4715],
    [37.7268, -122.4618],
    [37.7238, -122.454],
    [37.7228, -122.447],
    [37.7105, -122.4588],
    [37.7118, -122.471],
  ],
};
