/*
 * Shows one item of a request at a time in a dialog, with its actions, a stage and the footer's
 * rail. The index kept here decides everything else: the item, its picture, the actions on offer
 * and which neighbours load ahead. Arrow keys and thumbnails both go through `select`, which
 * clears what belonged to the item before. Neighbours wait until the shown item has settled, so
 * they don't compete with it for loading. Closing takes two steps: `close` sets the dialog to
 * closed, and the parent hears of it through the dialog's `onClosed`.
 */
import { type KeyboardEvent, type Ref, useState } from "react";
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { CheckIcon, MoreIcon, ReportIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./gallery.module.css";
import { GalleryFooter } from "./gallery-footer";
import type { GalleryItem, GalleryRequest } from "./gallery-request";
import { playableAddress } from "./media-addresses";
import { useMediaLoader } from "./media-contexts";
import { isVideoMimeType } from "./media-kinds";
import { safeFilename } from "./safe-filename";
import { useGalleryActions } from "./use-gallery-actions";
import { standInFor, useGalleryPicture } from "./use-gallery-picture";
import type { MediaObjectUrl } from "./use-media-object-url";
import { useMediaRetry } from "./use-media-retry";
import { silenceOthers, tryToPlay } from "./video-playback";
import { createZoomTransition } from "./zoom-transition";

/** The height of such a picture is this many times its width. */
const LONG_RATIO = 3;

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

type Props = Readonly<{
  request: GalleryRequest;
  showsActions: boolean;
  onReport?(item: GalleryItem): void;
  onClose(): void;
}>;

export function GalleryViewer({ request, showsActions, onReport, onClose }: Props) {
  const { images } = request;
  const [open, setOpen] = useState(true);
  // The request's index is only the starting point. A new request given to a mounted viewer
  // wouldn't move it.
  const [index, setIndex] = useState(request.index);
  // Created once, in the initializer, so that each render works with the same transition and the
  // tile it started from.
  const [zoom] = useState(() => createZoomTransition(request.origin));
  const item = images[index];
  const picture = useGalleryPicture(item);
  const { actions, isCopied, hasFailed, forgetFailure } = useGalleryActions(item);
  // This has to stay below the hooks, which React needs in the same order on each render. An empty
  // list or an index out of range draws nothing.
  if (!item) return null;

  const isVideo = isVideoMimeType(item.mimeType);
  // A picture's actions are offered once it has loaded, a video's at once. The toolbar and the
  // context menu share this list, and an empty one disables the context menu.
  const offered = showsActions && (isVideo || picture.objectUrl) ? actions : [];
  // A failure counts as settled too, or one broken picture would keep its neighbours from loading.
  const isSettled = isVideo || picture.isFailed || picture.objectUrl !== undefined;
  // Both ends wrap around: at index 0 of five, `at(-1)` gives the last, so items 4, 0 and 1 are
  // near. With two images both neighbours are the same one, and the set keeps it once, which also
  // keeps the React keys unique. The shown item is included so that its own `PictureAhead` is
  // still mounted when it becomes a neighbour.
  const near = new Set([index - 1, index, (index + 1) % images.length].flatMap((at) => images.at(at) ?? []));

  function select(next: number) {
    // Pressing the thumbnail that already shows changes nothing, so a failure message stays in
    // place.
    if (next === index) return;
    zoom.cancel();
    forgetFailure();
    setIndex(next);
  }

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
    // Until one presses something else, the viewer itself has the focus.
    const video =
      event.target === event.currentTarget && event.currentTarget.querySelector("video[controls]");
    if (event.key === " " && video instanceof HTMLVideoElement) {
      // The default is prevented before the check for a repeat, so a held key is swallowed and
      // plays or pauses just once.
      event.preventDefault();
      if (event.repeat) return;
      if (video.paused) tryToPlay(video);
      else video.pause();
    }
    // Otherwise what was copied before would be pasted as this.
    if (isCopyChord(event) && showsActions) actions.find(({ key }) => key === "copy")?.run();
    const step = STEPS[event.key];
    // A video's controls and the menu use the arrows themselves.
    if (!step || images.length < 2 || event.target instanceof HTMLVideoElement || isFromPortal(event)) return;
    event.preventDefault();
    // Adding the length keeps the sum from going negative. With five images and a sign of 1, left
    // from 0 gives (0 - 1 + 5) % 5 = 4, and right from 4 gives 10 % 5 = 0.
    select((index + step * inlineDirectionSign(event.currentTarget) + images.length) % images.length);
  }

  function close() {
    if (!open) return;
    // The picture returns to its tile only if it is the one that was opened from there. After a
    // step to another item, the tile would show something else.
    if (index === request.index) zoom.close();
    setOpen(false);
  }

  const toolbar = offered.map(({ key, label, Icon, run }) => {
    const saysCopied = key === "copy" && isCopied;
    return (
      <IconButton
        key={key}
        label={saysCopied ? rendererCopy["common.copied"] : label}
        variant="tint"
        tooltipSide="bottom"
        onClick={run}
      >
        {saysCopied ? <CheckIcon size={18} /> : <Icon size={18} />}
      </IconButton>
    );
  });
  const menu = offered.map(({ key, label, Icon, run }) => (
    <MenuItem key={key} icon={<Icon size={16} />} onClick={run}>
      {label}
    </MenuItem>
  ));

  return (
    <AlertDialog
      open={open}
      title={safeFilename(item.filename)}
      actions={
        <>
          {toolbar}
          {onReport && (
            <MoreMenu
              onReport={() => {
                // `item` belongs to this render, so the report is about what was on show when it
                // was pressed, whatever closing changes.
                close();
                onReport(item);
              }}
            />
          )}
        </>
      }
      onOpenChange={close}
      onClosed={onClose}
      onKeyDown={onKeyDown}
    >
      <ContextMenu menu={menu} disabled={offered.length === 0}>
        <div className={styles.stage}>
          {isVideo ? (
            <StageVideo key={item.id} item={item} />
          ) : (
            <StagePicture key={item.id} item={item} picture={picture} ref={zoom.showImage} />
          )}
        </div>
      </ContextMenu>
      {[...near].map((one) => (
        <PictureAhead key={one.id} item={one} mayBegin={isSettled || one === item} />
      ))}
      <GalleryFooter items={images} index={index} failed={hasFailed} onSelect={select} />
    </AlertDialog>
  );
}

/**
 * A Latin letter is judged by what it types, so C counts wherever the layout puts it. On a layout
 * that types other letters, such as Cyrillic, the physical key decides. Repeats are left out so
 * that a held chord copies once.
 */
function isCopyChord({ key, code, ctrlKey, metaKey, altKey, shiftKey, repeat }: KeyboardEvent): boolean {
  const isC = /^[a-z]$/i.test(key) ? key.toLowerCase() === "c" : code === "KeyC";
  return isC && (ctrlKey || metaKey) && !altKey && !shiftKey && !repeat;
}

function MoreMenu({ onReport }: Readonly<{ onReport(): void }>) {
  const track = useTrackAction();
  const report = (
    <MenuItem icon={<ReportIcon />} destructive onClick={track("gallery_report", onReport)}>
      {rendererCopy["moderation.report.action"]}
    </MenuItem>
  );
  return (
    <Menu align="end" menu={report}>
      <IconButton
        label={rendererCopy["public_profile.more"]}
        variant="tint"
        tooltipSide="bottom"
        onClick={track("gallery_more")}
      >
        <MoreIcon size={18} />
      </IconButton>
    </Menu>
  );
}

/** The next step finds it loaded. If the step is taken earlier, what has begun to load goes on. */
function PictureAhead({ item, mayBegin }: Readonly<{ item: GalleryItem; mayBegin: boolean }>) {
  const [hasBegun, setHasBegun] = useState(mayBegin);
  // The flag only ever turns on. When the person steps on and `mayBegin` falls back to false, the
  // hook still gets the item and its loading isn't dropped. Setting state while rendering is
  // allowed here because the condition is false on the next pass.
  if (mayBegin && !hasBegun) setHasBegun(true);
  useGalleryPicture(hasBegun ? item : undefined);
  return null;
}

type PictureProps = Readonly<{ item: GalleryItem; picture: MediaObjectUrl; ref: Ref<HTMLImageElement> }>;

function StagePicture({ item, picture, ref }: PictureProps) {
  const { width = 0, height = 0 } = item;
  // Missing sizes count as 0 and so as not long; without the check on the width, a height of 500
  // with no width would pass. At a width of 1000, a height of 3000 is still shown whole and 3001
  // scrolls.
  const isLong = height > LONG_RATIO * width && width > 0;
  const loader = useMediaLoader();
  // Until the whole picture is drawn. A long one's would be a blur.
  const [standIn, setStandIn] = useState(() =>
    picture.objectUrl || isLong ? undefined : standInFor(item, loader),
  );
  const address = picture.objectUrl ?? standIn?.objectUrl;
  const retry = picture.isFailed && <RetryButton onRetry={picture.retry} />;
  const spinner = <Spinner size={28} label={rendererCopy["chat.gallery.loading"]} />;
  if (!address) return retry || spinner;
  const image = (
    <img
      // The flight between tile and viewer is for a picture that is seen whole.
      ref={isLong ? undefined : ref}
      src={address}
      alt={safeFilename(item.filename)}
      width={item.width}
      height={item.height}
      style={standIn && { inlineSize: standIn.inlineSize }}
      draggable={false}
      // A photo has no transparency, and would flash before it is drawn.
      className={classNames(
        isLong ? styles.long : styles.media,
        item.mimeType !== "image/jpeg" && styles.ground,
      )}
      onLoad={() => picture.objectUrl && setStandIn(undefined)}
      onError={() => (picture.objectUrl ? picture.fail() : setStandIn(undefined))}
    />
  );
  if (isLong) return <div className={styles.scroller}>{image}</div>;
  return (
    <>
      {image}
      {retry && <div className={styles.overPicture}>{retry}</div>}
      {!retry && !picture.objectUrl && (
        <div className={classNames(styles.overPicture, styles.overdue)}>{spinner}</div>
      )}
    </>
  );
}

function StageVideo({ item }: Readonly<{ item: GalleryItem }>) {
  // `attempt` is the video's key: when it changes, React mounts a fresh element, which loads from
  // the start instead of keeping the failed one's state.
  const { attempt, isFailed, fail, retry } = useMediaRetry();
  const address = playableAddress(item.url);
  if (isFailed || !address) return <RetryButton onRetry={retry} />;
  return (
    // biome-ignore lint/a11y/useMediaCaption: a person's own video comes without captions
    <video
      key={attempt}
      src={address}
      width={item.width}
      height={item.height}
      controls
      // The host lets only the players of links fill the screen.
      controlsList="nofullscreen"
      autoPlay
      playsInline
      className={styles.media}
      // It may take a while until it plays by itself, and the window may be closed by then.
      onLoadStart={({ currentTarget }) => silenceOthers(currentTarget)}
      onPlay={({ currentTarget }) => silenceOthers(currentTarget)}
      onError={fail}
    />
  );
}

function RetryButton({ onRetry }: Readonly<{ onRetry(): void }>) {
  return (
    <Button variant="secondary" onClick={onRetry}>
      {rendererCopy["common.action.retry"]}
    </Button>
  );
}
