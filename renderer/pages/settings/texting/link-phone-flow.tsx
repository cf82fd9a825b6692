import { useNavigate } from "@tanstack/react-router";
import type { ComponentProps } from "react";
import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import type { PhoneSignInFlow } from "@/renderer/pages/sign-in/phone/phone-sign-in-flow";
import { isAbortError, onAbort } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";

// It brings the numbering plans of the whole world.
const phoneSignIn = onDemand(() => import("@/renderer/pages/sign-in/phone/phone-sign-in-flow"));

type Props = Pick<ComponentProps<typeof PhoneSignInFlow>, "region" | "copy"> &
  Readonly<{
    session: AccountSession;
    /** Opens the chat. Its caller tells of a failure. */
    open(): Promise<unknown>;
  }>;

/** Gives the account the phone number without which nobody can text with the assistant. */
export function LinkPhoneFlow({ session, region, copy, open }: Props) {
  const navigate = useNavigate();

  async function openLinked(): Promise<void> {
    try {
      await open();
    } catch (error) {
      // Whoever also showed their Google account gets a new session, and this screen goes with the old one.
      if (isAbortError(error)) onAbort(session.signal, () => void navigate({ to: "/text" }));
    }
  }

  return (
    <PieceOnDemand
      piece={phoneSignIn}
      fallback={
        <CenterBox>
          <Spinner label={rendererCopy["common.status.checking"]} />
        </CenterBox>
      }
    >
      {(loaded) => (
        <loaded.PhoneSignInFlow
          linking
          phoneSignIn={accountAuth(session).phoneLink}
          region={region}
          copy={copy}
          onSignedIn={openLinked}
        />
      )}
    </PieceOnDemand>
  );
}
