import { type ReactNode, useState } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type LeaveRules = Readonly<{
  open: boolean;
  dismissible?: boolean;
  unsaved?: boolean;
  onDiscard?(): void;
  /** The surface's, so that the question looks like it. */
  colorScheme?: "dark";
}>;

type DiscardConfirmation = Readonly<{
  /** Runs `leave` now, after the person agreed to lose their edits, or never. */
  request(leave: () => void): void;
  /** To be rendered inside the surface. */
  confirmation: ReactNode;
}>;

export function useDiscardConfirmation(rules: LeaveRules): DiscardConfirmation {
  const { open, dismissible = true, unsaved = false, onDiscard, colorScheme } = rules;
  const [pending, setPending] = useState<Readonly<{ leave(): void }>>();
  // Work that starts while the question shows must not be left either.
  if (pending && !(open && dismissible)) setPending(undefined);

  const request = useStableCallback((leave: () => void) => {
    if (!dismissible) return;
    if (unsaved) setPending({ leave });
    else leave();
  });

  const confirmation = useHasBeenTrue(pending !== undefined) && (
    <ConfirmDialog
      open={pending !== undefined}
      onOpenChange={() => setPending(undefined)}
      title={rendererCopy["thread_settings.discard_title"]}
      description={rendererCopy["thread_settings.discard_message"]}
      confirmLabel={rendererCopy["thread_settings.discard"]}
      cancelLabel={rendererCopy["thread_settings.keep_editing"]}
      colorScheme={colorScheme}
      onConfirm={() => {
        onDiscard?.();
        pending?.leave();
      }}
    />
  );
  return { request, confirmation };
}
