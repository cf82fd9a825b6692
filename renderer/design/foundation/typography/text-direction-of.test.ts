import { expect, test } from "vitest";
import { textDirectionOf } from "./text-direction-of";

test.each([
  ["Hello שלום", "ltr"],
  ["12. «مرحبا» hello", "rtl"],
  ["🙂 שלום", "rtl"],
  ["你好", "ltr"],
  ["+1 (555) ١٢٣", undefined],
  ["", undefined],
])("“%s” runs %s", (text, direction) => {
  expect(textDirectionOf(text)).toBe(direction);
});
