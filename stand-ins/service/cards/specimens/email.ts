/*
 * Shows an email card from the moment it is being written until it is sent, fails or stays in
 * doubt. `request` wraps one shared draft in a tool result, and `decided` adds an outcome to it
 * through `decisionOf`. That function is exported because the message and purchase specimens stamp
 * their decisions with it too.
 */
import type { CardScene, SpecimenFamily, ToolSpecimen } from "./specimen";

/**
 * The text starts at the left margin because a template literal keeps its line breaks and spaces:
 * indenting these lines would indent the email.
 */
const BODY = `Hi Maya,

the keys are with the neighbour on the second floor, and she is in until nine. The heating needs about an hour, so turn it on as soon as you get there.

The ferry back leaves at 18:40. If you miss it, there is another one at 20:10, but that one doesn’t take bicycles.

See you on Sunday,
Robin`;

export const email: SpecimenFamily = ({ viewer, other, now }) => {
  const draft = {
    from: "robin@example.com",
    to: ["Maya Lindqvist <maya@example.com>"],
    cc: [] as string[],
    bcc: [] as string[],
    subject: "Keys for the weekend",
    body: BODY,
    attachments: [] as { name: string }[],
  };
  // `change` replaces whole fields of the content and doesn't merge into them. A new `draft`
  // therefore has to spread the old one, or it would lose its sender, recipients and body.
  const request = (change: object = {}, type = "send_email"): ToolSpecimen => ({
    tool: "send_email",
    input: { type },
    label: "Wrote an email",
    loading_label: "Writing an email",
    content: { type, owner_id: viewer.id, draft, ...change },
  });
  // Without a `type`, `undefined` is passed on, which makes `request` fall back to `send_email`.
  const decided = (outcome: string, type?: string): ToolSpecimen => ({
    ...request({}, type),
    decision: decisionOf(viewer, now, outcome),
  });

  // Where no email exists yet, or none came about, `content: undefined` has to follow the spread,
  // as it clears the draft that `request` has put there. `edited` leaves the draft alone and
  // carries the new subject beside it, under `email`.
  return {
    writing: { ...request(), phase: "running", content: undefined },
    open: request(),
    reply: request({
      draft: { ...draft, subject: "Re: Where are the keys?" },
      original: {
        sender: "Maya Lindqvist <maya@example.com>",
        to: "robin@example.com",
        subject: "Where are the keys?",
        body: "Hi Robin,\n\nwe get there on Friday around eight. Where do we find the keys?\n\nMaya",
      },
    }),
    "with copies": request({
      draft: {
        ...draft,
        cc: ["Noor <noor@example.com>", "theo.van.den.berg@a-rather-long-domain.example.com"],
        bcc: ["archive@example.com"],
        attachments: [{ name: "House rules.pdf" }, { name: "Ferry times.pdf" }],
      },
    }),
    edited: request({ email: { subject: "Keys, and the heating" } }),
    "for later": request({}, "schedule_email"),
    "of someone else": request({ owner_id: other.id }),
    approved: decided("approved", "schedule_email"),
    sent: decided("sent"),
    failed: decided("failed"),
    unknown: decided("unknown"),
    "not written": { ...request(), phase: "failed", content: undefined },
  };
};

export function decisionOf(
  person: CardScene["viewer"],
  now: number,
  outcome: string,
  purchase_state?: unknown,
) {
  // `now` is in milliseconds, so 60,000 becomes `1970-01-01T00:01:00.000Z`; a number that is no
  // valid time makes `toISOString` throw. `purchase_state` is `undefined` for callers that don't
  // pass it.
  return { outcome, user_id: person.id, at: new Date(now).toISOString(), purchase_state };
}
