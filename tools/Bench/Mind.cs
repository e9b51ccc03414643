using GDATA;
using MENUSTR;

namespace Valtena.Bench;

sealed class Mind : IMeasure
{
    public static string About => "Mind 81: what a row of btl_emy_thk_tbl does, with the skills of each enemy that thinks so";

    public void Run()
    {
        using var hall = new BattleHall();
        foreach (var mind in Asked.Numbers.Where(static mind => mind < GDAT.btl_emy_thk_tbl.Length))
        {
            var users = Enumerable.Range(0, GDAT.set1_023.Length).Where(enemy => GDAT.set1_023[enemy][Group.Thinking] == mind).ToLookup(static enemy => GDAT.set1_023[enemy][Group.SkillSet]);
            if (users.Count == 0)
                Group.Print($"mind {mind}, of nobody", Minds.Tell(mind, null));
            foreach (var some in users)
                Group.Print($"mind {mind} of {string.Join(", ", some.Select(static enemy => $"{enemy} {MSTR.monster_name_tbl[enemy]}"))}", Minds.Tell(mind, Group.SkillsOf(some.First())));
        }
    }
}
