/*
 * Chooses how suggested templates are shown, and starts a new chat from one. If all are marked as
 * orbs they become answers in this chat; otherwise they are cards side by side that share one
 * sheet. A click on a card picks its template and opens the sheet, whose button calls `start`
 * within a single flight. Request ids live in a map from outside, so a failed start can be
 * repeated under its id even after the card was unmounted and drawn again.
 */
import { useState } from "react";
import { CardStrip } from "@/renderer/cards/kit/card-strip";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { typeAhead } from "@/renderer/platform/typing-ahead";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { readSuggestedTemplates, type SuggestedTopicTemplate } from "./suggested-templates";
import { TemplateAppPreviews } from "./template-app-previews";
import styles from "./topic-template-card.module.css";
import type { TopicTemplateHost } from "./topic-template-cards";
import { TopicTemplateChoices } from "./topic-template-choices";

type Props = ToolCardProps &
  Readonly<{
    host: TopicTemplateHost;
    /** Of starts that haven't succeeded yet, by card, template and version. */
    requestIds: Map<string, string>;
  }>;

export function TopicTemplateCard({ host, requestIds, ...props }: Props) {
  const { invocation } = props.state;
  const templates = readSuggestedTemplates(invocation);
  if (templates.length === 0) return null;
  // One template with another presentation, or with none, makes the whole list cards. `every` is
  // true for an empty list, which is why that case returns before this.
  if (templates.every(({ presentation }) => presentation === "orb"))
    return <TopicTemplateChoices {...props} templates={templates} host={host} />;
  return <TemplateCards {...{ templates, host, requestIds }} cardId={invocation.use.id} />;
}

/**
 * Of the tool card's props the cards need just the id of the tool's use, which becomes a part of
 * the request key.
 */
type CardsProps = Omit<Props, keyof ToolCardProps> &
  Readonly<{ templates: readonly SuggestedTopicTemplate[]; cardId: string }>;

/** Templates side by side. Each says more in a sheet, from where the new chat is started. */
function TemplateCards({ templates, host, requestIds, cardId }: CardsProps) {
  const [picked, setPicked] = useState<SuggestedTopicTemplate>();
  const [isOpen, setOpen] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const { running, run } = useSingleFlight();
  const tellUnseen = useUnseenFailure(isOpen);
  const lifetime = useLifetimeController();
  const beginOpening = useLateOpening();
  // A hook of the host's, so it has to be called on each render here and not inside `start`.
  const openThread = host.useOpenThread();
  const track = useTrackAction();
  useHeldRow(isOpen);

  const isStarting = running !== undefined;
  // The templates are read anew on each render, so the picked object may be out of date. The
  // current one with the same id is preferred, and the old one serves if that id has gone from the
  // list. Closing doesn't clear `picked`, so the sheet keeps its content while `open` is false.
  const shown = templates.find(({ id }) => id === picked?.id) ?? picked;

  function show(template: SuggestedTopicTemplate): void {
    setPicked(template);
    // A failure belongs to the earlier attempt, and its notice mustn't appear over a template that
    // was just opened.
    setFailed(false);
    setOpen(true);
  }

  async function start(template: SuggestedTopicTemplate): Promise<void> {
    // Card `c1`, template `t7` and version 2 give `c1:t7:2`. Another version, or the same template
    // in another card, is a separate request with its own id.
    const key = [cardId, template.id, template.version].join(":");
    const requestId = requestIds.get(key) ?? crypto.randomUUID();
    // Stored before the call, so that the id outlasts a rejection. The next try finds it, and by
    // the host's contract no second chat is made if the first request did get through.
    requestIds.set(key, requestId);
    setFailed(false);
    // Begun before the wait, with a test for whether the card has gone in the meantime. If it has,
    // the chat is made but not opened.
    const openLate = beginOpening(() => !isLifetimeAlive(lifetime));
    // `using` disposes of this when the function ends, also when `host.start` rejects, so no path
    // needs a cleanup of its own.
    using ahead = typeAhead();
    const threadId = await host.start(template, requestId);
    // Reached only on success; a rejection leaves the id in the map and the sheet open. Once a
    // chat exists its id is used up, and starting the same template again is meant to make another
    // chat.
    requestIds.delete(key);
    setOpen(false);
    openLate(() => {
      ahead.leadTo(threadId);
      openThread(threadId);
    });
  }

  return (
    <>
      <CardStrip>
        {templates.map((template) => (
          <ToolCardFrame
            key={template.id}
            aria-haspopup="dialog"
            className={styles.card}
            onClick={track("topic_template_card", () => show(template))}
          >
            <ToolCardTitle lines={2}>{template.title}</ToolCardTitle>
            {template.description && (
              <ToolCardText lines={3} ownDirection>
                {template.description}
              </ToolCardText>
            )}
            <TemplateAppPreviews template={template} host={host} style={{ width: 56, height: 56 }} />
          </ToolCardFrame>
        ))}
      </CardStrip>
      {shown && (
        <Sheet
          open={isOpen}
          onOpenChange={setOpen}
          title={shown.title}
          closeLabel={rendererCopy["common.action.close"]}
          dismissible={!isStarting}
          alert={hasFailed && <Notice>{rendererCopy["common.error.generic.desc"]}</Notice>}
          primary={
            <Button
              disabled={isStarting || !isOpen}
              focusableWhenDisabled
              leading={isStarting && <LoadingMark height={14} />}
              // The service's client logs a failure.
              onClick={track("start_topic", () =>
                run("start", () =>
                  start(shown).catch((error: unknown) => {
                    // The rejection is handled here, inside the flight, so the button becomes
                    // usable again for another try. The sheet shows a general notice, while the
                    // error itself goes to `tellUnseen` with the template's title.
                    setFailed(true);
                    tellUnseen({ detail: shown.title, error });
                  }),
                ),
              )}
            >
              {rendererCopy[isStarting ? "create.template.preparing" : "create.template.start"]}
            </Button>
          }
        >
          <AnalyticsScreen name="TopicTemplate">
            <div className={styles.details}>
              {shown.description && <p dir="auto">{shown.description}</p>}
              <TemplateAppPreviews template={shown} host={host} style={{ width: 120, height: 120 }} />
              {shown.apps.length > 0 && <p dir="auto">{shown.apps.map(({ title }) => title).join(" · ")}</p>}
              <p>{rendererCopy["create.template.explanation"]}</p>
            </div>
          </AnalyticsScreen>
        </Sheet>
      )}
    </>
  );
}
