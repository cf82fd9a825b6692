/*
 * Draws the proactivity level as a row with a select, from the state and the choose function that
 * it is handed; it keeps no state of its own. The title also names the select for assistive
 * technology. After a failure the error takes the place of the reach text, so the two never show
 * together.
 */
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ThreadProactivity } from "@/renderer/threads/use-thread-proactivity";

type Props = ThreadProactivity & Readonly<{ reach?: string | undefined }>;

export function ProactivityRow({ level, options, choose, failed, reach }: Props) {
  // The tracked handler is made anew for each choice, because the level is part of what is
  // reported, and is then called with that same level.
  const track = useTrackAction();
  return (
    <Row
      leading={<GoalIcon size={18} />}
      title={rendererCopy["thread_settings.proactivity"]}
      detail={
        failed ? (
          <ValidationMessage style={{ font: "inherit" }}>
            {rendererCopy["common.error.generic.desc"]}
          </ValidationMessage>
        ) : (
          reach
        )
      }
      action={
        <Select
          label={rendererCopy["thread_settings.proactivity"]}
          options={options}
          value={level}
          onValueChange={(chosen) => track("proactivity", choose, { level: chosen })(chosen)}
        />
      }
    />
  );
}
