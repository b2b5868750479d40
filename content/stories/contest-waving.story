// The contest "Stop Waving": the lines with which all entries begin, and how our own one goes on.
contest waving

=== coat_waving
  with tobin
  title The Coat | Der Mantel
  about It was warm this morning, so you left it at home. It has something to say about that.
      | Heute früh war es warm, also blieb er zu Hause. Dazu hat er etwas zu sagen.
  music ambient1

tobin [early]: you can stop waving now
             | du kannst jetzt aufhören zu winken
tobin [early]: i can see you from my bed. you've been at your window for ten minutes
             | ich seh dich vom bett aus. du stehst seit zehn minuten an deinem fenster
tobin [early]: it was nice at first
             | am anfang war's nett
tobin [early]: now you're doing it with both arms
             | jetzt machst du es mit beiden armen
tobin [early]: mum just came in
             | mama kommt grad rein
tobin [early]: she says she's only just met you. on the bridge
             | sie sagt, sie hat dich eben erst getroffen. auf der brücke
tobin [4s early]: so who's in your window
                | wer steht dann in deinem fenster

- I'm still on the bridge. And I live alone.
| Ich bin noch auf der Brücke. Und ich wohne allein.
  tobin [5s]: then somebody else lives alone there too
            | dann wohnt da noch jemand allein
- What does it look like?
| Wie sieht es aus?
  tobin [5s]: friendly. that's what's so bad about it
            | freundlich. das ist ja das schlimme

tobin [3s]: mum's got the good binoculars. wait
          | mama hat das gute fernglas. warte
tobin [7s]: ok. it's a coat
          | okay. es ist ein mantel
tobin [3s]: there's nobody in it
          | es ist keiner drin

- A green one? With the top button missing?
| Ein grüner? Dem der oberste Knopf fehlt?
  tobin [4s]: there's a bit of thread where it was. it's waving too
            | da ist noch ein faden. der winkt mit
- Coats don't wave.
| Mäntel winken nicht.
  tobin [4s]: i'll tell it
            | ich sag's ihm
  tobin [6s]: it doesn't care
            | ist ihm egal

me [4s]: That's mine. It was so warm this morning, I left it on its hook.
       | Das ist meiner. Heute früh war es so warm, da habe ich ihn hängen lassen.
tobin [6s]: wait. i read it wrong. it isn't saying hello
          | warte. ich hab's falsch gelesen. der sagt nicht hallo
tobin [3s]: both arms, then it points behind itself. both arms, point
          | beide arme, dann zeigt er hinter sich. beide arme, zeigen
tobin [3s]: what's behind your window
          | was ist bei dir hinterm fenster

- The kitchen.
| Die Küche.
  tobin [3s]: is it meant to be orange
            | soll die orange sein
- The stove. I only wanted to make some tea before I
| Der Herd. Ich wollte nur schnell Tee machen, bevor ich
  tobin [3s]: before you what
            | bevor du was

- I'm running!
| Ich renne!
  tobin [3s]: RUN. i'll tell it you're on your way
            | RENN. ich sag ihm, dass du kommst
  tobin [6s]: i'm doing big arms. mum thinks i've got a wasp
            | ich mach große arme. mama denkt, ich hab eine wespe
  narrator [6s]: Three flights of stairs. The kettle has boiled dry and glows like a small sunset. You turn off the flame, and it is very quiet.
               | Drei Treppen. Der Kessel ist leer gekocht und glüht wie ein kleiner Sonnenuntergang. Du drehst die Flamme ab, und es wird sehr still.
  narrator [6s]: The coat hangs on its hook. One sleeve is still swinging.
               | Der Mantel hängt an seinem Haken. Ein Ärmel schwingt noch.
  me [4s]: I've just said thank you to a coat.
         | Ich habe mich gerade bei einem Mantel bedankt.
  tobin [4s]: good. take it with you tomorrow
            | gut. nimm ihn morgen mit
  tobin [4s]: even if it's warm
            | auch wenn es warm ist
  -> end
- I'm waving back.
| Ich winke zurück.
  tobin [3s]: from the bridge? it can't see you from
            | von der brücke? das sieht der doch nie im
  tobin [5s]: it's stopped
            | er hat aufgehört
  tobin [4s]: it nodded. i didn't know collars could
            | er hat genickt. ich wusste nicht, dass kragen das können
  tobin [7s]: the orange is gone. it's doing something with a cup
            | das orange ist weg. er macht was mit einer tasse
  narrator [6s]: When you come home, the coat hangs on its hook, and on the table stand two cups of tea.
               | Als du nach Hause kommst, hängt der Mantel an seinem Haken, und auf dem Tisch stehen zwei Tassen Tee.
  narrator [6s]: One is for you. At the bottom of the other lies a green button.
               | Eine ist für dich. Am Boden der anderen liegt ein grüner Knopf.
  -> end
