import { placeholder } from '#/ui/Placeholder';

export default placeholder('AnonymousScreen');
