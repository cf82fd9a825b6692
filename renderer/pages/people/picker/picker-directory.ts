import type { DeviceSources } from "@/renderer/device/device-sources";
import type { ContactPhotos } from "@/renderer/pages/people/directory/contact-photos";
import type { PeopleState } from "@/renderer/pages/people/directory/people-state";
import type { PeopleDirectoryApi } from "@/renderer/platform/people/people-directory";

/** What a page's picker controls choose from. */
export type PickerDirectory = Readonly<{
  people: PeopleState;
  /** The people are a workspace's members, and nobody else can be chosen. */
  membersOnly: boolean;
  /** The name of that workspace. */
  membersOf?: string;
  /** Absent where this computer has none of its own. */
  desktopSources?: DeviceSources;
  photos: ContactPhotos;
  onRetry(): void;
  findByUsername: PeopleDirectoryApi["findByUsername"];
  emailView?: string;
  /** From where typed numbers are dialled. */
  region?: string;
}>;
