/*
 * Checks the plain record made from a LiveKit participant, and the handles through which a view
 * attaches a track's picture. The first test reads people in a simulated room and shares a screen
 * there. The other two build a received camera on its own and collect the visibility and size that
 * it reports while elements appear, change and go. Observers answer some time after a layout
 * change, so those tests poll.
 */
import { RemoteVideoTrack, type Track, TrackEvent } from "livekit-client";
import { expect, onTestFinished, test } from "vitest";
import { inventPictures, simulateRoom } from "@/renderer/calls/testing/simulated-room";
import { toCallRoomMember } from "./call-room-member";
import { videoOf } from "./call-video";
import { createScreenPublisher } from "./screen-publisher";

test("a member is what the room knows of it, and a track keeps its one handle", async () => {
  const room = await simulateRoom(1);
  const { localParticipant } = room;
  const [other] = room.remoteParticipants.values();
  if (!other) throw new Error("Nobody is there");
  const member = toCallRoomMember(other);
  expect(member).toMatchObject({
    name: "",
    isLocal: false,
    canPublish: true,
    isMicrophoneOn: false,
  });
  // The record is built anew by this second call, yet the handle in it is the same object, so a
  // view can compare handles by identity.
  expect(toCallRoomMember(other).video).toBe(member.video);

  const screen = createScreenPublisher({ room, capture: async () => inventPictures(), onChange() {} });
  await screen.set("screen");
  const shared = toCallRoomMember(localParticipant);
  expect(shared).toMatchObject({
    name: "local-name",
    isLocal: true,
    screen: { isMuted: false, isPaused: false },
  });
  // No camera was published here, so a picture in `video` would mean that the share had been taken
  // for one.
  expect([shared.video, shared.screen?.video]).toEqual([undefined, expect.anything()]);
  // A muted share keeps its place, without a picture.
  for (const { track } of localParticipant.trackPublications.values()) await track?.mute();
  expect(toCallRoomMember(localParticipant).screen).toEqual({
    id: shared.screen?.id,
    isMuted: true,
    isPaused: true,
  });
});

/** A received camera, and what the library would ask the server for. */
function receiveCamera() {
  const [picture] = inventPictures().getVideoTracks() as [MediaStreamTrack];
  // The last argument, though empty, turns adaptive streaming on. Without it `attachAs` would not
  // register its view, and `wish` would stay empty.
  const track = new RemoteVideoTrack(picture, "camera", {} as RTCRtpReceiver, {});
  const wish: { isVisible?: boolean; size?: Track.Dimensions } = {};
  track.on(TrackEvent.VisibilityChanged, (isVisible) => Object.assign(wish, { isVisible }));
  track.on(TrackEvent.VideoDimensionsChanged, (size) => Object.assign(wish, { size }));
  return { video: videoOf(track), wish };
}

/**
 * Creates the element in the owner's own document, since `floatingView` takes its `ResizeObserver`
 * from the window of that document.
 */
function place<Name extends keyof HTMLElementTagNameMap>(name: Name, owner = document.body) {
  const element = owner.ownerDocument.createElement(name);
  owner.append(element);
  onTestFinished(() => element.remove());
  return element;
}

test("a face in a drawn room is fetched in its size there, and only while the room is in view", async () => {
  const { video, wish } = receiveCamera();
  const canvas = place("canvas");
  // The video element is in no document and has no layout: 240 is passed in as both width and
  // height, while the canvas decides about visibility.
  const release = video.attachDrawn(document.createElement("video"), 240, canvas);
  await expect.poll(() => wish).toEqual({ isVisible: true, size: { width: 240, height: 240 } });
  // Without a box the canvas no longer intersects the view, which the observer reports as hidden.
  canvas.style.display = "none";
  await expect.poll(() => wish.isVisible).toBe(false);
  canvas.style.display = "";
  await expect.poll(() => wish.isVisible).toBe(true);
  release();
  await expect.poll(() => wish).toEqual({ isVisible: false, size: { width: 0, height: 0 } });
});

test("a face in the floating window follows that window's size", async () => {
  const { video, wish } = receiveCamera();
  const floating = place("iframe").contentDocument;
  if (!floating) throw new Error("There is no other document");
  const element = place("video", floating.body);
  element.style.width = "160px";
  element.style.height = "90px";
  const release = video.attachFloating(element);
  await expect.poll(() => wish).toEqual({ isVisible: true, size: { width: 160, height: 90 } });
  element.style.width = "240px";
  await expect.poll(() => wish.size?.width).toBe(240);
  release();
  await expect.poll(() => wish.isVisible).toBe(false);
});
