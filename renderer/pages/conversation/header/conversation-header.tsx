/*
 * Lays out the band at the top of a conversation: the title, the buttons for which a handler or
 * node was given, and a slot for a pill. ConversationHeader keeps the props it needs itself and
 * passes the others on to ConversationHeaderTitle. The pill's height is measured here and reported
 * upwards.
 */
import { type ComponentProps, type ReactNode, useCallback } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { InviteIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./conversation-header.module.css";
import { ConversationHeaderTitle } from "./conversation-header-title";

/** The call's panel names the chat already. */
export function BesideCallHeader() {
  return <header className={styles.header} />;
}

/**
 * The title requires a thread, but the header can stand without one, so the prop is taken out and
 * declared again.
 */
type Props = Omit<ComponentProps<typeof ConversationHeaderTitle>, "thread"> &
  Readonly<{
    /**
     * While undefined, just the heading is left out; the buttons and the pill still show.
     */
    thread: Thread | undefined;
    onInvite?: () => void;
    /** The button that leads to the thread's call. */
    call?: ReactNode;
    /**
     * Leaving out this or onInvite hides its button, and with no call either, the whole trailing
     * group goes.
     */
    onCopyCallLink?: () => void;
    pill?: ReactNode;
    onPillHeightChange?(height: number): void;
  }>;

/** A band under which the transcript fades away, with the chat's name on it. It also moves the window. */
export function ConversationHeader({
  thread,
  onInvite,
  call,
  onCopyCallLink,
  pill,
  onPillHeightChange,
  ...title
}: Props) {
  const track = useTrackAction();
  // React detaches and attaches a ref whose callback has changed, so a new function on each render
  // would start the watch over each time. The watched element is there even without a pill, which
  // lets the same watch follow one that comes and goes. The offsetHeight includes padding and
  // borders.
  const watchPill = useCallback(
    (element: HTMLDivElement) => watchSize(element, () => onPillHeightChange?.(element.offsetHeight)),
    [onPillHeightChange],
  );
  return (
    <header ref={useToastAnchor()} className={styles.header}>
      <div className={styles.bar}>
        {thread && (
          <h1 className={styles.heading}>
            <ConversationHeaderTitle {...title} thread={thread} />
          </h1>
        )}
        {(onCopyCallLink || call || onInvite) && (
          <div className={styles.trailing}>
            {onCopyCallLink && (
              <IconButton
                label={rendererCopy["thread_settings.copy_call_link"]}
                variant="glass"
                tooltipSide="bottom"
                onClick={track("copy_call_link", onCopyCallLink)}
              >
                <LinkIcon size={16} />
              </IconButton>
            )}
            {call}
            {onInvite && (
              <IconButton
                label={rendererCopy["members.action.invite"]}
                variant="glass"
                tooltipSide="bottom"
                onClick={track("invite", onInvite)}
              >
                <InviteIcon size={16} />
              </IconButton>
            )}
          </div>
        )}
      </div>
      <div ref={watchPill} className={styles.pill}>
        {pill}
      </div>
    </header>
  );
}
