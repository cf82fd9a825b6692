import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { StatusPill } from "./status-pill";

/** Stands on what the person has chosen, and where the button was that chose it. */
export function ChosenPill() {
  return (
    <StatusPill tone="success" icon={<CheckIcon size={12} />}>
      {rendererCopy["chat.tool.chosen"]}
    </StatusPill>
  );
}
