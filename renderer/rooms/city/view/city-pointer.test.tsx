import { expect, test, vi } from "vitest";
import { attachCityPointer } from "./city-pointer";

function pointed({ nearest = false } = {}) {
  const canvas = document.createElement("canvas");
  document.body.append(canvas);
  // The offset shows that client coordinates are made relative to the canvas: an event at (30, 50)
  // must reach groundAt as (20, 30).
  Object.assign(canvas.style, { position: "fixed", left: "10px", top: "20px" });
  // No such pointer touches the screen.
  canvas.setPointerCapture = () => {};
  const director = { zoomBy: vi.fn(), pan: vi.fn(), home: vi.fn(), nearest };
  const pointer = attachCityPointer({ canvas, director, groundAt: (x, y, out) => out.set(x, 0, y) });
  const mouse = (name: string, x: number, y: number, init: PointerEventInit = {}) =>
    canvas.dispatchEvent(new PointerEvent(name, { pointerId: 7, clientX: x, clientY: y, ...init }));
  const turn = (deltaY: number, atMs: number, init: WheelEventInit = {}) => {
    const event = new WheelEvent("wheel", { deltaY, clientX: 30, clientY: 50, cancelable: true, ...init });
    // An event's timeStamp is read-only, so an own property shadows it and lets a test choose the
    // pause between turns.
    Object.defineProperty(event, "timeStamp", { value: atMs });
    canvas.dispatchEvent(event);
    return event;
  };
  return { canvas, director, pointer, mouse, turn };
}

test("A drag moves the ground with the pointer, and a press that hardly moves does nothing", () => {
  const { canvas, director, mouse } = pointed();
  mouse("pointerdown", 100, 100);
  mouse("pointermove", 103, 100);
  expect(director.pan).not.toHaveBeenCalled();
  // The move of 3 pixels was under the slop of 4 and left the press point at (100, 100), so this
  // first pan covers the whole way: (100 - 110, 100 - 90).
  mouse("pointermove", 110, 90);
  mouse("pointermove", 111, 90);
  mouse("pointermove", 300, 300, { pointerId: 8 });
  expect(director.pan.mock.calls).toEqual([
    [-10, 10],
    [-1, 0],
  ]);
  expect(canvas.style.cursor).toBe("grabbing");
  mouse("pointerup", 111, 90);
  mouse("pointermove", 200, 200);
  expect(director.pan).toHaveBeenCalledTimes(2);
  expect(canvas.style.cursor).toBe("grab");

  mouse("pointerdown", 100, 100, { button: 2 });
  mouse("pointermove", 200, 200);
  expect(director.pan).toHaveBeenCalledTimes(2);
});

test("The wheel zooms a step at a time about what lies under it", () => {
  const { director, turn } = pointed();
  // Three turns add up to 90, short of the 100 for a step; the fourth makes 120.
  for (let event = 0; event < 3; event++) expect(turn(30, event * 100).defaultPrevented).toBe(true);
  expect(director.zoomBy).not.toHaveBeenCalled();
  turn(30, 300);
  expect(director.zoomBy).toHaveBeenCalledExactlyOnceWith(-1, expect.objectContaining({ x: 20, z: 30 }));

  // The pause of 300 ms before the second turn exceeds 250 ms, so -90 is dropped and the two never
  // add up to -180.
  turn(-90, 400);
  turn(-90, 700);
  expect(director.zoomBy).toHaveBeenCalledTimes(1);
  turn(-24, 1000, { ctrlKey: true });
  expect(director.zoomBy).toHaveBeenLastCalledWith(1, expect.anything());
  // Three lines count 40 pixels each, which makes 120 and so a step.
  turn(3, 2000, { deltaMode: WheelEvent.DOM_DELTA_LINE });
  expect(director.zoomBy).toHaveBeenCalledTimes(3);
});

test("A double click comes closer, and goes home from the closest", () => {
  const far = pointed();
  far.mouse("dblclick", 30, 50);
  expect(far.director.zoomBy).toHaveBeenCalledExactlyOnceWith(1, expect.objectContaining({ x: 20, z: 30 }));
  const close = pointed({ nearest: true });
  close.mouse("dblclick", 30, 50);
  expect(close.director.home).toHaveBeenCalledOnce();
  expect(close.director.zoomBy).not.toHaveBeenCalled();
});

test("A closed city leaves the canvas alone", () => {
  const { canvas, director, pointer, mouse, turn } = pointed();
  pointer.dispose();
  mouse("dblclick", 30, 50);
  expect(turn(200, 0).defaultPrevented).toBe(false);
  expect(director.zoomBy).not.toHaveBeenCalled();
  expect(canvas.style.cursor).toBe("");
});
