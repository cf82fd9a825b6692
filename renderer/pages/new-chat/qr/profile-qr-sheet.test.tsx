/*
 * Browser tests that open the profile's QR sheet inside a toast provider and judge it by what a
 * person or a camera would get from it. One group takes a screenshot of the page and decodes the
 * QR code from its pixels, so layout, foil and colour scheme all count towards the result. The
 * other drives sharing and copying by keyboard and mouse, with a host that can share and then
 * without one. Both go through openSheet, which returns once the dialog is visible and holds the
 * focus.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import jsQR from "jsqr";
import type { ComponentProps } from "react";
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { reduceTransparency } from "@/renderer/design/composites/testing/render-screen";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { buildProfileLink } from "@/renderer/platform/account/own-links";
import { ProfileQrSheet } from "./profile-qr-sheet";

const PERSON = { id: "u1", username: "ada_okafor", displayName: "  " };
const LINK = buildProfileLink(PERSON.username);

beforeAll(async () => {
  markPlatform("windows");
  await page.viewport(800, 700);
  await reduceTransparency();
});

test.each([
  ["light", "cobalt", 0],
  ["light", "peach", 0.9],
  ["dark", "cobalt", 0],
  ["dark", "peach", 0.9],
])("a camera reads the profile's link in the %s scheme on %s foil", async (scheme, _, random) => {
  // The sheet draws its foil when it first renders, so the random number has to be fixed before
  // openSheet. Otherwise the foil could differ from the one the test's title names.
  vi.spyOn(Math, "random").mockReturnValue(random);
  document.documentElement.style.colorScheme = scheme;
  onTestFinished(() => {
    vi.restoreAllMocks();
    document.documentElement.style.colorScheme = "";
  });
  await openSheet();
  await expect.element(page.getByRole("figure", { name: `QR code for @${PERSON.username}` })).toBeVisible();
  // Polling takes a new screenshot for each attempt, so a frame caught before the code is fully
  // drawn only costs another try.
  await expect.poll(readScreen).toBe(LINK);
});

test("Mod+Enter shares the invitation, or copies it where the host can't share", async () => {
  // The single refusal is used up by the first copy, the one by keyboard in the second half. That
  // leaves the button reading "Copy link" until a later copy succeeds.
  const copy = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("refused"));
  onTestFinished(() => copy.mockRestore());
  // An AbortError stands for a person who closed the share menu, which must raise no notice.
  const share = vi.fn().mockRejectedValueOnce(new DOMException("dismissed", "AbortError"));
  const screen = await openSheet({ share });
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  // Without a display name, the username stands for the person.
  const invitation = `Chat with ${PERSON.username} on Vesk: ${LINK}`;
  expect(share).toHaveBeenCalledExactlyOnceWith(invitation);

  share.mockRejectedValueOnce(new Error("broken"));
  await page.getByRole("button", { name: "Share" }).click();
  await expect.element(page.getByText("Something went wrong. Try again.")).toBeVisible();
  // Exactly one notice proves that the earlier dismissal stayed silent: had it raised one too,
  // there would be two here.
  expect(page.getByText("Something went wrong. Try again.").elements()).toHaveLength(1);
  // The first sheet has to go, or the queries by role would find two dialogs.
  await screen.unmount();

  await openSheet();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(copy).toHaveBeenCalledWith(invitation);
  await expect.element(page.getByRole("button", { name: "Copy link" })).toBeVisible();
  copy.mockResolvedValue();
  await page.getByRole("button", { name: "Copy link" }).click();
  await expect.element(page.getByRole("button", { name: "Copied" })).toBeVisible();
});

async function openSheet({ share }: Pick<ComponentProps<typeof ProfileQrSheet>, "share"> = {}) {
  const screen = await render(
    <ToastProvider>
      <ProfileQrSheet open onOpenChange={vi.fn()} person={PERSON} share={share} />
    </ToastProvider>,
  );
  const sheet = page.getByRole("dialog", { name: "Invite friends to Vesk" });
  await expect.element(sheet).toBeVisible();
  // Key presses go to the focused element, so a shortcut sent before the focus has moved into the
  // dialog could miss it.
  await expect.poll(() => sheet.element().contains(document.activeElement)).toBe(true);
  return screen;
}

/**
 * Gives undefined while no code can be found in the screenshot, which lets the caller poll it.
 */
async function readScreen(): Promise<string | undefined> {
  const screenshot = await page.screenshot({ save: false });
  const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${screenshot}`)).blob());
  const context = new OffscreenCanvas(picture.width, picture.height).getContext("2d");
  if (!context) throw new Error("There is no canvas to read the screenshot on");
  context.drawImage(picture, 0, 0);
  const { data, width, height } = context.getImageData(0, 0, picture.width, picture.height);
  return jsQR(data, width, height)?.data;
}
