import { expect, onTestFinished, test, vi } from "vitest";
import { prepareBubblePop } from "@/renderer/design/foundation/motion/pop-bubbles";
import { BURST_TIMES } from "@/renderer/gpu/bubbles/seed-bubbles";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { numberedRows } from "@/renderer/transcript/list/testing/sample-rows";
import { atNextPaint, showTranscript } from "@/renderer/transcript/list/testing/show-transcript";
import { createDepartures } from "./departures";

test("a removed message bursts, and one that comes back is whole", async () => {
  const { list, remove, bursts, drawnKeys } = await showMessages();
  const pass = holdFrameTime();
  remove("m5");
  await atNextPaint(() => expect(bursts()).toHaveLength(1));
  pass(BURST_TIMES.burst);
  await expect.poll(() => drawnKeys()).not.toContain("m5");
  expect(bursts()).toHaveLength(1);
  pass(BURST_TIMES.duration);
  await expect.poll(() => bursts()).toEqual([]);

  const rows = numberedRows(0, 8);
  remove("m6");
  await atNextPaint(() => expect(contentOf(list.row("m6")).getAnimations()).not.toEqual([]));
  list.change({ rows });
  expect(bursts()).toEqual([]);
  expect(contentOf(list.row("m6")).getAnimations()).toEqual([]);
  expect(list.row("m6").getBoundingClientRect().height).toBeGreaterThan(30);
});

test("a message whose burst loses its card goes all the same", async () => {
  const { remove, bursts, drawnKeys } = await showMessages();
  // So that nothing but the loss ends the burst.
  holdFrameTime();
  remove("m5");
  await expect.poll(() => bursts()).toHaveLength(1);
  (await gpuRoot())?.device.destroy();
  await expect.poll(() => [bursts(), drawnKeys().includes("m5")]).toEqual([[], false]);
});

async function showMessages() {
  await prepareBubblePop();
  const departures = createDepartures();
  const list = await showTranscript({ rows: numberedRows(0, 8), departures });
  return {
    list,
    drawnKeys: list.drawnKeys,
    bursts: () => [...list.container.querySelectorAll("canvas")],
    remove(key: string) {
      departures.pop(key);
      list.edit((rows) => rows.filter((row) => row.key !== key));
    },
  };
}

/** Bursts last as long as the test lets them, however slowly frames come. Returns what lets seconds pass. */
function holdFrameTime(): (seconds: number) => void {
  const request = window.requestAnimationFrame.bind(window);
  let now = performance.now();
  const frames = vi.spyOn(window, "requestAnimationFrame");
  frames.mockImplementation((draw) => request(() => draw(now)));
  onTestFinished(() => frames.mockRestore());
  return (seconds) => {
    now += 1000 * seconds;
  };
}

function contentOf(row: Element): Element {
  return row.firstElementChild?.firstElementChild ?? row;
}
