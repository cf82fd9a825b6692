/*
 * Works out who is in a made-up call at a given second, from the settings alone. `sceneAt` replays
 * the speakers' cues into a fresh talk ledger, then builds each person from their place in the
 * list, and adds the assistant if there is one. Asking for an earlier or a later second therefore
 * needs no calls in between. Only the videos outlast a call: they are kept by place, and the
 * elements that show them are tracked, so that `haveCamerasBegun` can tell whether all of them
 * have a frame.
 */
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant, CallPlace, TalkRecord } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { createTalkLedger, type TalkLedger } from "@/renderer/calls/records/talk-ledger";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { createMovingVideo } from "@/renderer/calls/testing/moving-video";
import type { Cue, SceneSettings } from "./scene-settings";

type Scene = Pick<GroupCallState, "participants" | "silenced">;

/**
 * The participant and the `silenced` set must use the same id, or the silence would fall on
 * nobody.
 */
const ASSISTANT = "vesk";
const REACTIONS = ["🎉", "👏", "❤️", "😂", "👍"];

/** Who takes part, so many seconds into a scene that began at `beganAt`, in epoch milliseconds. */
export function sceneAt(settings: SceneSettings, seconds: number, beganAt: number): Scene {
  const { people, assistant } = settings;
  const ledger = listenUntil(settings, seconds, beganAt);
  const participants = Array.from({ length: people }, (_, place) =>
    personAt(settings, place, seconds, ledger),
  );
  return {
    participants:
      assistant === "none"
        ? participants
        : [
            ...participants,
            sampleParticipant({
              id: ASSISTANT,
              name: "Vesk",
              isAssistant: true,
              isSpeaking: assistant === "speaking" || assistant === "silenced",
              isWorking: assistant === "working",
            }),
          ],
    silenced: new Set(assistant === "silenced" ? [ASSISTANT] : []),
  };
}

/** When somebody of the scene begins or ends something. */
export function changesOf({ speakers, hands, reactions }: SceneSettings): number[] {
  // The moments come unsorted and may repeat: a speaker from 2 to 5 and a hand from 5 to 8 give 2,
  // 5, 5, 8.
  return [...speakers, ...hands, ...reactions].flatMap(({ from, until }) => [from, until]);
}

function personAt(
  settings: SceneSettings,
  place: number,
  seconds: number,
  ledger: TalkLedger,
): CallParticipant {
  const { speakers, hands, reactions, faces, hasPlaces } = settings;
  // Places past the end of `PEOPLE` fall back to an empty entry, so place 24 becomes `Guest 25`
  // with no city.
  const [name = `Guest ${place + 1}`, latitude, longitude, city] = PEOPLE[place] ?? [];
  const reaction = cueOf(reactions, place, seconds);
  // Mixed faces go round by place: 0 has a picture, 1 initials, 2 a video, 3 a picture again.
  // Initials need no field of their own; they are what is left without the other two.
  const look = faces === "mixed" ? (["pictures", "initials", "video"] as const)[place % 3] : faces;
  // The test is for undefined, since 0 is a valid latitude and longitude.
  const where: CallPlace | undefined =
    latitude === undefined || longitude === undefined || city === undefined
      ? undefined
      : { latitude, longitude, city };
  // Every fourth person is muted, from place 3 on, but not during their own speaking cue. The
  // reaction's id is built from the place and the cue's start, so it stays the same throughout one
  // cue and differs for the next. It never expires by itself: it goes when the cue is over and a
  // later `sceneAt` leaves it out.
  return sampleParticipant({
    id: `person-${place}`,
    userId: `user-${place}`,
    name,
    isLocal: place === 0,
    isMuted: place % 4 === 3 && !cueOf(speakers, place, seconds),
    isSpeaking: cueOf(speakers, place, seconds) !== undefined,
    isHandRaised: cueOf(hands, place, seconds) !== undefined,
    talk: talkOf(settings, place, ledger),
    ...(reaction && {
      reaction: {
        id: `reaction-${place}-${reaction.from}`,
        emoji: REACTIONS[place % REACTIONS.length] as string,
        expiresAt: Number.POSITIVE_INFINITY,
      },
    }),
    ...(look === "pictures" && { avatarUrl: portraitOf(place) }),
    ...(look === "video" && { video: videoOf(place) }),
    ...(hasPlaces && where && { place: where }),
  });
}

function cueOf(cues: readonly Cue[], place: number, seconds: number): Cue | undefined {
  // The start belongs to a cue and the end doesn't, so one from 2 to 5 holds at 2 but no longer at
  // 5. Cues that follow each other directly don't overlap. If two of the same place do, the first
  // in the list counts.
  return cues.find((cue) => cue.place === place && cue.from <= seconds && seconds < cue.until);
}

/** Whoever begins to speak after somebody else answers them, as in a call. */
function listenUntil({ people, speakers }: SceneSettings, seconds: number, beganAt: number): TalkLedger {
  const ledger = createTalkLedger();
  const moments = new Set(speakers.flatMap(({ from, until }) => [from, until]));
  // Nothing changes between the cues' edges, so hearing everybody at each edge is enough. With
  // place 0 speaking from 1 to 4 and place 1 from 4 to 6, the edges are 1, 4 and 6, and at 4 the
  // one has stopped as the other begins. The sort needs its comparison, because the default one
  // would put 10 before 2.
  for (const moment of [...moments].filter((at) => at <= seconds).sort((a, b) => a - b)) {
    const heard = Array.from({ length: people }, (_, place) => ({
      id: `person-${place}`,
      isSpeaking: cueOf(speakers, place, moment) !== undefined,
    }));
    ledger.hear(heard, beganAt + moment * 1000);
  }
  return ledger;
}

/** Before the scene some have talked much and some little, and neighbours have answered each other. */
function talkOf({ people, talkedMinutes }: SceneSettings, place: number, ledger: TalkLedger): TalkRecord {
  // The shares for places 0 to 4 are 1, 3, 5, 2 and 4, and then they repeat.
  const share = (at: number) => 1 + ((at * 7) % 5);
  const all = Array.from({ length: people }, (_, at) => share(at)).reduce((sum, part) => sum + part, 0);
  // With five people and 3 minutes talked, place 2 has 5 of 15 shares: 60 of the 180 seconds, or
  // 60,000 ms, and 15 answers.
  const answers = Math.round(talkedMinutes * share(place));
  const talk = ledger.of(`person-${place}`);
  // The answers are added to a copy, so the ledger's own map stays as it was.
  const answered = new Map(talk.answered);
  for (const other of [place + 1, place + 3]) {
    // Places don't wrap round: among five people, place 2 has answers for place 3 but none for 5,
    // and place 4 has none at all. Zero answers leave no entry.
    if (answers === 0 || other >= people) continue;
    const id = `person-${other}`;
    answered.set(id, (answered.get(id) ?? 0) + answers);
  }
  return { ...talk, spokenMs: talk.spokenMs + ((talkedMinutes * 60 * share(place)) / all) * 1000, answered };
}

/** A face that shows which way is up. */
function portraitOf(place: number): string {
  const hue = (place * 47) % 360;
  const skin = ["#f0c8a4", "#8a5a3c", "#d9a273", "#5d3a28", "#f3d6bd"][place % 5];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 100" width="480" height="400">
    <rect width="120" height="100" fill="hsl(${hue} 45% 68%)"/><path d="M24 100q4-30 36-30t36 30Z" fill="hsl(${hue + 150} 40% 38%)"/>
    <path d="M52 60h16v18q-8 7-16 0Z" fill="${skin}"/><ellipse cx="60" cy="46" rx="18" ry="22" fill="${skin}"/>
    <path d="M40 46q-2-28 20-28t20 28q-5-16-20-16T40 46Z" fill="hsl(${hue % 50} 35% 18%)"/>
    <path d="M52 45h3M65 45h3M54 56q6 5 12 0" stroke="#2a1a14" stroke-width="2.4" stroke-linecap="round" fill="none"/></svg>`;
  // The drawing has to be encoded, because the `#` of its colours would otherwise end the data
  // address.
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
}

/**
 * `sceneAt` runs again for each moment, and the same place must get the same video object, not a
 * new moving picture each time.
 */
const videos = new Map<number, CallVideo>();
/**
 * Holds just the elements attached now. One that stayed after its detaching could keep
 * `haveCamerasBegun` false for good.
 */
const shownBy = new Set<HTMLVideoElement>();

function videoOf(place: number): CallVideo {
  const known = videos.get(place);
  if (known) return known;
  const moving = createMovingVideo({ hue: (place * 47) % 360 });
  const video: CallVideo = {
    ...moving,
    // Wraps the video's own method to keep `shownBy` up to date; the arguments and the detaching
    // are passed through.
    attachDrawn(element, ...rest) {
      shownBy.add(element);
      const detach = moving.attachDrawn(element, ...rest);
      return () => {
        shownBy.delete(element);
        detach();
      };
    },
  };
  videos.set(place, video);
  return video;
}

/** Whether every camera that a room shows has sent a picture. */
export const haveCamerasBegun = () =>
  [...shownBy].every(({ readyState }) => readyState >= HTMLMediaElement.HAVE_CURRENT_DATA);

/** Two are close together, and of some nobody knows where they are. */
const PEOPLE: readonly (readonly [name: string, latitude?: number, longitude?: number, city?: string])[] = [
  ["Robin Hale", 52.52, 13.4, "Berlin"],
  ["Maya Okafor", 38.72, -9.14, "Lisbon"],
  ["Jonas Lindqvist", 38.8, -9.38, "Sintra"],
  ["Priya Raman", 12.97, 77.59, "Bengaluru"],
  ["Tomás Ferreira"],
  ["Elif Demir", 41.01, 28.98, "Istanbul"],
  ["Noah Weber", 40.71, -74.01, "New York"],
  ["Aiko Tanaka", 35.68, 139.69, "Tokyo"],
  ["Samuel Mensah", 5.6, -0.19, "Accra"],
  ["Ines Carvalho", -23.55, -46.63, "São Paulo"],
  ["Leo Marchetti", 45.46, 9.19, "Milan"],
  ["Hana Kim", 37.57, 126.98, "Seoul"],
  ["Omar Haddad"],
  ["Grace Thompson", -33.87, 151.21, "Sydney"],
  ["Mateo Rojas", 19.43, -99.13, "Mexico City"],
  ["Freya Nielsen", 55.68, 12.57, "Copenhagen"],
  ["Kofi Boateng", 37.77, -122.42, "San Francisco"],
  ["Lena Novak", 50.08, 14.44, "Prague"],
  ["Amara Diallo", 14.72, -17.47, "Dakar"],
  ["Viktor Petrov"],
  ["Wren", 64.15, -21.94, "Reykjavík"],
  ["Salma Benali", 33.57, -7.59, "Casablanca"],
  ["Bartholomew Featherstonehaugh", 51.51, -0.13, "London"],
  ["Nia Wanjiru", -1.29, 36.82, "Nairobi"],
];
