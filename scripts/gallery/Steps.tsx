import { useState } from 'react';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { PlayOnce } from '@/ui/widgets/PlayOnce';
import { StepsDown } from '@/ui/widgets/StepsDown';
import { Exhibit } from './Exhibit';
import { useCalls } from './useCalls';

const TITLED = { titleColor: Color.Text1, titleType: TextType.Headline4 };

export function Steps() {
  const { logCall, list } = useCalls();
  const [now] = useState(() => performance.now());
  return (
    <>
      <Exhibit is="StepsDown: an order that waits for a payment">
        <StepsDown
          steps={[
            {
              icon: 'checkmark-circle-filled',
              color: Color.Success,
              title: 'Order placed',
              text: '10 Jun 2025, 9:00 AM',
            },
            {
              icon: 'warning',
              color: Color.Warning,
              title: 'Payment pending',
              text: 'Your bank did not pay this instalment. Pay by 13 Jun 2025 to keep your SIP on track.',
              action: { label: 'Pay now', onPress: () => logCall('step')('pay') },
            },
            { icon: 'clock-filled', color: Color.Icon, title: 'Units allocation', text: 'One working day after it' },
          ]}
        />
      </Exhibit>
      <Exhibit is="StepsDown: dashed in each step's colour, with dates">
        <StepsDown
          line={{ width: 1, dashes: [3, 2] }}
          steps={[
            {
              ...TITLED,
              icon: 'status-success-tick',
              color: Color.Success,
              title: 'Documents uploaded',
              caption: '12 Jun',
            },
            {
              icon: 'status-warning-error',
              color: Color.Error,
              title: 'Refused by the KYC agency',
              titleType: TextType.Headline4,
              caption: '14 Jun',
              text: 'The address on the passport could not be read.',
              children: <TextView type={TextType.Action}>invest@vontra.example</TextView>,
            },
            { ...TITLED, icon: 'radiobox-blank', color: Color.Icon, title: 'KYC approved' },
          ]}
        />
      </Exhibit>
      <Exhibit is="PlayOnce: a sound document, one that is missing, one that cannot be read">
        <PlayOnce
          load={async () => ({ v: '5.7.0', fr: 30, ip: 0, op: 15, w: 40, h: 40, layers: [] })}
          onEnd={() => logCall('sound')(performance.now() - now > 400)}
          style={{ height: 8 }}
        />
        <PlayOnce load={() => Promise.reject(new Error('Not found'))} onEnd={() => logCall('missing')('ended')} />
        <PlayOnce load={async () => ({ layers: 'none' })} onEnd={() => logCall('broken')('ended')} />
      </Exhibit>
      {list}
    </>
  );
}
