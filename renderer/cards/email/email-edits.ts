import { useEffect, useSyncExternalStore } from "react";
import * as z from "zod/mini";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { EMAIL_PARTS, type EmailFields, emailOf, fieldsOf, isSameEmail, isSamePart } from "./email-fields";
import type { EmailEdit, EmailRequest } from "./email-request";

/** What people have typed into e-mails. It is kept until the service has it, or they have read that it never will. */
export type EmailEditStore = Subscribable &
  Readonly<{
    get(card: EmailCard): EmailEditRecord | undefined;
    /** `isKept` while the text exists nowhere else. */
    set(card: EmailCard, record: EmailEditRecord, isKept: boolean): void;
  }>;

type EmailCard = Readonly<{ threadId: string; id: string }>;

type EmailEditRecord = Readonly<{
  /** The draft that it began with, as JSON. */
  from: string;
  fields: EmailFields;
  /** The e-mail without what was typed here. */
  base?: EmailEdit;
  /** What the service held when it began, or was given since. */
  saved?: EmailEdit;
  /** What it held before it was given that. */
  replaced?: EmailEdit;
  /** What was typed here and has lost its place to another text. */
  left?: EmailEdit;
  /** The person has read what is left. */
  isRead?: boolean;
  /** What of it is given back when the card has gone with its chat. */
  text?: string;
}>;

export type EmailEdits = Readonly<{
  fields: EmailFields;
  /** What the fields amount to: the e-mail that an approval sends, or has sent. */
  email: EmailEdit;
  /** The service holds another one. */
  isUnsaved: boolean;
  /** What was typed here and will never be sent. */
  left: EmailEdit | undefined;
  isLeftUnread: boolean;
  change(fields: EmailFields): void;
  /** The service has this one now. */
  keep(email: EmailEdit): void;
  /** For what is left, once the person has read it. They still find it until the client ends. */
  letGo(): void;
}>;

export function createEmailEditStore(unfinished: Pick<Unfinished, "get" | "set">): EmailEditStore {
  const records = new Map<string, EmailEditRecord>();
  const changes = createEmitter();
  const keyOf = ({ threadId, id }: EmailCard) => `${threadId}:${id}`;
  return {
    subscribe: changes.subscribe,
    get: (card) => records.get(keyOf(card)) ?? unfinished.get({ kind: KIND, ...card }),
    set(card, record, isKept) {
      records.set(keyOf(card), record);
      unfinished.set({ kind: KIND, ...card }, isKept ? { ...record, text: textOf(record) } : undefined);
      changes.emit();
    },
  };
}

/** Once the e-mail is settled, it is as the service has it, whatever was typed here. */
export function useEmailEdits(
  store: EmailEditStore,
  card: EmailCard,
  request: EmailRequest | undefined,
  isSettled: boolean,
): EmailEdits | undefined {
  const stored = useSyncExternalStore(store.subscribe, () => store.get(card));
  const record = request && recordOf(request, stored, isSettled);
  useEffect(() => {
    if (stored && record && record !== stored) store.set(card, record, isKept(record));
  });
  if (!record) return undefined;

  const latest = () => store.get(card) ?? record;
  const amend = (members: Partial<EmailEditRecord>) => {
    const next = { ...latest(), ...members };
    store.set(card, next, isKept(next));
  };
  const { fields, left, isRead } = record;
  return {
    fields,
    email: emailOf(fields),
    isUnsaved: isUnsaved(record),
    left,
    isLeftUnread: left !== undefined && !isRead,
    change: (next) => amend({ fields: next }),
    keep: (email) => amend({ saved: email, replaced: latest().saved }),
    letGo: () => amend({ isRead: true }),
  };
}

/** As others have written it: what changes here without the person. */
export function uneditedEmail(store: EmailEditStore, card: EmailCard, request: EmailRequest): EmailDraft {
  return { ...request.draft, ...recordOf(request, store.get(card)).base };
}

/**
 * What was typed here, over what the service has by now. Where the assistant has written something anew since, that
 * stands. The same record while nothing has changed.
 */
function recordOf(
  { draft, email: edited }: EmailRequest,
  stored: EmailEditRecord | undefined,
  isSettled = false,
): EmailEditRecord {
  const from = JSON.stringify(draft);
  const held = emailOf(fieldsOf({ ...draft, ...edited }));
  const latest = { ...stored, from, fields: fieldsOf(held), base: held, saved: held };
  if (!stored) return latest;

  const began = emailOf(fieldsOf(JSON.parse(stored.from)));
  const { fields, base = began, saved, replaced } = stored;
  const typed = emailOf(fields);
  const isFromHere = !edited || isOneOf({ ...began, ...edited }, saved, replaced);
  if (!isFromHere && isSameEmail(typed, held)) return { ...stored, saved: held };
  // Another device has edited it since.
  if (!isFromHere && isOneOf(typed, saved)) return latest;
  if (stored.from === from && (!isSettled || isSameEmail(typed, held))) return stored;

  // What was edited here is of the older draft, so it doesn't cover the new one.
  const [before, now] = isFromHere && !isSettled ? [began, draft] : [base, held];
  const rewritten = EMAIL_PARTS.filter((part) => isSettled || !isSamePart(part, before, now));
  const isLost = rewritten.some((part) => !isSamePart(part, typed, base) && !isSamePart(part, typed, now));
  const rewrittenOf = (email: EmailEdit | EmailFields) =>
    Object.fromEntries(rewritten.map((part) => [part, email[part]]));
  return {
    ...latest,
    fields: { ...fields, ...rewrittenOf(fieldsOf(now)) },
    base: { ...base, ...rewrittenOf(now) },
    ...(isLost && { left: typed, isRead: false }),
  };
}

function isUnsaved({ fields, saved }: EmailEditRecord): boolean {
  return !isOneOf(emailOf(fields), saved);
}

/** While the text exists nowhere else, and its writer doesn't know that yet. */
function isKept(record: EmailEditRecord): boolean {
  return isUnsaved(record) || (record.left !== undefined && !record.isRead);
}

function isOneOf(email: EmailEdit, ...others: readonly (EmailEdit | undefined)[]): boolean {
  return others.some((other) => other && isSameEmail(email, other));
}

function textOf({ left, fields }: EmailEditRecord): string {
  return [left, fields].flatMap((email) => (email ? [email.subject, email.body] : [])).join("\n\n");
}

const addresses = z.array(z.string());
const row = z.object({ addresses, typing: z.string() });
const edit = z.object({
  to: addresses,
  cc: addresses,
  bcc: addresses,
  subject: z.string(),
  body: z.string(),
});
const recordSchema = z.object({
  from: z.string(),
  fields: z.object({ to: row, cc: row, bcc: row, subject: z.string(), body: z.string() }),
  base: z.optional(edit),
  saved: z.optional(edit),
  replaced: z.optional(edit),
  left: z.optional(edit),
  isRead: z.optional(z.boolean()),
});

const KIND: PlaceKind<EmailEditRecord> = {
  name: "email",
  fits: (value): value is EmailEditRecord => z.safeParse(recordSchema, value).success,
};
