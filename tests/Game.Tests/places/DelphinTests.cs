namespace Valtena.Game.Tests;

/// <summary>The harbour where one walks what one would sing.</summary>
public class DelphinTests
{
    [Fact]
    public void Who_can_walk_a_tune_needs_no_voice()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin:from-sea", 3, 61);
        Assert.Empty(way.OutOfReach());
        StoryRoad.DelphinToThroat(way);

        way.BeginAt("world:autumn-mine-west", 3, 150);
        StoryRoad.Delphin(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("plateau");
    }

    [Fact]
    public void Who_looks_for_her_asks_before_he_goes_up()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 175);
        Assert.Equal("delphin", way.Try("delphin", "to-plateau"));
        way.TalkTo("綱の番"); // also who hasn't been to the baker
        way.GoTo("plateau");
    }

    /// <summary>Each board sounds below his feet. That neither ends his way nor swallows the next click.</summary>
    [Fact]
    public void Clicks_lead_over_boards_that_sound()
    {
        const int Cell = gameSystem.GameLib.CellSize;
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 90);
        way.Game.Core.gctrl_chara_worp(way.App, 0, 26 * Cell, 26 * Cell, Direction.Right);
        way.Game.Step(60);
        way.Game.ClickCell(32, 23);
        way.Game.StepUntil(() => way.CellOf(way.App.plyIdx).X == 28, 100);
        way.Game.ClickCell(25, 26); // back, in the middle of the tune
        way.Game.StepUntil(() => way.CellOf(way.App.plyIdx) == (25, 26), 150);
        way.Game.Core.gctrl_chara_worp(way.App, 0, 33 * Cell, 22 * Cell, Direction.Right);
        way.Game.Step(60);
        way.Game.ClickCell(39, 18); // the master of the players, behind the last board
        way.Game.StepUntil(() => way.App.scr_msg_wait is MsgWait.Key or MsgWait.Choice, 300);
    }

    [Fact]
    public void A_mask_on_the_cape_comes_back_to_its_stage()
    {
        const int Mask = 135;
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 90);
        way.TalkTo("旅の座長", "さがしてくる");
        way.TalkTo("逃げた仮面の姿");
        way.TalkTo("旅の座長");
        Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + Mask]);
    }

    [Fact]
    public void Seven_steps_bring_the_music_back()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin", 3, 200);
        var music = way.Game.Core.shared_data.bgm_no;
        StoryRoad.Call(way, "heart", "star", "drop", "moon", "leaf", "star", "leaf"); // two in the wrong order
        Assert.Equal((-1, -1), (music, way.Game.Core.shared_data.bgm_no));
        StoryRoad.Call(way, "heart", "star", "moon", "drop", "leaf", "star", "leaf");
        Assert.NotEqual(-1, way.Game.Core.shared_data.bgm_no);
    }

    [Fact]
    public void A_bird_gets_dry_a_bride_gets_salt_and_a_father_sleeps()
    {
        using var way = new StoryWay();
        way.BeginAt("delphin", 5, 5);
        foreach (var (asks, yes, other, answers) in ((string, string, string, string[])[])
        [
            ("岬の洗濯屋", "話してみる", "五線の洗濯物", ["かわかそう"]),
            ("礼服の兄", "花嫁に会おう", "ベールの花嫁", ["受けて立つ"]),
            ("岬の灯台守", "話をつけてくる", "浅瀬の灯", ["話をつける"]),
            ("灯台守の子", "言ってやろう", "灯台守の子", ["待つ", "そっと"]),
        ])
        {
            way.TalkTo(asks, yes);
            way.LoseNextGreatFight();
            way.TalkTo(other, answers);
            way.TalkTo(other, answers);
            way.TalkTo(asks);
        }
        Assert.All([158, 161, 163, 164], quest => Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + quest]));
        Assert.Empty(way.OutOfReach());
    }

    [Fact]
    public void Who_took_the_reward_out_of_the_quest_book_is_invited_all_the_same()
    {
        const int Wedding = 158, Invitation = 475;
        using var way = new StoryWay();
        way.BeginAt("delphin", 5, 5);
        way.App.scr_flg[Flg.Quests + Wedding] = QuestState.Rewarded;
        way.TalkTo("礼服の兄");
        way.TalkTo("礼服の兄");
        Assert.Equal(1, way.Game.Core.get_have_item_num(way.App, Invitation, 0));
    }
}
