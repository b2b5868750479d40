// Kestrine, chapter one: The Number.
feed kst

=== kst_goodnight
  with tobin
  title Goodnight, Mara | Gute Nacht, Mara
  about Somebody writes goodnight to a number that never answers.
      | Jemand schreibt einer Nummer gute Nacht, die nie antwortet.
  beat 100
  music kst_ambient_0

time: Tuesday, 22:41 | Dienstag, 22:41
tobin [2s]: goodnight mara
          | gute nacht mara
tobin [3s]: it's tuesday. we had the soup you hate
          | ist dienstag. es gab die suppe, die du hasst
tobin [2s]: i ate yours too. you're welcome
          | hab deine mitgegessen. gern geschehen
tobin [6s]: that's 334 by the way
          | das ist übrigens die 334

- Sorry, who is this?
| Entschuldige, wer ist da?
  .set kst_honest
  tobin [7s]: ... | =
  tobin [2s]: no
            | nein
  tobin: this number doesn't answer
       | diese nummer antwortet nicht
  tobin: that's the whole point of this number
       | das ist der ganze sinn von dieser nummer
- I think you have the wrong number.
| Ich glaube, du hast dich in der Nummer geirrt.
  .set kst_honest
  tobin [7s]: i don't
            | hab ich nicht
  tobin [2s]: i could type this number under water
            | die nummer kann ich unter wasser tippen
  tobin: who are you and why are you in it
       | wer bist du und was machst du da drin
- Goodnight.
| Gute Nacht.
  .set kst_lied
  system [3s]: Tobin is calling …
             | Tobin ruft an …
    .vibrate
  system [9s]: Missed call
             | Verpasster Anruf
  tobin: mara | =
  tobin: MARA | =
    .important
  tobin [2s]: what's our boat called
            | wie heißt unser boot
  - I'm not Mara. I'm sorry. I shouldn't have written that.
  | Ich bin nicht Mara. Es tut mir leid. Das hätte ich nicht schreiben dürfen.
    tobin [8s]: no
              | nein
    tobin: you shouldn't
         | hättest du nicht
  - The … Duck?
  | Die … Ente?
    tobin [8s]: it's called unsinkable two
              | es heißt unsinkbar zwei
    tobin [2s]: there was a one
              | es gab eine eins
    tobin [4s]: so you're not her. and you tried. wow
              | du bist es also nicht. und hast es versucht. wow

- I bought this phone on Monday. The number was already in it.
| Ich habe das Handy am Montag gekauft. Die Nummer war schon drin.
  tobin [3s]: from ilka? the shop with the dead robot in the window?
            | bei ilka? der laden mit dem toten roboter im fenster?
- Who is Mara?
| Wer ist Mara?
  tobin [5s]: you first. where did you get that phone
            | du zuerst. woher hast du das handy
  tobin [3s]: wait. second signal? the shop with the dead robot in the window?
            | warte. second signal? der laden mit dem toten roboter im fenster?

tobin [2s]: ok
          | okay
tobin: ok ok ok
     | okay okay okay
tobin [5s]: mara's my sister. she's been gone for eleven months
          | mara ist meine schwester. sie ist seit elf monaten weg
tobin: i write goodnight, it says delivered, nobody answers. that's how it works
     | ich schreib gute nacht, da steht zugestellt, keiner antwortet. so funktioniert das
tobin [3s]: you just broke it a little
          | du hast es gerade ein bisschen kaputt gemacht

- I'm sorry. Shall I stop answering?
| Tut mir leid. Soll ich nicht mehr antworten?
  tobin [4s]: yes
            | ja
  tobin [6s]: no
            | nein
  tobin [2s]: i'll think about it
            | ich überleg's mir
- You can go on writing. I don't mind.
| Du kannst ruhig weiter schreiben. Mich stört es nicht.
  tobin [5s]: that's either really nice or really creepy
            | das ist entweder sehr nett oder sehr gruselig
  tobin: i'm going with nice. it's late
       | ich nehm nett. ist schon spät
- What happened to her?
| Was ist mit ihr passiert?
  tobin [6s]: she rowed out on the lake one night. the boat came back
            | sie ist nachts auf den see gerudert. das boot kam zurück
  tobin [2s]: everyone has a theory. the sergeant has a file. the file is closed
            | alle haben eine theorie. der sergeant hat eine akte. die akte ist zu

tobin [15s]: hey
           | du
tobin: are you the new one above the bakery
     | bist du neu über der bäckerei
  .female | bist du die neue über der bäckerei
  .male | bist du der neue über der bäckerei

- That was quick.
| Das ging schnell.
  tobin [2s]: there are nine windows on that street. yours was dark until saturday
            | die straße hat neun fenster. deins war bis samstag dunkel
  tobin: i count things. it's a whole problem
       | ich zähle sachen. das ist ein thema für sich
- Why do you ask?
| Warum fragst du?
  tobin [2s]: because then you can see the lake
            | weil du dann den see siehst

tobin [2s]: look out of the window. across the water, all the way up
          | guck aus dem fenster. übers wasser, ganz nach oben
narrator [6s]: You draw the curtain. Fog lies on the Long Water. On the ridge behind it, where the map shows nothing, a lamp is burning.
             | Du ziehst den Vorhang auf. Über dem Langen Wasser liegt Nebel. Auf dem Kamm dahinter, wo die Karte nichts zeigt, brennt eine Lampe.
tobin [3s]: The lamp-house on the ridge, a single window lit
          | Das Lampenhaus auf dem Kamm, ein einziges Fenster hell
  .image kst_lamp_lit
  .glossary The Kestrine = Lamp-house above the Long Water, built in 1904. Out of use, out of power, out of bounds.
          | Die Kestrine = Lampenhaus über dem Langen Wasser, erbaut 1904. Außer Betrieb, ohne Strom, Betreten verboten.
tobin: that's from my side. you see it too, right
     | das ist von mir aus. du siehst es auch, oder

- I see it. Who lives there?
| Ich sehe es. Wer wohnt da?
  tobin [2s]: nobody
            | niemand
- Somebody forgot to turn off the light.
| Da hat jemand vergessen, das Licht auszumachen.
  tobin [2s]: yeah. in 1987
            | ja. 1987

tobin: that's the kestrine. they cut the power before i was born
     | das ist die kestrine. der strom ist seit vor meiner geburt weg
tobin [3s]: and for eleven nights the lamp's been on
          | und seit elf nächten ist die lampe an
tobin [2m]: ok weird question
          | okay komische frage
tobin: when ilka sold you the phone. did she say anything
     | als ilka dir das handy verkauft hat. hat sie irgendwas gesagt

- She said the battery was good and the past was my problem.
| Sie sagte, der Akku sei gut und die Vergangenheit mein Problem.
  tobin [2s]: sounds like her
            | klingt nach ihr
- Nothing. But she looked at me for a long time.
| Nichts. Aber sie hat mich lange angesehen.
  .set kst_ilka_stared
  tobin [5s]: ilka doesn't look at people. ilka looks at screws
            | ilka guckt keine leute an. ilka guckt schrauben an

tobin [4s]: because old numbers get given to new people. i know that. i looked it up
          | weil alte nummern an neue leute gehen. weiß ich. hab ich nachgelesen
tobin: so i've been paying for hers. every month. it was going to be a bike
     | also bezahl ich ihre. jeden monat. das sollte mal ein fahrrad werden
tobin [3s]: nobody else can have it
          | die kann sonst keiner haben
tobin [5s]: so how do you have it
          | also wieso hast du sie
  .important

- I don't know. I'll ask Ilka tomorrow.
| Ich weiß es nicht. Ich frage Ilka morgen.
  tobin [4s]: ok. don't say i sent you. she charges extra for feelings
            | okay. sag nicht, dass ich dich schick. gefühle kosten bei ihr extra
- Maybe it wanted to be answered.
| Vielleicht wollte sie, dass mal jemand rangeht.
  tobin [6s]: don't do that. don't be nice at eleven at night
            | lass das. sei nicht um elf uhr nachts nett

tobin [3s]: do you have a name
          | hast du einen namen
- [username].
| [username].
  tobin [3s]: ok [username]
            | okay [username]
- Wrong Number will do.
| Falsche Nummer reicht.
  .set kst_nameless
  tobin [3s]: first name wrong. nice to meet you
            | vorname falsch. freut mich

tobin: don't write back now. i need one goodnight that goes how it goes
     | schreib jetzt nicht zurück. ich brauch ein gute nacht, das geht wie immer
tobin [12s]: goodnight mara
           | gute nacht mara
if kst_nameless
  tobin [9s]: goodnight wrong number
            | gute nacht falsche nummer
else
  tobin [9s]: goodnight [username]
            | gute nacht [username]
narrator [20s]: Long after midnight something wakes you. Across the water the lamp goes dark, and comes back. As if somebody had closed an eye.
              | Lange nach Mitternacht weckt dich etwas. Drüben überm Wasser geht die Lampe aus und wieder an. Als hätte jemand ein Auge zugemacht.

=== kst_counter
  with ilka
  title Second Signal | =
  about A shop that repairs everything but the question whose number this was.
      | Ein Laden, der alles repariert, nur nicht die Frage, wessen Nummer das war.
  beat 200
  music kst_ambient_0

time: Wednesday, 09:12 | Mittwoch, 09:12
narrator [2s]: On the back of the receipt, in pencil: “Second Signal. Repairs, resurrections. Questions by text.”
             | Auf der Rückseite des Kassenzettels, mit Bleistift: „Second Signal. Reparaturen, Wiederbelebungen. Fragen bitte schriftlich.“

- Good morning. I bought a phone from you on Monday.
| Guten Morgen. Ich habe am Montag ein Handy bei Ihnen gekauft.
  ilka [12s]: My condolences.
            | Mein Beileid.
- Whose number did you sell me?
| Wessen Nummer haben Sie mir verkauft?
  ilka [12s]: Yours. I have the receipt.
            | Deine. Ich habe den Beleg.
- You stared at me on Monday. Why?
| Sie haben mich am Montag angestarrt. Warum?
  .if kst_ilka_stared
  ilka [12s]: I was estimating your screen protector.
            | Ich habe deine Schutzfolie geschätzt.

ilka [2s]: We open at ten. Screens forty, batteries fifteen. Advice is free until it's good.
         | Wir öffnen um zehn. Display vierzig, Akku fünfzehn. Rat ist umsonst, bis er gut ist.
ilka: And don't be so formal. I'm twenty, not a bank.
    | Und sag du. Ich bin zwanzig und keine Bank.

- A boy wrote to me last night. He thinks I have his sister's number.
| Gestern Nacht hat mir ein Junge geschrieben. Er sagt, ich habe die Nummer seiner Schwester.
  ilka [20s]: Tobin.
            | =
- Who is Mara?
| Wer ist Mara?
  ilka [20s]: Where did you get that name?
            | Woher hast du den Namen?
  ilka [6s]: Tobin. Of course. He still writes.
           | Tobin. Natürlich. Er schreibt immer noch.

ilka [4s]: Is he eating?
         | Isst er was?
- Soup. Two portions.
| Suppe. Zwei Portionen.
  ilka [3s]: Good.
           | Gut.
- He counts the nights. He's at 334.
| Er zählt die Nächte. Er ist bei 334.
  ilka [8s]: That boy could count a lake empty.
           | Der Junge zählt dir einen See leer.

ilka [5s]: Look. Numbers come in batches. The provider sends cards, I put cards into phones. It isn't romantic.
         | Hör zu. Nummern kommen stapelweise. Der Anbieter schickt Karten, ich stecke Karten in Handys. Romantisch ist das nicht.
- But he kept paying for hers. Nobody else could have got it.
| Aber er hat ihre weiter bezahlt. Die konnte niemand sonst bekommen.
  .set kst_pressed_ilka
  .important
  ilka [25s]: He did what?
            | Er hat was?
  ilka [3s]: Eleven months? Out of what? He's fifteen.
           | Elf Monate? Wovon? Er ist fünfzehn.
  ilka [7s]: I have to go. Customer.
           | Ich muss los. Kundschaft.
  narrator [4s]: From your window you can see the shop. There is no customer. There is only Ilka Orme behind her counter, both hands flat on the wood.
               | Von deinem Fenster aus siehst du den Laden. Da ist keine Kundschaft. Da ist nur Ilka Orme hinter ihrem Tresen, beide Hände flach auf dem Holz.
- So it's just chance?
| Also reiner Zufall?
  ilka [4s]: Chance. Half of my stock runs on it.
           | Zufall. Mein halbes Lager läuft damit.
  ilka [3s]: Customer. Later.
           | Kundschaft. Später.

time [15m]: 10:04 | =
ilka [3s]: The Ferrymen | =
  .song kst_low_water Low Water | Niedrigwasser
ilka [2s]: On the house.
         | Geht aufs Haus.
ilka [5s]: Mara played that in here until I charged her rent for it.
         | Das hat Mara hier gespielt, bis ich Miete dafür verlangt habe.

- You were friends.
| Ihr wart befreundet.
  ilka [6s]: We had a plan. She'd read the lake for one more summer, I'd sell the shop, and then the sea. A real one.
           | Wir hatten einen Plan. Sie liest noch einen Sommer lang den See ab, ich verkaufe den Laden, und dann ans Meer. An ein richtiges.
  ilka [3s]: I still have the map. It's under the robot.
           | Die Karte habe ich noch. Sie liegt unter dem Roboter.
- What did she do when she wasn't in here?
| Was hat sie gemacht, wenn sie nicht hier war?
  ilka [5s]: Read the lake. Row out, find the mark on the old pier, write it down. Every week, for the waterworks.
           | Den See gelesen. Rausrudern, den Strich am alten Steg suchen, aufschreiben. Jede Woche, fürs Wasserwerk.
  ilka [3s]: There's a sensor for that now. It never rows out at night.
           | Das macht jetzt ein Sensor. Der rudert nachts nicht raus.

- Last night there was a light across the lake. In the Kestrine.
| Gestern Nacht war ein Licht überm See. In der Kestrine.

#blink
ilka [9s]: Did it blink?
         | Hat es geblinkt?
system [5s]: Ilka has edited a message
           | Ilka hat eine Nachricht bearbeitet
  .rewrite blink What light? | Welches Licht?

- I read that before you changed it.
| Ich habe das gelesen, bevor du es geändert hast.
  ilka [8s]: Then you read fast. Annoying quality in a customer.
           | Dann liest du schnell. Lästig bei Kundschaft.
- It did blink. Once, in the night.
| Es hat geblinkt. Einmal, in der Nacht.
  ilka [15s]: Once, or did you only see it once?
            | Einmal, oder hast du es nur einmal gesehen?

if kst_pressed_ilka
  ilka [10s]: You ask good questions. Please ask them more quietly.
            | Du stellst gute Fragen. Stell sie bitte leiser.
ilka [5s]: One favour. Your next repair is free.
         | Ein Gefallen. Deine nächste Reparatur ist umsonst.
ilka [2s]: Leave the phone on tonight. Sound up, next to the bed.
         | Lass das Handy heute Nacht an. Ton laut, neben dem Bett.

- All right. I'll leave it on.
| Gut. Ich lasse es an.
  ilka [4s]: Thank you. I don't say that often. It's not on the price list.
           | Danke. Sage ich selten. Steht nicht auf der Preisliste.
- Not until you tell me why.
| Erst, wenn du mir sagst, warum.
  ilka [7s]: I'd have to lie, and I'm bad at it before noon. Leave it on out of spite. That works too.
           | Da müsste ich lügen, und das kann ich vormittags nicht. Lass es aus Trotz an. Geht auch.

ilka [12s]: And if it rings at seven past three, don't pick up.
          | Und wenn es um sieben nach drei klingelt, geh nicht ran.
  .important
ilka [5s]: Count.
         | Zähl mit.
