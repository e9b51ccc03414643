using DollSystem;
using RoREZ;
using RoREZ.Config;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>From the main menu through a member's card to gear, name and doll, and back to the field.</summary>
public class StatusScreensTests
{
    /// <summary>Leaves the menu for the field.</summary>
    static void ReturnToField(GameDriver game, Hand hand, MenuHands player)
    {
        player.ReturnTo(EPrefab.Menu00_TOP);
        if (hand == Hand.Mouse)
            player.Click(1080, 574);
        else
            player.Do("back");
        game.StepUntil(static () => !Bridge.Instance.IsActive, 60);
    }

    static string Shown(EPrefab screen, string path)
        => UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(screen))!.Object).Get<UiText>(path).Text;

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_sword_is_chosen_by_what_it_would_change(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        player.OpenStatus();
        player.Do("next previous");
        Assert.Equal(game.Core.get_chr_name(game.App, 0), Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
        var before = int.Parse(Shown(EPrefab.Menu04_Status_00, "ATK_data/number_TEXT1"));
        player.Do("right decide", "装備変更");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu03_Equip));
        player.Do("right decide", game.Core.GetItemName(game.App, game.Variables[Hensu.Weapon]));
        Assert.True(MenuHands.IsAwake(EPrefab.Menu03_Equip01));

        var list = (Menu01_ItemBugu_View)Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu01_ItemBugu))!;
        short[] variables = [.. game.Variables];
        var sword = game.Core.GetEquipWeaList(game.App, 0)[1].ItemId;
        var name = game.Core.GetItemName(game.App, sword);
        player.Select("down", name);
        Assert.Equal(sword, list.SelectItemId);
        Assert.Equal(variables, game.Variables);
        var change = int.Parse(Shown(EPrefab.Menu03_Equip01, "ATK_number/number_TEXT2"));
        Assert.True(change > 0);
        player.Do("decide", name);

        Assert.True(MenuHands.IsAwake(EPrefab.Menu03_Equip) && !Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemBugu));
        Assert.Equal((sword, name), (game.Variables[Hensu.Weapon], Shown(EPrefab.Menu03_Equip, "buki_BTN/name/TEXT1")));
        player.ReturnTo(EPrefab.Menu04_Status_00);
        Assert.Equal(before + change, int.Parse(Shown(EPrefab.Menu04_Status_00, "ATK_data/number_TEXT1")));
        ReturnToField(game, hand, player);
    }

    [Fact]
    public void Beside_the_gear_stand_its_price_and_the_members_best_element()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        player.Do("right decide", "装備変更");
        Assert.Contains("パワー", game.Text);
        var price = game.Core.GetItemPriceText(game.App, game.Variables[Hensu.Weapon]).Split('：');
        Assert.All(price, part => Assert.Contains(part, game.Text));
    }

    /// <summary>The first picture told that nothing would change.</summary>
    [Fact]
    public void What_a_sword_would_change_is_never_told_wrongly()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.OpenStatus();
        player.Do("right decide right");
        stage.Game.Hold(Key.Enter);
        var told = new HashSet<string>();
        for (var frame = 0; frame < 30; frame++)
        {
            stage.Game.Step();
            if (Bridge.Instance.IsContainPrefab(EPrefab.Menu03_Equip01)
                && UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu03_Equip01))!.Object).Get<UiText>("ATK_number/number_TEXT2") is { IsActive: true } change)
                told.Add(change.Text);
        }
        Assert.StartsWith("-", Assert.Single(told), StringComparison.Ordinal); // the list begins with taking it off
    }

    /// <summary>They would not be allowed without it, also where it goes for something stronger.</summary>
    [Theory]
    [InlineData("アルト")]
    [InlineData("全員")]
    public void The_strongest_gear_asks_before_a_coat_takes_its_special_skills_along(string whose)
    {
        const int Coat = 237;
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player, skills) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse), new RoREZ.Info.Skill());
        game.Variables[Hensu.Armour] = Coat;
        RoREZ.Examples.ExampleParty.SetExtraSkills(game.Core);
        var cost = skills.GetSelectExSkillTotalCost(0);
        player.OpenStatus();
        player.Do("", "装備変更");
        Answer("いいえ");
        Assert.Equal((Coat, cost), (game.Variables[Hensu.Armour], skills.GetSelectExSkillTotalCost(0)));
        Answer("はい");
        Assert.Contains("最も性能が高いものにしました。", game.Text);
        Assert.Equal((false, 0), (game.Variables[Hensu.Armour] == Coat, skills.GetSelectExSkillTotalCost(0)));

        void Answer(string answer)
        {
            foreach (var text in (string[])["最強装備", whose, answer])
                player.Do("", text);
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Pad, true)]
    [InlineData(Hand.Mouse)]
    public void People_use_the_name_that_the_player_gives(Hand hand, bool isMinimisedBefore = false)
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing left, looks farmer
                「{アルト}、おはよう。」
            """);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        gameSystem.sint_bit_set(game.App, game.Variables, Hensu.Charts, Hensu.ChartsLength, 1, 1); // the menu was explained
        game.Step(60);
        player.OpenStatus();
        OpenRename(game, hand, player);
        player.Do("decide", "名前を入力");
        foreach (var isMinimised in isMinimisedBefore ? (bool[])[true, false] : [])
        {
            game.Minimise(isMinimised);
            game.Step(60);
        }
        Type(game, hand, player);
        Assert.Equal("アルカ", Shown(EPrefab.Dialog_Status_Name02, "name_box/TEXT1"));
        player.Do("right decide", "名前を確定");
        Assert.Equal("アルカ", Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
        ReturnToField(game, hand, player);
        game.Step(30);
        Assert.True(stage.Core.Scr_event_go_chk_sub(stage.App, 2, 0)); // talks to him
        stage.ReadUntil("アルカ、おはよう。");
    }

    /// <summary>The cursor begins on the tabs. While it is there no place has it, and a question in between changes nothing.</summary>
    [Theory]
    [InlineData("装備変更", EPrefab.Menu03_Equip)]
    [InlineData("ドール管理", EPrefab.Menu09_Doll_Equip)]
    public void The_cursor_is_on_the_tabs_or_on_a_place(string way, EPrefab screen)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        if (screen == EPrefab.Menu09_Doll_Equip)
            player.ReturnTo(EPrefab.Menu00_TOP);
        player.Do(screen == EPrefab.Menu09_Doll_Equip ? "left down decide" : "right decide", way);
        Assert.True(MenuHands.IsAwake(screen));
        Assert.Equal(0, Cursors(screen));
        game.Press(Key.Down, 6);
        Assert.Equal(1, Bridge.Menu.ShowChr);
        if (screen == EPrefab.Menu03_Equip)
        {
            game.Press(Key.V); // the strongest gear?
            game.Step(40);
            player.Do("back"); // no
            Assert.Equal(0, Cursors(screen));
        }
        player.Do("right");
        Assert.Equal((1, 0), (Cursors(screen), Cursors(EPrefab.Menu_ComTab, "CursorF")));
        if (screen == EPrefab.Menu03_Equip)
        {
            player.Do("up");
            Assert.Equal(1, Cursors(screen)); // on the button below the places
            player.Do("back");
            Assert.Equal((0, 1), (Cursors(screen), Cursors(EPrefab.Menu_ComTab, "CursorF")));
            player.Do("right");
            Assert.Equal(1, Cursors(screen));
            player.Do("decide");
            Assert.Contains("最も性能が高い武具に", game.Text);
        }
        else
        {
            player.Do("menu"); // a list that has tabs, too
            Assert.True(MenuHands.IsAwake(EPrefab.Menu_Craft));
            player.ReturnTo(screen);
            Assert.Equal((1, 0), (Cursors(screen), Cursors(EPrefab.Menu_ComTab, "CursorF")));
        }
    }

    /// <summary>As the arrows beside the faces say.</summary>
    [Fact]
    public void Above_left_and_right_lead_from_face_to_face_and_down_leads_back()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        player.Do("right up right");
        Assert.Equal(game.Core.get_chr_name(game.App, 1), Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
        OpenRename(game, Hand.Keys, player);
        player.Do("back"); // to the faces
        player.Do("left down decide");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu03_Equip));
        Assert.Equal(0, Bridge.Menu.ShowChr);
        player.ReturnTo(EPrefab.Menu04_Status_00);
        var card = UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu04_Status_00))!.Object);
        var arrow = ViewBase.GetScreenRect(card.Get<UiRect>("scroll_right_button"), isReverseY: true).Center;
        game.Click(arrow.X, arrow.Y);
        game.Step(30);
        Assert.Equal(game.Core.get_chr_name(game.App, 1), Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
    }

    static int Cursors(EPrefab screen, string name = "CursorSA")
    {
        var images = new List<UiImage>();
        Driver.GetView(Bridge.Instance.ContainPrefab(screen))!.Object.CollectInTree(images);
        return images.Count(image => image.Object.Name == name && image.IsActive);
    }

    static void OpenRename(GameDriver game, Hand hand, MenuHands player)
    {
        if (hand == Hand.Keys)
            game.Press(Key.Tab);
        else if (hand == Hand.Pad)
            game.Press(PadButton.Start);
        player.Do("", "名前変更");
        Assert.True(MenuHands.IsAwake(EPrefab.Dialog_Status_Name02));
    }

    /// <summary>カ in the place of the last letter.</summary>
    static void Type(GameDriver game, Hand hand, MenuHands player)
    {
        switch (hand)
        {
            case Hand.Keys:
                game.Press(Key.Backspace);
                game.Runtime.Input.Post(InputEvent.OfText("カ"));
                game.Step(2);
                game.Press(Key.Enter);
                break;
            case Hand.Pad:
                foreach (var button in (PadButton[])[PadButton.South, PadButton.East, PadButton.East, PadButton.Down, PadButton.South, PadButton.Start])
                    game.Press(button); // the first key is marked at once, and back takes letters back
                break;
            case Hand.Mouse:
                player.Do("", "けす", "カ", "決定");
                break;
        }
        game.Step(20);
    }

    [Fact]
    public void Back_keeps_the_old_name_and_a_bad_one_is_refused()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        game.Variables.AsSpan(Hensu.Story, StoryTime.Chapters).Clear();
        (game.Variables[Hensu.Story], game.Flags[Flg.Quests]) = (33, QuestState.UnderWay); // the goal names her
        player.OpenStatus();
        player.Do("next");
        OpenRename(game, Hand.Keys, player);
        player.Do("decide");
        game.Runtime.Input.Post(InputEvent.OfText("#"));
        game.Step(2);
        game.Press(Key.Enter);
        Assert.Equal("非対応の文字があるか、空白のみです。", Shown(EPrefab.Dialog_Status_Name02, "status_data/category1/TEXT1"));
        game.Press(Key.Backspace);
        game.Runtime.Input.Post(InputEvent.OfText("2"));
        game.Step(2);
        game.Press(Key.Enter);
        game.Step(10);
        Assert.Equal("レイナ2", game.Core.get_chr_name(game.App, 1));
        player.Do("back");
        Assert.Equal(("レイナ", "レイナ"), (game.Core.get_chr_name(game.App, 1), Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1")));
        player.ReturnTo(EPrefab.Menu00_TOP);
        Assert.Contains("目的：レイナと町をめざす", game.Text);
    }

    [Fact]
    public void The_card_comes_back_with_the_new_name()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        OpenRename(game, Hand.Keys, player);
        player.Do("decide");
        Type(game, Hand.Keys, player);
        player.Do("right");
        game.Hold(Key.Enter);
        game.StepUntil(static () => MenuHands.IsAwake(EPrefab.Menu04_Status_00), 10);
        Assert.Equal("アルカ", Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
    }

    /// <summary>On the card a laugh is a piece laid over the bust, which must lie where the drawing has the face.</summary>
    [Fact]
    public void Everybody_laughs_with_the_face_in_its_place()
    {
        using var stage = FieldMenuTests.OnMeadow();
        new MenuHands(stage.Game, Hand.Keys).OpenStatus();
        var card = UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu04_Status_00))!.Object);
        for (var member = 0; member < 6; member++)
        {
            var sheet = UtilityStatusBup.GetUseBupName(member, 0);
            UiPattern.LoadTexture(sheet);
            Rect page = card.Get<UiRect>($"cha_bup/cha{member}/bup").OnCanvas, face = card.Get<UiRect>($"cha_bup/cha{member}/bup/face_position").OnCanvas;
            var (body, laugh) = (UiPattern.GetSprite(sheet, 0)!.Cut, UiPattern.GetSprite(sheet, 54)!.Cut);
            var place = stage.Core.face_pos_tbl[member];
            Assert.Equal((body.Width, body.Height, place[0], place[1], laugh.Width, laugh.Height),
                (page.Width, page.Height, face.X - page.X, page.Bottom - face.Bottom, face.Width, face.Height));
        }
    }

    [Fact]
    public void The_story_asks_for_a_name_and_goes_on()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        game.Core.name_input_init(game.App, 0);
        game.Step(60);
        player.Do("", "名前を入力");
        var heard = new List<int>();
        Bridge.Sound.Player = heard.Add;
        Type(game, Hand.Mouse, player);
        Assert.Equal([Se.Decide, Se.Decide, Se.Decide], heard); // one a key
        player.Do("", "名前を確定");
        game.StepUntil(static () => !Bridge.Instance.IsActive, 60);
        Assert.Equal("アルカ", game.Core.get_chr_name(game.App, 0));
    }

    [Fact]
    public void Every_doll_has_its_own_face_beside_its_battery()
    {
        const int RedDollWithPonytail = 2;
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.OpenStatus();
        player.ReturnTo(EPrefab.Menu00_TOP);
        player.Do("left down decide down"); // to レイナ
        var faces = Bridge.Instance.GetView(1)!.Object.FindDeep("doll_face")!.Children;
        Assert.Equal(RedDollWithPonytail, Enumerable.Range(0, faces.Count).Single(i => faces[i].Active));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_doll_gets_a_chip_and_gives_it_back(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        player.OpenStatus();
        player.ReturnTo(EPrefab.Menu00_TOP);
        player.Do("left down decide", "ドール管理");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Doll_Equip));
        player.Do("right down down down decide", "基本ＳＣ［低出力スパーク］");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Doll_Equip01));
        var chip = game.Core.GetSChipList(game.App, 0)[1].ItemId;
        var (name, had) = (game.Core.GetItemName(game.App, chip), game.Core.item_get(game.App, chip));
        player.Do("down decide", name);
        Assert.Equal((chip, had - 1), (DollCtrl.GetEquipSkill(0).Item, game.Core.item_get(game.App, chip)));
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Doll_Equip));
        player.Do("decide", name);
        player.Do("decide", "装備を外す");
        Assert.Equal((-1, had), (DollCtrl.GetEquipSkill(0).Item, game.Core.item_get(game.App, chip)));
        ReturnToField(game, hand, player);
    }
}
