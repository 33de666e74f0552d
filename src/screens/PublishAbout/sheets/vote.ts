import type { PostVote } from '../record';

export const voteLimits = { title: 15, option: 14, fewest: 2, most: 5 };

/** What was typed, as a vote: blank options go and the ids close up. Nothing while it is too little. */
export function voteOf(title: string, typed: string[]): PostVote | undefined {
  const options = typed
    .map((text) => text.trim())
    .filter(Boolean)
    .map((desc, place) => ({ optionId: place + 1, desc }));
  if (!title.trim() || title.length > voteLimits.title || options.length < voteLimits.fewest)
    return undefined;
  return { title: title.trim(), options };
}
