import { Component } from '@angular/core';

@Component({ selector: 'app-merge-menu', template: '' })
export class MergeMenuPage {}
