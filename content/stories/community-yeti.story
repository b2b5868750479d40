// Yeti, by Oskar Wolke.
community yeti EN DE

=== yeti_hut
  with guest
  title Hut 3 | Hütte 3
  about A guest has a question about the bed.
      | Ein Gast hat eine Frage zum Bett.
  beat 100
  music chill2

time [early]: Friday, 18:20 | Freitag, 18:20
guest [early]: Good evening. I am your guest in Hut 3. The key was under the stone. So was I, for a moment.
             | Guten Abend. Ich bin Ihr Gast in Hütte 3. Der Schlüssel lag unter dem Stein. Ich kurz auch.
guest [early]: One question. The long soft thing with the blanket. What is it for?
             | Eine Frage. Das lange Weiche mit der Decke. Wofür ist das?

- That's the bed.
| Das ist das Bett.
  guest [5s]: Ah. I have introduced myself to it.
            | Ah. Ich habe mich ihm vorgestellt.
- For sleeping. Is something wrong with it?
| Zum Schlafen. Stimmt etwas nicht damit?
  guest [5s]: No, no. It is only too short at both ends.
            | Nein, nein. Es ist nur an beiden Enden zu kurz.

guest [4s]: And the white cupboard with winter in it?
          | Und der weiße Schrank mit dem Winter drin?

- The fridge. It's for the milk.
| Der Kühlschrank. Der ist für die Milch.
  guest [5s]: I see. I have put the milk outside and myself in. Partly.
            | Verstehe. Ich habe die Milch hinausgestellt und mich hinein. Teilweise.
- Please don't say that you are sitting in the fridge.
| Bitte sagen Sie nicht, dass Sie im Kühlschrank sitzen.
  guest [6s]: Then I won't.
            | Dann sage ich es nicht.
  guest [4s]: It hums so nicely in here.
            | Es summt hier so schön.

guest [4s]: Now the form. “Name, occupation, shoe size (for the slippers).”
          | Nun zum Formular. „Name, Beruf, Schuhgröße (für die Pantoffeln).“
guest [4s]: I have no occupation. People look for me. I think that is theirs.
          | Einen Beruf habe ich nicht. Die Leute suchen mich. Ich glaube, das ist ihrer.

- And the shoe size?
| Und die Schuhgröße?
  guest [5s]: There is a plaster cast in the museum. I could ring them up.
            | Im Museum steht ein Gipsabdruck. Ich könnte dort anrufen.
  guest [3s]: For the name, please put Wendelin.
            | Als Name bitte Wendelin.
- You are the Yeti.
| Sie sind der Yeti.
  guest [7s]: That is what it says on the postcards. My mother says Wendelin.
            | So steht es auf den Ansichtskarten. Meine Mutter sagt Wendelin.

guest [6s]: Oh. There is a knock. Seven people with ropes.
          | Oh. Es klopft. Sieben Leute mit Seilen.
guest [4s]: They would like to know whether I have seen a Yeti.
          | Sie möchten wissen, ob ich einen Yeti gesehen habe.
  .important

- Say no!
| Sagen Sie nein!
  guest [7s]: I said no. It is true, there is no mirror in this hut. They looked so sad that I asked them in.
            | Ich habe nein gesagt. Es stimmt ja, die Hütte hat keinen Spiegel. Sie sahen so traurig aus, dass ich sie hereingebeten habe.
- Say yes, and point at the other mountain.
| Sagen Sie ja und zeigen Sie auf den anderen Berg.
  guest [7s]: They have gone. One of them forgot his hat. It fits my thumb.
            | Sie sind los. Einer hat seine Mütze vergessen. Sie passt auf meinen Daumen.
  guest [8s]: They are back. The other mountain is closed on Fridays.
             | Sie sind wieder da. Der andere Berg hat freitags zu.
- Don't open the door.
| Machen Sie nicht auf.
  guest [6s]: I have opened it. They say that it is cold outside. One learns so much when one travels.
            | Ich habe aufgemacht. Sie sagen, draußen sei es kalt. Auf Reisen lernt man so viel.

guest [6s]: Now they are sitting at the stove, eating my soup. They have been looking for twenty years, says the lady with the camera. So far they have seen a great deal of snow.
          | Jetzt sitzen sie am Ofen und essen meine Suppe. Sie suchen seit zwanzig Jahren, sagt die Frau mit der Kamera. Bisher haben sie sehr viel Schnee gesehen.
guest [4s]: Nobody has looked up from the soup yet.
          | Von der Suppe hat noch niemand aufgeschaut.
guest [6s]: May I tell you why I booked?
          | Darf ich Ihnen sagen, warum ich gebucht habe?

- Please do.
| Bitte.
- Because of the fridge?
| Wegen des Kühlschranks?
  guest [4s]: That was a bonus.
            | Der kam noch dazu.

guest [5s]: There are 36 photographs of me in the world. I am blurred in every one.
          | Es gibt 36 Fotos von mir auf der Welt. Auf allen bin ich verwackelt.
guest [5s]: My mother turns four hundred on Sunday. She would like one for the wall. One on which you can see who it is.
          | Meine Mutter wird am Sonntag vierhundert. Sie hätte gern eins für die Wand. Eins, auf dem man sieht, wer es ist.
guest [4s]: And your hut has, I quote, “a camera with a timer, guests are welcome to use it”.
          | Und Ihre Hütte hat, ich zitiere, „eine Kamera mit Selbstauslöser, gern benutzen“.

- Second drawer. Press the red button and keep still.
| Zweite Schublade. Roter Knopf, dann stillhalten.
- It has been waiting for somebody like you.
| Die hat auf jemanden wie Sie gewartet.
  guest [5s]: People usually say that with a net in their hand. Thank you.
            | Das sagen die Leute sonst mit einem Netz in der Hand. Danke.

guest [7s]: I moved.
           | Ich habe mich bewegt.
guest [7s]: Again.
          | Schon wieder.
guest [5s]: As soon as it clicks, I want to be somewhere else. I think I am shy.
          | Sobald es klickt, möchte ich woanders sein. Ich glaube, ich bin schüchtern.

- Hold your breath and count the knots in the wall.
| Luft anhalten und die Astlöcher in der Wand zählen.
  guest [7s]: Sixty-two. It was so exciting that I forgot to run away.
             | Zweiundsechzig. Das war so spannend, dass ich vergessen habe wegzulaufen.
- Don't look at the camera. Look at somebody you like.
| Nicht in die Kamera schauen. Schauen Sie jemanden an, den Sie mögen.
  guest [7s]: I looked at the soup. Then at the people who were having seconds.
             | Ich habe die Suppe angeschaut. Dann die Leute, die Nachschlag wollten.
- Tell it your name first.
| Sagen Sie ihr erst mal Ihren Namen.
  guest [7s]: I said “Wendelin”. It clicked as if it was pleased to meet me.
             | Ich habe „Wendelin“ gesagt. Es hat geklickt, als würde sie sich freuen.

guest [5s]: It is sharp.
          | Es ist scharf.
guest [4s]: You can see my ears. I have EARS.
          | Man sieht meine Ohren. Ich habe OHREN.
  .important
guest [7s]: The lady has stopped eating. She is looking at the photograph. Then at me. Then at the photograph.
          | Die Frau isst nicht mehr. Sie schaut das Foto an. Dann mich. Dann das Foto.

- Give it to her. Twenty years, Wendelin.
| Geben Sie es ihr. Zwanzig Jahre, Wendelin.
  guest [7s]: I have. She wept. Then they all went to the window with it, for the light.
            | Das habe ich. Sie hat geweint. Dann sind alle damit ans Fenster gegangen, wegen des Lichts.
  guest [7s]: They say that it is a fake.
            | Sie sagen, es ist eine Fälschung.
  guest [4s]: Everybody knows that the Yeti is blurred.
            | Jeder weiß doch, dass der Yeti verwackelt ist.
  - And the lady?
  | Und die Frau?
    guest [7s]: She gave it back to me. She said very softly: “Otherwise they would have nothing to do at the weekend.”
              | Sie hat es mir zurückgegeben. Ganz leise hat sie gesagt: „Sonst wüssten die nicht, was sie am Wochenende machen sollen.“
  - But you are standing right there!
  | Aber Sie stehen doch daneben!
    guest [7s]: I said so. They said my costume was quite good, except for the feet.
              | Habe ich auch gesagt. Sie fanden mein Kostüm ganz gut, bis auf die Füße.
    guest [5s]: The lady gave the photograph back to me. And winked.
              | Die Frau hat mir das Foto zurückgegeben. Und gezwinkert.
- Keep it. It's for your mother.
| Behalten Sie es. Es ist für Ihre Mutter.
  guest [7s]: The lady nods. She asks whether she may take one, too. Of all of us, as a memento.
            | Die Frau nickt. Sie fragt, ob sie auch eins machen darf. Von uns allen, zur Erinnerung.
  guest [7s]: Seven people, perfectly sharp, and behind them something that moved.
            | Sieben Leute, gestochen scharf, und dahinter etwas, das sich bewegt hat.
  guest [4s]: She says it is the best one she has ever taken.
            | Sie sagt, es ist ihr bestes.

time [4s]: Sunday, 11:00 | Sonntag, 11:00
narrator: Hut 3 has been swept. The milk is standing in the snow. The fridge has a dent, in the shape of somebody who was comfortable.
        | Hütte 3 ist gefegt. Die Milch steht im Schnee. Der Kühlschrank hat eine Delle in der Form von jemandem, der es gemütlich hatte.
guest [6s]: Home safely. My mother has hung it over the fireplace. She says that I look thin.
          | Gut angekommen. Meine Mutter hat es über den Kamin gehängt. Sie sagt, ich sehe dünn aus.
system [3s]: Please rate your guest.
           | Bitte bewerten Sie Ihren Gast.

- ★★★★★ Quiet, clean, excellent soup.
| ★★★★★ Ruhig, sauber, sehr gute Suppe.
  guest [5s]: You are going to make me move again.
            | Gleich bewege ich mich wieder.
- ★★★★☆ One star is in the fridge.
| ★★★★☆ Ein Stern liegt im Kühlschrank.
  guest [5s]: That is fair. I wondered what was poking me.
            | Das ist gerecht. Ich hatte mich schon gefragt, was da pikst.
- ★★★★★ Never saw him.
| ★★★★★ Nie gesehen.
  guest [6s]: Thank you. Nobody has ever said anything nicer about me.
            | Danke. Etwas Netteres hat noch niemand über mich gesagt.

system [4s]: Your guest has rated you: ★★★★★ “Warm welcome, cold cupboard. I will come again. Nobody will notice.”
           | Ihr Gast hat Sie bewertet: ★★★★★ „Warmer Empfang, kalter Schrank. Ich komme wieder. Es wird nur keiner merken.“
