using RoREZ.Examples;
using RoREZ.Info;
using Char = RoREZ.Info.Char;

namespace Valtena.Game.Tests;

/// <summary>What screens are told of the party.</summary>
public sealed class InfoPartyTests : IDisposable
{
    readonly GameDriver game = new();

    public InfoPartyTests() => ExampleParty.Fill(game.Core);

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_member_has_its_level_bars_and_gear()
    {
        (Vars[Hensu.Weapon + 1], Vars[Hensu.Accessory + 1]) = (-1, 243);
        gameSystem.sint_set(App, Vars, Hensu.Experience + 2, 100);
        Vars[Hensu.Level + 2] = 98;
        var party = new Char(Char.Now, -1, false);
        var member = party.GetPartyMemberInfo(1);
        Assert.Equal((1, 41, 99), (member.ChrNo, member.Level, member.LevelMax));
        Assert.Equal(100, member.NextExp - member.Exp); // as much as is missing
        Assert.Equal((Vars[Hensu.Hp + 1], Vars[Hensu.Mp + 1], 10), (member.HP, member.MP, member.MaxSP));
        Assert.True(member.MaxHP >= member.HP && member.MaxMP >= member.MP && member.Str > 0);
        Assert.Equal((-1, "未装備", 0), (member.EquipWep, member.EquipWepName, member.EquipWepAtk));
        Assert.Equal((243, Core.GetItemName(App, 243)), (member.EquipAce, member.EquipAceName));
        Assert.All([member.EquipWepIcon, member.EquipArmIcon, member.EquipAceIcon], Assert.NotNull);
        Assert.Equal((99, 0, 0), (party.GetPartyMemberInfo(2).Level, party.GetPartyMemberInfo(2).Exp, party.GetPartyMemberInfo(2).NextExp));
    }

    [Fact]
    public void The_party_is_that_of_now_of_the_battle_or_of_a_saved_game()
    {
        short[] now = [2, 0, 5, -1, -1, -1], battle = [4, 1, -1, -1, -1, -1];
        now.CopyTo(Vars, Hensu.Formation);
        now.CopyTo(Vars, Hensu.Party);
        battle.CopyTo(App.HenTairetu_back, 0);
        battle.CopyTo(App.HenPlayer_back, 0);
        var slot = App.sav_tmp_dat[3];
        slot[0] = 1;
        battle.CopyTo(slot, 113);
        (slot[16 + 1], slot[24 + 1], slot[48 + 1]) = (29, 77, 99);
        Assert.Equal((3, 5, -1), Party(Char.Now));
        Assert.Equal((2, -1, -1), Party(Char.OfBattle));
        Assert.Equal((2, -1, -1), Party(Char.OfSlot));
        var saved = new Char(Char.OfSlot, 3, true).GetPartyMemberInfo(1);
        Assert.Equal((1, 30, 77, 99, ""), (saved.ChrNo, saved.Level, saved.HP, saved.MaxHP, saved.EquipWepName));

        var party = new Char(Char.Now, -1, false);
        party.SetPartyTopIndex(2);
        party.SetPartyTopIndex(4); // nobody stands there
        Assert.Equal((5, 2, 126), (Vars[Hensu.Leader], party.GetPartyTopIndex(), App.image_ptn[1]));
        Assert.Equal((1, 0), (party.GetPartyMemberIndex(0), party.GetPartyMemberIndex(4)));

        (int, int, int) Party(int mode) => new Char(mode, 3, false) is var party ? (party.MemberMax, party.m_MemberList[2], party.m_MemberList[3]) : default;
    }

    [Theory] // changed and ailing, three words of effects; what the cockpit shows
    [InlineData(0, 0, 0, 0, 0, 0, false)]
    [InlineData(BtlStat.Virus | BtlStat.Darkness, 0, 0, 0, 0x90, 0, true)]
    [InlineData(BtlStat.Sleep, 0, 0, BtlFlg3.ResistsSleep | BtlFlg3.ResistsVirus, 0x41, 0, true)] // who sleeps does not resist it
    [InlineData(BtlStat.AttackUp | BtlStat.AgilityDown, 0, 0, 0, 0, 0x101, false)]
    [InlineData(0, BtlFlg.Revives, BtlFlg2.NoPassives, BtlFlg3.Flinches | BtlFlg3.DamageUp, 0x300300, 0, false)]
    [InlineData(0, BtlFlg.Untouchable, 0, 0, 0x2000, 0, false)]
    public void A_fighter_has_its_conditions(int stat, int flags, int flags2, int flags3, int conditions, int changes, bool isInFace)
    {
        const int Fighter = 3;
        (App.battle_flg, App.btl_chr_hp_write[Fighter], App.btl_chr_hp_max[Fighter]) = (true, 321, 654);
        (App.btl_chr_stat[Fighter], App.btl_chr_flg[Fighter], App.btl_chr_flg2[Fighter], App.btl_chr_flg3[Fighter]) = (stat, flags, flags2, flags3);
        (App.btl_stat_chk_start_cnt[Fighter][BtlCounter.Virus], App.btl_chr_stat_counter[Fighter][BtlCounter.Virus]) = (5, 2);
        Vars[Hensu.Formation + 5] = -1;
        var party = new Char(-2, -1, false);
        var member = party.GetPartyMemberInfo(Fighter);
        Assert.Equal((321, 654, conditions, changes, isInFace), (member.HP, member.MaxHP, member.Status, member.Status2, member.IsCharaJyoutaiIjyou()));
        Assert.Equal((stat & BtlStat.Virus) != 0 ? 3 : 0, member.Status_value[0]);
        Assert.Equal((0, 0, 25), (party.GetCharInfo(5).MaxHP, party.GetCharInfo(5).MaxSP, party.GetCharInfo(5).Level)); // who does not fight
        Assert.Equal(0, Allocated.Least(() => party.CharRefresh(-1)));
        party.CharRefresh(Char.OfBattle); // what counts after the battle
        Assert.Equal((Vars[Hensu.Hp + Fighter], 0), (member.HP, member.Status));
    }

    [Fact]
    public void Who_interrupts_stands_first_and_the_fallen_are_gone()
    {
        short[] order = [1, 3, 4, 0, 2, 1, 3, 4, 0, 2, 1, 3, 4];
        order.CopyTo(App.btl_act_order_tbl, 0);
        App.btl_ply_max = 6;
        App.btl_chr_hp.AsSpan(0, 5).Fill(10);
        App.btl_chr_hp[0] = 0;
        for (var place = 0; place < order.Length; place++)
            App.keep_act_order_tbl[place, 2] = -1;
        (App.keep_act_order_tbl[2, 1], App.keep_act_order_tbl[2, 2]) = (3, 5); // half of its way from place 5
        const int Interrupts = 4;
        App.BtlActionQueDataList.Add(new gameSystem.ActQueData(4, Interrupts, -1, -1, -1));
        var faces = new Char(-2, -1, false).GetQueData();
        Assert.Equal([4, 3, 1, 2], faces.Take(4).Select(face => face.chrIconID));
        Assert.Equal((11, 1.5f), (faces.Count, faces[2].ofsX));
    }

    [Fact]
    public void Orbs_of_the_party_help_where_the_bag_has_too_few()
    {
        const int Orb = 243;
        var orbs = new CustomMagyoku();
        for (var member = 0; member < 6; member++)
            for (var slot = GearSlot.Accessory; slot <= GearSlot.Last; slot++)
                Vars[Core.GetSoubiIdxHensu(App, member, slot, 0)] = -1;
        (Vars[Hensu.Accessory2 + 1], Vars[Hensu.Accessory2 + 2], Vars[Hensu.Accessory2 + 3]) = (Orb, Orb, Orb);
        Core.item_set(App, Orb, 8, 0);
        Core.item_set(App, Orb + 1, 97, 0);
        Assert.Equal((11, 2, true, false), (orbs.GetHaveMagyoku(Orb), orbs.GetCreateMax(Orb), orbs.IsEquipMagyokuUse(Orb, 2), orbs.IsEquipMagyokuUse(Orb, 1)));
        orbs.MagyokuKyoukaAction(Orb, 3); // there is no room for three
        orbs.MagyokuKyoukaAction(Orb, 2);
        Assert.Equal((0, 99), (Core.item_get(App, Orb), Core.item_get(App, Orb + 1)));
        Assert.Equal([-1, -1, Orb], Enumerable.Range(1, 3).Select(member => (int)Vars[Hensu.Accessory2 + member]));
    }
}
