import { Component } from '@angular/core';

@Component({ selector: 'app-hidden-object-menu', template: '' })
export class HiddenObjectMenuPage {}
