import { createLogger } from "@/packages/log/logger";
import { createObservableValue, type Observable } from "./state/observable";

const log = /* @__PURE__ */ createLogger("modules");

/** Its snapshot is the module, once that has loaded. */
export type OnDemand<Module> = Observable<Module | undefined> &
  Readonly<{
    /** Joins a load that is under way. After a failure the next call tries again. */
    load(): Promise<Module>;
    /** Nobody hears of its failure: whoever then wants the module loads it anyway. */
    fetchAhead(): void;
    /** For the control that asks for the module, to fetch it when a pointer or the focus arrives. */
    aheadProps: Readonly<{ onPointerEnter(): void; onFocus(): void }>;
  }>;

/**
 * The one way to load code or data when it is first wanted, made once beside the imports:
 *
 *     const archivedChats = onDemand(() => import("./archived-chats-dialog"));
 *
 * What opens by state (a dialog, sheet or menu) shows as soon as it is there. A failure closes it again and says so:
 *
 *     const loaded = useOpenedOnDemand(archivedChats, open, () => onOpenChange(false));
 *     return loaded && <loaded.ArchivedChatsDialog open={open} … />;
 *
 * A piece of a page stands in its place, and so does its failure, with a button that tries again:
 *
 *     <PieceOnDemand piece={details} fallback={…}>{({ Details }) => <Details … />}</PieceOnDemand>
 *
 * What the page can do without takes `useOnDemand(piece)`, which is undefined until then. Code awaits
 * `archivedChats.load()`. A route's component is `routeOnDemand(() => import("./page"), "Page")`. The control that
 * leads there takes `{...archivedChats.aheadProps}`.
 */
// @__NO_SIDE_EFFECTS__
export function onDemand<Module extends object>(load: () => Promise<Module>): OnDemand<Module> {
  const { set, getSnapshot, subscribe } = createObservableValue<Module | undefined>(undefined);
  let loading: Promise<Module> | undefined;

  async function loadOnce(): Promise<Module> {
    try {
      const module = await load();
      set(module);
      return module;
    } catch (error) {
      loading = undefined;
      log.error("Could not load a module", { error });
      throw error;
    }
  }

  const loadShared = () => (loading ??= loadOnce());
  // The failure is logged, and nobody waits.
  const fetchAhead = () => void loadShared().catch(() => {});
  return {
    getSnapshot,
    subscribe,
    load: loadShared,
    fetchAhead,
    aheadProps: { onPointerEnter: fetchAhead, onFocus: fetchAhead },
  };
}
