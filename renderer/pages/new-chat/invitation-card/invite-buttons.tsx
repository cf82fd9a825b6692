/*
 * Offers two buttons for an invitation text, one that copies it and one that hands it to the
 * host's share function. Both are disabled and have no click handler while the text is absent or
 * empty, and both report their presses under the caller's elementId. The copy button also
 * remembers its success and shows it in its icon and label.
 */
import { type CSSProperties, type ReactNode, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { CopyActionIcon, ShareIcon } from "@/renderer/design/foundation/icons/icons";
import { useShareText } from "@/renderer/design/foundation/notices/use-share-text";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("invites");

type InviteButtonProps = Readonly<{
  /** Absent while it loads. */
  text?: string;
  /** The name of a press in analytics. */
  elementId: string;
  size?: ButtonProps["size"];
  label?: string;
}>;

type CopyProps = InviteButtonProps &
  Readonly<{
    /** Only a large button has room for it. */
    trailing?: ReactNode;
    style?: CSSProperties;
    onCopied?(): void;
  }>;

export function CopyInviteButton({
  text,
  elementId,
  size = "regular",
  label = rendererCopy["account_invites.copy"],
  trailing,
  style,
  onCopied,
}: CopyProps) {
  const track = useTrackAction();
  // Set once the clipboard has taken the text. Nothing sets it back, so the button keeps its
  // copied look for as long as it is mounted.
  const [isCopied, setCopied] = useState(false);

  // Gets the text as an argument because the check in onClick has narrowed it there; in here the
  // prop could still be undefined to the type checker.
  async function copy(invitation: string): Promise<void> {
    try {
      await navigator.clipboard.writeText(invitation);
      setCopied(true);
      onCopied?.();
    } catch (error) {
      // The browser can refuse the clipboard. The label then stays as it was, onCopied isn't
      // called, and the person can press again.
      log.error("Could not copy the invitation", { error });
    }
  }

  return (
    <Button
      variant="secondary"
      size={size}
      disabled={!text}
      leading={isCopied ? <DoneMark size={16} /> : <CopyActionIcon size={16} />}
      trailing={size === "large" && trailing}
      style={style}
      onClick={text ? track(elementId, () => copy(text)) : undefined}
    >
      {isCopied ? rendererCopy["common.copied"] : label}
    </Button>
  );
}

/**
 * The share function is required here though a host may lack one, so the caller has to check for
 * it before it renders this button.
 */
type ShareProps = InviteButtonProps &
  Readonly<{ share: NonNullable<HostSharing["shareText"]>; variant?: ButtonProps["variant"] }>;

export function ShareInviteButton({
  text,
  share,
  elementId,
  variant = "primary",
  size = "regular",
  label = rendererCopy["public_profile.share"],
}: ShareProps) {
  const track = useTrackAction();
  const shareInvitation = useShareText(share);

  return (
    <Button
      variant={variant}
      size={size}
      disabled={!text}
      leading={<ShareIcon size={16} />}
      onClick={text ? track(elementId, () => shareInvitation?.(text)) : undefined}
    >
      {label}
    </Button>
  );
}
