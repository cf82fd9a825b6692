/*
 * Asks a person to confirm with one selected method, or to switch to another. The selection
 * belongs to the parent: choosing calls onChoose, and the new selected value comes back into the
 * same mounted step, where it changes the texts, the art and the tracked action. One submit button
 * serves every method and keeps the focus throughout. A selected passkey also reports by itself,
 * through a timer, that it has been on show long enough.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { ProviderLogo } from "@/renderer/brands/provider-logo";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ConfirmationChoice } from "@/renderer/platform/sign-in/confirmation-choices";
import { flowFailureText } from "./flow-failure";
import { FlowBackButton, FlowError, FlowForm, FlowMinorButton, FlowSubmitButton } from "./flow-parts";
import { MethodArt } from "./method-art";
import type { StepStatus } from "./phone-flow-state";

type Props = StepStatus &
  Readonly<{
    selected: ConfirmationChoice;
    /**
     * Must not contain the selected one. If it is empty and the method is a passkey, a text is
     * shown under the submit button.
     */
    others: readonly ConfirmationChoice[];
    onConfirm(): void;
    /** A passkey has been the choice long enough for the person to see it. */
    onSettled(): void;
    /**
     * Offered only while a confirmation other than by e-mail is running.
     */
    onCancel(): void;
    onChoose(choice: ConfirmationChoice): void;
    onChangePhone(): void;
  }>;

/**
 * Counted from the moment the passkey becomes the method, not from the latest render.
 */
const PASSKEY_AUTO_START_MS = 600;

/**
 * The submit button shows confirm when the method is selected, and its minor button shows asOther
 * when it isn't. An e-mail choice with a hint shows the hint instead of asOther.
 */
type MethodTexts = Readonly<{ confirm: string; asOther: string; description?: string }>;

/**
 * Keyed by every method of the choice type, so a new method doesn't compile until it has texts.
 */
const METHOD_TEXTS: Record<ConfirmationChoice["method"], MethodTexts> = {
  passkey: {
    confirm: rendererCopy["auth.passkey.action.use"],
    asOther: rendererCopy["auth.passkey.action.use"],
  },
  google: {
    confirm: rendererCopy["auth.methods.continue_google"],
    asOther: rendererCopy["auth.passkey.sign_in.use_google"],
    description: rendererCopy["auth.google.sign_in.description"],
  },
  apple: {
    confirm: rendererCopy["auth.methods.continue_apple"],
    asOther: rendererCopy["auth.methods.continue_apple"],
  },
  email: {
    confirm: rendererCopy["common.action.continue"],
    asOther: rendererCopy["auth.passkey.sign_in.use_email"],
    description: rendererCopy["auth.mailbox.sign_in.description"],
  },
};

/** After the phone's code, an account with extra protection asks for one of its other ways in. */
export function SignInMethodStep({
  selected,
  others,
  failure,
  running,
  onConfirm,
  onSettled,
  onCancel,
  onChoose,
  onChangePhone,
}: Props) {
  const track = useTrackAction();
  const { method } = selected;
  const { confirm, description } = METHOD_TEXTS[method];
  // Any running value counts, including one that this step didn't start, such as "entering".
  const isBusy = running !== undefined;
  // A browser's page or the system's sheet, which may wait for ever.
  const isElsewhere = running === "confirm" && method !== "email";

  // The parent passes a new closure at each render. As a dependency of the effect below it would
  // restart the wait each time; this way the timer calls the latest one.
  const settle = useEffectEvent(onSettled);
  // Choosing another method or leaving the step clears the timer: a switch to Google after 400 ms
  // means onSettled isn't called. Coming back to the passkey starts a full 600 ms again, and a run
  // in progress doesn't stop the timer. The receiver therefore has to cope with repeated calls and
  // with calls while something runs.
  useEffect(() => {
    if (method !== "passkey") return;
    const timer = setTimeout(settle, PASSKEY_AUTO_START_MS);
    return () => clearTimeout(timer);
  }, [method]);

  // Another choice and Cancel both go away when they are pressed.
  const submitButton = useRef<HTMLButtonElement>(null);
  // Builds a handler, so that it can be wrapped by track. The submit button is rendered in both
  // states of the list below, which makes it a lasting place for the focus; without it, the next
  // Enter would go nowhere.
  const thenFocusSubmit = (action: () => void) => () => {
    action();
    submitButton.current?.focus();
  };

  // Cancel takes the place of the other choices while the person is elsewhere. In other runs the
  // choices stay, disabled. Their keys prefer the binding's id, which keeps two choices of the
  // same method apart.
  return (
    <>
      <FlowBackButton disabled={isBusy} onClick={track("change_phone_number", onChangePhone)} />
      <FlowForm
        art={<MethodArt method={method} />}
        title={rendererCopy["auth.google.sign_in.title"]}
        intro={description && <Text>{description}</Text>}
        onSubmit={track(`${method}_sign_in`, onConfirm)}
      >
        <FlowError message={flowFailureText(failure)} />
        <FlowSubmitButton
          ref={submitButton}
          autoFocus
          loading={isBusy}
          leading={method === "google" && <ProviderLogo provider="google" size={20} />}
        >
          {confirm}
        </FlowSubmitButton>
        <Stack>
          {isElsewhere ? (
            <FlowMinorButton onClick={thenFocusSubmit(onCancel)}>
              {rendererCopy["common.action.cancel"]}
            </FlowMinorButton>
          ) : (
            others.map((choice) => (
              <FlowMinorButton
                key={choice.bindingId ?? choice.method}
                disabled={isBusy}
                onClick={track(
                  `use_${choice.method}`,
                  thenFocusSubmit(() => onChoose(choice)),
                )}
              >
                {(choice.method === "email" && choice.hint) || METHOD_TEXTS[choice.method].asOther}
              </FlowMinorButton>
            ))
          )}
          {method === "passkey" && others.length === 0 && (
            <Text>{rendererCopy["auth.passkey.sign_in.required"]}</Text>
          )}
        </Stack>
      </FlowForm>
    </>
  );
}
