/*
 * Offers a link to copy, and an invitation where the caller allows one, above the composer of a
 * group without other members. It hides while the composer holds anything and comes back when that
 * is empty again. The link is fetched only on a click, and the phase carries that click from
 * copying to copied, or back to ready when it fails.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useComposerState } from "@/renderer/composer/composer-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { CheckIcon, InviteIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { copyWhenMade } from "@/renderer/platform/copy-when-made";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { trackProductEvent } from "@/renderer/platform/telemetry/product-events";
import { useTelemetry } from "@/renderer/platform/telemetry/telemetry-provider";
import styles from "./conversation-dock.module.css";

const log = createLogger("conversation");

type Props = Readonly<{
  threadId: string;
  /** Something was written here, which whoever comes can read. */
  hasPast: boolean;
  readLink(): Promise<string>;
  /**
   * When undefined, the invite button is left out.
   */
  onInvite: (() => void) | undefined;
}>;

/** Leads people into a group that nobody else has joined yet, until the person starts writing. */
export function GroupInviteBar({ threadId, hasPast, readLink, onInvite }: Props) {
  const track = useTrackAction();
  const toasts = useToast();
  const telemetry = useTelemetry();
  const [phase, setPhase] = useState<"ready" | "copying" | "copied">("ready");
  const isWriting = useComposerState(({ text, items, cards, replyTo }) =>
    Boolean(text || items.length || cards.length || replyTo),
  );
  // Comes after the hooks, which must run in the same order on every render. The component stays
  // mounted, so its phase outlives the hiding.
  if (isWriting) return null;

  async function copy(): Promise<void> {
    setPhase("copying");
    try {
      // Passes on the promise rather than the awaited link, so that copying can begin within the
      // click, as browsers may demand for clipboard access.
      await copyWhenMade(readLink());
      setPhase("copied");
      // Warns only where there is something to read, and only once the link is copied.
      if (hasPast)
        toasts.show({ message: rendererCopy["sharing.link_reads_past"], icon: <LinkIcon size={16} /> });
      trackProductEvent(telemetry, { kind: "invite_shared", result: "copied", threadId });
    } catch (error) {
      log.warning("Could not copy the group link", { error });
      toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
      setPhase("ready");
    }
  }

  const Icon = phase === "copied" ? CheckIcon : LinkIcon;
  return (
    <div className={styles.invite}>
      <Button
        size="small"
        leading={<Icon size={16} />}
        loading={phase === "copying"}
        onClick={track("copy_link", copy)}
      >
        {rendererCopy[phase === "copied" ? "common.link_copied" : "sharing.copy_link"]}
      </Button>
      {onInvite && (
        <Button
          variant="secondary"
          size="small"
          leading={<InviteIcon size={16} />}
          onClick={track("invite", onInvite)}
        >
          {rendererCopy["members.action.invite"]}
        </Button>
      )}
    </div>
  );
}
