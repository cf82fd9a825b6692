import { browser } from "./browser";
import { looksOf } from "./desktop-capturer";
import type { DevtoolsConnection } from "./devtools-connection";
import { toBrowserAddress } from "./page-addresses";
import type { MediaWish } from "./page-bridge";
import type { RecordedPicture } from "./recorded-picture";
import type { Permission } from "./session";
import { pictureOf } from "./sources/pictures";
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

/** The browser asks for the first, or for the second where it tells this computer from those around it. */
const REACHING_THIS_COMPUTER = ["local-network-access", "loopback-network"] as const;

/** Hands the host's rules for a client page to the browser, which would ask the person otherwise. */
export async function grantPermissions(page: WebContents): Promise<void> {
  const granted = BY_ORIGIN.filter(([permission]) => page.session.allows(page, permission));
  const connection = await browser;
  connection.browser.tell("Browser.grantPermissions", {
    origin: toBrowserAddress(page.mainFrame.origin),
    // The host may give these to one page and not to another of the same origin, so each asks it before use.
    permissions: [...granted.map(([, name]) => name), "audioCapture", "videoCapture", "displayCapture"],
  });
  // The pages come from this computer themselves here, so the browser would ask nobody.
  if (REACHING_THIS_COMPUTER.every((permission) => page.session.allows(page, permission))) return;
  page.tell("Network.enable");
  page.tell("Network.setBlockedURLs", { urls: ["*://127.0.0.1:*", "*://localhost:*"] });
}

/** The browser asks nobody about a page that others have written: what the host doesn't allow is refused at once. */
export async function refusePermissions(page: WebContents, { browser }: DevtoolsConnection): Promise<void> {
  const granted = BY_ORIGIN.filter(([permission]) => page.session.allows(page, permission));
  await browser.send("Browser.grantPermissions", { permissions: granted.map(([, name]) => name) });
}

/** Whether a page may use the microphone or camera, or what it sees of the screen that the host lets it record. */
export async function answerMedia(
  page: WebContents,
  { source, ...wish }: MediaWish,
): Promise<boolean | RecordedPicture> {
  const mediaTypes = [wish.audioRequested && "audio", wish.videoRequested && "video"] as const;
  const asked = mediaTypes.filter((type) => type !== false);
  if (source === "devices") {
    if (!(await page.session.grants(page, "media", asked))) return false;
    if (wish.audioRequested && !(await isLent("microphone"))) return false;
    return !wish.videoRequested || isLent("camera");
  }
  if (!(await page.session.grants(page, "display-capture", asked))) return false;
  const video = (await page.session.chooseDisplay(page.mainFrame, wish))?.video;
  if (!video) return false;
  if (!("id" in video)) throw new Error("The desktop stand-in records no pages");
  const picture = await pictureOf(looksOf(video.id));
  return { label: video.id, address: `data:image/jpeg;base64,${picture.toString("base64")}` };
}

/** A Mac asks the person when something first records. On Windows, only their settings can keep it from that. */
async function isLent(kind: "microphone" | "camera"): Promise<boolean> {
  if (process.platform === "darwin") return systemPreferences.askForMediaAccess(kind);
  return systemPreferences.getMediaAccessStatus(kind) !== "denied";
}
