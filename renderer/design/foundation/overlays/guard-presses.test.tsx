import { useLayoutEffect, useRef, useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { countKeyFromNow, guardPresses } from "./guard-presses";
import { atOnce, pressAtOnce } from "./testing/press-at-once";
import { centreOf, clickMouse, moveMouse } from "./testing/real-mouse";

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

const theo = page.getByRole("button", { name: "Theo" });
const maya = page.getByRole("button", { name: "Maya" });

const pressThere = (...press: [button: "left" | "right", count?: number]) =>
  clickMouse(centreOf(page.getByRole("button").first().element()), ...press);

/** The hand rests on Maya until Theo comes in above, and what lies there now is pressed. */
test.each<[string, string, (comes: (name?: string) => Promise<void>) => Promise<unknown>]>([
  ["right after that", "Theo", (comes) => atOnce(() => comes().then(() => pressThere("left")))],
  [
    "twice",
    "Theo Theo",
    (comes) =>
      atOnce(() =>
        comes()
          .then(() => pressThere("left"))
          .then(() => pressThere("left", 2)),
      ),
  ],
  ["by a right click", "menu of Theo", (comes) => atOnce(() => comes().then(() => pressThere("right")))],
  [
    "once it has been seen",
    "Theo",
    async (comes) => {
      await comes();
      // In a frame, the browser tells only with the next move what has come under the pointer.
      await theo.hover();
      await pause(WAIT_MS);
      await theo.click();
    },
  ],
  [
    "by a hand that has moved it there with the wheel",
    "Theo",
    (comes) =>
      atOnce(async () => {
        maya.element().dispatchEvent(new WheelEvent("wheel", { bubbles: true, view: window }));
        await comes();
        await pressThere("left");
      }),
  ],
  [
    "by a hand that has pressed there before",
    "Maya Theo",
    (comes) => maya.click().then(() => atOnce(() => comes().then(() => pressThere("left")))),
  ],
  [
    "in a toast that lay over both before it took presses",
    "Undo",
    (comes) => atOnce(() => comes("Undo").then(() => pressThere("left"))),
  ],
  [
    "while a dialog is open over the one that slid away",
    "Theo",
    (comes) =>
      atOnce(async () => {
        maya.element().toggleAttribute("inert", true);
        await comes();
        await pressThere("left");
      }),
  ],
])("what slides under a resting pointer and is pressed %s: %s", async (_, expected, act) => {
  const pressed: string[] = [];
  const list = (...names: string[]) => (
    <div>
      {names.map((name) => (
        <div key={name} role={name === "Undo" ? "dialog" : undefined}>
          <button
            type="button"
            style={{ display: "block", inlineSize: 80 }}
            onClick={() => pressed.push(name)}
            onContextMenu={(event) => {
              event.preventDefault();
              pressed.push(`menu of ${name}`);
            }}
          >
            {name}
          </button>
        </div>
      ))}
    </div>
  );
  const { rerender } = await render(list("Maya"));
  // From wherever the test before has left it.
  await maya.hover({ position: { x: 1, y: 1 } });
  await moveMouse(centreOf(maya.element()));
  // It may have come under the pointer that the test before has left there, and is to be seen first.
  await pause(WAIT_MS);
  await act((name = "Theo") => rerender(list(name, "Maya")));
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
