import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { AssistantMark } from "@/renderer/mark/assistant-mark";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import type { Person } from "@/renderer/platform/people/person";
import { isAssistant } from "./thread-people";

type Props = Readonly<{
  author: string;
  /** Absent for someone who has left. */
  person: Person | undefined;
  size: number;
  /** These two are for the assistant. */
  palette?: ThemeHue;
  isWorking?: boolean;
}>;

/** A person's picture, or the assistant's mark. */
export function AuthorFace({ author, person, size, palette, isWorking }: Props) {
  if (isAssistant(author)) return <AssistantMark size={size} palette={palette} isTyping={isWorking} />;
  const name = person ? fullNameOf(person) : "";
  return <Avatar src={person?.avatarUrl} name={name} seed={author} size={size} hasShadow={false} />;
}
