/// <summary>A battle's frames, and the way out of it.</summary>
public partial class gameSystem
{
    void PhaBtlMain(GameLib app) => app.gamPha = Pha.BattleResult; // later: a frame of the battle
    void PhaBtlEndInit(GameLib app) => app.gamPha = Pha.BattleEnd; // later: ends effects and music
    void PhaBtlEndCtrl(GameLib app) => app.gamPha = Pha.BattleReturn; // later: the party as it was before

    /// <summary>Counts what quests ask for: enemies at the end of a battle (1), or an item.</summary>
    public void sub_quest_event_chk(GameLib app, int mode, bool isItemGet) { } // later: counts
}
