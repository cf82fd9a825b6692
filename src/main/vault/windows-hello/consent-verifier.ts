/*
 * Asks Windows to verify the person at the computer and turns its numeric answer into a named
 * result. A request gets the class's factory, starts the asynchronous operation over the given
 * window, then polls its status until it is completed, canceled or failed. Meanwhile the
 * operation's address sits in a variable shared with the request's cancel, which does nothing
 * outside that time.
 */
import { setTimeout as wait } from "node:timers/promises";
import { type Address, addressResult, guid, guidStructure, type Koffi, POINTER } from "./system-library";
import { answerOf, bindWindowsRuntime, expectSuccess } from "./windows-runtime";

/** By the system's own numbers. */
const consentResults = [
  "verified",
  "device-not-present",
  "not-configured-for-user",
  "disabled-by-policy",
  "device-busy",
  "retries-exhausted",
  "canceled",
] as const;
export type ConsentResult = (typeof consentResults)[number];

type ConsentRequest = Readonly<{ result: Promise<ConsentResult>; cancel(): void }>;

export type ConsentVerifier = Readonly<{
  /** Has the computer's owner prove who they are, in a dialog over the window. */
  request(window: Address, message: string): ConsentRequest;
}>;

const POLL_MS = 100;
const ASYNC_STATUS = { completed: 1, canceled: 2, error: 3 };

const VERIFIER_CLASS = "Windows.Security.Credentials.UI.UserConsentVerifier";
const VERIFIER_FOR_WINDOWS = guid("39e050c3-4e74-441a-8dc0-b81104df949c");
const VERIFICATION = guid("fd596ffd-2318-558f-9dbe-d21df43764a5");
const ASYNC_INFO = guid("00000036-0000-0000-c000-000000000046");

/** Throws when the system lacks the library. */
export function bindConsentVerifier(koffi: Koffi): ConsentVerifier {
  const { borrow, method } = bindWindowsRuntime(koffi);
  const NUMBER_RESULT = koffi.out(koffi.pointer("int32"));

  // The numbers are places in an interface's method table. IUnknown and IInspectable take 0 to 5,
  // so 6 is an interface's first own method.
  const requestVerificationForWindow = method(
    6,
    POINTER,
    POINTER,
    koffi.pointer(guidStructure(koffi)),
    addressResult(koffi),
  );
  const getStatus = method(7, NUMBER_RESULT);
  const getErrorCode = method(8, NUMBER_RESULT);
  const cancel = method(9);
  // Also 8, but in another table: this one is called on the operation itself, getErrorCode on its
  // IAsyncInfo.
  const getResults = method(8, NUMBER_RESULT);

  /** Looks again and again: the system's own notice would come on another thread. */
  async function resultOf(verification: Address, info: Address): Promise<ConsentResult> {
    for (;;) {
      const status = answerOf<number>("Status", (answer) => getStatus(info, answer));
      if (status === ASYNC_STATUS.completed) {
        const result = answerOf<number>("GetResults", (answer) => getResults(verification, answer));
        // The number is an index: 0 gives "verified", 6 "canceled", and one past the list, such as
        // 7, "device-not-present".
        return consentResults[result] ?? "device-not-present";
      }
      if (status === ASYNC_STATUS.canceled) return "canceled";
      if (status === ASYNC_STATUS.error) {
        const code = answerOf<number>("ErrorCode", (answer) => getErrorCode(info, answer));
        // As an HRESULT zero means success, so a failed operation with code 0 is passed on as -1.
        expectSuccess("Verification", code || -1);
      }
      await wait(POLL_MS);
    }
  }

  return {
    request(window, message) {
      let running: Address | undefined;
      const result = borrow(async (system) => {
        const verifier = system.factory(VERIFIER_CLASS, VERIFIER_FOR_WINDOWS);
        const text = system.string(message);
        const verification = system.object("RequestVerificationForWindowAsync", (answer) =>
          requestVerificationForWindow(verifier, window, text, VERIFICATION, answer),
        );
        const info = system.as(verification, ASYNC_INFO);
        running = info;
        try {
          // Without the await, the finally block would run at once and cancel would find nothing
          // during the polling.
          return await resultOf(verification, info);
        } finally {
          // It goes back to the system, which may use its place for something else.
          running = undefined;
        }
      });
      return {
        result,
        cancel() {
          // This asks the system to stop; the result settles when a later poll reads the final
          // status.
          if (running !== undefined) cancel(running);
        },
      };
    },
  };
}
