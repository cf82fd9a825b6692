/*
 * Reads and changes what is pinned to Home, and keeps the last answer for the next start. A
 * request's answer first has its app records joined to their places, is then stored in wire form,
 * and is at last read into `HomePin` values. `stored` sends the kept entries through that same
 * reading, so both ways give the same pins. Changes go the way of `list`, with repetition around
 * it.
 */
import * as z from "zod/mini";
import { id } from "@/renderer/chat/wire/fields";
import { readPinnedMessage } from "@/renderer/chat/wire/thread-schemas";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import type { AppRecord } from "./app-record";
import { appRecordSchema } from "./app-schema";
import type { HomePin } from "./home-pin";

/** What the person has pinned to Home. A change answers with the whole list as it then is. */
export type HomePinsApi = Readonly<{
  /** From the last answer of an earlier start. */
  stored(): HomePin[] | undefined;
  list(signal?: AbortSignal): Promise<HomePin[]>;
  /** By the app's id, or that of the message's pin in its chat. */
  pin(id: string, signal?: AbortSignal): Promise<HomePin[]>;
  unpin(id: string, signal?: AbortSignal): Promise<HomePin[]>;
  reorder(ids: readonly string[], signal?: AbortSignal): Promise<HomePin[]>;
}>;

type Request = Omit<ApiRequest<unknown>, "response">;

type Store = Readonly<{
  /**
   * Undefined when nothing has been stored yet, which `stored` passes on as it is.
   */
  read(): readonly unknown[] | undefined;
  write(entries: readonly unknown[]): void;
}>;

export function createHomePinsApi(api: ApiClient, store: Store): HomePinsApi {
  return {
    stored() {
      const entries = store.read();
      return entries && readHomePins(entries, api.baseUrl);
    },
    list: (signal) => ask({ method: "GET", path: "api/v1/home-pins", signal }),
    pin: (pinId, signal) => change({ method: "PUT", path: apiPath`api/v1/home-pins/${pinId}`, signal }),
    unpin: (pinId, signal) => change({ method: "DELETE", path: apiPath`api/v1/home-pins/${pinId}`, signal }),
    reorder: (ids, signal) =>
      change({ method: "PUT", path: "api/v1/home-pins/order", body: { widget_ids: ids }, signal }),
  };

  function change(request: Request): Promise<HomePin[]> {
    // PUT and DELETE name the state to reach, so the same request can be sent again without
    // changing Home twice.
    return repeatUntilSettled(() => ask(request), request.signal);
  }

  async function ask(request: Request): Promise<HomePin[]> {
    const entries = joinApps(await api.send({ ...request, response: answerSchema }));
    // The signal may fire once the answer is there. Stopping before the write keeps an abandoned
    // answer from replacing what is stored.
    request.signal?.throwIfAborted();
    // The entries are stored before they are read, so those that this client can't read are kept
    // too.
    store.write(entries);
    return readHomePins(entries, api.baseUrl);
  }
}

/** The service names an app's record apart from its place on Home. */
function joinApps({ items, widgets }: z.output<typeof answerSchema>): readonly unknown[] {
  // Without places the items are bare app records, and their order is that of Home.
  if (!widgets) return items;
  const itemById = new Map(items.flatMap((item) => (isJsonObject(item) ? [[item.id, item]] : [])));
  return widgets.map((widget) => {
    const { data } = widgetSchema.safeParse(widget);
    // An app whose record isn't among the items gets `app: undefined`, and is dropped when read.
    // Other widgets go on whole, because the parsed data has lost the fields that a message needs.
    return data?.kind === "app" ? { ...data, app: itemById.get(data.app_id) } : widget;
  });
}

function readHomePins(entries: readonly unknown[], baseUrl: string): HomePin[] {
  const pins = entries.flatMap((entry) => readHomePin(entry, baseUrl) ?? []);
  // Later entries of a map replace earlier ones, so going backwards leaves the first pin of each
  // id. Of the ids 1, p, 1 the filter keeps the first two.
  const firstById = new Map(pins.toReversed().map((pin) => [pin.id, pin]));
  return pins.filter((pin) => firstById.get(pin.id) === pin);
}

function readHomePin(wire: unknown, baseUrl: string): HomePin | undefined {
  const { data: entry } = entrySchema.safeParse(wire);
  // A bare record has no `kind`, so it fails `entrySchema` and is itself read as the app. A joined
  // entry carries its record in `app`.
  if (!entry || entry.kind === "app") {
    const app: AppRecord | undefined = z.safeParse(appRecordSchema(baseUrl), entry ? entry.app : wire).data;
    return app && { kind: "app", id: app.id, app };
  }
  const { kind, thread_id: threadId } = entry;
  const message = readPinnedMessage(wire, baseUrl);
  if (message) return { kind: "pinned_message", id: message.id, threadId, message };
  // A message that doesn't read is dropped, but a kind such as "clock" becomes an unknown pin with
  // its id and thread.
  return kind === "pinned_message"
    ? undefined
    : { kind: "unknown", id: entry.id, threadId, sourceKind: kind };
}

const answerSchema = z.object({ items: z.array(z.unknown()), widgets: z.nullish(z.array(z.unknown())) });

const entrySchema = z.object({ id, kind: z.string(), thread_id: id, app: z.optional(z.unknown()) });
/**
 * `app_id` may be null or absent, so that widgets of other kinds parse as well.
 */
const widgetSchema = z.extend(entrySchema, { app_id: z.nullish(z.string()) });
