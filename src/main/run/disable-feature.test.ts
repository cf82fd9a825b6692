/*
 * Checks that a second call adds to the switch's comma-separated list instead of replacing it.
 */
import { app } from "electron";
import { expect, test } from "vitest";
import { disableFeature } from "./disable-feature";

test("what is switched off stays so when something else is, too", () => {
  disableFeature("One");
  disableFeature("Other");
  expect(app.commandLine.getSwitchValue("disable-features")).toBe("One,Other");
});
