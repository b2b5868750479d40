// Enkeltrick, by krumme gurke.
community enkeltrick DE

=== enkeltrick_liste
  with trude
  title Zeile 14
  about Eine Liste, eine neue Nummer und eine alte Dame.
  beat 100
  music chill2

narrator [early]: Auf der Liste steht: Zeile 14. Trude, 81. Allein. Hat neuerdings ein Handy.
narrator [early]: Du hast heute schon dreizehn Leuten geschrieben.

- Hallo Oma! Das ist meine neue Nummer :-)
  .early
  trude [6s]: Welche Oma
- Hallo Oma, mein Handy ist in die Waschmaschine gefallen. Das ist meine neue Nummer.
  trude [6s]: Bei wie viel Grad
- Hallo Oma! Rate mal, wer hier schreibt!
  trude [6s]: Die Stadtwerke

trude [3s]: Moment ich hole die Brille
trude [8s]: So. Wer ist da

- Dein Enkel!
  trude [5s]: Welcher
- Dein Lieblingsenkel!
  trude [5s]: Das ist der Hund

- Der Jüngste.
  trude [6s]: Na gut. Dann bist du es eben. Du warst ja lange nicht da
- Der, der sich so selten meldet.
  trude [6s]: Ach der. Ja. Von dem hab ich viele

- Ich hatte so viel zu tun.
  trude [5s]: Das schreiben alle
- Tut mir leid, Oma.
  trude [6s]: Das hat noch keiner geschrieben

trude [5s]: Ich muss trotzdem prüfen ob du es bist. In der Zeitung steht es gibt Betrüger
trude [4s]: Was hast du gestern gegessen
  .important

- Schnitzel.
  trude [5s]: Du lügst. Bei Schnitzel macht man ein Ausrufezeichen
  - Toast.
- Toast.
- Weiß ich nicht mehr.
  trude [5s]: Also Toast

trude [5s]: Toast ist kein Essen. Toast ist eine Unterlage

- Oma, ich brauche Geld. Heute noch. 2.000 Euro.
  trude [6s]: So viel Toast
- Oma, ich hatte einen Unfall. Mit dem Auto. Ich brauche 2.000 Euro.
  trude [6s]: Du hast doch gar kein Auto. Du isst Toast

trude [7s]: 2.000 hab ich. Im Küchenschrank hinter den Linsen
trude [4s]: Kommst du es holen

- Ein Freund von mir kommt vorbei.
  trude [5s]: Isst der auch nur Toast
- Ich komme selbst.
  trude [5s]: Das ist schön

trude [5s]: Vierzehn Uhr. Die Klingel klemmt da muss man fest drücken. Es gibt Kartoffelsuppe
narrator [6s]: Hinter Zeile 14 ist ein Kästchen für den Haken. Du hast den Stift schon in der Hand.

- Trude, ich bin nicht Ihr Enkel.
  trude [7s]: Ich weiß
  trude [4s]: Ich hab gar keinen
  - Und der Hund?
    trude [4s]: Den auch nicht
  - Warum haben Sie dann geantwortet?
  trude [6s]: Du bist die vierte neue Nummer diese Woche. Die anderen waren weg als ich nach dem Essen gefragt habe
  trude [5s]: Du hast es mir gesagt
  trude [7s]: Die Suppe steht trotzdem auf dem Herd. Und bring die Liste mit
  - Wozu die Liste?
    trude [5s]: Zeile 15 ist bestimmt Hannelore. Die kenne ich vom Kegeln. Die rufen wir zuerst an
  - Ich trau mich nicht.
    trude [5s]: Beim Klingeln musst du nur fest drücken. Der Rest geht von allein
  time [4s]: 17:30
  narrator: Ihr habt zwei Teller gegessen und bis Zeile 31 telefoniert. Trude sagt jedes Mal dasselbe: „Wenn gleich dein Enkel schreibt, frag, was er gegessen hat.“
  trude [7s]: Du hast deinen Stift hier vergessen
  trude [5s]: Morgen gibt es Linsen. Zeile 32 bis 50
- Bin um zwei da. Legen Sie das Geld einfach vor die Tür.
  trude [6s]: Jetzt siezt du mich
  time [4s]: 14:00
  narrator: Vor der Tür liegt ein Umschlag. „Für den Enkel“ steht darauf. Darin sind zehn Euro und ein Zettel: „Für etwas, das kein Toast ist.“
  trude [6s]: Ich stehe hinter der Tür. Herr Yilmaz von oben auch. Der ist bei der Polizei
  trude [5s]: Er hat Hunger. Ich hab gesagt erst wird gegessen dann verhaftet
  - Ich klingle.
    narrator [5s]: Du drückst fest.
    narrator [7s]: Es gibt drei Teller. Herr Yilmaz fragt, was du beruflich machst. „Hat heute aufgehört“, sagt Trude und schöpft dir nach.
    trude [7s]: Er sagt du sollst morgen auf die Wache kommen und alles erzählen. Ich komme mit. Ich bringe Kuchen
  - Ich kann nicht.
    narrator [6s]: Du rennst bis zum Supermarkt. Dort stehst du lange vor den Kartoffeln.
    - Wie lange müssen die kochen?
      trude [3s]: Zwanzig Minuten
      trude [4s]: Ich bleib dran
- Falsch verbunden. Tschüss.
  narrator [5s]: Du blockierst die Nummer und machst keinen Haken. Zeile 15: Hannelore, 79.
  time [4s]: 18:12
  system: Neue Nachricht von einer unbekannten Nummer
    .vibrate
  trude [4s]: Hallo Enkel! Das ist meine neue Nummer :-)
    .important
  trude [5s]: Mein Handy ist in die Suppe gefallen
  - Bei wie viel Grad?
    trude [6s]: Na also
    trude [4s]: Komm essen. Sie ist noch warm
  - Wer ist da?
    trude [5s]: Deine Lieblingsoma
    trude [6s]: Du hast ja sonst keine die fragt was du gegessen hast
