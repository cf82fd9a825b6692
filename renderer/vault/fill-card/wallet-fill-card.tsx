import { useEffect, useMemo, useRef } from "react";
import { ToolSummaryCard } from "@/renderer/cards/kit/tool-summary-card";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { LockIcon } from "@/renderer/design/foundation/icons/icons";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { expectStrayWords } from "@/renderer/platform/watch-person";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import { useHasReaders } from "@/renderer/transcript/senders/thread-people";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { CardFace } from "@/renderer/vault/art/card-face";
import { Engraving } from "@/renderer/vault/art/engraving";
import { receiptCardMetadata } from "@/renderer/vault/cards/card-metadata";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost, walletRequestTitle } from "@/renderer/vault/items/item-texts";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import { WalletSiteIcon } from "@/renderer/vault/kit/wallet-item-icon";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { type FillCardView, fillCardState, fillCardView } from "./fill-card-state";
import { glyphCategory } from "./fill-kinds";
import { readFillRequest } from "./read-fill-request";
import { RequestedSite } from "./requested-site";
import { useCompletionReveal } from "./use-completion-reveal";
import { useFillAnswer } from "./use-fill-answer";
import { useFillSheet } from "./use-fill-sheet";
import { type TypedAnswer, useReadRequest } from "./use-read-request";
import type { WalletFillCardServices } from "./wallet-fill-cards";
import { WalletFillForm } from "./wallet-fill-form";
import { WalletFillSheet } from "./wallet-fill-sheet";

type Props = ToolCardProps & WalletFillCardServices;

/** The assistant lacks something of a person's vault, which only that person can fill in. */
export function WalletFillCard(props: Props) {
  const { content } = props.state.invocation.result ?? {};
  const request = useMemo(() => readFillRequest(content), [content]);
  if (!request) return null;
  const { ownerId } = request;
  if (ownerId === "" || ownerId === props.context.viewerId) {
    return (
      <PieceOnDemand piece={props.wallet}>
        {(wallet) => <OwnFillCard {...props} {...{ wallet, request }} />}
      </PieceOnDemand>
    );
  }
  return (
    <ToolAskNote
      memberIds={[ownerId]}
      asked={{ verb: "fill", title: walletRequestTitle(request, false) }}
      glyph={<WalletSiteIcon request={request} category={glyphCategory(request)} size={16} />}
    />
  );
}

type OwnProps = Omit<Props, "wallet"> & Readonly<{ wallet: WalletStore; request: WalletFillRequest }>;

function OwnFillCard(props: OwnProps) {
  const { wallet, request, send, useContinuation, useOpenItem } = props;
  const { use: toolUse, result } = props.state.invocation;
  const { threadId, viewerId } = props.context;
  const { handle } = request;
  const uncertain = useStorePart(wallet, ({ uncertainFills }) => uncertainFills.includes(handle));
  const isFilling = useStorePart(wallet, ({ pendingFills }) => pendingFills.includes(handle));
  const unsaved = wallet.forms.of<TypedAnswer>(handle, toolUse.id, { threadId });
  const action = useWalletAction();
  const continuation = useContinuation(threadId, toolUse.id);
  const answer = useFillAnswer({
    ...{ request, toolCallId: toolUse.id, continuation, action },
    isShared: useHasReaders(),
    send: ({ text, receipt }) => send(threadId, text, receipt),
  });
  const { saved, isResetting, onSaved, onReset } = answer;

  const decision = result?.decision;
  const card = fillCardState({ request, viewerId, decision, continuation, saved, uncertain });
  const sheet = useFillSheet(wallet, card.active, action);
  const reveal = useCompletionReveal(card.owner && card.completed);
  const isAtWork = action.busy || isFilling || isResetting;
  // From the press on, since the person shows who they are before the form opens.
  const terms = useReadRequest(request, action.busy || sheet.open, unsaved);
  useHeldRow(isAtWork || sheet.open || card.unsent);
  useEffect(() => {
    if (!card.active) unsaved.set(undefined);
  }, [card.active, unsaved]);

  const view = fillCardView(card, {
    available: wallet.available,
    check: reveal.check,
    failure: action.failed,
  });
  // Whose address it is stands at its end, which a cut one would lack.
  const isWhole = view.own === "heading" || view.heading === siteHost(request.site);
  const openItem = useOpenItem();
  const track = useTrackAction();
  const category = glyphCategory(request);
  const mark = card.entry.hasArtwork ? (
    <CardFace card={receiptCardMetadata(saved?.item, card.receipt)} width={44} />
  ) : (
    <WalletSiteIcon {...{ request, category }} size={20} />
  );
  return (
    <>
      <div ref={reveal.box}>
        <ToolSummaryCard
          eyebrow={rendererCopy["vault.title"]}
          mark={mark}
          bare={card.entry.hasArtwork}
          ground={<Engraving card />}
          confirmed={view.confirmed}
          title={isWhole ? view.heading : <bdi>{view.heading}</bdi>}
          site={card.active && <RequestedSite request={request} />}
          detail={view.own === "detail" ? view.detail : <bdi>{view.detail}</bdi>}
          detailRef={reveal.detail}
          status={view.status}
          action={
            view.action && (
              <WalletFillAction
                action={view.action}
                busy={action.busy}
                adding={isAtWork}
                disabled={sheet.open}
                wasCutShort={sheet.wasCutShort}
                add={card.entry.addLabel}
                onAdd={sheet.begin}
                onRetry={answer.retry}
              />
            )
          }
          onOpen={
            view.opens && openItem ? track("tool_card_vault_open", () => openItem(card.handle)) : undefined
          }
        />
      </div>
      <WalletFillSheet sheet={sheet} title={card.title}>
        <WalletFillForm
          {...{ wallet, request, category, unsaved, terms, onSaved, onReset }}
          onClose={sheet.close}
        />
      </WalletFillSheet>
    </>
  );
}

type ActionProps = Readonly<{
  action: NonNullable<FillCardView["action"]>;
  busy: boolean;
  adding: boolean;
  disabled: boolean;
  wasCutShort: boolean;
  add: string;
  onAdd(): void;
  onRetry(): void;
}>;

function WalletFillAction(props: ActionProps) {
  const { action, busy, adding, disabled, wasCutShort, add, onAdd, onRetry } = props;
  const button = useRef<HTMLButtonElement>(null);
  // A lock gives the focus back from the sheet to where one wrote before, and whoever types on there types a secret.
  useEffect(() => {
    if (!wasCutShort) return;
    expectStrayWords();
    button.current?.focus({ preventScroll: true });
  }, [wasCutShort]);
  if (action === "retry") {
    return (
      <Button variant="secondary" size="small" loading={busy} onClick={onRetry}>
        {rendererCopy["common.action.retry"]}
      </Button>
    );
  }
  return (
    <Button
      ref={button}
      size="small"
      leading={<LockIcon size={12} />}
      loading={adding}
      disabled={disabled}
      focusableWhenDisabled
      aria-haspopup="dialog"
      onClick={onAdd}
    >
      {add}
    </Button>
  );
}
