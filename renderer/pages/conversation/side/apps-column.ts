import { onDemand } from "@/renderer/platform/on-demand";

export const appsColumn = onDemand(() => import("./conversation-apps-column"));
