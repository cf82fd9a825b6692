import { type RefObject, useCallback, useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import type { PeopleSearchState } from "./use-people-search";

type RecipientSelection = Readonly<{
  /** By `recipientKey`, in the order of choosing. */
  selected: ReadonlyMap<string, Recipient>;
  toggle(recipient: Recipient): void;
}>;

/** `initial` counts only when the page is made. Whoever has chosen several people is asked before they are forgotten. */
export function useRecipientSelection(initial: readonly Recipient[] = []): RecipientSelection {
  const [first] = useState<ReadonlyMap<string, Recipient>>(
    () => new Map(initial.map((recipient) => [recipientKey(recipient), recipient])),
  );
  const [selected, setSelected] = useState(first);
  useHoldDialogUnsaved([...selected.keys()].filter((key) => !first.has(key)).length > 1);
  const toggle = useCallback((recipient: Recipient) => {
    setSelected((current) => {
      const next = new Map(current);
      const key = recipientKey(recipient);
      if (!next.delete(key)) next.set(key, recipient);
      return next;
    });
  }, []);
  return { selected, toggle };
}

/** Nobody is chosen or removed while the choice is locked. Choosing somebody ends the search that found them. */
export function useRecipientToggle(
  { query, setQuery }: Pick<PeopleSearchState, "query" | "setQuery">,
  toggle: RecipientSelection["toggle"],
  isLocked: boolean,
  input: RefObject<HTMLInputElement | null>,
) {
  const remove = useTrackAction()("recipient_toggle", toggle);
  return {
    choose(recipient: Recipient) {
      if (isLocked) return;
      remove(recipient);
      if (query.trim() === "") return;
      setQuery("");
      input.current?.focus();
    },
    remove(recipient: Recipient) {
      if (!isLocked) remove(recipient);
    },
  };
}
