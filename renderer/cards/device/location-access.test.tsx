/*
 * Draws the card that asks for somebody's location in a real browser page, and checks which button
 * it offers and what a press sets off. `showCard` builds a host of spies around one named specimen
 * and hands the spies back, so a test presses a button and then looks at which were called. The
 * cases go from a computer that knows its location, in its states of access, to one that has to
 * ask what the phone shares.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import {
  LocationShareError,
  type LocationSharing,
  type LocationSharingSnapshot,
} from "@/renderer/device/location-sharing";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { locationAccessCards } from "./location-access-cards";

/**
 * Leaving `sharing` out makes the host's `location` undefined, as on a computer that doesn't know
 * where it is. `phone` then supplies the API's answer: an object is the reply, while a number such
 * as 403 leads to the card's alert.
 */
async function showCard(
  name: string,
  sharing?: Partial<LocationSharingSnapshot>,
  phone: () => object | number = () => ({ connected: [] }),
) {
  // `access` has no default here. `locationStep` turns its absence into a loading step whose press
  // does nothing, so a test that wants a working button must pass it.
  const { getSnapshot, subscribe } = createObservableValue<LocationSharingSnapshot>({
    connected: false,
    pendingOff: false,
    sharedToolCallIds: new Set(),
    reportCount: 0,
    ...sharing,
  });
  const location = {
    getSnapshot,
    subscribe,
    refresh: vi.fn(async () => {}),
    connect: vi.fn(async () => {}),
    shareFresh: vi.fn(async () => {}),
    answerCard: vi.fn(async () => {}),
    disconnect: async () => {},
    openSettings: vi.fn(async () => {}),
  } satisfies LocationSharing;
  const approve = vi.fn(async () => {});
  const response = { id: "", source: "location", status: "pending", continuationPending: false } as const;
  const sourceAccess = {
    useEnabled: () => true,
    useResponse: () => ({ response, failed: false, reload() {} }),
    approve,
    retry: async () => {},
  };
  const families = [
    locationAccessCards({
      sourceAccess,
      location: sharing && location,
      api: playApi(phone).api,
    }),
  ];
  const { unmount } = await renderScreen(<main>{specimenCard(families, "location", name)}</main>);
  return { ...location, approve, unmount };
}

const button = (name: string) => page.getByRole("button", { name });

// `connected` matters just where access is allowed: the same “allowed” gives Reconnect without it
// and Share with it, while “denied” leads to the settings although sharing is on.
test.each<
  [LocationSharingSnapshot["access"], boolean, string, "openSettings" | "connect" | "answerCard", string]
>([
  ["undetermined", false, "Allow", "connect", "Tells Vesk where you are"],
  ["denied", true, "Settings", "openSettings", "in System Settings"],
  ["restricted", false, "Settings", "openSettings", "Tells Vesk where you are"],
  ["allowed", false, "Reconnect", "connect", "Tells Vesk where you are"],
  ["allowed", true, "Share", "answerCard", "Shared from this Mac"],
])(
  "where the system says “%s” and sharing is on: %s, a press does “%s”",
  async (access, connected, label, act, note) => {
    const location = await showCard("once", { access, connected });
    const acts = [location.openSettings, location.connect, location.answerCard];
    await expect.element(page.getByText(note)).toBeVisible();
    await expect.element(button(label)).toBeEnabled();
    // Drawing the card must not ask the system or share anything by itself; that waits for the
    // press.
    for (const each of acts) expect(each).not.toHaveBeenCalled();
    await expect.element(page.getByText("Everyone here can read Vesk’s answers")).toBeVisible();
    await button(label).click();
    // Comparing the whole list of called spies shows that the expected one ran and that the other
    // two didn't.
    expect(acts.filter((each) => each.mock.calls.length > 0)).toEqual([location[act]]);
    expect(await accessibilityFaults()).toEqual([]);
  },
);

test("a chat gets the location only with one that is fresh", async () => {
  const { shareFresh, approve } = await showCard("for the chat", { access: "allowed", connected: true });
  // Rejects a single call. The second press gets the spy's usual resolving answer, so the same
  // card can go on to approve.
  shareFresh.mockRejectedValueOnce(new LocationShareError("unavailable"));
  await button("Share").click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  // The alert has been awaited, so the failed press is over by now and a missing approval isn't
  // merely one that is still to come.
  expect(approve).not.toHaveBeenCalled();
  await button("Share").click();
  expect(approve).toHaveBeenCalledWith(expect.anything(), { kind: "location" });
});

test("who has just refused the system's question reads on the card for the chat, too, where to allow it", async () => {
  await showCard("for the chat", { access: "denied", connected: true });
  await expect.element(button("Settings")).toBeVisible();
  await expect.element(page.getByText("in System Settings")).toBeVisible();
});

test.each(["of another", "for the chat of another"])("no button for who isn't asked: %s", async (name) => {
  await showCard(name, { access: "allowed", connected: true });
  // The card's code arrives on demand. Without waiting for this text, the check for no button
  // would pass on a screen that is still empty.
  await expect.element(page.getByText(/^Vesk asked/)).toBeVisible();
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
});

test("a computer that doesn't know where it is shares what the phone tells, or says that only the phone can", async () => {
  const { approve, unmount } = await showCard("for the chat", undefined, () => ({ connected: ["location"] }));
  await button("Share").click();
  expect(approve).toHaveBeenCalledOnce();
  // The queries search the whole page, so the first card has to go before the second is drawn; its
  // Share button would break the check below.
  await unmount();

  await showCard("for the chat");
  await expect.element(page.getByText("Turn this on in Vesk on your phone")).toBeVisible();
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
});

test("where nobody knows what the phone shares, one can ask again", async () => {
  const answer = vi.fn<() => object | number>(() => 403);
  await showCard("for the chat", undefined, answer);
  await expect.element(page.getByRole("alert")).toBeVisible();
  // Changed between the two answers, so Share can appear only if “Try again” really asks the API
  // once more.
  answer.mockReturnValue({ connected: ["location"] });
  await button("Try again").click();
  await expect.element(button("Share")).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});
