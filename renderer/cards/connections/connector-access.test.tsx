/*
 * Checks in a browser how the cards for connecting and sharing accounts behave, from the state of
 * the accounts to the calls that a press makes. showCard builds mocked services, draws a named
 * specimen among the people of a chat and returns the services, so that tests can read what was
 * called. The table of account states goes straight to accountStateFor and draws nothing.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { specimenCard } from "@/renderer/cards/testing/specimen-cards";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { accountStateFor } from "./account-state";
import { connectorAccessCards } from "./connector-access-cards";
import type { ConnectorCardServices } from "./connector-card-services";

/**
 * The fields come last in the spread, so they override the defaults of a connected account that
 * may only read.
 */
function account(email: string, fields: Partial<ConnectorAccount> = {}): ConnectorAccount {
  return { handle: email, label: email, email, permissions: ["read"], status: "connected", ...fields };
}

const robin = account("robin@example.com");
const studio = account("studio@example.com", { status: "reconnect-required" });
const button = (name: string | RegExp) => page.getByRole("button", { name });

async function showCard(
  name: string,
  accounts: readonly ConnectorAccount[],
  context: Partial<ToolCardContext> = {},
  isShared: boolean | "open" | "unknown" = false,
) {
  const services = {
    // Only gmail has the accounts; for other providers the list is empty, so an offer of theirs
    // finds the account missing.
    useAccountLists: (providers) => providers.map((provider) => (provider === "gmail" ? accounts : [])),
    useAttempt: () => ({ kind: "idle" }),
    connect: vi.fn(),
    noteConnectionRequested: vi.fn(),
    sourceAccess: {
      useEnabled: () => true,
      useResponse: () => ({
        response: { id: "", source: "gmail", status: "pending", continuationPending: false },
        failed: false,
        reload() {},
      }),
      approve: vi.fn(async () => {}),
      retry: async () => {},
    },
    // No delivery is ever reported, so a registration sent in a test doesn't turn the card into a
    // requested one.
    useRegistration: () => undefined,
    register: vi.fn(async () => {}),
  } satisfies ConnectorCardServices;
  const cards = connectorAccessCards(["gmail", "spotify", "postedly"], async () => services);
  const chat = { viewerId: "viewer", members: new Map(), resolvesMentions: false };
  // For "unknown" both flags are false, but these people aren't used: the context is then
  // undefined.
  const people = { ...chat, isGroup: isShared === true, isOpen: isShared === "open" };
  await renderScreen(
    <ThreadPeopleContext value={isShared === "unknown" ? undefined : people}>
      <main>{specimenCard(cards, "connections", name, context)}</main>
    </ThreadPeopleContext>,
  );
  return services;
}

// In "beside a better one" the first account can only read and the second can write: the second
// decides, though it comes later. In the row on letter case, the address picks robin and passes
// over studio.
test.each<[string, readonly ConnectorAccount[], string | undefined, string[], string]>([
  ["in other letter case", [studio, robin], "ROBIN@example.com", [], "connected"],
  ["without a permission", [robin], undefined, ["read", "write"], "permissionsRequired"],
  [
    "beside a better one",
    [robin, account("b@x", { permissions: ["write"] })],
    undefined,
    ["write"],
    "connected",
  ],
  ["that needs reconnecting", [robin, studio], "studio@example.com", [], "reconnectRequired"],
  ["of another address", [robin], "club@example.com", [], "missing"],
])("an account %s", (_, accounts, email, missingPermissions, kind) => {
  expect(accountStateFor(accounts, { email, missingPermissions }).kind).toBe(kind);
});

test("who has the account goes on with one message, and can try again when it isn't sent", async () => {
  // Resolving to false stands for a message that didn't go out; the button must be there again
  // afterwards.
  const send = vi.fn(async () => false);
  await showCard("connected", [robin], { send });
  await button("Continue").click();
  await expect.element(button("Continue")).toBeVisible();
  // This promise is never settled, so the first press of the double click is still running at the
  // second. That makes two calls in all: one from the click before, one from the double click.
  const sending = Promise.withResolvers<boolean>();
  send.mockReturnValue(sending.promise);
  await button("Continue").dblClick();
  expect(send.mock.calls).toEqual(Array(2).fill(["I’ve connected robin@example.com. Please go on."]));
  expect(await accessibilityFaults()).toEqual([]);
});

// Where the people aren't known, the card must be as discreet as in a shared chat.
test.for([true, "open", "unknown"] as const)(
  "others who read the chat aren't told which account it is: shared %s",
  async (isShared) => {
    const send = vi.fn(async () => true);
    await showCard("connected", [robin], { send }, isShared);
    await button("Continue").click();
    expect(send.mock.calls).toEqual([["I’ve connected Gmail. Please go on."]]);
  },
);

test("an account is created only for who is asked, and once, and others see that it isn't asked of them", async () => {
  const { register, connect } = await showCard("missing or created", [], {}, true);
  await button("Create one for me: a Postedly account").click();
  const request = "@vesk Please create a Postedly account for me.";
  expect(register).toHaveBeenCalledExactlyOnceWith("thread", request, expect.anything());
  // The mocked registration has left no delivery, so connecting is still open.
  await button("Connect Postedly").click();
  expect(connect).toHaveBeenCalledWith(expect.objectContaining({ provider: "postedly", setupOnly: false }));
});

test("only accounts that work are offered, and none is shared before the person's press", async () => {
  const { sourceAccess } = await showCard("share", [robin, studio]);
  await button("Connect").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("checkbox").click();
  // Ticking an account is not yet consent; approve waits for the press on Share.
  expect(sourceAccess.approve).not.toHaveBeenCalled();
  await dialog.getByRole("button", { name: "Share" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  // studio needs reconnecting, so it is absent from listed as well as from handles.
  const choice = { kind: "accounts", handles: [robin.handle], listed: [robin.handle] };
  expect(sourceAccess.approve).toHaveBeenCalledWith(expect.objectContaining({ source: "gmail" }), choice);
});

test.each(["of another", "share of another"])("somebody else's card has no button: %s", async (name) => {
  await showCard(name, [robin]);
  await expect.element(page.getByText(/^Vesk asked/)).toBeVisible();
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
});
