/*
 * Lists a chat's ongoing activities and lets the viewer cancel one after a confirmation. A row's
 * button only stores the item's id. That opens the dialog, whose confirmation starts the mutation,
 * and the pending mutations in the query client then tell which row shows a spinner and which
 * buttons are disabled. The list comes from the caller and is never edited here, so a row goes
 * away only when new `data` arrives without it. The section element itself can take the focus, for
 * when no row is left to do so.
 */
import { useMutation, useMutationState } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { Commitment, ThreadCommitments } from "@/renderer/chat/model/goals";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import {
  ActivityIcon,
  ClockIcon,
  CloseIcon,
  GoalIcon,
  RefreshIcon,
  ReminderIcon,
} from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { Arrival } from "@/renderer/pages/chat-details/arrival";
import { FailureLine } from "@/renderer/pages/chat-details/failure-line";
import styles from "@/renderer/pages/chat-details/thread-details.module.css";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  data: ThreadCommitments | undefined;
  /**
   * Hides the whole section, even when `data` still holds items.
   */
  failed: boolean;
  /** Other people lose what is called off, too. */
  isShared: boolean;
  /** Settles when the list is up to date. */
  cancel(item: Commitment): Promise<void>;
}>;

/**
 * With three items all show and there is no button. With four, one is held back until the list is
 * expanded.
 */
const COLLAPSED_COUNT = 3;
/**
 * Shared by the mutation and the filter that finds it again. If the two differed, no row would
 * show as being cancelled.
 */
const CANCELING = ["cancel-commitment"];

/** What the assistant keeps doing in a chat, for the viewer to call off. */
export function ToolActivitySection({ data, failed, isShared, cancel }: Props) {
  const track = useTrackAction();
  const [isExpanded, setExpanded] = useState(false);
  const list = useRef<HTMLElement>(null);
  // Handed to the dialog as its final focus, so that closing it doesn't depend on the clicked
  // button, whose row may be gone by then.
  const focusSuccessor = useFocusSuccessor(list);
  // The wrapper passes on the item alone, whatever else the library gives to a mutation function.
  const canceling = useMutation({ mutationKey: CANCELING, mutationFn: (item: Commitment) => cancel(item) });
  // Read from the shared mutation cache and not from `canceling`, which follows only its latest
  // call. Cancels started by another instance of this section count too.
  const cancelingIds = useMutationState({
    filters: { mutationKey: CANCELING, status: "pending" },
    // The cache doesn't know the type of the variables. The cast holds as long as every mutation
    // under this key takes a Commitment.
    select: ({ state }) => (state.variables as Commitment).id,
  });
  // Data that hasn't arrived counts as an empty list, so the section stays hidden until there is
  // something to show.
  const items = data?.items ?? [];
  // The id is kept and not the item, so the dialog and the mutation work with the item as it is in
  // the latest data, revision included. If it disappears while the question is open, `asked`
  // becomes undefined and the dialog closes.
  const [askedId, setAskedId] = useState<string>();
  const asked = items.find(({ id }) => id === askedId);
  // Keeps the text in the dialog once `asked` is cleared, so it doesn't go blank while closing.
  const lastAsked = useLastDefined(asked);
  // With its last item gone, the section stays for the focus, also while that cancel isn't known to be done.
  if (failed || (items.length === 0 && canceling.isIdle)) return null;

  const title = rendererCopy["chat.tool.activity.title"];
  // The dialog stands outside the check for items, so it isn't unmounted along with the last row
  // and can still pass on the focus. `tabIndex={-1}` lets code focus the section without making it
  // a tab stop. Rows are disabled while an item still in this list is being cancelled: with 1 of
  // 0, 1 and 2 pending, all three are disabled and only 1 spins. Once 1 has left the list, 0 and 2
  // work again, even if its mutation is still pending.
  return (
    <section ref={list} tabIndex={-1} aria-label={title} className={styles.changeable}>
      {items.length > 0 && (
        <>
          <OptionGroup title={title}>
            {items.slice(0, isExpanded ? undefined : COLLAPSED_COUNT).map((item) => (
              <ToolActivityRow
                key={item.id}
                item={item}
                isCanceling={cancelingIds.includes(item.id)}
                disabled={items.some(({ id }) => cancelingIds.includes(id))}
                onCancel={track("activity_cancel", () => setAskedId(item.id))}
              />
            ))}
          </OptionGroup>
          <FailureLine open={canceling.isError} gap={8} />
          {items.length > COLLAPSED_COUNT && (
            <Button
              className={styles.more}
              variant="tertiary"
              size="small"
              aria-expanded={isExpanded}
              onClick={track(isExpanded ? "activity_show_less" : "activity_show_more", () =>
                setExpanded(!isExpanded),
              )}
            >
              {rendererCopy[`thread_commitments.${isExpanded ? "show_less" : "show_more"}`]}
            </Button>
          )}
          <RecurringRoutinesStatus status={data?.recurringStatus} />
        </>
      )}
      <ConfirmDialog
        open={asked !== undefined}
        onOpenChange={() => setAskedId(undefined)}
        title={rendererCopy[`thread_commitments.${isShared ? "stop_shared" : "stop"}`]}
        description={<bdi>{lastAsked?.text}</bdi>}
        confirmLabel={rendererCopy["common.action.stop"]}
        onConfirm={track("activity_cancel_confirm", () => asked && canceling.mutate(asked))}
        finalFocus={focusSuccessor}
      />
    </section>
  );
}

/**
 * The labels are looked up once, when the module loads, and not on each render.
 */
const ACTIVITY_STATES = new Map([
  ["open", { Icon: GoalIcon, label: rendererCopy["chat.tool.activity.state.open"] }],
  ["waiting", { Icon: ClockIcon, label: rendererCopy["chat.tool.activity.state.waiting"] }],
  ["reminder", { Icon: ReminderIcon, label: rendererCopy["chat.tool.activity.state.reminder"] }],
  ["recurring", { Icon: RefreshIcon, label: rendererCopy["chat.tool.activity.state.recurring"] }],
]);

/**
 * Stands in for a state without an entry above, so such an item still gets an icon and a label.
 */
const OTHER_STATE = { Icon: ActivityIcon, label: rendererCopy["chat.tool.activity.state.other"] };

type RowProps = Readonly<{
  item: Commitment;
  isCanceling: boolean;
  /**
   * True for every row during a cancel, while `isCanceling` is true only for the one concerned.
   */
  disabled: boolean;
  /**
   * Asks for confirmation and cancels nothing by itself.
   */
  onCancel(): void;
}>;

function ToolActivityRow({ item, isCanceling, disabled, onCancel }: RowProps) {
  const { Icon, label } = ACTIVITY_STATES.get(item.state) ?? OTHER_STATE;
  // The hidden label puts into words what the icon shows, for screen readers. `bdi` isolates the
  // item's text, so right-to-left writing in it doesn't reorder what stands around it.
  return (
    <Row
      multiline
      leading={<Icon size={18} />}
      title={
        <>
          <span className={VISUALLY_HIDDEN_STYLE}>{label}: </span>
          <bdi>{item.text}</bdi>
        </>
      }
      action={
        <IconButton
          label={rendererCopy["common.action.cancel"]}
          size="compact"
          disabled={disabled}
          // The next in line takes the focus while the list is still settling.
          focusableWhenDisabled
          onClick={() => onCancel()}
        >
          <FadeSwap id={String(isCanceling)}>
            {isCanceling ? (
              <Spinner size={16} label={rendererCopy["chat.tool.activity.canceling"]} />
            ) : (
              <CloseIcon size={16} />
            )}
          </FadeSwap>
        </IconButton>
      }
    />
  );
}

function RecurringRoutinesStatus({ status }: Readonly<{ status: string | undefined }>) {
  // Any other status, a missing one included, has nothing to report and takes up no room.
  if (status !== "pending" && status !== "unavailable") return null;
  return (
    <Arrival state={status}>
      {status === "pending" ? (
        <Spinner size={16} label={rendererCopy["chat.tool.activity.loading_routines"]} />
      ) : (
        <ValidationMessage>{rendererCopy["thread_commitments.routines_failed"]}</ValidationMessage>
      )}
    </Arrival>
  );
}
