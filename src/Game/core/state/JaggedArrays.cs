/// <summary>Arrays of arrays with all their rows.</summary>
public partial class gameSystem
{
    static T[][] Rows<T>(int count, int length) => Made(count, () => new T[length]);

    static T[][][] Rows<T>(int count, int inner, int length) => Made(count, () => Rows<T>(inner, length));

    static T[][][][] Rows<T>(int count, int outer, int inner, int length) => Made(count, () => Rows<T>(outer, inner, length));

    static T[] Made<T>(int count, Func<T> make)
    {
        var values = new T[count];
        for (var i = 0; i < count; i++)
            values[i] = make();
        return values;
    }
}
