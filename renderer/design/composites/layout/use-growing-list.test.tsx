/*
 * Checks that a growing list isn't stuck at its first step when its subject changes just as its
 * end comes into view. The limit is the only text drawn, so the container's text is the row count.
 */
import { act } from "react";
import { flushSync } from "react-dom";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { nextPaint } from "@/renderer/platform/next-paint";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { useGrowingList } from "./use-growing-list";

function Found({ query }: Readonly<{ query: Observable<string> }>) {
  // At 20 pixels a row, the first 20 rows fill 400 in a box of 300; one step more makes 800.
  const { limit, more } = useGrowingList(useStore(query));
  return (
    <div style={{ blockSize: 300, overflow: "auto" }}>
      <p style={{ blockSize: limit * 20, margin: 0 }}>{limit}</p>
      {more}
    </div>
  );
}

test("a list whose subject changes while it is about to grow grows all the same", async () => {
  const query = createObservableValue("");
  const { container } = await render(<Found query={query} />);
  const rows = () => Number(container.textContent);
  await expect.poll(rows).toBe(40);
  // Each change starts over at 20 rows, the second two paints after the first, when growth may be
  // under way.
  await act(async () => {
    flushSync(() => query.set("a"));
    await nextPaint();
    await nextPaint();
    flushSync(() => query.set("an"));
  });
  await expect.poll(rows).toBe(40);
});
