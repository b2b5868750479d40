import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './start/app';
import { appConfig } from './start/app-config';

bootstrapApplication(AppComponent, appConfig).catch(error => console.error(error));
