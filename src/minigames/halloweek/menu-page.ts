import { Component } from '@angular/core';

@Component({ selector: 'app-halloweek-menu', template: '' })
export class HalloweekMenuPage {}
