import { expect, test, vi } from "vitest";
import { prepareBubblePop } from "@/renderer/design/foundation/motion/pop-bubbles";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { numberedRows } from "@/renderer/transcript/list/testing/sample-rows";
import { PATIENTLY, showTranscript } from "@/renderer/transcript/list/testing/show-transcript";
import { createDepartures } from "./departures";

test("a removed message bursts, and one that comes back is whole", async () => {
  const { list, remove, bursts, drawnKeys } = await showMessages();
  remove("m5");
  await vi.waitFor(() => expect(bursts()).toHaveLength(1), PATIENTLY);
  await vi.waitFor(() => expect(drawnKeys()).not.toContain("m5"), PATIENTLY);
  expect(bursts()).toHaveLength(1);
  await vi.waitFor(() => expect(bursts()).toEqual([]), PATIENTLY);

  const rows = numberedRows(0, 8);
  remove("m6");
  await vi.waitFor(() => expect(contentOf(list.row("m6")).getAnimations()).not.toEqual([]), PATIENTLY);
  list.change({ rows });
  expect(bursts()).toEqual([]);
  expect(contentOf(list.row("m6")).getAnimations()).toEqual([]);
  expect(list.row("m6").getBoundingClientRect().height).toBeGreaterThan(30);
});

test("a message whose burst loses its card goes all the same", async () => {
  const { remove, bursts, drawnKeys } = await showMessages();
  remove("m5");
  await vi.waitFor(() => expect(bursts()).toHaveLength(1), PATIENTLY);
  (await gpuRoot())?.device.destroy();
  await vi.waitFor(() => expect([bursts(), drawnKeys().includes("m5")]).toEqual([[], false]), PATIENTLY);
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

function contentOf(row: Element): Element {
  return row.firstElementChild?.firstElementChild ?? row;
}
