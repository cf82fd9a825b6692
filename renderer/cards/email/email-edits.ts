import { useSyncExternalStore } from "react";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { type EmailFields, emailOf, fieldsOf, isSameEmail } from "./email-fields";
import type { EmailEdit, EmailRequest } from "./email-request";

/** What people have typed into e-mails, by card. It outlives the cards, which go with their chat. */
export type EmailEditStore = Subscribable &
  Readonly<{
    get(key: string): EmailEditRecord | undefined;
    set(key: string, record: EmailEditRecord): void;
  }>;

type EmailEditRecord = Readonly<{
  /** The draft that it began with, as JSON. */
  from: string;
  fields: EmailFields;
  /** What the service was given last. */
  saved?: EmailEdit;
  /** What it held before that. */
  replaced?: EmailEdit;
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
  change(fields: EmailFields): void;
  /** The service has this one now. */
  keep(email: EmailEdit): void;
}>;

export function createEmailEditStore(): EmailEditStore {
  const records = new Map<string, EmailEditRecord>();
  const changes = createEmitter();
  return {
    subscribe: changes.subscribe,
    get: (key) => records.get(key),
    set(key, record) {
      records.set(key, record);
      changes.emit();
    },
  };
}

/** An edit of a draft that the assistant has written anew since counts no more. */
export function useEmailEdits(
  store: EmailEditStore,
  key: string,
  request: EmailRequest | undefined,
): EmailEdits | undefined {
  const stored = useSyncExternalStore(store.subscribe, () => store.get(key));
  if (!request) return undefined;
  const { draft, email: edited } = request;
  const from = JSON.stringify(draft);
  const held: EmailEdit = { ...draft, ...edited };

  const recordOf = (record: EmailEditRecord | undefined): EmailEditRecord =>
    record?.from === from ? record : { from, fields: fieldsOf(held) };
  const { fields, saved = held, replaced } = recordOf(stored);
  const email = emailOf(fields);
  const isUnsaved = !isSameEmail(email, saved);
  const isRefused = replaced !== undefined && isSameEmail(replaced, held);
  return {
    fields,
    email,
    held,
    isChanged: [draft, held, saved].some((other) => !isSameEmail(email, other)),
    isUnsaved,
    isOvertaken: (isUnsaved || isRefused) && !isSameEmail(email, held),
    change: (next) => store.set(key, { ...recordOf(store.get(key)), fields: next }),
    keep: (next) => store.set(key, { ...recordOf(store.get(key)), saved: next, replaced: held }),
  };
}
