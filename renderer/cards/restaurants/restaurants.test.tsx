/*
 * Runs the restaurant cards in a browser against sample results, from the tile through the sheet
 * to the request that is sent. The first and last tests show specimens as they are; the three
 * between them rewrite a specimen's content and draw it again, to see what the card and an open
 * sheet do when the item changes. The send function in the context stands at the far end, so the
 * tests check when it is called and with what text.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import {
  cardOf,
  createSampleChat,
  SAMPLE_SCENE,
  specimenCard,
  specimenStates,
} from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import {
  type MessagePins,
  MessagePinsProvider,
  PinnedThreadContext,
} from "@/renderer/transcript/pins/message-pins";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { restaurantCards } from "./restaurant-cards";

const card = page.getByRole("button", { name: "Casa Mira" });
const sheet = page.getByRole("dialog");
/**
 * Knows the pin under the restaurant's bare id, not under the longer id with a table that a
 * request quotes.
 */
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
  // Keeps the promises open, so the test decides when a send ends and how.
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
  // There are tables on another day too.
  const choose = sheet.getByRole("button", { name: /^Choose .+ · 7:30/ });
  // The second press falls while the first send is still open and must not send again.
  await choose.dblClick();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("7:30"), {
    messageId: "message",
    cardId: expect.stringMatching(/^restaurant-casa-mira:table-1-1930$/),
    preview: "Casa Mira",
  });
  // It wasn't sent, and can be tried again.
  sends[0]?.resolve(false);
  // A send that resolves to false leaves the button in place, so this press makes the second entry
  // in sends.
  await choose.click();
  sends[1]?.resolve(true);
  await expect.element(sheet).not.toBeInTheDocument();
  await expect.element(card).toHaveTextContent(/7:30.*Your choice/);
  await card.click();
  await expect.element(sheet).toHaveTextContent("Your choice");
  expect(choose.elements()).toEqual([]);
  // Another time can be looked at, but closing the sheet must bring the card back to 7:30, as the
  // table asked for goes before the pick.
  await sheet.getByRole("button", { name: "8:15" }).first().click();
  await expect.element(sheet.getByRole("button", { name: /^Choose .+ · 8:15/ })).toBeEnabled();
  await userEvent.keyboard("{Escape}");
  await expect.element(card).toHaveTextContent(/7:30.*Your choice/);
  // The menu goes by the item's id, which the choice didn't change, so the pin is still found.
  await card.click({ button: "right" });
  await expect.element(page.getByRole("menuitem", { name: "Unpin" })).toBeVisible();
});

/** The card as the assistant can write it anew. */
function rewritable(name: string, send: ToolCardContext["send"]) {
  const specimen = SPECIMENS.restaurants?.(SAMPLE_SCENE)[name] as ToolSpecimen;
  const content = specimen.content as Readonly<{ slots?: readonly Readonly<{ slot_ref: string }>[] }>;
  const chat = createSampleChat();
  // The id and the chat stay the same from one draw to the next, so a rerender is the same call
  // with new content. A field given as undefined hides the specimen's own.
  const draw = (fields: object) => {
    const states = specimenStates({ ...specimen, id: "tool", content: { ...content, ...fields } });
    return <main>{cardOf([restaurantCards], states, { send }, chat)}</main>;
  };
  return { slots: content.slots ?? [], draw, chat };
}

test("a table that is gone becomes no other one", async () => {
  const { slots, draw } = rewritable("tables", async () => true);
  const { rerender } = await renderScreen(draw({}));
  await card.click();
  // The last 7:30 is table-2-1930 on the other day, the one taken away below.
  await sheet.getByRole("button", { name: "7:30" }).last().click();
  const next = sheet.getByRole("button", { name: /^(Choose|Check|Book)/ });
  // First that one table goes, then all of them. In the first round the other 7:30 is still there,
  // and must not slip into its place.
  for (const left of [slots.filter(({ slot_ref }) => slot_ref !== "table-2-1930"), []]) {
    await rerender(draw({ slots: left }));
    await expect.element(next).toBeDisabled();
    await expect.element(next).toHaveTextContent("7:30");
    await expect.element(sheet).toHaveTextContent("This has changed since you read it.");
  }
  // The pick outlives the gap: with the table back it can be asked for again.
  await rerender(draw({}));
  await expect.element(next).toBeEnabled();

  // A later opening begins anew, and goes on with the table that the service holds by then.
  await rerender(draw({ slots: slots.slice(0, 1) }));
  await expect.element(next).toBeDisabled();
  await userEvent.keyboard("{Escape}");
  await card.click();
  await expect.element(next).toBeEnabled();
  // The item's id now comes from the checkout instead of the restaurant, and the open sheet must
  // follow it, which it can because a lone item is given no identity.
  await rerender(draw({ slots: [], checkout_id: "held", status: "ready" }));
  await expect.element(next).toHaveTextContent("Book this table");
  await expect.element(next).toBeEnabled();
});

test("a table is asked for with as many as it is for, where only the table says so", async () => {
  const send = vi.fn(async () => true);
  const { slots, draw } = rewritable("tables", send);
  const [table, smaller] = [3, 2].map((party_size) => ({ ...slots[0], party_size }));
  // The item names no party size, so the slot's own is what has to show.
  const { rerender } = await renderScreen(draw({ party_size: undefined, slots: [table] }));
  await card.click();
  await expect.element(sheet).toHaveTextContent(" · Party of 3");
  await rerender(draw({ party_size: undefined, slots: [smaller] }));
  await sheet.getByRole("button", { pressed: true }).click();
  await sheet.getByRole("button", { name: /^Choose/ }).click();
  // The change from 3 to 2 is listed for the viewer, and the press that met it sends nothing.
  await expect.element(sheet.getByRole("listitem").first()).toHaveTextContent("Party of 3Party of 2");
  expect(send).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  await rerender(draw({ party_size: undefined, slots: [table] }));
  await card.click();
  await sheet.getByRole("button", { name: /^Choose/ }).click();
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/\nCasa Mira · Party of 3$/),
    expect.anything(),
  );
  await expect.element(card).toHaveTextContent(/Party of 3.*Your choice/);
});

test("a table is booked as it was read, and not before", async () => {
  onTestFinished(() => void vi.useRealTimers());
  // Only performance is faked, so that clock stands still until it is moved on by hand, while
  // ordinary timers run.
  vi.useFakeTimers({ toFake: ["performance"] });
  const send = vi.fn(async () => true);
  const { draw, chat } = rewritable("with a deposit", send);
  const { rerender } = await renderScreen(draw({}));
  await expect.element(card).toHaveTextContent("Needs you");
  await card.click();
  // In minor units: 25000 now is €250, and the whole of 30000 is the €300 that the request names
  // as the cap.
  const payment = { amount_minor: 30_000, charge_now_minor: 25_000, currency: "EUR" };
  await rerender(draw({ payment }));
  const book = sheet.getByRole("button", { name: "Book this table" });
  await book.click();
  // The sheet was opened at €25.50, so the first press shows the new sum beside the old one and
  // sends nothing.
  await expect.element(sheet.getByRole("listitem").first()).toHaveTextContent("€25.50€250");
  expect(send).not.toHaveBeenCalled();
  // Moves the clock on by 500 ms before the second press, which is the one that sends.
  vi.advanceTimersByTime(500);
  await book.click();
  const request = /^Please book this table\.\nCasa Mira · .+ · Party of 4 · €250 · Up to €300$/;
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(request), expect.anything());
  await expect.element(card).toHaveTextContent("Pending");
  // A further entry in the chat ends the waiting, and the booking needs the viewer again.
  chat.add({});
  await expect.element(card).toHaveTextContent("Needs you");
  vi.advanceTimersByTime(500);
  await card.click();
  await book.click();
  await expect.element(card).toHaveTextContent("Pending");
  // New terms end the waiting too: now 30000 of 30000 is charged, where 25000 was agreed to.
  await rerender(draw({ payment: { ...payment, charge_now_minor: 30_000 } }));
  await expect.element(card).toHaveTextContent("Needs you");
});

test("a booking says its terms, until it is cancelled", async () => {
  const { unmount } = await show("with a deposit");
  await card.click();
  await expect.element(sheet).toHaveTextContent("Deposit today€25.50");
  await expect.element(sheet).toHaveTextContent("Up to €100");
  await expect.element(sheet.getByRole("link", { name: "terms" })).toBeVisible();
  // The locators look through the whole page, so the first card has to go before the next is
  // shown.
  await unmount();

  const send = vi.fn(async () => true);
  const { unmount: leave } = await show("confirmed", { send });
  await card.click();
  // The host lets the page itself go nowhere.
  await expect.element(sheet.getByRole("link", { name: "Call" })).toBeVisible();
  // Finds links that would open in the page itself.
  expect(document.querySelectorAll("a[href]:not([target=_blank])")).toHaveLength(0);
  const question = page.getByRole("alertdialog");
  // Not now comes first, so the check inside the second round also proves that this answer sent
  // nothing.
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
  // The consent is left out for a cancelled booking, and its link to the terms with it.
  expect(sheet.getByRole("link", { name: "terms" }).elements()).toEqual([]);
  expect(await accessibilityFaults()).toEqual([]);
});
