using System.Numerics;
using GDATA;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// The strip of turns over the fragment "turn-strip": who stands further to the left acts sooner. Once a frame the battle's
/// screen calls <see cref="ResetObjEnabled"/>, <see cref="SetPostion"/> for each fighter, <see cref="SetObjEnabled"/> and
/// <see cref="Sort"/>.
/// </summary>
public sealed class UiActQueTbl : MappedObject
{
    // Fighters: the party, from 5 on also dolls, from 9 on enemies. Places: the party, two dolls, enemies.
    const int FirstDoll = 5, FirstEnemy = 9, Enemies = 9, FirstDollPlace = 6, DollPlaces = 2, FirstEnemyPlace = 8;

    const int NoPlace = -1;

    /// <summary>Room between the waiting strip and the edge of the screen.</summary>
    const int Gap = 10;

    readonly List<UiQueIcon> icons = [];
    readonly List<int> players = [], enemies = [];

    /// <summary>Places from left to right: who acts sooner comes first. The order of drawing is another one, since whoever is aimed at lies above.</summary>
    readonly List<int> row = [];

    readonly int[] shownDolls = [-1, -1];
    bool[] m_objEnabled = [], wasInRow = [];

    /// <summary>[place]: how far its face has made way for others.</summary>
    float[] aside = [];

    /// <summary>A bit for each place: who is marked, and who was aimed at in the last frame.</summary>
    int aimedAt, aimedBefore;

    int framesAimed;
    bool isLit;

    float m_SlideStart;
    UiRect m_QueTransform = null!;

    public UiActQueTbl() { }

    public UiActQueTbl(UiMapper mapper) : base(mapper) { }

    /// <summary>Where the strip waits before the battle begins, and its place.</summary>
    public float QueStartY { get; private set; }

    public float QueEndY { get; private set; }

    protected override void OtherInit()
    {
        UiPattern.LoadTexture(UiPattern.Battle);
        m_QueTransform = Root.Get<UiRect>()!;
        QueEndY = m_QueTransform.AnchoredPosition.Y;
        QueStartY = QueEndY + m_QueTransform.Height + Gap;
        MoveTo(QueStartY);
        for (var place = 0; place < FirstEnemyPlace + Enemies; place++)
            icons.Add(new UiQueIcon(Mapper.GetMapper(place < FirstEnemyPlace ? $"./{place + 1}" : $"./mon{place - FirstEnemyPlace + 1}")));
        (m_objEnabled, wasInRow, aside) = (new bool[icons.Count], new bool[icons.Count], new float[icons.Count]);
        m_SlideStart = icons[0].Rect.AnchoredPosition.X;
        SlideWidth = (int)(icons[1].Rect.AnchoredPosition.X - m_SlideStart);
    }

    /// <summary>From somebody who acts now to the last one: the template shows it by its first two places.</summary>
    public int SlideWidth { get; private set; }

    void MoveTo(float y) => m_QueTransform.AnchoredPosition = m_QueTransform.AnchoredPosition with { Y = y };

    /// <summary>Once a frame at the start: slides in within some seconds. Answers how far it moved, 0 when it is there.</summary>
    public float InitMove(float time)
    {
        var y = m_QueTransform.AnchoredPosition.Y;
        if (y <= QueEndY)
            return 0;
        var next = Math.Max(QueEndY, y - (QueStartY - QueEndY) / time * (float)Runtime.Current.Clock.FrameSeconds);
        MoveTo(next);
        return next - y;
    }

    /// <summary>Adds a member of the party, by character.</summary>
    public void SetPlayer(int chara)
    {
        if ((uint)chara < Hensu.PartySlots && players.Count < Hensu.PartySlots)
            players.Add(chara);
    }

    public void DeletePlayer(int chara) => players.Remove(chara);

    /// <summary>An enemy, or who has taken its place.</summary>
    public void SetEnemy(int index, gameSystem.EnemyMark mark)
    {
        if ((uint)index >= Enemies)
            return;
        icons[FirstEnemyPlace + index].Show(mark.Icon, mark.Zoku, mark.OwnPicture);
        if (index >= enemies.Count)
            enemies.Add(FirstEnemyPlace + index);
    }

    public void ResetObjEnabled()
    {
        Array.Clear(m_objEnabled);
        row.Clear();
    }

    /// <summary>Places a fighter who is still in the fight. Whoever acts last is placed first: of two at one place the later one acts sooner.</summary>
    /// <param name="value">From the start of the strip; negative for somebody who is down.</param>
    public void SetPostion(int index, float value)
    {
        if (value < 0 || PlaceOf(index) is not (>= 0 and var place))
            return;
        Move(place, m_SlideStart + value);
        m_objEnabled[place] = true;
        if (icons[place].HeavyBlow is { } heavyBlow)
            heavyBlow.Active = Bridge.AnnouncesBlow(index);
        if (icons[place].Shield is { } shield)
            shield.Active = Bridge.IsGuarding(index);
        var at = row.Count;
        while (at > 0 && X(row[at - 1]) >= X(place))
            at--;
        row.Insert(at, place);
    }

    float X(int place) => icons[place].Rect.AnchoredPosition.X;

    void Move(int place, float x) => icons[place].Rect.AnchoredPosition = icons[place].Rect.AnchoredPosition with { X = x };

    /// <summary>Shows exactly those who were placed.</summary>
    public void SetObjEnabled()
    {
        for (var place = 0; place < icons.Count; place++)
            icons[place].Root.Active = m_objEnabled[place];
    }

    /// <summary>The first lies lowest. The mark of whoever is aimed at blinks.</summary>
    public void Sort(List<int> queTbl)
    {
        var wanted = 0;
        foreach (var entry in queTbl)
            if ((entry & gameSystem.AimedInOrder) != 0 && PlaceOf(entry & ~gameSystem.AimedInOrder) is >= 0 and var place)
                wanted |= 1 << place;
        BlinkBelow(wanted);
        var order = 1; // above the strip itself
        foreach (var entry in queTbl)
            if (PlaceOf(entry & ~gameSystem.AimedInOrder) is >= 0 and var place)
            {
                icons[place].Cursor.Active = isLit && (aimedAt & (1 << place)) != 0;
                if (icons[place].Root.SiblingIndex != order)
                    icons[place].Root.SiblingIndex = order;
                order++;
            }
        FanOut();
        ShowPointed();
    }

    /// <summary>The marks are seen as soon as somebody is aimed at, and none goes out as soon as it is there: quick blows are over before.</summary>
    void BlinkBelow(int places)
    {
        const int Blinks = 48;
        framesAimed++;
        if (places != 0 ? places != aimedBefore : !isLit)
            (aimedAt, framesAimed) = (places, 0);
        aimedBefore = places;
        isLit = aimedAt != 0 && framesAimed % Blinks < Blinks / 2;
    }

    /// <summary>
    /// Those who act at nearly the same time stand side by side, each with a whole face as long as the strip has room for all. When one
    /// overtakes another, their faces glide past each other.
    /// </summary>
    void FanOut()
    {
        const float Face = 56, Soft = 0.25f;
        Span<float> own = stackalloc float[icons.Count];
        foreach (var place in row)
            own[place] = X(place);
        var seen = Math.Min(Face, SlideWidth / (float)Math.Max(row.Count - 1, 1));
        for (var i = 1; i < row.Count; i++)
            Move(row[i], Math.Max(X(row[i]), X(row[i - 1]) + seen));
        // Nobody is pushed beyond the strip's end
        var end = m_SlideStart + SlideWidth;
        for (var i = row.Count - 1; i >= 0 && X(row[i]) > end; i--, end -= seen)
            Move(row[i], end);
        for (var place = 0; place < icons.Count; place++)
        {
            var wanted = row.Contains(place) ? X(place) - own[place] : 0;
            aside[place] = wasInRow[place] ? aside[place] + (wanted - aside[place]) * Soft : wanted;
            wasInRow[place] = row.Contains(place);
            if (wasInRow[place])
                Move(place, own[place] + aside[place]);
        }
    }

    /// <summary>Marks whoever is to choose, after <see cref="Sort"/>.</summary>
    public void MarkActor(int fighter)
    {
        foreach (var icon in icons)
            icon.Cursor.Active = false; // somebody was aimed at a moment ago
        if (PlaceOf(fighter) is >= 0 and var place)
            icons[place].Cursor.Active = true;
    }

    /// <summary>Whoever is under the mouse, here or on the stage, has a larger face.</summary>
    void ShowPointed()
    {
        const float Larger = 1.2f;
        var pointed = PlaceOf(Bridge.PointedFighter);
        foreach (var place in row)
            icons[place].Rect.LocalScale = new Vector2(place == pointed ? Larger : 1);
    }

    /// <summary>The fighter whose face is at a place of the picture; -1 for none.</summary>
    public int FighterAt(Vector2 picture)
    {
        if (!Root.ActiveInTree)
            return NoPlace;
        foreach (var place in row)
            if (icons[place].Rect.OnPicture.Contains(picture))
                for (var fighter = 0; fighter < FirstEnemy + enemies.Count; fighter++)
                    if (PlaceOf(fighter) == place)
                        return fighter;
        return NoPlace;
    }

    int PlaceOf(int fighter)
    {
        if (fighter >= FirstEnemy)
            return fighter - FirstEnemy < enemies.Count ? enemies[fighter - FirstEnemy] : NoPlace;
        if (fighter >= FirstDoll && Bridge.Battle.GetHitogataIndex(fighter) is >= 0 and var doll)
            return PlaceOfDoll(fighter - FirstDoll, doll);
        return (uint)fighter < (uint)players.Count ? players[fighter] : NoPlace; // also for -1
    }

    /// <summary>Another doll may have taken the place since. There is room for two.</summary>
    int PlaceOfDoll(int index, int doll)
    {
        if (index >= DollPlaces)
            return NoPlace;
        if (shownDolls[index] != doll)
        {
            shownDolls[index] = doll;
            icons[FirstDollPlace + index].Show(gameSystem.PicturesOfCalled[doll], GDAT.hitogataStatusTbl[doll][0]);
        }
        return FirstDollPlace + index;
    }

    public void SetActive(bool active) => Root.Active = active;
}
