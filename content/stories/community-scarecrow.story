// Who Kissed the Scarecrow?, by Mrs Thimble.
community scarecrow EN

=== scarecrow_lips
  with mavis
  title Item 1: Lips
  about Neighbourhood Watch, extraordinary meeting.
  beat 100
  music mystery1

time [early]: Tuesday, 07:02
mavis [early]: Netherby Neighbourhood Watch, Mavis speaking. This is not a drill.
mavis [early]: Somebody has kissed the scarecrow.

- Good morning, Mavis.
  mavis [4s]: It was. Until ten to seven.
- Which scarecrow?
  mavis [4s]: We have one, dear. We are not Upper Netherby.
- Is that against the law?
  mavis [4s]: It's a start.

mavis [4s]: Left cheek. Coral lipstick. An unhurried kiss. I have put a bucket over the evidence.
mavis [5s]: Fourteen years I have run this Watch. Fourteen years of bins. You are new, you have good knees, and nobody here has had time to be related to you. You are the detective.

- I was asleep all night.
  mavis [4s]: That's what the vicar says, and he was standing in a hedge.
- What do we know?
  mavis [3s]: Everything about everybody, dear. It has never helped.

mavis [4s]: I have three suspects and a tin of shortbread. Whom do you want first?

- The vicar.
  mavis [7s]: He says that he loves all of creation. I said, it's straw, Vicar. He said he'd been in the hedge looking for his glasses.
  mavis [5s]: They were on his head. I have crossed him off, out of pity.
- Dennis, of the Netherby Players.
  mavis [7s]: Dennis owns nine lipsticks, all of them for Lady Macbeth. None is coral. He offered me two tickets and cried.
  mavis [5s]: Thursday, row C. You're coming.
- The goose.
  mavis [8s]: The goose was there. The goose is always there. The goose has no lips. I made sure.
  mavis [4s]: I shall need a plaster.

mavis [5s]: So we have nothing. A kiss, a field, and a good coat with straw in it.

- What good coat?
  mavis [5s]: Green wool, brass buttons. Somebody gave it to the jumble sale on Sunday. Until then the poor thing wore a bin bag.
- Since when does a scarecrow have a good coat?
  mavis [5s]: Since Sunday. It was left over from the jumble sale. Green wool, brass buttons. Far too good for crows.

- Perhaps it wasn't the scarecrow that was kissed.
  mavis [6s]: It has it all over its face, dear.
  mavis [7s]: Oh. You mean the coat.
- Who gave it away?

mavis [7s]: I've looked in the book. “No. 9, Mr Pettifer. One lady's coat, green. She won't be needing it.”
mavis [6s]: Edie's coat.
mavis [7s]: I wrote that down myself. I even wrote “good condition”.

- You couldn't know.
  mavis [5s]: I am the Neighbourhood Watch.
- Shall I leave him be?
  mavis [5s]: Everybody has been leaving him be since March. I think that's the trouble.

mavis [6s]: I can't go. I've known him for forty years. I'd only talk about bins.
mavis [4s]: Would you?

- I'll write to him.
- Give me the shortbread.
  mavis [4s]: It's on his doorstep already. I knocked and ran.

=== scarecrow_nine
  with pettifer
  title No. 9
  about The suspect has his hat on.
  beat 200
  music mystery1

time [early]: Tuesday, 08:15
pettifer [early]: You'll be from Mavis. She has walked past my window four times with a bucket.
pettifer [early]: I've put my hat on. I didn't know whether one needs one, for being arrested.

- Nobody is arresting anybody.
  pettifer [4s]: Ah. I'd rather looked forward to the drive.
- Good morning, Mr Pettifer. How are you?
  pettifer [6s]: Do you know, nobody has asked me that since the casseroles stopped.

pettifer [6s]: It was me.
pettifer [6s]: One is supposed to give the things away. Everybody says so. So on Sunday I gave away the coat, and on Monday I went for milk, and there she stood in the field with her arms out.
pettifer [6s]: That's how she stood when I was late.

- Were you often late?
  pettifer [5s]: Every day for fifty-one years. I took the long way round, so as to see it.
- And so you kissed her.
  pettifer [4s]: I said sorry about the milk first.

pettifer [5s]: I expect you're wondering about the lipstick.

- It crossed my mind.
- Coral suits you.
  pettifer [5s]: Edie said so, too. Harvest supper, 1978. I had lost a bet.

pettifer [6s]: It was in the coat pocket. I'd kept that back. I put it on in the field, with a spoon for a mirror.
pettifer [7s]: A kiss goodbye doesn't show, you see. I wanted this one to show.
  .important
pettifer [6s]: What will you put in the minutes?

- The truth. Mavis can take it.
  pettifer [4s]: You don't know Mavis.
  time: 09:30
  pettifer: She has been. She said nothing for four minutes. I timed it; it's a parish record.
  pettifer [6s]: Then she asked whether Edie was warm enough out there, and took off her own scarf.
- It was the goose.
  pettifer [7s]: I haven't laughed in this kitchen since March. It's got an echo.
  time: Wednesday, 07:10
  pettifer: It's up at the shop. “Item 1: Lips. Solved. Goose. M.” People are giving it a wide berth.
  pettifer [7s]: But there's a second kiss this morning. Right cheek. Pink. I don't own a pink.
  pettifer [4s]: Mavis does.
- Nothing yet. Shall I fetch you the coat back?
  pettifer [6s]: That's kind. No. She always wanted to live out of town, with a view.
  pettifer [5s]: But it's going to rain on Thursday. Might one take her a hat?
  - She can have mine.
    pettifer [6s]: It has a bobble. She'll be furious. Thank you.
  - Take her yours, Mr Pettifer.
    pettifer [6s]: Then I'd need a new one. Then I'd have to go to town.
    pettifer [5s]: Well. She always said that I should.

time [4s]: Friday, 16:00
pettifer: There's a bench by the field now. Mavis has had it put there. For surveillance, she says.
pettifer [6s]: It seats three. She has brought a flask.

- I'm on my way. Any suspects?
  pettifer [5s]: Only the goose. It's had two shortbreads and is saying nothing.
- What are you watching for?
  pettifer [6s]: Crows, officially. But I don't think they'd dare.
