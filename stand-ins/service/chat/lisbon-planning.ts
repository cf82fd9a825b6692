/*
 * Plays the conversation in which the group plans its trip, in three stretches: the scene's
 * starting point, two days ago and one day ago. Most lines go through the scene, which gives back
 * the message, and that message is then what replies, reactions and the deletion refer to. The
 * order of the calls is thus the order of the conversation, and a message has to be said before
 * anything can answer it. Notices and the deletion go to the message actions directly.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "./chat-state";
import { LINK_SITE } from "./invitation-actions";
import type { Media } from "./media";
import { deleteMessage, pastedText, postMessage, replyTo, textBlocks } from "./message-actions";
import { landscape } from "./pictures";
import type { MessageRecord } from "./records";
import { DAY, type Scene, VESK } from "./scene";

type Needs = Readonly<
  { state: ChatState; media: Media } & Record<"robin" | "maya" | "theo" | "ines", Account>
>;

/**
 * A Markdown table, whose empty line after the introduction sets it apart from the paragraph. The
 * costs file further down repeats its figures, so change both together.
 */
const COSTS = `What it comes to, for each of us:

| What | Each | Paid by |
| --- | ---: | --- |
| Flights | €148 | Maya |
| Three nights | €165 | Theo |
| Trams and ferries | €20 | Nobody yet |`;

const DAY_NOTES = `Start early, before the hills get warm, and walk down rather than up wherever you can.
The trams are full by ten, so take the first one or none at all.
Lunch is late and long. Ask for the dish of the day, and leave room for a custard tart.
Every viewpoint has a kiosk, and the last hour of light is worth the stairs.`;

/** The group's first days. Between them they hold every kind of row that a conversation draws. */
export function addLisbonPlanning(lisbon: Scene, { state, media, robin, maya, theo, ines }: Needs): void {
  // Spreads the scene's next moment into the fields, because a message without created_at is
  // stamped with the clock's present time and would seem newer than the talk that follows it.
  const notice = (by: Account, what: MessageRecord["notice"]) =>
    postMessage(state, lisbon.thread, { role: "system", user_id: by.id, notice: what, ...lisbon.later() });
  const photo = (name: string, hue: number, width?: number, height?: number) =>
    media.keepDrawing(`${name}.svg`, landscape(hue, width, height));

  notice(ines, { kind: "joined", user: state.person(ines.id) });
  notice(maya, { kind: "renamed" });
  notice(maya, { kind: "theme_changed", theme: lisbon.thread.appearance });
  // Opens a branch: replies to this message, and replies to those replies, carry its id as their
  // branch.
  const question = lisbon.say(maya, "So it’s really happening. @ines, where would you take us first?");
  lisbon.say(ines, "Down to the river, and then wherever it smells of sardines", replyTo(question));
  lisbon.say(theo, "I’ll follow my nose", replyTo(question));
  const sunset = lisbon.say(maya, "And I’ll follow the sun", {
    ...replyTo(question),
    attachments: [photo("sunset", 35, 900, 700)],
  });
  // Quotes the sunset message but stays in the branch of the first question, since replyTo hands
  // on the target's branch id when there is one.
  lisbon.say(robin, "It goes into the river every evening", replyTo(sunset));
  lisbon.say(ines, "So do my cousins, and they always come back", replyTo(question));
  const river = lisbon.say(ines, "", {
    attachments: [photo("river", 40), photo("ferry", 200, 800, 1200), photo("bridge", 330, 1000, 1000)],
  });
  lisbon.react(river, "😍", maya, theo);
  lisbon.react(river, "🔥", robin);
  // The river message is itself no reply, so this one starts a second branch under the river's own
  // id.
  lisbon.say(robin, "Is that the ferry we’d take?", replyTo(river));
  lisbon.say(theo, "🎉🎉🎉");

  lisbon.skipTo(2 * DAY);
  lisbon.say(theo, "My sister’s pictures from last spring", {
    attachments: [10, 90, 170, 250, 310].map((hue, index) => photo(`spring-${index + 1}`, hue)),
  });
  lisbon.say(theo, "Don’t queue for the lift. The lane behind it leads to the same view.", {
    forwarded: true,
  });
  // Days count from 0, so the headings run from "Walk 1" to "Walk 16". The text is far longer than
  // the 200 characters that pastedText keeps as a preview, which end within the first walk.
  const notes = Array.from({ length: 16 }, (_, day) => `Walk ${day + 1}\n${DAY_NOTES}`).join("\n\n");
  lisbon.say(theo, "", {
    blocks: [pastedText(notes), ...textBlocks("And her notes, all of them")],
  });
  const guide = "https://example.com/lisbon/viewpoints";
  // The text is nothing but the address, so unlike the links of the past outings this preview has
  // no remaining text.
  lisbon.say(maya, guide, {
    link_previews: [
      {
        url: guide,
        title: "Nine viewpoints, and how to reach them",
        description: "From the castle walls to the quiet end of the river.",
        image: photo("viewpoints", 60, 1200, 630),
        placement: "only",
      },
    ],
  });
  // Said and deleted by the same person, since deleteMessage refuses anybody but the author. What
  // stays in the thread is an emptied message with a deletion time.
  deleteMessage(state, lisbon.thread, maya, lisbon.say(maya, "Wrong chat, sorry").id);
  lisbon.say(ines, `For your bags: ${LINK_SITE}/try/packing-list`);

  lisbon.skipTo(DAY);
  const costs = lisbon.say(robin, COSTS, { edited_at: lisbon.later().created_at });
  lisbon.react(costs, "👍", maya, theo, ines);
  // The last row ends in a comma: its third field is empty, as nobody has paid for the trams yet.
  const sheet = "What,Each,Paid by\nFlights,148,Maya\nThree nights,165,Theo\nTrams and ferries,20,\n";
  lisbon.say(robin, "The same as a file", {
    attachments: [media.keep("costs.csv", "text/csv", Buffer.from(sheet))],
  });
  const weather = lisbon.say(maya, "@vesk will it rain?");
  // Shared by the tool_use block and its tool_result, which is how the result is matched to the
  // call.
  const id = state.newId();
  const labels = { label: "Searched the web", loading_label: "Searching the web" };
  lisbon.say(VESK, "", {
    ...replyTo(weather),
    blocks: [
      { type: "tool_use", id, name: "web_search", kind: "web", display: "card", ...labels, input: {} },
      { type: "tool_result", tool_use_id: id, phase: "succeeded", summary: "Found 2 forecasts" },
      { type: "text", text: "Hardly: **19 °C and sun**, with one shower on Sunday morning." },
    ],
  });
}
