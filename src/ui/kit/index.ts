export { Button } from './Button';
export { Container } from './Container';
export { Divider } from './Divider';
export { Icon, IconType } from './Icon';
export { Loader } from './Loader';
export { TextView } from './TextView';
export { Touchable } from './Touchable';
