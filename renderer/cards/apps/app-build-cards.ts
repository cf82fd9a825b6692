import type { AppRecord } from "@/renderer/apps/records/app-record";
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readAppBuild } from "./app-build-result";

export type AppBuildHost = Readonly<{
  useApps(threadId: string): readonly AppRecord[];
  /** The chat lists the app, and its record is still to come. */
  useIsArriving(threadId: string, appId: string | undefined): boolean;
}>;

/** The apps that the assistant makes, changes and brings back. Those with something to read stand side by side. */
export function appBuildCards(host: AppBuildHost): readonly ToolCardEntry[] {
  return [
    {
      toolNames: ["create_app", "edit_app", "restore_app"],
      showsContent: ({ result }) => result !== undefined,
      horizontalGroup: (invocation) => (readAppBuild(invocation).article ? "articles" : undefined),
      Card: cardOnDemand(() => import("./app-build-card"), "AppBuildGroupCard", { host }),
    },
  ];
}
