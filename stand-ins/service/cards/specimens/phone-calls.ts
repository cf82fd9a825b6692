/*
 * Shows a phone call in its states, from dialing to the end. Unlike a tool result, a specimen here
 * is an object with a `phone_call`, to which `call` gives an id, a state and no lines unless some
 * are passed.
 */
import type { SpecimenFamily } from "./specimen";

export const phoneCalls: SpecimenFamily = ({ now, newId }) => {
  const call = (state: string, fields: Readonly<Record<string, unknown>> = {}) => ({
    phone_call: { id: newId(), title: "Casa Mira", state, lines: [], ...fields },
  });
  // Counts in seconds, not milliseconds: the live call was answered 42 seconds before `now`, and
  // its question can be answered for 90 seconds after it.
  const at = (seconds: number) => new Date(now + seconds * 1000).toISOString();
  // A line belongs to the first attempt unless `fields` says otherwise, as the second call in
  // `ended` does.
  const said = (speaker: string, text: string, fields = {}) => ({
    id: newId(),
    attempt: 1,
    speaker,
    text,
    ...fields,
  });
  const opening = [
    said("business", "Casa Mira, good evening."),
    said("vesk", "Hello, I’m calling for a guest. Do you have a table for four on Friday?"),
  ];
  const live = { answered_at: at(-42) };

  // A sentence that is still being spoken has `is_final: false`; finished lines leave the field
  // out.
  return {
    dialing: call("dialing"),
    ringing: call("ringing"),
    live: call("live", {
      ...live,
      lines: [...opening, said("business", "Let me have a", { is_final: false })],
    }),
    question: call("live", {
      ...live,
      lines: [...opening, said("business", "Only at nine. Would that do?")],
      question: { id: newId(), deadline: at(90) },
    }),
    "hanging up": call("wrapping_up", { ...live, lines: opening }),
    ended: call("ended", {
      outcome: "A table for four on Friday at nine",
      lines: [
        ...opening,
        said("vesk", "It’s me again. Is the table still free?", { attempt: 2 }),
        said("business", "It is.", { attempt: 2 }),
      ],
    }),
    failed: call("failed"),
    cancelled: call("cancelled"),
    unknown: call("on_hold"),
  };
};
