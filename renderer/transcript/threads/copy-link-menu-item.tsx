/*
 * A menu item that puts a link on the clipboard and says in a toast whether that worked. The click
 * goes through `track`, which gets the action's name together with `copy`.
 */
import type { ReactNode } from "react";
import { createLogger } from "@/packages/log/logger";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("clipboard");

type Props = Readonly<{
  link: string;
  /** The action's name in analytics. */
  elementId: string;
  children: ReactNode;
}>;

export function CopyLinkMenuItem({ link, elementId, children }: Props) {
  const track = useTrackAction();
  const toasts = useToast();

  async function copy() {
    try {
      // The browser may refuse, for instance without permission or focus. Awaiting it brings the
      // refusal to the catch below, and keeps the success toast from showing before the text is
      // written.
      await navigator.clipboard.writeText(link);
      toasts.show({ message: rendererCopy["common.link_copied"] });
    } catch (error) {
      log.warning("A link could not be copied", { error });
      toasts.show({ message: rendererCopy["common.link_copy_failed"], failed: true });
    }
  }

  return (
    <MenuItem icon={<LinkIcon />} onClick={track(elementId, copy)}>
      {children}
    </MenuItem>
  );
}
