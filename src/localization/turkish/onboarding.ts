/*
 * Holds the Turkish wording of the opening slides, the request to allow analysis, and the notices
 * shown when there are no stories to offer. The English record gives the keys, and TURKISH takes
 * the result in with its other groups.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * The titles are typed in capitals, which keeps the dotted İ right: JavaScript's plain toUpperCase
 * turns “ilk” into “ILK”, not “İLK”. The footer of slide 1 states both that the work is fiction
 * and that it holds media made with AI, and both belong in any rewording. Only the first two
 * slides have a footer.
 */
export const onboardingTextsTurkish: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'İLK HİKÂYENİ SEÇ',
  onboarding_slide1_subtitle:
    'Larkmoor Hills’e hoş geldin. Burada her kapının ardında bir hikâye var. Birini seç, yola çık; öbürlerine ne zaman istersen başlarsın.',
  onboarding_slide1_footer:
    'Larkmoor Hills kurmaca bir eserdir. Karakterler, kurumlar ve olaylar hayal ürünüdür; yaşayan ya da ölmüş gerçek kişilerle ve gerçek olaylarla benzerlikler tamamen tesadüftür. Oyunda yapay zekâyla üretilmiş görseller, videolar, sesler ve müzikler vardır.',
  onboarding_slide2_title: 'TELEFONUN ÇALIYOR',
  onboarding_slide2_subtitle: 'Sana yazılanları oku, cevaplarını seç, kime güvenebileceğini bul.',
  onboarding_slide2_footer: 'Her cevap, sonra olacakları değiştirir.',
  onboarding_slide3_title: 'DAHASI VAR',
  onboarding_slide3_subtitle: 'Hikâyeler daha başlangıç. Larkmoor Hills’de keşfedilecek çok şey var.',
  onboarding_button_continue: 'Devam',
  onboarding_button_start: 'Başla',
  onboarding_privacy_title: 'Uygulamayı birlikte güzelleştirelim',
  onboarding_privacy_subtitle: 'Gizliliğin bizim için önemli',
  onboarding_privacy_text:
    'Küçük, bağımsız bir ekibiz ve Larkmoor Hills’de iyi vakit geçirmen için var gücümüzle çalışıyoruz. Analizlere izin verirsen en çok neyi sevdiğini ve neyi düzeltmemiz gerektiğini görürüz. Böylece emeğimiz senin sevdiğin şeylere gider.',
  spinoffs_showMore: 'Daha fazla',
  stories_unreachable: 'Hikâyeler sisin içinde kayboldu. Bağlantını kontrol edip yeniden dene.',
  placeholder_viewMode_spinoffs: 'Henüz yan hikâye yok. Sonra yine uğra.',
};
