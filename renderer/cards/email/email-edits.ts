import { useEffect, useSyncExternalStore } from "react";
import * as z from "zod/mini";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { type EmailFields, emailOf, fieldsOf, isSameEmail, isSamePart, partsOf } from "./email-fields";
import { type EmailEdit, type EmailRequest, editSchema } from "./email-request";

/** What somebody has typed into an e-mail, by part. */
type EmailEditRecord = Readonly<{
  fields: Partial<EmailFields>;
  /** What stood in these parts before. Once others have written something else, that shows in place of `fields`. */
  base?: Partial<EmailEdit>;
  /** What has lost its place like that. An earlier version stored one e-mail here. */
  left?: Partial<EmailEdit> | readonly Partial<EmailEdit>[];
  /** The person has read what is left. */
  isRead?: boolean;
  /** The e-mail that the service was given last, and the request over which it was written. */
  given?: Readonly<{ email: EmailEdit; over: EmailRequest }>;
  /** What is given back when the card has gone with its chat. */
  text?: string;
}>;

type EmailCard = Readonly<{ threadId: string; id: string }>;

export type EmailEditStore = ReturnType<typeof createEmailEditStore>;

/** What people have typed into e-mails. It is kept until the service has it, or they have read that it never will. */
export function createEmailEditStore(unfinished: Pick<Unfinished, "get" | "set">) {
  const records = new Map<string, EmailEditRecord>();
  const changes = createEmitter();
  const keyOf = ({ threadId, id }: EmailCard) => `${threadId}:${id}`;
  const get = (card: EmailCard) => records.get(keyOf(card)) ?? unfinished.get({ kind: KIND, ...card });
  return {
    subscribe: changes.subscribe,
    get,
    set(card: EmailCard, record: EmailEditRecord, request: EmailRequest, isSettled: boolean): void {
      const place = { kind: KIND, ...card };
      const { email, held, isLeftUnread } = editsOf(record, request, isSettled);
      const isKept = isLeftUnread || !isSameEmail(email, held);
      if (record === get(card) && isKept === (unfinished.get(place) !== undefined)) return;
      records.set(keyOf(card), record);
      unfinished.set(place, isKept ? { ...record, given: undefined, text: textOf(record) } : undefined);
      changes.emit();
    },
  };
}

/**
 * An e-mail as it shows: what was typed here, over what the service has. Once it is settled, it is as the service has it.
 * `isInUse` while the person has it open, or its approval runs.
 */
export function useEmailEdits(
  store: EmailEditStore,
  card: EmailCard,
  request: EmailRequest | undefined,
  { isSettled, isInUse }: Readonly<{ isSettled: boolean; isInUse: boolean }>,
) {
  const stored = useSyncExternalStore(store.subscribe, () => store.get(card));
  useEffect(() => {
    if (stored && request)
      store.set(card, isInUse ? stored : withoutArrived(stored, request), request, isSettled);
  });
  if (!request) return undefined;

  const { held, fields, email, record, isLeftUnread } = editsOf(stored, request, isSettled);
  const amend = (members: Partial<EmailEditRecord>) =>
    store.set(card, { fields: {}, ...store.get(card), ...members }, request, isSettled);
  return {
    fields,
    /** What the fields amount to: the e-mail that an approval sends, or has sent. */
    email,
    /** What was typed here and will never be sent. */
    left: record.left,
    isLeftUnread,
    /** Whether the service has this one by now. */
    isSaved: (email: EmailEdit) => isSameEmail(email, heldOf(request, store.get(card)?.given)),
    change(next: EmailFields): void {
      const typed = partsOf(next, (part) => next[part] !== fields[part]);
      const base = { ...partsOf(held, (part) => part in typed), ...record.base };
      amend({ ...record, fields: { ...record.fields, ...typed }, base });
    },
    /** The service was given this one. */
    keep: (email: EmailEdit) => amend({ given: { email, over: request } }),
    /** For what is left, once the person has read it. They still find it until the client ends. */
    letGo: () => amend({ ...record, isRead: true }),
  };
}

/** As others have written it: what changes here without the person. */
export function uneditedEmail(store: EmailEditStore, card: EmailCard, request: EmailRequest): EmailDraft {
  const { held, record } = editsOf(store.get(card), request);
  return { ...held, ...record.base };
}

function editsOf(stored: EmailEditRecord | undefined, request: EmailRequest, isSettled = false) {
  const { fields: typed = {}, base = {}, left: before = [], isRead, given } = stored ?? {};
  const held = heldOf(request, isSettled ? undefined : given);
  const wanted = emailOf({ ...fieldsOf(held), ...typed });
  // Anything else there was written by somebody else.
  const expected = isSettled ? [wanted] : [wanted, base, given?.email];
  const own = partsOf(typed, (part) => expected.some((email) => isSamePart(part, email, held)));
  const lost = partsOf(wanted, (part) => part in typed && !(part in own) && !isSamePart(part, wanted, base));
  const isLost = Object.keys(lost).length > 0;
  const left = [before, isLost ? lost : []].flat();
  const isLeftUnread = isLost || (left.length > 0 && !isRead);
  const fields = { ...fieldsOf(held), ...own };
  const record = { fields: own, base: partsOf(base, (part) => part in own), left, isRead: !isLeftUnread };
  return { held, fields, email: emailOf(fields), record, isLeftUnread };
}

/**
 * The service's draft with the saved edit over it. An edit holds the whole e-mail, also what the person left to the
 * assistant, so one that was saved here covers only what the draft still says as it did then.
 */
function heldOf({ draft, email, source }: EmailRequest, given?: EmailEditRecord["given"]): EmailDraft {
  if (!given || (source !== given.over.source && !isSameEmail({ ...given.email, ...email }, given.email)))
    return { ...draft, ...email };
  return { ...draft, ...partsOf(given.email, (part) => isSamePart(part, draft, given.over.draft)) };
}

/** What has arrived at the service is no edit any more: whoever undoes it elsewhere has undone it here. */
function withoutArrived(record: EmailEditRecord, request: EmailRequest): EmailEditRecord {
  const held = heldOf(request);
  const typed = emailOf({ ...fieldsOf(held), ...record.fields });
  const fields = partsOf(record.fields, (part) => !isSamePart(part, typed, held));
  return Object.keys(fields).length === Object.keys(record.fields).length ? record : { ...record, fields };
}

function textOf({ left = [], fields }: EmailEditRecord): string {
  const texts = [left, fields].flat().flatMap(({ subject, body }) => [subject, body]);
  return texts.filter(Boolean).join("\n\n");
}

const row = z.object({ addresses: z.array(z.string()), typing: z.string() });
const text = z.string();
const recordSchema = z.object({
  fields: z.partial(z.object({ to: row, cc: row, bcc: row, subject: text, body: text })),
  base: z.optional(editSchema),
  left: z.optional(z.union([editSchema, z.array(editSchema)])),
  isRead: z.optional(z.boolean()),
});

const KIND: PlaceKind<EmailEditRecord> = {
  name: "email",
  fits: (value): value is EmailEditRecord => z.safeParse(recordSchema, value).success,
};
