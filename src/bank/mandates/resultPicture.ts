/** The picture on the result page of setting up auto-pay. */
export const resultPicture = (isSuccess: boolean) =>
  `/images/mandate_${isSuccess ? 'success' : 'failure'}_compressed.png`;
