/// <summary>Sound effects by number (snd_req_sub on channel AudioTable.CH_SE). content/sounds has them as text.</summary>
public static class Se
{
    // Jingles: they silence the music for their length (channel AudioTable.CH_ZIN)
    public const int Find = 14; // treasure boxes and gifts
    public const int TaskDone = 15;
    public const int Victory = 16; // the battle is won
    public const int Night = 17; // a night's rest

    // Walking and menus
    public const int Text = 18; // a page of text
    public const int DamageFloor = 19;
    public const int PoisonStep = 20; // poison works while walking
    public const int Recover = 21; // strength comes back
    public const int WoodenDoor = 22;
    public const int Stairs = 23;
    public const int Push = 24; // something heavy is pushed
    public const int Jump = 25;
    public const int Cursor = 26;
    public const int Decide = 27; // yes, and back: the same sound
    public const int Refused = 28; // that does not work
    public const int Coins = 29;
    public const int PutOn = 30; // something is put on
    public const int Lift = 31; // something is lifted or thrown, or the leader jumps from a ledge
    public const int Throw = 32; // something is thrown
    public const int Encounter = 33; // enemies are here
    public const int Land = 34; // something lands
    public const int UseItem = 35;
    public const int Box = 36; // a treasure box opens
    public const int Switch = 37;
    public const int Warp = 38;
    public const int Saved = 39; // the story is written down
    public const int LevelUp = 40;
    public const int NewSkill = 41;
    public const int MetalDoorOpens = 42;
    public const int MetalDoorCloses = 43;
    public const int Unlock = 44; // a lock opens
    public const int MachineStarts = 45; // an old machine wakes
    public const int MachineStops = 46; // a machine runs down
    public const int Alarm = 47;

    // Battles
    public const int Sword = 48;
    public const int HeavyBlow = 49;
    public const int LightBlow = 50;
    public const int Miss = 51;
    public const int PerfectHit = 52;
    public const int Block = 53;
    public const int Arrow = 54;
    public const int Shots = 55;
    public const int Claws = 56;
    public const int EnemyFalls = 57; // falls apart
    public const int FriendFalls = 58;
    public const int RunAway = 59;
    public const int GatherPower = 60;
    public const int Fire = 61;
    public const int GreatFire = 62;
    public const int Ice = 63;
    public const int GreatIce = 64;
    public const int Lightning = 65;
    public const int GreatLightning = 66;
    public const int Wind = 67;
    public const int Whirlwind = 68;
    public const int Rocks = 69;
    public const int Earthquake = 70;
    public const int Water = 71;
    public const int Wave = 72;
    public const int Light = 73;
    public const int Darkness = 74;
    public const int Heal = 75;
    public const int GreatHeal = 76;
    public const int Revive = 77;
    public const int Stronger = 78; // a value rises
    public const int Weaker = 79; // a value falls
    public const int Poison = 80;
    public const int Sleep = 81;
    public const int Paralysis = 82; // cannot move
    public const int Confusion = 83;
    public const int Silence = 84;
    public const int Shield = 85; // a shield of light

    // Scenes and work
    public const int CallDoll = 86;
    public const int DollGlad = 87;
    public const int DollSad = 88;
    public const int Surprise = 89;
    public const int Question = 90;
    public const int Heart = 91; // a warm heart
    public const int Fall = 92; // something falls from far above
    public const int Splash = 93; // into the water
    public const int Plain = 94; // wind over the plain
    public const int Rain = 95;
    public const int Thunder = 96; // far away
    public const int Explosion = 97;
    public const int WallBreaks = 98;
    public const int Bell = 99; // the town's
    public const int Knock = 100; // on a door
    public const int Bird = 101;
    public const int Howl = 102;
    public const int Page = 103;
    public const int Anvil = 104;
    public const int Crafted = 105; // something good was made
    public const int Prize = 106; // the wheel's
    public const int Honour = 107;
}

/// <summary>Music by number (bgm_req).</summary>
public static class Music
{
    public const int Title = 0; // also over the world map
    public const int Battle = 1;
    public const int StrongEnemy = 2;
    public const int LastEnemy = 3;
    public const int Town = 4;
    public const int Ruins = 5; // also mines and bases
    public const int Evening = 6; // inns and quiet talk
    public const int DollRemembers = 7;
    public const int Defeat = 8; // also the last lines of the story
    public const int Army = 9; // the army marches, plans are made
    public const int Danger = 10;
    public const int Cheerful = 11;
    public const int Ancients = 12; // what they left behind
    public const int Ending = 13; // and everybody's names
}
