// Test day: the town tries out its telephones. Every kind of line, card and state that the stories have no use for
// stands here, once for each look of the chat. Drafts: only the developer mode shows them.
feed kst

// Lines, links, pictures and sounds. A choice of many.
=== kst_sampler_plain
  with ilka
  title Sampler: plain | Muster: schlicht
  about Ilka has sold twelve phones and would like to know which of them work.
      | Ilka hat zwölf Handys verkauft und wüsste gern, welche davon gehen.
  draft
  music songchoice_kst

time [early]: Test day, 10:00 | Testtag, 10:00
system [early]: Ilka has opened the group “Does it work”
              | Ilka hat die Gruppe „Geht das“ eröffnet
ilka [early]: Press everything once. Whatever falls off, tell me.
            | Drückt alles einmal. Was abfällt, meldet ihr mir.
tobin [early]: the eight fell off
             | die acht ist abgefallen
tobin [early]: now it's a seven and a hole
             | jetzt ist es eine sieben und ein loch
hesper [early chronicle]: Dear Ilka, I have been holding the telephone to my ear since breakfast. It listens very well. H. Q.
                        | Liebe Ilka, ich halte das Telefon seit dem Frühstück ans Ohr. Es kann sehr gut zuhören. H. Q.
brandt [early]: Good morning.
              | Guten Morgen.
  .status is typing with one finger | tippt mit einem Finger
brandt [early]: That took eleven minutes.
              | Das hat elf Minuten gedauert.
me [early]: Mine works.
          | Meins geht.
ilka [early]: Oh.
            | Ach.
  .note (disappointed) | (enttäuscht)

tobin [2s]: The attic window with the telescope
          | Das Dachfenster mit dem Fernrohr
  .image kst_telescope
  .glossary Telescope = Brings the other shore closer. Not the biscuits, though.
          | Fernrohr = Holt das andere Ufer heran. Die Kekse leider nicht.
  .glossary Attic = Room for things that nobody needs, and for Tobin.
          | Dachboden = Platz für Dinge, die keiner braucht, und für Tobin.
hesper [2s chronicle]: A kettle on a small stove
                     | Ein Kessel auf einem kleinen Herd
  .image kst_kettle
hesper [2s]: I wished to photograph the tea. It would not hold still.
           | Ich wollte den Tee fotografieren. Er hielt nicht still.
tobin [3s]: A lamp blinks across the lake | Überm See blinkt eine Lampe
  .film kst_blink
tobin [2s]: i did the camera AND the talking
          | kamera UND gerede von mir
ilka [2s]: Bellwether has learned to speak. I'm sorry.
         | Bellwether hat sprechen gelernt. Es tut mir leid.
  .voice kst_bellwether Voice message | Sprachnachricht
tobin [2s]: nine seconds. bring a towel
          | neun sekunden. handtuch mitbringen
  .clip kst_under I dropped it in the lake | Ist mir in den See gefallen
ilka [2s]: The Ferrymen | =
  .song kst_low_water Low Water | Niedrigwasser
  .channel songchoice_kst
  .album kst_low_water
me [2s]: The Ferrymen | =
  .song kst_low_water Low Water | Niedrigwasser
me [2s]: Mine plays the same one. Only wetter.
       | Meins spielt dasselbe. Nur nasser.
me [2s]: nine seconds | neun Sekunden
  .clip kst_under Tobin's, forwarded | Das von Tobin
tobin [3s]: Good morning, flock! Twelve new numbers today. Please don't all ring at once!
          | Guten Morgen, liebe Herde! Heute gibt es zwölf neue Nummern. Bitte nicht alle auf einmal anrufen!
  .forwarded bellwether
narrator [3s]: All at once, twelve phones ring. Eleven people pick up. The twelfth phone is lying in Tobin's soup.
             | Auf einmal klingeln zwölf Handys. Elf Leute gehen ran. Das zwölfte liegt in Tobins Suppe.
log [1s]: 12 numbers, 11 answers, 1 noodle
        | 12 Nummern, 11 Antworten, 1 Nudel
brandt [3s]: Personal details are in my profile. There are none.
           | Persönliches steht in meinem Profil. Es gibt nichts Persönliches.
  .profile

ilka [2s]: The manual. All nine volumes.
         | Die Anleitung. Alle neun Bände.
ilka [1s]: https://www.example.org/manual/volume-1-of-9 | https://www.example.org/anleitung/band-1-von-9
  .link
  .set kst_read_manual
ilka [1s]: https://example.org | =
  .link
  .raw syl true
ilka [1s]: Complaints | Beschwerden
  .route /support
ilka [3s]: Who is phoning Belgium?
         | Wer telefoniert mit Belgien?
  .important

- It's me. Belgium says hello.
| Ich. Schöne Grüße aus Belgien.
- Hesper, I think. She's still listening.
| Hesper, glaube ich. Sie hört immer noch zu.
- The noodle.
| Die Nudel.
- Nobody. That's just the ringtone.
| Keiner. Das ist nur der Klingelton.
- What does Belgium cost?
| Was kostet Belgien?
- I only pressed the hole.
| Ich habe nur das Loch gedrückt.
- Belgium phoned me.
| Belgien hat mich angerufen.
- Is it nice there?
| Ist es schön da?

ilka [4s]: Hang up. One after the other. The oldest first.
         | Legt auf. Einer nach dem anderen. Die Ältesten zuerst.
hesper [5s]: I was just beginning to understand them.
           | Ich fing gerade an, sie zu verstehen.

- Is there anything I haven't pressed yet?
| Gibt es noch etwas, das ich nicht gedrückt habe?
  .set startEcho kst_sampler_ends
  ilka [3s]: The red one. Hesper has it. She'll write to you.
           | Das Rote. Das hat Hesper. Sie schreibt dir gleich.
- I think I'm done.
| Ich glaube, ich bin durch.
  ilka [3s]: So is the battery.
           | Der Akku auch.
gameover [2s]: Battery empty | Akku leer

// What lines and answers do to the screen and to each other.
=== kst_sampler_hacking
  with bellwether
  title Sampler: hacking | Muster: gehackt
  about Tobin has guessed Bellwether's password. It took him one try.
      | Tobin hat Bellwethers Passwort erraten. Beim ersten Versuch.
  draft
  look hacking

time: Test day, 10:20 | Testtag, 10:20
system [1s]: Access granted. Password: “sheep”
           | Zugriff gewährt. Passwort: „schaf“
bellwether [2s]: Good morning, flock! There's somebody in my settings.
               | Guten Morgen, liebe Herde! In meinen Einstellungen ist jemand.
tobin [2s]: that's me. there's a lever for everything in here
          | das bin ich. hier drin gibt's für alles einen hebel
  .note (from inside) | (von drinnen)
log [1s]: lever_light: up · lever_sheep: locked · lever_lunch: missing
        | hebel_licht: oben · hebel_schaf: gesperrt · hebel_mittag: fehlt

- Pull the first one.
| Zieh den ersten.
  .flicker
  bellwether [2s]: That was everybody's light. Thank ewe.
                 | Das war das Licht von allen. Herdzlichen Dank.
- Pull the one marked “not this one”.
| Zieh den, auf dem „den nicht“ steht.
  .vibrate
  bellwether [2s]: That was the post office. It has moved a little to the left.
                 | Das war die Post. Sie steht jetzt etwas weiter links.
- I won't touch anything.
| Ich fasse nichts an.
  .vanish
  system [2s]: You have touched nothing. This has been noted.
             | Du hast nichts angefasst. Das wurde vermerkt.

tobin [2s]: next one. it says dark
          | nächster. da steht dunkel
bellwether [2s dark]: Please count to three. I'll count along.
                    | Bitte bis drei zählen. Ich zähle mit.
bellwether [6s fade]: And this is evening. It takes two seconds longer, because it's nicer.
                    | Und das ist Abend. Der dauert zwei Sekunden länger, weil er schöner ist.
bellwether [8s flicker vibrate]: That was the fuse.
                               | Das war die Sicherung.
bellwether [2s sound]: And that was a sheep. My microphone is very old.
                     | Und das war ein Schaf. Mein Mikrofon ist sehr alt.
#mayor
bellwether [2s]: The mayor's password is “mayor2”.
               | Das Passwort des Bürgermeisters lautet „bürgermeister2“.
system [3s]: Bellwether has edited a message
           | Bellwether hat eine Nachricht bearbeitet
  .rewrite mayor The mayor's password is excellent. | Das Passwort des Bürgermeisters ist hervorragend.
#mine
bellwether [2s]: And mine is “sheep2” now.
               | Und meins lautet jetzt „schaf2“.
system [3s]: Bellwether has deleted a message
           | Bellwether hat eine Nachricht gelöscht
  .hide mine
bellwether [2s vanish]: Nobody can read this line.
                      | Diese Zeile kann niemand lesen.
tobin [2s]: did you just say something
          | hast du gerade was gesagt
bellwether [2s]: An old dog before a stove
               | Ein alter Hund vor einem Ofen
  .image kst_dog
  .glossary Sheep 1,205 = Works undercover.
          | Schaf 1.205 = Ermittelt verdeckt.
bellwether [2s chronicle]: Minutes: one intruder, fifteen years old, polite. He has wiped his feet.
                         | Protokoll: ein Eindringling, fünfzehn Jahre, höflich. Er hat sich die Füße abgetreten.
tobin [2s]: Get out of there and close the door. From the outside.
          | Komm da raus und mach die Tür zu. Von außen.
  .forwarded ilka
bellwether [3s important]: He has found lever_sheep.
                         | Er hat hebel_schaf gefunden.

- Tobin. Slowly take your hand off the sheep.
| Tobin. Nimm ganz langsam die Hand vom Schaf.
  .important
  .fade
  tobin [3s]: ok | okay
  tobin [2s]: it was soft, though
            | war aber weich
- Pull it.
| Zieh.
  .flicker
  .vibrate
  bellwether [2s]: baa | mäh
  bellwether [3s]: Excuse me. That has never happened to me before.
                 | Entschuldigung. Das ist mir noch nie passiert.
system [2s]: Bellwether has a new password
           | Bellwether hat ein neues Passwort
tobin [5s]: sheep3 | schaf3
  .set kst_intruder

// Short and long waits, two paths side by side, and answers that only some players find.
=== kst_sampler_camera
  with brandt
  title Sampler: surveillance | Muster: überwacht
  about The sergeant is testing a camera. A goose is testing the sergeant.
      | Der Sergeant prüft eine Kamera. Eine Gans prüft den Sergeant.
  draft
  look surveillance

time: Test day, 11:00 | Testtag, 11:00
system [1s]: Camera 2, old pier. Recording
           | Kamera 2, alter Steg. Aufnahme läuft
brandt [2s]: The camera works. It shows a boat.
           | Die Kamera funktioniert. Sie zeigt ein Boot.
brandt [2s]: An empty rowing boat in the fog
           | Ein leeres Ruderboot im Nebel
  .image kst_boat
  .glossary Goose = Standing right beside the picture. She knows the angle.
          | Gans = Steht direkt neben dem Bild. Sie kennt den Winkel.
brandt [2s]: I will now watch the boat. You need not watch with me.
           | Ich beobachte jetzt das Boot. Sie müssen nicht mitbeobachten.
+> goose
brandt [5s]: It is not moving.
           | Es bewegt sich nicht.
brandt [7s]: It is still not moving.
           | Es bewegt sich immer noch nicht.
brandt [7s]: I have rarely seen anyone so calm.
           | Ich habe selten jemanden so ruhig gesehen.

- Sergeant, behind you.
| Sergeant, hinter Ihnen.
- There was a goose. Twice.
| Da war eine Gans. Zweimal.
- Has somebody been at the settings?
| War da jemand an den Einstellungen?
  .if kst_intruder
- For this I'd pay. I have tickets.
| Dafür würde ich zahlen. Ich habe Tickets.
  .if sys_tickets >= 1
- As a woman I say: that's a goose.
| Als Frau sage ich: Das ist eine Gans.
  .if usr_gender = female
- As a man I say: that's a goose.
| Als Mann sage ich: Das ist eine Gans.
  .if usr_gender = male

brandt [4s]: I see no goose. The camera is new.
           | Ich sehe keine Gans. Die Kamera ist neu.
brandt [2m]: Two minutes. The boat has not moved.
           | Zwei Minuten. Das Boot hat sich nicht bewegt.
brandt [2s]: A film of a light across the lake | Ein Film von einem Licht überm See
  .film kst_blink
brandt [3s]: That was the wrong tape. That belongs to a boy.
           | Das war das falsche Band. Das gehört einem Jungen.
narrator [3h]: Three hours later. The sergeant has fallen asleep. The boat has left.
             | Drei Stunden später. Der Sergeant ist eingeschlafen. Das Boot ist weg.
log [2s]: 14:02 goose at the oars
        | 14:02 Gans am Ruder
brandt [6s important]: I would like to report a boat.
                     | Ich möchte ein Boot melden.
-> end

#goose
log [3s]: 11:01 goose, left edge
        | 11:01 Gans, linker Rand
log [7s]: 11:01 goose, right edge
        | 11:01 Gans, rechter Rand
log [7s]: 11:02 goose, very large
        | 11:02 Gans, sehr groß
-> end

// Many voices, spoken and written; answers in somebody else's name.
=== kst_sampler_transcript
  with hesper
  title Sampler: transcript | Muster: Mitschrift
  about The town meeting, item one: the bench. Everything will be taken down.
      | Die Bürgerversammlung, Punkt eins: die Bank. Es wird alles mitgeschrieben.
  draft
  look transcript

time: Test day, 18:00 | Testtag, 18:00
system [1s]: Speech is being taken down | Sprache wird mitgeschrieben
corvin [2s]: We're so glad you're all here! Item one is our new bench.
           | Wir freuen uns so, dass ihr alle da seid! Punkt eins ist unsere neue Bank.
hesper [2s]: That is a chair.
           | Das ist ein Stuhl.
corvin [2s]: A bench for one!
           | Eine Bank für eine Person!
  .note (warmly) | (herzlich)
ilka [2s]: How much was it?
         | Was hat die gekostet?
  .status from the back row | aus der letzten Reihe
corvin [2s]: We don't talk about money here. We talk about sitting!
           | Hier geht es nicht um Geld. Hier geht es ums Sitzen!
tobin [3s]: whoever says “community” gets a biscuit from me
          | wer „gemeinschaft“ sagt, kriegt von mir einen keks
  .raw stt true
tobin [2s written]: pass it on
                  | weitergeben
corvin [3s]: It's a bench for the whole community!
           | Es ist eine Bank für die ganze Gemeinschaft!
narrator [2s]: A biscuit flies across the room.
             | Ein Keks fliegt durch den Saal.
brandt [2s important]: For the record: that was a butter biscuit.
                     | Fürs Protokoll: Das war ein Butterkeks.
hesper [3s chronicle]: Minutes. 18:04. One chair, one biscuit, no resolution. H. Q.
                     | Protokoll. 18:04 Uhr. Ein Stuhl, ein Keks, kein Beschluss. H. Q.
corvin [2s]: The town's new voice. Please enjoy.
           | Die neue Stimme der Stadt. Viel Vergnügen.
  .voice kst_bellwether Announcement | Durchsage
me [2s]: Could somebody turn her down?
       | Kann die jemand leiser drehen?
hesper [3s]: I have lost my voice. Would you read out one of my notes? Either will do.
           | Mir ist die Stimme weggeblieben. Lesen Sie einen meiner Zettel vor? Welchen, ist mir gleich.

- The chair was here first. I suggest that the town hall leaves.
| Der Stuhl war zuerst da. Ich schlage vor, dass das Rathaus geht.
  .as hesper
- I am seventy-eight. I move that I sit down.
| Ich bin achtundsiebzig. Ich beantrage, dass ich mich setze.
  .as hesper

corvin [3s]: Who's in favour?
           | Wer ist dafür?
tobin [1s]: me | ich
ilka [1s]: Me. | Ich.
brandt [1s]: I am on duty. Yes.
           | Ich bin im Dienst. Ja.
hesper [2s]: Kindly finish the minutes for me.
           | Schreiben Sie mir bitte das Protokoll zu Ende.

- Carried, with three votes and one biscuit.
| Angenommen, mit drei Stimmen und einem Keks.
  .chronicle
- Nobody noticed that it's a chair. Except everybody.
| Dass es ein Stuhl ist, hat keiner gemerkt. Außer allen.
  .chronicle
hesper [4s]: She sat down. It creaked. H. Q.
           | Sie setzte sich. Es knarrte. H. Q.

// A wallpaper, names and forms of address, content cards, and answers to look at and listen to.
=== kst_sampler_wallpaper
  with corvin
  title Sampler: wallpaper | Muster: tapeziert
  about Corvin has redecorated this chat. Nobody had asked him to.
      | Corvin hat diesen Chat tapeziert. Darum gebeten hat ihn niemand.
  draft

corvin [early]: Surprise! We've wallpapered your chat!
              | Überraschung! Wir haben deinen Chat tapeziert!
  .wallpaper corvin kst_fog_water
corvin [early]: It's fog. Goes with everything!
              | Das ist Nebel. Passt zu allem!
corvin [3s]: We've even got your name right, [username]!
           | Sogar deinen Namen haben wir richtig, [username]!
corvin [3s]: And here comes the new face at the lake!
           | Und da kommt unser neues Gesicht am See!
  .female And here she comes, our new neighbour! | Und da kommt sie, unsere neue Nachbarin!
  .male And here he comes, our new neighbour! | Und da kommt er, unser neuer Nachbar!
  .third And here they come, our new neighbour! | Und da kommt, wer neu nebenan wohnt!
corvin [3s]: You have [tickets] tickets. We're not counting. We just know.
           | Du hast [tickets] Tickets. Wir zählen nicht. Wir wissen es einfach.

- Who let you into my phone?
| Wer hat euch in mein Handy gelassen?
- I, [username], being of sound mind, have read all nine volumes of the manual, including the chapter on moisture, and nowhere does it say that the waterworks may come in at night and hang fog behind my messages, however well it goes with them.
| Ich, [username], habe bei klarem Verstand alle neun Bände der Anleitung gelesen, auch das Kapitel über Feuchtigkeit, und nirgends steht, dass nachts das Wasserwerk hereinkommen und Nebel hinter meine Nachrichten hängen darf, so gut er auch dazu passt.
- It's crooked.
| Die hängt schief.

corvin [3s]: Great feedback! Which picture shall we hang on top of it?
           | Super Rückmeldung! Welches Bild hängen wir drüber?
- The lamp-house on the ridge | Das Lampenhaus auf dem Kamm
  .image kst_lamp_lit
- The dam at night | Der Damm bei Nacht
  .image kst_dam
- Somebody's kettle | Irgendjemandes Kessel
  .image kst_kettle

corvin [3s]: And a song! We have two. One of them twice.
           | Und ein Lied! Wir haben zwei. Eins davon doppelt.
- The Ferrymen | =
  .song kst_low_water Low Water | Niedrigwasser
- The Ferrymen, again | The Ferrymen, noch mal
  .song kst_low_water Low Water, louder | Niedrigwasser, lauter
  .channel songchoice_kst

corvin [3s]: And who may wake you in the morning?
           | Und wer darf dich morgens wecken?
- Every day at six. Every day. | Jeden Tag um sechs. Jeden.
  .clip kst_bellwether Bellwether | =
- Quieter, but wetter | Leiser, aber nasser
  .clip kst_under The lake | Der See

corvin [3s]: Then just a few offers, and we're out of your hair!
           | Dann nur noch ein paar Angebote, und schon sind wir weg!
card [2s]: A thousand lanterns. You bring the lake. | Tausend Laternen. Den See bringst du mit.
  .card routeLink kst_lantern_night
  .heading Lantern Night | =
  .button Will it stay dry? | Bleibt es trocken?
  .disclaimer The lake is not included. | Der See ist nicht im Preis enthalten.
  .picture cover/fullscreen/kst_lantern_night.jpg
  .logo logos_n/kst_lantern_night.png
  .opens /applets/weather
card [2s]: A look at the dam. From below, and from a distance. | Ein Blick auf den Damm. Von unten und von Weitem.
  .card routeLink kst_dam
  .heading Dam tour | Dammführung
  .button Bring boots | Stiefel mitbringen
  .picture images/kst_dam.jpg
  .opens /applets/weather
card [2s]: Holds water. More than the original. | Hält dicht. Besser als das Original.
  .card immerch dam_mug
  .heading The dam as a mug | Der Damm als Tasse
  .button To the shop | Zum Laden
card [2s]: One night at a hotel. One room too many. | Eine Nacht im Hotel. Ein Zimmer zu viel.
  .card showEpisode hu1
  .heading Pellingham | =
  .button Check in | Einchecken
card [2s]: Four of them. All foggy. | Vier Stück. Alle neblig.
  .card showSeason kst
  .heading The seasons | Die Jahreszeiten
  .button Look out of the window | Aus dem Fenster sehen
card [2s]: Lanterns to collect. They go out. | Laternen zum Sammeln. Sie gehen aus.
  .card showSet kst_lantern_night
  .heading Lantern Night | =
  .button Collect | Sammeln
  .cover kst_lantern_night
  .logo kst_lantern_night
card [2s]: Everything about water. It's wet. | Alles über Wasser. Es ist nass.
  .card openBrowser https://example.org/water
  .heading Good to know | Gut zu wissen
  .button Read on | Weiterlesen
card [2s]: The same again, in the other browser. | Dasselbe noch mal, im anderen Browser.
  .card openSystem https://example.org/water
  .heading Even better to know | Noch besser zu wissen
  .button Read on there | Dort weiterlesen
card [2s]: An app that reminds you to drink. | Eine App, die dich ans Trinken erinnert.
  .card installCinderApp sip
  .heading Sip | Schluck
  .button Install | Installieren
  .opens https://example.org/sip
ilka [2s]: Corvin. People live here.
         | Corvin. Hier wohnen Leute.
corvin [2s]: Nearly done!
           | Gleich fertig!
card [2s]: A kettle. Hesper's favourite. She doesn't know yet. | Ein Kessel. Hespers liebster. Sie weiß es noch nicht.
  .card openAd kettle
  .advert amz
  .picture /media/images/kst_kettle.jpg
  .opens https://example.org/kettle
card [2s]: Raincoat, yellow, one left. | Regenjacke, gelb, letztes Stück.
  .card openAd raincoat
  .advert mrc
  .picture /media/contacts/mara.jpg
  .opens https://example.org/raincoat
card [2s]: A torch for every household. | Für jeden Haushalt eine Taschenlampe.
  .card openAd torch
  .advert own
  .heading From us, for us | Von uns, für uns
  .button Let there be light | Es werde Licht
  .picture /media/contacts/tobin.jpg
  .opens https://example.org/torch

- Take the wallpaper down again.
| Nehmt die Tapete wieder ab.
  .set wallpaper_corvin none
  corvin [3s]: We respect that! It'll be gone when you next look in.
             | Das respektieren wir! Beim nächsten Reinschauen ist sie weg.
- The fog can stay. You can't.
| Der Nebel darf bleiben. Ihr nicht.
  corvin [3s]: That's the nicest thing anyone has said to us today!
             | Das ist das Netteste, was heute jemand zu uns gesagt hat!

// Every game that can stand in a wait: one answer leads to one of them.
=== kst_sampler_games
  with bellwether
  title Sampler: games | Muster: Spiele
  about Bellwether has found the box with the puzzles. It was under the sheep.
      | Bellwether hat die Kiste mit den Rätseln gefunden. Sie stand unter dem Schaf.
  draft

bellwether: I've been asked to keep ewe busy. Pick one. I'll count to two hours.
          | Ich soll Sie beschäftigen. Wählen Sie eins. Ich zähle bis zwei Stunden.
- The control panel | Das Schaltpult
  -> panel
- The lamps | Die Lampen
  -> lamps
- The camera wall | Die Kamerawand
  -> cameras
- The rune circle | Der Runenkreis
  -> runes
- The breach | Der Einbruch
  -> breach
- The safe | Der Tresor
  -> safe
- The séance | Die Séance
  -> seance
- The black mirror | Der schwarze Spiegel
  -> mirror
- The patch panel | Das Steckfeld
  -> patch
- The wire | Die Leitung
  -> wire
- The code wall | Die Codewand
  -> codes
- The cart bank | Das Jinglepult
  -> carts
- The suspect | Der Verdächtige
  -> suspect
- The network | Das Netz
  -> network
- The photographs | Die Fotos
  -> photographs
- The evidence | Die Beweise
  -> evidence
- The keepsakes | Die Andenken
  -> keepsakes
- The detective's desk | Der Schreibtisch des Detektivs
  -> desk
- The two prints | Die zwei Abzüge
  -> prints
- The camera | Die Kamera
  -> camera

#suspect
bellwether [2h]: I confess! To what? | Ich gestehe! Was denn?
  .game interrogation grid3x3 rounds2 start2 time90 miss3 tempo700
  .game interrogation grid4x4 rounds5 start3 time70 miss2
-> end
#network
bellwether [2h]: It went round once and came back. Hello again. | Es ist einmal rum und wieder da. Hallo noch mal.
  .game chain grid3x3 rounds3 start2 time90 miss3
-> end
#photographs
bellwether [2h]: I remember every one of them. Which ones? | Ich erinnere mich an jedes. An welche?
  .game recall grid3x3 rounds3 start2 time90 miss3
-> end
#evidence
bellwether [2h]: Two of everything. I feel like the ark. | Von allem zwei. Ich fühle mich wie die Arche.
  .game memory clues food grid4x4 time100 goal4 pins3 pool8
-> end
#keepsakes
bellwether [2h]: Somebody kept all that? I lose a screw a week. | Das hat alles jemand aufgehoben? Ich verliere jede Woche eine Schraube.
  .game keepsakes grid4x4 time100 goal4 pins3 pool8
-> end
#desk
bellwether [2h]: Case closed. It was the coffee. It's always the coffee.
          | Fall gelöst. Es war der Kaffee. Es ist immer der Kaffee.
  .game merge
-> end
#prints
bellwether [2h]: Spot the difference! One of us is a pumpkin. | Finden Sie den Unterschied! Einer von uns ist ein Kürbis.
  .game secondlook porch easy
  .game secondlook waitroom hard
-> end
#camera
bellwether [2h]: You found everything! Except the shepherd. | Sie haben alles gefunden! Nur den Schäfer nicht.
  .game hidden_object porch_evening
  .game hidden_object waitroom_evening
-> end
#panel
bellwether [2h]: It's off! I'm nearly off, too. | Alles aus! Ich fast auch.
  .game reset_hack easy
  .game reset_hack hard
-> end
#lamps
bellwether [2h]: Silence. I can hear my own screws. | Stille. Ich höre meine eigenen Schrauben.
  .game reset_radio easy
-> end
#cameras
bellwether [2h]: Nobody saw that. I checked six times. | Das hat niemand gesehen. Ich habe sechsmal nachgeschaut.
  .game reset_cam easy
-> end
#runes
bellwether [2h]: Sealed. The sheep can come out now. | Versiegelt. Das Schaf kann jetzt herauskommen.
  .game reset_occult medium
-> end
#mirror
bellwether [2h]: I saw a sheep in there. It was me. | Da war ein Schaf drin. Das war ich.
  .game flicker circle easy
  .game flicker eye medium
-> end
#patch
bellwether [2h]: We're on air! What do I say? | Wir sind auf Sendung! Was sage ich?
  .game broadcast signal_7
-> end
#wire
bellwether [2h]: I hear myself twice. We disagree. | Ich höre mich doppelt. Wir sind uns nicht einig.
  .game intercept signal_38
-> end
#codes
bellwether [2h]: The wall is down. I was leaning on it. | Die Wand ist weg. Ich hatte mich angelehnt.
  .game hacking decrypt_2
  .game decode decrypt_9
-> end
#carts
bellwether [2h]: Dead air! No, that was me, breathing. | Funkstille! Nein, das war ich beim Atmen.
  .game frequency decrypt_12
-> end
#breach
bellwether [2h]: Ewe are in. I'd like to be let out. | Sie sind drin. Ich würde gern raus.
  .game lockon_hack easy
-> end
#safe
bellwether [2h]: It's a biscuit. It was always a biscuit. | Ein Keks. Es war immer ein Keks.
  .game lockon_safe easy
-> end
#seance
bellwether [2h]: It says hello. It also says the battery is low. | Es sagt hallo. Es sagt auch, der Akku ist fast leer.
  .game lockon_occult easy
-> end

// A scene that no feed opens, so that it has endings to count. The plain sampler starts it.
=== kst_sampler_ends
  with hesper
  title Sampler: endings | Muster: Enden
  about Hesper's telephone has a red button. There are three opinions about it.
      | Hespers Telefon hat einen roten Knopf. Dazu gibt es drei Meinungen.
  alone
  ending! tea It was the kettle. There are biscuits, too.
            | Es war der Kessel. Kekse gibt es auch.
  ending press You pressed it. The lamp-house is now a little higher up.
             | Du hast gedrückt. Das Lampenhaus steht jetzt etwas höher.
  ending lake The lake has a telephone now. It never calls.
            | Der See hat jetzt ein Telefon. Er ruft nie an.

hesper [chronicle]: Dear Stranger, my telephone has a red button. Above it stands: “No.” What would you advise? H. Q.
                  | Liebes Gegenüber, mein Telefon hat einen roten Knopf. Darüber steht: „Nein.“ Was raten Sie mir? H. Q.
- Press it.
| Drücken.
  hesper [4s]: It is warm. I believe that I can see my house from here.
             | Er ist warm. Ich glaube, ich kann von hier mein Haus sehen.
  gameover [3s]: Up | Nach oben
    .ending press
- Into the lake with it.
| Ab in den See damit.
  hesper [4s]: It rang on the way down. I did not get to it in time.
             | Auf dem Weg nach unten hat es geklingelt. Ich kam nicht rechtzeitig ran.
    .ending lake
- Is that perhaps not the telephone?
| Ist das vielleicht gar nicht das Telefon?
  hesper [8s]: I have been writing to you on the kettle. It will be ready in four minutes. Do come.
             | Ich schreibe Ihnen seit geraumer Zeit auf dem Kessel. Er braucht vier Minuten. Kommen Sie doch.
    .ending tea
