/*
 * Runs the picker in a real browser, mostly by keyboard, to pin whom an Enter chooses and when it
 * must do nothing. `showPage` mounts a page that joins the search, the selection, the token field
 * and the list as a group's page would, and hands back a spy for submitting and a way to replace
 * the people later. The tests then read the result from the chips, the field's value and the
 * focus. The last one needs no page and drives `useRecipientRun` by itself.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClientProvider } from "@tanstack/react-query";
import { useMemo, useRef } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { atOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import type { PeopleState } from "@/renderer/pages/people/directory/people-state";
import type { CreationOutcome } from "@/renderer/pages/window-context/invitations";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { RecipientTokenField } from "./people-fields";
import { PeopleList } from "./people-list";
import type { PickerDirectory } from "./picker-directory";
import { PickerPage, RecipientRows } from "./picker-page";
import { usePeopleSearch } from "./use-people-search";
import { useRecipientRun } from "./use-recipient-run";
import { useRecipientSelection, useRecipientToggle } from "./use-recipient-selection";

const field = page.getByRole("searchbox");
const rows = page.getByRole("checkbox");
const chips = page.getByRole("button", { name: /^Remove/ });

type FindByUsername = PickerDirectory["findByUsername"];
type PageProps = Readonly<{
  /** None while they load. */
  names: readonly string[] | undefined;
  onSubmit(): void;
  findByUsername?: FindByUsername;
}>;

/**
 * The id is the position in the list. Another name at the same position is therefore the same
 * person renamed, and "u1" is the username of the second.
 */
function directoryOf(names: readonly string[]): PeopleDirectory {
  const users = names.map((displayName, index) => ({ id: `${index}`, username: `u${index}`, displayName }));
  return { users, contacts: [], suggested: [], searchText: () => "" };
}

function ChoosingPage({ names, onSubmit, findByUsername }: PageProps) {
  const input = useRef<HTMLInputElement>(null);
  const people = useMemo(
    (): PeopleState => (names ? { kind: "loaded", people: directoryOf(names) } : { kind: "loading" }),
    [names],
  );
  // Without a lookup by username the page is for members only, and then `usePeopleSearch` looks
  // for nobody outside the directory.
  const directory = {
    people,
    membersOnly: !findByUsername,
    photos: new Map(),
    onRetry() {},
    findByUsername: findByUsername ?? (async () => undefined),
  };
  const search = usePeopleSearch(directory, input);
  const { selected, toggle } = useRecipientSelection();
  const { choose, remove } = useRecipientToggle(search, toggle, false, input);
  return (
    <PickerPage
      heading="New group"
      search={
        <RecipientTokenField
          search={search}
          directory={directory}
          selected={selected}
          onRemove={remove}
          onEmptyEnter={onSubmit}
          inputRef={input}
        />
      }
    >
      <RecipientRows rows={search.keys.rows} onKeyDown={search.keys.onRowsKey}>
        <PeopleList
          mode="choose"
          search={search}
          directory={directory}
          selected={selected}
          onToggle={choose}
        />
      </RecipientRows>
    </PickerPage>
  );
}

async function showPage(names?: readonly string[], findByUsername?: FindByUsername) {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  const onSubmit = vi.fn();
  const pageOf = (listed: PageProps["names"]) => (
    <QueryClientProvider client={client}>
      <Dialog open size="compact" onOpenChange={() => {}}>
        <ChoosingPage names={listed} {...{ onSubmit, findByUsername }} />
      </Dialog>
    </QueryClientProvider>
  );
  const { rerender } = await render(pageOf(names));
  // Keys go to whatever has the focus, so nothing may be typed before the field has it.
  await expect.element(field).toHaveFocus();
  const list = (listed: readonly string[]) => {
    // The new people go into the query cache as well as into the prop, so that whatever reads
    // either of them sees the same list.
    client.setQueryData(peopleQueryKeys.list(), directoryOf(listed));
    return rerender(pageOf(listed));
  };
  return { onSubmit, list };
}

test("people are chosen, removed and submitted by the keyboard alone", async () => {
  const { onSubmit } = await showPage(["Maya Lin", "Theo", "Maya Okafor"]);
  await userEvent.keyboard("maya{Enter}");
  await expect.element(field).toHaveValue("");
  // The second "maya" takes Maya Okafor, because Maya Lin is already chosen. The third finds
  // nobody left to choose: it takes no one out again, and the text stays.
  await userEvent.keyboard("maya{Enter}maya{Enter}");
  expect(chips.elements().map((chip) => chip.ariaLabel)).toEqual(["Remove Maya Lin", "Remove Maya Okafor"]);
  await expect.element(field).toHaveValue("maya");
  expect(onSubmit).not.toHaveBeenCalled();

  // Three of these presses walk down the three rows. The fourth has no row to go to and leaves the
  // focus on the last.
  await userEvent.keyboard("{Escape}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}");
  await expect.element(rows.last()).toHaveFocus();
  // Two steps up reach the first row, the space takes that person out, and one more step up leads
  // from the first row back to the field.
  await userEvent.keyboard("{ArrowUp}{ArrowUp} {ArrowUp}");
  await expect.element(field).toHaveFocus();
  expect(chips.elements()).toHaveLength(1);
  // Holding the key sends three presses, of which the last two are repeats. Only the first may
  // submit.
  await userEvent.keyboard("{Enter>3/}");
  expect(onSubmit).toHaveBeenCalledOnce();
});

// An Enter during loading is kept with its query and selects the text. Hence "maya" replaces
// "theo" and drops the waiting Enter. Once the people arrive, a late choice needs a query that
// names one person clearly: "theo" takes Theo although Theodora stands first, while "the" fits
// both and takes nobody.
test.each([
  ["theo{Enter}", "Theo", ""],
  ["theo{Enter}{Enter}", "Theo", ""],
  ["theo{Enter}maya", "", "maya"],
  ["theo{Enter}maya{Enter}", "Maya", ""],
  ["the{Enter}", "", "the"],
  // A stranger has it as their username.
  ["elif{Enter}", "", "elif"],
])("%s before the people are there chooses “%s”, and nobody else", async (keys, chosen, left) => {
  const stranger = { id: "elif", username: "elif", displayName: "Elif" };
  const findByUsername = vi.fn(async (name: string) => (name === "elif" ? stranger : undefined));
  const { onSubmit, list } = await showPage(undefined, findByUsername);
  await userEvent.keyboard(keys);
  // The stranger must have been asked for before the list arrives, or this case would prove
  // nothing about them.
  if (keys.startsWith("elif")) await expect.poll(() => findByUsername.mock.calls.length).toBe(1);
  // Whoever has seen nothing happen presses again, and must not submit by it.
  await atOnce(async () => {
    await list(["Theodora", "Theo", "Maya"]);
    // The late choice has just emptied the field, where an Enter submits. It is ignored because
    // the choice counts as the first half of a double press.
    if (chosen) await userEvent.keyboard("{Enter}");
  });
  expect(chips.elements().map((chip) => chip.ariaLabel)).toEqual(chosen ? [`Remove ${chosen}`] : []);
  await expect.element(field).toHaveValue(left);
  expect(onSubmit).not.toHaveBeenCalled();
});

// Here the people are loaded, so an Enter acts at once. For "an", which fits Anabel and Ana, it
// takes Anabel, the first of them. "dri" only occurs inside a name, so the Enter leads to the row
// without choosing it.
test.each([
  ["ian{Enter}{Enter}", ["Ian"]],
  ["ana{Enter}", ["Ana"]],
  ["ad{Enter}", ["Adrian"]],
  ["an{Enter}{Enter}", ["Anabel"]],
  ["ana{Enter}ana{Enter}", ["Ana"]],
  ["dri{Enter}", []],
  ["@u1{Enter}", ["Ian"]],
  ["elif{Enter}", []],
  // Whoever presses twice has seen nobody yet, and whoever writes on means somebody else.
  ["elif{Enter}{Enter}", []],
  ["elif{Enter}ian{Enter}", ["Ian"]],
  ["@elif{Enter}", ["Elif"]],
  ["{ArrowDown}{Enter}{Enter}{ArrowDown}{Enter}", ["Adrian", "Ian"]],
  // The other key parts the two as a pause would.
  ["{ArrowDown}{Enter}{Shift}{Enter}", ["Adrian"]],
])("%s chooses %j: whom it names, and no stranger of that username", async (keys, chosen) => {
  const elif = { id: "elif", username: "elif", displayName: "Elif" };
  const names = ["Adrian", "Ian", "Anabel", "Ana"];
  const { onSubmit } = await showPage(names, async (name) => (name === "elif" ? elif : undefined));
  // The split keeps each Enter at the head of its part: "elif{Enter}ian{Enter}" becomes "elif",
  // "{Enter}ian" and "{Enter}". The query can thus be typed and its result awaited before the rest
  // follows without a pause.
  const [query = "", ...rest] = keys.split(/(?=\{Enter\})/);
  await userEvent.keyboard(query);
  if (query.endsWith("elif"))
    await expect.element(page.getByRole("checkbox", { name: "Elif" })).toBeVisible();
  await atOnce(() => userEvent.keyboard(rest.join("")));
  expect(chips.elements().map((chip) => chip.ariaLabel)).toEqual(chosen.map((name) => `Remove ${name}`));
  expect(onSubmit).not.toHaveBeenCalled();
  if (chosen.length > 0) return;
  await expect.element(rows.first()).toHaveFocus();
  await expect
    .poll(async () => {
      // Presses that come too soon after the first Enter are ignored and don't prolong the wait.
      // Once the row is chosen, another Enter doesn't take it out, so polling can't go past one
      // chip.
      await userEvent.keyboard("{Enter}");
      return chips.elements().length;
    })
    .toBe(1);
});

test("of thousands the list draws what is near, and another search starts at its top", async () => {
  await showPage(Array.from({ length: 3_000 }, (_, index) => `Maya ${index}`));
  expect(rows.elements().length).toBeLessThan(50);
  rows.last().element().scrollIntoView();
  await expect.poll(() => rows.elements().length).toBeGreaterThan(30);
  rows.last().element().scrollIntoView();

  // Of the 3,000 names, 1,111 begin with "Maya 1" (1 + 10 + 100 + 1,000). The new list is still
  // long enough to be scrolled, so its first row shows only if the position was reset.
  await userEvent.keyboard("maya 1");
  await expect.element(rows.first()).toBeInViewport({ ratio: 1 });
  await expect.element(rows.first()).toHaveAccessibleName("Maya 1");
});

test("the rows stay under the pointer while those who are chosen fill the field", async () => {
  await showPage(Array.from({ length: 30 }, (_, index) => `Bartholomew ${index}`));
  const box = () => (field.element().closest("div") as HTMLElement).offsetHeight;
  const next = rows.nth(4).element();
  // This holds the element itself, not a locator, so the fifth row is measured before and after as
  // the same node.
  const before = [box(), next.getBoundingClientRect().top];
  for (let index = 0; index < 4; index++) (rows.nth(index).element() as HTMLElement).click();
  await expect.poll(() => chips.elements().length).toBe(4);
  expect(box()).toBeGreaterThan(before[0] as number);
  expect(next.getBoundingClientRect().top).toBeCloseTo(before[1] as number, 0);
});

test("somebody who changes their name changes among the chosen, too", async () => {
  const { list } = await showPage(["Maya"]);
  await userEvent.keyboard("maya{Enter}");
  // Mayumi has Maya's id, so the chip must follow the person and not the name that was chosen.
  await list(["Mayumi"]);
  await expect.element(chips).toHaveAccessibleName("Remove Mayumi");
});

test("nobody is called missing until the service has looked for them", async () => {
  // Only the first lookup fails. After it the bare mock returns undefined, which stands for nobody
  // having that username.
  const findByUsername = vi.fn<FindByUsername>().mockRejectedValueOnce(new Error("The connection was lost"));
  await showPage(["Maya"], findByUsername);
  // On a busy machine, there could be a pause between two letters.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await userEvent.keyboard("elif");
  const nobody = page.getByText("Nobody found");
  await expect.element(nobody).not.toBeInTheDocument();
  const again = page.getByRole("button", { name: "Try again" });
  await expect.element(again).toBeVisible();
  await again.click();
  await expect.element(nobody).toBeVisible();
  expect(findByUsername).toHaveBeenCalledTimes(2);
});

test("a creation that may have arrived keeps its people and its id; a rejected one starts over", async () => {
  const close = vi.fn();
  const { result, act } = await renderHook(() => useRecipientRun({ close }));
  const ids: string[] = [];
  const attempt = (outcome: CreationOutcome | Error) =>
    act(() =>
      result.current.run(
        "group",
        async (id) => {
          ids.push(id);
          if (outcome instanceof Error) throw outcome;
          return outcome;
        },
        { holdsChoice: true },
      ),
    );

  await attempt(new Error("The connection was lost"));
  expect(result.current).toMatchObject({ isLocked: true, busyKey: undefined, error: expect.any(String) });
  await attempt("rejected");
  expect(result.current).toMatchObject({ isLocked: false, error: expect.any(String) });
  await attempt("cancelled");
  expect(result.current.error).toBeUndefined();
  expect(close).not.toHaveBeenCalled();
  await attempt("sent");
  expect(close).toHaveBeenCalledOnce();
  // Each id is replaced by the position where it first occurred. The lost connection keeps its id
  // for the second attempt, the rejection makes the third start with a new one, and the cancelled
  // attempt passes that on to the fourth.
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 2, 2]);
});
