import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-secondlook-game', template: '' })
export class SecondLookGamePage extends MinigamePage {}
