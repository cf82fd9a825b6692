/*
 * Creates the logger that the group call's controller code writes to.
 */
import { createLogger } from "@/packages/log/logger";

export const callLog = createLogger("group-call");
