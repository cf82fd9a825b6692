/*
 * Hands the CSS module's thin scrollbar class to other components by name.
 */
import styles from "./scrollbar-styles.module.css";

export const scrollbarStyles = { thin: styles.thin } as const;
