/*
 * Puts the line below 2,000 pixels of content in a scroller 200 pixels high and expects it fully
 * in view without scrolling.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { FailureLine } from "./failure-line";

test("a failure shows also to whoever is far from the end of what they changed", async () => {
  await render(
    <div style={{ blockSize: 200, overflow: "auto" }}>
      <div>
        <div style={{ blockSize: 2_000 }} />
        <FailureLine open gap={8} />
      </div>
    </div>,
  );
  await expect.element(page.getByRole("alert")).toBeInViewport({ ratio: 1 });
});
