import { useQuery } from "@tanstack/react-query";
import type { CallGuest, CallGuestsApi } from "@/renderer/calls/records/call-services";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { groupCallQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { useStorePart } from "@/renderer/platform/state/use-store";
import styles from "./guest-admission-requests.module.css";

type Props = Readonly<{ call: GroupCallController; client: CallGuestsApi }>;

/** Those who came by the call's link and wait to be let in. */
export function GuestAdmissionRequests({ call, client }: Props) {
  const threadId = useStorePart(call, connectedPart("threadId"));
  const callId = useStorePart(call, connectedPart("callId"));
  if (threadId === undefined || callId === undefined) return null;
  return <WaitingGuests key={callId} {...{ client, threadId, callId }} />;
}

function connectedPart(part: "threadId" | "callId") {
  return (state: GroupCallState) => (state.phase === "connected" ? state[part] : undefined);
}

const POLL_MS = 3000;

type CallProps = Readonly<{ client: CallGuestsApi; threadId: string; callId: string }>;
type Decision = Readonly<{ guestId: string; approve: boolean }>;

function WaitingGuests({ client, threadId, callId }: CallProps) {
  const waiting = useQuery({
    queryKey: groupCallQueryKeys.guestsOf(threadId, callId),
    queryFn: ({ signal }) => client.pending(threadId, callId, signal),
    refetchInterval: POLL_MS,
    // Whoever hosts may be in another application, and the others hear nobody knock.
    refetchIntervalInBackground: true,
    gcTime: 0,
  });
  const decision = useSingleMutation<void, Decision>({
    run: ({ guestId, approve }) => client.decide(threadId, callId, guestId, approve),
  });
  const decide = (wish: Decision) => decision.mutate(wish, { onSettled: () => void waiting.refetch() });
  const guests = waiting.data ?? [];
  const shownGuests = useLastDefined(guests.length > 0 ? guests : undefined) ?? [];
  return (
    <div className={styles.requests}>
      {waiting.isError && <ValidationMessage>{rendererCopy["guest_call.requests_failed"]}</ValidationMessage>}
      {decision.isError && <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>}
      <Reveal open={guests.length > 0}>
        <ul className={styles.list}>
          {shownGuests.map((guest) => (
            <GuestRequest key={guest.id} guest={guest} isBusy={decision.isPending} onDecide={decide} />
          ))}
        </ul>
      </Reveal>
    </div>
  );
}

type RequestProps = Readonly<{ guest: CallGuest; isBusy: boolean; onDecide(decision: Decision): void }>;

function GuestRequest({ guest: { id, name }, isBusy, onDecide }: RequestProps) {
  const track = useTrackAction();
  const decide = (approve: boolean) => onDecide({ guestId: id, approve });
  return (
    <li className={styles.request}>
      <span role="status">{rendererCopy["guest_call.request"]({ name })}</span>
      <div className={styles.actions}>
        <Button
          variant="tertiary"
          size="small"
          disabled={isBusy}
          focusableWhenDisabled
          onClick={track("call_guest_decline", () => decide(false))}
        >
          {rendererCopy["guest_call.decline"]}
        </Button>
        <Button
          size="small"
          disabled={isBusy}
          focusableWhenDisabled
          onClick={track("call_guest_approve", () => decide(true))}
        >
          {rendererCopy["guest_call.admit"]}
        </Button>
      </div>
    </li>
  );
}
