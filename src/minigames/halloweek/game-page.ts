import { Component } from '@angular/core';

@Component({ selector: 'app-halloweek-game', template: '' })
export class HalloweekGamePage {}
