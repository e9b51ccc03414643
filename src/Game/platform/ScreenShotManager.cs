using System.Globalization;
using Glb;
using Valtena.Engine;

/// <summary>Keeps what the screen shows as a picture in the player's folder for pictures: with F12, or when the game asks for it.</summary>
public sealed class ScreenShotManager : Component
{
    /// <summary>How long the game may tell of a picture, in steps.</summary>
    const int NoticeSteps = 60;

    const string Saved = "画像を保存しました";

    internal IPhotoRepository Repository { get; set; } = null!;

    string folderName = "";

    /// <summary>Pictures known when the list was last read or shortened.</summary>
    public int share_offset { get; private set; }

    /// <summary>A picture is being taken; the last one is there and the player may be told; the player has removed some during a pause.</summary>
    public bool nowCaptureFlag, onCaptureFlag, share_resume_changed;

    public int captureFinishCount;

    bool title_back_flag;

    /// <summary>The names of all pictures.</summary>
    public List<string> Path { get; private set; } = [];

    public static ScreenShotManager Create(string projectName)
    {
        var made = new SceneObject("ScreenShotManager").Add<ScreenShotManager>();
        (made.folderName, made.Repository) = (projectName, new PhotoRepository(FolderFor(projectName)));
        return made;
    }

    /// <summary>Beside the saved games where the system has no folder for pictures.</summary>
    static string FolderFor(string project)
        => Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } pictures
            ? System.IO.Path.Combine(pictures, project) : System.IO.Path.Combine(Runtime.Current.Files.Folder, "Screenshots");

    public void LoadScreenShot()
    {
        Path = Repository.FindAll();
        share_offset = Path.Count;
    }

    protected override void OnFrame()
    {
        var core = Wk.game_system;
        if (Runtime.Current.Input.WasPressed(Key.F12))
            core.share_update_Android(core.gameLibWork);
        if (!core.share_req_wait)
            return;
        core.share_req_wait = false;
        OnScreenShot();
    }

    /// <summary>Takes a picture. While one is being taken, nothing.</summary>
    public void OnScreenShot()
    {
        if (!nowCaptureFlag)
            StartTask(Capture());
    }

    IEnumerator<Wait> Capture()
    {
        (title_back_flag, nowCaptureFlag) = (false, true);
        Wk.game_system.EndNotice(Saved); // of the last picture: it would lie across this one
        yield return Wait.NextFrame;
        do
            yield return Wait.EndOfFrame;
        while (Runtime.Current.DrawnFrame < Runtime.Current.Clock.Frame); // a late machine leaves pictures out
        var name = folderName + Runtime.Current.Clock.Now().ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture);
        var picture = CaptureScreen();
        var saving = Task.Run(() => Repository.Save(picture, name)); // a large picture takes longer than a frame
        while (!saving.IsCompleted)
            yield return Wait.NextFrame;
        var isSaved = saving.IsCompletedSuccessfully && saving.Result;
        LoadScreenShot();
        nowCaptureFlag = false;
        if (title_back_flag)
            yield break;
        (captureFinishCount, onCaptureFlag) = (NoticeSteps, isSaved);
        Tell(isSaved ? Shorten(Repository.GetFilePath(name)) : null);
    }

    static void Tell(string? place)
    {
        var core = Wk.game_system;
        if (place == null)
            core.notify_req("画像の保存", "画像を保存できませんでした。ディスクの空き容量を確認してください。", false);
        else
            core.notify_req(Saved, place, false);
    }

    /// <summary>The player's own folder needs no full name.</summary>
    static string Shorten(string place)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return home.Length > 1 && place.StartsWith(home, StringComparison.Ordinal) ? "~" + place[home.Length..] : place;
    }

    /// <summary>The player has gone back to the title: nobody tells of the picture any more.</summary>
    public void OnTitleBack() => (onCaptureFlag, title_back_flag, captureFinishCount) = (false, true, 0);

    protected override void OnPause(bool paused)
    {
        if (!paused)
            ResumeCheck();
    }

    /// <summary>During a pause the player may have removed pictures.</summary>
    public void ResumeCheck()
    {
        var before = Path.Count;
        var mayLook = RuntimePermissionHelper.HasPermission(RuntimePermissionHelper.Read) && RuntimePermissionHelper.HasPermission(RuntimePermissionHelper.Write);
        if (before == 0 || !mayLook || Repository.FindAll() is var found && found.Count >= before)
            return;
        (Path, share_offset, share_resume_changed) = (found, found.Count, true);
    }

    /// <summary>Null when there is no such picture.</summary>
    public Texture? ReadTexture(string fileName) => Repository.Find(fileName) is { } file ? PictureFile.Decode(file, fileName) : null;

    public string GetPath(int idx) => Repository.GetFilePath(Path[idx]);

    public void Delete(string fileName) => Repository.Delete(fileName);

    /// <summary>Deletes the pictures of the list from a place on.</summary>
    public void Delete(int offset)
    {
        foreach (var name in Path.Skip(offset))
            Repository.Delete(name);
        Path.RemoveRange(offset, Path.Count - offset);
    }

    public void AllDelete() => Delete(0);

    public static Texture CaptureScreen() => Runtime.Current.Backend.ReadBack(Runtime.Current.Display.Frame);
}
