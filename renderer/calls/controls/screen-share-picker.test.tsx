/*
 * Drives the picker in a real browser with made-up lists of sources. `showPicker` stands in for
 * the caller: it holds the open state by rendering again, and closes the picker once something is
 * shared. The tests follow a choice to `onShare`, a list that fails or answers late, and a denied
 * screen. Motion is reduced throughout, and the picker runs under `StrictMode`, which mounts its
 * effects twice.
 */
import { StrictMode } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ScreenSharePicker } from "./screen-share-picker";
import "@/renderer/design/foundation/tokens/tokens.css";

const SOURCES: DisplaySources = {
  access: "allowed",
  sources: [
    { id: "display", kind: "screen", name: "Display" },
    { id: "plan", kind: "window", name: "Plan" },
    { id: "notes", kind: "window", name: "Notes" },
  ],
};
/**
 * A locator searches anew each time it's used, so the tests can share it. `exact` keeps out longer
 * names that contain the word.
 */
const share = page.getByRole("button", { name: "Share", exact: true });

beforeEach(() => {
  // What the hook returns is run by Vitest after each test, so the setting doesn't leak into other
  // tests.
  forceReducedMotion(true);
  return () => forceReducedMotion(false);
});

// Both ways end in one share: the first click chooses the source, and the second click or Enter
// confirms it.
test.each([
  ["a double click", () => page.getByText("Plan").dblClick()],
  [
    "a click and Enter",
    () =>
      page
        .getByText("Plan")
        .click()
        .then(() => userEvent.keyboard("{Enter}")),
  ],
])("the picker opens with what is shared, and by %s shares only what shows", async (_, choose) => {
  const { onShare } = await showPicker({ list: async () => SOURCES, current: "notes" });
  await expect.element(page.getByRole("dialog", { name: "Share something else" })).toBeVisible();
  await expect.element(page.getByRole("radio", { name: "Notes" })).toBeChecked();
  await page.getByText("Screens").click();
  // "Notes" is a window, so among the screens nothing is chosen and there is nothing to share. The
  // picker doesn't fall back to "Display" here, and the choice is back as soon as the windows
  // show.
  await expect.element(share).toBeDisabled();
  await page.getByText("Windows").click();
  await expect.element(share).toBeEnabled();

  await choose();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(onShare.mock.calls).toEqual([["plan"]]);
});

test("the first screen is chosen, and a double press shares it once", async () => {
  const { onShare } = await showPicker({ list: async () => SOURCES });
  await expect.element(page.getByRole("radio", { name: "Display" })).toBeChecked();
  // The second press arrives when the picker has already been told to close, and must not share
  // again.
  await share.dblClick();
  expect(onShare.mock.calls).toEqual([["display"]]);
});

test("a list that fails can be asked for again, and an answer that comes too late is nobody's", async () => {
  // One entry for each time the picker asks, so that the test decides when and in which order the
  // answers come.
  const answers: PromiseWithResolvers<DisplaySources>[] = [];
  const list = vi.fn(() => {
    const answer = Promise.withResolvers<DisplaySources>();
    answers.push(answer);
    return answer.promise;
  });
  const { reopen } = await showPicker({ list });
  const listing = page.getByRole("region", { name: "Finding what you can share" });
  await expect.element(listing).toBeVisible();
  // The last one, since `StrictMode` can make the picker ask twice on mounting, and an answer to
  // the first ask no longer counts.
  answers.at(-1)?.reject(new Error("No sources"));
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(listing).toBeVisible();

  await reopen();
  // `late` was asked for before `current`. It says "denied" and settles first, yet the picker has
  // to show the empty list of the newer answer.
  const [late, current] = answers.slice(-2);
  late?.resolve({ access: "denied" });
  current?.resolve({ access: "allowed", sources: [] });
  await expect.element(page.getByText("There’s no screen to share")).toBeVisible();
  await expect.element(share).toBeDisabled();
});

test.for([true, false])(
  "a denied screen leads to the settings, where there are any: %s",
  async (hasSettings) => {
    const openSettings = vi.fn();
    await showPicker({
      list: async () => ({ access: "denied" }),
      openSettings: hasSettings ? openSettings : undefined,
    });
    await expect.element(page.getByText("Vesk can’t see your screen")).toBeVisible();
    const settings = page.getByRole("button", { name: "Open settings" });
    // The picker leaves out its own Cancel button when access is denied, so the single one found
    // here is the sheet's, named by `closeLabel`.
    expect(page.getByRole("button", { name: "Cancel" }).elements()).toHaveLength(1);
    expect(settings.elements()).toHaveLength(hasSettings ? 1 : 0);
    if (!hasSettings) return;
    await settings.click();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    expect(openSettings).toHaveBeenCalledOnce();
  },
);

type Given = Readonly<{
  list(): Promise<DisplaySources>;
  current?: string;
  openSettings?: (() => void) | undefined;
}>;

async function showPicker(given: Given) {
  const onShare = vi.fn();
  const picker = (open: boolean) => (
    <ScreenSharePicker
      {...given}
      open={open}
      onOpenChange={setOpen}
      onShare={(id) => {
        onShare(id);
        setOpen(false);
      }}
    />
  );
  // Names `screen` before its declaration, which works because nothing calls this until the first
  // render is done.
  const setOpen = (open: boolean) => void screen.rerender(picker(open));
  const screen = await render(picker(true), { wrapper: StrictMode });
  const reopen = async () => {
    // Waits until the dialog has gone, so that the next opening is a new one and not a fade turned
    // back.
    setOpen(false);
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    setOpen(true);
    await expect.element(page.getByRole("dialog")).toBeVisible();
  };
  return { onShare, reopen };
}
