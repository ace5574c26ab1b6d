/**
 * The user has just denied the permission to save files, or the system always denies it. Each screen has its own text
 * for this.
 */
export class SavingRefused extends Error {
  constructor() {
    super('The app may not save files on this phone.');
  }
}
