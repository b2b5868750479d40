// Driftglass, episode two: The Street Lamp.
series drfgl 2

=== glz2_boats
  with wick
  title Two boats | Zwei Boote
  about One of them floats. The other one is called Tuesday.
      | Eins davon schwimmt. Das andere heißt Dienstag.
  start
  next glz2_three
  recap if glz2_tuesday: You took the boat that is said to bring bad luck. | Du hast das Boot genommen, das angeblich Unglück bringt.
  recap if not glz2_tuesday: You took the safe boat. The other one came after you. | Du hast das sichere Boot genommen. Das andere kam euch nach.

time [early]: 05:30 | =
  .wallpaper wick glz_street
wick [early]: Fact. We have two boats. The blue one floats.
            | Fakt. Wir haben zwei Boote. Das blaue schwimmt.
wick [2s early]: The other one is called Tuesday. Nobody takes Tuesday.
               | Das andere heißt Dienstag. Den Dienstag nimmt keiner.

- Why not?
| Warum nicht?
  wick [4s]: The flood was on a Tuesday. Sol painted the name on it so that it's ashamed.
           | Die Flut war an einem Dienstag. Sol hat ihm den Namen draufgemalt, damit es sich schämt.
- A boat can't bring bad luck.
| Ein Boot kann kein Unglück bringen.
  wick [4s]: Fact. It brought Sol. That's the only thing it ever brought, she says.
           | Fakt. Es hat Sol gebracht. Sonst hat es nie was gebracht, sagt sie.

- We're taking Tuesday. It says so in my letter.
| Wir nehmen den Dienstag. Steht in meinem Brief.
  .set glz2_tuesday
  wick [4s]: I'm coming. Somebody has to write down what goes wrong.
           | Ich komm mit. Jemand muss aufschreiben, was schiefgeht.
  narrator [6s]: For now nothing goes wrong. Tuesday pulls a little to the left, like a horse that knows the way. It was a post boat once.
               | Noch geht nichts schief. Der Dienstag zieht ein bisschen nach links, wie ein Pferd, das den Weg kennt. Er war mal ein Postboot.
- We're taking the blue one. It floats.
| Wir nehmen das blaue. Das schwimmt.
  wick [4s]: Good. I can't swim when I'm thinking.
           | Gut. Ich kann nicht schwimmen, wenn ich denke.
  narrator [7s]: The blue one floats beautifully, in circles. After an hour Tuesday overtakes you. There is nobody in it. It waits until you have changed over.
               | Das blaue schwimmt wunderbar, und zwar im Kreis. Nach einer Stunde überholt euch der Dienstag. Es sitzt keiner drin. Er wartet, bis ihr umgestiegen seid.

narrator [5s]: The water is clear as a window. Below you lies a street.
             | Das Wasser ist klar wie ein Fenster. Unter euch liegt eine Straße.
wick [3s]: Fact. People walked about down there and never once looked up.
         | Fakt. Da unten sind Leute rumgelaufen und haben kein einziges Mal hochgeguckt.

- There was only sky up here.
| Hier oben war nur Himmel.
  wick [5s]: ONLY.
           | NUR.
- What does it say on that sign?
| Was steht da auf dem Schild?
  wick [5s]: Orchard Lane. There's a mussel on the O.
           | Obstgasse. Auf dem O sitzt eine Muschel.

wick [4s]: A lit street lamp standing in the sea. A letter box with the number 3 hangs on its post, just above the water
         | Eine brennende Straßenlaterne im Meer. An ihrem Mast hängt ein Briefkasten mit der Nummer 3, knapp über dem Wasser
  .image glz_lamp
wick [3s]: Somebody has hung a letter box on it. With a number. And somebody has OILED it.
         | Jemand hat da einen Briefkasten drangehängt. Mit Nummer. Und jemand hat ihn GEÖLT.

- Don't touch anything.
| Fass nichts an.
  wick [4s]: Fact. Too late. I've put something in.
           | Fakt. Zu spät. Ich hab was reingetan.
  -> stuck
- Put something in.
| Tu was rein.
  wick [4s]: I've put in a fact. “We are here.”
           | Ich hab einen Fakt reingetan. „Wir sind hier.“
  #stuck
  wick [4s]: Fact. My hand isn't coming out again.
           | Fakt. Meine Hand geht nicht mehr raus.
  #tide
  narrator [4s]: When you tied up, the letter box hung a hand's breadth above the sea. Now the sea is at the flap.
               | Als ihr festgemacht habt, hing der Briefkasten eine Handbreit über dem Meer. Jetzt steht das Meer an der Klappe.
  - Are you holding on to something?
  | Hältst du da drin was fest?
    wick [3s]: YES. It's got no name on it. So it's mine.
             | JA. Da steht kein Name drauf. Also gehört's mir.
  - Let go, Wick!
  | Lass los, Wick!
    wick [3s]: NO. It's got no name on it. So it's mine.
             | NEIN. Da steht kein Name drauf. Also gehört's mir.
  #sleeve
  wick [4s]: The sea is in my sleeve.
           | Das Meer ist in meinem Ärmel.
  - I'm pulling. One, two …
  | Ich ziehe. Eins, zwei …
    wick [3s]: OW. Wait. There is something on it.
             | AUA. Warte. Da steht doch was.
  - Feel it again. Really no name?
  | Fühl noch mal. Wirklich kein Name?
    wick [4s]: Wait. There is something on it.
             | Warte. Da steht doch was.
  #plate
  wick [5s]: It starts with an L. Then it isn't mine.
           | Es fängt mit L an. Dann gehört's nicht mir.
  #free
  narrator [5s]: He lets go, and at once his hand is out, red and empty. It was a name plate, from a front door. Then the sea shuts the flap.
               | Er lässt los, und sofort ist die Hand draußen, rot und leer. Es war ein Türschild. Dann macht das Meer die Klappe zu.

wick [7s]: That hum was your pocket.
         | Das Brummen war deine Tasche.

=== glz2_three
  with linden
  title Number 3 | Nummer 3
  about Somebody has been expecting the post. For nineteen years.
      | Jemand wartet auf die Post. Seit neunzehn Jahren.
  next glz2_bag
  recap At the lamp somebody answered: Linden, from 3 Orchard Lane, who had been waiting for the post for nineteen years. His oil lasts for one more night.
      | An der Laterne hat jemand geantwortet: Linden aus der Obstgasse 3, der seit neunzehn Jahren auf die Post wartet. Sein Öl reicht noch für eine Nacht.

time [early]: 07:02 | =
  .wallpaper linden shb_moss_ferns
linden [2s early]: Good morning. Is that the post?
                 | Guten Morgen. Ist das die Post?

- Yes. I've only just started.
| Ja. Ich habe gerade erst angefangen.
  linden [4s]: Then it isn't your fault.
             | Dann können Sie nichts dafür.
- Who is writing?
| Wer schreibt da?
  linden [4s]: Linden. Third house on the left. You used to be able to see it.
             | Linden. Drittes Haus links. Früher konnte man es sehen.

linden [4s]: You are nineteen years late. Please don't apologise. I only wanted to have said it once. I have been practising on the tomatoes.
           | Sie kommen neunzehn Jahre zu spät. Bitte entschuldigen Sie sich nicht. Ich wollte es nur einmal gesagt haben. Ich habe an den Tomaten geübt.

- You have tomatoes?
| Sie haben Tomaten?
  linden [4s]: Four hundred. I live in a greenhouse on top of a hill. It used to be a hill with a greenhouse.
             | Vierhundert. Ich wohne im Gewächshaus, oben auf dem Hügel. Früher war drumherum mehr Hügel.
- Everybody thinks that there's nobody out here.
| Alle denken, hier draußen ist niemand mehr.
  linden [6s]: How funny. I thought that of you. The coast was dark every night.
             | Wie komisch. Das dachte ich von Ihnen. Die Küste war jede Nacht dunkel.

linden [4s]: So I lit the lamp. In case the postwoman was still looking for the house. She was always so punctual.
           | Also habe ich die Laterne angemacht. Falls die Briefträgerin das Haus noch sucht. Sie war immer so pünktlich.

- Every evening, for nineteen years?
| Jeden Abend, neunzehn Jahre lang?
  linden [5s]: Not in June. In June it's light for so long.
             | Im Juni nicht. Im Juni ist es ja so lange hell.
- Why did we never see it until last night?
| Warum haben wir sie erst gestern gesehen?
  linden [5s]: I have cleaned the glass. There wasn't much time left.
             | Ich habe das Glas geputzt. Viel Zeit war nicht mehr.

#oil
linden [5s]: The oil will do until tomorrow night. After that you would have rowed past me.
           | Das Öl reicht noch bis morgen Nacht. Danach wären Sie an mir vorbeigerudert.
linden [6s]: On the day of the flood I saw her turn round at the corner. The water was up to her bag. Did she get home?
           | Am Tag der Flut habe ich gesehen, wie sie an der Ecke umgedreht ist. Das Wasser ging ihr bis zur Tasche. Ist sie nach Hause gekommen?
  .important

- Yes. She founded the beach post the next morning.
| Ja. Am nächsten Morgen hat sie die Strandpost gegründet.
  linden [7s]: Of course she did.
             | Natürlich hat sie das.
- Her name is Sol. She never talks about it.
| Sie heißt Sol. Sie redet nie darüber.
  linden [7s]: Sol. For three years I only knew her by her steps.
             | Sol. Ich kannte drei Jahre lang nur ihre Schritte.

linden [5s]: Please don't tell her about me yet. I would have to cut the hedge first. And myself.
           | Sagen Sie ihr noch nichts von mir. Ich müsste erst die Hecke schneiden. Und mich.

- I won't say a word.
| Ich sage kein Wort.
  .set glz2_kept
  linden [5s]: Thank you. I'll start on the hedge at once. I have until tomorrow.
             | Danke. Ich fange gleich mit der Hecke an. Ich habe ja nur noch bis morgen.
- I'm the post. I have to deliver that.
| Ich bin die Post. Das muss ich zustellen.
  linden [7s]: Yes. I was afraid that you would be good at it.
             | Ja. Ich hatte schon befürchtet, dass Sie das gut machen.

=== glz2_bag
  with sol
  title The bag | Die Tasche
  about What Sol has been carrying about for nineteen years.
      | Was Sol seit neunzehn Jahren mit sich herumträgt.
  next end
  recap if glz2_kept: You kept Linden's secret. Sol smelt the tomatoes. | Du hast Lindens Geheimnis bewahrt. Sol hat die Tomaten gerochen.
  recap if not glz2_kept: You told Sol that somebody lives there. | Du hast Sol gesagt, dass dort jemand wohnt.
  recap She has an undelivered letter in her bag. She wrote it herself. | In ihrer Tasche liegt ein Brief, der nie zugestellt wurde. Sie hat ihn selbst geschrieben.

time [early]: 12:20 | =
  .wallpaper sol glz_street
sol [2s early]: You've been to Orchard Lane.
              | Du warst in der Obstgasse.

if glz2_kept
  - It was foggy.
  | Es war neblig.
    sol [5s]: Fog doesn't smell of tomatoes.
            | Nebel riecht nicht nach Tomaten.
  - How do you know?
  | Woher weißt du das?
    sol [5s]: You smell of tomatoes. There are none on this coast.
            | Du riechst nach Tomaten. An dieser Küste gibt es keine.
else
  - Somebody lives at number 3. And asks whether you got home.
  | In der Nummer 3 wohnt jemand. Und fragt, ob du nach Hause gekommen bist.
    sol [8s]: In a manner of speaking.
             | Wie man's nimmt.
  - I have something to deliver. By word of mouth.
  | Ich habe was zuzustellen. Mündlich.
    sol [7s]: Then deliver it.
            | Dann stell zu.
    me [3s]: Linden is alive. He lights the lamp for you. | Linden lebt. Er macht die Laterne für dich an.
    sol [8s]: Linden. So that's the name that goes with the number.
             | Linden. So heißt also die Nummer 3.

sol [6s]: There's a letter in my bag. 3 Orchard Lane. It has been in there for nineteen years.
        | In meiner Tasche ist ein Brief. Obstgasse 3. Seit neunzehn Jahren.

- Who is it from?
| Von wem ist er?
  sol [6s]: From me.
          | Von mir.
- Why did you never deliver it?
| Warum hast du ihn nie zugestellt?
  sol [6s]: Because it's mine. I wrote it.
          | Weil es meiner ist. Ich habe ihn geschrieben.

sol [5s]: I wrote it on a Monday. He always had the kitchen light on when I came, and sang, badly. I thought somebody ought to tell him.
        | Ich habe ihn an einem Montag geschrieben. Er hatte immer schon Licht in der Küche, wenn ich kam, und sang, und zwar falsch. Ich fand, das sollte ihm mal jemand sagen.
sol [5s]: On Tuesday I only had to put it in the box. It was the last house.
        | Am Dienstag musste ich ihn nur noch einwerfen. Es war das letzte Haus.
sol [6s]: Then the water came round the corner, and I turned back.
        | Dann kam das Wasser um die Ecke, und ich bin umgedreht.
  .important

- Anybody would have turned back.
| Jeder wäre umgedreht.
  sol [6s]: He was standing at the window.
          | Er stand am Fenster.
- It can still be delivered.
| Man kann ihn immer noch zustellen.
  sol [7s]: A letter has a right to its day, I always say.
          | Ein Brief hat ein Recht auf seinen Tag, sag ich immer.

#flicker
sol [5s]: Towards morning that lamp was flickering. They do that when the oil runs out.
        | Gegen Morgen hat die Laterne geflackert. Das machen die, wenn das Öl zu Ende geht.
sol [6s]: What day is it tomorrow?
        | Was ist morgen für ein Tag?
narrator [6s]: You look at the calendar beside the scales. You don't have to say it.
             | Du siehst auf den Kalender neben der Waage. Sagen musst du es nicht.
