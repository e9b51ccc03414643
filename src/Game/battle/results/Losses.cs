/// <summary>What enemies have taken for good. HP come back after a fight; this does not, so the fight tells of it at once, and the result once more.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Lines for the result of this battle, each once.</summary>
        internal readonly List<string> losses = [];
    }

    /// <summary>In the second line, and at triple speed as long as at any other.</summary>
    void TellLoss(GameLib app, string words, string inResult)
    {
        const int Readable = 70;
        BtlMessageReq2(app, words, Readable * Math.Max((int)ply_speed, 1));
        if (app.btl_msg_log_time > 0)
            app.btl_msg_log_time = Math.Max(app.btl_msg_log_time, app.btl_msg_log_time2); // it says who did it
        if (!app.losses.Contains(inResult))
            app.losses.Add(inResult);
    }
}
