/*
 * Draws the page for the current phase of proving a phone number. The hook holds the state and the
 * actions. Each step gets a slice of that state and callbacks into the flow, and a changed phase
 * comes back as new state that picks the next page, so steps never call each other. When linking,
 * the same pages run without direct sign-in, and the number and code pages leave the reporting of
 * the screen to the caller.
 */
import type { ReactNode } from "react";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { SwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { GoogleContinuationStep } from "./google-continuation-step";
import { MailboxCodeStep } from "./mailbox-code-step";
import type { PhoneFlowOptions } from "./phone-flow";
import type { PhoneFlowCopy, PhoneFlowPhase, StepStatus } from "./phone-flow-state";
import { PhoneNumberStep } from "./phone-number-step";
import { SignInMethodStep } from "./sign-in-method-step";
import { usePhoneSignInFlow } from "./use-phone-sign-in-flow";
import { VerificationCodeStep } from "./verification-code-step";

type Props = PhoneFlowOptions &
  Readonly<{
    /** Links the number to the account that is signed in. The caller then reports its own screen. */
    linking?: boolean;
    /**
     * The number page gets the whole object, the code page its title and continue label, and the
     * later steps none of it.
     */
    copy?: PhoneFlowCopy;
    /** Above the number page's title. */
    artwork?: ReactNode;
    /** Gives the number page a back button. */
    onBack?(): void;
  }>;

/**
 * The satisfies clause turns a phase without an id into a type error. The welcome and email phases
 * share one id, so going from one to the other reports the same step.
 */
const STEP_IDS = {
  phone: "phone_number",
  code: "verification_code",
  welcome: "authentication_methods",
  email: "authentication_methods",
  google: "google_sign_in",
} as const satisfies Record<PhoneFlowPhase["kind"], string>;

/** The one way in which a person proves a phone number. Its back button stands in the nearest positioned frame. */
export function PhoneSignInFlow({ linking = false, copy, artwork, onBack, ...options }: Props) {
  // Put after the spread below, so that undefined replaces whatever the caller passed. The flow
  // and the number page then agree that there is no direct sign-in while linking.
  const directSignIn = linking ? undefined : options.directSignIn;
  const [state, flow] = usePhoneSignInFlow({ ...options, directSignIn });
  const { phase } = state;
  // A pending action wins over entering: with pending "confirm" the steps see "confirm", and with
  // nothing pending and entering true they see "entering". Undefined means idle, which the steps
  // read as permission to enable their controls.
  const status: StepStatus = {
    failure: state.failed?.failure,
    running: state.pending ?? (options.entering ? "entering" : undefined),
  };
  // Narrower than linking itself: the welcome, email and Google phases are reported here even when
  // a number is being linked.
  const isCallersScreen = linking && (phase.kind === "phone" || phase.kind === "code");

  // The key is the phase's kind, not the phase. Another choice within the welcome keeps the
  // mounted step and its focus, while a new kind mounts a new page and lets the swap run.
  return (
    <SwapTransition key={phase.kind} swap="phase">
      <AnalyticsScreen
        name="Onboarding"
        properties={{ step_id: STEP_IDS[phase.kind] }}
        isReported={!isCallersScreen}
      >
        {page()}
      </AnalyticsScreen>
    </SwapTransition>
  );

  // Called as a function rather than rendered as a component. Being created in each render, it
  // would be a new component type every time, and React would remount the step and lose its focus.
  function page(): ReactNode {
    // Each case narrows the phase, so the callbacks below act on the phase their page was drawn
    // for.
    switch (phase.kind) {
      // The number is still being edited here, so the page gets the waits of all numbers instead
      // of one. At rest, signingInWith is undefined even if the state still holds a provider.
      case "phone":
        return (
          <PhoneNumberStep
            {...status}
            entry={state.entry}
            region={options.region}
            sendAt={state.sendAt}
            codeSentTo={state.codeSentTo}
            otherWaysIn={
              directSignIn && state.offersOtherWays
                ? {
                    signingInWith: status.running && state.provider,
                    signInWith: flow.signInWith,
                    cancel: flow.cancel,
                  }
                : undefined
            }
            artwork={artwork}
            copy={copy}
            onEntryChange={flow.editNumber}
            onSubmit={flow.submitNumber}
            onBack={onBack}
          />
        );
      // Both waits are looked up by this phone number, so a wait for one number doesn't hold up
      // another.
      case "code":
        return (
          <VerificationCodeStep
            {...status}
            phone={phase.phone}
            title={copy?.verificationTitle}
            continueLabel={copy?.continueLabel}
            code={state.code}
            verifyAt={state.verifyAt[phase.phone]}
            resendAt={state.sendAt[phase.phone]}
            onCodeChange={flow.editCode}
            onVerify={(code) => flow.verifyCode(phase.phone, code)}
            onResend={() => flow.resendCode(phase.phone)}
            onChangePhone={flow.changePhone}
          />
        );
      // The selected choice is left out by identity, so it has to be the same object as in the
      // confirmation's choices. An equal copy would be listed a second time.
      case "welcome":
        return (
          <SignInMethodStep
            {...status}
            selected={phase.selected}
            others={phase.confirmation.choices.filter((choice) => choice !== phase.selected)}
            onConfirm={() => flow.confirmWelcome(phase)}
            onSettled={() => flow.openPasskeyOnce(phase)}
            onCancel={flow.cancel}
            onChoose={(choice) => flow.choose(phase, choice)}
            onChangePhone={flow.changePhone}
          />
        );
      // Shares the typed code and its editing with the phone's code page, but takes the resend
      // time from the phase instead of the waits kept by number.
      case "email":
        return (
          <MailboxCodeStep
            {...status}
            hint={phase.code.hint}
            code={state.code}
            resendAt={phase.resendAt}
            onCodeChange={flow.editCode}
            onVerify={(code) => flow.verifyEmailCode(phase, code)}
            onResend={() => flow.resendEmailCode(phase)}
            onBack={() => flow.leaveEmail(phase)}
          />
        );
      // Cancelling goes through an action of its own, not the general cancel that the number and
      // welcome pages use.
      case "google":
        return (
          <GoogleContinuationStep
            {...status}
            isNewUser={phase.continuation.isNewUser}
            onContinue={() => flow.continueWithGoogle(phase)}
            onCancel={flow.cancelGoogle}
            onChangePhone={flow.changePhone}
          />
        );
    }
  }
}
