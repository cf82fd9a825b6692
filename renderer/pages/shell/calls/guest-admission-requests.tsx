import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import type { CallGuest, CallGuestsApi } from "@/renderer/calls/records/call-services";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { groupCallQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import { useStorePart } from "@/renderer/platform/state/use-store";
import styles from "./guest-admission-requests.module.css";

type Props = Readonly<{ call: GroupCallController; client: CallGuestsApi }>;

/** Those who came by the call's link and wait to be let in. */
export function GuestAdmissionRequests({ call, client }: Props) {
  const place = useConnectedCall(call);
  return place && <WaitingGuests key={place.callId} client={client} {...place} />;
}

/** Sounds for each who comes to the door, wherever their name shows. */
export function GuestKnocks({ call, client, play }: Props & Readonly<{ play(cue: "handRaised"): void }>) {
  const place = useConnectedCall(call);
  // A short loss of the line makes nobody knock again.
  const [heardIds] = useState(() => new Set<string>());
  const listen = useStableCallback((guests: readonly CallGuest[]) => {
    const isNew = guests.some(({ id }) => !heardIds.has(id));
    for (const { id } of guests) heardIds.add(id);
    if (isNew) play("handRaised");
  });
  return place && <Knocks key={place.callId} client={client} onGuests={listen} {...place} />;
}

function Knocks({
  onGuests,
  ...place
}: CallProps & Readonly<{ onGuests(guests: readonly CallGuest[]): void }>) {
  const { data } = useWaitingGuests(place);
  useEffect(() => data && onGuests(data), [data, onGuests]);
  return null;
}

function useConnectedCall(call: GroupCallController) {
  const threadId = useStorePart(call, connectedPart("threadId"));
  const callId = useStorePart(call, connectedPart("callId"));
  return threadId === undefined || callId === undefined ? undefined : { threadId, callId };
}

function connectedPart(part: "threadId" | "callId") {
  return (state: GroupCallState) => (state.phase === "connected" ? state[part] : undefined);
}

const POLL_MS = 3000;

type CallProps = Readonly<{ client: CallGuestsApi; threadId: string; callId: string }>;
type Decision = Readonly<{ guestId: string; approve: boolean }>;

function useWaitingGuests({ client, threadId, callId }: CallProps) {
  return useQuery({
    queryKey: groupCallQueryKeys.guestsOf(threadId, callId),
    queryFn: ({ signal }) => client.pending(threadId, callId, signal),
    refetchInterval: POLL_MS,
    // Whoever hosts may be in another application, and the others hear nobody knock.
    refetchIntervalInBackground: true,
    gcTime: 0,
  });
}

function WaitingGuests({ client, threadId, callId }: CallProps) {
  const queryClient = useQueryClient();
  const queryKey = groupCallQueryKeys.guestsOf(threadId, callId);
  const waiting = useWaitingGuests({ client, threadId, callId });
  const decision = useSingleMutation<void, Decision>({
    async run({ guestId, approve }) {
      await client.decide(threadId, callId, guestId, approve);
      // The next list may take a while, and nobody is decided about twice.
      queryClient.setQueryData<readonly CallGuest[]>(queryKey, (guests) =>
        guests?.filter(({ id }) => id !== guestId),
      );
    },
    onSuccess: () => void waiting.refetch(),
    // Whoever was let in though the answer was lost doesn't come back meanwhile.
    onError: () => waiting.refetch(),
  });
  const decidedId = decision.isPending ? decision.variables.guestId : undefined;
  const guests = (waiting.data ?? []).filter(({ id }) => id !== decidedId);
  const hasFailed = decision.isError && guests.some(({ id }) => id === decision.variables.guestId);
  const { rows, ...pointing } = useSteadyRows(guests);
  const shownRows = useLastDefined(rows.length > 0 ? rows : undefined) ?? [];
  const { limit, more } = useGrowingList();
  return (
    <div className={styles.requests}>
      {waiting.isError && guests.length === 0 && (
        <ValidationMessage>{rendererCopy["guest_call.requests_failed"]}</ValidationMessage>
      )}
      {hasFailed && <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>}
      <Reveal open={guests.length > 0}>
        <ul className={styles.list} {...pointing}>
          {shownRows.slice(0, limit).map(({ guest, isGone }) => (
            <GuestRequest
              key={guest.id}
              {...{ guest, isGone }}
              isBusy={decision.isPending}
              onDecide={decision.mutate}
            />
          ))}
        </ul>
        {shownRows.length > limit && more}
      </Reveal>
    </div>
  );
}

/** Whoever has gone leaves their place empty while the pointer is on the list: a press there is for who was there. */
function useSteadyRows(guests: readonly CallGuest[]) {
  const [isPointed, setPointed] = useState(false);
  const [places, setPlaces] = useState(guests);
  // The list goes with the last of them, and hears no more of the pointer.
  if (isPointed && guests.length === 0) setPointed(false);
  const isIn = (list: readonly CallGuest[], { id }: CallGuest) => list.some((each) => each.id === id);
  const held = isPointed && guests.length > 0 ? places : [];
  const next = [...held, ...guests.filter((guest) => !isIn(held, guest))];
  if (!areSameItems(places, next, (one, other) => one.id === other.id)) setPlaces(next);
  return {
    rows: next.map((guest) => ({ guest, isGone: !isIn(guests, guest) })),
    onPointerEnter: () => setPointed(true),
    onPointerLeave: () => setPointed(false),
  };
}

type RequestProps = Readonly<{
  guest: CallGuest;
  isGone: boolean;
  isBusy: boolean;
  onDecide(decision: Decision): void;
}>;

function GuestRequest({ guest: { id, name }, isGone, isBusy, onDecide }: RequestProps) {
  const track = useTrackAction();
  const decide = (approve: boolean) => onDecide({ guestId: id, approve });
  return (
    <li inert={isGone} className={styles.request}>
      <span role="status">
        {name ? rendererCopy["guest_call.request"]({ name }) : rendererCopy["guest_call.unnamed_request"]}
      </span>
      <div className={classNames(ARRIVAL_STYLES.read, styles.actions)}>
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
