import { Component } from '@angular/core';

@Component({ selector: 'app-radio-schedule-game', template: '' })
export class RadioScheduleGamePage {}
