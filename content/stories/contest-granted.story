// The contest "Granted": the lines with which all entries begin, and how our own one goes on.
contest granted

=== minutes_granted
  with ottilie
  title Five Minutes | Fünf Minuten
  about Somebody has wished for something very small. Now it stands in the office, in its socks.
      | Jemand hat sich etwas sehr Kleines gewünscht. Jetzt steht es auf Socken im Amt.
  music chill2

ottilie [early]: Good evening. Forgive me for writing so late. It is about your wish.
               | Guten Abend. Verzeihen Sie die späte Stunde. Es geht um Ihren Wunsch.
ottilie [early]: It has been granted.
               | Er wurde gewährt.
ottilie [early]: You will say that you haven't made one. That is correct. (I have been through the basket three times.)
               | Sie werden sagen, dass Sie keinen hatten. Das ist korrekt. (Ich bin den Korb dreimal durchgegangen.)
ottilie [early]: The well says that it was you. It says that you whispered.
               | Der Brunnen sagt, Sie waren es. Sie hätten geflüstert.
ottilie [early]: It was delivered at twenty to five. It is standing in front of my desk and has asked for you by name.
               | Die Lieferung kam um zwanzig vor fünf. Er steht vor meinem Schreibtisch und fragt nach Ihnen, mit Namen.
ottilie [early]: It has taken off its shoes.
               | Er hat die Schuhe ausgezogen.
ottilie [4s early]: It would like to know whether you are coming, or whether it should go on ahead to your home.
                  | Er möchte wissen, ob Sie kommen oder ob er schon einmal zu Ihnen nach Hause geht.

- But I never whispered anything!
| Ich habe aber nichts geflüstert!
  ottilie [5s]: They all say that. Then they see it, and need a handkerchief. (Second drawer.)
              | Das sagen alle. Dann sehen sie ihn und brauchen ein Taschentuch. (Zweite Schublade.)
- What does it look like?
| Wie sieht er aus?
  ottilie [6s]: Rested.
              | Ausgeschlafen.

ottilie [6s]: I have the day book here. Received this morning at 06:31, through an open window. Wording: “Five more minutes.”
            | Ich habe das Eingangsbuch vor mir. Heute früh, 06:31 Uhr, durch ein offenes Fenster. Wortlaut: „Noch fünf Minuten.“

- I said that to my alarm clock.
| Das habe ich zu meinem Wecker gesagt.
  ottilie [5s]: The clock has passed it on. That was very decent of it.
              | Er hat es weitergeleitet. Das war sehr anständig von ihm.
- But I've had them. I overslept.
| Die hatte ich doch schon. Ich habe verschlafen.
  ottilie [5s]: Those were your own. These are extra.
              | Das waren Ihre eigenen. Diese hier sind zusätzlich.

ottilie [5s]: Five minutes, in one piece, unused. One hardly ever sees that. (They smell of toast.)
            | Fünf Minuten, am Stück, unbenutzt. Das sieht man kaum noch. (Sie riechen nach Toast.)
ottilie [5s]: They keep until midnight. After that they are ordinary ones. What may I enter under “Purpose”?
            | Sie halten sich bis Mitternacht. Danach sind es gewöhnliche. Was darf ich unter „Verwendung“ eintragen?

- Sleep.
| Schlaf.
  ottilie [5s]: Thock. It is putting its shoes back on. It says that you needn't get up.
              | Tock. Er zieht die Schuhe wieder an. Er sagt, Sie brauchen nicht aufzustehen.
  narrator [7s]: Somebody sits down on the edge of your bed. For five minutes there is no clock, no street and no tomorrow.
               | Jemand setzt sich auf deine Bettkante. Fünf Minuten lang gibt es keine Uhr, keine Straße und kein Morgen.
  ottilie [6s]: Delivered, it says. And that you snore. (I have not entered that.)
              | Zugestellt, sagt er. Und dass Sie schnarchen. (Das habe ich nicht eingetragen.)
  -> end
- You have them. When did you last have five minutes?
| Nehmen Sie sie. Wann hatten Sie zuletzt fünf Minuten?
  ottilie [7s]: I am on duty.
              | Ich bin im Dienst.
  ottilie [6s]: (What does one do with them?)
              | (Was macht man denn damit?)
  - Look out of the window.
  | Aus dem Fenster sehen.
  - Take off your shoes. It knows how.
  | Schuhe ausziehen. Er zeigt es Ihnen.
  ottilie [9s]: There is a blackbird on the gutter. It has been there since April. I had filed it under “Noise, unexplained”.
               | Auf der Regenrinne sitzt eine Amsel. Sie sitzt da seit April. Ich hatte sie unter „Lärm, ungeklärt“ abgelegt.
  ottilie [6s]: I only needed four. The fifth comes to you tomorrow, at 06:31. (Please leave the window open.)
              | Ich habe nur vier gebraucht. Die fünfte kommt morgen zu Ihnen, um 06:31 Uhr. (Bitte lassen Sie das Fenster offen.)
  -> end
- The well should have them. It was listening.
| Der Brunnen soll sie haben. Er hat zugehört.
  ottilie [6s]: Nobody has ever given it anything back. There is no form for that. One moment.
              | Ihm hat noch nie jemand etwas zurückgegeben. Dafür gibt es kein Formular. Einen Moment.
  ottilie [7s]: Now there is one. Thock.
              | Jetzt gibt es eins. Tock.
  narrator [7s]: All over town the taps stop dripping. For five minutes nobody's wish is granted, and nobody minds.
               | In der ganzen Stadt hören die Hähne auf zu tropfen. Fünf Minuten lang geht niemandem ein Wunsch in Erfüllung, und niemand merkt es.
  ottilie [6s]: It is humming. I didn't know that it knew any songs.
              | Er summt. Ich wusste nicht, dass er Lieder kennt.
  -> end
