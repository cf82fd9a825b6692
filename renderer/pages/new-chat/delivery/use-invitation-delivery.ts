import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { SmsInvitation } from "@/renderer/chat/model/invitation";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { InvitationFlow } from "@/renderer/pages/window-context/invitations";
import { useOnAbort } from "@/renderer/pages/window-context/use-on-abort";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";

type Origin = InvitationFlow &
  Readonly<{
    /** Of the conversation that the invitation is for, when it shows there. */
    threadId?: string;
    firstDmFlowId?: string;
  }>;

/** A text that is for the person to send. */
export type InvitationDelivery = Origin &
  Readonly<{
    sms: SmsInvitation;
    /** By number. */
    names: ReadonlyMap<string, string>;
  }>;

export type OfferDelivery = (
  sms: SmsInvitation,
  /** They give the numbers names, beside the person's own contacts. */
  contacts: readonly PeopleContact[],
  origin?: Origin,
) => void;

/**
 * Keeps one text invitation until the next one. Nobody has heard of it before the person has sent it, so that of a group is
 * there again whenever they come back, until they have closed it or handed it on.
 */
export function useInvitationDelivery() {
  const queryClient = useQueryClient();
  const [delivery, setDelivery] = useState<InvitationDelivery>();
  const [open, setOpen] = useState(false);

  useOnAbort(delivery?.signal, () => {
    if (delivery?.threadId) return setDelivery({ ...delivery, signal: undefined });
    setDelivery(undefined);
    setOpen(false);
  });

  const offer: OfferDelivery = useStableCallback((sms, contacts, origin) => {
    const known = queryClient
      .getQueriesData<PeopleDirectory>({ queryKey: peopleQueryKeys.lists() })
      .flatMap(([, people]) => people?.contacts ?? []);
    const names = new Map([...known, ...contacts].map((each) => [each.phoneNumber, each.displayName]));
    setDelivery({ ...origin, sms, names });
    setOpen(true);
  });
  /** Another text may have taken its place. */
  const finish = useStableCallback((sms: SmsInvitation) => {
    if (delivery?.sms === sms) setOpen(false);
  });
  return { delivery, open, setOpen, offer, finish };
}
