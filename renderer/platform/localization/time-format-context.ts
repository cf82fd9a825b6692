import { createContext } from "react";
import type { TimeFormat } from "./formats";

/** The person's preference, for `formatClockTime`. */
export const TimeFormatContext = createContext<TimeFormat>("system");
