using Valtena.Engine;
using Valtena.Engine.Templates;

namespace RoREZ.Parts;

/// <summary>The digits that the core draws with, as sets for <see cref="UiNumber"/>.</summary>
public static class UiNumberResource
{
    const int Blank = -1;

    /// <summary>Pictures of a sheet in the order of a set.</summary>
    sealed class Digits(string sheet, params int[] patterns)
    {
        Sprite?[]? made;

        /// <summary>Kept only when the sheet was there.</summary>
        public Sprite?[] Get()
        {
            if (made?[0]?.Texture.IsDestroyed == false)
                return made;
            UiPattern.LoadTexture(sheet);
            return made = Array.ConvertAll(patterns, number => number == Blank ? SheetSprites.Nothing : UiPattern.GetSprite(sheet, number));
        }

        public void Forget() => made = null;
    }

    static readonly Digits menu = new(UiPattern.Words, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, Blank, 12, 13, 11, Blank, Blank, 10, Blank, 17, 18, Blank, Blank);
    static readonly Digits battle = new(UiPattern.Battle, 52, 53, 54, 55, 56, 57, 58, 59, 60, 61, Blank);
    static readonly Digits battleSmall = new(UiPattern.Battle, 36, 37, 38, 39, 40, 41, 42, 43, 44, 45, Blank);
    static readonly Digits totalDamage = new(UiPattern.Words, 137, 138, 139, 140, 141, 142, 143, 144, 145, 146, Blank);

    static UiNumberResource() => Statics.OnReset(static () =>
    {
        menu.Forget();
        battle.Forget();
        battleSmall.Forget();
        totalDamage.Forget();
    });

    public static Sprite?[] GetSprite() => menu.Get();

    /// <summary>The same pictures: the colour is that of the number.</summary>
    public static Sprite?[] GetRedSprite() => menu.Get();

    public static Sprite?[] GetBlueSprite() => menu.Get();

    public static Sprite?[] GetBtlSprite() => battle.Get();

    public static Sprite?[] GetBtlSmlSprite() => battleSmall.Get();

    public static Sprite?[] GetBtlTDamageSprite() => totalDamage.Get();

    /// <summary>There are none.</summary>
    public static Sprite?[] GetSysSprite() => [];
}
