import type { Domain } from '../domain';

const still = (k: unknown) => ({ a: 0, k });

/** The animation at the start on iOS: a disc that grows. */
const SPLASH = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: 30,
  w: 360,
  h: 740,
  layers: [
    {
      ty: 4,
      nm: 'disc',
      ip: 0,
      op: 30,
      st: 0,
      ks: {
        o: still(100),
        r: still(0),
        p: still([180, 370, 0]),
        a: still([0, 0, 0]),
        s: {
          a: 1,
          k: [
            { t: 0, s: [0, 0, 100], i: { x: [0.2], y: [1] }, o: { x: [0.4], y: [0] } },
            { t: 24, s: [100, 100, 100] },
          ],
        },
      },
      shapes: [
        { ty: 'el', p: still([0, 0]), s: still([120, 120]) },
        { ty: 'fl', c: still([0.14, 0.25, 0.67, 1]), o: still(100) },
      ],
    },
  ],
};

export const domain: Domain = {
  name: 'splash',
  routes: { 'GET /assets/tallix/images/vontra_splash.json': () => SPLASH },
};
