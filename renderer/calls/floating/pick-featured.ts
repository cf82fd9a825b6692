import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";

/** Whom the floating card shows large: their screen if there is one, else their camera. */
export type Featured = Readonly<{ person: CallParticipant; screen: CallParticipant["screen"] }>;

export type FeaturedMemory = Readonly<{
  /** The ids of the shared screens, the latest last. */
  screens: readonly string[];
  /** The ids of those who could be featured, the earliest first. */
  cameras: readonly string[];
  /** The id of whoever is featured because they spoke. */
  speaker: string | undefined;
}>;

export const NOBODY_FEATURED: FeaturedMemory = { screens: [], cameras: [], speaker: undefined };

type Pick = Readonly<{
  featured: Featured | undefined;
  /** The given one while nothing changed. */
  memory: FeaturedMemory;
  /** When somebody may take over just by speaking on. */
  lookAgainAt: number | undefined;
}>;

/** A cough or a “yes” leaves the picture where it is. */
const SPEAKS_UP_MS = 1000;

export function pickFeatured(
  participants: readonly CallParticipant[],
  memory: FeaturedMemory,
  now: number,
): Pick {
  const sharers = participants.filter(sharesScreen);
  const candidates = participants.filter(showsCamera);
  const remembered = candidates.find(({ id }) => id === memory.speaker);
  const contenders = candidates
    .filter((person) => person !== remembered && eligibleAt(person) <= now)
    .sort((a, b) => eligibleAt(a) - eligibleAt(b));
  const speaker =
    remembered && (remembered.isSpeaking || contenders.length === 0) ? remembered : contenders[0];

  const next: FeaturedMemory = {
    screens: merge(
      memory.screens,
      sharers.flatMap(({ screen }) => screen?.id ?? []),
    ),
    cameras: merge(
      memory.cameras,
      candidates.map(({ id }) => id),
    ),
    speaker: speaker?.id,
  };
  const sharer = sharers.find(({ screen }) => screen?.id === next.screens.at(-1));
  const person = sharer ?? speaker ?? candidates.find(({ id }) => id === next.cameras[0]);
  const later = candidates.filter((each) => each !== speaker).map(eligibleAt);
  const lookAgainAt = Math.min(...later.filter((time) => time > now));

  return {
    featured: person && { person, screen: sharer?.screen },
    memory: areSame(memory, next) ? memory : next,
    lookAgainAt: Number.isFinite(lookAgainAt) ? lookAgainAt : undefined,
  };
}

/** Whether there is anybody to feature. */
export function hasPicture(participants: readonly CallParticipant[]): boolean {
  return participants.some((person) => sharesScreen(person) || showsCamera(person));
}

function sharesScreen({ isLocal, isAssistant, screen }: CallParticipant): boolean {
  return !isLocal && !isAssistant && screen !== undefined;
}

/** The person's own face from another device would keep the others out. */
function showsCamera({ isLocal, isOtherDevice, isAssistant, video }: CallParticipant): boolean {
  return !isLocal && !isOtherDevice && !isAssistant && video !== undefined;
}

/** Never, while they are silent. */
function eligibleAt({ isSpeaking, talk }: CallParticipant): number {
  return isSpeaking && talk.speakingSince !== undefined
    ? talk.speakingSince + SPEAKS_UP_MS
    : Number.POSITIVE_INFINITY;
}

function merge(remembered: readonly string[], present: readonly string[]): readonly string[] {
  return [
    ...remembered.filter((id) => present.includes(id)),
    ...present.filter((id) => !remembered.includes(id)),
  ];
}

function areSame(a: FeaturedMemory, b: FeaturedMemory): boolean {
  return a.speaker === b.speaker && areSameItems(a.screens, b.screens) && areSameItems(a.cameras, b.cameras);
}
