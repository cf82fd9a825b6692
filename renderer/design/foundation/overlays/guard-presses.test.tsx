import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { pressAtOnce } from "./testing/press-at-once";
import { centreOf, clickMouse } from "./testing/real-mouse";

const WAIT_MS = 550;

/** Each row leaves when its button is pressed, and the next one moves up. Like a list's options, some keep the focus elsewhere. */
function List({ options }: Readonly<{ options: readonly string[] }>) {
  const [rows, setRows] = useState(["one", "two", "three", "four"]);
  const remove = (row: string) => setRows((left) => left.filter((each) => each !== row));
  return (
    <ul>
      {rows.map((row) => (
        <li key={row}>
          <button
            type="button"
            onPointerDown={(event) => options.includes(row) && event.preventDefault()}
            onClick={() => remove(row)}
          >
            {`Remove ${row}`}
          </button>
        </li>
      ))}
    </ul>
  );
}

const first = page.getByRole("button").first();
const last = page.getByRole("button").last();
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test.each<[string, number, () => Promise<unknown>, ...options: string[]]>([
  ["a double click", 3, () => first.dblClick()],
  ["a double click on an option", 3, () => first.dblClick(), "one"],
  ["a double click that ends on an option", 3, () => first.dblClick(), "two"],
  ["a double click, and one click on an option", 2, () => first.dblClick().then(() => last.click()), "four"],
  ["a triple click", 3, () => first.tripleClick()],
  ["two clicks in different places", 2, () => first.click().then(() => last.click())],
])("%s leaves %i rows of four", async (_, left, act, ...options) => {
  await render(<List options={options} />);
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
  await pause(WAIT_MS);
  await page.getByRole("button").click({ force: true });
  await rerender(save(true));
  await clickMouse(centreOf(first.element()), "left", 2);
  expect(onSave).toHaveBeenCalledOnce();
});

test.each([
  ["twice", "{Enter}{Enter}", 0],
  ["for long", "{Enter>9/}", 0],
  ["again after a word", "{Enter}Hi{Enter}", 1],
])("an Enter that leads from a search to a message, pressed %s", async (_, keys, sent) => {
  const onSend = vi.fn();
  await render(
    <>
      <input
        type="search"
        onKeyDown={(event) => {
          event.preventDefault();
          document.querySelector("textarea")?.focus();
        }}
      />
      <textarea onKeyDown={({ key }) => key === "Enter" && onSend()} />
    </>,
  );
  await page.getByRole("searchbox").click();
  await pressAtOnce(keys);
  expect(onSend).toHaveBeenCalledTimes(sent);
});
