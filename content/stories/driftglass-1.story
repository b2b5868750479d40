// Driftglass, episode one: The Bottle.
series drfgl 1

=== glz1_table
  with sol
  title Sorting table | Sortiertisch
  about First day at the beach post. Nine bottles have come in. One of them knows you.
      | Erster Tag bei der Strandpost. Neun Flaschen sind angekommen. Eine davon kennt dich.
  start
  next glz1_beach
  recap Your first day at the beach post. The sea brought a letter for you, dated tomorrow.
      | Dein erster Tag bei der Strandpost. Das Meer brachte einen Brief an dich, mit dem Datum von morgen.
  recap if glz1_opened: You opened it at once. | Du hast ihn sofort aufgemacht.
  recap if not glz1_opened: You left it shut until its day had come. | Du hast ihn zugelassen, bis sein Tag gekommen war.
  recap The handwriting was yours. | Die Handschrift war deine.

time [early]: 06:10 | =
  .wallpaper sol glz_street
sol [early]: Beach Post, Sol. You're the new one. You're standing on 14 Harbour Street, by the way. Four metres above it.
           | Strandpost, Sol. Du bist also neu. Du stehst übrigens auf der Hafenstraße 14. Vier Meter darüber.

- I only see a beach.
| Ich sehe hier nur Strand.
  .early
  sol [4s]: I had the round for twenty-two years. I see letter boxes.
          | Ich hab hier zweiundzwanzig Jahre lang die Post ausgetragen. Ich sehe Briefkästen.
- Good morning. What do I do?
| Guten Morgen. Was mache ich?
  sol [4s]: What the post has always done. Only that we wait for it to get ashore.
          | Was die Post immer macht. Wir warten nur, bis sie an Land kommt.

sol [3s]: A table on the beach at dawn, on it a row of bottles. In one of them lies a letter, and it glows
        | Ein Tisch am Strand im Morgengrauen, darauf eine Reihe Flaschen. In einer liegt ein Brief, und er leuchtet
  .image glz_table
  .glossary Beach Post = Founded nineteen years ago on a Wednesday. The flood was on the Tuesday.
          | Strandpost = Gegründet vor neunzehn Jahren, an einem Mittwoch. Die Flut war am Dienstag.
sol [3s]: Nine bottles this morning. Seven are bottles. Two are post.
        | Neun Flaschen heute früh. Sieben sind Flaschen. Zwei sind Post.

- How do they know where to go?
| Woher wissen die, wohin sie müssen?
  sol [4s]: The current has taken over my round. It's never ill, and dogs leave it alone.
          | Die Strömung hat meine Runde übernommen. Sie ist nie krank, und die Hunde lassen sie in Ruhe.
- Who is the first one for?
| Für wen ist die erste?
  sol [4s]: Mrs Lund, 3 Mill Lane. A recipe for plum cake. The mill is under water. Mrs Lund isn't.
          | Frau Lund, Mühlenweg 3. Ein Rezept für Pflaumenkuchen. Die Mühle ist unter Wasser. Frau Lund nicht.

sol [5s]: The second one is for you.
        | Die zweite ist für dich.

- I only started four minutes ago.
| Ich arbeite hier seit vier Minuten.
- Nobody knows that I'm here.
| Es weiß keiner, dass ich hier bin.

sol [5s]: It says: “For the new face at the sorting table.” And a date. Tomorrow's.
        | Da steht: „Für das neue Gesicht am Sortiertisch.“ Und ein Datum. Das von morgen.
  .important

- I'm opening it.
| Ich mache sie auf.
  .set glz1_opened
  sol [5s]: I would have waited. But then I've been with the post for longer than four minutes.
          | Ich hätte gewartet. Aber ich bin ja auch schon länger als vier Minuten bei der Post.
- Then it isn't due yet. I'll open it tomorrow.
| Dann ist sie noch nicht dran. Ich mache sie morgen auf.
  sol [5s]: A letter has a right to its day. You'll go far. Mostly on foot.
          | Ein Brief hat ein Recht auf seinen Tag. Du wirst es weit bringen. Meistens zu Fuß.
  narrator [5s]: All day long the bottle stands beside the scales and looks at you.
               | Den ganzen Tag steht die Flasche neben der Waage und sieht dich an.
  time [20s]: The next morning, 06:10 | Am nächsten Morgen, 06:10

narrator [5s]: The cork comes out with a small sigh. The sheet is dry, but for the last line.
             | Der Korken kommt mit einem kleinen Seufzer heraus. Das Blatt ist trocken, bis auf die letzte Zeile.
sol [3s]: A sheet of paper with three numbered lines. Over the third one the ink has run
        | Ein Blatt Papier mit drei nummerierten Zeilen. In der dritten ist die Tinte verlaufen
  .image glz_letter
sol [2s]: For the files. The sea likes to take things back.
        | Für die Akten. Das Meer holt sich gern was zurück.
narrator [3s]: “One. The lamp is real. Two. Take the boat that is said to bring bad luck. Three.” Then the water got in.
             | „Erstens. Die Lampe gibt es wirklich. Zweitens. Nimm das Boot, das angeblich Unglück bringt. Drittens.“ Danach war das Wasser dran.

- Which lamp?
| Welche Lampe?
  sol [7s]: No idea. And now you have to sign for it.
          | Keine Ahnung. Und jetzt musst du unterschreiben.
- Who writes something like that?
| Wer schreibt so was?
  sol [7s]: Somebody with a pen. Sign for it, please. Here.
          | Jemand mit einem Stift. Unterschreib mal. Hier.

narrator [6s]: You sign. Then you look from the receipt to the letter, and from the letter to the receipt. The same crooked t.
             | Du unterschreibst. Dann siehst du von der Quittung zum Brief und vom Brief zur Quittung. Dasselbe schiefe t.
  .important

=== glz1_beach
  with wick
  title Facts | Fakten
  about Wick is eleven and collects the old world. It is nearly complete.
      | Wick ist elf und sammelt die alte Welt. Sie ist fast vollständig.
  next end
  recap if glz1_glass: Wick gave you a piece of green glass, and you kept it. | Wick hat dir ein grünes Stück Glas geschenkt, und du hast es behalten.
  recap That evening a street lamp lit up, far out at sea. | Am Abend ging weit draußen im Meer eine Straßenlaterne an.

time [early]: 17:40 | =
  .wallpaper wick glz_street
wick [early]: Fact. You are new.
            | Fakt. Du bist neu.
wick [2s early]: Fact. What has no name on it belongs to me.
               | Fakt. Was keinen Namen draufhat, gehört mir.

- Who says so?
| Wer sagt das?
  wick [4s]: Sol. I asked her when she was tired.
           | Sol. Ich hab sie gefragt, als sie müde war.
- Hello. And what is your name?
| Hallo. Und wie heißt du?
  wick [4s]: Wick. Fact. That's the part of the candle that does the work.
           | Wick. Fakt. Das ist Englisch und heißt Docht. Das ist der Teil der Kerze, der arbeitet.

wick [4s]: I collect the old world. I've nearly got it all. You were there. You can say if it's true.
         | Ich sammle die alte Welt. Ich hab sie fast komplett. Du warst dabei. Du kannst sagen, ob's stimmt.
wick [3s]: Fact. A traffic light was for telling the sea to stop.
         | Fakt. Eine Ampel war dafür da, dem Meer zu sagen, dass es anhalten soll.

- True. It was just never on red when it mattered.
| Stimmt. Sie war nur nie rot, wenn es drauf ankam.
  wick [4s]: I KNEW it.
           | Ich hab's GEWUSST.
- Not true. It was for cars.
| Stimmt nicht. Die war für Autos.
  wick [5s]: Cars don't move. I've dived to six. Not one moved.
           | Autos fahren nicht. Ich bin zu sechs Stück getaucht. Keins ist gefahren.

wick [4s]: Fact. A street lamp was a tree that grew light.
         | Fakt. Eine Straßenlaterne war ein Baum, an dem Licht gewachsen ist.

- More or less.
| So ungefähr.
  wick [3s]: I'm writing: true.
           | Ich schreib: stimmt.
- They stood in a row, and every evening they came on by themselves.
| Die standen in einer Reihe, und jeden Abend gingen sie von allein an.
  wick [6s]: By themselves.
           | Von allein.
  wick [4s]: EVERY evening?
           | JEDEN Abend?

wick [4s]: You get something for that. It's the best one of the week.
         | Dafür kriegst du was. Es ist das beste von der ganzen Woche.
wick [2s]: A round piece of green glass on dark sand, the light shines through it
         | Ein rundes grünes Stück Glas auf dunklem Sand, das Licht scheint hindurch
  .image glz_glass
  .glossary Driftglass = What the sea makes of windows and bottles. Takes about twenty years.
          | Driftglass = Was das Meer aus Fenstern und Flaschen macht. Dauert ungefähr zwanzig Jahre.
wick [3s]: It was a window. Now it's allowed to be anything.
         | Das war mal ein Fenster. Jetzt darf es alles sein.

- Thank you. I'll keep it.
| Danke. Das behalte ich.
  .set glz1_glass
  wick [4s]: You have to carry it in your left pocket. The right one's for shells.
           | Du musst es in der linken Tasche tragen. Die rechte ist für Muscheln.
- Throw it back in. It still has a corner.
| Wirf es wieder rein. Es hat noch eine Ecke.
  wick [5s]: Fact. You're good at this.
           | Fakt. Du kannst das.

wick [3s]: I have to go in. Sol says that at night the sea does the accounts.
         | Ich muss rein. Sol sagt, nachts macht das Meer die Abrechnung.
time [20s]: 21:00 | =
wick [3s]: Fact. A star has fallen on the water and it's still on.
         | Fakt. Ein Stern ist aufs Wasser gefallen, und er ist noch an.
narrator [6s]: Far out, where the chart shows nothing but depths, a light has come on. It is yellow. It stands on a stick.
             | Weit draußen, wo auf der Karte nur Tiefen stehen, ist ein Licht angegangen. Es ist gelb. Es steht auf einer Stange.

- That's a street lamp, Wick.
| Das ist eine Straßenlaterne, Wick.
- “One. The lamp is real.”
| „Erstens. Die Lampe gibt es wirklich.“

wick [6s]: It came on by itself.
         | Die ist von allein angegangen.
wick [6s]: Sol has seen it, too. She has just shut the window. She never shuts the window.
         | Sol hat sie auch gesehen. Sie hat gerade das Fenster zugemacht. Sie macht das Fenster nie zu.
  .important
