import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Passes a change on, and tells of its failure where nobody else can any more, with what the person had typed. */
export type TellLate = <Result>(change: Promise<Result>, typed?: string) => Promise<Result>;

/** For changes whose failure shows in the panel, or in a dialog while that is `open`. */
export function useLateFailure(open?: boolean): TellLate {
  const tellUnseen = useUnseenFailure(open);
  return async (change, typed) => {
    try {
      return await change;
    } catch (error) {
      tellUnseen({ message: rendererCopy["threads.home.update_failed.title"], typed, error });
      throw error;
    }
  };
}
