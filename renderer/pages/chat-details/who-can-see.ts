import type { Thread } from "@/renderer/chat/model/thread";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** To whom the chat is open beside its members, as a sentence. */
export function whoCanSee({ kind, isWorkspaceVisible }: Pick<Thread, "kind" | "isWorkspaceVisible">): string {
  const state = isWorkspaceVisible ? "public" : kind === "group" ? "private_group" : "private";
  return rendererCopy[`thread_settings.visibility.${state}_description`];
}
