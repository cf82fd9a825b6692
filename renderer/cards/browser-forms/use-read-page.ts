import { type ReactNode, useEffect, useRef, useState } from "react";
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
 * see: if it has become another one, it shows anew, and nothing is sent. After a press it shows what came of that.
 */
export function useReadPage(model: BrowserFormModel, state: BrowserFormState): ReadPage {
  const { isOpen, html = "", snapshot, failure } = state;
  /** A press was done, and the page may still be at work on it. */
  const [isDone, setDone] = useState(false);
  const terms = useReadTerms(isOpen && !isDone ? termsOf({ ...snapshot, html }) : undefined);
  /** The page that the last notice came with. */
  const told = useRef<string>(undefined);
  /** The page's revision when it last refused something. */
  const [refusedAt, setRefusedAt] = useState<number>();
  if (!isOpen && refusedAt !== undefined) setRefusedAt(undefined);

  useEffect(() => {
    if (!isDone || (isOpen && snapshot?.processing)) return;
    if (!isOpen || wordsOf(html) !== wordsOf(snapshot?.html)) {
      // The next page may have other fields by the same names.
      model.unsaved.set(undefined);
      if (isOpen) model.drawAnew();
    }
    setDone(false);
  }, [model, isDone, isOpen, html, snapshot]);

  function isRead(isEntry: boolean): boolean {
    const { isOpen, failure, snapshot, html = "" } = model.getSnapshot();
    if (!isOpen || failure || !snapshot) return true;
    // A clock goes on after the notice, too.
    const isTold = html === told.current && withoutCounts(html) === withoutCounts(snapshot.html);
    // An entry may change what the page says, such as a sum, which only a press agrees to.
    if ((isEntry || isTold) && terms.holds(termsOf({ ...snapshot, html }))) return true;
    if (terms.holds(termsOf(snapshot))) return true;
    told.current = snapshot.html;
    model.drawAnew();
    return false;
  }

  const apply: BrowserFormModel["apply"] = useStableCallback(async (binding, value) => {
    const isEntry = value !== null;
    // A page that changes all the time, as one with a clock does, would refuse again what was read seconds ago.
    if (refusedAt !== undefined) await model.refresh();
    if (!isRead(isEntry)) return false;
    const wasApplied = await model.apply(binding, value);
    if (wasApplied && !isEntry) setDone(true);
    // It may have changed a moment before, also where that can't be seen.
    if (!wasApplied && isRead(isEntry)) setRefusedAt(model.getSnapshot().snapshot?.revision);
    return wasApplied;
  });
  const [guarded] = useState(() => ({ ...model, apply }));
  const isRefused = !failure && snapshot?.errors.length === 0 && snapshot.revision === refusedAt;
  return {
    model: guarded,
    notice: isRefused ? rendererCopy["common.error.generic.desc"] : terms.notice,
  };
}

type Page = Partial<NonNullable<BrowserFormState["snapshot"]>>;

function termsOf({ title, pageHost, html }: Page): Terms {
  return [title, pageHost, wordsOf(html)];
}

/** All that stands there, without what was entered. */
function wordsOf(html = ""): string {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const silent of body.querySelectorAll("style, script, noscript, template, textarea:not([readonly])"))
    silent.remove();
  const written = "[readonly], [type=submit], [type=button], [type=reset]";
  for (const field of body.querySelectorAll<HTMLInputElement>(`input:is(${written})`))
    field.replaceWith(field.value);
  const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const words: string[] = [];
  while (texts.nextNode()) words.push(texts.currentNode.nodeValue?.trim() ?? "");
  return words.filter(Boolean).join(" ");
}

const CURRENCY = `(?:\\p{Sc}|kr|zł|Kč|Ft|lei|${Intl.supportedValuesOf("currency").join("|")})`;
/** With the currency beside it. */
const NUMBER = new RegExp(`(${CURRENCY}\\s?)?\\p{Nd}[\\p{Nd}.,:’\\u00a0\\u202f]*(\\s?${CURRENCY})?`, "gu");

/** The page's words without its numbers, but for prices. */
function withoutCounts(html: string): string {
  return wordsOf(html).replace(NUMBER, (number, before, after) => (before || after ? number : ""));
}
