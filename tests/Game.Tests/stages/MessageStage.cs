namespace Valtena.Game.Tests;

/// <summary>Somebody says something: messages from texts as writers write them, on a small map.</summary>
sealed class MessageStage : IDisposable
{
    readonly FieldStage map = new(["....................", "....................", "....................", "....................", "....................", "...................."]);

    public MessageStage()
    {
        map.Add(5, 3);
        map.Add(7, 3);
        App.map_name_cancel = 1;
        Core.init_name_bust_up(App);
        Step(10);
    }

    public GameDriver Game => map.Game;

    public gameSystem Core => map.Core;

    public gameSystem.GameLib App => map.App;

    public void Step(int frames = 1) => Game.Step(frames);

    /// <summary>Opens a message. Lines end with "|".</summary>
    public void Say(string text, int eventKind = EventKind.MapMessage)
    {
        Load(text);
        App.scr_hensu[Hensu.EventKind] = (short)eventKind;
        App.scr_flg[Flg.EventRunning] = 1;
        App.joy_wait = 3;
        Core.scr_msg_clr(App);
        App.scr_msg_idx = App.scr_label[1];
    }

    /// <summary>A script that does nothing but hold these messages behind label 1.</summary>
    public void Load(string text)
    {
        var letters = Core.uni.GroupBy(static pair => pair.Value, static pair => pair.Key).ToDictionary(static codes => codes.Key, static codes => codes.Min());
        var script = new ScriptBytes().At(0).Do(ScriptOp.EndSlice).Do(ScriptOp.Jump, ScriptBytes.L(0)).At(1);
        foreach (var letter in text)
        {
            var code = letter == '|' ? 0 : letters[letter];
            if (code > 255)
                script.Raw(code >> 8);
            script.Raw(code & 255);
        }
        script.Raw(0).Load(Core);
    }

    public void Dispose() => map.Dispose();
}
