import { keptRecord } from "./kept-record";
import { askPerson } from "./system-sheet";

/** "limited" reaches only the photos that the person chose. */
export type Access = "undetermined" | "allowed" | "denied" | "limited";

/** What the person can let the client use of a Mac, and what the system asks them. */
const SOURCES = {
  microphone: "would like to access the microphone",
  camera: "would like to access the camera",
  photos: "would like to access your photos",
  location: "would like to use your current location",
  contacts: "would like to access your contacts",
  reminders: "would like full access to your reminders",
  /** To control that application, as to control the one for messages. */
  notes: "wants access to control “Notes”",
  "sending-messages": "wants access to control “Messages”",
  desktop: "would like to access files in your Desktop folder",
  documents: "would like to access files in your Documents folder",
  downloads: "would like to access files in your Downloads folder",
  /** These two the person can only allow in the settings. Reading messages takes access to the full disk. */
  screen: undefined,
  messages: undefined,
} as const;
export type Source = keyof typeof SOURCES;

/** Most who try a call have seen these two questions often enough. */
const ALLOWED_AT_FIRST: readonly Source[] = ["microphone", "camera"];

/** Windows has no settings for the others. */
const SOURCE_NAMES = process.platform === "darwin" ? (Object.keys(SOURCES) as Source[]) : ALLOWED_AT_FIRST;
const settings = keptRecord("privacy");
/** The system asks once, however many wait for the answer. */
const questions = new Map<Source, Promise<unknown>>();

export const accessTo = (source: Source): Access =>
  (settings.read()[source] as Access | undefined) ?? accessAtFirst(source);

function accessAtFirst(source: Source): Access {
  if (ALLOWED_AT_FIRST.includes(source)) return "allowed";
  return SOURCES[source] ? "undetermined" : "denied";
}

/** Whoever needs a source has the person asked first. */
export async function requestAccess(source: Source): Promise<Access> {
  const question = SOURCES[source];
  if (question && accessTo(source) === "undetermined") {
    if (!questions.has(source)) questions.set(source, ask(source, question));
    await questions.get(source);
  }
  return accessTo(source);
}

/** The system lists for the screen only who has tried to record it, and refuses that until the person allows it. */
export const refuseScreen = () => privacy.setAccess("denied", "screen");

export const privacy = {
  access: () =>
    SOURCE_NAMES.filter((source) => source !== "screen" || source in settings.read()).map((source) => ({
      source,
      access: accessTo(source),
    })),
  /** What the person chooses in the system's settings. */
  setAccess: (access: Access, ...sources: Source[]) =>
    settings.set(Object.fromEntries(sources.map((source) => [source, access]))),
};

async function ask(source: Source, question: string): Promise<void> {
  const sheet = {
    title: `“Vesk” ${question}`,
    detail: "You can change this later in the system’s privacy settings.",
    confirm: "Allow",
    cancel: "Don’t Allow",
  };
  const answer = await askPerson(sheet, new AbortController().signal);
  questions.delete(source);
  // Meanwhile the person may have chosen in the settings.
  if (accessTo(source) === "undetermined") {
    privacy.setAccess(answer === "confirm" ? "allowed" : "denied", source);
  }
}
