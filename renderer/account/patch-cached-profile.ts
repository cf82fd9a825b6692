/*
 * Rewrites the cached answers in which a person can appear. Each kind of answer has its own shape,
 * so each gets its own patchQueries call that finds the people in it, and all of them share
 * renewed to swap the profile fields. The callbacks build new objects and leave the cached ones
 * unmodified. A new kind of answer that holds people needs a call here too, or it keeps the old
 * name.
 */
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import type { InvitationPreview, ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import type { SearchPage } from "@/renderer/chat/model/search";
import type { PeopleDirectory, PeopleSuggestions } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import {
  chatQueryKeys,
  invitationQueryKeys,
  peopleQueryKeys,
  workspaceQueryKeys,
} from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

/** Gives a person their new name and picture in every cached answer that shows them. */
export async function patchCachedProfile(queryClient: QueryClient, person: Person): Promise<void> {
  // An undefined field overwrites as well: a person who comes without a displayName loses the one
  // that was cached, so the caller must pass the whole profile, not just what changed.
  const { id, username, displayName, avatarUrl } = person;
  // Keeps what a list adds to a person: for the id ann, an entry with the role admin gets the new
  // name and picture and stays admin. An entry with another id is returned as the same object.
  const renewed = <Entry extends Person>(entry: Entry): Entry =>
    entry.id === id ? { ...entry, username, displayName, avatarUrl } : entry;

  // No patch needs the result of another, so they run side by side. If one fails, the whole
  // promise rejects, but what the others have written stays.
  await Promise.all([
    patchQueries<ThreadMembers>(queryClient, chatQueryKeys.members(), (answer) => ({
      ...answer,
      members: answer.members.map(renewed),
      pendingInvitations: answer.pendingInvitations?.map((invitation) =>
        invitation.recipient ? { ...invitation, recipient: renewed(invitation.recipient) } : invitation,
      ),
    })),
    patchQueries<readonly ThreadInvitation[]>(queryClient, invitationQueryKeys.received(), (invitations) =>
      invitations.map((invitation) => ({ ...invitation, inviter: renewed(invitation.inviter) })),
    ),
    patchQueries<InvitationPreview>(queryClient, invitationQueryKeys.preview(), (preview) => ({
      ...preview,
      inviter: renewed(preview.inviter),
      members: preview.members.map(renewed),
    })),
    patchQueries<PeopleDirectory>(queryClient, peopleQueryKeys.lists(), (people) => ({
      ...people,
      users: people.users.map(renewed),
      suggested: people.suggested.map((entry) => ("id" in entry ? renewed(entry) : entry)),
    })),
    patchQueries<PeopleSuggestions>(queryClient, peopleQueryKeys.suggestions(), (suggestions) => ({
      ...suggestions,
      users: suggestions.users.map(renewed),
    })),
    patchQueries<Person | null>(queryClient, peopleQueryKeys.usernameMatches(), (found) =>
      found ? renewed(found) : null,
    ),
    patchQueries<readonly Workspace[]>(queryClient, workspaceQueryKeys.list(), (workspaces) =>
      workspaces.map((workspace) => ({ ...workspace, members: workspace.members.map(renewed) })),
    ),
    patchQueries<InfiniteData<SearchPage>>(queryClient, chatQueryKeys.messageSearch(), (search) => ({
      ...search,
      pages: search.pages.map((page) => ({
        ...page,
        hits: page.hits.map((hit) => (hit.author ? { ...hit, author: renewed(hit.author) } : hit)),
      })),
    })),
  ]);
}
