/** The user, or the system for good, refuses that the app saves files. Each screen has its own words for it. */
export class SavingRefused extends Error {
  constructor() {
    super('The app may not save files on this phone.');
  }
}
