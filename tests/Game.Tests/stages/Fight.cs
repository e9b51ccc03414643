using GDATA;

namespace Valtena.Game.Tests;

/// <summary>A fight of two members against an enemy or more, all with attack 100, defence 50 and 1000 HP. Tables are as before when it ends.</summary>
sealed class Fight : IDisposable
{
    const int Back = 6, Skill = 0, Piece = ItemNumbers.Accessories;

    readonly short[] skill = (short[])GDAT.skill_data_tbl[Skill].Clone();
    readonly short[] gear = (short[])GDAT.soubi_kouka_tbl[Piece - ItemNumbers.Weapons].Clone();

    public Fight(int area, int effect = -1, int value = 0, int elements = 0, int enemies = 1)
    {
        Stage = new BattleStage(2);
        Stage.Begin([new(Area: area), new(Area: Back + 1)], [.. Enumerable.Repeat(new FighterValues(), enemies)]);
        var row = GDAT.skill_data_tbl[Skill];
        (row[SkillColumn.Effect], row[SkillColumn.Effect2], row[SkillColumn.Value], row[SkillColumn.Power]) = ((short)effect, -1, (short)value, 777);
        row[SkillColumn.Elements] = (short)elements;
        Act(0);
    }

    public BattleStage Stage { get; }

    public gameSystem Core => Stage.Core;

    public gameSystem.GameLib App => Stage.App;

    /// <summary>A fighter's normal attack is under way.</summary>
    public void Act(int fighter)
    {
        App.actionUnderWay = new(fighter, 0, -1, -1, -1);
        App.BtlActionQueDataList.Clear();
        App.BtlActionQueDataList.Add(App.actionUnderWay);
        (App.btl_com_dat, App.selectSkillIdx) = (BtlCommand.Attack, Skill);
    }

    /// <summary>A member wears an accessory that does nothing else.</summary>
    public void Wear(int member, int effect, int value)
    {
        var row = GDAT.soubi_kouka_tbl[Piece - ItemNumbers.Weapons];
        Array.Clear(row);
        (row[0], row[1]) = ((short)effect, (short)value);
        Stage.Vars[Core.GetSoubiIdxHensu(App, Core.GetCharaID(App, member), GearSlot.Accessory, 0)] = Piece;
    }

    public void Dispose()
    {
        skill.CopyTo(GDAT.skill_data_tbl[Skill], 0);
        gear.CopyTo(GDAT.soubi_kouka_tbl[Piece - ItemNumbers.Weapons], 0);
        Stage.Dispose();
    }
}
