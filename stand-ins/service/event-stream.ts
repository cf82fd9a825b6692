import type { Account, Accounts } from "./accounts";
import type { Clock } from "./clock";
import type { Moods } from "./moods";
import { type Routes, ServiceStream, type StreamConnection } from "./routes";

export type PushEvent = Readonly<Record<string, unknown>>;

/** What goes wrong with the next events on their way to an account's open connections. */
export type Disturbance = Readonly<{
  /**
   * `repeat`: each comes twice under its id. `echo`: each comes again a moment later, under a new id. `drop`: they
   * don't come. `disorder`: they come last first.
   */
  kind: "repeat" | "echo" | "drop" | "disorder";
  /** How many events it hits; 2 for `disorder` when missing, else 1. */
  count?: number;
  /** Only events of this type. */
  type?: string;
}>;

export type EventStream = Readonly<{
  /** Sends an event down one account's stream. */
  tell(account: Pick<Account, "id">, event: PushEvent): void;
  /** Sends an event to every account. */
  publish(event: PushEvent): void;
  /** For the ready account unless another is named. */
  disturb(disturbance: Disturbance, account?: Pick<Account, "id">): void;
  /** Forgets the disturbances that haven't hit yet. */
  calm(): void;
  /** Breaks every open connection, as a lost network does. */
  cut(): void;
  readonly listeners: number;
  /** Whether a client of the account listens. */
  isHeard(account: Pick<Account, "id">): boolean;
  /** The installation that last opened the account's stream: a browser names none. */
  deviceOf(account: Pick<Account, "id">): string | undefined;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; clock: Clock; moods: Moods }>;

type SentEvent = Readonly<{ id: number; data: string }>;
type Waiting = Disturbance & { left: number; held: SentEvent[] };
type Feed = {
  kept: SentEvent[];
  open: Set<StreamConnection>;
  disturbances: Waiting[];
  deviceId?: string;
};

const KEEP_ALIVE_MS = 15_000;
/** A client that was away for more events than these reads everything anew. */
const KEPT_EVENTS = 10_000;
/** How late an echo is, and how long a disordered event waits for others to overtake it. */
const STRAGGLE_MS = 250;

/** One stream for each account, from the event after `Last-Event-ID` on. */
export function createEventStream({ routes, accounts, clock, moods }: Needs): EventStream {
  const feeds = new Map<string, Feed>();
  let lastId = 0;

  routes.on("GET api/v1/chat/events", (request) => {
    const feed = feedOf(accounts.signedIn(request));
    feed.deviceId = request.headers["x-device-id"]?.toString() ?? feed.deviceId;
    const seen = Number(request.headers["last-event-id"] ?? lastId);
    return new ServiceStream((connection) => {
      const missed = feed.kept.filter(({ id }) => id > seen);
      connection.write(`: welcome\n\n${missed.map(frame).join("")}`);
      feed.open.add(connection);
      let stopKeepingAlive = clock.after(KEEP_ALIVE_MS, function keepAlive() {
        connection.write(": still here\n\n");
        stopKeepingAlive = clock.after(KEEP_ALIVE_MS, keepAlive);
      });
      return () => {
        stopKeepingAlive();
        feed.open.delete(connection);
      };
    });
  });
  accounts.onRemoved((account) => cut(feedOf(account)));

  return {
    tell,
    publish(event) {
      const sent = { id: ++lastId, data: JSON.stringify(event) };
      for (const account of accounts.all()) send(feedOf(account), sent, event.type);
    },
    disturb(disturbance, account = accounts.ready) {
      const left = disturbance.count ?? (disturbance.kind === "disorder" ? 2 : 1);
      feedOf(account).disturbances.push({ ...disturbance, left, held: [] });
    },
    calm() {
      for (const feed of feeds.values()) feed.disturbances = [];
    },
    cut: () => feeds.forEach(cut),
    get listeners() {
      return [...feeds.values()].reduce((sum, { open }) => sum + open.size, 0);
    },
    isHeard: (account) => feedOf(account).open.size > 0,
    deviceOf: (account) => feedOf(account).deviceId,
  };

  function tell(account: Pick<Account, "id">, event: PushEvent): void {
    moods.tell(account.id, event, (told) =>
      send(feedOf(account), { id: ++lastId, data: JSON.stringify(told) }, told.type),
    );
  }

  function send(feed: Feed, event: SentEvent, type: unknown): void {
    feed.kept.push(event);
    if (feed.kept.length >= 2 * KEPT_EVENTS) feed.kept = feed.kept.slice(-KEPT_EVENTS);
    const disturbance = feed.disturbances.find((each) => each.type === undefined || each.type === type);
    if (disturbance) deliverDisturbed(feed, event, disturbance);
    else deliver(feed, [event]);
  }

  function deliverDisturbed(feed: Feed, event: SentEvent, disturbance: Waiting): void {
    disturbance.left -= 1;
    if (disturbance.left <= 0) feed.disturbances = feed.disturbances.filter((each) => each !== disturbance);
    switch (disturbance.kind) {
      case "drop":
        break;
      case "repeat":
        deliver(feed, [event, event]);
        break;
      case "echo":
        deliver(feed, [event]);
        clock.after(STRAGGLE_MS, () => deliver(feed, [{ id: ++lastId, data: event.data }]));
        break;
      case "disorder": {
        const release = () => deliver(feed, disturbance.held.splice(0));
        disturbance.held.unshift(event);
        if (disturbance.left <= 0) release();
        else if (disturbance.held.length === 1) clock.after(STRAGGLE_MS, release);
      }
    }
  }

  function feedOf({ id }: Pick<Account, "id">): Feed {
    const feed = feeds.get(id) ?? { kept: [], open: new Set(), disturbances: [] };
    feeds.set(id, feed);
    return feed;
  }
}

function deliver({ open }: Feed, events: readonly SentEvent[]): void {
  if (events.length === 0) return;
  for (const connection of open) connection.write(events.map(frame).join(""));
}

function cut({ open }: Feed): void {
  for (const connection of open) connection.destroy();
  open.clear();
}

function frame({ id, data }: SentEvent): string {
  return `id: ${id}\ndata: ${data}\n\n`;
}
