/*
 * Stands in for the host's app views, so that a test can play their part. Each `open` makes a
 * record with two sides: `handle`, which the code under test calls, and the fields around it,
 * where a test reads what was asked. `change` sets what the handle's getters report and goes
 * through the observable that `subscribe` listens to.
 */
import type { AppViewBox } from "@/packages/desktop-contract/apps";
import type { AppView, AppViews, EmailReview, EmailReviewAnswer } from "@/renderer/platform/host/app-views";
import { createObservableValue } from "@/renderer/platform/state/observable";

/** For tests and the gallery: views that change only when they are told to. */
export function playAppViews(capture?: () => Promise<Blob | undefined>) {
  // In the order of opening; a closed view stays in the list, marked `isClosed`.
  const views: PlayedAppView[] = [];
  const host: AppViews = {
    preconnect() {},
    open(appId, address, isWidget) {
      const view = playAppView(appId, address, isWidget, capture);
      views.push(view);
      return view.handle;
    },
  };
  // Gives undefined until a view has been opened, whatever its type says, so poll it with `?.`
  // first.
  return { host, views, latest: () => views.at(-1) as PlayedAppView };
}

type PlayedAppView = ReturnType<typeof playAppView>;

type Change = Readonly<{
  state?: ReturnType<AppView["getState"]>;
  image?: string;
  review?: EmailReview;
  isOutdated?: boolean;
}>;

function playAppView(appId: string, address: string, isWidget: boolean, capture?: AppView["capture"]) {
  const current = createObservableValue<Change>({ state: "loading" });
  const view = {
    appId,
    address,
    /** The addresses that it was told to go to. */
    updates: [] as string[],
    isWidget,
    token: undefined as string | undefined,
    box: undefined as AppViewBox | undefined,
    isShown: false,
    isClosed: false,
    hasFocus: false,
    answers: [] as Readonly<{ requestId: string; answer: EmailReviewAnswer }>[],
    // Merges into what is there, so a picture outlives a change of state; a field is cleared by
    // passing it as undefined.
    change: (change: Change) => current.set({ ...current.getSnapshot(), ...change }),
  };
  const handle: AppView = {
    getState: () => current.getSnapshot().state ?? "loading",
    getImage: () => current.getSnapshot().image,
    getEmailReview: () => current.getSnapshot().review,
    isOutdated: () => current.getSnapshot().isOutdated === true,
    subscribe: current.subscribe,
    setToken(token) {
      view.token = token;
    },
    update: (latest) => void view.updates.push(latest),
    place(box, shown) {
      view.box = box;
      // Without a box the view has neither focus nor visibility, even if `shown` is true.
      view.hasFocus = box?.takesKeys === true;
      view.isShown = Boolean(box && shown);
    },
    capture,
    answerEmailReview(requestId, answer) {
      view.answers.push({ requestId, answer });
      // Every answer is recorded, but only one to the review now showing takes that review away.
      if (current.getSnapshot().review?.requestId === requestId) view.change({ review: undefined });
    },
    close() {
      view.isClosed = true;
    },
  };
  // Adds to the same object that the handle writes to, so later calls show up in the fields a test
  // holds.
  return Object.assign(view, { handle });
}
