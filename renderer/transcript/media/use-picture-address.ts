import { use } from "react";
import { HasAnsweredContext } from "@/renderer/transcript/transcript-contexts";
import { pictureAddress } from "./media-addresses";

/** For an `img` that asks the address itself, and not the account's media loader. */
export function usePictureAddress(address: string | undefined): string | undefined {
  const picture = pictureAddress(address);
  return use(HasAnsweredContext) || picture?.startsWith("data:") ? picture : undefined;
}
