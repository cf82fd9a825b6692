import { expect, test } from "vitest";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import {
  accountDisplayName,
  type ConnectorAccount,
  connectorBrandKey,
  needsReconnect,
} from "./connector-account";
import { type ConnectorProvider, isProviderNotConfigured } from "./connector-providers";
import { listConnectedProviders } from "./list-connected-providers";
import { createProviderAccountsApi } from "./provider-accounts-api";
import { createServerConnectorsApi } from "./server-connectors-api";

/** For answers that the stand-in would never give. */
const answering = (body: object) => playApi(() => body).api;

/**
 * The base entry for the account tests. Each case spreads its own fields over it, so a case lists
 * just what it changes.
 */
const WIRE = { handle: "h", label: "Somebody", email: "", permissions: [] };

/**
 * Goes through `list`, so the entry passes the same schema as a real answer. An entry that can't
 * be read is dropped from the list, and the throw turns that into a clear failure.
 */
async function readAccount(fields: object): Promise<ConnectorAccount> {
  const api = createProviderAccountsApi(answering({ accounts: [{ ...WIRE, ...fields }] }), "mail");
  const [account] = await api.list(NEVER_ABORTED);
  if (!account) throw new Error("Expected an account");
  return account;
}

test.each([
  [{}, { status: "connected", mailbox: undefined, logo: undefined }],
  [
    { status: null, provider: "gmail", logo: "<svg/>" },
    { status: "connected", mailbox: undefined, logo: undefined },
  ],
  [
    { status: "reconnect_required", provider: "icloud", logo: "" },
    { status: "reconnect-required", mailbox: "icloud" },
  ],
  [{ status: { code: 3 } }, { status: "unknown" }],
  [
    { status: "resting", logo: "iVBORw==" },
    { status: "unknown", logo: "data:image/png;base64,iVBORw==" },
  ],
])("an account with %o", async (fields, expected) => {
  const account = await readAccount(fields);
  expect(account).toMatchObject(expected);
  // `unknown` needs a reconnect too: a status this client can't read is not taken for a working
  // account.
  expect(needsReconnect(account)).toBe(expected.status !== "connected");
});

// An email wins over the label. A label with a plus sign is grouped as a phone number, with
// no-break spaces and hyphens that keep it on one line; without the plus it stays as it is.
test.each([
  [{ email: "ada@example.com" }, "ada@example.com"],
  [{ label: "+15550100001" }, "+1\u00A0(555)\u00A0010\u20110001"],
  [{ label: "+351912345678" }, "+351\u00A0912\u00A0345\u00A0678"],
  [{ label: "912 345 678" }, "912 345 678"],
])("an account with %o is called %s", async (fields, name) => {
  expect(accountDisplayName(await readAccount(fields))).toBe(name);
});

test("a mail account shows its own maker's logo only among its like", async () => {
  const icloud = await readAccount({ provider: "icloud" });
  const outlook = await readAccount({ provider: "outlook" });
  // Two Outlook accounts still share one logo, while iCloud beside Outlook falls back to the
  // general `mail` key, as does an empty list.
  expect(
    [[], [icloud], [outlook, outlook], [icloud, outlook]].map((accounts) =>
      connectorBrandKey("mail", accounts),
    ),
  ).toEqual(["mail", "icloud-mail", "outlook", "mail"]);
  expect(connectorBrandKey("finance")).toBe("plaid");
});

test("a thread's list never comes from a service that ignores the thread", async () => {
  const api = createProviderAccountsApi(answering({ accounts: [WIRE] }), "gmail");
  expect(await api.list(NEVER_ABORTED)).toHaveLength(1);
  // The answer names no `scope_thread_id`, so it can't match "t" and the list is refused. The call
  // above passes no thread, which skips that check.
  await expect(api.list(NEVER_ABORTED, "t")).rejects.toThrow("Workspace connectors need a newer server.");
});

test("a connector keeps what can be read of it", async () => {
  const entry = { id: "harbour", title: "Harbour" };
  const connectors = [
    {
      ...entry,
      summary: 7,
      icon_url: "javascript:alert()",
      accounts: [WIRE, { handle: "" }],
      can_connect: "yes",
    },
    {
      ...entry,
      id: "plain",
      kind: null,
      icon_url: "http://harbour.example/i.png",
      accounts: "none",
      setup: "",
    },
    { ...entry, title: "" },
    { ...entry, id: "gmail" },
    { ...entry, setup: "other" },
    null,
  ];
  // Two of the six entries survive. A bad field costs only itself: the summary 7 becomes empty
  // text, the script address is dropped and "yes" doesn't count as true. The id `gmail`, the setup
  // `other` and `null` cost the whole entry.
  expect(await createServerConnectorsApi(answering({ connectors })).list(NEVER_ABORTED)).toMatchObject([
    { id: "harbour", summary: "", iconUrl: undefined, accounts: [{ handle: "h" }], canConnect: false },
    { id: "plain", kind: undefined, iconUrl: "http://harbour.example/i.png", accounts: [] },
  ]);
});

// A bare 404 means that the service lacks the provider, but a 404 about the thread does not. A 503
// counts only with the code that says so.
test.each<[ConnectorProvider, number, string | undefined, boolean]>([
  ["docs", 404, undefined, true],
  ["docs", 503, undefined, false],
  ["gmail", 404, "thread_not_found", false],
  ["slack", 503, "slack_not_configured", true],
])("%s answered %i %s is not configured: %s", (provider, status, error_code, expected) => {
  expect(isProviderNotConfigured(new ApiStatusError(status, { error_code }), provider)).toBe(expected);
});

test("one provider that can't be asked matters only when no other is connected", async () => {
  const account = await readAccount({});
  const listed = (docs: readonly ConnectorAccount[]) =>
    listConnectedProviders(
      ["drive", "docs", "sheets"],
      async (provider) => {
        if (provider === "drive") throw new ApiTransportError("network");
        // A plain 404 reads as not configured, so it adds no failure. Drive's lost request does,
        // and it surfaces once Docs has no connected account either.
        if (provider === "sheets") throw new ApiStatusError(404);
        return docs;
      },
      NEVER_ABORTED,
    );
  expect(await listed([account])).toEqual(["docs"]);
  await expect(listed([{ ...account, status: "unknown" }])).rejects.toThrow(
    "Could not load provider accounts",
  );
});
