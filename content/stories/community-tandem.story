// Tandem, by Juli Sommer.
community tandem DE EN

=== tandem_receipt
  with jonna
  title Lot 31 | Los 31
  about Two receipts, two saddles, one bicycle.
      | Zwei Quittungen, zwei Sättel, ein Fahrrad.
  beat 100
  music indie2

time [early]: Saturday, 10:05 | Samstag, 10:05
jonna [early]: Hi! I think my back wheel belongs to you.
             | Hi! Ich glaube, mein Hinterrad gehört dir.
jonna [early]: (Or yours to me. Depends on which end you start.)
             | (Oder deins mir. Kommt drauf an, wo man anfängt.)

- Sorry?
| Wie bitte?
- I bought a tandem this morning. A whole one.
| Ich hab heute früh ein Tandem gekauft. Ein ganzes.
  jonna [3s]: So did I! The same one!
            | Ich auch! Dasselbe!

jonna [4s]: Lost property office, lot 31, “bicycle, long”. They've sold it twice. The man at the counter says: well, it has two saddles.
          | Fundbüro, Los 31, „Fahrrad, lang“. Die haben es zweimal verkauft. Der Mann am Schalter sagt: Hat ja auch zwei Sättel.

- That's fraud.
| Das ist Betrug.
  jonna [4s]: That's what I said. He said: that's division.
            | Hab ich auch gesagt. Er hat gesagt: Das ist Division.
- That's … logical.
| Das ist … logisch.
  jonna [4s]: Don't! He had exactly that face!
            | Hör auf! Genau so hat er auch geguckt!

jonna [4s]: It's here with me. I fetched rolls on it. Do you know what it looks like, one person on a tandem?
          | Es steht gerade bei mir. Ich war damit Brötchen holen. Weißt du, wie das aussieht, allein auf einem Tandem?
jonna [4s]: As if you'd lost somebody. Three people asked me where he fell off.
          | Als hätte man jemanden verloren. Drei Leute haben gefragt, wo er runtergefallen ist.

- And what did you say?
| Und was hast du gesagt?
  jonna [4s]: “At the lights.” One of them ran back to look.
            | „An der Ampel.“ Einer ist zurückgerannt.
- Who buys a tandem on their own?
| Wer kauft denn allein ein Tandem?
  jonna [5s]: I could ask you the same.
            | Das könnte ich dich auch fragen.
  jonna [4s]: (I thought the rest would turn up.)
            | (Ich dachte, der Rest ergibt sich.)

jonna [4s]: So. Three possibilities. We saw it in half. We throw dice. Or you come to the lake at four and we see whether it goes.
          | Also. Drei Möglichkeiten. Wir sägen. Wir würfeln. Oder du kommst um vier an den See und wir schauen, ob es fährt.

- Saw it in half.
| Sägen.
  jonna [5s]: Fine. You get a unicycle with a bell. Come at four and bring a saw. Or cake.
            | Gut. Dann kriegst du ein Einrad mit Klingel. Komm um vier und bring eine Säge mit. Oder Kuchen.
- Dice.
| Würfeln.
  jonna [7s]: I've thrown. It's a four. So at four, then!
            | Hab gewürfelt. Eine Vier. Also um vier!
- At four.
| Um vier.
  jonna [4s]: Oh good. I don't own a saw.
            | Zum Glück. Ich hab gar keine Säge.

jonna [4s]: Front or back? In front you can see. At the back you have to believe.
          | Vorne oder hinten? Vorne sieht man was. Hinten muss man dran glauben.

- Front.
| Vorne.
  .set tandem_front
  jonna [4s]: Then I'm at the back, in charge of scenery.
            | Dann bin ich hinten und zuständig für Landschaft.
- Back.
| Hinten.
  jonna [4s]: Okay. You should know that I can't tell left from right. You'll see. (No, you won't.)
            | Okay. Du solltest wissen, dass ich links und rechts verwechsle. Wirst du ja sehen. (Nein, wirst du nicht.)

- How will I know you?
| Woran erkenne ich dich?
  jonna [3s]: I'm the one with the very long bicycle.
            | Ich bin die mit dem sehr langen Fahrrad.
- I'll bring cake.
| Ich bring Kuchen mit.
  jonna [5s]: I'm going to be there at three.
            | Ich bin schon um drei da.

=== tandem_note
  with jonna
  title Under the saddle | Unterm Sattel
  about Something was lying under the rear saddle. For 41 years.
      | Unter dem hinteren Sattel lag etwas. 41 Jahre lang.
  beat 200
  music indie2

time [early]: Saturday, 21:40 | Samstag, 21:40
jonna [early]: Did you get home all right? (On foot. I know. Sorry about the hill.)
             | Bist du gut heimgekommen? (Zu Fuß. Ich weiß. Tut mir leid wegen dem Berg.)
jonna [early]: There's a note under the rear saddle. A very old one.
             | Unter dem hinteren Sattel klebt ein Zettel. Ein ganz alter.

- A parking ticket?
| Ein Strafzettel?
  jonna [3s]: Much nicer. Sit down.
            | Viel schöner. Setz dich hin.
- Read it to me!
| Lies vor!
  jonna [3s]: Are you sitting? (Not on a saddle.)
            | Sitzt du? (Nicht auf einem Sattel.)

jonna [6s written]: “To whoever finds this. I sat at the back for 41 years. I never pedalled. He knew. Go slowly. Ruth”
                  | „An alle, die das finden. Ich saß 41 Jahre lang hinten. Ich habe nie getreten. Er hat es gewusst. Fahrt langsam. Ruth“
jonna [6s]: I'm standing in the kitchen, crying on a bicycle bell.
          | Ich steh in der Küche und heule auf eine Fahrradklingel.

- He KNEW.
| Er hat es GEWUSST.
  jonna [4s]: 41 YEARS.
            | 41 JAHRE.
- Me, too. Without a bell.
| Ich auch. Ohne Klingel.
  jonna [4s]: I'll ring it for you. Ding.
            | Ich klingel für dich mit. Ding.

jonna [7s]: I have to confess something.
          | Ich muss dir was gestehen.
if tandem_front
  jonna [6s]: I didn't pedal today, either. Not once. You had such a nice back of the head.
            | Ich hab heute auch nicht getreten. Kein einziges Mal. Du hast so einen netten Hinterkopf.
else
  jonna [6s]: I didn't pedal today, up there in front. Not once. I was so busy with left and right.
            | Ich hab heute vorne nicht getreten. Kein einziges Mal. Ich war so mit links und rechts beschäftigt.

- I know.
| Ich weiß.
  jonna [6s]: And you didn't say anything.
            | Und du hast nichts gesagt.
  jonna [5s]: (That's the nicest thing anybody has ever not said to me.)
            | (Das ist das Netteste, was mir je einer nicht gesagt hat.)
- Nor did I.
| Ich auch nicht.
  jonna [6s]: Wait.
            | Moment.
  jonna [4s]: Then who did?
            | Wer denn dann?
  jonna [7s]: It was downhill.
            | Es ging bergab.
  jonna [3s]: ALL the way. That explains the way home!
            | Die GANZE Zeit. Das erklärt den Heimweg!

jonna [5s]: So what do we do with it now? It still belongs to both of us.
          | Und was machen wir jetzt damit? Es gehört ja immer noch uns beiden.

- We take it back. Then he'll sell it twice again.
| Wir bringen es zurück. Dann verkauft er es wieder zweimal.
  jonna [6s]: And two others get the wrong receipt.
            | Und zwei andere kriegen die falsche Quittung.
  jonna [5s]: That's the best idea in the world. Let's do that. In 41 years.
            | Das ist die beste Idee der Welt. Machen wir. In 41 Jahren.
- Tomorrow at four. Uphill this time.
| Morgen um vier. Diesmal bergauf.
  jonna [5s]: I'll pedal. Promise.
            | Ich trete mit. Versprochen.
  jonna [6s]: (You'd know.)
            | (Du würdest es ja merken.)
- We write a note, too.
| Wir schreiben auch einen Zettel.
  jonna [7s]: “Day 1. Nobody pedalled. There was cake.”
            | „Tag 1. Keiner hat getreten. Es gab Kuchen.“
  jonna [5s]: Tomorrow we write day 2. At four?
            | Morgen schreiben wir Tag 2. Um vier?
