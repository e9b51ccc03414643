using System.Numerics;
using Valtena.Engine;

/// <summary>
/// What the core draws is written down as requests and becomes the mesh of a layer when that layer is flushed. The order of
/// the calls decides what hides what.
/// </summary>
public partial class gameSystem
{
    readonly RequestList requests = new();
    readonly RequestList[] layers = [.. Enumerable.Range(0, CameraLayers).Select(static _ => new RequestList())];

    /// <summary>Something covers all of the first layer, which then costs nothing.</summary>
    bool isMapCovered;

    /// <summary>3D objects put on the current layer.</summary>
    public int g3d_req_cnt;

    /// <summary>Requests written since the last flush.</summary>
    public int req_cnt => requests.Count;

    /// <summary>What a layer shows in this frame.</summary>
    public RequestList LayerRequests(int layer) => layers[layer];

    /// <summary>Begins a frame: nothing is drawn yet.</summary>
    public void req_init()
    {
        foreach (var layer in layers)
            layer.Clear();
        requests.Clear();
        Array.Clear(layerIsUsed);
        g3d_req_cnt = 0;
        cam_layer = 1;
        isMapCovered = false;
        if (gameLibWork.game_end_flg == QuitStep.Ends)
            gameLibWork.game_end_flg = 0;
    }

    /// <summary>
    /// Puts the requests on their layer and goes on to the next one if there were any, or in any case when forced. A layer
    /// that was flushed before in this frame keeps what it has.
    /// </summary>
    /// <param name="mode">Always 1: in the order of the calls.</param>
    /// <param name="add_layer">Layers to leave free.</param>
    public void req_flush(int mode, bool isForceFlush, int add_layer)
    {
        var isEmpty = requests.Count == 0;
        if (!isEmpty)
        {
            var layer = layers[openLayer];
            var first = layer.Count;
            layer.Append(requests);
            requests.Clear();
            CloseRuns(layer, first);
        }
        if (isEmpty && !isForceFlush && g3d_req_cnt == 0)
            return;
        g3d_req_cnt = 0;
        // A busy frame runs out of layers: the rest shares the last one.
        cam_layer = Math.Min(cam_layer + 1, Layer.Last);
        if (add_layer > 0 && cam_layer + add_layer <= Layer.Last)
            cam_layer += add_layer;
    }

    /// <summary>Ends a frame. Layers that nobody selected are switched off.</summary>
    public void req_end()
    {
        if (cam_layer <= Layer.Effects && req_efe_idx != 0 && RoREZ.Bridge.Instance.IsActive && closing != Closing.Asked)
            FlushInto(Layer.Effects);
        FlushInto(Layer.Last);
        end_cam_layer = Layer.Last;
        if (gcamtblComp[1] is { } lowest)
            lowest.LayerMask = isMapCovered ? 0 : 1u << 1;
        for (var layer = 2; layer <= Layer.Last; layer++)
            if (gcam_tbl[layer] is { } holder)
                holder.Active = layerIsUsed[layer];
    }

    void FlushInto(int layer)
    {
        cam_layer = layer;
        g2d_req_init(layer_zoom[layer], -1);
        req_flush(1, true, 0);
    }

    /// <summary>A further request; the caller fills its corners. Plain colours, a texture number or a letter.</summary>
    public Span<Vertex> AddRequest(scoped in DrawRequest request)
    {
        var corners = requests.Add(request);
        var additive = request.IsAdditive ? 1 : 0;
        foreach (ref var corner in corners)
            (corner.Uv, corner.Additive, corner.Spread, corner.Bounds) = (default, additive, 0, UvBounds.All);
        return corners;
    }

    /// <summary>Four corners, in units of the frame of 1136 × 640.</summary>
    public void set_vert(Span<Vertex> vert, float x0, float y0, float x1, float y1, float x2, float y2, float x3, float y3)
    {
        vert[0].Position = new Vector3(x0 + draw_ofx, y0 + draw_ofy, 0);
        vert[1].Position = new Vector3(x1 + draw_ofx, y1 + draw_ofy, 0);
        vert[2].Position = new Vector3(x2 + draw_ofx, y2 + draw_ofy, 0);
        vert[3].Position = new Vector3(x3 + draw_ofx, y3 + draw_ofy, 0);
    }

    void SetRectangle(Span<Vertex> vert, float x, float y, float w, float h) => set_vert(vert, x, y, x + w, y, x + w, y + h, x, y + h);

    /// <summary>Turns corners about a place, counter-clockwise in degrees.</summary>
    public void roll_vert(Span<Vertex> vert, float roll, float rcx, float rcy)
    {
        var (sin, cos) = Math.SinCos(roll * Math.PI / 180);
        double x = draw_ofx + rcx, y = draw_ofy + rcy;
        foreach (ref var corner in vert)
        {
            double dx = corner.Position.X - x, dy = corner.Position.Y - y;
            corner.Position.X = (float)(x + dx * cos + dy * sin);
            corner.Position.Y = (float)(y - dx * sin + dy * cos);
        }
    }

    /// <summary>Lays a cut of a texture over four corners. Neighbours in the sheet never bleed in.</summary>
    /// <param name="hanten">2 upside down, 3 turned by half, 4 and 5 by a quarter, 8 and 9 mirrored across a diagonal, 0 and 6 as it is, others mirrored.</param>
    public void set_uv(Span<Vertex> uv, int tno, float x, float y, float w, float h, int hanten)
    {
        var texture = tex_tbl[tno]!;
        float across = texture.Scale / texture.Width, down = texture.Scale / texture.Height;
        var isTurned = hanten is 4 or 5 or 8 or 9;
        var cut = isTurned ? new Rect(x, y, h, w) : new Rect(x, y, w, h);
        float left = cut.X * across, right = cut.Right * across, top = cut.Y * down, bottom = cut.Bottom * down;
        Vector2 a = new(left, top), b = new(right, top), c = new(right, bottom), d = new(left, bottom);
        (uv[0].Uv, uv[1].Uv, uv[2].Uv, uv[3].Uv) = hanten switch
        {
            0 or 6 => (a, b, c, d),
            2 => (d, c, b, a),
            3 => (c, d, a, b),
            4 => (c, b, a, d),
            5 => (d, a, b, c),
            8 => (a, d, c, b),
            9 => (b, c, d, a),
            _ => (b, a, d, c),
        };
        var bounds = UvBounds.Inside(texture, cut);
        uv[0].Bounds = uv[1].Bounds = uv[2].Bounds = uv[3].Bounds = bounds;
    }

    static void SetColors(Span<Vertex> corners, Color col0, Color col1, Color col2, Color col3)
        => (corners[0].Color, corners[1].Color, corners[2].Color, corners[3].Color) = (col0, col1, col2, col3);
}
