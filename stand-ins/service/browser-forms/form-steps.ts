import type { BrowserFormName } from "@/stand-ins/service/cards/specimens/browser-form";

/** By the bindings of a page's fields. */
type FormValues = ReadonlyMap<string, string | boolean>;

type FormStep = Readonly<{
  /** What the assistant says as it hands over the form. */
  request: string;
  /** Works once the page is ready. A page without one then goes on by itself. */
  button?: string;
  isReady(values: FormValues): boolean;
  /** What a page that goes on by itself says of other values. */
  error?: string;
  outcome(values: FormValues): string;
  next?: BrowserFormName;
}>;

/** A sign-in in three forms, and one that is never done. */
export const FORM_STEPS: Readonly<Record<BrowserFormName, FormStep>> = {
  "sign-in": {
    request: "I need you to sign in first.",
    button: "sign-in",
    isReady: (values) => Boolean(values.get("email") && values.get("password")),
    outcome: () => "Harbour Rail wants to make sure that it’s you.",
    next: "choice",
  },
  choice: {
    request: "Where should its code go?",
    button: "send",
    isReady: (values) => values.get("by-text") === true || values.get("by-email") === true,
    outcome: (values) => `The code is on its way by ${values.get("by-text") ? "text" : "email"}.`,
    next: "code",
  },
  code: {
    request: "Enter it here as soon as you have it.",
    isReady: (values) => values.get("code") === "000000",
    error: "That isn’t the code we sent. Try again.",
    outcome: () => "You’re signed in. I’ll look for seats now.",
  },
  hostile: {
    request: "This page is full of tricks, but you may look at it.",
    isReady: () => false,
    outcome: () => "",
  },
};
