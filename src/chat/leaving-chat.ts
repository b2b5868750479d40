/** The ways out of the chat that its header offers. */
import { inject, Injectable } from '@angular/core';
import { NavigationService } from '../shell/navigation';
import { Conversation } from './conversation';

const INFO_AFTER_MS = 300;

@Injectable()
export class LeavingChat {
  private readonly conversation = inject(Conversation);
  private readonly navigation = inject(NavigationService);

  leavePage(): Promise<void> {
    return this.navigation.pop();
  }

  /** Shows what is known of the scene: help has its own screen, stories of players have theirs. */
  async pushInfo(): Promise<void> {
    const { isZerur, isEpisode } = this.conversation;
    const scene = this.conversation.scene();
    const { i = '', stb = '', prj, ugc } = scene?.info ?? {};
    const [isHelp, isOfEpisode] = [isZerur(), isEpisode()];
    await this.leavePage();
    setTimeout(() => {
      if (isHelp) this.navigation.pushSupport();
      else if (ugc && isOfEpisode) this.navigation.pushCUGC_content(stb, stb, 'episode');
      else if (ugc) {
        console.log('PUSHING ECHO CONTENT', scene);
        this.navigation.pushCUGC_content(prj || i, i, 'echo');
      }
    }, INFO_AFTER_MS);
  }
}
