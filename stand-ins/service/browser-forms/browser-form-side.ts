/*
 * Plays the remote pages behind browser forms: it keeps each form's values and revision, serves
 * them as a view and applies the actions that people post. A form comes in through take, either
 * from a posted message or from ask, which posts one itself. Actions pass through answerTo and
 * apply. Once a button is pressed, or a page without one has what it needs, finish ends the form,
 * posts the outcome and asks for the step's next form, if it has one.
 */
import * as z from "zod/mini";
import type { CardNeeds, CardSide } from "@/stand-ins/service/cards/card-side";
import {
  askForForm,
  type BrowserFormName,
  type BrowserFormStanding,
} from "@/stand-ins/service/cards/specimens/browser-form";
import { BROWSER_FORM_PAGES, hostileFormPage } from "@/stand-ins/service/cards/specimens/browser-form-pages";
import { specimenFields } from "@/stand-ins/service/cards/specimens/specimen-fields";
import type { ThreadRequest } from "@/stand-ins/service/chat/chat-routes";
import { postMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import { type Block, type ThreadRecord, textOf } from "@/stand-ins/service/chat/records";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { FORM_STEPS } from "./form-steps";

type Reference = Readonly<{ interaction_id: string; run_id: string; owner_id: string }>;

type Form = {
  readonly reference: Reference;
  readonly thread: ThreadRecord;
  readonly html: string;
  readonly step: (typeof FORM_STEPS)[BrowserFormName];
  readonly isConfirming: boolean;
  /** What the remote page has, by binding. */
  readonly values: Map<string, string | boolean>;
  /** By the actions' ids, so that none counts twice. */
  readonly answers: Map<string, object>;
  /**
   * Goes up with each applied action and once more when the form finishes. An action has to name
   * the current revision, so one made on an older view is not applied.
   */
  revision: number;
  status: "active" | "ended";
  reason?: string;
  processing: boolean;
  errors: readonly string[];
};

type Action = Readonly<{ revision: number; binding_id: string; value: string | boolean | null }>;

/** How long the remote page takes for a press. */
const PAGE_MS = 1000;

/** Holds the remote pages whose forms people fill in, and asks for the next form as each is done. */
export function addBrowserFormSide({ state, routes, chatRoutes, address }: CardNeeds): CardSide {
  const forms = new Map<string, Form>();
  const hostileServer = `${address}hostile/`;
  const waysOut: string[] = [];

  const path = "/computer-runs/:run/forms/:form";
  chatRoutes.inThread(`GET ${path}`, (request) => viewOf(formOf(request)));
  chatRoutes.inThread(`POST ${path}/actions`, (request) => {
    const form = formOf(request);
    const { action_id, ...action } = readFields(request, {
      action_id: z.uuid(),
      revision: z.int(),
      binding_id: z.string().check(z.minLength(1)),
      value: z.union([z.null(), z.boolean(), z.string()]),
    });
    // A repeated action_id gets its first answer again, even if the form has moved on since, and
    // is not applied a second time.
    const answer = form.answers.get(action_id) ?? answerTo(form, action);
    form.answers.set(action_id, answer);
    return answer;
  });
  // Where the hostile form would be heard, if it found a way out.
  for (const method of ["GET", "POST"]) {
    routes.on(`${method} hostile/:way`, ({ parameters }) => void waysOut.push(parameters.way ?? ""));
  }
  routes.on("GET stand-in/hostile-form", () => waysOut);

  return {
    onPost: ({ thread, use, result }) => take(thread, use, result),
    replyTo(message, thread) {
      const request = /\bfill in (?:the|a (hostile)) form\b/i.exec(textOf(message));
      if (!request || !message.user_id) return undefined;
      // "fill in a hostile form" captures the word and picks that form; "fill in the form" leaves
      // the group undefined and begins the sign-in.
      ask(thread, message.user_id, request[1] ? "hostile" : "sign-in");
      return [];
    },
  };

  function ask(thread: ThreadRecord, ownerId: string, name: BrowserFormName): void {
    const { blocks } = specimenFields(askForForm(name, { ownerId, newId: state.newId }), state.newId);
    const [use, result] = blocks;
    // Registered before the message is posted, so that the form can be fetched as soon as anybody
    // reads of it.
    if (use) take(thread, use, result);
    postMessage(state, thread, { blocks: [...textBlocks(FORM_STEPS[name].request), ...blocks] });
  }

  function take(thread: ThreadRecord, use: Block, result: Block | undefined): void {
    const { browser_form: reference } = (result?.content ?? {}) as { browser_form?: Reference };
    const { form, standing } = use.input as { form: BrowserFormName; standing: BrowserFormStanding };
    // Without a reference there is no id to keep the form under. One that is "gone" is left out,
    // so formOf answers 404 for it.
    if (!reference || standing === "gone") return;
    const { html } = form === "hostile" ? hostileFormPage(hostileServer) : BROWSER_FORM_PAGES[form];
    // Expired and lost forms are kept, but begin as ended with a reason in their view. The other
    // two have no reason and begin as active.
    const reason = { expired: "expired", lost: "connection_lost", open: undefined, unconfirmed: undefined };
    forms.set(reference.interaction_id, {
      ...{ reference, thread, html, step: FORM_STEPS[form], isConfirming: standing !== "unconfirmed" },
      ...{ values: new Map(), answers: new Map(), revision: 1, processing: false, errors: [] },
      status: reason[standing] ? "ended" : "active",
      reason: reason[standing],
    });
  }

  function formOf({ account, thread, parameters }: ThreadRequest): Form {
    // Owner, run and thread must all match. A mismatch gets the same answer as an unknown id.
    const form = forms.get(parameters.form ?? "");
    const isTheirs = form?.reference.owner_id === account.id && form.reference.run_id === parameters.run;
    return form?.thread === thread && isTheirs ? form : refuse(404, "form_not_found");
  }

  function answerTo(form: Form, action: Action): object {
    const isApplied = apply(form, action);
    // An unconfirmed form answers null whether or not the action was applied. The view is taken
    // after apply, so it carries the new revision.
    return { ...viewOf(form), action_applied: form.isConfirming ? isApplied : null };
  }

  function apply(form: Form, { revision, binding_id, value }: Action): boolean {
    // Nothing is accepted while a press is being processed, nor for a button that the view lists
    // as disabled. A refused action leaves values, errors and revision as they were.
    const isRefused = form.processing || disabledIn(form).includes(binding_id);
    if (form.status !== "active" || revision !== form.revision || isRefused) return false;
    form.revision += 1;
    form.errors = [];
    // Null stands for a press. The form stays active but processing until finish runs, PAGE_MS
    // later on the state's clock.
    if (value === null) {
      form.processing = true;
      state.clock.after(PAGE_MS, () => finish(form));
      return true;
    }
    enter(form.values, binding_id, value);
    const { button, error, isReady } = form.step;
    // A page without a button finishes as soon as its values fit. In the code step, a wrong code
    // leaves the form active with the step's error, which the next applied action clears.
    if (!button && isReady(form.values)) finish(form);
    else if (!button && error) form.errors = [error];
    return true;
  }

  function finish(form: Form): void {
    const { step, thread, reference, values } = form;
    // The second rise of the revision lets a view tell processing from ended: a press at revision
    // 3 makes it 4, and the end makes it 5.
    Object.assign(form, { revision: form.revision + 1, status: "ended", processing: false });
    postMessage(state, thread, { blocks: textBlocks(step.outcome(values)) });
    if (step.next) ask(thread, reference.owner_id, step.next);
  }
}

/**
 * Choosing by-email after by-text deletes by-text, so a single choice is left. Typed text stays,
 * since just the entries that are true are removed.
 */
function enter(values: Form["values"], binding: string, value: string | boolean): void {
  // All choices are radio buttons of one group, which unchecks the others by itself.
  if (value === true) for (const [other, isChosen] of values) if (isChosen === true) values.delete(other);
  values.set(binding, value);
}

function disabledIn({ step, values }: Form): readonly string[] {
  // For the sign-in, its button is listed until both email and password are filled. Steps without
  // a button list nothing.
  return step.button && !step.isReady(values) ? [step.button] : [];
}

function viewOf(form: Form): object {
  const { reference, html, revision, status, reason, errors, processing } = form;
  return {
    ...reference,
    ...{ html, revision, status, reason, errors, processing },
    disabled_binding_ids: disabledIn(form),
  };
}
