import { BrowserWindow } from "electron";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { AppViews } from "./app-views";

type Needs = Readonly<{ appViews: AppViews }>;

/** Lets pages show apps. Each page reaches only those that it opened. */
export function registerAppOperations(access: PageAccess, { appViews }: Needs): void {
  const handle = createOperationRegistrar(access);
  appViews.warm();

  handle("openAppView", (opening, { sender }) =>
    appViews.open(opening, BrowserWindow.fromWebContents(sender), sender),
  );
  handle("preconnectAppView", (url) => appViews.preconnect(url));
  handle("purgeAppViewCache", () => appViews.purgeCache());
  handle("placeAppView", (viewId, bounds, shown, { sender }) =>
    appViews.place(viewId, bounds, shown, sender),
  );
  handle("captureAppView", (viewId, { sender }) => appViews.capture(viewId, sender));
  handle("setAppViewToken", (viewId, token, { sender }) => appViews.setToken(viewId, token, sender));
  handle("closeAppView", (viewId, { sender }) => appViews.close(viewId, sender));
  handle("answerAppViewEmailReview", (viewId, requestId, answer, { sender }) =>
    appViews.answerEmailReview(viewId, requestId, answer, sender),
  );
}
