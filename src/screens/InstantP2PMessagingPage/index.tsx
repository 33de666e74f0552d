import { placeholder } from '#/ui/Placeholder';

export default placeholder('InstantP2PMessagingPage');
