import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerNotice } from "@/renderer/composer/composer-model";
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

/** A notice answers what the person just did and may stay until they send, so that the alert stands below it. */
export function ComposerNoticeLine({ alert }: Readonly<{ alert?: ComposerAlert }>) {
  const notice = useComposerState((state) => state.notice);
  const isExplained = notice?.reason === "sendFailed" && alert?.explainsFailure;
  return (
    // The region stays: a screen reader hears a wait only in one that it knows.
    <div aria-live="polite" className={styles.region}>
      <RevealedLine current={isExplained ? undefined : notice} />
      <RevealedLine current={alert} />
    </div>
  );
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
