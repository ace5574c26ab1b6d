import { View } from 'react-native';
import { SocialLabelIcon } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { Glyph } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { isLight } from '@/ui/theme/luminance';
import { useTheme } from '@/ui/theme/ThemeContext';
import { socialLabelUtil } from './socialLabelUtil';

interface SocialIconProps {
  label: SocialApprovalLabel;
  size?: number;
  /** The icon is on the screen's background instead of the label's own. */
  isOnGround?: boolean;
}

/** The icon of a label alone. */
export function SocialIcon({ label, size = 12, isOnGround = false }: SocialIconProps) {
  const name = label.icon && Object.hasOwn(SocialLabelIcon, label.icon) ? label.icon : SocialLabelIcon.DEFAULT;
  return <Glyph fill={useLabelColor(label, isOnGround)} name={name} size={size} />;
}

export interface SocialLabelProps {
  label: SocialApprovalLabel;
  /** Number of further labels. */
  count?: number;
  size?: number;
  /** An icon tile instead of the badge. */
  showIconBackground?: boolean;
  backgroundSize?: number;
  /** The name under the tile. */
  showLabel?: boolean;
}

/** Of the label's two colours, the one that is visible on the current background. */
function useLabelColor(label: SocialApprovalLabel, isOnGround: boolean) {
  const { currentTheme } = useTheme();
  const [text, background] = socialLabelUtil.getColor(label);
  return isOnGround && isLight(text) !== (currentTheme === 'dark') ? background : text;
}

/** "Today's pick" has a text style of its own. */
function LabelName({ label, isCentred = false }: { label: SocialApprovalLabel; isCentred?: boolean }) {
  const color = useLabelColor(label, isCentred);
  const isPick = label.icon === SocialLabelIcon.TODAYS_PICK;
  return (
    <TextView
      numberOfLines={isCentred ? 2 : 1}
      style={[
        { color },
        isCentred ? { textAlign: 'center', marginTop: 6 } : { marginLeft: 2, marginTop: -2 },
        isPick && { letterSpacing: 1, textTransform: 'uppercase', fontSize: 10 },
      ]}
      type={isPick ? TextType.Tag2 : TextType.Body5}
    >
      {isPick ? "Today's pick" : label.labelName}
    </TextView>
  );
}

export function SocialLabel({
  label,
  count = 0,
  size = 12,
  showIconBackground = false,
  backgroundSize = 40,
  showLabel = false,
}: SocialLabelProps) {
  const [color, backgroundColor] = socialLabelUtil.getColor(label);
  if (showIconBackground) {
    return (
      <View style={{ alignItems: 'center' }}>
        <View
          style={{
            width: backgroundSize,
            height: backgroundSize,
            borderRadius: backgroundSize / 8,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor,
          }}
        >
          <SocialIcon label={label} size={size} />
        </View>
        {showLabel ? <LabelName isCentred label={label} /> : null}
      </View>
    );
  }
  const box = { height: 20, borderRadius: DIMENS.radius4, backgroundColor };
  return (
    <View style={{ flexDirection: 'row' }}>
      <View style={[box, { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 }]}>
        <SocialIcon label={label} size={size} />
        <LabelName label={label} />
      </View>
      {count ? (
        <View style={[box, { width: 28, marginLeft: 4, alignItems: 'center' }]}>
          <TextView style={{ color, marginTop: -2 }} type={TextType.Body5}>
            {`+${count}`}
          </TextView>
        </View>
      ) : null}
    </View>
  );
}
