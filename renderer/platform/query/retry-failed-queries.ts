import type { QueryClient } from "@tanstack/react-query";

/**
 * Asks again for what is wanted and couldn't be read. By themselves, queries hear only of the system's network, which an
 * outage of the service leaves alone.
 */
export async function retryFailedQueries(queryClient: QueryClient): Promise<void> {
  await queryClient.refetchQueries(
    {
      type: "active",
      predicate: ({ state, observers }) =>
        state.status === "error" && observers.every(({ options }) => options.refetchOnReconnect !== false),
    },
    { cancelRefetch: false },
  );
}
