/** An icon as the paths of its strokes, each in the direction in which a pen would draw it. */
export type IconPlan = readonly string[];

/**
 * `AnimatedIcon` uses each path string as the key of its stroke, so strokes stay only where two
 * plans hold the very same string. From `copy` to `copied` both sheets stay and just the tick is
 * drawn. For the same reason no plan may hold a path twice.
 */
const SHEETS = [
  "M10 8h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H10a2 2 0 0 1-2-2V10a2 2 0 0 1 2-2Z",
  "M4 16a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2",
];
/**
 * Shared by `sent` and `read`, so that reading adds the second tick beside the first.
 */
const CHECK = "M2 12.5l4.5 4.5L16 7";
const MICROPHONE = ["M9 5a3 3 0 0 1 6 0v7a3 3 0 0 1-6 0Z", "M5 11v1a7 7 0 0 0 14 0v-1", "M12 19v3"];
const CAMERA = [
  "M4 6h10a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2Z",
  "M16 10.5l6-3.5v10l-6-3.5",
];
/**
 * Stays while the sound waves withdraw and the cross is drawn.
 */
const SPEAKER = "M11 5 6.5 9H3v6h3.5l4.5 4Z";
const SCREEN = [
  "M4 3h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2Z",
  "M12 17v4",
  "M8 21h8",
];
const EYE = [
  "M2 12c2-4.5 5.5-7 10-7s8 2.5 10 7c-2 4.5-5.5 7-10 7s-8-2.5-10-7Z",
  "M9 12a3 3 0 1 1 6 0 3 3 0 0 1-6 0Z",
];
/**
 * One stroke from corner to corner, which crosses out the microphone, the camera and the eye
 * alike.
 */
const SLASH = "M3 3l18 18";

/** What `AnimatedIcon` draws. */
export const ICON_PLANS = {
  copy: SHEETS,
  copied: [...SHEETS, "M12 15l2 2 4-4"],
  sent: [CHECK],
  read: [CHECK, "M12 16.5l.5.5L22 7"],
  play: ["M7 4.5v15L19.5 12Z"],
  pause: ["M8 5v14", "M16 5v14"],
  microphone: MICROPHONE,
  microphoneOff: [...MICROPHONE, SLASH],
  camera: CAMERA,
  cameraOff: [...CAMERA, SLASH],
  sounding: [SPEAKER, "M15.5 9a4.5 4.5 0 0 1 0 6", "M18.5 5.5a9 9 0 0 1 0 13"],
  silenced: [SPEAKER, "M16 9.5l5 5", "M21 9.5l-5 5"],
  screenShare: [...SCREEN, "M12 13V7", "M9 10l3-3 3 3"],
  stopSharing: [...SCREEN, "M9.5 7.5l5 5", "M14.5 7.5l-5 5"],
  pauseSharing: [...SCREEN, "M10 7.5v5", "M14 7.5v5"],
  show: EYE,
  hide: [...EYE, SLASH],
  disclosureClosed: ["M6 9l6 6 6-6"],
  disclosureOpen: ["M6 15l6-6 6 6"],
} as const satisfies Record<string, IconPlan>;
