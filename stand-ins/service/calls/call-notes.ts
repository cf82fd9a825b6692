/*
 * Waits for calls to end and, where the assistant had a session in a thread that isn't personal,
 * posts a follow-up message there. The call's card first shows its notes as pending, and a timer
 * on the state's clock later marks them ready and posts the message. That message carries a
 * document, a transcript and the call's times, all built from fixed texts and from the call's
 * thread and beginning.
 */
import { callTranscript } from "@/stand-ins/service/chat/call-transcript";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Documents } from "@/stand-ins/service/chat/documents";
import type { Media } from "@/stand-ins/service/chat/media";
import { postMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import { iso } from "@/stand-ins/service/chat/records";
import { type Call, isPersonal } from "./call-records";
import type { Calls } from "./calls";

type Needs = Readonly<{ state: ChatState; calls: Calls; documents: Documents; media: Media }>;

const WRITING_MS = 5_000;

const NOTES = `You went through the weekend, hour by hour.

- Theo carries the heavy bag, since he found the flat
- [ ] Inês books dinner for eight o’clock
- [ ] Robin looks up the last ferry`;

const SAID = [
  "**00:00:02 Maya Okafor**: Who brings the map?",
  "**00:00:05 Theo Lindqvist**: There are far too many stairs for a map.",
];

/** After a call of people in which it took part, the assistant writes down what was said. */
export function addCallNotes({ state, calls, documents, media }: Needs): void {
  calls.listen({
    ended(call) {
      // Without an assistant session, or with a person alone with the assistant, the card never
      // gets a notes state from here.
      if (call.assistant.session_id === null || isPersonal(call.thread)) return;
      calls.showCard(call, { notes_state: "pending" });
      state.clock.after(WRITING_MS, () => {
        calls.showCard(call, { notes_state: "ready" });
        post(call);
      });
    },
  });

  function post({ thread, beginning }: Call): void {
    const beganAt = beginning?.at ?? 0;
    // The message is written WRITING_MS after the end, so the delay is taken off again. A call
    // that ended at 60 000 is written up at 65 000 and still gets the time of 60 000.
    const times = { started_at: iso(beganAt), ended_at: iso(state.clock.now() - WRITING_MS) };
    // These are the members of the thread, whether or not they were in the call. Somebody the
    // state doesn't know gets an empty name.
    const people = [...thread.members.keys()].map((id) => ({ name: state.person(id)?.display_name ?? "" }));
    const notes = documents.keep("What you talked about", NOTES, {
      call: { started_at: times.started_at, time_zone: "Europe/Lisbon", people },
    });
    const transcript = media.keep("transcript.md", "text/markdown", callTranscript(beganAt, SAID));
    postMessage(state, thread, {
      blocks: textBlocks("The plan stands. **Two things are still open**, and I’ve noted who does them."),
      attachments: [notes, transcript],
      call_summary: { ...times, transcript_id: transcript.id },
      is_final_message: true,
    });
  }
}
