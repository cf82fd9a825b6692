/*
 * Fills one chat with a finished past, from its oldest message to its newest. A reading list, a
 * book cover and a plain text are posted and pinned, then the scene moves to a call that ended six
 * days ago, and then on by a day to two sound files. Files and documents are kept before the
 * message that carries them, because the message, its pin or its call summary refers to them by
 * id.
 */
import type { Account } from "@/stand-ins/service/accounts";
import { callTranscript } from "./call-transcript";
import type { ChatState } from "./chat-state";
import type { Documents } from "./documents";
import type { Media } from "./media";
import { books } from "./pictures";
import { iso } from "./records";
import { DAY, type Scene, VESK } from "./scene";
import { tune } from "./sounds";
import { pinCard } from "./thread-actions";

type Needs = Readonly<
  { state: ChatState; media: Media; documents: Documents } & Record<"maya" | "jonas" | "priya", Account>
>;

/**
 * In milliseconds: 34 * 60,000 = 2,040,000. The start of the call is its end minus this.
 */
const CALL_MS = 34 * 60_000;
const THEME = tune([
  0, 4, 7, 12, 11, 7, 4, 2, 0, 4, 7, 9, 7, 5, 4, 2, 0, 0, 7, 7, 9, 9, 7, 5, 5, 4, 4, 2, 2, 0,
]);
const BELL = tune([12, 7, 4, 0, 12, 7, 4, 0]);

const READING_LIST = `What you have agreed on so far.

## This winter
- [x] The Lighthouse Ledger
- [ ] A Short History of Rain
- [ ] Letters to an Allotment

## Some day
- [ ] Anything with **a map** in it`;

const NOTES = `You talked about the first eight chapters.

- Nobody trusts the narrator, and Maya has three reasons
- Jonas would read a whole book about the dog
- [ ] Priya asks the shop for four copies of the next one`;

/**
 * The times count from the start of the call. callTranscript puts a blank line between the
 * entries, so each is a Markdown paragraph of its own.
 */
const SAID = [
  "**00:00:03 Priya Raman**: Can everybody hear me?",
  "**00:00:06 Jonas Weber**: We can. Start with the dog.",
  "**00:00:11 Maya Okafor**: Start with the map on page three. That bay doesn’t exist.",
  "**00:00:17 Priya Raman**: Then who drew it?",
  "**00:00:21 Jonas Weber**: The dog.",
];

/** A week of what a club leaves behind: a call with its notes, sounds, and what is pinned for all. */
export function addBookClubPast(club: Scene, { state, media, documents, maya, jonas, priya }: Needs): void {
  // A card is named within its message, by `attachment:` and an id or by `text:0`. The message has
  // to be posted first, since the pin needs its id.
  const pin = (message: { id: string }, card: string) => pinCard(state, club.thread, message.id, card);

  const list = documents.keep("Reading list", READING_LIST, {
    tags: ["Books", "Winter"],
    cover: { src: media.keepDrawing("shelf.svg", books()).url, alt: "Three books on a shelf" },
  });
  pin(
    club.say(VESK, "I’ll keep the list here, so that nobody buys a book twice.", { attachments: [list] }),
    `attachment:${list.id}`,
  );
  const cover = media.keepDrawing("cover.svg", books());
  pin(
    club.say(maya, "Look for this cover. The other one has two pages missing", { attachments: [cover] }),
    `attachment:${cover.id}`,
  );
  pin(club.say(priya, "We start at seven, at my place. The bell is broken, so knock"), "text:0");

  // DAY counts minutes, hence the factor 60,000. Keep the 6 equal to that of the skipTo below, or
  // the call's times and the place of its message drift apart.
  const endedAt = state.clock.now() - 6 * DAY * 60_000;
  const times = { started_at: iso(endedAt - CALL_MS), ended_at: iso(endedAt) };
  club.skipTo(6 * DAY);
  club.say(VESK, "", {
    blocks: [],
    group_call: {
      id: state.newId(),
      state: "ended",
      event: "ended",
      started_by: priya.id,
      started_by_name: priya.display_name,
      ...times,
    },
  });
  const notes = documents.keep("Chapters one to eight", NOTES, {
    call: {
      started_at: times.started_at,
      time_zone: "Europe/Lisbon",
      people: [priya, jonas, maya].map(({ display_name }) => ({ name: display_name ?? "" })),
    },
  });
  // Starts at the same moment as `times.started_at`, so the transcript's heading bears the date of
  // the call.
  const transcript = media.keep("transcript.md", "text/markdown", callTranscript(endedAt - CALL_MS, SAID));
  club.say(VESK, "You got through eight chapters, and agreed on one thing: **more of the dog**.", {
    attachments: [notes, transcript],
    call_summary: { ...times, transcript_id: transcript.id },
  });

  club.skipTo(5 * DAY);
  club.say(jonas, "I wrote us a theme", { attachments: [media.keep("theme.wav", "audio/wav", THEME)] });
  club.say(priya, "And I mended the bell", { attachments: [media.keep("bell.wav", "audio/wav", BELL)] });
}
