import { createContext, type ReactNode, use, useEffect, useMemo, useRef } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import type { NavStackHost } from "@/renderer/design/composites/dialogs/nav-stack-model";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import type { Person } from "@/renderer/platform/people/person";

/** How the start of a conversation, or an invitation, ended for whoever asked for it. */
export type CreationOutcome = "sent" | "rejected" | "cancelled";
/** Of those who were invited together, with a text on who can't be when that is everybody. */
export type InvitationOutcome = CreationOutcome | Readonly<{ refusal: string }>;

/** Where a flow's pages show, and what ends it early. */
export type InvitationFlow = Readonly<{ stack?: NavStackHost; signal?: AbortSignal }>;

/** The thread that people are invited into. */
export type InviteTarget = InvitationFlow &
  Readonly<{
    threadId: string;
    workspaceId?: string;
    isGroup: boolean;
    memberIds: ReadonlySet<string>;
    /** Where another chat may be on screen. */
    title?: string;
    /** For an invitation into the thread's call. Absent for one into the thread. */
    call?: CallInvitationMode;
  }>;

/**
 * Two people's call goes on in a new group with the others, and a group's in the group itself. A call without a chat is
 * joined by its link.
 */
type CallInvitationMode = "new" | "continue" | "link";

/** The ways to begin a call. Each is there only while it can be done. */
export type NewCallStarts = Readonly<{
  vesk?: () => void;
  people?: () => void;
  /** Copies the link to a call for later. */
  link?: () => void;
}>;

/** The ways to start conversations and to bring people in, which the window offers to all of its screens. */
export type Invitations = Readonly<{
  /** The text invitations that belong to a new group, shown on that group's page. */
  delivery?: Readonly<{ threadId: string; view: ReactNode }>;
  /** With a thread, the group starts in that thread's workspace. */
  openNewGroup(people: readonly Person[], flow?: InvitationFlow, thread?: Pick<Thread, "workspaceId">): void;
  openInvitePeople(target: InviteTarget): void;
  /** Rejects when nobody can be invited into the thread. */
  openThreadInvitation(threadId: string): Promise<void>;
  /** The same for the thread's call. */
  openCallInvitation(threadId: string, flow: InvitationFlow): Promise<void>;
  openPerson(person: Person, firstDmFlowId?: string): Promise<CreationOutcome>;
  inviteContact(
    contact: PeopleContact,
    requestId: string,
    firstDmFlowId?: string,
  ): Promise<InvitationOutcome>;
  newCall: NewCallStarts;
}>;

export const InvitationsContext = createContext<Invitations | undefined>(undefined);

/**
 * What the window offers, with pages that land where this screen's own do. A screen has one flow at a time, and it
 * ends with the screen, or when `key` changes.
 */
export function useInvitations(key?: string): Invitations {
  const invitations = use(InvitationsContext);
  if (!invitations) throw new Error("Invitations are provided by the workspace.");
  const stack = use(NavStackContext);
  const running = useRef<AbortController>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another key is another subject, whose flow is new
  useEffect(() => () => running.current?.abort(), [key]);

  return useMemo(() => {
    const startFlow = (flow: InvitationFlow = {}): InvitationFlow => {
      running.current?.abort();
      running.current = new AbortController();
      const { signal } = running.current;
      return {
        stack: flow.stack ?? stack,
        signal: flow.signal ? AbortSignal.any([signal, flow.signal]) : signal,
      };
    };
    return {
      ...invitations,
      openNewGroup: (people, flow, thread) => invitations.openNewGroup(people, startFlow(flow), thread),
      openInvitePeople: (target) => invitations.openInvitePeople({ ...target, ...startFlow(target) }),
    };
  }, [invitations, stack]);
}

export function InvitationDeliveryView({ threadId }: Readonly<{ threadId: string }>) {
  const delivery = use(InvitationsContext)?.delivery;
  return delivery?.threadId === threadId ? delivery.view : null;
}
