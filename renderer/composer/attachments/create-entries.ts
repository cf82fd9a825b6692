/*
 * Holds the fixed list of things to ask for and sorts it by usage for display. The entry type is
 * derived from the list, so a new entry extends it.
 */
import { CameraIcon, PhotosIcon, PollIcon, WidgetsIcon } from "@/renderer/design/foundation/icons/icons";

/** Something that the assistant can be asked to make. */
export type CreateEntry = (typeof CREATE_ENTRIES)[number];

const CREATE_ENTRIES = [
  {
    id: "media",
    kind: "image",
    title: "chat.attach.media",
    starter: "chat.composer.media_request",
    Icon: PhotosIcon,
  },
  {
    id: "widgets",
    kind: "widget",
    title: "chat.attach.widgets",
    starter: "chat.composer.widget_request",
    Icon: WidgetsIcon,
  },
  {
    id: "video",
    kind: "video",
    title: "chat.attach.video",
    starter: "chat.composer.video_request",
    Icon: CameraIcon,
  },
  {
    id: "poll",
    kind: "poll",
    title: "chat.attach.poll",
    starter: "chat.composer.poll_request",
    Icon: PollIcon,
  },
] as const;

/** The last used first. */
export function createEntriesInOrder(
  usage: Readonly<Record<string, number>>,
  offersPolls: boolean,
): CreateEntry[] {
  // An unused entry counts as -1, below a recorded 0. With video 9 and poll 5 the order is video,
  // poll, media, widgets, as ties keep the list's order.
  const lastUse = ({ id }: CreateEntry) => usage[id] ?? -1;
  // The filter's copy is sorted, not the shared list.
  return CREATE_ENTRIES.filter(({ id }) => offersPolls || id !== "poll").sort(
    (a, b) => lastUse(b) - lastUse(a),
  );
}
