/*
 * Two house fronts are cut from flat shapes with real holes where door and windows go, and a side
 * wall closes the step between them. Coping, sills and a painted, glowing pane are set against the
 * same measures, so they follow when an opening moves. The openings and the neighbour's corner are
 * exported for placing things elsewhere, as yard-props.ts does with the fire escape.
 */
import {
  BoxGeometry,
  type Group,
  type IUniform,
  Mesh,
  MeshBasicMaterial,
  MeshLambertMaterial,
  Path,
  PlaneGeometry,
  Shape,
  ShapeGeometry,
  type Vector2,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { brickMaterial } from "./brick-wall";
import { nightPaint } from "./colours";
import { DINER_LAYOUT } from "./layout";
import type { DinerPalette } from "./palette";

/**
 * `x` is the middle of the opening, and `bottom` its height above the ground.
 */
type Opening = Readonly<{ x: number; bottom: number; width: number; height: number }>;

const { door, wall, roof } = DINER_LAYOUT;
/** The diner ends where the next house begins, whose face stands out a little. */
export const NEXT_DOOR = { x: 3.05, z: -1.7 } as const;
const ENDS = { left: -14, right: 16, top: 9 } as const;
const DOOR: Opening = { x: door.x, bottom: door.sill, width: door.width, height: door.height };
export const STOREROOM: Opening = { x: -2.95, bottom: 1.38, width: 0.62, height: 0.86 };
export const UPPER_WINDOW: Opening = { x: 4.3, bottom: 3.45, width: 0.92, height: 1.2 };

/** Both houses, with the lit window next door. Returns what the pieces' own disposal leaves over. */
export function buildYardWalls(yard: Group, palette: DinerPalette, headlights: IUniform<Vector2>) {
  const diner = brickMaterial(palette, "#FFFFFF", headlights);
  const nextDoor = brickMaterial(palette, "#A79BC0", headlights);
  const coping = new MeshLambertMaterial({ color: nightPaint("#4A4250") });

  // The shapes are drawn in the yard's own x and y, so the meshes need just a z.
  const back = new Mesh(wallShape(ENDS.left, NEXT_DOOR.x, roof, DOOR, STOREROOM), diner);
  back.position.z = wall;
  const face = new Mesh(wallShape(NEXT_DOOR.x, ENDS.right, ENDS.top, UPPER_WINDOW), nextDoor);
  face.position.z = NEXT_DOOR.z;
  const side = new Mesh(new PlaneGeometry(8, ENDS.top), nextDoor);
  // Turned to face the diner. Its width of 8 now runs along z, and the shift by half of that puts
  // its front edge at the neighbour's face.
  side.position.set(NEXT_DOOR.x, ENDS.top / 2, NEXT_DOOR.z - 4);
  side.rotation.y = -Math.PI / 2;
  for (const bricks of [back, face, side]) bricks.receiveShadow = true;

  const edge = new Mesh(new BoxGeometry(NEXT_DOOR.x - ENDS.left, 0.13, 0.32), coping);
  // Raised by half its height to rest on top of the wall. It is 0.32 deep and stands out 0.06 in
  // front of the bricks.
  edge.position.set((ENDS.left + NEXT_DOOR.x) / 2, roof + 0.065, wall - 0.1);
  const sills = [
    { opening: STOREROOM, z: wall - 0.08 },
    { opening: UPPER_WINDOW, z: NEXT_DOOR.z - 0.1 },
  ].map(({ opening: { x, bottom, width }, z }) => {
    const sill = new Mesh(new BoxGeometry(width + 0.12, 0.05, 0.14), coping);
    // The upper side is level with the opening's lower edge. The front stands out 0.12 from the
    // wall at the storeroom and 0.1 next door.
    sill.position.set(x, bottom - 0.025, z + 0.13);
    return sill;
  });

  const picture = createCanvasTexture(128, paintUpperWindow);
  const pane = new MeshBasicMaterial({ map: picture });
  // Multiplies the picture, so the lamplight is dimmed, blue more than red.
  pane.color.setRGB(0.82, 0.7, 0.62);
  const upper = new Mesh(new PlaneGeometry(UPPER_WINDOW.width, UPPER_WINDOW.height), pane);
  // Set 0.1 behind the face, so the hole in the bricks frames it with some depth.
  upper.position.set(UPPER_WINDOW.x, UPPER_WINDOW.bottom + UPPER_WINDOW.height / 2, NEXT_DOOR.z - 0.1);
  yard.add(back, face, side, edge, ...sills, upper);
  // A material's `dispose` leaves its texture alone, so the caller has to free this one.
  return picture;
}

/**
 * Openings have to lie inside the outline and apart from each other, or the face cannot be cut
 * into triangles properly. `ShapeGeometry` uses x and y as uv, so these are in yard units and not
 * from 0 to 1.
 */
function wallShape(left: number, right: number, top: number, ...openings: readonly Opening[]): ShapeGeometry {
  const outline = new Shape()
    .moveTo(left, 0)
    .lineTo(right, 0)
    .lineTo(right, top)
    .lineTo(left, top)
    .closePath();
  for (const { x, bottom, width, height } of openings) {
    const [from, to] = [x - width / 2, x + width / 2];
    outline.holes.push(
      new Path()
        .moveTo(from, bottom)
        .lineTo(from, bottom + height)
        .lineTo(to, bottom + height)
        .lineTo(to, bottom)
        .closePath(),
    );
  }
  return new ShapeGeometry(outline);
}

/** A curtain and a plant against lamplight. */
function paintUpperWindow(context: CanvasRenderingContext2D): void {
  const oval = (x: number, y: number, across: number, up: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.ellipse(x, y, across, up, 0, 0, 2 * Math.PI);
    context.fill();
  };
  context.fillStyle = "#F2A659";
  context.fillRect(0, 0, 128, 128);
  oval(70, 60, 40, 34, "#FFD08A");

  context.fillStyle = "#B9574A";
  // The curtain's path stays open on the left, and `fill` closes it with a straight line.
  context.beginPath();
  context.moveTo(0, 0);
  context.lineTo(52, 0);
  context.quadraticCurveTo(40, 64, 58, 128);
  context.lineTo(0, 128);
  context.fill();
  context.strokeStyle = "#8C3A35";
  context.lineWidth = 3;
  for (const fold of [16, 32]) {
    context.beginPath();
    context.moveTo(fold, 0);
    context.quadraticCurveTo(fold - 8, 64, fold + 4, 128);
    context.stroke();
  }

  context.fillStyle = "#4A2E3A";
  context.fillRect(86, 104, 20, 20);
  // Painted after the pot, whose upper edge it covers, and before the bars, which have to cross in
  // front of both.
  oval(96, 96, 17, 13, "#3E5A44");
  context.fillStyle = "#2A2230";
  context.fillRect(61, 0, 6, 128);
  context.fillRect(0, 61, 128, 6);
  context.strokeStyle = "#2A2230";
  context.lineWidth = 8;
  // The line is centred on the canvas edge, so 4 of its 8 pixels show as the frame.
  context.strokeRect(0, 0, 128, 128);
}
