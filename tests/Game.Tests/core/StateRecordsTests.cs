using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class StateRecordsTests
{
    [Fact]
    public void A_save_body_holds_all_flags_and_variables()
    {
        var random = new Random(1);
        var saved = new GameLib();
        random.NextBytes((byte[])(Array)saved.scr_flg);
        for (var i = 0; i < saved.scr_hensu.Length; i++)
            saved.scr_hensu[i] = (short)random.Next();
        saved.scr_hensu[Hensu.Gold] = -2;

        SaveBody.Pack(saved.scr_flg, saved.scr_hensu, saved.any_buff);
        Assert.Equal(134_904, SaveBody.Length);
        Assert.Equal(saved.scr_flg[6999], saved.any_buff[6999]);
        Assert.Equal((-2, -1), (saved.any_buff[7000 + 2 * Hensu.Gold], saved.any_buff[7000 + 2 * Hensu.Gold + 1]));
        Assert.Equal(saved.scr_hensu[^1] >> 8, saved.any_buff[SaveBody.Length - 1]);
        Assert.Equal(0, saved.any_buff[SaveBody.Length]);

        var loaded = new GameLib();
        SaveBody.Unpack(saved.any_buff, loaded.scr_flg, loaded.scr_hensu);
        Assert.Equal(saved.scr_flg, loaded.scr_flg);
        Assert.Equal(saved.scr_hensu, loaded.scr_hensu);
    }

    [Theory]
    [InlineData(5, 3, 0, 2, 64, 128)]
    [InlineData(1, 3, 2, 0, 128, 64)]
    [InlineData(3, 1, 1, 3, 1, 8)]
    [InlineData(3, 5, 3, 1, 8, 1)]
    [InlineData(5, 1, 4, 6, 65, 136)]
    [InlineData(1, 1, 5, 7, 129, 72)]
    [InlineData(1, 5, 6, 4, 136, 65)]
    [InlineData(5, 5, 7, 5, 72, 129)]
    [InlineData(3, 3, -1, -1, 0, 0)]
    public void A_rail_is_ridden_with_the_keys_of_its_direction(int toX, int toY, int forward, int back, long keyForward, long keyBack)
    {
        var rail = new RailMoveData(0, 3, 3, toX, toY);
        Assert.Equal((forward, back, keyForward, keyBack), (rail.vecF, rail.vecB, rail.keyF, rail.keyB));
        Assert.Equal(60 * MathF.Sqrt((toX - 3) * (toX - 3) + (toY - 3) * (toY - 3)), rail.dist, 0.001f);
    }

    [Fact]
    public void Lists_join_in_order()
    {
        var first = new ListData(3);
        first.Add(new ListItemData { itemID = 1 });
        first.Add(new ListItemData { itemID = 2 });
        var second = new ListData(1);
        second.Add(new ListItemData { itemID = 3 });

        var both = first + second;
        Assert.Equal([1, 2, 3], both.list.Select(row => row.itemID));
        Assert.Equal(3, both.length);
    }

    [Fact]
    public void A_layout_pattern_below_0_is_a_plain_window()
    {
        var window = new LayoutItem(-1, 10, 20, 30, 40, 50, 60, 7);
        Assert.Equal((4, 256, 1, 1), (window.type, window.ptn, window.col, window.cols));
        Assert.Equal((10, 20, 30, 40, 50, 60, 7), (window.x, window.y, window.scax, window.scay, window.alp, window.rgb, window.key));
    }

    [Fact]
    public void Queued_actions_take_their_marks_from_the_bits()
    {
        bool[] Marks(int stat)
        {
            var action = new ActQueData(1, stat, 2, 3, 4);
            return
            [
                action.isActOne, action.isActTwo, action.isInterrupt, action.isReAction, action.isUseSkill, action.isCounter,
                action.isDefense, action.isShouhiZero, action.isAttack, action.isNonTurn, action.isTurnEnd, action.isTurnInit,
                action.isReUseSkill, action.isTurnAddEnd,
            ];
        }

        for (var bit = 0; bit < 14; bit++)
            Assert.Equal(Enumerable.Range(0, 14).Select(mark => mark == bit && bit < 13), Marks(1 << bit));
    }
}
