import type { Translation } from "./en";

export default {} satisfies Translation<"ja">;
