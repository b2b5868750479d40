// Pellingham: one night.
episode hu1

=== hu1_desk
  with aldous
  title Front desk | Empfang
  about Eleven rooms, seven guests, three rules. One of them is strange.
      | Elf Zimmer, sieben Gäste, drei Regeln. Eine davon ist seltsam.
  start
  next hu1_toast
  next hu1_twelve

time [early]: 22:00 | =
  .wallpaper aldous hu1_corridor
aldous [early]: Mrs Aldous. You're early. Good. Guests are late.
              | Frau Aldous. Sie sind zu früh. Gut. Zu spät sind die Gäste.
aldous [3s early]: Keys left. Bell right. You in the middle. Until six.
                 | Schlüssel links. Klingel rechts. Dazwischen Sie. Bis sechs.

- What do I do if somebody needs something?
| Was mache ich, wenn jemand etwas braucht?
  aldous [4s]: Bring a pillow. It's always a pillow.
             | Ein Kissen bringen. Es ist immer ein Kissen.
- Whose coat is that on the hook?
| Wem gehört der Mantel am Haken?
  aldous [6s]: The last night porter. Left in a hurry. We're posting it.
             | Dem letzten Nachtportier. Hatte es eilig. Wir schicken ihn nach.

aldous [3s]: Three rules. One: never run. Running sounds like fire.
           | Drei Regeln. Erstens: nie rennen. Rennen klingt nach Feuer.
aldous [3s]: Two: guests write, you answer. Kindly. Even at four. Especially at four.
           | Zweitens: Gäste schreiben, Sie antworten. Freundlich. Auch um vier. Gerade um vier.
aldous [6s]: Three: there is no Room 12.
           | Drittens: Es gibt kein Zimmer 12.
  .important

- Of course not. There are eleven rooms.
| Natürlich nicht. Es sind ja elf Zimmer.
  aldous [4s]: Lovely. You've done this before.
             | Wunderbar. Sie machen das nicht zum ersten Mal.
- Then what is the twelfth key for?
| Wofür ist dann der zwölfte Schlüssel?
  aldous [7s]: Symmetry.
              | Symmetrie.

aldous [4s]: A hotel corridor at night. There is light under one of the doors
           | Ein Hotelflur bei Nacht. Unter einer Tür ist Licht
  .image hu1_corridor
  .glossary Pellingham Hotel = Built in 1926. Eleven rooms, one lift. Please do not count the doors.
          | Hotel Pellingham = Erbaut 1926. Elf Zimmer, ein Aufzug. Bitte nicht die Türen zählen.
aldous [2s]: The top corridor. So you know where the carpet is.
           | Der obere Flur. Damit Sie wissen, wo der Teppich liegt.

- There's light under that door.
| Unter der Tür da ist Licht.
  aldous [8s]: That's a cupboard.
              | Das ist ein Schrank.
- Nice carpet.
| Schöner Teppich.
  aldous [5s]: It is. Walk beside it.
             | Stimmt. Gehen Sie daneben.

aldous [4s]: I'm going to bed. Should anything happen: nothing has happened.
           | Ich gehe schlafen. Falls etwas passiert: Es ist nichts passiert.
aldous [4s]: The cameras drop off around midnight. Wake them. Gently.
           | Die Kameras nicken gegen Mitternacht ein. Wecken Sie sie. Sanft.
aldous [4s]: Good night. Sit up straight.
           | Gute Nacht. Sitzen Sie gerade.
time [15s]: 00:58 | =
  .game reset_cam easy
narrator [4s]: The clock ticks. The lift sighs in its sleep. Then two lamps light up on the old switchboard. Under the first it says KITCHEN. Under the second there is a paler patch, where something used to say something.
             | Die Uhr tickt. Der Aufzug seufzt im Schlaf. Dann leuchten auf der alten Schalttafel zwei Lämpchen. Unter dem ersten steht KÜCHE. Unter dem zweiten ist ein heller Fleck, wo mal etwas stand.

=== hu1_toast
  with finch
  title Cinnamon toast | Zimttoast
  about Every night at one the cook makes toast. Nobody has ever ordered it.
      | Jede Nacht um eins macht der Koch Toast. Bestellt hat ihn nie jemand.
  next hu1_checkout if hu1_heard_twelve

time [early]: 01:00 | =
  .wallpaper finch hu1_corridor
finch [2s early]: desk? kitchen here – you must be the new one – hang on – toast
                | empfang? küche hier – du bist bestimmt neu – moment – toast
finch [6s]: there – so – two slices, cinnamon, cut into triangles – i put it in the lift and the lift goes up
          | so – also – zwei scheiben, zimt, in dreiecke geschnitten – ich stell's in den aufzug und der aufzug fährt hoch

- Who is it for?
| Für wen ist der?
  finch [5s]: no idea – i'm the cook, not the lift
            | keine ahnung – ich bin der koch, nicht der aufzug
- Could I have one, too?
| Kriege ich auch einen?
  finch [5s]: on your first night everybody gets one – it's behind you
            | in der ersten nacht kriegt jeder einen – steht hinter dir
  narrator [5s]: Behind you stands a plate. The toast is still steaming. You haven't heard anybody.
               | Hinter dir steht ein Teller. Der Toast dampft noch. Gehört hast du niemanden.

finch [4s]: it says so on the wall – “01:00 cinnamon toast, top floor” – the cook before me did it – and the one before her – you don't argue with a wall
          | steht hier an der wand – „01:00 zimttoast, oberster stock“ – die köchin vor mir hat's gemacht – und der vor ihr auch – mit einer wand diskutiert man nicht
finch [4s]: and at two the plate comes back down – washed up – with a note
          | und um zwei kommt der teller wieder runter – abgewaschen – mit zettel

- What does the note say?
| Was steht auf dem Zettel?
- Somebody up there has manners.
| Da oben hat jemand Manieren.
  finch [3s]: lovely manners – look – it's always the same note
            | und was für welche – pass auf – es ist immer derselbe zettel

finch [6s]: “Thank you, that was delicious. Kindly put it on the bill.”
          | „Danke, es war köstlich. Setzen Sie es bitte auf die Rechnung.“
finch [4s]: so i put it on the bill – what else am i meant to do – it starts in 1931 and by now it reaches from the stove to the yard door
          | also setz ich's auf die rechnung – was soll ich denn machen – die fängt 1931 an und geht inzwischen vom herd bis zur hoftür

- Has nobody ever taken it upstairs?
| Hat die nie jemand hochgebracht?
  finch [6s]: to whom – there is no room 12 – oh
            | wem denn – es gibt kein zimmer 12 – oh
- Who said it was Room 12?
| Wer sagt denn, dass es Zimmer 12 ist?
  finch [6s]: nobody – nobody said that – i didn't say that either – oh
            | niemand – das hat niemand gesagt – ich auch nicht – oh

finch [5s]: hang on – butter's on fire
          | moment – die butter brennt
finch [25s]: all good – the butter's out – where were we
          | alles gut – butter ist aus – wo waren wir

- The bill. Send it up to me, please. All of it.
| Die Rechnung. Schick sie mir bitte hoch. Die ganze.
  .set hu1_bill
  finch [6s]: you want to hand it over? to a – well – it's only polite, isn't it – i'll have to fold it – see you at breakfast
            | du willst sie abgeben? bei einem – na ja – gehört sich ja eigentlich so – ich muss sie nur noch falten – bis zum frühstück
- Nowhere. It was very good toast.
| Nirgends. Es war ein sehr guter Toast.
  finch [6s]: nobody's ever told me that in person – i'll put an extra triangle in the lift
            | das hat mir noch nie jemand persönlich gesagt – ich leg ein dreieck mehr in den aufzug

finch [4s]: by the way – if you hear steps up there – he always walks very softly – i think he doesn't want to wake us
          | übrigens – wenn du oben schritte hörst – der geht immer ganz leise – ich glaub, er will uns nicht wecken
  .set hu1_heard_finch

=== hu1_twelve
  with room12
  title Room 12 | Zimmer 12
  about It does not exist, and it is sorry to disturb you.
      | Es existiert nicht und möchte nicht stören.
  next hu1_checkout if hu1_heard_finch

time [early]: 01:12 | =
  .wallpaper room12 hu1_corridor
room12 [4s early]: Good evening. Please forgive the late hour. And that I don't exist.
                 | Guten Abend. Verzeihen Sie bitte die späte Stunde. Und dass es mich nicht gibt.

- Good evening. What can I do for you?
| Guten Abend. Was kann ich für Sie tun?
  room12 [9s]: Oh. You're answering. Forgive me, I had only prepared the first sentence.
              | Oh. Sie antworten. Verzeihung, ich hatte nur den ersten Satz vorbereitet.
- There is no Room 12.
| Es gibt kein Zimmer 12.
  room12 [6s]: Quite right. You say it very kindly. Not everyone does.
             | Ganz richtig. Sie sagen das sehr nett. Das tut nicht jeder.

room12 [6s]: It's only that it has become a little cool in here. If there should ever be a blanket left over, and if it happened to be on your way.
           | Es ist nur ein wenig kühl geworden. Falls einmal eine Decke übrig wäre, und falls es zufällig auf Ihrem Weg läge.

- I'll bring you one. The thick one.
| Ich bringe Ihnen eine. Die dicke.
  .set hu1_blanket
  room12 [4s]: Please don't run. It sounds like fire.
             | Bitte rennen Sie nicht. Es klingt nach Feuer.
  narrator [12s]: In the top corridor there is a door without a number. Only two small holes where the screws were.
               | Im oberen Flur ist eine Tür ohne Nummer. Nur zwei kleine Löcher, wo die Schrauben saßen.
  narrator [5s]: You knock. It opens exactly as wide as a blanket. A hand in a spotless cuff takes hold of it, and the whole corridor smells of cinnamon.
               | Du klopfst. Sie geht auf, genau eine Decke breit. Eine Hand mit tadelloser Manschette greift zu, und der ganze Flur riecht nach Zimt.
  room12 [8s]: It's wool. I had forgotten about wool.
              | Sie ist aus Wolle. Wolle hatte ich ganz vergessen.
- I'm sorry. I'm not allowed to.
| Es tut mir leid. Das darf ich nicht.
  room12 [6s]: Of course. Thank you for saying no so warmly. That already helps a little.
             | Selbstverständlich. Danke, dass Sie so warm Nein sagen. Das hilft schon ein bisschen.
  room12 [15s]: I've put the newspaper over my feet. It's from 1931, but the weather is still right.
             | Ich habe mir die Zeitung über die Füße gelegt. Sie ist von 1931, aber das Wetter stimmt noch.

room12 [6s]: Lark, by the way. Edwin Lark. Commercial traveller. In blankets.
           | Lark, übrigens. Edwin Lark. Handelsvertreter. Für Decken.
- In blankets? And you have none?
| Für Decken? Und Sie haben keine?
  room12 [5s]: I had sold the last one that afternoon. I was very proud.
             | Die letzte hatte ich am Nachmittag verkauft. Ich war sehr stolz.
- How long have you been staying with us?
| Wie lange sind Sie schon bei uns?
  room12 [5s]: One night. It has turned out rather long.
             | Eine Nacht. Sie hat sich ein wenig hingezogen.

- Why don't you check out?
| Warum reisen Sie nicht ab?
- Is there anything keeping you here?
| Hält Sie hier denn etwas?

room12 [8s]: I haven't paid.
            | Ich habe noch nicht bezahlt.
room12 [6s]: Nobody has brought me the bill, and I didn't like to press. One doesn't simply leave.
           | Es hat mir niemand die Rechnung gebracht, und drängen wollte ich nicht. Man geht doch nicht einfach.

- You've been waiting for the bill since 1931?
| Sie warten seit 1931 auf die Rechnung?
  room12 [5s]: You have so much to do.
             | Sie haben doch alle so viel zu tun.
- Ringing once would have been enough.
| Einmal klingeln hätte gereicht.
  room12 [5s]: I did ring. Once. A gentleman screamed. Since then I write.
             | Ich habe geklingelt. Einmal. Ein Herr hat geschrien. Seitdem schreibe ich.

room12 [5s]: I make myself useful in the meantime. The shoes, you know.
           | Ich mache mich so lange nützlich. Die Schuhe, wissen Sie.
narrator [6s]: You look down. Your shoes are gleaming. You have been wearing them all night.
             | Du siehst an dir hinunter. Deine Schuhe glänzen. Du hattest sie die ganze Nacht an.
room12 [7s]: May I ask you something? How is little Miss Aldous?
            | Dürfte ich Sie etwas fragen? Wie geht es der kleinen Aldous?

- Little? She's over seventy.
| Kleine? Die ist über siebzig.
  room12 [8s]: Already? She had a loose tooth only just now.
              | Schon? Eben hatte sie noch einen Wackelzahn.
- You know her?
| Sie kennen sie?

room12 [6s]: As a child she used to sit outside my door and read to me. With all the voices. She was a wonderful wolf.
           | Als Kind saß sie vor meiner Tür und hat mir vorgelesen. Mit allen Stimmen. Sie war ein großartiger Wolf.
room12 [6s]: Then somebody told her that I don't exist. She has been very brave about it ever since. I've tried not to make it harder for her.
           | Dann hat ihr jemand gesagt, dass es mich nicht gibt. Sie hält sich seitdem sehr tapfer daran. Ich wollte es ihr nicht schwerer machen.
room12 [8s]: We had got as far as page 40.
            | Wir waren bis Seite 40 gekommen.
  .set hu1_heard_twelve

=== hu1_checkout
  with aldous
  title Check-out | Abreise
  about Half past five. Nothing has happened, and it lies open on the desk.
      | Halb sechs. Es ist nichts passiert, und es liegt aufgeschlagen auf dem Tresen.
  next end

time: 05:30 | =
aldous [3s]: Good morning. Report.
           | Guten Morgen. Bericht.

- Nothing has happened.
| Es ist nichts passiert.
  aldous [6s]: Good. Then why does the whole house smell of cinnamon?
             | Gut. Warum riecht dann das ganze Haus nach Zimt?
- Room 12 sends his regards. You were a wonderful wolf.
| Schöne Grüße von Zimmer 12. Sie waren ein großartiger Wolf.
  aldous [9s]: There is no
              | Es gibt kein
  aldous [7s]: He said wonderful?
              | Großartig hat er gesagt?

aldous [5s]: A guest book in candlelight. The ink in line 12 is still wet
           | Ein Gästebuch im Kerzenlicht. In Zeile 12 ist die Tinte noch feucht
  .image hu1_guestbook
aldous [4s]: This was lying outside my bedroom. The guest book of 1931. Line 12: “Still here.” The ink is wet.
           | Das lag vor meinem Schlafzimmer. Das Gästebuch von 1931. Zeile 12: „Noch da.“ Die Tinte ist feucht.
aldous [6s]: My father unscrewed the number. I was seven. He said: now there's no room, and now you'll sleep.
           | Mein Vater hat die Nummer abgeschraubt. Da war ich sieben. Er sagte: Jetzt gibt es kein Zimmer mehr, und jetzt schläfst du.

- And did you sleep?
| Und haben Sie geschlafen?
  aldous [8s]: No. I made it a rule.
              | Nein. Ich habe eine Regel daraus gemacht.
- He's only still here because nobody has brought him the bill.
| Er ist nur noch da, weil ihm niemand die Rechnung gebracht hat.
  aldous [8s]: We have kept a guest waiting?
              | Wir haben einen Gast warten lassen?

if hu1_bill
  aldous [4s]: There's a bill on the desk. Part of it. The rest is still coming up in the lift.
             | Auf dem Tresen liegt eine Rechnung. Ein Teil davon. Der Rest kommt noch mit dem Aufzug.
else
  aldous [4s]: Finch has just brought a bill. He's crying into his apron. He says that somebody praised his toast.
             | Finch hat eben eine Rechnung gebracht. Er weint in seine Schürze. Er sagt, jemand hat seinen Toast gelobt.
aldous [5s]: One night. Cinnamon toast, 34,000 times. I'm doing the sum.
           | Eine Nacht. Zimttoast, 34.000-mal. Ich rechne.
aldous [4s]: We shall need change. The safe. Nobody knows the number. Turn it quietly.
           | Wir werden Wechselgeld brauchen. Der Tresor. Die Zahl weiß niemand. Drehen Sie leise.
aldous [20s]: Done. I have deducted the shoes. Every pair, every night. Nobody in this house has ever polished a shoe. I always thought it was the carpet.
           | Fertig. Die Schuhe habe ich abgezogen. Jedes Paar, jede Nacht. In diesem Haus hat noch nie jemand einen Schuh geputzt. Ich dachte immer, das macht der Teppich.
  .game lockon_safe easy
if hu1_blanket
  aldous [4s]: And one blanket added. Thick. Thank you for that.
             | Und eine Decke dazugezählt. Dick. Danke dafür.
else
  aldous [4s]: He never got a blanket. He sold blankets. I shall have to sit down.
             | Er hat nie eine Decke bekommen. Er hat Decken verkauft. Ich muss mich setzen.
aldous [6s]: He doesn't owe us anything. We owe him a hundred and eight pounds.
           | Er schuldet uns nichts. Wir schulden ihm hundertacht Pfund.

- Take him the money. Then he can finally leave.
| Bringen Sie ihm das Geld. Dann kann er endlich abreisen.
  .set hu1_left
- Take him the number 12, and a screwdriver.
| Bringen Sie ihm die Nummer 12 und einen Schraubenzieher.

aldous [6s]: I'm in my dressing gown.
           | Ich bin im Morgenmantel.
aldous [3s]: And I'm going to run.
           | Und ich werde rennen.
if hu1_left
  narrator [12s]: Upstairs a door opens. Somebody is reading aloud, with all the voices, from page 41 to the end. Then soft steps come down the stairs. The bell on the desk rings, once, and nobody screams.
               | Oben geht eine Tür auf. Jemand liest vor, mit allen Stimmen, von Seite 41 bis zum Schluss. Dann kommen leise Schritte die Treppe herunter. Die Klingel auf dem Tresen klingelt, einmal, und niemand schreit.
  system [8s]: Room 12 has checked out | Zimmer 12 ist abgereist
    .hidescene hu1_twelve
  aldous [6s]: He has made the bed. And the money is under the pillow. For the staff, it says.
             | Er hat das Bett gemacht. Und das Geld liegt unterm Kissen. Für das Personal, steht da.
else
  narrator [12s]: Upstairs a door opens. For a while somebody is screwing something on. Then somebody is reading aloud, with all the voices. At page 43 they stop, so that there's something left for tonight.
               | Oben geht eine Tür auf. Eine Weile schraubt jemand. Dann liest jemand vor, mit allen Stimmen. Auf Seite 43 ist Schluss, damit für heute Abend noch etwas übrig ist.
  system [8s]: Room 12 has checked in | Zimmer 12 ist angereist
  aldous [6s]: New rule three: there is a Room 12. It's taken.
             | Neue Regel drei: Es gibt ein Zimmer 12. Es ist belegt.

- I think I like it here.
| Ich glaube, mir gefällt es hier.
  aldous [5s]: Everybody says that at six. Hang your coat on the hook.
             | Das sagen um sechs alle. Hängen Sie Ihren Mantel an den Haken.
- It's six o'clock. May I go home?
| Es ist sechs. Darf ich nach Hause?
  aldous [5s]: Of course. As soon as it's quiet.
             | Natürlich. Sobald es ruhig ist.

narrator [7s]: On the switchboard a lamp lights up. Then the one below it. Then all of them, row by row, down to where the board ends, and a little further.
              | Auf der Schalttafel geht ein Lämpchen an. Dann das darunter. Dann alle, Reihe für Reihe, bis dahin, wo die Tafel aufhört, und noch ein Stück weiter.
system [3s]: Room 14 is calling … | Zimmer 14 ruft an …
  .vibrate
system [3s]: Room 27 is calling … | Zimmer 27 ruft an …
system [3s]: The lift is calling … | Der Aufzug ruft an …
aldous [8s]: He has recommended us.
            | Er hat uns weiterempfohlen.
  .important
