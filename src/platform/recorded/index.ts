/** Does nothing on phones, which call the services themselves. */
export function keepRecord(_service: string, _name: string, _data: unknown) {}
