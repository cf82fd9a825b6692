/**
 * Tells the message history of this Mac as fixed stories, each with its people, its transport and
 * its lines. Times are built from the hour and day constants and count back from now, so the
 * stories stay equally recent whenever they are read. The same strings name people in a chat and
 * as senders of its lines. One chat isn't written out line by line but made from a string of chess
 * moves.
 */
export type Transport = "iMessage" | "RCS" | "SMS";

/** How many minutes ago, who (nobody is the person themselves), what, and the files with it. */
type Line = readonly [minutes: number, from: string | null, text: string, ...files: string[]];

export type ChatStory = Readonly<{
  /** Only groups have one. */
  name?: string;
  /**
   * Everybody but the person themselves. Each sender in the lines is either one of these or null.
   */
  people: readonly string[];
  transport: Transport;
  /**
   * Fits the lines at the end that came from others: Maya's 2 are her picture and her audio
   * message.
   */
  unread?: number;
  /**
   * Oldest first, so the minutes go down from one line to the next.
   */
  lines: readonly Line[];
  /** What comes back when the person writes. Services don't answer. */
  answer?: string;
}>;

const HOUR = 60;
/**
 * In minutes as well: 2 * DAY - 4 is 2876, which is four minutes after a line at 2 * DAY.
 */
const DAY = 24 * HOUR;
const ME = null;
/**
 * The address book writes the same number with spaces, as +1 555 010 0101, so the two only match
 * once the spaces are gone.
 */
const MAYA = "+15550100101";
const THEO = "+15550100102";
const INES = "+15550100103";
const JONAS = "+15550100104";
const PRIYA = "+15550100105";
const BEN = "+15550100201";
const DENTIST = "+15550100202";
const ROSE = "+15550100203";
const OLIVER = "+447700900123";
/**
 * A chat can go by an email address too. Camille's card has this one beside her phone number.
 */
const CAMILLE = "camille@atelier.example";
const FERRIES = "48273";
/**
 * On no card of the address book, so no name can be found for it there.
 */
const STRANGER = "+447700900456";

/**
 * One message for each move. Even indexes are White's and come from the person, odd ones are
 * Theo's. The moves lie 47 minutes apart: the first is 12960 minutes ago, the second 12913, and
 * the last of the 54 is Theo's at 10469. The space that ends the first half keeps a4 and Nbd4
 * apart.
 */
const OPENING =
  "e4 c5 Nf3 d6 d4 cxd4 Nxd4 Nf6 Nc3 a6 Be3 e5 Nb3 Be6 f3 Be7 Qd2 O-O O-O-O Nbd7 g4 b5 g5 b4 Ne2 Ne8 f4 a5 f5 a4 " +
  "Nbd4 exd4 Nxd4 b3 Kb1 bxc2+ Nxc2 Bb3 axb3 axb3 Na3 Ne5 h4 Ra5 Qc3 Qa8 Bg2 Nc7 Qxc7 Qxe4+ Bxe4 Rxa3 bxa3 Nc4";

/** What this Mac’s Messages holds. */
export const CHATS: readonly ChatStory[] = [
  {
    people: [MAYA],
    transport: "iMessage",
    unread: 2,
    answer: "Perfect. I’ll bring the seeds",
    lines: [
      [2 * DAY, MAYA, "The allotment gate is fixed. The new key hangs behind the blue pot"],
      [2 * DAY - 4, ME, "You’re the best. Saturday at ten?"],
      [2 * DAY - 9, MAYA, "Ten. Bring gloves, the nettles are back"],
      [3 * HOUR, ME, "How do the beans look?"],
      [14, MAYA, "See for yourself", "IMG_2041.heif"],
      [12, MAYA, "", "Audio Message.caf"],
    ],
  },
  {
    name: "Allotment",
    people: [MAYA, JONAS, PRIYA],
    transport: "iMessage",
    unread: 3,
    answer: "Count me in",
    lines: [
      [5 * DAY, PRIYA, "Who has the long ladder?"],
      [5 * DAY - 20, JONAS, "It’s in my hallway. It has been in my hallway since June"],
      [HOUR, MAYA, "Work day on Saturday, ten o’clock"],
      [HOUR - 6, PRIYA, "I can do ten to one"],
      [HOUR - 15, JONAS, "Me too, with ladder"],
    ],
  },
  {
    people: [BEN],
    transport: "iMessage",
    answer: "Ha. Call you later",
    lines: [
      [DAY + 40, BEN, "Did you book the train for Grandma’s birthday?"],
      [DAY + 31, ME, "The 9:12, two seats. You owe me 38"],
      [5 * HOUR, BEN, "Sent. What do we give her?"],
      [5 * HOUR - 3, ME, "The good binoculars. She wants to see who is at the feeder"],
    ],
  },
  {
    people: [FERRIES],
    transport: "SMS",
    unread: 1,
    lines: [
      [30 * DAY, FERRIES, "Northern Ferries: your crossing on Friday leaves 20 minutes later."],
      [7, FERRIES, "482913 is your Northern Ferries code.\n\n@ferries.example #482913"],
    ],
  },
  {
    people: [INES, JONAS],
    transport: "iMessage",
    answer: "Yes! I’ll tell my aunt",
    lines: [
      [6 * DAY, INES, "My aunt’s flat is free that weekend. Rua das Flores 12, third floor, no lift"],
      [6 * DAY - 2, JONAS, "TP 571 lands at 14:20, I checked"],
      [6 * DAY - 30, ME, "Then we can be at the river by five"],
    ],
  },
  {
    people: [THEO],
    transport: "RCS",
    answer: "Your move",
    lines: OPENING.split(" ").map(
      (move, index) => [9 * DAY - index * 47, index % 2 ? THEO : ME, move] as const,
    ),
  },
  {
    people: [ROSE],
    transport: "SMS",
    answer: "Lovely, dear. Grandma",
    lines: [
      [8 * DAY, ROSE, "A woodpecker today. Grandma"],
      [8 * DAY - 200, ME, "Send a picture!"],
      [8 * DAY - 260, ROSE, "It has left. Grandma"],
    ],
  },
  {
    people: [DENTIST],
    transport: "SMS",
    lines: [[10 * DAY, DENTIST, "Harbour Dental: your check-up is on the 14th at 08:30. Reply C to cancel."]],
  },
  {
    people: [OLIVER],
    transport: "SMS",
    answer: "Noted, thanks",
    lines: [
      [12 * DAY, ME, "The kitchen tap drips again"],
      [11 * DAY, OLIVER, "Plumber comes on Tuesday between 8 and 12"],
    ],
  },
  {
    people: [CAMILLE],
    transport: "iMessage",
    answer: "Merci !",
    lines: [[20 * DAY, CAMILLE, "The frames are ready. Open until seven", "Frames.jpeg"]],
  },
  {
    name: "Ellerys",
    people: [BEN, ROSE],
    transport: "iMessage",
    answer: "❤️",
    lines: [[25 * DAY, BEN, "Sunday lunch at mine, one o’clock"]],
  },
  {
    people: [PRIYA],
    transport: "iMessage",
    answer: "On my way",
    lines: [[40 * DAY, ME, "Happy birthday! The bell is still broken, I knocked"]],
  },
  {
    people: [STRANGER],
    transport: "SMS",
    lines: [[60 * DAY, STRANGER, "Your parcel waits. Open the form to pay the fee", "Parcel.html"]],
  },
];
