import { existsSync, mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { startRunRecord } from "./run-record";

let folder: string;
let time: number;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-run-"));
  time = 1_000_000;
});
afterEach(() => rmSync(folder, { recursive: true }));

const start = (version: string) =>
  startRunRecord({
    directory: join(folder, "data"),
    crashDumps: join(folder, "dumps"),
    version,
    now: () => time,
  });

function dump(name: string): void {
  const file = join(folder, "dumps", name);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, "");
  utimesSync(file, time / 1000, time / 1000);
}

test("a run that left without quitting crashed if it left dumps of its own", async () => {
  dump("older.dmp");
  time += 1000;
  expect(await start("1.0").previousCrash).toBeUndefined();
  time += 1000;
  // Killed from outside: no dump, no crash.
  expect(await start("1.1").previousCrash).toBeUndefined();
  time += 1000;
  dump("completed/new.dmp");
  dump("completed/settings.dat");
  expect(await start("1.2").previousCrash).toEqual({ previousVersion: "1.1", crashReports: 1 });
});

test("the dump of a process that the run outlived is no crash of the run", async () => {
  const run = start("1.0");
  time += 1000;
  dump("page.dmp");
  time += 1000;
  run.recovered();
  expect(await start("1.1").previousCrash).toBeUndefined();
});

test("a quit clears the record for good, even if a process ends after it", async () => {
  const run = start("1.0");
  dump("page.dmp");
  run.quit();
  run.recovered();
  expect(existsSync(join(folder, "data", "run.json"))).toBe(false);
  expect(await start("1.1").previousCrash).toBeUndefined();
});
