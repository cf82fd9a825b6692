/*
 * Holds the e-mails that apps hand in until the person's client sends them. `draft` stores an
 * e-mail under a random token; the client then presents that token to one route that shows the
 * draft and to another that sends it. Both find the draft through `draftOf`, and sending moves the
 * e-mail to `sent`, in the order of sending.
 */
import { randomBytes } from "node:crypto";
import * as z from "zod/mini";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { AppHolder } from "./app-credentials";

export type AppEmails = Readonly<{
  /** Returns the token with which the person's client sees and sends it. */
  draft(holder: AppHolder, email: AppEmail): string;
  /** Oldest first. */
  sent: readonly AppEmail[];
}>;

type AppEmail = Readonly<{ to: readonly string[]; subject: string; body: string }>;

/** What apps want to write from a person's mailbox. It goes only once the person has seen it. */
export function addAppEmails({ signedIn }: ChatRoutes, state: ChatState): AppEmails {
  const drafts = new Map<string, AppHolder & { email: AppEmail; isSent: boolean }>();
  const sent: AppEmail[] = [];

  signedIn("POST api/v1/gmail/review-write", (request) => {
    const { account, email } = draftOf(request);
    return { from: account.email, cc: [], bcc: [], attachments: [], is_reply: false, ...email };
  });
  signedIn("POST api/v1/gmail/execute-write", (request) => {
    const draft = draftOf(request);
    // The draft stays in the map after sending, so a second request with its token gets 409 rather
    // than 404, and `sent` gains no second entry.
    if (draft.isSent) refuse(409, "already_sent");
    draft.isSent = true;
    sent.push(draft.email);
    const { to, subject } = draft.email;
    return { message_id: state.newId(), thread_id: state.newId(), to, cc: [], subject };
  });

  return {
    draft(holder, email) {
      const token = randomBytes(24).toString("base64url");
      drafts.set(token, { ...holder, email, isSent: false });
      return token;
    },
    sent,
  };

  function draftOf(request: SignedInRequest) {
    const { confirmation_token } = readFields(request, { confirmation_token: z.string() });
    const draft = drafts.get(confirmation_token);
    // Accounts are compared as objects, not by id. An unknown token, another person's and a wrong
    // `app_id` all end in the same 404.
    const isTheirs = draft?.account === request.account && draft.app.id === request.query.get("app_id");
    return draft && isTheirs ? draft : refuse(404, "confirmation_not_found");
  }
}
