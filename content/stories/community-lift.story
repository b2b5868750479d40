// Lift, by nachtschicht_7.
community lift EN DE

=== lift_nora
  with nora
  title 02:14 | =
  about Somebody is stuck between the third and the fourth floor.
      | Zwischen dem dritten und dem vierten Stock steckt jemand fest.
  beat 100
  music suspense2

system [early]: Emergency line for lifts. Night shift: 1 person.
              | Notruf für Aufzüge. Nachtschicht: 1 Person.
nora [early]: hello? it says here that somebody reads this
            | hallo? hier steht dass das jemand liest
nora [early]: i'm stuck
            | ich steck fest

- I'm reading. Are you hurt?
| Ich lese mit. Sind Sie verletzt?
  nora [3s]: no. just late. i'm nora
           | nein. nur spät dran. bin nora
- Keep calm. Where are you?
| Ganz ruhig. Wo sind Sie?
  nora [3s]: between 3 and 4. i'm calm. i'm nora
           | zwischen 3 und 4. bin ruhig. bin nora

system [3s]: Lift 12. Between floors. Load: 61 kg.
           | Aufzug 12. Zwischen den Etagen. Last: 61 kg.
nora [4s]: it's ok. at least i'm not alone
         | geht schon. bin wenigstens nicht allein

- How many of you are there?
| Wie viele sind Sie denn?
  nora [4s]: two. he got in on 3
           | zwei. er ist in der 3 eingestiegen
- Who is with you?
| Wer ist bei Ihnen?
  nora [4s]: a man. he got in on 3. very tall
           | ein mann. in der 3 eingestiegen. sehr groß

nora [3s]: he's standing with his face to the wall. i think he's shy
         | er steht mit dem gesicht zur wand. ich glaub er ist schüchtern
narrator [5s]: 61 kg. Beside your screen hang the rules of the night shift, laminated. Rule 6: “If persons and load do not match, do not mention it.”
             | 61 kg. Neben deinem Bildschirm hängen die Regeln der Nachtschicht, laminiert. Regel 6: „Passen Personen und Last nicht zusammen: nicht ansprechen.“
narrator [4s]: Rule 7 has been scratched out.
             | Regel 7 ist ausgekratzt.

- Nora, how much do you weigh?
| Nora, wie viel wiegen Sie?
  .set lift_told
  nora [5s]: rude. 60. with bag 61
           | frech. 60. mit tasche 61
  nora [6s]: why
           | wieso
  - The lift says 61.
  | Der Aufzug sagt 61.
    nora [7s]: ok
             | okay
    nora [4s]: he's not facing the wall any more
             | er steht nicht mehr zur wand
    nora [4s]: i think he's reading this
             | ich glaub er liest mit
      .important
  - No reason.
  | Nur so.
    nora [5s]: he's shaking his head
             | er schüttelt den kopf
    nora [3s]: can he see my phone from there
             | kann er mein handy von da sehen
- Ask him where he's going.
| Fragen Sie ihn, wohin er will.
  .set lift_asked
  nora [7s]: down, he says
           | runter, sagt er
  nora [3s]: i was going up
           | ich wollte hoch
- Don't look at him. Look at the door. It's a mirror, isn't it?
| Nicht hinschauen. Schauen Sie auf die Tür. Die spiegelt doch?
  nora [6s]: yes
           | ja
  nora [6s]: there's only me in it
           | da bin nur ich drin
    .important

system [4s]: Technician: in 40 minutes. Remote control: ready.
           | Techniker: in 40 Minuten. Fernsteuerung: bereit.
nora [3s]: can you do something. the light is getting smaller
         | kannst du was machen. das licht wird kleiner

- OPEN DOOR, FLOOR 4
| TÜR ÖFFNEN, ETAGE 4
  nora [6s]: there's a gap! i can get out
           | da ist ein spalt! ich komm raus
  nora [6s]: he's holding the door for me
           | er hält mir die tür auf
  nora [7s]: i'm out. i said thank you. you do, don't you
           | bin draußen. hab danke gesagt. macht man ja
- OPEN DOOR, FLOOR 3
| TÜR ÖFFNEN, ETAGE 3
  nora [6s]: that's a wall
           | da ist eine mauer
  nora [4s]: an old one. where did he get in then
           | eine alte. wo ist er denn eingestiegen
  nora [6s]: it's moving. 4. i'm out. he stayed inside and nodded
           | er fährt wieder. 4. bin draußen. er ist dringeblieben und hat genickt
- SEND DOWN
| ABWÄRTS FAHREN
  .if lift_asked
  nora [5s]: 2. 1. 0
           | 2. 1. 0
  nora [4s]: it's still going down
           | er fährt weiter
  nora [6s]: he got out. there was no floor there. then 0 again, and the street. i'm out
           | er ist ausgestiegen. da war gar keine etage. dann wieder 0, und die straße. bin draußen

nora [4s]: he was nice in the end. he asked who i was writing to all the time
         | am ende war er nett. er hat gefragt wem ich die ganze zeit schreibe

- What did you say?
| Was haben Sie gesagt?
- Get home safely, Nora.
| Kommen Sie gut heim, Nora.
  nora [4s]: thanks. you too
           | danke. du auch

nora [5s]: head office, fifth floor. it's on the sticker
         | zentrale, fünfter stock. steht ja auf dem aufkleber
nora [3s]: that was ok, wasn't it
         | das war doch okay, oder
system [5s]: Lift 12. Floor 0. Load: 0 kg.
           | Aufzug 12. Etage 0. Last: 0 kg.

=== lift_panel
  with panel
  title 02:51 | =
  about The lift in your own house is moving.
      | Der Aufzug im eigenen Haus fährt.
  beat 200
  music suspense2

system [early]: Lift 1, head office. Floor 0. Door open. Load: 0 kg.
              | Aufzug 1, Zentrale. Etage 0. Tür offen. Last: 0 kg.
system [early]: Lift 1, head office. Door closed.
              | Aufzug 1, Zentrale. Tür geschlossen.
narrator [4s early]: You are sitting on the fifth floor. You locked the house yourself.
                   | Du sitzt im fünften Stock. Das Haus hast du selbst abgeschlossen.

- STOP
| STOPP
  system [3s]: Not possible. Passenger on board.
             | Nicht möglich. Fahrgast an Bord.
- LOAD?
| LAST?
  system [3s]: 0 kg.
             | 0 kg.
- I'm holding rule 7 up to the light.
| Ich halte Regel 7 gegen das Licht.
  .set lift_rule
  narrator [6s]: You can still feel it with your finger: “If he writes to you, be polite.”
               | Mit dem Finger lässt sie sich noch lesen: „Wenn er dir schreibt, sei höflich.“

system [4s]: Floor 1. Floor 2.
           | Etage 1. Etage 2.
system [5s]: Floor 3.
           | Etage 3.
panel [7s]: hello? it says here that somebody reads this
          | hallo? hier steht dass das jemand liest
  .important

- I'm reading.
| Ich lese mit.
  panel [6s]: good. then i'm not alone at least
            | gut. dann bin ich wenigstens nicht allein
- …
| =
  panel [7s]: there's light under your door
            | bei dir ist licht unter der tür
- How much do you weigh?
| Wie viel wiegst du?
  .if lift_told
  panel [6s]: rude
            | frech

system [5s]: Floor 5. Door open.
           | Etage 5. Tür offen.
  .vibrate
narrator [5s]: Nobody gets out. The door stays open, the way one holds a door for somebody.
             | Niemand steigt aus. Die Tür bleibt offen, so wie man jemandem eine Tür aufhält.

- I'm getting in.
| Ich steige ein.
  system [6s]: Load: 74 kg. Persons: 2.
             | Last: 74 kg. Personen: 2.
  narrator [6s]: He is standing with his face to the wall. You think he's shy.
               | Er steht mit dem Gesicht zur Wand. Du glaubst, er ist schüchtern.
  system [7s]: Floor 4. Between floors.
             | Etage 4. Zwischen den Etagen.
- I'm taking the stairs.
| Ich nehme die Treppe.
  narrator [6s]: Five floors in forty seconds. The street. Air.
               | Fünf Stockwerke in vierzig Sekunden. Die Straße. Luft.
  panel [6s]: you forgot your jacket
            | du hast deine jacke vergessen
  system [5s]: Lift 1. Floor 0. Load: 1 kg.
             | Aufzug 1. Etage 0. Last: 1 kg.
- Thank you, that's kind. I'm on duty until six.
| Danke, sehr nett. Ich habe noch bis sechs Dienst.
  panel [7s]: ok
            | okay
  panel [4s]: same time tomorrow
            | morgen um dieselbe zeit
  if lift_rule
    narrator [6s]: You take a pen and write rule 7 in again, clearly, so that Pelle can read it. He has the shift on Sunday.
                 | Du nimmst einen Stift und schreibst Regel 7 wieder hin, gut lesbar, für Pelle. Der hat am Sonntag Schicht.
  else
    narrator [6s]: The door closes. On the laminated sheet, where rule 7 was, you write: “Be polite.”
                 | Die Tür geht zu. Auf das laminierte Blatt, dorthin, wo Regel 7 stand, schreibst du: „Höflich bleiben.“
  system [5s]: Lift 1. Floor 0. Load: 0 kg.
             | Aufzug 1. Etage 0. Last: 0 kg.
