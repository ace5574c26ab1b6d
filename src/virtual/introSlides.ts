import { SAVE_ASSET_BASE_URL } from '@/services/assets';

const image = (name: string) => {
  const address = `${SAVE_ASSET_BASE_URL}/images/${name}`;
  return { light: address, dark: address };
};

export const INTRO_SLIDES_DATA = [
  {
    title: 'Virtual Portfolio',
    description:
      'Virtual Portfolio is a practice place where you can buy, sell, and track mutual funds without spending real money.',
    imageUrl: image('vp_slide_1.png'),
  },
  {
    title: 'Try investing in funds',
    description:
      'We have filled your virtual wallet with ₹1,00,000 that you can use to buy upto 5 Mutual Funds of your choice. And, you can monitor the progress in your virtual portfolio.',
    imageUrl: image('vp_slide_2.png'),
  },
  {
    title: 'Easily redeem your investments',
    description: 'And while selling the funds, the amount will get credited back to your virtual wallet.',
    imageUrl: image('vp_slide_3.png'),
  },
] as const;
