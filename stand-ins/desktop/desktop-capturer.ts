/*
 * Offers the drawn screens and windows of a made-up world as things to capture. Both exports work
 * from one list that is built anew on every call: `getSources` filters it by kind and turns each
 * drawing into a thumbnail, while `looksOf` finds the full drawing by the id that `getSources`
 * gave out. Nothing is listed until the system's screen permission reads as granted.
 */
import type { DesktopCapturer, DesktopCapturerSource, Size } from "electron";
import type { Drawing } from "@/stand-ins/service/chat/pictures";
import { type NativeImage, nativeImage } from "./native-image";
import { refuseScreen } from "./privacy";
import { screen } from "./screen";
import { drawIcon, drawScreen, drawWindow } from "./sources/desktop-drawings";
import { pictureOf } from "./sources/pictures";
import { systemPreferences } from "./system-preferences";
import { WINDOWS } from "./world/windows";

type Capturable = Readonly<{ id: string; name: string; displayId?: string; looks: Drawing; icon?: Drawing }>;

export const desktopCapturer = {
  async getSources({ types, thumbnailSize = { width: 150, height: 150 }, fetchWindowIcons = false }) {
    // Without the permission the call rejects instead of returning an empty list, after
    // `refuseScreen` has run.
    if (systemPreferences.getMediaAccessStatus("screen") !== "granted") {
      refuseScreen();
      throw new Error("Failed to get sources.");
    }
    // The kind is the id's prefix: `window:2:0` passes for `"window"` and fails for `"screen"`.
    const wanted = capturables().filter(({ id }) => types.some((type) => id.startsWith(`${type}:`)));
    const sources = wanted.map(async ({ id, name, displayId = "", looks, icon }) => ({
      id,
      name,
      display_id: displayId,
      thumbnail: await shrink(looks, thumbnailSize),
      appIcon: icon && fetchWindowIcons ? await shrink(icon, icon) : null,
    }));
    return (await Promise.all(sources)) as unknown as DesktopCapturerSource[];
  },
} satisfies DesktopCapturer;

/** What a recording of the screen or window shows. */
export function looksOf(sourceId: string): Drawing {
  const source = capturables().find(({ id }) => id === sourceId);
  if (!source) throw new Error(`There is no screen or window “${sourceId}”`);
  return source.looks;
}

/** The made-up world's. The client's own windows are not among them. */
function capturables(): Capturable[] {
  const displays = screen.getAllDisplays();
  return [
    ...displays.map(({ id }, index) => ({
      id: `screen:${id}:0`,
      name: displays.length === 1 ? "Entire Screen" : `Screen ${index + 1}`,
      displayId: String(id),
      looks: drawScreen(),
    })),
    ...WINDOWS.map((window, index) => ({
      id: `window:${index + 1}:0`,
      name: window.title,
      looks: drawWindow(window),
      icon: drawIcon(window),
    })),
  ];
}

/**
 * Fits the drawing into the room, keeps its proportions and never enlarges it. A 1200×800 drawing
 * in 150×150 has scale 0.125, so its longer side becomes 150. A room without width or height gives
 * an empty picture.
 */
async function shrink(drawing: Drawing, room: Size): Promise<NativeImage> {
  const scale = Math.min(1, room.width / drawing.width, room.height / drawing.height);
  if (scale === 0) return nativeImage.createEmpty();
  const side = Math.round(Math.max(drawing.width, drawing.height) * scale);
  return nativeImage.createFromBuffer(await pictureOf(drawing, side, "image/png"));
}
