import { createContext } from "react";

/** For the small controls around a message: Tab reaches them only while the focus is in their row. */
export const RowTabIndexContext = createContext<0 | -1>(0);
