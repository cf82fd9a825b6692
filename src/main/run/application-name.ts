import { app } from "electron";

const DEVELOPMENT_NAME = "Vesk Dev";
const CHECKOUT_NAME = "Vesk Local";

/**
 * A run from the source tree keeps its data and its keychain items apart from those of an installed client. The
 * name decides where they lie, so this comes before anything else.
 */
export function nameDevelopmentRun(): void {
  if (!app.isPackaged) app.setName(DEVELOPMENT_NAME);
}

/** What titles, menus and message boxes call the client. */
export function readDisplayName(): string {
  return app.isPackaged ? "Vesk" : DEVELOPMENT_NAME;
}

/** Whether this package was built to try the client. Asked before `applyDisplayName` hides its name. */
export function isCheckoutPackage(): boolean {
  return app.isPackaged && app.getName() === CHECKOUT_NAME;
}

/**
 * A packaged checkout starts under a name of its own and shows the client's. Its folders stay those of the name
 * that it started with.
 */
export function applyDisplayName(displayName: string): void {
  const userData = app.getPath("userData");
  const sessionData = app.getPath("sessionData");
  app.setName(displayName);
  app.setPath("userData", userData);
  app.setPath("sessionData", sessionData);
}
