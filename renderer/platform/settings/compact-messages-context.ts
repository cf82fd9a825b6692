import { createContext } from "react";

/** Whether the person chose compact messages, which all stand on one side. */
export const CompactMessagesContext = createContext(false);
