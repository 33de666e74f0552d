/*
 * Takes the user from a prize or a question to the right master. One master type has its own chat
 * screen; the others go through the shared openers, for a prize only after the needed profiles are
 * gathered.
 */
import type { SignPrize, SignQuestion } from '#/api/checkIn';
import { openMaster, openMasterById } from '#/features/counsellors/masterTalk';
import { gatherProfiles } from '#/features/profiles/gatherProfiles';
import { navigate } from '#/navigation/service';

const HEALER = 3;

/** How many people a master reads, by `masterType`. */
const profilesNeeded: Partial<Record<number, number>> = { 5: 1, 28: 1, 27: 2 };

/**
 * For a type that is not in the table the number passed on is undefined.
 */
export function goToPrize({ masterType, masterId }: SignPrize) {
  if (masterType === HEALER) return navigate('ChatCure', { masterId });
  gatherProfiles(profilesNeeded[masterType], (open) => openMasterById(open, masterId, {}, 14));
}

/** Opens the master's conversation with the question already asked. */
export function goToQuestion(question?: SignQuestion) {
  // Without a question the text is undefined, and the call falls through to openMaster.
  const asked = { tarotTabEnterQuestion: question?.highFrequencyIssues };
  if (question?.masterType === HEALER)
    navigate('ChatCure', { masterId: question.masterId, ...asked });
  else openMaster(navigate, question, asked, 15);
}
