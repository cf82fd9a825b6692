import { useLayoutEffect, useRef, useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { countKeyFromNow, guardPresses } from "./guard-presses";
import { loseHastyPresses } from "./lose-hasty-presses";
import { pressAtOnce } from "./testing/press-at-once";
import { centreOf, clickMouse, moveMouse, type Point, turnWheel } from "./testing/real-mouse";

const WAIT_MS = 550;

/** Each row leaves when its button is pressed. The next one moves up and takes the focus. */
function List() {
  const [rows, setRows] = useState(["one", "two", "three", "four"]);
  const list = useRef<HTMLUListElement>(null);
  const remove = (row: string) => setRows((left) => left.filter((each) => each !== row));
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever a row has left
  useLayoutEffect(() => list.current?.querySelector("button")?.focus(), [rows]);
  return (
    <ul ref={list}>
      {rows.map((row) => (
        <li key={row}>
          <button type="button" onClick={() => remove(row)}>
            {`Remove ${row}`}
          </button>
        </li>
      ))}
    </ul>
  );
}

const first = page.getByRole("button").first();
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const press = (keys: string) => async () => {
  (first.element() as HTMLElement).focus();
  await pressAtOnce(keys);
};

/** No driver goes on counting over two clicks, as a browser does. */
function pressAgain(on: Element, slide?: () => Element) {
  const { x: clientX, y: clientY } = on.getBoundingClientRect();
  const fire = (type: string, target = on) =>
    target.dispatchEvent(
      new MouseEvent(type, { bubbles: true, cancelable: true, detail: 2, clientX, clientY }),
    );
  fire("pointerdown");
  fire("mousedown");
  fire("click", slide?.());
}

async function pressTwiceWhileRowsSlide() {
  await first.click();
  pressAgain(first.element(), () => {
    const list = page.getByRole("list").element() as HTMLElement;
    list.style.paddingBlockStart = "200px";
    return list;
  });
}

test.each<[string, number, () => Promise<unknown>]>([
  ["a double click", 3, () => first.dblClick()],
  ["a triple click", 3, () => first.tripleClick()],
  ["a double click while the rows still slide", 3, pressTwiceWhileRowsSlide],
  ["Enter twice", 3, press("{Enter}{Enter}")],
  ["Space twice", 3, press("  ")],
  ["Enter held down", 3, press("{Enter>9/}")],
  ["Enter, an arrow and Enter", 2, press("{Enter}{ArrowDown}{Enter}")],
  [
    "Enter, and once more when the list has settled",
    2,
    () =>
      press("{Enter}")()
        .then(() => pause(WAIT_MS))
        .then(press("{Enter}")),
  ],
  [
    "two clicks in different places",
    2,
    () => first.click().then(() => page.getByRole("button").last().click()),
  ],
])("%s leaves %i rows of four", async (_, left, act) => {
  await render(<List />);
  await act();
  await pause(50);
  expect(page.getByRole("listitem").elements()).toHaveLength(left);
});

test("a press on a button that has just woken up counts, though it is the second one there", async () => {
  const onSave = vi.fn();
  const save = (isReady: boolean) => (
    <button type="button" disabled={!isReady} onClick={onSave}>
      Save
    </button>
  );
  const { rerender } = await render(save(false));
  await page.getByRole("button").click({ force: true });
  await rerender(save(true));
  pressAgain(first.element());
  expect(onSave).toHaveBeenCalledOnce();
});

test("a button that slides away while it is held is pressed, and what comes in its place isn't", async () => {
  const pressed: [string, count: number][] = [];
  const button = (name: string) => (
    <button type="button" style={{ inlineSize: 80 }} onClick={({ detail }) => pressed.push([name, detail])}>
      {name}
    </button>
  );
  const { rerender } = await render(<div key="bar">{button("Leave")}</div>);
  const leave = page.getByRole("button", { name: "Leave" });
  const isHeld = new Promise((resolve) => addEventListener("mousedown", resolve, { once: true }));
  const style = { display: "flex", flexDirection: "row-reverse", justifyContent: "flex-end" } as const;
  const slideAway = async () => {
    await isHeld;
    await rerender(
      <div key="bar" style={style}>
        {button("Leave")}
        {button("React")}
      </div>,
    );
  };
  await Promise.all([leave.click({ delay: 300 }), slideAway()]);
  expect(pressed).toEqual([["Leave", 1]]);
});

/** The hand rests on Maya until Theo comes in above, and what lies there now is pressed. */
test.each<[string, string, (at: Point) => Promise<unknown>]>([
  ["right after that", "", (at) => clickMouse(at, "left")],
  ["by a right click", "", (at) => clickMouse(at, "right")],
  ["by a hand that shook", "", (at) => moveMouse({ ...at, x: at.x + 2 }).then(() => clickMouse(at, "left"))],
  [
    "by one that went on",
    "Theo",
    (at) => moveMouse({ ...at, x: at.x + 9 }).then(() => clickMouse(at, "left")),
  ],
  [
    "after a turn of the wheel",
    "Theo",
    async (at) => {
      const hasScrolled = new Promise((resolve) =>
        addEventListener("scroll", resolve, { capture: true, once: true }),
      );
      await turnWheel(at, 0, 1);
      await hasScrolled;
      await clickMouse(at, "left");
    },
  ],
  [
    "once it could be seen",
    "Theo",
    (at) =>
      moveMouse(at)
        .then(() => pause(WAIT_MS))
        .then(() => clickMouse(at, "left")),
  ],
])("in a list that moves by itself, what is pressed %s: %j", async (_, expected, act) => {
  const pressed: string[] = [];
  const guard = (list: HTMLElement | null) => (list ? loseHastyPresses(list, WAIT_MS - 50) : undefined);
  const list = (...names: string[]) => (
    <div ref={guard} style={{ blockSize: 30, overflowY: "auto" }}>
      {names.map((name) => (
        <button
          key={name}
          type="button"
          style={{ display: "block", inlineSize: 80 }}
          onClick={() => pressed.push(name)}
          onContextMenu={() => pressed.push(`menu of ${name}`)}
        >
          {name}
        </button>
      ))}
    </div>
  );
  const { rerender } = await render(list("Maya"));
  const at = centreOf(first.element());
  await moveMouse({ ...at, x: at.x + 20 });
  await moveMouse(at);
  await rerender(list("Theo", "Maya"));
  // In a frame, the browser tells only with the next move what has come under the pointer.
  const [relatedTarget = null] = page.getByRole("button", { name: "Maya" }).elements();
  const place = { clientX: at.x, clientY: at.y };
  first.element().dispatchEvent(new PointerEvent("pointerover", { bubbles: true, relatedTarget, ...place }));
  await act(at);
  expect(pressed.join(" ")).toBe(expected);
});

test("an Enter that had to wait counts from when it did something", async () => {
  const { contentDocument: other } = document.body.appendChild(document.createElement("iframe"));
  if (!other) throw new Error("The frame has no document");
  guardPresses(other);
  other.body.innerHTML = "<input><textarea></textarea>";
  const enter = { key: "Enter", bubbles: true, cancelable: true, view: window };
  /** Returns whether it counts. */
  const pressIn = (field: string) =>
    other.querySelector(field)?.dispatchEvent(new KeyboardEvent("keydown", enter));
  pressIn("input");
  await pause(WAIT_MS);
  countKeyFromNow();
  expect(pressIn("textarea")).toBe(false);
  await pause(WAIT_MS);
  expect(pressIn("textarea")).toBe(true);
});
