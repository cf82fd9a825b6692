/*
 * Turns waiting requests into toasts on the screen and sees to it that they end. The viewport
 * moves requests from the `waiting` store into the library's manager, and passes `close` to
 * `useReadingTime`, which keeps their time. A toast can also end by its request's signal or by a
 * press, which hands the focus back first. For drawing, the toasts are sorted so that those that
 * keep the front come first, then each gets its index and offset, and the whole stack gets its
 * place from the anchors.
 */
import { Toast } from "@base-ui/react/toast";
import { type CSSProperties, useEffect, useLayoutEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { FailedIcon } from "@/renderer/design/foundation/icons/failed-icon";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable, ObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import type { ToastRequest } from "./toast-request";
import styles from "./toast-stack.module.css";
import { useFocusHandBack } from "./use-focus-hand-back";
import { type ReadToast, useReadingTime } from "./use-reading-time";

type Props = Readonly<{
  /**
   * Writable, unlike `anchors`: the provider appends to it and the stack empties it.
   */
  waiting: ObservableValue<readonly ToastRequest[]>;
  anchors: Observable<readonly HTMLElement[]>;
}>;

const log = createLogger("clipboard");

/**
 * Those beyond it stay mounted, but inert and marked as limited, and move up as the ones before
 * them go.
 */
const MOST_TOASTS = 3;

/** Draws the toasts of a `ToastProvider`, the newest in front of all but those that keep the front. */
export function ToastStack(props: Props) {
  const container = usePortalContainer();
  return (
    // The library would let them end while nobody is there, and never while the keys are in an embedded frame.
    <Toast.Provider limit={Infinity} timeout={0}>
      <Toast.Portal container={container}>
        <Viewport {...props} />
      </Toast.Portal>
    </Toast.Provider>
  );
}

function Viewport({ waiting, anchors }: Props) {
  const { toasts: added, add, close } = Toast.useToastManager<ReadToast>();
  // The sort is stable, so the library's order, newest first, holds among those that keep the
  // front and among the rest. It makes a new array, as the library's own must not be changed.
  const toasts = added.toSorted((one, other) => keepsFront(other) - keepsFront(one));
  const place = usePlaceBelow(useStore(anchors), toasts[0]?.id);
  // A toast that is leaving stays in the list until its transition is over, but it must no longer
  // hold the focus or take reading time.
  const open = toasts.filter(({ transitionStatus }) => transitionStatus !== "ending");
  // The library does it only for who has come by F6.
  const { handBack, notice } = useFocusHandBack(open.length > 0, toasts.map(({ id }) => id).join());
  const reader = useReadingTime(open, notice.ref, close);

  useEffect(() => {
    const showWaiting = () => {
      const requests = waiting.getSnapshot();
      if (requests.length === 0) return;
      // Emptied before any toast is added. The change calls `showWaiting` again through its own
      // subscription, and that call then finds nothing and returns, so no request shows twice.
      waiting.set([]);
      // A signal that has already ended sends no further `abort`, so a toast added for it would
      // miss its end.
      for (const request of requests) if (!request.signal?.aborted) show(request);
    };
    const show = (request: ToastRequest) => {
      // `id` gets its value only below, so `end` must not run before `add` has returned. That is
      // why the listener is added last.
      const end = () => close(id);
      // Runs for every way a toast can end. A scope's signal may outlive many toasts, and without
      // the removal it would hold on to a listener for each.
      const onRemove = () => {
        request.signal?.removeEventListener("abort", end);
        request.onEnd?.();
      };
      const id = add({ data: { request, readMs: 0 }, onRemove });
      request.signal?.addEventListener("abort", end);
    };
    // What was raised before the stack had loaded already lies in the store and brings no change
    // to hear of, so it is fetched once by hand.
    showWaiting();
    return waiting.subscribe(showWaiting);
  }, [waiting, add, close]);

  return (
    <Toast.Viewport
      {...notice}
      {...reader}
      aria-label={rendererCopy["controls.toast.region"]}
      className={styles.viewport}
      style={place}
    >
      {placed(toasts).map(({ toast, isBehind, isLimited, style }) => (
        <Toast.Root
          key={toast.id}
          toast={toast}
          inert={isLimited}
          data-limited={isLimited || undefined}
          style={style}
          swipeDirection="up"
          className={classNames(ARRIVAL_STYLES.seen, styles.toast, FOCUS_RINGS.outside)}
        >
          {toast.data && (
            <ToastContent
              request={toast.data.request}
              isBehind={isBehind}
              onDone={() => {
                // `closeAnd` calls this before the action, and the focus goes back before the
                // toast closes. An action that opens something thus finds the focus where the
                // person had it.
                handBack();
                close(toast.id);
              }}
            />
          )}
        </Toast.Root>
      ))}
    </Toast.Viewport>
  );
}

type ShownToast = ReturnType<typeof Toast.useToastManager<ReadToast>>["toasts"][number];

/**
 * Gives 1 or 0, so that the difference in the sort puts a toast that keeps the front before one
 * that doesn't. Without `data` it counts as 0.
 */
const keepsFront = ({ data }: ShownToast) => Number(data?.request.keepsFront === true);

/** Tells where each of them stands. The library knows no order but that in which they came. */
function placed(toasts: readonly ShownToast[]) {
  const frontHeight = toasts[0]?.height;
  let index = 0;
  let offset = 0;
  return toasts.map((toast) => {
    const style = {
      "--toast-index": index,
      "--toast-offset-y": `${offset}px`,
      // One that leaves has none, and would take that of the others along.
      "--toast-frontmost-height": frontHeight ? `${frontHeight}px` : undefined,
    } as CSSProperties;
    const place = { toast, isBehind: index > 0, isLimited: index >= MOST_TOASTS, style };
    offset += toast.height ?? 0;
    // One that leaves shares its index with the next, so the others move up at once, while its
    // height still counts in their offsets. With heights of 40, 50 and 60 px and the first one
    // leaving, the indexes are 0, 0, 1 and the offsets 0, 40, 90.
    if (toast.transitionStatus !== "ending") index++;
    return place;
  });
}

type ContentProps = Readonly<{ request: ToastRequest; isBehind: boolean; onDone(): void }>;

function ToastContent({ request, isBehind, onDone }: ContentProps) {
  const { message, typed, failed, picture, icon, onSelect, action, refusal } = request;
  const isWatched = useStore(screenIsWatched);
  // A `detail` of the request's own goes before the typed text, which shows only while the screen
  // isn't watched. Copying reads `typed` itself and doesn't depend on this.
  const { detail = isWatched ? undefined : typed } = request;
  const lead = failed ? <FailedIcon className={styles.failed} /> : (picture ?? icon);
  // A press on the body of a toast with `typed` goes without this and leaves the toast open, since
  // the text may exist nowhere else.
  const closeAnd = (run: () => void) => () => {
    onDone();
    run();
  };
  // Whatever lies over the place may hold something half-filled, and the keys.
  const leadThere = onSelect && (() => uncoverPage(onSelect));
  const body = (
    <>
      {lead && <span className={styles.lead}>{lead}</span>}
      <span className={styles.texts}>
        <Toast.Title render={<span />} className={styles.message}>
          {message}
        </Toast.Title>
        {detail && (
          <Toast.Description render={<span />} className={styles.detail}>
            {detail}
          </Toast.Description>
        )}
      </span>
    </>
  );

  return (
    // The library's own urgent toasts are hidden from screen readers, buttons and all, while Tab still reaches them.
    <Toast.Content
      role={failed ? "alert" : undefined}
      data-behind={isBehind || undefined}
      // What lay before it may just be pressed.
      className={classNames(!isBehind && ARRIVAL_STYLES.seen, styles.content)}
    >
      {leadThere ? (
        <button
          type="button"
          onClick={typed === undefined ? closeAnd(leadThere) : leadThere}
          className={classNames(styles.body, FOCUS_RINGS.inside)}
        >
          {body}
        </button>
      ) : (
        <div className={styles.body}>{body}</div>
      )}
      {[refusal, action].map(
        (each) =>
          each && (
            <Button
              key={each.label}
              variant={each === refusal ? "tertiary" : "secondary"}
              size="small"
              className={styles.action}
              onClick={closeAnd(each.onClick)}
            >
              {each.label}
            </Button>
          ),
      )}
      {typed !== undefined && (
        <Button
          variant="secondary"
          size="small"
          className={styles.action}
          onClick={() =>
            void navigator.clipboard
              .writeText(typed)
              .then(onDone, (error: unknown) => log.warning("Could not copy a text", { error }))
          }
        >
          {rendererCopy["chat.message.menu.copy"]}
        </Button>
      )}
    </Toast.Content>
  );
}

/** Under the latest visible anchor, measured anew for each toast and followed while one shows. */
function usePlaceBelow(anchors: readonly HTMLElement[], frontToastId: string | undefined) {
  const [place, setPlace] = useState<CSSProperties>();
  // A layout effect, so that the place is set before the browser paints and the toast isn't first
  // seen elsewhere.
  useLayoutEffect(() => {
    if (frontToastId === undefined) return;
    const measure = () => {
      const box = anchors.findLast(isVisible)?.getBoundingClientRect();
      // Over a dialog, it stands as high as it can.
      const coverPlace = anchors.some(isCovered) ? { top: 0 } : undefined;
      // An anchor that begins at 200 px and is 600 wide has its centre at 200 + 300 = 500. With no
      // anchor visible and none covered, the place is undefined and the stylesheet alone decides.
      setPlace(
        box
          ? ({ top: box.bottom, "--toast-centre": `${box.left + box.width / 2}px` } as CSSProperties)
          : coverPlace,
      );
    };
    measure();
    const observer = new ResizeObserver(measure);
    // The root element is observed too, because a window that changes its size can move an anchor
    // without resizing it.
    for (const element of [document.documentElement, ...anchors]) observer.observe(element);
    return () => observer.disconnect();
  }, [anchors, frontToastId]);
  return place;
}

const isCovered = (anchor: HTMLElement) => anchor.closest("[aria-hidden=true]") !== null;

function isVisible(anchor: HTMLElement): boolean {
  // Below the header of a page that a dialog covers, a toast would lie on the dialog's first controls.
  if (isCovered(anchor)) return false;
  // An anchor in another document is measured against that one's window, so its coordinates would
  // mean nothing here.
  if (anchor.ownerDocument !== document || !anchor.checkVisibility({ visibilityProperty: true }))
    return false;
  const { left, right, top, bottom } = anchor.getBoundingClientRect();
  // The lower edge has to lie inside the window, as toasts hang from it; the upper one may be
  // scrolled out. A header from -30 to 20 px counts, one that ends at 0 doesn't, nor does one
  // without height.
  return top < bottom && right > 0 && left < innerWidth && bottom > 0 && bottom < innerHeight;
}
