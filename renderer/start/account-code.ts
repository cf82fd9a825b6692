import { onDemand } from "@/renderer/platform/on-demand";
import { isLikelySignedIn } from "@/renderer/platform/storage/storage-names";

/** The sign-in page needs none of this code, and an account all of it. */
export const accountCode = onDemand(() => import("@/renderer/account/account-services"));

// While the rest of the start's own code runs, and not only once the host has said who is signed in.
if (isLikelySignedIn()) accountCode.fetchAhead();
