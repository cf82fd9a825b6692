/*
 * Draws the card on which the assistant asks a person to connect an account, and carries out its
 * buttons. The offer is read from the tool's result; somebody else's becomes a note, while the
 * viewer's own goes through OwnOfferCard. There the accounts, the connection attempt and the
 * registration are put together into one presentation, which connectionView turns into texts and
 * actions. Presses go back to the services or, for going on, into the chat as a message.
 */
import { useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { ProviderDecisionCard } from "@/renderer/cards/kit/provider-decision-card";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { nameAssistant } from "@/renderer/transcript/mentions/name-assistant";
import { useHasReaders } from "@/renderer/transcript/senders/thread-people";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { accountStateFor } from "./account-state";
import { type ConnectionOffer, readConnectionOffer } from "./connection-offer";
import {
  type ConnectionActions,
  type ConnectionPresentation,
  connectionView,
  needsNoAction,
  type RegistrationStatus,
} from "./connection-view";
import type { ConnectorCardServices } from "./connector-card-services";

type Props = ToolCardProps & Readonly<{ services: ConnectorCardServices; provider: ConnectorProvider }>;

const log = createLogger("connectors");

export function ConnectionOfferCard(props: Props) {
  const { state, context, provider } = props;
  const offer = readConnectionOffer(state.invocation, context);
  if (!offer) return null;
  // A component of its own, since its hooks couldn't stand after these early returns.
  if (offer.isOwner) return <OwnOfferCard {...props} offer={offer} />;
  return (
    <ToolAskNote
      memberIds={offer.ownerId ? [offer.ownerId] : []}
      asked={{ verb: "connect", source: provider }}
      glyph={<BrandLogo brand={connectorBrandKey(provider)} size={16} />}
    />
  );
}

function OwnOfferCard({ offer, ...props }: Props & Readonly<{ offer: ConnectionOffer }>) {
  const { state, context, services, provider } = props;
  const { invocation, isInLatestMessage } = state;
  const { threadId } = offer;
  const toolCallId = invocation.use.id;
  const track = useTrackAction();
  // A list that isn't there counts as empty, so the account then reads as missing.
  const [accounts = []] = services.useAccountLists([provider], threadId);
  const attempt = services.useAttempt(toolCallId).kind;
  const account = accountStateFor(accounts, offer);
  const isShared = useHasReaders();
  const registration = useRegistration(props, offer, isShared);
  const continuing = useSingleFlight();

  useEffect(() => {
    if (isInLatestMessage) services.noteConnectionRequested(provider, toolCallId);
  }, [isInLatestMessage, services, provider, toolCallId]);
  // Progress alone isn't enough: the viewer must have asked for the account, or a registration
  // would be noted that isn't theirs.
  const isRegistered = registration.isRequested && offer.registrationProgress === "connected";
  useEffect(() => {
    if (isRegistered) services.noteConnectionRequested(provider, toolCallId, "registration_completed");
  }, [isRegistered, services, provider, toolCallId]);

  // A failed attempt doesn't stand in the way of an account that is there, but one under way does,
  // as does a registration sent or being sent. While the message goes out, running is set, so a
  // second press sends nothing.
  const canContinue =
    account.kind === "connected" &&
    isInLatestMessage &&
    context.canSend &&
    (attempt === "idle" || attempt === "failed") &&
    continuing.running === undefined &&
    !registration.isRequested &&
    !registration.isPending;

  // Nothing is connected while the service works on an account or has connected it; a registration
  // that it reports as failed lets the press through.
  function connect(): void {
    if (registration.isPending || (registration.isRequested && needsNoAction(offer.registrationProgress)))
      return;
    services.connect({ provider, threadId, toolCallId, setupOnly: false });
  }

  async function goOn(): Promise<void> {
    if (!canContinue || account.kind !== "connected") return;
    // Which account it is concerns nobody else in the chat.
    const name = isShared ? providerTitle(provider) : account.label;
    const text = rendererCopy["chat.tool.connection.continue_request"]({ account: name });
    await continuing.run("continue", () => context.send(text));
  }

  // The presentation knows no connected attempt, so that one is passed as idle and the account's
  // kind says the rest. Progress is passed only to who asked for the account.
  return (
    <ConnectionCard
      provider={provider}
      presentation={{
        account,
        attempt: attempt === "connected" ? "idle" : attempt,
        canContinue,
        registration: registration.status,
        registrationProgress: registration.isRequested ? offer.registrationProgress : undefined,
      }}
      onConnect={track("tool_card_connect", connect)}
      onContinue={track("tool_card_connect_continue", () => void goOn())}
      onRegister={track("tool_card_connect_register", () => {
        if (account.kind === "missing" && attempt !== "connecting") registration.register();
      })}
      onOpen={services.openConnectors && track("tool_card_connectors_open", services.openConnectors)}
    />
  );
}

type CardProps = ConnectionActions &
  Readonly<{
    provider: ConnectorProvider;
    presentation: ConnectionPresentation;
    /** Leads to all of the person's connectors. */
    onOpen?(): void;
  }>;

function ConnectionCard({ provider, presentation, onOpen, ...actions }: CardProps) {
  const { kind } = presentation.account;
  // reservesSecondaryAction follows the registration's status, not the view's buttons, so it stays
  // true after "requested", when no second button is left.
  return (
    <ProviderDecisionCard
      {...connectionView(provider, presentation, actions)}
      mark={<BrandLogo brand={connectorBrandKey(provider)} size={36} />}
      confirmed={kind === "connected" || kind === "permissionsRequired"}
      reservesSecondaryAction={presentation.registration !== undefined}
      onOpen={onOpen}
    />
  );
}

/** The person can ask the service to create an account for them. */
function useRegistration(
  { state, context, services, provider }: Props,
  offer: ConnectionOffer,
  isShared: boolean,
) {
  const { use, result } = state.invocation;
  const registration = { provider, tool_call_id: use.id };
  const delivery = services.useRegistration(offer.threadId, registration);
  const { running, failure, run } = useSingleFlight({
    message: rendererCopy["chat.tool.connection.registration_failed"],
    detail: providerTitle(provider),
  });

  const { outcome, userId } = result?.decision ?? {};
  // Either sign is enough, but an approval in the result counts only if this viewer gave it.
  const isRequested = delivery === "delivered" || (outcome === "approved" && userId === context.viewerId);
  const isPending = running !== undefined || delivery === "sending";

  function register(): void {
    // A press after the request, or while it is on its way, ends here.
    if (!offer.registrationAvailable || isRequested || isPending) return;
    const request = stripBidiMarks(
      rendererCopy["chat.tool.connection.register_message"]({ provider: providerTitle(provider) }),
    );
    const text = isShared ? nameAssistant(request) : request;
    // The catch only logs; what the person sees of a failure comes from status().
    run("register", () => services.register(offer.threadId, text, registration)).catch((error) =>
      log.warning("Could not ask for an account at another service", { error, metadata: { provider } }),
    );
  }

  function status(): RegistrationStatus | undefined {
    if (!offer.registrationAvailable) return undefined;
    if (isRequested) return "requested";
    if (isPending) return "sending";
    // "delivered" and "sending" have returned above, so a delivery that is left means that it
    // failed. Another try is open, since register() stops only for a request made or pending.
    return failure || delivery ? "failed" : "offered";
  }

  return { isRequested, isPending, status: status(), register };
}
