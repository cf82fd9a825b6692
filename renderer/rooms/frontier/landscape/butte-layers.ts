import type { Colour } from "@/renderer/rooms/frontier/sprites/colours";
import type { BUTTE_FORMS } from "./butte-forms";

/** Near the sun, and farther from it. */
type Lights = readonly [near: Colour, farther: Colour];

export type ButteLayer = Readonly<{
  width: number;
  height: number;
  seed: number;
  /** How far it moves with each pixel of the ground. */
  parallax: number;
  /** How high haze lies at its foot. */
  haze: number;
  /** The rows from one band of rock to the next. */
  strata: number;
  forms: keyof typeof BUTTE_FORMS;
  palette: readonly Colour[];
  top: Lights;
  side: Lights;
  inner: Lights;
}>;

/** The farthest first. */
export const BUTTE_LAYERS: readonly ButteLayer[] = [
  {
    width: 1100,
    height: 24,
    seed: 7,
    parallax: 0.025,
    haze: 6,
    strata: 4,
    forms: "tableland",
    palette: [0x8a88b6, 0x8482b0, 0x9290bc, 0x8482b0, 0x8e8ab8, 0x9690bc, 0x9c96c0, 0xa49cc2, 0xaca2c4],
    top: [0xecb8a2, 0xb4a4c6],
    side: [0xdcaaa2, 0xa49cc4],
    inner: [0xbca2b6, 0x9890bc],
  },
  {
    width: 720,
    height: 40,
    seed: 3,
    parallax: 0.05,
    haze: 10,
    strata: 5,
    forms: "hills",
    palette: [0x4d5f92, 0x46578a, 0x586a9c, 0x45538a, 0x56629a, 0x5e68a0, 0x6c76aa, 0x7a7eb0, 0x8986b2],
    top: [0xf2aa82, 0x9e8eb2],
    side: [0xde9680, 0x8486b4],
    inner: [0xa68aa2, 0x5e6ca0],
  },
  {
    width: 960,
    height: 80,
    seed: 11,
    parallax: 0.12,
    haze: 8,
    strata: 6,
    forms: "monuments",
    palette: [0x2f3866, 0x29305a, 0x3a426e, 0x262c52, 0x3b3762, 0x463a60, 0x58628f, 0x646c9a, 0x727aa8],
    top: [0xffa46a, 0xa8625e],
    side: [0xf07e52, 0x8c4e5a],
    inner: [0xb05a58, 0x5a4064],
  },
  {
    width: 1800,
    height: 90,
    seed: 29,
    parallax: 0.24,
    haze: 6,
    strata: 7,
    forms: "landmarks",
    palette: [0x33233f, 0x2a1d36, 0x4e2c44, 0x241a32, 0x3e2638, 0x4c303e, 0x3f3f6c, 0x4a4a7a, 0x565888],
    top: [0xffb474, 0xb6664e],
    side: [0xff9450, 0xb0503e],
    inner: [0xc8583e, 0x7a3444],
  },
];
