import { type RefObject, useRef } from "react";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { Observable } from "@/renderer/platform/state/observable";
import { useOfferedSelection } from "./use-offered-selection";

/** What becomes of a selected text: it goes to the assistant's chat with a question, or into this chat's composer. */
export type AskMode =
  | Readonly<{ kind: "send"; send(text: string): Promise<void> }>
  | Readonly<{ kind: "quote"; quote(text: string): void }>;

type Props = Readonly<{
  pane: RefObject<HTMLElement | null>;
  insetTop: number;
  insetBottom: Observable<number>;
  ask: AskMode;
  /** The form had the focus, and is gone. */
  onLeave?(): void;
}>;

const popover = onDemand(() => import("./selection-ask-popover"));

/** Offers to ask the assistant about the text that is selected in a message. */
export function SelectionAsk({ pane, insetTop, insetBottom, ask, onLeave }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const insets = () => ({ top: insetTop, bottom: insetBottom.getSnapshot() });
  const selection = useOfferedSelection(pane, element, insets);
  const loaded = useOnDemand(popover, selection.offered !== undefined);
  return loaded && <loaded.SelectionAskPopover {...{ element, pane, insets, selection, ask, onLeave }} />;
}
