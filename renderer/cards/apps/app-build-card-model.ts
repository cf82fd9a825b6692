import type { AppRecord } from "@/renderer/apps/records/app-record";
import {
  appStatusLabel,
  hasAppFailed,
  isAppCancelled,
  isAppChanging,
} from "@/renderer/apps/records/app-state";
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { type AppBuildResult, readAppBuild } from "./app-build-result";

export type AppBuildCard = AppBuildProgress | FinishedAppBuild;

export type AppBuildProgress = Readonly<{
  kind: "progress";
  title: string;
  line: string;
  status: "running" | "failed" | "stopped";
}>;

export type FinishedAppBuild = Readonly<{
  kind: "finished";
  title: string;
  line: string;
  /** Missing while there is nothing to open. */
  appId?: string;
}>;

/** The state of one piece of work on an app. `app` is its record as it is now, and `isArriving` that it is yet to come. */
export function appBuildCardModel(
  invocation: ToolInvocation,
  app: AppRecord | undefined,
  isArriving = false,
): AppBuildCard {
  const { use, result, phase } = invocation;
  const build = readAppBuild(invocation);
  const title = app?.title.trim() || build.title || rendererCopy["chat.block.thread_app.title"];
  const progress = (status: AppBuildProgress["status"], line: string) =>
    ({ kind: "progress", title, line, status }) as const;

  if (phase !== "scheduled" && phase !== "running" && phase !== "succeeded")
    return progress(phase === "failed" ? "failed" : "stopped", result?.summary || use.label);
  if (!app && isArriving) return progress("running", rendererCopy["chat.tool.activity.preparing_app"]);
  if (app && isAtWork(use.name, build, app)) {
    if (isAppCancelled(app)) return progress("stopped", appStatusLabel(app));
    if (hasAppFailed(app)) return progress("failed", appStatusLabel(app));
    if (isAppChanging(app)) return progress("running", appStatusLabel(app));
  }
  return {
    kind: "finished",
    title,
    line: appBuildLine(invocation, build.steps),
    appId: app?.renderManifest && app.id,
  };
}

/** What was done, and how long it took. The steps of an edit run side by side, so the longest one counts. */
function appBuildLine({ use, result }: ToolInvocation, steps: AppBuildResult["steps"]): string {
  if (use.name === "create_app") return rendererCopy["chat.tool.app.build"];
  if (result?.summary) return result.summary;
  if (use.name !== "edit_app") return "";
  const times = steps.flatMap(({ elapsedMs }) => elapsedMs ?? []);
  if (times.length === 0) return rendererCopy["chat.tool.app.edited"];
  return rendererCopy["chat.tool.app.edited_in"]({ duration: formatDurationBetween(0, Math.max(...times)) });
}

/**
 * Whether the app's state is that of this work. Its record doesn't say which work it tells of: an app that runs has been
 * made, and an edit that knows how long it took is over.
 */
function isAtWork(tool: string, { steps }: AppBuildResult, app: AppRecord): boolean {
  if (tool === "create_app") return app.renderManifest === undefined;
  return tool === "edit_app" && steps.every(({ elapsedMs }) => elapsedMs === undefined);
}
