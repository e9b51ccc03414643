using GDATA;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static Valtena.Game.Tests.FightPicture;

namespace Valtena.Game.Tests;

/// <summary>
/// Compares, frame by frame, everything that a fight shows with what is true: the numbers that its rules reckon with. Screens have
/// their own ways to these numbers, so a mistake on the way is told here in words, whatever the fight is like.
/// </summary>
sealed class FightWatch(BattleStage stage)
{
    const int Enemy = BattleStage.Enemy, Fighters = 3;

    /// <summary>Frames in which shown numbers and bars reach the true ones.</summary>
    const int Counts = 75;

    /// <summary>Members by their drawings.</summary>
    static readonly string[] members = ["alto", "reina", "edo-gal", "hono-hono", "rivar", "sphia"];

    /// <summary>In the order in which they are shown: a bit of what a fighter suffers, and its sign.</summary>
    static readonly (int Bit, string Sign)[] conditions =
    [
        (BtlStat.AttackDown, "str-down"), (BtlStat.AttackUp, "str-up"), (BtlStat.DefenceDown, "def-down"), (BtlStat.DefenceUp, "def-up"),
        (BtlStat.IntelligenceDown, "int-down"), (BtlStat.IntelligenceUp, "int-up"), (BtlStat.AgilityDown, "agl-down"), (BtlStat.AgilityUp, "agl-up"),
        (BtlStat.MagicDefenceDown, "mdf-down"), (BtlStat.MagicDefenceUp, "mdf-up"),
        (BtlStat.Virus, "virus-badge"), (BtlStat.Paralysis, "palsy-badge"), (BtlStat.Sleep, "sleep-badge"), (BtlStat.Darkness, "blind-badge"),
    ];

    readonly FightPicture picture = new(stage.Game);
    readonly Dictionary<string, (string True, int Frames)> differing = [];
    readonly Dictionary<string, string> told = [];
    List<(long Value, float X, Color Color)> numbers = [];
    int[] shownHp = [];
    string aimedAt = "";
    int framesAimed;
    long dealt;

    /// <summary>Before the spoils: gold, what each character misses to the next level and its level, the bag.</summary>
    (int Gold, (int Level, int Missing)[] Experience, int[] Bag)? before;

    static readonly string[] rewards = ["gold_data", "exp_data", "skill_exp_data"];

    /// <summary>What enemies gave, with what came on top.</summary>
    readonly Dictionary<string, int> promised = [];

    /// <summary>What the player has chosen last: the name of a skill or an item.</summary>
    public Func<string>? Wish { get; init; }

    /// <summary>How many comparisons of each kind there were: a fight that never shows something says nothing about it.</summary>
    public Dictionary<string, int> Seen { get; } = [];

    /// <summary>What was shown wrongly, each thing once.</summary>
    public string Differences => string.Join('\n', told.Values);

    gameSystem.GameLib App => stage.App;

    int Character(int place) => stage.Vars[Hensu.Formation + place];

    /// <summary>Once a frame.</summary>
    public void Look()
    {
        if (App.gamPha == Pha.Battle && Screen(EPrefab.Btl00_BASE, 3) is { } over && !App.BtlResultDrawFlg)
        {
            LookAtPanels(over);
            if (IsShown(over, "btl_header_layout"))
            {
                LookAtStrip(over);
                LookAtAim(over);
            }
            LookAtFigures();
            var signs = picture.DrawnSigns();
            LookAtTargets(signs);
            LookAtEnemies(signs);
            LookAtNumbers(over, signs);
        }
        if (App.btl_pha == BtlPha.Victory)
            before ??= (Gold, [.. Enumerable.Range(0, Hensu.PartySlots).Select(ExperienceOf)], Bag());
        if (Screen(EPrefab.Btl00_TOP, 0) is { } commands && !App.isBtlCommandMove)
        {
            LookAtCommands(commands);
            LookAtWarning();
        }
        if (Screen(EPrefab.Btl07_Result, 0) is { } result)
            LookAtResult(result);
        if (Screen(EPrefab.Btl03_GameOver, 4) is { } lost)
            Same("who has fallen", Row(Parts(lost.Root, "face"), static face => Drawing(face)), Row(Enumerable.Range(0, Party), place => members[Character(place)] + "-down"));
    }

    /// <summary>Members who fight.</summary>
    int Party => Enumerable.Range(0, Fighters).Count(place => Character(place) >= 0);

    static string Row<T>(IEnumerable<T> things, Func<T, object> tell) => string.Join(", ", things.Select(tell));

    /// <param name="patience">Frames for which the two may differ while the truth stays as it is.</param>
    void Same(string what, string shown, string isTrue, int patience = 0)
    {
        Seen[what] = Seen.GetValueOrDefault(what) + 1;
        if (shown == isTrue)
            differing.Remove(what);
        else if (differing.GetValueOrDefault(what) is var (before, frames) && before == isTrue && frames < patience || before != isTrue && patience > 0)
            differing[what] = (isTrue, before == isTrue ? frames + 1 : 1);
        else
            told.TryAdd(what, $"{what}: shows [{shown}], true is [{isTrue}] (turn {App.btl_all_trun}, phase {App.btl_pha})");
    }

    // The party

    void LookAtPanels(UiMapper over)
    {
        var panels = Parts(over.Get("cockpit"), "cha_waku");
        Same("how many panels", $"{panels.Count}", $"{Party}");
        if (panels.Count != Party)
            return;
        Same("faces of the panels", Row(panels, static panel => Drawing(panel, "cha_face")), Row(Enumerable.Range(0, Party), FaceOf));
        Same("who is marked as acting", Row(panels.Where(static panel => IsShown(panel, "CursorSA")), static panel => Drawing(panel, "cha_face")),
            App.btlWinFlg || App.TurnActChrIdx < 0 ? "" : FaceOf(App.TurnActChrIdx));
        for (var place = 0; place < Party; place++)
            LookAtPanel(panels[place], place, members[Character(place)]);
    }

    string FaceOf(int place)
    {
        const int Few = 5, InFace = BtlStat.Virus | BtlStat.Paralysis | BtlStat.Sleep;
        var hp = App.btl_chr_hp_write[place];
        var isHurt = hp < App.btl_chr_hp_max[place] / Few || (App.btl_chr_stat[place] & InFace) != 0;
        return members[Character(place)] + (hp <= 0 ? "-down" : isHurt ? "-pain" : App.btlWinFlg ? "-joy" : "");
    }

    void LookAtPanel(UiMapper panel, int place, string name)
    {
        var (hp, most) = (App.btl_chr_hp_write[place], App.btl_chr_hp_max[place]);
        LookAtBar(panel, "HPbar", $"HP of {name}", hp, most);
        LookAtBar(panel, "MPbar", $"GP of {name}", App.btl_chr_sp_write[place], App.btl_chr_sp_max[place]);
        LookAtBar(panel, "SPbar", $"charge of {name}", App.btl_chr_bp_write[place], 10);
        // Colours follow the number that is shown
        if (int.TryParse(Text(panel, "HPbar/number_TEXT1"), out var shown))
        {
            Same($"colour of the HP of {name}", ColorOf(panel, "HPbar/number_TEXT1"), shown <= 0 ? "grey" : shown < most / 5 ? "red" : "white");
            Same($"HP bar of {name}", panel.Get<UiImage>("HPbar/HPbar").Sprite!.Name, shown * 10 < most * 3 ? "fill-low" : "fill-hp");
            Same($"light on the face of {name}", ColorOf(panel, "cha_face"), shown <= 0 ? "grey" : "white");
        }
        Same($"conditions of {name}", Row(Parts(panel.Get("condition_list"), "icon"), static icon => Drawing(icon)), ConditionsOf(place));
        var hasDoll = stage.Vars[Hensu.Features] > 0;
        Same($"{name} has a doll", $"{IsShown(panel, "battery")}", $"{hasDoll}");
        if (!hasDoll)
            return;
        var battery = stage.Vars[Hensu.DollBattery + Character(place)] / 10;
        Same($"battery of {name}", $"{Text(panel, "BPbar/number_TEXT1")} {Length(panel, "BPbar/BPbar")}", $"{battery} {battery}");
        Same($"doll of {name}", Row(Parts(panel.Get("doll_face"), "0"), static face => face.Root.Get<UiImage>()!.Sprite!.Name), $"doll-{Character(place)}");
    }

    void LookAtBar(UiMapper panel, string bar, string what, int now, int most)
    {
        const int Least = 2;
        var shown = Text(panel, bar + "/number_TEXT1");
        Same(what, shown, $"{now}", Counts);
        if (int.TryParse(shown, out var number))
            Same($"bar for the {what}", $"{Length(panel, $"{bar}/{bar}")}%", $"{(number == 0 ? 0 : Math.Max((int)MathF.Round(100 * (number / (float)most)), Least))}%");
    }

    string ConditionsOf(int fighter)
    {
        const int TwoSteps = 20;
        int[] changes = [App.btl_chr_add_str[fighter], App.btl_chr_add_def[fighter], App.btl_chr_add_int[fighter], App.btl_chr_add_agl[fighter], App.btl_chr_add_mdef[fighter]];
        return Row(conditions.Select(static (condition, number) => (condition, number)).Where(one => (App.btl_chr_stat[fighter] & one.condition.Bit) != 0),
            one => one.condition.Sign + (one.number < 2 * changes.Length && Math.Abs(changes[one.number / 2]) >= TwoSteps ? "2" : ""));
    }

    // The order of turns

    void LookAtStrip(UiMapper over)
    {
        const int Blinks = 48;
        var icons = App.btlWinFlg ? [] : over.Get("activebar").Children.Where(static icon => icon.Active && icon.Name != "rail")
            .OrderBy(static icon => icon.Get<UiRect>()!.AnchoredPosition.X).Select(UiMapper.Of).ToList();
        if (icons.Count == 0 && !IsShown(over, "activebar"))
            return;
        var living = Enumerable.Range(0, App.btl_chr_max).Where(fighter => App.btl_chr_hp[fighter] > 0).ToList();
        Same("who is on the strip of turns", Row(icons.Select(PictureOnStrip).Order(), static name => name), Row(living.Select(OnStrip).Order(), static name => name));
        var counters = icons.ConvertAll(icon => living.Where(fighter => OnStrip(fighter) == PictureOnStrip(icon)).Select(TimeToTurn).ToList());
        var last = 0.0;
        foreach (var (icon, times) in icons.Zip(counters))
        {
            if (times.Count != 1) // some look the same
                continue;
            Same("order of turns", $"{PictureOnStrip(icon)} {(times[0] >= last ? "in time" : "too late")}", $"{PictureOnStrip(icon)} in time", patience: 2);
            last = times[0];
        }
        var isAiming = App.btl_pha is BtlPha.Action or BtlPha.ChooseFriend or BtlPha.ChooseEnemy;
        var targets = isAiming ? Row(living.Where(fighter => App.btl_tag_set_tbl.AsSpan(0, App.tag_set_idx_max).Contains((short)fighter)), static fighter => fighter) : "";
        (aimedAt, framesAimed) = (targets, targets == aimedAt ? framesAimed + 1 : 0);
        if (targets.Length > 0 && framesAimed % Blinks < Blinks / 2)
            Same("who is marked on the strip", Row(icons.Where(static icon => IsShown(icon, "CursorSA")).Select(PictureOnStrip).Order(), static name => name),
                Row(targets.Split(", ").Select(int.Parse).Select(OnStrip).Order(), static name => name));
    }

    double TimeToTurn(int fighter)
    {
        int usual = App.btl_chr_agl[fighter], now = usual + App.btl_chr_agl2[fighter] + App.btl_chr_agl3[fighter] + usual * (App.btl_chr_add_agl[fighter] + App.btl_chr_add_agl2[fighter]) / 100;
        now = Math.Max(now, 1);
        return Math.Max(App.btl_act_que_time_cnt[fighter], 0) / (double)((App.btl_chr_flg2[fighter] & BtlFlg2.Slowed) != 0 ? now - now / 2 : now);
    }

    static string PictureOnStrip(UiMapper icon) => Drawing(icon, icon.TryFind("face") != null ? "face" : "MonSicon");

    string OnStrip(int fighter)
    {
        if (fighter < Enemy)
            return members[Character(fighter)];
        if ((App.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0)
            return NameOfSign(SheetStart.Battle + gameSystem.PicturesOfCalled[App.btl_hitogata_idx[fighter]]);
        int model = App.btl_chr_img_no[fighter], color = App.btl_chr_col_no[fighter];
        var drawn = $"mon/turns/mon{model:00}p{color}";
        return Runtime.Current.Resources.Has(drawn + ".png") ? drawn + "_0" : NameOfSign(GDAT.mon_icon_tbl[model]);
    }

    // Whom a command is aimed at

    void LookAtAim(UiMapper over)
    {
        if (App.btl_pha is not (BtlPha.ChooseEnemy or BtlPha.ChooseFriend) || !IsShown(over, "message2"))
            return;
        var target = Array.FindIndex(App.btl_chr_area, area => area == App.area_check);
        if (target >= 0 && App.btl_chr_hp[target] > 0 && App.targetAreaEfe[0] is { Active: true } ring)
            Same("at whose feet the ring lies", $"{Enumerable.Range(0, App.btl_chr_max).Where(fighter => App.btl_chr_hp[fighter] > 0).MinBy(fighter => Distance(fighter, ring))}", $"{target}", 2);
        if (App.tag_set_idx_max != 1)
            return;
        var name = target < Enemy ? Bridge.Instance.GetCharName(Character(target)) : App.btl_emy_name[target - Enemy]!;
        var shown = Text(over, "message2/TEXT2");
        if (!shown.StartsWith('敵') && !shown.StartsWith("味方", StringComparison.Ordinal)) // a whole row
            Same("name of the target", shown.Contains(name) ? name : shown, name, 2);
        if (Wish != null)
            Same("what is to be done", Text(over, "message2/TEXT1"), Wish(), 2);
    }

    /// <summary>The panel on which one aims has a sign for each fighter: the party's rows go to the right, those of the enemies to the left.</summary>
    void LookAtTargets(List<Sign> signs)
    {
        const int Corner = 12;
        if (App.btl_pha is not (BtlPha.ChooseEnemy or BtlPha.ChooseFriend) || App.btlTagRange != SkillRange.One)
            return;
        var isParty = App.btl_pha == BtlPha.ChooseFriend;
        var there = (isParty ? Enumerable.Range(0, Party) : Enumerable.Range(Enemy, App.btl_chr_max - Enemy).Where(enemy => App.btl_chr_hp[enemy] > 0)).OrderBy(fighter => App.btl_chr_area[fighter]).ToList();
        var drawn = signs.Where(sign => isParty ? members.Contains(sign.Name) : sign.Name == "foe").OrderBy(sign => isParty ? sign.X : -sign.X).ThenBy(static sign => sign.Y).ToList();
        Same("who is on the panel of targets", Row(drawn, static sign => sign.Name), Row(there, fighter => isParty ? members[Character(fighter)] : "foe"));
        if (signs.Exists(static sign => sign.Name == "aim"))
        {
            var frame = signs.Find(static sign => sign.Name == "aim");
            Same("who is framed on it", $"{drawn.FindIndex(sign => sign.X - frame.X is >= 0 and < Corner && sign.Y - frame.Y is >= 0 and < Corner)}", $"{there.FindIndex(fighter => App.btl_chr_area[fighter] == App.area_check)}", 2);
        }
    }

    float Distance(int fighter, SceneObject mark)
        => GSYS.cobj3d_tbl[fighter < Enemy ? ModelSlot.Party + Character(fighter) : ModelSlot.Enemies + fighter - Enemy] is { } figure
            ? (figure.Transform.LocalPosition - mark.Transform.LocalPosition).Length() : float.MaxValue;

    // The figures

    /// <summary>Between their motions members and dolls stand as they feel.</summary>
    void LookAtFigures()
    {
        const int Moves = 120;
        for (var place = 0; place < Party; place++)
        {
            var (character, name) = (Character(place), members[Character(place)]);
            if (GSYS.obj_animator[ModelSlot.Party + character] is FighterAnimator { Motion: "idle" or "dying" or "death" or "sleep" or "sick" } member)
                Same($"how {name} stands", member.Motion, FeelingOf(place), Moves);
            if (GSYS.isCobj3dLoad[ModelSlot.Dolls + character] && GSYS.obj_animator[ModelSlot.Dolls + character] is FighterAnimator { Motion: "idle" or "dying" or "death" } doll)
                Same($"how the doll of {name} stands", doll.State.Replace("Auto_", "").Replace("doll00_", ""),
                    stage.Vars[Hensu.DollBattery + character] switch { >= 610 => "Idle", >= 310 => "Dying1_Idle", > 0 => "Dying2_Idle", _ => "Death_Act" }, Moves);
        }
    }

    string FeelingOf(int place)
    {
        const int Few = 5;
        var (hp, stat) = (App.btl_chr_hp_write[place], App.btl_chr_stat[place]);
        return hp <= 0 ? "death" : (stat & BtlStat.Sleep) != 0 ? "sleep" : (stat & BtlStat.Virus) != 0 ? "sick"
            : (stat & BtlStat.Ailments) != 0 || hp < App.btl_chr_hp_max[place] / Few ? "dying" : "idle";
    }

    // The enemies

    /// <summary>While the player thinks he can read what comes, however long it takes.</summary>
    void LookAtWarning()
    {
        for (var enemy = 0; enemy < App.btl_emy_all_max; enemy++)
            if (App.btl_pha == BtlPha.Command && App.moji_time == 0 && App.btl_chr_hp[Enemy + enemy] > 0 && App.skill_fore_use_flg[enemy] != 0)
                Same("what an enemy has warned of", string.Concat(App.BtlMessage.Where((_, line) => App.BtlMessageDisp[line])), App.words[enemy]?.Replace("\n", "") ?? "something", 2);
    }

    bool IsChoosing => App.btl_pha == BtlPha.Command && stage.Actor < Enemy && (App.btl_chr_flg[stage.Actor] & BtlFlg.SkillWaits) == 0 || App.btl_pha == BtlPha.ChooseEnemy && App.tap_key_select;

    void LookAtEnemies(List<Sign> signs)
    {
        var places = new gameSystem.GaugePlace[gameSystem.GameLib.BattleSide]; // where there is no room below its owner a bar hangs aside
        stage.Core.HangGauges(App, places);
        var enemies = Enumerable.Range(Enemy, App.btl_chr_max - Enemy).Where(enemy => App.btl_chr_hp[enemy] > 0 && (IsChoosing || App.dam_bar_write_flg[enemy]))
            .OrderBy(enemy => places[enemy - Enemy].X).ThenBy(enemy => places[enemy - Enemy].Y).ToList();
        var bars = signs.Where(static sign => sign.Name == "gauge").OrderBy(static sign => sign.X).ThenBy(static sign => sign.Y).ToList();
        Same("whose HP bars stand below enemies", $"{bars.Count}", $"{enemies.Count}", 2);
        if (bars.Count != enemies.Count)
            return;
        LookAtConditions(signs, enemies);
        Same("HP bars over the strip of turns", $"{bars.Count(static bar => bar.Y < 70)}", "0", 2);
        foreach (var (bar, enemy) in bars.Zip(enemies))
        {
            var filled = signs.Find(sign => sign.Name == "gauge-fill" && MathF.Abs(sign.X - bar.X) < 3 && sign.Width <= bar.Width).Width * 100 / (bar.Width - 2);
            var least = App.btl_chr_hp_write[enemy] > 0 ? 8 * 100 / (bar.Width - 2) : 0; // who stands has something left that can be seen
            var hp = Math.Max(App.btl_chr_hp_write[enemy] * 100f / App.btl_chr_hp_max[enemy], least);
            Same($"HP bar of enemy {enemy - Enemy + 1}", $"{(MathF.Abs(filled - hp) < 5 ? hp : filled):0}%", $"{hp:0}%", 2);
        }
    }

    void LookAtConditions(List<Sign> signs, List<int> enemies)
        => Same("conditions of the enemies", Row(signs.Select(static sign => sign.Name).Where(IsCondition).Order(), static name => name),
            Row(enemies.Select(ConditionsOf).SelectMany(static all => all.Split(", ", StringSplitOptions.RemoveEmptyEntries)).Order(), static name => name), 2);

    static bool IsCondition(string name) => Array.Exists(conditions, one => one.Sign == name || one.Sign + "2" == name);

    // Numbers over the fighters

    /// <summary>Whoever loses or regains HP has that number over him, in its colour, in the same frame.</summary>
    void LookAtNumbers(UiMapper over, List<Sign> signs)
    {
        var now = Numbers(signs);
        var hp = App.btl_chr_hp_write.AsSpan(0, App.btl_chr_max).ToArray();
        var isNew = now.Where(number => !numbers.Exists(old => old.Value == number.Value && MathF.Abs(old.X - number.X) < 2)).ToList();
        if (shownHp.Length == hp.Length)
            for (var fighter = 0; fighter < hp.Length; fighter++)
                if (shownHp[fighter] - hp[fighter] is var lost && lost != 0 && hp[fighter] > 1 && hp[fighter] < App.btl_chr_hp_max[fighter])
                    Same(lost > 0 ? "number of a hit" : "number of a healing",
                        Row(isNew.Where(number => number.Value == Math.Abs(lost)).Take(1), static number => $"{number.Value} {(IsHealing(number) ? "healed" : "lost")}"), $"{Math.Abs(lost)} {(lost > 0 ? "lost" : "healed")}");
        (numbers, shownHp) = (now, hp);
        LookAtSum(over, isNew.Where(static number => !IsHealing(number)).Sum(static number => number.Value));
    }

    static bool IsHealing((long Value, float X, Color Color) number) => number.Color.G > number.Color.R;

    /// <summary>The sum is that of all numbers of the hits in a row.</summary>
    void LookAtSum(UiMapper over, long damage)
    {
        if (App.damageBefore + App.btlTotalDamage == 0 && App.addBtlTotalDamageReqIdx == 0)
            dealt = 0;
        dealt += damage;
        if (App.skl_combo_draw_num > 0 && IsShown(over, "hit_count"))
            Same("hits in a row", string.Concat(Parts(over.Get("hit_number"), "number").Select(static digit => Drawing(digit)[^1]).Where(char.IsDigit)), $"{App.skl_combo_draw_num}");
        if (dealt > 0 && IsShown(over, "damage_count"))
            Same("sum of the damage", Text(over, "damage_count/number_TEXT1"), $"{dealt}", Counts);
    }

    // What can be done

    void LookAtCommands(UiMapper commands)
    {
        var buttons = Parts(commands.Root, "0").Where(static button => button.Root.Name.EndsWith("_sc_button", StringComparison.Ordinal)).ToList();
        Same("speed of the fight", Text(buttons.Find(static button => button.Root.Name.StartsWith("05", StringComparison.Ordinal))!, "TEXT1"), $"速さ ×{stage.Core.ply_speed}");
        if (stage.Core.actorMark is { Active: true } mark)
            Same("below whom the ring lies", $"{Enumerable.Range(0, Party).MinBy(fighter => Distance(fighter, mark))}", $"{stage.Actor}", 2);
        var actor = stage.Actor;
        var forbidden = new List<string>();
        if ((App.btl_chr_stat[actor] & BtlStat.SkillLock) != 0)
            forbidden.AddRange(["ジンフォース", "SPスキル"]);
        if (!App.normalBtlMode)
            forbidden.Add("逃げる");
        Same("commands that are grey", Row(buttons.Where(static button => ColorOf(button, "picture") != "white").Select(static button => button.Get<UiText>("TEXT1").Text).Order(), static name => name),
            Row(forbidden.Order(), static name => name));
    }

    // The end

    int Gold => gameSystem.sint_get(App, stage.Vars, Hensu.Gold);

    (int Level, int Missing) ExperienceOf(int character) => (stage.Vars[Hensu.Level + character], gameSystem.sint_get(App, stage.Vars, Hensu.Experience + 2 * character));

    /// <summary>Prisms lie in a purse of their own.</summary>
    int[] Bag() => [.. Enumerable.Range(0, ItemNumbers.Tickets).Select(item => item - ItemNumbers.KeyItems is >= 0 and < 4 and var prism
        ? gameSystem.sint_get(App, stage.Vars, Hensu.Stones + 2 * prism) : stage.Core.item_get(App, item))];

    void LookAtSpoils(UiMapper result)
    {
        const int Fill = 30;
        if (before is not var (gold, experience, bag))
            return;
        if (App.selPha < ResultStep.Read)
        {
            foreach (var reward in rewards)
                promised.TryAdd(reward, Given(reward));
            return;
        }
        if (IsShown(result, "rewards"))
        {
            Same("gold that was won", Text(result, "gold_data/TEXT3"), $"{Gold - gold}", Fill);
            var taught = Enumerable.Range(0, Hensu.PartySlots).Where(character => ExperienceOf(character).Level == experience[character].Level)
                .Select(character => experience[character].Missing - ExperienceOf(character).Missing).DefaultIfEmpty(-1).Max();
            if (taught >= 0)
                Same("experience that was won", Text(result, "exp_data/TEXT3"), $"{taught}", Fill);
            foreach (var reward in rewards)
            {
                Same($"sum of {reward}", Text(result, reward + "/TEXT3"), $"{promised[reward]}", Fill);
                Same($"what is not yet taken of {reward}", $"{Given(reward)}", "0", Fill);
            }
        }
        if (Screen(EPrefab.Btl07_Result01, 4) is not { } things)
            return;
        var got = Bag().Select((count, item) => (Item: item, Count: count - bag[item])).Where(static one => one.Count > 0);
        Same("things that were won", Row(Parts(things.Root, "get_item_").Select(static thing => $"{Text(thing, "TEXT1")} {Text(thing, "number_TEXT1")}").Order(), static thing => thing),
            Row(got.Select(one => $"{stage.Core.GetItemName(App, one.Item)} {one.Count}").Order(), static thing => thing), Fill);

        int Given(string reward) => int.Parse(Text(result, reward + "/TEXT1")) + int.Parse(Text(result, reward + "/TEXT2"));
    }

    void LookAtResult(UiMapper result)
    {
        LookAtSpoils(result);
        var party = App.HenPlayer_back.Where(static character => character >= 0).ToList();
        var panels = Parts(result.Get("cockpit"), "cha_waku");
        Same("faces of the result", Row(panels, static panel => Drawing(panel, "cha_face")[..3]), Row(party, static character => members[character][..3]));
        if (panels.Count != party.Count)
            return;
        for (var place = 0; place < party.Count; place++)
        {
            var (panel, character) = (panels[place], party[place]);
            Same($"level of {members[character]}", Text(panel, "category1/TEXT2"), $"{stage.Vars[Hensu.Level + character] + 1}");
            Same($"experience missing to {members[character]}", Text(panel, "category1/TEXT4"), $"{gameSystem.sint_get(App, stage.Vars, Hensu.Experience + 2 * character)}");
            if (place < Party)
            {
                Same($"HP of {members[character]} in the result", Text(panel, "HPbar/number_TEXT1"), $"{App.btl_chr_hp[place]}", Counts);
                Same($"GP of {members[character]} in the result", Text(panel, "MPbar/number_TEXT1"), $"{App.btl_chr_sp[place]}", Counts);
            }
        }
    }
}
