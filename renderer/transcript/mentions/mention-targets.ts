/*
 * Works out whom a message can mention, both for offering people and for drawing the mentions of a
 * message. The assistant comes from a constant and not from the members, and a member with its
 * username is left out wherever members are listed, so that it doesn't appear twice.
 */
import { createContext, use, useMemo } from "react";
import { AGENT_ID_PREFIX, type ThreadMember } from "@/renderer/chat/model/members";
import type { Mention } from "@/renderer/chat/model/message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";

export type MentionTarget = Mention & Readonly<{ isSelf: boolean }>;

/**
 * The username has to stay in lower case, because `isAssistant` compares it with a lowered one.
 */
const ASSISTANT_MEMBER: ThreadMember = {
  id: `${AGENT_ID_PREFIX}default`,
  username: "vesk",
  displayName: rendererCopy["chat.agent.name"],
};

/** Whom a message in a chat with these people can mention. */
export function mentionablePeople(members: Iterable<Person>, viewerId: string): Person[] {
  // The viewer isn't offered to themselves. The assistant comes first, and is there even when
  // `members` is empty.
  const others = [...members].filter(({ id, username }) => id !== viewerId && !isAssistant(username));
  return [ASSISTANT_MEMBER, ...others];
}

const ASSISTANT_MENTION: MentionTarget = {
  userId: ASSISTANT_MEMBER.id,
  username: ASSISTANT_MEMBER.username,
  isSelf: false,
};

/**
 * One array for every empty result, so that its identity doesn't change between renders.
 */
const NO_TARGETS: readonly MentionTarget[] = [];

/** The side of the bubble that draws a mention, and whom its message mentions. */
export const MentionContext = createContext<Readonly<{ sender: Sender; targets: readonly MentionTarget[] }>>({
  sender: "other",
  targets: NO_TARGETS,
});

/** Whom a message can mention. Until the service has resolved a send's mentions, that is every member. */
export function useMentionTargets(
  mentions: readonly Mention[] | "unresolved" | undefined,
): readonly MentionTarget[] {
  const people = use(ThreadPeopleContext);
  return useMemo(() => {
    // Undefined mentions mean that nobody is drawn as a target, unlike an empty list, to which the
    // assistant may still be added below.
    if (!people || !mentions) return NO_TARGETS;
    const targets = (mentions === "unresolved" ? mentionCandidates(people) : mentions).map((mention) => ({
      ...mention,
      isSelf: mention.userId === people.viewerId,
    }));
    // Neither the candidates nor this hook's `isSelf` step bring the assistant in, so it is added
    // last.
    return people.resolvesMentions ? [...targets, ASSISTANT_MENTION] : targets;
  }, [people, mentions]);
}

function mentionCandidates({ members, resolvesMentions }: ThreadPeople): Mention[] {
  // Where mentions aren't resolved, a send that still waits mentions nobody rather than every
  // member.
  if (!resolvesMentions) return [];
  return [...members.values()]
    .filter(({ username }) => !isAssistant(username))
    .map(({ id, username }) => ({ userId: id, username }));
}

function isAssistant(username: string): boolean {
  return username.toLowerCase() === ASSISTANT_MEMBER.username;
}
