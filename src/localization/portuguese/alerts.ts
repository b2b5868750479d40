/*
 * Brazilian Portuguese wording for notifications, for gains of Tickets, Nutrition and Circuits,
 * and for the prompts around chapters. Its keys come from the English table through a type import,
 * which leaves no trace at run time, and PORTUGUESE spreads it in among the other tables.
 */
import type { alertsTexts } from '../english/alerts.ts';

export const alertsTextsPortuguese: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Nova mensagem',
  notification_zerur1:
    'Ei, tem alguém esperando a sua resposta. Você sabe como é: sem você, esse povo fica completamente perdido…',
  notification_zerur3: 'Aqui é Zerur. Quanto tempo! Acho que ainda tem uma mensagem sem resposta…',
  notification_sentImage: '[name] mandou uma foto',
  notification_sentVideo: '[name] mandou um vídeo',
  notification_sentAudio: '[name] mandou uma mensagem de voz',
  notification_sentSong: '[name] mandou uma música',
  notification_sentLink: '[name] mandou um link',
  notification_name_zerur: 'Bot de ajuda:',
  notification_lkh_name_zerur: 'Mestre Vuv:',
  notification_lkh_zerur1: 'Acho que você devia dar uma olhada nisto',
  notification_lkh_zerur2: 'E o seu pessoal de LARKMOOR HILLS, como vai?',
  notification_lkh_zerur3: 'Ainda tem mistério de sobra por aqui. O que você está esperando?',

  molerts_ticketsGained2: 'Você tem',
  molerts_nutritionGained:
    'Você recebeu [x] Jack-O / Nutrition. Cada unidade pula uma pausa, e pelo caminho ainda se juntam Tickets: [y] ao todo.',
  molerts_circuitsGained: 'Você recebeu [x] Circuits.',
  molerts_ticketGained: 'Mais um Ticket no seu bolso.',
  molerts_ticketsGained: 'Mais Tickets no seu bolso: [x].',
  molerts_ticketsGained1: 'Tickets no bolso',

  notifications_header: 'Notificações',
  notifications_ask: 'Quer saber na hora quando alguém escrever para você?',
  notifications_changeInSettings: 'As notificações estão desativadas. Você pode ativá-las nos ajustes do seu aparelho.',
  notifications_info: 'Receba mensagens mesmo com o app fechado.',

  bestWithMusic: 'Com música é melhor…',
  yesPlease: 'Quero sim',
  notifcation_zerur2: 'E aí, como vão as coisas?',
  letsgo: 'Vamos lá',
  chapterUnlocked: 'Capítulo desbloqueado',
  dontRushIt:
    'Calma, sem pressa! Na última conversa com “[name]” você quase não abriu a boca. Agora dá para voltar e descobrir mais sobre a história.',
  rushIt: 'Seguir mesmo assim',
  previousConversation: 'Conversa anterior',
  previewAutoReset: 'Volta ao normal em [x] s.',
  newFeatureDiscovered: 'Novidade descoberta',
  post_newPost: 'Novo post',
  post_readNow: 'Ler agora',
};
