// CHAT_SEED=17 runs that seed alone, and CHAT_SEEDS=200 as many from it on. Without a seed they start at a random one.
// SERVICE_SEED=3 puts the service into these moods.
import { test } from "vitest";
import { runRandomUse } from "./random-use/run";

type Run = readonly [seed: number, reason: string, spells?: number, moods?: number];

/**
 * Those that found a fault run as far as the spell in which it showed. A change to the steps gives every seed another
 * run, so each of these faults also has a test of its own in `mishaps.test.ts`.
 */
const KEPT_RUNS: readonly Run[] = [
  [1, "a whole run"],
  [1, "a service in every mood", undefined, 1],
  [32, "a read state that came late set the count back", 2],
  [8, "an open history view missed a reaction", 6],
  [405909394, "all chats were marked further than the service had", 2],
  [8000103, "an assistant that had finished stayed at work", 12],
];

const { CHAT_SEED, CHAT_SEEDS, SERVICE_SEED } = process.env;
const askedMoods = SERVICE_SEED ? Number(SERVICE_SEED) : undefined;
const firstSeed = Number(CHAT_SEED ?? Math.floor(Math.random() * 1e9));
const askedRuns = Array.from(
  { length: Number(CHAT_SEEDS ?? 1) },
  (_, index): Run => [firstSeed + index, "asked for"],
);

test.for(CHAT_SEED || CHAT_SEEDS ? askedRuns : KEPT_RUNS)(
  "nothing is lost or doubled with seed %i (%s)",
  // All of it is computing, which a busy machine does many times as slowly.
  { timeout: 300_000 },
  ([seed, , spells, moods = askedMoods]) => runRandomUse(seed, spells, moods),
);
