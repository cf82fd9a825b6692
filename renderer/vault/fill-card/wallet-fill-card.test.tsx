/*
 * Drives the fill card in a browser page against a sample vault and a mocked send, and checks what
 * is kept, saved, sent and shown. One helper builds the scene and returns the mocks, together with
 * a function that changes the request under the mounted card. The tests then click and type as a
 * person would. A send that succeeds stores its receipt in the continuation the card reads, so the
 * scene closes the loop that the chat would.
 */
import { type ReactNode, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cardOf, SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { onDemand } from "@/renderer/platform/on-demand";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { HoldRowContext } from "@/renderer/transcript/list/use-held-row";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { sampleField, sampleItem, sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import { askToFill, type FillRequestName } from "@/stand-ins/service/cards/specimens/wallet-fill";
import type { FillContinuation } from "./fill-card-state";
import { createWalletFillCard, type WalletFillCardServices } from "./wallet-fill-cards";

const PASSWORD = "Typed-secret-12";
const ITEM = sampleItem("item", {
  label: "Market",
  fields: [sampleField("username", { value: "robin@example.com" })],
});

const button = (name: string) => page.getByRole("button", { name, exact: true });
const password = page.getByRole("textbox", { name: /password/i });

/**
 * Send is pressed twice on purpose: tests that count the calls thereby also check that the second
 * press sends nothing more.
 */
async function resetPassword() {
  await button("Reset password instead").click();
  await button("Send").dblClick();
}

type Standing = Readonly<{
  ownerId?: string;
  wallet?: Parameters<typeof sampleWallet>;
  answer?: FillContinuation;
  /**
   * True makes a group and "open" an open chat, while "unknown" provides no people at all. The
   * card has to treat all three as shared.
   */
  isShared?: boolean | "open" | "unknown";
}>;

async function showCard(request: FillRequestName, standing: Standing = {}) {
  // Unless a test says otherwise, the viewer is the one who is asked, the chat is private and the
  // vault starts locked.
  const { ownerId = "viewer", wallet, answer, isShared = false } = standing;
  const vault = sampleWallet(...(wallet ?? [{ unlocked: false }]));
  vault.wallet.fill.mockResolvedValue({ item: ITEM, confirmationText: "Market is saved." });
  const continuation = createObservableValue(answer);
  const send = vi.fn<WalletFillCardServices["send"]>(async (_thread, _text, receipt) =>
    continuation.set({ receipt }),
  );
  const openItem = vi.fn();
  const entry = createWalletFillCard({
    wallet: onDemand(async () => vault.wallet),
    useContinuation: () => useStore(continuation),
    useOpenItem: () => openItem,
    send,
  });
  // Each hold adds an object of its own and its release deletes just that one, so the size is the
  // number of holds not yet released.
  const holds = new Set<object>();
  const hold = () => {
    const own = {};
    holds.add(own);
    return () => holds.delete(own);
  };
  const chat = { viewerId: "viewer", members: new Map(), resolvesMentions: false };
  const people = { ...chat, isGroup: isShared === true, isOpen: isShared === "open" };
  const asked = askToFill(request, "item", ownerId);
  // The change is laid over the original sample each time, so successive rewrites don't add up.
  // The call's id stays "call", which makes it the same request with new content.
  const draw = (change: object) => {
    const content = { fill_request: { ...asked.content.fill_request, ...change } };
    return (
      <Chat>
        <HoldRowContext value={hold}>
          <ThreadPeopleContext value={isShared === "unknown" ? undefined : people}>
            {cardOf([entry], specimenStates({ id: "call", ...asked, content }))}
          </ThreadPeopleContext>
        </HoldRowContext>
      </Chat>
    );
  };
  const { rerender } = await renderScreen(draw({}));
  return { ...vault, send, openItem, holds, rewrite: (change: object) => rerender(draw(change)) };
}

/** Sheets are pages of its stack. */
function Chat({ children }: Readonly<{ children: ReactNode }>) {
  // Being away unmounts the card while the stack around it stays. Whatever should survive that
  // can't live in the card's own state.
  const [isAway, setAway] = useState(false);
  return (
    <>
      <input type="checkbox" aria-label="Another chat" onChange={() => setAway(!isAway)} />
      <NavStack stack={useNavStackModel()}>{!isAway && children}</NavStack>
    </>
  );
}

test("what is typed outlasts a closed sheet, another chat and a lock, and only the vault gets it", async () => {
  const { wallet, send, openItem, holds } = await showCard("sign-up");
  await button("Add login").dblClick();
  // The button was pressed twice, yet only one unlock may start.
  expect(wallet.unlock.mock.calls).toEqual([[true, expect.any(AbortSignal)]]);
  await expect.element(button("Save")).toBeDisabled();
  await password.fill(PASSWORD);
  await button("Back").click();
  await expect.element(password).not.toBeInTheDocument();
  // The sheet had unlocked the vault itself, so closing it has to lock it again.
  expect(wallet.getSnapshot().unlocked).toBe(false);

  // Two clicks leave the chat and come back, so the card is mounted anew before the form is opened
  // again.
  await page.getByRole("checkbox", { name: "Another chat" }).dblClick();
  await button("Add login").click();
  await expect.element(password).toHaveValue(PASSWORD);
  // A page that leaves slides out with what it showed last.
  forceReducedMotion(false);
  // Collects the values of the form inputs found after each change to the page's elements. A form
  // that slid out after the lock would leave its password here, so the list has to stay empty.
  const stillThere: string[] = [];
  new MutationObserver(() =>
    stillThere.push(
      ...Array.from(document.querySelectorAll<HTMLInputElement>("form input"), ({ value }) => value),
    ),
  ).observe(document, { childList: true, subtree: true });
  wallet.lock();
  await expect.element(button("Add login")).toBeEnabled();
  expect(stillThere).toEqual([]);
  await button("Add login").click();
  await expect.element(password).toHaveValue(PASSWORD);

  await button("Save").dblClick();
  await expect.element(page.getByText("Login saved")).toBeVisible();
  expect(wallet.fill.mock.calls).toEqual([
    ["item", { username: "robin@example.com", password: PASSWORD }, undefined],
  ]);
  // The label is the nickname handed over on saving, not "Market", the label of the item that the
  // vault returned.
  const receipt = {
    ...{ kind: "fill", label: "Night Market", handle: "item", tool_call_id: "call" },
    ...{ fields: ["username", "password"], account: "robin@example.com" },
  };
  // toEqual ignores undefined properties, so card_brand and card_last4, which a login leaves
  // undefined, needn't be listed.
  expect(send.mock.calls).toEqual([[SAMPLE_SCENE.threadId, "Market is saved.", receipt]]);
  expect(wallet.getSnapshot().unlocked).toBe(false);
  // The row is let go once the message is out. The test of a failed send shows the opposite, with
  // one hold remaining.
  await expect.poll(() => holds.size).toBe(0);
  await page.getByText("Login saved").click();
  expect(openItem).toHaveBeenCalledWith("item");
});

test("a password that may not have been saved is still there once the vault can say more", async () => {
  const { change } = await showCard("sign-up");
  await button("Add login").click();
  await password.fill(PASSWORD);
  // While the outcome of a save is uncertain, the open form turns read-only and the card says so.
  // Clearing the mark brings the form back with the typed password.
  change({ uncertainFills: ["item"] });
  await expect.element(password).toHaveAttribute("readonly");
  await button("Back").click();
  await expect.element(page.getByText("may or may not")).toBeVisible();
  change({ uncertainFills: [] });
  await button("Add login").click();
  await expect.element(password).toHaveValue(PASSWORD);
});

test("a vault that can't open says what it takes", async () => {
  const { wallet } = await showCard("sign-up");
  // Only the first unlock fails, so the second press shows that the error doesn't stick.
  wallet.unlock.mockRejectedValueOnce(new Error("unavailable"));
  await button("Add login").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("can’t open your vault");
  await button("Add login").click();
  await expect.element(password).toBeVisible();
});

test("a sheet starts at what is asked for, and leaves the vault open for the one under it", async () => {
  // With the vault open beforehand, the sheet records no lock revision of its own. On closing, the
  // comparison with the current revision therefore fails and the vault isn't locked.
  const { wallet } = await showCard("log-in", { wallet: [{ unlocked: true }] });
  await button("Add login").click();
  await expect.element(password).toHaveFocus();
  await button("Back").click();
  await expect.element(password).not.toBeInTheDocument();
  expect(wallet.getSnapshot().unlocked).toBe(true);
});

test("what the assistant hasn't heard goes out once more when the person asks for it", async () => {
  const { wallet, send, openItem, holds } = await showCard("sign-up");
  // A cancelled unlock is no failure: the button becomes usable again and no alert appears.
  wallet.unlock.mockRejectedValueOnce(new DOMException("Cancelled", "AbortError"));
  await button("Add login").click();
  await expect.element(button("Add login")).toBeEnabled();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await button("Add login").click();
  await password.fill(PASSWORD);
  send.mockRejectedValueOnce(new Error("The disk is full"));
  await button("Save").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("hasn’t heard");
  await page.getByText("Login saved").click();
  // Until the assistant has the message, pressing the saved line doesn't open the item and the row
  // stays held.
  expect(openItem).not.toHaveBeenCalled();
  expect(holds.size).toBe(1);

  await button("Try again").dblClick();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  expect(send.mock.calls).toHaveLength(2);
  // Retrying sends the very same message again and doesn't touch the vault, so the item is filled
  // once although two messages were attempted.
  expect(send.mock.calls[1]).toEqual(send.mock.calls[0]);
  expect(wallet.fill).toHaveBeenCalledOnce();
});

test("a password can be reset instead, and a wish that didn't go out leaves the form open", async () => {
  const { wallet, send } = await showCard("log-in");
  await button("Add login").click();
  // This rejection waits for the first message that is really sent. Cancelling the question sends
  // none, so it is used up by the first resetPassword below.
  send.mockRejectedValueOnce(new Error("The disk is full"));
  await password.fill(PASSWORD);
  await button("Reset password instead").click();
  const question = page.getByRole("alertdialog");
  // The sentence names the host of the site, whereas the receipt below carries the request's
  // title, "Tidewater Ferries".
  await expect.element(question).toHaveTextContent("Please reset the password for ferries.example.");
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect.element(password).toHaveValue(PASSWORD);
  expect(send).not.toHaveBeenCalled();
  await resetPassword();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Try again");
  await resetPassword();
  await expect.element(page.getByText("Password reset requested")).toBeVisible();
  const receipt = {
    ...{ kind: "reset_requested", label: "Tidewater Ferries", handle: "item", tool_call_id: "call" },
    ...{ fields: ["password"], account: "robin@example.com" },
  };
  // The call at index 0 is the rejected one, so the wish that went out is at index 1.
  expect(send.mock.calls[1]).toEqual([
    SAMPLE_SCENE.threadId,
    "Please reset the password for ferries.example.",
    receipt,
  ]);
  expect(send).toHaveBeenCalledTimes(2);
  expect(wallet.fill).not.toHaveBeenCalled();
});

test("the values are for the site that was read, which stands on the card and in its form", async () => {
  onTestFinished(() => void vi.useRealTimers());
  const { wallet, send, rewrite } = await showCard("log-in");
  await expect.element(page.getByText("ferries.example")).toBeVisible();
  await button("Add login").click();
  await password.fill(PASSWORD);
  // Once on the card and once in its form.
  expect(page.getByText("ferries.example").elements()).toHaveLength(2);
  // Only the performance clock is faked. It stands still until the test advances it, while
  // ordinary timers keep running for the clicks and the polling.
  vi.useFakeTimers({ toFake: ["performance"] });
  // Both ways of answering are stopped after the site changes. The second alert still starts from
  // ferries.example and not from elsewhere.example: the comparison is with the site that was last
  // read, not with the previous rewrite.
  for (const [site, press] of [
    ["elsewhere.example", "Save"],
    ["nowhere.example", "Reset password instead"],
  ] as const) {
    await rewrite({ site: `https://${site}/sign-in` });
    await button(press).click();
    await expect.element(page.getByRole("alert")).toHaveTextContent(`ferries.example${site}`);
  }
  expect([wallet.fill, send].map(({ mock }) => mock.calls)).toEqual([[], []]);
  // While the clock stood still, the new site didn't count as read. Half a second later the same
  // press goes through.
  vi.advanceTimersByTime(500);
  await button("Save").click();
  await expect.element(page.getByText("Login saved")).toBeVisible();
});

test.for([false, true])(
  "what was typed for a site isn't saved for another before the person has read it: away %s",
  async (leaves) => {
    const { wallet, rewrite } = await showCard("log-in");
    const anotherChat = page.getByRole("checkbox", { name: "Another chat" });
    await button("Add login").click();
    await password.fill(PASSWORD);
    await button("Back").click();
    await expect.element(password).not.toBeInTheDocument();
    // In this variant the card is unmounted while the request changes, so it can't notice the
    // change itself. The old site has to come from what was kept along with the typed password.
    if (leaves) await anotherChat.click();
    await rewrite({ site: "https://elsewhere.example" });
    if (leaves) await anotherChat.click();
    await button("Add login").click();
    await expect.element(password).toHaveValue(PASSWORD);
    await button("Save").click();
    await expect.element(page.getByRole("alert")).toHaveTextContent("ferries.exampleelsewhere.example");
    expect(wallet.fill).not.toHaveBeenCalled();
  },
);

test("a request without a name is called by its site, which stands there once, however long it is", async () => {
  const { send, rewrite } = await showCard("log-in");
  // 25 times "long." is 125 characters and "example" adds 7, which makes 132. The receipt keeps
  // the last 120, so the first 12 are cut and the end of the host remains.
  const site = `${"long.".repeat(25)}example`;
  await rewrite({ label: "", site: `https://${site}` });
  // The title falls back to the host here, so the separate line for the site is left out and one
  // element remains.
  await expect.poll(() => page.getByText(site).elements()).toHaveLength(1);
  await button("Add login").click();
  await password.fill(PASSWORD);
  await button("Save").click();
  await expect.poll(() => send.mock.calls[0]?.[2].label).toBe(site.slice(-120));
});

test.for([true, "open", "unknown"] as const)(
  "others who read the chat aren't told how somebody calls an item, and whose login it is: shared %s",
  async (isShared) => {
    const { send } = await showCard("sign-up", { isShared });
    await button("Add login").click();
    await password.fill(PASSWORD);
    await button("Save").click();
    await expect.element(page.getByText("Login saved")).toBeVisible();
    // The person's own card still shows what the item is called; only the message to the others
    // leaves it out.
    await expect.element(page.getByText(ITEM.label, { exact: true })).toBeVisible();
    // The label comes from the request without the person's own name for the item, hence the site
    // instead of "Night Market". The account is missing as well.
    const receipt = { kind: "fill", label: "market.example", handle: "item", tool_call_id: "call" };
    const fields = ["username", "password"];
    expect(send.mock.calls).toEqual([[SAMPLE_SCENE.threadId, "Login saved", { ...receipt, fields }]]);
  },
);

test("others in the chat see whom a wish for a new password is for", async () => {
  const { send } = await showCard("log-in", { isShared: true });
  await button("Add login").click();
  await resetPassword();
  // The mention is added for shared chats only. The same wish in a private chat goes out without
  // it.
  const wish = "@vesk Please reset the password for ferries.example.";
  await expect.poll(() => send.mock.calls.map(([, text]) => text)).toEqual([wish]);
});

/**
 * Carries a retry next to its receipt, where a message that went out leaves a receipt alone. The
 * card's own retry prefers this function to sending again what it saved itself.
 */
const STUCK: FillContinuation = {
  receipt: { kind: "fill", label: "Market", fields: [] },
  retry: async () => {},
};

// Each row gives the situation, the scene it needs, a text that must be visible and the complete
// list of buttons.
test.each<[string, Standing, string, string[]]>([
  ["somebody else is asked", { ownerId: "other" }, "to fill in market.example", []],
  ["nobody is asked", { ownerId: "" }, "Only the person it belongs to", []],
  ["the computer can't open the vault", { wallet: [{}, { available: false }] }, "can’t open your vault", []],
  ["nobody knows whether it was saved", { wallet: [{ uncertainFills: ["item"] }] }, "may or may not", []],
  ["another window saves it", { wallet: [{ pendingFills: ["item"] }] }, "Night Market", ["Add login"]],
  ["its answer is stuck", { answer: STUCK }, "hasn’t heard", ["Try again"]],
])("what the card offers where %s", async (_, standing, text, buttons) => {
  await showCard("sign-up", standing);
  await expect.element(page.getByText(text)).toBeVisible();
  // Takes in every button on the page, so an empty list means that nothing can be pressed, and one
  // button too many fails the test.
  const offered = page.getByRole("button").elements();
  expect(offered.map((each) => each.textContent)).toEqual(buttons);
});
