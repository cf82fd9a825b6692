import type { NoticesRow } from "@/renderer/transcript/rows/transcript-row";
import { FoldToggle } from "./fold-toggle";
import { noticeTextOfMany } from "./notice-text";

/** Says how many have come or gone, and shows who. */
export function NoticesToggle({ row }: Readonly<{ row: NoticesRow }>) {
  const { foldId, notice, count, expanded } = row;
  return (
    <FoldToggle {...{ foldId, expanded }} action={`notice_${notice}`}>
      {noticeTextOfMany(notice, count)}
    </FoldToggle>
  );
}
