import type { IncomingHttpHeaders } from "node:http";
import { type AccountSide, addAccountSide } from "./account/account-side";
import { type Accounts, createAccounts } from "./accounts";
import type { CallCommands } from "./calls/call-commands";
import type { MediaGate } from "./calls/media-gate";
import { addChatSide } from "./chat/chat-side";
import type { ChatCommands } from "./chat/commands";
import { type Clock, stoppableClock } from "./clock";
import { addDevices, type Devices } from "./device/devices";
import { createEventStream, type Disturbance, type EventStream, type PushEvent } from "./event-stream";
import { createFaults, type Fault, type Faults } from "./faults";
import { addGifService } from "./gifs/gif-service";
import { createMoods, type Moods } from "./moods";
import {
  createRoutes,
  refuse,
  ServiceFile,
  ServiceRedirect,
  ServiceRefusal,
  type ServiceRequest,
  ServiceStream,
} from "./routes";
import { addUpdateFeed, type UpdateFeed } from "./updates/update-feed";

/** What a test holds of the service, however it is reached. */
export type ServiceControls = AccountSide &
  Readonly<{
    /** Every request that arrived, oldest first. */
    requests: readonly ServiceRequest[];
    faults: Faults;
    moods: Moods;
    accounts: Accounts;
    events: EventStream;
    chat: ChatCommands;
    calls: CallCommands;
    devices: Devices;
    updates: UpdateFeed;
    /** How long each request is on its way from now on. Events still come at once. */
    setAnswerTime(ms: number): void;
    /** While offline, every connection fails: the API's, the stream's and the identity service's. */
    setOffline(isOffline: boolean): void;
  }>;

/**
 * A request as its carrier hands it over, with the body still in raw bytes.
 */
type Arrival = Readonly<{ method: string; url: URL; headers: IncomingHttpHeaders; bytes: Buffer }>;
export type Answer = Readonly<{
  status: number;
  headers?: Readonly<Record<string, string>>;
  body?: ServiceFile | ServiceStream;
}>;

export type ServiceCore = Readonly<{
  controls: ServiceControls;
  /** Where calls connect their media. */
  media: MediaGate;
  /** Nothing means that the connection breaks instead. */
  answer(arrival: Arrival): Promise<Answer | undefined>;
  stop(): void;
}>;

const STREAM_HEADERS = { "content-type": "text/event-stream", "cache-control": "no-store" };

/** Where requests come from: at the service's own address, and at the one that leads to its routes at `APP_HOST_PATH`. */
export type ServiceAddresses = Readonly<{ address: string; appHost: string }>;

/** The service apart from how requests reach it: its state, its routes and the faults on the way. */
export function createServiceCore(givenClock: Clock, addresses: ServiceAddresses): ServiceCore {
  // Everything below gets this clock instead of the given one, so that `stop` reaches their timers
  // with one call.
  const clock = stoppableClock(givenClock);
  const requests: ServiceRequest[] = [];
  const faults = createFaults();
  const accounts = createAccounts({ now: clock.now });
  const moods = createMoods(clock);
  // The variable is text, so "0" counts as set and gives seed 0.
  if (process.env.SERVICE_SEED) moods.set(Number(process.env.SERVICE_SEED));
  const routes = createRoutes();
  // The order matters from here on: devices need the event stream, and the chat side needs the
  // devices as well as the passkeys and vault of the account side.
  const events = createEventStream({ routes, accounts, clock, moods });
  const accountSide = addAccountSide({ routes, accounts, now: clock.now, tell: events.tell });
  const devices = addDevices({ routes, accounts, clock, events });
  const { chat, calls } = addChatSide({
    routes,
    accounts,
    clock,
    tell: events.tell,
    isOnline: events.isHeard,
    devices,
    passkeys: accountSide.passkeys,
    vault: accountSide.vault,
    ...addresses,
  });
  addGifService(routes);
  const updates = addUpdateFeed(routes);
  // Runs on the service's clock, so whoever drives that clock also decides when a delayed answer
  // comes.
  const wait = (ms: number) => new Promise<void>((resolve) => clock.after(ms, resolve));
  let answerMs = 0;
  addControls();

  return {
    media: calls.media,
    controls: {
      ...{ requests, faults, moods, accounts, events, chat, calls: calls.commands, devices, updates },
      ...accountSide,
      setAnswerTime(ms) {
        answerMs = ms;
      },
      setOffline,
    },
    async answer({ method, url, headers, bytes }) {
      const path = url.pathname.slice(1);
      const route = routes.find(method, path);
      const parameters = route?.parameters ?? {};
      const request = {
        method,
        path,
        parameters,
        query: url.searchParams,
        headers,
        body: readBody(bytes, headers),
      };
      // The controls stay out of the recorded requests and aren't slowed by the answer time.
      // Others are recorded before any wait or fault, so a request that gets lost is listed too.
      if (!path.startsWith("stand-in/")) {
        requests.push(request);
        if (answerMs) await wait(answerMs);
      }

      const fault = faults.take(method, path) ?? {};
      if (fault.delayMs) await wait(fault.delayMs);
      // The handler hasn't run, so nothing has changed. When the answer is lost, below, the
      // handler has done its work and only the client doesn't hear of it.
      if (fault.lose === "request") return undefined;
      const answer = await answerWith(() => {
        // A refusal that was set up takes the handler's place, even where no route exists. `{
        // status: 503, error_code: "busy" }` answers 503 with `{"error_code":"busy"}` as its body.
        if (fault.refuse) {
          const { status, ...envelope } = fault.refuse;
          throw new ServiceRefusal(status, envelope);
        }
        // Thrown inside `answerWith`, which makes it an ordinary 404 answer.
        if (!route) refuse(404, "not_found");
        return moods.answer(request, route.handler);
      });
      if (fault.answerDelayMs) await wait(fault.answerDelayMs);
      return fault.lose === "answer" ? undefined : answer;
    },
    stop() {
      events.cut();
      calls.media.close();
      clock.stop();
    },
  };

  // Going offline also cuts the event streams that are already open. Coming back only lifts the
  // block and reopens none of them.
  function setOffline(isOffline: boolean): void {
    faults.setOffline(isOffline);
    calls.media.setOffline(isOffline);
    if (isOffline) events.cut();
  }

  /** What a person who tries the client by hand can make the service do. */
  function addControls(): void {
    routes.on("GET stand-in/ready", () => ({ service: "vesk-stand-in" }));
    routes.on("POST stand-in/faults", ({ body }) => {
      // `route` says which requests the fault is for; the other fields are the fault itself.
      const { route, ...fault } = body as Fault & { route: string };
      faults.next(route, fault);
    });
    routes.on("POST stand-in/events", ({ body }) => events.publish(body as PushEvent));
    routes.on("POST stand-in/disturb", ({ body }) => events.disturb(body as Disturbance));
    routes.on("POST stand-in/moods", ({ body }) => moods.set((body as { seed?: number }).seed));
    routes.on("POST stand-in/cut", () => events.cut());
    routes.on("POST stand-in/offline", () => setOffline(true));
    routes.on("POST stand-in/online", () => setOffline(false));
  }
}

/**
 * No bytes give undefined, a JSON content type gives the parsed value, and anything else stays a
 * Buffer, such as an upload.
 */
function readBody(bytes: Buffer, headers: IncomingHttpHeaders): unknown {
  if (bytes.length === 0) return undefined;
  return headers["content-type"]?.includes("json") ? JSON.parse(bytes.toString("utf8")) : bytes;
}

async function answerWith(handle: () => unknown): Promise<Answer> {
  try {
    const handled = handle();
    // Written out in the same turn, before another request can change the records that it names.
    const value = handled instanceof Promise ? await handled : handled;
    // For handlers that return nothing, as several controls do. Null isn't caught here: it goes
    // out as the JSON text `null` with status 200.
    if (value === undefined) return { status: 204 };
    if (value instanceof ServiceRedirect) return { status: 302, headers: { location: value.address } };
    if (value instanceof ServiceStream) return { status: 200, headers: STREAM_HEADERS, body: value };
    return fileAnswer(200, value instanceof ServiceFile ? value : json(value));
  } catch (error) {
    // Only refusals become answers. Any other error rejects the promise of `answer`, and the
    // caller has to deal with it.
    if (!(error instanceof ServiceRefusal)) throw error;
    return fileAnswer(error.status, json(error.envelope));
  }
}

/**
 * The file's own headers come last, so they can replace the content type.
 */
function fileAnswer(status: number, body: ServiceFile): Answer {
  return { status, headers: { "content-type": body.contentType, ...body.headers }, body };
}

function json(value: unknown): ServiceFile {
  return new ServiceFile("application/json", JSON.stringify(value));
}
