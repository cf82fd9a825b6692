/** What a page gets to see of a screen or window that it records. */
export type RecordedPicture = Readonly<{ label: string; address: string }>;

/**
 * Runs in the page, so it uses nothing of this module. The browser's own recording can't be told what to show. A
 * pointer circles over the picture, so that whoever watches sees that it is live.
 */
export async function recordPicture({ label, address }: RecordedPicture): Promise<MediaStream> {
  type Generator = MediaStreamTrack & { writable: WritableStream<VideoFrame> };
  const { MediaStreamTrackGenerator } = window as unknown as {
    MediaStreamTrackGenerator: new (options: { kind: "video" }) => Generator;
  };
  const FRAME_MS = 100;

  const picture = new Image();
  picture.src = address;
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight);
  const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
  const track = new MediaStreamTrackGenerator({ kind: "video" });
  Object.defineProperty(track, "label", { value: label });
  const frames = track.writable.getWriter();
  const draw = () => {
    if (track.readyState === "ended") {
      clearInterval(timer);
      return;
    }
    const now = performance.now();
    context.drawImage(picture, 0, 0);
    context.beginPath();
    context.arc(
      canvas.width * (0.5 + 0.3 * Math.cos(now / 1000)),
      canvas.height * (0.5 + 0.3 * Math.sin(now / 1000)),
      12,
      0,
      7,
    );
    context.fill();
    void frames.write(new VideoFrame(canvas, { timestamp: now * 1000 }));
  };
  const timer = setInterval(draw, FRAME_MS);
  draw();
  return new MediaStream([track]);
}
