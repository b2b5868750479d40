// Farshore, a story for two: one rows, the other holds the lamp.
// What the boat needs to know hangs in the lamp hut, and what the lamp needs to know is carved into the oar.
pair far

// ---------------------------------------------------------------------------------------------- The boat

=== fara_office
  with pym
  title Ferry Office | Fährbüro
  about One night, one boat, one passenger. And half of the instructions.
      | Eine Nacht, ein Boot, ein Fahrgast. Und die halbe Anleitung.
  start
  next fara_lake

time [early]: 21:40 | =
  .wallpaper pym far_light
pym [early]: Ferry Office, Pym. You answered the advertisement. Nobody ever does.
           | Fährbüro, Pym. Sie haben auf die Anzeige geantwortet. Das macht sonst keiner.
pym [3s early]: You have the boat. [partnername] has the lamp. You two know each other, I hope.
              | Sie haben das Boot. Die Lampe hat [partnername]. Sie beide kennen sich, hoffe ich.

- We do.
| Ja, wir kennen uns.
  pym [3s]: Good. Strangers are too polite to shout.
          | Gut. Fremde sind zu höflich zum Rufen.
- Well enough to complain.
| Gut genug, um zu meckern.
  pym [3s]: That was the third question on the form. You may skip it.
          | Das wäre Frage drei auf dem Bogen gewesen. Sie dürfen sie auslassen.

pym [3s]: Tonight the lake has another shore. It has one every year, until midnight. Where it is otherwise, the office does not know.
        | Heute Nacht hat der See ein zweites Ufer. Das hat er einmal im Jahr, bis Mitternacht. Wo es sonst ist, weiß das Büro nicht.
pym [4s]: Over there a passenger is waiting with a return ticket. Fetch. Bring back. That is all.
        | Drüben wartet ein Fahrgast mit einer Rückfahrkarte. Hinfahren. Herbringen. Das ist alles.

- Who is it?
| Wer ist das?
  pym [4s]: Somebody who has been waiting longer than your boat has been floating.
          | Jemand, der schon länger wartet, als Ihr Boot schwimmt.
- What if I don't find my way back?
| Und wenn ich nicht zurückfinde?
  pym [4s]: That is what the lamp is for. Shout at it.
          | Dafür ist die Lampe da. Schreien Sie sie an.

pym [3s]: Now look at your left oar.
        | Sehen Sie jetzt auf Ihr linkes Ruder.
pym [3s]: The blade of an oar. Three dots are carved into it: green beside a house, red beside a rock, white beside a moth
        | Das Blatt eines Ruders. Drei Punkte sind hineingeschnitzt: Grün neben einem Haus, Rot neben einem Felsen, Weiß neben einer Motte
  .image far_oar
pym [4s]: Green brings you home. Red brings you rocks. White brings moths. The lamp does not know that.
        | Grün bringt Sie nach Hause. Rot bringt Felsen. Weiß bringt Motten. Die Lampe weiß das nicht.
  .important

- Why don't you tell the lamp?
| Warum sagen Sie das der Lampe nicht?
- And where does it say what I have to know?
| Und wo steht, was ich wissen muss?

pym [5s]: What the lamp needs is on your oar. What you need hangs in the lamp hut. It was set up like that on purpose.
        | Was die Lampe braucht, steht auf Ihrem Ruder. Was Sie brauchen, hängt in der Lampenhütte. Das hat man mit Absicht so gemacht.
pym [3s]: It makes people talk.
        | So reden die Leute miteinander.
pym [4s]: The office is closing. Should you meet a bird, ask the lamp.
        | Das Büro schließt. Falls Sie einen Vogel treffen, fragen Sie die Lampe.
narrator [6s]: You push off. After three strokes the pier is gone. After seven you are no longer sure about the lake, either.
             | Du stößt dich ab. Nach drei Schlägen ist der Steg weg. Nach sieben bist du dir auch mit dem See nicht mehr sicher.

=== fara_lake
  with partner
  title The boat | Das Boot
  about Fog, two oars, and somebody on the shore who has your light.
      | Nebel, zwei Ruder und jemand an Land, der dein Licht hat.
  next end

time [early]: 22:10 | =
  .wallpaper partner far_light
narrator [2s early]: Fog in front, fog behind. No lamp yet. Somewhere back there stands [partnername] with a box of matches.
                   | Vorne Nebel, hinten Nebel. Noch keine Lampe. Irgendwo da hinten steht [partnername] mit einer Schachtel Streichhölzer.

hear co_call
- Green. It says so on my oar.
| Grün. Steht auf meinem Ruder.
  .set co_glass green
- Red. That looks warmer.
| Rot. Das sieht wärmer aus.
  .set co_glass red
- White. So that I can see something.
| Weiß. Damit ich was sehe.
  .set co_glass white

hear co_lit
if co_glass = red
  narrator [4s]: A red light. Something under the boat says: knock. And then once more, as if you hadn't been listening.
               | Ein rotes Licht. Etwas unter dem Boot sagt: tock. Und dann noch mal, als hättest du nicht zugehört.
    .vibrate
  - NOT RED. Green! It's on the oar!
  | NICHT ROT. Grün! Steht auf dem Ruder!
    .set co_rocks
  narrator [6s]: Dark. Then green. Underneath you something sinks back, disappointed.
               | Dunkel. Dann grün. Unter dir sinkt etwas enttäuscht zurück.
else if co_glass = white
  narrator [4s]: A white light. Forty moths fly past you. One stops for a rest on your nose.
               | Ein weißes Licht. Vierzig Motten fliegen an dir vorbei. Eine macht Pause auf deiner Nase.
  - Moths. MOTHS. Take green, it's on the oar!
  | Motten. MOTTEN. Nimm Grün, steht auf dem Ruder!
    .set co_moths
  narrator [6s]: Dark. Then green. The moth gets off.
               | Dunkel. Dann grün. Die Motte steigt aus.
else
  narrator [4s]: A green light, as if through an old bottle. The fog moves up a little and makes room.
               | Ein grünes Licht, wie durch eine alte Flasche. Der Nebel rückt ein Stück und macht Platz.

narrator [5s]: Then a post stands in the water, and on it sits a bird.
             | Dann steht ein Pfahl im Wasser, und darauf sitzt ein Vogel.
pym [3s]: A black bird on a post in the fog. It holds its wings out to both sides
        | Ein schwarzer Vogel auf einem Pfahl im Nebel. Er hält die Flügel nach beiden Seiten
  .image far_bird
pym [2s]: Seen from the office: an obstacle. The office is closed, and does not do birds.
        | Vom Büro aus gesehen: ein Hindernis. Das Büro hat geschlossen und macht keine Vögel.

- A bird. It's holding its wings out as if somebody had hung it up to dry.
| Ein Vogel. Er hält die Flügel raus, als hätte ihn jemand zum Trocknen aufgehängt.
  .set co_bird wings
- There's a heron here. Which side do I pass?
| Hier ist ein Reiher. An welcher Seite muss ich vorbei?
  .set co_bird heron
- A bird is looking at me. I think it knows my marks.
| Ein Vogel guckt mich an. Ich glaube, er kennt meine Noten.
  .set co_bird looks

hear co_way
wait co_way = right
  narrator [5s]: You pass it on the right. The bird folds one wing, the way one lifts a barrier.
               | Du fährst rechts vorbei. Der Vogel klappt einen Flügel ein, so wie man eine Schranke hebt.
or co_way = left
  narrator [5s]: You pass it on the left. Knock. The biscuit tin goes overboard, calmly, like a captain. The bird shakes its head.
               | Du fährst links vorbei. Tock. Die Keksdose geht über Bord, ganz ruhig, wie ein Kapitän. Der Vogel schüttelt den Kopf.
    .vibrate

hat [6s]: A shore in the fog: a bench under a lamp post, on it somebody in a wide hat
        | Ein Ufer im Nebel: eine Bank unter einer Laterne, darauf jemand mit breitem Hut
  .image far_shore
hat [3s]: So that you recognise me.
        | Damit Sie mich erkennen.
narrator [6s]: And there is the other shore, all at once, as though it had been holding its breath. A bench. On the bench a hat, and under the hat a passenger.
             | Und da ist das andere Ufer, auf einmal, als hätte es die Luft angehalten. Eine Bank. Auf der Bank ein Hut, und unter dem Hut ein Fahrgast.
hat [4s]: Good evening. One return. I still have the second half.
        | Guten Abend. Einmal hin und zurück. Die zweite Hälfte habe ich noch.
wait co_way = left
  hat [3s]: And this tin came ashore. I took the liberty of one.
          | Und diese Dose ist angespült worden. Ich war so frei, einen zu nehmen.
or co_way = right
narrator [5s]: The passenger gets in. The boat doesn't sink by so much as a finger.
             | Der Fahrgast steigt ein. Das Boot sinkt keinen Fingerbreit.
hat [4s]: That is a good green. I haven't seen it for fifty years. Who has the lamp?
        | Das ist ein gutes Grün. Das habe ich seit fünfzig Jahren nicht gesehen. Wer hat denn die Lampe?

- I've got the passenger. They want to know who has the lamp.
| Der Fahrgast ist an Bord. Er will wissen, wer die Lampe hat.
  .set co_asks lamp
- Somebody in a hat is asking for your name. Do I say it?
| Jemand mit Hut fragt nach deinem Namen. Sag ich ihn?
  .set co_asks name

hear co_say
narrator [4s]: The passenger waits. You can tell that they have had practice.
             | Der Fahrgast wartet. Man merkt, dass er Übung hat.

- [partnername].
| =
  .set co_name name
  hat [5s]: [partnername]. Thank you. One likes to know whom one owes a shore.
          | [partnername]. Danke. Man möchte ja wissen, wem man ein Ufer verdankt.
- Leek.
| Lauch.
  .set co_name leek
  hat [5s]: Leek. I knew a Leek once. Reliable family.
          | Lauch. Ich kannte mal einen Lauch. Zuverlässige Familie.

narrator [6s]: You row. The green turns into a window, the window into a hut, and on the pier [partnername] holds out an arm for the rope.
             | Du ruderst. Aus dem Grün wird ein Fenster, aus dem Fenster eine Hütte, und auf dem Steg streckt [partnername] den Arm nach dem Seil aus.
  .she You row. The green turns into a window, the window into a hut, and on the pier [partnername] holds out her arm for the rope.
      | Du ruderst. Aus dem Grün wird ein Fenster, aus dem Fenster eine Hütte, und da steht sie, [partnername], und streckt den Arm nach dem Seil aus.
  .he You row. The green turns into a window, the window into a hut, and on the pier [partnername] holds out his arm for the rope.
     | Du ruderst. Aus dem Grün wird ein Fenster, aus dem Fenster eine Hütte, und da steht er, [partnername], und streckt den Arm nach dem Seil aus.

hear co_cup
wait co_cup = ticket
  narrator [5s]: The passenger holds out the second half of a ticket. It is dated 1974. Under “valid until” somebody has written: I'll wait.
               | Der Fahrgast reicht die zweite Hälfte einer Fahrkarte herüber. Sie ist von 1974. Unter „gültig bis“ hat jemand geschrieben: Ich warte.
or co_cup = in
  narrator [5s]: The passenger spends a long time wiping their feet. They seem to know the mat.
               | Der Fahrgast tritt sich lange die Füße ab. Die Matte scheint er zu kennen.
narrator [6s]: In the hut a note hangs on every thing. The passenger reads them all. The one on the kettle they read twice.
             | In der Hütte hängt an jedem Ding ein Zettel. Der Fahrgast liest sie alle. Den am Kessel liest er zweimal.
hat [6s]: I know that hand. She had the lamp, I had the oars. We were very good.
        | Die Schrift kenne ich. Sie hatte die Lampe, ich die Ruder. Wir waren sehr gut.
hat [5s]: One night the light was red. Red means rocks. So I thought that I was not to come.
        | Eines Nachts war das Licht rot. Rot heißt Felsen. Da dachte ich, ich soll nicht kommen.
hat [5s]: I never asked. I sat down over there. Only until she had calmed down.
        | Ich habe nie gefragt. Ich habe mich drüben hingesetzt. Nur bis sie sich beruhigt hat.
  .important

- They used to row for her, the one with the notes. One night her light was red, so they stayed away.
| Er ist früher für die mit den Zetteln gerudert. Eines Nachts war ihr Licht rot, da ist er weggeblieben.
  .set co_red rowed
- They think that she sent them away. Fifty years ago, with a red light.
| Er glaubt, sie hat ihn weggeschickt. Vor fünfzig Jahren, mit rotem Licht.
  .set co_red sent

hear co_bess
narrator [5s]: You say it out loud. Nobody says anything for a while. The kettle pretends to be busy.
             | Du sagst es laut. Eine Weile sagt niemand etwas. Der Kessel tut beschäftigt.
hat [7s]: I told her every evening. The left glass, Bess. The left one.
        | Jeden Abend habe ich es ihr gesagt. Das linke Glas, Bess. Das linke.
hat [6s]: Only that evening I was offended and told her nothing.
        | Nur an dem Abend war ich beleidigt und habe nichts gesagt.
narrator [7s]: The passenger takes the third cup, puts the saucer on top to keep it warm, and goes to the door. Up on the hill there is light in a window.
             | Er nimmt die dritte Tasse, legt die Untertasse darauf, damit sie warm bleibt, und geht zur Tür. Oben am Hang ist Licht in einem Fenster.
hat [5s]: There used to be a bird on her gatepost. Does one pass it on the left or on the right?
        | Auf ihrem Torpfosten saß immer ein Vogel. Geht man da links vorbei oder rechts?

- Ask her.
| Fragen Sie sie.
  hat [6s]: Yes. That is how it's done.
          | Ja. So macht man das.
- I can't tell birds apart, either.
| Ich kann Vögel auch nicht unterscheiden.
  hat [6s]: Of course not. You have the oars.
          | Natürlich nicht. Sie haben ja die Ruder.

pym [7s]: Ferry Office. Boat back, passenger back, no complaints. The office is surprised.
        | Fährbüro. Boot zurück, Fahrgast zurück, keine Beschwerden. Das Büro ist überrascht.
if co_name = leek
  pym [4s]: Entered in the book as keeper of the lamp: Leek.
          | Als Lampenwache ins Buch eingetragen: Lauch.
else
  pym [4s]: Entered in the book as keeper of the lamp: [partnername].
          | Als Lampenwache ins Buch eingetragen: [partnername].
pym [5s]: Next year you swap. Do not tell each other anything beforehand.
        | Nächstes Jahr tauschen Sie. Verraten Sie einander vorher nichts.

// ---------------------------------------------------------------------------------------------- The lamp

=== farb_hut
  with bess
  title Notes | Zettel
  about A hut on a pier. Somebody has thought of everything, and pinned it up.
      | Eine Hütte auf einem Steg. Jemand hat an alles gedacht und es angepinnt.
  start
  next farb_lamp

time [early]: 21:40 | =
  .wallpaper bess far_light
narrator [early]: The lamp hut at the end of the pier smells of paraffin and peppermint. On every thing in it hangs a note.
                | Die Lampenhütte am Ende des Stegs riecht nach Petroleum und Pfefferminz. An jedem Ding hängt ein Zettel.
bess [2s early chronicle]: On the door: Push. It only looks like pull.
                         | An der Tür: Drücken. Es sieht nur nach Ziehen aus.

- Hello? Is anybody here?
| Hallo? Ist hier jemand?
  bess [3s chronicle]: On the wall, where one looks when nobody answers: No. Read on.
                     | An der Wand, wo man hinsieht, wenn keiner antwortet: Nein. Weiterlesen.
- I pushed.
| Ich habe gedrückt.
  bess [3s chronicle]: On the inside of the door: Good. And now shut it, the lake comes in.
                     | Innen an der Tür: Gut. Und jetzt zumachen, sonst kommt der See rein.

bess [3s chronicle]: On the kettle: For afterwards. Three cups, not two.
                   | Am Kessel: Für hinterher. Drei Tassen, nicht zwei.
- There are only two of us.
| Wir sind nur zu zweit.
  bess [4s chronicle]: Underneath, in pencil: Three.
                     | Darunter, mit Bleistift: Drei.
- I count the cups.
| Ich zähle die Tassen.
  bess [4s chronicle]: Underneath, in pencil: One has a crack. That one is mine.
                     | Darunter, mit Bleistift: Eine hat einen Sprung. Das ist meine.

bess [3s]: A lamp in a small window, beside it three glasses: green, red and white. Notes hang everywhere
         | Eine Lampe in einem kleinen Fenster, daneben drei Gläser: grün, rot und weiß. Überall hängen Zettel
  .image far_hut
bess [3s chronicle]: On the lamp: Three glasses. Green, red, white. Which one is right, the boat knows. I never did.
                   | An der Lampe: Drei Gläser. Grün, rot, weiß. Welches richtig ist, weiß das Boot. Ich wusste es nie.
bess [4s chronicle]: On the chart: Birds sit on the posts out there. Pass the heron on the left, the cormorant on the right.
                   | An der Karte: Da draußen sitzen Vögel auf den Pfählen. Am Reiher links vorbei, am Kormoran rechts.
  .important

- Which one is the cormorant?
| Welcher ist der Kormoran?
- A bird is a bird.
| Vogel ist Vogel.

bess [4s chronicle]: Underneath: The heron has a neck like a question mark. The cormorant hangs its wings out like washing. The boat never can tell them apart.
                   | Darunter: Der Reiher hat einen Hals wie ein Fragezeichen. Der Kormoran hängt die Flügel raus wie Wäsche. Das Boot kann die zwei nie unterscheiden.
bess [4s chronicle]: On the window: Whoever comes will want to know who has the lamp. Whoever says so ends up in the book. There are worse books.
                   | Am Fenster: Wer kommt, will wissen, wer die Lampe hat. Wer es sagt, steht im Buch. Es gibt schlimmere Bücher.

- Who are you?
| Wer sind Sie?
  bess [4s chronicle]: On the mirror: Bess. Lamp, retired. You have soot on your nose.
                     | Am Spiegel: Bess. Lampe, im Ruhestand. Du hast Ruß auf der Nase.
- And what do I do now?
| Und was mache ich jetzt?
  bess [4s chronicle]: On the mirror: First wipe the soot off your nose. Bess
                     | Am Spiegel: Erst mal den Ruß von der Nase wischen. Bess

narrator [4s]: You have soot on your nose.
             | Du hast Ruß auf der Nase.
bess [5s chronicle]: On the matches: Strike away from yourself. And talk to the boat. I left that out once.
                   | An den Streichhölzern: Vom Körper weg anzünden. Und mit dem Boot reden. Das habe ich einmal ausgelassen.

=== farb_lamp
  with partner
  title The lamp | Die Lampe
  about Three glasses, one match, and somebody out there who can see only you.
      | Drei Gläser, ein Streichholz und jemand da draußen, der nur dich sieht.
  next end

time [early]: 22:10 | =
  .wallpaper partner far_light
narrator [2s early]: Fog up to the window. Somewhere out there sits [partnername] between two oars and sees nothing. Three glasses lie in front of you.
                   | Nebel bis ans Fenster. Irgendwo da draußen sitzt [partnername] zwischen zwei Rudern und sieht nichts. Vor dir liegen drei Gläser.

- I've got three glasses here: green, red, white. Which one goes in?
| Ich hab hier drei Gläser: grün, rot, weiß. Welches muss rein?
  .set co_call ask
- Are you wet yet? And which glass do I take: green, red or white?
| Bist du schon nass? Und welches Glas nehm ich: grün, rot oder weiß?
  .set co_call wet

hear co_glass
narrator [3s]: You slide it in front of the flame. It fits with a click, as if it had been waiting for a decision.
             | Du schiebst es vor die Flamme. Es rastet ein, als hätte es nur auf eine Entscheidung gewartet.
- It's lit. Can you see it?
| Sie brennt. Siehst du sie?
  .set co_lit see
- It's lit. Something out there just sighed.
| Sie brennt. Irgendwas da draußen hat geseufzt.
  .set co_lit sigh

wait co_glass = red
  hear co_rocks
  narrator [4s]: You have never changed a glass so fast. You burn two fingers and say something that has no note yet.
               | So schnell hast du noch nie ein Glas gewechselt. Du verbrennst dir zwei Finger und sagst etwas, wofür es noch keinen Zettel gibt.
or co_glass = white
  hear co_moths
  narrator [4s]: You change the glass. The moths in the hut applaud, or those are their wings.
               | Du wechselst das Glas. Die Motten in der Hütte klatschen, oder das sind ihre Flügel.
or co_glass = green
  narrator [4s]: The fog turns the colour of old bottles. Somewhere in it oars begin to creak.
               | Der Nebel bekommt die Farbe von alten Flaschen. Irgendwo darin fangen Ruder an zu knarren.

hear co_bird
narrator [3s]: The chart hangs beside you. Whoever drew it liked birds, and did not like rocks.
             | Neben dir hängt die Karte. Wer sie gezeichnet hat, mochte Vögel und mochte keine Felsen.
- Left! Pass it on the left!
| Links! Fahr links vorbei!
  .set co_way left
- Right! Pass it on the right!
| Rechts! Fahr rechts vorbei!
  .set co_way right

narrator [5s]: Then for a while there is only the lake. You hold the lamp, although it stands by itself.
             | Dann ist eine Weile nur der See da. Du hältst die Lampe fest, obwohl sie von allein steht.
hear co_asks
narrator [3s]: You look at the note on the window.
             | Du siehst den Zettel am Fenster an.
- Just say it.
| Sag's ruhig.
  .set co_say tell
- Say my name is Leek.
| Sag, ich heiße Lauch.
  .set co_say leek
- Don't you dare.
| Untersteh dich.
  .set co_say no

wait co_name = name
  narrator [6s]: Out on the water somebody says your name. Not loudly. The way one tries on a coat.
               | Draußen auf dem Wasser sagt jemand deinen Namen. Nicht laut. So wie man einen Mantel anprobiert.
or co_name = leek
  narrator [6s]: Out on the water somebody says: “Leek.” And then again, thoughtfully: “Leek.”
               | Draußen auf dem Wasser sagt jemand: „Lauch.“ Und dann noch mal, nachdenklich: „Lauch.“
narrator [7s]: Then a boat comes out of the green. [partnername] is rowing. Behind, very upright, sits a hat.
             | Dann kommt ein Boot aus dem Grün. [partnername] rudert. Hinten sitzt, sehr gerade, ein Hut.
pym [2s]: A rowing boat in green light, two people in it, one of them in a wide hat
        | Ein Ruderboot in grünem Licht, darin zwei Leute, einer mit breitem Hut
  .image far_boat
pym [2s]: Arrival. Two persons, one hat. The office had expected one person less.
        | Ankunft. Zwei Personen, ein Hut. Das Büro hatte mit einer Person weniger gerechnet.

- There are three cups. Come in, both of you.
| Es gibt drei Tassen. Kommt rein, ihr zwei.
  .set co_cup in
- Tickets, please.
| Die Fahrkarten, bitte.
  .set co_cup ticket

narrator [6s]: The passenger sits down beside the kettle without looking for the chair, and talks to [partnername] in a low voice. Then your phone hums.
             | Der Fahrgast setzt sich neben den Kessel, ohne nach dem Stuhl zu suchen, und redet leise mit [partnername]. Da summt dein Handy.
bess [5s]: There is light on the lake. I can see it from my bed. What colour is it?
         | Auf dem See ist Licht. Ich sehe es vom Bett aus. Welche Farbe hat es?

- Green.
| Grün.
  bess [5s]: Good. I have to believe you. To me, red and green are both soup.
           | Gut. Das muss ich dir glauben. Für mich sind Rot und Grün beides Suppe.
- Can't you see that?
| Sehen Sie das nicht?
  bess [5s]: I never could. To me, red and green are both soup.
           | Konnte ich nie. Für mich sind Rot und Grün beides Suppe.

bess [5s]: I had somebody who told me every evening which glass. One evening nobody said anything. So I took the nearest.
         | Ich hatte jemanden, der mir jeden Abend das Glas gesagt hat. An einem Abend hat niemand was gesagt. Da habe ich das nächstbeste genommen.
bess [5s]: After that no boat ever came again.
         | Danach kam nie wieder ein Boot.
  .important

hear co_red
- She can't tell red from green! She just took the nearest glass!
| Sie kann Rot und Grün nicht unterscheiden! Sie hat einfach das nächste Glas genommen!
  .set co_bess blind
- Tell them it was the wrong glass. She only wanted to make a light.
| Sag, es war das falsche Glas. Sie wollte nur Licht machen.
  .set co_bess glass

narrator [7s]: Beside you it grows very quiet. Then somebody opens the door. From in here, one really does have to pull.
             | Neben dir wird es sehr still. Dann macht jemand die Tür auf. Von hier drinnen muss man tatsächlich ziehen.
bess [7s]: Are you still there? Is it still green?
         | Bist du noch da? Ist es noch grün?

- Yes. And somebody is on the way up to you.
| Ja. Und zu Ihnen ist jemand unterwegs.
  bess [7s]: With a hat?
           | Mit Hut?
- Yes. Put the kettle on.
| Ja. Setzen Sie Wasser auf.
  bess [7s]: I only have two cups up here.
           | Ich habe hier oben nur zwei Tassen.

bess [6s]: Then I need my other slipper.
         | Dann brauche ich meinen anderen Pantoffel.
bess [6s]: One more thing. Don't write any of this down for the next ones. Let them ask each other.
         | Noch was. Schreib den Nächsten nichts davon auf. Die sollen sich gegenseitig fragen.
  .important
pym [7s]: Ferry Office. Lamp out, door shut, one cup missing. The office is moved, and will deny it.
        | Fährbüro. Lampe aus, Tür zu, eine Tasse fehlt. Das Büro ist gerührt und wird das abstreiten.
wait co_name = name
  pym [4s]: Your name is in the book now, right under Bess.
          | Ihr Name steht jetzt im Buch, gleich unter Bess.
or co_name = leek
  pym [4s]: Entered in the book, right under Bess: Leek.
          | Ins Buch eingetragen, gleich unter Bess: Lauch.
pym [5s]: Next year you swap. Do not tell each other anything beforehand.
        | Nächstes Jahr tauschen Sie. Verraten Sie einander vorher nichts.
