import { type ReactNode, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { type Terms, useReadTerms } from "./use-read-terms";
import { useSingleFlight } from "./use-single-flight";

export type DetailSheet<Item, Choice = never> = Readonly<{
  /** As the card has it now, or as it was opened if it is gone since. */
  item: Item | undefined;
  open: boolean;
  /** What has changed since the person read it, from the press that met the change. Or else a request wasn't sent. */
  notice: ReactNode;
  setOpen(open: boolean): void;
  /** With what is picked in it at first. */
  show(item: Item, choice?: Choice): void;
  /** What is picked in an item, as the card has it now, or as it was picked if it is gone since. */
  choiceIn(item: Item): Choice | undefined;
  pick(choice: Choice): void;
  /** What was picked is gone, and another one would be another choice. */
  isLost: boolean;
  /** No request can be sent now. */
  blocked: boolean;
  /** Sends into the chat, one request at a time, and then closes the sheet. Only for the terms that the person has read. */
  request: ToolCardContext["send"];
  /** The same for a mere question, which agrees to nothing. */
  ask: ToolCardContext["send"];
}>;

type Options<Item, Choice> = Readonly<{
  /** By its `id` otherwise. */
  identity?(item: Item): unknown;
  /** Of which the person picks one. */
  choicesOf?(item: Item): readonly Choice[];
  /** What a request agrees to. */
  termsOf?(item: Item, choice: Choice | undefined): Terms;
}>;

/** The details of one item of a card, and the requests that its sheet sends. */
export function useDetailSheet<Item extends object, Choice extends object = never>(
  items: readonly Item[],
  context: Pick<ToolCardContext, "canSend" | "send">,
  { identity = idOf, choicesOf = () => [], termsOf = () => [] }: Options<Item, Choice> = {},
): DetailSheet<Item, Choice> {
  const [shown, setShown] = useState<Item>();
  const [open, setOpenState] = useState(false);
  const [picks, setPicks] = useState<ReadonlyMap<unknown, Choice | undefined>>(new Map());
  const { running, run } = useSingleFlight();
  const [hasFailed, setFailed] = useState(false);
  /** From each opening to its end, since a request can last longer. */
  const showing = useRef<symbol>(undefined);

  const current = shown && items.find((item) => identity(item) === identity(shown));
  const item = current ?? shown;
  const isGone = open && !current;
  const choice = item && choiceIn(item);
  const isLost = item !== undefined && choice !== undefined && !choicesOf(item).includes(choice);

  // Each choice was read as it stood at the opening, though it was picked later.
  const opened = open && shown ? termsOf(shown, choiceIn(shown)) : undefined;
  const terms = useReadTerms(opened, String(opened));

  useHeldRow(open);

  function choiceIn(item: Item): Choice | undefined {
    const picked = picks.get(idOf(item));
    if (!picked) return undefined;
    const choices = choicesOf(item);
    const same = choices.find((choice) => idOf(choice) === idOf(picked));
    if (same) return same;
    // It can come again under another id.
    const words = String(termsOf(item, picked));
    return choices.find((choice) => String(termsOf(item, choice)) === words) ?? picked;
  }

  const pickIn = (item: Item, choice: Choice | undefined) =>
    setPicks((known) => new Map(known).set(idOf(item), choice));

  const setOpen = useStableCallback((isOpen: boolean) => {
    if (!isOpen) showing.current = undefined;
    setOpenState(isOpen);
  });
  const show = useStableCallback((item: Item, choice?: Choice) => {
    showing.current = Symbol("showing");
    setShown(item);
    pickIn(item, choice);
    setFailed(false);
    setOpenState(true);
  });
  const ask = useStableCallback(async (...message: Parameters<ToolCardContext["send"]>) => {
    if (!context.canSend) return false;
    const { current } = showing;
    setFailed(false);
    const wasSent = await run("request", () => context.send(...message));
    if (current && current === showing.current) {
      if (wasSent) setOpen(false);
      // The composer says it, too, but the sheet covers that.
      else setFailed(wasSent === false);
    }
    return wasSent ?? false;
  });
  const request = useStableCallback(async (...message: Parameters<ToolCardContext["send"]>) => {
    const isRead = context.canSend && item !== undefined && terms.holds(termsOf(item, choice));
    return isRead && ask(...message);
  });

  return {
    item,
    open,
    notice:
      isGone || isLost
        ? rendererCopy["chat.tool.changed"]
        : terms.notice || (hasFailed ? rendererCopy["common.error.generic.desc"] : undefined),
    setOpen,
    show,
    choiceIn,
    pick: (choice) => item && pickIn(item, choice),
    isLost,
    blocked: !context.canSend || running !== undefined || isGone,
    request,
    ask,
  };
}

function idOf(item: object): unknown {
  return "id" in item ? item.id : item;
}
