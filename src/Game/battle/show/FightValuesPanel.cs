using System.Numerics;
using Glb;
using Valtena.Engine;
using GameLib = gameSystem.GameLib;

public partial class gameSystem
{
    /// <summary>Somebody changes values of the fight: it goes on, but gets no keys and no clicks.</summary>
    internal bool areKeysTaken;
}

/// <summary>
/// The values of all fighters above a fight that goes on below, for whoever balances fights: ./play --fight GROUP --values. Yellow ones are
/// changed and not yet written, orange ones differ from the fight's beginning; STR to MVIT of enemies are the numbers of their table.
/// Keys and clicks are the panel's while the mouse is on it, or after F1.
/// </summary>
public sealed class FightValuesPanel : Component
{
    delegate ref int Field(BtlData data);

    /// <summary>A value, and the one at the beginning.</summary>
    readonly record struct Column(string Name, Field Now, Field? First = null);

    static readonly Column[] columns = [
        new("HP", static data => ref data.HP), new("max", static data => ref data.HPMAX), new("MP", static data => ref data.MP), new("max", static data => ref data.MPMAX),
        new("ATK", static data => ref data.ATK, static data => ref data.DEF_ATK), new("DEF", static data => ref data.DEF, static data => ref data.DEF_DEF),
        new("MATK", static data => ref data.MATK, static data => ref data.DEF_MATK), new("MDEF", static data => ref data.MDEF, static data => ref data.DEF_MDEF),
        new("SPD", static data => ref data.SPD, static data => ref data.DEF_SPD),
        new("STR", static data => ref data.STR), new("VIT", static data => ref data.VIT), new("INT", static data => ref data.INT), new("MVIT", static data => ref data.MVIT)];

    const int Changeable = 9, Left = 124, Bottom = 511, Names = 112, Wide = 56, Line = 18, Button = 130;

    readonly Dictionary<(int Row, int Column), int> changed = [];
    test_btl_state state = null!;
    (int Fighter, string Name)[] fighters = [];
    BtlData[] rows = [];
    (int Row, int Column) chosen;
    Vector2 mouse;
    bool isHidden, isTyping;

    /// <summary>It stands upon the party's panels, between the commands: messages, names of targets and the order of turns have the upper edge.</summary>
    int Top => Bottom - (rows.Length + 2) * Line;

    /// <summary>Lists, the cells that are aimed at, and what a victory brings need its place.</summary>
    bool IsShown(GameLib app) => !isHidden && app.btl_pha is not (
        BtlPha.ChooseFriend or BtlPha.ChooseEnemy or BtlPha.Items or BtlPha.Skills or BtlPha.Formation or (>= BtlPha.End and <= BtlPha.Result));

    protected override void OnCreated() => state = Object.Add<test_btl_state>();

    protected override void OnFrame()
    {
        if (Wk.game_system is not { } core)
            return;
        var app = core.gameLibWork;
        if (app.gamPha != Pha.Battle || app.btl_chr_max == 0)
        {
            (fighters, core.areKeysTaken) = ([], false);
            return;
        }
        ReadFight(core, app);
        TakeInput(core, app, Runtime.Current.Input);
        if (state.writeFlg)
            foreach (var (row, data) in WithEnemies(state.GetData()))
                Write(core, app, fighters[row].Fighter, data);
        if (state.resetFlg)
            foreach (var (row, data) in WithEnemies(state.GetResetData()))
                Reset(core, app, fighters[row].Fighter, data);
        if (IsShown(app))
            Draw(core, app);

        IEnumerable<(int, BtlData)> WithEnemies(BtlData[] party) => party.Concat(state.GetEmyData() ?? []).Index();
    }

    // The fight

    void ReadFight(gameSystem core, GameLib app)
    {
        var now = Enumerable.Range(0, app.btl_chr_max).Where(fighter => app.btl_chr_hp_max[fighter] > 0)
            .Select(fighter => (fighter, fighter < app.btl_ply_max ? core.BtlChrNameGet(app, fighter) : core.BtlEmyNameGet(app, fighter))).ToArray();
        if (!now.SequenceEqual(fighters))
        {
            fighters = now;
            changed.Clear();
            state.Init();
            foreach (var (fighter, name) in fighters)
                Add(core, app, fighter, name);
            rows = [.. state.dataList, .. state.dataListEmy];
        }
        foreach (var ((fighter, name), data) in fighters.Zip(rows))
        {
            (data.HPMAX, data.MPMAX) = (app.btl_chr_hp_max[fighter], app.btl_chr_sp_max[fighter]);
            var (hp, mp, spd) = (app.btl_chr_hp[fighter], app.btl_chr_sp[fighter], Agility(app, fighter));
            var (atk, def, matk, mdef) = (core.BtlActStrGet(app, fighter), core.BtlActDefGet(app, fighter), core.BtlActMndGet(app, fighter), core.BtlActMDefGet(app, fighter));
            if (fighter < app.btl_ply_max)
                state.DataUpdate(name, hp, mp, atk, def, matk, mdef, spd);
            else
                (data.HP, data.MP, data.ATK, data.DEF, data.MATK, data.MDEF, data.SPD, state.readEmyFlg) = (hp, mp, atk, def, matk, mdef, spd, true);
        }
    }

    void Add(gameSystem core, GameLib app, int fighter, string name)
    {
        var isEnemy = fighter >= app.btl_ply_max;
        state.InitState(
            name, app.btl_chr_hp[fighter], app.btl_chr_hp_max[fighter], app.btl_chr_sp[fighter], app.btl_chr_sp_max[fighter],
            app.btl_chr_atk_keep[fighter], app.btl_chr_def_keep[fighter], app.btl_chr_int_keep[fighter], app.btl_chr_mdef_keep[fighter], app.btl_chr_agl_keep[fighter],
            Own(Para.Str, EnemyColumn.Attack), Own(Para.Vit, EnemyColumn.Defence), Own(Para.Int, EnemyColumn.Intelligence), Own(Para.Mvit, EnemyColumn.MagicDefence), isEnemy ? 1 : 0);

        int Own(int parameter, int column)
            => isEnemy ? app.monster_dat_tbl[fighter - app.btl_ply_max][column] : core.chr_para_get(app, core.GetCharaID(app, fighter), parameter);
    }

    static int Agility(GameLib app, int fighter) => app.btl_chr_agl[fighter] + app.btl_chr_agl2[fighter] + app.btl_chr_agl3[fighter];

    /// <summary>What formations and gear add stays as it is.</summary>
    static void Write(gameSystem core, GameLib app, int fighter, BtlData data)
    {
        (app.btl_chr_hp_max[fighter], app.btl_chr_sp_max[fighter]) = (Math.Max(data.HPMAX, data.HP), Math.Max(data.MPMAX, data.MP));
        if (data.HP != app.btl_chr_hp[fighter]) // else the gauge may be on its way to what a blow leaves
            app.btl_chr_hp[fighter] = app.btl_chr_hp_write[fighter] = data.HP;
        if (data.MP != app.btl_chr_sp[fighter])
            app.btl_chr_sp[fighter] = app.btl_chr_sp_write[fighter] = data.MP;
        app.btl_chr_atk[fighter] += (short)(data.ATK - core.BtlActStrGet(app, fighter));
        app.btl_chr_def[fighter] += (short)(data.DEF - core.BtlActDefGet(app, fighter));
        app.btl_chr_int[fighter] += (short)(data.MATK - core.BtlActMndGet(app, fighter));
        app.btl_chr_mdef[fighter] += (short)(data.MDEF - core.BtlActMDefGet(app, fighter));
        app.btl_chr_agl[fighter] += (short)(data.SPD - Agility(app, fighter));
    }

    static void Reset(gameSystem core, GameLib app, int fighter, BtlData data)
    {
        if (app.btl_chr_agl[fighter] == 0)
            return; // a chest: with agility it would wake up
        (app.btl_chr_atk[fighter], app.btl_chr_def[fighter], app.btl_chr_int[fighter]) = ((short)data.DEF_ATK, (short)data.DEF_DEF, (short)data.DEF_MATK);
        (app.btl_chr_mdef[fighter], app.btl_chr_agl[fighter], app.hasExchangedValues[fighter]) = ((short)data.DEF_MDEF, (short)data.DEF_SPD, false);
        core.BtlStartPassiveKoukaExection(app, fighter);
    }

    // Keys and mouse

    void TakeInput(gameSystem core, GameLib app, InputState input)
    {
        var (x, y) = core.PlaceOnScreen(input.MousePlace);
        (x, y) = (x - core.screen_ofx - Left, y - core.screen_ofy - Top);
        var (line, column) = (y / Line - 1, (x - Names) / Wide);
        isHidden ^= input.WasPressed(Key.F2);
        if (input.WasPressed(Key.F1))
            core.areKeysTaken ^= true;
        else if (input.MousePlace != mouse)
            core.areKeysTaken = x >= 0 && y >= 0 && column < columns.Length && line <= rows.Length;
        mouse = input.MousePlace;
        core.areKeysTaken &= IsShown(app);
        if (!core.areKeysTaken)
            return;

        var isClicked = input.WasPressed(MouseButton.Left);
        var before = chosen;
        if (isClicked && line >= 0 && line < rows.Length && column < Changeable)
            chosen = (line, column);
        chosen = ((chosen.Row + Step(Key.Up, Key.Down) + rows.Length) % rows.Length, (chosen.Column + Step(Key.Left, Key.Right) + Changeable) % Changeable);
        isTyping &= chosen == before;
        ChangeChosen(input);
        if (input.WasPressed(Key.Enter) || IsButton(0))
        {
            foreach (var (place, value) in changed)
                columns[place.Column].Now(rows[place.Row]) = value;
            changed.Clear();
            state.OnButtonClickWrite();
        }
        if (input.WasPressed(Key.Delete) || IsButton(1))
        {
            changed.Clear();
            state.OnButtonClickReset();
        }

        int Step(Key back, Key on) => (input.WasPressed(on) ? 1 : 0) - (input.WasPressed(back) ? 1 : 0);
        bool IsButton(int number) => isClicked && line == rows.Length && x / Button == number;
    }

    /// <summary>Digits write it anew, the wheel changes it by a tenth. Nobody dies or comes back by a number.</summary>
    void ChangeChosen(InputState input)
    {
        const int MostHp = 99_999_999, Most = 32_000, Tenth = 10;
        var now = changed.GetValueOrDefault(chosen, columns[chosen.Column].Now(rows[chosen.Row]));
        long value = now;
        for (var digit = 0; digit <= 9; digit++)
            if (input.WasPressed(Key.Digit0 + digit) || input.WasPressed(Key.Pad0 + digit))
                (value, isTyping) = ((isTyping ? value * 10 : 0) + digit, true);
        if (input.TakeWheel() is var turns and not 0)
            value += Math.Sign(turns) * Math.Max(value / Tenth, 1);
        if (value != now && rows[chosen.Row].HP > 0)
            changed[chosen] = (int)Math.Clamp(value, 1, chosen.Column < 2 ? MostHp : Most);
    }

    // What is seen

    void Draw(gameSystem core, GameLib app)
    {
        const int Ground = unchecked((int)0xF0101830), Thin = unchecked((int)0xA0101830), Chosen = unchecked((int)0xFF3858A0), ButtonGround = unchecked((int)0xFF283C70), Mark = unchecked((int)0xFFFFF060), Margin = 6, FontSize = 14;
        const int Caption = 0xA8C0E8, Differs = 0xFFA040, NotWritten = 0xFFF060, Enemy = 0xFFB0B0;
        var (size, width, height) = (core.font_size, Names + columns.Length * Wide + 2 * Margin, (rows.Length + 2) * Line + 2 * Margin);
        core.DrawCameraTopLayerSet(Layer.Last);
        if (core.areKeysTaken) // several can have one name
        {
            var (middle, feet, _, tall) = core.PlaceToPointAt(app, fighters[chosen.Row].Fighter);
            core.fillRectRGB((int)middle - core.screen_ofx - Wide / 2, (int)(feet - tall) - core.screen_ofy - Margin, Wide, Margin, Mark, 0, 0);
        }
        core.set_font_type2(FontSize);
        core.fillRectRGB(Left - Margin, Top - Margin, width, height, core.areKeysTaken ? Ground : Thin, 0, 0);
        core.window_draw(app, Left - Margin, Top - Margin, width, height, core.areKeysTaken ? WindowStyle.Thin | WindowStyle.Lit : WindowStyle.Thin, WindowPart.Frame, 100, 100);
        for (var row = -1; row < rows.Length; row++)
        {
            if (row >= 0)
                Tell(rows[row].NAME, Left, row, row < state.dataList.Count ? Rgb.White : Enemy);
            for (var column = 0; column < columns.Length; column++)
            {
                var (name, now, first) = columns[column];
                var right = Left + Names + (column + 1) * Wide;
                if (core.areKeysTaken && chosen == (row, column))
                    core.fillRectRGB(right - Wide + 2, Top + (row + 1) * Line, Wide, Line, Chosen, 0, 0);
                var isChanged = changed.TryGetValue((row, column), out var value);
                var text = row < 0 ? name : $"{(isChanged ? value : now(rows[row]))}";
                Tell(text, right - core.str_getWidth(text), row, row < 0 ? Caption : isChanged ? NotWritten : first != null && now(rows[row]) != first(rows[row]) ? Differs : Rgb.White);
            }
        }
        for (var button = 0; button < 2; button++)
        {
            core.fillRectRGB(Left + button * Button, Top + (rows.Length + 1) * Line + 1, Button - Margin, Line, ButtonGround, 0, 0);
            Tell(button == 0 ? "write (Enter)" : "reset (Delete)", Left + button * Button + Margin, rows.Length, Rgb.White);
        }
        Tell(core.areKeysTaken ? "F1: keys to the fight.  Arrows, digits, wheel" : "F1: keys to this panel.  F2 hides it", Left + 2 * Button, rows.Length, Caption);
        core.set_font_type2(size);
        core.req_flush(1, false, 0);

        void Tell(string text, int left, int row, int color)
        {
            core.__setColor(app, color);
            core.drawString(text, left, Top + (row + 1) * Line);
        }
    }
}
