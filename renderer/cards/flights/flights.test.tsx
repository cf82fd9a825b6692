/*
 * Drives the flight cards in a browser page through choosing a flight, paying for a reservation,
 * and data that changes between reading and pressing. Tests on ready examples go through
 * `specimenCard`, while those that change a price or status define a `draw` function and rerender
 * its result with new content. `payment` builds a checkout card on a mocked host, so that a test
 * can delay or refuse an address and inspect each reserved page. `comeBack` imitates the return to
 * the window, after which the card may ask the assistant about a payment. `SEGMENT` is the valid
 * flight on which the handmade contents are built.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { cardOf, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { flightCheckoutCards, flightOptionCards } from "./flight-cards";
import { cruiseOf } from "./route-line";

const button = (name: string | RegExp) => page.getByRole("button", { name });
/**
 * The pattern is anchored at the start, so "Classic" finds the option itself and not the button
 * named "Flight details · Classic".
 */
const option = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}`) });

async function showOptions(name: string, context: Partial<ToolCardContext> = {}) {
  await renderScreen(<main>{specimenCard([flightOptionCards()], "flights", name, context)}</main>);
}

test("one of a trip's flights is chosen, until the message about it is refused", async () => {
  // Kept pending, so that the card can be checked while its message is still on the way; the test
  // settles it with false further down.
  const sending = Promise.withResolvers<boolean>();
  const send = vi.fn(() => sending.promise);
  await showOptions("to choose", { send });
  await expect.element(option("Classic")).toBeVisible();
  // What they share is said once.
  expect(page.getByText(/^10:35\sAM$/).elements()).toHaveLength(1);
  expect(await accessibilityFaults()).toEqual([]);

  await option("Classic").dblClick();
  // The other option goes as soon as one is pressed, before `send` has settled. The chosen one
  // stays, pressed and disabled, which is why the second click of the double click sends nothing.
  await expect.element(button(/^Light/)).not.toBeInTheDocument();
  await expect.element(page.getByRole("button", { pressed: true })).toBeDisabled();
  expect(send).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/^Choose this flight\nClassic · LIS → JFK .+ 10:35\sAM · 1 adult · €412\.50$/),
    { messageId: "message", cardId: "classic", preview: "Classic · €412.50" },
  );
  // False means that the message wasn't sent, so the choice is taken back and the other option can
  // be pressed again.
  sending.resolve(false);
  await expect.element(option("Light")).toBeEnabled();
});

test("a flight is chosen as it was read, and for its price", async () => {
  // Registered before the clock is replaced, so the real one returns even if an expectation below
  // fails.
  onTestFinished(() => void vi.useRealTimers());
  // Only `performance` is replaced. The other timers stay real, because the polling expectations
  // need them to go on.
  vi.useFakeTimers({ toFake: ["performance"] });
  const send = vi.fn(async () => true);
  const cards = [flightOptionCards()];
  const draw = (total: number) => {
    const flight = (title: string) => ({ id: title, title, journeys: [{ segments: [SEGMENT] }] });
    // Only Classic has a price, so a new total changes that option and leaves Light as it was.
    const options = [flight("Light"), { ...flight("Classic"), price: { total, currency: "EUR" } }];
    const states = specimenStates({ tool: "search_flights", content: { options } });
    return <main>{cardOf(cards, states, { send })}</main>;
  };
  const { rerender } = await renderScreen(draw(400));
  await expect.element(option("Classic")).toBeVisible();
  await rerender(draw(900));
  await option("Classic").dblClick();
  // The alert puts the price that was read before the one that holds now, and the press counts as
  // no choice. Both clicks of the double click land before the new price can have been read, so
  // neither may send.
  await expect.element(page.getByRole("alert")).toHaveTextContent("€400€900");
  expect(send).not.toHaveBeenCalled();

  // The details are read anew.
  await rerender(draw(950));
  // Opening the details shows €950, which then is the price agreed to. The message therefore ends
  // in €950, and the earlier alert is gone.
  await button("Flight details · Classic").click();
  await button("Choose this flight").click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/€950$/), expect.anything());
  expect(page.getByRole("alert").elements()).toEqual([]);
  await expect.element(option("Light")).not.toBeInTheDocument();
  // The price is part of the request, so a choice made at €950 doesn't count for the same flight
  // at €990, and both options are open again.
  await rerender(draw(990));
  await expect.element(option("Light")).toBeEnabled();
  await expect.element(option("Classic")).toBeEnabled();
});

test("flights of different trips are chosen one by one, from their details, and each once", async () => {
  const send = vi.fn(async () => true);
  await showOptions("different trips", { send });
  // A chosen ticket stays in the list, so position 1 is still the second ticket after the first
  // has been chosen.
  for (const ticket of [0, 1]) {
    await button(/TAP Air Portugal/)
      .nth(ticket)
      .click();
    await expect.element(page.getByRole("dialog")).toBeVisible();
    expect(await accessibilityFaults()).toEqual([]);
    await button("Choose this flight").click();
    // The dialog has to be gone before the next round, which presses a ticket on the card beneath
    // it.
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  }
  // The second argument of `send` names the card that was chosen. The order is checked too: one
  // message for each ticket, in the order of the presses.
  expect(send.mock.calls.map(([, quote]: unknown[]) => quote)).toMatchObject([
    { cardId: "there" },
    { cardId: "and-back" },
  ]);
  // By now both tickets bear the mark of a choice, hence the first of them. Its details still
  // open, but offer no second choice.
  await button(/TAP Air Portugal.*Your choice/)
    .first()
    .click();
  await expect.element(page.getByRole("dialog").getByText("Your choice")).toBeVisible();
  expect(button("Choose this flight").elements()).toEqual([]);
});

test("who can't write looks at flights without choosing", async () => {
  await showOptions("to choose", { canSend: false });
  await expect.element(option("Light")).toBeDisabled();
  // Reading needs no right to write: the details open as usual, and only the button that would
  // send is disabled.
  await button("Flight details · Light").click();
  await expect.element(button("Choose this flight")).toBeDisabled();
});

test.each([
  ["LHRJFK", 8, 1],
  ["CDGJFK", 7, 5],
])("the plane of %s takes %d seconds, of which %d have passed", (seed, cycleSeconds, startSeconds) => {
  // These are fixed results of the hash in `cruiseOf`. A change to its multiplier, modulus or
  // shifts shows up here, as would a seed that no longer gives the same numbers each time.
  expect(cruiseOf(seed)).toEqual({ cycleSeconds, startSeconds });
});

function payment() {
  const session = new AbortController();
  // One entry for each reserved page, in the order of the presses, so `pages[1]` belongs to the
  // second attempt.
  const pages: { open: ReturnType<typeof vi.fn>; close: ReturnType<typeof vi.fn> }[] = [];
  const sessionPage = vi.fn(async (id: string) => `https://service.example/flight-checkout/session/${id}`);
  const reservePage = () => {
    // `open` returns true, which the payment code takes as a page that has opened and whose return
    // is to be awaited. A test of the opposite case looks at `close`.
    const reserved = { open: vi.fn(() => true), close: vi.fn() };
    pages.push(reserved);
    return reserved;
  };
  const cards = [flightCheckoutCards({ sessionPage, reservePage, signal: session.signal })];
  return { cards, pages, sessionPage };
}

function comeBack() {
  // The order matters: the window has to lose focus before regaining it can count as a return.
  window.dispatchEvent(new Event("blur"));
  window.dispatchEvent(new Event("focus"));
}

test("the assistant is asked once about a payment, when the person is back from its page", async () => {
  const { cards, pages } = payment();
  // The first message is refused and later ones are sent, which gives one failed and one
  // successful request about the same payment.
  const send = vi.fn(async () => true).mockResolvedValueOnce(false);
  await renderScreen(<main>{specimenCard(cards, "flights", "booking to pay", { send })}</main>);
  await button("Review and pay").dblClick();
  await expect.poll(() => pages.flatMap(({ open }) => open.mock.calls)).toHaveLength(1);
  // The double click reserved a single page, and the button is enabled again once that page has
  // opened. Opening alone asks nothing of the assistant.
  expect(pages).toHaveLength(1);
  await expect.element(button("Review and pay")).toBeEnabled();
  expect(send).not.toHaveBeenCalled();

  // A message that wasn't sent is sent after the next return.
  comeBack();
  await expect.poll(() => send).toHaveBeenCalledTimes(1);
  // Comes back anew at each poll, because the refusal is handled asynchronously and a return that
  // is too early finds nothing to ask yet. Once the second message has been sent, further returns
  // add none.
  const sendAfterReturn = () => {
    comeBack();
    return send;
  };
  await expect.poll(sendAfterReturn).toHaveBeenCalledTimes(2);
  expect(send).toHaveBeenLastCalledWith(expect.stringContaining("Lisbon to New York"), expect.anything());
  comeBack();
  // Something that must not happen can't be polled for, so the test leaves 50 ms in which a third
  // message would show up.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(send).toHaveBeenCalledTimes(2);
});

test("nobody asks about a payment of which the card tells", async () => {
  const { cards, pages } = payment();
  const send = vi.fn(async () => true);
  const draw = (status: string) => {
    const flight = (title: string) => ({ title, journeys: [{ segments: [SEGMENT] }] });
    const reservations = [
      { id: `fc_${"0a".repeat(16)}`, status, flight: flight("There") },
      { id: `fc_${"0b".repeat(16)}`, status: "ready", flight: flight("Back") },
    ];
    const states = specimenStates({ tool: "list_flight_bookings", content: { reservations } });
    return cardOf(cards, states, { send });
  };
  const { rerender } = await renderScreen(draw("ready"));
  // Waits for each page to open before the next press, since only one payment page is opened at a
  // time.
  for (const each of [0, 1]) {
    await button("Review and pay").nth(each).click();
    await expect.poll(() => pages[each]?.open).toHaveBeenCalledOnce();
  }
  // Both payments are awaited, but the first is now confirmed and is settled without a message.
  // The return then leads to a single request, about the flight back.
  await rerender(draw("confirmed"));
  comeBack();
  await expect.poll(() => send).toHaveBeenCalled();
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("Back"), expect.anything());
});

test("a payment page that doesn't come says so, until it does", async () => {
  const { cards, pages, sessionPage } = payment();
  // Only the first address fails. The next press gets the usual one from the mock.
  sessionPage.mockRejectedValueOnce(new Error("The checkout page is not on the API origin"));
  await renderScreen(<main>{specimenCard(cards, "flights", "booking to pay")}</main>);
  await button("Review and pay").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("didn’t open");
  // The page was reserved within the click, before the address was known, so a failure has to
  // close it again or it would stay behind empty.
  expect(pages[0]?.close).toHaveBeenCalledOnce();
  expect(pages[0]?.open).not.toHaveBeenCalled();
  await button("Review and pay").click();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  // The second attempt reserves a page of its own and doesn't reuse the closed one.
  expect(pages[1]?.open).toHaveBeenCalledOnce();
});

test.each([
  ["was paid", { status: "confirmed" }, "", false],
  ["became dearer", { price: { total: 900, currency: "EUR" } }, "€900", false],
  ["became dearer out of sight", { price: { total: 900, currency: "EUR" } }, "didn’t open", true],
])(
  "no page opens for a reservation that %s while its address was on the way",
  async (_, change, notice, isLeft) => {
    const { cards, pages, sessionPage } = payment();
    // Holds the address back until the reservation has changed, which is the moment the test is
    // about.
    const address = Promise.withResolvers<string>();
    sessionPage.mockReturnValueOnce(address.promise);
    const id = `fc_${"0a".repeat(16)}`;
    const draw = (changed: object = {}) => {
      const flight = { title: "There", journeys: [{ segments: [SEGMENT] }] };
      const content = { reservations: [{ id, status: "ready", flight, ...changed }] };
      return cardOf(cards, specimenStates({ tool: "get_flight_booking", content }));
    };
    const { rerender } = await renderScreen(draw());
    // With `isLeft`, payment is started from the details, which are closed again before the
    // address arrives.
    if (isLeft) await button(/LIS/).click();
    await button("Review and pay").last().click();
    await rerender(draw(change));
    if (isLeft) await userEvent.keyboard("{Escape}");
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    // The card compares the terms only now, with the page already reserved, so it has to close
    // that page instead of opening it.
    address.resolve("https://service.example/");
    await expect.poll(() => pages[0]?.close).toHaveBeenCalledOnce();
    expect(pages[0]?.open).not.toHaveBeenCalled();
    // Read afresh at each poll. The whole list is compared, so an additional alert would fail the
    // test as well.
    const alerts = () =>
      page
        .getByRole("alert")
        .elements()
        .map(({ textContent }) => textContent);
    await expect.poll(alerts).toEqual(notice ? [expect.stringContaining(notice)] : []);
  },
);

test("what has changed in a reservation is told once, also under a request that wasn’t sent", async () => {
  const { cards, pages } = payment();
  const draw = (total: number) => {
    const flight = { title: "There", journeys: [{ segments: [SEGMENT] }] };
    const reservation = { id: `fc_${"0a".repeat(16)}`, status: "ready", flight };
    const content = { reservations: [{ ...reservation, price: { total, currency: "EUR" } }] };
    // Each request to the assistant is refused, which brings up the "went wrong" alert further
    // down.
    const context = { send: async () => false };
    return cardOf(cards, specimenStates({ tool: "get_flight_booking", content }), context);
  };
  const { rerender } = await renderScreen(draw(400));
  await expect.element(button("Review and pay")).toBeVisible();
  await rerender(draw(900));
  await button("Review and pay").click();
  // The press was made on €400, so it only reports the change and reserves no page that opens.
  await expect.element(page.getByRole("alert")).toHaveTextContent("€400€900");
  await button(/LIS/).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("button", { name: "Check again" }).click();
  await expect.element(sheet.getByRole("alert")).toHaveTextContent("went wrong");
  // The next change is told from €900, the price last reported, and not from the €400 of the
  // beginning. It also takes the place of the alert about the refused request.
  await rerender(draw(950));
  await sheet.getByRole("button", { name: "Review and pay" }).click();
  await expect.element(sheet.getByRole("alert")).toHaveTextContent("€900€950");
  // A second press at once hasn't seen it.
  await new Promise((resolve) => setTimeout(resolve, DOUBLE_PRESS_MS));
  await sheet.getByRole("button", { name: "Review and pay" }).click();
  // The first entry in `pages` is the one that opens: the two presses that reported a change had
  // reserved none.
  await expect.poll(() => pages[0]?.open).toHaveBeenCalledOnce();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(page.getByRole("alert").elements()).toEqual([]);
});

/**
 * A valid flight of 7 hours 55 minutes: it leaves at 09:35 UTC and lands at 17:30 UTC. The
 * airline's name is also that of a property which plain JavaScript objects inherit, so a careless
 * lookup by name would find something. Tests further up can use it because their bodies run after
 * the module has been evaluated.
 */
const SEGMENT = {
  origin: "LIS",
  destination: "JFK",
  departs_at: "2026-09-12T10:35:00+01:00",
  arrives_at: "2026-09-12T13:30:00-04:00",
  airline: "constructor",
  name: "TP 209",
};

test.each([
  ["a time without its offset", { departs_at: "2026-09-12T10:35:00" }],
  ["a day that doesn't exist", { departs_at: "2026-02-30T10:35:00+01:00" }],
  ["a made-up time zone", { departs_at: "2026-09-12T10:35:00[Mars/Base]" }],
  ["no airport", { destination: null }],
])("%s costs only the flight that has it", async (_, fault) => {
  const flight = (id: string, segment: object) => ({ id, title: id, journeys: [{ segments: [segment] }] });
  // The list holds a flight with one fault, an entry that is null, and a flight that is sound
  // apart from its unknown currency and an address that is no web page.
  const options = [
    flight("Broken", { ...SEGMENT, ...fault }),
    null,
    {
      ...flight("<b>Fine</b>", SEGMENT),
      price: { total: 1, currency: "Doubloons" },
      source_url: "javascript:alert(1)",
    },
  ];
  const states = specimenStates({ tool: "search_flights", content: { options } });
  await renderScreen(<main>{cardOf([flightOptionCards()], states)}</main>);
  // The click needs exactly one match. It would fail if the broken flight were drawn too, or if it
  // had taken the sound one with it.
  await button(/constructor/).click();
  await expect.element(page.getByText("Price unknown").last()).toBeVisible();
  // The `javascript:` address must not become a link, though the flight that carries it is shown.
  expect(page.getByRole("link").elements()).toEqual([]);
});
