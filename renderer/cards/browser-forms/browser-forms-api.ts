import * as z from "zod/mini";
import { flag, id, texts } from "@/renderer/chat/wire/fields";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { hasNeverLeft } from "@/renderer/platform/api/has-never-left";
import { holdQuit } from "@/renderer/platform/api/settle-change";
import { isJsonObject, wireRecord } from "@/renderer/platform/api/wire-schemas";

/** A form on a web page that one of the assistant's browser tasks can't fill in by itself. */
export type BrowserFormReference = z.output<typeof referenceSchema>;

/** The form as its page has it now. */
export type BrowserFormSnapshot = z.output<typeof snapshotSchema>;

export type BrowserFormAction = Readonly<{
  actionId: string;
  /** Of the snapshot that the person acted on. */
  revision: number;
  bindingId: string;
  /** Null presses a button. */
  value: string | boolean | null;
}>;

export type BrowserFormFailure = "gone" | "unavailable";

/** Has no cause: an answer that didn't read would be quoted there, with what was typed. */
export class BrowserFormError extends Error {
  override readonly name = "BrowserFormError";

  constructor(
    readonly kind: BrowserFormFailure,
    /** Nothing can have come of the request. */
    readonly neverLeft = false,
  ) {
    super(`The browser form is ${kind}`);
  }
}

/** Both fail with a `BrowserFormError`, or with the signal's reason. */
export type BrowserFormsApi = Readonly<{
  read(form: BrowserFormReference, threadId: string, signal: AbortSignal): Promise<BrowserFormSnapshot>;
  apply(
    form: BrowserFormReference,
    threadId: string,
    action: BrowserFormAction,
    signal: AbortSignal,
  ): Promise<BrowserFormSnapshot>;
}>;

const reference = {
  interactionId: id,
  runId: id,
  sessionId: id,
  ownerId: id,
  title: z.string(),
  pageHost: z.string(),
};
const referenceSchema = wireRecord(reference);

const snapshotSchema = z.pipe(
  wireRecord({
    ...reference,
    html: z.string(),
    revision: z.int(),
    status: z.string(),
    /** Why it ended. */
    reason: z.optional(z.string()),
    errors: z.catch(texts, []),
    disabledBindingIds: z.catch(texts, []),
    /** Whether the last action took effect, if the service knows. */
    actionApplied: z.optional(z.boolean()),
    /** The page is at work. */
    processing: flag,
  }),
  z.transform(({ status, ...snapshot }) => ({
    ...snapshot,
    isActive: status === "active",
    /** By the page's own clock, in milliseconds. */
    readAt: performance.now(),
  })),
);

export function createBrowserFormsApi(api: ApiClient): BrowserFormsApi {
  return {
    read: (form, threadId, signal) =>
      failingAsForm(signal, () =>
        api.send({ method: "GET", path: pathOf(form, threadId), signal, response: snapshotSchema }),
      ),
    apply: (form, threadId, { actionId, revision, bindingId, value }, signal) =>
      failingAsForm(signal, () =>
        holdQuit(
          api.send({
            method: "POST",
            path: `${pathOf(form, threadId)}/actions`,
            body: { action_id: actionId, revision, binding_id: bindingId, value },
            signal,
            response: snapshotSchema,
          }),
        ),
      ),
  };
}

export function readBrowserFormReference(payload: unknown): BrowserFormReference | undefined {
  return isJsonObject(payload) ? referenceSchema.safeParse(payload.browser_form).data : undefined;
}

export function isSameBrowserForm(a: BrowserFormReference, b: BrowserFormReference): boolean {
  return (["interactionId", "runId", "sessionId", "ownerId"] as const).every((name) => a[name] === b[name]);
}

function pathOf({ runId, interactionId }: BrowserFormReference, threadId: string): string {
  return apiPath`api/v1/threads/${threadId}/computer-runs/${runId}/forms/${interactionId}`;
}

async function failingAsForm<Result>(signal: AbortSignal, request: () => Promise<Result>): Promise<Result> {
  try {
    return await request();
  } catch (error) {
    if (signal.aborted) throw error;
    throw new BrowserFormError(hasStatus(error, 404, 410) ? "gone" : "unavailable", hasNeverLeft(error));
  }
}
