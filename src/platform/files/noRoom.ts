/** What phones and browsers say of a write that no longer fits. */
const NO_ROOM = /QuotaExceeded|ENOSPC|no space left|out of space/i;

/** Whether a file could not be written because the device is full. */
export const isNoRoom = (error: unknown): boolean => NO_ROOM.test(String(error));
