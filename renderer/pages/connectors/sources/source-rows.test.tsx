/*
 * Checks in a browser what the rows of device sources show, and which call a press leads to. A
 * table drives the desktop row: each case lays a few changes over one all-off state, looks for the
 * row's text, then presses the named button or expects Connect to be disabled. The location row
 * goes through one longer story instead, on an observable state that the fake's own methods
 * change.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { DeviceSourceState } from "@/renderer/device/device-sources";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { DesktopSourceRow } from "./desktop-source-row";
import { type LocationSharing, type LocationSharingState, useLocationConnection } from "./location-sharing";
import { LocationSourceRow } from "./location-source-row";

/**
 * Each case spreads its own state over this one, so it names only what differs.
 */
const OFF: DeviceSourceState = {
  connected: false,
  on: false,
  blocked: false,
  connecting: false,
  answered: new Set(),
  codeReview: null,
};

const row = page.getByRole("listitem");
/**
 * The name has to match exactly. Otherwise it would match as a part, whatever the case, and
 * "Connect Screen" would also find "Disconnect Screen".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

test.for([
  {
    source: "screen",
    state: {},
    text: "ScreenSees what you’re looking at, and helps with itConnect",
    press: "Connect Screen",
    asks: "connect",
  },
  {
    source: "screen",
    state: { connected: true, connecting: true },
    text: "ScreenConnecting…Connect",
    press: undefined,
  },
  {
    source: "screen",
    state: { connected: true, on: true },
    text: "ScreenOn this MacDisconnect",
    press: "Disconnect Screen",
    asks: "disconnect",
  },
  {
    source: "contacts",
    state: { connected: true, on: true },
    text: "ContactsVesk gets a copy of your contacts, and knows who you meanDisconnect",
    press: "Disconnect Contacts",
    asks: "disconnect",
  },
  {
    source: "screen",
    state: { connected: true, blocked: true },
    text: "ScreenNeeds Screen Recording. Then restart Vesk.Open settings",
    press: "Open settings",
    asks: "openSettings",
  },
] as const)("a source shows as “$text”", async ({ source, state, text, ...offer }) => {
  // Refuses on purpose: a rejection that the row left unhandled would make Vitest fail the run.
  const disconnect = vi.fn(() => Promise.reject(new Error("The code that waits couldn't be withheld")));
  const sources = { connect: vi.fn(), disconnect, openSettings: vi.fn() };
  await renderScreen(
    <OptionGroup layout="grid">
      <DesktopSourceRow sources={sources} source={source} state={{ ...OFF, ...state }} disabled={false} />
    </OptionGroup>,
  );
  await expect.element(row).toHaveTextContent(text);
  if (offer.press) {
    await button(offer.press).click();
    expect(sources[offer.asks]).toHaveBeenCalledWith(source);
  } else {
    // While the source connects, its button stays in place but can't be pressed a second time.
    await expect.element(button("Connect Screen")).toBeDisabled();
  }
});

function LocationRow({ location }: Readonly<{ location: LocationSharing }>) {
  const control = useLocationConnection(location);
  return (
    <OptionGroup layout="grid">
      <LocationSourceRow {...control} location={location} onChange={control.run} />
    </OptionGroup>
  );
}

test("a location that couldn’t be shared says so until a report gets through, and can be refused and turned off", async () => {
  // Three reports are counted before sharing begins, so an old count alone must not pass for a
  // success.
  const state = createObservableValue<LocationSharingState>({ connected: false, reportCount: 3 });
  const change = (changes: Partial<LocationSharingState>) =>
    state.set({ ...state.getSnapshot(), ...changes });
  const location = {
    ...state,
    // Access is given and sharing is on before the failure comes, so the row has to tell "on" from
    // "has reported".
    async connect() {
      change({ connected: true, access: "allowed" });
      throw new Error("No fix");
    },
    disconnect: vi.fn(async () => change({ connected: false })),
    openSettings: vi.fn(async () => {}),
  };
  await renderScreen(<LocationRow location={location} />);
  await expect.element(row).toHaveTextContent("Tells Vesk where you are");
  await button("Share your location").click();
  await expect.element(row).toHaveTextContent("Your location couldn’t be shared");
  // Going from 3 to 4 is the only change here, so the new report is what clears the failure.
  change({ reportCount: 4 });
  await expect.element(row).toHaveTextContent("Shared from this Mac");

  // Still connected, only refused: the row offers the settings, and turning off is reached through
  // its menu.
  change({ access: "denied" });
  await expect.element(button("Open settings")).toBeVisible();
  await button("More for Location").click();
  await page.getByRole("menuitem", { name: "Stop sharing your location" }).click();
  await expect.element(button("Share your location")).toBeVisible();
});
