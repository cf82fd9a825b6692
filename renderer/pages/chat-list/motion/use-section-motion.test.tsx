/*
 * Checks what `useSectionMotion` draws at the first and last moment of a change, and that a change
 * from or to no keys starts no animation. Rows are 40 px high, so each position tells how many
 * rows stand above.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { nextPaint } from "@/renderer/platform/next-paint";
import { useSectionMotion } from "./use-section-motion";

function Section({ rows, isStill }: Readonly<{ rows: string; isStill?: boolean }>) {
  return (
    <section ref={useSectionMotion(isStill ? undefined : rows)} style={{ position: "relative" }}>
      {[...rows].map((key) => (
        <div key={key} data-row-key={key} style={{ height: 40 }}>
          {key}
        </div>
      ))}
    </section>
  );
}

test("a section closes over a row that leaves, unless its motion is off", async () => {
  const { container, rerender } = await render(<Section rows="abc" />);
  const animations = () => container.getAnimations({ subtree: true });
  const drawn = () => [
    container.offsetHeight,
    ...[...container.querySelectorAll("section > div")].map(
      (row) =>
        `${row.textContent} ${row.getBoundingClientRect().top - container.getBoundingClientRect().top}`,
    ),
  ];

  // The section's places are first measured once it has been laid out. Without them the change
  // would find nothing to start from and be instant.
  await nextPaint();
  await rerender(<Section rows="bc" />);
  // Back at the start, the section is still 120 px high, and the copy of "a" stands where the row
  // was.
  for (const animation of animations()) animation.currentTime = 0;
  expect(drawn()).toEqual([120, "a 0", "b 40", "c 80"]);
  for (const animation of animations()) animation.finish();
  await expect.poll(drawn).toEqual([80, "b 0", "c 40"]);

  await rerender(<Section rows="c" isStill />);
  expect(drawn()).toEqual([40, "c 0"]);
  await rerender(<Section rows="bc" />);
  expect(animations()).toEqual([]);
});
