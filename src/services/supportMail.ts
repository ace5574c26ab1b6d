import { device } from '@/platform/device';
import { getCodePushVersion } from './codeUpdate';
import { getUserId } from './userId';

/** The block at the end of every mail to the support: user id, phone and build. */
export async function getSupportEmailBody(): Promise<string> {
  const [userId, updateLabel] = await Promise.all([getUserId(), getCodePushVersion()]);
  const version = [device.version, device.buildNumber, updateLabel].filter(Boolean).join('-');
  return (
    "\n\n---Please don't remove this information--- \n" +
    ` id: ${userId ?? ''} \n` +
    ` Device: ${device.brand} ${device.model} Version: ${version}`
  );
}
