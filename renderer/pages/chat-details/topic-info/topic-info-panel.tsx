/*
 * Reads a chat's tracking details and lays them out as activity, open goals and closed goals. One
 * query feeds everything, and one refresh button, built here, is passed down to each goal's
 * journal, so a press anywhere reads the whole again. What was read before stays on screen while a
 * later read runs or fails, with the failure notice above it.
 */
import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useRef } from "react";
import type { TopicGoal, TopicInfo } from "@/renderer/chat/model/goals";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { TopicActivitySection } from "./topic-activity-section";
import { formatTopicNumber, isClosedGoal } from "./topic-facts";
import { TopicGoalRow } from "./topic-goal-row";
import styles from "./topic-info.module.css";

type Props = Readonly<{
  threadId: string;
  /**
   * Should pass the signal on to its request, since that is how a read is given up when the panel
   * closes.
   */
  load(signal: AbortSignal): Promise<TopicInfo>;
  /** Shown first, whatever comes of the rest. */
  diagnostics?: ReactNode;
}>;

/** How the assistant keeps track of a chat. It is read afresh whenever it opens, and never kept. */
export function TopicInfoPanel({ threadId, load, diagnostics }: Props) {
  // With both times at zero, an answer counts as stale at once and is dropped when the panel
  // unmounts, so each opening starts from the loading notice. `isPending` holds only while there
  // is no answer at all; a failed refresh sets `isError` but leaves `data`, which is why the
  // notices and the goals are rendered independently of each other.
  const { data, isPending, isError, isFetching, refetch } = useQuery({
    queryKey: chatQueryKeys.topicInfoOf(threadId),
    queryFn: ({ signal }) => load(signal),
    staleTime: 0,
    gcTime: 0,
  });
  const track = useTrackAction();
  const body = useRef<HTMLDivElement>(null);
  // The retry button vanishes with its notice once a read succeeds, which would leave the focus
  // nowhere. The body is given `tabIndex={-1}` so that it can hold the focus itself.
  useFocusSuccessor(body, "button:enabled");
  // Made anew on each render, so the copies inside opened goal pages also follow `isFetching`. It
  // is disabled during a read to prevent a second one, yet stays focusable, so that a keyboard
  // user isn't thrown off the button just pressed.
  const refresh = (
    <IconButton
      label={rendererCopy["topic_info.refresh"]}
      size="compact"
      disabled={isFetching}
      focusableWhenDisabled
      onClick={track("topic_info_refresh", () => void refetch())}
    >
      <RefreshIcon size={18} />
    </IconButton>
  );

  return (
    <>
      <DialogHeader
        title={rendererCopy["topic_info.debug_panel"]}
        description={data?.activity?.title ?? rendererCopy["topic_info.admin_only"]}
      />
      <DialogBody>
        <div ref={body} tabIndex={-1} className={styles.body}>
          {diagnostics}
          {isPending && <Notice tone="waiting">{rendererCopy["topic_info.loading"]}</Notice>}
          {isError && (
            <Notice
              action={{
                label: rendererCopy["common.action.retry"],
                onClick: track("topic_info_retry", () => void refetch()),
              }}
            >
              {rendererCopy["topic_info.failed"]}
            </Notice>
          )}
          <OptionGroup>
            <Row title={rendererCopy["topic_info.attention_title"]} action={refresh} />
          </OptionGroup>
          {data?.activity && <TopicActivitySection activity={data.activity} />}
          {data && <TopicGoals goals={data.items} refresh={refresh} />}
        </div>
      </DialogBody>
    </>
  );
}

type GoalsProps = Readonly<{ goals: readonly TopicGoal[]; refresh: ReactNode }>;

function TopicGoals({ goals, refresh }: GoalsProps) {
  // Both lists come from the same test, so a goal lands in exactly one of them and keeps the order
  // of the answer. With one open and one completed goal the title counts 1, and the completed one
  // is reached through its own row.
  const open = goals.filter((goal) => !isClosedGoal(goal));
  const closed = goals.filter(isClosedGoal);
  // Shared by both lists. The key is the goal's id, so a row keeps its identity when a refresh
  // reorders the goals.
  const rowOf = (goal: TopicGoal) => <TopicGoalRow key={goal.id} goal={goal} refresh={refresh} />;
  return (
    <>
      <OptionGroup
        title={`${rendererCopy["topic_info.goals"]} · ${formatTopicNumber(open.length)}`}
        description={open.length === 0 && rendererCopy["topic_info.empty_description"]}
      >
        {open.length > 0 ? open.map(rowOf) : <Row title={rendererCopy["topic_info.empty"]} />}
      </OptionGroup>
      {closed.length > 0 && (
        <OptionGroup>
          <OpeningRow
            title={rendererCopy["topic_info.closed_goals"]}
            preview={formatTopicNumber(closed.length)}
            action="topic_info_closed_goals"
            screen="TopicInfoClosedGoals"
            page={
              <>
                <DialogHeader title={rendererCopy["topic_info.closed_goals"]} />
                <DialogBody>
                  <OptionGroup>{closed.map(rowOf)}</OptionGroup>
                </DialogBody>
              </>
            }
          />
        </OptionGroup>
      )}
    </>
  );
}
