import { type ReactNode, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { type ReadTerms, type Terms, useReadTerms } from "./use-read-terms";
import { useSingleFlight } from "./use-single-flight";

export type DetailSheet<Item> = Readonly<{
  /** As the card has it now, or as it was last. */
  item: Item | undefined;
  open: boolean;
  /** What has changed since the person read it, from the press that met the change. */
  notice: ReactNode;
  setOpen(open: boolean): void;
  show(item: Item): void;
  /** No request can be sent now. */
  blocked: boolean;
  /** Sends into the chat, one request at a time, and then closes the sheet. Only for what was read, by `termsOf`. */
  request: ToolCardContext["send"];
  /** The person has picked something in the sheet, and these are the terms by that. */
  choose: ReadTerms["choose"];
}>;

type Options<Item> = Readonly<{
  /** By its `id` otherwise. */
  identity?(item: Item): unknown;
  /** What a request agrees to. Without it the sheet's requests are mere questions. */
  termsOf?(item: Item): Terms;
}>;

/** The details of one item of a card, and the requests that its sheet sends. */
export function useDetailSheet<Item extends object>(
  items: readonly Item[],
  context: Pick<ToolCardContext, "canSend" | "send">,
  { identity = idOf, termsOf }: Options<Item> = {},
): DetailSheet<Item> {
  const [shown, setShown] = useState<Item>();
  const [open, setOpenState] = useState(false);
  const { running, run } = useSingleFlight();
  /** From each opening to its end, since a request can last longer. */
  const showing = useRef<symbol>(undefined);

  const current = shown && items.find((item) => identity(item) === identity(shown));
  const item = current ?? shown;
  const isGone = open && !current;
  const terms = useReadTerms(open && item && termsOf ? termsOf(item) : undefined, shown && identity(shown));

  useHeldRow(open);

  const setOpen = useStableCallback((isOpen: boolean) => {
    if (!isOpen) showing.current = undefined;
    setOpenState(isOpen);
  });
  const show = useStableCallback((item: Item) => {
    showing.current = Symbol("showing");
    setShown(item);
    setOpenState(true);
  });
  const request = useStableCallback(async (...message: Parameters<ToolCardContext["send"]>) => {
    if (!context.canSend || (termsOf && !terms.holds())) return false;
    const { current } = showing;
    const wasSent = (await run("request", () => context.send(...message))) ?? false;
    if (wasSent && current && current === showing.current) setOpen(false);
    return wasSent;
  });

  return {
    item,
    open,
    notice: isGone ? rendererCopy["chat.tool.changed"] : terms.notice,
    setOpen,
    show,
    blocked: !context.canSend || running !== undefined || isGone,
    request,
    choose: terms.choose,
  };
}

function idOf(item: object): unknown {
  return "id" in item ? item.id : item;
}
