/** The days that every month has. */
export const SIP_DAYS = Array.from({ length: 28 }, (_, index) => String(index + 1));

/** The initial day of the wheel: that of the SIP, otherwise today's. Days that some months lack become the 28th. */
export const firstDay = (sipDate: string | null | undefined, today: Date): number =>
  Math.min(SIP_DAYS.length, Number(sipDate) || today.getDate());
