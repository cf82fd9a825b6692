import { act } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ChangedTerms } from "./changed-terms";
import { nameTerms, type Term, useReadTerms } from "./use-read-terms";

type Shown = Readonly<{ terms?: readonly Term[]; subject?: string; isAwaited?: boolean }>;

async function read(...terms: readonly Term[]) {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ toFake: ["performance"] });
  const { result, rerender } = await renderHook(
    ({ terms, subject, isAwaited }: Shown = {}) => useReadTerms(terms, subject, isAwaited),
    { initialProps: { terms } as Shown },
  );
  return {
    result,
    show: (...latest: readonly Term[]) => rerender({ terms: latest }),
    showAwaited: (...latest: readonly Term[]) => rerender({ terms: latest, isAwaited: true }),
    showOther: (subject: string, ...latest: string[]) => rerender({ terms: latest, subject }),
    close: () => rerender({}),
    /** Whether it counts. */
    press: (latest?: readonly Term[]) => act(async () => result.current.holds(latest)),
    wait: () => vi.advanceTimersByTime(500),
  };
}

test("a press counts for what was opened, and once the notice was seen for what it has become", async () => {
  const { result, show, showOther, press, wait, close } = await read("Dinner", "€25");
  expect(await press()).toBe(true);
  await show("Dinner", "€250");
  wait();
  expect([await press(), await press()]).toEqual([false, false]);
  expect(result.current.notice).toBeDefined();
  wait();
  expect([await press(), result.current.notice]).toEqual([true, undefined]);
  // What the service has by now counts as well.
  expect(await press(["Dinner", "€300"])).toBe(false);
  await show("Dinner", "€300");
  wait();
  expect(await press()).toBe(true);

  await showOther("another hotel", "1 night", "€90");
  wait();
  expect(await press()).toBe(true);

  await close();
  expect(await press()).toBe(false);
  await show("Dinner", "€400");
  wait();
  expect([await press(), result.current.notice]).toEqual([true, undefined]);
});

test("a change that was asked for is told as it comes, and needs no press of its own", async () => {
  const { result, show, showAwaited, press, wait } = await read("See you at seven, I hope.");
  await showAwaited("See you at seven, I hope.");
  expect(result.current.notice).toBeUndefined();
  await showAwaited("See you at seven.");
  expect(result.current.notice).toBeDefined();
  // Whoever presses just then meant the old one.
  expect(await press()).toBe(false);
  wait();
  await show("Send me money.");
  expect(await press()).toBe(false);
  wait();
  await showAwaited("Send me money.");
  await show("See you.");
  wait();
  expect([await press(), result.current.notice]).toEqual([true, undefined]);
});

test.each([
  ["a number", "a name", { words: "+43 1", bare: "+43 1" }, { words: "Maya (+43 1)", bare: "+43 1" }, true],
  [
    "a name",
    "another",
    { words: "Theo (+43 1)", bare: "+43 1" },
    { words: "Maya (+43 1)", bare: "+43 1" },
    false,
  ],
  ["a number", "another", { words: "+43 1", bare: "+43 1" }, { words: "+43 2", bare: "+43 2" }, false],
])("a press after %s has given way to %s", async (_, __, before, now, counts) => {
  const { show, press } = await read(before, "Hello");
  await show(now, "Hello");
  expect(await press()).toBe(counts);
});

function Offer({ price, onPress }: Readonly<{ price: string; onPress(holds: boolean): void }>) {
  const { holds } = useReadTerms([price]);
  return (
    <button
      type="button"
      onPointerDown={() => void vi.advanceTimersByTime(600)}
      onClick={() => onPress(holds())}
    >
      Pay
    </button>
  );
}

test("the second press of a double one agrees to nothing, however late a busy page hears of it", async () => {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ toFake: ["performance"] });
  const presses: boolean[] = [];
  const onPress = (holds: boolean) => presses.push(holds);
  const { rerender } = await renderScreen(<Offer price="€25" onPress={onPress} />);
  await rerender(<Offer price="€250" onPress={onPress} />);
  await page.getByRole("button").dblClick();
  await page.getByRole("button").click();
  expect(presses).toEqual([false, false, true]);
});

test("what was changed back is news once more", async () => {
  const { result, show, press, wait } = await read("€25");
  const notice = async () => {
    const { container } = await renderScreen(<main>{result.current.notice}</main>);
    return container.querySelector("li")?.textContent;
  };
  await show("€30");
  await press();
  expect(await notice()).toBe("€25€30");
  wait();
  await show("€25");
  expect(await press()).toBe(false);
  expect(await notice()).toBe("€30€25");
});

test("a notice shows each change, and of a long text only the place", async () => {
  const long = (time: string) =>
    `${"We look forward to seeing you. ".repeat(9)}Come at ${time}, and bring Theo.`;
  await renderScreen(
    <ChangedTerms
      before={["Lunch", undefined, { words: "+43 1", bare: "+43 1" }, long("noon")]}
      now={["Lunch", "Theo", { words: "Maya (+43 1)", bare: "+43 1" }, long("three")]}
    />,
  );
  const changes = page
    .getByRole("listitem")
    .elements()
    .map(({ innerHTML }) => innerHTML.replace(/ dir="auto"/g, ""));
  expect(changes).toEqual([
    "<ins>Theo</ins>",
    "<del>…you. Come at noon, and bring Theo.</del><ins>…you. Come at three, and bring Theo.</ins>",
  ]);
  expect(nameTerms("Please book this.", ["Lunch", undefined, "€25"])).toBe("Please book this.\nLunch · €25");
});
