import type { ChatDocument } from "@/renderer/chat/model/attachment";
import type { GroupPerson } from "@/renderer/design/foundation/avatars/people-group";
import { listFormat } from "@/renderer/platform/localization/formats";
import { formattingLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Call = NonNullable<ChatDocument["call"]>;

/** Such as “Call summary · Mar 5”, on the day that it was where the call took place. */
export function callSummaryTitle({ startedAt, timeZone }: Pick<Call, "startedAt" | "timeZone">): string {
  const title = rendererCopy["chat.document.call_summary"];
  const day = formatDay(startedAt, timeZone);
  return day ? `${title} · ${day}` : title;
}

export function callDocumentPeople({ people }: Call): Readonly<{ faces: GroupPerson[]; names: string }> {
  return {
    faces: people.map(({ name, avatar }, place) => ({ id: `${name}:${place}`, name, src: avatar })),
    names: listFormat().format(people.map(({ name }) => name)),
  };
}

function formatDay(startedAt: string, timeZone: string): string | undefined {
  try {
    const start = new Date(startedAt);
    const year = start.getFullYear() === new Date().getFullYear() ? undefined : "numeric";
    const days = new Intl.DateTimeFormat(formattingLocale(), {
      day: "numeric",
      month: "short",
      year,
      timeZone,
    });
    return days.format(start);
  } catch {
    // This computer may not know the zone, and another one's day could be wrong.
    return undefined;
  }
}
