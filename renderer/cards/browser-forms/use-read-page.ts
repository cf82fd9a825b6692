import { type ReactNode, useState } from "react";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { BrowserFormModel, BrowserFormState } from "./browser-form-model";
import { comparePages, termsOf } from "./form-page";

type ReadPage = Readonly<{
  /** For the frame. */
  model: BrowserFormModel;
  /** What has changed since the person read it, or else that a press came to nothing. */
  notice: ReactNode;
}>;

/** What the person does counts for the page that they see. If it has become another one, it shows anew, and nothing is sent. */
export function useReadPage(model: BrowserFormModel, state: BrowserFormState): ReadPage {
  const { isOpen, drawn, begun, snapshot, failure } = state;
  const terms = useReadTerms(isOpen && drawn ? termsOf(drawn) : undefined, begun);
  const [isRefused, setRefused] = useState(false);
  if (!isOpen && isRefused) setRefused(false);

  /** The field whose entry it is about, or the whole page. */
  function isRead(field?: string): boolean {
    const { isOpen, failure, drawn, snapshot } = model.getSnapshot();
    if (!isOpen || failure || !drawn || !snapshot) return true;
    const { isSame, isSameControl } = comparePages(drawn, snapshot);
    // An entry may change what the page says, such as a sum, which only a press agrees to.
    if (field !== undefined && isSameControl(field)) return true;
    const holds = terms.holds(termsOf(isSame ? drawn : snapshot));
    if (isSame) return holds;
    model.drawAnew();
    // Nothing that one could read has changed.
    if (holds) setRefused(true);
    return false;
  }

  const apply: BrowserFormModel["apply"] = useStableCallback(async (binding, value) => {
    setRefused(false);
    // A page that changes all the time, as one with a clock does, would refuse again what was read seconds ago.
    if (isRefused) await model.refresh();
    if (!isRead(value === null ? undefined : binding)) return false;
    const wasApplied = await model.apply(binding, value);
    // It may have changed a moment before, also where that can't be seen.
    if (!wasApplied && isRead()) setRefused(true);
    return wasApplied;
  });
  const [guarded] = useState(() => ({ ...model, apply }));
  const hasOwnReason = failure !== undefined || snapshot?.errors.length !== 0;
  return {
    model: guarded,
    notice: isRefused && !hasOwnReason ? rendererCopy["common.error.generic.desc"] : terms.notice,
  };
}
