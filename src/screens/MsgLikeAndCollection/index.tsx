import { placeholder } from '#/ui/Placeholder';

export default placeholder('MsgLikeAndCollection');
