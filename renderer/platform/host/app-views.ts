import type { AppViewBox, AppViewEmailAnswer, AppViewState } from "@/packages/desktop-contract/apps";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { followedSetting, type LocalSetting } from "@/renderer/platform/settings/local-setting";
import { wholeNumberSchema } from "@/renderer/platform/settings/stored-values";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { logRefusal, warnOfRefusal } from "./log-refusal";
import { offers } from "./offers";

/** Hosted apps, which the host draws over the page. */
export type AppViews = Readonly<{
  open(appId: string, address: string, isWidget: boolean): AppView;
  preconnect(address: string): void;
}>;

export type AppView = Readonly<{
  getState(): AppViewState["state"];
  /** A picture to show until the view does. */
  getImage(): string | undefined;
  getEmailReview(): EmailReview | undefined;
  /** The app has changed, and what the person has done in its earlier version keeps that open. */
  isOutdated(): boolean;
  subscribe(listener: () => void): () => void;
  setToken(token: string): void;
  /** To the app's new version, as soon as that takes nothing from the person, or at once when it is told again. */
  update(address: string): void;
  /** No box hides the view. */
  place(box: AppViewBox | undefined, shown: boolean): void;
  capture?(): Promise<Blob | undefined>;
  answerEmailReview(requestId: string, answer: EmailReviewAnswer): void;
  close(): void;
}>;

/** The app waits to send an e-mail until the person has seen it. */
export type EmailReview = Readonly<{ requestId: string; confirmationToken: string }>;

export type EmailReviewAnswer =
  | Exclude<AppViewEmailAnswer, { status: "failed" }>
  | Readonly<{ status: "failed"; errorCode: string; errorMessage: string }>;

type View = Omit<AppViewState, "viewId"> & Readonly<{ review?: EmailReview }>;

export function adaptAppViews(bridge: DesktopBridge): AppViews | undefined {
  const isOffered = offers(
    bridge,
    "openAppView",
    "preconnectAppView",
    "placeAppView",
    "setAppViewToken",
    "closeAppView",
    "onAppViewState",
    "onAppViewEmailReview",
    "answerAppViewEmailReview",
  );
  if (!isOffered) return undefined;
  const { captureAppView } = bridge;
  const views = new Map<string, ObservableValue<View>>();

  const sendAnswer = (viewId: string, requestId: string, answer: EmailReviewAnswer) =>
    bridge
      .answerAppViewEmailReview(viewId, requestId, toWireAnswer(answer))
      .catch(logRefusal("An email review's answer was refused"));

  bridge.onAppViewState((change) => {
    const view = views.get(change.viewId);
    view?.set(afterChange(view.getSnapshot(), change));
  });

  bridge.onAppViewEmailReview(({ viewId, ...review }) => {
    const view = views.get(viewId);
    if (view && !view.getSnapshot().review) view.set({ ...view.getSnapshot(), review });
    else {
      const reason = view ? "review_busy" : "confirmation_unavailable";
      sendAnswer(viewId, review.requestId, { status: "cancelled", reason });
    }
  });

  return {
    preconnect(address) {
      bridge.preconnectAppView(address).catch(warnOfRefusal("The app's host was not connected ahead"));
    },
    open(appId, address, isWidget) {
      const viewId = crypto.randomUUID();
      const view = createObservableValue<View>({ state: "loading" });
      const update = (change: Partial<View>) => view.set({ ...view.getSnapshot(), ...change });
      const fail = (error: unknown) => {
        if (!views.has(viewId)) return;
        logRefusal("The app view failed")(error);
        update({ state: "failed" });
      };
      views.set(viewId, view);
      const load = (from: string) =>
        void bridge.openAppView({ viewId, appId, widget: isWidget, url: frameAddress(from) }).catch(fail);
      load(address);

      return {
        getState: () => view.getSnapshot().state,
        getImage: () => view.getSnapshot().image,
        getEmailReview: () => view.getSnapshot().review,
        isOutdated: () => view.getSnapshot().isOutdated === true,
        subscribe: view.subscribe,
        setToken: (token) => void bridge.setAppViewToken(viewId, token).catch(fail),
        update: load,
        place: (box, shown) => void bridge.placeAppView(viewId, box ?? null, shown).catch(fail),
        capture:
          captureAppView &&
          (async () => {
            const picture = await captureAppView(viewId).catch(warnOfRefusal("The app view gave no picture"));
            return picture ? new Blob([picture.bytes], { type: picture.mimeType }) : undefined;
          }),
        answerEmailReview(requestId, answer) {
          if (view.getSnapshot().review?.requestId === requestId) update({ review: undefined });
          sendAnswer(viewId, requestId, answer);
        },
        close() {
          if (!views.delete(viewId)) return;
          update({ review: undefined });
          bridge.closeAppView(viewId).catch(logRefusal("The app view did not close"));
        },
      };
    },
  };
}

/** What the hosted apps have cached, which the service can ask to have emptied. */
export type WebCache = Readonly<{
  purge(): Promise<void>;
  /** The last of those requests that this device has followed. */
  applied: LocalSetting<number>;
}>;

export function adaptWebCache(
  { purgeAppViewCache }: DesktopBridge,
  environment: string,
): WebCache | undefined {
  if (!purgeAppViewCache) return undefined;
  return {
    purge: () => purgeAppViewCache(),
    applied: followedSetting(`duvo-web-cache-epoch:${environment}`, wholeNumberSchema, 0),
  };
}

/** Tells the app's runtime that the client reviews its e-mails itself. */
function frameAddress(address: string): string {
  const url = new URL(address);
  url.searchParams.set("desktop", "1");
  url.searchParams.set("nativeEmailReview", "1");
  return url.href;
}

/** A view that loads again shows another document: its picture and its review belonged to the one before. */
function afterChange(view: View, { state, image = view.image, isOutdated }: AppViewState): View {
  const next: View =
    state === "loading"
      ? { state, review: view.state === "loading" ? view.review : undefined }
      : { state, image, isOutdated, review: view.review };
  const isSame =
    next.state === view.state && next.image === view.image && next.isOutdated === view.isOutdated;
  return isSame ? view : next;
}

function toWireAnswer(answer: EmailReviewAnswer): AppViewEmailAnswer {
  if (answer.status !== "failed") return answer;
  return { status: "failed", error_code: answer.errorCode, error_message: answer.errorMessage };
}
