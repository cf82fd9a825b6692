/*
 * Puts the state of a browser form into words: one status for its card and a list of notices for
 * the open form. Each function stops at the first check that holds, so the order of the checks
 * decides which message wins when several facts are true at once.
 */
import type { SummaryStatus } from "@/renderer/cards/kit/tool-summary-card";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type BrowserFormState, browserFormEnded } from "./browser-form-model";

/** What the card says of a form. Nothing while it can simply be opened. */
export function browserFormStatusText(state: BrowserFormState): SummaryStatus | undefined {
  const { failure, needsHandback } = state;
  if (browserFormEnded(state)) return { tone: "quiet", text: endText(state) };
  if (needsHandback) return { tone: "caution", text: rendererCopy["browser.form.outcome_unknown"] };
  if (failure) return { tone: "failure", text: rendererCopy["browser.form.check_failed"] };
  return undefined;
}

function endText({ snapshot, failure }: BrowserFormState): string {
  if (snapshot?.reason === "expired") return rendererCopy["browser.form.expired"];
  // A snapshot that expired has returned by now, so expiry wins over a failure of “gone”.
  const isLost = snapshot?.reason === "connection_lost" || failure === "gone";
  return rendererCopy[isLost ? "browser.form.unavailable" : "browser.form.ended"];
}

/** What stands below the open form. */
export function browserFormNotices({
  snapshot,
  failure,
  needsHandback,
}: BrowserFormState): readonly string[] {
  if (failure === "gone") return [rendererCopy["browser.form.unavailable"]];
  if (needsHandback) return [rendererCopy["browser.form.uncertain"]];
  if (failure) return [rendererCopy["browser.form.failed"]];
  // The set drops repeated errors, and without a snapshot it is empty.
  return [...new Set(snapshot?.errors)];
}
