/*
 * Runs one round of `readSettings` and `applySettings` in a real page, with a snapshot before,
 * during and after. Styles are read from the body although the settings go on the root, so the
 * test also covers that they are inherited.
 */
import { expect, test } from "vitest";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import "@/renderer/design/foundation/tokens/tokens.css";
import { applySettings, readSettings } from "./gallery-settings";

test("the switches reach styles and scripts, and leave the page as they found it", () => {
  const look = () => {
    const { color, fontSize } = getComputedStyle(document.body);
    const sign = inlineDirectionSign(document.body);
    return { color, fontSize, sign, isStill: prefersReducedMotion(), platform: currentPlatform() };
  };
  const before = look();
  const query = new URLSearchParams("scheme=dark&direction=rtl&motion=reduced&platform=windows&text=150");
  // The snapshot in `before` has to be taken ahead of this call, or the last comparison would hold
  // the changed page against itself.
  const undo = applySettings(readSettings(query));
  expect(look()).toEqual({
    color: "rgb(251, 250, 248)",
    fontSize: "21px",
    sign: -1,
    isStill: true,
    platform: "windows",
  });
  undo();
  expect(look()).toEqual(before);
});
