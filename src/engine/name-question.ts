/** How the player is asked for their name. */
import { Texts } from '../localization/english';

export function nameQuestion(texts: Texts) {
  return { subHeader: texts.settings_profile_yourName, placeholder: texts.settings_profile_name };
}
