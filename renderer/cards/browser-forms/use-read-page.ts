import { type ReactNode, useRef, useState } from "react";
import { type Terms, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { BrowserFormModel, BrowserFormState } from "./browser-form-model";

type ReadPage = Readonly<{
  /** For the frame. */
  model: BrowserFormModel;
  /** What has changed since the person read it, or else that a press came to nothing. */
  notice: ReactNode;
}>;

/**
 * An open form stays as it was drawn, while its page goes on. What the person does there counts for the page that they
 * see: if it has become another one, it shows anew, and nothing is sent.
 */
export function useReadPage(model: BrowserFormModel, state: BrowserFormState): ReadPage {
  const { isOpen, snapshot, failure } = state;
  const terms = useReadTerms(isOpen ? termsOf(snapshot) : undefined);
  /** The page as the person's last entry has left it. */
  const entered = useRef("");
  /** The page's revision when it last refused something. */
  const [refusedAt, setRefusedAt] = useState<number>();
  const wordsNow = () => String(termsOf(model.getSnapshot().snapshot));

  function isRead(): boolean {
    const now = model.getSnapshot();
    if (!now.isOpen || now.failure || terms.holds(termsOf(now.snapshot))) return true;
    model.drawAnew();
    return false;
  }

  const apply: BrowserFormModel["apply"] = useStableCallback(async (binding, value) => {
    const isEntry = value !== null;
    // An entry may change what the page says, such as a sum. That is to be read before a press, but not between entries.
    if (!(isEntry && wordsNow() === entered.current) && !isRead()) return false;
    const wasApplied = await model.apply(binding, value);
    if (wasApplied && isEntry) entered.current = wordsNow();
    // It may have changed a moment before, also where that can't be seen.
    if (!wasApplied && isRead()) setRefusedAt(model.getSnapshot().snapshot?.revision);
    return wasApplied;
  });
  const [guarded] = useState(() => ({ ...model, apply }));
  const isRefused = !failure && snapshot?.errors.length === 0 && snapshot.revision === refusedAt;
  return {
    model: guarded,
    notice: isRefused ? rendererCopy["common.error.generic.desc"] : terms.notice,
  };
}

function termsOf(page: BrowserFormState["snapshot"]): Terms {
  return [page?.title, page?.pageHost, page && wordsOf(page.html)];
}

/** All that stands there, without what was entered. */
function wordsOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const silent of body.querySelectorAll("style, script, noscript, template, textarea")) silent.remove();
  const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const words: string[] = [];
  while (texts.nextNode()) words.push(texts.currentNode.nodeValue?.trim() ?? "");
  return words.filter(Boolean).join(" ");
}
