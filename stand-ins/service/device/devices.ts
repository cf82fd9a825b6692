import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { Clock } from "@/stand-ins/service/clock";
import type { EventStream } from "@/stand-ins/service/event-stream";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

export type DeviceAnswer = Readonly<{
  status: "ok" | "cancelled";
  result: Readonly<Record<string, unknown>>;
}>;

/** What the assistant asks of a person's computer. It travels without the last three. */
type DeviceCallRecord = {
  readonly call_id: string;
  readonly device_id: string;
  readonly thread_id: string;
  readonly kind: string;
  readonly request: Readonly<Record<string, unknown>>;
  readonly expires_at: string;
  answer: DeviceAnswer | null;
  /** How often it was answered, which the service takes once. */
  answers: number;
  readonly account_id: string;
};

/** What an account's computer last said of itself, by the last part of the path. */
export type DeviceReports = Partial<
  Record<"desktop" | "reminders" | "contacts" | "discovery" | "location" | "mac_messages" | "mcp", unknown>
>;

/** An entry of a computer's address book, as it goes out to find people by. */
type SharedContact = Readonly<{ name: string | null; phones: readonly string[] }>;

type CardAnswer = Readonly<{ account: Account; thread_id: string; tool_call_id: string }>;

type NewDeviceCall = Readonly<{
  kind: string;
  request: object;
  thread_id?: string;
  /** Until it expires. */
  seconds?: number;
  /** Another than the one that the account uses. */
  device_id?: string;
}>;

export type Devices = Readonly<{
  /** Oldest first. */
  calls: readonly DeviceCallRecord[];
  /** By account id. */
  reports: ReadonlyMap<string, DeviceReports>;
  /** Whom the account's computer lets it find people by. */
  sharedContacts(account: Account): readonly SharedContact[];
  /** The account uses a computer that can be asked. */
  isReachable(account: Account): boolean;
  /** Resolves with the answer, or with nothing when the call expires. The ready account's unless another is named. */
  call(call: NewDeviceCall, account?: Account): Promise<DeviceAnswer | undefined>;
  /** Sends a call again, as a service does that isn't sure of the first time. */
  repeat(callId: string): void;
  /** How long the assistant waits for an answer. */
  /** Hears of what a computer has shared because a card asked for it. */
  onCardAnswered(listener: (answer: CardAnswer) => void): void;
  setPatience(seconds: number): void;
  setTakesContacts(takesContacts: boolean): void;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; clock: Clock; events: EventStream }>;

/** In bytes of JSON. */
const LARGEST_ANSWER = 256 * 1024;

/** The service's side of what a person's computer lends the assistant. */
export function addDevices({ routes, accounts, clock, events }: Needs): Devices {
  const calls: DeviceCallRecord[] = [];
  const reports = new Map<string, DeviceReports>();
  const waiting = new Map<string, (answer: DeviceAnswer) => void>();
  const cardListeners: ((answer: CardAnswer) => void)[] = [];
  let patience = 60;
  let takesContacts = true;

  keepReport("desktop", "desktop", {
    screen: z.enum(["allowed", "denied"]),
    files: z.enum(["allowed", "denied"]),
    notes: z.optional(z.literal("allowed")),
    messages: z.optional(z.literal("allowed")),
    blocked: z.optional(z.array(z.string())),
  });
  keepReport("reminders", "reminders", { status: z.enum(["allowed", "denied"]) });
  keepReport("location", "location", {
    status: z.enum(["granted_while_in_use", "sharing_off"]),
    reduced_accuracy: z.boolean(),
    thread_id: z.optional(z.string()),
    tool_call_id: z.optional(z.string()),
    location: z.optional(
      z.looseObject({
        latitude: z.number(),
        longitude: z.number(),
        captured_at: z.iso.datetime(),
        source: z.enum(["foreground", "permission_grant"]),
      }),
    ),
  });
  keepReport("affinity/mac_messages", "mac_messages", {
    status: z.enum(["on", "off"]),
    people: z.array(z.object({ handles: z.array(z.string()), weeks: z.array(z.unknown()) })),
  });
  keepReport("desktop/mcp", "mcp", {
    servers: z.array(
      z.object({
        id: z.string(),
        title: z.string(),
        status: z.enum(["connected", "needs_reconnect"]),
        catalog_hash: z.string(),
        tools: z.array(z.looseObject({ name: z.string(), input_schema: z.looseObject({}) })),
      }),
    ),
  });

  routes.on("GET api/v1/me/contacts/availability", (request) => {
    accounts.signedIn(request);
    return { enabled: takesContacts };
  });
  routes.on("PUT api/v1/me/contacts", (request) => {
    const account = accounts.signedIn(request);
    if (!takesContacts) refuse(404, "not_found");
    const report = readFields(request, {
      status: z.enum(["full", "not_determined", "denied", "sharing_off"]),
      mode: z.enum(["replace", "delta"]),
      purpose: z.optional(z.literal("discovery")),
      contacts: z.array(z.looseObject({ id: z.string() })).check(z.maxLength(10_000)),
      thread_id: z.optional(z.string()),
      tool_call_id: z.optional(z.string()),
    });
    const name = report.purpose ?? "contacts";
    const before = reportsOf(account)[name] as typeof report | undefined;
    const isUnchanged = report.mode === "delta" && report.status === "full";
    tellOfCard(account, report);
    reportsOf(account)[name] = isUnchanged ? { ...report, contacts: before?.contacts ?? [] } : report;
  });

  routes.on("GET api/v1/me/device-calls", (request) => {
    const account = accounts.signedIn(request);
    const isMeant = (call: DeviceCallRecord) =>
      call.account_id === account.id && call.device_id === request.headers["x-device-id"];
    return { calls: calls.filter((call) => isMeant(call) && isOpen(call)).map(viewOf) };
  });
  routes.on("POST api/v1/me/device-calls/:call", (request) => takeAnswer(request, false));
  routes.on("POST api/v1/me/device-calls/:call/private-v1", (request) => takeAnswer(request, true));

  const isReachable = (account: Account) => events.deviceOf(account) !== undefined;
  const sharedContacts = ({ id }: Account) =>
    (reports.get(id)?.discovery as { contacts: SharedContact[] } | undefined)?.contacts ?? [];
  const devices: Devices = {
    calls,
    reports,
    sharedContacts,
    isReachable,
    call,
    repeat,
    onCardAnswered: (listener) => void cardListeners.push(listener),
    setPatience,
    setTakesContacts,
  };
  addCommands();
  return devices;

  function keepReport<Shape extends z.core.$ZodShape>(path: string, name: keyof DeviceReports, shape: Shape) {
    routes.on(`PUT api/v1/me/${path}`, (request) => {
      const account = accounts.signedIn(request);
      const report = readFields(request, shape);
      reportsOf(account)[name] = report;
      tellOfCard(account, report);
    });
  }

  function tellOfCard(account: Account, report: Partial<Record<keyof CardAnswer, unknown>>): void {
    const { thread_id, tool_call_id } = report;
    if (typeof thread_id !== "string" || typeof tool_call_id !== "string") return;
    for (const listener of cardListeners) listener({ account, thread_id, tool_call_id });
  }

  function reportsOf({ id }: Account): DeviceReports {
    const own = reports.get(id) ?? {};
    reports.set(id, own);
    return own;
  }

  function takeAnswer(request: ServiceRequest, isPrivate: boolean): void {
    const { id } = accounts.signedIn(request);
    const call = calls.find(({ call_id }) => call_id === request.parameters.call);
    if (call?.account_id !== id) refuse(404, "device_call_not_found");
    if (Buffer.byteLength(JSON.stringify(request.body ?? "")) > LARGEST_ANSWER)
      refuse(413, "answer_too_large");
    const answer = readFields(request, {
      status: z.enum(["ok", "cancelled"]),
      result: z.record(z.string(), z.unknown()),
    });
    const isCode = call.kind === "messages" && call.request.op === "code";
    if (isPrivate !== isCode) refuse(422, "wrong_privacy");
    call.answers += 1;
    if (call.answer) refuse(409, "device_call_answered");
    if (!isOpen(call)) refuse(410, "device_call_expired");
    call.answer = answer;
    waiting.get(call.call_id)?.(answer);
  }

  function call(
    { kind, request, thread_id = "stand-in", seconds = patience, device_id }: NewDeviceCall,
    account = accounts.ready,
  ): Promise<DeviceAnswer | undefined> {
    const device = device_id ?? events.deviceOf(account);
    if (!device) return Promise.resolve(undefined);
    const record: DeviceCallRecord = {
      call_id: randomUUID(),
      device_id: device,
      thread_id,
      kind,
      request: { ...request },
      expires_at: new Date(clock.now() + seconds * 1000).toISOString(),
      answer: null,
      answers: 0,
      account_id: account.id,
    };
    calls.push(record);
    return new Promise((resolve) => {
      const stopWaiting = clock.after(seconds * 1000, () => settle(undefined));
      waiting.set(record.call_id, settle);
      deliver(record);

      function settle(answer: DeviceAnswer | undefined): void {
        stopWaiting();
        waiting.delete(record.call_id);
        resolve(answer);
      }
    });
  }

  function repeat(callId: string): void {
    deliver(calls.find(({ call_id }) => call_id === callId) ?? refuse(404, "device_call_not_found"));
  }

  function deliver(record: DeviceCallRecord): void {
    events.tell({ id: record.account_id }, { type: "device_call", ...viewOf(record) });
  }

  function isOpen({ answer, expires_at }: DeviceCallRecord): boolean {
    return !answer && Date.parse(expires_at) > clock.now();
  }

  function setPatience(seconds: number): void {
    patience = seconds;
  }

  function setTakesContacts(taken: boolean): void {
    takesContacts = taken;
  }

  /** By hand, for the ready account. */
  function addCommands(): void {
    const commands: Readonly<Record<string, (body: never) => unknown>> = {
      /** Answers when the computer does, and with nothing when the call expires. */
      call: (body: NewDeviceCall) => call(body),
      repeat: ({ call_id }: { call_id: string }) => repeat(call_id),
      setPatience: ({ seconds }: { seconds: number }) => setPatience(seconds),
      setTakesContacts: ({ takes }: { takes: boolean }) => setTakesContacts(takes),
    };
    routes.on("GET stand-in/device", () => ({
      reports: Object.fromEntries(reports),
      calls,
      commands: Object.keys(commands),
    }));
    for (const [name, command] of Object.entries(commands)) {
      routes.on(`POST stand-in/device/${name}`, ({ body = {} }) => command(body as never));
    }
  }
}

function viewOf({ call_id, device_id, thread_id, kind, request, expires_at }: DeviceCallRecord) {
  return { call_id, device_id, thread_id, kind, request, expires_at };
}
