import { browser } from "./browser";
import type { DevtoolsConnection } from "./devtools-connection";
import { toBrowserAddress } from "./page-addresses";
import type { MediaWish } from "./page-bridge";
import type { Permission } from "./session";
import { systemPreferences } from "./system-preferences";
import type { WebContents } from "./web-contents";

/** What the browser can be told for a whole origin, by the runtime's names and its own. */
const BY_ORIGIN = [
  ["clipboard-read", "clipboardReadWrite"],
  ["clipboard-sanitized-write", "clipboardSanitizedWrite"],
  ["geolocation", "geolocation"],
  ["notifications", "notifications"],
  ["speaker-selection", "speakerSelection"],
] as const satisfies readonly (readonly [Permission, string])[];

/** Hands the host's rules for a client page to the browser, which would ask the person otherwise. */
export async function grantPermissions(page: WebContents): Promise<void> {
  const granted = BY_ORIGIN.filter(([permission]) => page.session.allows(page, permission));
  const connection = await browser;
  connection.browser.tell("Browser.grantPermissions", {
    origin: toBrowserAddress(page.mainFrame.origin),
    // The host may give these to one page and not to another of the same origin, so each asks it before use.
    permissions: [...granted.map(([, name]) => name), "audioCapture", "videoCapture", "displayCapture"],
  });
}

/** The browser asks nobody about a page that others have written: what the host doesn't allow is refused at once. */
export async function refusePermissions(page: WebContents, { browser }: DevtoolsConnection): Promise<void> {
  const granted = BY_ORIGIN.filter(([permission]) => page.session.allows(page, permission));
  await browser.send("Browser.grantPermissions", { permissions: granted.map(([, name]) => name) });
}

/** Whether the system and the host let a page use the microphone or camera, or the host lets it record the screen. */
export async function allowsMedia(page: WebContents, { source, ...wish }: MediaWish): Promise<boolean> {
  if (source === "display") {
    if (!page.session.allows(page, "display-capture")) return false;
    return (await page.session.chooseDisplay(page.mainFrame, wish))?.video !== undefined;
  }
  if (wish.audioRequested && isOff("microphone")) return false;
  if (wish.videoRequested && isOff("camera")) return false;
  const mediaTypes = [wish.audioRequested && "audio", wish.videoRequested && "video"] as const;
  return page.session.grants(
    page,
    mediaTypes.filter((type) => type !== false),
  );
}

function isOff(kind: "microphone" | "camera"): boolean {
  return /denied|restricted/.test(systemPreferences.getMediaAccessStatus(kind));
}
