import type { Idea, IdeaSet } from "@/renderer/chat/model/ideas";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";

/** Where ideas are offered: above the composer, and in the new-chat dialog. */
export type IdeaSurface = "tags" | "new_chat";

export function ideaEventProperties(
  { setId, mode }: Omit<IdeaSet, "ideas">,
  { id }: Pick<Idea, "id">,
  position: number,
  surface: IdeaSurface,
): AnalyticsProperties {
  return { idea_set_id: setId, idea_mode: mode, idea_id: id, position, surface };
}
