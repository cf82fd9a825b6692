import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { SCROLL_FADE_STYLES } from "./style-sets";

test("a list that was scrolled fades at no edge once all of it fits", async () => {
  const view = (height: number) => (
    <div className={SCROLL_FADE_STYLES.vertical} style={{ height: 200 }}>
      <div style={{ height }} />
    </div>
  );
  const { container, rerender } = await render(view(900));
  const list = container.firstElementChild as HTMLElement;
  const fades = () =>
    ["start", "end"].map((edge) => getComputedStyle(list).getPropertyValue(`--scroll-fade-${edge}`));
  list.scrollTop = 300;
  await expect.poll(fades).toEqual(["24px", "24px"]);
  await rerender(view(100));
  await expect.poll(fades).toEqual(["0px", "0px"]);
});
