using RoREZ.Parts;
using Valtena.Engine;

namespace RoREZ.Elements;

/// <summary>What only a battle shows: conditions, and its result the ranks.</summary>
public sealed partial class UiCockpit
{
    const string ConditionTemplate = "condition_list/data";

    const int Places = 4, FramesOfPage = 180;

    readonly List<ConditionGroup> m_ConditionGroup = new(Places);

    /// <summary>What the member has now, with the steps of changed values.</summary>
    readonly List<(ConditionType Type, int Turn)> conditions = [];

    UiZokuRankData[] m_RankData = [];

    SceneObject? shield;

    /// <summary>The member guards.</summary>
    public void ShowGuard(bool isGuarding) => SetActive(shield, isGuarding);

    void ConditionInit()
    {
        shield = Mapper.TryFind("shield");
        if (Mapper.TryFind(ConditionTemplate) != null)
            m_ConditionGroup.AddRange(UiLayoutUtility.Make<ConditionGroup>(Mapper, ConditionTemplate, Places, remake: true));
    }

    /// <summary>Pictures of the conditions, and of values that are changed by one step and by two.</summary>
    public void SetConditionSprite(Sprite?[] con, Sprite?[] para, Sprite?[] para2)
    {
        foreach (var place in m_ConditionGroup)
            place.SetSprite(con, para, para2);
    }

    /// <summary>Once a frame: shows four at a time, by turns.</summary>
    /// <param name="condition">A bit for each condition.</param>
    /// <param name="parameter">A bit for each value that is raised, then one for each that is lowered.</param>
    /// <param name="parameter_turn">By how many steps each value is changed.</param>
    public void ConditionUpdate(int timer, int condition, int parameter, int[] parameter_turn)
    {
        conditions.Clear();
        for (var value = ConditionType.ATK_UP; value <= ConditionType.MVIT_UP; value++)
        {
            var lowered = value + (int)ConditionType.ATK_DOWN;
            if ((parameter & (1 << (int)lowered)) != 0)
                conditions.Add((lowered, parameter_turn[(int)value]));
            else if ((parameter & (1 << (int)value)) != 0)
                conditions.Add((value, parameter_turn[(int)value]));
        }
        for (var bit = 0; condition >> bit > 0; bit++)
            if ((condition & (1 << bit)) != 0)
                conditions.Add((ConditionType.TAISEI_POISON + bit, 0));

        var pages = Math.Max((conditions.Count + Places - 1) / Places, 1);
        var first = timer / FramesOfPage % pages * Places;
        for (var i = 0; i < m_ConditionGroup.Count; i++)
        {
            var (type, turn) = first + i < conditions.Count ? conditions[first + i] : (ConditionType.NONE, 0);
            m_ConditionGroup[i].SetCondition(type, turn);
        }
    }

    void BindRanks(string page)
    {
        if (Mapper.TryFind(page + "/parameter1") != null)
            m_RankData = [.. Enumerable.Range(1, 4).Select(element => new UiZokuRankData(GetMapper($"{page}/parameter{element}")))];
    }

    /// <summary>The ranks take the place of the gauges: whoever has not fought has none to show.</summary>
    public void ShowRanksOnly()
    {
        BindRanks("rank");
        StatusDrawModeChage(3);
    }

    public void SetResultZokuRankNum(Info.Char.CharInfo chrInfo)
    {
        for (var i = 0; i < m_RankData.Length; i++)
        {
            m_RankData[i].SetRank(chrInfo.Zoku_value[i]);
            m_RankData[i].SetNext(chrInfo.Zoku_next[i]);
        }
    }
}
