// The phone's engine parses only ISO dates and the formats of `toString` and `toUTCString`; Node and browsers accept
// many more. This makes Node as strict, for the simulated phone and for the logic tests.
{
  const READABLE = /^([+-]?\d{4,6}(-|$)|(Sun|Mon|Tue|Wed|Thu|Fri|Sat),? )/;
  const Native = Date;
  const parse = (text) => (READABLE.test(text) ? Native.parse(text) : Number.NaN);
  globalThis.Date = new Proxy(Native, {
    get: (date, name) => (name === 'parse' ? parse : Reflect.get(date, name)),
    construct(date, given, made) {
      const isText = given.length === 1 && typeof given[0] === 'string';
      return Reflect.construct(date, isText ? [parse(given[0])] : given, made);
    },
  });
}
