/*
 * Shows the ways to sign in: the providers, the phone number and, for some accounts, a tester
 * button. All of them follow one running state, so while a method runs no other can be started.
 * The phone and the tester each give up the automatic passkey before they go on; for the
 * providers, `signInWith` does so itself.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { ProviderButtons } from "@/renderer/pages/sign-in/provider-buttons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { testerQueryKeys } from "@/renderer/platform/query/query-keys";
import type { TesterSignIn } from "@/renderer/platform/sign-in/tester-sign-in";
import type { WelcomeSignIn } from "./use-welcome-sign-in";
import styles from "./welcome-methods.module.css";

const log = createLogger("intro");

type Props = Readonly<{
  signIn: WelcomeSignIn;
  /**
   * Tells a sign-in that can still be cancelled from one that has succeeded and is only starting
   * its session.
   */
  entering: boolean;
  tester: TesterSignIn;
  headingId: string;
  onPhone(): void;
}>;

export function WelcomeMethods({ signIn, entering, tester, headingId, onPhone }: Props) {
  const track = useTrackAction();
  const isRunning = signIn.running !== undefined;
  // The passkey is given up first, or its prompt could still come up over the phone flow.
  const continueWithPhone = () => {
    signIn.stop();
    onPhone();
  };
  // Cancel shows only while a method runs and the session isn't starting yet. Once `entering` is
  // true, the phone button is back in its place, disabled as long as `signIn.running` is set.
  return (
    // It takes the focus that the phone flow had, when the person comes back from there.
    <Stack
      ref={takeFocus}
      gap="sm"
      role="group"
      aria-labelledby={headingId}
      tabIndex={-1}
      className={styles.start}
    >
      <ProviderButtons running={signIn.running} disabled={isRunning} onChoose={signIn.signInWith} />
      {/* One button in two roles, so that it keeps the focus after a cancel. */}
      {isRunning && !entering ? (
        <Button size="large" variant="tertiary" className={styles.minor} onClick={signIn.cancel}>
          {rendererCopy["common.action.cancel"]}
        </Button>
      ) : (
        <Button
          size="large"
          variant="secondary"
          disabled={isRunning}
          onClick={track("continue_phone", continueWithPhone)}
        >
          {rendererCopy["auth.methods.continue_phone_number"]}
        </Button>
      )}
      <TesterSignInButton tester={tester} waiting={isRunning} onStart={signIn.stop} />
    </Stack>
  );
}

/**
 * Kept outside the component so that its identity never changes. React calls a ref function again
 * whenever it gets a new one, and an inline function would pull the focus back to the group on
 * each render. On unmount the element is null, and nothing happens.
 */
function takeFocus(element: HTMLElement | null): void {
  element?.focus({ preventScroll: true });
}

/** The service offers it only to test accounts. */
function TesterSignInButton({
  tester,
  waiting,
  onStart,
}: Readonly<{ tester: TesterSignIn; waiting: boolean; onStart(): void }>) {
  const offered = useQuery({
    queryKey: testerQueryKeys.testerOffered(),
    // The signal lets the query abort the request when nobody waits for its answer.
    queryFn: ({ signal }) => tester.isOffered(signal),
  });
  // `onMutate` runs before `mutationFn`, so the automatic passkey is given up before the tester
  // sign-in starts.
  const signIn = useMutation({
    onMutate: onStart,
    mutationFn: () => tester.signIn(),
    onError: (error) => log.error("Could not log in as tester", { error }),
  });
  // Only a definite yes shows the button. While the answer is loading, or if the request failed
  // without one, `data` is undefined and nothing is rendered.
  if (offered.data !== true) return null;
  return (
    <>
      <Button
        size="large"
        variant="tertiary"
        loading={signIn.isPending}
        disabled={waiting}
        onClick={() => signIn.mutate()}
      >
        {rendererCopy["auth.tester.sign_in"]}
      </Button>
      <ValidationMessage>{signIn.isError && rendererCopy["common.error.generic.desc"]}</ValidationMessage>
    </>
  );
}
