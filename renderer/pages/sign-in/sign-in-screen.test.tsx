/*
 * Drives the sign-in screen, and the linking flow on its own, through a real browser page with
 * scripted answers in place of the service. A test queues answers with next, acts through buttons
 * and keys, and then checks what is shown and what was sent. Queued answers are used up in order,
 * so they have to be set before the action that needs them. The helpers also check focus, which
 * makes typing itself a test of where each page puts it.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { refusal } from "@/renderer/platform/api/testing/play-api";
import { abortError } from "@/renderer/platform/async/abort";
import { PhoneAuthError } from "@/renderer/platform/sign-in/auth-errors";
import { createScriptedSignIn, needsMore } from "@/renderer/platform/sign-in/testing/scripted-sign-in";
import type { PhoneService } from "./phone/phone-flow-state";
import { PhoneSignInFlow } from "./phone/phone-sign-in-flow";
import { SignInScreen } from "./sign-in-screen";
// The screen would ask for it once it rests, and a request that outlives the last test ends the whole run.
import "./intro/hero/intro-hero";

// Every test starts there, and would wait for its pictures.
vi.mock("./intro/hero/intro-hero", () => ({ IntroHero: () => null }));

// Runs after failures too, so that a test's fake timeouts don't leak into the next one.
afterEach(() => vi.useRealTimers());

/**
 * Exact, because "Continue" would otherwise match "Continue with Google" as well.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (name: string) => page.getByRole("textbox", { name });
/**
 * A locator queries the page at each use, so one constant serves all the tests.
 */
const alert = page.getByRole("alert");
/**
 * Ends with the key that submits, so it suits type, which sends key presses, but not fill, which
 * would enter the braces as text.
 */
const NUMBER = "5550100001{Enter}";

/**
 * The default script is made anew for each call, so no queued answer passes between tests. The
 * returned enter renders the same screen again with entering set, as the page does once the
 * session is no longer signed out. Component state survives this, so a test can check what stays
 * busy.
 */
async function open(scripted = createScriptedSignIn(), isForTexting = false) {
  const screen = (entering: boolean) => (
    <SignInScreen
      services={scripted.services}
      system={{ region: "US" }}
      entering={entering}
      isForTexting={isForTexting}
    />
  );
  const { rerender } = await renderScreen(screen(false));
  return { ...scripted, enter: () => rerender(screen(true)) };
}

/**
 * For tests that begin at the number page. It clicks, so the keyboard test walks there by itself.
 */
async function openPhoneFlow(scripted = createScriptedSignIn()) {
  const opened = await open(scripted);
  await button("Continue with phone number").click();
  return opened;
}

/** Never clicks: the field must have taken the focus by itself. */
async function type(name: string, keys: string) {
  // After a refused code this waits until the field accepts input again, before the focus is
  // checked.
  await expect.element(field(name)).toBeEnabled();
  await expect.element(field(name)).toHaveFocus();
  // Between a swap's new page and its first frame React draws nothing, and on a busy machine all keys fit in there.
  await Promise.allSettled([document.activeViewTransition?.finished]);
  await userEvent.keyboard(keys);
}

/** Countdowns read the clock, and notice within a second. */
function skipSeconds(seconds: number) {
  // The real function is kept before the spy replaces it; calling Date.now inside the mock would
  // recurse. The clock still runs, only ahead: 90 seconds add 90,000 ms.
  const now = Date.now;
  const skipped = vi.spyOn(Date, "now").mockImplementation(() => now() + seconds * 1000);
  onTestFinished(() => skipped.mockRestore());
}

test("the keyboard alone signs in, past a wrong code, on pages that all are accessible", async () => {
  const { next, sent, signInWithCustomToken, enter } = await open();
  // Only the first check is refused. The second code gets the script's ordinary answer.
  next("verify", refusal(400, "invalid_code"));
  expect(await accessibilityFaults()).toEqual([]);
  // Three tabs have to land on the phone button, so this also fixes the tab order of the welcome
  // screen.
  await userEvent.keyboard("{Tab}{Tab}{Tab}{Enter}");
  await type("Phone number", "5550100001");
  await expect.element(field("Phone number")).toHaveValue("(555) 010-0001");
  expect(await accessibilityFaults()).toEqual([]);
  await userEvent.keyboard("{Enter}");

  // No Enter follows: the sixth digit alone submits the code. The refusal then has to empty the
  // field and leave it focused for the next attempt.
  await type("Verification code", "123456");
  await expect.element(alert).toHaveTextContent("That code isn’t right");
  await expect.element(field("Verification code")).toHaveValue("");
  expect(await accessibilityFaults()).toEqual([]);
  await type("Verification code", "000000");
  await expect.poll(() => signInWithCustomToken).toHaveBeenCalledOnce();
  // One entry shows that a wrong code doesn't send another. The region US turns 5550100001 into
  // +15550100001.
  expect(sent("challenge").map(({ body }) => body.subject)).toEqual(["+15550100001"]);

  // The token was accepted, but the page remains until the session has started. Meanwhile the
  // number must not be changed.
  await enter();
  await expect.element(button("Checking…")).toHaveAttribute("aria-busy", "true");
  await expect.element(button("Change number")).toBeDisabled();
});

describe("the welcome", () => {
  test("a provider's sign-in can be cancelled, can fail, and stays busy after it succeeded", async () => {
    const { lingerAtProvider, next, signInWithCustomToken, enter } = await open();
    // Keeps the provider's sign-in open, so that there is something to cancel.
    lingerAtProvider();
    await button("Continue with Google").click();
    await expect.element(button("Continue with Apple")).toBeDisabled();
    await button("Cancel").click();
    await expect.element(button("Continue with phone number")).toHaveFocus();
    // Cancelling is no failure, so there is no notice to dismiss.
    await expect.element(button("Dismiss")).not.toBeInTheDocument();

    // An error of this type is what fetch rejects with when the network fails, so the person reads
    // about the connection.
    next("attempts", new TypeError("Failed to fetch"));
    await button("Continue with Apple").click();
    await expect.element(page.getByText("Vesk can’t connect")).toBeVisible();

    // Nothing is queued now, so this attempt succeeds, and the notice of the earlier failure has
    // to go.
    await button("Continue with Google").click();
    await expect.poll(() => signInWithCustomToken).toHaveBeenCalledOnce();
    await enter();
    await expect.element(page.getByText("Vesk can’t connect")).not.toBeInTheDocument();
    await expect.element(button("Continue with Google")).toHaveAttribute("aria-busy", "true");
  });

  test("the device's passkey is offered once, and leads to the loading screen", async () => {
    const { passkeys, signInWithCustomToken, enter } = await open(
      createScriptedSignIn({ hasPasskeys: true }),
    );
    await expect.poll(() => signInWithCustomToken).toHaveBeenCalledOnce();
    // The third argument is the scope. The list holds a single entry, so the passkey was asked for
    // once, and only on this device.
    expect(passkeys.assert.mock.calls.map(([, , scope]) => scope)).toEqual(["this-device"]);
    await enter();
    await expect.element(page.getByRole("status", { name: "Opening Vesk" })).toBeInTheDocument();
  });

  test("whoever chose another way in isn't asked for a passkey, also after coming back", async () => {
    // Has to come before the screen opens, or its wait would run on real time and the jump below
    // would miss it.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const { sent } = await openPhoneFlow(createScriptedSignIn({ hasPasskeys: true }));
    await button("Back").click();
    await expect.element(button("Continue with phone number")).toBeVisible();
    // Five seconds are well past the one second within which the page's own test sees the request.
    await vi.advanceTimersByTimeAsync(5000);
    expect(sent("methods")).toEqual([]);
  });

  test("a tester gets a button of their own", async () => {
    const scripted = createScriptedSignIn();
    // A response's body can be read only once, so each queued answer needs a response of its own.
    const offered = () => Response.json({ email: "tester@vesk.example" });
    scripted.next("tester", offered(), offered());
    await open(scripted);
    await expect.element(button("Sign in as a tester")).toBeVisible();
    scripted.next("tester", refusal(500), Response.json({ firebase_custom_token: "tester" }));
    await button("Sign in as a tester").click();
    await expect.element(alert).toHaveTextContent("Something went wrong");
    await button("Sign in as a tester").click();
    // The last call counts: it has to carry the token from the second answer, after the first was
    // refused.
    await expect.poll(() => scripted.signInWithCustomToken.mock.lastCall?.[0]).toBe("tester");
  });

  test("is skipped by whoever came to set up texting", async () => {
    await open(createScriptedSignIn(), true);
    await expect.element(page.getByRole("heading", { name: "Text Vesk" })).toBeVisible();
  });
});

describe("the number", () => {
  test("is typed through both fields, and refused unsent when it can't be one", async () => {
    const { sent } = await openPhoneFlow();
    // The held Backspace deletes the 5 and then repeats on an empty field. That must not eat into
    // the calling code, which stays +1.
    await type("Phone number", "5{Backspace>5/}");
    await expect.element(field("Country calling code")).toHaveValue("+1");
    // Separate presses do reach the calling code. Of the digits typed next, 44 becomes the code
    // and 123 the number, which is refused on the page without a request.
    await type("Phone number", "{Backspace}{Backspace}44123{Enter}");
    await expect.element(field("Country calling code")).toHaveValue("+44");
    await expect.element(alert).toHaveTextContent("a +44 number");
    expect(sent("attempts")).toEqual([]);
  });

  test("can be corrected and sent while the providers are still fading out", async () => {
    const { next } = await openPhoneFlow();
    next("challenge", refusal(429));
    await type("Phone number", NUMBER);
    await expect.element(button(/Try again/)).toBeDisabled();
    // With motion allowed the providers take a while to leave after the edit, and submitting has
    // to work during that time.
    forceReducedMotion(false);
    // Turns the number's last digit from 1 to 2, which makes it a number without a wait.
    await type("Phone number", "{Backspace}2{Enter}");
    await expect.element(field("Verification code")).toBeVisible();
  });

  test("waits after too many attempts and offers the providers, until it is edited", async () => {
    const { next } = await openPhoneFlow();
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds. The countdown starts near 1:02:05, and the
    // pattern also takes 1:01 because a slow run may use up the five seconds.
    next("challenge", refusal(429, undefined, { retry_after_seconds: 3725 }));
    await type("Phone number", NUMBER);
    await expect.element(button(/Try again \(1:0[12]:\d\d\)/)).toBeDisabled();
    next("attempts", refusal(409, "credential_already_in_use"));
    await button("Continue with Google").click();
    // Accepts any number of matches, where a check on a single element would fail at two.
    await expect.poll(() => page.getByText("isn’t available for your account").elements()).not.toEqual([]);

    // The wait belongs to the number it was given for. Another number can be sent at once, and
    // going back to the first finds its wait still running, though the providers' offer is gone.
    await field("Phone number").fill("5550100002");
    await expect.element(button("Send code")).toBeEnabled();
    await expect.element(button("Continue with Google")).not.toBeInTheDocument();
    await field("Phone number").fill("5550100001");
    await expect.element(button("Send code")).toBeDisabled();
  });
});

test("a code is neither checked nor sent again before the service allows it, nor for a look at the number", async () => {
  const { next, sent } = await openPhoneFlow();
  next("verify", refusal(429, undefined, { retry_after_seconds: 90 }));
  await type("Phone number", NUMBER);
  // Going back and submitting the unchanged number returns to the code already sent. The count of
  // two challenges at the end depends on this: the first one, and the new code asked for later.
  await button("Change number").click();
  await type("Phone number", "{Enter}");
  await type("Verification code", "111111");
  await expect.element(alert).toHaveTextContent("Too many attempts");
  // Makes the code 111112 and presses Enter. The wait holds for any code, so the count of checks
  // stays at one.
  await type("Verification code", "{Backspace}2{Enter}");
  await expect.element(button("Continue")).toBeDisabled();
  await expect.element(button("Send a new code")).not.toBeInTheDocument();
  expect(sent("verify")).toHaveLength(1);

  // Covers the whole wait at once, after which both checking and resending are allowed.
  skipSeconds(90);
  await button("Send a new code").click();
  await expect.element(field("Verification code")).toHaveValue("");
  await type("Verification code", "000000");
  await expect.poll(() => sent("session")).toHaveLength(1);
  expect(sent("challenge")).toHaveLength(2);
});

describe("an account with extra protection", () => {
  // Leads through the number and the phone's code to the welcome back page, where the given
  // methods are on offer. The order of the methods doesn't decide the selection: with Google
  // listed before the passkey, the passkey is still selected.
  async function reachConfirmation(methods: string[]) {
    const scripted = createScriptedSignIn({ hasPasskeys: true });
    // From the start: on a slow machine the welcome screen stands long enough to ask for a passkey itself.
    scripted.passkeys.assert.mockRejectedValue(abortError());
    const opened = await openPhoneFlow(scripted);
    // Answers the check of the phone's code with a demand for one more method. The binding's id is
    // what later tells an e-mailed challenge from a texted one.
    opened.next("verify", needsMore(methods, [{ id: "mailbox", method: "email", hint: "a•••@mail.test" }]));
    await type("Phone number", NUMBER);
    await type("Verification code", "000000");
    await expect.element(page.getByRole("heading", { name: "Welcome back" })).toBeVisible();
    return opened;
  }

  test("gets one e-mail however often it goes back, and starts over when the attempt has expired", async () => {
    const { next, sent } = await reachConfirmation(["email", "google"]);
    expect(await accessibilityFaults()).toEqual([]);
    // Enter works without a click because the submit button takes the focus when the page appears.
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText("a•••@mail.test")).toBeVisible();
    // Coming back to the e-mail page must reuse the code that was sent; the count of mailbox
    // challenges below checks it.
    await button("Back").click();
    await button("Continue").click();

    // The two answers meet the two codes in turn: 111111 is wrong and can be tried again, while
    // 222222 finds the whole attempt expired.
    next("verify", refusal(400, "invalid_code"), refusal(410, "authentication_expired"));
    next("session", refusal(410, "authentication_expired"));
    await type("Email code", "111111");
    await expect.element(alert).toHaveTextContent("That code isn’t right");
    await type("Email code", "222222");
    // An expired attempt can't be continued by e-mail, so the person lands on the phone's code
    // page, with an empty field and the reason.
    await expect.element(field("Verification code")).toHaveValue("");
    await expect.element(alert).toHaveTextContent("That code has expired");
    expect(sent("challenge").filter(({ body }) => body.binding_id === "mailbox")).toHaveLength(1);
    // Nor does the number's page lead back to that code.
    await button("Change number").click();
    await expect.element(button("Send code")).toBeVisible();
  });

  test("is asked for its passkey unprompted, and can confirm with Google instead", async () => {
    const { passkeys, lingerAtProvider, signInWithCustomToken } = await reachConfirmation([
      "google",
      "passkey",
    ]);
    // The scope keeps out requests that the welcome screen makes, which are limited to this
    // device.
    const asked = () => passkeys.assert.mock.calls.filter(([, , scope]) => scope === "any");
    // Nobody has pressed anything yet, so this one request comes from the step's own timer. It
    // ends in the abort set up above.
    await expect.poll(asked).toHaveLength(1);
    // The system's sheet may stay unanswered.
    passkeys.assert.mockImplementationOnce(
      (_, signal) =>
        new Promise((_, reject) => signal.addEventListener("abort", () => reject(signal.reason))),
    );
    await button("Use a passkey").click();
    await button("Cancel").click();
    lingerAtProvider();
    await button("Use Google instead").click();
    // Choosing Google moved the focus to the submit button, so Enter confirms with Google straight
    // away.
    await userEvent.keyboard("{Enter}");
    await button("Cancel").click();
    await expect.element(button("Use a passkey")).toBeEnabled();
    await expect.element(alert).not.toBeInTheDocument();
    // Cancel has put the focus back on the submit button as well. Google no longer lingers, and
    // this attempt signs in.
    await userEvent.keyboard("{Enter}");
    await expect.poll(() => signInWithCustomToken).toHaveBeenCalledOnce();
  });
});

describe("linking a number", () => {
  // Renders the flow without the sign-in screen and with just two service calls. Sending always
  // succeeds, so the given verifyCode decides how the test goes on.
  async function link(verifyCode: PhoneService["verifyCode"]) {
    const onSignedIn = vi.fn();
    const sendCode = async () => ({ retryAfterSeconds: 30 });
    await renderScreen(
      <PhoneSignInFlow linking region="US" phoneSignIn={{ sendCode, verifyCode }} onSignedIn={onSignedIn} />,
    );
    await type("Phone number", NUMBER);
    await type("Verification code", "000000");
    return onSignedIn;
  }

  test("that is linked already counts as done", async () => {
    // The service rejects, but the aim is reached, so onSignedIn is called and no error is shown.
    const onSignedIn = await link(() => Promise.reject(new PhoneAuthError({ kind: "already-linked" })));
    await expect.poll(() => onSignedIn).toHaveBeenCalledOnce();
    await expect.element(alert).not.toBeInTheDocument();
  });

  test("stays on the Google page after a cancel, and leaves it when the service refuses the account", async () => {
    // A hand-made continuation whose first call hangs until it is aborted and whose second is
    // refused. The same object serves both calls, so the flow can read isLive after each.
    const continuation = {
      isNewUser: false,
      isLive: true,
      continue: vi.fn<(signal: AbortSignal) => Promise<void>>(),
    };
    continuation.continue
      .mockImplementationOnce(
        (signal) => new Promise((_, reject) => signal.addEventListener("abort", () => reject(signal.reason))),
      )
      .mockImplementationOnce(async () => {
        // Changed before the throw, so that whoever handles the failure already finds the
        // continuation ended. After the cancel above it is still live, and the page stays.
        continuation.isLive = false;
        throw new PhoneAuthError({ kind: "google-account-mismatch" });
      });
    const onSignedIn = await link(async () => ({ kind: "google-required", continuation }));
    await button("Continue with Google").click();
    await button("Cancel").click();
    // An enabled button shows that the abort ended the run, and its name that the Google page is
    // still there.
    await expect.element(button("Use another number")).toBeEnabled();
    await expect.element(alert).not.toBeInTheDocument();
    await button("Continue with Google").click();
    // The refused account leads back to the phone's code page, which shows the reason. From there
    // the number can still be changed.
    await expect.element(field("Verification code")).toBeVisible();
    await expect.element(alert).toHaveTextContent("doesn’t belong with this number");
    expect(onSignedIn).not.toHaveBeenCalled();
    await button("Change number").click();
    await expect.element(button("Send code")).toBeVisible();
  });
});
