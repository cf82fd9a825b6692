/*
 * Plays the system's address book. The functions of `contacts` answer in JSON text that names the
 * access, so without permission the client gets an empty list and no error. addCard stores a card
 * and then tells the observers, who have to read again because the event carries nothing. findCard
 * and portraitOf work whatever the access is.
 */
import { EventEmitter } from "node:events";
import { keptState } from "@/stand-ins/desktop/kept-record";
import { accessTo, requestAccess } from "@/stand-ins/desktop/privacy";
import { ADDRESS_BOOK, type Card } from "@/stand-ins/desktop/world/address-book";
import { portrait } from "@/stand-ins/service/chat/pictures";
import { pictureOf } from "./pictures";

const THUMBNAIL_SIDE = 120;

/**
 * Starts from a copy, because addCard pushes into this array and ADDRESS_BOOK has to stay as it
 * is.
 */
const book = keptState("address-book", () => [...ADDRESS_BOOK]);
const changes = new EventEmitter();

/** What the client's own module reads of the address book. */
export const contacts = {
  async contactsAccess(ask: boolean): Promise<string> {
    return JSON.stringify({ access: ask ? await requestAccess("contacts") : accessTo("contacts") });
  },
  contactsRead(): string {
    // Leaves out `looks`, from which only the portrait is drawn.
    const cards = visibleCards().map(({ looks, ...card }) => card);
    return JSON.stringify({ access: accessTo("contacts"), contacts: cards, truncated: false });
  },
  async contactsPhotos(): Promise<string> {
    const photos = visibleCards().map(async (card) => {
      const thumbnail = await portraitOf(card, THUMBNAIL_SIDE);
      // A list of one or none, so that flat() drops the cards without a picture.
      return thumbnail ? [{ phones: card.phones, thumbnail: thumbnail.toString("base64") }] : [];
    });
    return JSON.stringify({ access: accessTo("contacts"), photos: (await Promise.all(photos)).flat() });
  },
  observeContacts(listener: () => void) {
    changes.on("change", listener);
    return () => void changes.off("change", listener);
  },
};

/** The person writes a new card. */
export function addCard(card: Card): void {
  book.read().push(card);
  book.save();
  changes.emit("change");
}

/** However a card writes the number. */
export const findCard = (handle: string) =>
  book
    .read()
    .find(({ phones, emails }) => [...phones, ...emails].some((each) => plain(each) === plain(handle)));

/**
 * A missing part is filtered out first, so it leaves no stray space.
 */
export const fullName = ({ given_name, family_name }: Card) =>
  [given_name, family_name].filter(Boolean).join(" ");

/**
 * Takes undefined too, so the result of findCard can be passed on unchecked.
 */
export const portraitOf = async (card: Card | undefined, side: number) =>
  card?.looks ? pictureOf(portrait(card.looks), side) : undefined;

const visibleCards = () => (accessTo("contacts") === "allowed" ? book.read() : []);

/**
 * Makes spellings comparable: "+31 (30) 12-34" and "+31301234" both become "+31301234", and mail
 * addresses just lose their capitals. No country code is added, so "030 1234" remains a different
 * number.
 */
const plain = (handle: string) =>
  handle.includes("@") ? handle.toLowerCase() : handle.replace(/[^\d+]/g, "");
