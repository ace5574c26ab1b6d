import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Icon, Switch, TextView, Touchable } from '@/ui/kit';
import { CopyButton } from '@/ui/widgets/CopyButton';
import { HeaderLink } from '@/ui/widgets/HeaderLink';
import { NeedHelp } from '@/ui/widgets/NeedHelp';
import { Exhibit } from './Exhibit';

const MODES = ['contained', 'outlined', 'text'] as const;
const ROLES = ['normal', 'active', 'inactive', 'highlight', 'success', 'error', 'warning'] as const;

export const Buttons = () => (
  <>
    {MODES.map((mode) => (
      <Exhibit is={`Button ${mode}`} key={mode}>
        <Button label="Proceed to payment" leftIcon="lock" mode={mode} rightIcon="arrow-forward" />
        <Button disabled label="Proceed to payment" leftIcon="lock" mode={mode} rightIcon="arrow-forward" />
      </Exhibit>
    ))}
    <Exhibit is="Button shapes" row>
      <Button block={false} label="Small" small />
      <Button block={false} label="Pill" rounded />
      <Button block={false} label="Small pill" rounded small />
      <Button block={false} label="Capitals" uppercase />
    </Exhibit>
    <Button isHuge label="Huge" />
    <Exhibit is="Icon" row>
      {ROLES.map((role) => (
        <Icon key={role} name="bell" type={role} />
      ))}
      <Icon name="" />
    </Exhibit>
    <Exhibit is="Switch" row>
      <Switch accessibilityLabel="Off" value={false} />
      <Switch accessibilityLabel="On" value />
      <Switch accessibilityLabel="Off for good" disabled value={false} />
    </Exhibit>
    <Exhibit is="CopyButton" row>
      <TextView type={TextType.Action}>invest@vontra.example</TextView>
      <CopyButton field="address" text="invest@vontra.example" />
    </Exhibit>
    <Exhibit is="HeaderLink">
      <HeaderLink label="Contact Us" onPress={() => undefined} />
    </Exhibit>
    <Exhibit is="NeedHelp">
      <NeedHelp onPress={() => undefined} />
    </Exhibit>
    <Exhibit is="Touchable">
      <Touchable onPress={() => undefined}>
        <TextView color={Color.Primary}>Press here</TextView>
      </Touchable>
    </Exhibit>
  </>
);
