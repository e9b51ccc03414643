using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Valtena.Engine.Tests;

public sealed class PlayerFilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena-files-").FullName;
    readonly PlayerFiles files;

    public PlayerFilesTests() => files = new PlayerFiles(Path.Combine(folder, "data"));

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_file_is_absent_then_good_and_damaged_when_it_cannot_be_used()
    {
        Assert.Equal(FileState.Absent, files.Read("/language", out _));
        Assert.True(files.Write("/language", "ja"u8));
        Assert.Equal(FileState.Good, files.Read("language", out var content, length: 2));
        Assert.Equal("ja", Encoding.UTF8.GetString(content));
        Assert.Equal(FileState.Damaged, files.Read("language", out content, length: 3));
        Assert.Empty(content);

        Directory.CreateDirectory(Path.Combine(files.Folder, "record"));
        Assert.Equal(FileState.Damaged, files.Read("record", out _));
        Assert.False(files.Write("record", "new"u8));

        Assert.True(files.Delete("language"));
        Assert.Equal(FileState.Absent, files.Read("language", out _));
        Assert.True(files.Delete("language"));
    }

    [Fact]
    public void Damaged_files_are_set_aside_and_all_kept()
    {
        var kept = new List<string>();
        foreach (var text in new[] { "first", "second", "third" })
        {
            files.Write("slots/1", Encoding.UTF8.GetBytes(text));
            kept.Add(files.SetAside("slots/1")!);
            Assert.Equal(FileState.Absent, files.Read("slots/1", out _));
        }
        Assert.All(kept, static name => Assert.StartsWith("slots/1.damaged-", name.Replace('\\', '/')));
        Assert.Equal(["first", "second", "third"], kept.Select(name =>
        {
            files.Read(name, out var content);
            return Encoding.UTF8.GetString(content);
        }));
        Assert.Null(files.SetAside("slots/1"));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/../outside")]
    [InlineData("//outside")]
    [InlineData("slots/../../outside")]
    [InlineData("slots\\..\\..\\outside")]
    [InlineData("")]
    public void Names_never_lead_out_of_the_folder(string name)
    {
        File.WriteAllText(Path.Combine(folder, "outside"), "mine");
        Assert.Equal(FileState.Absent, files.Read(name, out _));
        Assert.False(files.Write(name, "changed"u8));
        Assert.False(files.Delete(name));
        Assert.Null(files.SetAside(name));
        Assert.Equal("mine", File.ReadAllText(Path.Combine(folder, "outside")));
        Assert.Equal([Path.Combine(folder, "outside")], Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void A_home_that_nobody_can_write_to_still_has_a_place_for_the_files()
    {
        const string Home = "VALTENA_HOME", Data = "XDG_DATA_HOME";
        if (!OperatingSystem.IsLinux())
            return;
        var (home, data) = (Environment.GetEnvironmentVariable(Home), Environment.GetEnvironmentVariable(Data));
        var locked = Path.Combine(folder, "file", "data"); // not even root can make this folder
        File.WriteAllText(Path.Combine(folder, "file"), "");
        try
        {
            Environment.SetEnvironmentVariable(Home, null);
            Environment.SetEnvironmentVariable(Data, locked);
            Assert.Equal(Path.Combine(locked, "Valtena"), PlayerFiles.DefaultFolder());
        }
        finally
        {
            Environment.SetEnvironmentVariable(Home, home);
            Environment.SetEnvironmentVariable(Data, data);
        }
    }

    [Fact]
    public void A_folder_has_one_run_at_a_time()
    {
        using var folderLock = new FolderLock(files.Folder);
        Assert.Equal((true, true, false), (IsTakenElsewhere(files.Folder), IsTakenElsewhere(files.Folder + Path.DirectorySeparatorChar), IsTakenElsewhere(folder)));
        folderLock.Dispose(); // as soon as all is written, and once more at the end
        Assert.False(IsTakenElsewhere(files.Folder));
    }

    static bool IsTakenElsewhere(string folder)
    {
        var isTaken = false;
        var run = new Thread(() =>
        {
            using var folderLock = new FolderLock(folder);
            isTaken = folderLock.IsTaken;
        });
        run.Start();
        run.Join();
        return isTaken;
    }

    [Fact]
    public async Task A_writer_that_is_ended_at_any_moment_leaves_one_whole_content()
    {
        // Each lane has a folder, and a writer after the other that is ended within its first few writes.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(static lane => Task.Run(() => EndWritersAgainAndAgain(lane))));
    }

    [Fact]
    public async Task Files_that_belong_together_are_all_old_or_all_new()
        => await Task.WhenAll(Enumerable.Range(0, 8).Select(static lane => Task.Run(() => EndPaymentsAgainAndAgain(lane))));

    static void EndPaymentsAgainAndAgain(int lane)
    {
        const int Writers = 32;
        var place = Directory.CreateTempSubdirectory("valtena-payment-").FullName;
        try
        {
            var random = new Random(lane);
            for (var i = 0; i < Writers; i++)
            {
                using (var writer = StartWriter(place, "game+stones+tickets", "a70000", "b70000"))
                {
                    Thread.Sleep(random.Next(20));
                    writer.Kill();
                    writer.WaitForExit();
                }
                var files = new PlayerFiles(place); // the next start
                var found = new[] { "game", "stones", "tickets" }.Select(name => (files.Read(name, out var content), content.FirstOrDefault(), content.Length));
                Assert.Single(found.Distinct());
            }
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    [Fact]
    public void Noted_files_are_read_at_once_and_written_with_the_next_or_at_the_end_of_the_frame()
    {
        files.WriteSoon("stones", "90"u8);
        Assert.Equal((FileState.Good, "90"), Read(files));
        Assert.Equal(FileState.Damaged, files.Read("stones", out _, length: 3));
        Assert.Equal(FileState.Absent, Read(new PlayerFiles(files.Folder)).State);
        Assert.True(files.Write("game", "goods"u8));
        Assert.Equal((FileState.Good, "90"), Read(new PlayerFiles(files.Folder)));
        files.WriteSoon("stones", "80"u8);
        Assert.True(files.WriteWaiting());
        Assert.Equal((FileState.Good, "80"), Read(new PlayerFiles(files.Folder)));
        Assert.Equal(2, Directory.GetFiles(files.Folder).Length);

        static (FileState State, string Text) Read(PlayerFiles files) => (files.Read("stones", out var content), Encoding.UTF8.GetString(content));
    }

    [Fact]
    public void One_file_that_cannot_be_written_does_not_keep_the_others_back()
    {
        Directory.CreateDirectory(Path.Combine(files.Folder, "stuck"));
        files.WriteSoon("stuck", "new"u8);
        Assert.True(files.Write("game", "1"u8));
        Assert.True(files.Write("game", "2"u8));
        var later = new PlayerFiles(files.Folder);
        Assert.Equal(FileState.Good, later.Read("game", out var game));
        Assert.Equal(FileState.Good, later.Read("stuck", out var stuck));
        Assert.Equal(("2", "new"), (Encoding.UTF8.GetString(game), Encoding.UTF8.GetString(stuck)));
    }

    /// <summary>Files that a run had no time to copy out, damaged since. Nothing whole is overwritten with them.</summary>
    [Theory]
    [InlineData("zeros")]
    [InlineData("cut")]
    [InlineData("one bit")]
    [InlineData("empty")]
    [InlineData("\u0005stuck\u00FB\u00FF\u00FF\u00FF")] // written by somebody else: a name, and a length below 0
    [InlineData("\u0004game\u0004\u0000\u0000\u0000new")] // more bytes than there are
    [InlineData("\u000A../outside\u0000\u0000\u0000\u0000")]
    [InlineData("\u0005game\u0000\u0000\u0000\u0000\u0000")]
    public void What_was_left_unfinished_and_makes_no_sense_is_set_aside(string damage)
    {
        const string Unfinished = "unfinished";
        Directory.CreateDirectory(Path.Combine(files.Folder, "stuck"));
        files.WriteSoon("stuck", "new"u8);
        Assert.True(files.Write("game", "good"u8));
        var place = Path.Combine(files.Folder, Unfinished);
        var left = File.ReadAllBytes(place);
        if (damage == "one bit")
            left[^40] ^= 1;
        File.WriteAllBytes(place, damage switch { "zeros" => new byte[left.Length], "cut" => left[..^1], "empty" => [], "one bit" => left, _ => [.. Encoding.Latin1.GetBytes(damage), .. SHA256.HashData(Encoding.Latin1.GetBytes(damage))] });

        var later = new PlayerFiles(files.Folder);
        Assert.Equal(FileState.Good, later.Read("game", out var game));
        Assert.Equal("good", Encoding.UTF8.GetString(game));
        Assert.True(later.WriteWaiting() && later.Write("game", "next"u8));
        Assert.StartsWith(Unfinished + ".damaged-", Assert.Single(later.Kept));
        Assert.False(File.Exists(place));
    }

    [Fact]
    public void What_cannot_be_written_is_not_tried_again_in_every_frame()
    {
        Directory.CreateDirectory(Path.Combine(files.Folder, "stuck"));
        files.WriteSoon("stuck", "new"u8);
        files.WriteSoon("other", "new"u8);
        Assert.True(files.WriteWaiting());
        var before = Directory.GetLastWriteTimeUtc(files.Folder);
        files.WriteWaiting();
        Assert.Equal(before, Directory.GetLastWriteTimeUtc(files.Folder));
    }

    static Process StartWriter(string place, string names, string one, string other)
    {
        var writer = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Valtena.FileWriter.dll"), place, names, one, other },
            RedirectStandardOutput = true,
        })!;
        Assert.Equal("ready", writer.StandardOutput.ReadLine());
        return writer;
    }

    static void EndWritersAgainAndAgain(int lane)
    {
        const int Writers = 32;
        var place = Directory.CreateTempSubdirectory("valtena-writer-").FullName;
        try
        {
            var files = new PlayerFiles(place);
            Assert.True(files.Write("record", Content('a', 70_000)));
            var random = new Random(lane);
            for (var i = 0; i < Writers; i++)
            {
                using var writer = StartWriter(place, "record", "a70000", "b190000");
                var end = Stopwatch.GetTimestamp() + random.Next((int)(Stopwatch.Frequency / 50));
                while (Stopwatch.GetTimestamp() < end)
                    CheckWhole(files);
                writer.Kill();
                writer.WaitForExit();
                CheckWhole(files);
            }
            Assert.True(files.Write("record", Content('c', 10)));
            Assert.Equal([Path.Combine(place, "record")], Directory.GetFiles(place));
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    static void CheckWhole(PlayerFiles files)
    {
        Assert.Equal(FileState.Good, files.Read("record", out var content));
        Assert.True(content.AsSpan().SequenceEqual(content[0] == 'a' ? Content('a', 70_000) : Content('b', 190_000)), "A mixture of two contents");
    }

    static byte[] Content(char letter, int length)
    {
        var content = new byte[length];
        Array.Fill(content, (byte)letter);
        return content;
    }
}
