/*
 * Runs the sidebar model without a DOM, against an observable preference whose writes are
 * recorded. The cases tell apart what the sidebar shows from what is stored. In these numbers the
 * rail is 96 px, the least expanded width is 300, and the widest is the window's width less 424.
 */
import { expect, test, vi } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createSidebarModel } from "./sidebar-model";

function setUp(availableWidth: number, stored = { width: 315, collapsed: false }) {
  const preference = createObservableValue(stored);
  const written = vi.fn();
  preference.subscribe(() => written(preference.getSnapshot()));
  const model = createSidebarModel({ preference, availableWidth });
  // From here on, writes to the preference also come back to the model through its subscription.
  model.follow();
  return { model, ...model.actions, state: model.getSnapshot, written };
}

test("a narrow window shows the rail without touching the choice", () => {
  // 700 - 424 = 276 is below 300, so there is no room to expand.
  const { model, state, toggle, resizeTo, written } = setUp(700);
  toggle();
  resizeTo(400);
  expect(state()).toMatchObject({ mode: "collapsed", width: 96, canExpand: false });
  model.setAvailableWidth(739);
  expect(state()).toMatchObject({ mode: "expanded", width: 315, canExpand: true });
  expect(written).not.toHaveBeenCalled();
});

test("expanding in a tight window takes the width that fits", () => {
  // The stored 315 doesn't fit into 730 - 424 = 306.
  const { state, toggle, written } = setUp(730);
  toggle();
  expect(state()).toMatchObject({ mode: "expanded", width: 306 });
  expect(written.mock.calls).toEqual([[{ width: 306, collapsed: false }]]);
});

test("a drag collapses and reopens at different widths, and is stored when it ends", () => {
  const { state, startDrag, dragTo, endDrag, written } = setUp(900);
  startDrag();
  // It collapses below 270 but reopens only from 280, so 279 stays on the rail. 900 is cut to 476,
  // and 400.6 is rounded.
  const widths = [270, 269, 279, 280, 900, 400.6].map((requested) => {
    dragTo(requested);
    return state().width;
  });
  expect(widths).toEqual([300, 96, 96, 300, 476, 401]);
  expect(written).not.toHaveBeenCalled();
  endDrag();
  expect(written.mock.calls).toEqual([[{ width: 401, collapsed: false }]]);
  expect(state().dragging).toBe(false);
});

test("a drag that ends on the rail keeps the width from before it, and collapsing again writes nothing", () => {
  const { startDrag, dragTo, endDrag, collapse, written } = setUp(900, { width: 400, collapsed: false });
  startDrag();
  // This previews 300, which must not replace the stored 400.
  dragTo(280);
  dragTo(100);
  endDrag();
  collapse();
  expect(written.mock.calls).toEqual([[{ width: 400, collapsed: true }]]);
});

test("a change is instant only when it asks for it, even back to a width that once was", () => {
  const { state, collapse, toggle } = setUp(900);
  collapse({ instant: true });
  expect(state().instant).toBe(true);
  // Expanding to 315 ends the instant change, so the second return to 96 is animated.
  toggle();
  toggle();
  expect(state()).toMatchObject({ width: 96, instant: false });
});
