/*
 * Renders purchase cards in a browser and checks what a person can see and press. The purchases
 * are specimens, picked by name or altered first, while `approve` and `send` are mocks that tell
 * whether a confirmation or a request for a new offer went out. The cases cover the owner's
 * confirmation, a price that runs out, the provider's page, states that take no confirmation,
 * content that can't be read, and what other viewers get to see.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { approvalCards } from "@/renderer/cards/approval/approval-cards";
import { cardOf, SAMPLE_SCENE, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { purchase } from "@/stand-ins/service/cards/specimens/purchase";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";

/**
 * Matches the whole name, so that a button whose label merely contains these words isn't taken for
 * it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Shared between tests, which is why `showPurchase` clears its calls first. The answer
 * "purchasing" stays, since `mockClear` leaves the implementation alone.
 */
const approve = vi.fn(async (..._: unknown[]) => "purchasing");
/**
 * The least that the last argument of `approve` has to hold; its other fields are left open.
 */
const READ = expect.objectContaining({ messageId: "message" });
const unfinished = createUnfinished(undefined, new AbortController().signal);
const cards = [approvalCards({ approve, saveEmail: async () => {} }, unfinished)];

async function showPurchase(name: string, context: Partial<ToolCardContext> = {}) {
  approve.mockClear();
  await renderScreen(<main>{specimenCard(cards, "purchase", name, context)}</main>);
}

test("a purchase is confirmed once, by its owner", async () => {
  await showPurchase("open");
  await button("Review").click();
  expect(await accessibilityFaults()).toEqual([]);
  // Two quick presses have to end in one call, which the comparison with the whole list of calls
  // proves.
  await button("Confirm purchase").dblClick();
  await expect.element(page.getByText("Purchasing")).toBeVisible();
  expect(approve.mock.calls).toEqual([["thread", expect.any(String), { purchase: true }, READ]]);
});

test("the card that pays is shown as its brand looks", async () => {
  // Both parts are simple functions instead of pictures. The text from `Card` shows which brand
  // has reached it.
  const checkoutArt = {
    Engraving: () => null,
    Card: ({ brand }: { brand: string }) => `Picture of ${brand}`,
  };
  const decorated = [approvalCards({ approve, saveEmail: async () => {}, checkoutArt }, unfinished)];
  await renderScreen(<main>{specimenCard(decorated, "purchase", "open")}</main>);
  await button("Review").click();
  await expect.element(page.getByText("Picture of Visa")).toBeVisible();
});

test("a refused purchase says that nothing was charged", async () => {
  // A bounded price is the most that may be charged, hence "Up to" and a button that says "Allow
  // purchase" instead of "Confirm purchase".
  await showPurchase("bounded");
  await button("Review").click();
  await expect.element(page.getByText("Up to €129")).toBeVisible();
  approve.mockRejectedValueOnce(new Error("Passkeys unavailable"));
  await button("Allow purchase").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Nothing was charged");
});

test("an offer that runs out on the screen can only be asked for again", async () => {
  const send = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  onTestFinished(() => void vi.useRealTimers());
  // Only the date and timeouts are faked, so that whatever else the page waits for keeps running.
  // The clock starts at the scene's own time, when the specimen has 20 seconds left.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"], now: SAMPLE_SCENE.now });
  await showPurchase("expires soon", { send });
  await expect.element(page.getByText("Price held for 20 sec")).toBeVisible();
  await button("Review").click();
  await expect.element(button("Confirm purchase")).toBeVisible();
  await vi.advanceTimersByTimeAsync(20_000);
  await expect.element(button("Confirm purchase")).not.toBeInTheDocument();
  // The rest runs on real timers, yet the offer has to stay expired. So the faked time is noted,
  // and with real timers back `setSystemTime` fixes only the date; otherwise the deadline would be
  // compared with the actual date.
  const ranOutAt = Date.now();
  vi.useRealTimers();
  vi.setSystemTime(ranOutAt);

  // The card and the dialog each have an "Update offer" button, so one has to be picked. The first
  // request resolves to false, which shows the alert and leaves the button for another try; the
  // second resolves to true, and the button goes.
  await button("Update offer").last().click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("wasn’t sent");
  await button("Update offer").last().click();
  await expect.element(page.getByText("Previous price · Updated offer requested").first()).toBeVisible();
  await expect.element(button("Update offer")).not.toBeInTheDocument();
  expect(send).toHaveBeenCalledTimes(2);
  expect(approve).not.toHaveBeenCalled();
});

test("the provider's own page opens for the owner, who has nothing else to confirm", async () => {
  // The mock keeps a real page from opening. Comparing the full call also requires a new tab that
  // gets no opener and no referrer.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await showPurchase("with provider");
  await button("Approve in Paylane").click();
  expect(open.mock.calls).toEqual([["https://paylane.example/approve", "_blank", "noopener,noreferrer"]]);
  open.mockRestore();
});

// Each row names a specimen, the button that opens its dialog, and a text that the dialog has to
// show.
test.for([
  ["waiting", "Review", /^Approved until /],
  ["delayed", "Review", "Taking longer than usual"],
  ["purchased", "Receipt", "Purchased"],
  ["revoked", "Review", "Approval withdrawn"],
  ["unknown", "Review", "It isn’t clear whether this was purchased"],
  ["of someone else", "Review", "Ready to buy"],
] as const)(
  "a purchase that is %s shows where it stands, and takes no confirmation",
  async ([name, opener, text]) => {
    await showPurchase(name);
    await button(opener).click();
    await expect.element(page.getByRole("dialog").getByText(text).last()).toBeVisible();
    // `elements()` looks once without waiting, so the text above has to be visible first. Both
    // labels are looked for, as the one that confirms depends on the kind of purchase.
    expect(button("Confirm purchase").or(button("Allow purchase")).elements()).toEqual([]);
  },
);

// Each row spoils something that the request schema requires. The request then doesn't read as a
// whole, which leaves the card without summary, dialog or buttons.
test.for([
  ["no known currency", { content: { purchase: { price: { amount_minor: 1, currency: "€€" } } } }],
  ["a price below nothing", { content: { purchase: { price: { amount_minor: -1, currency: "EUR" } } } }],
  ["no owner", { content: { owner_id: 7 } }],
  ["nothing that reads", { content: ["purchase"] }],
] as const)("a purchase with %s can't be confirmed", async ([, { content }]) => {
  const ready = purchase(SAMPLE_SCENE).open as ToolSpecimen & { content: { purchase: object } };
  // A changed purchase is laid over the good one, so that only its price is at fault and not a
  // missing title. An array replaces the content entirely, because spreading it into the object
  // would leave the good fields in place.
  const changed =
    "purchase" in content ? { purchase: { ...ready.content.purchase, ...content.purchase } } : content;
  const specimen = { ...ready, content: Array.isArray(changed) ? changed : { ...ready.content, ...changed } };
  await renderScreen(<main>{cardOf(cards, specimenStates(specimen))}</main>);
  await expect.element(page.getByRole("status")).toBeVisible();
  expect(page.getByRole("button").elements()).toEqual([]);
});

test("others read what was bought and for how much, but not how it was paid and where it goes", async () => {
  const given = purchase(SAMPLE_SCENE).purchased as ToolSpecimen & { content: object };
  // The viewer stays the same and the owner changes, which makes `isOwn` false.
  const specimen = { ...given, content: { ...given.content, owner_id: SAMPLE_SCENE.other.id } };
  await renderScreen(<main>{cardOf(cards, specimenStates(specimen))}</main>);
  await expect.element(page.getByRole("status")).toHaveTextContent(/^Purchased$/);
  await button("Receipt").click();
  const dialog = page.getByRole("dialog");
  await expect.element(dialog).toHaveTextContent("€129");
  await expect.element(dialog).not.toHaveTextContent(/Visa|4242|Everyday card|robin@example.com|Thursday/);
});

test("a provider's page that is no web page isn't offered", async () => {
  const given = purchase(SAMPLE_SCENE)["with provider"] as ToolSpecimen;
  // Only the link is changed; the rest of the state still describes a provider that waits for
  // approval.
  const state = { ...(given.decision?.purchase_state as object), link_approval_url: "javascript:alert(1)" };
  const specimen = { ...given, decision: given.decision && { ...given.decision, purchase_state: state } };
  await renderScreen(<main>{cardOf(cards, specimenStates(specimen))}</main>);
  // Waiting for "Review" comes first, since the other button is also absent before the card has
  // loaded.
  await expect.element(button("Review")).toBeVisible();
  await expect.element(button("Approve in Paylane")).not.toBeInTheDocument();
});
