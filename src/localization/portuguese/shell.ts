/*
 * Portuguese wording for the frame around the stories: disclaimer, rating, connection, sharing,
 * mails to the team, and the notices about a second tab or full storage. Texts for sharing and
 * mailing speak as the player, in the first person; the rest address the player as "você".
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The greeting closes with an exclamation mark, so both mail bodies begin with a capital, unlike
 * the Polish ones. mail_feedbackBody_a ends in a space and mail_feedbackBody_b is the full stop:
 * around "Radio" they give "Queria dar um feedback sobre Radio.". In mail_restoreBody each \n\n
 * makes an empty line where the player can fill in an answer. signal_onItsWay has to keep its
 * request to leave the game open, since the last change has not arrived yet. “Permitir
 * Rastreamento” names a setting of iOS and should read as it does there.
 */
export const shellTextsPortuguese: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Tudo inventado',
  fictionDisclaimer:
    'As pessoas, os lugares e os acontecimentos de Larkmoor Hills são inventados. Qualquer semelhança com a realidade é mera coincidência.',
  fictionDisclaimer_button: 'Entendi',

  rate_rateNow: 'Avaliar agora',
  rate_title2: 'Está gostando?',
  rate_message2:
    'Se você se diverte com o app, que tal tirar um momento para avaliá-lo? Não leva nem um minuto. Valeu pela força!',

  signal_connection: 'Conexão com a internet',
  signal_blank: 'Conecte-se à internet.',
  signal_onItsWay:
    'Não há conexão no momento. O que você acabou de fazer está a caminho e chega assim que você estiver online de novo. Deixe o jogo aberto até lá.',
  signal_contact: 'Conecte-se à internet para carregar este contato.',
  signal_contacts: 'Conecte-se à internet para carregar os contatos.',
  signal_offline: 'Sem conexão',

  share_select: 'Escolha uma mensagem',
  share_message_own: 'Escrever a sua',
  share_message1: 'Conheço uma cidadezinha com segredos demais. Você me ajuda a descobrir o que ela esconde?',
  share_message2: 'Alguém de Larkmoor Hills não para de me escrever. Acho que você precisa ler isto.',
  share_message3: 'Se um número estranho de Larkmoor Hills chamar você esta noite: responda.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Olá, Zerur!',
  mail_restoreBody:
    'Preciso de ajuda para recuperar o meu progresso.\n\nMeu nome no jogo:\n\nO último capítulo ou episódio que joguei:\n\nO celular em que joguei:',
  mail_feedbackBody_a: 'Queria dar um feedback sobre ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Seu celular está em outra aba',
  window_elsewhere_b:
    'Tudo até aqui está guardado. Só existe um celular, para que nenhuma das suas respostas se perca. Quer trazê-lo para cá?',
  window_comeBack: 'Continuar aqui',
  storage_full: 'A memória está cheia',
  storage_full_b:
    'No momento, nada de novo pode ser guardado: o que você jogar agora pode sumir na próxima vez que abrir o aplicativo. Libere um pouco de espaço no seu aparelho.',

  privacyPolicy: 'Política de privacidade',
  backButton_instruction: 'Toque em voltar mais uma vez para sair do app.',
  live_subheading: 'Ao vivo de Larkmoor Hills',
  tracking_thanksForSupport: 'Valeu pela força!',
  tracking_enableInSettings: 'Ative também “Permitir Rastreamento” para este app nos Ajustes do iOS.',
};
