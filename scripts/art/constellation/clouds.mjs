// Six clouds over a lit city in one picture, each inside of the rectangle that the room cuts out.
import { createCanvas } from "@napi-rs/canvas";
import { ramp } from "../garden/palette.mjs";
import { paintCloud } from "../halloween/clouds.mjs";

const WIDTH = 2048;
const HEIGHT = 1024;

/** As the room has them: shares, with the height from the foot. */
const PLACES = [
  { u: 0, v: 0.4727, width: 0.4395, height: 0.5273 },
  { u: 0, v: 0.2148, width: 0.5566, height: 0.2539 },
  { u: 0.4414, v: 0.7207, width: 0.2539, height: 0.2793 },
  { u: 0.5586, v: 0.2773, width: 0.2051, height: 0.1914 },
  { u: 0, v: 0.0283, width: 0.2051, height: 0.1826 },
  { u: 0.7656, v: 0.2773, width: 0.2051, height: 0.1914 },
];

/** Darker than the faces that shine before them. */
const SHADES = ramp("#2b3284", "#3c4ca4", "#5873c2", "#819cda", "#b4c8ee");

export function paintClouds() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  for (const [index, { u, v, width, height }] of PLACES.entries()) {
    const cloud = paintCloud(Math.floor(width * WIDTH), Math.floor(height * HEIGHT), 11 + index, SHADES);
    context.drawImage(cloud, Math.ceil(u * WIDTH), Math.ceil((1 - v - height) * HEIGHT));
  }
  return canvas;
}
