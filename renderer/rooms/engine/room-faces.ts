/*
 * Turns a person into a square texture and swaps it as their source changes. `show` wraps each
 * face in a handle kept in a set, so `dispose` can release whatever is still open. An update
 * compares a key of the source; when it differs, the old source ends and a new one starts, handing
 * over initials at once and a picture or camera texture once that is ready. Each source owns its
 * textures and releases them, so a receiver must drop the earlier texture when the next is handed
 * over.
 */
import { LinearMipmapLinearFilter, SRGBColorSpace, type Texture, VideoTexture } from "three";
import { createCanvasTexture, createSizedTexture } from "./canvas-texture";
import { lightenColor } from "./lighten-color";
import { outfitColor } from "./outfits";
import type { RoomFace, RoomFaces, RoomPerson, RoomVideo } from "./room";

const FACE_PX = 256;
const ROUND_PX = 128;

/** `host` holds the room's canvas: a camera is only fetched while that is in view. */
export function createRoomFaces(host: Element): RoomFaces {
  const shown = new Set<RoomFace>();
  const round = createCanvasTexture(ROUND_PX, drawRound);
  let isClosed = false;
  return {
    round,
    show(person, onTexture, { flipY = true } = {}) {
      if (isClosed) throw new Error("Cannot add a face to a closed room");
      const face = createFace(host, (texture) => {
        texture.flipY = flipY;
        texture.needsUpdate = true;
        onTexture(texture);
      });
      const handle: RoomFace = {
        update: face.update,
        // Deleting succeeds only the first time, so a second release does nothing, also after
        // `dispose`.
        release: () => void (shown.delete(handle) && face.release()),
      };
      shown.add(handle);
      face.update(person);
      return handle;
    },
    dispose() {
      if (isClosed) return;
      isClosed = true;
      const failures: unknown[] = [];
      for (const face of [...shown]) {
        try {
          face.release();
        } catch (error) {
          // Kept until the other faces and the round texture are released, then thrown together.
          failures.push(error);
        }
      }
      round.dispose();
      if (failures.length > 0) throw new AggregateError(failures, "Could not release room faces");
    },
  };
}

/** Where a face comes from, until the person has another one. */
type Source = { isCurrent: boolean; release(): void };

function createFace(host: Element, handOver: (texture: Texture) => void): RoomFace {
  let key: string | undefined;
  let source: Source | undefined;
  let isReleased = false;

  function endSource(): void {
    const ended = source;
    // Cleared before the release, so that one that throws isn't run again.
    source = undefined;
    if (!ended) return;
    ended.isCurrent = false;
    ended.release();
  }

  return {
    update(person) {
      const next = sourceKeyOf(person);
      // Speaking or a raised hand leaves the key as it is, so such updates cost no new texture.
      if (isReleased || next === key) return;
      key = next;
      endSource();
      source = startSource(person, host, handOver);
    },
    release() {
      isReleased = true;
      endSource();
    },
  };
}

function sourceKeyOf({ video, avatarUrl, key, name }: RoomPerson): string {
  if (video) return `video:${video.id}`;
  return avatarUrl || `initials:${key}:${name}`;
}

function startSource(person: RoomPerson, host: Element, handOver: (texture: Texture) => void): Source {
  const { video, avatarUrl } = person;
  const initials = initialsFace(person);
  const source: Source = { isCurrent: true, release: () => initials.dispose() };
  const replaceInitials = (texture: Texture, release: () => void) => {
    // The new texture is handed over before the initials go, so the receiver isn't left with a
    // disposed one.
    source.release = release;
    handOver(texture);
    initials.dispose();
  };

  handOver(initials);
  if (video) {
    const face = startVideoFace(video, host, (texture) => replaceInitials(texture, face.release));
    // Until the first frame arrives both textures are held; from then on `replaceInitials` leaves
    // only the video's release.
    source.release = () => {
      initials.dispose();
      face.release();
    };
  } else if (avatarUrl) {
    void loadPictureFace(avatarUrl).then((picture) => {
      // The initials stay where there is no picture.
      if (!picture) return;
      // Loading isn't stopped when a source ends, so a picture that comes after that is disposed
      // here, since nobody else holds it.
      if (source.isCurrent) replaceInitials(picture, () => picture.dispose());
      else picture.dispose();
    });
  }
  return source;
}

const LEAST_FACE_PX = 8;
/** How much thicker letters are than their font has them, in pixels of any size. Thin ones turn grey on a small face. */
const BOLDER_PX = 0.8;

/** Faces get as small as 14 px, so the letters are as large as a circle has room for. */
function initialsFace({ key, name }: RoomPerson): Texture {
  // Blanks at either end leave empty parts, which the filter drops: "  ana maria  lópez " becomes
  // AM.
  const initials = name.split(/\s+/).filter(Boolean).slice(0, 2);
  const text = initials.map(([first]) => first?.toUpperCase()).join("");
  return createSizedTexture(FACE_PX, LEAST_FACE_PX, (context, scale) => {
    context.fillStyle = lightenColor(outfitColor(key));
    context.fillRect(0, 0, FACE_PX, FACE_PX);
    context.fillStyle = "#000";
    context.font = "700 150px -apple-system, system-ui, sans-serif";
    context.textAlign = "center";
    context.textBaseline = "middle";
    // Divided by the scale, so the line widens as the face shrinks: 0.8 at 1, 12.8 at 1/16.
    context.lineWidth = BOLDER_PX / scale;
    context.lineJoin = "round";
    context.fillText(text, 128, 139, 204);
    context.strokeText(text, 128, 139, 204);
  });
}

async function loadPictureFace(url: string): Promise<Texture | undefined> {
  const image = new Image();
  // Without it the graphics card may not have the picture.
  image.crossOrigin = "anonymous";
  image.src = url;
  try {
    await image.decode();
  } catch {
    return undefined;
  }
  const { naturalWidth: width, naturalHeight: height } = image;
  // A 90 by 60 picture gives a side of 60, taken from x 15 and y 0.
  const side = Math.min(width, height);
  return createCanvasTexture(FACE_PX, (context) =>
    context.drawImage(image, (width - side) / 2, (height - side) / 2, side, side, 0, 0, FACE_PX, FACE_PX),
  );
}

/** A camera shows black until its first picture has come. */
function startVideoFace(
  video: RoomVideo,
  host: Element,
  onPicture: (texture: Texture) => void,
): Pick<RoomFace, "release"> {
  const element = document.createElement("video");
  Object.assign(element, { muted: true, playsInline: true, autoplay: true });
  const texture = new VideoTexture(element);
  texture.colorSpace = SRGBColorSpace;
  texture.generateMipmaps = true;
  texture.minFilter = LinearMipmapLinearFilter;

  const listening = new AbortController();
  const crop = () => cropToSquare(texture, element);
  element.addEventListener("loadedmetadata", crop, listening);
  element.addEventListener("resize", crop, listening);
  element.addEventListener("loadeddata", () => onPicture(texture), { once: true, signal: listening.signal });
  const detach = video.attachDrawn(element, FACE_PX, host);
  // It shows what it has, and starts by itself as soon as it may.
  element.play().catch(() => {});
  return {
    release() {
      // Aborting first keeps a late frame from handing over a texture that is about to be
      // disposed.
      listening.abort();
      try {
        detach();
      } finally {
        texture.dispose();
      }
    },
  };
}

function cropToSquare({ repeat, offset }: Texture, { videoWidth, videoHeight }: HTMLVideoElement): void {
  // Both are 0 before the metadata is there, and 0 / 0 would put NaN into the texture's transform.
  if (!videoWidth || !videoHeight) return;
  const side = Math.min(videoWidth, videoHeight);
  // 1280 by 720 gives a repeat of 0.5625 by 1 and an offset of 0.21875 by 0.
  repeat.set(side / videoWidth, side / videoHeight);
  offset.set((1 - repeat.x) / 2, (1 - repeat.y) / 2);
}

function drawRound(context: CanvasRenderingContext2D): void {
  context.fillStyle = "#000";
  context.fillRect(0, 0, ROUND_PX, ROUND_PX);
  context.fillStyle = "#fff";
  context.beginPath();
  context.arc(ROUND_PX / 2, ROUND_PX / 2, ROUND_PX / 2 - 1, 0, 2 * Math.PI);
  context.fill();
}
