import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import {
  type MessagePins,
  MessagePinsProvider,
  PinnedThreadContext,
} from "@/renderer/transcript/pins/message-pins";
import { restaurantCards } from "./restaurant-cards";

const card = page.getByRole("button", { name: "Casa Mira" });
const sheet = page.getByRole("dialog");
const pins: Partial<MessagePins> = {
  isPinned: (target) => target.kind === "message" && target.cardId === "restaurant-casa-mira",
};
const openMaps = vi.fn();
const show = (name: string, context = {}) =>
  renderScreen(
    <PinnedThreadContext value="thread">
      <MessagePinsProvider value={pins as MessagePins}>
        <HostCapabilitiesProvider openMaps={openMaps}>
          <main>{specimenCard([restaurantCards], "restaurants", name, context)}</main>
        </HostCapabilitiesProvider>
      </MessagePinsProvider>
    </PinnedThreadContext>,
  );

test("a picked time is what the request asks for, once, and the card keeps it and its pin", async () => {
  const sends: PromiseWithResolvers<boolean>[] = [];
  const send = vi.fn(() => {
    const each = Promise.withResolvers<boolean>();
    sends.push(each);
    return each.promise;
  });
  await show("tables", { send });
  await card.click();
  // The first that the service offers, which isn't the earliest.
  await expect.element(sheet.getByRole("button", { pressed: true })).toHaveTextContent("9:00");
  await sheet.getByRole("button", { name: "7:30" }).first().click();
  expect(await accessibilityFaults()).toEqual([]);
  await sheet.getByRole("link", { name: "Rua das Flores" }).click();
  expect(openMaps.mock.lastCall?.[0]).toMatchObject({ address: expect.stringMatching(/^Casa Mira Rua/) });
  const choose = sheet.getByRole("button", { name: /^Choose 7:30/ });
  await choose.dblClick();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("7:30"), {
    messageId: "message",
    cardId: expect.stringMatching(/^restaurant-casa-mira:table-1-1930$/),
    preview: "Casa Mira",
  });
  // It wasn't sent, and can be tried again.
  sends[0]?.resolve(false);
  await choose.click();
  sends[1]?.resolve(true);
  await expect.element(sheet).not.toBeInTheDocument();
  await expect.element(card).toHaveTextContent("7:30");
  await card.click({ button: "right" });
  await expect.element(page.getByRole("menuitem", { name: "Unpin" })).toBeVisible();
});

test("a booking says its terms, until it is cancelled", async () => {
  const { unmount } = await show("with a deposit");
  await card.click();
  await expect.element(sheet).toHaveTextContent("Deposit today€25.50");
  await expect.element(sheet).toHaveTextContent("Up to €100");
  await expect.element(sheet.getByRole("link", { name: "terms" })).toBeVisible();
  await unmount();

  const send = vi.fn(async () => true);
  const { unmount: leave } = await show("confirmed", { send });
  await card.click();
  const question = page.getByRole("alertdialog");
  for (const answer of ["Not now", "Cancel booking"]) {
    await sheet.getByRole("button", { name: "Cancel booking" }).dblClick();
    await expect.element(question).toHaveTextContent("Casa Mira");
    expect(send).not.toHaveBeenCalled();
    await question.getByRole("button", { name: answer }).click();
    await expect.element(question).not.toBeInTheDocument();
  }
  expect(send).toHaveBeenCalledOnce();
  await leave();

  await show("cancelled");
  await expect.element(card).toHaveTextContent("Confirmation 4471");
  await card.click();
  await expect.element(sheet.getByRole("button", { name: "Check again" })).toBeVisible();
  expect(sheet.getByRole("link", { name: "terms" }).elements()).toEqual([]);
  expect(await accessibilityFaults()).toEqual([]);
});
