// Kestrine, chapter two: The Level.
feed kst
in all languages

=== kst_question
  with mara
  title One question each | Frage gegen Frage
  about The missing person makes the rules.
      | Die Vermisste stellt die Regeln auf.
  beat 1000
  music kst_ambient_0

time [early]: Saturday, 03:31 | Samstag, 03:31
  .wallpaper mara kst_fog_ridge
system [2s early]: You have renamed “Your number” to “Mara”
                 | Du hast „Deine Nummer“ in „Mara“ umbenannt
mara [4s]: 11 minutes without an answer. How is he?
         | 11 Minuten ohne Antwort. Wie geht es ihm?

- He's funny, and he never sleeps.
| Er ist witzig, und er schläft nie.
  mara [3s]: Funny: good. No sleep: bad. On average: Tobin.
           | Witzig: gut. Kein Schlaf: schlecht. Im Schnitt: Tobin.
- He eats your soup for you.
| Er isst deine Suppe für dich mit.
  mara [3s]: He can't stand it either. He's only polite to soup.
           | Er kann sie auch nicht ausstehen. Er ist nur höflich zu Suppe.
- Taller than you, I should think.
| Größer als du, würde ich sagen.
  mara [3s]: That question was deleted.
           | Die Frage war gelöscht.
  mara [4s]: By how much?
           | Um wie viel?

mara [4s]: New rules. One question for me, one for you. Then you forget that I can type.
         | Neue Regeln. Eine Frage für mich, eine für dich. Danach vergisst du, dass ich tippen kann.
mara [2s]: I start. I'm the missing person here.
         | Ich fange an. Vermisst werde schließlich ich.
  .profile
if kst_lied
  mara [4s]: I can see his house from here. On Tuesday, after the goodnight, every lamp in it went on. Attic, stairs, front door. As if somebody had come home.
           | Ich sehe von hier sein Haus. Am Dienstag, nach dem Gute Nacht, gingen alle Lampen an. Dachboden, Treppe, Haustür. Als wäre jemand heimgekommen.
else
  mara [4s]: I can see his window from here. On Tuesday he said goodnight and turned off the light, as always. Then his phone glowed till one. Not as always.
           | Ich sehe von hier sein Fenster. Am Dienstag hat er Gute Nacht gesagt und das Licht ausgemacht, wie immer. Dann leuchtete bis eins sein Handy. Nicht wie immer.
mara [4s]: What did you say to him?
         | Was hast du ihm geschrieben?
  .important

- “Goodnight.” As if I were you. He rang, and I didn't pick up.
| „Gute Nacht.“ Als wäre ich du. Er hat angerufen, und ich bin nicht rangegangen.
  .if kst_lied
  .set kst_mara_trusts
  mara [5s]: So that was the lamp on the stairs.
           | Das war dann also die Lampe auf der Treppe.
  mara [4s]: That was mean, and you didn't make it any prettier. Trust: 7.
           | Das war gemein, und du hast es nicht hübscher gemacht. Vertrauen: 7.
- That I'm not you. Straight away.
| Dass ich nicht du bin. Sofort.
  .if kst_lied
  mara [3s]: Nobody runs to the front door for that.
           | Dafür rennt niemand zur Haustür.
  mara [3s]: Trust: 3. It was a 5.
           | Vertrauen: 3. Es war mal eine 5.
- That I'm not you. It must have been the worst answer he's ever had.
| Dass ich nicht du bin. Eine schlimmere Antwort hat er wohl noch nie bekommen.
  .if kst_honest
  .set kst_mara_trusts
  mara [4s]: He's had 333 worse ones. From me. They were all empty.
           | Doch, 333 schlimmere. Von mir. Die waren alle leer.
  mara [4s]: You told him the truth at bedtime. I know adults who can't. Trust: 7.
           | Du hast ihm vorm Schlafengehen die Wahrheit gesagt. Ich kenne Erwachsene, die das nicht können. Vertrauen: 7.
- That you'd be home soon. He was so sad.
| Dass du bald nach Hause kommst. Er war so traurig.
  .if kst_honest
  mara [3s]: Then he'd have left the light on.
           | Dann hätte er das Licht angelassen.
  mara [3s]: Trust: 3. It was a 5.
           | Vertrauen: 3. Es war mal eine 5.
- That stays between him and me.
| Das geht nur ihn und mich was an.
  mara [3s]: On my number. Cheek: 8. Trust: 4.
           | Auf meiner Nummer. Frechheit: 8. Vertrauen: 4.

mara [4s]: Only fourteen of his goodnights have reached me. But he writes. Every night, exactly as agreed.
         | Bei mir sind nur vierzehn von seinen Gute-Nachts angekommen. Aber er schreibt. Jeden Abend, genau wie abgemacht.
- Agreed? When?
| Abgemacht? Wann denn?
- He does that because he's stubborn.
| Das macht er, weil er stur ist.
  mara [3s]: That, too. Family average: 9.
           | Das auch. Familienschnitt: 9.

mara [4s]: It's in my letter. I left it in the boat for him, that first night.
         | Das steht in meinem Brief. Den habe ich ihm gleich in der ersten Nacht ins Boot gelegt.
mara [3s]: The last line is: write me goodnight. I can't answer, but then I'll know you're all right.
         | Der letzte Satz ist: Schreib mir Gute Nacht. Ich kann nicht antworten, aber dann weiß ich, dass es dir gut geht.

- Mara. He never got a letter.
| Mara. Er hat nie einen Brief bekommen.
- He thinks the lake has you.
| Er denkt, der See hat dich.
- A letter? Sergeant Brandt hopes that nobody mentions one.
| Ein Brief? Sergeant Brandt hofft, dass den keiner erwähnt.
  .if kst_met_brandt
  mara [3s]: What has Brandt got to do with it? Tobin has it.
           | Was hat Brandt damit zu tun? Den hat Tobin.
  me [3s]: No. He doesn't. | Nein. Hat er nicht.

mara [4s]: That can't be right. Then why does he write?
         | Das kann nicht stimmen. Warum schreibt er denn dann?
  .important
- Because it's night and you're not there.
| Weil es Nacht ist und du nicht da bist.
- Ask him. He's still awake.
| Frag ihn. Er ist noch wach.

#home
mara [5m]: I want to go home
         | Ich will nach Hause
system [4s]: Mara has deleted a message
           | Mara hat eine Nachricht gelöscht
  .hide home
mara [4s]: Wind north-west, 3. Water 41.8. Disregard everything else.
         | Wind Nordwest, 3. Wasser 41,8. Alles andere bitte streichen.
mara [4s]: Your question. One.
         | Deine Frage. Eine.

- Why did you leave?
| Warum bist du weg?
  mara [3s]: I said that the gauge is wrong. First I was offered money. Then I was told to think of my brother.
           | Ich habe gesagt, dass der Pegel falsch ist. Erst hat man mir Geld angeboten. Dann hieß es, ich soll an meinen Bruder denken.
  mara [4s]: So I thought of him. And went.
           | Also habe ich an ihn gedacht. Und bin gegangen.
- Why don't you just come back?
| Warum kommst du nicht einfach zurück?
  mara [3s]: The gauge is wrong, and I can nearly prove it. One summer of numbers is weather. A year is evidence.
           | Der Pegel ist falsch, und ich kann es fast beweisen. Ein Sommer voll Zahlen ist Wetter. Ein Jahr ist ein Beweis.
  mara [3s]: I have 337 days. Nobody listens to 337 days.
           | Ich habe 337 Tage. Auf 337 Tage hört keiner.
- What are you afraid of?
| Wovor hast du Angst?
  mara [3s]: The lake: 7. The dark: 2. Geese: 4.
           | See: 7. Dunkelheit: 2. Gänse: 4.
  #better
  mara [5s]: That he's better off without me: 10
           | Dass es ihm ohne mich besser geht: 10
  system [4s]: Mara has deleted a message
             | Mara hat eine Nachricht gelöscht
    .hide better

mara [4s]: The rest is free. You'll need it.
         | Der Rest ist umsonst. Du wirst ihn brauchen.
mara [3s]: At 44 metres the lake reaches the old mine under the dam. Then the hill lets go.
         | Bei 44 Metern kommt der See an das alte Bergwerk unterm Damm. Dann lässt der Berg los.
  .important
mara [3s]: In a week they'll fill it to the brim. Because it looks nice with lanterns.
         | In einer Woche machen sie ihn randvoll. Weil das mit Laternen so schön aussieht.
mara [4s]: My year is still 28 days short. Until I know what to do, I stay missing.
         | Meinem Jahr fehlen noch 28 Tage. Bis ich weiß, was ich tue, bleibe ich vermisst.
mara [3s]: Tell Tobin nothing. If he knows, he rows.
         | Sag Tobin nichts. Wenn er es weiß, rudert er.

- I won't lie to him.
| Anlügen werde ich ihn nicht.
  mara [3s]: You don't have to lie. You only have to say nothing. I've done it for eleven months. It's worse.
           | Du musst nicht lügen. Du musst nur nichts sagen. Das mache ich seit elf Monaten. Es ist schlimmer.
- I'll try.
| Ich versuche es.
  mara [3s]: Trying is 40 per cent.
           | Versuchen sind 40 Prozent.

mara [10s]: One correction. To my first message.
          | Eine Korrektur. Zu meiner ersten Nachricht.
mara [4s]: Don't stop answering my phone.
         | Geh bitte weiter an mein Handy.

=== kst_say_it
  with tobin
  title Say it | Sag es
  about A trade: one secret for one word.
      | Ein Tausch: ein Geheimnis gegen ein Wort.
  beat 1100
  music kst_ambient_0

time: Sunday, 22:02 | Sonntag, 22:02
tobin [2s]: i tell you something and then you tell me something
          | ich sag dir was und dann sagst du mir was
tobin [2s]: those are the rules. i just made them
          | das sind die regeln. hab ich gerade gemacht

- Rules must run in your family.
| Regeln liegen bei euch wohl in der Familie.
  tobin [4s]: who else in my family told you rules
            | wer aus meiner familie hat dir denn noch regeln gesagt
  tobin [4s]: no. me first
            | nein. ich zuerst
- All right. You first.
| Gut. Du zuerst.

tobin [3s]: the night mara left i wasn't asleep
          | in der nacht als mara weg ist hab ich nicht geschlafen
tobin [3s]: the sergeant asked and i said asleep. he wrote it down. one word. it looked so easy
          | der sergeant hat gefragt und ich hab gesagt geschlafen. er hat's aufgeschrieben. ein wort. sah ganz leicht aus
tobin [4s]: i held the lantern. she got in the boat. she said push
          | ich hab die laterne gehalten. sie ist ins boot. sie hat gesagt: schieb
tobin [5s]: i pushed
          | ich hab geschoben
tobin [3s]: you can hear oars for ages. i counted 61. then it was only fog
          | ruder hört man ewig. ich hab bis 61 gezählt. dann war nur noch nebel
tobin [5s]: so if something happened to her that was me. with both hands
          | wenn ihr also was passiert ist, war das ich. mit beiden händen

- You were fourteen, and she asked you to.
| Du warst vierzehn, und sie hat dich darum gebeten.
  tobin [4s]: that's what everyone would say. that's why nobody knows
            | das würden alle sagen. deswegen weiß es keiner
- She'd have gone anyway. With wet feet.
| Sie wäre auch so gefahren. Mit nassen Füßen.
  tobin [3s]: she hates wet feet
            | sie hasst nasse füße
  tobin [2s]: so i was useful. great
            | dann war ich ja nützlich. super

if kst_sent_tobin
  tobin [4s]: her glove's on the radiator. it's dry already. i just don't know what else you do with a glove
            | ihr handschuh liegt auf der heizung. trocken ist er ja schon. ich weiß nur nicht, wohin sonst damit
else
  tobin [4s]: and on friday i stayed on land because you said so. i want something for that
            | und am freitag bin ich an land geblieben, weil du's gesagt hast. dafür will ich was
tobin [3s]: your turn. don't explain. just say it
          | du bist dran. nicht erklären. nur sagen
tobin [5s]: is my sister alive
          | lebt meine schwester
  .important

- She's alive, Tobin.
| Sie lebt, Tobin.
  .set kst_told_tobin
  .important
  tobin [4s]: ok | okay
  tobin [2s]: ok ok ok | okay okay okay
  system [3s]: Tobin is offline | Tobin ist offline
  narrator [9s]: Down by the lake somebody is shouting. There are no words in it. It takes you a while to notice that it's laughter.
               | Unten am See brüllt jemand. Wörter sind keine dabei. Es dauert eine Weile, bis du merkst, dass es Lachen ist.
  tobin [5m]: sorry. i had to tell someone. i told a duck
            | sorry. ich musste es wem sagen. hab's einer ente gesagt
  tobin [2s]: she took it really well
            | sie hat's gut aufgenommen
  tobin [4s]: does she get my goodnights
            | kriegt sie meine gute-nachts
  - Fourteen of them. She knows them by heart.
  | Vierzehn davon. Die kann sie auswendig.
    tobin [3s]: is the one about my toe in there
              | ist die mit meinem zeh dabei
  - Not all of them. She wrote to you, too. Somebody has the letter.
  | Nicht alle. Sie hat dir auch geschrieben. Den Brief hat jemand.
    tobin [3s]: i'm going to be very polite to that person. and then not any more
              | zu dem bin ich dann sehr höflich. und dann nicht mehr

  tobin [4s]: can i tell mum
            | darf ich's mama sagen
  - Not yet. Until Saturday. And please don't row.
  | Noch nicht. Bis Samstag. Und bitte nicht rudern.
    tobin [3s]: she still buys mara's shampoo. i use it so it gets empty
              | sie kauft immer noch maras shampoo. ich nehm's, damit es leer wird
  - That's up to you. But if anyone rows before Saturday, they'll find her.
  | Das musst du wissen. Aber wenn vor Samstag jemand rudert, finden sie sie.
    tobin [3s]: mum would swim
              | mama würde schwimmen
  tobin [3s]: six days. i did 338. i can do six standing on my head
            | sechs tage. ich hab 338 geschafft. sechs mach ich im kopfstand
  tobin [7s]: goodnight mara. goodnight duck
            | gute nacht mara. gute nacht ente
  if kst_nameless
    tobin [3s]: goodnight right number
              | gute nacht richtige nummer
  else
    tobin [3s]: goodnight [username]. thanks for saying it
              | gute nacht [username]. danke fürs sagen
  -> end
- I don't know.
| Ich weiß es nicht.
  tobin [4s]: that was a lot of typing for three words
            | das war ganz schön viel getippe für vier wörter
- I promised somebody not to answer that.
| Ich habe jemandem versprochen, darauf nicht zu antworten.
  tobin [4s]: dead people don't make you promise things
            | tote lassen sich nichts versprechen

system [3s]: Tobin is offline | Tobin ist offline
tobin [10m]: i sat on the pier and worked it out. i think i know
           | ich hab auf dem steg gesessen und gerechnet. ich glaub ich weiß es
tobin [3s]: but that's not the same as somebody saying it
          | aber das ist was anderes, als wenn's jemand sagt
- There's a reason, Tobin.
| Es gibt einen Grund, Tobin.
  tobin [3s]: everyone's got a reason. i'd rather have a sister
            | alle haben einen grund. ich hätte lieber eine schwester
- I'm sorry.
| Es tut mir leid.
  tobin [3s]: yeah. that one you can type
            | ja. das kannst du tippen
tobin [15s]: goodnight mara
           | gute nacht mara
narrator [10s]: You wait for the second goodnight. It doesn't come.
              | Du wartest auf das zweite Gute Nacht. Es kommt nicht.

=== kst_volume
  with hesper
  title Volume 61 | Band 61
  about Tea at four, a logbook, and a sum that nobody ever does.
      | Tee um vier, ein Logbuch und eine Rechnung, die nie jemand macht.
  beat 1200
  music kst_ambient_0

time: Monday, 16:00 | Montag, 16:00
if kst_met_hesper
  hesper [3s chronicle]: Dear Stranger, the tea is poured, and today I know why I climbed the stairs.
                       | Liebes Gegenüber, der Tee ist aufgegossen, und heute weiß ich, wozu ich die Treppe hinaufgestiegen bin.
else
  hesper [3s chronicle]: Dear Stranger, we have not met. I am the lamp.
                       | Liebes Gegenüber, wir kennen uns noch nicht. Ich bin die Lampe.
hesper [4s chronicle]: There is a young woman asleep on my bench with her boots on. She would deny both.
                     | Auf meiner Bank schläft eine junge Frau in Stiefeln. Sie würde beides abstreiten.

- So Mara has been with you the whole time.
| Mara ist also die ganze Zeit bei Ihnen.
  hesper [3s]: She came for one night and had brought her own pencil. One does not send such people away.
             | Sie kam für eine Nacht und hatte einen eigenen Bleistift dabei. Solche Leute schickt man nicht fort.
- And you never told anybody?
| Und Sie haben es niemandem gesagt?
  hesper [3s]: I have had one visitor this year. He came to read the electricity meter. It stopped in 1987.
             | Ich hatte dieses Jahr einen Besucher. Er wollte den Stromzähler ablesen. Der steht seit 1987.

hesper [4s]: Before she fell asleep she asked me to read to you from Volume 61. That is the year in which they made the lake.
           | Bevor sie einschlief, bat sie mich, Ihnen aus Band 61 vorzulesen. Das ist das Jahr, in dem man den See gemacht hat.
hesper [3s]: Every page has three columns: wind, asked, answered.
           | Jede Seite hat drei Spalten: Wind, gefragt, geantwortet.
hesper [4s]: The lamp has stood here since 1904. It says so above the door, in letters the size of a cat.
           | Die Lampe steht hier seit 1904. Das ist über der Tür eingemeißelt, in Buchstaben so groß wie eine Katze.

- Wait. In 1904 there was no lake.
| Moment. 1904 gab es doch gar keinen See.
  hesper [3s]: For sixty years I have been waiting for somebody to subtract. Thank you.
             | Seit sechzig Jahren warte ich darauf, dass jemand subtrahiert. Danke.
- Who asked, and who answered?
| Wer hat gefragt, und wer hat geantwortet?
  hesper [3s]: Nobody ever gets as far as that column. They all think that I looked after ships. In 1904 there was not a drop of lake here.
             | Bis zu dieser Spalte kommt sonst niemand. Alle denken, ich hätte auf Schiffe aufgepasst. 1904 gab es hier keinen Tropfen See.

hesper [4s]: An old postcard of Low Larkmoor: a chapel, a handful of roofs, one lit window
           | Eine alte Postkarte von Low Larkmoor: eine Kapelle, eine Handvoll Dächer, ein helles Fenster
  .image kst_low_larkmoor
  .glossary Low Larkmoor = Miners' village, 212 inhabitants. Left on 5 October 1961, on foot and with hens.
          | Low Larkmoor = Bergmannsdorf, 212 Einwohner. Verlassen am 5. Oktober 1961, zu Fuß und mit Hühnern.
hesper [4s]: They were miners. Every evening the lamp in that window blinked how many had come up out of the hill. From here we blinked the same number back.
           | Es waren Bergleute. Jeden Abend blinkte die Lampe in diesem Fenster, wie viele aus dem Berg heraufgekommen waren. Von hier oben blinkten wir dieselbe Zahl zurück.
hesper [4s]: It meant: we have counted you, too. I know of no better use for a lamp.
           | Das hieß: Wir haben euch auch gezählt. Ich kenne keine bessere Verwendung für eine Lampe.

- And if one was missing?
| Und wenn einer fehlte?
  hesper [3s]: Then somebody went back. In my family we have always been good at going back.
             | Dann ging jemand zurück. Im Zurückgehen war meine Familie immer gut.
- I know a boy who counts everything.
| Ich kenne einen Jungen, der alles zählt.
  hesper [3s]: He is at 339 nights. I am at 23,006. You may tell him that it does not get shorter.
             | Er ist bei 339 Nächten. Ich bin bei 23.006. Sie können ihm sagen, dass es davon nicht kürzer wird.
  hesper [5s]: No. Tell him to wear a hat.
             | Nein. Sagen Sie ihm, er soll eine Mütze aufsetzen.

hesper [4s]: Three long meant: come up, all of you, at once. Every child down there knew it before the alphabet. It was never needed.
           | Dreimal lang hieß: Kommt herauf, alle, sofort. Das konnte dort jedes Kind vor dem Alphabet. Gebraucht wurde es nie.
hesper [4s chronicle]: The pot is empty. I do not discuss the flood before the second cup. H. Q.
                     | Die Kanne ist leer. Über die Flut spreche ich nicht vor der zweiten Tasse. H. Q.
hesper [4s chronicle]: Until I have been down for water and up again, you might learn the first of our signs. One traces it with a finger, on a dark pane.
                     | Bis ich unten Wasser geholt habe und wieder oben bin, könnten Sie das erste unserer Zeichen lernen. Man fährt es mit dem Finger nach, auf einer dunklen Scheibe.
hesper [30m chronicle]: Dear Stranger, on the last day they came up with their hens and their clocks. I was fifteen, I stood at the door and counted them in. 212. Nobody was missing.
                      | Liebes Gegenüber, am letzten Tag kamen sie herauf, mit ihren Hühnern und ihren Uhren. Ich war fünfzehn, ich stand an der Tür und zählte. 212. Es fehlte niemand.
  .game flicker waves easy
hesper [6s]: That night, at seven minutes past three, the lamp in the valley blinked. Once.
           | In dieser Nacht, um sieben Minuten nach drei, blinkte unten im Tal die Lampe. Einmal.
  .important
hesper [4s]: My father put on his coat. He said: “Keep the tea warm.”
           | Mein Vater zog den Mantel an. Er sagte: „Halt den Tee warm.“

- But they were all up here. Who was at the lamp?
| Aber es waren doch alle oben. Wer war an der Lampe?
  hesper [4s]: Yes. That is the only line in all my books that I do not understand.
             | Ja. Das ist in all meinen Büchern die einzige Zeile, die ich nicht verstehe.
- He never came back.
| Er ist nicht zurückgekommen.
  hesper [4s]: I blinked one, so that he would know that he was counted. Then the water came.
             | Ich habe eins geblinkt, damit er weiß, dass er gezählt ist. Dann kam das Wasser.

hesper [4s]: Since then there is a light in my window at seven past three. Mostly a candle. Then Mara repaired the big lamp, and people began to notice.
           | Seither steht um sieben nach drei ein Licht in meinem Fenster. Meistens eine Kerze. Dann hat Mara die große Lampe repariert, und auf einmal fällt es auf.

if kst_mara_trusts
  hesper [5s]: Mara says that you told her the truth when a lie was cheaper. Then you may see the last page.
             | Mara sagt, Sie haben ihr die Wahrheit gesagt, als eine Lüge billiger war. Dann dürfen Sie die letzte Seite sehen.
  hesper [4s]: It has a stroke for every night on which the valley stayed dark. I write small.
             | Da steht ein Strich für jede Nacht, in der das Tal dunkel blieb. Ich schreibe klein.
  hesper [6s]: Last night I did not make a stroke. I made a dot.
             | Heute Nacht habe ich keinen Strich gemacht. Ich habe einen Punkt gemacht.
  - What does a dot mean?
  | Was bedeutet ein Punkt?
    hesper [4s]: I do not know. I have never needed one.
               | Das weiß ich nicht. Ich habe noch nie einen gebraucht.
  - Perhaps it was a reflection.
  | Vielleicht war es eine Spiegelung.
    hesper [4s]: That is what I told Mara. She gave it a 4.
               | Das habe ich Mara auch gesagt. Sie gab mir dafür eine 4.
else
  hesper [4s]: There is one more page. It is for people whom Mara trusts. Do not take it to heart, the vicar has not seen it either.
             | Eine Seite gibt es noch. Die ist für Leute, denen Mara traut. Nehmen Sie es nicht schwer, der Pfarrer kennt sie auch nicht.
hesper [7s chronicle]: P.S. There are three cups on my table. The third is neither Mara's nor yours. I change the tea every day. H. Q.
                     | P. S. Auf meinem Tisch stehen drei Tassen. Die dritte gehört weder Mara noch Ihnen. Den Tee wechsle ich täglich. H. Q.

=== kst_letter
  with brandt
  title Evidence | Beweisstück
  about The sergeant is off duty and would like to know something.
      | Der Sergeant ist nicht im Dienst und möchte etwas wissen.
  beat 1300
  when kst_told_brandt
  music kst_ambient_0

time: Tuesday, 18:00 | Dienstag, 18:00
brandt [3s]: Good evening. This is Sergeant Brandt. I am not on duty.
           | Guten Abend. Hier schreibt Sergeant Brandt. Ich bin nicht im Dienst.
brandt [3s]: You can tell by the fact that I am sitting down.
           | Sie erkennen es daran, dass ich sitze.
brandt [4s]: You told me about the light, although you did not have to. Since then I have been looking at my drawer. I always say that it sticks. It does not stick.
           | Sie haben mir von dem Licht erzählt, obwohl Sie es nicht mussten. Seitdem sehe ich meine Schublade an. Ich sage immer, sie klemmt. Sie klemmt nicht.
brandt [5s]: An envelope under a desk lamp. The red wax is unbroken
           | Ein Umschlag unter einer Schreibtischlampe. Das rote Siegel ist heil
  .image kst_letter

- You've had it the whole time.
| Sie hatten ihn die ganze Zeit.
  brandt [5s]: Yes. | Ja.
- Have you read it?
| Haben Sie ihn gelesen?
  brandt [3s]: No. On the front it says Tobin. My name is Ansel.
             | Nein. Vorne steht Tobin. Ich heiße Ansel.

brandt [4s]: It was in the boat, in a biscuit tin. I was on the shore at six that morning. The boy came at ten past. It is the only time in thirty-four years that I have been early.
           | Er lag im Boot, in einer Keksdose. Ich war an dem Morgen um sechs am Ufer. Der Junge kam um zehn nach. Es war das einzige Mal in vierunddreißig Jahren, dass ich zu früh war.
brandt [5s]: I thought that I knew what is written in such letters. I wanted him to have one more day without it. The next day I wanted that again. Now it is three hundred and forty days.
           | Ich glaubte zu wissen, was in solchen Briefen steht. Ich wollte, dass er noch einen Tag ohne ihn hat. Am nächsten Tag wollte ich das wieder. Jetzt sind es dreihundertvierzig Tage.

- That wasn't yours to decide.
| Das hatten nicht Sie zu entscheiden.
  brandt [3s]: That is correct.
             | Das ist richtig.
- You meant well.
| Sie haben es gut gemeint.
  brandt [3s]: I have written that sentence in many reports. It has never improved one.
             | Diesen Satz habe ich in viele Protokolle geschrieben. Er hat noch keines besser gemacht.

brandt [5s]: I would like to know how one says sorry to a boy of fifteen. There is no form for it.
           | Ich möchte gern wissen, wie man sich bei einem Jungen von fünfzehn Jahren entschuldigt. Es gibt dafür kein Formular.

- Say it, give him the letter, and no reasons.
| Sagen Sie es, geben Sie ihm den Brief, und keine Gründe.
  brandt [3s]: I have prepared two pages of reasons. They will stay in the car.
             | Ich habe zwei Seiten Gründe vorbereitet. Sie bleiben im Auto.
- Let him shout. And don't leave.
| Lassen Sie ihn schreien. Und gehen Sie nicht weg.
  brandt [3s]: I have been shouted at for thirty-four years. I can contribute experience.
             | Ich werde seit vierunddreißig Jahren angeschrien. Da kann ich Erfahrung einbringen.
- Bring biscuits.
| Bringen Sie Kekse mit.
  brandt [3s]: I have a tin here. It is the same tin. I will buy another tin.
             | Ich habe eine Dose hier. Es ist dieselbe Dose. Ich werde eine andere Dose kaufen.

brandt [6s]: I am now standing outside his door. I am putting the telephone away.
           | Ich stehe jetzt vor seiner Tür. Ich stecke das Telefon ein.
brandt [10m]: I have said it.
            | Ich habe es gesagt.
brandt [4s]: He read it standing up. Then he called his mother and read it again, aloud. It contains a paragraph about soup. Then there was soup.
           | Er hat ihn im Stehen gelesen. Dann hat er seine Mutter gerufen und ihn noch einmal gelesen, laut. Es kommt ein Absatz über Suppe darin vor. Dann gab es Suppe.
brandt [5s]: It was not a good soup. I had a second plate. So did the dog.
           | Es war keine gute Suppe. Ich habe noch einen Teller genommen. Der Hund auch.
if kst_told_tobin
  brandt [5s]: He said that he knew already, from you. He said it the way other people show a medal.
             | Er sagte, er wisse es schon, und zwar von Ihnen. Er sagte es so, wie andere Leute einen Orden zeigen.
else
  brandt [5s]: He wished to know since when you have known. I do not lie to witnesses. He has laid his telephone on its face.
             | Er wollte wissen, seit wann Sie es wissen. Ich lüge Zeugen nicht an. Er hat sein Telefon umgedreht, mit dem Gesicht nach unten.
brandt [4s]: Where Miss Vane is I do not know. I have made a note of not knowing it. I no longer want the number back, either.
           | Wo sich Frau Vane aufhält, weiß ich nicht. Ich habe mir notiert, dass ich es nicht weiß. Die Nummer möchte ich auch nicht mehr zurück.

=== kst_lost_property
  with ilka
  title Lost property | Fundsachen
  about Somebody has to keep the sergeant busy. It's you.
      | Jemand muss den Sergeant beschäftigen. Du.
  beat 1300
  when not kst_told_brandt
  music kst_ambient_0

time: Tuesday, 17:20 | Dienstag, 17:20
if kst_forgave_ilka
  ilka [3s]: You were kind to me on Friday. I put it aside. Today I need it.
           | Du warst am Freitag nett zu mir. Ich habe es zurückgelegt. Heute brauche ich es.
else
  ilka [3s]: You're angry with me. Fair. Please be angry quietly until six.
           | Du bist sauer auf mich. Berechtigt. Sei es bis sechs bitte leise.
ilka [4s]: Last night the lamp sent two words. LETTER. BOAT.
         | Heute Nacht hat die Lampe zwei Wörter geschickt. BRIEF. BOOT.
ilka [3s]: We only have numbers, so A is one and so on. That's 118 blinks. I've never been so awake.
         | Wir haben nur Zahlen, also ist A eins und so weiter. Das ist 92-mal Blinken. So wach war ich noch nie.
ilka [4s]: Who found the boat? Brandt. What does Brandt do with things? He keeps them.
         | Wer hat das Boot gefunden? Brandt. Was macht Brandt mit Sachen? Aufheben.
ilka [2s]: Bottom drawer. I sold him the lock. Twelve fifty.
         | Unterste Schublade. Das Schloss hat er von mir. Zwölf fünfzig.
ilka [4s]: I'm sitting in front of that drawer. Officially I'm here about your umbrella.
         | Vor der Schublade sitze ich gerade. Offiziell bin ich wegen deines Schirms hier.

- I don't have an umbrella.
| Ich habe keinen Schirm.
  ilka [4s]: Exactly. You've lost it.
           | Eben. Du hast ihn verloren.
- What does it look like, my umbrella?
| Wie sieht er denn aus, mein Schirm?
  ilka [4s]: He'd like to know that, too.
           | Das wüsste er auch gern.

ilka [3s]: You write, I read it out. He has a form and a sharp pencil. Go.
         | Du schreibst, ich lese vor. Er hat ein Formular und einen spitzen Bleistift. Los.

- Red. The handle is a parrot.
| Rot. Der Griff ist ein Papagei.
  ilka [3s]: “Parrot.” He's underlined it. He's off to the long shelf.
           | „Papagei.“ Er hat es unterstrichen. Er geht zum langen Regal.
- Black. Like all umbrellas.
| Schwarz. Wie alle Schirme.
  ilka [3s]: He has nineteen black ones. He's fetching all nineteen. You have a gift.
           | Er hat neunzehn schwarze. Er holt alle neunzehn. Du hast Talent.
- It answers to the name of Gerald.
| Er hört auf den Namen Gerald.
  ilka [3s]: He's written “Gerald”. He's gone to the shelf.
           | Er hat „Gerald“ geschrieben. Er ist zum Regal gegangen.
  ilka [4s]: I think he's calling it.
           | Ich glaube, er ruft ihn.

ilka [5s]: An envelope under a desk lamp. The red wax is unbroken
         | Ein Umschlag unter einer Schreibtischlampe. Das rote Siegel ist heil
  .image kst_letter
ilka [4s]: On the front it says Tobin. In pencil. She's even drawn a ruler line under it.
         | Vorne steht Tobin. Mit Bleistift. Sie hat es sogar mit Lineal unterstrichen.
ilka [5s]: He's coming back. Write something long. Quick.
         | Er kommt zurück. Schreib was Langes. Schnell.
  .note (whispering) | (flüstert)

- I had it from my grandmother, who had it from a sailor, who had it from a bishop, who
| Den hatte ich von meiner Großmutter, und die von einem Matrosen, und der von einem Bischof, und der
- We've been through so much rain together. I remember one Tuesday in particular, it was
| Wir haben so viel Regen zusammen erlebt. Ich denke da besonders an einen Dienstag, da war

system [3s]: Ilka is offline | Ilka ist offline
ilka [5m]: Outside. I have it.
         | Draußen. Ich habe ihn.
ilka [4s]: The key was in the lock. That man has never left a key in a lock in his life.
         | Der Schlüssel hat gesteckt. Der Mann hat in seinem Leben noch keinen Schlüssel stecken lassen.
ilka [4s]: And he gave me an umbrella. He said: “I hope that Miss Orme has now found everything she was looking for.”
         | Und einen Schirm hat er mir mitgegeben. Er sagte: „Ich hoffe, Frau Orme hat nun alles gefunden, was sie gesucht hat.“

- He knew.
| Er hat es gewusst.
  ilka [3s]: For eleven months he's been waiting for somebody to steal it.
           | Er wartet seit elf Monaten, dass ihn jemand klaut.
- Poor man.
| Der arme Mann.
  ilka [3s]: Poor Tobin. Then nothing for a while. Then poor man.
           | Der arme Tobin. Dann lange nichts. Dann der arme Mann.

ilka [4s]: I'm taking it over to him. Sealed. I only open what's in for repair.
         | Ich bringe ihn rüber. Zu. Ich mache nur auf, was zur Reparatur kommt.
if kst_told_tobin
  ilka [4s]: That she's alive he has from you. Now he gets it in her handwriting. He'll count the commas.
           | Dass sie lebt, weiß er von dir. Jetzt kriegt er es in ihrer Handschrift. Er wird die Kommas zählen.
else
  ilka [4s]: He'll ask how long you've known. I won't lie for you. I'm sold out of lies.
           | Er wird fragen, seit wann du es weißt. Ich lüge nicht für dich. Lügen sind bei mir ausverkauft.
ilka [4s]: Your umbrella's at the shop. It's hideous.
         | Dein Schirm steht im Laden. Er ist scheußlich.
if kst_met_brandt
  ilka [4s]: And he doesn't want your number back any more. He told the umbrella, not me.
           | Und deine Nummer will er nicht mehr zurück. Das hat er dem Schirm gesagt, nicht mir.

=== kst_forty_four
  with corvin
  title Forty-four | Vierundvierzig
  about He isn't a monster. He is sure.
      | Er ist kein Ungeheuer. Er ist sich sicher.
  beat 1400
  music kst_ambient_0

time: Friday, 19:05 | Freitag, 19:05
narrator: Mara has photographed her year for you, 343 lines in pencil. Underneath: “Show him. If it comes from me, he won't read past the name.”
        | Mara hat dir ihr Jahr abfotografiert, 343 Zeilen in Bleistift. Darunter: „Zeig es ihm. Von mir liest er nur den Absender.“
corvin [5s]: [username]! Only one more sleep! We've put you down for the waffles.
           | [username]! Nur noch einmal schlafen! Wir haben dich bei den Waffeln eingetragen.
corvin [2s]: Everybody cries at the waffles!
           | Bei den Waffeln weinen alle!

- What happens when the lake reaches forty-four metres?
| Was passiert, wenn der See vierundvierzig Meter erreicht?
  corvin [3s]: Great question! Nothing, because it doesn't. It's at 38.6.
             | Super Frage! Nichts, weil er das nicht tut. Er steht bei 38,6.
- Who reads the lake these days?
| Wer liest eigentlich den See ab?
  corvin [3s]: Our sensor! Never ill, never late, never in love. 38.6, since July.
             | Unser Sensor! Nie krank, nie zu spät, nie verliebt. 38,6, seit Juli.

corvin [4s]: The dam at night, seen from below. On top somebody small, beside a red lamp
           | Der Damm bei Nacht, von unten. Oben steht jemand Kleines neben einer roten Lampe
  .image kst_dam
  .glossary The dam = Built in 1961. Holds back the Long Water, and the question who is going to pay for it.
          | Der Damm = Erbaut 1961. Hält das Lange Wasser zurück und die Frage, wer das alles bezahlt.
corvin [3s]: The little one up there is us. We go there when we can't sleep. My father poured the left third.
           | Der Kleine da oben sind wir. Da gehen wir hin, wenn wir nicht schlafen können. Mein Vater hat das linke Drittel gegossen.

- Mara's book: 343 nights, the lake at 43.5 | Maras Buch: 343 Nächte, der See bei 43,5
  .image kst_logbook
- There's water running down it, Corvin.
| Da läuft Wasser runter, Corvin.
  corvin [3s]: It always sweats a bit before a feast. Just like us!
             | Vor einem Fest schwitzt er immer ein bisschen. Genau wie wir!
  me [3s]: The lake's full. Somebody has read it by hand, for 343 nights. Look at the last line.
         | Der See ist voll. Jemand hat ihn von Hand abgelesen, 343 Nächte lang. Schau dir die letzte Zeile an.
  - Mara's book: 343 nights, the lake at 43.5 | Maras Buch: 343 Nächte, der See bei 43,5
    .image kst_logbook

corvin [8s]: We know those sevens. Those are Mara's.
           | Diese Siebenen kennen wir. Die sind von Mara.
corvin [4s]: The last line is from today
           | Die letzte Zeile ist von heute
corvin [7s]: She's alive?
           | Sie lebt?
corvin [4s]: Sorry. We're just sitting down for a moment.
           | Entschuldige. Wir setzen uns nur kurz hin.
corvin [5s]: But why did she go? We'd found her a job in the city. I even said to her: think of your brother.
           | Aber warum ist sie denn weg? Wir hatten eine Stelle für sie, in der Stadt. Ich habe noch zu ihr gesagt: Denk an deinen Bruder.

- She took that for a threat.
| Das hat sie für eine Drohung gehalten.
- First money, then her family. Read that out loud.
| Erst Geld, dann die Familie. Lies dir das mal laut vor.

corvin [8s]: There was a flat with the job. With a room for him. It had a desk.
           | Zu der Stelle gab es eine Wohnung. Mit einem Zimmer für ihn. Da stand ein Schreibtisch drin.
corvin [5s]: I meant the room.
           | Ich habe das Zimmer gemeint.

if kst_took_offer
  corvin [5s]: About these figures, [username]. The key to your new flat is here on our desk, and so is your new phone. You were out on Monday. We're not cross!
             | Was die Zahlen angeht, [username]. Der Schlüssel zu deiner neuen Wohnung liegt hier bei uns, das neue Handy auch. Montag warst du nicht da. Wir sind nicht böse!
  corvin [4s]: But everyone who's had something from me tells me what they think I've paid for. I can't hear the difference any more. The sensor has never wanted a flat.
             | Aber wer etwas von mir bekommen hat, sagt mir, was ich seiner Meinung nach bezahlt habe. Ich höre den Unterschied nicht mehr. Der Sensor wollte nie eine Wohnung.
  - Then don't believe me. Go to the old pier and look.
  | Dann glaub mir nicht. Geh zum alten Steg und schau nach.
  - Then keep the flat.
  | Dann behalt die Wohnung.
    corvin [3s]: No, no, it's yours! There was never a condition. That's the bit nobody believes.
               | Nein, nein, das ist deine! Da war nie eine Bedingung dran. Genau das glaubt uns nie jemand.
  corvin [4s]: Give us an hour. We take this seriously.
             | Gib uns eine Stunde. Wir nehmen das ernst.
  narrator [4s]: An hour. The waterworks has a login page. The hint for the password is: the lake.
               | Eine Stunde. Das Wasserwerk hat eine Anmeldeseite. Der Hinweis zum Passwort lautet: der See.
  corvin [1h]: We've checked everything! On three screens. 38.6, 38.6, 38.6.
             | Wir haben alles geprüft! Auf drei Bildschirmen. 38,6, 38,6, 38,6.
    .game lockon_hack easy
  corvin [5s]: Tell Mara that we've kept a lantern for her. One for you, too. With your names on.
             | Sag Mara, wir haben ihr eine Laterne zurückgelegt. Dir auch. Mit euren Namen drauf.
  -> end

corvin [5s]: About these figures. You never said yes to the flat. We asked twice. Everybody says yes to the flat.
           | Was die Zahlen angeht. Du hast zu der Wohnung nie Ja gesagt. Wir haben zweimal gefragt. Zu der Wohnung sagen alle Ja.
corvin [4s]: So there's nothing you want from us. That makes it very hard not to listen.
           | Du willst also nichts von uns. Da ist es sehr schwer, nicht zuzuhören.
- Then don't listen. Go to the old pier and look.
| Dann hör nicht zu. Geh zum alten Steg und schau nach.
  .set kst_corvin_listens
- Come to the old pier. I'll hold the torch from your basket.
| Komm zum alten Steg. Ich halte die Taschenlampe aus eurem Korb.
  .set kst_corvin_listens
  corvin [3s]: That's kind. But if I'm wrong, I'd like to be wrong on my own.
             | Das ist lieb. Aber wenn ich mich irre, dann gern allein.
corvin [3s]: Give me an hour. I'll need other shoes.
           | Gib mir eine Stunde. Ich brauche andere Schuhe.
narrator [4s]: An hour. The waterworks has a login page. The hint for the password is: the lake.
             | Eine Stunde. Das Wasserwerk hat eine Anmeldeseite. Der Hinweis zum Passwort lautet: der See.
corvin [1h]: I didn't change my shoes.
           | Ich habe die Schuhe nicht gewechselt.
  .game lockon_hack easy
corvin [4s]: 43.5. I read it four times. I was hoping it was dirt.
           | 43,5. Ich habe viermal abgelesen. Ich habe gehofft, es ist Dreck.
corvin [5s]: There was an invoice. “Gauge, correction of.” We signed it.
           | Es gab eine Rechnung. „Pegel, Korrektur.“ Die haben wir unterschrieben.
corvin [4s]: I signed it.
           | Die habe ich unterschrieben.

- Then stop the water.
| Dann halt das Wasser an.
  corvin [3s]: I pressed Stop. It wants a reason. There's a list of reasons. “Wrong” isn't on it.
             | Ich habe auf Stopp gedrückt. Es will einen Grund. Es gibt eine Liste mit Gründen. „Geirrt“ ist nicht dabei.
- Then call off the feast.
| Dann sag das Fest ab.
  corvin [3s]: Who'd believe me? I've spent a year teaching this town to believe the gauge.
             | Wer soll mir das glauben? Ich habe dieser Stadt ein Jahr lang beigebracht, dem Pegel zu glauben.

corvin [4s]: There's an old sluice under the dam. A wheel. No plug, no list. The key hangs in my office, in a frame.
           | Unterm Damm gibt es eine alte Schleuse. Ein Rad. Kein Stecker, keine Liste. Der Schlüssel hängt bei mir im Büro, gerahmt.
corvin [6s]: Hung.
           | Hing.

=== kst_programme
  with bellwether
  title Lantern Night | Laternennacht
  about The programme. Please applaud where marked.
      | Das Programm. Bitte an den markierten Stellen klatschen.
  beat 1500
  music kst_ambient_0

time [early]: Saturday, 10:00 | Samstag, 10:00
  .wallpaper bellwether kst_lantern_sky
bellwether [2s early]: Good morning, flock! It's Lantern Night, and ewe're invited! All 1,204 of ewe!
                     | Guten Morgen, liebe Herde! Heute ist Laternennacht! Alle 1.204 sind herdzlich eingeladen.
if kst_corvin_listens
  bellwether [3s chronicle]: 18:00 choir. 19:30 speech by Corvin Thale, cancelled (wet shoes). 21:00 a thousand lamb-terns. 24:00 the lake reaches the brim. Please applaud.
                           | 18:00 Chor. 19:30 Rede von Corvin Thale, entfällt (nasse Schuhe). 21:00 tausend Lammpions. 24:00 der See ist randvoll. Bitte klatschen.
else
  bellwether [3s chronicle]: 18:00 choir. 19:30 speech by Corvin Thale, “We and our lake”. 21:00 a thousand lamb-terns. 24:00 the lake reaches the brim. Please applaud.
                           | 18:00 Chor. 19:30 Rede von Corvin Thale, „Wir und unser See“. 21:00 tausend Lammpions. 24:00 der See ist randvoll. Bitte klatschen.
bellwether [4s]: Lantern Night last year: a paper lantern on the water, many small ones behind it
               | Die Laternennacht im letzten Jahr: eine Papierlaterne auf dem Wasser, dahinter viele kleine
  .image kst_lanterns
bellwether [3s]: That was last year. There were still steps down to the water.
               | Das war letztes Jahr. Damals gab es noch Stufen zum Wasser hinunter.
bellwether [3s]: How it began hangs in the museum! Thirty children, one telling-off! Entry is free, and so are ewe:
               | Wie alles anfing, hängt im Museum! Dreißig Kinder, einmal Schimpfe! Der Eintritt ist frei, und hier ist die Tür:
bellwether [1s]: To the reading room | Zum Lesesaal
  .route /applets/library
bellwether [3s]: The lake turns 63 today and is still growing! Questions? I answer exactly what ewe ask!
               | Der See wird heute 63 und wächst immer noch! Fragen? Ich beantworte genau das, was man mich fragt!

- How high is the lake?
| Wie hoch steht der See?
  bellwether [3s]: 38.6 metres by gauge! There's another number, by hand. It's shy. Nobody ever asks for it.
                 | 38,6 Meter laut Pegel! Es gibt noch eine Zahl, von Hand. Die ist schüchtern. Nach der fragt nie jemand.
- Is it safe tonight?
| Ist das heute Abend sicher?
  bellwether [3s]: The waffles are safe! About the lake I only have two numbers. One by gauge, one by hand. Please pick!
                 | Die Waffeln sind sicher! Zum See habe ich nur zwei Zahlen. Eine laut Pegel, eine von Hand. Bitte wählen!
- How high is the lake, read by hand?
| Wie hoch steht der See, von Hand abgelesen?
  .if kst_decoded
  -> hand

- By hand, please.
| Von Hand, bitte.
- Which of the two is right?
| Welche von beiden stimmt?
  bellwether [4s]: Both! One is right about the gauge. The other is right about the lake.
                 | Beide! Die eine stimmt für den Pegel. Die andere stimmt für den See.

#hand
bellwether [3s]: 43.6 metres.
               | 43,6 Meter.
  .important
bellwether [4s]: Source: the lamp of the Kestrine, 03:07. By the Lamp Rules of 1904 that's the official level of this town. Nobody has ever abolished them.
               | Quelle: die Lampe der Kestrine, 03:07. Laut Lampenordnung von 1904 ist das der amtliche Stand dieser Stadt. Die hat nie jemand abgeschafft.
bellwether [3s]: Questions about it so far: 1. That was ewe!
               | Anfragen dazu bisher: 1. Das war deine!

- You've known this the whole time?
| Du hast das die ganze Zeit gewusst?
  bellwether [4s]: Yes! Every night! It was lovely to be asked.
                 | Ja! Jede Nacht! Es war sehr schön, gefragt zu werden.
- Then warn them!
| Dann warn die Leute!
  bellwether [4s]: I'd love to! I can only announce what's in the programme.
                 | Nichts lieber! Ich darf nur ansagen, was im Programm steht.

bellwether [4s]: The programme can be changed by the feast committee, back on Monday, or by the lamp. See Announcement No. 1: three long.
               | Das Programm ändern kann der Festausschuss, wieder da ab Montag, oder die Lampe. Siehe Durchsage Nr. 1: dreimal lang.
bellwether [5s]: It has never been used. There isn't a single sheep in it. I've looked.
               | Die wurde noch nie gebraucht. Es kommt kein einziges Schaf darin vor. Ich habe nachgesehen.
bellwether [3s]: Shall I keep ewe posted? By hand?
               | Soll ich dich auf dem Laufenden halten? Von Hand?

- Yes. Please.
| Ja. Bitte.
- I'm not sure I want to know.
| Ich weiß nicht, ob ich das wissen will.
  bellwether [3s]: That's what they all say! I've put ewe down as a yes.
                 | Das sagen alle! Ich habe dich mit Ja eingetragen.

bellwether [4s]: While ewe wait: tonight's loudspeakers still have to be connected! The plan is a little woolly.
               | Solange du wartest: Die Lautsprecher für heute Abend müssen noch angeschlossen werden! Der Plan ist etwas verfilzt.
bellwether [2s]: To the patch panel | Zum Steckfeld
  .route /applets/signal-flow
bellwether [10m]: 43.7! Well, wool, well.
                | 43,7! Das läuft ja wie geschoren.
bellwether [4s]: Outlook: 44.0 metres at 23:50. Fireworks at 24:00. Please don't miss either!
               | Aussichten: 44,0 Meter um 23:50. Feuerwerk um 24:00. Bitte beides nicht verpassen!

=== kst_two_ways
  with ilka
  title Two ways | Zwei Wege
  about An estimate with two items. One of them falls due tonight.
      | Ein Kostenvoranschlag mit zwei Posten. Einer wird heute fällig.
  beat 1600
  music kst_ambient_0

time: Saturday, 18:10 | Samstag, 18:10
ilka [3s]: Shop's closed. The robot is in charge.
         | Der Laden ist zu. Der Roboter hat das Kommando.
ilka [3s]: Here's your estimate. Two items.
         | Hier kommt dein Kostenvoranschlag. Zwei Posten.
ilka [4s]: One: the old sluice. We turn a wheel under the dam and the lake runs off down the old river bed. Up here they go on dancing.
         | Eins: die alte Schleuse. Wir drehen unterm Damm an einem Rad, und der See läuft durchs alte Flussbett ab. Oben tanzen sie weiter.
ilka [2s]: Price: nobody will ever know.
         | Preis: Es wird nie jemand erfahren.
ilka [4s]: Two: the lamp. Mara turns it on the town, three long, until somebody looks up.
         | Zwei: die Lampe. Mara dreht sie auf die Stadt, dreimal lang, bis jemand hochschaut.
ilka [2s]: Price: everybody will know. About the lake. About her. About my drawer.
         | Preis: Es erfahren alle. Das mit dem See. Das mit ihr. Das mit meiner Schublade.

- What does Mara want?
| Was will Mara?
  ilka [3s]: I'm asking her. From the roof, with a torch. The neighbours have turned their chairs round.
           | Ich frage sie gerade. Vom Dach, mit der Taschenlampe. Die Nachbarn haben ihre Stühle umgedreht.
- What would you do?
| Was würdest du tun?
  ilka [3s]: I'd be at the sea. I've had the map for years. I'm asking Mara. From the roof, with a torch.
           | Ich wäre am Meer. Die Karte habe ich seit Jahren. Ich frage Mara. Vom Dach, mit der Taschenlampe.

ilka [3m]: She says: five, five.
         | Sie sagt: fünf, fünf.
ilka [4s]: She's never been undecided in her life. Not even about ice cream. So it's you.
         | Sie war noch nie unentschieden. Nicht mal bei Eis. Also du.
if kst_corvin_listens
  ilka [4s]: Corvin was here with the key. He'd brought the frame, too. He didn't know where else to put it.
           | Corvin war hier, mit dem Schlüssel. Den Rahmen hatte er auch dabei. Er wusste nicht, wohin damit.
else if kst_told_tobin
  ilka [4s]: We have no key. We have a bolt cutter and Tobin. He says to tell you he has arms. Two.
           | Einen Schlüssel haben wir nicht. Wir haben einen Bolzenschneider und Tobin. Ich soll ausrichten, er hat Arme. Zwei.
else
  ilka [4s]: For the wheel I'd need Corvin's key or another pair of arms. Corvin believes his screens. Tobin has turned his phone off.
           | Fürs Rad bräuchte ich Corvins Schlüssel oder noch zwei Arme. Corvin glaubt seinen Bildschirmen. Tobin hat sein Handy aus.
  ilka [3s]: So it's more of an estimate with one item.
           | Es ist also eher ein Voranschlag mit einem Posten.

- The sluice. Let them dance.
| Die Schleuse. Lass sie tanzen.
  .if kst_corvin_listens
  .set kst_sluice
  .important
- The sluice. With both of Tobin's arms.
| Die Schleuse. Mit beiden Armen von Tobin.
  .if not kst_corvin_listens, kst_told_tobin
  .set kst_sluice
  .important
- The lamp. They have a right to know.
| Die Lampe. Sie haben ein Recht darauf.
  .set kst_lamp
  .important
- The lamp. Mara has been invisible for long enough.
| Die Lampe. Mara war lange genug unsichtbar.
  .if not kst_corvin_listens, not kst_told_tobin
  .set kst_lamp
  .important

if kst_sluice
  ilka [3s]: Then tonight never happened. Bring gloves.
           | Dann hat es heute Abend nie gegeben. Bring Handschuhe mit.
  if kst_forgave_ilka
    ilka [4s]: I'm going in first. That isn't courage. That's interest.
             | Ich gehe vor. Das ist kein Mut. Das sind Zinsen.
  else
    ilka [4s]: I'll go in behind him. If you'd rather somebody else did, say so now. No? Thank you.
             | Ich gehe hinter ihm rein. Wenn dir jemand anderes lieber ist, sag es jetzt. Nein? Danke.
else
  ilka [3s]: Then I'd better wash my hands. I'm going to be in the paper.
           | Dann wasche ich mir mal die Hände. Ich komme in die Zeitung.
  if kst_forgave_ilka
    ilka [4s]: When they ask who let him write to a drawer, I'll put my hand up. I've practised. On you.
             | Wenn sie fragen, wer ihn an eine Schublade hat schreiben lassen, melde ich mich. Geübt habe ich schon. An dir.
  else
    ilka [4s]: When they ask who let him write to a drawer, I'll put my hand up. Then you can all be angry at once. Group rate.
             | Wenn sie fragen, wer ihn an eine Schublade hat schreiben lassen, melde ich mich. Dann könnt ihr alle auf einmal sauer sein. Gruppentarif.

=== kst_wheel
  with tobin
  title The wheel | Das Rad
  about Under the dam there is a sign that was made for one person.
      | Unterm Damm hängt ein Schild, das für genau einen Menschen gemacht ist.
  beat 1700
  when kst_sluice
  music kst_ambient_0

time: Saturday, 23:17 | Samstag, 23:17
if kst_told_tobin
  tobin [3s]: we're in. it smells like the inside of a coin
            | wir sind drin. es riecht wie eine münze von innen
else
  tobin [3s]: it's me. don't say anything
            | ich bin's. sag nichts
  tobin [3s]: i read the letter. you KNEW. i'm really mad at you
            | ich hab den brief gelesen. du hast es GEWUSST. ich bin richtig sauer auf dich
  tobin [4s]: anyway i'm under the dam
            | jedenfalls bin ich unterm damm
if kst_corvin_listens
  tobin [4s]: mr thale said “we can do this” to the wheel. the wheel didn't say anything
            | herr thale hat zu dem rad gesagt „das schaffen wir“. das rad hat nichts gesagt
else
  tobin [4s]: ilka cut the chain. she said eight fifty. then she said forget it. i think she's scared
            | ilka hat die kette durchgezwickt. acht fünfzig, hat sie gesagt. dann: vergiss es. ich glaub, sie hat angst
tobin [3s]: An iron hand wheel, rusty, beside it a lantern
          | Ein eisernes Handrad, rostig, daneben eine Laterne
  .image kst_wheel
tobin [4s]: there's a sign. 61 and a round arrow. so somebody has to count
          | da hängt ein schild. 61 und ein runder pfeil. also muss wer mitzählen
tobin [4s]: i was born for this sign
          | für dieses schild bin ich geboren

- Sixty-one. Like the oars.
| Einundsechzig. Wie die Ruder.
  tobin [3s]: yeah. i noticed. i'm not thinking about it
            | ja. hab ich gemerkt. ich denk nicht dran
- Then count. I'll watch the lake.
| Dann zähl. Ich passe auf den See auf.

tobin [3s]: i can't see her lamp down here. you have to read it to me
          | ich seh ihre lampe hier unten nicht. du musst sie mir vorlesen
narrator [4s]: You're standing on the dam. Behind you the choir, in front of you a thousand lanterns on black water, a hand's width under your shoes. On the ridge the lamp says: four. Three. Nine.
             | Du stehst auf dem Damm. Hinter dir der Chor, vor dir tausend Laternen auf schwarzem Wasser, eine Handbreit unter deinen Schuhen. Auf dem Kamm sagt die Lampe: vier. Drei. Neun.

- 43.9. Turn.
| 43,9. Dreh.
- You've got plenty of time.
| Du hast massig Zeit.
  tobin [3s]: you're being nice. mara's never nice. what does SHE say
            | du bist nett. mara ist nie nett. was sagt SIE
  me [2s]: 43.9. | 43,9.

tobin [8s]: 10 | =
tobin [9s]: 25. mum thinks i'm at the waffles
          | 25. mama denkt, ich bin bei den waffeln
tobin [9s]: 40 | =
tobin [6s]: it's stuck
          | es klemmt
tobin [4s]: it's STUCK
          | es KLEMMT
  .important

- Push.
| Schieb.
  tobin [5s]: mara said that. that night
            | das hat mara auch gesagt. in der nacht
  tobin [4s]: ok | okay
- Let go and come out of there.
| Lass los und komm da raus.
  tobin [5s]: last time i let go of something it was her boat
            | das letzte, was ich losgelassen hab, war ihr boot
  tobin [4s]: no | nein

tobin [7s]: 41 | =
system [4s]: Tobin is offline | Tobin ist offline
  .dark
narrator [6s]: Under your feet something begins to hum. Out on the water the lanterns start to move, all of them, in the same direction. “Oh, look,” says somebody behind you. “How pretty.”
             | Unter deinen Füßen fängt etwas an zu summen. Draußen auf dem Wasser setzen sich die Laternen in Bewegung, alle, in dieselbe Richtung. „Ach, schau“, sagt jemand hinter dir. „Wie hübsch.“
narrator [2m]: The lamp says: four. Four. Then nothing. A nought is dark. It looks exactly like the end.
             | Die Lampe sagt: vier. Vier. Dann nichts. Eine Null ist dunkel. Sie sieht genauso aus wie das Ende.
tobin [5m]: 61 | =
  .important
tobin [4s]: was that bang us or the fireworks
          | war der knall wir oder das feuerwerk

- The fireworks. You're the humming.
| Das Feuerwerk. Du bist das Summen.
- You. All of it was you.
| Du. Das warst alles du.
  tobin [4s]: i knew it
            | wusste ich's doch

narrator [3s]: On the ridge: four. Three. Nine. People are still clapping when it says: four. Three. Eight.
             | Auf dem Kamm: vier. Drei. Neun. Die Leute klatschen noch, da sagt sie: vier. Drei. Acht.
if kst_mara_trusts
  narrator [5s]: Your phone hums, too. A message from your own number: “Pride: 10. I can't blink that. You say it.”
               | Auch dein Handy summt. Eine Nachricht von deiner eigenen Nummer: „Stolz: 10. Das kann ich nicht blinken. Sag du es.“
  - Mara says: pride, ten.
  | Mara sagt: Stolz, zehn.
    tobin [5s]: out of what
              | von wie viel
    tobin [5s]: she's never given anyone a ten. when i was born i got a six
              | sie hat noch nie wem eine zehn gegeben. zu meiner geburt hab ich eine sechs gekriegt
tobin [4s]: What a night! 1,204 guests, 0 incidents. Nothing happened. Sleep wool!
          | Was für eine Nacht! 1.204 Gäste, 0 Vorfälle. Es ist nichts passiert. Schaft gut!
  .forwarded bellwether
tobin [6s]: nothing happened
          | es ist nichts passiert
tobin [4s]: that's the best nothing i ever did
          | das ist das beste nichts, das ich je gemacht hab
  .post low_morning

=== kst_light
  with mara
  title The light | Das Licht
  about Three long. Somebody has to look up.
      | Dreimal lang. Jemand muss hochschauen.
  beat 1700
  when kst_lamp
  music kst_ambient_0

time: Saturday, 23:14 | Samstag, 23:14
mara [3s]: Lamp turned round, 300 kilos. Hesper used a word that I had to look up.
         | Lampe gedreht, 300 Kilo. Hesper hat ein Wort benutzt, das ich nachschlagen musste.
mara [4s]: Water 43.9. From up here I only see lights. You have to be my eyes. What are they doing?
         | Wasser 43,9. Von hier oben sehe ich nur Lichter. Du musst meine Augen sein. Was machen sie?

- Dancing. One of them with a waffle.
| Tanzen. Einer mit einer Waffel.
- They're happy, Mara.
| Sie sind glücklich, Mara.
  mara [4s]: That's the difficult part.
           | Das ist das Schwierige daran.

mara [3s]: Then now. Fear: 8.
         | Dann jetzt. Angst: 8.
narrator [4s]: The light falls on the feast meadow, white, three times. For three long breaths every face and every waffle is as still as in a photograph.
             | Das Licht fällt auf die Festwiese, weiß, dreimal. Drei lange Atemzüge lang ist jedes Gesicht und jede Waffel still wie auf einem Foto.
  .flicker
mara [5s]: And?
         | Und?

- They're clapping.
| Sie klatschen.
  mara [3s]: Clapping. In what unit?
           | Klatschen. In welcher Einheit?
- They think you're part of the programme.
| Sie denken, du gehörst zum Programm.
  mara [3s]: I have never belonged to a programme.
           | Ich habe noch nie zu einem Programm gehört.

mara [4s]: Again.
         | Noch mal.
narrator [6s]: Three long. By the dance floor an old man puts down his beer. At the waffles an old woman lets go of the iron. They look at each other as if somebody had called them in for supper.
             | Dreimal lang. An der Tanzfläche stellt ein alter Mann sein Bier ab. Bei den Waffeln lässt eine alte Frau das Eisen los. Sie sehen sich an, als hätte sie jemand zum Abendessen gerufen.
narrator [6s]: Then each of them takes the nearest child by the hand and starts to walk. Uphill.
             | Dann nimmt jeder von ihnen das nächste Kind an die Hand und geht los. Bergauf.
  .vibrate
mara [4s]: Announcement No. 1. Come up, all of you, at once. This announcement contains no sheep.
         | Durchsage Nr. 1. Kommt herauf, alle, sofort. Diese Durchsage enthält keine Schafe.
  .forwarded bellwether
  .important

- They're coming up, Mara. All of them.
| Sie kommen hoch, Mara. Alle.
- The choir is still singing. But it's walking.
| Der Chor singt noch. Aber er geht.

mara [6s]: The beam above the dark town, and below it people climbing the hill
         | Der Lichtstrahl über der dunklen Stadt, darunter Leute, die den Berg hinaufgehen
  .image kst_beam
mara [4s]: That's from Ilka. No text. No price, either.
         | Das ist von Ilka. Ohne Text. Auch ohne Preis.
mara [5m]: 23:46. Water 44.0 in four minutes. I need a number. How many are up?
         | 23:46. Wasser in vier Minuten 44,0. Ich brauche eine Zahl. Wie viele sind oben?
narrator [4s]: At the top of the path Tobin is counting them in. Beside him Sergeant Brandt holds the gate open and says good evening to everybody.
             | Oben am Weg steht Tobin und zählt. Neben ihm hält Sergeant Brandt das Tor auf und sagt zu jedem Guten Abend.

- 1,203. There should be 1,204.
| 1.203. Es müssten 1.204 sein.
- Nearly everybody.
| Fast alle.
  mara [4s]: Nearly isn't a number.
           | Fast ist keine Zahl.
  me [3s]: 1,203. Of 1,204. | 1.203. Von 1.204.

mara [3s]: Hesper has put her coat on.
         | Hesper hat ihren Mantel angezogen.
  .important
mara [4s]: She says that somebody always goes back. She's at the door. What do I do?
         | Sie sagt, einer geht immer zurück. Sie steht an der Tür. Was mache ich?

- Don't let her out. I think Tobin has forgotten somebody.
| Lass sie nicht raus. Ich glaube, Tobin hat jemanden vergessen.
- She's staying there. I'll go.
| Sie bleibt da. Ich gehe.
  mara [4s]: No. Nobody goes back for one. Not again. Make him count again.
           | Nein. Niemand geht für einen zurück. Nicht noch mal. Er soll neu zählen.

narrator [4s]: Tobin counts again, with his finger, person by person. 1,203. Then the finger stops in the air, turns round and points at his own chest. “Oh,” says Tobin.
             | Tobin zählt noch mal, mit dem Finger, Kopf für Kopf. 1.203. Dann bleibt der Finger in der Luft stehen, dreht sich um und zeigt auf seine eigene Brust. „Oh“, sagt Tobin.
- 1,204. He'd forgotten himself.
| 1.204. Er hatte sich selbst vergessen.
mara [5s]: She's taking her coat off. She's putting the kettle on.
         | Sie zieht den Mantel aus. Sie setzt Wasser auf.
mara [10s]: 44.0 | 44,0
  .fade
narrator [8s]: There's no bang. There's a gurgle, deep down, as in a bath. Then the feast meadow sinks away, quite slowly, with the stage and the waffle irons and six hundred folding chairs. Nobody is sitting on them.
             | Es knallt nicht. Es gluckst, tief unten, wie in einer Badewanne. Dann sackt die Festwiese weg, ganz langsam, mit der Bühne und den Waffeleisen und sechshundert Klappstühlen. Auf keinem sitzt jemand.
narrator [8s]: This time nobody claps. One after the other they turn round and look up at the lamp.
             | Diesmal klatscht niemand. Einer nach dem anderen dreht sich um und sieht zur Lampe hinauf.
mara [5s]: Is anybody missing?
         | Fehlt jemand?

- Nobody. Only you.
| Niemand. Nur du.
- They can see you now. You'll have to come down.
| Sie sehen dich jetzt. Du musst runterkommen.

if kst_mara_trusts
  mara [9s]: I'm afraid that he's better off without me. 10. I'm not deleting that.
           | Ich habe Angst, dass es ihm ohne mich besser geht. 10. Das lösche ich jetzt nicht.
else
  #afraid
  mara [9s]: I'm afraid that he's better off without me
           | Ich habe Angst, dass es ihm ohne mich besser geht
  system [4s]: Mara has deleted a message
             | Mara hat eine Nachricht gelöscht
    .hide afraid
narrator [2m]: It's long past midnight when Sergeant Brandt lets the first two back down to the water. On the old pier somebody holds up a lantern. Behind him stands his mother, with a firm grip on his hood.
             | Es ist weit nach Mitternacht, als Sergeant Brandt die ersten zwei wieder ans Wasser lässt. Auf dem alten Steg hält jemand eine Laterne hoch. Hinter ihm steht seine Mutter und hat ihn fest an der Kapuze.
- Tobin says he pushed you out. Now he'd like to pull.
| Tobin sagt, er hat dich rausgeschoben. Jetzt würde er gern ziehen.
- He's holding the lantern again. He says he can do this all night.
| Er hält wieder die Laterne. Er sagt, er kann das die ganze Nacht.
mara [8s]: Tell him I'm bringing the rope.
         | Sag ihm, ich bringe das Seil mit.
  .post on_the_hill

=== kst_morning
  with tobin
  title Good morning, Mara | Guten Morgen, Mara
  about A message that somebody is meant to read.
      | Eine Nachricht, die jemand lesen soll.
  beat 1800
  music kst_ambient_0

time: Sunday, 08:12 | Sonntag, 08:12
tobin [2s]: good morning mara
          | guten morgen mara
tobin [3s]: it's sunday. there's the soup you hate
          | ist sonntag. es gibt die suppe, die du hasst
tobin [2s]: i didn't eat yours
          | deine hab ich nicht gegessen
tobin [4s]: that's 1 by the way
          | das ist übrigens die 1

- Good morning. It's only me.
| Guten Morgen. Ich bin's nur.
  tobin [4s]: i know. two cards, one gets it. ilka explained it to me with spoons
            | weiß ich. zwei karten, eine kriegt's. ilka hat's mir mit löffeln erklärt
- Isn't she in the next room?
| Ist sie nicht nebenan?
  tobin [4s]: yeah. but it's two cards and only one gets it. ilka explained it to me with spoons
            | doch. aber es sind zwei karten und nur eine kriegt's. ilka hat's mir mit löffeln erklärt

tobin [3s]: she's asleep. her phone's on her tummy. i'm going to send it till it lands there
          | sie schläft. ihr handy liegt auf ihrem bauch. ich schick das jetzt so lange, bis es da landet
tobin [4s]: mum's lying on the carpet next to her bed. she says she's testing the carpet
          | mama liegt auf dem teppich neben ihrem bett. sie sagt, sie testet den teppich
if kst_lamp
  tobin [4s]: there are 31 cakes outside our door. from people who always said she was in the lake
            | vor unserer tür stehen 31 kuchen. von leuten, die immer gesagt haben, sie liegt im see
else
  tobin [4s]: nobody saw her come. only the baker. he said morning mara. then he dropped forty rolls
            | keiner hat sie kommen sehen. nur der bäcker. der hat gesagt: morgen, mara. und dann vierzig brötchen fallen lassen
  tobin [4s]: she threw me the rope. she said pull
            | sie hat mir das seil zugeworfen. sie hat gesagt: zieh

tobin [4s]: Two people and a bicycle on the pier at sunrise, beside them a thermos
          | Zwei Leute und ein Fahrrad auf dem Steg, die Sonne geht auf, daneben eine Thermoskanne
  .image kst_pier_morning
if kst_told_tobin
  tobin [3s]: that's us at six. you took it. you can tell by the thumb
            | das sind wir um sechs. das hast du gemacht. sieht man am daumen
else
  tobin [3s]: that's us at six. ilka took it. you were asleep. i let you. i was still a bit mad
            | das sind wir um sechs. das hat ilka gemacht. du hast geschlafen. ich hab dich gelassen. ich war noch ein bisschen sauer
  tobin [4s]: it's going down. like the lake
            | es wird weniger. wie der see
tobin [4s]: she's still taller. it's the first thing she measured
          | sie ist immer noch größer. das hat sie als erstes gemessen
if kst_told_brandt
  tobin [4s]: the thermos is sergeant brandt's. he put it down, said good morning and left. full stop
            | die thermoskanne ist von sergeant brandt. er hat sie hingestellt, guten morgen gesagt und ist gegangen. punkt
else
  tobin [4s]: the thermos is from lost property. ilka says nobody's missing it
            | die thermoskanne ist aus dem fundbüro. ilka sagt, die vermisst keiner
if kst_corvin_listens
  tobin [4s]: mr thale's just outside the picture. he's standing in the lake with a ruler. he says “i” now
            | herr thale steht gleich neben dem bild. im see, mit einem zollstock. er sagt jetzt „ich“
else if kst_sluice
  tobin [4s]: mr thale was on the radio. he said the gauge has proved itself. ilka threw a toaster
            | herr thale war im radio. er hat gesagt, der pegel hat sich bewährt. ilka hat einen toaster geworfen
else
  tobin [4s]: mr thale sat next to me on the hill half the night. he asked how you read a lake by hand
            | herr thale saß die halbe nacht neben mir auf dem berg. er hat gefragt, wie man einen see von hand abliest

- You two look frozen.
| Ihr seht ganz durchgefroren aus.
  tobin [3s]: you're not looking at the BIKE
            | du guckst gar nicht aufs FAHRRAD
- Whose bike is that?
| Wem gehört das Fahrrad?
  tobin [3s]: MINE | MEINS
tobin [4s]: ilka built it. she says it's eleven months of phone bills plus interest. it has a bell from a fire engine
          | hat ilka gebaut. sie sagt, das sind elf monate handyrechnung plus zinsen. die klingel ist von der feuerwehr
if kst_lied
  tobin [5s]: you know that first night when you said goodnight and weren't her
            | weißt du noch, die erste nacht, wo du gute nacht gesagt hast und gar nicht sie warst
  tobin [4s]: that was nine seconds. i was so happy. i wanted to say that
            | das waren neun sekunden. ich war so froh. wollte ich mal sagen
  tobin [4s]: don't ever do it again
            | mach das nie wieder
else
  tobin [5s]: you know that first night when you said you weren't her. i hated you for a whole minute
            | weißt du noch, die erste nacht, wo du gesagt hast, du bist nicht sie. ich hab dich eine ganze minute gehasst
  tobin [4s]: then i thought ok, at least this one's real
            | dann hab ich gedacht, okay, wenigstens ist das echt

tobin [4s]: ok. again. good morning mara
          | okay. noch mal. guten morgen mara
- Still me.
| Immer noch ich.
- I could just switch my phone off.
| Ich könnte einfach mein Handy ausmachen.
  tobin [3s]: that's cheating
            | das ist geschummelt
tobin [3s]: i've got time | ich hab zeit
#porch
tobin [3s]: the lake put a lot of stuff on the shore. ilka's laid it all out on our porch. you look through it, i'm sending
          | der see hat lauter sachen ans ufer gelegt. ilka hat alles auf unserer veranda ausgebreitet. guck du das durch, ich schick
tobin [1h]: good morning mara (19)
          | guten morgen mara (19)
  .game hidden_object porch_morning
system [10s]: No service | Kein Netz
  .flicker
narrator [6s]: You look at the two words at the top of your screen. You have never been so glad of them.
             | Du siehst die zwei Wörter oben im Display an. So gefreut hast du dich über sie noch nie.
tobin [12s]: she READ it
           | sie hat's GELESEN
  .important
tobin [4s]: Good morning. Which soup?
          | Guten Morgen. Welche Suppe?
  .forwarded mara
tobin [4s]: i told her which. she wrote: 3. rising
          | ich hab gesagt, welche. sie hat geschrieben: 3. steigend

tobin [5s]: her year's still 20 days short. we're going out together now. i push AND i get in
          | ihrem jahr fehlen noch 20 tage. wir fahren jetzt zusammen raus. ich schieb UND ich steig ein
tobin [6s]: she's cut her card in half now. with mum's scissors. so it's only yours
          | sie hat ihre karte jetzt durchgeschnitten. mit mamas schere. jetzt ist es nur noch deine
tobin [4s]: i'm going to keep paying for it. nobody else can have it
          | ich zahl die weiter. die kann sonst keiner haben
  .post good_morning
- Then who are you going to say goodnight to?
| Und wem sagst du jetzt Gute Nacht?
  tobin [3s]: mara. through the wall. she bangs back
            | mara. durch die wand. sie klopft zurück
- Will you still write to me?
| Schreibst du mir trotzdem noch?
  tobin [3s]: 22:41. it's in my thumbs
            | um 22:41. das ist in den daumen drin
if kst_nameless
  tobin [7s]: good morning wrong number
            | guten morgen falsche nummer
else
  tobin [7s]: good morning [username]
            | guten morgen [username]

=== kst_population
  with bellwether
  title Population | Einwohner
  about Good news from the register office.
      | Gute Nachrichten vom Einwohnermeldeamt.
  beat 1900
  music kst_ambient_0

time: Thursday, 19:00 | Donnerstag, 19:00
bellwether [3s]: Good evening, flock! The Long Water stands at 17.2 metres. By hand! It tickles.
               | Guten Abend, liebe Herde! Das Lange Wasser steht bei 17,2 Metern. Von Hand! Es kitzelt.
if kst_sluice
  bellwether [4s]: Where the rest has gone, nobody knows. Thank ewe for not asking.
                 | Wo der Rest geblieben ist, weiß niemand. Danke, dass niemand fragt.
else
  bellwether [4s]: The rest is on its way to the sea. We wish it a nice trip.
                 | Der Rest ist unterwegs ans Meer. Wir wünschen gute Reise.
bellwether [4s]: Bus 412 goes to the sea again! Sold so far: three returns and one bicycle.
               | Der Bus 412 fährt wieder ans Meer! Schon verkauft: dreimal hin und zurück und einmal Fahrrad.
bellwether [4s]: The lake, fallen low. Roofs and a chapel stand out of it, and one window is lit
               | Der See, tief gefallen. Dächer und eine Kapelle ragen heraus, und ein Fenster ist hell
  .image kst_roofs
bellwether [4s]: And now, the population! Larkmoor Hills: 1,205. Welcome back, Mara Vane!
               | Und nun zu den Einwohnern! Larkmoor Hills: 1.205. Willkommen zurück, Mara Vane!
bellwether [4s]: Low Larkmoor: 1.
               | Low Larkmoor: 1.
  .important

- One? Nobody lives there.
| Einer? Da wohnt doch niemand.
  bellwether [3s]: That was right until Sunday.
                 | Das war bis Sonntag richtig.
- Is that a joke with a sheep in it?
| Ist das ein Witz mit Schaf?
  bellwether [3s]: No. I've looked for one.
                 | Nein. Ich habe eins gesucht.

bellwether [4s chronicle]: New resident. Moved in: 5 October 1961. Registered: today. We apologise for the delay.
                         | Neuer Einwohner. Eingezogen: 5. Oktober 1961. Angemeldet: heute. Wir bitten um Entschuldigung für die Verzögerung.
narrator [5s]: You run down to the old pier. Out there, beside the chapel, a lamp is burning. It blinks. You count along, you can't help it any more. Seven.
             | Du rennst hinunter zum alten Steg. Da draußen, neben der Kapelle, brennt eine Lampe. Sie blinkt. Du zählst mit, du kannst nicht mehr anders. Sieben.
if kst_mara_trusts
  narrator [5s]: You think of the dot on Hesper's last page.
               | Du denkst an den Punkt auf Hespers letzter Seite.
narrator [4s]: A message from Tobin slides across the screen: “7. yesterday it was 8. what happens at 0”
             | Eine Nachricht von Tobin schiebt sich ins Bild: „7. gestern war's 8. was passiert bei 0“

- What happens at zero?
| Was passiert bei null?
- Who is that, Bellwether?
| Wer ist das, Bellwether?

bellwether [5m]: That is the right question.
               | Das ist die richtige Frage.
bellwether [5s]: I don't know. I have never written that before.
               | Ich weiß es nicht. Das habe ich noch nie geschrieben.
bellwether [4s]: But he has left a telephone number. For the neighbours.
               | Aber er hat eine Telefonnummer hinterlassen. Für die Nachbarn.
narrator [6s]: You read it. Then you take Ilka's receipt out of your coat pocket and follow with your finger, digit by digit, to the last one.
             | Du liest sie. Dann ziehst du Ilkas Kassenzettel aus der Jackentasche und fährst mit dem Finger mit, Ziffer für Ziffer, bis zur letzten.
narrator [5s]: It is your number.
             | Es ist deine Nummer.
system [8s]: No service | Kein Netz
  .flicker
ownnumber [12s]: Is the tea still warm?
               | Ist der Tee noch warm?
  .important
