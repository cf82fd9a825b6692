/*
 * Turns the state of a connection into what the card says and offers. The account's kind picks the
 * branch, and a missing account goes on to missingAccountView, where the registration decides as
 * well. A failed attempt takes the place of the usual detail, except on a connected account, which
 * shows just its label. The buttons call the actions passed in; an action left out means that
 * there is nothing to press.
 */
import type { CardAction } from "@/renderer/cards/kit/card-action-row";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AccountState } from "./account-state";
import type { RegistrationProgress } from "./connection-offer";

export type ConnectionPresentation = Readonly<{
  account: AccountState;
  attempt: "idle" | "connecting" | "failed";
  canContinue: boolean;
  /** Absent where the service creates no account for the person. */
  registration?: RegistrationStatus;
  /** Once the person has asked for an account. */
  registrationProgress?: RegistrationProgress;
}>;

export type RegistrationStatus = "offered" | "sending" | "failed" | "requested";

export type ConnectionActions = Readonly<{ onConnect(): void; onContinue(): void; onRegister(): void }>;

export type ConnectionView = Readonly<{
  title: string;
  detail?: Readonly<{ text: string; tone?: "failure" }>;
  action?: CardAction;
  secondaryAction?: CardAction;
}>;

/** What the card says and offers. */
export function connectionView(
  provider: ConnectorProvider,
  presentation: ConnectionPresentation,
  actions: ConnectionActions,
): ConnectionView {
  const { account, attempt, canContinue } = presentation;
  const service = providerTitle(provider);
  const names = { provider: service };
  // Shared by the two kinds that connect an existing account anew. It is busy only during an
  // attempt, so after a failure the button can be pressed again.
  const connecting = { busy: attempt === "connecting", onPress: actions.onConnect };
  const failure = failureDetail(provider, attempt);

  switch (account.kind) {
    case "connected":
      return {
        title: rendererCopy["chat.tool.connection.connected"](names),
        detail: { text: account.label },
        action: canContinue
          ? { label: rendererCopy["chat.tool.connection.continue"], onPress: actions.onContinue }
          : undefined,
      };
    case "permissionsRequired": {
      const label = rendererCopy["chat.tool.connection.update_access"];
      return {
        title: rendererCopy["chat.tool.connection.connected"](names),
        detail: failure ?? { text: account.label },
        action: { ...connecting, label, accessibleName: `${label}, ${service}` },
      };
    }
    case "reconnectRequired":
      return {
        title: rendererCopy["chat.tool.connection.disconnected"](names),
        detail: failure ?? {
          text: rendererCopy["chat.tool.connection.reconnect_required"]({ account: account.label }),
        },
        action: {
          ...connecting,
          label: rendererCopy["connectors.action.reconnect"],
          accessibleName: rendererCopy["chat.tool.connection.reconnect_accessibility"](names),
        },
      };
    case "missing":
      return missingAccountView(provider, presentation, actions);
  }
}

function missingAccountView(
  provider: ConnectorProvider,
  { attempt, registration, registrationProgress }: ConnectionPresentation,
  { onConnect, onRegister }: ConnectionActions,
): ConnectionView {
  const title = providerTitle(provider);
  const names = { provider: title };
  const isBusy = attempt === "connecting";
  const failure = failureDetail(provider, attempt);
  const connect: CardAction = {
    label: rendererCopy["chat.tool.connect"],
    accessibleName: rendererCopy["connected_accounts.action.connect"](names),
    busy: isBusy,
    onPress: onConnect,
  };
  // Progress goes before the registration's status, which can still be "requested" and would then
  // hide the outcome. With "failed" the refusal is shown and the connect button is back; with
  // "working" or "connected" there is no button.
  if (registrationProgress) {
    return {
      title,
      detail: failure ?? { text: PROGRESS_TEXTS[registrationProgress] },
      action: needsNoAction(registrationProgress) ? undefined : connect,
    };
  }
  // Neither a request made nor one on its way leaves a button, so the person can't ask twice or
  // connect meanwhile.
  if (registration === "requested")
    return { title, detail: { text: rendererCopy["chat.tool.connection.registration_requested"] } };
  if (registration === "sending")
    return { title, detail: { text: rendererCopy["chat.tool.connection.registration_pending"] } };
  // Left are "offered", "failed" and no registration at all. A failed attempt to connect is told
  // before a failed registration, and the second button exists for the first two, disabled during
  // an attempt.
  return {
    title,
    detail:
      failure ??
      (registration === "failed"
        ? { text: rendererCopy["chat.tool.connection.registration_failed"], tone: "failure" }
        : undefined),
    action: connect,
    secondaryAction: registration && {
      label: rendererCopy["chat.tool.connection.register_short"],
      accessibleName: rendererCopy["chat.tool.connection.register_accessibility"](names),
      disabled: isBusy,
      onPress: onRegister,
    },
  };
}

/**
 * Read only while a card is drawn, when the module has already run, so it may stand below its use.
 * "working" has the text of a request just made, so the words don't change when progress first
 * arrives.
 */
const PROGRESS_TEXTS: Readonly<Record<RegistrationProgress, string>> = {
  working: rendererCopy["chat.tool.connection.registration_requested"],
  connected: rendererCopy["chat.tool.connection.registration_connected"],
  failed: rendererCopy["chat.tool.connection.registration_refused"],
};

/** The service goes on by itself, or is done. */
export function needsNoAction(progress: RegistrationProgress | undefined): boolean {
  // No progress gives false: nothing is known to go on, so connecting stays open.
  return progress === "working" || progress === "connected";
}

/**
 * Undefined for the other attempts lets the callers' ?? fall through to their usual detail.
 */
function failureDetail(provider: ConnectorProvider, attempt: ConnectionPresentation["attempt"]) {
  if (attempt !== "failed") return undefined;
  return { text: connectFailureText(provider), tone: "failure" } as const;
}

export function connectFailureText(provider: ConnectorProvider): string {
  return rendererCopy["connected_accounts.error.connect"]({ provider: providerTitle(provider) });
}
