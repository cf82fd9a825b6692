import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { readDeviceId } from "./device-id";

const ID = "0b7c1a52-58f3-4a0e-9f5e-2f7a0c9d1e34";
/**
 * Fits random ids and derived ones, which have a fixed 4 and 8 at the places of version and
 * variant.
 */
const UUID = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/;
const OLD_MAC = "11111111-5A5A-5B5B-8C8C-AAAAAAAAAAAA";
const NEW_MAC = "22222222-5A5A-5B5B-8C8C-BBBBBBBBBBBB";

let folder: string;
let file: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-device-"));
  file = join(folder, "device.json");
});
afterEach(() => rmSync(folder, { recursive: true }));

/** Without a hardware id, the system doesn't tell it. */
const idOn = (hardwareId?: string, record = file) =>
  readDeviceId(record, join(folder, "device-computer"), async () => {
    if (!hardwareId) throw new Error("ioreg took too long");
    return hardwareId;
  });

test("an installation keeps its id", async () => {
  const id = await idOn(OLD_MAC);
  expect(id).toMatch(UUID);
  expect([await idOn(OLD_MAC), await idOn()]).toEqual([id, id]);
});

test("a computer that has another's files has a lasting id of its own", async () => {
  const record = JSON.stringify({ version: 1, id: ID });
  writeFileSync(file, record);
  // The call without hardware returns before it ties the id to a computer. The second one does
  // that, so OLD_MAC keeps the recorded id.
  expect([await idOn(), await idOn(OLD_MAC)]).toEqual([ID, ID]);
  const newId = await idOn(NEW_MAC);
  expect(newId).toMatch(UUID);
  expect(newId).not.toBe(ID);
  // The id for NEW_MAC is hashed from the recorded id and the hardware's, so it comes out the same
  // again without being stored.
  expect([await idOn(OLD_MAC), await idOn(NEW_MAC)]).toEqual([ID, newId]);

  expect(readFileSync(file, "utf8")).toBe(record);
  const texts = readdirSync(folder).map((name) => readFileSync(join(folder, name), "utf8"));
  // Looks for the last group of both hardware ids, in either case, in every file of the folder.
  expect(texts.join()).not.toMatch(/AAAAAAAAAAAA|BBBBBBBBBBBB/i);
});

test.each([
  "",
  JSON.stringify({ version: 2, id: ID }),
  JSON.stringify({ version: 1, id: `${ID}0` }),
  JSON.stringify({ version: 1, id: ID, name: "x" }),
])("the record %j is replaced", async (text) => {
  // Leaves a computer file that belongs to the first id. Replacing the record must rewrite that
  // file too, or the last call would return a derived id.
  await idOn(OLD_MAC);
  writeFileSync(file, text);
  const id = await idOn(OLD_MAC);
  expect(id).toMatch(UUID);
  expect(id).not.toBe(ID);
  expect(JSON.parse(readFileSync(file, "utf8"))).toEqual({ version: 1, id });
  expect(await idOn(OLD_MAC)).toBe(id);
});

test("an id that can't be saved serves this run", async () => {
  const messages: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => messages.push(message) }], minimumLevel: "error" });
  expect(await idOn(OLD_MAC, join(folder, "missing", "device.json"))).toMatch(UUID);
  // Only the record's folder is missing. The computer file can still be written, hence a single
  // message.
  expect(messages).toEqual(["Could not save the device id"]);
});
