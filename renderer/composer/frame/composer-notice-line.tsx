import { CARD_CHANGES, WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import type { Place } from "@/renderer/chat/outbox/unfinished";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerNotice } from "@/renderer/composer/composer-model";
import { useIsUnsaved } from "@/renderer/composer/use-is-unsaved";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./composer-notice-line.module.css";
import { ComposerNoticeText } from "./composer-notice-text";
import { focusAfterRemoval } from "./focus-after-removal";

/** A lasting state that the composer's owner knows of, such as a draft that can't be stored. */
export type ComposerAlert = Readonly<{
  message: string;
  /** Without one, something has gone wrong. */
  tone?: "waiting" | "plain";
  action?: AlertAction;
  /** Gives up what the notice is about. */
  secondaryAction?: AlertAction;
  /** It tells why a send failed, which the composer itself can't. */
  explainsFailure?: boolean;
}>;

type AlertAction = Readonly<{ label: string; run(): void }>;

type Props = Readonly<{
  alert?: ComposerAlert;
  /** Where the composer's owner keeps what is written in it, if that is no draft of a chat. */
  keptIn?: readonly Place<unknown>[];
}>;

/** A notice answers what the person just did and may stay until they send, so that the alerts stand below it. */
export function ComposerNoticeLine({ alert, keptIn }: Props) {
  const notice = useComposerState((state) => state.notice);
  const unsaved = useUnsavedAlert(keptIn);
  const isExplained = notice?.reason === "sendFailed" && (alert?.explainsFailure || unsaved);
  return (
    // The region stays: a screen reader hears a wait only in one that it knows.
    <div aria-live="polite" className={styles.region}>
      <RevealedLine current={isExplained ? undefined : notice} />
      <RevealedLine current={alert} />
      <RevealedLine current={alert?.message === unsaved?.message ? undefined : unsaved} />
    </div>
  );
}

function useUnsavedAlert(places: readonly Place<unknown>[] = []): ComposerAlert | undefined {
  const { state, meta } = useComposer();
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const isUnsaved = useIsUnsaved(meta.draftParts, () => {
    const { items, cards } = state.getSnapshot();
    const files = items.map(({ id }) => ({ kind: WAITING_FILE, id }));
    return [...places, ...files, ...cards.map(({ id }) => ({ kind: CARD_CHANGES, id }))];
  });
  // An edit needn't be stored to reach the service.
  return isUnsaved
    ? { message: rendererCopy[isEditing ? "chat.draft.unsaved" : "chat.draft.save_failed"] }
    : undefined;
}

function RevealedLine({ current }: Readonly<{ current: ComposerNotice | ComposerAlert | undefined }>) {
  const shown = useLastDefined(current);
  return (
    <Reveal open={current !== undefined} together>
      {shown && <Line key={"reason" in shown ? shown.reason : "alert"} shown={shown} />}
    </Reveal>
  );
}

function Line({ shown }: Readonly<{ shown: ComposerNotice | ComposerAlert }>) {
  const { actions, meta } = useComposer();
  const track = useTrackAction();
  if ("reason" in shown) {
    const edit = shown.reason === "editCancelled" ? shown.edit : undefined;
    const restore = () => edit && actions.startEdit(edit.message) && actions.setText(edit.text);
    return (
      <Notice
        variant="line"
        tone={edit ? "plain" : shown.reason === "uploading" ? "waiting" : "failure"}
        action={
          edit && {
            label: rendererCopy["chat.message.edit_restore"],
            onClick: track("set_aside_restore", restore),
          }
        }
        className={styles.line}
      >
        <ComposerNoticeText notice={shown} />
      </Notice>
    );
  }
  const { message, tone, action, secondaryAction } = shown;
  return (
    <Notice
      variant="line"
      tone={tone}
      action={action && { label: action.label, onClick: () => action.run() }}
      secondaryAction={
        secondaryAction && {
          label: secondaryAction.label,
          onClick(event) {
            // After the first click it may be for something else.
            if (event.detail > 1) return;
            secondaryAction.run();
            focusAfterRemoval(event, meta);
          },
        }
      }
      className={styles.line}
    >
      {message}
    </Notice>
  );
}
