import type { AccountSession } from "@/renderer/account/account-session";
import type { Invitee } from "@/renderer/chat/model/invitation";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { InvitationOutcome } from "@/renderer/pages/window-context/invitations";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { readRelationship } from "@/renderer/platform/people/relationship";

/**
 * Gives the function that says whom an invitation didn't reach: in a toast when it has reached others, and where they were
 * chosen when it hasn't.
 */
export function useRefusalNotice({ api }: Pick<AccountSession, "api">) {
  const toasts = useToast();
  return async (refused: readonly Invitee[], isForAll: boolean): Promise<InvitationOutcome> => {
    if (refused.length === 0) return isForAll ? "rejected" : "sent";
    const text = textOn(api, refused);
    if (isForAll) return { refusal: Object.values(await text).join(" ") };
    void text.then((notice) => toasts.show({ ...notice, failed: true }));
    return "sent";
  };
}

/** Why somebody can't be invited is theirs to tell, unless the viewer has blocked them. */
async function textOn(api: ApiClient, refused: readonly Invitee[]) {
  // Where this can't be learned, nothing is said of it.
  const answers = await Promise.allSettled(
    refused.map(
      async (invitee) =>
        invitee.kind === "person" && (await readRelationship(api, invitee.userId)).hasBlocked,
    ),
  );
  const blocked = refused.filter((_, at) => {
    const answer = answers[at];
    return answer?.status === "fulfilled" && answer.value;
  });
  return {
    message: rendererCopy["sharing.not_invited"]({ names: namesOf(refused) }),
    ...(blocked.length > 0 && {
      detail: rendererCopy["moderation.composer.blocked"]({ name: namesOf(blocked) }),
    }),
  };
}

function namesOf(invitees: readonly Invitee[]): string {
  return listFormat().format(invitees.map(({ name }) => name ?? rendererCopy["members.someone"]));
}
