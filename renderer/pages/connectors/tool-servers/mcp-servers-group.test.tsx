/*
 * Drives the group of tool servers in a real browser page, with the bridge to this computer and
 * the service's API replaced by mocks. Each test opens the settings, types into the form or sets
 * the observable list of servers, and then checks what the page says and which mock was called.
 * The list and the mocks are made anew for each opening, so an answer prepared in one test doesn't
 * reach the next. An answer has to be prepared before the click or the Enter that asks for it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { McpAddResult } from "@/packages/desktop-contract/local-tool-servers";
import type { HostedMcpAddResult } from "@/renderer/connectors/server-connector";
import type { RemoteConnectStatus, ServerConnectorsApi } from "@/renderer/connectors/server-connectors-api";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import type { DeviceSources } from "@/renderer/device/device-sources";
import type { LocalMcpServerView, McpBridge } from "@/renderer/device/mcp-bridge";
import type { ServerConnectorConnects } from "@/renderer/pages/connectors/servers/use-server-connector-connects";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { McpServersGroup } from "./mcp-servers-group";
import { useLocalMcpView } from "./use-local-mcp-view";

const ADDED: LocalMcpServerView = {
  id: "local",
  title: "Local",
  host: "localhost:3000/mcp",
  status: "disconnected",
  signInCode: null,
  asksInBrowser: false,
  listed: false,
  connecting: false,
};
/**
 * Without a host, a server goes by its title, so this one is "T3 Code" where the one above is
 * "localhost:3000/mcp".
 */
const KNOWN: LocalMcpServerView = { ...ADDED, id: "t3", title: "T3 Code", host: null };

/**
 * An exact match is needed because "Add" would otherwise find "Add one" as well.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const addressField = page.getByRole("textbox", { name: "Address" });
const alert = (text: string) => page.getByRole("alert").filter({ hasText: text });

/** What a test answers with, and hears of. */
function createServices() {
  const list = createObservableValue<readonly LocalMcpServerView[]>([]);
  // The snapshot and the subscription come from `list`, so `list.set` changes what the page shows.
  // Calling `add` doesn't put a server into that list; a test that needs it there sets it.
  const mac = {
    ...{ getSnapshot: list.getSnapshot, subscribe: list.subscribe },
    add: vi.fn(async (): Promise<McpAddResult> => ({ kind: "added", id: "local" })),
    connect: vi.fn(async () => {}),
    remove: vi.fn(async () => {}),
  };
  // A sign-in stays "pending" by default, so it goes on waiting until a test changes the status or
  // cancels.
  const api = {
    addMcpServer: vi.fn(async (): Promise<HostedMcpAddResult> => ({ kind: "connected" })),
    status: vi.fn(async (): Promise<RemoteConnectStatus> => "pending"),
  };
  return { list, mac, api, openPage: vi.fn(() => true), onOpenConnector: vi.fn() };
}

async function openSettings({ hasMac = true } = {}) {
  const services = createServices();
  // The casts let a partial mock pass for the whole bridge. A method that isn't mocked is
  // undefined at run time, so code that starts to call one needs it added in `createServices`.
  const mcp = hasMac ? (services.mac as Partial<McpBridge> as McpBridge) : undefined;
  const sources = { ...createObservableValue({}), mcp } as Partial<DeviceSources> as DeviceSources;
  await renderScreen(<Settings services={services} sources={sources} />);
  return services;
}

type Props = Readonly<{ services: ReturnType<typeof createServices>; sources: DeviceSources }>;

function Settings({ services, sources }: Props) {
  const { api, openPage, onOpenConnector } = services;
  // The real hook joins the list to the server's page, so a click on a cell opens that page in the
  // same stack.
  const local = useLocalMcpView(sources);
  return (
    <div style={{ height: 480, background: COLORS.canvas }}>
      <NavStack stack={useNavStackModel()} title="">
        <McpServersGroup
          hosted={[]}
          addEntry={{ id: "add", title: "Add one", summary: "", accounts: [], canConnect: false }}
          mac={sources.mcp}
          macServers={local.servers}
          servers={{
            connectors: [],
            api: api as Partial<ServerConnectorsApi> as ServerConnectorsApi,
            threadId: "main",
            // `open` is the spy itself, so a test can see which address the reserved page was sent
            // to.
            reservePage: () => ({ open: openPage, close() {} }),
            refresh() {},
          }}
          connects={{} as ServerConnectorConnects}
          connectors={["notion", "github"]}
          onOpenMacServer={local.openServer}
          onOpenServer={() => {}}
          onOpenConnector={onOpenConnector}
        />
        {local.page}
      </NavStack>
    </div>
  );
}

/**
 * The key is filled each time, even with nothing, so that a key from an earlier attempt in the
 * same form doesn't go along with the next one.
 */
async function add(address: string, key = ""): Promise<void> {
  await addressField.fill(address);
  await page.getByLabelText("Access key").fill(key);
  await userEvent.keyboard("{Enter}");
}

test("an address goes to whoever reaches the server, and a refusal says what the person can do", async () => {
  const { mac, api, onOpenConnector } = await openSettings();
  await button("Add one").click();
  await expect.element(addressField).toHaveFocus();
  await add("tools.example/mcp");
  await expect.element(alert("Enter the whole address")).toBeVisible();
  // This parses as a URL with the scheme "localhost:", so only the check for http or https turns
  // it down. The address before it doesn't parse at all. Neither may reach the computer or the
  // service.
  await add("localhost:3000");
  expect([...mac.add.mock.calls, ...api.addMcpServer.mock.calls]).toEqual([]);

  mac.add.mockResolvedValueOnce({ kind: "refused", reason: "key_refused" });
  await add(" http://localhost:3000/mcp ", " secret ");
  await expect.element(alert("doesn’t take this key")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  // "remote" has no text of its own: `useLocalMcpAdd` reports it as "failed", which is the general
  // message expected below.
  mac.add.mockResolvedValueOnce({ kind: "refused", reason: "remote" });
  await add("http://[::1]:3000/");
  await expect.element(alert("couldn’t be added")).toBeVisible();
  // Spaces around the address and the key are gone by now, and a key left empty arrives as null
  // rather than as an empty string.
  expect(mac.add.mock.calls).toEqual([
    [{ url: "http://localhost:3000/mcp", key: "secret" }],
    [{ url: "http://[::1]:3000/", key: null }],
  ]);

  // `useHostedMcpAdd` turns this reason into "needs_key". The key typed here is a single space,
  // which counts as none and is sent as null.
  api.addMcpServer.mockResolvedValueOnce({ kind: "refused", reason: "sign_in_unsupported" });
  await add("https://tools.example/mcp", " ");
  await expect.element(alert("needs a key")).toBeVisible();
  expect(api.addMcpServer).toHaveBeenCalledWith({
    threadId: "main",
    url: "https://tools.example/mcp",
    apiKey: null,
  });
  // Slack isn't among the connectors that `Settings` passes, "notion" and "github", so there is no
  // row to lead to and the refusal is shown as text.
  api.addMcpServer.mockResolvedValueOnce({ kind: "refused", reason: "use_connector", connector: "slack" });
  await add("https://slack.example/mcp");
  await expect.element(alert("There’s a connector for this address")).toBeVisible();
  // GitHub is among them, so the same refusal opens the connector instead of raising an alert.
  api.addMcpServer.mockResolvedValueOnce({ kind: "refused", reason: "use_connector", connector: "github" });
  await add("https://code.example/mcp");
  await expect.poll(() => onOpenConnector.mock.calls).toEqual([["github"]]);

  await button("Add one").click();
  // This host is in the table of `classifyMcpAddress`, which names the connector from the address
  // alone, without an answer from the service.
  await add("https://mcp.notion.com/mcp");
  await expect.poll(() => onOpenConnector.mock.calls).toEqual([["github"], ["notion"]]);
  await expect.element(addressField).not.toBeInTheDocument();
});

// With no bridge, `classifyMcpAddress` refuses a loopback address as "on_this_mac", so the service
// is never asked to reach it.
test("without tool servers of its own, a computer refuses its own address by itself", async () => {
  const { api } = await openSettings({ hasMac: false });
  await button("Add one").click();
  await add("http://localhost:3000/mcp");
  await expect.element(alert("on your own computer")).toBeVisible();
  expect(api.addMcpServer).not.toHaveBeenCalled();
});

test("a server that wants a sign-in is added once the person has signed in, unless they change its address", async () => {
  const { api, openPage } = await openSettings();
  const offer = { kind: "sign_in", state: "s", connectUrl: "https://sign.example/" } as const;
  // The offer is the answer to every add from here on, because this test adds more than once.
  api.addMcpServer.mockResolvedValue(offer);
  await button("Add one").click();
  await add("https://tools.example/mcp");
  await expect.element(button("Sign in")).toBeVisible();
  // An offer belongs to the address it was made for. Changing the address drops it, and the button
  // goes back to "Add".
  await addressField.fill("https://other.example/mcp");
  await expect.element(button("Add")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("other.example wants you to sign in")).toBeVisible();

  // Only these are faked, so that the waits between status checks can be skipped while the
  // browser's other timers keep running. Real time comes back when the test finishes, even if it
  // fails.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await button("Sign in").click();
  await expect.element(page.getByText("Finish connecting other.example")).toBeVisible();
  expect(openPage).toHaveBeenCalledWith(offer.connectUrl);
  await vi.advanceTimersByTimeAsync(1000);
  // Cancelling aborts the run, and `openSignIn` leaves quietly on an abort: no problem is
  // reported, and the offer stays for another try.
  await button("Cancel").click();
  await expect.element(page.getByText("other.example wants you to sign in")).toBeVisible();
  await expect.element(alert("couldn’t")).not.toBeInTheDocument();

  // A sign-in that ended is different from a cancelled one: the offer is forgotten and the problem
  // reported. That is why "Add" has to be clicked again below before "Sign in" is there.
  api.status.mockResolvedValue("ended");
  await button("Sign in").click();
  await vi.advanceTimersByTimeAsync(10_000);
  await expect.element(alert("This didn’t connect")).toBeVisible();

  api.status.mockResolvedValue("connected");
  await button("Add").click();
  await button("Sign in").click();
  await vi.advanceTimersByTimeAsync(2000);
  await expect.element(addressField).not.toBeInTheDocument();
});

test("whoever leaves while a server is added stays where they are, and hears of a failure", async () => {
  const { list, mac, api } = await openSettings();
  // The promise stays open until the person has gone back, so the answer arrives when the form is
  // no longer there.
  const hosted = Promise.withResolvers<HostedMcpAddResult>();
  api.addMcpServer.mockReturnValueOnce(hosted.promise);
  await button("Add one").click();
  await add("https://tools.example/mcp");
  await button("Back").click();
  hosted.resolve({ kind: "refused", reason: "unreachable" });
  await expect.element(page.getByText("The server can’t be reached").first()).toBeVisible();

  const local = Promise.withResolvers<McpAddResult>();
  mac.add.mockReturnValueOnce(local.promise);
  await button("Add one").click();
  await add("http://localhost:3000/mcp");
  await button("Back").click();
  // The server must be in the list before the add resolves: `useLocalMcpAdd` looks it up by id and
  // connects it only if it finds it "disconnected".
  list.set([ADDED]);
  local.resolve({ kind: "added", id: "local" });
  await expect.poll(() => mac.connect.mock.calls).toEqual([["local"]]);
  await expect.element(button("Connect localhost:3000/mcp")).toBeVisible();
  // A "Back" button would mean that the new server's page had opened over the list the person
  // returned to.
  await expect.element(button("Back")).not.toBeInTheDocument();
});

// Each row gives a server's state, a text its cell must contain, and the buttons of its page in
// order. For instance, a connected server that isn't `listed` reads as not running, yet can still
// be disconnected.
test.for([
  {
    server: { ...ADDED, failure: "not_running" },
    says: "Local can’t be reached",
    offers: ["Connect", "Remove"],
  },
  { server: { ...KNOWN, failure: "not_running" }, says: "Open T3 Code to connect it", offers: ["Connect"] },
  { server: { ...KNOWN, connecting: true }, says: "Connecting…", offers: ["Cancel"] },
  { server: { ...KNOWN, status: "connected" }, says: "T3 Code isn’t running", offers: ["Disconnect"] },
  { server: { ...KNOWN, status: "connected", listed: true }, says: "On this Mac", offers: ["Disconnect"] },
  { server: { ...ADDED, status: "connected", listed: true }, says: "On this Mac", offers: ["Remove"] },
  { server: { ...ADDED, status: "needs_reconnect" }, says: "Reconnect", offers: ["Reconnect", "Remove"] },
  {
    server: { ...ADDED, status: "needs_reconnect", connecting: true },
    says: "Connecting…",
    offers: ["Remove", "Try again"],
  },
] as const)("from a cell that says $says the person gets to $offers", async ({ server, says, offers }) => {
  const { list } = await openSettings();
  list.set([server]);
  const name = server.host ?? server.title;
  // The cell's name goes on after the server's, so only its start is matched. The anchor also
  // keeps out buttons such as "Connect localhost:3000/mcp".
  const cell = page.getByRole("button", { name: new RegExp(`^${name}`) });
  await expect.element(cell).toHaveTextContent(says);
  await cell.click();
  await expect.element(page.getByRole("heading", { name })).toBeVisible();
  const content = page.getByRole("region", { name });
  const labels = content
    .getByRole("button")
    .elements()
    .map((each) => each.textContent);
  // Labels may end in the server's name: "Remove localhost:3000/mcp" is compared as "Remove". The
  // order counts too.
  expect(labels.map((label) => label?.replace(` ${name}`, ""))).toEqual(offers);
});

test("a server is removed only once the person has agreed, and a failure to do so reaches them", async () => {
  const { list, mac } = await openSettings();
  list.set([{ ...ADDED, status: "connected", listed: true }]);
  await page.getByRole("button", { name: /^localhost/ }).click();
  // A locator looks for its element only when used, so it can be set up before the dialog exists.
  const confirm = page.getByRole("alertdialog").getByRole("button", { name: "Remove" });
  mac.remove.mockRejectedValueOnce(new Error("The file stayed"));
  await button("Remove localhost:3000/mcp").click();
  // The first click only asks. The bridge hears of the removal after the one in the dialog.
  expect(mac.remove).not.toHaveBeenCalled();
  await confirm.click();
  await expect.element(page.getByText("localhost:3000/mcp couldn’t be disconnected").first()).toBeVisible();
});
