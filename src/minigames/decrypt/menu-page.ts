import { Component } from '@angular/core';

@Component({ selector: 'app-decrypt-menu', template: '' })
export class DecryptMenuPage {}
