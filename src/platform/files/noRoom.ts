/** How phones and browsers describe a write that does not fit. */
const NO_ROOM = /QuotaExceeded|ENOSPC|no space left|out of space/i;

/** Whether a file could not be written because the device is full. */
export const isNoRoom = (error: unknown): boolean => NO_ROOM.test(String(error));
