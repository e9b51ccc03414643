using static DollSystem.DollCtrl;
using DollSystem;

namespace Valtena.Game.Tests;

/// <summary>What dolls carry, how long they last and when they act; and how strong enemies are where.</summary>
public sealed class DollTests : IDisposable
{
    const int BigBattery = 336, Reflex = 350, Critical = 365, Rows = 341, Columns = 342, Medic = 380, Zeal = 381, Repair = 314, Shield = 320;

    readonly SkillStage stage = new();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public DollTests() => DataInit();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Parts_come_from_the_stock_and_go_back()
    {
        foreach (var chip in new[] { BigBattery, Zeal, Shield })
            Core.item_set(App, chip, 1, 0);
        stage.Vars[Hensu.MissionCounters + 11] = 0;
        SetEquip(1, (int)Equip.Parts00, BigBattery);
        Assert.Equal((BigBattery, 0, 150, 100), (GetEquip(1, 2), Core.item_get(App, BigBattery), GetBatteryMaxPercent(1), GetBattery(1)));
        AddBatteryPercent(1, 100);
        Assert.Equal(150, GetBattery(1));
        SetEquip(1, (int)Equip.Parts00, Zeal); // a smaller battery holds less
        Assert.Equal((1, 0, 100, 1), (Core.item_get(App, BigBattery), Core.item_get(App, Zeal), GetBattery(1), stage.Vars[Hensu.MissionCounters + 11]));
        SetEquip(2, (int)Equip.Parts00, Zeal); // there was only one
        Assert.Equal(EQUIP_NULL, GetEquip(2, 2));
        SetEquip(1, (int)Equip.Parts00, EQUIP_REMOVE);
        Assert.Equal((EQUIP_NULL, 1, EQUIP_NULL, EQUIP_NULL), (GetEquip(1, 2), Core.item_get(App, Zeal), GetEquip(6, 0), GetEquip(0, 6)));

        Assert.Equal((DEFAULT_SKILL, EQUIP_NULL), GetEquipSkill(0));
        SetEquip(0, (int)Equip.Skill, Shield);
        Assert.Equal((137, Shield), GetEquipSkill(0));
        stage.Vars[Slot(0, (int)Equip.Skill)] = 1; // as in a damaged game: no chip
        Assert.Equal((DEFAULT_SKILL, EQUIP_NULL), GetEquipSkill(0));
        Assert.Equal([Equip.Parts00, Equip.Parts01, Equip.Parts02, Equip.Skill, Equip.Skin], Enumerable.Range(0, 5).Select(GetEquipLabel));
        Core.item_set(App, 520, 1, 0);
        Assert.Equal(2000, GetBatteryMax(0));
    }

    [Fact]
    public void Chips_work_when_their_time_comes()
    {
        stage.Vars[Slot(2, 2)] = Reflex;
        stage.Vars[Slot(2, 3)] = Critical;
        (int, int) Effects() => (CheckEquipKouka(2, DollEffect.DOLL_REACTION), CheckEquipKouka(2, DollEffect.DOLL_ATK_CRITICAL));
        Assert.Equal((30, 50), Effects());
        stage.BeginBattle();
        Assert.Equal((30, 0), Effects());
        BtlWorkInit(2);
        Assert.True(IsReactionCheck());
        ReactionCountAdd();
        Assert.False(IsReactionCheck());
        App.dollActionFlg = true;
        Assert.Equal((30, 50), Effects());

        Assert.Equal(0, GetSkillRange(2, 123));
        stage.Vars[Slot(2, 2)] = Rows;
        Assert.Equal(11, GetSkillRange(2, 123));
        stage.Vars[Slot(2, 3)] = Columns;
        Assert.Equal(24, GetSkillRange(2, 123));
        stage.Vars[Slot(2, 2)] = 378;
        Assert.Equal(14, GetSkillRange(2, 123));
    }

    static int Slot(int chr, int place) => Hensu.DollParts + 6 * chr + place;

    /// <param name="tenths">What is in the battery.</param>
    [Theory]
    [InlineData(0, 0, 0, -1, 0)]
    [InlineData(5, 1, 33, -1, 0)]
    [InlineData(249, 24, 33, -1, 0)]
    [InlineData(250, 25, 45, -1, 0)]
    [InlineData(500, 50, 65, -1, 0)]
    [InlineData(849, 84, 85, -1, 0)]
    [InlineData(850, 85, 100, -1, 0)]
    [InlineData(249, 24, 50, Shield, 3)] // supports, as its owner likes it
    [InlineData(249, 24, 33, Repair, 3)]
    public void The_fuller_the_battery_the_more_often_it_acts(int tenths, int percent, int chance, int skill, int chr)
    {
        SetBattery(chr, tenths);
        stage.Vars[Slot(chr, 0)] = (short)skill;
        Assert.Equal(percent, GetBattery(chr));
        const int Tries = 4000;
        var acts = 0;
        for (var i = 0; i < Tries; i++)
            acts += CheckAction(chr) ? 1 : 0;
        Assert.InRange(acts, (chance - 4) * Tries / 100, (chance + 4) * Tries / 100);
    }

    [Fact]
    public void An_action_takes_a_tenth_of_the_battery_or_less()
    {
        stage.BeginBattle();
        ActionUseBatteryIdx(4, false);
        Assert.Equal(90, GetBatteryIdx(4));
        App.dollActionFlg = true;
        stage.Vars[Slot(4, 2)] = Zeal;
        ActionUseBatteryIdx(4, false);
        Assert.Equal(85, GetBatteryIdx(4));
        stage.Vars[Slot(4, 3)] = Zeal;
        ActionUseBatteryIdx(4, false);
        Assert.Equal(849, stage.Vars[Hensu.DollBattery + 4]);
    }

    [Fact]
    public void Each_doll_is_good_at_something()
    {
        stage.Vars[Slot(1, 0)] = Repair;
        Assert.Equal((true, false, true, false), (IsSkillMatchBonusChr(1, DSTANCE_HEAL), IsSkillMatchBonusChr(1, DSTANCE_ATTACK), IsSkillMatchBonusChr(0, DSTANCE_ATTACK),
            IsSkillMatchBonusChr(5, DSTANCE_HEAL)));
        stage.Vars[Slot(3, 0)] = Repair;
        stage.Vars[Slot(3, 2)] = Medic; // healing counts for every doll
        Assert.True(IsSkillMatchBonusChr(3, DSTANCE_SUPPORT));
    }

    [Fact]
    public void Areas_are_harder_with_the_difficulty_and_the_party_knows_its_lead()
    {
        const int Area = 7, Sea = 14, Unknown = 71;
        Assert.True(LevelAt(0) < LevelAt(1) && LevelAt(1) < LevelAt(2) && LevelAt(2) < LevelAt(3));
        foreach (var ahead in (int[])[-1, 0, 5])
        {
            for (var chr = 0; chr < 6; chr++)
                stage.Vars[Hensu.Level + chr] = (short)(LevelAt(3) + ahead - 1 + (chr == 0 ? 5 : 0)); // counted from 0; one is above the others
            Assert.Equal((2 * ahead, ahead < 0), (Core.monster_lv_chk_sub(App, Area), Core.monster_lv_chk(App, Area)));
        }
        Assert.Equal((true, 0), (Core.monster_lv_chk(App, Unknown), Core.monster_lv_chk_sub(App, Unknown)));
        var leadAtSea = Core.monster_lv_chk_sub(App, Sea);
        (App.scr_flg[Flg.Vehicle], stage.Vars[Hensu.Map]) = (Vehicle.Ship, 0);
        Assert.Equal(leadAtSea, Core.monster_lv_chk_sub(App, Area)); // whatever coast is near

        int LevelAt(int difficulty)
        {
            App.scr_flg[Flg.Difficulty] = (sbyte)difficulty;
            return Core.EmyAreaLvGet(App, Area);
        }
    }

    [Fact]
    public void People_have_names_titles_and_profiles()
    {
        Core.SetCharaName(App, 2, "ガル");
        Assert.Equal(("ガル", "リカント族の男性"), (Core.GetCharaName(App, 2), Core.GetStatusCatchPhraseText(App, 2)));
        Assert.Equal(["年　齢", "２４歳", "身　長", "１７８ｃｍ", "好きな物・事", "歴史研究", "嫌いな物・事", "仲間を裏切る事", "", ""], Core.GetStatusPersonalDataText(App, 2));
        stage.BeginBattle();
        App.btl_ply_kara_num = 4;
        (App.btl_chr_hp[SkillStage.Enemy], App.btl_chr_area[2], App.btl_chr_area[SkillStage.Enemy]) = (0, 7, 9);
        Assert.Equal(("ガル", "空き", "空き", " "), (Core.get_chr_name_area(App, 7), Core.BtlChrNameGet(App, 5), Core.get_chr_name_area(App, 9), Core.get_chr_name_area(App, 17)));
        Assert.Equal(("   HP", "HP   ", "HP"), (Core.StrKeta("HP", 5), Core.StrKeta("HP", 15), Core.StrKeta("HP", 0)));
        Assert.Equal((4, 0, 50, 100), (gameSystem.FillOfGauge(1, 1000), gameSystem.FillOfGauge(0, 1000), gameSystem.FillOfGauge(50, 100), gameSystem.FillOfGauge(9, 7)));
    }
}
