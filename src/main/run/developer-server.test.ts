/*
 * Checks, against real files, which backend a saved choice yields and whether a launch notices
 * that its backend changed. Each test gets a temporary folder of its own, and its one path serves
 * as the saved choice or as the record of the last launch.
 */
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { readDeveloperServer, switchedBackend, writeDeveloperServer } from "./developer-server";

const BUILD = "https://api.vesk.example/";

let folder: string;
let file: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-server-"));
  file = join(folder, "choice");
});
afterEach(() => rmSync(folder, { recursive: true }));

test("a saved choice counts from the next launch, until the build's own backend is chosen", async () => {
  expect(readDeveloperServer(file)).toBeUndefined();
  await writeDeveloperServer(file, "HTTP://localhost:7810", BUILD);
  expect(readDeveloperServer(file)).toBe("http://localhost:7810/");
  await writeDeveloperServer(file, "https://api.vesk.example", BUILD);
  // Without its slash the address still equals BUILD once both are normalized, so the choice
  // becomes undefined and JSON.stringify drops the key.
  expect(readFileSync(file, "utf8")).toBe("{}");
  expect(readDeveloperServer(file)).toBeUndefined();
});

// Besides text that isn't JSON, the rows try another scheme, a query, a user name and a key that
// the strict schema doesn't know.
test.each([
  "not JSON",
  '{"apiBaseUrl":"ftp://a.example/"}',
  '{"apiBaseUrl":"https://a.example/?b"}',
  '{"apiBaseUrl":"https://me@a.example/"}',
  '{"apiBaseUrl":"https://a.example/","more":1}',
])("%s chooses no backend", (text) => {
  writeFileSync(file, text);
  expect(readDeveloperServer(file)).toBeUndefined();
});

test("a launch knows whether the last one ran against another backend", async () => {
  const developer = "http://localhost:7810/";
  expect(switchedBackend(file, "https://api.vesk.example", BUILD)).toBe(false);
  // With no record the build's address stands in for it, and an unchanged backend returns before
  // anything is written.
  expect(existsSync(file)).toBe(false);

  for (const [active, switched] of [
    [developer, true],
    [developer, false],
    [BUILD, true],
    [BUILD, false],
  ] as const) {
    expect(switchedBackend(file, active, BUILD)).toBe(switched);
    // The record is written without being awaited. The next round reads it as the last backend, so
    // it must have landed first.
    await expect.poll(() => readFileSync(file, "utf8")).toBe(active);
  }
});
