import { expect, test } from "vitest";
import { type DrawnRoom, drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildOrbit } from "./build-orbit";

test("the crew, the cat and what passes by are drawn, and who leaves takes their drawing along", async () => {
  const crew = ["ana", "ben", "cem"].map((id) => sampleRoomPerson({ id }));
  const { countColors, jump, setPeople, renderer } = await drawRoom(buildOrbit, {
    people: crew.map((person) => ({ ...person, isHandRaised: true })),
    companion: { id: "vesk", isSpeaking: false, isWorking: true, isSilenced: false },
    seconds: 1,
  });
  // The station is out by then, and a minute later the wrench.
  for (const seconds of [60, 60]) {
    jump(seconds);
    expect(countColors()).toBeGreaterThan(300);
  }

  const kept = [1, 2].map(() => {
    setPeople([]);
    countColors();
    const { textures, geometries } = renderer().info.memory;
    setPeople(crew);
    countColors();
    return { textures, geometries };
  });
  expect(kept[1]).toEqual(kept[0]);
});

test("a camera shows a face in the colours that a picture of it has", async () => {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: 64, height: 64 });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  const paint = () => {
    // Nothing else in the room has so pure a colour.
    context.fillStyle = "#a000a0";
    context.fillRect(0, 0, 64, 64);
  };
  paint();
  const ana = sampleRoomPerson({ avatarUrl: canvas.toDataURL() });
  const room = await drawRoom(buildOrbit, { people: [ana], width: 400, height: 400 });
  await expect.poll(() => faceColor(room)).toBeGreaterThan(0);
  const still = faceColor(room);

  const stream = canvas.captureStream();
  room.setPeople([
    {
      ...ana,
      video: {
        id: "camera",
        attachDrawn(element) {
          element.srcObject = stream;
          element.addEventListener("loadeddata", () => element.setAttribute("data-came", ""));
          document.body.append(element);
          return () => element.remove();
        },
      },
    },
  ]);
  await expect
    .poll(() => {
      paint();
      return document.querySelector("video[data-came]");
    })
    .not.toBeNull();
  expect(Math.abs(faceColor(room) - still)).toBeLessThan(12);
});

/** How red its purple pixels are on average, and 0 without any. */
function faceColor({ draw, renderer }: DrawnRoom): number {
  draw();
  const gl = renderer().getContext();
  const { drawingBufferWidth: width, drawingBufferHeight: height } = gl;
  const bytes = new Uint8Array(width * height * 4);
  gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, bytes);
  const reds: number[] = [];
  for (let at = 0; at < bytes.length; at += 4) {
    const [red = 0, green = 0, blue = 0] = bytes.subarray(at, at + 3);
    if (red > 90 && green < 0.2 * red && Math.abs(red - blue) < 30) reds.push(red);
  }
  return reds.reduce((sum, red) => sum + red, 0) / Math.max(1, reds.length);
}
