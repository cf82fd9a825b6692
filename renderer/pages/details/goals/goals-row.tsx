/*
 * Shows a row that opens the goals in a compact panel. The row can only open it; closing is
 * reported by the dialog, through the same setter.
 */
import { useState } from "react";
import type { UserGoal } from "@/renderer/chat/model/thread-settings";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { Row } from "@/renderer/design/composites/fields/row";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoalsPanel } from "./goals-panel";

/** Leads to what the assistant keeps in mind for the viewer in a chat. */
export function GoalsRow({ goals }: Readonly<{ goals: readonly UserGoal[] }>) {
  // Kept in the row itself, so the panel starts closed whenever the row is mounted anew.
  const [isOpen, setOpen] = useState(false);
  // Gets the name "goals" together with the opening function, and what it returns serves as the
  // row's click handler.
  const track = useTrackAction();
  return (
    <>
      <Row
        leading={<GoalIcon size={18} />}
        title={rendererCopy["topic_info.goals"]}
        opens
        onClick={track("goals", () => setOpen(true))}
      />
      <Dialog panel size="compact" open={isOpen} onOpenChange={setOpen}>
        <AnalyticsScreen name="ThreadGoals">
          <GoalsPanel goals={goals} />
        </AnalyticsScreen>
      </Dialog>
    </>
  );
}
