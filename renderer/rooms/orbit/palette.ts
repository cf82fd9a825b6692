/** Every colour of the room. Where they are bands of light, the darkest comes first, or the lowest. */
export const ORBIT_PALETTE = {
  space: ["#100D26", "#17133A", "#211B4C"],
  nebula: ["#2B2462", "#3E3383", "#5A4AA6"],
  nebulaTeal: ["#1D2F5C", "#24507A", "#2F7391"],
  nebulaPink: ["#3A2266", "#6A3486", "#A65AA6"],
  stars: ["#FFF6E2", "#E6EEFF", "#D6E8FF", "#A9C8FF", "#FFD98A", "#FFB8CF"],

  ocean: ["#161B45", "#223A72", "#2C649A", "#4996C2"],
  green: ["#1A2546", "#334C5E", "#4F7A68", "#7AA877"],
  sand: ["#1F2347", "#5C5269", "#B58E80", "#E8BF98"],
  snow: ["#232955", "#7276A8", "#BBBEE3", "#F3F1FF"],
  cloud: ["#2A2A5E", "#8079B5", "#CBC4EC", "#FDFBFF"],
  dusk: ["#6A4884", "#B5698E", "#F29B8F", "#FFCDA6"],
  /** Warm, the core of large ones, and pale blue. */
  city: ["#FFB65E", "#FFE29A", "#CFE6FF"],
  shallows: "#6ED3D0",

  aurora: ["#7CF5BE", "#62D6E6", "#A884F4"],
  /** The sun's disc, and the gold around it. */
  sunrise: ["#FFF3D2", "#FFC27A"],
  limb: ["#D9FBFF", "#8EE0F2", "#7CA9EC", "#8A7BDB", "#463A8C"],
  limbDusk: ["#FFE1C2", "#FFAA9A", "#D97FB0", "#8B62B8", "#3B2E7A"],
  limbNight: ["#3A3384", "#2E286E", "#241F58", "#1C1847", "#15123A"],
  airglow: "#3F9A78",

  outline: "#18132F",
  suit: "#F3EFFF",
  shell: "#FFFFFF",
  gear: "#B4AEDA",
  glove: "#DEDAF4",
  metal: "#C9C3EC",
  dark: "#3B3466",
  gold: "#F6C673",
  wing: "#9C7444",
  lamp: "#FFF1D6",
  cap: "#3B2F4E",
  glass: "#CFE9FF",

  skyLight: "#C9B8FF",
  groundLight: "#5FB3C8",
  sunlight: "#FFF1E4",

  catFur: "#F0A86E",
  catCream: "#FFF0DC",
  catPink: "#F59DB0",
  veskBlue: "#3A3AC0",
  veskLavender: "#B8B4F8",
  veskWarm: "#FF9C66",
} as const;
