/// <summary>The pictures of a map, and what its parts do to those who walk there.</summary>
public partial class gameSystem
{
    public void gctrl_map_png_set(GameLib app, int map_no, int pla_no) { } // later: loads them
    public void map_chr_img_set(GameLib app, int map_num) { } // later: loads the people of a map
    public void map_chr_img_free(GameLib app) { } // later: frees them
    public void map_img_free(GameLib app) { } // later: lets go of the map's pictures during a pause
    public bool map_img_set(GameLib app) => true; // later: loads the part number map_img_set_cnt of them again; true when it is there
    public void FieldImageSet(GameLib app, int resetMode) { } // later: again after a battle. 1: for the title, without those of the map; 2: only when they were freed
    public void app_image_delate(GameLib app) { } // later: frees the captions of soft keys
}
