export const testerQueryKeys = {
  testerOffered: () => ["auth", "tester"],
} as const;

export const userQueryKeys = {
  emailSuggestions: () => ["users", "email-suggestions"],
  usernameCheck: (name: string) => ["users", "username-check", name],
  publicPersona: (userId: string) => ["users", "public-persona", userId],
} as const;
