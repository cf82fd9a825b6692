import { app, shell } from "electron";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { credentialResult } from "@/src/main/bridge/credential-result";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { isSignInPage } from "@/src/main/pages/trusted-addresses";
import type { WalletAuthentication } from "@/src/main/vault/wallet-authentication";
import type { DesktopAuthSession } from "./desktop-auth-session";

type Needs = Readonly<{
  auth: DesktopAuthSession;
  account: Pick<CurrentAccount, "onChanged" | "giveUp">;
  walletAuthentication: WalletAuthentication;
  /** The person may have left the client while the system's sheet showed. */
  lockWalletIfInactive(): void;
  apiBaseUrl: string;
}>;

/** Lets pages sign in, stay signed in and sign out, and shows them the system's sheets and providers' pages. */
export function registerAccountOperations(
  access: PageAccess,
  { auth, account, walletAuthentication, lockWalletIfInactive, apiBaseUrl }: Needs,
): void {
  const handle = createOperationRegistrar(access);
  /** The focus comes back to the client only after the sheet's end. */
  const withActivityCheck = <Result>(sheet: Promise<Result>) =>
    sheet.finally(() => setImmediate(lockWalletIfInactive));

  handle("walletAuthentication", (binding, id, operation) =>
    withActivityCheck(walletAuthentication.run(binding, id, operation)),
  );
  handle("cancelWalletAuthentication", walletAuthentication.cancelRequest);
  handle("passkeySignIn", (id, options, scope) =>
    withActivityCheck(walletAuthentication.signIn(id, options, scope)),
  );
  handle("cancelPasskeySignIn", walletAuthentication.cancelSignIn);
  handle("forgetPasskey", walletAuthentication.forget);

  account.onChanged((snapshot) => access.sendToSessionPages("onAuthChanged", snapshot));
  handle("prepareAuth", () => credentialResult("prepare", auth.prepare));
  handle("getAuthSnapshot", () => credentialResult("snapshot", auth.getSnapshot));
  handle("signInWithCustomToken", (token) =>
    credentialResult("sign-in", () => auth.signInWithCustomToken(token)),
  );
  handle("getAuthToken", (binding, refused) =>
    credentialResult("refresh", () => auth.getToken(binding, refused)),
  );
  handle("getServiceTime", () => credentialResult("snapshot", auth.serviceTime));
  handle("signOut", (mayReturn) =>
    credentialResult("sign-out", () => auth.signOut(mayReturn ? undefined : account.giveUp)),
  );

  handle("openOAuth", async (url) => {
    if (!isSignInPage(url, apiBaseUrl)) throw new Error("Unapproved external destination");
    // Another installed copy may have taken the scheme since, and would get the provider's answer.
    if (app.isPackaged) app.setAsDefaultProtocolClient(desktopCallbackScheme);
    await shell.openExternal(url);
  });
}
