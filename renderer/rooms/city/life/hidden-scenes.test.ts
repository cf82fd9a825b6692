import { readFileSync } from "node:fs";
import { Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { deriveBuildings, stampBuildings } from "@/renderer/rooms/city/buildings/derive-buildings";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { CITY_FEATURES } from "@/renderer/rooms/city/city-features";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { ShowStage } from "@/renderer/rooms/city/show-stage";
import type { SpriteCell } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight, HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { addTallHouse } from "./hidden-house";
import { grazingLlama, LLAMA_WALK, strollingGentleman } from "./hidden-on-ground";
import { newsBoard } from "./hidden-on-roofs";
import { findSecretPlaces, type SecretSpot } from "./hidden-places";
import { hiddenScenes } from "./hidden-scenes";
import type { SecretStage } from "./hidden-stage";
import { createSightline } from "./sightline";

test("every hidden scene has its place in the city, where the viewer sees it", () => {
  const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
  const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
  const streets = createStreetGraph(plan);
  const buildings = deriveBuildings(
    plan,
    CITY_FEATURES.flatMap(({ sites }) => sites ?? []),
  );
  // Eight texels make one unit, and each takes the height at its middle, so column 0 samples x =
  // 0.0625. Bytes wrap around, so without the floor at 0 a height of -1 would become 255.
  const heights = Uint8Array.from({ length: HEIGHT_MAP_SIDE ** 2 }, (_, texel) => {
    const [column, row] = [texel % HEIGHT_MAP_SIDE, Math.floor(texel / HEIGHT_MAP_SIDE)];
    return Math.max(0, Math.round(plan.heightAt((column + 0.5) / 8, (row + 0.5) / 8)));
  });
  stampBuildings(heights, buildings);
  const context: CityFeatureContext = {
    scene: new Scene(),
    plan,
    light: createCityLight(),
    streets,
    buildings,
    heights,
    kit: new CityKit(),
    reducedMotion: false,
    faces: {} as never,
    focus: new Vector3(),
    shake() {},
  };
  // The hidden scenes stay out, as the lines below raise the house and seek the places themselves.
  for (const feature of CITY_FEATURES) if (feature !== hiddenScenes) feature.build(context);

  const { money, ...places } = findSecretPlaces(context, addTallHouse(context));
  // Must come before the sightline is made, so that what the features built can hide a spot too.
  context.kit.stampShadows(heights);
  const sees = createSightline(heights, Number.POSITIVE_INFINITY);
  // A missing spot gives undefined, which fails the checks below just as a hidden one does.
  const isSeen = (spot: SecretSpot | undefined) => spot && sees(spot.x, spot.z, spot.height + 1);
  for (const [name, spot] of Object.entries(places)) expect([name, isSeen(spot)]).toEqual([name, true]);
  expect(money.length).toBeGreaterThan(3);

  const steps: SecretSpot[] = [];
  // Copies each spot, so the record holds even if a scene moves one object along.
  const stage = { draw: (_, spot) => steps.push({ ...spot }) } as Partial<SecretStage> as SecretStage;
  const llama = grazingLlama(stage, plan, false);
  for (let time = 0; time < LLAMA_WALK.round; time++) llama(time, 0);
  expect(steps.every((spot) => plan.groundAt(spot.x, spot.z) === GroundKind.Grass && isSeen(spot))).toBe(
    true,
  );

  steps.length = 0;
  const stroll = strollingGentleman(stage, plan, streets, false);
  for (let time = 0; time < 60; time++) stroll?.(time, 0);
  // Three draws for each of the 60 moments. At least 121 of them must be in sight.
  expect(steps).toHaveLength(180);
  expect(steps.filter(isSeen).length).toBeGreaterThan(120);
});

test("the board writes while the ground shakes, once through for each tremor", () => {
  const cell = (y: number): SpriteCell => ({ x: 0, y, width: 0, height: 5, footX: 0, footY: 0 });
  const shown: [x: number, y: number][] = [];
  const stage = {
    cells: { words: cell(0), trace: cell(9) },
    draw() {},
    drawCell: ({ x, y }: SpriteCell) => shown.push([x, y]),
  } as unknown as SecretStage;
  const show = { tremor: 0 } as ShowStage;
  const board = newsBoard(stage, { x: 0, z: 0, height: 0 }, show, true);
  const at = (time: number, tremor: number) => {
    show.tremor = tremor;
    board(time, 0);
    return shown.at(-1);
  };
  expect(at(1, 0)).toEqual([0, 0]);
  expect(at(2, 1)).toEqual([0, 9]);
  // The trace runs on after the tremor ends, 14 pixels a second.
  expect(at(3, 0)).toEqual([14, 9]);
  // A new tremor during the run does not start it again: two seconds after the start it stands at
  // 28.
  expect(at(4, 1)).toEqual([28, 9]);
  expect(at(12, 0)).toEqual([0, 0]);
  expect(at(20, 1)).toEqual([0, 9]);
});
