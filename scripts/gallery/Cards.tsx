import { Color } from '@/names/colors';
import { Card, Divider, Gradient, GradientView, Header, Icon, ShadowView, TextView } from '@/ui/kit';
import { Exhibit } from './Exhibit';

const ROWS = ['Taxable income', 'Tax and cess', 'Tax already paid'];

export const Cards = () => (
  <>
    <Exhibit is="Header">
      <Header
        onBackPress={() => undefined}
        rightViews={<Icon name="share" />}
        showBackbutton
        title="Investment Details"
      />
    </Exhibit>
    <Header elevated={false} isAccent title="Title without back button, long enough for two lines of text" />
    <Exhibit is="Card generic">
      <Card>
        <TextView>Content</TextView>
      </Card>
    </Exhibit>
    <Exhibit is="Card navigation">
      <Card
        icon="bank"
        onPress={() => undefined}
        subTitle="Two minutes"
        title="Confirm your bank account"
        type="navigation"
      />
    </Exhibit>
    <Exhibit is="Card summary with error">
      <Card error icon="document" subTitle="Updated as you type" title="Your return so far" type="summary">
        {ROWS.map((row) => (
          <TextView key={row} style={{ padding: 8 }}>
            {row}
          </TextView>
        ))}
      </Card>
    </Exhibit>
    <Exhibit is="Card hero1">
      <Card
        bottomCta={{ label: 'Start', description: 'Two minutes' }}
        overLine="New"
        subTitle="Large companies, low churn"
        title="Steady for five years"
        type="hero1"
      />
    </Exhibit>
    <Exhibit is="Divider">
      <Divider />
    </Exhibit>
    <Exhibit is="ShadowView">
      <ShadowView radius={14} shadowColor={Color.Shadow} style={{ padding: 16 }}>
        <TextView>In soft shadow</TextView>
      </ShadowView>
    </Exhibit>
    <Exhibit is="Gradient, GradientView">
      <Gradient colors={['#182769', '#101953']} style={{ height: 40 }} />
      <GradientView colors={{ start: '#182769', stop: '#96A9F7' }} radius={12}>
        <TextView color={Color.White1}>On a gradient</TextView>
      </GradientView>
    </Exhibit>
  </>
);
