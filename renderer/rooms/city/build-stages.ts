/** Stands between two pieces of heavy work. It rejects once the room has been left. */
export type NextStage = () => Promise<void>;

/** Lets the page paint and hear the person as soon as a few milliseconds have gone into the work. */
export function createStages(signal: AbortSignal): NextStage {
  let began = performance.now();
  return async () => {
    signal.throwIfAborted();
    if (performance.now() - began < STAGE_MS) return;
    await scheduler.yield();
    signal.throwIfAborted();
    began = performance.now();
  };
}

const STAGE_MS = 5;

/** Heavy work that can rest wherever it yields. */
export type StagedWork<Result> = Generator<undefined, Result>;

export async function doInStages<Result>(work: StagedWork<Result>, nextStage: NextStage): Promise<Result> {
  let step = work.next();
  for (; !step.done; step = work.next()) await nextStage();
  return step.value;
}

export function doAtOnce<Result>(work: StagedWork<Result>): Result {
  let step = work.next();
  while (!step.done) step = work.next();
  return step.value;
}
