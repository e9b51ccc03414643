using System.Numerics;
using GDATA;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>
/// The game's name on the title: a picture around its object's place. The alpha of its material's "_OverColor" has it come
/// out of the light.
/// </summary>
public sealed class TitleLogo : Renderer
{
    readonly Mesh mesh = new();
    float shownAlpha = -1;

    /// <summary>Name of the picture among the resources.</summary>
    public string Picture { get; set; } = "";

    public Material? Material { get; private set; }

    protected override void OnCreated() => Material = new Material(Material.Picture);

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Material!.Texture == null && (Material.Texture = Runtime.Current.Resources.LoadTexture(Picture)) == null)
            return;
        if (Material.GetColor("_OverColor").A is var alpha && alpha != shownAlpha)
            BuildMesh(Material.Texture, shownAlpha = alpha);
        foreach (var run in mesh.SubMeshes)
            list.Draw(mesh, run, Material, Transform.World);
    }

    void BuildMesh(Texture texture, float alpha)
    {
        float width = texture.Width / texture.Scale, height = texture.Height / texture.Scale;
        var place = new Rect(-width / 2, -height / 2, width, height);
        var cut = new Rect(0, 0, width, height);
        mesh.Clear();
        mesh.AppendQuad(place, texture, cut, Color.White with { A = alpha });
        // Light that goes out as the name appears.
        mesh.AppendQuad(place, texture, cut, Color.White with { A = alpha * (1 - alpha) }, additive: 1);
        mesh.EndSubMesh(Material!);
    }
}

public partial class gameSystem
{
    static readonly Color logoTone = new(0.35f, 0.35f, 0.35f, 0);

    /// <summary>Puts the logo into the scene, not yet to be seen.</summary>
    void ShowLogo(GameLib app)
    {
        TemplateStore.Register<TitleLogo>(nameof(TitleLogo));
        app.titleLogoObj.OrNull()?.Destroy();
        app.titleLogoObj = (uGUIObject.Templates ??= new TemplateStore(Runtime.Current.Resources)).Create("logo_obj");
        if (app.titleLogoObj is not { } logo)
            return;
        var isNarrow = (1136 + 2 * screen_ofx) / (float)(640 + 2 * screen_ofy) <= 1.6f;
        var place = GDAT.titleLogoPosData;
        logo.Transform.LocalPosition = isNarrow ? new Vector3(place[0], place[1], 300) : new Vector3(place[2] + screen_ofx, place[3], 300);
        app.titleLogoMat = logo.GetInTree<TitleLogo>()?.Material;
        FadeLogo(app, 0);
    }

    void FadeLogo(GameLib app, float alpha)
    {
        if (app.titleLogoObj.OrNull() is { Active: false } logo)
            logo.Active = true;
        app.titleLogoMat?.Set("_OverColor", logoTone with { A = alpha });
    }

    static void HideLogo(GameLib app)
    {
        if (app.titleLogoObj.OrNull() is { } logo)
            logo.Active = false;
    }
}
