/*
 * Checks where `placeDialog` puts a dialog: in a modal of its own, as a page of the top modal, or
 * as a page of the stack around it. The table covers first placements, and the last test covers
 * what happens to one that is already placed.
 */
import { expect, test } from "vitest";
import { type DialogSize, type ModalEntry, placeDialog } from "./dialog-placement";
import { createNavStackModel } from "./nav-stack-model";

/**
 * A real host whose options do nothing, which is enough because `placeDialog` just compares hosts
 * and hands them on.
 */
const newHost = () =>
  createNavStackModel({
    isColumn: false,
    overlay: true,
    holdPage: () => () => {},
    opener: () => () => null,
    prefersReducedMotion: () => true,
  }).host;
const modalOf = (size: DialogSize): ModalEntry => ({ size, host: newHost(), grow: () => () => {} });

// Without `panel`, rank decides: compact (0) over large (2) gets its own modal, while large over
// large becomes a page. A panel becomes a page whatever its rank, except over a window without a
// column.
test.each([
  [{ size: "compact" }, "large", false, "own"],
  [{ size: "large" }, "large", false, "modal's page"],
  [{ size: "tall" }, "small", true, "modal's page"],
  [{ size: "window" }, "small", false, "own"],
  [{ size: "small", panel: true }, "large", false, "modal's page"],
  [{ panel: true }, "large", true, "column's page"],
  [{ panel: true }, "window", false, "own"],
  [{ panel: true }, undefined, false, "own"],
] as const)("%o over a %s modal, inside a side column %s: %s", (props, topSize, isInColumn, expected) => {
  const top = topSize && modalOf(topSize);
  const stack = isInColumn ? newHost() : undefined;
  const placement = placeDialog(
    { open: true, ...props },
    { stack, modals: top ? [top] : [], placed: undefined },
  );
  const placements = {
    own: "modal",
    "modal's page": { host: top?.host, modal: top },
    "column's page": { host: stack },
  };
  expect(placement).toEqual(placements[expected]);
});

test("a page stays with its modal while that is open, and is placed anew afterwards", () => {
  const [first, second] = [modalOf("small"), modalOf("small")];
  const placed = { host: first.host, modal: first };
  const among = (...modals: ModalEntry[]) =>
    placeDialog({ open: true }, { stack: undefined, modals, placed });
  // Identity matters here: the same object comes back although `second` is now on top. Once
  // `first` is gone, the default size large (2) outranks small (-1), so the dialog becomes a page
  // of `second`.
  expect(among(first, second)).toBe(placed);
  expect(among(second)).toEqual({ host: second.host, modal: second });
  expect(among()).toBe("modal");
});
