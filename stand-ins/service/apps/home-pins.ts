/*
 * Keeps for each person an ordered list of ids, of apps and pinned messages alike. Every change
 * goes through `save`, which stores the list, tells the person's clients and answers with the new
 * view. What an id stands for is looked up in the person's threads each time, so the lists need no
 * tidying when an app is deleted or moved.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { pinView } from "@/stand-ins/service/chat/views";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { AppRecords } from "./app-records";

export type HomePins = Readonly<{
  /** Whoever has this app or pinned message on Home hears that it has changed or gone. */
  refresh(id: string): void;
}>;

/** The apps and pinned messages that people keep on Home. */
export function addHomePins({ signedIn }: ChatRoutes, state: ChatState, apps: AppRecords): HomePins {
  /** In each person's order. What has gone meanwhile stays in here, and isn't shown. */
  const pins = new Map<string, readonly string[]>();
  const pinsOf = ({ id }: Pick<Account, "id">) => pins.get(id) ?? [];

  signedIn("GET api/v1/home-pins", ({ account }) => view(account));
  signedIn("PUT api/v1/home-pins/order", (request) => {
    const { widget_ids } = readFields(request, { widget_ids: z.array(z.string()) });
    const pinned = pinsOf(request.account);
    // Another device may have unpinned some meanwhile, and pinned others.
    return save(request.account, [...widget_ids.filter((id) => pinned.includes(id)), ...pinned]);
  });
  signedIn("PUT api/v1/home-pins/:pin", ({ account, parameters: { pin = "" } }) => {
    // Only what the person can see now may be pinned, though it may vanish later.
    if (!widgetOf(account, pin)) refuse(404, "widget_not_found");
    return save(account, [...pinsOf(account), pin]);
  });
  signedIn("DELETE api/v1/home-pins/:pin", ({ account, parameters }) =>
    save(
      account,
      pinsOf(account).filter((id) => id !== parameters.pin),
    ),
  );

  return {
    refresh(id) {
      // Looks at the stored ids, not at what is shown, so holders of an app that is already gone
      // are still told.
      for (const [holder, ids] of pins) if (ids.includes(id)) tell({ id: holder });
    },
  };

  function save(account: Account, ids: readonly string[]) {
    // A set keeps the first of equal ids. With a, b, c stored and c, x, a asked for, the order
    // route passes c, a, a, b, c, and c, a, b is saved: x is dropped and b isn't lost. Pinning
    // something twice leaves it in its place.
    pins.set(account.id, [...new Set(ids)]);
    tell(account);
    return view(account);
  }

  function tell({ id }: Pick<Account, "id">): void {
    state.tell(id, { type: "home_pins_updated" });
  }

  function view(account: Account) {
    // Ids that no longer lead anywhere are skipped but stay stored, so one shows again, in its old
    // place, if the person can see it again.
    const widgets = pinsOf(account).flatMap((id) => widgetOf(account, id) ?? []);
    // `items` holds the full views of the apps among the widgets; ids that belong to no app drop
    // out.
    const items = widgets.flatMap(({ id }) => apps.find(id) ?? []).map(apps.view);
    return { items, widgets };
  }

  function widgetOf(account: Account, id: string) {
    for (const thread of state.threadsOf(account)) {
      // For an app, `id` and `app_id` are the same.
      if (thread.app_ids.includes(id)) return { kind: "app", id, thread_id: thread.id, app_id: id };
      const pin = thread.pinned_messages.find((each) => each.id === id);
      if (pin) return { kind: "pinned_message", thread_id: thread.id, ...pinView(thread, pin) };
    }
    return undefined;
  }
}
