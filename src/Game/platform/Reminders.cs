/// <summary>Calls players back who have not played for days, where the platform can do that. No screen asks for it.</summary>
public static class Reminders
{
    const string Title = "ヴァルテナ", Text = "冒険が君を待っている！";

    /// <summary>3, 7 and 31 days, in seconds.</summary>
    static readonly long[] delays = [259200, 604800, 2678400];

    /// <summary>The player lets the publisher write to all who play this edition; and the topic under which that happens.</summary>
    public static bool analytics_init;
    public static string topic_code = "";

    /// <summary>False where the platform delivers none.</summary>
    public static bool almOn() => Array.TrueForAll(delays, static seconds => Binding.Platform.Remind(Title, Text, seconds));

    public static void almOff() => Binding.Platform.ForgetReminders();

    public static void topicOn()
    {
        if (analytics_init)
            topic_code = TopicOf(Binding.get_package_name());
    }

    internal static string TopicOf(string package) => package.Replace("tolva.quillon.", "").Replace("premium", "").Replace('.', '-');
}
