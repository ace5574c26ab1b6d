import { openSteps, portfolioInfo, stepCard } from './own';
import { type ComposeFeed, cta, row, section, text } from './record';

/** The Home tab. */
export const home: ComposeFeed = ({ person, world }, card) => {
  const portfolio = person && portfolioInfo(person, world);
  const [next] = person ? openSteps(person, world) : [];
  return [
    ...(portfolio
      ? [
          section(null, [
            row([
              card('C22v2', 'portfolio', {
                radius: 18,
                title: text('Your mutual funds'),
                cta: cta('DASHBOARD_SCREEN', 'View portfolio', 'ContrastText', 'ConrastBG2'),
                data: { portfolioInfo: portfolio },
                nextScreen: { screen: 'Investments' },
              }),
            ]),
          ]),
        ]
      : []),
    ...(next ? [section(null, [row([stepCard(card, next, 'C13')])])] : []),
  ];
};
