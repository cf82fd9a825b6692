/*
 * Shows a button that makes a public link and copies it, where the context says that sharing is
 * possible. A press runs one mutation: the link is made, or taken from the ref when an earlier
 * copy failed, and handed to `copyWhenMade` while still a promise. Success empties the ref, so
 * that a further press makes a new link; failure leaves a made link there for the next try.
 */
import { use, useRef } from "react";
import { createLogger } from "@/packages/log/logger";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CheckIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { copyWhenMade } from "@/renderer/platform/copy-when-made";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { type ContentShareSource, type ContentSharing, ContentSharingContext } from "./content-sharing";

const log = createLogger("content-sharing");

/** A public link to something, where one can be had. */
export function ContentShareSlot({ source }: Readonly<{ source: ContentShareSource }>) {
  // Undefined without a provider, and then nothing is shown. The key remounts the button for
  // another source, so that neither a kept link nor the "Copied" state passes from one poll to the
  // next.
  const sharing = use(ContentSharingContext);
  return (
    sharing && <ContentShareButton key={`${source.kind}:${source.id}`} source={source} sharing={sharing} />
  );
}

type Props = Readonly<{ source: ContentShareSource; sharing: ContentSharing }>;

function ContentShareButton({ source, sharing }: Props) {
  /** One that was made and couldn't be copied. */
  const keptLink = useRef<string>(undefined);
  const toasts = useToast();
  const track = useTrackAction();
  // `makeLink()` isn't awaited here, so that `copyWhenMade` is called at once and not only when
  // the link has arrived.
  const { mutate, isPending, isSuccess } = useSingleMutation({ run: () => copyWhenMade(makeLink()) });

  async function makeLink(): Promise<string> {
    // Assigned only after `create` has resolved: a failed creation leaves the ref empty, and the
    // next press asks again.
    keptLink.current ??= await sharing.create(source);
    return keptLink.current;
  }

  function copy(): void {
    // Given to the call, so that whoever has left hears nothing of it.
    mutate(undefined, {
      onSuccess() {
        keptLink.current = undefined;
        toasts.show({ message: rendererCopy["common.link_copied"], icon: <CheckIcon size={16} /> });
      },
      onError(error) {
        // An aborted run is neither logged nor shown as a failure.
        if (isAbortError(error)) return;
        log.warning("Could not create or copy the public link", { error });
        toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
      },
    });
  }

  return (
    <IconButton
      label={rendererCopy[isSuccess ? "common.copied" : "sharing.copy_public_link"]}
      variant="glass"
      size="compact"
      disabled={isPending}
      focusableWhenDisabled
      onClick={track(`${source.kind}_share`, copy)}
    >
      {isSuccess && <CheckIcon size={16} />}
      {isPending && <Spinner size={16} />}
      {!isSuccess && !isPending && <LinkIcon size={16} />}
    </IconButton>
  );
}
