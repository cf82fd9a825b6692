import { useEffect, useSyncExternalStore } from "react";
import * as z from "zod/mini";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { type EmailFields, emailOf, fieldsOf, isSameEmail } from "./email-fields";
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
  /** What the service was given last. */
  saved?: EmailEdit;
  /** What it held before that. */
  replaced?: EmailEdit;
  /** What was typed into a draft that the assistant has written anew since. */
  left?: EmailEdit;
  /** The person knows what of it will never be sent. */
  isRead?: boolean;
  /** What of it is given back when the card has gone with its chat. */
  text?: string;
}>;

export type EmailEdits = Readonly<{
  fields: EmailFields;
  /** What the fields amount to. */
  email: EmailEdit;
  /** What the service holds, as far as it has said. */
  held: EmailEdit;
  /** The service may hold something else, so it has to be given the e-mail along with the approval. */
  isChanged: boolean;
  isUnsaved: boolean;
  /** The service holds something else, and hasn't taken what it was given. */
  isOvertaken: boolean;
  /** What was typed into a draft that the assistant has written anew since. */
  left: EmailEdit | undefined;
  change(fields: EmailFields): void;
  /** The service has this one now. */
  keep(email: EmailEdit): void;
  /** For what will never be sent, once the person has read it. They still find it until the client ends. */
  letGo(isSettled: boolean): void;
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

export function useEmailEdits(
  store: EmailEditStore,
  card: EmailCard,
  request: EmailRequest | undefined,
): EmailEdits | undefined {
  const stored = useSyncExternalStore(store.subscribe, () => store.get(card));
  const edits = request && editsOf(store, card, request, stored);
  const isNeedless = edits?.isUnsaved === false && !edits.left;
  const { threadId, id } = card;
  useEffect(() => {
    // Another device has given the service the same.
    if (stored && isNeedless) store.set({ threadId, id }, stored, false);
  }, [store, threadId, id, stored, isNeedless]);
  return edits;
}

/** An edit of a draft that the assistant has written anew since counts no more, and is left to be read. */
function editsOf(
  store: EmailEditStore,
  card: EmailCard,
  request: EmailRequest,
  stored: EmailEditRecord | undefined,
): EmailEdits {
  const { draft, email: edited } = request;
  const from = JSON.stringify(draft);
  const held: EmailEdit = { ...draft, ...edited };

  const recordOf = (record: EmailEditRecord | undefined): EmailEditRecord => {
    if (record?.from === from) return record;
    return { from, fields: fieldsOf(held), left: record && leftOf(record) };
  };
  const isUnsavedIn = ({ fields, saved = held }: EmailEditRecord) => !isSameEmail(emailOf(fields), saved);
  const change = (members: Partial<EmailEditRecord>) => {
    const next = { ...recordOf(store.get(card)), ...members };
    store.set(card, next, isUnsavedIn(next) || (next.left !== undefined && !next.isRead));
  };
  const record = recordOf(stored);
  const { fields, saved = held, replaced, left } = record;
  const email = emailOf(fields);
  const isUnsaved = isUnsavedIn(record);
  const isRefused = replaced !== undefined && isSameEmail(replaced, held);
  return {
    fields,
    email,
    held,
    isChanged: [draft, held, saved].some((other) => !isSameEmail(email, other)),
    isUnsaved,
    isOvertaken: (isUnsaved || isRefused) && !isSameEmail(email, held),
    left,
    change: (next) => change({ fields: next }),
    keep: (next) => change({ saved: next, replaced: held }),
    letGo: (isSettled) => store.set(card, { ...record, isRead: true }, isUnsaved && !isSettled),
  };
}

function textOf({ left, fields }: EmailEditRecord): string {
  return [left, fields].flatMap((email) => (email ? [email.subject, email.body] : [])).join("\n\n");
}

/** Whatever the service never had. */
function leftOf({ from, fields, saved = JSON.parse(from), left }: EmailEditRecord): EmailEdit | undefined {
  const email = emailOf(fields);
  return isSameEmail(email, saved) ? left : email;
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
  saved: z.optional(edit),
  replaced: z.optional(edit),
  left: z.optional(edit),
  isRead: z.optional(z.boolean()),
});

const KIND: PlaceKind<EmailEditRecord> = {
  name: "email",
  fits: (value): value is EmailEditRecord => z.safeParse(recordSchema, value).success,
};
