using Valtena.Game.Data;

namespace ITEMSTR;

/// <summary>Names and descriptions of the skills, and what the party's dolls are best at.</summary>
public static partial class ISTR
{
    /// <summary>[skill]: name of a skill of the party and its dolls. The enemies' skills go on at 187.</summary>
    public static readonly string[] skill_name_tbl = Table.List<string>(Each.SkillOfParty);

    /// <summary>[skill][line]: what it does.</summary>
    public static readonly string[][] skill_setumei_tbl = Table.Rows<string>(Each.SkillWithText, 1, 3);

    /// <summary>[skill][line]: a few words about it.</summary>
    public static readonly string[][] skill_flavor_tbl = Table.Rows<string>(Each.SkillWithText, 2, 3);

    /// <summary>[skill - 187]: name of an enemy's skill.</summary>
    public static readonly string[] enemy_skill_name_tbl = Table.List<string>(..);

    /// <summary>[member]: kind of skill that the member's doll is best at, and what comes of it.</summary>
    public static readonly string[][] doll_unique_tbl = Table.Rows<string>(Each.Member, 2);
}
