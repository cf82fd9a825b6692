import type { ChatListDensity } from "./chat-list-row";

/** In pixels. A row is at least `height` high: larger text makes it grow. */
export const ROW_METRICS = {
  full: { height: 64, picture: 48, gap: 2 },
  compact: { height: 40, picture: 28, gap: 2 },
  orb: { height: 64, picture: 48, gap: 2 },
} as const satisfies Record<ChatListDensity, Readonly<{ height: number; picture: number; gap: number }>>;
