using Glb;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>
/// A game in which battle after battle is fought without a window, as fast as the machine can. Each begins with the same game, so
/// a battle depends on nothing but its party, its group, its seed and its commands.
/// </summary>
sealed class BattleHall : IDisposable
{
    const int Map = 3, Leaves = 2;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    readonly Runtime runtime;
    readonly SavedGame start;

    public BattleHall()
    {
        Statics.ResetAll();
        runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder));
        runtime.GoToTitle();
        Core.FreeTitlePictures(App);
        ExampleParty.Fill(Core);
        (App.scr_hensu[Hensu.Map], App.scr_hensu[Hensu.MapName], App.fldNum, App.gamPha) = (Map, Map, -1, Pha.MapLoad);
        runtime.StepUntil(Pha.Field);
        Slb.SndDrv.snd_enable = 0;
        Core.battleScreens = new Screens(this);
        Core.effectManager = null; // only the core is stepped here: no effect would ever end
        App.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).Fill(-1);
        App.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots).Fill(-1);
        start = Copy();
    }

    public static gameSystem Core => Wk.game_system;

    public static gameSystem.GameLib App => Core.gameLibWork;

    /// <summary>What a member does when its turn comes.</summary>
    public Func<int, BattleOrder> Orders { get; set; } = static _ => new(BtlChoice.Attack);

    /// <summary>What follows a defeat: strength to go on (0), the same battle again (1), the end (2).</summary>
    public Func<int> AfterDefeat { get; set; } = static () => Leaves;

    /// <summary>Called after every frame.</summary>
    public Action? Watch { get; set; }

    /// <summary>Everything that outlasts a battle.</summary>
    public sealed record SavedGame(short[] Variables, sbyte[] Flags, sbyte[] System);

    public static SavedGame Copy() => new([.. App.scr_hensu], [.. App.scr_flg], [.. App.sys_save]);

    /// <summary>The game is as it was; without another one, as one that has come far, with nobody in the party.</summary>
    public void Reset(int seed, SavedGame? game = null)
    {
        game ??= start;
        game.Variables.CopyTo(App.scr_hensu, 0);
        game.Flags.CopyTo(App.scr_flg, 0);
        game.System.CopyTo(App.sys_save, 0);
        App.paint_sub_flg = 0; // a step that failed has left it
        gameSystem.set_seed(App, 0, seed);
    }

    public static void Join(int character)
    {
        var place = App.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).IndexOf((short)-1);
        App.scr_hensu[Hensu.Party + place] = App.scr_hensu[Hensu.Formation + place] = (short)character;
    }

    /// <summary>Somebody joins, on a level (from 1) and with gear by its slots.</summary>
    public static void Join(int character, int level, params ReadOnlySpan<int> gear)
    {
        Join(character);
        App.scr_hensu[Hensu.Level + character] = (short)(level - 1);
        for (var slot = 0; slot <= GearSlot.Last; slot++)
            App.scr_hensu[Core.GetSoubiIdxHensu(App, character, slot, 0)] = (short)(slot < gear.Length ? gear[slot] : -1);
        Core.lvup_dat_set(App, character, 2, 0, 0);
        Core.ButuriSkillMasterChk(App, character);
        App.scr_hensu[Hensu.Mp + character] = (short)Core.GetCharaMaxMP(App, character);
    }

    /// <summary>Fights a group to the end. Answers after how many frames it was over; 0: it takes longer than that.</summary>
    public int Fight(int group, int most)
    {
        App.scr_hensu[Hensu.MonsterGroup] = (short)group;
        App.gamPha = Pha.BattleEntry;
        for (var frame = 1; frame <= most; frame++)
        {
            Step();
            Watch?.Invoke();
            if (App.gamPha is Pha.Field or Pha.TitleSetUp)
                return frame;
        }
        return 0;
    }

    /// <summary>What the host does with the core in each frame. Nobody sees or hears it.</summary>
    static void Step()
    {
        Core.req_init();
        Core.g2d_req_init(Core.layer_zoom[Core.cam_layer], -1);
        Core.game_exec();
    }

    public void Dispose()
    {
        runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    sealed class Screens(BattleHall hall) : PlainBattleScreens
    {
        protected override BattleOrder Choose(gameSystem.GameLib app, int fighter) => hall.Orders(fighter);

        protected override int ChooseAfterDefeat() => hall.AfterDefeat();
    }
}
