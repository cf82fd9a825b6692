import type { ComponentProps } from "react";
import { accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import type { PhoneSignInFlow } from "@/renderer/pages/sign-in/phone/phone-sign-in-flow";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";

// It brings the numbering plans of the whole world.
const phoneSignIn = onDemand(() => import("@/renderer/pages/sign-in/phone/phone-sign-in-flow"));

type Props = Pick<ComponentProps<typeof PhoneSignInFlow>, "region" | "copy"> &
  Readonly<{ session: AccountSession; onLinked(): void }>;

/** Gives the account the phone number without which nobody can text with the assistant. */
export function LinkPhoneFlow({ session, region, copy, onLinked }: Props) {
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
          onSignedIn={onLinked}
        />
      )}
    </PieceOnDemand>
  );
}
