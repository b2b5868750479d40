// Croissant, by Marta Deich.
community croissant EN DE

=== croissant_night
  with daughter
  title Twenty to four | Zwanzig vor vier
  about The first day at Crumb & Daughter begins at night.
      | Der erste Tag bei Krume & Tochter beginnt nachts.
  beat 100
  music sea1

#before
narrator [early]: Read chapter one of Kestrine first. This story knows how it ends.
                | Erst Kapitel eins von Kestrine lesen. Diese Geschichte weiß, wie es ausgeht.
time [early]: Thursday, 03:40 | Donnerstag, 03:40
daughter [early]: You're new, and you're late. It's twenty to four.
                | Du bist neu, und du bist spät dran. Es ist zwanzig vor vier.
daughter [early]: We write, we don't talk. My father sleeps above the oven. He can hear flour.
                | Wir schreiben, wir reden nicht. Mein Vater schläft über dem Ofen. Der hört Mehl.

- Good morning. What's your name?
| Guten Morgen. Wie heißt du?
  daughter [4s]: It says Crumb & Daughter outside. I'm the part after the &. Ask again when it's light.
               | Draußen steht Krume & Tochter. Ich bin das hinter dem &. Frag noch mal, wenn's hell ist.
- What shall I do first?
| Was soll ich zuerst machen?
  daughter [4s]: Wash your hands. Then once more, and mean it. I'm the Daughter. The rest of my name comes with daylight.
               | Hände waschen. Dann noch mal, aber ernst gemeint. Ich bin die Tochter. Den Rest vom Namen gibt's, wenn's hell ist.

daughter [4s]: Thursday is croissants. Butter on, fold in three, rest. Fold in three, rest. Fold in three. How many layers?
             | Donnerstags gibt's Croissants. Butter drauf, dreifach falten, ruhen. Dreifach falten, ruhen. Dreifach falten. Wie viele Schichten?

- Nine.
| Neun.
  daughter [4s]: That's a scarf. 27. Three times three times three.
               | Das ist ein Schal. 27. Drei mal drei mal drei.
- Twenty-seven.
| Siebenundzwanzig.
  daughter [4s]: You can stay.
               | Du kannst bleiben.
- I fell asleep at the second fold.
| Beim zweiten Falten bin ich eingeschlafen.
  daughter [4s]: So did the dough, and it's better for it. 27.
               | Der Teig auch, und ihm tut's gut. 27.

daughter [4s]: We bake 120. You put down 118 in the book.
             | Wir backen 120. Ins Buch schreibst du 118.

- What about the other two?
| Und die anderen zwei?
- Do we get to eat two?
| Dürfen wir zwei essen?
  daughter [3s]: Nice try.
               | Schön wär's.

daughter [4s]: One goes at a quarter to five, to a policeman. He tests whether the door is shut. It takes him a whole croissant.
             | Eins geht um Viertel vor fünf an einen Polizisten. Er prüft, ob die Tür zu ist. Das dauert ein Croissant lang.
daughter [6s]: The other one you take to the pier. Last post on the left. There's a stone for the bag, because of the wind.
             | Das andere bringst du zum Steg. Letzter Pfosten links. Da liegt ein Stein für die Tüte, wegen dem Wind.

- Who eats breakfast on a post?
| Wer frühstückt auf einem Pfosten?
- Who is it for?
| Für wen ist das?

daughter [7s]: Somebody who rowed out on the lake ten months ago. The boat came back.
             | Für eine, die vor zehn Monaten auf den See gerudert ist. Das Boot kam zurück.
daughter [5s]: Her brother pays for it. Every Thursday, in coins. He's fifteen. He counts them twice.
             | Ihr Bruder bezahlt es. Jeden Donnerstag, in Münzen. Er ist fünfzehn. Er zählt sie zweimal.

- And who really eats it?
| Und wer isst es wirklich?
  daughter [4s]: The gulls. We don't say that to him.
               | Die Möwen. Ihm sagen wir das nicht.
- I'll take the bicycle.
| Ich nehm das Rad.
  daughter [4s]: Good. If the gulls get it, you saw nothing. He doesn't need to know.
               | Gut. Wenn die Möwen es holen, hast du nichts gesehen. Er muss das nicht wissen.

time [3s]: 05:10 | =
narrator: Fog. The pier is longer than by day. On the last post lies the stone, and under the stone last week's bag.
        | Nebel. Der Steg ist länger als am Tag. Auf dem letzten Pfosten liegt der Stein und unter dem Stein die Tüte von letzter Woche.
narrator [5s]: It is empty. Somebody has folded it. In three, in three, in three.
             | Sie ist leer. Jemand hat sie gefaltet. Dreifach, dreifach, dreifach.

- The old bag is still here. It's been folded.
| Die alte Tüte liegt noch da. Sie ist gefaltet.
- What do your gulls do with the bags?
| Was machen eure Möwen mit den Tüten?
  daughter [4s]: Tear them. Why?
               | Zerreißen. Wieso?
  - This one is folded. Very neatly.
  | Die hier ist gefaltet. Sehr ordentlich.

daughter [7s]: Gulls don't fold.
             | Möwen falten nicht.
  .important
daughter [6s]: Is there anything on it?
             | Steht was drauf?
narrator [4s]: Inside, in pencil, very small: “26”.
             | Innen, mit Bleistift, ganz klein: „26“.

- A number. 26.
| Eine Zahl. 26.

daughter [5s]: 26 what
             | 26 was
daughter [7s]: TWENTY-SIX?
             | SECHSUNDZWANZIG?
daughter [4s]: They have 27. They always have 27!
             | Die haben 27. Die haben immer 27!
daughter [7s]: Oh.
             | Oh.

- Who counts the layers of a croissant?
| Wer zählt denn die Schichten in einem Croissant?
- Are you all right?
| Alles in Ordnung?
  daughter [5s]: I'm sitting in the flour. It's fine.
               | Ich sitz im Mehl. Geht schon.

daughter [7s]: There's only one person who counts them. She was six. She took one apart on our counter, with tweezers. My father gave her the tweezers.
             | Die zählt nur eine. Da war sie sechs. Sie hat eins auf unserem Tresen zerlegt, mit einer Pinzette. Die Pinzette hat sie von meinem Vater.
daughter [6s]: Not a word to the boy. If I'm wrong, he loses her twice.
             | Kein Wort zu dem Jungen. Wenn ich falschliege, verliert er sie zweimal.
daughter [3s]: And none to my father. He drops things.
             | Und keins zu meinem Vater. Der lässt dann alles fallen.

- I'll wait here until somebody comes.
| Ich warte hier, bis jemand kommt.
  .set croissant_waited
  narrator [7s]: Six o'clock. Half past six. Once there are oars, quite close. They stop. You hold your breath. Then they go away again.
               | Sechs Uhr. Halb sieben. Einmal Ruder, ganz nah. Sie halten an. Du hältst die Luft an. Dann entfernen sie sich wieder.
  daughter [5s]: Come back. Some people only come if nobody is waiting.
               | Komm zurück. Manche kommen nur, wenn keiner wartet.
- I'll write something on the new bag.
| Ich schreib was auf die neue Tüte.
  daughter [4s]: One line. She doesn't like long ones.
               | Eine Zeile. Lange mag sie nicht.
  - “He has grown four centimetres.”
  | „Er ist vier Zentimeter gewachsen.“
    .set croissant_grown
    daughter [6s]: Yes. That.
                 | Ja. Das.
  - “Come home.”
  | „Komm nach Hause.“
    .set croissant_home
    daughter [6s]: Everybody wants to write that one.
                 | Das wollen alle schreiben.
  - “27. Count again.”
  | „27. Zähl noch mal nach.“
    .set croissant_count
    daughter [4s]: THANK you.
                 | DANKE.
- I'll put the new one there and go.
| Ich leg die neue hin und gehe.
  daughter [5s]: Yes. As if nothing had happened. She'd do it like that, too.
               | Ja. Als wäre nichts. So würde sie's auch machen.

time [4s]: One Thursday later, 05:10 | Einen Donnerstag später, 05:10
narrator: The stone. Under it the bag, empty. In three, in three, in three.
        | Der Stein. Darunter die Tüte, leer. Dreifach, dreifach, dreifach.
if croissant_waited
  narrator [5s]: In pencil: “Please don't wait. That would make two of us.”
               | Mit Bleistift: „Bitte nicht warten. Sonst sind wir schon zwei.“
else if croissant_grown
  narrator [5s]: In pencil: “With or without shoes?”
               | Mit Bleistift: „Mit oder ohne Schuhe?“
else if croissant_home
  narrator [5s]: In pencil: “44 days.”
               | Mit Bleistift: „Noch 44 Tage.“
else if croissant_count
  narrator [5s]: In pencil: “27. Sorry. It was dark.”
               | Mit Bleistift: „27. Entschuldigung. Es war dunkel.“
else
  narrator [5s]: In pencil: “27. Better.”
               | Mit Bleistift: „27. Geht doch.“

- I'll read it to you.
| Ich les es dir vor.
- You have to see this yourself.
| Das musst du selber sehen.

daughter [8s]: I've burnt a whole tray. I don't care.
              | Mir ist ein ganzes Blech verbrannt. Ist mir egal.
daughter [5s]: From today we bake 121.
             | Ab heute backen wir 121.

- And what do I put down in the book?
| Und was schreib ich ins Buch?
  daughter [4s]: 118. A book doesn't have to know everything.
               | 118. Ein Buch muss nicht alles wissen.
- Who pays for the extra one?
| Wer bezahlt das eine mehr?
  daughter [4s]: I do. In coins. I'll count them twice.
               | Ich. In Münzen. Ich zähl sie zweimal.

daughter [7s]: It's getting light, by the way. I'm Nell.
             | Es wird übrigens hell. Ich bin Nell.
