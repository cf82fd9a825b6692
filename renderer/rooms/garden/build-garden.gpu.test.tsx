/*
 * Checks the garden with a real renderer: that it comes out in many colours with and without
 * people, and that the shader versions of ground height, cloud shade and breeze agree with the
 * TypeScript ones. For the second check, a small float target takes the three values as colours,
 * and each pixel is compared with the functions called at the same point.
 */
import {
  Camera,
  FloatType,
  Mesh,
  NearestFilter,
  PlaneGeometry,
  Scene,
  ShaderMaterial,
  WebGLRenderTarget,
} from "three";
import { expect, test } from "vitest";
import { createRenderer } from "@/renderer/rooms/engine/film";
import { drawRoom } from "@/renderer/rooms/engine/testing/draw-room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildGarden } from "./build-garden";
import { BREEZE, breezeAt, CLOUD_SHADE, cloudShadeAt, GROUND_HEIGHT, groundAt } from "./weather";

test("the garden is drawn with everything in it", async () => {
  const talk = { spokenMs: 200_000, answered: new Map() };
  const people = ["ana", "bo"].map((id) => sampleRoomPerson({ id, talk, isSpeaking: id === "ana" }));
  const companion = { id: "vesk", isSpeaking: true, isWorking: false, isSilenced: false };
  const { countColors, setPeople } = await drawRoom(buildGarden, { people, companion, seconds: 2 });
  expect(countColors()).toBeGreaterThan(2000);
  setPeople([]);
  expect(countColors()).toBeGreaterThan(2000);
});

test("plants stand on the drawn ground, in the drawn shadows and wind", () => {
  const renderer = createRenderer(1);
  const target = new WebGLRenderTarget(SIZE, SIZE, {
    type: FloatType,
    minFilter: NearestFilter,
    magFilter: NearestFilter,
  });
  // Points lie five units apart: the pixel centres 0.5 to 15.5 become -37.5 to 37.5. The shader's
  // number is put together from `SIZE / 2` and `.0`, so SIZE has to stay even.
  const material = new ShaderMaterial({
    vertexShader: "void main() { gl_Position = vec4(position.xy * 2.0, 0.0, 1.0); }",
    fragmentShader: `${GROUND_HEIGHT}${CLOUD_SHADE}${BREEZE}
      void main() {
        vec2 at = (gl_FragCoord.xy - ${SIZE / 2}.0) * 5.0;
        gl_FragColor = vec4(groundAt(at.y * 0.1), cloudShadeAt(at.x, at.y, 90.0), breezeAt(at.x, at.y, 7.0), 1.0);
      }`,
  });
  renderer.setRenderTarget(target);
  renderer.render(new Scene().add(new Mesh(new PlaneGeometry(1, 1), material)), new Camera());
  const drawn = new Float32Array(SIZE * SIZE * 4);
  renderer.readRenderTargetPixels(target, 0, 0, SIZE, SIZE, drawn);
  renderer.dispose();
  renderer.forceContextLoss();

  const differences = Array.from({ length: SIZE * SIZE }, (_, index) => {
    // Rows are read from the bottom up, as `gl_FragCoord` counts them, so nothing is flipped.
    const [x, z] = [index % SIZE, Math.floor(index / SIZE)].map((pixel) => (pixel + 0.5 - SIZE / 2) * 5) as [
      number,
      number,
    ];
    const expected = [groundAt(z * 0.1), cloudShadeAt(x, z, 90), breezeAt(x, z, 7)];
    // A missing value becomes NaN, which spreads through the maximum and fails the check.
    return expected.map((value, part) => Math.abs(value - (drawn[index * 4 + part] ?? Number.NaN)));
  }).flat();
  expect(Math.max(...differences)).toBeLessThan(0.001);
  // Channel 1 is the cloud shade. Without real shade somewhere, two versions that both gave zero
  // would pass.
  expect(Math.max(...drawn.filter((_, index) => index % 4 === 1))).toBeGreaterThan(0.5);
});

const SIZE = 16;
