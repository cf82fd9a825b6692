/*
 * Runs the radio field in a real browser, with the design tokens loaded, to check key handling and
 * the thumb's measured position. The options are shared by the tests, and the disabled one stands
 * in the middle so that a step has something to skip.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GlassRadioField } from "./glass-radio-field";

const OPTIONS = [
  { value: "photos", label: "Photos" },
  { value: "files", label: "Files", disabled: true },
  { value: "links", label: "Links and more" },
];

test("the arrow keys move the choice past a disabled option", async () => {
  const onValueChange = vi.fn();
  await render(
    <GlassRadioField label="Kind" options={OPTIONS} value="photos" onValueChange={onValueChange} />,
  );
  // Tab lands on the checked radio, and these arrow keys are the browser's own, since
  // `choosesBySpace` isn't set.
  await userEvent.keyboard("{Tab}{ArrowRight}");
  expect(onValueChange.mock.calls).toEqual([["links"]]);
});

test.each(["ltr", "rtl"])("%s, the thumb covers the chosen option, and fades out there", async (dir) => {
  const field = (value: string) => (
    <div dir={dir}>
      <GlassRadioField
        label="Kind"
        material="glass"
        options={OPTIONS}
        value={value}
        onValueChange={vi.fn()}
      />
    </div>
  );
  const screen = await render(field("links"));
  const thumb = page.getByRole("radiogroup", { name: "Kind" }).element().children[0];
  const option = page.getByText("Links and more").element().getBoundingClientRect();
  // No option has this value, so the thumb must turn transparent yet keep the third option's
  // place, within half a pixel.
  await screen.rerender(field("none"));
  await expect.poll(() => thumb && getComputedStyle(thumb).opacity).toBe("0");
  expect(thumb?.getBoundingClientRect().left).toBeCloseTo(option.left, 0);
  expect(thumb?.getBoundingClientRect().width).toBeCloseTo(option.width, 0);
});
