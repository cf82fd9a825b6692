/** Each start is a page of its own for the computer, and a screen can show dozens of widgets at once. */
const START_GAP_MS = 120;

const waiting = new Set<() => void>();
let isPausing = false;

/** Starts widgets one after the other, in the order in which they asked. Returns the way to call a start off. */
export function scheduleWidgetStart(start: () => void): () => void {
  const entry = () => start();
  waiting.add(entry);
  startNext();
  return () => void waiting.delete(entry);
}

function startNext(): void {
  const [next] = waiting;
  if (isPausing || !next) return;
  waiting.delete(next);
  isPausing = true;
  setTimeout(() => {
    isPausing = false;
    startNext();
  }, START_GAP_MS);
  next();
}
