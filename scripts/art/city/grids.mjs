// Each neighbourhood's streets as a grid. Columns climb from south to north and lean `bearing` degrees west; rows cross them
// at right angles. A street is named with its distance from the origin, in steps of `step` metres.

/** @typedef {import("./places.mjs").Place} Place */
/**
 * @typedef {object} Grid
 * @property {Place} origin
 * @property {number} bearing
 * @property {readonly [across: number, up: number]} step
 * @property {Readonly<Record<string, number>>} columns east of the origin
 * @property {Readonly<Record<string, number>>} rows north of the origin
 * @property {readonly Place[]} within streets end at its edge, or at the last street before
 */

/** @param {readonly string[]} names @param {number} first @param {number} [step] */
const spaced = (names, first, step = 1) =>
  Object.fromEntries(names.map((name, index) => [name, first + index * step]));

/** @param {number} from @param {number} to */
const avenues = (from, to) =>
  Object.fromEntries(
    Array.from({ length: to - from + 1 }, (_, index) => [`${ordinal(from + index)} AVE`, -index - from]),
  );

/** @param {number} number */
function ordinal(number) {
  const tens = number % 100;
  if (tens > 10 && tens < 14) return `${number}TH`;
  return `${number}${["TH", "ST", "ND", "RD"][number % 10] ?? "TH"}`;
}

/** North of Market Street, from the ferries to the Presidio's wall. Its origin is Polk and McAllister. @type {Grid} */
const NORTH = {
  origin: [37.78026, -122.4186],
  bearing: 9.2,
  step: [146.8, 104.75],
  columns: {
    ...spaced(
      [
        ...[
          "STANYAN ST",
          "SHRADER ST",
          "COLE ST",
          "CLAYTON ST",
          "ASHBURY ST",
          "MASONIC AVE",
          "CENTRAL AVE",
          "LYON ST",
        ],
        ...[
          "BAKER ST",
          "BRODERICK ST",
          "DIVISADERO ST",
          "SCOTT ST",
          "PIERCE ST",
          "STEINER ST",
          "FILLMORE ST",
        ],
        ...[
          "WEBSTER ST",
          "BUCHANAN ST",
          "LAGUNA ST",
          "OCTAVIA ST",
          "GOUGH ST",
          "FRANKLIN ST",
          "VAN NESS AVE",
        ],
        ...[
          "POLK ST",
          "LARKIN ST",
          "HYDE ST",
          "LEAVENWORTH ST",
          "JONES ST",
          "TAYLOR ST",
          "MASON ST",
          "POWELL ST",
        ],
        ...["STOCKTON ST"],
      ],
      -22,
    ),
    "GRANT AVE": 8.9,
    "KEARNY ST": 9.8,
    "MONTGOMERY ST": 10.8,
    "SANSOME ST": 11.8,
    "BATTERY ST": 12.7,
    "FRONT ST": 13.5,
    "DAVIS ST": 14.3,
    "DRUMM ST": 15.1,
  },
  rows: spaced(
    [
      ...[
        "PARNASSUS AVE",
        "CARL ST",
        "FREDERICK ST",
        "WALLER ST",
        "HAIGHT ST",
        "PAGE ST",
        "OAK ST",
        "FELL ST",
      ],
      ...[
        "HAYES ST",
        "GROVE ST",
        "FULTON ST",
        "MCALLISTER ST",
        "GOLDEN GATE AVE",
        "TURK ST",
        "EDDY ST",
        "ELLIS ST",
      ],
      ...[
        "OFARRELL ST",
        "GEARY ST",
        "POST ST",
        "SUTTER ST",
        "BUSH ST",
        "PINE ST",
        "CALIFORNIA ST",
        "SACRAMENTO ST",
      ],
      ...[
        "CLAY ST",
        "WASHINGTON ST",
        "JACKSON ST",
        "PACIFIC AVE",
        "BROADWAY",
        "VALLEJO ST",
        "GREEN ST",
        "UNION ST",
      ],
      ...[
        "FILBERT ST",
        "GREENWICH ST",
        "LOMBARD ST",
        "CHESTNUT ST",
        "FRANCISCO ST",
        "BAY ST",
        "NORTH POINT ST",
      ],
      ...["BEACH ST", "JEFFERSON ST"],
    ],
    -11,
  ),
  within: [
    [37.812, -122.4488],
    [37.812, -122.39],
    [37.7948, -122.3942],
    [37.7694, -122.4265],
    [37.7688, -122.4365],
    [37.7655, -122.4465],
    [37.7636, -122.4538],
    [37.774, -122.456],
    [37.774, -122.4585],
    [37.7872, -122.4596],
    [37.7884, -122.459],
    [37.7927, -122.4465],
    [37.8055, -122.4482],
  ],
};

/** South of Market Street, which its rows follow. Its origin is Market and Third. @type {Grid} */
const SOMA = {
  origin: [37.7876, -122.4034],
  bearing: 45.3,
  step: [277, 192.8],
  columns: {
    ...spaced(
      ["12TH ST", "11TH ST", "10TH ST", "9TH ST", "8TH ST", "7TH ST", "6TH ST", "5TH ST", "4TH ST"],
      -9,
    ),
    "2ND ST": 1,
    "1ST ST": 2,
    "FREMONT ST": 2.42,
    "BEALE ST": 2.84,
    "MAIN ST": 3.24,
    "SPEAR ST": 3.62,
    "STEUART ST": 3.98,
  },
  rows: {
    ...spaced(
      ["HOWARD ST", "FOLSOM ST", "HARRISON ST", "BRYANT ST", "BRANNAN ST", "TOWNSEND ST", "KING ST"],
      -2,
      -1,
    ),
    "STEVENSON ST": -0.5,
    "MINNA ST": -1.45,
    "TEHAMA ST": -2.45,
    "CLEMENTINA ST": -2.75,
    "SHIPLEY ST": -3.5,
    "FREELON ST": -5.5,
    "BLUXOME ST": -6.5,
  },
  within: [
    [37.7948, -122.3942],
    [37.79, -122.3875],
    [37.778, -122.3875],
    [37.7772, -122.3905],
    [37.7725, -122.3985],
    [37.7704, -122.402],
    [37.7694, -122.406],
    [37.7698, -122.4198],
    [37.772, -122.4232],
  ],
};

/** From Castro over the Mission and Potrero Hill to the bay. Its origin is Dolores and Eighteenth. @type {Grid} */
const MISSION = {
  origin: [37.76143, -122.42608],
  bearing: 4.1,
  step: [1000, 177.3],
  columns: {
    "DOUGLASS ST": -1.18,
    "EUREKA ST": -1.084,
    "DIAMOND ST": -0.985,
    "COLLINGWOOD ST": -0.886,
    "CASTRO ST": -0.787,
    "HARTFORD ST": -0.69,
    "NOE ST": -0.592,
    "PROSPER ST": -0.5,
    "SANCHEZ ST": -0.397,
    "VICKSBURG ST": -0.3,
    "CHURCH ST": -0.2006,
    "LANDERS ST": -0.1,
    "DOLORES ST": 0,
    "FAIR OAKS ST": 0.1,
    "GUERRERO ST": 0.2,
    "LINDA ST": 0.3,
    "VALENCIA ST": 0.4,
    "LEXINGTON ST": 0.488,
    "CAPP ST": 0.67,
    "SOUTH VAN NESS AVE": 0.766,
    "SHOTWELL ST": 0.863,
    "FOLSOM ST": 0.96,
    "HARRISON ST": 1.14,
    "ALABAMA ST": 1.235,
    "FLORIDA ST": 1.32,
    "BRYANT ST": 1.4,
    "YORK ST": 1.48,
    "HAMPSHIRE ST": 1.56,
    "POTRERO AVE": 1.64,
    "UTAH ST": 1.73,
    ...spaced(
      [
        ...[
          "VERMONT ST",
          "KANSAS ST",
          "RHODE ISLAND ST",
          "DE HARO ST",
          "CAROLINA ST",
          "WISCONSIN ST",
          "ARKANSAS ST",
        ],
        ...["CONNECTICUT ST", "MISSOURI ST", "TEXAS ST", "MISSISSIPPI ST", "PENNSYLVANIA AVE"],
      ],
      1.93,
      0.0855,
    ),
    "INDIANA ST": 3.06,
    "MINNESOTA ST": 3.15,
    "ILLINOIS ST": 3.39,
  },
  rows: {
    ...spaced(
      ["14TH ST", "15TH ST", "16TH ST", "17TH ST", "18TH ST", "19TH ST", "20TH ST", "21ST ST"],
      4,
      -1,
    ),
    ...spaced(["22ND ST", "23RD ST", "24TH ST", "25TH ST", "26TH ST"], -4, -1),
    ...spaced(["27TH ST", "28TH ST", "29TH ST", "30TH ST"], -8.9, -0.95),
  },
  within: [
    [37.7693, -122.4265],
    [37.7698, -122.42],
    [37.7695, -122.406],
    [37.7704, -122.402],
    [37.7715, -122.397],
    [37.774, -122.391],
    [37.774, -122.3858],
    [37.75, -122.384],
    [37.7499, -122.3995],
    [37.7485, -122.41],
    [37.748, -122.4185],
    [37.7475, -122.4228],
    [37.741, -122.4244],
    [37.7412, -122.434],
    [37.7475, -122.4415],
    [37.7572, -122.4412],
    [37.7625, -122.439],
    [37.7642, -122.4372],
    [37.7688, -122.4367],
  ],
};

/** Its origin is Geary and the avenue that would be the zeroth. @type {Grid} */
const RICHMOND = {
  origin: [37.78111, -122.45795],
  bearing: 2.3,
  step: [95.3, 204],
  columns: avenues(2, 48),
  rows: spaced(["BALBOA ST", "ANZA ST", "GEARY BLVD", "CLEMENT ST", "CALIFORNIA ST", "LAKE ST"], -2),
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
const SUNSET = {
  origin: [37.7626, -122.45645],
  bearing: 2.9,
  step: [95.3, 204.5],
  columns: avenues(5, 48),
  rows: spaced(
    [
      ...[
        "IRVING ST",
        "JUDAH ST",
        "KIRKHAM ST",
        "LAWTON ST",
        "MORAGA ST",
        "NORIEGA ST",
        "ORTEGA ST",
        "PACHECO ST",
      ],
      ...["QUINTARA ST", "RIVERA ST", "SANTIAGO ST", "TARAVAL ST", "ULLOA ST", "VICENTE ST", "WAWONA ST"],
    ],
    1,
    -1,
  ),
  within: [
    [37.7655, -122.4605],
    [37.762, -122.4612],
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
const WEST_PORTAL = {
  origin: [37.7313, -122.46],
  bearing: 12,
  step: [115, 130],
  columns: spaced(
    ["SAN FERNANDO WAY", "SAN LEANDRO WAY", "SANTA ANA AVE", "SAN BENITO WAY", "FAXON AVE"],
    -7,
    1.6,
  ),
  rows: spaced(
    ["DARIEN WAY", "UPLAND DR", "MONTEREY BLVD", "SAN ANSELMO AVE", "SANTA CLARA AVE", "YERBA BUENA AVE"],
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
const SUNNYSIDE = {
  origin: [37.7316, -122.445],
  bearing: 0,
  step: [100, 92],
  columns: spaced(
    [
      "RIDGEWOOD AVE",
      "HAZELWOOD AVE",
      "GENNESSEE ST",
      "FOERSTER ST",
      "EDNA ST",
      "DETROIT ST",
      "ACADIA ST",
      "BADEN ST",
    ],
    -9,
    2,
  ),
  rows: {
    ...spaced(["JUDSON AVE", "STAPLES AVE", "FLOOD AVE", "HEARST AVE"], -4),
    ...spaced(["JOOST AVE", "MANGELS AVE", "MELROSE AVE"], 1),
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
const INGLESIDE = {
  origin: [37.7215, -122.464],
  bearing: 0,
  step: [105, 150],
  columns: spaced(
    [
      ...[
        "MONTICELLO ST",
        "BYXBEE ST",
        "RALSTON ST",
        "VERNON ST",
        "VICTORIA ST",
        "RAMSELL ST",
        "ORIZABA AVE",
      ],
      ...[
        "BRIGHT ST",
        "ASHTON AVE",
        "JULES AVE",
        "CAPITOL AVE",
        "PLYMOUTH AVE",
        "GRANADA AVE",
        "MIRAMAR AVE",
      ],
      ...["LEE AVE", "HAROLD AVE"],
    ],
    -6,
  ),
  rows: spaced(
    ["RANDOLPH ST", "SARGENT ST", "SHIELDS ST", "GARFIELD ST", "HOLLOWAY AVE", "GRAFTON AVE", "LAKEVIEW AVE"],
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

/** @type {Grid} */
const PARKMERCED = {
  origin: [37.7265, -122.48],
  bearing: 0,
  step: [150, 150],
  columns: spaced(["EVERGLADE DR", "SPRINGFIELD DR", "EUCALYPTUS DR", "CRESPI DR"], -2),
  rows: spaced(["FONT BLVD", "GONZALEZ DR", "SERRANO DR", "HOLLOWAY AVE", "WINSTON DR", "OCEAN AVE"], -6, 2),
  within: [
    [37.7342, -122.4928],
    [37.7344, -122.4753],
    [37.7265, -122.4748],
    [37.7155, -122.4725],
    [37.7145, -122.484],
    [37.7275, -122.4863],
  ],
};

/** @type {Grid} */
const GLEN_PARK = {
  origin: [37.735, -122.4345],
  bearing: 32,
  step: [110, 105],
  columns: spaced(
    ["ELK ST", "LIPPARD AVE", "DIAMOND ST", "CASTRO ST", "ROANOKE ST", "RANDALL ST", "WHITNEY ST"],
    -3,
    1.5,
  ),
  rows: spaced(
    ["JOOST AVE", "BOSWORTH ST", "CHENERY ST", "SURREY ST", "SUSSEX ST", "ARBOR ST", "LAIDLEY ST"],
    -2,
  ),
  within: [
    [37.7325, -122.4338],
    [37.7318, -122.438],
    [37.7345, -122.4392],
    [37.7385, -122.4382],
    [37.7412, -122.434],
    [37.741, -122.4248],
  ],
};

/** @type {Grid} */
const MIDTOWN_TERRACE = {
  origin: [37.75, -122.4555],
  bearing: 35,
  step: [100, 95],
  columns: spaced(["KENSINGTON WAY", "ULLOA ST", "DORCHESTER WAY", "WOODSIDE AVE", "PANORAMA DR"], -8, 4),
  rows: spaced(
    [
      ...[
        "ROCKDALE DR",
        "MARNE AVE",
        "TERESITA BLVD",
        "DORANTES AVE",
        "DALEWOOD WAY",
        "CRESTLINE DR",
        "KNOLLVIEW WAY",
      ],
      ...[
        "OLYMPIA WAY",
        "DELLBROOK AVE",
        "CITYVIEW WAY",
        "SKYVIEW WAY",
        "AQUAVISTA WAY",
        "MARVIEW WAY",
        "GLENVIEW DR",
      ],
    ],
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
const FOREST_HILL = {
  origin: [37.7465, -122.4625],
  bearing: -25,
  step: [105, 120],
  columns: spaced(
    ["12TH AVE", "LOPEZ AVE", "CASTENADA AVE", "MAGELLAN AVE", "PLAZA ST", "MERCED AVE"],
    -3,
    1.5,
  ),
  rows: spaced(
    ["VICENTE ST", "ULLOA ST", "TARAVAL ST", "DEWEY BLVD", "MONTALVO AVE", "MENDOSA AVE", "9TH AVE"],
    -5,
    1.6,
  ),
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

/** Beyond the city's line, as far as one sees. @type {Grid} */
const DALY_CITY = {
  origin: [37.7, -122.48],
  bearing: 8,
  step: [190, 95],
  columns: spaced(
    [
      ...[
        "SKYLINE DR",
        "MIDVALE DR",
        "LAKE VISTA AVE",
        "ST FRANCIS BLVD",
        "MAYFAIR AVE",
        "BELMAR AVE",
        "PARK PLAZA DR",
      ],
      ...["POPLAR AVE", "NORTHGATE AVE", "SULLIVAN AVE"],
    ],
    -8,
  ),
  rows: spaced(
    [
      ...[
        "GELLERT BLVD",
        "CALLAN BLVD",
        "SERRAMONTE BLVD",
        "HICKEY BLVD",
        "KING DR",
        "ROCKFORD AVE",
        "BELLEVUE AVE",
      ],
      ...["BELCREST AVE", "ALTA LOMA AVE", "CRESTWOOD DR", "EASTMOOR AVE", "WESTMOOR AVE", "SOUTHGATE AVE"],
      ...["WESTRIDGE AVE", "JOHN DALY BLVD", "THORNTON AVE"],
    ],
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
const CROCKER = {
  origin: [37.7, -122.455],
  bearing: -38,
  step: [95, 190],
  columns: spaced(
    [
      ...["SAN DIEGO AVE", "SANTA BARBARA AVE", "SAN JOSE AVE", "SCHOOL ST", "VISTA GRANDE AVE", "CASTLE ST"],
      ...[
        "MISSION ST",
        "HILLSIDE BLVD",
        "BRUNSWICK ST",
        "TEMPLETON AVE",
        "ACTON ST",
        "CROCKER AVE",
        "BELLEVUE ST",
      ],
      ...["ORIENTE ST", "PARTRIDGE ST", "CHELSEA CT"],
    ],
    -7,
  ),
  rows: spaced(
    ["PARKVIEW AVE", "EAST MARKET ST", "KNOWLES AVE", "VENDOME AVE", "WELLINGTON AVE", "FLOURNOY ST"],
    -3,
  ),
  within: [
    [37.7082, -122.4695],
    [37.7078, -122.435],
    [37.7005, -122.434],
    [37.6925, -122.4525],
    [37.693, -122.47],
  ],
};

/** @type {Grid} */
const MIRALOMA = {
  origin: [37.7405, -122.4505],
  bearing: -20,
  step: [100, 95],
  columns: spaced(
    ["LANSDALE AVE", "DALEWOOD WAY", "MYRA WAY", "MOLIMO DR", "FOERSTER ST", "EVELYN WAY"],
    -9,
    3,
  ),
  rows: spaced(
    [
      ...[
        "MELROSE AVE",
        "MANGELS AVE",
        "REPOSA WAY",
        "BELLA VISTA WAY",
        "CASITAS AVE",
        "JUANITA WAY",
        "MARNE AVE",
      ],
      ...["ROCKDALE DR", "CRESTA VISTA DR", "AGUA WAY", "TERESITA BLVD", "ISOLA WAY"],
    ],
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
const ASHBURY_HEIGHTS = {
  origin: [37.7625, -122.444],
  bearing: 18,
  step: [110, 100],
  columns: spaced(["CLAYTON ST", "ASHBURY ST", "DOUGLASS ST", "ORD ST"], -4, 2),
  rows: spaced(
    ["CORBETT AVE", "SATURN ST", "17TH ST", "UPPER TER", "ROOSEVELT WAY", "DOWNEY ST", "PIEDMONT ST"],
    -3,
  ),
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

/** Both sides of outer Mission Street. Its origin is Mission and Silver. @type {Grid} */
const EXCELSIOR = {
  origin: [37.7288, -122.4313],
  bearing: -32,
  step: [103, 190],
  columns: {
    ...spaced(["CAYUGA AVE", "OTSEGO AVE", "DELANO AVE"], -3, -1),
    ...spaced(
      [
        ...[
          "LONDON ST",
          "PARIS ST",
          "LISBON ST",
          "MADRID ST",
          "EDINBURGH ST",
          "NAPLES ST",
          "VIENNA ST",
          "ATHENS ST",
        ],
        ...["MOSCOW ST", "MUNICH ST", "PRAGUE ST"],
      ],
      1,
    ),
  },
  rows: spaced(
    [
      ...[
        "TRUMBULL ST",
        "NEY ST",
        "AVALON AVE",
        "EXCELSIOR AVE",
        "BRAZIL AVE",
        "PERSIA AVE",
        "RUSSIA AVE",
        "FRANCE AVE",
        "ITALY AVE",
        "AMAZON AVE",
      ],
      ...["ROLPH ST", "LOWELL ST", "GUTTENBERG ST", "OLIVER ST"],
    ],
    1.7,
    -1,
  ),
  within: [
    [37.7288, -122.4313],
    [37.7313, -122.4285],
    [37.732, -122.419],
    [37.7285, -122.4205],
    [37.7195, -122.4255],
    [37.7115, -122.43],
    [37.7085, -122.437],
    [37.7082, -122.453],
    [37.7105, -122.4565],
    [37.727, -122.4358],
  ],
};

/** @type {Grid} */
const BERNAL = {
  origin: [37.739, -122.4142],
  bearing: 3,
  step: [95, 92],
  columns: spaced(
    [
      ...[
        "BENNINGTON ST",
        "ANDOVER ST",
        "MOULTRIE ST",
        "ANDERSON ST",
        "ELLSWORTH ST",
        "GATES ST",
        "FOLSOM ST",
      ],
      ...["BANKS ST", "PRENTISS ST", "NEVADA ST", "PUTNAM ST"],
    ],
    -9,
  ),
  rows: spaced(
    [
      ...[
        "CRESCENT AVE",
        "TOMPKINS AVE",
        "OGDEN AVE",
        "JARBOE AVE",
        "CORTLAND AVE",
        "EUGENIA AVE",
        "POWHATTAN AVE",
      ],
      ...["STONEMAN ST", "RIPLEY ST", "PRECITA AVE"],
    ],
    -4,
  ),
  within: [
    [37.748, -122.4182],
    [37.7482, -122.4075],
    [37.738, -122.4085],
    [37.7335, -122.4175],
    [37.7335, -122.4285],
    [37.7342, -122.432],
    [37.742, -122.4246],
    [37.7474, -122.4226],
  ],
};

/** @type {Grid} */
const PORTOLA = {
  origin: [37.728, -122.4065],
  bearing: 20,
  step: [92, 112],
  columns: spaced(
    [
      ...[
        "UNIVERSITY ST",
        "PRINCETON ST",
        "AMHERST ST",
        "YALE ST",
        "CAMBRIDGE ST",
        "COLBY ST",
        "DARTMOUTH ST",
      ],
      ...[
        "BOWDOIN ST",
        "HAMILTON ST",
        "HOLYOKE ST",
        "SOMERSET ST",
        "GOETTINGEN ST",
        "BRUSSELS ST",
        "GIRARD ST",
      ],
      ...["SAN BRUNO AVE"],
    ],
    -12,
  ),
  rows: spaced(
    [
      ...["MANSELL ST", "DWIGHT ST", "WOOLSEY ST", "WAYLAND ST", "BACON ST", "BURROWS ST", "FELTON ST"],
      ...["SILLIMAN ST", "SILVER AVE", "SWEENY ST", "AUGUSTA ST", "WATERVILLE ST"],
    ],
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
const BAYVIEW = {
  origin: [37.734, -122.3908],
  bearing: -36,
  step: [200, 84],
  columns: spaced(
    [
      "TOLAND ST",
      "SELBY ST",
      "RANKIN ST",
      "QUINT ST",
      "PHELPS ST",
      "NEWHALL ST",
      "MENDELL ST",
      "KEITH ST",
      "JENNINGS ST",
      "INGALLS ST",
      "GRIFFITH ST",
      "FITCH ST",
      "EARL ST",
      "DONAHUE ST",
      "COLEMAN ST",
      "BOALT ST",
    ],
    -6,
  ),
  rows: spaced(
    [
      ...[
        "EVANS AVE",
        "GALVEZ AVE",
        "HUDSON AVE",
        "INNES AVE",
        "JERROLD AVE",
        "KIRKWOOD AVE",
        "LA SALLE AVE",
      ],
      ...[
        "MCKINNON AVE",
        "NEWCOMB AVE",
        "OAKDALE AVE",
        "PALOU AVE",
        "QUESADA AVE",
        "REVERE AVE",
        "SHAFTER AVE",
      ],
      ...["THOMAS AVE", "UNDERWOOD AVE", "VAN DYKE AVE", "WALLACE AVE", "YOSEMITE AVE", "BANCROFT AVE"],
      ...[
        "CARROLL AVE",
        "DONNER AVE",
        "EGBERT AVE",
        "FITZGERALD AVE",
        "GILMAN AVE",
        "HOLLISTER AVE",
        "INGERSON AVE",
      ],
      ...["JAMESTOWN AVE"],
    ],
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
const VISITACION = {
  origin: [37.7125, -122.4085],
  bearing: -28,
  step: [95, 105],
  columns: spaced(
    [
      "SAWYER ST",
      "RUTLAND ST",
      "DELTA ST",
      "ELLIOT ST",
      "SCHWERIN ST",
      "CORA ST",
      "PEABODY ST",
      "TALBERT ST",
    ],
    -5,
    1.4,
  ),
  rows: spaced(
    ["CAMPBELL AVE", "ARLETA AVE", "LELAND AVE", "VISITACION AVE", "SUNNYDALE AVE", "VELASCO AVE"],
    2,
    -1,
  ),
  within: [
    [37.7145, -122.412],
    [37.7165, -122.4035],
    [37.711, -122.4035],
    [37.7062, -122.4058],
    [37.7085, -122.4185],
    [37.7135, -122.419],
  ],
};

export const GRIDS = [
  ...[
    NORTH,
    SOMA,
    MISSION,
    RICHMOND,
    SUNSET,
    WEST_PORTAL,
    SUNNYSIDE,
    INGLESIDE,
    PARKMERCED,
    EXCELSIOR,
    BERNAL,
  ],
  ...[
    PORTOLA,
    BAYVIEW,
    VISITACION,
    GLEN_PARK,
    MIDTOWN_TERRACE,
    FOREST_HILL,
    MIRALOMA,
    DALY_CITY,
    CROCKER,
    ASHBURY_HEIGHTS,
  ],
];
