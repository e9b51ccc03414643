using Valtena.Engine;

/// <summary>A map is loaded a part in each frame.</summary>
public partial class gameSystem
{
    /// <summary>Loads a map, a part in each frame; load_pha is 0 at its end. Without a map there are no characters (eveChrCnt is 0).</summary>
    public IEnumerator<Wait> map_res_read() // later: reads map, pictures and events
    {
        load_pha = 0;
        yield break;
    }
}
