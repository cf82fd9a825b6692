import type { ThreadSettingsApi } from "@/renderer/chat/api/thread-settings-api";
import type { ThreadsApi } from "@/renderer/chat/api/threads-api";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import {
  THREAD_PREFERENCES,
  type Thread,
  type ThreadAppearance,
  type ThreadPreferences,
} from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import type { Changes } from "@/renderer/chat/store/changes";
import { createLatestSaver } from "@/renderer/chat/store/latest-saver";
import { logSetback } from "@/renderer/chat/store/log";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { Observable } from "@/renderer/platform/state/observable";
import type { BusyThreads } from "./busy-threads";
import { confirmWhenDone, type ThreadRows } from "./thread-rows";

export type AppearanceOutcome = Readonly<
  { kind: "saved"; settings: ThreadSettings } | { kind: "failed"; settings?: ThreadSettings }
>;

type Needs = Readonly<{
  api: ThreadsApi;
  settingsApi: ThreadSettingsApi;
  rows: ThreadRows;
  busy: BusyThreads;
  changes: Changes;
  connection: Observable<ConnectionStatus>;
  signal: AbortSignal;
}>;

/** The viewer's changes to a thread that stays on the list. */
export function createThreadEdits(needs: Needs) {
  const { api, settingsApi, rows, busy, changes, connection, signal } = needs;
  const pinOrderInTurn = createMutex();
  const appOrders = createLatestSaver<readonly string[]>(async (threadId, appIds) => {
    const order = await repeatUntilSettled(() => api.setAppOrder(threadId, appIds), signal);
    rows.amend(threadId, (row) =>
      (order.appOrderUpdatedAt ?? Infinity) < (row.appOrderUpdatedAt ?? 0) ? row : { ...row, ...order },
    );
  });

  const change = (threadId: string, members: Partial<Thread>, save: () => Promise<Thread>) =>
    busy.inTurn(threadId, () => changeNow(threadId, members, save));

  async function changeNow(threadId: string, members: Partial<Thread>, save: () => Promise<Thread>) {
    if (!rows.shown(threadId)) return;
    await busy.during([threadId], async () => {
      const proposal = rows.propose(threadId, (each) => ({ ...each, ...members }));
      let answer: Thread | undefined;
      try {
        answer = await save();
      } finally {
        changes.batch(() => {
          if (answer) rows.update(answer);
          proposal.withdraw();
        });
      }
    });
  }

  /**
   * The service takes all three marks at once and has no revision of them. So each try starts from the latest, which a
   * live stream has told, and one that another device changed while ours were on their way is made once more.
   */
  async function savePreferences(threadId: string, wanted: Partial<ThreadPreferences>): Promise<Thread> {
    const heard: Thread[] = [];
    const stopListening = rows.changed.subscribe((changedId) => {
      const row = changedId === threadId && rows.confirmed(threadId);
      if (row) heard.push(row);
    });
    const { latest, answer } = await repeatUntilSettled(async () => {
      const told = connection.getSnapshot() === "live" ? rows.confirmed(threadId) : undefined;
      const latest = told ?? (await api.thread(threadId, signal));
      return { latest, answer: await api.setPreferences(threadId, { ...latest, ...wanted }) };
    }, signal).finally(stopListening);
    const isBetween = ({ updatedAt }: Thread) => updatedAt > latest.updatedAt && updatedAt < answer.updatedAt;
    const before = heard.findLast(isBetween) ?? answer;
    const undone = THREAD_PREFERENCES.filter((name) => !(name in wanted) && before[name] !== answer[name]);
    if (undone.length === 0) return answer;
    const theirs = Object.fromEntries(undone.map((name) => [name, before[name]]));
    return savePreferences(threadId, { ...theirs, ...wanted });
  }

  function takeSettings(threadId: string, answer: ThreadSettings): ThreadSettings {
    const { appearance, appearanceRevision } = answer;
    rows.amend(threadId, (row) =>
      appearanceRevision < row.appearanceRevision ? row : { ...row, appearance, appearanceRevision },
    );
    return answer;
  }

  const settings: ThreadSettingsApi["settings"] = async (threadId, callSignal) =>
    takeSettings(threadId, await settingsApi.settings(threadId, callSignal));

  const saveSettings: ThreadSettingsApi["saveSettings"] = async (threadId, ...rest) => {
    const outcome = await settingsApi.saveSettings(threadId, ...rest);
    if (outcome.kind === "saved") takeSettings(threadId, outcome.settings);
    return outcome;
  };

  const saveProactivity: ThreadSettingsApi["saveProactivity"] = async (threadId, ...rest) =>
    takeSettings(threadId, await settingsApi.saveProactivity(threadId, ...rest));

  /** What isn't changed stays as the service has it by then. */
  async function saveAppearance(
    threadId: string,
    known: Pick<ThreadSettings, "appearance" | "appearanceRevision">,
    change: Partial<ThreadAppearance>,
  ): Promise<AppearanceOutcome> {
    const { appearance, appearanceRevision } = known;
    try {
      const wanted = { ...appearance, ...change };
      const saved = await settingsApi.saveAppearance(threadId, appearanceRevision, wanted);
      return { kind: "saved", settings: takeSettings(threadId, saved) };
    } catch (error) {
      const latest = await settings(threadId).catch(() => undefined);
      // Somebody else was quicker.
      if (latest && latest.appearanceRevision > appearanceRevision)
        return saveAppearance(threadId, latest, change);
      logSetback("Could not save a chat's appearance", error);
      return { kind: "failed", settings: latest };
    }
  }

  return {
    /** Does nothing for a thread that isn't listed, and neither does `acceptThread`. */
    setPreferences(threadId: string, preferences: Partial<ThreadPreferences>): Promise<void> {
      const given = Object.entries(preferences).filter(([, value]) => value !== undefined);
      const wanted = Object.fromEntries(given);
      return change(threadId, wanted, () => savePreferences(threadId, wanted));
    },

    acceptThread: (threadId: string) =>
      change(threadId, { isPending: false }, () => repeatUntilSettled(() => api.accept(threadId), signal)),

    setPinOrder: (threadIds: readonly string[]) =>
      busy.during(threadIds, () => {
        const proposals = threadIds.map((threadId, pinRank) =>
          rows.propose(threadId, (row) => ({ ...row, pinRank })),
        );
        return confirmWhenDone(proposals, changes, () =>
          pinOrderInTurn(() => repeatUntilSettled(() => api.setPinOrder(threadIds), signal)),
        );
      }),

    /** An order that a newer one overtakes while it waits resolves unsaved. */
    async setAppOrder(threadId: string, appIds: readonly string[]): Promise<void> {
      await appOrders.offer(threadId, appIds);
    },

    settings,
    saveSettings,
    saveProactivity,
    saveAppearance,
  };
}
