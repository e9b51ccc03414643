using Valtena.Engine;

file static class Arc
{
    public const int Step = 18, PieSlices = 20;
}

/// <summary>Lines, outlines, arcs and pies.</summary>
public partial class gameSystem
{
    /// <summary>A line of a thickness. It is clipped before it is turned into its direction.</summary>
    public void drawLine(float x0, float y0, float x1, float y1, Color col, float h, int flg)
    {
        float dx = x1 - x0, dy = y1 - y0;
        float x = x0 - 0.5f, y = y0 - h / 2, w = MathF.Sqrt(dx * dx + dy * dy) + 1.4f;
        if (!ClipRectangle(ref x, ref y, ref w, ref h))
            return;
        var corners = AddPlain(flg);
        SetRectangle(corners, x, y, w, h);
        SetColors(corners, col, col, col, col);
        if (dy != 0 || dx < 0)
            roll_vert(corners, MathF.Atan2(-dy, dx) * 180 / MathF.PI, x + 0.5f, y + h / 2);
    }

    public void drawLine(float x0, float y0, float x1, float y1, Color col) => drawLine(x0, y0, x1, y1, col, 1, 0);

    /// <summary>In the current colour, as all that name none.</summary>
    public void drawLine(float x0, float y0, float x1, float y1) => drawLine(x0, y0, x1, y1, req_col2);

    public void _drawLine(float sx, float sy, float ex, float ey) => drawLine(sx, sy, ex, ey);

    public void drawLineWidth(int x, int y, int w) => drawLine(x, y, x + w - 1, y);

    public void drawLineHeight(int x, int y, int h) => drawLine(x, y, x, y + h - 1);

    /// <summary>Makes 0xRRGGBB the current colour.</summary>
    public void drawLinePoly(int x, int y, int x2, int y2, int z, int color, int flg)
    {
        setColor(color);
        drawLine(x, y, x2, y2);
    }

    public void drawTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Color col)
    {
        flg = flg == Glb.Def.SPR_BLEND_ADD ? DrawRequest.Additive : flg;
        drawLine(x0, y0, x1, y1, col, 1, flg);
        drawLine(x1, y1, x2, y2, col, 1, flg);
        drawLine(x0, y0, x2, y2, col, 1, flg);
    }

    public void _drawRect(int x, int y, int sx, int sy) => drawRect(x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, sx, sy, req_col2);

    public void drawRect(int x, int y, int w, int h) => drawRect(x, y, w, h, req_col2);

    /// <summary>In the remembered colour, opaque and moved by the shared offset.</summary>
    public void drawRect(float x, float y, float w, float h)
        => drawRect(x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, w, h, Color.FromRgb(shared_data.now_col));

    public void drawRect(float x, float y, float w, float h, Color col)
    {
        drawLine(x, y, x + w, y, col);
        drawLine(x, y + h, x + w, y + h, col);
        drawLine(x, y, x, y + h, col);
        drawLine(x + w, y, x + w, y + h, col);
    }

    /// <summary>65536 × the sine of whole degrees from -360 to 719.</summary>
    public static int sin_get(int ang)
    {
        if (ang < 0)
            ang += 360;
        else if (ang >= 360)
            ang -= 360;
        var sign = 1;
        if (ang > 180)
            (ang, sign) = (ang - 180, -1);
        return ang is < 0 or > 180 ? sign : sign * GDATA.GDAT.sin90_tbl[ang <= 90 ? ang : 180 - ang];
    }

    public static int cos_get(int ang) => sin_get(ang <= 90 ? 90 - ang : 450 - ang);

    public static float toRadians(float f) => f * MathF.PI / 180;

    static int PointOnArc(int centre, int radius, int sine) => centre + (int)((long)radius * sine / 65536);

    /// <summary>An arc clockwise from the right in steps of 18 degrees; the last one may go past the end.</summary>
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg)
    {
        var shade = Color.FromRgb(color);
        for (var angle = fast_angle; angle <= angle_max; angle += Arc.Step)
        {
            var end = angle + Arc.Step;
            drawLine(
                PointOnArc(cen_x, rx, cos_get(angle)), PointOnArc(cen_y, ry, sin_get(angle)),
                PointOnArc(cen_x, rx, cos_get(end)), PointOnArc(cen_y, ry, sin_get(end)), shade);
        }
    }

    /// <summary>A pie clockwise from the top, shading from one colour to another.</summary>
    public void fillCirclePoly2(int rx, int ry, int cen_x, int cen_y, int z, int col, int col2, int fast_angle, int angle_max, int flg)
    {
        if (angle_max <= fast_angle)
            return;
        int red = (col2 >> 16 & 255) - (col >> 16 & 255), green = (col2 >> 8 & 255) - (col >> 8 & 255), blue = (col2 & 255) - (col & 255);
        float first = fast_angle - 90, last = angle_max - 90, step = (last - first) / Arc.PieSlices;
        for (var slice = 0; slice < Arc.PieSlices; slice++)
        {
            int angle = (int)(first + slice * step), end = (int)(first + (slice + 1) * step);
            var shade = col + blue * slice / Arc.PieSlices + green * slice / Arc.PieSlices * 256 + red * slice / Arc.PieSlices * 65536;
            fillTrianglePoly(
                PointOnArc(cen_x, rx, cos_get(angle)), PointOnArc(cen_y, ry, sin_get(angle)),
                PointOnArc(cen_x, rx, cos_get(end)), PointOnArc(cen_y, ry, sin_get(end)), cen_x, cen_y, z, shade, flg);
        }
    }
}
