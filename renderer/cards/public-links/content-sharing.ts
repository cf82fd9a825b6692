import { createContext } from "react";

/** What a public link can lead to. */
export type ContentShareSource = Readonly<{ kind: "poll"; id: string }>;

export type ContentSharing = Readonly<{
  create(source: ContentShareSource): Promise<string>;
}>;

/** Missing where nobody can share. */
export const ContentSharingContext = createContext<ContentSharing | undefined>(undefined);
