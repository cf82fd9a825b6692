/*
 * Runs faces against real canvases, images and a captured video stream in a browser. A helper
 * collects each texture that a face hands over and counts those disposed, so the tests read the
 * course of a face from two numbers: how many came, and how many are gone. Each new source hands
 * over initials first, then its picture if one arrives.
 */
import { Color, SRGBColorSpace, type Texture } from "three";
import { expect, test } from "vitest";
import type { RoomVideo } from "./room";
import { createRoomFaces } from "./room-faces";
import { sampleRoomPerson } from "./testing/sample-room-person";

const ANA = sampleRoomPerson({ name: "  ana maria  lópez " });
/**
 * Green fills only x 15 to 75 of the 90, the middle square.
 */
const PICTURE = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="90" height="60"><path d="M15 0h60v60h-60z" fill="#0f0"/></svg>')}`;

test("a face is the camera, else the picture, else the initials, and each is released", async () => {
  const { faces, face, shown, released } = show();
  expect(shown).toHaveLength(1);
  face.update({ ...ANA, isSpeaking: true });
  expect(shown).toHaveLength(1);

  face.update({ ...ANA, avatarUrl: PICTURE });
  await expect.poll(() => shown.length).toBe(3);
  // Cut to its middle, without the sides.
  expect(colorIn(shown[2], 2, 2)).toEqual([0, 255, 0]);
  // The picture's address alone identifies this source, so another name draws nothing new.
  face.update({ ...ANA, avatarUrl: PICTURE, name: "Ann" });
  expect(shown).toHaveLength(3);

  const camera = createCamera();
  face.update({ ...ANA, avatarUrl: PICTURE, video: camera.video });
  camera.send();
  // The camera brings fresh initials as the fourth texture and its own picture as the fifth.
  await expect.poll(() => shown.length).toBe(5);
  expect(shown[4]?.repeat.toArray()).toEqual([0.5, 1]);
  // Three sets of initials and the avatar picture are gone; only the camera's texture is still in
  // use.
  expect(released()).toBe(4);

  faces.dispose();
  // The handle was already released with the service, so the count goes up by one, not two.
  face.release();
  expect(released()).toBe(5);
  expect(camera.isShown()).toBe(false);
  expect(() => faces.show(ANA, () => {})).toThrow("Cannot add a face to a closed room");
});

test("initials can be read in every colour, also in a face of 14 pixels", () => {
  const colours = new Set<string>();
  for (const key of "abcdefgh") {
    const { shown } = show(sampleRoomPerson({ key, name: "Maya Okafor" }));
    const small = document.createElement("canvas");
    Object.assign(small, { width: 14, height: 14 });
    const context = small.getContext("2d");
    if (!context) throw new Error("There is no canvas");
    context.imageSmoothingQuality = "high";
    context.drawImage(shown[0]?.image as HTMLCanvasElement, 0, 0, 14, 14);
    const pixels = context.getImageData(0, 0, 14, 14).data;
    const lights = Array.from({ length: 14 * 14 }, (_, at) => luminance(pixels.slice(4 * at, 4 * at + 3)));
    expect((Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05)).toBeGreaterThan(4.5);
    // The corner pixel lies outside the letters and gives the background alone.
    colours.add(pixels.slice(0, 3).join());
  }
  expect(colours.size).toBe(8);
});

test("a picture that comes too late, or never, changes nothing", async () => {
  const { face, shown } = show();
  face.update({ ...ANA, avatarUrl: PICTURE });
  face.update({ ...ANA, avatarUrl: "data:image/png,nothing" });
  expect(shown).toHaveLength(3);
  await new Image().decode().catch(() => {});
  // Leaves the first picture time to load, so that a late handover would be seen.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(shown).toHaveLength(3);
});

function luminance(colour: Uint8ClampedArray): number {
  // Reading the values as sRGB makes them linear, which the weights below need.
  const { r, g, b } = new Color().setRGB(
    ...(Array.from(colour, (value) => value / 255) as [number, number, number]),
    SRGBColorSpace,
  );
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

function show(person = ANA) {
  const faces = createRoomFaces(document.body);
  const shown: Texture[] = [];
  let released = 0;
  const face = faces.show(person, (texture) => {
    shown.push(texture);
    texture.addEventListener("dispose", () => released++);
  });
  return { faces, face, shown, released: () => released };
}

function colorIn(texture: Texture | undefined, x: number, y: number): number[] {
  const canvas = texture?.image as HTMLCanvasElement;
  return [...(canvas.getContext("2d")?.getImageData(x, y, 1, 1).data ?? [])].slice(0, 3);
}

/** Twice as wide as high. */
function createCamera() {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: 64, height: 32 });
  const context = canvas.getContext("2d");
  const stream = canvas.captureStream();
  let isShown = false;
  const video: RoomVideo = {
    id: "camera",
    attachDrawn(element) {
      element.srcObject = stream;
      isShown = true;
      return () => {
        isShown = false;
      };
    },
  };
  // Drawing gives the stream a frame; until then the face has only initials to show.
  return { video, isShown: () => isShown, send: () => context?.fillRect(0, 0, 64, 32) };
}
