/*
 * Watches real boxes in a real browser, so reports arrive with its frames and are polled for. The
 * first test has two watchers share one element; the second takes device pixels away from an
 * iframe's window, which makes `watchSize` compute them from a ratio that the test controls.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { watchSize } from "./watch-size";

test("each watcher hears the size once, and then only of changes, until its end", async () => {
  const element = addBox(document);
  const [first, second] = [vi.fn(), vi.fn()];
  const endFirst = watchSize(element, first);
  const sizeOf = (width: number) => ({
    width,
    height: 20,
    pixelWidth: width * devicePixelRatio,
    pixelHeight: 20 * devicePixelRatio,
  });
  await expect.poll(() => first.mock.calls).toEqual([[sizeOf(30)]]);

  const endSecond = watchSize(element, second);
  // This second watch observes the element afresh, which reports to the first watcher too; that
  // one drops the unchanged size.
  await expect.poll(() => second.mock.calls).toEqual([[sizeOf(30)]]);
  element.style.width = "50px";
  await expect.poll(() => second).toHaveBeenLastCalledWith(sizeOf(50));
  expect(first.mock.calls).toEqual([[sizeOf(30)], [sizeOf(50)]]);

  endFirst();
  // Ending twice must not stop the observation that the second watcher still needs.
  endFirst();
  element.style.width = "70px";
  await expect.poll(() => second).toHaveBeenLastCalledWith(sizeOf(70));
  expect(first).toHaveBeenCalledTimes(2);
  endSecond();
});

test("a browser that doesn't tell pixels is asked for the display's own ratio, also when that changes", async () => {
  const frame = document.body.appendChild(document.createElement("iframe"));
  onTestFinished(() => frame.remove());
  const view = frame.contentWindow as Window & typeof globalThis;
  // Entries belong to the window of whoever observes.
  for (const { prototype } of [view.ResizeObserverEntry, ResizeObserverEntry]) hidePixels(prototype);
  const queries = new Map<string, EventTarget>();
  let ratio = 1;
  Object.defineProperty(view, "devicePixelRatio", { get: () => ratio });
  // Keeps each query's target by its text, so that the test can fire the change itself.
  view.matchMedia = (query) => {
    const target = new EventTarget();
    queries.set(query, target);
    return target as MediaQueryList;
  };

  const onSize = vi.fn();
  const stop = watchSize(addBox(view.document), onSize);
  await expect.poll(() => onSize).toHaveBeenLastCalledWith(expect.objectContaining({ pixelWidth: 30 }));
  for (const next of [1.5, 2]) {
    // The listener sits on the query for the old ratio, so it is looked up before the ratio moves
    // on.
    const query = queries.get(`(resolution: ${ratio}dppx)`);
    ratio = next;
    query?.dispatchEvent(new Event("change"));
    expect(onSize).toHaveBeenLastCalledWith({
      width: 30,
      height: 20,
      pixelWidth: 30 * next,
      pixelHeight: 20 * next,
    });
  }
  stop();
  ratio = 3;
  queries.get("(resolution: 2dppx)")?.dispatchEvent(new Event("change"));
  // One call for the first size and one each for 1.5 and 2; the change to 3 comes after the end.
  expect(onSize).toHaveBeenCalledTimes(3);
});

function hidePixels(prototype: ResizeObserverEntry): void {
  const pixels = Object.getOwnPropertyDescriptor(prototype, "devicePixelContentBoxSize");
  if (!pixels) throw new Error("The browser never told pixels");
  Reflect.deleteProperty(prototype, "devicePixelContentBoxSize");
  onTestFinished(() => void Object.defineProperty(prototype, "devicePixelContentBoxSize", pixels));
}

function addBox(document: Document): HTMLElement {
  const element = document.body.appendChild(document.createElement("div"));
  // The padding isn't part of the content box, so the reported size stays 30 by 20.
  element.style.cssText = "width: 30px; height: 20px; padding: 5px";
  onTestFinished(() => element.remove());
  return element;
}
