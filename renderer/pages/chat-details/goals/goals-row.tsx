import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoalsPanel } from "./goals-panel";

/** Leads to what the assistant keeps in mind for the viewer in a chat. */
export function GoalsRow({ goals }: Readonly<{ goals: readonly UserGoal[] }>) {
  return (
    <OpeningRow
      leading={<GoalIcon size={18} />}
      title={rendererCopy["topic_info.goals"]}
      action="goals"
      screen="ThreadGoals"
      page={<GoalsPanel goals={goals} />}
    />
  );
}
