/*
 * Shows a picture under a square crop and turns drags, arrow keys, wheel and slider into changes
 * of that crop. All of these go through `change`, which hands the latest crop to `panCrop` or
 * `zoomCrop`, and those keep the square covered. The crop is in screen pixels of a square whose
 * side is measured from the stage, so there is none until that measurement is in. Saving hands the
 * owner a function that makes the JPEG from the crop on screen; the owner runs it and reports back
 * through `saving` and `error`.
 */
import { type KeyboardEvent, type PointerEvent, useRef, useState } from "react";
import { type Point, wheelZoomFactor } from "@/renderer/design/composites/pan-zoom/pan-zoom";
import { useWheelListener } from "@/renderer/design/composites/pan-zoom/use-wheel-listener";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  coverScale,
  exportCrop,
  initialCrop,
  PHOTO_MAX_ZOOM,
  type PhotoCrop,
  panCrop,
  zoomCrop,
} from "./photo-crop";
import styles from "./photo-crop-stage.module.css";
import { useCropSide } from "./use-crop-side";

const KEY_STEP_PX = 12;
/**
 * The keys move the picture, not the frame: ArrowRight adds 12 to `x`, which brings in more of the
 * picture's left part.
 */
const KEY_MOVES: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -KEY_STEP_PX, y: 0 },
  ArrowRight: { x: KEY_STEP_PX, y: 0 },
  ArrowUp: { x: 0, y: -KEY_STEP_PX },
  ArrowDown: { x: 0, y: KEY_STEP_PX },
};

export type PhotoCropStageProps = Readonly<{
  /** Already decoded. */
  image: HTMLImageElement;
  /**
   * While this is true the crop can't change, so what is on screen stays what is being saved.
   */
  saving: boolean;
  error?: string;
  onCancel(): void;
  /** Gets the work of making the JPEG, which is part of saving: it takes a while and can fail. */
  onSave(exportPhoto: () => Promise<Blob>): void;
}>;

/** Frames a picture behind a round guide: drag it or use the arrow keys, zoom by wheel, pinch or slider. */
export function PhotoCropStage({ image, saving, error, onCancel, onSave }: PhotoCropStageProps) {
  const stage = useRef<HTMLDivElement>(null);
  // The pointer that drags and where it was last seen. A ref is enough, since nothing drawn
  // depends on it.
  const drag = useRef<Point & Readonly<{ pointerId: number }>>(undefined);
  const side = useCropSide(stage);
  const frame = { side, width: image.naturalWidth, height: image.naturalHeight };
  const [stored, setStored] = useState<PhotoCrop>();
  // A crop's offsets and scale hold only for the side they were made for. After a resize the
  // stored one no longer matches, and the framing starts again from the middle.
  const inUse = (crop?: PhotoCrop) => (crop?.side === side ? crop : initialCrop(frame));
  const crop = inUse(stored);

  // Several pointer or wheel events may arrive between two renders, and each builds on the last.
  function change(next: (crop: PhotoCrop) => PhotoCrop) {
    if (saving) return;
    setStored((last) => {
      const current = inUse(last);
      // Before the stage is measured there is no crop to build on, and the event is dropped.
      return current && next(current);
    });
  }

  useWheelListener(stage, (event) => {
    // Comes before the checks, so the page doesn't scroll even while saving.
    event.preventDefault();
    const box = stage.current?.getBoundingClientRect();
    if (!box) return;
    // The point under the cursor, from the square's corner instead of the stage's. With a stage
    // 400 wide and a side of 368, the square starts 16 in, so a cursor at 100 gives 84.
    const about = {
      x: event.clientX - box.left - (box.width - side) / 2,
      y: event.clientY - box.top - (box.height - side) / 2,
    };
    // The factor multiplies the last scale, so equal wheel steps zoom by equal proportions at
    // every scale.
    change((last) => zoomCrop(frame, last, last.scale * wheelZoomFactor(event), about));
  });

  function startDrag({ button, pointerId, clientX, clientY, currentTarget }: PointerEvent) {
    if (button !== 0 || saving) return;
    // With the capture, moves keep arriving here when the pointer leaves the stage. Its loss is
    // also what ends the drag.
    currentTarget.setPointerCapture(pointerId);
    drag.current = { pointerId, x: clientX, y: clientY };
  }

  function followDrag({ pointerId, clientX, clientY }: PointerEvent) {
    // A second finger, or a mouse that merely hovers, has another id or finds no drag.
    if (drag.current?.pointerId !== pointerId) return;
    const by = { x: clientX - drag.current.x, y: clientY - drag.current.y };
    // The start moves along with the pointer, so `by` is the step since the last event. Measuring
    // from the first point would add the whole distance again with every move.
    drag.current = { pointerId, x: clientX, y: clientY };
    change((last) => panCrop(frame, last, by));
  }

  // Capture is lost on release as well as on cancellation, so this one handler covers both.
  function endDrag({ pointerId }: PointerEvent) {
    if (drag.current?.pointerId === pointerId) drag.current = undefined;
  }

  function moveByKey(event: KeyboardEvent) {
    const by = KEY_MOVES[event.key];
    if (!by) return;
    // Only the arrow keys lose their default action. Tab and the rest must go on working, or the
    // focus couldn't leave the stage.
    event.preventDefault();
    change((last) => panCrop(frame, last, by));
  }

  // The slider shows the zoom relative to the covering scale, from 1 to `PHOTO_MAX_ZOOM`, and
  // multiplies by that scale on the way back. It gives no point, so it zooms about the middle of
  // the square.
  return (
    <div className={styles.editor}>
      <div
        ref={stage}
        role="application"
        aria-label={rendererCopy["controls.photo_editor.stage"]}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move the picture
        tabIndex={0}
        className={styles.stage}
        data-saving={saving || undefined}
        onPointerDown={startDrag}
        onPointerMove={followDrag}
        onLostPointerCapture={endDrag}
        onKeyDown={moveByKey}
      >
        {crop && (
          <div className={styles.square} style={{ width: side, height: side }}>
            <img
              src={image.src}
              alt=""
              draggable={false}
              className={styles.picture}
              style={{ transform: `translate(${crop.x}px, ${crop.y}px) scale(${crop.scale})` }}
            />
          </div>
        )}
      </div>
      <div className={styles.controls}>
        <input
          type="range"
          aria-label={rendererCopy["controls.photo_editor.zoom"]}
          min={1}
          max={PHOTO_MAX_ZOOM}
          step={0.01}
          value={crop ? crop.scale / coverScale(frame) : 1}
          disabled={saving}
          onChange={({ currentTarget: { valueAsNumber: zoom } }) =>
            change((last) => zoomCrop(frame, last, coverScale(frame) * zoom))
          }
          className={classNames(styles.zoom, FOCUS_RINGS.outside)}
        />
        <ButtonRow
          className={styles.buttons}
          primary={
            <PillButton loading={saving} onClick={() => crop && onSave(() => exportCrop(image, crop))}>
              {rendererCopy["common.action.save"]}
            </PillButton>
          }
        >
          <Button variant="tertiary" size="small" disabled={saving} onClick={onCancel}>
            {rendererCopy["common.action.cancel"]}
          </Button>
        </ButtonRow>
        <ValidationMessage className={styles.failure}>{error}</ValidationMessage>
      </div>
    </div>
  );
}
