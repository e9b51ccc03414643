using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>Makes rows of digits from the digit of a template.</summary>
public static class UiNumberUtility
{
    /// <summary>A number of <paramref name="digits"/> copies of the part at a path.</summary>
    /// <param name="remake">Removes the copies of an earlier call.</param>
    public static UiNumber Make(UiMapper mapper, string path, int digits, Sprite?[] sprite, long value, bool remake = false)
        => Make(mapper, path, 1, digits, sprite, value, remake)[0];

    /// <summary>Several numbers of <paramref name="keta"/> digits each.</summary>
    public static UiNumber[] Make(UiMapper mapper, string path, int count, int keta, Sprite?[] sprite, long value, bool remake = false)
    {
        var places = UiLayoutUtility.Make<MappedObject>(mapper, path, count * keta, remake).ConvertAll(static place => place.Root);
        var numbers = new UiNumber[count];
        for (var i = 0; i < count; i++)
        {
            numbers[i] = new UiNumber([.. places.GetRange(i * keta, keta)], sprite, true);
            numbers[i].SetNumberL(value);
        }
        return numbers;
    }
}
