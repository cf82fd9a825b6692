/*
 * Shows a tool call that refers to a web form as a summary card, with the form itself in a sheet.
 * The outer component settles whose form it is and finds its client and its unsaved entries; the
 * inner one holds a model for that form, runs it while mounted and draws everything from its
 * state. A press on the button has the model read the form, and the page that it then draws is
 * what brings in the sheet.
 */
import { useEffect, useState } from "react";
import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import { ToolSummaryCard } from "@/renderer/cards/kit/tool-summary-card";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { BrowserIcon } from "@/renderer/design/foundation/icons/icons";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { ToolInvocationStatus } from "@/renderer/transcript/tools/tool-invocation-status";
import {
  type BrowserFormModel,
  type BrowserFormState,
  browserFormBusy,
  browserFormEnded,
  createBrowserFormModel,
  type TypedForm,
} from "./browser-form-model";
import { BrowserFormSheet } from "./browser-form-sheet";
import { browserFormStatusText } from "./browser-form-status";
import { createBrowserFormsApi, readBrowserFormReference } from "./browser-forms-api";

export function BrowserFormCard({
  api,
  unsavedForms,
  state: { invocation },
  context: { viewerId, threadId },
}: ToolCardProps & Readonly<{ api: ApiClient; unsavedForms: UnsavedForms }>) {
  const form = readBrowserFormReference(invocation.result?.content);
  if (!form) return <ToolInvocationStatus invocation={invocation} />;
  const { interactionId, ownerId, title, pageHost } = form;
  // Anybody but the owner gets a note and no model, so their card sends no reads of the form.
  if (ownerId !== viewerId) {
    return (
      <ToolAskNote
        memberIds={[ownerId]}
        asked={{ verb: "fill", title }}
        glyph={<SiteIcon host={pageHost} size={16} fallback={<BrowserIcon size={14} />} />}
      />
    );
  }
  const forms = clientFor(api, createBrowserFormsApi);
  const unsaved = unsavedForms.of<TypedForm>(interactionId, "browser form", {
    threadId,
    isWork: ({ values }) => Object.keys(values).length > 0,
  });
  // The key gives another interaction a new component. Without it the model kept in state would go
  // on following the earlier form.
  return <OwnBrowserFormCard key={interactionId} {...{ forms, form, threadId, unsaved }} />;
}

type Props = Parameters<typeof createBrowserFormModel>[0];

function OwnBrowserFormCard(props: Props) {
  const { form } = props;
  const [model] = useState(() => createBrowserFormModel(props));
  const state = useStore(model);
  // `start` has to come first: after a `stop` the old signal is aborted, and a check made with it
  // would have its answer dropped. The check keeps to the model's cooldown, so mounting again
  // within 30 seconds of the last look reads nothing.
  useEffect(() => {
    model.start();
    void model.check();
    return model.stop;
  }, [model]);
  // Only the model knows that an action wasn't confirmed.
  useHeldRow(state.isOpen || browserFormBusy(state) || state.needsHandback);

  // `drawn` outlasts closing, so the sheet stays mounted with `open` false. An ended form has no
  // button to open it again.
  return (
    <>
      <ToolSummaryCard
        mark={<SiteIcon host={form.pageHost} size={20} fallback={<BrowserIcon size={18} />} />}
        title={<bdi>{form.title}</bdi>}
        detail={form.pageHost}
        status={browserFormStatusText(state)}
        action={!browserFormEnded(state) && <OpenButton model={model} state={state} />}
      />
      {state.drawn && <BrowserFormSheet {...{ model, state, form }} page={state.drawn} />}
    </>
  );
}

type ButtonProps = Readonly<{ model: BrowserFormModel; state: BrowserFormState }>;

function OpenButton({ model, state }: ButtonProps) {
  const track = useTrackAction();
  const beginOpening = useLateOpening();
  const { needsHandback, failure, isChecking, isOpen } = state;
  // Used only when there is a failure. An unconfirmed action sets both `failure` and
  // `needsHandback` and gives "view_status"; a read that failed sets `failure` alone and gives
  // "retry".
  const label = needsHandback ? "browser.form.view_status" : "common.action.retry";
  // `beginOpening()` runs at the press itself. What it returns is called only after the read has
  // found an active form, and decides when to open.
  return (
    <Button
      size="small"
      variant={failure ? "secondary" : "primary"}
      loading={isChecking}
      disabled={isOpen || browserFormBusy(state)}
      aria-haspopup="dialog"
      onClick={track("tool_card_browser_form_open", () => void model.open(beginOpening()))}
    >
      {rendererCopy[failure ? label : "browser.form.open"]}
    </Button>
  );
}
