import { Component } from '@angular/core';

@Component({ selector: 'app-radio-schedule-menu', template: '' })
export class RadioScheduleMenuPage {}
