import { useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { useSingleFlight } from "./use-single-flight";

export type DetailSheet<Item> = Readonly<{
  /** As the card has it now, or as it was last. */
  item: Item | undefined;
  open: boolean;
  setOpen(open: boolean): void;
  show(item: Item): void;
  /** No request can be sent now. */
  blocked: boolean;
  /** Sends into the chat, one request at a time, and then closes the sheet. */
  request: ToolCardContext["send"];
}>;

type Options<Item> = Readonly<{
  /** After a request that was sent, none follows until the sheet shows again. */
  sendsOnce?: boolean;
  /** By its `id` otherwise. */
  identity?(item: Item): unknown;
}>;

/** The details of one item of a card, and the requests that its sheet sends. */
export function useDetailSheet<Item extends object>(
  items: readonly Item[],
  context: Pick<ToolCardContext, "canSend" | "send">,
  { sendsOnce = false, identity = idOf }: Options<Item> = {},
): DetailSheet<Item> {
  const [shown, setShown] = useState<Item>();
  const [open, setOpenState] = useState(false);
  const { running, run } = useSingleFlight();
  const [hasSent, setHasSent] = useState(false);
  // Two presses in one moment see the same state, but not the same reference.
  const now = useRef<{ showing?: symbol; hasSent: boolean }>({ hasSent: false });

  useHeldRow(open);

  function markSent(sent: boolean): void {
    now.current.hasSent = sent;
    setHasSent(sent);
  }

  const setOpen = useStableCallback((isOpen: boolean) => {
    if (!isOpen) now.current.showing = undefined;
    setOpenState(isOpen);
  });
  const show = useStableCallback((item: Item) => {
    now.current.showing = Symbol("showing");
    markSent(false);
    setShown(item);
    setOpenState(true);
  });
  const request = useStableCallback(async (...message: Parameters<ToolCardContext["send"]>) => {
    const { current } = now;
    if (!context.canSend || current.hasSent) return false;
    const { showing } = current;
    const wasSent = (await run("request", () => context.send(...message))) ?? false;
    if (wasSent && showing && showing === current.showing) {
      if (sendsOnce) markSent(true);
      setOpen(false);
    }
    return wasSent;
  });

  return {
    item: shown && (items.find((item) => identity(item) === identity(shown)) ?? shown),
    open,
    setOpen,
    show,
    blocked: !context.canSend || running !== undefined || hasSent,
    request,
  };
}

function idOf(item: object): unknown {
  return "id" in item ? item.id : item;
}
