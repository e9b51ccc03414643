using System.Numerics;
using Valtena.Engine;

/// <summary>Lights of the map: torches, lamps and what people carry glow over the ground. All are one picture, tinted and added.</summary>
public partial class gameSystem
{
    const string LightPicture = "light";

    /// <summary>Some people carry a light.</summary>
    public void CreateCharMapLightCtrl(int num)
    {
        const int End = -1, FirstOfPeople = 200;
        var app = gameLibWork;
        if (mapLightCtrl is not { } lights || (app.gchr_flg[num] & ChrFlg.InUse) == 0)
            return;
        foreach (var light in MapLightCharTbl)
        {
            if (light.image == End)
                return;
            if (light.image != app.gchr_image_num[num])
                continue;
            lights.CreateLight(
                app.scr_hensu[Hensu.Map] * 1000 + FirstOfPeople + num, num, app.gchr_x[num], app.gchr_y[num],
                app.gchr_atr_size_x[num], app.gchr_atr_size_y[num], light.ofX, light.ofY, light.col, light.alp, light.radius, 1);
            return;
        }
    }

    /// <summary>Draws the lights over the map as it stands. What follows lies above them.</summary>
    public void Flush2DLight()
    {
        if (gameLibWork.scr_hensu[Hensu.ViewLast] == 0) // of two views, each has drawn its own
            DrawMapLights();
        BeginNextLayer();
    }

    void DrawMapLights()
    {
        if (IsMapLightOn(gameLibWork))
            mapLightCtrl?.Draw(this);
    }

    static bool IsMapLightOn(GameLib app)
        => app.sys_save[SysByte.Quality] switch { 0 => false, 3 => app.sys_save[SysByte.QualityMapLight] != 0, _ => true };

    /// <summary>Draws a light around a place of the screen, counted from its corner.</summary>
    void DrawLight(float x, float y, float radius, Color color)
    {
        if (LoadLightPicture() is not { } texture)
            return;
        var size = tex_getWidth(texture);
        var zoom = 2 * radius / size;
        DrawSprite(texture, x - radius - screen_ofx, y - radius - screen_ofy, 0, 0, size, size, zoom, zoom, 0, DrawRequest.Additive, color, color);
    }

    int? LoadLightPicture()
    {
        if (shared_data.all_img[ImageSlot.Light] == -1)
            image_set_png(gameLibWork, LightPicture, ImageSlot.Light, 0);
        var texture = shared_data.all_img[ImageSlot.Light];
        return texture == -1 || tex_getWidth(texture) <= 0 ? null : texture;
    }

    public partial class MapLightCtrl
    {
        enum CtrlTyp { Light, Collider }

        /// <summary>A light or something that keeps light off. Those of the map move with it; others are drawn frame by frame.</summary>
        sealed class CtrlDat
        {
            public CtrlTyp ctrl;
            public int key, cnum = -1;
            public float mapX, mapY, sizX, sizY, ofX, ofY, radius;
            public Color color;
            public bool isMap, isDraw;
        }

        readonly List<CtrlDat> listCtrlDat = [];

        /// <summary>The view in this frame: its place on the map, its size, and the limits of the area in it.</summary>
        float m_ScrlPointerX, m_ScrlPointerY, m_MapDrawW, m_MapDrawH, m_ScrlStopX, m_ScrlStopY, m_ScrlStopW, m_ScrlStopH;
        bool m_IsMapDraw;

        public void Init() => m_IsMapDraw = false;

        public void Clear()
        {
            listCtrlDat.Clear();
            blocks.Clear();
        }

        public void Destroy() => Clear();

        public void CreateLight(int key, int cnum, float mapX, float mapY, float sizX, float sizY, float ofX, float ofY, int col, int alp, float radius, int isMap)
            => listCtrlDat.Add(new CtrlDat
            {
                ctrl = CtrlTyp.Light, key = key, cnum = cnum, mapX = mapX, mapY = mapY, sizX = sizX, sizY = sizY, ofX = ofX, ofY = ofY,
                color = Color.FromRgb(col, alp / 100f), radius = radius, isMap = isMap != 0,
            });

        /// <summary>Something that keeps light off.</summary>
        public void CreateCollider(int key, float mapX, float mapY, float sizX, float sizY, int isMap)
        {
            listCtrlDat.Add(new CtrlDat { ctrl = CtrlTyp.Collider, key = key, mapX = mapX, mapY = mapY, sizX = sizX, sizY = sizY, isMap = isMap != 0, isDraw = true });
            blocks.Add(new(mapX, mapY, sizX, sizY));
        }

        /// <summary>Whether there is one; -1 asks for any.</summary>
        public bool IsActive(int key) => key == -1 ? listCtrlDat.Count > 0 : Find(key) != null;

        CtrlDat? Find(int key)
        {
            foreach (var one in listCtrlDat)
                if (one.key == key)
                    return one;
            return null;
        }

        /// <summary>A light that an effect moves: it is gone as soon as nobody draws it any more.</summary>
        public void DrawLight(int key, float x, float y, int col, int alp, float radius)
        {
            if (Find(key) is not { } light)
                return;
            (light.mapX, light.mapY, light.radius, light.color, light.isDraw) = (x, y, radius, Color.FromRgb(col, alp / 100f), true);
            if (!light.isMap)
                Glb.Wk.game_system.DrawLight(x, y, radius, light.color);
        }

        /// <summary>Tells where the view is. Without it nothing of the map is seen, and no light either.</summary>
        public void SetScrlPointer(float sx, float sy, float dw, float dh, float stpX, float stpY, float stpW, float stpH)
        {
            (m_ScrlPointerX, m_ScrlPointerY, m_MapDrawW, m_MapDrawH) = (sx, sy, dw, dh);
            (m_ScrlStopX, m_ScrlStopY, m_ScrlStopW, m_ScrlStopH) = (stpX, stpY, stpW, stpH);
            m_IsMapDraw = true;
        }

        /// <summary>Effects ask for daylight in this frame: nothing is in the shade then.</summary>
        public void OnDirectionalLight() => IsDay = true;

        internal bool IsDay { get; private set; }

        /// <summary>How far the lights of an area that reach into a part of the map keep the shade away.</summary>
        internal int FindPools(Span<LightPool> pools, in Rect view, in Rect area)
        {
            const float Reach = 2.8f, Coloured = 0.4f;
            var count = 0;
            foreach (var light in listCtrlDat)
            {
                if (light is not { ctrl: CtrlTyp.Light, isMap: true } || count == pools.Length)
                    continue;
                float x = light.mapX + light.sizX / 2 + light.ofX, y = light.mapY + light.sizY / 2 + light.ofY, radius = light.radius * Reach;
                if (area.Contains(new Vector2(x, y)) && x + radius > view.X && x - radius < view.Right && y + radius > view.Y && y - radius < view.Bottom)
                    pools[count++] = new LightPool(
                        x, y, radius, 0.95f, 1.15f * Vector3.Lerp(Vector3.One, new Vector3(light.color.R, light.color.G, light.color.B), Coloured));
            }
            return count;
        }

        /// <summary>Ends a frame: forgets lights that nobody has drawn, and those of people who are gone.</summary>
        public void Update()
        {
            m_IsMapDraw = IsDay = false;
            var app = Glb.Wk.game_system.gameLibWork;
            for (var i = listCtrlDat.Count - 1; i >= 0; i--)
            {
                var one = listCtrlDat[i];
                var isGone = one.isMap ? one.cnum >= 0 && (app.gchr_flg[one.cnum] & ChrFlg.InUse) == 0 : !one.isDraw;
                if (isGone)
                    listCtrlDat.RemoveAt(i);
                else if (one.ctrl == CtrlTyp.Light)
                    one.isDraw = false;
            }
        }

        /// <summary>Draws the lights of the map that reach into the view.</summary>
        internal void Draw(gameSystem core)
        {
            if (!m_IsMapDraw)
                return;
            foreach (var light in listCtrlDat)
                if (light is { ctrl: CtrlTyp.Light, isMap: true })
                    DrawOnMap(core, light);
        }

        void DrawOnMap(gameSystem core, CtrlDat light)
        {
            var app = core.gameLibWork;
            var (radius, alpha) = (light.radius, light.color.A);
            if (light.cnum is >= 0 and var who)
            {
                if (app.gchr_x[who] == 0 && app.gchr_y[who] == 0)
                    return;
                (light.mapX, light.mapY, light.sizX, light.sizY) = (app.gchr_x[who], app.gchr_y[who], app.gchr_atr_size_x[who], app.gchr_atr_size_y[who]);
                radius *= Math.Max(app.gchr_scaleW[who], app.gchr_scaleH[who]);
                alpha *= app.gchr_alpha[who] / 100f;
            }
            float x = light.sizX / 2 + light.mapX - m_ScrlPointerX + light.ofX, y = light.sizY / 2 + light.mapY - m_ScrlPointerY + light.ofY;
            float left = x - light.sizX, right = x + light.sizX, top = y - light.sizY, bottom = y + light.sizY;
            if (right < Math.Max(0, m_ScrlStopX) || left > Math.Min(m_MapDrawW, m_ScrlStopW) || bottom < Math.Max(0, m_ScrlStopY) || top > Math.Min(m_MapDrawH, m_ScrlStopH))
                return;
            var flicker = Flicker(SlowTime(app), light.key);
            if (light.cnum < 0 && core.IsDarkHere(app) && Fails(SlowTime(app), light.key))
                flicker *= 0.55f;
            Vector2 onMap = new(x + m_ScrlPointerX, y + m_ScrlPointerY);
            if (IsBlockNear(onMap, radius))
                core.DrawLightBetween(this, onMap, x, y, radius * flicker, light.color.WithAlpha(alpha * flicker));
            else
                core.DrawLight(x, y, radius * flicker, light.color.WithAlpha(alpha * flicker));
        }

        /// <summary>Flames are never still, and no two alike.</summary>
        static float Flicker(int time, int key)
        {
            const float Strength = 0.04f;
            return 1 + Strength * (MathF.Sin(time * 0.13f + key) + MathF.Sin(time * 0.31f + 2 * key));
        }

        /// <summary>In mines and ruins one lamp in three is old: now and then it goes out for a moment, more than once.</summary>
        static bool Fails(int time, int key)
        {
            const int Every = 900, Moment = 44, Blink = 12, Apart = 97;
            var now = (time + Apart * key) % Every;
            return key % 3 == 0 && now < Moment && now % Blink < Blink / 2;
        }

        public int Cell2Dot(int pos) => pos * 60;
    }
}
