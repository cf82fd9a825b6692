/*
 * Draws the whole Home grid in a browser with a store of apps in memory, fixed chats and pins
 * given by id, and reads back what each list on the page holds. Grid plays the page around the
 * component: it keeps the chosen layout in state, runs useWidgetGrid and provides pins and chats.
 * The tests cover what shows for each mix of widgets and messages, when loading ends, that tiles
 * keep their places, and what moving and opening pins calls.
 */
import { type ComponentProps, useState } from "react";
import { describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { AppRecord, ThreadAppsSnapshot } from "@/renderer/apps/records/app-record";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { WidgetGridLayout } from "@/renderer/platform/settings/preferences";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import {
  type HomeMessagePin,
  type MessagePins,
  MessagePinsProvider,
} from "@/renderer/transcript/pins/message-pins";
import { HomeWidgetGrid } from "./home-widget-grid";
import { useWidgetGrid } from "./use-widget-grid";
import { WidgetChatsContext } from "./widget-chat-label";

/**
 * The id is also the title, and all times are equal, so that sorting by date leaves the grid's own
 * order.
 */
const app = (id: string, threadId: string): AppRecord => ({
  id,
  threadId,
  title: id,
  description: "",
  status: "ready",
  createdAt: new Date(0),
  updatedAt: new Date(0),
});

const trip = sampleThread("Trip", { appIds: ["Map", "Costs"] });
const garden = sampleThread("Garden", { appIds: ["Plan"] });
const records = [app("Map", "Trip"), app("Costs", "Trip"), app("Plan", "Garden")];
/**
 * It has no isRead, so a chat that still has this counts as unanswered while its thread names an
 * app.
 */
const NO_APPS: ThreadAppsSnapshot = { apps: [], departedIds: new Set(), movingIds: new Set() };

function playApps(known: readonly AppRecord[]) {
  const store = createObservableValue<ReadonlyMap<string, ThreadAppsSnapshot>>(new Map());
  function answer(threadId: string, apps: readonly AppRecord[]): void {
    // Just the answering thread gets a new snapshot. The others keep the same object, by which the
    // grid sees that they haven't changed.
    store.set(new Map([...store.getSnapshot(), [threadId, { ...NO_APPS, apps }]]));
  }
  for (const id of new Set(known.map(({ threadId }) => threadId)))
    answer(
      id,
      known.filter(({ threadId }) => threadId === id),
    );
  return {
    // Falls back to one shared object. A new one for each call would look like a change each time
    // the grid reads the store.
    getSnapshot: (threadId: string) => store.getSnapshot().get(threadId) ?? NO_APPS,
    subscribe: store.subscribe,
    answer,
  };
}

const allApps = playApps(records);

const message: HomeMessagePin = {
  kind: "pinned_message",
  id: "note",
  threadId: "Trip",
  message: { id: "note", messageId: "m", cardId: "attachment:list", text: "Bring towels" },
};

type Home = Readonly<{
  apps?: ReturnType<typeof playApps>;
  /** What the chats have: nothing, or their apps. */
  hasApps?: boolean;
  /** The ids on Home, of apps and of the message. Nothing while Home is being read. */
  onHome?: readonly string[];
  group?: WidgetGridLayout["group"];
  status?: ComponentProps<typeof HomeWidgetGrid>["status"];
  onReorderPins?(order: readonly string[]): Promise<unknown>;
  onOpen?: MessagePins["open"];
}>;

const threads = [trip, garden];

function Grid({
  apps = allApps,
  hasApps = true,
  onHome,
  group = "none",
  status = "ready",
  onReorderPins,
  onOpen = vi.fn(),
}: Home) {
  // Sorted by name, the expected lists differ from the order of the records: Costs comes before
  // Map.
  const [layout, setLayout] = useState<WidgetGridLayout>({ group, sort: "name" });
  // Made once, so that the grid gets the same array on each draw. Without onHome it stays
  // undefined, which means that Home hasn't been read.
  const [pins] = useState(() =>
    onHome?.flatMap((id) => {
      // Ids without a record, such as "note" and "unknown", give no pinned app but remain in
      // homeOrder.
      const pinned = records.find((record) => record.id === id);
      const thread = threads.find((each) => each.id === pinned?.threadId);
      return pinned && thread ? [{ app: pinned, thread }] : [];
    }),
  );
  const grid = useWidgetGrid(apps, hasApps ? threads : [], pins);
  const messagePins: MessagePins = {
    remote: onHome?.includes("note") ? [message] : [],
    homeOrder: onHome ?? [],
    isPinned: () => true,
    setPinned: vi.fn(),
    requested: undefined,
    request() {},
    handled() {},
    open: onOpen,
  };
  return (
    <WidgetChatsContext value={CHATS}>
      <MessagePinsProvider value={messagePins}>
        <HomeWidgetGrid
          {...{ grid, layout, status, onReorderPins }}
          onLayoutChange={setLayout}
          renderWidget={({ tile }, { handle }) => (
            <button ref={handle?.ref} type="button">
              {tile.id}
            </button>
          )}
        />
      </MessagePinsProvider>
    </WidgetChatsContext>
  );
}

const CHATS: ComponentProps<typeof WidgetChatsContext>["value"] = {
  participants: new Map(),
  viewerId: "me",
  // The messageId is taken out, or it would land on the anchor as an attribute that it doesn't
  // know.
  ChatLink: ({ threadId, messageId: _, ...link }) => <a {...link} href={`#${threadId}`} />,
};

/** Each list by its name, with what is in it. */
function lists(): string[] {
  return page
    .getByRole("list")
    .elements()
    .map((list) => `${list.getAttribute("aria-label")}: ${[...list.children].map(nameOf).join(", ")}`);
}

const nameOf = (item: Element) => {
  // In a message's tile the card comes before the menu button, so the first button gives the title
  // and not "Actions for" it.
  const button = item.querySelector("button");
  return button?.getAttribute("aria-label") ?? button?.textContent;
};

describe("what the grid shows", () => {
  // A row has Grid's props, the lists in page order and, where no list can tell, a text. Without
  // grouping, the pinned Map stays among the widgets, and just the message gets a list of its own.
  test.each<[name: string, home: Home, shown: readonly string[], text?: string]>([
    ["nothing anywhere", { hasApps: false, onHome: [] }, [], "No widgets yet"],
    ["a chat list that failed", { hasApps: false, onHome: [], status: "error" }, [], "Something went wrong"],
    ["only a message on Home", { hasApps: false, onHome: ["note"] }, ["Pinned documents: Bring towels"]],
    [
      "apps and a message",
      { onHome: ["note", "Map"] },
      ["Pinned documents: Bring towels", "Widgets: Costs, Map, Plan"],
    ],
    ["by chat", { onHome: [], group: "chat" }, ["Trip: Costs, Map", "Garden: Plan"]],
    [
      "pinned first",
      { onHome: ["Plan", "note", "Costs"], group: "pinned" },
      ["Pinned: Plan, Bring towels, Costs", "Other widgets: Map"],
    ],
    ["pinned first without pins", { onHome: [], group: "pinned" }, ["Widgets: Costs, Map, Plan"]],
    [
      "pinned first without apps",
      { hasApps: false, onHome: ["note"], group: "pinned" },
      ["Pinned documents: Bring towels"],
    ],
  ])("%s", async (_name, home, shown, text) => {
    await renderScreen(<Grid {...home} />);
    await expect.poll(lists).toEqual(shown);
    // No lists is also what a loading grid has, so in the first two rows this text proves the
    // outcome.
    if (text) await expect.element(page.getByText(text)).toBeVisible();
  });

  test("a sign of loading until Home has been read", async () => {
    // All chats have answered here; the pins alone are awaited.
    await renderScreen(<Grid />);
    await expect.element(page.getByRole("status", { name: "Loading widgets" })).toBeVisible();
    expect(lists()).toEqual([]);
  });
});

test("the widgets show when every chat has answered, and keep their places until another order is chosen", async () => {
  const apps = playApps([]);
  await renderScreen(<Grid apps={apps} onHome={[]} />);
  apps.answer("Trip", [app("Map", "Trip"), app("Costs", "Trip")]);
  // Garden's Plan is still a placeholder without an answer, and that holds back Trip's widgets
  // too.
  await expect.element(page.getByRole("status", { name: "Loading widgets" })).toBeVisible();
  expect(lists()).toEqual([]);
  apps.answer("Garden", [app("Plan", "Garden")]);
  await expect.poll(lists).toEqual(["Widgets: Costs, Map, Plan"]);

  // By name, "A plan" and Birds would now come before Costs. The tiles keep their places instead,
  // and Birds is added at the end.
  apps.answer("Garden", [app("Birds", "Garden"), { ...app("Plan", "Garden"), title: "A plan" }]);
  await expect.poll(lists).toEqual(["Widgets: Costs, Map, Plan, Birds"]);
  // Another sorting lets the order be taken anew. As all times are equal, the result is the grid's
  // own order, chat by chat.
  await page.getByRole("button", { name: "Sort widgets" }).click();
  await page.getByRole("menuitemradio", { name: "Newest first" }).click();
  await expect.poll(lists).toEqual(["Widgets: Map, Costs, Birds, Plan"]);
});

test("the person chooses how it is grouped", async () => {
  await renderScreen(<Grid onHome={["Plan"]} />);
  await page.getByRole("button", { name: "Group widgets" }).click();
  await page.getByRole("menuitemradio", { name: "Pinned first" }).click();
  await expect.poll(lists).toEqual(["Pinned: Plan", "Other widgets: Costs, Map"]);
});

test("what is on Home is put into another order by keyboard, and a refusal is told", async () => {
  // Rejects on each call, so one move shows both the order asked for and what the person is told.
  const save = vi.fn(async () => {
    throw new Error("Refused");
  });
  await renderScreen(
    <Grid onHome={["Plan", "unknown", "note", "Costs"]} group="pinned" onReorderPins={save} />,
  );
  await expect.poll(lists).toHaveLength(2);
  page.getByRole("button", { name: "Plan" }).element().focus();
  // Space lifts the tile, the arrow moves it by one, and the second space puts it down.
  await userEvent.keyboard(" {ArrowRight} ");
  // "unknown" has no tile, so one step takes Plan past the message, yet its id keeps a place in
  // what is saved.
  await expect.poll(() => save.mock.calls).toEqual([[["note", "unknown", "Plan", "Costs"]]]);
  await expect.element(page.getByText("The new order wasn’t saved")).toBeVisible();
});

test("a pinned message opens with its file, or only shows in its chat", async () => {
  const open = vi.fn();
  await renderScreen(<Grid onHome={["note"]} onOpen={open} />);
  // Without exact, the name would also match the menu button, "Actions for Bring towels".
  await page.getByRole("button", { name: "Bring towels", exact: true }).click();
  await page.getByRole("button", { name: "Actions for Bring towels" }).click();
  await page.getByRole("menuitem", { name: "Show in chat" }).click();
  // The target has its kind as well, so just these fields are compared.
  const card = expect.objectContaining({ threadId: "Trip", messageId: "m", cardId: "attachment:list" });
  expect(open.mock.calls).toEqual([
    [card, "home"],
    [card, "message"],
  ]);
});
