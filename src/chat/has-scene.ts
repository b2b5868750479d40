/** A browser that reloads "/chat/?sceneId=…" drops the slash: with a scene the chat opens all the same. */
import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';

export const hasScene: CanMatchFn = () => !!inject(Router).currentNavigation()?.extractedUrl.queryParams['sceneId'];
