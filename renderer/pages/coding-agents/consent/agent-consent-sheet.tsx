import { type ReactNode, useState } from "react";
import { isLoopbackHost } from "@/packages/desktop-contract/loopback-host";
import { createLogger } from "@/packages/log/logger";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { PasskeyNeededError } from "@/renderer/cards/approval/passkey-needed";
import { remedyFor } from "@/renderer/cards/approval/passkey-offer";
import { type ReadTerms, type Terms, useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { ConnectorIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { agentBrand } from "@/renderer/pages/coding-agents/agent-presets";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import type { ConsentAnswer } from "@/renderer/pages/coding-agents/connected-agents";
import { isAbortError } from "@/renderer/platform/async/abort";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  agentConsentFailureNotice,
  isAnsweredAgentRequest,
  isExpiredAgentRequest,
} from "./agent-consent-failures";
import {
  CONSENT_LABELS,
  CONSENT_SCOPES,
  type ConsentChoice,
  consentChoices,
  firstConsentChoice,
} from "./consent-choices";

const log = createLogger("settings");

type Props = Readonly<{
  request: AgentConnectRequest | undefined;
  answer(id: string, answer: ConsentAnswer): Promise<void>;
  onClose(): void;
}>;

/** Asks the person whether a coding agent may connect, and how far it may go. */
export function AgentConsentSheet({ request, answer, onClose }: Props) {
  const shown = useLastDefined(request);
  // Another agent's request can take the place of the one that is being read.
  const terms = useReadTerms(request && termsOf(request));
  return (
    <Dialog size="small" open={request !== undefined} onOpenChange={onClose}>
      {shown && (
        <AgentConsentChoice
          key={`${shown.clientName} ${shown.redirectHost}`}
          request={shown}
          {...{ terms, answer, onClose }}
        />
      )}
    </Dialog>
  );
}

function termsOf(request: AgentConnectRequest): Terms {
  const choices = consentChoices(request).map((choice) => CONSENT_LABELS[choice]);
  return [request.clientName, request.redirectHost, listFormat().format(choices)];
}

type ChoiceProps = Props & Readonly<{ request: AgentConnectRequest; terms: ReadTerms }>;

/** An agent that asks again, also for more, leaves the person's choice as it is. */
function AgentConsentChoice(props: ChoiceProps) {
  const { request } = props;
  const [picked, setChoice] = useState<ConsentChoice>();
  const choices = consentChoices(request);
  const choice = picked && choices.includes(picked) ? picked : firstConsentChoice(choices);
  return <AgentConsent key={request.id} {...props} {...{ choice, setChoice }} />;
}

type ConsentProps = ChoiceProps & Readonly<{ choice: ConsentChoice; setChoice(choice: ConsentChoice): void }>;

function AgentConsent({ request, terms, choice, setChoice, answer, onClose }: ConsentProps) {
  const { id, clientName: name, redirectHost: host } = request;
  // Any web page can call itself an agent. One that waits on this computer is a program of the person's own.
  const brand = isOnThisComputer(host) ? agentBrand(name) : undefined;
  const track = useTrackAction();
  const toasts = useToast();
  const lifetime = useLifetimeController();
  const [running, setRunning] = useState<ConsentAnswer>();
  const [failure, setFailure] = useState<ReactNode>();
  useScreenView({ name: "AgentConsent" });
  useHoldDialogBusy(running !== undefined);

  async function give(given: ConsentAnswer) {
    if (!terms.holds()) return;
    setRunning(given);
    setFailure(undefined);
    try {
      await answer(id, given);
      const key = given.approve ? "settings.agents.consent.approved" : "settings.agents.consent.denied";
      finish({ message: rendererCopy[key]({ name }) });
    } catch (error) {
      if (isAbortError(error)) return;
      const isFinal = isExpiredAgentRequest(error) || isAnsweredAgentRequest(error);
      if (!isFinal) log.error("Answering an agent's request failed", { error });
      // Another agent's request may have taken the place of this one, and its failure has to show somewhere.
      if (isFinal || !isLifetimeAlive(lifetime))
        finish({ ...agentConsentFailureNotice(error), failed: true });
      else if (error instanceof PasskeyNeededError) setFailure(remedyFor(error, () => setFailure(undefined)));
      else setFailure(rendererCopy["settings.agents.consent.failed"]);
    } finally {
      setRunning(undefined);
    }
  }

  function finish(notice: ToastRequest) {
    toasts.show(notice);
    if (isLifetimeAlive(lifetime)) onClose();
  }

  return (
    <>
      <DialogHeader
        mark={brand ? <BrandLogo brand={brand} size={24} /> : <ConnectorIcon size={20} />}
        title={rendererCopy["settings.agents.consent.title"]({ name })}
        description={rendererCopy["settings.agents.privacy"]}
      />
      <DialogBody>
        <OptionGroup
          isChoice
          label={rendererCopy["settings.agents.consent.title"]({ name })}
          description={rendererCopy["settings.agents.consent.returns"]({ host })}
        >
          {consentChoices(request).map((each) => (
            <ChoiceRow
              key={each}
              name="agent-consent"
              label={CONSENT_LABELS[each]}
              checked={each === choice}
              disabled={running !== undefined}
              onChange={() => setChoice(each)}
            />
          ))}
        </OptionGroup>
      </DialogBody>
      <DialogFooter
        alert={
          (failure && <ValidationMessage>{failure}</ValidationMessage>) ||
          (terms.notice && <Notice>{terms.notice}</Notice>)
        }
        primary={
          <Button
            loading={running?.approve}
            disabled={running !== undefined}
            onClick={track("agent_consent_approve", () =>
              give({ approve: true, scopes: CONSENT_SCOPES[choice] }),
            )}
          >
            {rendererCopy["settings.agents.consent.approve"]}
          </Button>
        }
      >
        <Button
          variant="secondary"
          loading={running?.approve === false}
          disabled={running !== undefined}
          onClick={track("agent_consent_deny", () => give({ approve: false }))}
        >
          {rendererCopy["settings.agents.consent.deny"]}
        </Button>
      </DialogFooter>
    </>
  );
}

/** The host may come with its port. */
function isOnThisComputer(host: string): boolean {
  return isLoopbackHost(URL.parse(`http://${host}`)?.hostname ?? "");
}
