/*
 * Draws a menu item that copies a link, reports the action to analytics and tells by a toast how
 * the copying went.
 */
import type { ReactNode } from "react";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  link: string;
  /** The action's name in analytics. */
  elementId: string;
  children: ReactNode;
}>;

export function CopyLinkMenuItem({ link, elementId, children }: Props) {
  const track = useTrackAction();
  // The first text is for a copy that succeeded, the second for one that the clipboard refused.
  const copy = useCopyText(
    { message: rendererCopy["common.link_copied"] },
    rendererCopy["common.link_copy_failed"],
  );

  // `track` is called while drawing and gives back the click handler, so nothing is copied before
  // the press.
  return (
    <MenuItem icon={<LinkIcon />} onClick={track(elementId, () => copy(link))}>
      {children}
    </MenuItem>
  );
}
