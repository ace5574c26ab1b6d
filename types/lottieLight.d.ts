declare module 'lottie-web/build/player/lottie_light.min' {
  import player from 'lottie-web';

  export default player;
}
