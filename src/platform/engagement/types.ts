/** The marketing engagement service. Its calls never throw and need not be awaited. */
export interface Engagement {
  recordEvent(name: string, properties: Record<string, unknown>): void;
  recordScreen(name: string): void;
  login(profile: { Name?: string; Identity: string; Email: string }): void;
  setProfile(attributes: Record<string, unknown>): void;
  setPushToken(token: string): void;
  createDefaultChannel(): void;
  registerForPush(): void;
}
