import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import {
  type BrowserFormAction,
  BrowserFormError,
  type BrowserFormFailure,
  type BrowserFormReference,
  type BrowserFormSnapshot,
  type BrowserFormsApi,
  isSameBrowserForm,
} from "./browser-forms-api";
import { forgetWithForm } from "./forget-with-form";
import { comparePages } from "./form-page";
import type { TypedEntries } from "./frame/frame-messages";

/** What the person has typed, and the page that they typed it for. */
export type TypedForm = Readonly<{ page: BrowserFormSnapshot; values: TypedEntries }>;

export type BrowserFormState = Readonly<{
  snapshot?: BrowserFormSnapshot;
  /** The page that the frame shows. It stays as it was drawn, so that nobody's caret is lost while they type. */
  drawn?: BrowserFormSnapshot;
  /** The page that the person began to read, when they opened the form or as what came of a press. */
  begun?: BrowserFormSnapshot;
  failure?: BrowserFormFailure;
  /** Nobody knows what became of an action, so the assistant has to look at the page. */
  needsHandback: boolean;
  isOpen: boolean;
  isChecking: boolean;
  isSending: boolean;
  /** The frame has more to send. */
  isFrameBusy: boolean;
  /** Something was typed in the open form that no press or whole entry has sent yet. */
  isWriting: boolean;
}>;

export type BrowserFormModel = Observable<BrowserFormState> &
  Readonly<{
    /** It ends with the form. */
    unsaved: UnsavedForm<TypedForm>;
    start(): void;
    /** Ends all requests, whose answers then change nothing. */
    stop(): void;
    /** Looks how the form stands, unless that was done a moment ago. */
    check(): Promise<void>;
    /** The read can take a while, after which `openLate` decides whether the form opens at once. */
    open(openLate?: (open: () => void, signal: AbortSignal) => unknown): Promise<void>;
    /** Does nothing while an action is on its way. */
    close(): void;
    refresh(): Promise<void>;
    /** Has the frame show the page as it is by now, with what was typed in the fields that are still the same. */
    drawAnew(): void;
    type(values: TypedEntries): void;
    /** True only when the service confirms that it took effect. It never rejects. */
    apply(bindingId: string, value: BrowserFormAction["value"]): Promise<boolean>;
    setFrameBusy(isBusy: boolean): void;
  }>;

export type BrowserFormNeeds = Readonly<{
  forms: BrowserFormsApi;
  form: BrowserFormReference;
  threadId: string;
  unsaved: UnsavedForm<TypedForm>;
}>;

const BROWSER_FORM_REFRESH_MS = 2000;
const BROWSER_FORM_CHECK_COOLDOWN_MS = 30_000;

const CLOSED = { isOpen: false, isFrameBusy: false };
const AT_REST = { isChecking: false, isSending: false, isFrameBusy: false };

export function browserFormEnded({ snapshot, failure }: BrowserFormState): boolean {
  return snapshot?.isActive === false || failure === "gone";
}

/** It has ended under the hands of somebody who was writing in it. */
export function browserFormCutShort(state: BrowserFormState): boolean {
  return state.isWriting && browserFormEnded(state);
}

export function browserFormBusy({ isSending, isFrameBusy }: BrowserFormState): boolean {
  return isSending || isFrameBusy;
}

/** Follows one form and takes the person's actions to it, one at a time. None is ever sent again. */
export function createBrowserFormModel(needs: BrowserFormNeeds): BrowserFormModel {
  const { forms, form, threadId, unsaved } = needs;
  const {
    getSnapshot: getState,
    subscribe,
    set,
  } = createObservableValue<BrowserFormState>({
    ...{ needsHandback: false, isOpen: false, isWriting: false },
    ...AT_REST,
  });
  let life = new AbortController();
  let nextCheckAt = 0;
  let refreshTimer: ReturnType<typeof setTimeout> | undefined;
  let isRefreshing = false;
  /** The page of the last press that was done. The frame follows what comes of it until the person goes on. */
  let pressed: BrowserFormSnapshot | undefined;
  /** An entry was taken since the frame was drawn, and may have brought other fields. */
  let hasEntered = false;

  return {
    getSnapshot: getState,
    subscribe,
    unsaved,
    start() {
      forgetWithForm(needs);
      if (life.signal.aborted) {
        life = new AbortController();
        isRefreshing = false;
        change(AT_REST);
      }
      if (getState().isOpen) scheduleRefresh();
    },
    stop() {
      life.abort();
      clearTimeout(refreshTimer);
    },
    async check() {
      if (Date.now() >= nextCheckAt) await readToOpen();
    },
    async open(openLate = (open) => open()) {
      if (!(await readToOpen())) return;
      openLate(() => {
        if (getState().isOpen || browserFormEnded(getState())) return;
        drawAnew();
        change({ isOpen: true, begun: getState().drawn });
        scheduleRefresh();
      }, life.signal);
    },
    close() {
      if (browserFormBusy(getState())) return;
      clearTimeout(refreshTimer);
      change({ ...CLOSED, isWriting: false });
    },
    refresh,
    drawAnew,
    type(values) {
      pressed = undefined;
      hasEntered = false;
      const { drawn } = getState();
      if (!drawn || browserFormEnded(getState())) return;
      change({ isWriting: true });
      unsaved.set({ page: drawn, values });
    },
    apply,
    setFrameBusy(isFrameBusy) {
      change({ isFrameBusy });
      follow();
    },
  };

  /** Whether the form is there to be opened. */
  async function readToOpen(): Promise<boolean> {
    const state = getState();
    if (state.isOpen || state.isChecking || browserFormBusy(state) || browserFormEnded(state)) return false;
    const { signal } = life;
    change({ isChecking: true });
    try {
      const snapshot = await forms.read(form, threadId, signal);
      if (signal.aborted) return false;
      if (snapshot.isActive && snapshot.html.trim() === "") throw new BrowserFormError("unavailable");
      return accept(snapshot) && snapshot.isActive;
    } catch (error) {
      if (!signal.aborted) fail(kindOf(error));
      return false;
    } finally {
      if (!signal.aborted) {
        nextCheckAt = Date.now() + BROWSER_FORM_CHECK_COOLDOWN_MS;
        change({ isChecking: false });
      }
    }
  }

  function scheduleRefresh(): void {
    const { signal } = life;
    clearTimeout(refreshTimer);
    refreshTimer = setTimeout(async () => {
      await refresh();
      if (!signal.aborted && getState().isOpen) scheduleRefresh();
    }, BROWSER_FORM_REFRESH_MS);
  }

  async function refresh(): Promise<void> {
    if (isRefreshing || !takesRefresh()) return;
    const { signal } = life;
    isRefreshing = true;
    try {
      const snapshot = await forms.read(form, threadId, signal);
      // An action may have overtaken it.
      if (!signal.aborted && takesRefresh() && isNext(snapshot)) accept(snapshot);
    } catch (error) {
      if (!signal.aborted && kindOf(error) === "gone") fail("gone");
    } finally {
      if (!signal.aborted) isRefreshing = false;
    }
  }

  function takesRefresh(): boolean {
    const { isOpen, isSending } = getState();
    return isOpen && !isSending;
  }

  async function apply(bindingId: string, value: BrowserFormAction["value"]): Promise<boolean> {
    const { snapshot, isOpen, isSending, failure } = getState();
    if (!isOpen || isSending || failure || !snapshot) return false;
    if (bindingId === "" || snapshot.disabledBindingIds.includes(bindingId)) return false;
    const { signal } = life;
    pressed = undefined;
    change({ isSending: true, isWriting: false });
    try {
      const action = { actionId: crypto.randomUUID(), revision: snapshot.revision, bindingId, value };
      const next = await forms.apply(form, threadId, action, signal);
      if (signal.aborted) return false;
      const isConfirmed = accept(next) && next.actionApplied !== undefined;
      if (!isConfirmed && !browserFormEnded(getState())) handBack();
      const isApplied = isConfirmed && next.actionApplied === true;
      hasEntered ||= isApplied && value !== null;
      if (isApplied && value === null) {
        pressed = getState().drawn;
        follow();
      }
      return isApplied;
    } catch (error) {
      if (signal.aborted) return false;
      const hasNoOutcome = error instanceof BrowserFormError && (error.kind === "gone" || error.neverLeft);
      if (hasNoOutcome) fail(error.kind);
      else handBack();
      return false;
    } finally {
      if (!signal.aborted) change({ isSending: false });
    }
  }

  /** Refuses another form's snapshot, and one that is older than what shows. */
  function accept(snapshot: BrowserFormSnapshot): boolean {
    if (!isNext(snapshot)) {
      fail("unavailable");
      return false;
    }
    const staysUncertain = snapshot.isActive && getState().needsHandback;
    change({
      snapshot,
      ...(!staysUncertain && { needsHandback: false, failure: undefined }),
      ...(!snapshot.isActive && CLOSED),
    });
    follow();
    return true;
  }

  function follow(): void {
    const { isOpen, isFrameBusy, drawn, snapshot } = getState();
    if (!isOpen || !drawn || !snapshot || !(pressed || (hasEntered && !isFrameBusy))) return;
    if ((["html", "title", "pageHost"] as const).every((part) => drawn[part] === snapshot[part])) return;
    const { isSame, hasSameBindings } = comparePages(drawn, snapshot);
    // A press may have asked for another picture to read a code from.
    const hasNewPicture = drawn === pressed && picturesIn(drawn) !== picturesIn(snapshot);
    // What an entry changes in the words alone can wait for the press.
    if ((isSame && !hasNewPicture) || (!pressed && hasSameBindings)) return;
    drawAnew();
    // A page that has come of the press and then changes, as in its price, is still the one that the person reads.
    if (drawn === pressed || !hasSameBindings) change({ begun: snapshot });
  }

  function drawAnew(): void {
    hasEntered = false;
    const { snapshot: drawn } = getState();
    const typed = unsaved.getSnapshot();
    if (drawn && typed) {
      const { isSameControl } = comparePages(typed.page, drawn);
      const kept = Object.entries(typed.values).filter(([binding]) => isSameControl(binding));
      unsaved.set(kept.length > 0 ? { page: drawn, values: Object.fromEntries(kept) } : undefined);
    }
    change({ drawn });
  }

  function isNext(snapshot: BrowserFormSnapshot): boolean {
    return isSameBrowserForm(snapshot, form) && snapshot.revision >= (getState().snapshot?.revision ?? 0);
  }

  function handBack(): void {
    change({ needsHandback: true, failure: "unavailable" });
    // Filled in again, the form would need only one press to do the same once more.
    unsaved.set(undefined);
  }

  function fail(failure: BrowserFormFailure): void {
    change({ failure, ...(failure === "gone" && CLOSED) });
  }

  function change(part: Partial<BrowserFormState>): void {
    const state = getState();
    const isChanged = Object.entries(part).some(
      ([name, value]) => state[name as keyof typeof part] !== value,
    );
    if (isChanged) set({ ...state, ...part });
    if (browserFormEnded(getState())) unsaved.set(undefined);
  }
}

function picturesIn({ html }: BrowserFormSnapshot): string | undefined {
  return html.match(/<img\b[^>]*>/gi)?.join();
}

function kindOf(error: unknown): BrowserFormFailure {
  return error instanceof BrowserFormError ? error.kind : "unavailable";
}
