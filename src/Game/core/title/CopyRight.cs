/// <summary>The line at the foot of the title.</summary>
public static class CopyRight
{
    public const string Copyright = "© 2026 ヴァルテナ";
}
