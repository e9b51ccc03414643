using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Portraits beside messages: who stands where.</summary>
public sealed class PortraitTests : IDisposable
{
    const int Left = 1, Right = 2, Reina = 2;

    readonly MessageStage stage = new();

    public PortraitTests() => Core.initBustupPosition(1);

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Two_who_talk_stand_across_and_come_back_to_their_places()
    {
        Core.req_name_bust_up(App, 1, Reina, 100, 1, 0, 0, 0, 0);
        Core.req_name_bust_up(App, 0, 1, 100, 1, 0, 0, 0, 0);
        Assert.Equal((1, 1, 0), (Core.set_name_bust_up(App, 1, 3, -1), Core.set_name_bust_up(App, 0, -1, -1), Core.set_name_bust_up(App, 5, -1, -1)));
        Assert.Equal((Reina, 1, 3), (App.bupImg[Right], App.bupImg[Left], App.face_type[Right]));
        Core.bup_clr(App, Right, 0);
        Assert.Equal((0, 1), (Core.chk_name_bust_up(App, 1, -1), Core.chk_name_bust_up(App, 0, Left)));
        Core.set_name_bust_up(App, 1, -1, -1);
        Assert.Equal(Reina, App.bupImg[Right]);
    }

    [Fact]
    public void Who_shared_his_side_comes_back_to_it_after_a_pause()
    {
        for (var speaker = 1; speaker <= 3; speaker++)
            Core.bup_set(App, speaker, Core.getBustupPosition(App, speaker, true), -1, 0);
        Core.bup_set(App, 0, 3, -1, 0);
        Assert.Equal((Left, Right), (Core.getBustupPosition(App, 2, true), Core.getBustupPosition(App, 1, true)));
    }

    [Fact]
    public void The_first_who_speaks_after_the_start_is_seen()
    {
        stage.Say("%l2020100%%N001%あ\\E|");
        stage.Step(30);
        Assert.Equal(Reina, App.bupImg[Right]);
    }

    [Fact]
    public void Another_face_needs_no_other_picture()
    {
        Core.bup_set(App, Reina, Right, -1, 0);
        var picture = Core.tex_tbl[ImageSlot.Portraits + Right];
        App.face_type[Right] = 4;
        Core.bup_set(App, Reina, Right, -1, 0);
        Assert.Same(picture, Core.tex_tbl[ImageSlot.Portraits + Right]);
        Assert.Equal(4, Core.m_TypeBustupBase[Right].face);
    }

    [Fact]
    public void Everybody_with_a_portrait_has_a_face_for_each_mood()
    {
        const int Width = 2, FirstFace = 2, Faces = 8, FirstMouth = 23, OfStory = 12, WithoutMouths = 11;
        string[] ofPlaces = [.. Directory.GetFiles(ResourceStore.FindFolder()!, "face_*_ptn.bytes").Select(static file => Path.GetFileName(file)["face_".Length..^"_ptn.bytes".Length])];
        Assert.Contains("innkeeper", ofPlaces);
        for (var portrait = 1; portrait <= OfStory; portrait++)
            HasFaces(portrait, portrait.ToString());
        foreach (var name in ofPlaces)
        {
            Core.SetPlaceFaces([name]);
            HasFaces(PortraitNumbers.FirstTownsperson, name);
        }
        Core.bup_set(App, PortraitNumbers.FirstTownsperson + 1, Right, -1, 0);
        Assert.Equal(0, App.bupImg[Right]);

        void HasFaces(int portrait, string name)
        {
            Core.bup_set(App, portrait, Right, -1, 0);
            Assert.True(App.bup_active_pos == Right && Core.tex_tbl[ImageSlot.Portraits + Right] != null, $"{name} is not seen");
            var sheet = Core.GetBupPtn(portrait - 1)!;
            for (var mood = 0; mood < Faces; mood++)
                Assert.True(
                    sheet[4 * (FirstFace + mood) + Width] > 1 && (portrait is WithoutMouths or WithoutMouths + 1 || sheet[4 * (FirstMouth + mood) + Width] > 1),
                    $"{name} has no face {mood + 1}");
            Core.bup_clr(App, Right, 0);
        }
    }

    [Fact]
    public void Portraits_stay_asked_for_until_the_last_one_goes()
    {
        foreach (var place in new[] { 0, Left, Right })
            Core.bup_set(App, place + 1, place, -1, 0);
        Core.bup_set(App, 0, Left, -1, 0);
        Assert.NotEqual(0, App.cptDrw & Cpt.Portraits);
        Core.bup_set(App, 0, 3, -1, 0);
        Assert.Equal(0, App.cptDrw & Cpt.Portraits);
        Core.bup_set(App, 99, Left, -1, 0);
        Assert.Equal((Left, "0,0,0"), (Core.defBustupPosion, string.Join(',', App.bupImg)));
    }
}
