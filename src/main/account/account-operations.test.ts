/*
 * Registers the account operations once, at import, with a mocked ipcMain that keeps each handler
 * in a map by its channel, and then asks them as a page would. Effects outside the handlers add an
 * entry to the shared list, so a test can read what happened and in which order. Auth and wallet
 * are small fakes with fixed answers, chosen so that the tests meet both successes and particular
 * failures.
 */
import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { desktopContract, type RequestName } from "@/packages/desktop-contract/contract";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { WalletAuthentication } from "@/src/main/vault/wallet-authentication";
import { registerAccountOperations } from "./account-operations";
import { CredentialStoreError } from "./credential-store";
import { FirebaseRestError } from "./firebase-rest";

/**
 * Mock factories run before the module's own constants exist, so what they use has to be hoisted.
 */
const { handlers, app, asked } = vi.hoisted(() => {
  const asked: string[] = [];
  return {
    asked,
    handlers: new Map<string, (...values: unknown[]) => unknown>(),
    app: { isPackaged: false, setAsDefaultProtocolClient: (scheme: string) => asked.push(scheme) },
  };
});
// A call of ipcMain.handle with a channel and a handler becomes handlers.set, which needs the map
// as its this.
vi.mock("electron", () => ({
  app,
  ipcMain: { handle: handlers.set.bind(handlers) },
  shell: { openExternal: async (url: string) => asked.push(url) },
}));

const access: Pick<PageAccess, "isAllowed" | "hasCapability"> = {
  isAllowed: () => true,
  hasCapability: () => true,
};
const wallet: Pick<WalletAuthentication, "signIn"> = {
  async signIn() {
    asked.push("passkey");
    return { kind: "failed", reason: "cancelled" };
  },
};
registerAccountOperations(access as PageAccess, {
  apiBaseUrl: "https://api.vesk.example/",
  walletAuthentication: wallet as WalletAuthentication,
  lockWalletIfInactive: () => asked.push("activity"),
  account: {
    onChanged: () => {},
    giveUp() {
      asked.push("give up");
      return () => {};
    },
  },
  auth: {
    getSnapshot: () => ({ kind: "restoring" }),
    prepare: async () => ({ kind: "signed-out" }),
    renewAhead: async () => {},
    getToken: async () => "token",
    serviceTime: () => null,
    signInWithCustomToken: () => Promise.reject(new FirebaseRestError("network-unavailable")),
    // Calls giveUp before it fails, so the list shows whether the handler passed one. The cause
    // holds a text that must not reach the page.
    signOut(giveUp) {
      giveUp?.();
      return Promise.reject(new CredentialStoreError({ cause: new Error("a path of this computer") }));
    },
  },
});
beforeEach(() => {
  // The mocks hold this very array, so it is emptied in place.
  asked.length = 0;
});

/**
 * A handler gets the event before the page's values; an empty object serves for it here.
 */
const ask = async (name: RequestName, ...values: unknown[]) =>
  handlers.get(desktopContract[name].channel)?.({}, ...values);

test("a page gets the value, or the failure's code and nothing else", async () => {
  expect(await ask("getAuthSnapshot")).toEqual({ ok: true, value: { kind: "restoring" } });
  expect(await ask("prepareAuth")).toEqual({ ok: true, value: { kind: "signed-out" } });
  expect(await ask("signInWithCustomToken", "custom")).toEqual({ ok: false, failure: "network-unavailable" });
  expect(await ask("signOut", false)).toEqual({ ok: false, failure: "persistence-unavailable" });
});

test("whoever may return gives up nothing", async () => {
  await ask("signOut", true);
  expect(asked).toEqual([]);
  await ask("signOut", false);
  expect(asked).toEqual(["give up"]);
});

test("after a sheet of the system the client may be in the background", async () => {
  const options = { challenge: "YWJj", rpId: WEB_DOMAIN, allowCredentials: [] };
  const result = await ask("passkeySignIn", randomUUID(), options, "any");
  expect(result).toEqual({ kind: "failed", reason: "cancelled" });
  // The activity check runs in a setImmediate after the sheet's end, so it may come later than the
  // answer. Hence the poll.
  await expect.poll(() => asked).toEqual(["passkey", "activity"]);
});

const CONSENT_PAGE = "https://accounts.google.com/o/oauth2/v2/auth?state=1";

test.each([
  [false, [CONSENT_PAGE]],
  [true, [desktopCallbackScheme, CONSENT_PAGE]],
])(
  "a consent page opens; a run that is packaged (%s) first claims its callback",
  async (isPackaged, expected) => {
    app.isPackaged = isPackaged;
    await ask("openOAuth", CONSENT_PAGE);
    expect(asked).toEqual(expected);
  },
);

test.each(["https://elsewhere.example/", "https://ada@accounts.google.com/"])(
  "%s opens nothing and claims nothing",
  async (url) => {
    // Packaged, so that a claim made before the address check would show in the list. The second
    // address has an approved host but carries a user name.
    app.isPackaged = true;
    await expect(ask("openOAuth", url)).rejects.toThrow("Unapproved external destination");
    expect(asked).toEqual([]);
  },
);
