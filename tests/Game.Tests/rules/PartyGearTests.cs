namespace Valtena.Game.Tests;

/// <summary>Gear: slots and styles, its effects, and putting it on.</summary>
public sealed class PartyGearTests : IDisposable
{
    readonly GameDriver game = new();

    public PartyGearTests()
    {
        ((short[])[1, 0, -1, -1, -1, -1]).CopyTo(Vars, Hensu.Party);
        ((short[])[1, 0, -1, -1, -1, -1]).CopyTo(Vars, Hensu.Formation);
        for (var chr = 0; chr < 6; chr++)
            for (var slot = 0; slot <= GearSlot.Last; slot++)
                for (var style = 0; style < 3; style++)
                    Vars[Core.GetSoubiIdxHensu(App, chr, slot, style)] = -1;
    }

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0, 677)]
    [InlineData(3, 0, 4347)]
    [InlineData(6, 0, 1488)]
    [InlineData(1, 1, 4355)]
    [InlineData(6, 2, 4395)]
    public void Each_slot_has_its_variable(int slot, int style, int variable) => Assert.Equal(variable, Core.GetSoubiIdxHensu(App, 2, slot, style));

    [Fact]
    public void A_style_without_a_piece_uses_that_of_the_first()
    {
        (Vars[Hensu.Armour], Vars[996]) = (200, 61);
        Assert.Equal((61, 200, -1), (Core.GetNowUseSoubiID(App, 0, 0, 1), Core.GetNowUseSoubiID(App, 0, 1, 1), Core.GetNowUseSoubiID(App, 0, 2, 1)));
        Vars[1849] = 0x103;
        Assert.Equal((9999, 0x300C8), (Core.GetCharaWeaponSoubiID(App, 0, 0), Core.GetCharaArmorSoubiID(App, 0, 0) | 0x30000));
        Vars[Hensu.Weapon] = 62;
        Assert.Equal(0x3003E, Core.GetCharaWeaponSoubiID(App, 0, 0));
    }

    [Fact]
    public void Effects_add_up_over_a_member_or_the_party()
    {
        const int Effect = 403;
        (Vars[Hensu.Accessory], Vars[1478], Vars[Hensu.Accessory + 1], Vars[Hensu.Accessory + 2]) = (243, 247, 251, 263); // 10, 15, 20; 50 of somebody else
        int Ask(int place, int mode = 0) => Core.soubi_kouka_chk(App, place, Effect, mode, -1);
        Assert.Equal((20, 25, 45), (Ask(0), Ask(1), Ask(-1)));
        (App.battle_flg, App.btl_ply_max) = (true, 1);
        Assert.Equal((20, 0, 25), (Ask(0), Ask(1), Ask(1, 3)));
        App.dollActionFlg = true;
        Assert.Equal(0, Ask(0));
    }

    [Fact]
    public void Gear_moves_between_stock_and_wearer()
    {
        Vars[Hensu.Weapon] = 60;
        Core.item_set(App, 61, 2, 0);
        Core.CharaSoubiSet(App, 0, 0, 61, 0, 1); // only to see it
        Assert.Equal((61, 2, 0), (Vars[Hensu.Weapon], Core.item_get(App, 61), Core.item_get(App, 60)));
        Core.CharaSoubiReset(App, 0, 0, 1);
        Core.CharaSoubiSet(App, 0, 0, 61, 0, 0);
        Assert.Equal((61, 1, 1), (Vars[Hensu.Weapon], Core.item_get(App, 61), Core.item_get(App, 60)));
        Core.CharaSoubiSet(App, 0, 0, 9999, 0, 0);
        Assert.Equal((-1, 2, 1), (Vars[Hensu.Weapon], Core.item_get(App, 61), Core.item_get(App, 60)));
        Core.CharaSoubiSet(App, 0, 0, 62, 0, 0); // there is none
        Assert.Equal((-1, 0), (Vars[Hensu.Weapon], Core.item_get(App, 62)));
        Core.CharaSoubiSet(App, 0, 300, 1, GearSlot.Orb, 0); // orbs are not taken from the stock
        Assert.Equal((300, 0), (Vars[Hensu.Accessory3], Core.item_get(App, 300)));
    }

    [Fact]
    public void Nothing_worn_is_lost_when_the_stock_is_full()
    {
        Vars[Hensu.Weapon] = 61;
        Core.item_set(App, 61, 99, 0);
        Core.CharaSoubiSet(App, 0, 0, 9999, 0, 0);
        Core.AddItem(App, 61, 1); // a new one finds no room
        Assert.Equal(100, Core.item_get(App, 61));
        Core.CharaSoubiSet(App, 0, 0, 61, 0, 0);
        Assert.Equal((61, 99), (Vars[Hensu.Weapon], Core.item_get(App, 61)));
    }

    [Fact]
    public void The_strongest_gear_is_found_and_the_old_competes()
    {
        (Vars[Hensu.Weapon], Vars[Hensu.Armour]) = (62, 190); // 62 and 20
        foreach (var item in new[] { 60, 61, 86, 87, 191, 191 }) // 22, 42, two stronger ones for the other character, 30
            Core.item_add(App, item, 1);
        Core.SetSaikyouSoubi(App, 0, true);
        Assert.Equal((62, 191, 87, 191), (Vars[Hensu.Weapon], Vars[Hensu.Armour], Vars[Hensu.Weapon + 1], Vars[Hensu.Armour + 1]));
        Assert.Equal([1, 1, 0, 1, 0, 1, 0], new[] { 60, 61, 62, 86, 87, 190, 191 }.Select(item => Core.item_get(App, item)));
    }

    /// <summary>The best that shops sell, a find from the last boxes, and the rarest of all: each adds more to the wearer.</summary>
    [Theory]
    [InlineData(0, 70, 78, 82)]
    [InlineData(1, 93, 101, 105)]
    [InlineData(2, 116, 124, 128)]
    [InlineData(3, 139, 147, 151)]
    [InlineData(4, 159, 167, 171)]
    [InlineData(5, 178, 185, 189)]
    public void The_strongest_gear_is_no_weaker_than_what_was_found(int chr, params int[] weapons)
    {
        foreach (var weapon in weapons)
        {
            Core.item_add(App, weapon, 1);
            Core.SetSaikyouSoubi(App, chr, false);
            Assert.Equal(weapon, Vars[Hensu.Weapon + chr]);
        }
    }

    [Fact]
    public void What_a_piece_would_change_is_told_without_a_trace()
    {
        (Vars[Hensu.Weapon], Vars[635], Vars[Hensu.Hp]) = (60, 50, 1);
        var before = game.Hash;
        var change = Core.GetSoubiAddStatus(App, 0, 77, 0, 3); // 5 % more STR and INT
        Assert.Equal((2, GDATA.GDAT.wep_str_tbl[17] - 22 + 2 + 3, 0), (change.STR, change.ATK, change.DEF));
        Assert.Equal(default, Core.GetSoubiAddStatus(App, 0, 281, 0, 3));
        Assert.Equal(before, game.Hash);
    }

    [Fact]
    public void What_screens_ask_in_every_frame_allocates_nothing()
    {
        Assert.Equal(0, Allocated.Least(Ask));

        void Ask()
        {
            Core.GetCharaStatusData(App, 0, 0);
            Core.GetSoubiAddStatus(App, 0, 77, 0, 0);
            Core.soubi_kouka_chk(App, -1, 403);
            Core.IsAllowedToStatusUp(App, 0, 45);
            Core.get_have_item_num(App, 243, 0);
            Core.GetCharaIdx(App, 0);
            Core.GetNarabiPosChr(App, 4);
            Core.GetMoney(App);
            Core.kakin_dat_get(App);
            Core.IsPanelMissionCleared(App);
            Core.IsEndBtlPass(App, 0, 1);
            Core.get_box_data_cnt(App);
            Core.GetItemDescription(App, 3);
            Core.GetItemFlavorText(App, 3);
            Core.GetIcon(App, 3);
            Core.st_icon_draw_num_get(App, 0x42, 2, 0);
        }
    }
}
