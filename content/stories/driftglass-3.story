// Driftglass, episode three: The Glass House.
series drfgl 3

=== glz3_round
  with sol
  title Tuesday | Dienstag
  about Sol is doing her round. All of it, this time.
      | Sol macht ihre Runde. Diesmal ganz.
  start
  next glz3_house
  recap if glz3_rang: Sol rang the bell herself. | Sol hat selbst geklingelt.
  recap if not glz3_rang: You rang the bell for Sol. | Du hast für Sol geklingelt.

time [early]: Tuesday, 05:00 | Dienstag, 05:00
  .wallpaper sol glz_street
sol [early]: I'm sitting in the boat.
           | Ich sitze im Boot.
sol [2s early]: I've been sitting in the boat since three.
              | Ich sitze seit drei im Boot.

- I'm on my way.
| Ich komme.
  if glz2_tuesday
    #comes1
    sol [4s]: Tuesday kept still when I got in. You two must have made friends.
            | Der Dienstag hat stillgehalten, als ich eingestiegen bin. Ihr habt euch wohl angefreundet.
  else
    #comes2
    sol [4s]: Tuesday came to fetch me. It seems to do that now.
            | Der Dienstag hat mich abgeholt. Das macht er jetzt wohl.
- Have you got the letter?
| Hast du den Brief?
  sol [4s]: I've had it for nineteen years. I'm not going to forget it today.
          | Den hab ich seit neunzehn Jahren. Den vergesse ich doch heute nicht.
  if glz2_tuesday
    #letter1
    sol [4s]: Tuesday kept still when I got in. You two must have made friends.
            | Der Dienstag hat stillgehalten, als ich eingestiegen bin. Ihr habt euch wohl angefreundet.
  else
    #letter2
    sol [4s]: Tuesday came to fetch me. It seems to do that now.
            | Der Dienstag hat mich abgeholt. Das macht er jetzt wohl.

#can
sol [4s]: Mind the can. That's oil.
        | Pass auf den Kanister auf. Da ist Öl drin.
sol [4s]: Left at the baker's, then straight on across the school.
        | Am Bäcker links, dann geradeaus über die Schule.
narrator [6s]: She rows as she used to walk, with her head down and fast. Below you the letter boxes go by. She nods to every one.
             | Sie rudert, wie sie früher gegangen ist, mit gesenktem Kopf und schnell. Unter euch ziehen die Briefkästen vorbei. Sie nickt jedem zu.
narrator [6s]: At the corner of Orchard Lane the oars stop.
             | An der Ecke zur Obstgasse bleiben die Ruder stehen.
sol [7s]: Here.
        | Hier.
  .important

- There's no water coming. Only light.
| Da kommt kein Wasser. Nur Licht.
  sol [7s]: The kitchen's lit up.
          | In der Küche brennt Licht.
- We can wait for a bit.
| Wir können kurz warten.
  sol [7s]: I've waited for a bit.
          | Ich hab schon kurz gewartet.

narrator [5s]: She rows. Round the corner.
             | Sie rudert. Um die Ecke.
sol [4s]: A greenhouse on a tiny island, brightly lit, full of plants. Beside the door hangs a bell
        | Ein Gewächshaus auf einer winzigen Insel, hell erleuchtet, voller Pflanzen. Neben der Tür hängt eine Glocke
  .image glz_house
sol [3s]: I'm taking a picture. So that I'll believe it tonight.
        | Ich mache ein Foto. Damit ich es heute Abend noch glaube.
sol [4s]: I have delivered forty thousand letters. I have never waited until somebody opened.
        | Ich habe vierzigtausend Briefe zugestellt. Ich habe nie gewartet, bis jemand aufmacht.

- Ring, Sol.
| Klingel, Sol.
  .set glz3_rang
  narrator [7s]: She puts her cap straight. She puts it crooked again. She rings.
               | Sie setzt die Mütze gerade. Sie setzt sie wieder schief. Sie klingelt.
- I'll ring. You just stay where you are.
| Ich klingle. Du bleibst einfach stehen.
  sol [4s]: That's the hard part.
          | Das ist der schwere Teil.
  narrator [6s]: You ring. She stays where she is.
               | Du klingelst. Sie bleibt stehen.

narrator [6s]: Inside, somebody stops singing. It was rather out of tune.
             | Drinnen hört jemand auf zu singen. Es war ziemlich falsch.

=== glz3_house
  with linden
  title Post | =
  about The tide on this island comes in before it goes out. That is useful for letters.
      | An dieser Insel kommt die Flut, bevor sie geht. Für Briefe ist das praktisch.
  next glz3_beach
  recap if glz3_bell: You wrote the letter yourself. Three: ring the bell. | Du hast den Brief selbst geschrieben. Drittens: klingeln.
  recap if glz3_cake: You wrote the letter yourself. Three: bring cake. | Du hast den Brief selbst geschrieben. Drittens: Kuchen mitbringen.
  recap if glz3_right: You wrote the letter yourself. Three: it will be all right. | Du hast den Brief selbst geschrieben. Drittens: Es wird gut.

time [early]: 06:25 | =
  .wallpaper linden shb_moss_ferns
linden [2s early]: I'm writing to you from behind the beans. The two of us are being very shy in here.
                 | Ich schreibe Ihnen aus den Bohnen. Wir sind hier drin gerade beide sehr schüchtern.

if glz2_kept
  linden [4s]: You kept your word. She says it was the tomatoes.
             | Sie haben Wort gehalten. Sie sagt, es waren die Tomaten.
else
  linden [4s]: You told her. Thank you for not listening to me.
             | Sie haben es ihr gesagt. Danke, dass Sie nicht auf mich gehört haben.

- What is she doing?
| Was macht sie?
  linden [4s]: She is reading me the letter. She says she has to, the ink has faded. She doesn't look at it once.
             | Sie liest mir den Brief vor. Das muss sie, sagt sie, die Tinte ist verblasst. Sie sieht kein einziges Mal drauf.
- Shall I come back later?
| Soll ich später wiederkommen?
  linden [4s]: Please stay. If you leave, we shall have to talk about the weather.
             | Bitte bleiben Sie. Wenn Sie gehen, müssen wir übers Wetter reden.

if glz1_glass
  linden [5s]: Do mind the draught. One pane has been missing since the flood. It was a small green one.
             | Vorsicht, es zieht. Seit der Flut fehlt eine Scheibe. Eine kleine grüne.
  narrator [6s]: You reach into your left pocket. Wick's glass fits into the gap as if the sea had taken measurements.
               | Du greifst in die linke Tasche. Wicks Glas passt in die Lücke, als hätte das Meer vorher Maß genommen.
else
  linden [5s]: Do mind the draught. One pane has been missing since the flood. I expect that it's still on its way.
             | Vorsicht, es zieht. Seit der Flut fehlt eine Scheibe. Ich nehme an, sie ist noch unterwegs.

linden [5s]: And now somebody has to see to it that you came.
           | Und jetzt muss noch jemand dafür sorgen, dass Sie gekommen sind.

- But I'm here.
| Ich bin doch hier.
  linden [5s]: Yes. Because of a letter, says Sol. Have you written it yet?
             | Ja. Wegen eines Briefs, sagt Sol. Haben Sie ihn schon geschrieben?
- The letter with my handwriting.
| Der Brief mit meiner Handschrift.
  linden [5s]: There's paper behind the courgettes.
             | Papier liegt hinter den Zucchini.

linden [5s]: On this island the tide comes in before it goes out. I throw something into the sea, and often it arrived yesterday. I stopped thinking about it. It made the tomatoes nervous.
           | An dieser Insel kommt die Flut, bevor sie geht. Ich werfe etwas ins Meer, und oft ist es gestern angekommen. Ich denke nicht mehr darüber nach. Es macht die Tomaten nervös.
narrator [7s]: You take a sheet. You know it by heart. “One. The lamp is real. Two. Take the boat that is said to bring bad luck.”
             | Du nimmst ein Blatt. Du kennst es auswendig. „Erstens. Die Lampe gibt es wirklich. Zweitens. Nimm das Boot, das angeblich Unglück bringt.“
narrator [5s]: “Three.”
             | „Drittens.“
  .important

- “Three. Ring the bell.”
| „Drittens. Klingel.“
  .set glz3_bell
- “Three. Bring cake. Here they haven't had any for nineteen years.”
| „Drittens. Bring Kuchen mit. Hier gab es seit neunzehn Jahren keinen.“
  .set glz3_cake
- “Three. It will be all right.”
| „Drittens. Es wird gut.“
  .set glz3_right

narrator [7s]: You give it the date that it has always had. Then you take the old letter out of your jacket. The last line has dried. It says exactly that.
             | Du gibst ihm das Datum, das er schon immer hatte. Dann holst du den alten Brief aus der Jacke. Die letzte Zeile ist getrocknet. Da steht genau das.
linden [6s]: Push the cork in firmly. On the first attempt some water always gets in.
           | Drücken Sie den Korken fest rein. Beim ersten Mal kommt immer etwas Wasser hinein.

=== glz3_beach
  with wick
  title The last fact | Der letzte Fakt
  about The old world is complete. Almost.
      | Die alte Welt ist vollständig. Fast.
  next end

time [early]: 21:00 | =
  .wallpaper wick glz_street
wick [early]: Fact. Out there are two lights now. One of them is singing.
            | Fakt. Da draußen sind jetzt zwei Lichter. Eins davon singt.
wick [2s early]: Fact. In the old world the post came every day.
               | Fakt. In der alten Welt kam jeden Tag die Post.

- True.
| Stimmt.
  wick [4s]: Then it's complete. I've got the whole old world.
           | Dann ist sie voll. Ich hab die ganze alte Welt.
- It's starting to, again.
| Sie fängt gerade wieder damit an.
  wick [4s]: Then it isn't old. I have to cross it out.
           | Dann ist das ja gar nicht alt. Das muss ich durchstreichen.

if glz3_cake
  wick [5s]: Mrs Lund has baked. Plum cake, four trays. Nobody told her to. She says there was a letter.
           | Frau Lund hat gebacken. Pflaumenkuchen, vier Bleche. Keiner hat's ihr gesagt. Sie sagt, da war ein Brief.
wick [5s]: A bottle has come. It has got a name on it. So it isn't mine.
         | Es ist eine Flasche gekommen. Da steht ein Name drauf. Also gehört sie nicht mir.

- What name?
| Welcher Name?
- Read it out to me.
| Lies mal vor.

wick [7s]: Wick.
         | =
wick [5s]: And a date. But it's wrong. It's in nineteen years.
         | Und ein Datum. Aber das ist falsch. Das ist in neunzehn Jahren.
  .important

- Are you going to open it?
| Machst du sie auf?
  wick [6s]: Fact. A letter has a right to its day.
           | Fakt. Ein Brief hat ein Recht auf seinen Tag.
- Then you'll be thirty.
| Dann bist du dreißig.
  wick [6s]: I'll sit down next to it.
           | Ich setz mich daneben.

narrator [6s]: Through the green glass one can see that it is a very long letter. And that somebody has drawn a traffic light at the bottom. It is on green.
             | Durch das grüne Glas sieht man, dass es ein sehr langer Brief ist. Und dass unten jemand eine Ampel hingemalt hat. Sie steht auf Grün.
