/// <summary>The line at the foot of the title.</summary>
public static class CopyRight
{
    public const string maruc = "©";

    /// <summary>Begins with room for the sign, which is drawn at twice the size.</summary>
    public const string Copyright = "　  2026 ヴァルテナ";
}
