/// <summary>
/// Numbers of the phases that the game can be in (gamPha). A phase stays until it sets another one; numbers that are not
/// here run nothing.
/// </summary>
public static class Pha
{
    // Start
    public const int Boot = 0; // records and options are read
    public const int Splash = 9;
    public const int Versions = 2; // then, in the same frame, 3, 5, 6 and 7
    public const int BootCounter = 3;

    // Title
    public const int TitleSetUp = 5; // everything is put back; a return to the title comes here
    public const int TitleEntry = 6;
    public const int Title = 7;
    public const int NewGame = 57; // options of a new game
    public const int HelpOpen = 14;
    public const int Help = 18;
    public const int HelpClose = 125;
    public const int OptionsOpen = 17;
    public const int Options = 19;
    public const int OptionsClose = 124;
    public const int LoadOpen = 20;
    public const int Load = 21;
    public const int ReviewOpen = 80;
    public const int Review = 81;
    public const int SocialPage = 100;
    public const int SocialPageOpened = 102;
    public const int Contact = 106; // after a wait
    public const int ContactOpened = 107;

    // Field
    public const int MapLoad = 11; // a load, a new game and every warp come here
    public const int MapLoadWait = 12;
    public const int Field = 13;
    public const int FieldMenuOpen = 40;
    public const int FieldMenu = 41;
    public const int FarmOpen = 15; // the room where ice thaws
    public const int Farm = 16;
    public const int BattlePass = 30;
    public const int PanelMissionsOpen = 86;
    public const int PanelMissions = 87;

    // Battle, in this order
    public const int BattleEntry = 32;
    public const int BattleRetry = 49; // also the next battle of a chain
    public const int BattlePictures = 33;
    public const int BattleData = 52;
    public const int BattlePartyModels = 75;
    public const int BattleParty = 76;
    public const int BattleEnemies = 77;
    public const int BattleScreen = 78;
    public const int Battle = 34;
    public const int BattleResult = 47;
    public const int BattleEnd = 37;
    public const int BattleReturn = 71; // back to the field
    public const int GameOverSetUp = 38;
    public const int GameOver = 39;

    // End of the story
    public const int EndingText = 43;
    public const int ClearSaveQuestion = 44;
    public const int ClearSaveOpen = 24;
    public const int ClearSave = 25;

    // For developers
    public const int ScreenPreview = 1000; // one screen alone
}
