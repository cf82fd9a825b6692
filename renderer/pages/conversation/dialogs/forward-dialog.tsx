import type { ComponentProps } from "react";
import { useLoadedWhenWanted } from "@/renderer/design/foundation/hooks/use-loaded-when-wanted";
import type { ForwardPicker } from "./forward-picker";

const loadPicker = () => import("./forward-picker");

/** Its code loads when it first opens. */
export function ForwardDialog(props: ComponentProps<typeof ForwardPicker>) {
  const loaded = useLoadedWhenWanted(loadPicker, props.messageId !== undefined, props.onClose);
  return loaded && <loaded.ForwardPicker {...props} />;
}
