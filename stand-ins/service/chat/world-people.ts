/*
 * Fills the ready account's address book and creates the accounts of the people around it.
 * Contacts and accounts are tied together by nothing but the phone number: addPerson builds one
 * from the person's number, and an entry in the address book belongs to whoever has the same. The
 * returned object gives each account under a short key for building the conversations.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "./chat-state";
import type { Media } from "./media";
import type { People } from "./people";
import { type Looks, portrait } from "./pictures";

type Needs = Readonly<{ state: ChatState; media: Media; people: People }>;

/**
 * Looked up by username, not by the key in the returned object, hence elif_demir. Anyone without
 * an entry gets null as description.
 */
const PERSONAS: Readonly<Record<string, string>> = {
  maya: "Maya restores old maps, bakes on Sundays and is always a little early. She’d rather be written to than called.",
  elif_demir: "Elif paints signs for cafés.",
};

/** The people around the ready account, and whom it has in its address book. */
export function addWorldPeople({ state, media, people }: Needs) {
  // Of the people created below, only maya and noor have their phone numbers here, under names
  // that differ from their display names. A change to the numbers passed to addPerson would break
  // that link.
  people.addContacts(state.accounts.ready, [
    { display_name: "Maya O.", phone_number: "+15550100101", note: "allotment" },
    { display_name: "Noor from climbing", phone_number: "+15550100107" },
    { display_name: "Ben Ellery", phone_number: "+15550100201", note: "brother" },
    { display_name: "Camille Laurent", phone_number: "+33639981234" },
    { display_name: "Dr. Amara Osei", phone_number: "+15550100202", note: "dentist" },
    { display_name: "Grandma Rose", phone_number: "+15550100203" },
    { display_name: "Oliver Hughes", phone_number: "+447700900123", note: "landlord" },
    // Saved without a name.
    { display_name: "+447700900456", phone_number: "+447700900456" },
  ]);

  return {
    maya: addPerson(1, "maya", "Maya Okafor", { hue: 28, skin: "#8a5a3c", hair: "#2b1d19", cut: "curls" }),
    theo: addPerson(2, "theo", "Theo Lindqvist"),
    ines: addPerson(3, "ines", "Inês Carvalho", { hue: 345, skin: "#e2ad88", hair: "#5a3324", cut: "long" }),
    jonas: addPerson(4, "jonas", "Jonas Weber", { hue: 205, skin: "#f1c7a8", hair: "#b9813f", cut: "short" }),
    priya: addPerson(5, "priya", "Priya Raman", { hue: 155, skin: "#b97d55", hair: "#231c20", cut: "bun" }),
    samir: addPerson(6, "samir", "Samir Haddad"),
    noor: addPerson(7, "noor", "Noor Bakker"),
    /** In no list of the ready account: only whoever types the username finds her. */
    elif: addPerson(8, "elif_demir", "Elif Demir", {
      hue: 265,
      skin: "#e8b894",
      hair: "#3a2620",
      cut: "long",
    }),
  };

  // The number ends both the id and the phone number, so it must be a single digit that nobody
  // else has. Without looks no portrait is drawn and the avatar stays null.
  function addPerson(number: number, username: string, display_name: string, looks?: Looks): Account {
    return state.accounts.add({
      id: `64a00000000000000000010${number}`,
      username,
      display_name,
      avatar_url: looks ? media.keepDrawing(`${username}.svg`, portrait(looks)).url : null,
      description: PERSONAS[username] ?? null,
      phone_number: `+1555010010${number}`,
    });
  }
}
