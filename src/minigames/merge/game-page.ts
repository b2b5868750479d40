import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-merge-game', template: '' })
export class MergeGamePage extends MinigamePage {}
