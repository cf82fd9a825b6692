/*
 * Plays an audio attachment from a chip in its message. The `audio` element does the playing and
 * the React state mostly follows its events: a press calls play, pause or load, and `isPlaying`
 * and `duration` change once the element reports back. Seeking sets the element and the state
 * together. `isPlaying` also holds the row in the list, and `hasFailed` turns the next press into
 * a reload.
 */
import { type SyntheticEvent, useEffect, useRef, useState } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { useServiceReturn } from "@/renderer/design/foundation/hooks/use-service-return";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ToolActivityChip } from "@/renderer/transcript/files/file-chip";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import { playableAddress } from "@/renderer/transcript/media/media-addresses";
import { formatMediaDuration, mediaLabel } from "@/renderer/transcript/media/media-label";
import { silenceOthers, tryToPlay } from "@/renderer/transcript/media/video-playback";
import { AttachmentSaveButton } from "./attachment-save-button";
import styles from "./audio-attachment-player.module.css";

/** A sound that plays in its message. Key it by its file. */
export function AudioAttachmentPlayer({ file }: Readonly<{ file: MessageAttachment }>) {
  const audio = useRef<HTMLAudioElement>(null);
  const [isPlaying, setPlaying] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [duration, setDuration] = useState<number>();
  const [position, setPosition] = useState(0);
  const presentation = filePresentation(file);
  const filename = presentation.title;
  const length = duration === undefined ? undefined : formatMediaDuration(duration);
  // The slider is there while the sound plays or rests partway. One of 2 seconds that is paused at
  // 0.5 keeps it, and at the end `seek(0)` takes it away. Without a known duration there is no
  // `max` to give it, so it stays hidden.
  const isSeekable = !hasFailed && duration !== undefined && (isPlaying || position > 0);

  // It is heard to its end, however far the chat goes on meanwhile.
  useHeldRow(isPlaying);
  useEffect(() => {
    // The element is taken now, because React has already emptied the ref by the time this cleanup
    // runs on unmount.
    const element = audio.current;
    return () => element?.pause();
  }, []);

  function loadAgain() {
    // The failure is cleared before the outcome is known, and `onError` sets it again if the
    // address still fails. This only loads: hearing the sound takes another press.
    setFailed(false);
    audio.current?.load();
  }
  useServiceReturn(hasFailed, loadAgain);

  function press() {
    const element = audio.current;
    if (!element) return;
    if (hasFailed) {
      loadAgain();
    } else if (element.paused) {
      tryToPlay(element);
    } else {
      element.pause();
    }
  }

  function readDuration({ currentTarget }: SyntheticEvent<HTMLAudioElement>) {
    // Metadata has arrived, so an earlier failure is over, also when a new address brought it
    // rather than a press.
    setFailed(false);
    // A recording that was written as a stream doesn't know its length.
    setDuration(Number.isFinite(currentTarget.duration) ? currentTarget.duration : undefined);
  }

  function seek(to: number) {
    if (audio.current) audio.current.currentTime = to;
    // Without this the controlled slider would stand at the old position until the next
    // `timeupdate`.
    setPosition(to);
  }

  return (
    <div className={styles.player}>
      {/* biome-ignore lint/a11y/useMediaCaption: Nobody has written captions for what people send each other. */}
      <audio
        ref={audio}
        src={playableAddress(file.url)}
        preload="metadata"
        onLoadedMetadata={readDuration}
        onDurationChange={readDuration}
        onTimeUpdate={({ currentTarget }) => setPosition(currentTarget.currentTime)}
        onPlay={({ currentTarget }) => {
          silenceOthers(currentTarget);
          setPlaying(true);
        }}
        onPause={() => setPlaying(false)}
        onEnded={() => seek(0)}
        onError={() => {
          setFailed(true);
          // An error needn't come with a `pause` event, and an `isPlaying` left true would go on
          // holding the row.
          setPlaying(false);
          setPosition(0);
        }}
      />
      <ToolActivityChip
        presentation={{ ...presentation, detail: length ?? presentation.detail }}
        phase={hasFailed ? "failed" : "ready"}
        label={
          hasFailed
            ? mediaLabel(filename, { failed: true })
            : rendererCopy[isPlaying ? "chat.audio.pause" : "chat.audio.play"]({ filename })
        }
        glyph={<AnimatedIcon size={16} icon={isPlaying ? ICON_PLANS.pause : ICON_PLANS.play} />}
        hidesDetail={isSeekable}
        onClick={press}
      />
      {isSeekable && (
        <div className={styles.seek}>
          <input
            type="range"
            min={0}
            max={duration}
            step="any"
            value={position}
            aria-label={rendererCopy["chat.audio.position"]({ filename })}
            aria-valuetext={rendererCopy["chat.audio.progress"]({
              position: formatMediaDuration(position),
              duration: formatMediaDuration(duration),
            })}
            onChange={({ currentTarget }) => seek(currentTarget.valueAsNumber)}
          />
          <span aria-hidden>{formatMediaDuration(position)}</span>
        </div>
      )}
      <div className={styles.save}>
        <AttachmentSaveButton file={file} />
      </div>
    </div>
  );
}
