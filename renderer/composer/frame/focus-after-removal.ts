import type { MouseEvent } from "react";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { firstButtonIn, focusElement } from "@/renderer/design/composites/dialogs/focus";

/**
 * For a control that goes with what it removes. After a click the person writes on. After a key the next Enter may still be
 * meant for what is gone, and in the field it would send the rest. Letters find the field from anywhere in the frame.
 */
export function focusAfterRemoval({ detail }: MouseEvent, { bar, field }: ComposerModel["meta"]): void {
  const isByKey = detail === 0;
  const neighbour = firstButtonIn(bar.current?.querySelector("[data-composer-add]"));
  if (!isByKey || !focusElement(neighbour)) focusElement(field.current);
}
