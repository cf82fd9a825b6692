/** In the order in which they rise. */
export const INTRO_ORB_PICTURES = Object.values(
  import.meta.glob<string>("./pictures/[0-9]*.webp", { eager: true, import: "default" }),
);
