/*
 * Drives the access dialog in a real browser, by pointer and by keyboard, and compares what it
 * shows with what it asks to save. Panel holds the grant as a caller would and feeds each saved or
 * foreign grant back in, while a mocked save decides whether a change succeeds, fails or hangs.
 * Most of the difficulty is in the timing: presses during a save, answers that come late, and
 * grants that another device has changed meanwhile. Many checks therefore wait for a visible state
 * before they look at the calls.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { act, type ReactNode, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { onAbort } from "@/renderer/platform/async/abort";
import { AccessDialog } from "./access-dialog";
import type { AccessGrant } from "./access-grant";
import type { AccessPanelProps } from "./access-panel";
import type { SaveGrantResult } from "./save-access-grant";
import { sampleGrant } from "./testing/sample-grant";
import { sampleInventory } from "./testing/sample-inventory";
import { type VaultItemsChoiceProps, VaultListContext } from "./vault-items-choice";

const toggle = (name: string) => page.getByRole("switch", { name });
const choice = (name: string) => page.getByRole("radio", { name });
/**
 * A locator searches the page anew at each use, so these can be shared by the tests and made
 * before anything is drawn.
 */
const failure = page.getByRole("alert");
const tryAgain = page.getByRole("button", { name: "Try again" });

type Save = (desired: AccessGrant) => Promise<SaveGrantResult>;

type Props = Readonly<{ grant: AccessGrant; save: Save; reload(): void }> &
  Partial<Pick<AccessPanelProps, "providers" | "connect" | "sharedDevices">>;

/** Its caller passes the answer to a save on a moment after the save has ended, as a cache does. */
function Panel({ grant, save, reload, providers = [], connect = vi.fn(), sharedDevices = new Set() }: Props) {
  // The prop is just the starting value. Later grants come in through the answers to saves.
  const [access, setAccess] = useState(grant);
  // The first argument, the grant that the change started from, is dropped, so the mocks see the
  // desired grant alone.
  async function saveAndTell(_: AccessGrant, desired: AccessGrant) {
    const result = await save(desired);
    // For these 50 ms the save has ended but the dialog still gets the old grant, and a switch
    // that simply followed the prop would jump back. An answer without a grant changes nothing.
    setTimeout(() => result.access && setAccess(result.access), 50);
    return result;
  }
  return (
    <AccessDialog
      open
      onOpenChange={() => {}}
      loadFailed={false}
      {...{ access, reload, providers, connect, sharedDevices }}
      reloadProviders={vi.fn()}
      save={saveAndTell}
    />
  );
}

/**
 * For tests that need neither providers nor shared devices. The answer is the default for each
 * save, and a test can override single calls on the returned mock.
 */
async function openPanel(
  grant: AccessGrant,
  answer: Save,
  drawVault?: (choice: VaultItemsChoiceProps) => ReactNode,
) {
  const save = vi.fn<Save>(answer);
  const reload = vi.fn();
  await renderScreen(
    <VaultListContext value={drawVault}>
      <Panel {...{ grant, save, reload }} />
    </VaultListContext>,
  );
  return { save, reload };
}

/**
 * The revision becomes "2" whatever it was. A later save that carries "2" was thus built on this
 * answer and not on the first grant.
 */
const accept: Save = async (desired) => ({ kind: "saved", access: { ...desired, revision: "2" } });

test("a switch moves at once and never back on its own", async () => {
  const { save } = await openPanel(sampleGrant({ permissions: { devices: ["photos"] } }), accept);
  const states: (string | null)[] = [];
  const photos = toggle("Photos").element();
  // Polling could miss a short flicker. The observer notes the attribute at its changes, so a jump
  // back and forth would leave more than the one "false".
  new MutationObserver(() => states.push(photos.getAttribute("aria-checked"))).observe(photos, {
    attributeFilter: ["aria-checked"],
  });
  await toggle("Photos").click();
  await expect.poll(() => save.mock.calls.length).toBe(1);
  // What is off stays on offer.
  await toggle("Location").click();
  await expect.element(toggle("Location")).toBeChecked();
  expect(states).toEqual(["false"]);
  // The second save keeps the photos off and carries the revision from the first answer.
  expect(save.mock.lastCall?.[0]).toMatchObject({
    revision: "2",
    permissions: { devices: [], location: true },
  });
});

test("what the phone shares can be switched on, though the chat has never had it", async () => {
  const save = vi.fn<Save>(accept);
  const devices = new Set(["photos", "location"]);
  // The sample grant has no photos. The switch is there because the device is in sharedDevices,
  // and contacts, which are in neither, get none.
  await renderScreen(<Panel grant={sampleGrant()} {...{ save }} reload={vi.fn()} sharedDevices={devices} />);
  await expect.element(toggle("Photos")).not.toBeChecked();
  await toggle("Photos").click();
  await expect.poll(() => save.mock.lastCall?.[0].permissions.devices).toEqual(["photos"]);
  expect(toggle("Contacts").elements()).toEqual([]);
});

test("of quick presses while a save takes its time, none is lost", async () => {
  // Each save hangs until the test settles it by its place in this list.
  const saves: PromiseWithResolvers<SaveGrantResult>[] = [];
  const { save } = await openPanel(sampleGrant({ permissions: { devices: ["contacts", "photos"] } }), () => {
    const saving = Promise.withResolvers<SaveGrantResult>();
    saves.push(saving);
    return saving.promise;
  });
  await expect.element(toggle("Photos")).toBeVisible();
  // Pressed straight on the elements, in one go, since a click through the page would wait between
  // them. The first press starts a save and the other two have to wait for it.
  for (const name of ["Location", "Photos", "Contacts"]) (toggle(name).element() as HTMLElement).click();
  // Another device has switched the photos off already, and the screen time on.
  const theirs = sampleGrant({ revision: "7", permissions: { devices: ["contacts", "screen_time"] } });
  // The first save, with the location, fails and brings their grant. The two waiting presses are
  // then applied to that one: contacts go, photos are gone already, and the screen time that the
  // other device added stays.
  saves[0]?.resolve({ kind: "failed", access: theirs });
  await expect.poll(() => save.mock.lastCall?.[0].permissions.devices).toEqual(["screen_time"]);
  saves[1]?.resolve(await accept(save.mock.lastCall?.[0] ?? theirs));
  await expect.element(toggle("Contacts")).not.toBeChecked();
  await expect.element(toggle("Location")).not.toBeChecked();
  await expect.element(failure).toBeVisible();
  // Both waiting presses went out together in the second save. The location was not tried again by
  // itself, which is what the notice is for.
  expect(save).toHaveBeenCalledTimes(2);
});

test("a change that another device forestalled gives way to that device's grant, with a notice", async () => {
  const theirs = sampleGrant({ revision: "7", permissions: { devices: ["contacts"] } });
  const { save } = await openPanel(sampleGrant(), accept);
  // Overrides the first save alone. The one after "Try again" falls back to accept.
  save.mockResolvedValueOnce({ kind: "failed", access: theirs });
  await toggle("Location").click();
  await expect.element(toggle("Contacts")).toBeChecked();
  await expect.element(toggle("Location")).not.toBeChecked();
  await expect.element(failure).toBeVisible();
  await tryAgain.click();
  await expect.element(toggle("Location")).toBeChecked();
  await expect.element(failure).not.toBeInTheDocument();
  // The repeated change is laid over the other device's grant, so its contacts survive beside the
  // location.
  expect(save.mock.lastCall?.[0].permissions).toMatchObject({ devices: ["contacts"], location: true });
});

test("another try repeats all that was pressed while nothing could be saved, and ends as that did", async () => {
  const saving = Promise.withResolvers<SaveGrantResult>();
  const { save } = await openPanel(sampleGrant({ permissions: { devices: ["photos"] } }), accept);
  save.mockReturnValueOnce(saving.promise);
  await expect.element(toggle("Photos")).toBeVisible();
  // The location goes on and off again, so a repeat has to keep the order of the presses to end
  // with it off.
  for (const name of ["Location", "Photos", "Location"]) (toggle(name).element() as HTMLElement).click();
  // Without a grant in the answer there is nothing new to build on, so the switches return to the
  // last known state and the photos show as on.
  saving.resolve({ kind: "failed" });
  await expect.element(toggle("Photos")).toBeChecked();
  // The second try fails too, to show that the presses are still remembered for a third.
  save.mockResolvedValueOnce({ kind: "failed" });
  await tryAgain.click();
  await expect.poll(() => save.mock.calls.length).toBe(2);
  await tryAgain.click();
  await expect.element(toggle("Photos")).not.toBeChecked();
  await expect.element(failure).not.toBeInTheDocument();
  expect(save.mock.lastCall?.[0].permissions).toMatchObject({ devices: [], location: false });
});

test("whoever has left the panel before a change fails hears of it", async () => {
  const saving = Promise.withResolvers<SaveGrantResult>();
  const panel = { grant: sampleGrant(), save: () => saving.promise, reload: vi.fn() };
  const { rerender } = await renderScreen(<Panel {...panel} />);
  await toggle("Location").click();
  // The panel goes while its save is still pending, so the notice has to appear outside of it.
  await rerender(null);
  saving.resolve({ kind: "failed" });
  // Title and message are separate elements, and their text content is joined without a space.
  await expect
    .element(failure)
    .toHaveTextContent("What Vesk can useThat change couldn’t be saved. Try again.");
});

test("the quick choices save only what changes, and Custom nothing", async () => {
  const { save } = await openPanel(sampleGrant(), accept);
  await expect.element(choice("Chat only")).toBeChecked();
  await page.getByText("Full").click();
  await expect.element(choice("Full")).toBeChecked();
  // Full sets the memory to public. Private memory is left to the memory chooser.
  expect(save.mock.lastCall?.[0]).toMatchObject({
    preset: "full",
    permissions: { memoryMode: "public", location: true },
  });
  // Choosing Custom saves nothing, and the stored grant is still what Full would give, so the way
  // back needs no save either. The one call is the press on Full above.
  await page.getByText("Custom").click();
  await expect.element(choice("Custom")).toBeChecked();
  await page.getByText("Full").click();
  await expect.element(choice("Full")).toBeChecked();
  expect(save).toHaveBeenCalledOnce();
});

test("a choice made by hand can be had back after a press on a preset, once that is saved", async () => {
  const own = { memoryMode: "private", devices: ["photos"] };
  const { save } = await openPanel(sampleGrant({ permissions: own }), accept);
  const undo = page.getByRole("button", { name: "Undo" });
  save.mockResolvedValueOnce({ kind: "failed" });
  await page.getByText("Chat only").click();
  await expect.element(failure).toBeVisible();
  // This looks at once and doesn't wait, so it counts only after the failure is visible. Nothing
  // was replaced yet, so there is nothing to undo.
  expect(undo.elements()).toEqual([]);

  await tryAgain.click();
  await expect.poll(() => save.mock.lastCall?.[0].permissions.devices).toEqual([]);
  await undo.click();
  await expect.element(choice("Custom")).toBeChecked();
  // Undo is a new save of the old permissions on the newest revision, "2", not a return to the old
  // revision.
  expect(save.mock.lastCall?.[0]).toMatchObject({ revision: "2", permissions: own });
});

test("whoever passes Full by keyboard grants nothing", async () => {
  const { save } = await openPanel(sampleGrant(), accept);
  await expect.element(choice("Chat only")).toHaveFocus();
  // An arrow moves the focus without choosing. The choice is made by the space that ends the later
  // key strings, so passing over Full must not save it.
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(choice("Full")).toHaveFocus();
  await userEvent.keyboard("{ArrowRight} ");
  await expect.element(choice("Custom")).toBeChecked();
  expect(save).not.toHaveBeenCalled();
  await userEvent.keyboard("{ArrowLeft} ");
  await expect.element(choice("Full")).toBeChecked();
  expect(save).toHaveBeenCalledOnce();
});

test("by keyboard alone, while each save takes its time", async () => {
  // Each save puts its own resolver here, so finish() ends the latest one. Before the first save
  // it does nothing.
  let finish = () => {};
  const { save } = await openPanel(
    sampleGrant({ permissions: { memoryMode: "public" } }),
    (desired) => new Promise((resolve) => (finish = () => resolve(accept(desired)))),
  );
  await expect.element(choice("Custom")).toHaveFocus();
  await userEvent.keyboard("{Tab}{Tab} ");
  await expect.element(toggle("Location")).toBeDisabled();
  finish();
  await expect.element(toggle("Location")).toBeEnabled();
  // The switch was disabled during its save. Had the focus been lost with that, the next Tab would
  // start from somewhere else.
  await expect.element(toggle("Location")).toHaveFocus();

  // One stop back is the memory row, and Enter opens its chooser with the focus on the current
  // level.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{Enter}");
  await expect.element(choice("Public details")).toHaveFocus();
  // Here an arrow alone chooses and saves, unlike in the quick choices.
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(choice("Off")).toBeDisabled();
  finish();
  await expect.element(choice("Off")).toBeEnabled();
  await expect.element(choice("Off")).toHaveFocus();
  expect(save.mock.lastCall?.[0].permissions).toMatchObject({ location: true, memoryMode: "none" });
});

test("an account is switched by itself once all of its source are known, and one that doesn't work never", async () => {
  const grant = sampleGrant({ permissions: { gmail: true } });
  const save = vi.fn<Save>(accept);
  const gmail = sampleInventory("gmail", "ada", "ben", "old cleo");
  const mail = sampleInventory("mail", "dan");
  // A promise that never settles keeps the row at "Connecting…" for the check at the end.
  const connect = vi.fn<AccessPanelProps["connect"]>(() => new Promise(() => {}));
  const panel = { grant, save, reload: vi.fn(), connect };
  const checking = { ...mail, inventory: { kind: "checking" } } as const;
  // Only these two are faked, so that the wait for the rows can be skipped while the rest of the
  // browser's timing stays real.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Restores the timers even if the test fails before it does so itself.
  onTestFinished(() => void vi.useRealTimers());
  const { rerender } = await renderScreen(<Panel {...panel} providers={[checking, gmail]} />);
  // For a while the rows wait for each other, so that none slides away from under a pointer.
  expect(page.getByRole("switch").elements()).toEqual([]);
  await act(() => void vi.advanceTimersByTime(5_000));
  // Panel hands on the answer to a save with a real timeout, so the fake ones have to go before
  // the first press.
  vi.useRealTimers();
  await expect.element(toggle("ada Gmail")).toBeChecked();
  // The grant allows the source as a whole. While the mail accounts are unknown, one account can't
  // be taken out, as that needs a list of all the others.
  await expect.element(toggle("ada Gmail")).toBeDisabled();
  await expect.element(choice("Full")).toBeDisabled();

  const placeOfAda = () => (toggle("ada Gmail").element() as HTMLElement).getBoundingClientRect().top;
  const before = placeOfAda();
  await rerender(<Panel {...panel} providers={[mail, gmail]} />);
  await expect.element(toggle("dan")).toBeVisible();
  // The mail rows that arrive late must not move the rows already shown.
  expect(placeOfAda()).toBe(before);
  expect(toggle("old cleo Gmail").elements()).toEqual([]);
  await toggle("ada Gmail").click();
  await expect.element(toggle("ada Gmail")).not.toBeChecked();
  // Taking out ada turns the plain true into a list of the rest. It includes dan, who came with
  // the mail inventory, and leaves out old cleo, whose account has to be reconnected.
  expect(save.mock.lastCall?.[0].permissions.accounts).toEqual({ gmail: ["ben", "dan"] });
  await page.getByRole("button", { name: "Reconnect old cleo" }).click();
  await expect.element(page.getByText("Connecting…")).toBeVisible();
  expect(connect).toHaveBeenCalledExactlyOnceWith("gmail", expect.any(AbortSignal));
});

test("an item of the vault is allowed with a press, where there is a vault", async () => {
  // The drawn button shows what is selected as its name and switches "card" on or off, so the test
  // can follow the selection by that name.
  const { save } = await openPanel(sampleGrant({ permissions: { wallet: ["home"] } }), accept, (choice) => (
    <button type="button" onClick={() => choice.onToggle("card", !choice.selected.has("card"))}>
      {[...choice.selected].join(", ")}
    </button>
  ));
  await page.getByRole("button", { name: "Vault 1" }).click();
  await page.getByRole("button", { name: "home" }).click();
  await page.getByRole("button", { name: "card, home" }).click();
  // Names match by part unless exact, and "card, home" contains "home" too.
  await expect.element(page.getByRole("button", { name: "home", exact: true })).toBeVisible();
  // "card" was added last and still comes first, so the order of the list is not that of the
  // presses.
  expect(save.mock.calls.map(([desired]) => desired.permissions.wallet)).toEqual([
    ["card", "home"],
    ["home"],
  ]);
});

test("connecting another account: it fails, then it is given up, and nothing is left of either", async () => {
  // The first attempt fails by itself. The second hangs until its signal is aborted and then
  // rejects with the signal's reason, as a cancelled connection does.
  const connect = vi
    .fn<AccessPanelProps["connect"]>()
    .mockRejectedValueOnce(new Error("Refused"))
    .mockImplementationOnce(
      (_, signal) => new Promise((_, reject) => onAbort(signal, () => reject(signal.reason))),
    );
  const providers = [sampleInventory("drive", "ada"), sampleInventory("notion")];
  await renderScreen(
    <Panel grant={sampleGrant()} save={accept} reload={vi.fn()} {...{ providers, connect }} />,
  );
  const more = page.getByRole("button", { name: "Connect more" });
  await more.click();
  // Only the start of the name is matched, since the button's text goes on with the state of the
  // connection.
  const notion = page.getByRole("button", { name: /^Notion/ });
  await notion.click();
  await expect.element(failure).toHaveTextContent("Notion couldn’t be connected");

  // Closing and opening the list again must clear the old failure.
  await userEvent.keyboard("{Escape}");
  await expect.element(notion).not.toBeInTheDocument();
  await more.click();
  await expect.element(notion).toBeVisible();
  await expect.element(failure).not.toBeInTheDocument();

  await notion.click();
  await expect.element(failure).not.toBeInTheDocument();
  // While one service is connecting, the others can't be started.
  await expect.element(page.getByRole("button", { name: /^Google Drive/ })).toBeDisabled();
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect.element(page.getByRole("button", { name: /^Google Drive/ })).toBeEnabled();
  await expect.element(notion).toHaveTextContent("Not connected");
  // Giving up rejects the promise as well, but it was the person's own wish and is not shown as a
  // failure.
  await expect.element(failure).not.toBeInTheDocument();
});
