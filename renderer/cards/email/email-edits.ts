import { useEffect, useSyncExternalStore } from "react";
import * as z from "zod/mini";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { useIsUnsaved } from "@/renderer/composer/use-is-unsaved";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { type EmailFields, emailOf, fieldsOf, isSameEmail, isSamePart, partsOf } from "./email-fields";
import { type EmailEdit, type EmailRequest, editSchema } from "./email-request";

/** What somebody has typed into an e-mail, by part. */
type EmailEditRecord = Readonly<{
  fields: Partial<EmailFields>;
  /**
   * What may stand in these parts though nobody else has written there: first what they were typed over, then each e-mail
   * that the service was given, whether or not it took it. Anything else shows in place of `fields`.
   */
  base?: readonly Partial<EmailEdit>[];
  /** What has lost its place like that. */
  left?: readonly Partial<EmailEdit>[];
  /** The person has read what is left. */
  isRead?: boolean;
  /** The e-mail that the service has taken last, and the request over which it was written. It isn't stored. */
  given?: Readonly<{ email: EmailEdit; over: EmailRequest }>;
  /** What is given back when the card has gone with its chat. */
  text?: string;
  /** An earlier version had the draft as JSON in place of `base`. */
  from?: string;
}>;

type EmailCard = Readonly<{ threadId: string; id: string }>;

export type EmailEditStore = ReturnType<typeof createEmailEditStore>;

/** What people have typed into e-mails. It is kept until the service has it, or they have read that it never will. */
export function createEmailEditStore(
  unfinished: Pick<Unfinished, "get" | "set" | "isFailing" | "subscribe">,
) {
  const records = new Map<string, EmailEditRecord>();
  const changes = createEmitter();
  const keyOf = ({ threadId, id }: EmailCard) => `${threadId}:${id}`;
  const get = (card: EmailCard) => records.get(keyOf(card)) ?? unfinished.get({ kind: KIND, ...card });
  return {
    unfinished,
    subscribe: changes.subscribe,
    get,
    set(card: EmailCard, record: EmailEditRecord, request: EmailRequest, isSettled: boolean): void {
      const place = { kind: KIND, ...card };
      const stored = storedOf(record, request, isSettled);
      if (record === get(card) && JSON.stringify(stored) === JSON.stringify(unfinished.get(place))) return;
      records.set(keyOf(card), record);
      unfinished.set(place, stored);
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
  const isUnstored = useIsUnsaved(store.unfinished, () => [{ kind: KIND, ...card }]);
  useEffect(() => {
    if (stored && request)
      store.set(card, isInUse ? stored : withoutArrived(stored, request), request, isSettled);
  });
  if (!request) return undefined;

  const { held, fields, email, record } = editsOf(stored, request, isSettled);
  const [before, ...given] = record.base;
  const amend = (members: Partial<EmailEditRecord>) =>
    store.set(card, { fields: {}, ...store.get(card), ...members }, request, isSettled);
  return {
    fields,
    /** What the fields amount to: the e-mail that an approval sends, or has sent. */
    email,
    /** What was typed here and will never be sent. */
    left: record.left,
    isLeftUnread: !record.isRead,
    /** What was typed here can't be kept, and ends with the page. */
    isUnstored,
    /** Whether the service has this one by now. */
    isSaved: (email: EmailEdit) => isSameEmail(email, versionsOf(request, store.get(card)?.given).saved),
    change(next: EmailFields): void {
      const typed = partsOf(next, (part) => next[part] !== fields[part]);
      const base = [{ ...partsOf(held, (part) => part in typed), ...before }, ...given];
      amend({ ...record, fields: { ...record.fields, ...typed }, base });
    },
    /** The service is about to be given this one. Its answer may never come. */
    offer: (email: EmailEdit) => amend({ base: [...baseOf(store.get(card)), email] }),
    /** The service has taken this one. */
    keep: (email: EmailEdit) => amend({ given: { email, over: request } }),
    /** For what is left, once the person has read it. They still find it until the client ends. */
    letGo: () => amend({ ...record, isRead: true }),
  };
}

/** As others have written it: what changes here without the person. */
export function uneditedEmail(store: EmailEditStore, card: EmailCard, request: EmailRequest): EmailDraft {
  const { held, record } = editsOf(store.get(card), request);
  return { ...held, ...record.base[0] };
}

function editsOf(stored: EmailEditRecord | undefined, request: EmailRequest, isSettled = false) {
  const { fields: typed = {}, left = [], isRead = true, given } = stored ?? {};
  const base = baseOf(stored);
  const { held, saved } = versionsOf(request, isSettled ? undefined : given);
  const wanted = emailOf({ ...fieldsOf(held), ...typed });
  // Anything else there was written by somebody else.
  const expected = isSettled ? [wanted] : [wanted, ...base];
  const own = partsOf(typed, (part) => expected.some((email) => isSamePart(part, email, held)));
  const lost = partsOf(
    wanted,
    (part) => part in typed && !(part in own) && !isSamePart(part, wanted, base[0]),
  );
  const isLost = Object.keys(lost).length > 0;
  const fields = { ...fieldsOf(held), ...own };
  const isTyped = Object.keys(own).length > 0;
  const record = {
    fields: own,
    base: isTyped ? base.map((email) => partsOf(email, (part) => part in own)) : [],
    left: isLost ? [...left, lost] : left,
    isRead: isRead && !isLost,
  };
  return { held, saved, fields, email: emailOf(fields), record };
}

function baseOf({ base, from }: Partial<EmailEditRecord> = {}): readonly Partial<EmailEdit>[] {
  return base ?? (from ? [JSON.parse(from)] : []);
}

/**
 * `saved` is the service's draft with the saved edit over it, which is what it would send. An edit holds the whole e-mail,
 * also what the person left to the assistant. So in `held`, one that was saved here covers only what the draft still says
 * as it did then.
 */
function versionsOf(
  { draft, email, source }: EmailRequest,
  given: EmailEditRecord["given"],
): Readonly<{ held: EmailDraft; saved: EmailDraft }> {
  const saved = { ...draft, ...email };
  const isGiven =
    given && (source === given.over.source || isSameEmail({ ...given.email, ...email }, given.email));
  if (!isGiven) return { held: saved, saved };
  const held = { ...draft, ...partsOf(given.email, (part) => isSamePart(part, draft, given.over.draft)) };
  return { held, saved: isSameEmail(draft, given.over.draft) ? held : saved };
}

/** What the service lacks, with what it has in its place, and what is left to be read. */
function storedOf(typed: EmailEditRecord, request: EmailRequest, isSettled: boolean) {
  const { fields, email, saved, record } = editsOf(typed, request, isSettled);
  const lacking = partsOf(fields, (part) => !isSamePart(part, email, saved));
  if (record.isRead && Object.keys(lacking).length === 0) return undefined;
  const [before, ...given] = record.base;
  const base = [{ ...partsOf(saved, (part) => part in lacking), ...before }, ...given];
  const texts = [...record.left, lacking].flatMap(({ subject, body }) => [subject, body]);
  return { ...record, fields: lacking, base, text: texts.filter(Boolean).join("\n\n") };
}

/**
 * What has arrived at the service is no edit any more: whoever undoes it elsewhere has undone it here. What still is as it
 * was may just be in somebody's hands, as the same card can be drawn twice.
 */
function withoutArrived(record: EmailEditRecord, request: EmailRequest): EmailEditRecord {
  const { saved } = versionsOf(request, undefined);
  const typed = emailOf({ ...fieldsOf(saved), ...record.fields });
  const [before] = baseOf(record);
  const fields = partsOf(
    record.fields,
    (part) => !isSamePart(part, typed, saved) || isSamePart(part, typed, before),
  );
  return Object.keys(fields).length === Object.keys(record.fields).length ? record : { ...record, fields };
}

const row = z.object({ addresses: z.array(z.string()), typing: z.string() });
const text = z.string();
const recordSchema = z.object({
  fields: z.partial(z.object({ to: row, cc: row, bcc: row, subject: text, body: text })),
  base: z.optional(z.array(editSchema)),
  left: z.optional(z.array(editSchema)),
  isRead: z.optional(z.boolean()),
  from: z.optional(text),
});

const KIND: PlaceKind<EmailEditRecord> = {
  name: "email",
  fits: (value): value is EmailEditRecord => z.safeParse(recordSchema, value).success,
};
