import type { ReactNode } from "react";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { describePasskeyFailure } from "@/renderer/platform/security/security-texts";
import type { PasskeyNeededError } from "./passkey-needed";

/** What whoever couldn't sign can do, for the notice that says why nothing came of it. */
export function remedyFor(error: PasskeyNeededError, onAdded: () => void): ReactNode {
  return error.add ? <PasskeyOffer add={error.add} text={error.text} onAdded={onAdded} /> : error.text;
}

type OfferProps = Readonly<{ add(): Promise<void>; text: string; onAdded(): void }>;

function PasskeyOffer({ add, text, onAdded }: OfferProps) {
  const track = useTrackAction();
  const { running, failure, run } = useSingleFlight();
  const failed = failure && !isAbortError(failure.error) && describePasskeyFailure(failure.error);
  return (
    <>
      {failed || text}{" "}
      <TextButton
        disabled={running !== undefined}
        onClick={track("add_passkey", () => void run("add", add).then(onAdded, () => {}))}
      >
        {rendererCopy["settings.passkeys.add"]}
      </TextButton>
    </>
  );
}
