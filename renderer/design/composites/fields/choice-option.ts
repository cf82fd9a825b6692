import type { ReactNode } from "react";

/** One option of a single choice. */
export type ChoiceOption<Value extends string = string> = Readonly<{ value: Value; label: ReactNode }>;
