/*
 * Decides how the assistant answers a message that concerns cards. A message that is just a
 * request for cards posts specimens, or a list of what can be asked for; any other is offered to
 * the families' sides until one replies. The sides are made once, in addCards, since making them
 * also adds their routes and listeners. When a specimen is posted, its family's side sees each
 * tool use first, so that it can recognise later answers to the card.
 */
import type { Account } from "@/stand-ins/service/accounts";
import { addBrowserFormSide } from "@/stand-ins/service/browser-forms/browser-form-side";
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { postMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import { type MessageRecord, type ThreadRecord, textOf } from "@/stand-ins/service/chat/records";
import { addFillRequestSide } from "@/stand-ins/service/vault/fill-requests";
import { addActionRequests } from "./action-requests";
import { addAppBuildSide } from "./app-builds";
import { addCardPictures } from "./card-pictures";
import type { CardNeeds, CardSide } from "./card-side";
import { addDeviceAnswerSide } from "./device-answers";
import { addFlightSide } from "./flights";
import { addHotelSide } from "./hotels";
import { addMadeThreadSide } from "./made-threads";
import { addPhoneCallSide } from "./phone-calls";
import { addPollSide } from "./polls";
import { addRegistrationSide } from "./registrations";
import { addRestaurantSide } from "./restaurants";
import { SPECIMENS } from "./specimens";
import type { CardScene, CardSpecimen } from "./specimens/specimen";
import { specimenFields } from "./specimens/specimen-fields";
import { addWorkspaceEventSide } from "./workspace-events";

export type Cards = Readonly<{
  /** Where a message asks for specimens, or is about a card. */
  replyTo(message: MessageRecord, thread: ThreadRecord): readonly ReplyPart[] | undefined;
}>;

/** The assistant's cards: their specimens on request, and what becomes of them as people answer. */
export function addCards(needs: CardNeeds): Cards {
  const { state, address, routes } = needs;
  const sides = cardSides(needs);
  const picture = addCardPictures(routes, address);

  return {
    replyTo(message, thread) {
      const asker = state.accounts.byId(message.user_id ?? "");
      const request = /^\s*(?:@vesk\s+)?(cards|card\s+(\S+)\s*(.*?))\s*$/i.exec(textOf(message));
      if (!asker || !request) {
        // The order of the keys in cardSides decides who is asked first. An empty array counts as
        // a reply too; only undefined passes the message on.
        for (const side of Object.values(sides)) {
          const reply = side.replyTo?.(message, thread);
          if (reply) return reply;
        }
        return undefined;
      }
      const [, , family = "", name = ""] = request;
      // Both are lower-cased and then compared exactly, so the keys of families and specimens must
      // be in lower case to be found.
      return postSpecimens(thread, sceneFor(thread, asker), family.toLowerCase(), name.toLowerCase());
    },
  };

  /** Each in a message of its own, since some cards act only in the latest one. Without any, says what there is. */
  function postSpecimens(
    thread: ThreadRecord,
    scene: CardScene,
    family: string,
    name: string,
  ): readonly ReplyPart[] {
    const specimens = Object.entries(SPECIMENS[family]?.(scene) ?? {});
    const chosen = specimens.filter(([each]) => name === "" || each === name);
    // An unknown family leaves nothing chosen and lists every family. A known family with an
    // unknown name lists just its own states.
    if (chosen.length === 0) return [listOf(scene, family)];
    for (const [each, specimen] of chosen) postSpecimen(thread, scene, family, each, specimen);
    // The cards are already posted as messages, so there is nothing left to say. It mustn't be
    // undefined, which would mean that no request was recognised.
    return [];
  }

  function postSpecimen(
    thread: ThreadRecord,
    scene: CardScene,
    family: string,
    name: string,
    specimen: CardSpecimen,
  ): void {
    const { blocks, ...fields } = specimenFields(specimen, state.newId);
    for (const use of blocks.filter(({ type }) => type === "tool_use")) {
      const result = blocks.find(({ tool_use_id }) => tool_use_id === use.id);
      // Has to run before the message is posted: a side may still change the result, and must know
      // the card before anyone can act on it. The result is undefined where no block answers this
      // tool use.
      sides[family]?.onPost?.({ scene, thread, use, result });
    }
    const title = textBlocks(`${family} ${name}`);
    // A specimen without blocks must stay without them, so its title goes ahead in a message of
    // its own. Otherwise the title is the first block of the same message.
    if (blocks.length === 0) postMessage(state, thread, { blocks: title });
    postMessage(state, thread, { ...fields, blocks: blocks.length > 0 ? [...title, ...blocks] : [] });
  }

  function sceneFor(thread: ThreadRecord, asker: Account): CardScene {
    const person = ({ id, display_name, username }: Account) => ({ id, name: display_name ?? username });
    const others = [...thread.members.keys()].flatMap((id) => state.accounts.byId(id) ?? []);
    // Prefers another member of the thread, then any other account, and falls back to the asker
    // when there is nobody else.
    const other =
      others.find((each) => each !== asker) ?? state.accounts.all().find((each) => each !== asker) ?? asker;
    return {
      viewer: person(asker),
      other: person(other),
      threadId: thread.id,
      now: state.clock.now(),
      newId: state.newId,
      picture,
    };
  }
}

/** By the family of whose cards they are. */
function cardSides(needs: CardNeeds): Readonly<Record<string, CardSide>> {
  // Made once and shared by three families, since making it adds its routes. A call for each key
  // would add the same routes three times.
  const actionRequests = addActionRequests(needs);
  return {
    flights: addFlightSide(needs),
    hotels: addHotelSide(needs),
    "phone-call": addPhoneCallSide(needs),
    polls: addPollSide(needs),
    email: actionRequests,
    message: actionRequests,
    purchase: actionRequests,
    app: addAppBuildSide(needs),
    restaurants: addRestaurantSide(needs),
    connections: addRegistrationSide(needs),
    location: addDeviceAnswerSide(needs),
    threads: addMadeThreadSide(needs),
    workspaces: addWorkspaceEventSide(needs),
    "wallet-fill": addFillRequestSide(needs),
    "browser-form": addBrowserFormSide(needs),
  };
}

/** Of one family, or else of all. */
function listOf(scene: CardScene, asked: string): string {
  const one = SPECIMENS[asked];
  // The specimens of a family are made from a scene, so they are built here merely to read their
  // names.
  const lines = Object.entries(one ? { [asked]: one } : SPECIMENS).map(
    ([family, specimens]) => `- **${family}**: ${Object.keys(specimens(scene)).join(", ")}`,
  );
  return `Say “card” with a family, and with one of its states if you like:\n\n${lines.join("\n")}`;
}
