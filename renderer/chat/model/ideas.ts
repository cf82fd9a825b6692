/**
 * Shapes suggested prompts, as sets of ideas or grouped by what they create. `IdeaMode` is derived
 * from this list, so a new mode is added here.
 */
export const IDEA_MODES = ["new_thread", "existing_thread"] as const;
export type IdeaMode = (typeof IDEA_MODES)[number];

export type IdeaArt = Readonly<{ kind: "picture"; url: string } | { kind: "default" }>;

export type Idea = Readonly<{ id: string; label: string; description: string; prompt: string; art: IdeaArt }>;

export type IdeaSet = Readonly<{
  /** Absent for a set that the service didn't deal. */
  setId?: string;
  mode?: IdeaMode;
  ideas: readonly Idea[];
}>;

export type CreateSuggestion = Readonly<{ label: string; prompt: string }>;
/**
 * All four keys must be there, though a list may be empty.
 */
export type CreateSuggestions = Readonly<
  Record<"image" | "widget" | "video" | "poll", readonly CreateSuggestion[]>
>;
