/*
 * Drives the connectors section in a browser, through the buttons, alerts and statuses that a
 * person would meet. `openPage` makes the mocked services and renders `Page`, which keeps the
 * accounts in state and changes them as connects and disconnects succeed. A connect stays pending
 * until the test settles `consent.answer`, which leaves time to look at the page in between.
 * Switching threads mounts `Page` anew, so anything still shown afterwards was kept outside it.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { CONNECTOR_PROVIDERS, type ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ConnectorSetupsApi } from "@/renderer/connectors/connector-setups-api";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import type { ServerConnectorsApi } from "@/renderer/connectors/server-connectors-api";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { onAbort } from "@/renderer/platform/async/abort";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import type { PrimaryEmailState } from "@/renderer/platform/security/primary-email";
import { ConnectorsSection } from "./connectors-section";
import { sampleAccount } from "./testing/sample-accounts";

const button = (name: string) => page.getByRole("button", { name, exact: true });
/** A cell's button says its status too. */
const cell = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}`) });
const waiting = page.getByRole("status").filter({ hasText: "in your browser" });
const failure = page.getByRole("alert");

type Accounts = Partial<Record<ConnectorProvider, readonly ConnectorAccount[]>>;
type Start = Readonly<{
  accounts: Accounts;
  servers?: readonly ServerConnector[];
  primary?: PrimaryEmailState;
}>;

/** What a test answers with, and hears of. */
function createServices() {
  return {
    consent: { answer: Promise.withResolvers<ConnectOutcome>() },
    disconnect: vi.fn(async () => {}),
    choose: vi.fn(async () => {}),
    closePresenter: vi.fn(),
    startServer: vi.fn(async (id: string) => ({ state: id, connectUrl: `https://${id}.example/` })),
    openServerPage: vi.fn(() => true),
  };
}

async function openPage(start: Start) {
  const services = createServices();
  // The thread is the key, so another `threadId` unmounts the whole page and its accounts start
  // again from `start`. The services are the same objects throughout, and their mocks keep
  // counting across threads.
  const draw = (threadId: string) => <Page key={threadId} {...start} {...{ threadId, services }} />;
  const { rerender } = await renderScreen(draw("main"));
  return { ...services, openThread: (threadId: string) => rerender(draw(threadId)) };
}

/** What is connected and disconnected shows at once. */
function Page({
  accounts: initial,
  servers = [],
  primary,
  threadId,
  services,
}: Start & Readonly<{ threadId: string; services: ReturnType<typeof createServices> }>) {
  const { consent, disconnect, choose, closePresenter, startServer, openServerPage } = services;
  const [accounts, setAccounts] = useState(initial);
  // Works from the latest state, not from the accounts of the render that began the call, since it
  // runs after an await. A provider without a list starts from an empty one.
  const change = (
    provider: ConnectorProvider,
    to: (all: readonly ConnectorAccount[]) => ConnectorAccount[],
  ) => setAccounts((all) => ({ ...all, [provider]: to(all[provider] ?? []) }));
  // Every status query answers "pending", so a connect of a server connector doesn't complete by
  // itself in these tests. The cast keeps the compiler from noticing methods that are left out.
  const serverApi = { start: startServer, status: async () => "pending" } as unknown as ServerConnectorsApi;
  return (
    <main style={{ height: 480, background: COLORS.canvas }}>
      <NavStack stack={useNavStackModel()} title="">
        <ConnectorsSection
          accounts={{
            threadId,
            providers: CONNECTOR_PROVIDERS.flatMap((provider) => {
              // A provider that the test doesn't name is left out, while an empty list, being
              // truthy, means one that is offered without an account: `{ github: [] }` yields a
              // single provider.
              const its = accounts[provider];
              return its ? { provider, inventory: { kind: "known", accounts: its }, canConnect: true } : [];
            }),
            reservePresenter: () => ({ present: async () => null, close: closePresenter }),
            async connect(provider, _presenter, signal) {
              // Each connect gets a new promise on the shared object. A test must therefore read
              // `consent.answer` after its click, as settling the earlier one would reach nobody.
              consent.answer = Promise.withResolvers();
              // Without this an aborted connect would wait for ever, as nothing else settles the
              // promise unless the test does.
              onAbort(signal, () => consent.answer.reject(signal.reason));
              const outcome = await consent.answer.promise;
              // A cancelled outcome is handed back with the list unchanged, and a rejection has
              // already thrown at the await above.
              if (outcome.kind === "connected") change(provider, (all) => [...all, outcome.account]);
              return outcome;
            },
            async disconnect(provider, handle) {
              // Comes before the change, so a rejected mock leaves the account in the list and one
              // that doesn't settle leaves the disconnect under way.
              await disconnect();
              change(provider, (all) => all.filter((account) => account.handle !== handle));
            },
            sharedWith: () => [],
            onRetry() {},
          }}
          setups={{ connectors: [], api: {} as ConnectorSetupsApi, threadId, refresh() {} }}
          servers={{
            connectors: servers,
            api: serverApi,
            threadId,
            reservePage: () => ({ open: openServerPage, close() {} }),
            refresh() {},
          }}
          primaryEmail={primary && { state: primary, choose }}
        />
      </NavStack>
    </main>
  );
}

test("a connect that waits shows only where its account is going to", async () => {
  const { openThread } = await openPage({ accounts: { github: [] } });
  await button("Connect GitHub").click();
  await expect.element(waiting).toBeVisible();
  await openThread("workspace");
  await expect.element(button("Connect GitHub")).toBeEnabled();
  // The page is mounted for the third time here, yet still knows of the connect that was begun on
  // "main".
  await openThread("main");
  await expect.element(button("Connect GitHub")).toBeDisabled();
});

test("a disconnect that runs is under way on every thread’s page, since the account is gone for all", async () => {
  const { disconnect, openThread } = await openPage({
    accounts: { slack: [sampleAccount("a@fern.example")] },
  });
  // Stays unsettled, so the disconnect is still running when the other thread's page is looked at.
  disconnect.mockReturnValueOnce(new Promise(() => {}));
  const disconnecting = button("Disconnect a@fern.example");
  await cell("Slack").click();
  await disconnecting.click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Disconnect a@fern.example" }).click();
  await expect.element(disconnecting).toBeDisabled();
  await openThread("workspace");
  // The new mount begins at the list again, so the Slack page has to be opened once more.
  await cell("Slack").click();
  await expect.element(disconnecting).toBeDisabled();
});

test("a mail connect keeps the whole family busy, and opens the page of the mailbox that came of it", async () => {
  const { consent, closePresenter } = await openPage({ accounts: { mail: [], github: [] } });
  await button("Connect iCloud Mail").click();
  await expect.element(waiting).toBeVisible();
  await button("Back").click();
  // Both mailboxes belong to the one "mail" provider, so a connect begun for iCloud blocks Outlook
  // too, but not GitHub.
  await expect.element(button("Connect Outlook")).toBeDisabled();
  await expect.element(button("Connect GitHub")).toBeEnabled();

  await cell("iCloud Mail").click();
  // The connect began on the iCloud page, but the account says "outlook": the outcome decides
  // which page is shown, not the button that was pressed.
  consent.answer.resolve({
    kind: "connected",
    account: sampleAccount("a@outlook.example", { mailbox: "outlook" }),
  });
  await expect.element(page.getByRole("heading", { name: "Outlook" })).toBeVisible();
  await expect.element(button("Disconnect a@outlook.example")).toBeVisible();
  expect(closePresenter).toHaveBeenCalled();
});

// An undefined `text` means that no alert may appear. Being declined is an outcome and resolves,
// while the other four are errors and reject. The last one isn't a `ConnectionFailedError`, and
// gets the general text.
test.for([
  { how: "declined", end: { kind: "cancelled" }, text: undefined },
  { how: "replaced", end: new ConnectionFailedError("session-ended"), text: undefined },
  { how: "lost", end: new ConnectionFailedError("network-unavailable"), text: "You seem to be offline" },
  { how: "delayed", end: new ConnectionFailedError("still-connecting"), text: "GitHub isn’t ready yet" },
  { how: "broken", end: new Error("Unforeseen"), text: "GitHub couldn’t be connected" },
] as const)("of a connect that was $how, the page tells $text", async ({ end, text }) => {
  const { consent } = await openPage({ accounts: { github: [] } });
  await button("Connect GitHub").click();
  await expect.element(waiting).toBeVisible();
  if (end instanceof Error) consent.answer.reject(end);
  else consent.answer.resolve(end);
  // Waits for the connect to end before looking for an alert. While it is pending there is none
  // yet, and the check for its absence would pass too early.
  await expect.element(button("Connect GitHub")).toBeEnabled();
  if (text) await expect.element(failure).toHaveTextContent(text);
  else await expect.element(failure).not.toBeInTheDocument();
});

test("a failure reaches someone who has left the page, and the next disconnect takes its place", async () => {
  const { consent, disconnect } = await openPage({ accounts: { slack: [sampleAccount("a@fern.example")] } });
  await cell("Slack").click();
  await button("Connect another account").click();
  await button("Back").click();
  // Rejected only after "Back", so the text must show up outside the provider's page.
  consent.answer.reject(new ConnectionFailedError("unavailable"));
  await expect.element(page.getByText("Slack couldn’t be connected").first()).toBeVisible();

  await userEvent.keyboard("{Enter}");
  await expect.element(failure.filter({ hasText: "couldn’t be connected" })).toBeVisible();
  const confirm = page.getByRole("alertdialog").getByRole("button", { name: "Disconnect a@fern.example" });
  // Holds for one call. The second disconnect below falls back to the mock's own function, which
  // resolves, and the account goes.
  disconnect.mockRejectedValueOnce(new Error("Refused"));
  await button("Disconnect a@fern.example").click();
  await confirm.click();
  await expect.element(failure.filter({ hasText: "couldn’t be disconnected" })).toBeVisible();
  // The dialog closes after a refusal too, so the next attempt has to open it again.
  await expect.element(confirm).not.toBeInTheDocument();
  await button("Disconnect a@fern.example").click();
  await confirm.click();
  await expect.element(page.getByText("a@fern.example")).not.toBeInTheDocument();
  await expect.element(failure.filter({ hasText: "disconnected" })).not.toBeInTheDocument();
});

test("an account that lost its consent can be connected again, and another may sign the person in", async () => {
  const listed = (handle: string, isPrimary: boolean) => ({
    handle,
    isPrimary,
    canMakePrimary: !isPrimary,
    willSwapBackup: true,
  });
  // Three accounts, of which `primary` lists just the first two: "club" therefore gets no button
  // to sign in with.
  const gmail = [
    sampleAccount("robin@example.com", { status: "unknown" }),
    sampleAccount("studio@example.com"),
    sampleAccount("club@example.com"),
  ];
  const { choose } = await openPage({
    accounts: { gmail, drive: gmail },
    primary: {
      revision: 7,
      accounts: [listed("robin@example.com", true), listed("studio@example.com", false)],
    },
  });
  await expect.element(cell("Gmail")).toHaveTextContent("Reconnect");
  await cell("Google Drive").click();
  // Google Drive has the very same accounts, which shows that the mark belongs to the Gmail page
  // alone.
  await expect.element(page.getByText("Signs you in")).not.toBeInTheDocument();
  await button("Back").click();

  await cell("Gmail").click();
  await expect.element(page.getByText("Signs you in")).toBeVisible();
  await expect.element(button("Sign in with this: club@example.com")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await button("Sign in with this: studio@example.com").click();
  await expect.element(page.getByText("becomes your backup email")).toBeVisible();
  await button("Sign in with this").click();
  // The revision from `primary` is handed on with the chosen address.
  expect(choose).toHaveBeenCalledWith("studio@example.com", 7);

  await button("Reconnect robin@example.com").click();
  await expect.element(waiting).toBeVisible();
  // A reconnect that waits blocks disconnecting the provider's other accounts as well.
  await expect.element(button("Disconnect club@example.com")).toBeDisabled();
});

test("one connector of the service connects at a time, and a refused one says so on its page", async () => {
  const connector = { summary: "", accounts: [], canConnect: true };
  const { startServer, openServerPage } = await openPage({
    accounts: {},
    servers: [
      { ...connector, id: "harbour", title: "Harbour" },
      { ...connector, id: "notes", title: "Fieldnotes" },
      { ...connector, id: "mine", kind: "mcp_server", title: "Greenhouse" },
    ],
  });
  expect(await accessibilityFaults()).toEqual([]);
  // The double click must start one connect only, which the list of calls at the end confirms.
  await button("Connect Harbour").dblClick();
  await expect.element(cell("Harbour")).toHaveTextContent("Connecting…");
  await expect.element(button("Connect Harbour")).toHaveFocus();
  // Whoever has closed the page in their browser gets another.
  await expect.poll(() => openServerPage).toHaveBeenCalledOnce();
  await button("Connect Harbour").click();
  await expect.poll(() => openServerPage).toHaveBeenCalledTimes(2);
  await button("Connect Greenhouse").click();
  await expect.element(waiting).toHaveTextContent("Greenhouse");
  await button("Back").click();
  await expect.element(button("Connect Harbour")).toBeEnabled();

  // This start doesn't answer, so Fieldnotes keeps waiting without a page to open until it is
  // cancelled.
  startServer.mockReturnValueOnce(new Promise(() => {}));
  await cell("Fieldnotes").click();
  await expect.element(button("Connect Fieldnotes")).toHaveFocus();
  await button("Connect Fieldnotes").dblClick();
  await expect.element(waiting).toBeVisible();
  await userEvent.keyboard("{Tab}");
  await expect.element(button("Cancel")).toHaveFocus();
  await button("Cancel").click();
  // The start succeeds this time but opening its page reports false, and that alone has to count
  // as a failed connect.
  openServerPage.mockReturnValueOnce(false);
  await button("Connect Fieldnotes").click();
  await expect.element(failure).toHaveTextContent("Fieldnotes couldn’t be connected");
  // Seven clicks make five starts, since each of the two double clicks counts once: Harbour twice,
  // Greenhouse once, Fieldnotes twice, all for the thread "main".
  expect(startServer.mock.calls).toEqual(
    ["harbour", "harbour", "mine", "notes", "notes"].map((id) => [id, "main"]),
  );
});
