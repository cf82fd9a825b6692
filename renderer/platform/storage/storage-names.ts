const ONBOARDING = "duvo-onboarding:";

/** Whether somebody has been in the signed-in window and not signed out since, as far as this page can tell alone. */
export const isLikelySignedIn = () => Object.keys(localStorage).some((key) => key.startsWith(ONBOARDING));

export type StorageNames = ReturnType<typeof storageNames>;

/** What a sign-out may clear of an identity. The prefixes are followed by a profile id. */
export function storageNames(environment: string, uid: string) {
  const owner = `${environment}:${uid}`;
  return {
    chatCache: `duvo-chat-cache:${owner}`,
    currentUser: `duvo-users:${owner}`,
    homePins: `duvo.home-pins:${owner}`,
    queryCache: `duvo.query-cache:${owner}`,
    onboarding: ONBOARDING + owner,
    onboardingReturn: `duvo.onboarding-return:${owner}`,
    chatRecordsPrefix: `duvo-chat:${owner}:`,
    messagesWorkPrefix: `duvo-messages-work:${owner}:`,
    unfinishedPrefix: `duvo-unfinished:${owner}:`,
  } as const;
}
