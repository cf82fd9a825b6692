/*
 * Checks in a real browser layout that a closing `Reveal` gives up its height, gap and content.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Reveal } from "./reveal";

test("a closing reveal keeps its content until it has folded away, and takes its gap with it", async () => {
  const tree = (open: boolean) => (
    <div style={{ display: "flex", flexDirection: "column", gap: 12 }}>
      <div style={{ height: 10 }} />
      <Reveal open={open} gap={12}>
        <div style={{ height: 30 }}>Alert</div>
      </Reveal>
    </div>
  );
  const { container, rerender } = await render(tree(true));
  // 10 for the first box, 12 of flex gap, 12 less by the negative margin, then 12 of padding and
  // 30 of content: 52.
  expect(container.offsetHeight).toBe(52);
  await rerender(tree(false));
  expect(container.textContent).toBe("Alert");
  for (const animation of container.getAnimations({ subtree: true })) animation.finish();
  await expect.poll(() => container.textContent).toBe("");
  // The flex gap and the negative margin cancel out, which leaves 10.
  expect(container.offsetHeight).toBe(10);
});
