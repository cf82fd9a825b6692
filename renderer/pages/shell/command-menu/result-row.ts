import type { ReactNode } from "react";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";

/** Something that the command menu offers. */
export type ResultRow = Readonly<{
  /** Unique in the list. */
  key: string;
  icon: ReactNode;
  title: string;
  detail?: string;
  /** A short time. */
  aside?: string;
  chord?: string;
  current?: boolean;
  /** The action that a pick reports. A row that only says something has none, and isn't picked. */
  tap?: Readonly<{ id: string; properties?: AnalyticsProperties }>;
  run(): void;
  /** Whoever has chosen a chat writes on at once. */
  opensChat?: boolean;
}>;

export type ResultGroup = Readonly<{ id: string; label?: string; items: readonly ResultRow[] }>;
