import { app, BrowserWindow, net } from "electron";
import { runInPage } from "@/src/main/pages/run-in-page";
import { type AskingNeeds, askForProxyLogin } from "./proxy-question";
import { createProxySignIn, type ProxySignIn } from "./proxy-sign-in";

type Needs = AskingNeeds & Readonly<{ apiBaseUrl: string }>;

const TELLING_MS = 1000;

export function startProxySignIn({ apiBaseUrl, mainWindow, tellOfCutOff }: Needs): ProxySignIn {
  return createProxySignIn({
    ...{ app, net, apiBaseUrl },
    ask: (question) => askForProxyLogin(question, { mainWindow, tellOfCutOff }),
    isInFront: () => BrowserWindow.getFocusedWindow() !== null,
    onSignedIn() {
      const page = mainWindow.window()?.webContents;
      // The page tries again whenever the network comes back, and as far as it is concerned, it does.
      if (page) void runInPage(page, 'dispatchEvent(new Event("online"))', TELLING_MS);
    },
  });
}
