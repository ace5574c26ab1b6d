import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { TextView } from '@/ui/kit/TextView';
import { SocialLabel, type SocialLabelProps } from './SocialLabel';
import { Tooltip } from './Tooltip';

/** A fund's label that explains itself in a tooltip. `tracked` names the fund and the page for analytics. */
export function ExplainedLabel({ tracked, ...look }: SocialLabelProps & { tracked?: TrackingData['extraInfo'] }) {
  const { labelName, labelDescription } = look.label;
  return (
    <Tooltip
      content={
        <TextView color={Color.ContrastText} type={TextType.Tag}>
          {labelDescription}
        </TextView>
      }
      trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: labelName, type: 'ToolTip', ...tracked } }}
    >
      <SocialLabel {...look} />
    </Tooltip>
  );
}
