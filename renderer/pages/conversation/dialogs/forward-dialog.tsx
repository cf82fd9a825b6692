/*
 * Renders the forward picker once its code is there, which a defined `messageId` asks for, and
 * hands all props on unchanged; until then it renders nothing.
 */
import type { ComponentProps } from "react";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { ForwardPicker } from "./forward-picker";

const forwardPicker = onDemand(() => import("./forward-picker"));

/** Its code loads when it first opens. */
export function ForwardDialog(props: ComponentProps<typeof ForwardPicker>) {
  const loaded = useOpenedOnDemand(forwardPicker, props.messageId !== undefined, props.onClose, {
    startsAtField: true,
  });
  return loaded && <loaded.ForwardPicker {...props} />;
}
