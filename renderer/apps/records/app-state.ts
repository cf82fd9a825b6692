import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AppRecord, AppScreenshots } from "./app-record";

const CHANGING_STATUSES: readonly string[] = ["building", "source_ready"];

export function isAppChanging({ status, operation }: AppRecord): boolean {
  if (operation?.status === "running") return true;
  return CHANGING_STATUSES.includes(status) && operation?.status !== "cancelled";
}

export function isAppCancelled({ operation }: AppRecord): boolean {
  return operation?.status === "cancelled";
}

/** What failed is past once an app that has run before is being changed again. */
export function hasAppFailed(app: AppRecord): boolean {
  if (isAppCancelled(app) || isAppUpdating(app)) return false;
  return app.status === "failed" || app.operation?.status === "failed";
}

export function appStatusLabel(app: AppRecord): string {
  if (isAppCancelled(app)) return rendererCopy["miniapp.status.cancelled"];
  if (isAppUpdating(app)) return rendererCopy["miniapp.status.updating"];
  if (hasAppFailed(app)) return app.operation?.errorMessage || rendererCopy["miniapp.status.failed"];
  switch (app.status) {
    case "draft":
      return rendererCopy["miniapp.status.draft"];
    case "building":
      return rendererCopy["miniapp.status.building"];
    case "source_ready":
      return rendererCopy["miniapp.status.source_ready"];
    case "source_unavailable":
      return rendererCopy["miniapp.status.source_unavailable"];
    default:
      return rendererCopy["miniapp.status.ready"];
  }
}

/** What stands over the app's picture and beside its title. An app that simply works has nothing to add. */
export function appSecondaryLine(app: AppRecord): string | undefined {
  return isAppChanging(app) || hasAppFailed(app) ? appStatusLabel(app) : undefined;
}

export function appDisplayTitle({ title }: Pick<AppRecord, "title">): string {
  return title.trim() || rendererCopy["miniapp.untitled"];
}

/** What a tile is called that runs the app's widget. */
export function appTileLabel(app: AppRecord, hasWidgetFailed: boolean): string {
  const title = appDisplayTitle(app);
  // Without a picture the tile says it, too.
  const shownStatus = currentScreenshots(app) ? appSecondaryLine(app) : appStatusLabel(app);
  const status = hasWidgetFailed ? rendererCopy["miniapp.action.retry"] : shownStatus;
  return status ? rendererCopy["miniapp.tile.label"]({ title, status }) : title;
}

/** Where the app runs. Each version has an address of its own, so that nothing takes an earlier one for it. */
export function appAddress({ renderManifest }: AppRecord): string | undefined {
  const { frameUrl = "", clientBundleVersion } = renderManifest ?? {};
  const address = URL.parse(frameUrl);
  if (clientBundleVersion) address?.searchParams.set("clientBundleVersion", clientBundleVersion);
  return address?.href;
}

/** Pictures of an earlier version would show what the app no longer is. */
export function currentScreenshots({ screenshots, renderManifest }: AppRecord): AppScreenshots | undefined {
  const version = renderManifest?.clientBundleVersion;
  return version === undefined || screenshots?.clientBundleVersion === version ? screenshots : undefined;
}

/** An app whose making was called off before there was anything to see leaves no tile behind. */
export function showsAppTile(app: AppRecord): boolean {
  return app.renderManifest !== undefined || !isAppCancelled(app);
}

/** What is still being changed stays where the assistant changes it. */
export function canMoveApp(app: AppRecord): boolean {
  return !isAppChanging(app);
}

const isAppUpdating = (app: AppRecord) => app.renderManifest !== undefined && isAppChanging(app);
