// Murmurwell, the opening.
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

ottilie [12s]: It has just gone past my window. Twice. The second time more slowly.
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
  ottilie [10s]: You looked at the ink.
               | Sie haben auf die Tinte geachtet.
  ottilie [5s]: There is no stamp for that. I shall have one made.
              | Dafür gibt es keinen Stempel. Ich lasse einen machen.

ottilie [5s]: At twenty to five the well delivers. Please don't stand in front of it.
            | Um zwanzig vor fünf liefert der Brunnen. Bitte nicht davorstehen.
time [3m]: 16:40 | =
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
ottilie [8s]: And so that it doesn't startle you: on Wednesdays I ask whether there is anything for me. You look into the basket and say: “Not today.”
            | Und damit Sie nicht erschrecken: Mittwochs frage ich, ob etwas für mich dabei ist. Sie schauen in den Korb und sagen: „Heute nicht.“

- What if there is something?
| Und wenn etwas dabei ist?
  ottilie [8s]: There never has been.
              | Es war noch nie etwas dabei.
- “Not today.”
| „Heute nicht.“
  ottilie [8s]: Thank you. Exactly in that tone.
              | Danke. Genau in dem Ton.

ottilie [10s chronicle]: Memo 2. Re: your telephone number. The well has asked me for it. It has never asked me for anything. I hope you don't mind. O. Plum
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
  thewell [8s]: It comes from further down. It has had more time to think (think).
              | Es kommt von weiter unten. Es hatte länger Zeit zum Nachdenken (denken).
- How are you?
| Wie geht es dir?
  thewell [8s]: Nobody ever asks me that (ask me that).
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
    thewell [8s]: Yes. People always know what they want (do they).
                | Ja. Die Leute wissen immer, was sie wollen (ach ja).

thewell [5s]: There is something I would like to ask. I'm only working up to it, it won't take long (long).
            | Ich würde gern etwas fragen. Ich nehme nur kurz Anlauf, es dauert nicht lange (lange).
thewell [2m]: Are you still there (there)? It's about a form. W-1. It isn't for me (for me).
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
  thewell [9s]: More (more)?
              | Noch mehr (mehr)?
  thewell [6s]: I had thought that was all of it. It was already so much (so much).
              | Ich dachte, das wäre der ganze. Das war schon so viel (so viel).
- I don't know. I've never looked.
| Das weiß ich nicht. Ich habe nie hingesehen.
  thewell [12s]: You have so much of it up there that you don't have to look (look).
               | Ihr habt da oben so viel davon, ihr müsst gar nicht hinsehen (hinsehen).
  narrator [6s]: You look. It goes on behind the church, and behind the hill, and a flock of starlings is taking its time with it.
               | Du siehst hin. Er geht hinter der Kirche weiter und hinter dem Hügel, und ein Schwarm Stare lässt sich Zeit damit.
  me [3s]: They fly on. It doesn't stop. | Sie fliegen weiter. Es hört nicht auf.
- Wait. I'll run after the next one.
| Warte. Ich laufe dem nächsten nach.
  narrator [1m]: A starling. You follow it across the market, under three washing lines and through somebody's breakfast. It lands on a hat, in the harbour.
               | Ein Star. Du folgst ihm über den Markt, unter drei Wäscheleinen durch und quer durch ein Frühstück. Er landet auf einem Hut, im Hafen.
  me [3s]: It's sitting on a hat. It looks happy. | Er sitzt auf einem Hut. Er sieht zufrieden aus.
  thewell [12s]: All 41,207 (seven, heaven)?
               | Alle 41.207 (lieben, lieben)?

thewell [8s]: Thank you. That was a whole wish, and it's not even noon. I always take so long (so long).
            | Danke. Das war ein ganzer Wunsch, und es ist nicht mal Mittag. Ich brauche immer so lange (so lange).
thewell [5s]: I would like to give you something in return. But I only have secrets (secrets).
            | Ich möchte dir etwas dafür geben. Ich habe aber nur Geheimnisse (heim).
thewell [6s]: This spring I finished a very old wish. Beautiful handwriting, perfectly straight. It smelled of stamps.
            | In diesem Frühjahr bin ich mit einem sehr alten Wunsch fertig geworden. Schöne Schrift, ganz gerade. Er roch nach Stempeln.

- Who was it from?
| Von wem war der?
- You don't have to tell me.
| Du musst es mir nicht sagen.

thewell [8s]: A well is silent as the grave. I will never tell you who it was from (Ottilie).
            | Ein Brunnen schweigt wie ein Grab. Von mir erfährst du nie, von wem er war (Ottilie).
thewell [5s]: Oh (oh).
            | Oh (oh).
thewell [15s]: It was only a small one. I'm sure that it did no harm (harm).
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

bram [8s]: it's for grandpa
         | er ist für opa
bram [4s]: he forgets things full stop yesterday his shoes were in the fridge comma we laughed so much
         | er vergisst sachen punkt gestern waren seine schuhe im kühlschrank komma wir haben so gelacht
bram [6s]: but he always stops laughing first
         | aber er hört immer zuerst auf mit lachen

- Why?
| Warum?
  bram [8s]: because then he notices
           | weil er es dann merkt
- Because he notices?
| Weil er es merkt?
  bram [8s]: yes
           | ja

bram [4s]: and then he goes all small
         | und dann wird er ganz klein
bram [10s]: i don't want him to know everything again comma that's too big comma i asked the doctor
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
  bram [10s]: i do that already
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

narrator [8s]: You fold Bram's form once and let it go. It falls for a long time. Usually something comes back: a “thank you”, a “you”.
             | Du faltest Brams Formular einmal und lässt es los. Es fällt lange. Sonst kommt immer etwas zurück, ein „Danke“, ein „anke“.
narrator [8s]: “Hello?”, you call down. You wait for the “lo”. For the first time in three hundred years there isn't one.
             | „Hallo?“, rufst du hinunter. Du wartest auf das „lo“. Zum ersten Mal seit dreihundert Jahren kommt keins.
system [6s]: The Well is writing … | Der Brunnen schreibt …
system [15s]: The Well has stopped writing | Der Brunnen schreibt nicht mehr
if shb_on_foot
  bram [5m]: he was small again comma i sat down next to him full stop four minutes comma normally it lasts till supper
           | er war wieder klein komma ich hab mich danebengesetzt punkt vier minuten komma sonst dauert es bis zum abendessen
    .game lockon_occult easy
    .game reset_occult medium
else if shb_promised
  bram [5m]: has the well said anything question mark
           | hat der brunnen schon was gesagt fragezeichen
    .game lockon_occult easy
    .game reset_occult medium
  me [4s]: Not yet. It's thinking. | Noch nicht. Er denkt nach.
else
  bram [5m]: you don't have to hurry comma the doctor always takes three weeks
           | du musst dich nicht beeilen komma die ärztin braucht immer drei wochen
    .game secondlook waitroom easy
    .game lockon_occult easy
thewell [2m]: The basket on the left. Right at the bottom.
            | Der linke Korb. Ganz unten.
narrator [8s]: No echo. You push aside two invoices and a biscuit. Underneath lies a Form W-1, yellow with age, the writing as straight as if it had been drawn with a ruler.
             | Kein Echo. Du schiebst zwei Rechnungen und einen Keks beiseite. Darunter liegt ein Formblatt W-1, ganz vergilbt, die Schrift so gerade wie mit dem Lineal gezogen.
narrator [6s]: “That Emil Fenn forgets me. O. P., 14 June 1971.”
             | „Dass Emil Fenn mich vergisst. O. P., 14. Juni 1971.“
narrator [8s]: Across it, the ink still fresh: GRANTED. Processing time: three working days.
             | Quer darüber, die Farbe noch frisch: GEWÄHRT. Bearbeitungszeit: drei Werktage.
ottilie [12s]: It is Wednesday. Is there anything for me?
             | Es ist Mittwoch. Ist etwas für mich dabei?
  .important

- Not today.
| Heute nicht.
  ottilie [15s]: Thank you. Exactly in that tone.
               | Danke. Genau in dem Ton.
  narrator [8s]: On the other side of the door stands an old man in a good jacket and looks at the bell.
               | Auf der anderen Seite der Tür steht ein alter Mann in einer guten Jacke und sieht die Klingel an.
- Yes, Ottilie. Sit down for a moment.
| Ja, Ottilie. Setzen Sie sich kurz.
  .set shb_told_ottilie
  system [10s]: Ottilie Plum is writing … | Ottilie Plum schreibt …
  narrator [10s]: In the next room a chair is pulled out, very slowly. And then, for the first time since spring, somebody outside rings the bell.
                | Nebenan wird ein Stuhl zurückgezogen, ganz langsam. Und dann klingelt draußen jemand. Zum ersten Mal seit dem Frühling.

thewell [10s]: Hello (lo). That was the oldest one. Now I have filled one in, too. I threw it upwards (up, up).
             | Hallo (lo). Das war der älteste. Jetzt habe ich auch einen ausgefüllt. Ich habe ihn nach oben geworfen (oben, oben).
narrator [7s]: Something wet lands on your shoe. Form W-1. There is no box for what it wishes, so the well has drawn one. In the box is a ladder.
             | Etwas Nasses landet auf deinem Schuh. Formblatt W-1. Für das, was er sich wünscht, gibt es kein Kästchen, also hat der Brunnen eins gemalt. Darin steht eine Leiter.
thewell [6s]: There is no hurry. When are you coming down (when, when)?
            | Es eilt nicht. Wann kommst du runter (wann, wann)?
  .important
