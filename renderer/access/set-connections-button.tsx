/*
 * Draws a small button that opens a dialog. The caller's props are spread first, so the look and
 * popup hint set here win, while handlers pass through.
 */
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { CustomIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Leads to the access panel from where somebody joined. */
export function SetConnectionsButton(props: Omit<ButtonProps, "children">) {
  return (
    <Button
      {...props}
      variant="tertiary"
      size="small"
      leading={<CustomIcon size={16} />}
      aria-haspopup="dialog"
    >
      {rendererCopy["chat_access.set_connections"]}
    </Button>
  );
}
