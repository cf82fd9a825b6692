export type StorageNames = ReturnType<typeof storageNames>;

/** What a sign-out may clear of an identity. The two prefixes are followed by a profile id. */
export function storageNames(environment: string, uid: string) {
  const owner = `${environment}:${uid}`;
  return {
    chatCache: `duvo-chat-cache:${owner}`,
    currentUser: `duvo-users:${owner}`,
    homePins: `duvo.home-pins:${owner}`,
    queryCache: `duvo.query-cache:${owner}`,
    onboarding: `duvo-onboarding:${owner}`,
    onboardingReturn: `duvo.onboarding-return:${owner}`,
    chatRecordsPrefix: `duvo-chat:${owner}:`,
    messagesWorkPrefix: `duvo-messages-work:${owner}:`,
  } as const;
}
