/*
 * Drives the hotel and booking cards in a browser page by role and visible name, and checks what
 * reaches the functions that send, pin and share. The cards come from specimens or from raw tool
 * content, so reading the result is tested along with drawing it. Drawing again with other content
 * plays a changed result, and messages added to a sample chat play the assistant's answers.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import {
  cardOf,
  createSampleChat,
  specimenCard,
  specimenStates,
} from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import {
  type MessagePins,
  MessagePinsProvider,
  PinnedThreadContext,
} from "@/renderer/transcript/pins/message-pins";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { hotelCards, hotelReservationCards } from "./hotel-cards";

/**
 * These are locators and not elements. They search anew at each use, so they can be made before
 * anything is drawn and stay good after a redraw.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name });
const dialog = page.getByRole("dialog");
const rate = (name: string | RegExp) => page.getByRole("radio", { name });

/**
 * The empty `reply` is there because the request button is disabled without one. The spread comes
 * after it, so a test can take it away again.
 */
async function openHotel(name: string, context: Partial<ToolCardContext> = {}) {
  await renderScreen(<main>{specimenCard([hotelCards], "hotels", name, { reply() {}, ...context })}</main>);
  await button(/Casa do Rio/).click();
}

test("a hotel's rate reaches the assistant as the choice that it is, once", async () => {
  const send = vi.fn(async () => true);
  await openHotel("rooms", { send });
  await expect.element(button("Choose this hotel")).toBeVisible();
  await rate(/€606\.50/).click();
  expect(await accessibilityFaults()).toEqual([]);
  // The second click lands before the dialog has gone, and must not send the choice again.
  await button("Continue with this room").dblClick();
  await expect.element(dialog).not.toBeInTheDocument();
  // The card id joins the hotel's id and the rate's with a colon, so the quote names the room and
  // not just the hotel.
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/river view.+\n.+ · 2 adults, 1 child, 1 room · .+ · €606\.50$/),
    {
      messageId: "message",
      cardId: "hotel-casa-do-rio:double-flexible",
      preview: "Casa do Rio · Double room with river view · €606.50",
    },
  );

  // Other people may need another room.
  await button(/Casa do Rio.*Your choice/).click();
  await expect.element(dialog.getByText("Your choice")).toBeVisible();
  // The mark takes the place of the button for the room that was chosen. Another rate brings a
  // button back, and returning to the first brings back the mark.
  expect(button("Choose this hotel").elements()).toEqual([]);
  await rate(/€522/).click();
  await expect.element(button("Continue with this room")).toBeEnabled();
  await rate(/€606\.50/).click();
  await expect.element(dialog.getByText("Your choice")).toBeVisible();
});

test("a room is chosen as it was read and for its price, and none in place of one that is gone", async () => {
  // Registered before the clock is faked, so real time returns even if the test fails halfway.
  onTestFinished(() => void vi.useRealTimers());
  // Only `performance` is faked. Real timeouts go on, so `expect.element` can still retry, while
  // the measured time stands still until the test moves it.
  vi.useFakeTimers({ toFake: ["performance"] });
  const send = vi.fn(async () => true);
  // `list` alters the ids of the rooms but not their names, as a second list of the same rooms
  // might.
  const draw = (prices: Readonly<Record<string, number>>, list = "") => {
    const rooms = Object.entries(prices).map(([name, total]) => ({
      id: name + list,
      name,
      price: { total, currency: "EUR" },
    }));
    const stay = { check_in: "2027-01-20", check_out: "2027-01-23", adults: 2 };
    // Two lines, of which the request should quote just the first.
    const cancellation_policy = "Free until the day before.\nLater you pay for the first night.";
    const options = [{ id: "hotel", name: "Casa do Rio", stay, rooms, cancellation_policy }];
    const states = specimenStates({ tool: "get_hotel_rooms", content: { options } });
    return <main>{cardOf([hotelCards], states, { send, reply() {} })}</main>;
  };
  const { rerender } = await renderScreen(draw({ Attic: 420, Balcony: 500 }));
  const notice = page.getByRole("alert");
  await button(/Casa do Rio/).click();
  await rate(/€500/).click();
  // The selected Balcony disappears while the dialog is open. The notice has to name it with its
  // old price, and the button stays disabled rather than passing to the Attic that is left.
  await rerender(draw({ Attic: 900 }));
  await expect.element(notice).toHaveTextContent("Balcony · €500");
  await expect.element(button("Choose this hotel")).toBeDisabled();

  await rate(/€900/).click();
  await expect.element(notice).not.toBeInTheDocument();
  // The Attic cost €420 when the dialog opened and costs €900 now, so the first click only brings
  // up both prices. The second follows while the clock stands still and doesn't count as
  // agreement.
  await button("Continue with this room").dblClick();
  await expect.element(notice).toHaveTextContent("€420€900");
  expect(send).not.toHaveBeenCalled();

  // It is the same room when it comes again in another list.
  await rerender(draw({ Attic: 900, Balcony: 500 }, " again"));
  // The id has changed from "Attic" to "Attic again", so the selection can't hang on the id alone.
  await expect.element(rate(/€900/)).toBeChecked();
  // Moves the clock on by half a second, after which a press counts as an answer to the notice.
  vi.advanceTimersByTime(500);
  await button("Continue with this room").click();
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/“Attic”.+\n.+ · Free until the day before\. · €900$/),
    expect.anything(),
  );

  await button(/Casa do Rio.*Your choice/).click();
  await expect.element(rate(/€900/)).toBeChecked();
  await expect.element(dialog.getByText("Your choice")).toBeVisible();
  // The choice was made at €900. At €950 it no longer stands, and the room can be chosen again.
  await rerender(draw({ Attic: 950 }, " again"));
  await expect.element(button("Continue with this room")).toBeEnabled();
});

test("a hotel is chosen for its days, also before there are any, and again when the answer has failed", async () => {
  const chat = createSampleChat();
  // Without a month the hotel has no stay at all, only a price.
  const draw = (month?: string) => {
    const stay = month && { check_in: `2027-${month}-20`, check_out: `2027-${month}-23`, adults: 2 };
    const options = [{ id: "hotel", name: "Casa do Rio", stay, price: { total: 420, currency: "EUR" } }];
    const states = specimenStates({ tool: "search_hotels", content: { options } });
    return <main>{cardOf([hotelCards], states, { reply() {} }, chat)}</main>;
  };
  // `chosen` is declared further down, which works because this body runs only after that line.
  const choose = async () => {
    await button(/Casa do Rio/).click();
    await button("Choose this hotel").click();
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(chosen).toBeVisible();
  };
  const chosen = button(/Casa do Rio.*Your choice/);
  const { rerender } = await renderScreen(draw());
  await choose();
  await rerender(draw("01"));
  // The choice made without days doesn't carry over to a hotel that now has them.
  await expect.element(chosen).not.toBeInTheDocument();
  await choose();
  // A failed answer takes the choice back, so the same one can be made again. The answer added
  // after that one doesn't fail, and the choice stands.
  chat.add({ status: "failed" });
  await expect.element(chosen).not.toBeInTheDocument();
  await choose();
  chat.add({});
  // Other days make it another choice, so the mark goes. It returns with January, which shows that
  // the earlier choice was kept and not wiped by the redraw.
  await rerender(draw("02"));
  await expect.element(chosen).not.toBeInTheDocument();
  await rerender(draw("01"));
  await expect.element(chosen).toBeVisible();
});

test("one hotel is pinned, not all that were found with it", async () => {
  const pins = { isPinned: () => false, setPinned: vi.fn(async () => {}) };
  await renderScreen(
    <MessagePinsProvider value={pins as Partial<MessagePins> as MessagePins}>
      <PinnedThreadContext value="thread">
        {specimenCard([hotelCards], "hotels", "found")}
      </PinnedThreadContext>
    </MessagePinsProvider>,
  );
  await button(/Casa do Rio/).click({ button: "right" });
  await page.getByRole("menuitem", { name: "Pin" }).click();
  // The card id is what narrows the pin to one hotel; the message id alone would cover all that
  // were found.
  const target = { kind: "message", threadId: "thread", messageId: "message", cardId: "hotel-casa-do-rio" };
  expect(pins.setPinned).toHaveBeenCalledExactlyOnceWith(target, true, "thread");
});

test("rooms that aren't known yet are asked for", async () => {
  const send = vi.fn(async () => true);
  await openHotel("found", { send });
  await button("Show me the rooms").click();
  // No room is known yet, so the quote has the hotel's plain id without a room after the colon.
  const quote = expect.objectContaining({ cardId: "hotel-casa-do-rio" });
  expect(send).toHaveBeenCalledExactlyOnceWith("Show me the rooms", quote);
});

test("the photos go round, without those that don't load", async () => {
  // Without `reply` nothing can be asked, but the photos must still turn.
  await openHotel("found", { reply: undefined });
  await expect.element(button("Show me the rooms")).toBeDisabled();
  const photo = dialog.getByRole("status");
  await expect.element(photo).toHaveTextContent("Photo 1 of 3");
  // Going back from the first photo leads to the last, and going on from there to the first again.
  await button("Previous photo").click();
  await expect.element(photo).toHaveTextContent("Photo 3 of 3");
  await button("Next photo").click();
  await expect.element(photo).toHaveTextContent("Photo 1 of 3");
  // Plays a failed load of the photo on display. It drops out, the total falls from 3 to 2, and
  // the next photo moves up to first place.
  dialog.element().querySelector("img")?.dispatchEvent(new Event("error"));
  await expect.element(photo).toHaveTextContent("Photo 1 of 2");
});

test("fees say whether the price includes them, and the ticket names the same price as its details", async () => {
  await openHotel("with fees");
  const ticket = document.querySelector("main")?.textContent;
  expect(ticket).toContain("€522Entire stay · More taxes or fees may apply.");
  // One fee for each case: on top, included and unknown. Labels and amounts run together because
  // the text of neighbouring elements is joined without spaces.
  for (const line of [
    "City taxCharged on top€24",
    "Resort feeIncluded in the price€15",
    "ParkingMay be charged on topAmount unknown",
    "Including the listed extras€522",
  ]) {
    await expect.element(dialog).toHaveTextContent(line);
  }
});

test("a booking is shared, checked again and cancelled from its details", async () => {
  const send = vi.fn(async () => true);
  // The first attempt fails and later ones succeed, so the test sees the error and then that
  // sharing still works. Both attempts count as calls.
  const share = vi.fn(async () => {}).mockRejectedValueOnce(new Error("Closed"));
  const cards = [hotelReservationCards(share)];
  const chat = createSampleChat();
  await renderScreen(<main>{specimenCard(cards, "hotels", "booking confirmed", { send }, chat)}</main>);
  await button(/Casa do Rio/).click();
  await button("Share booking").click();
  await expect.element(page.getByText("Something went wrong")).toBeVisible();
  await button("Share booking").click();
  expect(share).toHaveBeenCalledTimes(2);
  expect(share).toHaveBeenLastCalledWith(
    expect.stringMatching(
      /^Casa do Rio\nConfirmed\n.+\n.+\nBooking reference: VK-77120\nHotel’s .+: RIO-4471\n/,
    ),
  );
  expect(await accessibilityFaults()).toEqual([]);
  await button("Cancel booking").click();
  await expect.element(dialog).not.toBeInTheDocument();
  // The request ends with the first line of the policy, and the `$` makes sure that no fee or
  // refund follows for this booking.
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/canceling the booking hotel_.+\nCasa do Rio · .+ · Free until the day before$/),
    expect.objectContaining({ messageId: "message" }),
  );
  // It is asked for once, until the assistant has answered.
  await button(/Casa do Rio/).click();
  // Only the cancellation is waiting for an answer, so checking again stays enabled.
  await expect.element(button("Cancel booking")).toBeDisabled();
  await expect.element(button("Check again")).toBeEnabled();
  chat.add({});
  await expect.element(button("Cancel booking")).toBeEnabled();
});

test("a booking without a code, guests or a way to share says only what it knows", async () => {
  const cards = [hotelReservationCards(undefined)];
  await renderScreen(<main>{specimenCard(cards, "hotels", "booking without code")}</main>);
  // The ticket keeps quiet about the missing code. Only the opened details say that it is pending.
  expect(page.getByText("Still to come").elements()).toEqual([]);
  await button(/Casa do Rio/).click();
  await expect.element(dialog.getByText("Still to come")).toBeVisible();
  for (const missing of ["Travelers", "Contact"]) {
    expect(dialog.getByText(missing, { exact: true }).elements()).toEqual([]);
  }
  // There is no function to share with. The pending text appears only for a confirmed booking, so
  // the cancel button is absent because the record doesn't allow cancelling.
  expect(button(/Share|Cancel/).elements()).toEqual([]);
});

test("a hostile result costs at most its own card", async () => {
  // A name that isn't text, a stay that ends before it begins, a currency that doesn't exist and
  // an id used twice. The entry in the middle must still open, with its markup shown as plain
  // text.
  const options = [
    { id: "a", name: 7 },
    {
      id: "b",
      name: "<img src=x>",
      stars: 1e9,
      photos: ["javascript:alert(1)", 3],
      coordinates: { latitude: 900, longitude: 0 },
      price: { total: 1, currency: "€€€" },
      stay: { check_in: "2026-09-12", check_out: "2026-09-10" },
      rating: { score: "best" },
      source_url: "file:///etc/passwd",
    },
    { id: "b", name: "Twice" },
  ];
  const states = specimenStates({ tool: "search_hotels", content: { options } });
  await renderScreen(<main>{cardOf([hotelCards], states)}</main>);
  await button("<img src=x>").click();
  await expect.element(dialog).toHaveTextContent("Prices and rooms can change");
  // The absurd star count, the `file:` address and the `javascript:` photo leave no stars, links
  // or images on the page.
  expect(dialog.element().textContent).not.toContain("★");
  expect(page.getByRole("link").elements()).toEqual([]);
  expect(document.querySelectorAll("img")).toHaveLength(0);
});
