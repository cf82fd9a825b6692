/*
 * Exercises the screens and notices around the start of a session: recovery and its sign-out, the
 * update banner, the update gate and the arrival notice. Each test renders one component with fake
 * actions or observable values, works it through its visible buttons, and checks which fake was
 * called. State changes go through the same observables that the components follow.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { ArrivalNotice } from "./arrival-notice";
import { SessionRecoveryScreen } from "./session-recovery-screen";
import { UpdateBannerFrame, UpdateBannerProvider } from "./update-banner";
import { UpdateRequiredGate } from "./update-required-gate";

/**
 * The exact match matters where one label could be part of another.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Reads the labels at once, in page order and without retrying, so a test can compare the whole
 * set of offered buttons.
 */
const buttonNames = () =>
  page
    .getByRole("button")
    .elements()
    .map(({ textContent }) => textContent);

/**
 * Reports nothing unsent unless a test passes its own count, so by default signing out needs no
 * question.
 */
function sessionActions(unsentWork: SessionActions["unsentWork"] = async () => ({ messages: 0, drafts: 0 })) {
  return { retry: vi.fn(), signOut: vi.fn(async () => {}), unsentWork };
}

// The table pairs each issue and platform with the exact buttons expected, the main remedy first.
// The tests after it cover signing out and the reset of a developer's service.
describe("recovery", () => {
  test.each([
    ["unavailable", true, []],
    ["secure-storage", true, ["Restart Vesk", "Sign out"]],
    ["secure-storage", false, ["Try again", "Sign out"]],
    ["outdated", true, ["Update now", "Sign out"]],
    ["outdated", false, ["Reload", "Sign out"]],
    ["profile", true, ["Try again", "Sign out"]],
  ] as const)("from %s, on the desktop %s, offers %j", async (issue, isDesktop, expected) => {
    const actions = sessionActions();
    const relaunch = vi.fn();
    const updateRequirement = requirementOf(false);
    // In a browser this is false, and spreading false adds no props, so the screen gets neither a
    // relaunch nor an update requirement.
    const desktop = isDesktop && { relaunch, updateRequirement };
    await renderScreen(<SessionRecoveryScreen issue={issue} actions={actions} {...desktop} />);
    expect(buttonNames()).toEqual(expected);
    const [first] = expected;
    // With `unavailable` there is no button to click, and clicking Reload would reload the page
    // that the test runs in.
    if (!first || first === "Reload") return;
    await button(first).click();
    // Ties each label to the fake it must reach. For `outdated` on the desktop, that is the update
    // of the requirement and not a reload.
    const remedies = {
      "Try again": actions.retry,
      "Restart Vesk": relaunch,
      "Update now": updateRequirement.update,
    };
    expect(remedies[first]).toHaveBeenCalledOnce();
  });

  test("signs out at once when nothing is unsent", async () => {
    const actions = sessionActions();
    await renderScreen(<SessionRecoveryScreen issue="auth" actions={actions} />);
    expect(await accessibilityFaults()).toEqual([]);
    await button("Sign out").click();
    // The click starts asynchronous work, as the count is read before the sign-out, so the call is
    // polled for. The flag is true even though nothing was unsent.
    await expect.poll(() => actions.signOut).toHaveBeenCalledExactlyOnceWith({ deleteUnsentWork: true });
  });

  // Each row gives a reason to ask: counted messages and drafts, app data with both counts at
  // zero, and a count that fails. The last must lead to a question too, not to a silent sign-out.
  test.each([
    [/1 unsent message on .* 2 drafts on/, async () => ({ messages: 1, drafts: 2 })],
    [/your chats’ apps keep only on this device/, async () => ({ messages: 0, drafts: 0, hasApps: true })],
    [/couldn’t check for unsent messages/, () => Promise.reject(new Error("The database is closed"))],
  ])("asks first, saying %s", async (question, unsentWork) => {
    const actions = sessionActions(unsentWork);
    const dialog = page.getByRole("alertdialog");
    await renderScreen(<SessionRecoveryScreen issue="storage" actions={actions} />);
    await button("Sign out").click();
    await expect.element(dialog).toHaveTextContent(question);
    await button("Cancel").click();
    await expect.element(dialog).not.toBeInTheDocument();
    // Cancelling must leave the session alone, and the second request must open the dialog again.
    expect(actions.signOut).not.toHaveBeenCalled();
    await button("Sign out").click();
    // Searched within the dialog, because the page behind it has a button of the same name.
    await dialog.getByRole("button", { name: "Sign out" }).click();
    expect(actions.signOut).toHaveBeenCalledOnce();
  });

  test("a developer's service is reset with a relaunch, but only once that is saved", async () => {
    const servers = {
      openToEveryone: true,
      // The active address differs from the build's, without which the banner wouldn't show.
      read: async () => ({ build: "https://api.test/", active: "http://127.0.0.1:4000/", next: null }),
      save: vi.fn<DeveloperServers["save"]>().mockRejectedValueOnce(new Error("The disk is full")),
      relaunch: vi.fn(async () => {}),
    };
    await renderScreen(
      <SessionRecoveryScreen issue="auth" actions={sessionActions()} developerServers={servers} />,
    );
    // The first save is set to reject, so this click must end in the message without a relaunch.
    // The second click saves and goes on.
    await button("Reset").click();
    await expect.element(page.getByText("couldn’t be reset")).toBeVisible();
    expect(servers.relaunch).not.toHaveBeenCalled();
    await button("Reset").click();
    await expect.poll(() => servers.relaunch).toHaveBeenCalledOnce();
    expect(servers.save).toHaveBeenLastCalledWith(null);
  });
});

/**
 * A fake requirement whose value a test can change through `set`. As a constant it isn't hoisted,
 * but the tests above call it only when they run, after the module has been evaluated.
 */
const requirementOf = (isRequired: boolean) => ({
  ...createObservableValue(isRequired),
  isWaiting: createObservableValue(false),
  update: vi.fn(async () => {}),
});

test("a dismissed update stays away on other pages, until a newer one is ready", async () => {
  const update = { ...createObservableValue<string | null>("1.1.0"), install: vi.fn() };
  // The key gives each page a new frame, while the provider keeps its place in the tree. A
  // dismissal held in the frame would be lost with the change of page.
  const on = (name: string) => (
    <UpdateBannerProvider>
      <UpdateBannerFrame key={name} update={update}>
        {name}
      </UpdateBannerFrame>
    </UpdateBannerProvider>
  );
  const { rerender } = await renderScreen(on("one page"));
  await button("Dismiss").click();
  await rerender(on("another"));
  expect(buttonNames()).toEqual([]);
  // The dismissal was of 1.1.0, so 1.2.0 has to bring the banner back.
  update.set("1.2.0");
  await button("Restart").click();
  expect(update.install).toHaveBeenCalledOnce();
});

test("a required update replaces the page for as long as it is required, but not in a small window", async () => {
  const requirement = requirementOf(true);
  const gate = (isCompact: boolean) => (
    <UpdateRequiredGate requirement={requirement} isCompact={isCompact}>
      The page
    </UpdateRequiredGate>
  );
  // Starts compact, where the page stays although the update is required. The same gate then takes
  // the page away once it is no longer compact.
  const { rerender } = await renderScreen(gate(true));
  await expect.element(page.getByText("The page")).toBeVisible();
  await rerender(gate(false));
  await expect.element(page.getByText("The page")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await button("Update now").click();
  expect(requirement.update).toHaveBeenCalledOnce();
  requirement.set(false);
  await expect.element(page.getByText("The page")).toBeVisible();
});

test("an arrival waits for the window to be seen, and is told once", async () => {
  const visibility = vi.spyOn(document, "visibilityState", "get");
  // The spy is on the shared document, so later tests would see the faked visibility if it stayed.
  onTestFinished(() => visibility.mockRestore());
  // Changing the getter alone notifies nobody, so the event is sent as well.
  const turn = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event("visibilitychange"));
  };
  const arrival = Promise.resolve({ kind: "updated", version: "1.2.0" } as const);
  // The same function is passed on each render, so the rerenders below give the effect no reason
  // to ask again.
  const takeArrival = () => arrival;
  const toast = page.getByText("updated to version 1.2.0");

  turn("hidden");
  const { rerender } = await renderScreen(<ArrivalNotice takeArrival={takeArrival} />);
  expect(toast.elements()).toEqual([]);
  // Seen, hidden and seen again: a toast for each showing would leave two matches, and the check
  // below expects a single element.
  for (const state of ["visible", "hidden", "visible"] as const) {
    turn(state);
    await rerender(<ArrivalNotice takeArrival={takeArrival} />);
  }
  await expect.element(toast).toBeVisible();
});
