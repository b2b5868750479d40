// Kestrine, chapter one: The Number.
feed kst
in all languages

=== kst_goodnight
  with tobin
  title Goodnight, Mara | Gute Nacht, Mara
  about Somebody writes goodnight to a number that never answers.
      | Jemand schreibt einer Nummer gute Nacht, die nie antwortet.
  beat 100
  music kst_ambient_0

time [early]: Tuesday, 22:41 | Dienstag, 22:41
  .wallpaper tobin kst_fog_water
tobin [early]: goodnight mara
             | gute nacht mara
tobin [early]: it's tuesday. we had the soup you hate
             | ist dienstag. es gab die suppe, die du hasst
tobin [early]: i ate yours too. you're welcome
             | hab deine mitgegessen. gern geschehen
tobin [early]: that's 334 by the way
             | das ist übrigens die 334

- Sorry, who is this?
| Sorry, wer ist da?
  .early
  .set kst_honest
  tobin [3s]: no
            | nein
  tobin: this number doesn't answer
       | diese nummer antwortet nicht
  tobin: that's the whole point of this number
       | das ist der ganze sinn von dieser nummer
- I think you have the wrong number.
| Ich glaube, du hast die falsche Nummer.
  .set kst_honest
  tobin [4s]: i don't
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
  system [5s]: Missed call
             | Verpasster Anruf
  tobin: mara | =
  tobin: MARA | =
    .important
  tobin [2s]: what's our boat called
            | wie heißt unser boot
  - I'm not Mara. I'm sorry. I shouldn't have written that.
  | Ich bin nicht Mara. Es tut mir leid. Das hätte ich nicht schreiben dürfen.
    tobin [3s]: no
              | nein
    tobin: you shouldn't
         | hättest du nicht
  - The … Duck?
  | Die … Ente?
    tobin [3s]: it's called unsinkable two
              | es heißt unsinkbar zwei
    tobin [2s]: there was a one
              | es gab eine eins
    tobin [4s]: so you're not her. and you tried. wow
              | du bist es also nicht. und hast es versucht. wow

- I've only had this phone since Monday. You said goodnight then, too.
| Das Handy habe ich erst seit Montag. Da hast du auch schon Gute Nacht geschrieben.
  tobin [3s]: that was 333
            | das war die 333
  tobin [3s]: wait. is it from ilka? the shop with the dead robot in the window?
            | warte. ist das von ilka? der laden mit dem toten roboter im fenster?
- Who is Mara?
| Wer ist Mara?
  tobin [3s]: you first. where did you get that phone
            | du zuerst. woher hast du das handy
  tobin [3s]: wait. second signal? the shop with the dead robot in the window?
            | warte. second signal? der laden mit dem toten roboter im fenster?

tobin [2s]: ok
          | okay
tobin: ok ok ok
     | okay okay okay
tobin [4s]: mara's my sister. she's been gone for eleven months
          | mara ist meine schwester. sie ist seit elf monaten weg
tobin: i write goodnight, it says delivered, nobody answers. that's how it works
     | ich schreib gute nacht, da steht zugestellt, keiner antwortet. so funktioniert das
tobin [3s]: you just broke it a little
          | du hast es gerade ein bisschen kaputt gemacht

- I'm sorry. Shall I stop answering?
| Tut mir leid. Soll ich nicht mehr antworten?
  tobin [4s]: yes
            | ja
  tobin [4s]: no
            | nein
  tobin [2s]: i'll think about it
            | ich überleg's mir
- Keep writing. I don't mind.
| Du kannst ruhig weiterschreiben. Mich stört's nicht.
  tobin [3s]: that's either really nice or really creepy
            | das ist entweder sehr nett oder sehr gruselig
  tobin: i'm going with nice. it's late
       | ich nehm nett. ist schon spät
- What happened to her?
| Was ist mit ihr passiert?
  tobin [3s]: she rowed out on the lake one night. the boat came back
            | sie ist nachts auf den see gerudert. das boot kam zurück
  tobin [2s]: everyone has a theory. the sergeant has a file. the file is closed
            | alle haben eine theorie. der sergeant hat eine akte. die akte ist zu

tobin [5s]: hey
          | du
tobin: are you the new one above the bakery
     | bist du neu über der bäckerei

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
narrator [4s]: You pull the curtain aside. Fog lies on the Long Water. On the ridge behind it, where the map shows nothing, a lamp is burning.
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
     | das ist die kestrine. den strom haben sie abgestellt, da gab's mich noch gar nicht
tobin [3s]: and for eleven nights the lamp's been on
          | und seit elf nächten ist die lampe an
tobin [4s]: wait. mum's on the stairs
          | warte. mama kommt die treppe hoch
tobin [10s]: she always checks if i'm asleep. i'm really good at it
           | sie guckt immer, ob ich schlafe. das kann ich richtig gut
tobin [3s]: when ilka sold you the phone. did she say anything
          | als ilka dir das handy verkauft hat. hat sie irgendwas gesagt

- She said the battery was good and the past was my problem.
| Sie sagte, der Akku sei gut und die Vergangenheit mein Problem.
  tobin [2s]: sounds like her
            | klingt nach ihr
- Nothing. But she looked at me for a long time.
| Nichts. Aber sie hat mich lange angesehen.
  .set kst_ilka_stared
  tobin [3s]: ilka doesn't look at people. ilka looks at screws
            | ilka guckt keine leute an. ilka guckt schrauben an

tobin [4s]: i'm asking because old numbers get given to new people. i looked it up
          | ich frag, weil alte nummern an neue leute gehen. hab ich nachgelesen
tobin: so i've been paying for hers. every month. it was going to be a bike
     | also bezahl ich ihre. jeden monat. das sollte mal ein fahrrad werden
tobin [3s]: nobody else can have it
          | die kann sonst keiner haben
tobin [4s]: so how do you have it
          | also wieso hast du sie
  .important

- I don't know. I'll ask Ilka tomorrow.
| Ich weiß es nicht. Ich frage Ilka morgen.
  tobin [4s]: ok. don't say i sent you. she charges extra for feelings
            | okay. sag nicht, dass ich dich schick. gefühle kosten bei ihr extra
- Maybe it wanted to be answered.
| Vielleicht wollte sie, dass mal jemand rangeht.
  tobin [3s]: don't do that. don't be nice at eleven at night
            | lass das. nachts um elf ist man nicht nett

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
tobin [5s]: goodnight mara
          | gute nacht mara
if kst_nameless
  tobin [4s]: goodnight wrong number
            | gute nacht falsche nummer
else
  tobin [4s]: goodnight [username]
            | gute nacht [username]
narrator [5s]: Long after midnight something wakes you. Across the water the lamp goes dark, and comes back. As if somebody had closed an eye.
             | Lange nach Mitternacht weckt dich etwas. Drüben überm Wasser geht die Lampe aus und wieder an. Als hätte jemand ein Auge zugemacht.

=== kst_counter
  with ilka
  title Second Signal | =
  about A shop that repairs everything but the question whose number this was.
      | Ein Laden, der alles repariert, nur nicht die Frage, wessen Nummer das war.
  beat 200
  music kst_ambient_0

time [early]: Wednesday, 09:12 | Mittwoch, 09:12
  .wallpaper ilka kst_fog_reeds
narrator [early]: On the back of the receipt, in pencil: “Second Signal. Repairs, resurrections. Questions by text.”
                | Auf der Rückseite des Kassenzettels, mit Bleistift: „Second Signal. Reparaturen, Wiederbelebungen. Fragen bitte schriftlich.“

- Good morning. I bought a phone from you on Monday.
| Guten Morgen. Ich habe am Montag ein Handy bei Ihnen gekauft.
  .early
  ilka [3s]: My condolences.
           | Mein Beileid.
- Whose number did you sell me?
| Wessen Nummer haben Sie mir verkauft?
  ilka [3s]: Yours. I have the receipt.
           | Deine. Ich habe den Beleg.
- You stared at me on Monday. Why?
| Sie haben mich am Montag angestarrt. Warum?
  .if kst_ilka_stared
  ilka [3s]: I was estimating your screen protector.
           | Ich habe Maß genommen. Für eine Schutzfolie.

ilka [2s]: We open at ten. Screens forty, batteries fifteen. Advice is free until it's good.
         | Wir öffnen um zehn. Display vierzig, Akku fünfzehn. Rat ist umsonst, bis er gut ist.
ilka: And don't be so formal. I'm twenty, not a bank.
    | Und sag du. Ich bin zwanzig und keine Bank.

- A boy wrote to me last night. He thinks I have his sister's number.
| Gestern Abend hat mir ein Junge geschrieben. Er sagt, ich habe die Nummer seiner Schwester.
  ilka [4s]: Tobin.
           | =
- Who is Mara?
| Wer ist Mara?
  ilka [4s]: Where did you get that name?
           | Woher hast du den Namen?
  ilka [4s]: Tobin. Of course. He still writes.
           | Tobin. Natürlich. Er schreibt immer noch.

ilka [4s]: Is he eating?
         | Isst er was?
- Soup. Two portions.
| Suppe. Zwei Portionen.
  ilka [3s]: Good.
           | Gut.
- He counts the nights. He's at 334.
| Er zählt die Nächte. Er ist bei 334.
  ilka [3s]: That boy could count a lake empty.
           | Der Junge zählt dir einen See leer.

ilka [4s]: Look. Numbers come in batches. The provider sends cards, I put cards into phones. It isn't romantic.
         | Hör zu. Nummern kommen stapelweise. Der Anbieter schickt Karten, ich stecke Karten in Handys. Romantisch ist das nicht.
- But he kept paying for hers. Nobody else could have got it.
| Aber er hat ihre weiter bezahlt. Die konnte niemand sonst bekommen.
  .set kst_pressed_ilka
  .important
  ilka [4s]: He did what?
           | Er hat was?
  ilka [3s]: Eleven months? Out of what? He's fifteen.
           | Elf Monate? Wovon? Er ist fünfzehn.
  ilka [5s]: I have to go. Customer.
           | Ich muss los. Kundschaft.
  narrator [4s]: From your window you can see the shop. There is no customer. There is only Ilka Orme behind her counter, both hands flat on the wood.
               | Von deinem Fenster aus siehst du den Laden. Da ist keine Kundschaft. Da ist nur Ilka Orme hinter ihrem Tresen, beide Hände flach auf dem Holz.
- So it's just chance?
| Also reiner Zufall?
  ilka [4s]: Chance. Half of my stock runs on it.
           | Zufall. Mein halbes Lager läuft damit.
  ilka [3s]: Customer. Later.
           | Kundschaft. Später.

time [30s]: 10:04 | =
ilka [3s]: The Ferrymen | =
  .song kst_low_water Low Water | Niedrigwasser
  .album kst_low_water
ilka [2s]: On the house.
         | Geht aufs Haus.
ilka [4s]: Mara played that in here until I charged her rent for it.
         | Das hat Mara hier so lange gespielt, bis ich Miete verlangt habe.

- You were friends.
| Ihr wart befreundet.
  ilka [3s]: We had a plan. She'd read the lake for one more summer, I'd sell the shop, and then the sea. A real one.
           | Wir hatten einen Plan. Sie liest noch einen Sommer lang den See ab, ich verkaufe den Laden, und dann ans Meer. An ein richtiges.
  ilka [3s]: I still have the map. It's under the robot.
           | Die Karte habe ich noch. Sie liegt unter dem Roboter.
- What did she do when she wasn't in here?
| Was hat sie gemacht, wenn sie nicht hier war?
  ilka [3s]: Read the lake. Row out, find the mark on the old pier, write it down. Every week, for the waterworks.
           | Den See gelesen. Rausrudern, den Strich am alten Steg suchen, aufschreiben. Jede Woche, fürs Wasserwerk.
  ilka [3s]: There's a sensor for that now. It never rows out at night.
           | Das macht jetzt ein Sensor. Der rudert nachts nicht raus.

- Last night there was a light across the lake. In the Kestrine.
| Gestern Abend war da ein Licht überm See. In der Kestrine.

#blink
ilka [4s]: Did it blink?
         | Hat es geblinkt?
system [4s]: Ilka has edited a message
           | Ilka hat eine Nachricht bearbeitet
  .rewrite blink What light? | Welches Licht?

- I read that before you changed it.
| Ich habe das gelesen, bevor du es geändert hast.
  ilka [3s]: Then you read fast. Annoying quality in a customer.
           | Dann liest du schnell. Lästig bei Kundschaft.
- It did blink. Once, in the night.
| Es hat geblinkt. Einmal, in der Nacht.
  ilka [3s]: Once, or did you only see it once?
           | Einmal, oder hast du es nur einmal gesehen?

if kst_pressed_ilka
  ilka [6s]: You ask good questions. Please ask them more quietly.
           | Du stellst gute Fragen. Stell sie bitte leiser.
ilka [4s]: Do me a favour. Your next repair is free.
         | Tu mir einen Gefallen. Dafür ist deine nächste Reparatur umsonst.
ilka [2s]: Leave the phone on tonight. Sound up, next to the bed.
         | Lass das Handy heute Nacht an. Ton laut, neben dem Bett.

- All right. I'll leave it on.
| Gut. Ich lasse es an.
  ilka [4s]: Thank you. I don't say that often. It's not on the price list.
           | Danke. Sage ich selten. Steht nicht auf der Preisliste.
- Not until you tell me why.
| Erst, wenn du mir sagst, warum.
  ilka [3s]: I'd have to lie, and I'm bad at it before noon. Leave it on out of spite. That works too.
           | Da müsste ich lügen, und das kann ich vormittags nicht. Lass es aus Trotz an. Geht auch.

ilka [5s]: And if it rings at seven past three, don't pick up.
         | Und wenn es um sieben nach drei klingelt, geh nicht ran.
  .important
ilka [4s]: Count.
         | Zähl mit.
  .post curtain

=== kst_blink
  with tobin
  title Count with me | Zähl mit
  about At seven past three the phone rings, but not the way phones ring.
      | Um sieben nach drei klingelt das Handy, nur nicht so, wie Handys klingeln.
  beat 300
  music kst_ambient_0

time: Thursday, 03:07 | Donnerstag, 03:07
system [2s]: Unknown is calling … | Unbekannt ruft an …
  .vibrate
narrator [4s]: Short rings, in groups, with gaps between them. Behind the curtain the lamp goes on and off in time. You don't pick up.
             | Kurzes Klingeln, in Gruppen, mit Lücken dazwischen. Hinterm Vorhang geht im selben Takt die Lampe an und aus. Du gehst nicht ran.
tobin [5s]: your light's on
          | bei dir ist licht
tobin [2s]: it's 3:09. nobody's light is on at 3:09. i'd know
          | es ist 3:09. um 3:09 hat keiner licht. das wüsste ich
if kst_lied
  tobin [3s]: and tonight you're you, ok? no being my sister
            | und heute bist du du, okay? nicht meine schwester
else
  tobin [3s]: sorry. you're the only person i know who answers
            | tschuldigung. ich kenn sonst keinen, der antwortet

- My phone just rang. In time with the lamp.
| Mein Handy hat gerade geklingelt. Im Takt der Lampe.
  tobin [3s]: i've got two jumpers on. that went through both
            | ich hab zwei pullis an. das ging durch beide
- You have school in five hours.
| Du hast in fünf Stunden Schule.
  tobin [3s]: i know. for once i'm early
            | weiß ich. einmal bin ich pünktlich

tobin [3s]: the lamp does this every night at 3:07. i write it on the wall behind my calendar
          | das macht die lampe jede nacht um 3:07. ich schreib's an die wand hinter meinem kalender
tobin [2s]: and every morning i think i made it up
          | und jeden morgen denk ich, ich hab's mir ausgedacht
tobin [3s]: so now you count. i won't say a word
          | also zählst jetzt du. ich sag kein wort
tobin [4s]: The lamp of the Kestrine, blinking | Die Lampe der Kestrine, sie blinkt
  .film kst_blink
tobin [16s]: the tapping's my pencil. it counts along, i can't stop it
           | das klopfen ist mein bleistift. der zählt mit, den krieg ich nicht aus

- Three. One. Two.
| Drei. Eins. Zwei.
  tobin [4s]: that'd be less than yesterday. it's never less
            | das wäre weniger als gestern. weniger wird es nie
  tobin [2s]: watched it again. four, one, two
            | hab noch mal geguckt. vier, eins, zwei
- Four. Two. One.
| Vier. Zwei. Eins.
  tobin [4s]: so close. turn the end round. four, one, two
            | ganz knapp. das ende andersrum. vier, eins, zwei
- Four. One. Two.
| Vier. Eins. Zwei.
  .set kst_decoded
  tobin [3s]: ok
            | okay
  tobin [2s]: i didn't say a word. then it's real
            | ich hab kein wort gesagt. dann gibt's das wirklich
- Four. One. Three.
| Vier. Eins. Drei.
  tobin [4s]: one of those was you blinking. four, one, two
            | einmal davon hast du geblinzelt. vier, eins, zwei

tobin [4s]: 412. last night was 410. the first night was 390
          | 412. gestern war's 410. in der ersten nacht 390
tobin [2s]: it only ever goes up
          | es geht immer nur rauf

- 412 what?
| 412 was?
  tobin [2s]: that's on the wall too. with three question marks
            | steht auch an der wand. mit drei fragezeichen
- Somebody over there is counting, like you.
| Da drüben zählt jemand, so wie du.
  tobin [3s]: nobody counts like me. one person did
            | so wie ich zählt keiner. eine schon

tobin [3s]: stay awake. i'm going to find a 412
          | bleib wach. ich such eine 412
time [2m]: 03:56 | =
tobin [2s]: ok. the 412 was the bus to the sea. it doesn't go any more
          | okay. die 412 war der bus ans meer. fährt nicht mehr
tobin [2s]: page 412 in the atlas is belgium
          | seite 412 im atlas ist belgien
tobin [3s]: and 412 is what the bike costs. so that's nice
          | und 412 kostet das fahrrad. auch schön

- What if there's a dot missing? 41.2.
| Und wenn da ein Komma fehlt? 41,2.
  tobin [3s]: mara never wrote the dot. dots are for people with time, she said
            | mara hat nie kommas gemacht. kommas sind für leute mit zeit, hat sie gesagt
- Two or three more each night. Like something filling up.
| Jede Nacht zwei, drei mehr. Als würde etwas volllaufen.
  tobin [3s]: wait. that's tenths. mara wrote tenths like that, without the dot. 41.2
            | warte. das sind zehntel. mara hat zehntel so geschrieben, ohne komma. 41,2

tobin [4s]: and no, it's not the lake. i checked
          | und nein, der see ist es nicht. hab ich nachgeguckt
tobin [3s]: Good evening, flock! The Long Water stands at 38.6 metres. All is wool!
          | Guten Abend, liebe Herde! Das Lange Wasser steht bei 38,6 Metern. Eure Schäfchen sind im Trockenen!
  .forwarded bellwether
tobin [3s]: it's said 38.6 since july. bellwether's never wrong. it's so annoying
          | das schreibt es seit juli. bellwether irrt sich nie. das nervt so

- Since July? It has rained every day since I moved in.
| Seit Juli? Seit ich hier wohne, regnet es jeden Tag.
  tobin [4s]: huh
            | hm
- Then it's 41.2 of something else.
| Dann sind es 41,2 von etwas anderem.
  tobin [3s]: yeah. go to sleep. one of us has to be good at something tomorrow
            | ja. geh schlafen. einer von uns muss morgen was können

narrator [5s]: Eight past four. You drink a glass of water at the kitchen tap and listen. It is raining again.
             | Acht nach vier. Du trinkst in der Küche ein Glas Leitungswasser und horchst. Es regnet wieder.

=== kst_stranger
  with hesper
  title Dear Stranger | Liebes Gegenüber
  about A letter about curtains, and four minutes of tea.
      | Ein Brief über Vorhänge und vier Minuten Tee.
  beat 400
  group kst_visit
  music kst_ambient_0

time [early]: Thursday, 16:15 | Donnerstag, 16:15
  .wallpaper hesper kst_fog_ridge
hesper [early chronicle]: Dear Stranger, I have just poured the tea. Please stay where you are.
                        | Liebes Gegenüber, ich habe eben den Tee aufgegossen. Bitte bleiben Sie, wo Sie sind.
  .set kst_met_hesper
hesper [3s early chronicle]: It wants four minutes.
                           | Er braucht vier Minuten.

- Who is this?
| Wer schreibt da?
  hesper [3s]: In four minutes I shall be better at that question.
             | In vier Minuten kann ich das besser beantworten.
- All right. I'm staying.
| Gut. Ich bleibe hier.
  hesper [3s]: How kind. Most people go and get something done.
             | Wie nett. Die meisten gehen und erledigen etwas.
- I give mine three.
| Meiner kriegt drei.
  hesper [3s]: I have heard of such people.
             | Von solchen Leuten habe ich gehört.

hesper [4m chronicle]: There.
                     | So.
hesper [3s chronicle]: I write about your curtains. You leave them open at night, and then your window lies in the lake beside my lamp. From the water one cannot tell which of them is home.
                     | Es geht um Ihre Vorhänge. Nachts stehen sie offen, und dann liegt Ihr Fenster neben meiner Lampe im See. Vom Wasser aus weiß man nicht, welches von beiden das Zuhause ist.

- Your lamp? The Kestrine is empty.
| Ihre Lampe? Die Kestrine steht leer.
  hesper [3s]: Then I have been very quiet.
             | Dann war ich wohl sehr leise.
- Who is out on the water at night?
| Wer ist denn nachts auf dem Wasser?
  hesper [3s]: Somebody who has had wet feet on your account. Twice.
             | Jemand, der Ihretwegen nasse Füße hatte. Zweimal.

hesper [4s chronicle]: Would you draw them before three? H. Q.
                     | Würden Sie sie vor drei Uhr zuziehen? H. Q.

- Yes. Before three. I promise.
| Ja. Vor drei. Versprochen.
  .set kst_drew_curtains
  hesper [3s]: Thank you. I shall think of you kindly, in the dark.
             | Danke. Ich werde im Dunkeln freundlich an Sie denken.
- I'd rather see the lake.
| Ich sehe lieber den See.
  hesper [3s]: I would rather see the valley. One gets used to it. It takes about sixty years.
             | Und ich lieber das Tal. Man gewöhnt sich. Es dauert ungefähr sechzig Jahre.

hesper [1m chronicle]: Dear Stranger, I have just climbed a hundred and twelve stairs and cannot think what for. Are you still there?
                     | Liebes Gegenüber, ich bin eben hundertzwölf Stufen hinaufgestiegen und weiß nicht mehr, wozu. Sind Sie noch da?
- I'm here.
| Ich bin da.
- To light the lamp, perhaps?
| Vielleicht, um die Lampe anzuzünden?
  hesper [3s]: That will have been it.
             | Das wird es gewesen sein.

#slip
hesper [3s]: Is he sleeping? 0 to 10.
           | Schläft er? 0 bis 10.
system [4s]: Hesper Quill has deleted a message
           | Hesper Quill hat eine Nachricht gelöscht
  .hide slip
hesper [7s chronicle]: Dear Stranger, kindly overlook that. I had lent somebody my telephone, and have taken it back.
                     | Liebes Gegenüber, übersehen Sie das bitte. Ich hatte mein Telefon kurz verliehen und habe es mir zurückgeholt.

- Who is there with you?
| Wer ist da bei Ihnen?
  hesper [3s]: A kettle, and a good deal of weather.
             | Ein Kessel und ziemlich viel Wetter.
- If that was about Tobin: 2. He's up at three, counting.
| Falls das Tobin meint: 2. Um drei ist er wach und zählt.
  hesper [4s]: Thank you. Somebody here has just put her cup down very carefully.
             | Danke. Hier hat eben jemand sehr vorsichtig die Tasse abgestellt.

if kst_told_brandt
  hesper [4s chronicle]: P.S. Ansel Brandt is standing on your pier with field glasses. I have waved.
                       | P. S. Auf Ihrem Steg steht Ansel Brandt mit dem Fernglas. Ich habe gewinkt.
else
  hesper [4s chronicle]: P.S. Should Ansel Brandt speak to you of lights: as a boy he slept with the door open. Please do not frighten him.
                       | P. S. Falls Ansel Brandt mit Ihnen über Lichter spricht: Als Junge schlief er nur bei offener Tür. Bitte erschrecken Sie ihn nicht.
hesper [5s chronicle]: P.P.S. Tonight the number will be higher. You need not wake the boy. He will be up. H. Q.
                     | P. P. S. Heute Nacht wird die Zahl höher sein. Den Jungen müssen Sie nicht wecken. Er wird wach sein. H. Q.

=== kst_routine
  with brandt
  title A routine matter | Reine Routine
  about The police would like a number back, and do not ask a single question.
      | Die Polizei hätte gern eine Nummer zurück und stellt keine einzige Frage.
  beat 400
  group kst_visit
  music kst_ambient_0

time [early]: Thursday, 16:20 | Donnerstag, 16:20
  .wallpaper brandt kst_fog_reeds
brandt [early]: Good afternoon. Sergeant Brandt, police. There is no reason to worry.
              | Guten Tag. Sergeant Brandt, Polizei. Es besteht kein Grund zur Sorge.
brandt [3s early]: In my experience people worry anyway.
                 | Erfahrungsgemäß sorgt man sich trotzdem.

- What have I done?
| Was habe ich angestellt?
  brandt [3s]: Nothing that has reached my desk.
             | Nichts, was auf meinem Schreibtisch angekommen wäre.
- How did you get my number?
| Woher haben Sie meine Nummer?
  brandt [3s]: Strictly speaking it is not yours. That is the matter.
             | Genau genommen ist es nicht Ihre. Darum geht es.

brandt [4s]: The number on your telephone belongs to a young woman who is missing. I would like to have it back. Monday would suit me.
           | Die Nummer auf Ihrem Telefon gehört einer jungen Frau, die vermisst wird. Ich hätte sie gern zurück. Montag würde mir passen.
- Her brother says goodnight to it. I'm keeping it.
| Ihr Bruder sagt dieser Nummer gute Nacht. Ich behalte sie.
  brandt [5s]: I know that he does. In the first month they put his messages on my desk. I had that stopped. One should not read such things in uniform.
             | Das weiß ich. Im ersten Monat legte man mir seine Nachrichten auf den Tisch. Ich habe das abgestellt. So etwas liest man nicht in Uniform.
- Are you still looking for her?
| Suchen Sie sie noch?
  brandt [4s]: The file is closed. The drawer sticks.
             | Die Akte ist geschlossen. Die Schublade klemmt.

brandt [5s]: You must excuse me for a few minutes. A lady has reported the lake missing.
           | Sie müssen mich ein paar Minuten entschuldigen. Eine Dame hat den See als vermisst gemeldet.
brandt [2m]: It was fog.
           | Es war Nebel.
brandt [4s]: You live above the bakery, on the lake side. I assume that you look out at night.
           | Sie wohnen über der Bäckerei, zur Seeseite. Ich nehme an, dass Sie nachts hinaussehen.

- There's a light in the Kestrine. At seven past three it blinks.
| In der Kestrine brennt Licht. Um sieben nach drei blinkt es.
  .if not sys_prog_kst >= 500
  .set kst_told_brandt
  brandt [4s]: Thank you. I had hoped that it was my eyes.
             | Danke. Ich hatte gehofft, dass es an meinen Augen liegt.
  brandt [4s]: The ridge belongs to the waterworks. I will have to inform Mr Thale. That is the procedure.
             | Der Kamm gehört dem Wasserwerk. Ich werde Herrn Thale verständigen müssen. So ist der Dienstweg.
- At night I sleep.
| Nachts schlafe ich.
  brandt [3s]: A sound habit. Then it was somebody else who stood at your window at ten past three.
             | Eine gute Angewohnheit. Dann stand um zehn nach drei jemand anderes an Ihrem Fenster.
  brandt [3s]: I would lock the door.
             | Ich würde abschließen.
// Whoever opens this chat after Corvin's has told nobody in time, and the story has gone on without it.
- There's a light in the Kestrine. At seven past three it blinks.
| In der Kestrine brennt Licht. Um sieben nach drei blinkt es.
  .if sys_prog_kst >= 500
  brandt [4s]: Thank you. I had hoped that it was my eyes.
             | Danke. Ich hatte gehofft, dass es an meinen Augen liegt.
  brandt [4s]: I have made a note of it and put the note in the drawer. That is as far as most things get.
             | Ich habe es mir notiert und den Zettel in die Schublade gelegt. Weiter kommt bei uns das meiste nicht.

brandt [7s]: One last thing, and it is nothing. Should the boy mention a letter, I would be grateful if you changed the subject.
           | Noch etwas, es ist nichts weiter. Falls der Junge einen Brief erwähnt, wäre ich Ihnen dankbar, wenn Sie das Thema wechseln.
  .set kst_met_brandt
- What letter?
| Welchen Brief?
  brandt [4s]: Very good. Please keep to that wording.
             | Sehr gut. Bitte bleiben Sie bei diesem Wortlaut.
- He has never mentioned a letter.
| Er hat nie einen Brief erwähnt.
  brandt [4s]: No. He could not have.
             | Nein. Das kann er auch nicht.

=== kst_welcome
  with corvin
  title Welcome basket | Willkommenskorb
  about Bread, honey, a torch, and somebody who has plans for you.
      | Brot, Honig, eine Taschenlampe und jemand, der Pläne mit dir hat.
  beat 500
  contest waving tobin
  music kst_ambient_0

time [early]: Thursday, 19:30 | Donnerstag, 19:30
  .wallpaper corvin kst_lantern_water
corvin [2s early]: Hello [username]! Corvin here, from the waterworks. We haven't met yet, and that's on us.
                 | Hallo [username]! Corvin hier, vom Wasserwerk. Dass wir uns noch nicht kennen, geht auf uns.
corvin [3s]: There's a basket outside your door. Bread, honey, a torch. Every new neighbour gets one!
           | Vor deiner Tür steht ein Korb für unser neues Gesicht am See. Brot, Honig, eine Taschenlampe!
  .female | Vor deiner Tür steht ein Korb für unsere neue Nachbarin. Brot, Honig, eine Taschenlampe!
  .male | Vor deiner Tür steht ein Korb für unseren neuen Nachbarn. Brot, Honig, eine Taschenlampe!
if kst_told_brandt
  corvin [4s]: And Ansel says you've seen our light on the ridge. That's just the roofers. We love it when people look out for each other!
             | Und Ansel sagt, du hast unser Licht auf dem Kamm gesehen. Das sind nur die Dachdecker. Wir finden es toll, wenn Leute aufeinander achten!
else
  corvin [4s]: How's the view? We're a bit proud of that lake. Homemade!
             | Wie ist die Aussicht? Auf den See sind wir ein bisschen stolz. Selbst gemacht!

- Roofers, at three in the morning?
| Dachdecker, um drei Uhr nachts?
  .if kst_told_brandt
  corvin [3s]: Great question. We'll find out who knows that!
             | Super Frage. Wir finden raus, wer das weiß!
- Thank you, that's kind.
| Danke, das ist nett.
  corvin [3s]: That's us.
             | So sind wir.
- And what do you want from me?
| Und was wollt ihr von mir?
  corvin [4s]: That you're happy here. Nobody ever believes that one.
             | Dass du dich hier wohlfühlst. Das glaubt uns nie jemand.

corvin [4s]: That flat, though. Damp, isn't it? We've got one on the south side, dry as toast, same rent.
           | Aber diese Wohnung. Feucht, oder? Wir hätten eine auf der Südseite, trocken wie Zwieback, gleiche Miete.
corvin [3s]: And a new phone, with a number of your own. Nobody should have to live in someone else's.
           | Dazu ein neues Handy, mit eigener Nummer. Keiner sollte in einer fremden wohnen müssen.
corvin [2s]: Shall we say yes?
           | Sagen wir ja?

- We say yes.
| Wir sagen ja.
  .set kst_took_offer
  corvin [4s]: Wonderful! We'll bring the papers on Monday. You won't have to lift a thing.
             | Wunderbar! Am Montag kommen wir mit den Papieren. Du musst keinen Finger rühren.
- We say no, thank you.
| Wir sagen nein, danke.
  corvin [4s]: We respect that! We'll just ask again.
             | Das respektieren wir! Wir fragen einfach noch mal.
- Who told you it's someone else's number?
| Wer hat euch gesagt, dass es eine fremde Nummer ist?
  corvin [4s]: Small town! We'll put you down as a maybe.
             | Kleine Stadt! Wir schreiben mal: vielleicht.

if not kst_took_offer
  corvin [5m]: Us again! Shall we say yes now?
             | Wir noch mal! Sagen wir jetzt ja?
  - That was five minutes.
  | Das waren fünf Minuten.
    corvin [4s]: And we missed you in every one of them!
               | Und in jeder davon hast du uns gefehlt!
  - All right. Yes.
  | Na gut. Ja.
    .set kst_took_offer
    corvin [4s]: We knew it! The papers come on Monday. You won't have to lift a thing.
               | Wussten wir's doch! Am Montag kommen die Papiere. Du musst keinen Finger rühren.

corvin [4s]: And keep Saturday next week free. It's the lake's birthday!
           | Und halt dir nächste Woche den Samstag frei. Da hat der See Geburtstag!
card [2s]: A thousand lanterns, and the lake gets what it likes best: more lake. Full to the very brim, for the first time ever!
         | Tausend Laternen, und der See bekommt, was er am liebsten mag: mehr See. Randvoll, zum allerersten Mal!
  .card routeLink kst_lantern_night
  .heading Lantern Night | Laternennacht
  .button Will it stay dry? | Bleibt es trocken?
  .picture cover/fullscreen/kst_lantern_night.jpg
  .logo logos_n/kst_lantern_night.png | logos_n/kst_lantern_night_de.png
  .opens /applets/weather
corvin [5s]: And get some sleep. Last night was a short one.
           | Und schlaf dich mal aus. Letzte Nacht war kurz.

- How do you know that?
| Woher weißt du das?
- I slept like a log.
| Ich habe geschlafen wie ein Stein.

corvin [3s]: You had a glass of water at eight past four.
           | Du hast um acht nach vier ein Glas Wasser getrunken.
corvin [4s]: We don't watch anybody. We just read the meters.
           | Wir beobachten niemanden. Wir lesen nur die Zähler ab.

=== kst_watch
  with tobin
  title 03:07 | =
  about Somebody is standing in front of the lamp. Tobin has a boat.
      | Vor der Lampe steht jemand. Tobin hat ein Boot.
  beat 600
  music kst_ambient_0

time: Friday, 03:07 | Freitag, 03:07
system [2s]: Unknown is calling … | Unbekannt ruft an …
  .vibrate
tobin [4s]: 415 | =
tobin [2s]: and there's somebody up there
          | und da oben ist wer
if kst_decoded
  tobin [3s]: you've got good eyes. look
            | du hast gute augen. guck mal
else
  tobin [3s]: look. don't count, just look
            | guck mal. nicht zählen, nur gucken
tobin [3s]: The gallery of the tower, somebody small before the big light
          | Die Galerie des Turms, jemand Kleines vor dem großen Licht
  .image kst_figure
tobin [4s]: the lamp doesn't blink at all. somebody steps in front of it and out again
          | die lampe blinkt gar nicht. da stellt sich wer davor und geht wieder weg
tobin [3s]: you can't see it in the picture but the coat's yellow
          | auf dem bild sieht man's nicht, aber die jacke ist gelb
tobin [3s]: i know all the yellow coats in this town. there's one
          | ich kenn alle gelben jacken in der stadt. es gibt eine

- An old lady lives up there. She wrote to me about my curtains.
| Da wohnt eine alte Dame. Sie hat mir wegen meiner Vorhänge geschrieben.
  .if kst_met_hesper
  tobin [3s]: do old ladies take the stairs two at a time
            | nehmen alte damen zwei stufen auf einmal
- A coat doesn't prove anything.
| Eine Jacke beweist gar nichts.
  tobin [3s]: i know. tell my knees
            | weiß ich. sag das meinen knien
- You think it's Mara.
| Du denkst, es ist Mara.
  tobin [6s]: you typed that. not me
            | das hast du getippt. nicht ich

tobin [4s]: i'm rowing over
          | ich ruder rüber
tobin [3s]: you have to lift the chain, then it doesn't rattle. i've done it before. once
          | man muss die kette anheben, dann klappert sie nicht. hab ich schon mal gemacht. einmal
tobin [4s]: you watch the lamp. if it does anything new draw it
          | du passt auf die lampe auf. wenn sie was neues macht, mal's ab
tobin [4s]: mum's still up. she doesn't sleep either. i'll wait
          | mama ist noch wach. die schläft auch nicht. ich warte
tobin [4s]: she's got her podcast on, the one where there's always a minute missing. i can hear it through the door
          | sie hört ihren podcast, den, wo immer eine minute fehlt. ich hör's durch die tür
tobin [2s]: this one, if you can't sleep either
          | den hier, falls du auch nicht schläfst
  .route /applets/podcast
time [3m]: 05:14 | =
tobin [2s]: ok she's asleep. i'm in the reeds
          | okay sie schläft. ich bin im schilf
if kst_told_brandt
  tobin [3s]: sergeant brandt's car is by the pier. he's asleep in it. the binoculars are still looking
            | am steg steht das auto von sergeant brandt. er schläft drin. nur das fernglas guckt noch
tobin [3s]: i've got a life jacket. it's from when i was eight. it says duck patrol
          | schwimmweste hab ich. die ist von mit acht. da steht entenpolizei drauf
if kst_nameless
  tobin [5s]: say something, wrong number
            | sag was, falsche nummer
else
  tobin [5s]: say something, [username]
            | sag was, [username]

- Don't. Not in the fog, and not alone.
| Lass es. Nicht im Nebel und nicht allein.
  .set kst_held_tobin
  tobin [8s]: i really wanted you to say the other thing
            | ich wollte echt, dass du das andere sagst
  tobin [4s]: ok. chain's back on
            | okay. kette ist wieder dran
- If you don't come back, I have to tell your mum.
| Wenn du nicht wiederkommst, muss ich es deiner Mama sagen.
  .set kst_held_tobin
  tobin [8s]: that's so unfair
            | das ist so unfair
  tobin [4s]: ok. i'm out of the boat. my socks aren't
            | okay. ich bin raus aus dem boot. meine socken nicht
- Go. I'll leave my light on for you.
| Fahr. Ich lasse dir mein Licht an.
  .set kst_sent_tobin
  tobin [4s]: ok
            | okay
  tobin [3s]: if i'm not at school tomorrow i'm ill
            | wenn ich morgen nicht in der schule bin, bin ich krank

tobin [6s]: wait
          | warte
tobin [4s]: i can hear oars
          | ich hör ruder
tobin [4s]: mine are lying next to me
          | meine liegen neben mir
  .important

=== kst_oars
  with tobin
  title Halfway | Auf halber Strecke
  about Fog, two hundred and forty strokes, and a second boat.
      | Nebel, zweihundertvierzig Schläge und ein zweites Boot.
  beat 700
  when kst_sent_tobin
  music kst_ambient_0

time: Friday, 05:31 | Freitag, 05:31
tobin [2s]: 100 strokes
          | 100 schläge
tobin [3s]: the other oars stopped when i started
          | die anderen ruder haben aufgehört, als ich los bin
tobin [4s]: you sit backwards in a boat. so i don't see the kestrine, i see your window
          | im boot sitzt man verkehrt rum. ich seh also nicht die kestrine, ich seh dein fenster
if kst_drew_curtains
  tobin [3s]: i mean i would. it's dark
            | also würde ich. es ist dunkel
  narrator [4s]: You promised somebody to keep them closed. You pull the curtains open so hard that a ring flies off.
               | Du hast jemandem versprochen, dass sie zubleiben. Du reißt die Vorhänge auf, dass ein Ring davonfliegt.
  tobin [4s]: there you are
            | da bist du ja
tobin [12s]: 240. halfway. i worked it out in maths. in the test
           | 240. hälfte. hab ich in mathe ausgerechnet. in der arbeit
tobin [8s]: the lamp's gone out behind me
          | hinter mir ist die lampe ausgegangen
  .dark
tobin [5s]: it's just white. i don't know where front is
          | alles nur weiß. ich weiß nicht mehr, wo vorne ist

- Row towards my window. I'm not moving.
| Ruder zu meinem Fenster. Ich gehe hier nicht weg.
  tobin [3s]: ok. then you're front now
            | okay. dann bist du jetzt vorne
- Stop rowing. What do you hear?
| Hör auf zu rudern. Was hörst du?
  tobin [6s]: water. my teeth
            | wasser. meine zähne
  tobin [5s]: and when i stop somebody else stops. one stroke later
            | und wenn ich aufhör, hört noch wer auf. einen schlag später

narrator [5s]: You hold the bedside lamp against the glass until your arm goes to sleep. For half an hour you are the only lighthouse on the Long Water.
             | Du hältst die Nachttischlampe ans Glas, bis dir der Arm einschläft. Eine halbe Stunde lang bist du der einzige Leuchtturm am Langen Wasser.
tobin [5m]: i'm back. ten toes. i counted
          | bin zurück. zehn zehen. hab gezählt
tobin [4s]: there was another boat. no light, behind me the whole way. it bumped me once. really gently
          | da war noch ein boot. ohne licht, die ganze zeit hinter mir. einmal hat's mich angestupst. ganz leicht
tobin [4s]: and now there's this on the bench
          | und jetzt liegt das hier auf der bank
tobin [3s]: A knitted glove on the bench of the boat, beside a torch
          | Ein gestrickter Handschuh auf der Bank im Boot, neben einer Taschenlampe
  .image kst_glove

- Whose is that?
| Wem gehört der?
  tobin [3s]: the thumb's too long. mum knitted it. there's only one person with that thumb
            | der daumen ist zu lang. den hat mama gestrickt. so einen gibt's nur einmal
- Maybe it's been in there since that night.
| Vielleicht liegt der seit damals drin.
  tobin [3s]: i bail this boat every sunday. i know what's in it. a frog
            | ich schöpf das boot jeden sonntag aus. ich weiß, was da drin ist. ein frosch

tobin [5s]: it's mara's. she had it on when she left
          | der ist von mara. den hatte sie an, als sie weg ist
tobin [7s]: everything in this boat is wet. i'm wet. the frog's wet
          | in dem boot ist alles nass. ich bin nass. der frosch ist nass
tobin [5s]: it's dry
          | der ist trocken
  .post bedside_lamp
  .important

=== kst_curtains
  with ilka
  title Look outside | Sieh mal raus
  about Somebody has taken a picture of your window. There is no street on that side.
      | Jemand hat dein Fenster fotografiert. Auf der Seite gibt es keine Straße.
  beat 700
  when kst_held_tobin
  music kst_ambient_0

time: Friday, 06:10 | Freitag, 06:10
ilka [3s]: Your light is on.
         | Bei dir brennt Licht.
ilka [3s]: I know that because somebody sent me a picture of it.
         | Das weiß ich, weil mir jemand ein Bild davon geschickt hat.
ilka [3s]: The houses on the shore, seen from the lake. One window is lit
         | Die Häuser am Ufer, vom See aus gesehen. Ein Fenster ist hell
  .image kst_your_window
if kst_drew_curtains
  narrator [4s]: You had drawn the curtains, as promised. Then Tobin wrote from the reeds, and you tore them open.
               | Du hattest die Vorhänge zugezogen, wie versprochen. Dann schrieb Tobin aus dem Schilf, und du hast sie aufgerissen.

- That's my window.
| Das ist mein Fenster.
  ilka [4s]: I was hoping you'd argue.
           | Ich hatte auf Widerspruch gehofft.
- Where was that taken from?
| Von wo ist das aufgenommen?
  ilka [4s]: There's only lake on that side.
           | Auf der Seite gibt es nur See.

ilka [4s]: Look outside. Not like that. Slowly.
         | Sieh mal raus. Nicht so. Langsam.
- I'm looking.
| Ich sehe raus.
  narrator [3s]: Fog. The reeds. The pier, and on its planks dark spots, one after the other, as if somebody had walked there.
               | Nebel. Das Schilf. Der Steg, und auf den Planken dunkle Flecken, einer nach dem anderen, als wäre da jemand gegangen.
- I'm under the bed.
| Ich liege unter dem Bett.
  ilka [3s]: Also good.
           | Auch gut.

ilka [4s]: Stay there. I'm bringing the big soldering iron.
         | Bleib da. Ich bringe den großen Lötkolben mit.
ilka [2m]: I'm at your front door. Wet footprints, from the pier to here and back again. Size five.
         | Ich stehe vor deiner Haustür. Nasse Fußspuren, vom Steg bis hierher und wieder zurück. Größe 38.
ilka [4s]: They stop at Corvin Thale's basket. Everything's in it but the honey.
         | Vor Corvin Thales Korb hören sie auf. Alles noch drin, nur der Honig fehlt.

- Who rows across a lake for honey?
| Wer rudert für Honig über einen See?
  ilka [3s]: Somebody with taste and no shop.
           | Jemand mit Geschmack und ohne Laden.
- Come up. I'll make coffee.
| Komm hoch. Ich mache Kaffee.
  ilka [3s]: No. If I sit down, I'll start talking.
           | Nein. Wenn ich sitze, fange ich an zu reden.

ilka [6s]: Phones call their pictures IMG something. This one was named by hand.
         | Handys nennen ihre Bilder IMG irgendwas. Das hier hat jemand von Hand benannt.
ilka [4s]: 415. | =
  .important

- That's what the lamp said last night.
| Das hat die Lampe heute Nacht gesagt.
  ilka [6s]: I know. I counted, too.
           | Ich weiß. Ich habe auch gezählt.
- You know what that means.
| Du weißt, was das heißt.
  ilka [6s]: Since before you had that phone.
           | Schon länger, als du das Handy hast.

ilka [4s]: Tonight, after closing time. I have to open a drawer.
         | Heute Abend, nach Ladenschluss. Ich muss eine Schublade aufmachen.
  .post footprints

=== kst_twin
  with ilka
  title The drawer | Die Schublade
  about Ilka opens the drawer that has been ringing.
      | Ilka macht die Schublade auf, die geklingelt hat.
  beat 800
  music kst_ambient_0

time: Friday, 21:10 | Freitag, 21:10
ilka [3s]: Closed. It's just me and the robot.
         | Geschlossen. Nur ich und der Roboter.
ilka [3s]: I've been taking the same toaster apart for two hours.
         | Ich schraube seit zwei Stunden denselben Toaster auseinander.
if kst_sent_tobin
  ilka [4s]: Tobin was here. He put a glove on the counter and said it's broken, it's dry.
           | Tobin war da. Er hat einen Handschuh auf den Tresen gelegt und gesagt, der ist kaputt, der ist trocken.
if kst_pressed_ilka
  ilka [4s]: On Wednesday you asked how you can have a number that he pays for. I said: customer. There was no customer.
           | Am Mittwoch hast du gefragt, wie du eine Nummer haben kannst, die er bezahlt. Ich habe gesagt: Kundschaft. Da war keine Kundschaft.
else
  ilka [4s]: How's the battery?
           | Was macht der Akku?
  - It wasn't chance, was it?
  | Das war kein Zufall, oder?
    ilka [5s]: No. Chance is cheaper.
             | Nein. Zufall ist billiger.
  - The battery's fine. How are you?
  | Dem Akku geht es gut. Und dir?
    ilka [5s]: The battery I could have fixed.
             | Den Akku hätte ich reparieren können.

ilka [4s]: There are two cards. One number.
         | Es gibt zwei Karten. Eine Nummer.
ilka [4s]: We were sixteen. When Mara was out on the lake at night, I was Mara on the phone. Yes, Mum. No, Mum. Ilka says hello.
         | Wir waren sechzehn. Wenn Mara nachts auf dem See war, war ich am Telefon Mara. Ja, Mama. Nein, Mama. Schönen Gruß von Ilka.
ilka [5s]: She took hers with her. Mine went in here. Switched on.
         | Ihre hat sie mitgenommen. Meine kam hier rein. Eingeschaltet.
ilka [2s]: An open drawer full of old phones, a desk lamp above it
         | Eine offene Schublade voller alter Handys, darüber eine Schreibtischlampe
  .image kst_drawer

- So that's why it always said “delivered”.
| Darum stand da immer „zugestellt“.
  ilka [4s]: Every night. I read them all. I never answered one.
           | Jeden Abend. Ich habe alle gelesen. Beantwortet habe ich keine.
- And you never told Tobin?
| Und Tobin hast du nie etwas gesagt?
  ilka [4s]: Told him what? That his sister is a drawer?
           | Was denn? Dass seine Schwester eine Schublade ist?

ilka [4s]: Two weeks ago the drawer rang. Seven past three. And every night since.
         | Vor zwei Wochen hat die Schublade geklingelt. Sieben nach drei. Und seitdem jede Nacht.
- Why didn't you pick up?
| Warum bist du nicht rangegangen?
- And then you sold it to me.
| Und dann hast du sie mir verkauft.
  ilka [3s]: Somebody had to answer the boy. You looked as if you would.
           | Jemand musste dem Jungen antworten. Du sahst danach aus.

ilka [4s]: As long as nobody picks up, it can be her.
         | Solange keiner rangeht, kann sie es sein.
ilka [5s]: This morning a call went to your mailbox. I still know the code. Sorry.
         | Heute früh ging ein Anruf auf deine Mailbox. Den Code weiß ich noch. Entschuldige.
ilka [2s]: Nine seconds | Neun Sekunden
  .voice kst_under Mailbox, 05:40 | =
ilka [8s]: Nobody speaks. I think that was a coat pocket.
         | Es redet niemand. Ich glaube, das war eine Jackentasche.
ilka [4s]: Wind. Oars. And underneath, a bell. There used to be a chapel down there.
         | Wind. Ruder. Und darunter eine Glocke. Da unten stand mal eine Kapelle.
ilka [4s]: You take the hiss off it. I'd charge fifteen for that.
         | Nimm du das Rauschen runter. Bei mir kostet das fünfzehn.
ilka [4s]: Give me an hour. There's something I should have looked at two weeks ago.
         | Gib mir eine Stunde. Ich muss was nachsehen, das ich vor zwei Wochen hätte nachsehen sollen.
ilka [1h]: The painted gauge on the old pier. The water stands well above 41
         | Der gemalte Pegel am alten Steg. Das Wasser steht ein gutes Stück über 41
  .game reset_radio easy
  .image kst_gauge
  .glossary Long Water = Lake above the village of Low Larkmoor, filled in 1961 for the waterworks. Inhabitants of Low Larkmoor: 0.
          | Langes Wasser = See über dem Dorf Low Larkmoor, 1961 für das Wasserwerk gefüllt. Einwohner von Low Larkmoor: 0.
ilka [4s]: The old pier. Paint on wood, no updates. 41.7.
         | Der alte Steg. Farbe auf Holz, keine Updates. 41,7.

- Bellwether says 38.6.
| Bellwether sagt 38,6.
  ilka [3s]: Bellwether reads a screen. I've just ruined a pair of boots.
           | Bellwether liest einen Bildschirm ab. Ich habe gerade ein Paar Stiefel ruiniert.
- Then that's what the lamp is sending. The lake.
| Dann schickt die Lampe also das. Den See.
  ilka [3s]: To the tenth. Every night.
           | Auf die Zehntel. Jede Nacht.

ilka [5s]: In my whole life I've taught one person to send numbers with a torch.
         | Ich habe in meinem Leben genau einem Menschen beigebracht, Zahlen mit der Taschenlampe zu schicken.
- She's alive, Ilka.
| Sie lebt, Ilka.
  ilka [5s]: Not so loud. It has never been this likely.
           | Nicht so laut. So wahrscheinlich war es noch nie.
- Then row over there.
| Dann fahr rüber.
  ilka [5s]: I've been lacing my boots for two weeks.
           | Ich binde mir seit zwei Wochen die Stiefel zu.

ilka [7s]: The night she left, she knocked here. Half past eleven. I shouted down that we open at ten.
         | In der Nacht, als sie weg ist, hat sie hier geklopft. Halb zwölf. Ich habe runtergerufen, wir öffnen um zehn.

- You couldn't have known.
| Das konntest du nicht wissen.
  .set kst_forgave_ilka
  ilka [6s]: I can't take that today. Put it aside for me.
           | Das kann ich heute nicht annehmen. Leg es mir zurück.
- You let him write to a drawer for eleven months.
| Du hast ihn elf Monate lang an eine Schublade schreiben lassen.
  ilka [6s]: Yes. There's no discount on that.
           | Ja. Darauf gibt es keinen Rabatt.

ilka [5s]: One more thing, then I'm turning off the light.
         | Eins noch, dann mache ich das Licht aus.
ilka [4s]: When I sold you the card, he had written 332 times. There are 319 in the drawer. I counted twice.
         | Als ich dir die Karte verkauft habe, hatte er 332-mal geschrieben. In der Schublade sind 319. Ich habe zweimal gezählt.
- Where are the other thirteen?
| Wo sind die anderen dreizehn?
- Maybe Tobin miscounted.
| Vielleicht hat Tobin sich verzählt.
  ilka [3s]: Tobin. Miscounted.
           | Tobin. Verzählt.

ilka [3s]: Two cards on one number take turns. One gets the message, the other goes dead.
         | Zwei Karten auf einer Nummer wechseln sich ab. Die eine kriegt die Nachricht, die andere ist so lange tot.
ilka [4s]: It's 22:41. He is saying goodnight right now.
         | Es ist 22:41. Er sagt gerade Gute Nacht.
ilka [4s]: What does it say at the top of your screen?
         | Was steht bei dir oben im Display?
system [4s]: No service | Kein Netz
  .flicker

=== kst_own_number
  with ownnumber
  title You | Du
  about You have one new message. It is from you.
      | Du hast eine neue Nachricht. Sie ist von dir.
  beat 900
  music kst_ambient_0

time [early]: Saturday, 03:07 | Samstag, 03:07
  .wallpaper ownnumber kst_fog_water
system [3s early]: No service | Kein Netz
narrator [4s]: No ringing tonight, no blinking. For the first time in two weeks the ridge is dark. Then the phone lights up in your hand. The message comes from your own number.
             | Heute klingelt nichts, heute blinkt nichts. Zum ersten Mal seit zwei Wochen ist der Kamm dunkel. Dann leuchtet das Handy in deiner Hand auf. Die Nachricht kommt von deiner eigenen Nummer.
ownnumber [7s]: Stop answering my phone.
              | Hör auf, an mein Handy zu gehen.
  .important

- Mara?
| =
  ownnumber [15s]: I have deleted four answers to that.
                 | Darauf habe ich vier Antworten gelöscht.
- What's your boat called?
| Wie heißt euer Boot?
  .if kst_lied
  ownnumber [5s]: Unsinkable Two. There was a One.
                | Unsinkbar Zwei. Es gab eine Eins.
- Your brother pays for this phone.
| Dein Bruder bezahlt dieses Handy.
  ownnumber [8s]: I know what it costs. It was going to be a bike.
                | Ich weiß, was es kostet. Das sollte mal ein Fahrrad werden.

if kst_sent_tobin
  ownnumber [6s]: You let him row out into the fog. Anger: 9.
                | Du hast ihn in den Nebel rudern lassen. Wut: 9.
  ownnumber [7s]: You held up a lamp for thirty minutes. Anger: 4.
                | Du hast dreißig Minuten lang eine Lampe hochgehalten. Wut: 4.
else
  ownnumber [6s]: You kept him on the shore. Gratitude: 9.
                | Du hast ihn an Land gehalten. Dankbarkeit: 9.
  ownnumber [7s]: I took your honey. Remorse: 2.
                | Ich habe deinen Honig genommen. Reue: 2.
    .post honey
if kst_took_offer
  ownnumber [8s]: Bellwether congratulates you on your new flat. So you said yes to Corvin Thale. I know how warm that feels.
                | Bellwether gratuliert dir zur neuen Wohnung. Du hast also Ja gesagt zu Corvin Thale. Ich weiß, wie warm sich das anfühlt.
else
  ownnumber [8s]: Bellwether mentions no new flat. So you have not said yes to Corvin Thale. That makes two of us.
                | Bellwether erwähnt keine neue Wohnung. Du hast also nicht Ja gesagt zu Corvin Thale. Damit sind wir zwei.

- He has written to you 337 times.
| Er hat dir 337-mal geschrieben.
  ownnumber [8s]: I have fourteen. The last one is four hours old.
                | Vierzehn davon habe ich. Die letzte ist vier Stunden alt.
- Come home.
| Komm nach Hause.
  ownnumber [8s]: Not yet. I am not finished with the lake.
                | Noch nicht. Ich bin mit dem See nicht fertig.

#soft
ownnumber [9s]: Is he taller than me now?
              | Ist er jetzt größer als ich?
system [4s]: You have deleted a message
           | Du hast eine Nachricht gelöscht
  .hide soft
ownnumber [5m]: How is he?
              | Wie geht es ihm?
  .important
