/// <summary>How long it takes until a press or a click means something else. All in steps: 60 are a second.</summary>
static class ClickTime
{
    // What the hand does
    public const int Longest = 30; // who holds the button longer leads the party by it
    public const int LongestAtGoal = 21; // the same once the party is where he has clicked, and waits; a slow hand means no cell more than that
    public const int Double = 30; // between two clicks

    // After a talk, a menu or a fight: another press of what has led through it is one too many
    public const int TooMany = 24;
    public const int TooManyOfConfirm = 18; // it would begin the talk anew; who has rested so long asks for the next line
    public const int TooManyOfFrontChange = 64; // one would not see at once who is in front
    public const int TooManyOnPage = 75; // of a mouse that still lies where it has turned the last page; also for the map's buttons and right after a fight
    public const int PageLeft = 3; // back has ended a page, and would open the menu

    // After a fight
    public const int StillBlack = 6;
    public const int AfterFight = 100; // whoever clicks on the ground wants to go on

    // Choices
    public const int Unread = 8; // the answer has just appeared below the click
    public const int UnreadBelowHand = 30; // the same where the click before it was
    public const int TalkForgotten = 240; // a hand that rests for so long no longer clicks its way through a talk
    public const int BetweenPresses = 18, BetweenClicks = 36; // of a hand that just goes on

    // On the way
    public const int AStep = 25; // from cell to cell nobody is asked where to go: that is no pause
    public const int MereSound = 45; // a board that sounds below one's feet is no talk
    public const int Waits = 16; // a click that came too soon
    public const int WaitsInFade = 20, WaitsOnFloor = 30; // until one may walk
    public const int BetweenSearches = 8;

    // Until a goal is forgotten
    public const int OfStroller = 600, OfJump = 120, OfTalk = 1800, OfFloor = 60;
    public const int TriesAgain = 20; // for somebody to whom no way has led
    public const int Nearest = 45; // the mark at the leader's feet, who can't come nearer
}
