/*
 * Connects the icon choice to the Mac: the user defaults keep it, a notification announces it, and
 * the Dock shows it. On other systems there is no choice at all, so callers must expect undefined.
 */
import { join } from "node:path";
import { app, nativeImage, systemPreferences } from "electron";
import { DESKTOP_APP_ID } from "@/packages/app-config/service-addresses";
import { resourceFolder } from "@/src/main/run/resource-folder";
import { type AppIconChoice, type AppIconPictures, createAppIcon } from "./app-icon";

/** What the client's Dock tile reads too, in the same words. */
const appIconDefaultKey = "AppIcon";
const appIconChangedNotification = `${DESKTOP_APP_ID}.AppIconChanged`;

const PREVIEW_PX = 128;

/** The icon in the Dock, which only a Mac has. */
export function createDockIcon(): AppIconChoice | undefined {
  const { dock } = app;
  if (process.platform !== "darwin" || !dock) return undefined;
  return createAppIcon(appIconPictures(), {
    readDefault: () => systemPreferences.getUserDefault(appIconDefaultKey, "string"),
    writeDefault: (icon) => systemPreferences.setUserDefault(appIconDefaultKey, "string", icon),
    announceChange: () => systemPreferences.postNotification(appIconChangedNotification, {}),
    // An empty image takes back an earlier choice, so that the application's own icon shows again.
    showInDock: (file) => dock.setIcon(file ?? nativeImage.createEmpty()),
    makePreview(file) {
      const picture = nativeImage.createFromPath(file);
      // Electron returns an empty image for a file it can't read instead of throwing, and the
      // caller turns undefined into an error.
      if (picture.isEmpty()) return undefined;
      return picture.resize({ width: PREVIEW_PX, height: PREVIEW_PX, quality: "best" }).toDataURL();
    },
  });
}

function appIconPictures(): AppIconPictures {
  const folder = resourceFolder("app-icons");
  // Unpackaged, the application has no icon of its own, so the default needs a picture too, and
  // gets the development one.
  return {
    hasOwnIcon: app.isPackaged,
    fileOf: (icon) =>
      icon === "default" && !app.isPackaged ? resourceFolder("icon-dev.png") : join(folder, `${icon}.png`),
  };
}
