/** Of the page that says how the set-up of auto-pay has ended. */
export const resultPicture = (isSuccess: boolean) =>
  `/images/mandate_${isSuccess ? 'success' : 'failure'}_compressed.png`;
