// Streets south of the hills.
import { spaced } from "./street-names.mjs";

/** @typedef {import("./grids.mjs").Grid} Grid */

/** @type {Grid} */
export const SUNNYSIDE = {
  origin: [37.7316, -122.445],
  bearing: 0,
  step: [100, 92],
  columns: spaced(
    `
      RIDGEWOOD AVE, HAZELWOOD AVE, GENNESSEE ST, FOERSTER ST, EDNA ST, DETROIT ST, ACADIA ST, BADEN ST`,
    -9,
    2,
  ),
  rows: {
    ...spaced("EDGAR AVE, MARSTON AVE, HAVELOCK ST, JUDSON AVE, STAPLES AVE, FLOOD AVE, HEARST AVE", -7),
    ...spaced("JOOST AVE, MANGELS AVE, MELROSE AVE, MOLIMO DR, MYRA WAY", 1),
  },
  within: [
    [37.7362, -122.457],
    [37.7362, -122.445],
    [37.734, -122.442],
    [37.7318, -122.435],
    [37.726, -122.444],
    [37.7242, -122.454],
    [37.7255, -122.458],
  ],
};

/** @type {Grid} */
export const GLEN_PARK = {
  origin: [37.735, -122.4345],
  bearing: 32,
  step: [110, 105],
  columns: spaced("ELK ST, LIPPARD AVE, DIAMOND ST, CASTRO ST, ROANOKE ST, RANDALL ST, WHITNEY ST", -3, 1.5),
  rows: spaced("JOOST AVE, BOSWORTH ST, CHENERY ST, SURREY ST, SUSSEX ST, ARBOR ST, LAIDLEY ST", -2),
  within: [
    [37.7325, -122.4338],
    [37.7318, -122.438],
    [37.7345, -122.4392],
    [37.7385, -122.4382],
    [37.7412, -122.434],
    [37.741, -122.4248],
  ],
};

/** Beyond the city's line, as far as one sees. @type {Grid} */
export const DALY_CITY = {
  origin: [37.7, -122.48],
  bearing: 8,
  step: [190, 95],
  columns: spaced(
    `
      SKYLINE DR, MIDVALE DR, LAKE VISTA AVE, ST FRANCIS BLVD, MAYFAIR AVE, BELMAR AVE, PARK PLAZA DR,
      POPLAR AVE, NORTHGATE AVE, SULLIVAN AVE`,
    -8,
  ),
  rows: spaced(
    `
      GELLERT BLVD, CALLAN BLVD, SERRAMONTE BLVD, HICKEY BLVD, KING DR, ROCKFORD AVE, BELLEVUE AVE,
      BELCREST AVE, ALTA LOMA AVE, CRESTWOOD DR, EASTMOOR AVE, WESTMOOR AVE, SOUTHGATE AVE, WESTRIDGE AVE,
      JOHN DALY BLVD, THORNTON AVE`,
    -8,
  ),
  within: [
    [37.708, -122.499],
    [37.7082, -122.4715],
    [37.692, -122.473],
    [37.692, -122.4975],
  ],
};

/** @type {Grid} */
export const CROCKER = {
  origin: [37.7, -122.455],
  bearing: -38,
  step: [95, 190],
  columns: spaced(
    `
      SAN DIEGO AVE, SANTA BARBARA AVE, SAN JOSE AVE, SCHOOL ST, VISTA GRANDE AVE, CASTLE ST, MISSION ST,
      HILLSIDE BLVD, BRUNSWICK ST, TEMPLETON AVE, ACTON ST, CROCKER AVE, BELLEVUE ST, ORIENTE ST,
      PARTRIDGE ST, CHELSEA CT`,
    -7,
  ),
  rows: spaced("PARKVIEW AVE, EAST MARKET ST, KNOWLES AVE, VENDOME AVE, WELLINGTON AVE, FLOURNOY ST", -3),
  within: [
    [37.711, -122.4708],
    [37.7102, -122.459],
    [37.7075, -122.452],
    [37.7055, -122.437],
    [37.7005, -122.434],
    [37.6925, -122.4525],
    [37.693, -122.47],
  ],
};

/** Both sides of outer Mission Street. Its origin is Mission and Silver. @type {Grid} */
export const EXCELSIOR = {
  origin: [37.7288, -122.4313],
  bearing: -32,
  step: [103, 190],
  columns: {
    ...spaced("CAYUGA AVE, OTSEGO AVE, DELANO AVE, HURON AVE, TINGLEY ST, COTTER ST", -3, -1),
    ...spaced(
      `
      LONDON ST, PARIS ST, LISBON ST, MADRID ST, EDINBURGH ST, NAPLES ST, VIENNA ST, ATHENS ST, MOSCOW ST,
      MUNICH ST, PRAGUE ST`,
      1,
    ),
  },
  rows: spaced(
    `
      TRUMBULL ST, NEY ST, AVALON AVE, EXCELSIOR AVE, BRAZIL AVE, PERSIA AVE, RUSSIA AVE, FRANCE AVE,
      ITALY AVE, AMAZON AVE, ROLPH ST, LOWELL ST, GUTTENBERG ST, OLIVER ST`,
    1.7,
    -1,
  ),
  within: [
    [37.7288, -122.4313],
    [37.7313, -122.4285],
    [37.732, -122.419],
    [37.7285, -122.4205],
    [37.7195, -122.4265],
    [37.7115, -122.43],
    [37.706, -122.43],
    [37.706, -122.437],
    [37.7082, -122.453],
    [37.7108, -122.4585],
    [37.7228, -122.446],
    [37.733, -122.4335],
  ],
};

/** @type {Grid} */
export const BERNAL = {
  origin: [37.739, -122.4142],
  bearing: 3,
  step: [95, 92],
  columns: spaced(
    `
      LEESE ST, PARK ST, COLERIDGE ST, WINFIELD ST, BENNINGTON ST, ANDOVER ST, MOULTRIE ST, ANDERSON ST, ELLSWORTH ST, GATES ST, FOLSOM ST, BANKS ST,
      PRENTISS ST, NEVADA ST, PUTNAM ST, BREWSTER ST`,
    -9,
  ),
  rows: spaced(
    `
      CRESCENT AVE, TOMPKINS AVE, OGDEN AVE, JARBOE AVE, CORTLAND AVE, EUGENIA AVE, POWHATTAN AVE,
      STONEMAN ST, RIPLEY ST, PRECITA AVE`,
    -4,
  ),
  within: [
    [37.748, -122.4182],
    [37.7482, -122.4066],
    [37.742, -122.4068],
    [37.738, -122.4075],
    [37.7335, -122.4175],
    [37.7335, -122.4285],
    [37.7342, -122.432],
    [37.742, -122.4246],
    [37.7474, -122.4226],
  ],
};

/** @type {Grid} */
export const PORTOLA = {
  origin: [37.728, -122.4065],
  bearing: 20,
  step: [92, 112],
  columns: spaced(
    `
      UNIVERSITY ST, PRINCETON ST, AMHERST ST, YALE ST, CAMBRIDGE ST, COLBY ST, DARTMOUTH ST, BOWDOIN ST,
      HAMILTON ST, HOLYOKE ST, SOMERSET ST, GOETTINGEN ST, BRUSSELS ST, GIRARD ST, SAN BRUNO AVE`,
    -12,
  ),
  rows: spaced(
    `
      MANSELL ST, DWIGHT ST, WOOLSEY ST, WAYLAND ST, BACON ST, BURROWS ST, FELTON ST, SILLIMAN ST, SILVER AVE,
      SWEENY ST, AUGUSTA ST, WATERVILLE ST`,
    -7,
  ),
  within: [
    [37.7284, -122.421],
    [37.732, -122.419],
    [37.7375, -122.4075],
    [37.7322, -122.4055],
    [37.7215, -122.4022],
    [37.7165, -122.4025],
    [37.72, -122.4095],
    [37.7235, -122.4148],
  ],
};

/** Both sides of outer Third Street. Its origin is Third and Palou. @type {Grid} */
export const BAYVIEW = {
  origin: [37.734, -122.3908],
  bearing: -36,
  step: [200, 84],
  columns: spaced(
    `
      TOLAND ST, SELBY ST, RANKIN ST, QUINT ST, PHELPS ST, NEWHALL ST, MENDELL ST, KEITH ST, JENNINGS ST,
      INGALLS ST, GRIFFITH ST, FITCH ST, EARL ST, DONAHUE ST, COLEMAN ST, BOALT ST`,
    -6,
  ),
  rows: spaced(
    `
      CUSTER AVE, DAVIDSON AVE, EVANS AVE, GALVEZ AVE, HUDSON AVE, INNES AVE, JERROLD AVE, KIRKWOOD AVE, LA SALLE AVE, MCKINNON AVE,
      NEWCOMB AVE, OAKDALE AVE, PALOU AVE, QUESADA AVE, REVERE AVE, SHAFTER AVE, THOMAS AVE, UNDERWOOD AVE,
      VAN DYKE AVE, WALLACE AVE, YOSEMITE AVE, BANCROFT AVE, CARROLL AVE, DONNER AVE, EGBERT AVE,
      FITZGERALD AVE, GILMAN AVE, HOLLISTER AVE, INGERSON AVE, JAMESTOWN AVE`,
    12,
    -1,
  ),
  within: [
    [37.749, -122.4038],
    [37.7494, -122.3885],
    [37.7467, -122.3865],
    [37.7465, -122.38],
    [37.739, -122.378],
    [37.7335, -122.376],
    [37.731, -122.3665],
    [37.7285, -122.3595],
    [37.7225, -122.361],
    [37.7205, -122.3725],
    [37.723, -122.381],
    [37.714, -122.386],
    [37.7185, -122.3982],
    [37.7305, -122.4025],
    [37.7385, -122.4048],
  ],
};

/** @type {Grid} */
export const VISITACION = {
  origin: [37.7125, -122.4085],
  bearing: -28,
  step: [95, 105],
  columns: spaced(
    "SAWYER ST, RUTLAND ST, DELTA ST, ELLIOT ST, SCHWERIN ST, CORA ST, PEABODY ST, TALBERT ST, TOCOLOMA AVE, LATHROP AVE, GILLETTE AVE, WHEELER AVE",
    -5,
    1.4,
  ),
  rows: spaced("CAMPBELL AVE, ARLETA AVE, LELAND AVE, VISITACION AVE, SUNNYDALE AVE, VELASCO AVE", 2, -1),
  within: [
    [37.7145, -122.412],
    [37.7165, -122.4035],
    [37.7135, -122.3985],
    [37.7075, -122.3962],
    [37.7045, -122.3962],
    [37.7045, -122.4185],
    [37.7135, -122.419],
  ],
};
