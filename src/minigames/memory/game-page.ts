import { Component } from '@angular/core';
import { MinigamePage } from '../frame/minigame-page';

@Component({ selector: 'app-memory-game', template: '' })
export class MemoryGamePage extends MinigamePage {}
