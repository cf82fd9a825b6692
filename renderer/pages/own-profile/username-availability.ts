import {
  USERNAME_PATTERN,
  type UsernameCheck,
  type UsernameRefusal,
} from "@/renderer/platform/account/profile-store";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type UsernameAvailability = Readonly<
  | { kind: "available"; username: string }
  /** `failed` says nothing about the name: the service decides when it is saved. */
  | { kind: "unchanged" | "checking" | "failed" | UsernameRefusal }
>;

type Entry = Readonly<{
  draft: string;
  saved: string;
  /** The draft that the answer, or its failure, is about. */
  checked: string;
  answer: UsernameCheck | undefined;
  hasFailed: boolean;
}>;

export function usernameAvailability({
  draft,
  saved,
  checked,
  answer,
  hasFailed,
}: Entry): UsernameAvailability {
  if (draft === saved || draft === "") return { kind: "unchanged" };
  if (!isCheckable(draft, saved)) return { kind: "invalid" };
  if (draft !== checked) return { kind: "checking" };
  return answer ?? { kind: hasFailed ? "failed" : "checking" };
}

/** The service need not be asked about a name that it can't accept. */
export function isCheckable(name: string, saved: string): boolean {
  return name !== saved && USERNAME_PATTERN.test(name);
}

export const USERNAME_REFUSALS: Readonly<Record<UsernameRefusal, string>> = {
  taken: rendererCopy["settings.profile.handle_taken"],
  reserved: rendererCopy["settings.profile.handle_reserved"],
  invalid: rendererCopy["settings.profile.handle_invalid"],
};
