/*
 * Builds everything that the ready account finds at the start: people, conversations, a poll,
 * documents, invitations and what it has allowed the assistant in some threads. The people come
 * first, since each conversation is opened with their accounts. A scene is then written from its
 * oldest message to its newest, with longer pasts and details added by helpers. Access settings
 * follow once their threads exist, then other accounts, links and little apps. In the end only ids
 * are returned, by which tests and commands refer to the records.
 */
import type { AppRecords } from "@/stand-ins/service/apps/app-records";
import { addLittleApps } from "@/stand-ins/service/apps/little-apps";
import { gifBlock } from "@/stand-ins/service/gifs/gif-service";
import { addLinksToTry } from "@/stand-ins/service/workspaces/links-to-try";
import { saveAccess } from "./access-routes";
import { LONG_ANSWER } from "./assistant-replies";
import { addBookClubPast } from "./book-club-past";
import type { ChatState } from "./chat-state";
import type { Documents } from "./documents";
import { addInvitation } from "./invitation-actions";
import { addLisbonDetails } from "./lisbon-details";
import { addLisbonPast } from "./lisbon-past";
import { addLisbonPlanning } from "./lisbon-planning";
import type { Media } from "./media";
import { replyTo, textBlocks } from "./message-actions";
import { addOtherAccounts } from "./other-accounts";
import type { People } from "./people";
import { books, landscape, loaf } from "./pictures";
import type { Polls } from "./polls";
import type { ThreadRecord } from "./records";
import { DAY, HOUR, openScene, VESK } from "./scene";
import { addWorldPeople } from "./world-people";

/** The ids of the people and threads that the ready account starts with. They are the same in every run. */
export type World = ReturnType<typeof addWorld>;

type Needs = Readonly<{
  state: ChatState;
  media: Media;
  documents: Documents;
  polls: Polls;
  people: People;
  apps: AppRecords;
}>;

export function addWorld({ state, media, documents, polls, people, apps }: Needs) {
  // Fixes the state as first argument, so that each scene below names only its people, its thread
  // and its time.
  const scene = openScene.bind(undefined, state);
  const robin = state.accounts.ready;
  const everybody = addWorldPeople({ state, media, people });
  // Elif is left out because no conversation here includes her. She still goes to the links and
  // into the returned ids through everybody.
  const { maya, theo, ines, jonas, priya, samir, noor } = everybody;

  const main = scene([robin], { kind: "main_agent" }, DAY + 2 * HOUR);
  main.say(
    VESK,
    "Hello Robin. I can plan with you, look things up and keep track of what you’d rather not hold in your head.",
  );
  main.say(robin, "My weeks keep running away from me. Can you plan a calmer one?");
  main.say(VESK, LONG_ANSWER);
  main.say(robin, "Yes please, Tuesday and Thursday");
  main.say(VESK, "Done: both mornings are yours from 9 to 12. I’ll check in on Friday to hear how it went.");
  // The figures get smaller as a scene goes on, here from a day and two hours to five hours and
  // then to 25. A new step has to fit between its neighbours.
  main.skipTo(5 * HOUR);
  // The text argument is empty because the blocks carry the sentence, followed by the card about
  // Noor.
  main.say(VESK, "", {
    blocks: [
      ...textBlocks("Noor has joined from your link. She climbs on Tuesdays, as you do."),
      {
        type: "referral_chat_action",
        referral_id: noor.id,
        display_name: noor.display_name,
        avatar_url: noor.avatar_url,
        state: "available",
      },
    ],
  });
  main.skipTo(25);
  main.say(robin, "What should I pack for Lisbon?");
  main.say(
    VESK,
    "Mild days and cool evenings, so think in layers:\n\n- **Shoes with grip**, for the cobbles\n- A light rain jacket\n- One warm jumper for the river at night",
  );
  main.read(robin);
  // Put straight into the thread's list, as no message creates it. It takes up the promise about
  // Friday made above.
  main.thread.commitments.push({
    id: state.newId(),
    revision: 1,
    state: "reminder",
    text: "Check in on Friday about the calmer week",
  });

  const lisbon = scene(
    [robin, maya, theo, ines],
    {
      kind: "group",
      title: "Lisbon weekend",
      main_color: "#e8825a",
      cover_image_url: media.keepDrawing("lisbon.svg", landscape(20)).url,
      appearance: { hue: "coral", finish: "glossy" },
    },
    150 * DAY,
    { is_pinned: true },
  );
  // The older past is written before the skip to three days, and the planning after it, so that
  // the messages stay in order. Both helpers write into this same scene.
  addLisbonPast(lisbon, { media, robin, maya, theo });
  lisbon.skipTo(3 * DAY);
  addLisbonPlanning(lisbon, { state, media, robin, maya, theo, ines });
  lisbon.skipTo(5 * HOUR);
  lisbon.say(maya, "Flights are booked. We land on Friday at 14:20 ✈️");
  // Kept in a variable, because the reactions and the reply below need the message itself.
  const flat = lisbon.say(
    theo,
    "I found a flat in Alfama with a roof terrace. Four beds, far too many stairs",
  );
  lisbon.react(flat, "😍", robin, maya);
  lisbon.say(robin, "Take it before somebody else does", replyTo(flat));
  const view = lisbon.say(ines, "The view from my aunt’s street last night", {
    attachments: [media.keepDrawing("alfama.svg", landscape(20))],
  });
  lisbon.react(view, "❤️", robin, theo);
  lisbon.say(robin, "@vesk what fits into Saturday?");
  lisbon.say(
    VESK,
    "An easy day, mostly downhill:\n\n1. **Morning:** the flea market at Santa Clara\n2. **Lunch:** the ferry to Cacilhas, for fish by the water\n3. **Evening:** sunset at Senhora do Monte",
  );
  // Placed before the last two messages, so that what Maya and Ines say next comes after the point
  // up to which Robin and Theo have read.
  lisbon.read(robin, theo);
  lisbon.skipTo(12);
  lisbon.say(maya, "That’s the whole day sorted");
  lisbon.say(ines, "@robin shall I book dinner for eight o’clock?");
  addLisbonDetails(lisbon.thread, { state, robin, maya, theo, ines, samir });

  const withMaya = scene([robin, maya], { kind: "direct" }, DAY + 4 * HOUR, { is_pinned: true });
  withMaya.say(maya, "Did you ever finish that book I lent you?");
  withMaya.say(robin, "Forty pages to go. Don’t tell me anything");
  withMaya.skipTo(55);
  // say returns the message that it wrote, which goes directly to react.
  withMaya.react(withMaya.say(robin, "Finished. That ending!"), "😂", maya);
  withMaya.say(maya, "I knew it. Coffee tomorrow, so we can talk about it?");

  const withTheo = scene([robin, theo], { kind: "direct" }, 3 * HOUR);
  // Used in the text and again in the preview, which must name the same address. The preview's
  // remaining_text is the message without it.
  const route = "https://example.com/routes/river-loop";
  withTheo.say(theo, `Sunday’s run, if you’re up for it: ${route}`, {
    link_previews: [
      {
        url: route,
        title: "River loop, 8.4 km",
        description: "Flat, shaded and quiet before nine.",
        placement: "below",
        remaining_text: "Sunday’s run, if you’re up for it:",
      },
    ],
  });
  withTheo.say(robin, "I’m in. Eight at the bridge?");
  withTheo.read(theo);

  const sourdough = scene(
    [robin],
    {
      kind: "private",
      title: "Sourdough",
      main_color: "#c9a35b",
      cover_image_url: media.keepDrawing("sourdough.svg", loaf()).url,
    },
    DAY + 7 * HOUR,
  );
  sourdough.say(robin, "My loaves come out flat. Give me a checklist for the next one");
  // Kept as a document and attached to the answer, so the message has only the advice and not the
  // list.
  const checklist =
    "For one loaf, started the evening before.\n\n- [x] Feed the starter\n- [ ] Mix, then rest for an hour\n- [ ] Fold four times\n- [ ] Proof overnight in the fridge\n- [ ] Bake at 240 °C with the lid on";
  sourdough.say(
    VESK,
    "Flat usually means *overproofed*. Try this, and shape it an hour earlier than last time.",
    { attachments: [documents.keep("Weekend loaf", checklist, { tags: ["Baking"] })] },
  );
  sourdough.read(robin);

  const bookClub = scene(
    [priya, robin, jonas, maya],
    {
      kind: "group",
      title: "Book club",
      main_color: "#7c6bd6",
      cover_image_url: media.keepDrawing("book-club.svg", books()).url,
      appearance: { hue: "violet", finish: "flat" },
    },
    8 * DAY,
    { is_muted: true },
  );
  // Writes the earlier months into the scene first, and the skip to two days then leads on to the
  // present round.
  addBookClubPast(bookClub, { state, media, documents, maya, jonas, priya });
  bookClub.skipTo(2 * DAY);
  bookClub.say(priya, "Something shorter next month, please");
  bookClub.read(robin);
  // The poll takes its time from the scene through later(), which places it between Priya's wish
  // and the answer from Jonas. It also comes after Robin's read, so Robin hasn't seen it yet.
  const poll = polls.open(
    bookClub.thread,
    priya,
    "When shall we meet?",
    ["Tuesday", "Thursday", "Sunday"],
    bookClub.later(),
  );
  // Both votes go to the second of the three choices, Thursday, which is also the day that Jonas
  // names in the next message. If the choices are reordered, votes and message have to follow.
  polls.vote(poll, priya, ["option-2"]);
  polls.vote(poll, jonas, ["option-2"]);
  bookClub.say(jonas, "Thursday, and I’ll bring the cake");

  // Has no title, unlike the other groups here, so it shows how a group without one looks.
  const lunch = scene([jonas, robin, priya], { kind: "group" }, 3 * DAY);
  lunch.say(jonas, "The noodle place has reopened. Lunch?");
  lunch.say(robin, "Give me ten minutes");
  lunch.say(robin, "", { blocks: [gifBlock("on-my-way")] });
  lunch.say(priya, "Saving you both a seat");
  lunch.read(robin, jonas);

  const taxes = scene([robin], { kind: "private", title: "Tax return", main_color: "#5b9aa0" }, 6 * DAY);
  taxes.say(VESK, "I can look up what the tax office already knows, if you let me in.");
  // A message with neither text nor blocks, only the request to fill in. It lists the names of the
  // fields and none of their values.
  taxes.say(robin, "", {
    blocks: [],
    wallet_fill: {
      kind: "fill",
      label: "Tax office",
      handle: "tax-office",
      fields: ["username", "password"],
    },
  });
  taxes.say(robin, "What do I still need for my return?");
  taxes.say(
    VESK,
    "Only two things: the **interest statement** from your bank, and the receipt for your desk.",
  );
  taxes.read(robin);

  // Archived for the ready account from the start, so this thread provides the case of a
  // conversation that has been put away.
  const move = scene(
    [robin, theo, jonas],
    { kind: "group", title: "Moving day", main_color: "#6f9f5b" },
    40 * DAY,
    { is_archived: true },
  );
  move.say(theo, "The van is here");
  move.say(robin, "Thank you both. Pizza is on me");

  const withSamir = scene([samir, robin], { kind: "direct" }, 7 * HOUR);
  withSamir.say(samir, "Hi Robin, we met at Priya’s talk. I’d love to hear more about your garden project.");
  // Marks the chat as pending in Robin's membership alone. threadView passes the flag on, so Robin
  // sees a request where Samir sees an ordinary direct chat.
  state.memberOf(withSamir.thread, robin).is_pending = true;

  // Robin isn't among the people who open this scene. The invitation from Noor below is the link
  // to it.
  const climbing = scene(
    [noor, samir],
    { kind: "group", title: "Tuesday climbing", main_color: "#4f8fd9" },
    4 * DAY,
  );
  climbing.say(noor, "New routes on the north wall this week");
  addInvitation(state, climbing.thread, noor, robin);

  // Gives the access object that the membership itself holds, so changes to it take effect in the
  // thread. The lunch thread relies on this: its permissions are assigned directly, not through
  // saveAccess, to keep their older form, with memory as a yes or no where the others have
  // memory_mode.
  const access = (thread: ThreadRecord) => state.memberOf(thread, robin).access;
  saveAccess(access(lisbon.thread), {
    mode: "personalized",
    permissions: {
      memory_mode: "public",
      location: true,
      devices: ["contacts", "photos"],
      // Of a client that doesn't exist yet.
      journal: { entries: "titles" },
    },
  });
  // A second mode beside the personalized one of the Lisbon thread. This one also names mail and
  // calendar.
  saveAccess(access(bookClub.thread), {
    mode: "full",
    permissions: { memory_mode: "public", location: true, gmail: true, calendar: true },
  });
  // From before there were modes of memory.
  access(lunch.thread).permissions = { memory: true, persona: true, location: false };

  // Has to run before the links are added, because they need the account that it returns.
  const dana = addOtherAccounts(state, { priya, jonas });
  const links = addLinksToTry(state, { dana, ...everybody });
  const littleApps = addLittleApps(state, apps);

  // The type World is derived from this object, so a name added here is at once known to its
  // users. The same name can occur in two groups: people.maya is the person, threads.maya the
  // direct chat with her.
  return {
    people: mapIds({ robin, ...everybody }),
    threads: mapIds({
      main,
      lisbon,
      maya: withMaya,
      theo: withTheo,
      sourdough,
      bookClub,
      lunch,
      taxes,
      move,
      samir: withSamir,
      climbing,
      links: links.thread,
      apps: littleApps.thread,
    }),
    apps: mapIds(littleApps.apps),
    workspaces: mapIds(links.workspaces),
  };
}

/**
 * Turns { main: { id: "a" } } into { main: "a" }. The type parameter keeps the names, so a
 * misspelt one is caught by the compiler. Object.fromEntries gives any here, which means that the
 * result is described by the declared return type and not checked against it.
 */
function mapIds<Name extends string>(named: Record<Name, { id: string }>): Readonly<Record<Name, string>> {
  const entries = Object.entries<{ id: string }>(named).map(([name, { id }]) => [name, id]);
  return Object.fromEntries(entries);
}
