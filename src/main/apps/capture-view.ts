/*
 * Takes one still picture of a page under a time limit and encodes it to fit a size limit. A
 * capture that runs late, fails, comes back empty or is too large in both formats is logged and
 * ends as null, so whoever waits can carry on without a picture.
 */
import type { NativeImage, WebContents } from "electron";
import { type AppViewSnapshot, appViewSnapshotLimit } from "@/packages/desktop-contract/apps";
import { createLogger } from "@/packages/log/logger";
import { within } from "@/src/main/tasks/within";

const log = createLogger("apps");

/** The page keeps a menu or a dialog waiting for the picture. */
const CAPTURE_TIMEOUT_MS = 150;
const JPEG_QUALITY = 92;

/** A still picture of what the page shows, or null. */
export async function captureView(contents: WebContents): Promise<AppViewSnapshot> {
  try {
    const picture = await within(CAPTURE_TIMEOUT_MS, contents.capturePage());
    if (picture) return encode(picture);
    log.warning("An app's snapshot timed out", { metadata: { timeoutMs: CAPTURE_TIMEOUT_MS } });
  } catch (error) {
    log.warning("An app's snapshot failed", { error });
  }
  return null;
}

function encode(picture: NativeImage): AppViewSnapshot {
  if (picture.isEmpty()) {
    log.warning("An app's snapshot was empty");
    return null;
  }
  const png = picture.toPNG();
  // PNG comes first, as it loses nothing. JPEG is encoded only when the PNG doesn't fit, and a
  // result of zero bytes counts as not fitting.
  if (fits(png)) return { mimeType: "image/png", bytes: new Uint8Array(png) };
  const jpeg = picture.toJPEG(JPEG_QUALITY);
  if (fits(jpeg)) return { mimeType: "image/jpeg", bytes: new Uint8Array(jpeg) };
  const metadata = { pngBytes: png.byteLength, jpegBytes: jpeg.byteLength };
  log.warning("An app's snapshot exceeded the size limit", { metadata });
  return null;
}

const fits = ({ byteLength }: Uint8Array) => byteLength > 0 && byteLength <= appViewSnapshotLimit;
