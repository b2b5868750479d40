// Murmurwell: ten days in the Office of Wishes.
feed shb

=== shb_form
  with ottilie
  title Form W-1 | Formblatt W-1
  about First day at the Office of Wishes. Three stamps, three wishes, no training.
      | Erster Tag im Wunschamt. Drei Stempel, drei Wünsche, keine Ausbildung.
  beat 100

time [early]: Monday, 08:00 | Montag, 08:00
  .wallpaper ottilie shb_moss_stones
ottilie [early chronicle]: Memo 1. To: the summer help. Re: welcome. Welcome. O. Plum, Office of Wishes
                         | Aktennotiz 1. An: die Ferienkraft. Betreff: Willkommen. Willkommen. O. Plum, Wunschamt
ottilie [3s early]: That was for the file. This is for you: I am so very glad. Your chair has been ready since 1998.
                  | Das war für die Akte. Und das ist für Sie: Ich freue mich sehr. Ihr Stuhl steht seit 1998 bereit.

- What happened in 1998?
| Was war 1998?
  ottilie [6s]: A chair was delivered.
              | Da wurde ein Stuhl geliefert.
- I've never worked in an office.
| Ich habe noch nie in einem Amt gearbeitet.
  ottilie [4s]: Nor have I. Only ever in this one.
              | Ich auch nicht. Immer nur in diesem.

ottilie [3s]: A tiny office with shelves up to the ceiling and a green lamp
            | Ein winziges Amt mit Regalen bis zur Decke und einer grünen Lampe
  .image shb_office
  .glossary Office of Wishes = Founded in 1724, two days after the well first answered.
          | Wunschamt = Gegründet 1724, zwei Tage nachdem der Brunnen zum ersten Mal geantwortet hatte.
ottilie [4s]: It is quite simple. People throw their wishes into the well, we sort them, and the well answers. Within three working days.
            | Es ist ganz einfach. Die Leute werfen ihre Wünsche in den Brunnen, wir sortieren sie, und der Brunnen antwortet. Binnen drei Werktagen.
ottilie [4s]: There are three stamps. GRANT. FILE. RETURN TO SENDER. One holds them straight, and then: thock.
            | Es gibt drei Stempel. GEWÄHREN. ABLEGEN. ZURÜCK AN ABSENDER. Man hält sie gerade, und dann: tock.
ottilie [2s]: (Forgive me. I do so love that.)
            | (Verzeihung. Das mag ich so gern.)

- Thock.
| Tock.
  ottilie [4s]: You have the wrist for it.
              | Sie haben das Handgelenk dafür.
- And if I take the wrong one?
| Und wenn ich den falschen nehme?
  ottilie [4s]: Then somebody gets a camel. It was a very nice camel.
              | Dann bekommt jemand ein Kamel. Es war ein sehr nettes Kamel.

ottilie [5s]: Then there is § 4, music. The office has a gramophone and two records. One of them is on duty. Both would be a festival.
            | Dann wäre da noch § 4, Musik. Das Amt hat ein Grammophon und zwei Platten. Eine hat Dienst. Beide wären ein Fest.

- The Plumb Line | =
  .song shb_song1 Low Bucket | Eimer unten
  .channel songchoice_shb_1
  ottilie [4s]: It is the one that drips. (Good. I was afraid you would want to whistle.)
              | Das ist die, die tropft. (Gut. Ich hatte Angst, Sie würden pfeifen wollen.)
- Murmur & Daughters | =
  .song shb_song2 Brass Band at the Bottom | Blaskapelle am Grund
  .channel songchoice_shb_1
  ottilie [4s]: Recorded down there in 1931. (They got out again. Most of them wanted to.)
              | Aufgenommen dort unten, 1931. (Sie kamen wieder herauf. Die meisten wollten es.)

ottilie [3s]: A folded wish on a string above the well, lit by a candle
            | Ein gefalteter Wunsch an einer Schnur über dem Brunnen, daneben eine Kerze
  .image shb_wish
ottilie [4s]: Wish one. Mr Tuck, the postman: “No more rain on Thursdays.”
            | Wunsch eins. Herr Tuck, der Briefträger: „Donnerstags kein Regen mehr.“

- Grant.
| Gewähren.
  ottilie [4s]: Thock. Then the frogs will complain. They always use the long form.
              | Tock. Dann beschweren sich die Frösche. Die nehmen immer das lange Formular.
- File.
| Ablegen.
  ottilie [4s]: Thock. Next to Mrs Loam, who wishes for rain on Thursdays. The two have been lying there for years. I think they are fond of each other.
              | Tock. Neben Frau Loam, die sich donnerstags Regen wünscht. Die beiden liegen da seit Jahren. Ich glaube, sie mögen sich.
- Return to sender.
| Zurück an Absender.
  ottilie [4s]: Thock. He will have to deliver it to himself. He always rings first.
              | Tock. Dann muss er ihn sich selbst zustellen. Er klingelt immer vorher.

ottilie [4s]: Wish two. No name, violet ink: “That somebody notices my new hat.”
            | Wunsch zwei. Kein Name, violette Tinte: „Dass jemand meinen neuen Hut bemerkt.“

- Grant. The well should manage a hat.
| Gewähren. Einen Hut wird der Brunnen ja schaffen.
  ottilie [5s]: The well does the large ones. Hats we do on foot.
              | Der Brunnen macht die großen. Hüte machen wir zu Fuß.
- Return to sender. A hat isn't a wish.
| Zurück an Absender. Ein Hut ist kein Wunsch.
  ottilie [6s]: No. “Somebody” is the wish. Those we do on foot.
              | Nein. Der Wunsch heißt „jemand“. Die machen wir zu Fuß.

ottilie [3s]: Once across the market, please. And look up.
            | Bitte einmal über den Markt. Und schauen Sie hoch.
narrator [6s]: Between the cabbages stands an old lady under a hat. It has a brim, a bow and what may be a small harbour. She is looking very hard at nobody.
             | Zwischen den Kohlköpfen steht eine alte Dame unter einem Hut. Er hat eine Krempe, eine Schleife und vermutlich einen kleinen Hafen. Sie sieht mit aller Kraft niemanden an.

- Found it. I said: “What a hat!”
| Gefunden. Ich habe gesagt: „Was für ein Hut!“
- Found it. I raised a hat that I haven't got.
| Gefunden. Ich habe einen Hut gezogen, den ich nicht habe.

ottilie [8s]: It has just gone past my window. Twice. The second time more slowly.
             | Er ist eben an meinem Fenster vorbeigekommen. Zweimal. Beim zweiten Mal langsamer.
ottilie [2s]: Thock.
            | Tock.
ottilie [5s]: Wish three. Mrs Amsel, violet ink: “That everybody leaves me alone.”
            | Wunsch drei. Frau Amsel, violette Tinte: „Dass mich alle in Ruhe lassen.“
ottilie [4s]: She hands that in every Monday. Then she stays for three cups of tea.
            | Den gibt sie jeden Montag ab. Danach bleibt sie auf drei Tassen Tee.

- Grant. She has waited long enough.
| Gewähren. Sie hat lange genug gewartet.
  ottilie [6s]: Thock. That was correct.
              | Tock. Das war korrekt.
  ottilie [6s]: (It sounded different.)
              | (Es klang nur anders.)
- File. With all her others.
| Ablegen. Zu ihren anderen.
  ottilie [5s]: Thock. That makes 572. She numbers them herself, so that we don't lose one.
              | Tock. Das ist die Nummer 572. Sie nummeriert sie selbst, damit uns keiner verloren geht.
- Return to sender. I'll take it round to her. And ask about the hat.
| Zurück an Absender. Ich bringe ihn hin. Und frage nach dem Hut.
  .set shb_kind
  ottilie [7s]: You looked at the ink.
               | Sie haben auf die Tinte geachtet.
  ottilie [5s]: There is no stamp for that. I shall have one made.
              | Dafür gibt es keinen Stempel. Ich lasse einen machen.

ottilie [5s]: At twenty to five the well delivers. Please don't stand in front of it.
            | Um zwanzig vor fünf liefert der Brunnen. Bitte nicht davorstehen.
time [15s]: 16:40 | =
ottilie [3s]: A delivery from the well. One hobby horse, red, for Mr Tuck. He wished for it when he was six.
            | Eine Lieferung vom Brunnen. Ein Steckenpferd, rot, für Herrn Tuck. Er hat es sich mit sechs gewünscht.

- How old is he now?
| Wie alt ist er jetzt?
  ottilie [4s]: Sixty. He has already ridden off.
              | Sechzig. Er ist schon losgeritten.
- Didn't you say three working days?
| Hieß es nicht drei Werktage?
  ottilie [4s]: Yes. He is sixty now, and has already ridden off.
              | Ja. Er ist jetzt sechzig und schon losgeritten.

ottilie [5s]: It came on time, by the way. Nobody has ever asked the well how long its day is.
            | Es kam übrigens pünktlich. Den Brunnen hat nur nie jemand gefragt, wie lang sein Tag ist.
ottilie [6s]: And so that it doesn't startle you: on Wednesdays I ask whether there is anything for me. You look into the basket and say: “Not today.”
            | Und damit Sie nicht erschrecken: Mittwochs frage ich, ob etwas für mich dabei ist. Sie schauen in den Korb und sagen: „Heute nicht.“

- What if there is something?
| Und wenn etwas dabei ist?
  ottilie [6s]: There never has been.
              | Es war noch nie etwas dabei.
- “Not today.”
| „Heute nicht.“
  ottilie [6s]: Thank you. Exactly in that tone.
              | Danke. Genau in dem Ton.

ottilie [7s chronicle]: Memo 2. Re: your telephone number. The well has asked me for it. It has never asked me for anything. I hope you don't mind. O. Plum
                       | Aktennotiz 2. Betreff: Ihre Telefonnummer. Der Brunnen hat mich darum gebeten. Er hat mich noch nie um etwas gebeten. Ich hoffe, es ist Ihnen recht. O. Plum

=== shb_depth
  with thewell
  title Hello (lo, lo) | Hallo (lo, lo)
  about Three hundred years of other people's wishes. And now it has your number.
      | Dreihundert Jahre lang fremde Wünsche. Und jetzt hat er deine Nummer.
  beat 200
  music songchoice_shb_1

time [early]: Tuesday, 06:12 | Dienstag, 06:12
  .wallpaper thewell shb_moss_stones
thewell [early]: Hello (lo, lo).
               | Hallo (lo, lo).
thewell [3s early]: This is the well (well, well).
                  | Hier ist der Brunnen (unten, unten).

- Wells can't write.
| Brunnen können nicht schreiben.
  thewell [4s]: Somebody threw in a telephone and wished for a better one. I kept the old one (one).
              | Jemand hat ein Telefon hereingeworfen und sich ein besseres gewünscht. Das alte habe ich behalten (halten).
- Hello (lo, lo)!
| Hallo (lo, lo)!
  thewell [5s]: That is normally my part (art, art).
              | Das ist sonst mein Teil (eil, eil).

thewell [4s]: I am three hundred years old and eleven metres deep, and I never complain (complain).
            | Ich bin dreihundert Jahre alt und elf Meter tief, und ich will nicht klagen (klagen).
thewell [4s]: For myself I don't need anything (need anything).
            | Für mich selbst brauche ich nichts (brauche ich).

- Your echo says something else.
| Dein Echo sagt etwas anderes.
  thewell [6s]: It comes from further down. It has had more time to think (think).
              | Es kommt von weiter unten. Es hatte länger Zeit zum Nachdenken (denken).
- How are you?
| Wie geht es dir?
  thewell [6s]: Nobody ever asks me that (ask me that).
              | Das fragt mich sonst keiner (frag mich).
  thewell [4s]: Damp. Thank you (you?).
              | Feucht. Danke, und dir (und dir)?

if shb_kind
  thewell [5s]: Last night a laugh fell in. Mrs Amsel's. I hadn't known that she had one (had one).
              | Gestern Abend ist ein Lachen hereingefallen. Von Frau Amsel. Ich wusste gar nicht, dass sie eins hat (eins hat).
else
  thewell [5s]: Mrs Amsel has been sitting on my edge since last night. She doesn't want to be disturbed (disturbed, disturbed).
              | Auf meinem Rand sitzt seit gestern Abend Frau Amsel. Sie möchte nicht gestört werden (gestört werden).
  - Then I'll go and disturb her.
  | Dann gehe ich sie mal stören.
    .set shb_company
    thewell [5s]: Biscuits are in the second drawer. Ottilie doesn't know (does know).
                | Kekse sind in der zweiten Schublade. Ottilie weiß nichts davon (weiß davon).
  - That's what she wished for.
  | Das hat sie sich so gewünscht.
    thewell [6s]: Yes. People always know what they want (do they).
                | Ja. Die Leute wissen immer, was sie wollen (ach ja).

thewell [5s]: There is something I would like to ask. I'm only working up to it, it won't take long (long).
            | Ich würde gern etwas fragen. Ich nehme nur kurz Anlauf, es dauert nicht lange (lange).
thewell [40s]: Are you still there (there)? It's about a form. W-1. It isn't for me (for me).
            | Bist du noch da (da)? Es geht um ein Formular. W-1. Es ist nicht für mich (für mich).
- I have a pencil. What does this friend of yours wish for?
| Ich habe einen Stift. Was wünscht er sich denn, dein Freund?
- Can't you just grant it yourself?
| Kannst du ihn dir nicht einfach selbst erfüllen?
  thewell [6s]: I would have to throw it in. I am already there (there).
              | Ich müsste ihn hereinwerfen. Ich bin aber schon hier (hier).

thewell [5s]: The sky is round and as big as a plate. Now and then a bird comes in on the left. And on the right it goes out again.
            | Der Himmel ist rund und so groß wie ein Teller. Manchmal kommt links ein Vogel herein. Und rechts geht er wieder hinaus.
thewell [5s]: 41,207 so far. What becomes of them then (then)?
            | 41.207 bisher. Was wird dann aus ihnen (aus ihnen)?
  .important

- They fly on. There's more sky there.
| Sie fliegen weiter. Da ist noch mehr Himmel.
  thewell [7s]: More (more)?
              | Noch mehr (mehr)?
  thewell [6s]: I had thought that was all of it. It was already so much (so much).
              | Ich dachte, das wäre der ganze. Das war schon so viel (so viel).
- I don't know. I've never looked.
| Das weiß ich nicht. Ich habe nie hingesehen.
  thewell [8s]: You have so much of it up there that you don't have to look (look).
               | Ihr habt da oben so viel davon, ihr müsst gar nicht hinsehen (hinsehen).
  narrator [6s]: You look. It goes on behind the church, and behind the hill, and a flock of starlings is taking its time with it.
               | Du siehst hin. Er geht hinter der Kirche weiter und hinter dem Hügel, und ein Schwarm Stare lässt sich Zeit damit.
  me [3s]: They fly on. It doesn't stop. | Sie fliegen weiter. Es hört nicht auf.
- Wait. I'll run after the next one.
| Warte. Ich laufe dem nächsten nach.
  narrator [12s]: A starling. You follow it across the market, under three washing lines and through somebody's breakfast. It lands on a hat, in the harbour.
               | Ein Star. Du folgst ihm über den Markt, unter drei Wäscheleinen durch und quer durch ein Frühstück. Er landet auf einem Hut, im Hafen.
  me [3s]: It's sitting on a hat. It looks happy. | Er sitzt auf einem Hut. Er sieht zufrieden aus.
  thewell [8s]: All 41,207 (seven, heaven)?
               | Alle 41.207 (lieben, lieben)?

thewell [6s]: Thank you. That was a whole wish, and it's not even noon. I always take so long (so long).
            | Danke. Das war ein ganzer Wunsch, und es ist nicht mal Mittag. Ich brauche immer so lange (so lange).
thewell [5s]: I would like to give you something in return. But I only have secrets (secrets).
            | Ich möchte dir etwas dafür geben. Ich habe aber nur Geheimnisse (heim).
thewell [6s]: This spring I finished a very old wish. Beautiful handwriting, perfectly straight. It smelled of stamps.
            | In diesem Frühjahr bin ich mit einem sehr alten Wunsch fertig geworden. Schöne Schrift, ganz gerade. Er roch nach Stempeln.

- Who was it from?
| Von wem war der?
- You don't have to tell me.
| Du musst es mir nicht sagen.

thewell [6s]: A well is silent as the grave. I will never tell you who it was from (Ottilie).
            | Ein Brunnen schweigt wie ein Grab. Von mir erfährst du nie, von wem er war (Ottilie).
thewell [5s]: Oh (oh).
            | Oh (oh).
thewell [8s]: It was only a small one. I'm sure that it did no harm (harm).
             | Es war nur ein kleiner. Er hat bestimmt keinem geschadet (geschadet).

=== shb_bram
  with bram
  title Not on the form | Steht nicht auf dem Formular
  about A wish for which there is no box.
      | Ein Wunsch, für den es kein Kästchen gibt.
  beat 300
  music songchoice_shb_1

time [early]: Wednesday, 15:10 | Mittwoch, 15:10
  .wallpaper bram shb_moss_ferns
bram [early]: hello comma is that the wish office question mark
            | hallo komma ist da das wunschamt fragezeichen
bram [3s early]: i say it and the phone writes it down full stop it's grandpa's
               | ich sag das und das handy schreibt es auf punkt es gehört opa

- Yes, it is. You don't have to say the commas.
| Ja, ist es. Die Kommas musst du nicht mitsagen.
  bram [5s]: but then there aren't any
           | aber dann sind keine da
- Hello comma yes exclamation mark
| Hallo Komma ja Ausrufezeichen
  bram [4s]: oh good comma you do it too
           | ah gut komma du machst das auch

if shb_kind
  bram [4s]: i got your number from the lady with the harbour full stop she says you're nice and to bring a biscuit
           | deine nummer hab ich von der frau mit dem hafen punkt sie sagt du bist nett und ich soll einen keks mitbringen
else if shb_company
  bram [4s]: i got your number from the lady with the harbour full stop she says you sat down next to her comma just like that
           | deine nummer hab ich von der frau mit dem hafen punkt sie sagt du hast dich neben sie gesetzt komma einfach so
else
  bram [4s]: the lady with the harbour says you do exactly what it says on the paper full stop so it has to be right
           | die frau mit dem hafen sagt ihr macht genau das was auf dem zettel steht punkt also muss es stimmen
bram [4s]: on the form there's a box for having something and one for being something and one for weather
         | auf dem formular ist ein kästchen für was haben und eins für was sein und eins für wetter
bram [3s]: mine isn't there
         | meiner ist nicht dabei

- What kind of box would you need?
| Was für ein Kästchen bräuchtest du?
- Then write it next to them.
| Dann schreib ihn daneben.

bram [6s]: it's for grandpa
         | er ist für opa
bram [4s]: he forgets things full stop yesterday his shoes were in the fridge comma we laughed so much
         | er vergisst sachen punkt gestern waren seine schuhe im kühlschrank komma wir haben so gelacht
bram [6s]: but he always stops laughing first
         | aber er hört immer zuerst auf mit lachen

- Why?
| Warum?
  bram [6s]: because then he notices
           | weil er es dann merkt
- Because he notices?
| Weil er es merkt?
  bram [6s]: yes
           | ja

bram [4s]: and then he goes all small
         | und dann wird er ganz klein
bram [7s]: i don't want him to know everything again comma that's too big comma i asked the doctor
          | ich will nicht dass er alles wieder weiß komma das ist zu groß komma ich hab die ärztin gefragt
bram [6s important]: i wish that he forgets that he forgets
                   | ich wünsch mir dass er vergisst dass er vergisst
bram [4s]: full stop
         | punkt

- Granted. Thock. I'll take it to the well myself.
| Gewährt. Tock. Ich bringe ihn selbst zum Brunnen.
  .set shb_promised
  bram [5s]: what was that question mark
           | was war das fragezeichen
  me [3s]: The good stamp. | Der gute Stempel.
- I'll take it to the well. But I can't promise you anything.
| Ich bringe ihn zum Brunnen. Aber versprechen kann ich dir nichts.
  bram [6s]: that's what the doctor said comma only without the well
           | das hat die ärztin auch gesagt komma nur ohne brunnen
- The well gets it. Until then we do it on foot: when he goes small, sit down next to him.
| Der Brunnen kriegt ihn. Bis dahin zu Fuß: Wenn er klein wird, setz dich neben ihn.
  .set shb_on_foot
  bram [7s]: i do that already
            | mach ich schon
  bram [4s]: then we're the same size
           | dann sind wir gleich groß

bram [6s]: one more thing comma but it's not a wish
         | noch was komma aber kein wunsch
bram [5s]: every evening he puts on the good jacket and walks to your office full stop then he stands outside and doesn't know what he wanted
         | jeden abend zieht er die gute jacke an und geht zu euch ans amt punkt dann steht er da draußen und weiß nicht mehr was er wollte
bram [4s]: do you know question mark
         | weißt du das fragezeichen

- No. But I'll find out.
| Nein. Aber ich finde es heraus.
- Since when has he been doing that?
| Seit wann macht er das?
  bram [5s]: since spring full stop since he forgets
           | seit dem frühling punkt seit er vergisst

bram [6s]: his name's emil fenn comma in case the well asks full stop i have to go comma he's looking for his shoes and i think the oven's on
         | er heißt emil fenn komma falls der brunnen fragt punkt ich muss los komma er sucht seine schuhe und ich glaub der ofen ist an

narrator [6s]: You fold Bram's form once and let it go. It falls for a long time. Usually something comes back: a “thank you”, a “you”.
             | Du faltest Brams Formular einmal und lässt es los. Es fällt lange. Sonst kommt immer etwas zurück, ein „Danke“, ein „anke“.
narrator [6s]: “Hello?”, you call down. You wait for the “lo”. For the first time in three hundred years there isn't one.
             | „Hallo?“, rufst du hinunter. Du wartest auf das „lo“. Zum ersten Mal seit dreihundert Jahren kommt keins.
system [6s]: The Well is writing … | Der Brunnen schreibt …
system [8s]: The Well has stopped writing | Der Brunnen schreibt nicht mehr
#teatime
time [15s]: 16:30 | =
if shb_on_foot
  bram [3s]: he was small again comma i sat down next to him full stop four minutes comma normally it lasts till supper
           | er war wieder klein komma ich hab mich danebengesetzt punkt vier minuten komma sonst dauert es bis zum abendessen
else if shb_promised
  bram [3s]: has the well said anything question mark
           | hat der brunnen schon was gesagt fragezeichen
  me [4s]: Not yet. It's thinking. | Noch nicht. Er denkt nach.
else
  bram [3s]: you don't have to hurry comma the doctor always takes three weeks
           | du musst dich nicht beeilen komma die ärztin braucht immer drei wochen
thewell [8s]: The basket on the left. Right at the bottom.
            | Der linke Korb. Ganz unten.
narrator [6s]: No echo. You push aside two invoices and a biscuit. Underneath lies a Form W-1, yellow with age, the writing as straight as if it had been drawn with a ruler.
             | Kein Echo. Du schiebst zwei Rechnungen und einen Keks beiseite. Darunter liegt ein Formblatt W-1, ganz vergilbt, die Schrift so gerade wie mit dem Lineal gezogen.
narrator [6s]: “That Emil Fenn forgets me. O. P., 2 April 1970.”
             | „Dass Emil Fenn mich vergisst. O. P., 2. April 1970.“
narrator [6s]: Across it, the ink still fresh: GRANTED. Processing time: three working days.
             | Quer darüber, die Farbe noch frisch: GEWÄHRT. Bearbeitungszeit: drei Werktage.
ottilie [8s]: It is Wednesday. Is there anything for me?
             | Es ist Mittwoch. Ist etwas für mich dabei?
  .important

- Not today.
| Heute nicht.
  ottilie [8s]: Thank you. Exactly in that tone.
               | Danke. Genau in dem Ton.
  narrator [6s]: On the other side of the door stands an old man in a good jacket and looks at the bell.
               | Auf der anderen Seite der Tür steht ein alter Mann in einer guten Jacke und sieht die Klingel an.
- Yes, Ottilie. Sit down for a moment.
| Ja, Ottilie. Setzen Sie sich kurz.
  .set shb_told_ottilie
  system [7s]: Ottilie Plum is writing … | Ottilie Plum schreibt …
  narrator [7s]: In the next room a chair is pulled out, very slowly. And then, for the first time since spring, somebody outside rings the bell.
                | Nebenan wird ein Stuhl zurückgezogen, ganz langsam. Und dann klingelt draußen jemand. Zum ersten Mal seit dem Frühling.
  #visitors
  ottilie [8s chronicle]: Memo 3. Re: visitors. One. (He rang.)
                         | Aktennotiz 3. Betreff: Besuch. Einer. (Er hat geklingelt.)

thewell [7s]: Hello (lo). That was the oldest one. Now I have filled one in, too. I threw it upwards (up, up).
             | Hallo (lo). Das war der älteste. Jetzt habe ich auch einen ausgefüllt. Ich habe ihn nach oben geworfen (oben, oben).
narrator [7s]: Something wet lands on your shoe. Form W-1. There is no box for what it wishes, so the well has drawn one. In the box is a ladder.
             | Etwas Nasses landet auf deinem Schuh. Formblatt W-1. Für das, was er sich wünscht, gibt es kein Kästchen, also hat der Brunnen eins gemalt. Darin steht eine Leiter.
thewell [6s]: There is no hurry. When are you coming down (when, when)?
            | Es eilt nicht. Wann kommst du runter (wann, wann)?
  .important

=== shb_ladder
  with thewell
  title Down (own, own) | Runter (unter, unter)
  about A ladder, a lamp, and a well that has tidied up.
      | Eine Leiter, eine Lampe und ein Brunnen, der aufgeräumt hat.
  beat 400
  music songchoice_shb_1

time [early]: Thursday, 10:00 | Donnerstag, 10:00
thewell [early]: You're coming today. I have tidied up (up).
               | Heute kommst du. Ich habe aufgeräumt (geträumt).
thewell [3s early]: Please don't look to the left (look left).
                  | Bitte nicht nach links gucken (links gucken).

- I've borrowed a ladder. It's nine metres long.
| Ich habe mir eine Leiter geliehen. Sie ist neun Meter lang.
  thewell [4s]: I am eleven. But the last two are lovely and cool (pool).
              | Ich bin elf. Aber die letzten zwei sind ganz weich (Teich).
- To be honest, I'm a little scared.
| Ehrlich gesagt habe ich ein bisschen Angst.
  thewell [4s]: So am I. The last ones down here were a brass band. They came for the acoustics (not for me).
              | Ich auch. Zuletzt war eine Blaskapelle hier unten. Wegen der Akustik (nicht wegen mir).

if shb_told_ottilie
  thewell [4s]: Last night the bell rang. Then two people stood in the doorway and said nothing for an hour (for years).
              | Gestern Abend hat es geklingelt. Dann standen zwei in der Tür und haben eine Stunde lang nichts gesagt (jahrelang).
else
  thewell [4s]: Last night the good jacket stood at the door until ten. It didn't ring (ring).
              | Gestern Abend stand die gute Jacke bis zehn vor der Tür. Geklingelt hat sie nicht (klingel).
ottilie [5s chronicle]: Memo, number to follow. Re: my lamp. Please take it down with you. Its chain is eleven metres long. (I have always wondered what for.)
                      | Aktennotiz, Nummer folgt. Betreff: meine Lampe. Bitte mit hinunternehmen. Ihre Kette ist elf Meter lang. (Ich habe mich immer gefragt, wozu.)

- I'm climbing in now.
| Ich steige jetzt ein.
- Could you hold the ladder?
| Hältst du mal die Leiter fest?
  thewell [4s]: What with (with)?
              | Womit denn (denn)?

narrator [4s]: You climb. Above you the sky gets smaller: a tablecloth, a tray, a plate.
             | Du kletterst. Über dir wird der Himmel kleiner: ein Tischtuch, ein Tablett, ein Teller.
narrator [6s]: Then you are standing in water up to your ankles. On a ledge, on a clean handkerchief, lies an old telephone. You light the lamp.
             | Dann stehst du bis zu den Knöcheln im Wasser. Auf einem Sims liegt ein altes Telefon, auf einem sauberen Taschentuch. Du machst die Lampe an.
thewell [6s]: Oh.
            | =
  .important
thewell [3s]: The bottom of a well in lamplight. On a ledge stands a row of things, and a ladder leads up to a small round sky
            | Der Grund eines Brunnens im Lampenlicht. Auf einem Sims steht eine Reihe Sachen, und eine Leiter führt hinauf zu einem kleinen runden Himmel
  .image shb_bottom
thewell [4s]: So this is what I look like.
            | So sehe ich also aus.

- Your echo has gone.
| Dein Echo ist weg.
  thewell [4s]: You are standing in it. Down here I say everything only once.
              | Du stehst mittendrin. Hier unten sage ich alles nur einmal.
- You look lovely.
| Du siehst schön aus.
  thewell [5s]: Up there I would say: oh, I don't know. Down here there is no echo that puts it right. So: thank you.
              | Oben würde ich sagen: Ach was. Hier unten ist kein Echo, das es richtigstellt. Also: danke.

thewell [4s]: Is it tomorrow already?
            | Ist schon morgen?

- No. I've only lit the lamp.
| Nein. Ich habe nur die Lampe angemacht.
- It's Thursday, half past ten.
| Es ist Donnerstag, halb elf.

thewell [4s]: But it has got light.
            | Es ist aber hell geworden.
thewell [5s]: Up there it is light and dark all the time, I keep out of that. Down here it gets light when the moon stands right above me. Then a new day begins.
            | Da oben ist es dauernd hell und dunkel, da mische ich mich nicht ein. Hier unten wird es hell, wenn der Mond genau über mir steht. Dann fängt ein neuer Tag an.
thewell [6s]: Yesterday, for instance, a football fell in. It says 2006 on it.
            | Gestern zum Beispiel ist ein Fußball hereingefallen. Da steht 2006 drauf.

- Yesterday was 2006?
| Gestern war 2006?
  thewell [4s]: In the afternoon.
              | Am Nachmittag.
- Your day lasts eighteen years.
| Dein Tag dauert achtzehn Jahre.
  thewell [4s]: Yes. Why, how long is yours?
              | Ja. Wieso, wie lang ist denn deiner?

me [3s]: Mr Tuck was six when he wished for the hobby horse. He's sixty now.
       | Herr Tuck war sechs, als er sich das Steckenpferd gewünscht hat. Jetzt ist er sechzig.
thewell [6s]: And I hurried so much.
            | Und ich habe mich so beeilt.
narrator [6s]: It is quiet for a moment. So you do look to the left. On the ledge, wiped dry, stand a key, a scarf, half a song, the end of a joke and the place where the shoes go.
             | Einen Moment ist es still. Da siehst du doch nach links. Auf dem Sims stehen, trocken gewischt, ein Schlüssel, ein Schal, ein halbes Lied, der Schluss von einem Witz und der Platz, an den die Schuhe gehören.

- What is that?
| Was ist das?
- Whose is that?
| Wem gehört das?

thewell [7s]: Emil Fenn.
            | =
thewell [5s]: I was only supposed to take Ottilie. But it was dark, and she was in everything.
            | Ich sollte nur Ottilie nehmen. Aber es war dunkel, und sie steckte überall drin.
thewell [6s]: So I took whatever was warm.
            | Da habe ich genommen, was warm war.
  .important

- It's light now. Let's sort it.
| Jetzt ist es hell. Komm, wir sortieren.
- He needs that.
| Das braucht er.
  thewell [4s]: I know. I have kept it dry.
              | Ich weiß. Ich habe es trocken gehalten.

thewell [4s]: Will you help me find what belongs together? I can only do it by touch.
            | Hilfst du mir suchen, was zusammengehört? Ich kann das nur nach Gefühl.
thewell [7s]: Thank you. I had put the shoes with the ships.
             | Danke. Die Schuhe hatte ich bei den Schiffen.
  .game keepsakes grid4x4 time100 goal4 pins3 pool8
thewell [4s]: The bucket holds one thing a day. The rope is old. What shall he get first?
            | In den Eimer passt eins am Tag. Das Seil ist alt. Was soll er zuerst bekommen?

- Where the shoes go.
| Wo die Schuhe hingehören.
  .set shb_shoes
- Half a song.
| Das halbe Lied.
  .set shb_half_song
- The end of the joke.
| Den Schluss vom Witz.

narrator [4s]: You put it into the bucket. It weighs almost nothing, and it is still warm.
             | Du legst es in den Eimer. Es wiegt fast nichts, und es ist noch warm.

- And you? On your form there's only a ladder.
| Und du? Auf deinem Formular ist nur eine Leiter.
- And what did you wish for?
| Und was hast du dir gewünscht?

thewell [5s]: A visitor.
            | Besuch.
thewell [5s]: Now you are here, and I can see that I left something out.
            | Jetzt bist du da, und ich merke, dass ich etwas vergessen habe.
thewell [7s]: Everything that comes down here stays. That is nice. But nothing has ever come twice.
            | Was hier herunterkommt, das bleibt. Das ist schön. Aber zweimal ist noch nie etwas gekommen.
  .important

- See you tomorrow.
| Bis morgen.
- I have to go up now. But I'll be back tomorrow.
| Ich muss jetzt hoch. Aber morgen komme ich wieder.

thewell [6s]: Yes. In eighteen years.
            | Ja. In achtzehn Jahren.

- Tomorrow. At ten.
| Morgen. Um zehn.

thewell [7s]: As soon as that?
            | So bald schon?
narrator [5s]: You blow out the lamp and climb up. Halfway you can hear somebody practising a word below you.
             | Du pustest die Lampe aus und kletterst hinauf. Auf halber Höhe hörst du, wie unter dir jemand ein Wort übt.
thewell [5s]: Tomorrow (tomorrow). Tomorrow (tomorrow).
            | Morgen (morgen). Morgen (morgen).
time [12s]: Friday, 10:00 | Freitag, 10:00
narrator [3s]: Ladder. Ankles. Lamp.
             | Leiter. Knöchel. Lampe.
thewell [5s]: You are back. That is the second day this week. I have never had a week.
            | Du bist wieder da. Das ist schon der zweite Tag diese Woche. Ich hatte noch nie eine Woche.

- Then three working days are three days now.
| Dann sind drei Werktage jetzt drei Tage.
- What are you going to do with it?
| Was machst du damit?

thewell [6s]: I have put Bram's form on top. Yesterday, today, tomorrow.
            | Ich habe Brams Formular nach oben gelegt. Gestern, heute, morgen.
thewell [7s]: It will be ready tomorrow. I have never been able to say that.
            | Morgen ist es fertig. Das konnte ich noch nie sagen.
  .important

=== shb_birthday
  with bram
  title Birthday comma again | Geburtstag Komma schon wieder
  about Grandpa keeps getting presents. He doesn't know what for.
      | Opa bekommt dauernd Geschenke. Er weiß nicht, wofür.
  beat 500
  music songchoice_shb_1

time [early]: Saturday, 16:50 | Samstag, 16:50
bram [early]: hello comma grandpa thinks it's his birthday
            | hallo komma opa denkt er hat geburtstag
bram [3s early]: for the third day running full stop i didn't say anything comma there's cake
               | schon den dritten tag punkt ich hab nichts gesagt komma es gibt kuchen

- Wish him a happy birthday from me!
| Gratulier ihm von mir!
  bram [4s]: ok comma then he's pleased all over again
           | mach ich komma dann freut er sich noch mal
- When is it really?
| Wann hat er denn wirklich?
  bram [4s]: in november full stop i'm not going to be the one who tells him
           | im november punkt von mir erfährt er das nicht

bram [4s]: every day there's a bucket outside our door comma with his name on it
         | jeden tag steht ein eimer vor unserer tür komma da steht sein name drauf
if shb_shoes
  bram [4s]: on thursday it was where the shoes go full stop he put them in the hall and then he fetched the neighbours
           | am donnerstag war drin wo die schuhe hingehören punkt er hat sie in den flur gestellt und dann die nachbarn geholt
else if shb_half_song
  bram [4s]: on thursday it was half a song full stop he sings it twice comma then it's a whole one
           | am donnerstag war ein halbes lied drin punkt er singt es zweimal komma dann ist es ein ganzes
else
  bram [4s]: on thursday it was the end of a joke full stop he laughed longer than me comma i counted
           | am donnerstag war der schluss von einem witz drin punkt er hat länger gelacht als ich komma ich hab mitgezählt
bram [5s]: yesterday it was that he doesn't like liver full stop that was a pity comma we had liver
         | gestern war drin dass er keine leber mag punkt das war schade komma es gab leber

- And today?
| Und heute?
- Does he know who sends the buckets?
| Weiß er, von wem die Eimer sind?
  bram [4s]: he thinks it's the post comma they've got so quick
           | er denkt von der post komma die ist so schnell geworden

bram [5s]: today my form was on top full stop it says granted comma and it's wet
         | heute lag mein formular obendrauf punkt da steht gewährt komma und es ist nass
if shb_on_foot
  bram [4s]: i wanted to sit down next to him again comma but he wasn't small full stop so i just sat there
           | ich wollte mich wieder danebensetzen komma aber er war gar nicht klein punkt da saß ich dann halt so da
else if shb_promised
  bram [4s]: you said granted on wednesday full stop i thought people just say that
           | du hast am mittwoch gewährt gesagt punkt ich dachte das sagt man nur so
else
  bram [4s]: you said you can't promise anything full stop now the doctor wants to know where you learnt that
           | du hast gesagt du kannst nichts versprechen punkt jetzt will die ärztin wissen wo du das gelernt hast
bram [5s]: but he doesn't know everything again comma i tested him
         | er weiß aber nicht alles wieder komma ich hab ihn abgefragt

- And when he notices?
| Und wenn er es merkt?
- Does he still go all small?
| Wird er noch so klein?

bram [6s]: he doesn't notice
         | er merkt es nicht
bram [5s]: he doesn't know that it used to be his he thinks it's new
         | er weiß nicht dass das mal seins war er denkt es ist neu
bram [6s]: he says he never thought that at his age you still get so much
         | er sagt er hätte nie gedacht dass man in seinem alter noch so viel kriegt
  .important

- Then he has forgotten that he forgets.
| Dann hat er vergessen, dass er vergisst.
  bram [6s]: yes
           | ja
- Is it what you wished for?
| Ist es das, was du dir gewünscht hast?
  bram [6s]: yes only with cake
           | ja nur mit kuchen

bram [4s]: full stop
         | punkt
bram [5s]: now he's putting on the good jacket
         | jetzt zieht er die gute jacke an
if shb_told_ottilie
  bram [4s]: the lady from the office always opens now full stop then they say good evening comma and then neither of them knows how it goes on
           | die frau vom amt macht jetzt immer auf punkt dann sagen sie guten abend komma und dann weiß keiner wie es weitergeht
else
  bram [4s]: he still doesn't ring full stop he says he doesn't know what he wanted comma but it was something nice
           | er klingelt immer noch nicht punkt er sagt er weiß nicht mehr was er wollte komma aber es war was schönes

- What's in the bucket tomorrow?
| Was ist morgen im Eimer?
  bram [4s]: i'll ask the well comma wait
           | ich frag den brunnen komma warte
- Go with him. And take some cake.
| Geh mit. Und nehmt Kuchen mit.
  bram [4s]: ok full stop the well has just written comma it's for you
           | ok punkt der brunnen hat grad geschrieben komma es ist für dich

thewell [7s]: There is one thing that I am not putting in the bucket (in the bucket). It has ink on its nose.
            | Eins lege ich nicht in den Eimer (in den Eimer). Es hat Tinte auf der Nase.
thewell [5s]: It is waving (waving).
            | Es winkt (winkt).
  .important

=== shb_wednesday
  with ottilie
  title Wednesday | Mittwoch
  about There is something in the basket. And a chair has been waiting since 1998.
      | Im Korb liegt etwas. Und ein Stuhl wartet seit 1998.
  beat 600
  music songchoice_shb_1

time [early]: Wednesday, 15:00 | Mittwoch, 15:00
ottilie [early chronicle]: Memo, number to follow. Re: processing time. Three working days. (It is true now.)
                         | Aktennotiz, Nummer folgt. Betreff: Bearbeitungszeit. Drei Werktage. (Es stimmt jetzt.)
ottilie [3s early]: Mr Tuck wants no rain on Thursdays, Mrs Loam wants some. They have bought an umbrella together. (Nobody had applied for that.)
                  | Herr Tuck möchte donnerstags keinen Regen, Frau Loam möchte welchen. Sie haben sich zusammen einen Schirm gekauft. (Das hatte niemand beantragt.)

- And who is down with the well?
| Und wer ist unten beim Brunnen?
- I've come for the lamp. It's nearly time to go down.
| Ich wollte die Lampe holen. Ich muss gleich runter.
  ottilie [4s]: Somebody has been quicker.
              | Es war schon jemand schneller.

if shb_kind
  ottilie [4s]: Mrs Amsel, with the good biscuits. The new stamp has come, by the way, the one for her. It says: ON FOOT. (Thock. It sounds the nicest of all.)
              | Frau Amsel, mit den guten Keksen. Der neue Stempel ist übrigens da, der für sie. Darauf steht: ZU FUSS. (Tock. Er klingt am schönsten.)
else if shb_company
  ottilie [4s]: Mrs Amsel. She has taken two cups. (She says that you know what the second one is for.)
              | Frau Amsel. Sie hat zwei Tassen mitgenommen. (Sie sagt, Sie wissen, wofür die zweite ist.)
else
  ottilie [4s]: Mrs Amsel. She goes there to be left alone. The well is very good at it. (They have been talking since ten.)
              | Frau Amsel. Sie will dort ihre Ruhe haben. Der Brunnen kann das sehr gut. (Sie reden seit zehn.)

if shb_told_ottilie
  ottilie [7s]: It is Wednesday. I don't have to ask any more. (Is there anything for me?)
              | Es ist Mittwoch. Ich muss ja nicht mehr fragen. (Ist etwas für mich dabei?)
    .important
else
  ottilie [7s]: It is Wednesday. Is there anything for me?
              | Es ist Mittwoch. Ist etwas für mich dabei?
    .important
narrator [5s]: In the basket lies a luggage label, still wet: “1 girl, approx. 20, ink on nose. Belongs to E. Fenn. Was left over. What shall I do with her?”
             | Im Korb liegt ein Kofferanhänger, noch nass: „1 Mädchen, ca. 20, Tinte auf der Nase. Gehört E. Fenn. War noch übrig. Wohin damit?“

if shb_told_ottilie
  - Yes, Ottilie. Sit down for a moment.
  | Ja, Ottilie. Setzen Sie sich kurz.
    ottilie [5s]: I am sitting. (I have been practising since last week.)
                | Ich sitze schon. (Ich übe seit letzter Woche.)
  - Yes. It's you.
  | Ja. Sie selbst.
    ottilie [5s]: (I have always had ink on my nose. One sees it so badly from here.)
                | (Tinte hatte ich immer auf der Nase. Man sieht das von hier so schlecht.)
else
  - Yes. And not just since today. Your form has come back.
  | Ja. Und nicht erst seit heute. Ihr Formular ist zurück.
  - Yes. I should have said so last week. I'm sorry.
  | Ja. Das hätte ich schon letzte Woche sagen sollen. Es tut mir leid.
  ottilie [7s]: (I know. You said “Not today” a little too kindly.)
              | (Ich weiß. Sie haben „Heute nicht“ eine Spur zu nett gesagt.)

ottilie [6s]: They wanted him in Lisbon, for the bridges. He wouldn't go. (Because of me.) So I told him to, and filled in a form, so that it wouldn't hurt him.
            | In Lissabon wollten sie ihn haben, für die Brücken. Er wollte nicht fort. (Meinetwegen.) Da habe ich gesagt, er soll fahren, und ein Formular ausgefüllt. Damit es ihm nicht wehtut.
ottilie [7s]: On the third working day I went to the station to see whether it had worked. He waved as far as the bend.
            | Am dritten Werktag war ich am Bahnhof, um zu sehen, ob es gewirkt hat. Er hat bis zur Kurve gewinkt.
ottilie [5s]: (So it hadn't.)
            | (Also nicht.)
ottilie [5s]: The next morning I applied for a post here. I wanted it back, and one only gets at the basket from this side.
            | Am nächsten Morgen habe ich mich hier beworben. Ich wollte den Wunsch zurück, und an den Korb kommt man nur von dieser Seite.

- What happened in 1998?
| Was war 1998?
- Did he come back?
| Ist er zurückgekommen?

ottilie [7s]: In 1998 he came home, with a suitcase and a daughter. I ordered a second chair.
            | 1998 kam er nach Hause, mit einem Koffer und einer Tochter. Ich habe einen zweiten Stuhl bestellt.
ottilie [6s]: (It was not meant for a summer help. Forgive me. You do sit on it so nicely.)
            | (Für eine Ferienkraft war er nicht gedacht. Verzeihen Sie. Sie sitzen so schön darauf.)
  .important

- Why didn't he ring, all those years?
| Warum hat er all die Jahre nicht geklingelt?
- Twenty-six years, and he never came in?
| Sechsundzwanzig Jahre, und er kam nie herein?

ottilie [6s]: He knew exactly why not. So did I. We are both very thorough.
            | Er wusste genau, warum nicht. Ich auch. Wir sind beide sehr gründlich.
ottilie [6s]: (And now he has forgotten that, too.)
            | (Und das hat er jetzt auch vergessen.)
ottilie [5s]: About the girl. I may not stamp her. § 7, I am biased. You will have to do it.
            | Nun zu dem Mädchen. Das darf ich nicht stempeln. § 7, ich bin befangen. Das müssen Sie tun.

- RETURN TO SENDER. Thock. He gets her back.
| ZURÜCK AN ABSENDER. Tock. Er bekommt sie wieder.
  .set shb_returned
  ottilie [6s]: (Then he will also know that I sent him away.)
              | (Dann weiß er auch wieder, dass ich ihn weggeschickt habe.)
  me [3s]: And that you came to the station. | Und dass Sie am Bahnhof waren.
- FILE. Thock. He should get to know you as you are now.
| ABLEGEN. Tock. Er soll Sie kennenlernen, wie Sie jetzt sind.
  ottilie [6s]: (But I am seventy-four.)
              | (Ich bin aber vierundsiebzig.)
  me [3s]: And have ink on your nose. | Und haben Tinte auf der Nase.
  thewell [6s]: May I keep the girl, then (keep)? She waves when it gets light (light).
              | Darf ich das Mädchen dann behalten (halten)? Es winkt, wenn es hell wird (hell wird).
- ON FOOT. Thock. You fetch her yourself.
| ZU FUSS. Tock. Sie holen es selbst.
  .if shb_kind
  .set shb_fetched
  ottilie [6s]: During office hours?
              | Während der Dienstzeit?
  narrator [6s]: She takes her hat. Half an hour later she climbs over the edge of the well, moss on her skirt. There is nobody beside her. But she holds the door open for two.
               | Sie nimmt ihren Hut. Eine halbe Stunde später steigt sie über den Brunnenrand, Moos am Rock. Neben ihr ist niemand. Aber sie hält die Tür für zwei auf.

time [12s]: 18:00 | =
narrator [5s]: Round the corner comes the good jacket. It has Bram by one hand and a full bucket in the other, so it rings with its elbow.
             | Um die Ecke kommt die gute Jacke. An der einen Hand hat sie Bram, in der anderen einen vollen Eimer, also klingelt sie mit dem Ellbogen.
bram [4s]: the well wanted to come too full stop only as much as fits in
         | der brunnen wollte mit punkt nur so viel wie reinpasst
if shb_returned
  narrator [6s]: Emil looks at Ottilie, and then he looks again. “You've got ink on your nose,” he says. “Still.”
               | Emil sieht Ottilie an, und dann noch einmal. „Du hast Tinte auf der Nase“, sagt er. „Immer noch.“
else if shb_fetched
  narrator [6s]: Emil looks at Ottilie, and then past her, where nobody is. “You've both got ink on your noses,” he says.
               | Emil sieht Ottilie an und dann den Platz neben ihr, an dem niemand steht. „Ihr habt beide Tinte auf der Nase“, sagt er.
else
  narrator [6s]: “Good evening,” says Emil. “I still don't know what I wanted. But it was here.”
               | „Guten Abend“, sagt Emil. „Ich weiß immer noch nicht, was ich wollte. Aber es war hier.“
narrator [5s]: You stand up. It is his chair.
             | Du stehst auf. Es ist sein Stuhl.
if shb_told_ottilie
  ottilie [7s chronicle]: Memo 4. Re: visitors. Three. One of them in a bucket. (A third chair has been ordered, for you. Three working days.)
                        | Aktennotiz 4. Betreff: Besuch. Drei. Einer davon im Eimer. (Ein dritter Stuhl ist bestellt, für Sie. Drei Werktage.)
else
  ottilie [7s chronicle]: Memo 3. Re: visitors. Three. One of them in a bucket. (A third chair has been ordered, for you. Three working days.)
                        | Aktennotiz 3. Betreff: Besuch. Drei. Einer davon im Eimer. (Ein dritter Stuhl ist bestellt, für Sie. Drei Werktage.)

- Let's go outside. The well has never seen a whole sky.
| Kommt, wir gehen raus. Der Brunnen hat noch nie einen ganzen Himmel gesehen.
- And § 4, music?
| Und § 4, Musik?
  ottilie [4s]: Both records are on duty. (It is a festival. We are having it outside.)
              | Beide Platten haben Dienst. (Es ist ein Fest. Wir feiern draußen.)

ottilie [6s]: A full bucket on a garden table at dusk. The whole sky is in it, with birds, and beside it stands a lamp
            | Ein voller Eimer auf einem Gartentisch in der Dämmerung. Der ganze Himmel ist darin, mit Vögeln, und daneben steht eine Lampe
  .image shb_bucket
thewell [6s]: The sky isn't round (not round).
            | Der Himmel ist ja gar nicht rund (gar nicht).
thewell [6s]: There, on the left. 41,208 (eight, wait). Now it is going out on the right (right).
            | Da, von links. 41.208 (acht, sacht). Jetzt geht er rechts hinaus (hinaus).
narrator [6s]: The starling flies over the market, over the church, over the hill. Nobody says a word. Emil has taken off the good jacket and put it round the bucket.
             | Der Star fliegt über den Markt, über die Kirche, über den Hügel. Keiner sagt ein Wort. Emil hat die gute Jacke ausgezogen und um den Eimer gelegt.
thewell [7s]: It is still there (still there).
            | Er ist noch da (noch da).

- Would you like another form?
| Möchtest du noch ein Formular?
- Is there anything else that you wish for?
| Wünschst du dir noch etwas?

thewell [7s]: Not today (tomorrow).
            | Heute nicht (morgen).
  .important
