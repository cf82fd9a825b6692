import type { GoogleContinuation } from "@/renderer/platform/security/google-continuation";
import type { PhoneLinkResult } from "@/renderer/platform/security/phone-link";
import type {
  ConfirmationChoice,
  ConfirmationChoices,
  ConfirmationCodeStep,
} from "@/renderer/platform/sign-in/confirmation-choices";
import type { PhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import type { PhoneSignIn, PhoneSignInResult } from "@/renderer/platform/sign-in/phone-sign-in";
import type { SignInProvider } from "@/renderer/platform/sign-in/sign-in-texts";
import type { FlowFailure } from "./flow-failure";
import type { PhoneEntry } from "./phone-entry";

/** Signs in with a number, or links one to the account that is signed in. */
export type PhoneService = Pick<PhoneSignIn, "sendCode"> &
  Readonly<{
    verifyCode(
      phone: PhoneNumber,
      code: string,
      signal: AbortSignal,
    ): Promise<PhoneSignInResult | PhoneLinkResult>;
  }>;

export type PhoneFlowPhase =
  | Readonly<{ kind: "phone" }>
  | Readonly<{ kind: "code"; phone: PhoneNumber }>
  | WelcomePhase
  | EmailPhase
  | GooglePhase;

export type WelcomePhase = Readonly<{
  kind: "welcome";
  phone: PhoneNumber;
  confirmation: ConfirmationChoices;
  selected: ConfirmationChoice;
}>;

export type EmailPhase = Readonly<{
  kind: "email";
  phone: PhoneNumber;
  code: ConfirmationCodeStep;
  /** Where its back button leads. */
  welcome: WelcomePhase;
  resendAt: number;
}>;

export type GooglePhase = Readonly<{ kind: "google"; phone: PhoneNumber; continuation: GoogleContinuation }>;

export type FlowOperation =
  "send" | "verify" | "google" | "direct" | "confirm" | "mailbox" | "mailbox-resend";

export type PhoneFlowState = Readonly<{
  phase: PhoneFlowPhase;
  entry: PhoneEntry;
  /** Being typed, from the text message or from the e-mail. */
  code: string;
  pending?: FlowOperation;
  /** Of the latest operation. It stays when it sends the flow back to an earlier page, and shows there. */
  failed?: Readonly<{ operation: FlowOperation; failure: FlowFailure }>;
  /** Per number, in epoch milliseconds: no code is sent, or checked, before then. */
  sendAt: Deadlines;
  verifyAt: Deadlines;
  /** Whose code can be entered. */
  codeSentTo?: PhoneNumber;
  /** The number couldn't be sent a code, so the providers are offered. */
  offersOtherWays: boolean;
  /** The provider whose sign-in runs or has succeeded. */
  provider?: SignInProvider;
}>;

type Deadlines = Readonly<Record<PhoneNumber, number>>;

/** What every page of the flow is told. */
export type StepStatus = Readonly<{
  failure: FlowFailure | undefined;
  running: FlowOperation | "entering" | undefined;
}>;

export type PhoneFlowCopy = Readonly<{
  /** Of the number page. */
  title?: string;
  description?: string;
  /** Of the number page and the code page. */
  continueLabel?: string;
  verificationTitle?: string;
}>;
