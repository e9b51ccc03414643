/// <summary>One step of each phase of the field, the battle and the ending. The file of its topic fills it.</summary>
public partial class gameSystem
{
    // Field
    partial void PhaMapLoad(GameLib app);
    partial void PhaMapLoadWait(GameLib app);
    partial void PhaField(GameLib app);
    partial void PhaFieldMenuOpen(GameLib app);
    partial void PhaFieldMenu(GameLib app);

    // Battle
    partial void PhaBattleEntry(GameLib app);
    partial void PhaBattleRetry(GameLib app);
    partial void PhaBattlePictures(GameLib app);
    partial void PhaBattleData(GameLib app);
    partial void PhaBattlePartyModels(GameLib app);
    partial void PhaBattleParty(GameLib app);
    partial void PhaBattleEnemies(GameLib app);
    partial void PhaBattleScreen(GameLib app);
    partial void PhaBattle(GameLib app);
    partial void PhaBattleResult(GameLib app);
    partial void PhaBattleEnd(GameLib app);
    partial void PhaBattleReturn(GameLib app);
    partial void PhaGameOverSetUp(GameLib app);
    partial void PhaGameOver(GameLib app);

    // End of the story
    partial void PhaEndingText(GameLib app);
    partial void PhaClearSaveQuestion(GameLib app);
    partial void PhaClearSaveOpen(GameLib app);
    partial void PhaClearSave(GameLib app);
}
