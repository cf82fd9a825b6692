/*
 * Plays real media in the browser to check two promises of the player: its row is held exactly
 * while it sounds, and a failed load can be repeated by a press. The hold is watched through a
 * fake `HoldRowContext` value whose returned function stands for the release.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { HoldRowContext } from "@/renderer/transcript/list/use-held-row";
import { attachment, CLIP_URL, showMedia } from "@/renderer/transcript/media/testing/sample-media";
import { silenceOthers } from "@/renderer/transcript/media/video-playback";
import { AudioAttachmentPlayer } from "./audio-attachment-player";

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a sound keeps its row while it plays, and gives way to a call", async () => {
  const letGo = vi.fn();
  const hold = vi.fn(() => letGo);
  const file = attachment("note.m4a", { mimeType: "audio/mp4", url: CLIP_URL });
  await showMedia(
    <HoldRowContext value={hold}>
      <AudioAttachmentPlayer file={file} />
    </HoldRowContext>,
  );
  const sound = document.querySelector("audio");
  // The clip is about two seconds long. Looping keeps it from ending by itself, which would
  // release the row before the call does.
  if (sound) sound.loop = true;
  await button("Play note.m4a").click();
  await expect.poll(() => hold.mock.calls.length).toBe(1);
  expect(letGo).not.toHaveBeenCalled();
  silenceOthers();
  await expect.poll(() => letGo.mock.calls.length).toBe(1);
});

test("a sound that can’t be played says so, and a press loads it again", async () => {
  const file = attachment("note.m4a", { mimeType: "audio/mp4", url: `${location.origin}/missing.m4a` });
  const { screen } = await showMedia(<AudioAttachmentPlayer file={file} />);
  await expect.element(button("note.m4a, failed to load")).toHaveTextContent("Try again");
  const load = vi.spyOn(HTMLMediaElement.prototype, "load");
  onTestFinished(() => load.mockRestore());
  await button("note.m4a, failed to load").click();
  expect(load).toHaveBeenCalledOnce();
  // No key changes here, so the failed state lives on until the metadata of the new address clears
  // it.
  await screen.rerender(<AudioAttachmentPlayer file={{ ...file, url: CLIP_URL }} />);
  await expect.element(button("Play note.m4a")).toHaveTextContent("0:02");
  // Nothing has been played, so the position is 0 and there is nothing to seek.
  await expect.element(page.getByRole("slider")).not.toBeInTheDocument();
});
