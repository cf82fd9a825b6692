import type { NativeIntent, NativeLink, NativeSendRequest } from "@/packages/desktop-contract/native";

type IntentOf<Kind extends NativeIntent["kind"]> = Extract<NativeIntent, { kind: Kind }>;
type OpeningIntent = IntentOf<"open-thread" | "open-group-link" | "open-link">;

/** What a link or a notification opens. */
export type IntentOpener = Readonly<{
  openThread(threadId: string, options?: Pick<IntentOf<"open-thread">, "messageId" | "notification">): void;
  openGroupLink(token: string, options?: Readonly<{ call?: boolean }>): void;
  openLink(link: NativeLink): void;
}>;

export type IntentRelay = IntentOpener &
  Readonly<{
    request(request: NativeSendRequest): void;
    markRead(threadId: string, messageId: string): void;
    /** Goes back to where a restart has interrupted the person, unless they ask for something else by then. */
    resumeThread(threadId: string): void;
    /** A page takes intents from now on, first those that waited. */
    attach(send: (intent: NativeIntent) => void): void;
    /** The page has ended. Answers the requests that it held, which no other page gets: it could send them again. */
    detach(): readonly string[];
    /** Answers all requests that the ended account had. */
    forgetAccount(): readonly string[];
    /** Whether a page held this request, which it has now answered. */
    settle(id: string): boolean;
  }>;

/** Holds what the system asks of the main page until a page is there to take it. */
export function createIntentRelay(): IntentRelay {
  let send: ((intent: NativeIntent) => void) | undefined;
  /** The latest wins: the person follows one link at a time. */
  let opening: OpeningIntent | undefined;
  let interrupted: OpeningIntent | undefined;
  let reads: IntentOf<"mark-read">[] = [];
  let waiting: NativeSendRequest[] = [];
  const delivered = new Set<string>();

  return {
    openThread: (threadId, options) => open({ kind: "open-thread", threadId, ...options }),
    openGroupLink: (token, { call } = {}) => open({ kind: "open-group-link", token, ...(call && { call }) }),
    openLink: (link) => open({ kind: "open-link", link }),
    request(request) {
      waiting.push(request);
      flush();
    },
    markRead(threadId, messageId) {
      reads.push({ kind: "mark-read", threadId, messageId });
      flush();
    },
    resumeThread(threadId) {
      interrupted = { kind: "open-thread", threadId };
      flush();
    },

    attach(sendToPage) {
      send = sendToPage;
      flush();
    },
    detach() {
      send = undefined;
      return takeDelivered();
    },
    forgetAccount() {
      const ids = [...takeDelivered(), ...waiting.map(({ id }) => id)];
      waiting = [];
      reads = [];
      interrupted = undefined;
      if (opening && belongsToAccount(opening)) opening = undefined;
      return ids;
    },
    settle: (id) => delivered.delete(id),
  };

  function open(intent: OpeningIntent): void {
    opening = intent;
    flush();
  }

  function flush(): void {
    if (!send) return;
    const next = opening ?? interrupted;
    if (next) send(next);
    opening = undefined;
    interrupted = undefined;
    for (const read of reads.splice(0)) send(read);
    for (const request of waiting.splice(0)) {
      delivered.add(request.id);
      send({ kind: "send", request });
    }
  }

  function takeDelivered(): string[] {
    const ids = [...delivered];
    delivered.clear();
    return ids;
  }
}

/** A link that somebody shared is for whoever signs in next as well. */
function belongsToAccount(intent: OpeningIntent): boolean {
  if (intent.kind === "open-thread") return intent.notification !== undefined;
  return intent.kind === "open-link" && intent.link.kind === "workspace";
}
