import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-decrypt-game', template: '' })
export class DecryptGamePage extends MinigamePage {}
