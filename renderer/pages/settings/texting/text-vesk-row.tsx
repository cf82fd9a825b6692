/*
 * Offers a settings row that opens the texting chat, as long as the service says there is one. A
 * click runs a mutation whose thread id goes to `onOpen`. If the account lacks a phone number, a
 * dialog asks for it, and once it is linked the same mutation runs again. Either outcome is held
 * back when the section has been hidden in the meantime.
 */
import { queryOptions, useMutation, useQuery } from "@tanstack/react-query";
import { use, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { isPhoneNumberRequiredError } from "@/renderer/chat/model/account-errors";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ChatBubblesIcon } from "@/renderer/design/foundation/icons/icons";
import {
  FailurePlaceContext,
  useUnseenFailure,
} from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { textingQueryKeys } from "@/renderer/platform/query/query-keys";
import { LinkPhoneFlow } from "./link-phone-flow";
import styles from "./text-vesk-row.module.css";

type Props = Readonly<{
  session: AccountSession;
  /** Where the person lives, for their phone number. */
  region: string | undefined;
  onOpen(threadId: string): void;
}>;

export const textVeskQuery = ({ chat }: Pick<AccountSession, "chat">) =>
  queryOptions({
    queryKey: textingQueryKeys.available(),
    // Because the signal is used, React Query can cancel the request once nobody needs the answer.
    queryFn: ({ signal }) => chat.threads.imessageAvailable(signal),
  });

/** Leads to the chat in which the person texts with the assistant. It isn't there where the service has none. */
export function TextVeskRow({ session, region, onOpen }: Props) {
  const { threads } = session.chat;
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  /** Another section of the settings shows. */
  const { isHidden = false } = use(FailurePlaceContext);
  const [isLinking, setLinking] = useState(false);
  const { data: isAvailable } = useQuery(textVeskQuery(session));
  const opening = useMutation({
    mutationFn: () => threads.openImessage(),
    onError(error) {
      // A missing number has its place here, the dialog; any other error is passed on as having
      // none. Where `tellUnseen` has dealt with the failure, the dialog stays shut.
      if (!tellUnseen({ hasNoPlace: !isPhoneNumberRequiredError(error), error })) setLinking(true);
    },
  });
  // Looks at `isHidden` when the answer comes, not when the row was clicked. It is handed over
  // with each call below because React Query drops such callbacks after an unmount; the check
  // covers a section that is hidden but still mounted.
  const openThread = useStableCallback((threadId: string) => isHidden || onOpen(threadId));
  // Whoever has left the section or the settings since isn't taken away from where they are.
  const whileShown = { onSuccess: openThread };

  // Closes the dialog before trying again. The promise is returned so that the link flow can catch
  // a failure.
  function openLinked() {
    setLinking(false);
    return opening.mutateAsync(undefined, whileShown);
  }

  // Also covers the time before the first answer, so the row never shows and then vanishes while
  // loading.
  if (!isAvailable) return null;
  return (
    <>
      <Row
        leading={<ChatBubblesIcon size={18} />}
        title={rendererCopy["settings.platforms.vesk_text"]}
        opens
        busy={opening.isPending}
        onClick={track("imessage_thread", () => opening.mutate(undefined, whileShown))}
      />
      <Dialog panel size="small" open={isLinking} onOpenChange={setLinking}>
        <DialogHeader title={rendererCopy["settings.platforms.vesk_text"]} />
        <DialogBody>
          <div className={styles.flow}>
            <LinkPhoneFlow
              session={session}
              region={region}
              copy={{
                title: rendererCopy["auth.phone.number.title"],
                description: rendererCopy["auth.phone.number.description"],
              }}
              open={openLinked}
            />
          </div>
        </DialogBody>
      </Dialog>
    </>
  );
}
