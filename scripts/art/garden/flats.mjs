// Two boards for the middle distance: a group of trees, and a gazebo among roses.
import { createCanvas } from "@napi-rs/canvas";
import { paintGazebo } from "./gazebo.mjs";
import { paintTrees } from "./trees.mjs";

/** The room cuts the two out of it: their places are in renderer/rooms/garden/flats.ts. */
const WIDTH = 2000;
const HEIGHT = 960;
const TREES = { left: 0, width: 1125, height: 845 };
const GAZEBO = { left: 1130, width: 800, height: 657 };

export function paintFlats() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  for (const [{ left, width, height }, paint] of /** @type {const} */ ([
    [TREES, paintTrees],
    [GAZEBO, paintGazebo],
  ])) {
    context.save();
    context.translate(left, 0);
    context.beginPath();
    context.rect(0, 0, width, height);
    context.clip();
    paint(context, width, height);
    context.restore();
  }
  return canvas;
}
