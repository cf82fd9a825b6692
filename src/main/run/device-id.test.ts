import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { readDeviceId } from "./device-id";

const ID = "0b7c1a52-58f3-4a0e-9f5e-2f7a0c9d1e34";
const UUID = /^[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}$/;

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-device-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

test("an installation keeps its id", async () => {
  const file = join(folder, "device.json");
  const id = await readDeviceId(file);
  expect(id).toMatch(UUID);
  expect(await readDeviceId(file)).toBe(id);
});

test.each([
  "",
  JSON.stringify({ version: 2, id: ID }),
  JSON.stringify({ version: 1, id: `${ID}0` }),
  JSON.stringify({ version: 1, id: ID, name: "x" }),
])("the record %j is replaced", async (text) => {
  const file = join(folder, "device.json");
  writeFileSync(file, text);
  const id = await readDeviceId(file);
  expect(id).toMatch(UUID);
  expect(id).not.toBe(ID);
  expect(await readDeviceId(file)).toBe(id);
});

test("an id that can't be saved serves this run", async () => {
  const messages: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => messages.push(message) }], minimumLevel: "error" });
  expect(await readDeviceId(join(folder, "missing", "device.json"))).toMatch(UUID);
  expect(messages).toEqual(["Could not save the device id"]);
});
