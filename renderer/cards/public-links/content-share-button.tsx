import { use, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { CheckIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type ContentShareSource, type ContentSharing, ContentSharingContext } from "./content-sharing";
import { copyContentShareLink } from "./copy-content-share-link";

const log = createLogger("content-sharing");

/** A public link to something, where one can be had. */
export function ContentShareSlot({ source }: Readonly<{ source: ContentShareSource }>) {
  const sharing = use(ContentSharingContext);
  return (
    sharing && <ContentShareButton key={`${source.kind}:${source.id}`} source={source} sharing={sharing} />
  );
}

type Props = Readonly<{ source: ContentShareSource; sharing: ContentSharing }>;

function ContentShareButton({ source, sharing }: Props) {
  const [state, setState] = useState<"idle" | "creating" | "copied">("idle");
  const keptLink = useRef<string>(undefined);
  const isInFlight = useRef(false);
  const lifetime = useLifetimeController();
  const toasts = useToast();
  const track = useTrackAction();

  async function copy(): Promise<void> {
    if (isInFlight.current || sharing.signal.aborted) return;
    isInFlight.current = true;
    setState("creating");
    try {
      await copyContentShareLink(sharing, source, keptLink);
      if (!isLifetimeAlive(lifetime)) return;
      keptLink.current = undefined;
      setState("copied");
      toasts.show({ message: rendererCopy["common.link_copied"], icon: <CheckIcon size={16} /> });
    } catch (error) {
      if (sharing.signal.aborted || !isLifetimeAlive(lifetime)) return;
      setState("idle");
      if (isAbortError(error)) return;
      log.warning("Could not create or copy the public link", { error });
      toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    } finally {
      isInFlight.current = false;
    }
  }

  const isCopied = state === "copied";
  return (
    <IconButton
      label={rendererCopy[isCopied ? "common.copied" : "sharing.copy_link"]}
      variant="glass"
      size="compact"
      disabled={state === "creating"}
      focusableWhenDisabled
      onClick={track(`${source.kind}_share`, copy)}
    >
      {isCopied && <CheckIcon size={16} />}
      {state === "creating" && <Spinner size={16} />}
      {state === "idle" && <LinkIcon size={16} />}
    </IconButton>
  );
}
