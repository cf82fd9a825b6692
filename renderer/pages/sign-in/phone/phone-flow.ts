/*
 * Proves a phone number as a state machine: number, texted code and, where the service asks for
 * more, a welcome, e-mail or Google step. Calls to the services go through `run`, which lets one
 * operation in at a time, marks it as pending and merges its outcome or failure into the
 * observable state in a single change. Tasks therefore mostly return partial states instead of
 * setting them. Success is reported through the callbacks in the options and leaves the page as it
 * is. Deadlines kept per number hold back sending and checking until the wait is over.
 */
import { createLogger } from "@/packages/log/logger";
import { abortError, isAbortError } from "@/renderer/platform/async/abort";
import { PhoneAuthError, type PhoneAuthFailure } from "@/renderer/platform/sign-in/auth-errors";
import type {
  ConfirmationChoice,
  ConfirmationChoices,
} from "@/renderer/platform/sign-in/confirmation-choices";
import type { PhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import type { SignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import { describeAuthenticationError, type SignInProvider } from "@/renderer/platform/sign-in/sign-in-texts";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Analytics } from "@/renderer/platform/telemetry/analytics";
import { SEND_FAILURE_REASONS, toFlowFailure } from "./flow-failure";
import { initialPhoneEntry, type PhoneEntry, toE164 } from "./phone-entry";
import type {
  EmailPhase,
  FlowOperation,
  GooglePhase,
  PhoneFlowState,
  PhoneService,
  WelcomePhase,
} from "./phone-flow-state";

const log = createLogger("sign-in");

export type PhoneFlowOptions = Readonly<{
  phoneSignIn: PhoneService;
  /** Offered when the number can't be sent a code. */
  directSignIn?: SignInServices["directSignIn"];
  /**
   * Read once, when the flow is created. A later change doesn't touch the calling code.
   */
  region: string | undefined;
  /** The caller is already entering the account: everything shows as busy. */
  entering?: boolean;
  /** The number is proved, and the account signed in or linked. */
  onSignedIn?(): void;
  /** `onSignedIn` stands in where this is absent. */
  onAlreadyLinked?(): void;
  onTexting?(veskPhoneNumber: PhoneNumber | undefined): void;
}>;

type Needs = Readonly<{
  /** Asked anew for every use. */
  options(): PhoneFlowOptions;
  track: Analytics["track"];
  /** For a failure that belongs to no field. */
  showFailure(message: string): void;
}>;

/**
 * Merged over the snapshot: a key that is present with undefined clears its field, an absent key
 * leaves it alone.
 */
type Change = Partial<PhoneFlowState>;

export type PhoneFlow = ReturnType<typeof createPhoneFlow>;

/** After these the number itself may be fine, so correcting it wouldn't help. */
const OPENS_OTHER_WAYS: readonly PhoneAuthFailure["kind"][] = [
  "verification-blocked",
  "rate-limited",
  "unavailable",
];

/** Proves a phone number, one operation at a time. An action that isn't possible just now does nothing. */
export function createPhoneFlow({ options, track, showFailure }: Needs) {
  const { getSnapshot, subscribe, set } = createObservableValue<PhoneFlowState>({
    phase: { kind: "phone" },
    entry: initialPhoneEntry(options().region),
    code: "",
    sendAt: {},
    verifyAt: {},
    offersOtherWays: false,
  });
  // Keyed by the choice object itself, so a mailbox is found again only through the very choice
  // that opened it.
  const leftMailboxes = new WeakMap<ConfirmationChoice, EmailPhase>();
  const promptedByItself = new WeakSet<ConfirmationChoices>();
  // Set from the start of an operation to its end. This is the lock that `isRunning` reads.
  let work: AbortController | undefined;

  return {
    getSnapshot,
    subscribe,
    // The code already sent isn't forgotten here, so typing the same number again still leads back
    // to its code page.
    editNumber: (entry: PhoneEntry) => change({ entry, offersOtherWays: false }),
    editCode: (code: string) => change({ code }),
    submitNumber,
    // Passes no callback, so a resend isn't tracked as a number entry and leaves the offer of the
    // providers as it was.
    resendCode: (phone: PhoneNumber) => send(phone),
    verifyCode,
    signInWith,
    continueWithGoogle,
    confirmWelcome,
    // Opens the passkey prompt without a click, at most once per confirmation. After a cancelled
    // prompt or a return to the page, the next attempt is the person's own.
    openPasskeyOnce(welcome: WelcomePhase) {
      if (welcome.selected.method !== "passkey" || promptedByItself.has(welcome.confirmation)) return;
      promptedByItself.add(welcome.confirmation);
      confirmWelcome(welcome);
    },
    choose(welcome: WelcomePhase, selected: ConfirmationChoice) {
      if (!isRunning()) change({ phase: { ...welcome, selected }, failed: undefined });
    },
    verifyEmailCode,
    resendEmailCode,
    leaveEmail(email: EmailPhase) {
      leftMailboxes.set(email.welcome.selected, email);
      change({ phase: email.welcome, code: "", failed: undefined });
    },
    // A failed send concerns the number and goes along to its page. Other failures belong to the
    // page being left.
    changePhone() {
      const { failed } = getSnapshot();
      change({
        phase: { kind: "phone" },
        code: "",
        failed: failed?.operation === "send" ? failed : undefined,
      });
    },
    cancel: () => work?.abort(abortError()),
    // Aborts with a failure as the reason. A task that rejects with that reason ends up in
    // `failed`, whereas a plain abort ends without a message.
    cancelGoogle: () => work?.abort(new PhoneAuthError({ kind: "google-cancelled" })),
  };

  function submitNumber(): void {
    // Asked here as well as in `run`, because the two early exits below change the state without
    // going through `run`.
    if (isRunning()) return;
    const { entry } = getSnapshot();
    const phone = toE164(entry);
    if (!phone) {
      track("Phone Entry Result", { result: "invalid_number" });
      const failure = { kind: "number-refused", callingCode: entry.callingCode } as const;
      // Nothing was sent, but the failure is filed under "send" so that it is treated like any
      // other refusal of the number.
      change({ failed: { operation: "send", failure }, offersOtherWays: false });
      return;
    }
    // Whoever only looked at the number again needs no second code.
    if (phone === getSnapshot().codeSentTo) {
      change({ ...toCode(phone), failed: undefined });
      return;
    }
    // The callback runs once the send has succeeded, without an argument, or failed. A send that
    // is cancelled or held back by its deadline never reaches it, so nothing is tracked.
    send(phone, (failure) => {
      const result = failure
        ? { result: "send_failed", reason: SEND_FAILURE_REASONS[failure.kind] ?? "unavailable" }
        : { result: "code_sent" };
      track("Phone Entry Result", result);
      return { offersOtherWays: failure !== undefined && OPENS_OTHER_WAYS.includes(failure.kind) };
    });
  }

  // Both a success and a rate limit set the number's next deadline. With 30 seconds to wait,
  // `sendAt` for this number becomes now plus 30000 ms, while other numbers keep their own.
  function send(phone: PhoneNumber, onSettled?: (failure?: PhoneAuthFailure) => Change): void {
    if (isAhead(getSnapshot().sendAt[phone])) return;
    const holdFor = (seconds: number) => ({
      sendAt: { ...getSnapshot().sendAt, [phone]: deadlineIn(seconds) },
    });
    run(
      "send",
      async (signal) => {
        const { retryAfterSeconds } = await options().phoneSignIn.sendCode(phone, signal);
        return { ...toCode(phone), codeSentTo: phone, ...holdFor(retryAfterSeconds), ...onSettled?.() };
      },
      (failure) => ({
        ...(failure.kind === "rate-limited" && holdFor(failure.retryAfterSeconds)),
        ...onSettled?.(failure),
      }),
    );
  }

  // An incomplete code, or one entered before the number's deadline, is ignored. Of the four
  // results, two leave the phase alone and rely on the callbacks; the other two open the Google or
  // the welcome page.
  function verifyCode(phone: PhoneNumber, code: string): void {
    if (code.length !== CODE_LENGTH || isAhead(getSnapshot().verifyAt[phone])) return;
    run(
      "verify",
      async (signal) => {
        const result = await options().phoneSignIn.verifyCode(phone, code, signal);
        switch (result.kind) {
          case "signed-in":
            return signedIn();
          case "texting":
            options().onTexting?.(result.veskPhoneNumber);
            return {};
          case "google-required":
            // The code is used up.
            return {
              phase: { kind: "google", phone, continuation: result.continuation },
              codeSentTo: undefined,
            };
          case "confirm": {
            const { confirmation } = result;
            // The order of the choices matters: the first one is preselected.
            return { phase: { kind: "welcome", phone, confirmation, selected: confirmation.choices[0] } };
          }
        }
      },
      (failure) => {
        // Only a code that can't succeed is emptied. After a rate limit the typed digits stay,
        // ready to be submitted once the wait is over.
        if (failure.kind === "invalid-code" || failure.kind === "passkey-required") return { code: "" };
        if (failure.kind !== "rate-limited") return {};
        return { verifyAt: { ...getSnapshot().verifyAt, [phone]: deadlineIn(failure.retryAfterSeconds) } };
      },
    );
  }

  // Errors are caught in the task and don't reach `run`, so `failed` keeps the reason why the
  // providers are offered. The new error goes out through `showFailure`, and a cancelled attempt
  // shows nothing.
  function signInWith(provider: SignInProvider): void {
    const { directSignIn } = options();
    if (!directSignIn) return;
    run("direct", async (signal) => {
      // Set inside the task, so a call that `run` turns away can't replace the provider that is at
      // work. It stays set after success.
      change({ provider });
      try {
        await directSignIn.signInWith(provider, signal);
      } catch (error) {
        if (!isAbortError(error)) {
          log.warning("Sign-in from number entry failed", { metadata: { method: provider }, error });
          showFailure(describeAuthenticationError(error));
        }
        return { provider: undefined };
      }
      return signedIn();
    });
  }

  // While the continuation is live, a failure leaves the page open for another try. After that the
  // flow returns to the code page, where a new text message is needed because the first code was
  // spent on getting here.
  function continueWithGoogle({ phone, continuation }: GooglePhase): void {
    run(
      "google",
      (signal) => continuation.continue(signal).then(signedIn),
      () => (continuation.isLive ? {} : toCode(phone)),
    );
  }

  function confirmWelcome(welcome: WelcomePhase): void {
    if (isRunning()) return;
    const { phone, confirmation, selected } = welcome;
    // Its code is still good, and a second e-mail would only raise the question of which one counts.
    const left = leftMailboxes.get(selected);
    if (left) {
      change({ phase: left, code: "", failed: undefined });
      return;
    }
    run(
      "confirm",
      async (signal) => {
        const code = await confirmation.confirm(selected, signal);
        // A returned code step means that an e-mail has to be answered first. Without one, the
        // confirmation was enough.
        return code ? toEmail({ kind: "email", phone, code, welcome }, code.retryAfterSeconds) : signedIn();
      },
      (failure) => startOverIfExpired(failure, phone),
    );
  }

  function verifyEmailCode(email: EmailPhase, code: string): void {
    if (code.length !== CODE_LENGTH) return;
    run(
      "mailbox",
      (signal) => email.code.verify(code, signal).then(signedIn),
      (failure) =>
        failure.kind === "invalid-code" ? { code: "" } : startOverIfExpired(failure, email.phone),
    );
  }

  // Success and a rate limit both rebuild the phase with a new deadline, which also empties the
  // typed code.
  function resendEmailCode(email: EmailPhase): void {
    if (isAhead(email.resendAt)) return;
    run(
      "mailbox-resend",
      async (signal) => toEmail(email, (await email.code.resend(signal)).retryAfterSeconds),
      (failure) =>
        failure.kind === "rate-limited"
          ? toEmail(email, failure.retryAfterSeconds)
          : startOverIfExpired(failure, email.phone),
    );
  }

  /** The outcome and the end of the operation are one change, so that no page shows idle before it leaves. */
  function run(
    operation: FlowOperation,
    task: (signal: AbortSignal) => Promise<Change>,
    onFailure?: (failure: PhoneAuthFailure) => Change,
  ): void {
    if (isRunning()) return;
    work = new AbortController();
    // The reason why the providers are offered stays in view while one of them is tried.
    change({ pending: operation, ...(operation !== "direct" && { failed: undefined }) });
    // Every path resolves to a change, so the last step can release the lock and clear `pending`
    // after success, failure and cancellation alike.
    void task(work.signal)
      .catch((error: unknown): Change => {
        if (isAbortError(error)) return {};
        const failure = toFlowFailure(error);
        if (failure.kind === "unavailable")
          log.warning("A step of the phone flow failed", { metadata: { operation }, error });
        if (failure.kind !== "already-linked") {
          // An expired code can't be entered any more, so submitting the same number must send a
          // new one. What `onFailure` returns is spread last and wins over this.
          const codeSentTo = failure.kind === "expired-code" ? undefined : getSnapshot().codeSentTo;
          return { failed: { operation, failure }, codeSentTo, ...onFailure?.(failure) };
        }
        // A number that is already linked counts as an end, not as a failure, so `failed` stays
        // empty and `onFailure` isn't asked.
        const { onSignedIn, onAlreadyLinked = onSignedIn } = options();
        onAlreadyLinked?.();
        return { offersOtherWays: false };
      })
      .then((outcome) => {
        // Released before the change is published, so whoever reacts to it can start the next
        // operation.
        work = undefined;
        change({ ...outcome, pending: undefined });
      });
  }

  // Returns an empty change so that it can end a task directly.
  function signedIn(): Change {
    options().onSignedIn?.();
    return {};
  }

  function isRunning(): boolean {
    return work !== undefined || options().entering === true;
  }

  function change(changed: Change): void {
    set({ ...getSnapshot(), ...changed });
  }
}

function toCode(phone: PhoneNumber): Change {
  return { phase: { kind: "code", phone }, code: "" };
}

function toEmail(email: Omit<EmailPhase, "resendAt">, retryAfterSeconds: number): Change {
  // The deadline has to follow the spread, since a resend passes the old phase along with its old
  // `resendAt`.
  return { phase: { ...email, resendAt: deadlineIn(retryAfterSeconds) }, code: "" };
}

/** The service no longer holds the attempt. A new text message begins another. */
function startOverIfExpired({ kind }: PhoneAuthFailure, phone: PhoneNumber): Change {
  return kind === "expired-code" ? toCode(phone) : {};
}

function deadlineIn(seconds: number): number {
  return Date.now() + seconds * 1000;
}

/**
 * A number without a deadline counts as 0, which has long passed.
 */
function isAhead(deadline = 0): boolean {
  return deadline > Date.now();
}
