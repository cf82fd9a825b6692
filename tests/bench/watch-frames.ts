/** Runs in the page, and keeps each frame busy for `workMs`. A display of 60 Hz makes 17 ms the least. */
export function watchFrames(workMs: number) {
  const frames = { longestMs: 0 };
  let last = performance.now();
  requestAnimationFrame(function onFrame() {
    const now = performance.now();
    frames.longestMs = Math.max(frames.longestMs, now - last);
    last = now;
    while (performance.now() < now + workMs);
    requestAnimationFrame(onFrame);
  });
  return frames;
}
