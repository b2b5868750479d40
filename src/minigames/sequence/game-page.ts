import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-sequence-game', template: '' })
export class SequenceGamePage extends MinigamePage {}
