using RoREZ;
using RoREZ.Config;
using Slb;
using Valtena.Engine;

static class TitleText
{
    public const string NoPage = "開くページがありません。";
}

/// <summary>What the title has to say, in text dialogs.</summary>
public partial class gameSystem
{
    /// <summary>Null: not tried yet. True: the player must be told.</summary>
    bool? isFolderLocked;

    /// <summary>An entry needs a saved game and there is none. Afterwards the cursor is on that entry.</summary>
    void TellNoData(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        TellOnTitle(app, "セーブデータがありません。セーブデータ作成後選択できます。");
    }

    /// <summary>False when another dialog is just open.</summary>
    bool TellOnTitle(GameLib app, string text)
    {
        if (!Bridge.Instance.UiBeginDialog(EDialog.Dialog_Text, text, _ => EndTitleMessage(app)))
            return false;
        app.titleDataLoadErr = true;
        app.returnIcadeCursor = (short)app.selNum;
        sys_key_work_init();
        app.dialogAniTime = 0;
        return true;
    }

    void EndTitleMessage(GameLib app)
    {
        app.titleDataLoadErr = false;
        app.titleDialogEnd = true;
        sys_key_work_init();
        if (app.returnIcadeCursor != -1)
        {
            icade_key_csr_set(app.returnIcadeCursor);
            sel_ctrl_init(app, 0, app.returnIcadeCursor, 5);
            app.selNum = app.returnIcadeCursor; // review and contact are not among the five
            app.returnIcadeCursor = -1;
        }
        Bridge.Instance.UiEnd();
    }

    /// <summary>Finds out, once a run, whether there is room for a saved game and the right to write it.</summary>
    void TryToWrite()
    {
        const string Trial = "write-test";
        var files = Runtime.Current.Files;
        isFolderLocked ??= !files.Write(Trial, new byte[SaveBody.Length]) || !files.Delete(Trial);
    }

    /// <summary>Says that nothing can be saved, and where the game wants to. True while the message comes up.</summary>
    bool TellOfLockedFolder(GameLib app)
    {
        if (isFolderLocked != true
            || !TellOnTitle(app, "次のフォルダーに書き込めません。\nこのままでは、ゲームをセーブできません。\n" + InLines(Runtime.Current.Files.Folder)))
            return false;
        isFolderLocked = false;
        return true;
    }

    /// <summary>Breaks a long path between its folders.</summary>
    static string InLines(string path)
    {
        const int Letters = 44;
        if (path.Length <= Letters)
            return path;
        var end = path.LastIndexOf(Path.DirectorySeparatorChar, Letters - 1) is > 0 and var separator ? separator + 1 : Letters;
        return path[..end] + '\n' + InLines(path[end..]);
    }

    /// <summary>Says which records could not be read and are kept under other names. True while the message comes up.</summary>
    bool TellOfKeptRecords(GameLib app)
    {
        if (KeptRecordsText is not { } text || !TellOnTitle(app, text))
            return false;
        Runtime.Current.Files.Kept.Clear();
        return true;
    }

    static string? KeptRecordsText
        => Runtime.Current.Files.Kept is { Count: > 0 } names ? "壊れていて読み込めないデータがありました。\n次の名前で残してあります。\n" + string.Join('\n', names) : null;

    /// <summary>The same for a screen, which tells it once; null when there is nothing to tell.</summary>
    public string? TakeKeptRecordsText()
    {
        var text = KeptRecordsText;
        Runtime.Current.Files.Kept.Clear();
        return text;
    }
}
