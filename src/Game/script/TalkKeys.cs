/// <summary>
/// Keys of what somebody says: the first number says which of his talks it is, the last three who he is. Nine talks lie below the keys
/// of scenes, all others above those of choices.
/// </summary>
public static class TalkKey
{
    /// <summary>As many talks can one person have.</summary>
    public const int Most = 40;

    const int PerTalk = 1000, Below = 9, FirstAbove = 100;

    /// <summary>Keys of the scenes.</summary>
    public const int FirstScene = 10000;

    const int LastScene = FirstScene + 89999;

    /// <summary>How tables name a talk, counted from 1.</summary>
    public static int Parameter(int talk) => talk <= Below ? talk : FirstAbove + talk - Below - 1;

    public static int Of(int talk, int who) => Parameter(talk) * PerTalk + who;

    public static bool IsTalk(int key) => key >= PerTalk && !IsScene(key);

    public static bool IsScene(int key) => key is >= FirstScene and <= LastScene;

    public static int ParameterOf(int key) => key / PerTalk;

    public static int Who(int key) => key % PerTalk;
}
