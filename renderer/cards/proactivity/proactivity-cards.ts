import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ThreadProactivity } from "@/renderer/threads/use-thread-proactivity";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readProactivityChange } from "./proactivity-change";

export type ProactivityHost = Readonly<{
  /** Absent where the viewer can't set it. */
  useProactivity(threadId: string):
    | (ThreadProactivity &
        Readonly<{
          /** Says whom it is for, where that is more than the viewer. */
          reach?: string | undefined;
        }>)
    | undefined;
}>;

export function proactivityCards(host: ProactivityHost): ToolCardEntry {
  return {
    toolNames: ["update_activity_policy"],
    showsContent: (invocation) => readProactivityChange(invocation) !== undefined,
    Card: cardOnDemand(() => import("./proactivity-card"), "ProactivityCard", host),
  };
}
