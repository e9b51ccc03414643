/// <summary>Clouds, petals and snow that drift over a map.</summary>
public partial class gameSystem
{
    public void map_top_obj_init(GameLib app) { } // later: nothing drifts
    public void map_top_obj_chk(GameLib app) { } // later: whether something drifts over this map
    public void map_top_obj_draw(GameLib app) { } // later: draws them
    public void map_top_obj_draw2(GameLib app) { } // later: darkens the map for a while
    public void top_half_draw(GameLib app) { } // later: tints areas of the map
    public void map_top_obj_ofs_add(GameLib app, int ofx, int ofy) { } // later: the view has jumped

    /// <summary>Glow, edges and light of the map that the party is on.</summary>
    public void ImageEffectSet(GameLib app)
    {
        MapBloomSet(app);
        MapVignetteSet(app);
        MapDLightOn(app);
    }
}
