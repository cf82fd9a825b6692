/*
 * Plays several runs one after another against one temporary folder, each start reading what the
 * one before left there. Time is a variable that the tests move by hand. It dates both the record
 * and the dumps, so which came first doesn't hang on the real clock.
 */
import { existsSync, mkdirSync, mkdtempSync, readdirSync, rmSync, utimesSync, writeFileSync } from "node:fs";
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
  // utimesSync takes seconds and the record keeps milliseconds, so 1,000,000 becomes 1000 here and
  // is read back as 1,000,000.
  utimesSync(file, time / 1000, time / 1000);
}

/** What else lies there is the crash reporter's own. */
const dumpsLeft = () =>
  readdirSync(join(folder, "dumps"), { recursive: true }).filter((file) => String(file).endsWith(".dmp"));

test("a run that left without quitting crashed if it left dumps of its own, which go once they are counted", async () => {
  dump("older.dmp");
  time += 1000;
  expect(await start("1.0").previousCrash).toBeUndefined();
  time += 1000;
  // Killed from outside: no dump, no crash.
  expect(await start("1.1").previousCrash).toBeUndefined();
  time += 1000;
  dump("completed/new.dmp");
  dump("completed/settings.dat");
  // The record of 1.1 dates from 1,002,000 and new.dmp from 1,003,000, so that dump counts.
  // settings.dat doesn't end in .dmp and stays out.
  const run = start("1.2");
  expect(await run.previousCrash).toEqual({ previousVersion: "1.1", crashReports: 1 });
  expect(dumpsLeft()).toEqual([]);
  dump("page.dmp");
  await run.deleteCrashDumps();
  expect(dumpsLeft()).toEqual([]);
});

test("the dump of a process that the run outlived is no crash of the run", async () => {
  const run = start("1.0");
  time += 1000;
  dump("page.dmp");
  time += 1000;
  // Moves the record from 1,000,000 to 1,002,000, past the dump of 1,001,000, which then no longer
  // counts against the run.
  run.recovered();
  expect(await start("1.1").previousCrash).toBeUndefined();
});

test("a quit clears the record for good, even if a process ends after it", async () => {
  const run = start("1.0");
  dump("page.dmp");
  run.quit();
  // Without the quit before it, this would write run.json again.
  run.recovered();
  expect(existsSync(join(folder, "data", "run.json"))).toBe(false);
  expect(await start("1.1").previousCrash).toBeUndefined();
});
