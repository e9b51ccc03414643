using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>
/// The bar with what the party owns, how long it has been on the way, and how long a bonus still lasts. A template may leave
/// out the stones and the bonus.
/// </summary>
public sealed class UiGoldTime
{
    const string PATH_GOLD_NUM_TEXT = "GOLD/number_TEXT1", PATH_GUILD_NUM_TEXT = "COIN/number_TEXT1", PATH_KAKIN_NUM_TEXT = "KAKIN/number_TEXT1",
        PATH_TICKET_NUM_TEXT = "TICKET/number_TEXT1", PATH_TIME_NUM_TEXT = "TIME/number_TEXT1", PATH_DROP_OBJ = "re_time",
        PATH_DROP_NUMBER = "re_time/time/number_TEXT1";

    const int Stones = 6, FirstStonePattern = 258;

    readonly UiStringNumber m_NumGold, m_NumGuild, m_NumKakin, m_NumTicket, m_NumTime;
    readonly UiStringNumber?[] m_NumStone = new UiStringNumber?[Stones];
    SceneObject? m_DropTime;
    UiStringNumber? m_NumberDropTime;

    public UiGoldTime(UiMapper Mapper)
    {
        m_NumGold = new UiStringNumber(Mapper, PATH_GOLD_NUM_TEXT);
        m_NumGuild = new UiStringNumber(Mapper, PATH_GUILD_NUM_TEXT);
        m_NumKakin = new UiStringNumber(Mapper, PATH_KAKIN_NUM_TEXT);
        m_NumTicket = new UiStringNumber(Mapper, PATH_TICKET_NUM_TEXT);
        m_NumTime = new UiStringNumber(Mapper, PATH_TIME_NUM_TEXT);
        UiPattern.LoadTexture(UiPattern.Icons); // also for the screen, which cuts its own icons from it
        for (var i = 0; i < Stones; i++)
            BindStone(Mapper, i);
        MakeDropTime(Mapper);
    }

    void BindStone(UiMapper mapper, int stone)
    {
        if (mapper.TryFind<UiText>($"STONE_{stone + 1}/number_TEXT1") is not { } text)
            return;
        m_NumStone[stone] = new UiStringNumber(text);
        if (mapper.TryFind<UiImage>($"STONE_{stone + 1}/icons") is { } icon)
            UiPattern.Show(icon, UiPattern.GetSprite(UiPattern.Icons, FirstStonePattern + stone));
    }

    /// <summary>Finds the time of the bonus, which is hidden at first.</summary>
    public void MakeDropTime(UiMapper Mapper)
    {
        m_DropTime = Mapper.TryFind(PATH_DROP_OBJ);
        if (m_DropTime != null)
            m_DropTime.Active = false;
        m_NumberDropTime = Mapper.TryFind<UiText>(PATH_DROP_NUMBER) is { } text ? new UiStringNumber(text) : null;
    }

    public void SetGold(int gold) => m_NumGold.SetNumber(gold);

    /// <summary>Coins of the guild.</summary>
    public void SetGuild(int point) => m_NumGuild.SetNumber(point);

    /// <summary>Premium stones.</summary>
    public void SetKakin(int point) => m_NumKakin.SetNumber(point);

    public void SetTicket(int point) => m_NumTicket.SetNumber(point);

    public void SetTime(int hour, int minute, int second) => m_NumTime.SetTime(hour, minute, second);

    public void SetTime(TimeSpan time) => m_NumTime.SetTime(time);

    public void SetStone1(int stone1) => m_NumStone[0]?.SetNumber(stone1);

    public void SetStone2(int stone2) => m_NumStone[1]?.SetNumber(stone2);

    public void SetStone3(int stone3) => m_NumStone[2]?.SetNumber(stone3);

    public void SetStone4(int stone4) => m_NumStone[3]?.SetNumber(stone4);

    public void SetStone5(int stone5) => m_NumStone[4]?.SetNumber(stone5);

    public void SetStone6(int stone6) => m_NumStone[5]?.SetNumber(stone6);

    public void SetDropTime(TimeSpan time) => m_NumberDropTime?.SetTime(time);

    public void SetDropItemActive(bool active)
    {
        if (m_DropTime != null)
            m_DropTime.Active = active;
    }
}
