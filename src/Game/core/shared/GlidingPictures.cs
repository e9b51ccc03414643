/// <summary>Pictures that glide are known by name. There is room for sixteen; a further one does not appear.</summary>
public partial class gameSystem
{
    /// <summary>Where the picture of that name is; without one the first free place (mode 0) or -1.</summary>
    public int getIdxImgCtrl(string name, int mode)
    {
        var free = -1;
        for (var place = imgCtrl.Length - 1; place >= 0; place--)
        {
            if (imgCtrl[place] is not { } picture)
                continue;
            if (!picture.act)
                free = place;
            else if (picture.name == name)
                return place;
        }
        return mode == 0 ? free : -1;
    }

    public ImgCtrl? getClassImgCtrl(string name) => getIdxImgCtrl(name, 1) is >= 0 and var place ? imgCtrl[place] : null;

    /// <summary>Sends a picture to new values within some seconds, 0 for at once.</summary>
    public void reqImgCtrl(string name, Pos2Int pos, Pos2Int? sca, int alp, int rgb, float time, string easeType)
    {
        if (getIdxImgCtrl(name, 0) is >= 0 and var place)
            imgCtrl[place]!.Req(name, pos, sca, alp, rgb, time, easeType);
    }

    public void offImgCtrl(string name)
    {
        if (getIdxImgCtrl(name, 1) is not (>= 0 and var place))
            return;
        imgCtrl[place]!.Exit();
        imgCtrl[place] = new ImgCtrl();
    }

    /// <summary>Takes over how far a picture has glided.</summary>
    public void calcImgCtrl(int idx)
    {
        if (imgCtrl[idx] is { act: true } picture)
            picture.MoveCalc();
    }

    public void calcImgCtrl(string name)
    {
        if (getIdxImgCtrl(name, 1) is >= 0 and var place)
            calcImgCtrl(place);
    }

    /// <summary>Once a frame: moves all of them on.</summary>
    public void execImgCtrl()
    {
        for (var i = 0; i < imgCtrl.Length; i++)
            calcImgCtrl(i);
    }

    /// <summary>A rectangle in the picture's place, size and colour.</summary>
    public void drawFillRect(ImgCtrl ctrl) => fillRectRGB(ctrl.pos.x, ctrl.pos.y, ctrl.sca.x, ctrl.sca.y, ctrl.GetRGBA(), 0, 0);
}
