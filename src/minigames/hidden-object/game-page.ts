import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-hidden-object-game', template: '' })
export class HiddenObjectGamePage extends MinigamePage {}
