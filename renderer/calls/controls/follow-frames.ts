import { createFrameTicker } from "@/renderer/design/foundation/motion/frame-ticker";

type Draw = (frame: Readonly<{ time: number; elapsed: number }>) => void;

/**
 * Draws once a frame while the element can be seen, whoever has the focus: a call goes on beside other work. Times are
 * in seconds, and nothing has elapsed at the first frame. Returns the end of it.
 */
export function followFrames(element: Element, draw: Draw): () => void {
  let last: number | undefined;
  const ticker = createFrameTicker((time) => {
    draw({ time, elapsed: Math.max(0, time - (last ?? time)) });
    last = time;
    return true;
  }, element);
  ticker.run({ always: true });
  return ticker.stop;
}
