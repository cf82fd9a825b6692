import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardBody, ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuRadioGroup } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { GoalIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import type { ProactivityHost } from "./proactivity-cards";
import { type ProactivityChange, readProactivityChange } from "./proactivity-change";

type Props = ToolCardProps & ProactivityHost;

export function ProactivityCard({ state, context, useProactivity }: Props) {
  const change = readProactivityChange(state.invocation);
  return (
    change && <ChangeCard {...{ change, useProactivity }} threadId={change.threadId ?? context.threadId} />
  );
}

type ChangeProps = ProactivityHost & Readonly<{ change: ProactivityChange; threadId: string }>;

/** The menu follows the thread, and not what the card tells of. */
function ChangeCard({ change: { level, reason }, threadId, useProactivity }: ChangeProps) {
  const proactivity = useProactivity(threadId);
  const track = useTrackAction();
  return (
    <CompactToolCard
      icon={<GoalIcon size={20} />}
      title={rendererCopy["chat.proactivity.changed"]({
        level: rendererCopy[`topic_info.excitability.${level}`],
      })}
      action={
        proactivity && (
          <Menu
            align="end"
            menu={
              <MenuRadioGroup
                closesOnPick
                label={[rendererCopy["thread_settings.proactivity"], proactivity.reach]
                  .filter(Boolean)
                  .join(" · ")}
                options={proactivity.options}
                value={proactivity.level}
                onValueChange={(chosen) =>
                  track("proactivity_adjust", proactivity.choose, { level: chosen })(chosen)
                }
              />
            }
          >
            <Button variant="secondary" size="small">
              {rendererCopy["chat.proactivity.adjust"]}
            </Button>
          </Menu>
        )
      }
    >
      <ToolCardBody>{reason}</ToolCardBody>
      {proactivity?.failed && (
        <ToolCardText tone="failure">{rendererCopy["common.error.generic.desc"]}</ToolCardText>
      )}
    </CompactToolCard>
  );
}
