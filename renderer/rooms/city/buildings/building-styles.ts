/*
 * Describes how each neighbourhood's buildings look and gathers their colours into one palette. A
 * district leads to a style, and a colour of that style leads to its place in the palette, which
 * is small enough to store for each building. The shader is given the same palette and turns the
 * place back into a colour. The palette is worked out from the styles when the module loads, so a
 * style has to be in the list of styles for its colours to be found.
 */
import { District } from "@/renderer/rooms/city/ground-kinds";

/** What a building's ground floor shows. */
export const Frontage = { Homes: 0, Shops: 1, Docks: 2 } as const;
/**
 * The union of the values 0, 1 and 2. The shader text is written from the same constant, so the
 * numbers in the styles and in the shader agree.
 */
export type Frontage = (typeof Frontage)[keyof typeof Frontage];

/** How a neighbourhood builds. A colour that stands twice in a list is picked twice as often. */
export type BuildingStyle = Readonly<{
  walls: readonly string[];
  roofs: readonly string[];
  trim: string;
  accents: readonly string[];
  /** Frame pixels per floor. */
  storey: number;
  /** Frame pixels per column of windows. */
  bay: number;
  /**
   * The shader reads this from two bits and the storey from four, so a frontage must stay below 4
   * and a storey below 16.
   */
  frontage: Frontage;
  /** The chance that a small low building is a gabled house. */
  gables: number;
  /** How far a roof rises per unit of the house's width. */
  pitch: number;
}>;

/**
 * One cream stands twice among the nine walls, so it gets two picks in nine; the palette still
 * holds it once.
 */
const VICTORIAN_STYLE: BuildingStyle = {
  walls: ["#EFE6D2", "#F2EBDD", "#E9DCC4", "#F0D9A8", "#C9DCC4", "#BCD2E2", "#EAC8C2", "#D8CCE0", "#F2EBDD"],
  roofs: ["#6A6466", "#76706A", "#5E6168", "#7E6E62", "#6C7276"],
  trim: "#FBF7EE",
  accents: ["#8C2F39", "#2E6B6B", "#33416B", "#C9A13B", "#3F6B3A"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Homes,
  gables: 0.8,
  pitch: 0.55,
};

const HEIGHTS_STYLE: BuildingStyle = {
  walls: ["#EDE6D6", "#DCD6CA", "#C7CDC4", "#B9C6CF", "#E3D2BA", "#F1ECE2", "#C9B49A", "#D6C1C6"],
  roofs: ["#787B82", "#868990", "#948E88", "#6C727C", "#AA634A"],
  trim: "#F7F3EA",
  accents: ["#3E4A5C", "#2F4A3E", "#6B2E2E", "#1F2326"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Homes,
  gables: 0.75,
  pitch: 0.45,
};

const STUCCO_STYLE: BuildingStyle = {
  walls: ["#F4F0E6", "#ECE6DA", "#F2E6D2", "#E6EAEA", "#F1E4DA", "#E8ECDF"],
  roofs: ["#C9C3B8", "#B9B2A6", "#C47A5A", "#D6D0C4", "#ADA79C"],
  trim: "#FFFFFF",
  accents: ["#5C4A3A", "#3E5B4F", "#7A4A3A"],
  storey: 3,
  bay: 3,
  frontage: Frontage.Homes,
  gables: 0.35,
  pitch: 0.3,
};

/**
 * Besides its own name's use, this is what districtStyle returns for a district without an entry.
 */
const NOB_HILL_STYLE: BuildingStyle = {
  walls: ["#E4D8C0", "#D6C9B0", "#ECE2CE", "#CBC1B0", "#DCCFB8", "#E8E2D6"],
  roofs: ["#A69E92", "#B4AC9E", "#958E84", "#C2BBAE"],
  trim: "#F2ECE0",
  accents: ["#3B3F45", "#5B3A2E", "#2E4A5B"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Homes,
  gables: 0.4,
  pitch: 0.45,
};

/**
 * A gable chance of 0 keeps pitched roofs out, so the pitch has no effect here.
 */
const DOWNTOWN_STYLE: BuildingStyle = {
  walls: ["#D9CFBC", "#C8B9A0", "#B57C64", "#E6E0D3", "#A9A397", "#CFC6B6", "#BFA68A"],
  roofs: ["#8C8780", "#9E988F", "#76726C", "#A8A196"],
  trim: "#EEE8DB",
  accents: ["#2B3036", "#6E2B2B", "#2F4B5E"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Shops,
  gables: 0,
  pitch: 0,
};

const SOMA_STYLE: BuildingStyle = {
  walls: ["#B98068", "#C9957A", "#D8D2C8", "#C2C8CC", "#A8B0B6", "#9A8F84", "#E2DDD4"],
  roofs: ["#8E877E", "#A39C92", "#7A766F", "#B8B0A2", "#7E9A62"],
  trim: "#DCD3C6",
  accents: ["#4B4F54", "#7A3B2E", "#2F5D6E", "#C9A23A"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Shops,
  gables: 0.1,
  pitch: 0.35,
};

/**
 * No district leads to this style; it is exported for tall buildings to be given directly. With
 * storeys of 2, rows of glass and of wall take turns, as the shader leaves the top pixel of a
 * tower's storey as wall.
 */
export const TOWER_STYLE: BuildingStyle = {
  walls: ["#9FB4C6", "#C9BEA8", "#5F6B78", "#DCDAD2", "#8DA3B5", "#B7AE9C", "#7C8D9E", "#D8C8A8"],
  roofs: ["#8F8C86", "#A09C94", "#7A7872"],
  trim: "#E8E6E0",
  accents: ["#2E3338"],
  storey: 2,
  bay: 2,
  frontage: Frontage.Shops,
  gables: 0,
  pitch: 0,
};

/**
 * Storeys of 4 and bays of 3 make tall, spaced windows: seen close up, each column is one pixel of
 * glass in three, and three rows in four.
 */
const INDUSTRIAL_STYLE: BuildingStyle = {
  walls: ["#8E9AA4", "#A9A08C", "#7D8C96", "#B7AC94", "#94867A", "#C2B8A2"],
  roofs: ["#8C8F92", "#9AA0A4", "#7E7468", "#A7A29A"],
  trim: "#C9C6BE",
  accents: ["#4B4F54", "#6E5A3A", "#3F5A6B"],
  storey: 4,
  bay: 3,
  frontage: Frontage.Docks,
  gables: 0,
  pitch: 0,
};

const MARINA_STYLE: BuildingStyle = {
  walls: ["#F3E7D2", "#F2DCC4", "#F6EEE0", "#EED2B6", "#E9E2D2"],
  roofs: ["#C0674A", "#B05E44", "#CC7A58", "#D3CEC4"],
  trim: "#FFF9EE",
  accents: ["#5A3E2B", "#2B3A33", "#7A2E22"],
  storey: 3,
  bay: 3,
  frontage: Frontage.Homes,
  gables: 0.7,
  pitch: 0.3,
};

const NORTH_BEACH_STYLE: BuildingStyle = {
  walls: ["#E4C08A", "#D79A73", "#EFE0C2", "#E7B98E", "#F0D6A8", "#C9A07A", "#E8D9B8"],
  roofs: ["#9A8F84", "#8A8078", "#A89E92"],
  trim: "#F4EAD5",
  accents: ["#B23A32", "#2F6B4F", "#E0B640", "#3D5A80"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Shops,
  gables: 0.25,
  pitch: 0.4,
};

const CHINATOWN_STYLE: BuildingStyle = {
  walls: ["#E9DFC8", "#D8C9A8", "#C96F55", "#E4D3A6", "#B8BFA8", "#F0E6D4", "#CDBB9E"],
  roofs: ["#8E877E", "#4F7A5A", "#A2463A", "#9A8F84"],
  trim: "#F2E6C9",
  accents: ["#C8352B", "#E2B53E", "#2F7A55", "#D9663A"],
  storey: 3,
  bay: 2,
  frontage: Frontage.Shops,
  gables: 0.1,
  pitch: 0.35,
};

/**
 * The order settles the palette's places, and with them the colour that place 0 stands for. A
 * style left out here would have its own colours looked up as place 0.
 */
const BUILDING_STYLES = [
  VICTORIAN_STYLE,
  HEIGHTS_STYLE,
  STUCCO_STYLE,
  NOB_HILL_STYLE,
  DOWNTOWN_STYLE,
  SOMA_STYLE,
  TOWER_STYLE,
  INDUSTRIAL_STYLE,
  MARINA_STYLE,
  NORTH_BEACH_STYLE,
  CHINATOWN_STYLE,
];

/**
 * Partial on purpose of the type: a district may be absent. Two styles serve two districts each,
 * Victorian also for Mission and Stucco also for Peaks.
 */
const STYLE_BY_DISTRICT: Readonly<Partial<Record<District, BuildingStyle>>> = {
  [District.Downtown]: DOWNTOWN_STYLE,
  [District.Soma]: SOMA_STYLE,
  [District.Chinatown]: CHINATOWN_STYLE,
  [District.NorthBeach]: NORTH_BEACH_STYLE,
  [District.Marina]: MARINA_STYLE,
  [District.Heights]: HEIGHTS_STYLE,
  [District.Victorian]: VICTORIAN_STYLE,
  [District.Mission]: VICTORIAN_STYLE,
  [District.Stucco]: STUCCO_STYLE,
  [District.Peaks]: STUCCO_STYLE,
  [District.Industrial]: INDUSTRIAL_STYLE,
};

export const districtStyle = (district: District): BuildingStyle =>
  STYLE_BY_DISTRICT[district] ?? NOB_HILL_STYLE;

/** Every colour that a building can wear. Buildings name theirs by its place here, in a byte. */
export const BUILDING_PALETTE: readonly string[] = [
  ...new Set(
    BUILDING_STYLES.flatMap(({ walls, roofs, trim, accents }) => [...walls, ...roofs, trim, ...accents]),
  ),
];
// Checked on load, before any building is coloured. In a byte, place 256 would wrap round to 0 and
// show the wrong colour without an error.
if (BUILDING_PALETTE.length > 256) {
  throw new Error(`The buildings wear ${BUILDING_PALETTE.length} colours; a byte holds 256`);
}

/**
 * The palette turned round, so that a lookup needs no search. The palette has no duplicates, so
 * each colour has exactly one place.
 */
const indexByColour = new Map(BUILDING_PALETTE.map((colour, index) => [colour, index]));

/**
 * A missing or unknown colour does not fail but gets place 0, the first Victorian wall. The match
 * is on the exact text, so the same colour in lower case is not found.
 */
export const paletteIndex = (colour: string | undefined): number => indexByColour.get(colour ?? "") ?? 0;
