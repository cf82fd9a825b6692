import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { GroupLink } from "@/renderer/chat/model/invitation";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { ShareInviteButton } from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { trackProductEvent } from "@/renderer/platform/telemetry/product-events";
import { useTelemetry } from "@/renderer/platform/telemetry/telemetry-provider";

const log = createLogger("invites");

export type GroupLinkSpec = Readonly<{
  /** Absent while it loads. */
  link?: GroupLink;
  hasFailed: boolean;
  /** It leads to the group's call. */
  isToCall: boolean;
  share?: HostSharing["shareText"];
}>;

type LinkCopier = Readonly<{ isCopied: boolean; copy(link: GroupLink): void }>;

export function useCopyGroupLink(
  threadId: string,
  isToCall: boolean,
  setError: (error?: string) => void,
): LinkCopier {
  const track = useTrackAction();
  const telemetry = useTelemetry();
  const [isCopied, setCopied] = useState(false);

  async function copy({ url }: GroupLink) {
    setError(undefined);
    setCopied(false);
    try {
      await navigator.clipboard.writeText(url);
      setCopied(true);
      trackProductEvent(telemetry, { kind: "invite_shared", result: "copied", threadId });
    } catch (error) {
      log.error("Could not copy the group link", { error });
      setError(rendererCopy["common.error.generic.desc"]);
    }
  }
  return { isCopied, copy: track(isToCall ? "call_invite_link" : "copy_link", copy) };
}

/** The footer's buttons. A thread that isn't a group has no link, and none of them. */
export function groupLinkActions(spec: GroupLinkSpec | undefined, { isCopied, copy }: LinkCopier) {
  if (!spec) return {};
  const { link, share, isToCall } = spec;
  const copyLabel = isToCall ? "thread_settings.copy_call_link" : "sharing.copy_link";
  return {
    actions: (
      <Button
        variant="secondary"
        disabled={!link}
        leading={isCopied ? <DoneMark size={16} /> : <LinkIcon size={16} />}
        onClick={() => link && copy(link)}
      >
        {rendererCopy[isCopied ? "common.link_copied" : copyLabel]}
      </Button>
    ),
    primary: share && (
      <ShareInviteButton
        text={link?.shareText}
        share={share}
        elementId="share_link"
        label={rendererCopy["sharing.share_to"]}
      />
    ),
  };
}
