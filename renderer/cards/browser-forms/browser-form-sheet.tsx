/*
 * Shows the drawn page of a form in a sheet, with notices on how the form stands below it. The
 * page stays fixed while `state` moves on with newer snapshots, until the model draws again.
 * Closing and refreshing are only asked of the model, whose state then decides what the sheet
 * shows.
 */
import { useEffect } from "react";
import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { BrowserIcon } from "@/renderer/design/foundation/icons/icons";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { expectStrayWords } from "@/renderer/platform/watch-person";
import {
  type BrowserFormModel,
  type BrowserFormState,
  browserFormCutShort,
  browserFormEnded,
} from "./browser-form-model";
import { browserFormNotices } from "./browser-form-status";
import type { BrowserFormReference, BrowserFormSnapshot } from "./browser-forms-api";
import { BrowserFormFrame } from "./frame/browser-form-frame";
import { useReadPage } from "./use-read-page";

/**
 * `page` can be older than `state.snapshot`, so what describes the visible form, such as its host,
 * is taken from `page`.
 */
type Props = Readonly<{
  model: BrowserFormModel;
  state: BrowserFormState;
  form: BrowserFormReference;
  /** As it was drawn. */
  page: BrowserFormSnapshot;
}>;

/** The form itself, live. */
export function BrowserFormSheet({ model, state, form, page }: Props) {
  const track = useTrackAction();
  const { pageHost } = page;
  const readPage = useReadPage(model, state);
  // Stays true after the sheet has closed, because the end of a form closes it without resetting
  // `isWriting`.
  const isCutShort = browserFormCutShort(state);
  // What they type next is the rest of a password, and the page hears nothing of the frame's keys.
  useEffect(() => {
    // Tied to the flag alone, so later state changes don't call it again.
    if (isCutShort) expectStrayWords();
  }, [isCutShort]);
  // A refresh helps only where a good read would clear the failure. After an unconfirmed action
  // the failure stays as long as the form is active, and an ended form isn't read again.
  const canRefresh = state.failure && !state.needsHandback && !browserFormEnded(state);
  const refresh = {
    label: rendererCopy["browser.form.refresh"],
    onClick: track("refresh", () => void model.refresh()),
  };
  // `model.close()` does nothing while an action is on its way or the frame is busy.
  // `state.isOpen` then stays true, and the sheet with it.
  return (
    <Sheet
      open={state.isOpen}
      onOpenChange={(isOpen) => isOpen || model.close()}
      title={<bdi>{page.title || form.title}</bdi>}
      description={pageHost}
      mark={<SiteIcon host={pageHost} size={24} fallback={<BrowserIcon size={20} />} />}
      closeLabel={rendererCopy["browser.form.close"]}
      isFilledIn
      finalFocus={isCutShort ? false : undefined}
    >
      <AnalyticsScreen name="BrowserForm">
        <Stack gap="sm" style={{ paddingBlockEnd: SPACING.xs }}>
          <BrowserFormFrame model={readPage.model} page={page} title={form.title} />
          {readPage.notice && (
            <Notice>
              <span data-dd-privacy="hidden">{readPage.notice}</span>
            </Notice>
          )}
          {browserFormNotices(state).map((text) => (
            <Notice key={text} action={canRefresh ? refresh : undefined}>
              {text}
            </Notice>
          ))}
        </Stack>
      </AnalyticsScreen>
    </Sheet>
  );
}
