import { OrthographicCamera, Vector3 } from "three";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { pixelGrid } from "@/renderer/rooms/engine/film";
import type { RoomInsets } from "@/renderer/rooms/engine/room";

/**
 * The city's one view: a step east on the map goes 8 art pixels right and 4 up, a step south 8 right and 4 down. An art
 * pixel is two pixels of the frame across and two down.
 */
export type PixelCamera = Readonly<{
  camera: OrthographicCamera;
  /** The frame's own pixels. */
  columns: number;
  rows: number;
  /** A frame with an odd side ends in half an art pixel. */
  artColumns: number;
  artRows: number;
  zoom: number;
  frame(width: number, height: number, insets: RoomInsets): void;
  /** Puts a point of the world into the middle of what the call's controls leave free. */
  look(focus: Readonly<Vector3>, zoom: number): void;
  /** What lies at world height `height` under a CSS pixel of the canvas. */
  groundAt(x: number, y: number, height: number, out: Vector3): Vector3;
  /** Where a point shows, in CSS pixels from the room's top left corner. */
  inRoom(point: Readonly<Vector3>): { x: number; y: number };
  /** Whether a point is in the picture and under none of the call's controls. */
  shows(point: Readonly<Vector3>): boolean;
  /** Whether a car on this place of the map may be in the picture, however high the ground is there. */
  mayShow(place: Readonly<CityPoint>): boolean;
  /** Moves the picture by whole art pixels, until it's told otherwise. */
  shake(across: number, up: number): void;
  /** What the room engine has to project to meet the point as it is drawn. */
  overlay(point: Readonly<Vector3>, out: Vector3): Vector3;
}>;

/** CSS pixels per pixel of the frame. */
const PIXEL_SIZE = 1;
const CAMERA_ELEVATION = Math.PI / 6;

const DIAGONAL = Math.SQRT1_2;
/** Unit vectors of the world. They are everybody's: not to be changed. */
export const TOWARD_CAMERA: Readonly<Vector3> = new Vector3(
  -DIAGONAL * Math.cos(CAMERA_ELEVATION),
  Math.sin(CAMERA_ELEVATION),
  DIAGONAL * Math.cos(CAMERA_ELEVATION),
);
export const SCREEN_RIGHT: Readonly<Vector3> = new Vector3(DIAGONAL, 0, DIAGONAL);
export const SCREEN_UP: Readonly<Vector3> = new Vector3().crossVectors(TOWARD_CAMERA, SCREEN_RIGHT);

/** Art pixels at zoom 1: along the screen for a unit of the world, and of rise for a unit of its height. */
export const PIXELS_PER_UNIT = 8 / DIAGONAL;
export const PIXELS_PER_RISE = PIXELS_PER_UNIT * Math.cos(CAMERA_ELEVATION);

/** The world's y of a height in art pixels, in which the city measures all its heights. */
export const worldHeight = (artPixels: number): number => artPixels / PIXELS_PER_RISE;

/** Where a point of the world lies on the screen, in art pixels at zoom 1 from the world's origin. */
export function artOffset(point: Readonly<Vector3>): { x: number; y: number } {
  return { x: point.dot(SCREEN_RIGHT) * PIXELS_PER_UNIT, y: point.dot(SCREEN_UP) * PIXELS_PER_UNIT };
}

const FRAME_PIXELS_PER_ART_PIXEL = 2;
const CAMERA_DISTANCE = 800;
/** On the screen's plane, in units of the world: as far as the highest hill lifts a car, and half a bus. */
const HIGHEST = 6;
const CAR_REACH = 0.5;

export function createPixelCamera(): PixelCamera {
  const camera = new OrthographicCamera(-1, 1, 1, -1, 1, 2000);
  camera.position.copy(TOWARD_CAMERA).multiplyScalar(CAMERA_DISTANCE);
  camera.lookAt(0, 0, 0);
  camera.updateMatrixWorld();

  const room = { width: 1, height: 1, insets: { top: 0, bottom: 0 } as RoomInsets };
  let grid = { columns: 1, rows: 1 };
  const focus = new Vector3();
  let zoom = 1;
  // The frame's lower left corner on the screen's plane, in whole pixels: else the art would swim as the camera moves.
  let left = 0;
  let bottom = 0;
  const shaken = { across: 0, up: 0 };

  const scale = () => FRAME_PIXELS_PER_ART_PIXEL * PIXELS_PER_UNIT * zoom;

  function place(): void {
    const { width, height, insets } = room;
    const middle = (insets.top + height - insets.bottom) / 2 / PIXEL_SIZE;
    left = Math.round(focus.dot(SCREEN_RIGHT) * scale() - width / PIXEL_SIZE / 2);
    bottom = Math.round(focus.dot(SCREEN_UP) * scale() + middle) - grid.rows;
    project();
  }

  function project(): void {
    camera.left = (left + shaken.across) / scale();
    camera.right = (left + shaken.across + grid.columns) / scale();
    camera.top = (bottom + shaken.up + grid.rows) / scale();
    camera.bottom = (bottom + shaken.up) / scale();
    camera.updateProjectionMatrix();
  }

  function inRoom(point: Readonly<Vector3>): { x: number; y: number } {
    return {
      x: (point.dot(SCREEN_RIGHT) * scale() - left - shaken.across) * PIXEL_SIZE,
      y: (bottom + shaken.up + grid.rows - point.dot(SCREEN_UP) * scale()) * PIXEL_SIZE,
    };
  }

  return {
    camera,
    get columns() {
      return grid.columns;
    },
    get rows() {
      return grid.rows;
    },
    get artColumns() {
      return grid.columns / FRAME_PIXELS_PER_ART_PIXEL;
    },
    get artRows() {
      return grid.rows / FRAME_PIXELS_PER_ART_PIXEL;
    },
    get zoom() {
      return zoom;
    },
    frame(width, height, insets) {
      Object.assign(room, { width, height, insets });
      grid = pixelGrid(width, height, PIXEL_SIZE);
      place();
    },
    look(point, closeness) {
      focus.copy(point);
      zoom = closeness;
      place();
    },
    groundAt(x, y, height, out) {
      const across = (x / PIXEL_SIZE + left + shaken.across) / scale();
      const up = (bottom + shaken.up + grid.rows - y / PIXEL_SIZE) / scale();
      out.copy(SCREEN_RIGHT).multiplyScalar(across).addScaledVector(SCREEN_UP, up);
      return out.addScaledVector(TOWARD_CAMERA, (height - out.y) / TOWARD_CAMERA.y);
    },
    inRoom,
    shows(point) {
      const { x, y } = inRoom(point);
      return x >= 0 && x <= room.width && y >= room.insets.top && y <= room.height - room.insets.bottom;
    },
    mayShow({ x, z }) {
      const across = x * SCREEN_RIGHT.x + z * SCREEN_RIGHT.z;
      const above = x * SCREEN_UP.x + z * SCREEN_UP.z;
      return (
        across > camera.left - CAR_REACH &&
        across < camera.right + CAR_REACH &&
        above > camera.bottom - HIGHEST &&
        above < camera.top + CAR_REACH
      );
    },
    shake(across, up) {
      const next = {
        across: Math.round(across) * FRAME_PIXELS_PER_ART_PIXEL,
        up: Math.round(up) * FRAME_PIXELS_PER_ART_PIXEL,
      };
      if (next.across === shaken.across && next.up === shaken.up) return;
      Object.assign(shaken, next);
      project();
    },
    // The engine stretches what it projects over the room, but the frame's last column and row may stick out of it.
    overlay(point, out) {
      const top = bottom + grid.rows;
      const across = point.dot(SCREEN_RIGHT) * scale() - left;
      const down = top - point.dot(SCREEN_UP) * scale();
      const x = left + (across * PIXEL_SIZE * grid.columns) / room.width;
      const y = top - (down * PIXEL_SIZE * grid.rows) / room.height;
      const depth = point.dot(TOWARD_CAMERA);
      return out
        .copy(SCREEN_RIGHT)
        .multiplyScalar(x / scale())
        .addScaledVector(SCREEN_UP, y / scale())
        .addScaledVector(TOWARD_CAMERA, depth);
    },
  };
}
