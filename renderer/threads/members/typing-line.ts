/*
 * Turns those who are typing in a chat into one line of text, or none if nobody but the viewer is.
 * People come first, once each however often they are listed, then the agent. Only where no other
 * person types does the agent's latest activity take the whole line.
 */
import { shortDisplayName } from "@/renderer/chat/model/person-names";
import type { TypistActor } from "@/renderer/chat/model/turn";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

/** The service's words, in every language, for nothing more than the moving mark already says. */
const PLAIN_ACTIVITIES = ["Thinking", "Typing"];

/** What a chat's row says in place of its preview while somebody types. */
export function describeTypists(
  actors: readonly TypistActor[],
  members: readonly Person[],
  viewerId: string | undefined,
): string | undefined {
  const personIds = new Set(
    actors.flatMap((actor) => (actor.kind === "person" && actor.userId !== viewerId ? [actor.userId] : [])),
  );
  const activity = latestAgentActivity(actors);
  if (personIds.size === 0 && activity) return rendererCopy["threads.home.typing.agent"]({ activity });

  // An id that is not among the members gives undefined but keeps its place, so it still counts
  // towards the two or the many below.
  const names = [...personIds].map((id) => {
    const member = members.find((each) => each.id === id);
    return member && shortDisplayName(member, members);
  });
  if (actors.some(({ kind }) => kind === "vesk")) names.push(rendererCopy["chat.agent.name"]);

  // “Someone” is written as the first word.
  const [first, second] = names[1] ? names : names.toReversed();
  const someone = rendererCopy["chat.typing.someone"];
  if (names.length === 0) return undefined;
  if (names.length > 2) return rendererCopy["threads.home.typing.many"];
  // With Ann and then an unknown person, names is ["Ann", undefined] and was reversed above, so
  // the first falls back to “someone” and the second is Ann.
  if (names.length === 2)
    return rendererCopy["threads.home.typing.two"]({ first: first || someone, second: second || someone });
  return first
    ? rendererCopy["threads.home.typing.one"]({ name: first })
    : rendererCopy["threads.home.typing.someone"];
}

/**
 * The latest is the last in the order of the actors, and an empty activity counts as none.
 */
export function latestAgentActivity(actors: readonly TypistActor[]): string | undefined {
  return actors.flatMap((actor) => (actor.kind === "vesk" && actor.activity ? [actor.activity] : [])).at(-1);
}

export function shownAgentActivity(label: string | undefined): string | undefined {
  return label && !PLAIN_ACTIVITIES.includes(label) ? label : undefined;
}
