import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Loader, ScrollViewProivder, Spinner, TextView } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import { ContainerWrapper } from '@/ui/widgets/ContainerWrapper';
import { GradientV2 } from '@/ui/widgets/GradientV2';
import { ImageView } from '@/ui/widgets/ImageView';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import { Exhibit } from './Exhibit';

const LOGO = { uri: 'https://assets.example/logo.png' };
const MODES = ['cover', 'contain', 'stretch', 'center'] as const;

export function Views() {
  const theme = useTheme();
  const money = [theme[Color.BG35], theme[Color.BG36]];
  return (
    <>
      <Exhibit is="ImageView: cover, contain, stretch, center" row>
        {MODES.map((mode) => (
          <ImageView height={48} key={mode} resizeMode={mode} source={LOGO} width={72} />
        ))}
      </Exhibit>
      <Exhibit is="AspectImageView">
        <AspectImageView borderRadius={12} url={LOGO.uri} />
      </Exhibit>
      <Exhibit is="GradientV2: diagonal, at an angle">
        <GradientV2 colors={money} endX={1} endY={1} startX={0} startY={0} style={{ height: 60, borderRadius: 8 }} />
        <GradientV2
          colors={['#96A9F7', '#101953']}
          otherProps={{ useAngle: true, angle: 10 }}
          style={{ height: 60, marginTop: 8 }}
        />
      </Exhibit>
      <Exhibit is="TouchableV2">
        <TouchableV2 style={{ padding: 12, backgroundColor: theme[Color.BG27] }}>
          <TextView type={TextType.Action}>All of this can be pressed</TextView>
        </TouchableV2>
      </Exhibit>
      <Exhibit is="Spinner: as it turns, large, not yet turning">
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <Spinner />
          <Spinner size="large" />
          <Spinner isStill />
        </View>
      </Exhibit>
      <Exhibit is="LoadingIndicator">
        <LoadingIndicator />
      </Exhibit>
      <Exhibit is="ContainerWrapper, ScrollViewProvider">
        <View style={{ height: 60 }}>
          <ContainerWrapper>
            <TextView>Content with the usual space at its sides</TextView>
          </ContainerWrapper>
        </View>
        <ScrollViewProivder horizontal scrollEnabled>
          <TextView>
            Content that can be held still by what is dragged in it, and that is wider than the screen
          </TextView>
        </ScrollViewProivder>
      </Exhibit>
      <Exhibit is="Loader on dark screens">
        <View style={{ height: 140 }}>
          <Loader dark />
        </View>
      </Exhibit>
    </>
  );
}
